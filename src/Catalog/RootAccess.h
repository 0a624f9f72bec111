#pragma once

#include "Catalog/CatalogSnapshot.h"
#include "Platform/System/Threads.h"

#include <QObject>

// Finds out which of the library's top folders can't be opened. Each is asked by itself: a drive that hangs holds up
// nothing but its own answer. Those that can't be opened may be back at any moment, and nobody tells: they are asked
// again and again.
class RootAccess : public QObject
{
    Q_OBJECT
public:
    using QObject::QObject;

    void check(std::shared_ptr<const CatalogSnapshot> catalog);
    // The top folders, by their ids: those that may not be read, and those that aren't there.
    const QSet<qint64> &unreadable() const { return m_unreadable; }
    const QSet<qint64> &missing() const { return m_missing; }

Q_SIGNALS:
    void changed();

private:
    void ask(qint64 folder);
    void answered(qint64 folder, bool isUnreadable, bool isMissing);
    void askAgain();

    std::shared_ptr<const CatalogSnapshot> m_catalog;
    QSet<qint64> m_asked;
    QSet<qint64> m_unreadable;
    QSet<qint64> m_missing;
    DelayedCall m_again;
};
