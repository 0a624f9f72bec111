#pragma once

#include "Platform/System/Files.h"

#include <QMap>
#include <QObject>
#include <functional>

class EngineRunner;
class FolderHistory;
class FolderSources;
class Loading;
class Reloading;
class StatusNotes;

// Hands folders to the analysis and shows what it found.
class Analysis : public QObject
{
    Q_OBJECT
public:
    struct Parts {
        Loading *loading;
        Reloading *reloading;
        FolderSources *sources;
        StatusNotes *status;
        // Both may be null.
        FolderHistory *history;
        EngineRunner *engine;
    };
    explicit Analysis(const Parts &parts, QObject *parent = nullptr);
    // Whoever looks at the photo files says whether the folder with this prefix has new ones.
    void setFresh(const std::function<bool(const QString &prefix)> &isFresh) { m_isFresh = isFresh; }

    // What is on show: new and changed photos, or all of them again.
    Q_INVOKABLE void analyze(bool force);
    void run(const QString &folder, bool force);
    // Stops what is being analysed there, and forgets what waits there.
    void cancelBelow(const QString &folder);

    // Analysed just now, or waiting for it.
    bool isBusyWith(const QString &folder) const;
    // The same for any of the folders on show.
    bool isBusyWithShown() const;

Q_SIGNALS:
    // A folder is being analysed now, or waits for it.
    void started(const QString &folder);
    // The user wants no more of it.
    void stopped();
    // The analysis of a folder has ended, whatever came of it. These photos, by name, can't be read.
    void finished(const QString &folder, const QMap<QString, FileStatus> &failures);
    // A folder that isn't on show, or not all of it, was analysed: ratings in its files may not be known yet.
    void analyzedElsewhere(const QString &folder);

private:
    const Parts m_parts;
    std::function<bool(const QString &)> m_isFresh = [](const QString &) { return true; };
};
