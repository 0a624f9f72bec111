#pragma once

#include "Library/Reading/ReadingJob.h"
#include "Library/Shown/PhotoStore.h"
#include "Photos/DecisionSnapshot.h"

#include <QElapsedTimer>

class Grouping;
class Selection;
class StatusNotes;

// Reads the files and databases of what is open into photos, away from the main thread, and puts them on show.
// An answer for something that isn't open any more, or that a newer reading replaces, never arrives.
class Reloading : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool isReading READ isReading NOTIFY isReadingChanged)
    Q_PROPERTY(bool isComplete READ isComplete NOTIFY isReadingChanged)
    Q_PROPERTY(bool isUnreadable READ isUnreadable NOTIFY isUnreadableChanged)
public:
    struct Parts {
        PhotoStore *photos;
        FolderSources *sources;
        Selection *selection;
        Grouping *grouping;
        StatusNotes *status;
        DatabaseWriter *databases;
        ImagePipeline *pipeline; // may be null
        std::shared_ptr<Lending> lending;
    };
    explicit Reloading(const Parts &parts, QObject *parent = nullptr);
    ~Reloading() override;

    struct Place {
        std::optional<CatalogListing> listing; // else the files of a folder
        bool isOffline = false;
    };
    // Whoever opens folders says what is open; nothing while that isn't known.
    void setPlace(const std::function<std::optional<Place>()> &place) { m_place = place; }

    // Whoever stores decisions says which ones the databases don't hold yet.
    void setWaiting(const std::function<std::function<void(QList<Photo> &)>()> &waiting) { m_waiting = waiting; }

    // Photos on show stay until the new ones are there; decisions made meanwhile stay as well.
    // scoresOnly: an analysis has come further, nothing else changed.
    void reload(bool scoresOnly = false);
    // The same for news that may come one after the other for hours. With a whole library on show, a reading takes
    // longer than the next piece takes to come: it ends before another one begins, or none would ever.
    void renew(bool scoresOnly = false);
    // Other photos have these names now. They are read, and when they show, whoever follows names hears that the former
    // ones have gone.
    void replace(const RenamedPhotos &gone);
    // The catalog lists other photos now. They show at once, and are read as soon as other news would be.
    void relist();
    // Forgets what was read, for something else to be opened.
    void clear();
    // No answer arrives any more; work under way ends early.
    void stop();
    // Somebody looked at the files of what is open. Where other programs renamed photos, all that is known of them
    // follows, and the answer is true: they are being read anew.
    bool follow(const FileLook &look);
    // This program has written these files: they are still known when other programs have renamed them since.
    void noteWritten(QList<PhotoFile> files);
    // The photo to select once it is there, by its path.
    void selectAgain(const QString &path) { m_reselect = path; }
    // The same for one that the user has named, at once when it is there already: no filter hides it.
    void selectNamed(const QString &path);

    bool isReading() const { return m_isReading; }
    // The open folder can't be read now. What was read before stays on show.
    bool isUnreadable() const { return m_isUnreadable; }
    // Rises with each reading: what was asked about photos of an older one may be out of date.
    int generation() const { return m_generation; }
    // Whether the databases of what is on show were read. Until then its photos seem undecided.
    bool isComplete() const { return m_isComplete; }
    // What the databases were like when they were read.
    size_t databasesStamp() const { return m_databasesStamp; }
    // Row of the photo in its folder's database.
    std::optional<qint64> rowID(const QString &photoID) const;
    // Whether the open folder, or one of the listing, had analysed photos.
    bool wasAnalyzed() const { return m_wasAnalyzed; }

    // What there is to read now.
    ReadingJob job() const;

Q_SIGNALS:
    // The databases were read, their photos are on show.
    void loaded(bool scoresOnly);
    // The same, unless only scores are new, with what the reading found out about the files.
    void listed(const QList<PhotoFile> &files, const QHash<QString, FileStamp> &analyzed);
    void isReadingChanged();
    void isUnreadableChanged();

private:
    struct Answer {
        void relist(const ReadingJob &job, const PhotoList &shown);

        ReadingJob::Result read;
        PhotoStore::Prepared prepared;
        int listRevision = 0;
        GroupingParams grouping;
        QSet<QString> misnamed = {};     // folders whose photos stay as they are on show
        QHash<QString, int> turned = {}; // rotations that the user gave meanwhile, by path
    };
    // Photos of a list that changed together.
    struct Changed {
        PhotoList before;
        PhotoList photos;
        QList<int> positions;

        // Which of its decision is newer than what was read.
        DecisionParts partsOf(int position, const PhotoStore::Prepared &read) const;
    };

    void showListed(const ReadingJob &job);
    void carryRows(const FileLook &look);
    void setSeen(const SeenPhotos::Shared &seen);
    void arrived(const std::shared_ptr<Answer> &answer);
    void prepareAgain(const std::shared_ptr<Answer> &answer);
    void keepDecisions(PhotoStore::Prepared &prepared);
    void publish(Answer &answer);
    void put(PhotoStore::Prepared prepared, const QList<FolderSource> &sources);
    void storeFlags(const QList<ReadingJob::DriftedFlag> &flags);
    void lookAgain();
    void setReading(bool reading);
    void renewLater();
    void setUnreadable(bool unreadable);

    const Parts m_parts;
    std::function<std::optional<Place>()> m_place = [] { return std::optional<Place>(); };
    std::function<std::function<void(QList<Photo> &)>()> m_waiting = [] { return nullptr; };
    bool m_isReading = false;
    bool m_isUnreadable = false;
    bool m_isPublishing = false;
    bool m_isArriving = false;  // read, and being brought in line with what happened meanwhile
    bool m_isRenaming = false;  // photos on show are about to get their new names
    bool m_isLockedOut = false; // another program has locked a database since the reading began
    RenamedPhotos m_gone;       // whose names others have, and nobody has heard of it yet
    QSet<QString> m_misnamed;   // folders whose databases don't have the photos' new names yet
    int m_listings = 0;         // of these, since the start
    bool m_scoresOnly = false;
    bool m_wasAnalyzed = false;
    bool m_isComplete = false;
    int m_generation = 0;
    size_t m_databasesStamp = 0;
    QString m_named;
    QString m_reselect;
    // What the user decides while the databases are being read is newer than what they hold.
    QHash<QString, DecisionParts> m_decided;
    QList<Changed> m_manyDecided;
    PhotoList m_before; // the photos that are about to change
    QHash<QString, qint64> m_rowIDs;
    SeenPhotos::Shared m_seen;
    SeenPhotos::Shared m_shown; // the same, until photos on show have the names that were seen
    int m_failures = 0;         // readings in a row in which some database couldn't be read
    DelayedCall m_lookAgain;
    DelayedCall m_firstShow;
    Task m_listed;
    Task m_reading;
    QList<FolderSource> m_beingRead;
    std::optional<ReadingJob> m_relisted; // what the catalog has listed since the reading began
    // News that no reading has taken up yet.
    bool m_isOutdated = false;
    bool m_areScoresNews = false; // and nothing else
    DelayedCall m_renewal;
    QElapsedTimer m_sinceReading; // began or ended
    qint64 m_lastReading = 0;     // took so many milliseconds
};
