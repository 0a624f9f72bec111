#pragma once

#include "Albums/Names.h"

#include <QHash>
#include <QList>
#include <QString>
#include <QUuid>
#include <optional>

// A photo placed on a page, and how it is cropped.
struct BookSlot {
    static constexpr double mostZoom = 4;

    qint64 fileID = 0; // AlbumPhoto::id
    double zoom = 1;   // 1: the photo just covers its place
    // The middle of the crop as a share of the photo's width and height; else the photo's own focus counts.
    std::optional<double> focusX, focusY;

    void resetCrop() { *this = {fileID}; }
    bool operator==(const BookSlot &) const = default;
};

struct BookPage {
    QUuid id = QUuid::createUuid();
    PageTemplate layout = PageTemplate::Single;
    QList<std::optional<BookSlot>> slots; // one for each photo of the layout, in its order
    std::optional<int> chapter;           // its place in Book::chapters

    bool operator==(const BookPage &) const = default;
};

struct BookChapter {
    QString title;
    // The time it covers, in seconds since 1970; none for a chapter of photos without a date.
    std::optional<double> from, to;

    bool operator==(const BookChapter &) const = default;
};

// The photo book of an album. Page 0 is a right-hand page, as every page with an even number is.
struct Book {
    struct Spread {
        std::optional<int> left, right;
        bool operator==(const Spread &) const = default;
    };

    BookFormat format = BookFormat::StandardLandscape;
    QString title; // on the cover
    QList<BookPage> pages;
    std::optional<BookSlot> cover;
    std::optional<QList<BookChapter>> chapters;
    std::optional<ChapterStyle> chapterStyle;

    static bool isRight(int page) { return page % 2 == 0; }
    // The pages as they face each other in the open book.
    QList<Spread> spreads() const;
    // Null for a page of none.
    const BookChapter *chapterOf(int page) const;
    // The text at the foot of the page: a chapter's title on its first page with photos, in books that announce
    // chapters so.
    std::optional<QString> caption(int page) const;
    // The text of a chapter's title page.
    std::optional<QString> titlePage(int page) const;
    // The photos on all pages, in reading order, as often as they are placed. The cover isn't among them.
    QList<qint64> placed() const;
    // Photos that are known by other numbers now.
    void renumber(const QHash<qint64, qint64> &numbers);

    bool operator==(const Book &) const = default;
};
