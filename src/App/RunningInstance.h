#pragma once

#include <QLocalServer>
#include <QObject>

// One window for all starts of the same user: two would write into the same databases and settings. A later start hands
// over the folder that it was given, and ends.
class RunningInstance : public QObject
{
    Q_OBJECT
public:
    // Whether a window that is open already has taken the folder over, which may be empty. If not, this process hears
    // from the next ones.
    bool takes(const QString &folder);

    // Environment of a process that replaces this one: it waits for its end.
    static constexpr const char *Successor = "QUIRN_SUCCESSOR";

Q_SIGNALS:
    // The program was started once more.
    void called(const QString &folder);

private:
    void listen(const QString &name);
    void answer();

    QLocalServer m_server;
};
