#include "BookJson.h"

#include "Albums/PageTemplates.h"
#include "Platform/System/Json.h"

namespace
{
struct Fields {
    template <typename Form>
    static void of(Form &form, Json::Is<BookSlot> auto &slot)
    {
        form("fileID", slot.fileID);
        form("zoom", slot.zoom);
        form("focusX", slot.focusX);
        form("focusY", slot.focusY);
    }

    template <typename Form>
    static void of(Form &form, Json::Is<BookPage> auto &page)
    {
        form("id", page.id);
        form("template", page.layout);
        form("slots", page.slots);
        form("chapter", page.chapter);
    }

    template <typename Form>
    static void of(Form &form, Json::Is<BookChapter> auto &chapter)
    {
        form("title", chapter.title);
        form("from", chapter.from);
        form("to", chapter.to);
    }

    template <typename Form>
    static void of(Form &form, Json::Is<Book> auto &book)
    {
        form("format", book.format);
        form("title", book.title);
        form("pages", book.pages);
        form("cover", book.cover);
        form("chapters", book.chapters);
        form("chapterStyle", book.chapterStyle);
    }

    template <typename Form>
    static void of(Form &form, Json::Is<AlbumBrief> auto &brief)
    {
        form("people", brief.people);
        form("requireAll", brief.requireAll);
        form("from", brief.from);
        form("to", brief.to);
        form("pages", brief.pages);
        form("format", brief.format);
        form("density", brief.density);
        form("newestFirst", brief.newestFirst);
        form("chapters", brief.chapters);
        form("chapterStyle", brief.chapterStyle);
    }
};

QJsonObject objectIn(const QString &text)
{
    return QJsonDocument::fromJson(text.toUtf8()).object();
}

void bringIntoRange(std::optional<BookSlot> &slot)
{
    if (!slot)
        return;
    slot->zoom = std::clamp(slot->zoom, 1.0, BookSlot::mostZoom);
    for (std::optional<double> *focus : {&slot->focusX, &slot->focusY}) {
        if (*focus)
            *focus = std::clamp(**focus, 0.0, 1.0);
    }
}
} // namespace

std::optional<QString> BookJson::json(const AlbumBrief &brief)
{
    return Json::text<Fields>(brief);
}

std::optional<QString> BookJson::json(const Book &book)
{
    return Json::text<Fields>(book);
}

std::optional<AlbumBrief> BookJson::readBrief(const QString &text)
{
    std::optional<AlbumBrief> brief = Json::read<Fields, AlbumBrief>(objectIn(text));
    if (brief)
        brief->pages = std::clamp(brief->pages, 1, AlbumBrief::mostPages);
    return brief;
}

std::optional<Book> BookJson::readBook(const QString &text)
{
    std::optional<Book> book = Json::read<Fields, Book>(objectIn(text));
    if (!book)
        return {};
    bringIntoRange(book->cover);
    for (BookPage &page : book->pages) {
        page.slots.resize(PageTemplates::photoCount(page.layout));
        for (auto &slot : page.slots)
            bringIntoRange(slot);
    }
    if (book->chapters) {
        for (BookChapter &chapter : *book->chapters) {
            if (chapter.from && chapter.to && *chapter.from > *chapter.to)
                std::swap(chapter.from, chapter.to);
        }
    }
    return book;
}
