#pragma once

#include "Albums/BookPhotos.h"
#include "Albums/BookServices.h"
#include "Albums/SlotRef.h"
#include "Platform/System/Threads.h"

#include <QObject>
#include <QRectF>
#include <QStringList>

class PageFiller;

// The book of one album while it is edited, and what its editor shows besides: the spread, the selected photo, a short
// message. Every change of the book is on the screen at once, and stored at once.
class BookModel : public QObject
{
    Q_OBJECT
    Q_PROPERTY(qint64 albumID READ albumID CONSTANT)
    Q_PROPERTY(bool loading READ isLoading NOTIFY loadingChanged)
    Q_PROPERTY(QString problem READ problem NOTIFY problemChanged)
    Q_PROPERTY(bool hasBook READ hasBook NOTIFY bookChanged)
    Q_PROPERTY(QString title READ title WRITE setTitle NOTIFY bookChanged)
    Q_PROPERTY(BookKind::BookFormat format READ format WRITE setFormat NOTIFY bookChanged)
    Q_PROPERTY(int pageCount READ pageCount NOTIFY bookChanged)
    Q_PROPERTY(int spreadCount READ spreadCount NOTIFY bookChanged)
    Q_PROPERTY(int placedCount READ placedCount NOTIFY bookChanged)
    Q_PROPERTY(int photoCount READ photoCount NOTIFY photosChanged)
    Q_PROPERTY(int spread READ spread WRITE setSpread NOTIFY spreadChanged)
    Q_PROPERTY(SlotRef selectedSlot READ selectedSlot WRITE setSelectedSlot NOTIFY selectedSlotChanged)
    Q_PROPERTY(int currentPage READ currentPage WRITE setCurrentPage NOTIFY currentPageChanged)
    Q_PROPERTY(SlotRef dropTarget READ dropTarget WRITE setDropTarget NOTIFY dropTargetChanged)
    Q_PROPERTY(bool showOriginal READ showOriginal WRITE setShowOriginal NOTIFY showOriginalChanged)
    Q_PROPERTY(QList<int> filling READ filling NOTIFY fillingChanged)
    Q_PROPERTY(QStringList notes READ notes WRITE setNotes NOTIFY notesChanged)
    Q_PROPERTY(bool hasFormerBook READ hasFormerBook NOTIFY hasFormerBookChanged)
    Q_PROPERTY(QString working READ working NOTIFY workingChanged)
    Q_PROPERTY(QString toast READ toast NOTIFY toastChanged)
    Q_PROPERTY(bool hasWayBack READ hasWayBack NOTIFY toastChanged)
public:
    BookModel(qint64 albumID, const BookServices &services, QObject *parent = nullptr);
    ~BookModel() override;

    qint64 albumID() const { return m_albumID; }
    // Reads the album. A change that the user makes meanwhile stays.
    Q_INVOKABLE void load() { load({}); }
    void load(const std::function<void()> &done);
    // Until that was done once.
    bool isLoading() const { return m_isLoading; }
    // Why there is nothing to edit: the album can't be read, or its book. Both stay as they are.
    const QString &problem() const { return m_problem; }

    const std::optional<Book> &book() const { return m_book; }
    const BookPhotos &photos() const { return m_photos; }
    const std::optional<AlbumBrief> &brief() const { return m_brief; }
    bool hasBook() const { return m_book.has_value(); }
    int pageCount() const { return m_book ? int(m_book->pages.size()) : 0; }
    int spreadCount() const { return m_book ? int(m_book->spreads().size()) : 0; }
    int photoCount() const { return int(m_photos.ordered().size()); }
    // How many different photos are on its pages.
    int placedCount() const;

    // Shows and stores the changed book, with the photos that join the album for it.
    void change(const Book &book, const QList<AlbumPhoto> &joining = {});
    // Shows what was stored with AlbumStore::replace().
    void adopt(const QList<AlbumPhoto> &photos, const AlbumBrief &brief, const Book &book);
    // Keeps the book as it is: more will change than the page that the user means.
    void keep();
    // From before the book, or a part of it, was laid out anew.
    bool hasFormerBook() const { return m_hasFormerBook; }
    // The present one is kept in its place.
    Q_INVOKABLE void bringBackBook();
    // To the one that was there before, while the message offers it.
    bool hasWayBack() const { return m_hasWayBack; }
    Q_INVOKABLE void leaveFormerBook();

    // The cover and the book as a whole.
    QString title() const { return m_book ? m_book->title : QString(); }
    void setTitle(const QString &title);
    BookFormat format() const { return m_book ? m_book->format : BookFormat::StandardLandscape; }
    void setFormat(BookFormat format);
    Q_INVOKABLE void setCover(qint64 fileID) { setCover(BookSlot{fileID}); }
    void setCover(const BookSlot &cover);
    Q_INVOKABLE void setChapterTitle(int chapter, const QString &title);

