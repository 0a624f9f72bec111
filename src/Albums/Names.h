#pragma once

#include <QObject>

// What photo books are made of, by name. In QML these are `BookKind.SmallSquare`, `BookKind.Grid4` and so on.
// The stored name of a value is its name here, beginning with a small letter: never rename one.
namespace BookKind
{
Q_NAMESPACE

enum class BookFormat { SmallSquare, StandardLandscape, StandardPortrait, LargeLandscape, LargeSquare };
Q_ENUM_NS(BookFormat)

// The layouts of a page, in the order in which pickers list them.
enum class PageTemplate {
    FullBleed,
    Single,
    TwoColumns,
    TwoRows,
    TwoColumnsBleed,
    TwoRowsBleed,
    ThreeColumns,
    HeroTopTwo,
    HeroSideTwo,
    Grid4,
    HeroTopThree,
    Title
};
Q_ENUM_NS(PageTemplate)

// How full the pages of a planned book are.
enum class Density { Airy, Balanced, Full };
Q_ENUM_NS(Density)

// What a chapter of a planned book covers.
enum class ChapterMode { Month, Event };
Q_ENUM_NS(ChapterMode)

// How chapters are announced.
enum class ChapterStyle { TitlePage, Caption };
Q_ENUM_NS(ChapterStyle)
} // namespace BookKind

using BookKind::BookFormat;
using BookKind::ChapterMode;
using BookKind::ChapterStyle;
using BookKind::Density;
using BookKind::PageTemplate;
