#pragma once

#include <QObject>
#include <QTimer>
#include <chrono>
#include <map>
#include <optional>
#include <vector>

class Library;
class PhotoEditor;
class SettingsStore;
class ShownEdits;
struct PhotoEdit;

// Measures how the large photo keeps up with a slider: drags the exposure of the selected photo from -1 to +1, and
// tells on standard error how soon each move was seen. The photo's edit stays what it was. For developers.
class DragProbe : public QObject
{
    Q_OBJECT
public:
    DragProbe(Library *library, PhotoEditor *editor, ShownEdits *views, SettingsStore *settings);
    ~DragProbe() override;

    // Drags the selected photo, at its full size when it is zoomed.
    void run(bool zoomed);

private:
    using Clock = std::chrono::steady_clock;
    using Step = void (DragProbe::*)();
    struct Run {
        QString photoID;
        bool zoomed = false;
        std::optional<QString> inspectorTab; // from before
        bool isActive = false;               // from the first move on
        Clock::time_point start = {};
        Clock::time_point due = {}; // the next move
        double seconds = 0;         // that all moves took
        int moves = 0;
        std::vector<double> moveTimes;            // milliseconds of the main thread
        std::map<double, Clock::time_point> sent; // by exposure, until it is seen
        int framesInDrag = 0;
        int frames = 0;
        std::vector<double> latencies;    // milliseconds from a move to the first frame that shows it
        std::vector<double> drawingTimes; // milliseconds
        QStringList layers;
        int narrowest = 0; // 0: none seen
    };

    void begin();
    void move();
    void report();
    void stop();
    void later(std::chrono::milliseconds wait, Step step);
    void noteFrame(const PhotoEdit &edit, double milliseconds, int width);
    static QString text(Run run);

    Library *m_library;
    PhotoEditor *m_editor;
    SettingsStore *m_settings;
    std::optional<Run> m_run;
    QTimer m_timer;
    Step m_next = nullptr;
};
