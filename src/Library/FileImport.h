#pragma once

#include "Library/FileState.h"

class Library;

// Takes stars and flags over from the photo files, where another program, or this one on another computer, wrote them:
// silently for photos on which the user decided nothing, and for all when he asks for it.
class FileImport : public QObject
{
    Q_OBJECT
public:
    explicit FileImport(Library *library);

    // Compares every photo with its file and asks before anything changes.
    Q_INVOKABLE void readMetadataFromFiles();

    // Photos of which nothing is stored but the program's own suggestions, if anything.
    static bool isUndecided(const Photo &photo);
    // Gives the photo the stars and the flag of its file.
    static void take(const MetadataWriter::Desired &decision, Photo &photo);

private:
    using FileDecisions = QHash<QString, MetadataWriter::Desired>; // by photo id
    struct Look {
        FileDecisions decisions;
        QSet<QString> checked; // this time
    };
    struct Difference {
        FileDecisions decisions; // of the photos that differ from their files
        int stars = 0;
        int flags = 0;
        int cleared = 0; // photos with a flag whose file has none
    };
    void clear();
    void importFileMetadata();
    void applyImported(const FileDecisions &decisions);
    void imported(const FileDecisions &decisions, int changed);
    void confirmRead(const Difference &difference);
    void learnFromFiles(const QStringList &photoIDs);

    Library *m_library;
    int m_generation = 0;    // rises when something else is opened
    QSet<QString> m_checked; // photos whose files were looked at since the folder was opened
    QSet<QString> m_shown;   // those that a note has spoken of
    Task m_look;
    Task m_reading;
};
