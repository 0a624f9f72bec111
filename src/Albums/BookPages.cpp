#include "BookPages.h"

#include <algorithm>

const std::optional<BookSlot> *BookPages::slotAt(const Book &book, SlotRef ref)
{
    if (ref.page < 0 || ref.page >= book.pages.size())
        return nullptr;
    const auto &places = book.pages.at(ref.page).slots;
    return ref.slot >= 0 && ref.slot < places.size() ? &places.at(ref.slot) : nullptr;
}

std::optional<BookSlot> *BookPages::slotAt(Book &book, SlotRef ref)
{
    return slotAt(std::as_const(book), ref) ? &book.pages[ref.page].slots[ref.slot] : nullptr;
}

SlotRef BookPages::find(const Book &book, qint64 fileID)
{
    for (int page = 0; page < book.pages.size(); ++page) {
        const auto &places = book.pages.at(page).slots;
        const auto place = std::find_if(places.cbegin(), places.cend(),
                                        [fileID](const auto &slot) { return slot && slot->fileID == fileID; });
        if (place != places.cend())
            return {page, int(place - places.cbegin())};
    }
    return {};
}

bool BookPages::place(Book &book, qint64 fileID, SlotRef target)
{
    const SlotRef from = find(book, fileID);
    std::optional<BookSlot> *place = slotAt(book, target);
    if (!place || from == target)
        return false;
    const std::optional<BookSlot> former = *place;
    *place = BookSlot{fileID};
    if (from.isValid())
        *slotAt(book, from) = former ? std::optional(BookSlot{former->fileID}) : std::nullopt;
    return true;
}

int BookPages::insertSpread(Book &book, int after)
{
    const int at = std::clamp(after + 1, 0, int(book.pages.size()));
    const std::optional<int> chapter =
        after >= 0 && after < book.pages.size() ? book.pages.at(after).chapter : std::nullopt;
    book.pages.insert(at, {.layout = PageTemplate::Single, .slots = {{}}, .chapter = chapter});
    book.pages.insert(at + 1, {.layout = PageTemplate::TwoColumns, .slots = {{}, {}}, .chapter = chapter});
    if (book.pages.size() % 2)
        book.pages.append({.layout = PageTemplate::Single, .slots = {{}}, .chapter = book.pages.last().chapter});
    return at;
}

void BookPages::removeSpread(Book &book, int page)
{
    if (book.pages.size() <= 2 || page < 0 || page >= book.pages.size())
        return;
    const int left = page == 0 ? 0 : page % 2 == 1 ? page : page - 1;
    book.pages.remove(std::min<qsizetype>(left, book.pages.size() - 2), 2);
}

void BookPages::keepOnly(Book &book, const QSet<qint64> &photos)
{
    const auto clean = [&photos](std::optional<BookSlot> &slot) {
        if (slot && !photos.contains(slot->fileID))
            slot.reset();
    };
    for (BookPage &page : book.pages)
        std::for_each(page.slots.begin(), page.slots.end(), clean);
    clean(book.cover);
}
