#include "Library/StatusNotes.h"

#include <QTimer>

void StatusNotes::flash(const QString &message)
{
    set(message);
    const int number = ++m_number;
    QTimer::singleShot(std::chrono::seconds(6), this, [this, number] {
        if (number == m_number)
            clear();
    });
}

void StatusNotes::clear()
{
    set({});
}

void StatusNotes::flashOffline()
{
    flash(tr("Drive not connected: connect it to rate, flag or analyze these photos"));
}

void StatusNotes::set(const QString &note)
{
    if (m_note == note)
        return;
    m_note = note;
    Q_EMIT noteChanged();
}
