#pragma once

#include "Library/PhotoFiles/FileState.h"

class DecisionChanges;
class Reloading;
class StatusNotes;

// Takes stars and flags over from the photo files, where another program, or this one on another computer, wrote them,
// for photos on which the user decided nothing.
class FileImport : public QObject
{
    Q_OBJECT
public:
    struct Parts {
        PhotoStore *photos;
        FolderSources *sources;
        StatusNotes *status;
        Loading *loading;
        Reloading *reloading;
        DecisionChanges *changes;
        FileState *fileState;
    };
    explicit FileImport(const Parts &parts, QObject *parent = nullptr);

    // Photos of which nothing is stored but the program's own suggestions, if anything.
    static bool isUndecided(const Photo &photo);
    // Gives the photo the stars and the flag of its file.
    static void take(const MetadataWriter::Desired &decision, Photo &photo);
    using FileDecisions = QHash<QString, MetadataWriter::Desired>; // by photo id
    // The taste learns from decisions in files as from those made by hand.
    struct Lesson {
        QSet<QString> folders;
        int photos = 0;
        int analyzed = 0; // of these

        void add(const Photo &photo, const QString &folder);
    };

Q_SIGNALS:
    // Photos of these folders have stars and flags from their files now. So many of them were analysed.
    void imported(const QStringList &folders, int analyzed);

private:
    struct Look {
        FileDecisions decisions = {};
        QSet<QString> checked; // as below, with what this look adds
        QSet<QString> shown;
        int news = 0; // decisions of photos that weren't among those shown before
        Lesson lesson = {};
    };
    void clear();
    void importFileMetadata();
    // A note tells how many photos this reading has given their stars and flags, where there is news.
    void applyImported(const Look &look, int told);

    const Parts m_parts;
    QSet<QString> m_checked; // photos whose files need no other look while the folder is open
    QSet<QString> m_shown;   // those that a note has spoken of
    int m_told = 0;          // of these, the ones from the reading that goes on: the files are read in parts
    Task m_look;
};
