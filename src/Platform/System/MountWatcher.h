#pragma once

#include <QObject>

class QSocketNotifier;

// Says when drives came or went, or stopped answering.
class MountWatcher : public QObject
{
    Q_OBJECT
public:
    explicit MountWatcher(QObject *parent = nullptr);
    ~MountWatcher() override;

Q_SIGNALS:
    void changed();

private:
    int m_table = -1;
    QSocketNotifier *m_notifier = nullptr;
};
