#pragma once

#include "Albums/Book.h"
#include "Albums/PageSearch.h"
#include "Platform/System/Threads.h"

#include <QObject>

class BookModel;

// Finds photos for pages that have too few, one page after the other: so none is chosen for two of them. Whatever the
// user does to a page meanwhile counts more: the page is left alone then.
class PageFiller : public QObject
{
    Q_OBJECT
public:
    // Both are called on workers, also once more while the filler goes: they own what they need.
    PageFiller(BookModel *model, PageSearch::Candidates candidates, PageSearch::Looks looks);

    // Fills the page's empty places as far as there are photos that belong there, but not with the one just taken off.
    void fill(int page, std::optional<qint64> without = {});
    // Gives the page a layout with more places, if there are photos for all of them.
    void extend(int page, PageTemplate layout);
    // The pages that wait for photos.
    QList<int> pages() const;

Q_SIGNALS:
    void pagesChanged();

private:
    struct Job {
        BookPage page; // as it was when it was asked for
        PageTemplate layout;
        bool isExtension = false;
        std::optional<qint64> without;
    };
    struct Found {
        QList<AlbumPhoto> own;     // of the album
        QList<AlbumPhoto> library; // which join it
    };
    void add(const Job &job);
    void next();
    void take(const QList<PageFill::Option> &chosen);
    int indexOf(const BookPage &page) const;
    PageSearch searchFor(const Job &job, int index) const;
    QSet<qint64> unavailable(const Job &job) const;
    bool areFree(const Job &job, const QList<PageFill::Option> &chosen) const;
    void finish(const Job &job, int index, QList<PageFill::Option> chosen);
    QList<PageFill::Option> anyPhoto(const Job &job) const;

    BookModel *m_model;
    const PageSearch::Candidates m_candidates;
    const PageSearch::Looks m_looks;
    QList<Job> m_jobs; // the first one is at work
    Task m_search;
};
