#pragma once

#include "Platform/System/Result.h"

#include <QHash>
#include <QSet>
#include <QStringList>

// Moves and copies photo files with their sidecars: those that photos of one name share (IMG_7.xmp), which are the raw
// ones' where there are any, and those that other programs keep for one file (IMG_7.JPG.xmp). Nothing is ever
// overwritten. For one worker at a time.
class PhotoTransfer
{
public:
    // Both make the folder that they need. A photo whose sidecar can't go along stays where it is.
    Result<void> move(const QString &photo, const QString &folder);
    Result<void> copy(const QString &photo, const QString &target);

private:
    // What stands beside the photos of a folder.
    struct Companions {
        QHash<QString, QString> shared;        // by the names of photos
        QHash<QString, QSet<QString>> sharing; // these photos, by what they share
        QHash<QString, QStringList> own;       // by the names in lower case
        QSet<QString> photos;                  // these as they are written: two may differ in nothing but letter case

        QStringList ownOf(const QString &photo) const;
        void share(const QStringList &names, const QHash<QString, QString> &sidecars);
    };
    Result<Companions *> companions(const QString &photo);

    QHash<QString, Companions> m_folders;
    QSet<QString> m_copied; // sidecars that photos of the same name share
};
