#pragma once

#include "Files/MetadataWriter.h"
#include "Library/Reading/FolderSources.h"
#include "Photos/PhotoList.h"

#include <QPointer>
#include <vector>

class LatestDecisions;
class Library;

// The command that writes the user's decisions, rotations and edits into the photo files, for other photo programs.
class FileOutput : public QObject
{
    Q_OBJECT
public:
    FileOutput(Library *library, LatestDecisions *latest);

    // Asks first, unless the user doesn't want to be asked; tells at the end what became of the files.
    Q_INVOKABLE void writeToFiles();

private:
    struct Entry {
        QString id;
        QString path;
        MetadataWriter::Desired desired;
        FolderSource source;
    };
    // What a running write shares with its workers.
    struct Run {
        PhotoList photos;
        QList<FolderSource> sources;
        QHash<QString, PhotoEdit> edits; // by photo id
        std::vector<MetadataWriter::Outcome> outcomes;
        const MetadataWriter *writer = nullptr;
        DatabaseWriter *databases = nullptr;
        QPointer<FileOutput> output; // for the main thread

        Entry entry(int number) const;
    };

    QString explanation(int unsaved, int suggested) const;
    void start();
    void begin();
    static void write(Run &run, int number);
    void takeTurns(const Entry &entry, const MetadataWriter::Outcome &outcome);
    void store(const QString &folder, const DatabaseWriter::Work &work, bool isRetry = false);
    void finish(const std::shared_ptr<Run> &run, int done);
    void report(const Run &run, int done) const;

    Library *m_library;
    LatestDecisions *m_latest;
    Task m_afterwards;
};
