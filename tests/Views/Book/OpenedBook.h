#pragma once

#include "Albums/AlbumStore.h"
#include "Albums/BookModel.h"
#include "Albums/BookModels.h"
#include "Albums/PageTemplates.h"
#include "Library/Shown/ViewState.h"
#include "Support/Eventually.h" // benchmarks open a book as well
#include "Support/PhotoFolder.h"
#include "Support/Screen.h"

#include <QTest>
#include <gtest/gtest.h>

// An album of twelve photos with a book of four pages: one photo, two, none (the title of a chapter), three. They are
// numbered from 1, and the last six aren't in the book.
struct OpenedBook {
    PhotoFolder folder;
    QTemporaryDir home;
    AlbumStore store{home.path(), {}};
    BookModels books{
        BookServices{.store = &store, .candidates = [](const AlbumBrief &) { return QList<AlbumCandidate>(); }}};
    Screen screen;
    qint64 album = 0;

    explicit OpenedBook(const QSize &photo = {600, 400}) : folder(12, photo)
    {
        store.create(QStringLiteral("Summer"), {}, [this](const auto &id) { album = *id; });
        EXPECT_TRUE(eventually([this] { return album != 0; }));
        QList<AlbumPhoto> photos;
        for (int i = 0; i < 12; ++i)
            photos.append({.id = i + 1,
                           .path = folder.path() + QStringLiteral("/%1.jpg").arg(i, 4, 10, QChar(u'0')),
                           .time = 1000. * i,
                           .aspect = 1.5});
        store.addPhotos(album, photos);
        Book book{.title = QStringLiteral("Summer"),
                  .chapters = QList<BookChapter>{{QStringLiteral("Sea")}, {QStringLiteral("Hills")}}};
        qint64 next = 1;
        for (const PageTemplate layout :
             {PageTemplate::Single, PageTemplate::TwoColumns, PageTemplate::Title, PageTemplate::ThreeColumns}) {
            BookPage page{.layout = layout, .chapter = book.pages.size() < 2 ? 0 : 1};
            for (int i = 0; i < PageTemplates::photoCount(layout); ++i)
                page.slots.append(BookSlot{next++});
            book.pages.append(page);
        }
        store.saveBook(album, book);
        Bridge::offer(screen.engine(), &books);
        screen.open(folder.path());
        screen.library()->view()->setBookAlbum(album);
    }

    BookModel &model() { return *books.of(album); }
    // What lies in the places of a page, 0 for nothing.
    QList<qint64> on(int page)
    {
        QList<qint64> photos;
        for (const std::optional<BookSlot> &slot : model().book()->pages[page].slots)
            photos.append(slot ? slot->fileID : 0);
        return photos;
    }
};
