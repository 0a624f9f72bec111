#pragma once

#include <QObject>

class EngineRunner;
class Library;

// Hands folders to the analysis and shows what it found.
class Analysis : public QObject
{
    Q_OBJECT
public:
    explicit Analysis(Library *library);

    // What is on show: new and changed photos, or all of them again.
    Q_INVOKABLE void analyze(bool force);
    void run(const QString &folder, bool force);
    // Stops when the folder being analysed lies there.
    void cancelBelow(const QString &folder);

    // Analysed just now, or waiting for it.
    bool isBusyWith(const QString &folder) const;
    // The same for any of the folders on show.
    bool isBusyWithShown() const;

Q_SIGNALS:
    // The analysis of a folder has ended, whatever came of it.
    void finished(const QString &folder);
    // A folder that isn't on show was analysed: ratings in its files may not be known yet.
    void analyzedElsewhere(const QString &folder);

private:
    EngineRunner *engine() const;

    Library *m_library;
};
