#pragma once

#include "Library/Decisions/DecisionStorage.h"
#include "Library/Reading/ReadingJob.h"
#include "Platform/System/Threads.h"

class Analysis;
class FolderHistory;
class Grouping;
class Loading;
class MetadataWriter;
class Reloading;

// When a folder was analysed that isn't on show, or of which only some photos are: takes over the stars and flags that
// other programs wrote into its files, and suggests stars for the rest, as opening the folder would.
class BackgroundRating : public QObject
{
    Q_OBJECT
public:
    struct Parts {
        Loading *loading;
        Reloading *reloading;
        FolderSources *sources;
        Grouping *grouping;
        Analysis *analysis;
        DatabaseWriter *databases;
        std::shared_ptr<Lending> lending;
        // Both may be null.
        FolderHistory *history;
        MetadataWriter *metadata;
    };
    explicit BackgroundRating(const Parts &parts, QObject *parent = nullptr);

Q_SIGNALS:
    // So many analysed photos were taken over from their files.
    void finished(const QString &folder, int learned);

private:
    struct Rated {
        QList<DecisionChange> changes;
        int learned = 0;
    };
    void next();
    static Rated rate(const ReadingJob &job, const MetadataWriter &writer, Lending &lending,
                      const std::stop_token &stop);
    void leaveShown();
    void store(const Rated &rated);

    const Parts m_parts;
    QString m_folder;      // being looked at
    QStringList m_waiting; // folders
    Task m_task;
};
