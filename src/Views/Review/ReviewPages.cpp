#include "Views/Review/ReviewPages.h"

#include "Images/ImagePipeline.h"
#include "Library/Library.h"
#include "Library/People/FaceIdentities.h"
#include "Library/People/PeopleCorrections.h"
#include "Library/Review/GuidedReview.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/Shown/ViewState.h"
#include "Photos/BurstPeople.h"
#include "Views/Bridge/Bridge.h"

ReviewPages::~ReviewPages()
{
    if (m_library && m_openedFaces)
        m_library->view()->setFaceGrid(false);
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
    connect(library->photos(), &PhotoStore::changed, this, &ReviewPages::updatePhotos);
    connect(library->photos(), &PhotoStore::published, this, &ReviewPages::updatePhotos);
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
    m_pages.append(new ReviewQuestion(m_library, *step, this));
    endInsertRows();
    return m_pages.last();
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

// Many shots or many people are easier to compare as faces. A grid that the user opened isn't closed.
void ReviewPages::showCrowd()
{
    constexpr int manyShots = 5;
    constexpr int manyPeople = 3;
    ViewState *view = m_library->view();
    const auto show = [this, view](bool crowded) {
        if (crowded && !view->faceGrid())
            m_openedFaces = true;
        else if (!crowded && !m_openedFaces)
            return;
        view->setFaceGrid(crowded);
        m_openedFaces = m_openedFaces && crowded;
    };
    if (!m_asked || !m_asked->isGroup())
        return show(false);
    const QPointer<ReviewQuestion> question = m_asked;
    const QList<Photo> shots = m_asked->photos();
    m_library->identities()->load(shots, [this, shots, question, show] {
        if (!question || question != m_asked)
            return;
        const BurstPeople burst(m_library->identities()->withIdentities(shots),
                                m_library->people()->merges(PhotoStore::burstKey(shots)));
        const qsizetype people = burst.people().size();
        show(people >= manyPeople || (people > 0 && shots.size() >= manyShots));
    });
}
