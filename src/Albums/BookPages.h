#pragma once

#include "Albums/Book.h"
#include "Albums/SlotRef.h"

#include <QSet>

// What can be done to the pages of a book as they are. A place outside the book changes nothing.
namespace BookPages
{
// Null when there is no such place; what it points at is nothing for an empty one.
std::optional<BookSlot> *slotAt(Book &book, SlotRef ref);
const std::optional<BookSlot> *slotAt(const Book &book, SlotRef ref);
// The first place that holds the photo.
SlotRef find(const Book &book, qint64 fileID);

// Puts the photo there, cropped anew. When it comes from elsewhere in the book, the one that was there goes where it
// came from. False when that changes nothing.
bool place(Book &book, qint64 fileID, SlotRef target);
// Two empty pages behind this one, so that the others stay on their sides. The first one's index. A book of one page,
// or any other odd number, gets the back of its last sheet as well: nobody prints it without.
int insertSpread(Book &book, int after);
// Takes out the page and the one that it faces. The first page, or the last one on a left side, goes with its
// neighbour: printers want an even number of pages. Never the last two of the book.
void removeSpread(Book &book, int page);
// Empties the places of photos that aren't among these, and the cover.
void keepOnly(Book &book, const QSet<qint64> &photos);
} // namespace BookPages
