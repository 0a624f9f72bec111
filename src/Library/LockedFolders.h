#pragma once

#include "Platform/System/Threads.h"

#include <QObject>

class DatabaseWriter;
class StatusNotes;
class UserPrompts;

// Another program may keep the database of a folder locked: what the user does there waits, and that is said. Before
// the program's end as well, since nothing would be left of it.
class LockedFolders : public QObject
{
    Q_OBJECT
public:
    struct Parts {
        DatabaseWriter *databases;
        StatusNotes *status;
        UserPrompts *prompts; // may be null
    };
    explicit LockedFolders(const Parts &parts, QObject *parent = nullptr);

    // Asks the user when something would be lost, also in folders whose disk refuses it. Whoever agrees ends the
    // program that way.
    bool mayEnd(const QStringList &refused);

private:
    const Parts m_parts;
    bool m_isAsking = false;
    bool m_isAgreed = false;
    int m_pauses = 0; // since the user wanted to quit
    DelayedCall m_later;
};
