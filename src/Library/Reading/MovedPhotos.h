#pragma once

#include "Catalog/CatalogNeighbour.h"
#include "Library/Reading/FolderReading.h"
#include "Platform/System/Threads.h"

#include <QElapsedTimer>

class FolderHistory;
class Grouping;
class Reloading;
class StatusNotes;

// Photos that were moved here from folders where much was known of them bring that along.
class MovedPhotos : public QObject
{
    Q_OBJECT
public:
    struct Parts {
        Reloading *reloading;
        Grouping *grouping;
        StatusNotes *status;
        CatalogNeighbour *catalog;
        DatabaseWriter *databases;
        std::shared_ptr<Lending> lending;
        FolderHistory *history; // may be null
        // Scores an analysed folder anew; called on a worker. May be empty.
        std::function<void(const QString &folder, const GroupingParams &grouping)> rescore;
    };
    explicit MovedPhotos(const Parts &parts, QObject *parent = nullptr);

    // Looks in other folders for what was known of these new files. While another program writes thousands, more come
    // every few seconds: one search ends before the next begins, and others have as much time as it took.
    void adoptMovedPhotos(const QList<PhotoFile> &files);
    // The same for photos of the whole library, whether anybody looks at them or not: books are planned by it.
    void follow(const QList<CatalogMove> &photos);
    // Gives the folder's files the rows of their own photos, and notes what tells them, whatever they are called later.
    void settle(const QString &folder) const;
    bool isLooking() const { return m_adoptions > 0 || !m_arrived.isEmpty(); }
    // Something else is being opened.
    void clear();

Q_SIGNALS:
    void noneFound();
    void found(const QStringList &folders); // which are about to be read again

private:
    // Asked on a worker. Those of which nobody knows where they were are looked for in all known folders.
    using Photos = std::function<QList<CatalogMove>()>;
    void look(const Photos &photos);
    void lookForArrived();
    void ended(int count, const QStringList &touched, const QList<CatalogMove> &waiting);
    void readAgain(const QStringList &folders) const;

    const Parts m_parts;
    int m_adoptions = 0; // running
    QElapsedTimer m_sinceLook;
    DelayedCall m_pause;
    QList<PhotoFile> m_arrived; // since the last search began
    int m_waits = 0;
    QList<CatalogMove> m_waiting; // copies so far, whose originals may go
    DelayedCall m_lookAgain;
};
