#pragma once

#include "Catalog/CatalogNeighbour.h"
#include "Photos/Photo.h"
#include "Platform/System/Threads.h"

#include <QObject>

class FolderSources;
class Loading;
class Reloading;
class SettingsStore;

// Knows who is on the photos that a screen shows: the identity print of each face, from the folders' databases, and
// the person that the people index sees in it. Both are read when a screen first asks for them.
class FaceIdentities : public QObject
{
    Q_OBJECT
public:
    struct Parts {
        Loading *loading;
        Reloading *reloading;
        FolderSources *sources;
        CatalogNeighbour *catalog;
        SettingsStore *settings;
    };
    explicit FaceIdentities(const Parts &parts, QObject *parent = nullptr);

    // The photos with all that is known by now of the people on them.
    QList<Photo> withIdentities(QList<Photo> photos) const;
    // Reads what is missing, then calls: at once when nothing is. A call for a folder that isn't open any more is
    // dropped.
    void load(const QList<Photo> &photos, std::function<void()> done = {});
    // The people index has changed.
    void reloadPeople(const QList<Photo> &photos);

    // Each face with the nearest one that the people index found in the photo, the largest first.
    static QList<std::optional<PeopleMatch>> match(const QList<Face> &faces,
                                                   const QList<CatalogNeighbour::IndexedFace> &found);

Q_SIGNALS:
    // There is more to know than before.
    void changed();

private:
    using Print = std::optional<QList<float>>;
    struct Request {
        QList<Photo> photos;
        std::function<void()> done;
    };
    struct Rows { // of one folder: the photo's row and its id
        QString folder;
        QHash<qint64, QString> photos;
    };

    void clear();
    void readNext();
    QList<Rows> missing(const QList<Photo> &photos) const;
    static QHash<QString, QList<Print>> read(const QList<Rows> &folders);
    void loadPeople(const QList<Photo> &photos, std::function<void()> done);

    const Parts m_parts;
    QHash<QString, QList<Print>> m_prints;                      // by photo id, a print for each face
    QHash<QString, QList<std::optional<PeopleMatch>>> m_people; // the same for the people index
    QList<Request> m_requests;                                  // the first one is being read
    int m_generation = 0;                                       // rises when another folder opens
    Task m_reading;
};
