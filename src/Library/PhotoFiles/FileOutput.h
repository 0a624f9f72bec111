#pragma once

#include "Library/PhotoFiles/PhotoWriting.h"

class FileState;
class LatestDecisions;
class SettingsStore;
class UserPrompts;

// The command that writes the user's decisions, rotations and edits into the photo files, for other photo programs.
class FileOutput : public QObject
{
    Q_OBJECT
public:
    struct Parts {
        PhotoStore *photos;
        PhotoEdits *edits;
        FileState *fileState;
        FileWork *fileWork;
        LatestDecisions *latest;
        PhotoWriting *writing;
        SettingsStore *settings;
        UserPrompts *prompts; // may be null
    };
    explicit FileOutput(const Parts &parts, QObject *parent = nullptr);

    // Asks first, unless the user doesn't want to be asked; tells at the end what became of the files.
    Q_INVOKABLE void writeToFiles();

private:
    QString explanation(int unsaved, int suggested) const;
    void start(const QString &place);
    void report(const PhotoWriting::Summary &summary) const;

    const Parts m_parts;
};
