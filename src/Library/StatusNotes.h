#pragma once

#include <QObject>

// The short note at the bottom of the window that goes away by itself.
class StatusNotes : public QObject
{
    Q_OBJECT
    Q_PROPERTY(QString note READ note NOTIFY noteChanged)
public:
    using QObject::QObject;

    // Empty when nothing is to be shown.
    QString note() const { return m_note; }
    // Shows the message for six seconds, in place of the one before.
    void flash(const QString &message);
    void clear();
    // The note that refuses what a photo on an absent drive can't take.
    void flashOffline();

Q_SIGNALS:
    void noteChanged();

private:
    void set(const QString &note);

    QString m_note;
    int m_number = 0;
};