    // Photos on pages.
    std::optional<BookSlot> slot(SlotRef ref) const;
    Q_INVOKABLE SlotRef locationOf(qint64 fileID) const;
    // In inches from the page's top left corner.
    Q_INVOKABLE QList<QRectF> slotRects(int page) const;
    // Puts the photo there. When it comes from elsewhere in the book, the two change places.
    Q_INVOKABLE void place(qint64 fileID, SlotRef target);
    // Takes the photo off. The page is laid out again with those that it keeps; an empty one looks for another.
    Q_INVOKABLE void clear(SlotRef ref);
    Q_INVOKABLE void setZoom(SlotRef ref, double zoom);
    // As a share of the photo's width and height.
    Q_INVOKABLE void setFocus(SlotRef ref, QPointF focus);
    Q_INVOKABLE void resetCrop(SlotRef ref);

    // Pages. A layout with more places is taken when there are photos for all of them; filling() tells which pages wait
    // for photos.
    Q_INVOKABLE void setTemplate(BookKind::PageTemplate layout, int page);
    Q_INVOKABLE void addPages(int after);
    Q_INVOKABLE void removeSpread(int page);
    QList<int> filling() const;

    // All photos of the album, also those that aren't in the book.
    Q_INVOKABLE void autoEditAll();
    Q_INVOKABLE void removeAutoEdits();
    // One such job at a time: false while another one is at work.
    bool beginWork(const QString &text);
    void endWork() { setWorking({}); }
    const QString &working() const { return m_working; }

    // What the editor shows; never stored.
    int spread() const { return m_spread; }
    void setSpread(int spread);
    SlotRef selectedSlot() const { return m_selectedSlot; }
    // Its page becomes the current one, which commands for a page mean; -1 for none.
    void setSelectedSlot(SlotRef slot);
    int currentPage() const { return m_currentPage; }
    void setCurrentPage(int page);
    SlotRef dropTarget() const { return m_dropTarget; }
    void setDropTarget(SlotRef slot);
    bool showOriginal() const { return m_showOriginal; }
    void setShowOriginal(bool show);
    // What the planner has to say about the book.
    const QStringList &notes() const { return m_notes; }
    void setNotes(const QStringList &notes);
    const QString &toast() const { return m_toast; }
    // Shows a message for a few seconds; an empty one ends it.
    Q_INVOKABLE void say(const QString &text, bool hasWayBack = false);

Q_SIGNALS:
    void loadingChanged();
    void problemChanged();
    void bookChanged();
    void photosChanged();
    void spreadChanged();
    void selectedSlotChanged();
    void currentPageChanged();
    void dropTargetChanged();
    void showOriginalChanged();
    void fillingChanged();
    void notesChanged();
    void hasFormerBookChanged();
    void workingChanged();
    void toastChanged();
    // Auto Edit was applied to the album's photos, or taken off again.
    void editsChanged();

private:
    struct Stored {
        Result<QList<AlbumPhoto>> photos{Failure()};
        Result<std::optional<AlbumBrief>> brief{Failure()};
        Result<std::optional<Book>> book{Failure()};
    };
    using Exchange = void (AlbumStore::*)(qint64 album, std::function<void(Result<void>)> done);
    void exchangeBook(Exchange exchange);
    void forgetLeftBooks();
    void take(const Stored &stored);
    void lookForFormerBook();
    void show(const std::optional<Book> &book);
    void store(const Book &book);
    Book emptyBook() const;
    void cropSlot(SlotRef ref, const std::function<void(BookSlot &)> &crop);
    void setProblem(const QString &problem);
    void setWorking(const QString &text);
    template <typename T>
    void set(T &member, const T &value, void (BookModel::*changed)());

    const qint64 m_albumID;
    const BookServices m_services;
    std::optional<Book> m_book;
    std::optional<AlbumBrief> m_brief;
    BookPhotos m_photos;
    PageFiller *m_filler;
    int m_changes = 0; // by the user, since the model was made
    bool m_isLoading = true;
    QString m_problem;
    bool m_hasFormerBook = false;
    int m_leftBooks = 0; // for former ones, since one was kept
    Task m_work;
    QString m_working;

    int m_spread = 0;
    SlotRef m_selectedSlot;
    int m_currentPage = -1;
    SlotRef m_dropTarget;
    bool m_showOriginal = false;
    QStringList m_notes;
    QString m_toast;
    bool m_hasWayBack = false;
    DelayedCall m_toastEnd;
};
