#pragma once

#include <QHash>
#include <QMutex>
#include <QSet>
#include <QString>

// Finds the XMP file beside a raw photo: same name, extension "xmp", letter case ignored, as cards and other systems
// change it. One listing of a folder serves until the folder changes. Safe from every thread.
class Sidecars
{
public:
    // The existing sidecar, or the name that a new one gets.
    QString pathFor(const QString &photo);
    // Whether the folder has a raw photo of this name: then the sidecar is that one's alone.
    bool hasRaw(const QString &photo);
    // Says that this sidecar was just made, so that the folder needn't be listed again.
    void add(const QString &sidecar);

private:
    struct Listing {
        double modified = -1;
        QHash<QString, QString> names; // by lower-case name
        QSet<QString> photos;          // raw ones, as they are written, without extension
    };
    Listing &listing(const QString &folder);

    QMutex m_lock;
    QHash<QString, Listing> m_folders;
};
