#pragma once

#include "Library/PhotoFiles/FileImport.h"

class UserPrompts;

// The command that compares every photo with its file, and takes over the stars and flags that differ.
class FileComparison : public QObject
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
        std::shared_ptr<Lending> lending;
        // Both may be null.
        MetadataWriter *metadata;
        UserPrompts *prompts;
    };
    explicit FileComparison(const Parts &parts, QObject *parent = nullptr);

    // Asks before anything changes.
    Q_INVOKABLE void readMetadataFromFiles();

Q_SIGNALS:
    // See FileImport.
    void imported(const QStringList &folders, int analyzed);

private:
    struct Difference {
        FileImport::FileDecisions decisions; // of the photos that differ from their files
        FileImport::Lesson lesson;
        int stars = 0;
        int flags = 0;
        int cleared = 0; // photos with a flag whose file has none
    };
    void confirmRead(const Difference &difference);
    // The user is told when they aren't.
    bool areNamesAsThen(int renames) const;

    const Parts m_parts;
    int m_generation = 0; // rises when something else is opened
    int m_renames = 0;    // by other programs
    Task m_reading;
};
