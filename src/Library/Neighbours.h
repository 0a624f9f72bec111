#pragma once

#include "Catalog/CatalogListing.h"
#include "Library/LibraryCollection.h"

#include <QHash>
#include <QRectF>
#include <QStringList>
#include <functional>

struct Photo;

// What the library asks of parts that it must not know, each given by Program. Every question has an answer here that
// means "nothing", so that the library works without them. Answers come on the main thread.

class CatalogNeighbour
{
public:
    struct Request {
        std::optional<LibraryCollection> collection; // else the folder
        QString folder;                              // empty when it is known by its id alone
        std::optional<qint64> folderID;
        bool subfolders = false;
    };
    struct PersonFace {
        qint64 face = 0;
        double confidence = 0;
    };

    // A face that the people index found in a photo.
    struct FoundFace {
        qint64 face = 0;
        std::optional<qint64> person;
        QString personName;
        QRectF rect; // as a share of the photo's width and height
        std::optional<QList<float>> print;
        bool unknown = false; // filed as nobody worth knowing
    };

    virtual ~CatalogNeighbour() = default;

    // Nothing when the catalog doesn't know the folder (yet).
    virtual void listing(const Request &, std::function<void(std::optional<CatalogListing>)> answer) { answer({}); }
    // The person's best face in each photo, by the photo's path.
    virtual void facesOfPerson(qint64, std::function<void(QHash<QString, PersonFace>)> answer) { answer({}); }
    // Where a catalogued folder is now, and where it was when its drive was last seen. Empty when unknown.
    virtual QString folderPath(qint64) const { return {}; }
    virtual QString lastKnownPath(qint64) const { return {}; }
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
    virtual void peopleOf(const QStringList & /*paths*/, std::function<void(QHash<QString, QList<FoundFace>>)> answer)
    {
        answer({});
    }
    // Where the catalog's databases lie, empty without a catalog; and the mount points of connected volumes by their
    // keys.
    virtual QString directory() const { return {}; }
    virtual QHash<QString, QString> mountedVolumes() const { return {}; }
    // Which collection the sidebar marks; empty for none.
    virtual void setCurrentCollection(const QString & /*id*/) {}
};

class PeopleNeighbour
{
public:
    // A face and the person it belonged to.
    struct Move {
        qint64 face = 0;
        std::optional<qint64> from;
    };

    // The user says whose faces these are: a known person's, a new one's with this name, or, with neither, nobody's.
    struct Correction {
        QList<qint64> faces;
        std::optional<qint64> person;
        QString newName;
    };

    virtual ~PeopleNeighbour() = default;

    // done gets the further faces that followed because they look alike, or nothing when it couldn't be stored.
    virtual void correct(const Correction &, std::function<void(std::optional<QList<Move>>)> done) { done({}); }
    // Both happen in the order of the calls; done gets the faces that really changed person.
    virtual void assign(const QList<qint64> & /*faces*/, qint64 /*person*/, std::function<void(QList<Move>)> done)
    {
        done({});
    }
    virtual void restore(const QList<Move> &, std::function<void()> done) { done(); }

    // How many look-alike faces may also be this person.
    virtual void countSuggestions(qint64 /*person*/, std::function<void(int)> answer) { answer(0); }
};

class EditorNeighbour
{
public:
    virtual ~EditorNeighbour() = default;

    virtual bool isEnabled() const { return false; }
    // The photos' edits by photo id, in the form in which the databases keep them.
    virtual QHash<QString, QString> edits() const { return {}; }
    // Whether a photo's edit isn't the one that its file holds, if any. Workers ask that of whole folders: what they
    // get here goes by the edits of this moment.
    using IsUnsaved = std::function<bool(const Photo &photo, const std::optional<QString> &inFile)>;
    virtual IsUnsaved isUnsaved() const
    {
        return [](const Photo &, const std::optional<QString> &) { return false; };
    }
    // Reads the stored edits of the photos on show anew.
    virtual void loadEdits() {}
    // Called before the photo takes its new rotation, with the clockwise turns it gains.
    virtual void photoTurned(const Photo &, int /*turns*/) {}
};
