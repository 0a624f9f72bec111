#pragma once

#include "Albums/AlbumBrief.h"
#include "Albums/Book.h"

// The text in which the albums database keeps briefs and books.
namespace BookJson
{
// Nothing when a number isn't finite.
std::optional<QString> json(const AlbumBrief &brief);
std::optional<QString> json(const Book &book);
// Nothing for a text that is none: what a later version wrote may be more than this one understands. Numbers beyond
// what a book can have are brought into range, and each page gets as many places as its layout has.
std::optional<AlbumBrief> readBrief(const QString &text);
std::optional<Book> readBook(const QString &text);
} // namespace BookJson
