#pragma once

#include "Catalog/Duplicates/DuplicateFinder.h"
#include "Catalog/Duplicates/DuplicateTrash.h"
#include "Platform/System/Threads.h"

#include <QObject>

// The last search for duplicates, what the user wants to keep, and what went to the Trash since. Belongs to the main
// thread and never waits.
class DuplicatesModel : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool running READ isRunning NOTIFY statusChanged)
    // What the search is doing, in words; empty when none runs.
    Q_PROPERTY(QString status READ status NOTIFY statusChanged)
    // There are results.
    Q_PROPERTY(bool searched READ hasSearched NOTIFY changed)
    // There are none, as the catalog couldn't be read.
    Q_PROPERTY(bool unreadable READ isUnreadable NOTIFY changed)
    Q_PROPERTY(int compared READ compared NOTIFY changed)
    Q_PROPERTY(int analyzed READ analyzed NOTIFY changed)
    Q_PROPERTY(double seconds READ seconds NOTIFY changed)
    Q_PROPERTY(int copyCount READ copyCount NOTIFY changed)
    Q_PROPERTY(int versionCount READ versionCount NOTIFY changed)
public:
    explicit DuplicatesModel(DuplicateFinder::Place place, DuplicateTrash trash = DuplicateTrash(),
                             QObject *parent = nullptr);

    // Looks through the whole catalog, unless it does already.
    Q_INVOKABLE void run();
    // Takes in what the user did with the found photos since.
    Q_INVOKABLE void refresh();

    // Retouched versions, or else copies: without what went to the Trash since.
    const QList<DuplicateGroup> &groups(bool edited) const { return edited ? m_versions : m_copies; }
    // The user's choice as long as it is there, else the group's own.
    qint64 keepOf(const DuplicateGroup &group) const;
    bool isChosen(const DuplicateGroup &group) const;
    void choose(const DuplicateGroup &group, qint64 file);
    void trash(const DuplicateGroup &group, const QSet<qint64> &files);
    // Of the copies that may go beside the kept one. What the user did with them a moment ago counts.
    void trashOthers(const DuplicateGroup &group, const QSet<qint64> &files);

    bool isRunning() const { return m_isRunning; }
    QString status() const { return m_status; }
    bool hasSearched() const { return m_hasSearched; }
    bool isUnreadable() const { return m_report.isUnreadable; }
    int compared() const { return m_report.compared; }
    int analyzed() const { return m_report.analyzed; }
    double seconds() const { return m_report.seconds; }
    int copyCount() const { return int(m_copies.size()); }
    int versionCount() const { return int(m_versions.size()); }

Q_SIGNALS:
    void statusChanged();
    void changed();
    // Some files are still where they were. Withheld: nothing else would be left of their photos. Needed: nor of what
    // the user did with them.
    void trashFailed(int failed, int withheld, int needed);

private:
    void setStatus(bool isRunning, const QString &status);
    void update();
    void move(const std::function<DuplicateTrash::Outcome()> &order);

    const DuplicateFinder::Place m_place;
    const DuplicateTrash m_trash;
    DuplicateReport m_found;                       // by the last search
    DuplicateReport m_report;                      // the same as it is now
    QList<DuplicateGroup> m_copies, m_versions;    // of the report, as they are shown
    QHash<std::pair<bool, qint64>, qint64> m_keep; // by group
    QSet<qint64> m_trashed;
    bool m_hasSearched = false;
    bool m_isRunning = false;
    QString m_status;
    Task m_search;
    Task m_refresh;
    SerialQueue m_moving{QStringLiteral("duplicates.trash")};
};
