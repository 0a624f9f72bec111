#pragma once

#include "Platform/System/Threads.h"

#include <QObject>
#include <functional>

struct FileLook;
class FileWork;
class Loading;
class PhotoEdits;
class Reloading;
class StatusNotes;

// Somebody else may decide on the same photos, on another computer. Before their files are written or moved, the
// decisions and edits are read anew, and what changed shows. So do the names that other programs gave to the files.
class LatestDecisions : public QObject
{
    Q_OBJECT
public:
    struct Parts {
        Loading *loading;
        Reloading *reloading;
        PhotoEdits *edits;
        FileWork *fileWork;
        StatusNotes *status;
    };
    explicit LatestDecisions(const Parts &parts, QObject *parent = nullptr);

    // Whether there are any, as far as is known.
    bool canBeRead() const;

    // Never calls when they can't be read, or when something else is opened first. One work on the files at a time: the
    // user is told when another one isn't done.
    void then(std::function<void()> act);

private:
    bool isReading() const;
    void actWhenRead();
    void act(const FileLook &look);

    const Parts m_parts;
    std::function<void()> m_act;
    bool m_areDecisionsRead = false;
    Task m_look;
};
