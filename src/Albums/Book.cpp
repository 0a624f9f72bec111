#include "Book.h"

#include <algorithm>

QList<Book::Spread> Book::spreads() const
{
    QList<Spread> spreads;
    if (!pages.isEmpty())
        spreads.append({std::nullopt, 0});
    for (int left = 1; left < pages.size(); left += 2)
        spreads.append({left, left + 1 < pages.size() ? std::optional(left + 1) : std::nullopt});
    return spreads;
}

const BookChapter *Book::chapterOf(int page) const
{
    if (!chapters || page < 0 || page >= pages.size())
        return nullptr;
    const int chapter = pages.at(page).chapter.value_or(-1);
    return chapter >= 0 && chapter < chapters->size() ? &chapters->at(chapter) : nullptr;
}

std::optional<QString> Book::caption(int page) const
{
    const BookChapter *chapter = chapterStyle == ChapterStyle::Caption ? chapterOf(page) : nullptr;
    if (!chapter || pages.at(page).layout == PageTemplate::Title)
        return {};
    for (int earlier = 0; earlier < page; ++earlier) {
        if (pages.at(earlier).chapter == pages.at(page).chapter && pages.at(earlier).layout != PageTemplate::Title)
            return {};
    }
    return chapter->title;
}

std::optional<QString> Book::titlePage(int page) const
{
    const BookChapter *chapter = chapterOf(page);
    return chapter && pages.at(page).layout == PageTemplate::Title ? std::optional(chapter->title) : std::nullopt;
}

QList<qint64> Book::placed() const
{
    QList<qint64> photos;
    for (const BookPage &page : pages) {
        for (const auto &slot : page.slots) {
            if (slot)
                photos.append(slot->fileID);
        }
    }
    return photos;
}

void Book::renumber(const QHash<qint64, qint64> &numbers)
{
    const auto change = [&](std::optional<BookSlot> &slot) {
        if (slot)
            slot->fileID = numbers.value(slot->fileID, slot->fileID);
    };
    change(cover);
    for (BookPage &page : pages)
        std::ranges::for_each(page.slots, change);
}
