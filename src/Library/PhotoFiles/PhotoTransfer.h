#pragma once

#include "Platform/System/Result.h"

#include <QHash>
#include <QSet>
#include <QString>

// Moves and copies photo files with the sidecars of raw photos. Nothing is ever overwritten. For one worker at a time.
class PhotoTransfer
{
public:
    // Both make the folder that they need. A photo whose sidecar can't go along stays where it is.
    Result<void> move(const QString &photo, const QString &folder);
    Result<void> copy(const QString &photo, const QString &target);

private:
    // What stands beside the raw photos of a folder, by their names without extension and letter case.
    struct Companions {
        QHash<QString, QString> sidecars;
        QHash<QString, int> rawPhotos;
    };
    Result<Companions *> companions(const QString &photo);

    Companions m_none;
    QHash<QString, Companions> m_folders;
    QSet<QString> m_copied; // sidecars that raw photos of the same name share
};
