#include "Views/Review/ReviewPages.h"

#include "Images/ImagePipeline.h"
#include "Library/Library.h"
#include "Library/Review/GuidedReview.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/Shown/ViewState.h"
#include "Views/Bridge/Bridge.h"

ReviewPages::~ReviewPages()
{
    if (m_library)
        m_library->view()->setFaceGrid(false); // no other screen has one, and Tab would still be for it
    if (const QQmlEngine *engine = qmlEngine(this))
        if (auto *pipeline = Bridge::find<ImagePipeline>(engine))
            pipeline->prefetchPreviews({});
}

void ReviewPages::setLibrary(Library *library)
{
    if (library == m_library)
        return;
    m_library = library;
    connect(library->review(), &GuidedReview::changed, this, &ReviewPages::follow);
    // An answer changes every shot of a burst: its page takes that over once.
    const auto soon = [this] { m_soon.after(std::chrono::milliseconds(0), [this] { updatePhotos(); }); };
    connect(library->photos(), &PhotoStore::changed, this, soon);
    connect(library->photos(), &PhotoStore::published, this, soon);
    // Closed by hand: the next one that opens is the user's.
    connect(library->view(), &ViewState::faceGridChanged, this,
            [this] { m_openedFaces = m_openedFaces && m_library->view()->faceGrid(); });
    follow();
    Q_EMIT libraryChanged();
}

QVariant ReviewPages::data(const QModelIndex &index, int role) const
{
    return checkIndex(index, CheckIndexOption::IndexIsValid) && role == QuestionRole
               ? QVariant::fromValue(m_pages[index.row()])
               : QVariant();
}

ReviewQuestion *ReviewPages::page(const ReviewStep *step)
{
    if (!step)
        return nullptr;
    for (ReviewQuestion *page : std::as_const(m_pages)) {
        if (page->step().id == step->id && page->place() <= ReviewQuestion::Asked)
            return page;
    }
    beginInsertRows({}, int(m_pages.size()), int(m_pages.size()));
    auto *question = new ReviewQuestion(m_library, *step, this);
    connect(question, &ReviewQuestion::crowdedChanged, this, [this, question] {
        if (question == m_asked)
            showCrowd();
    });
    m_pages.append(question);
    endInsertRows();
    return question;
}

void ReviewPages::follow()
{
    GuidedReview *review = m_library->review();
    ReviewQuestion *asked = page(review->currentStep());
    if (asked != m_asked)
        ask(asked);
    else if (asked)
        asked->update();
    const ReviewQuestion *next = page(review->nextStep());
    for (ReviewQuestion *page : QList(m_pages)) {
        if (page != next && page->place() == ReviewQuestion::Ahead)
            remove(page);
    }
}

void ReviewPages::ask(ReviewQuestion *question)
{
    const auto &session = m_library->review()->session();
    const int index = session ? session->index : 0;
    // Who answers quickly sees only the last photo leave.
    for (ReviewQuestion *page : QList(m_pages)) {
        if (page->place() > ReviewQuestion::Asked)
            remove(page);
    }
    if (m_asked)
        m_asked->setPlace(session && index > m_index ? m_asked->placeAfterAnswer() : ReviewQuestion::Left);
    m_index = index;
    m_asked = question;
    if (question)
        question->setPlace(ReviewQuestion::Asked);
    Q_EMIT askedChanged();
    prepareZoom();
    showCrowd();
}

void ReviewPages::remove(ReviewQuestion *question)
{
    const int row = int(m_pages.indexOf(question));
    if (row < 0)
        return;
    beginRemoveRows({}, row, row);
    m_pages.removeAt(row);
    endRemoveRows();
    question->deleteLater();
}

void ReviewPages::updatePhotos()
{
    for (ReviewQuestion *page : std::as_const(m_pages))
        page->update();
}

// One key zooms in on the photos in question: their pixels are there before.
void ReviewPages::prepareZoom() const
{
    constexpr qsizetype most = 4; // large pictures: more would only push each other out of memory
    const QQmlEngine *engine = qmlEngine(this);
    auto *pipeline = engine ? Bridge::find<ImagePipeline>(engine) : nullptr;
    if (!pipeline)
        return;
    QStringList paths;
    for (const Photo &photo : m_asked ? m_asked->photos().mid(0, most) : QList<Photo>())
        paths.append(photo.path);
    pipeline->prefetchPreviews(paths);
}

// A grid that the user opened isn't closed as long as bursts are asked about.
void ReviewPages::showCrowd()
{
    ViewState *view = m_library->view();
    const bool crowded = m_asked && m_asked->isCrowded();
    const bool isUsers = !m_openedFaces && m_asked && m_asked->isGroup();
    if (crowded == view->faceGrid() || (!crowded && isUsers))
        return;
    m_openedFaces = crowded;
    view->setFaceGrid(crowded);
}
