/*
 * Makes the album and book classes known to QML through foreign types, so that their own headers
 * need no registration. The singletons aren't built here: create() looks up the object that
 * Bridge::offer() left with the engine, and gives null where there is none.
 */
#pragma once

#include "Albums/AutoFill.h"
#include "Albums/BookModel.h"
#include "Albums/BookModels.h"
#include "Albums/LibraryAlbums.h"
#include "Albums/Names.h"
#include "Views/Bridge/Bridge.h"

#include <QQmlEngine>

// BookKind.SmallSquare, BookKind.Grid4 and so on.
namespace BookKindInQml
{
Q_NAMESPACE
QML_FOREIGN_NAMESPACE(BookKind)
QML_NAMED_ELEMENT(BookKind)
} // namespace BookKindInQml

// Books.of(album): the one model of its book.
struct BookModelsInQml {
    Q_GADGET
    QML_FOREIGN(BookModels)
    QML_NAMED_ELEMENT(Books)
    QML_SINGLETON
public:
    static BookModels *create(QQmlEngine *engine, QJSEngine *) { return Bridge::find<BookModels>(engine); }
};

// Views can name this type, but an attempt to make one fails with the text below.
struct BookModelInQml {
    Q_GADGET
    QML_FOREIGN(BookModel)
    QML_NAMED_ELEMENT(BookModel)
    QML_UNCREATABLE("Books.of()")
};

struct SlotRefInQml {
    Q_GADGET
    QML_FOREIGN(SlotRef)
    QML_VALUE_TYPE(slotRef)
};

struct LibraryAlbumsInQml {
    Q_GADGET
    QML_FOREIGN(LibraryAlbums)
    QML_NAMED_ELEMENT(Albums)
    QML_SINGLETON
public:
    static LibraryAlbums *create(QQmlEngine *engine, QJSEngine *) { return Bridge::find<LibraryAlbums>(engine); }
};
struct AlbumSummaryInQml {
    // Without a name in QML, yet its properties can be read.
    Q_GADGET QML_FOREIGN(AlbumSummary) QML_ANONYMOUS
};

struct AutoFillInQml {
    Q_GADGET
    QML_FOREIGN(AutoFill)
    QML_NAMED_ELEMENT(AutoFill)
    QML_SINGLETON
public:
    static AutoFill *create(QQmlEngine *engine, QJSEngine *) { return Bridge::find<AutoFill>(engine); }
};
