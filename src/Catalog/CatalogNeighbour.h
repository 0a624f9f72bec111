#pragma once

#include "Catalog/CatalogListing.h"
#include "Catalog/CatalogMove.h"
#include "Catalog/LibraryCollection.h"

#include <QHash>
#include <QObject>
#include <QRectF>
#include <QStringList>
#include <functional>

// What the library asks of the catalog, and what it hears from it. Every question has an answer here that means
// "nothing", so that the library works without one. All of it on the main thread.
class CatalogNeighbour : public QObject
{
    Q_OBJECT
public:
    enum Part { Tree = 1, Topics = 2, People = 4, All = 7 };
    Q_DECLARE_FLAGS(Parts, Part)
    Q_FLAG(Parts)

    using QObject::QObject;

    struct Request {
        std::optional<LibraryCollection> collection; // else the folder
        QString folder;                              // empty when it is known by its id alone
        std::optional<qint64> folderID;
        bool subfolders = false;
    };
    struct PersonFace {
        qint64 face = 0;
        double confidence = 0;

        bool operator==(const PersonFace &) const = default;
    };

    // A face that the people index found in a photo.
    struct IndexedFace {
        qint64 face = 0;
        std::optional<qint64> person;
        QString personName;
        QRectF rect; // as a share of the photo's width and height
        std::optional<QList<float>> print;
        bool unknown = false; // filed as nobody worth knowing
    };

    // Nothing when the catalog doesn't know the folder (yet).
    virtual void listing(const Request &, std::function<void(std::optional<CatalogListing>)> answer) { answer({}); }
    // The person's best face in each photo, by the photo's path.
    virtual void facesOfPerson(qint64, std::function<void(QHash<QString, PersonFace>)> answer) { answer({}); }
    // Where a catalogued folder is now, and where it was when its drive was last seen. Empty when unknown.
    virtual QString folderPath(qint64) const { return {}; }
    virtual QString lastKnownPath(qint64) const { return {}; }
    // Where the photos of a folder are that was renamed or moved. Empty when nobody knows. It may have to look through
    // the disks.
    virtual void findMoved(const QString & /*folder*/, std::function<void(const QString &)> answer) { answer({}); }
    // Connected folders with analysed photos: photos may have come from there.
    virtual QStringList analyzedFolders() const { return {}; }
    // indexed() tells the folders with photos at or below the new one.
    virtual void add(const QString & /*folder*/, bool /*recursive*/, std::function<void(QStringList)> indexed)
    {
        indexed({});
    }
    // The folder's analysed and rated counts may have changed.
    virtual void recheck(const QString & /*folder*/) {}
    // The people index's faces of each photo, by its path, largest first.
    virtual void peopleOf(const QStringList & /*paths*/, std::function<void(QHash<QString, QList<IndexedFace>>)> answer)
    {
        answer({});
    }
    // What was found in a photo, by the topics' ids, the surest first.
    virtual void topicsOf(const QString & /*path*/, std::function<void(QStringList)> answer) { answer({}); }
    // Where the catalog's databases lie, empty without a catalog; and the mount points of connected volumes by their
    // keys.
    virtual QString directory() const { return {}; }
    virtual QHash<QString, QString> mountedVolumes() const { return {}; }
    // Which collection the sidebar marks; empty for none.
    virtual void setCurrentCollection(const QString & /*id*/) {}

Q_SIGNALS:
    // These parts were read anew.
    void partsChanged(CatalogNeighbour::Parts parts);
    // By other programs. What is known of the photos is still in the databases of their former folders.
    void photosMoved(const QList<CatalogMove> &photos);
    // Photos were added to the album, replaced in it or removed from it.
    void albumPhotosChanged(qint64 album);
    // Automatic edits were applied to photos of an album, or taken off again.
    void albumEditsChanged();
    // A drive is about to be taken out: whoever holds files on it open lets go of them.
    void volumeLeaving(const QString &mountPoint);
};
Q_DECLARE_OPERATORS_FOR_FLAGS(CatalogNeighbour::Parts)
