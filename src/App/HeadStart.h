#pragma once

#include <QThreadPool>
#include <QUrl>
#include <future>
#include <memory>

class QQmlEngine;

// What a start takes longest for goes on beside the making of the program's objects: reading the views, loading the
// graphics driver, looking for fonts.
class HeadStart
{
public:
    HeadStart();
    ~HeadStart();

    // One of the window's files, as "Main.qml".
    static QUrl view(const char *file);
    // Reads the views from the start on. For whoever has it destroyed before what its views show.
    std::unique_ptr<QQmlEngine> takeEngine();
    // Comes after everything that begins threads: the driver is large, and while the system loads it nobody else gets a
    // thread or a library.
    void loadGraphics();
    // Waits until a window can be made. False when no driver works, as between its update and the next start of the
    // computer.
    bool hasGraphics() { return m_graphics.get(); }

private:
    std::unique_ptr<QQmlEngine> m_engine;
    QThreadPool m_workers; // of its own: what Qt keeps for a thread that draws has to go before the program ends
    std::future<bool> m_graphics;
};
