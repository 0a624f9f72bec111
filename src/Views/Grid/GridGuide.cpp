/*
 * Keeps the grid's place, sections and selection in step with what the library has open. On
 * opening, the old place is saved and the view held; opened() then notes the new key,
 * photosChanged() divides the photos into sections, and turned() is emitted once there is
 * something to show. The view's next arrangement with photos leads to findPlace(), which restores
 * the saved place or centres the selection. From then on, changes of the selection are revealed,
 * and showsSelection() tells the view state whether the user can see what is selected.
 */
#include "Views/Grid/GridGuide.h"

#include "Library/Library.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/ViewState.h"
#include "Library/Shown/VisiblePhotos.h"
#include "Photos/InterfaceLocale.h"
#include "Platform/System/StepTimer.h"
#include "Platform/System/Threads.h"
#include "Views/Grid/DateGuide.h"
#include "Views/Tiles/FlowLayout.h"
#include "Views/Tiles/TileView.h"

#include <QQuickWindow>

namespace
{
// Name of the property on the QML engine that holds the saved places.
constexpr auto placesProperty = "gridPlaces";
const QString lastPlace = QStringLiteral("last"); // of a folder, good until something else is opened
} // namespace

GridGuide::GridGuide(QObject *parent) : QObject(parent)
{
    // The timer has two uses: it limits the wait for new photos to a second, and while it runs,
    // turnWhenReady() knows that a turn is due.
    m_patience.setSingleShot(true);
    m_patience.setInterval(1000);
    connect(&m_patience, &QTimer::timeout, this, &GridGuide::turn);
}

void GridGuide::setLibrary(Library *library)
{
    if (library == m_library)
        return;
    m_library = library;
    m_engine = qmlEngine(this);
    if (library) {
        const Loading *loading = library->loading();
        connect(loading, &Loading::opening, this, &GridGuide::opening);
        connect(loading, &Loading::openChanged, this, &GridGuide::opened);
        // Queued: what is being opened is read from the next moment on.
        connect(loading, &Loading::isLoadingListingChanged, this, &GridGuide::turnWhenReady, Qt::QueuedConnection);
        connect(library->visible(), &VisiblePhotos::versionChanged, this, &GridGuide::photosChanged);
        // Queued: the list may still be changing. A photo is brought into view once; then the user may look elsewhere.
        connect(library->visible(), &VisiblePhotos::filterChanged, this, &GridGuide::reveal, Qt::QueuedConnection);
        connect(library->selection(), &Selection::selectedChanged, this, &GridGuide::catchUp, Qt::QueuedConnection);
        connect(library->view(), &ViewState::screenChanged, this, [this] {
            // The comparison relies on the order of the screens: those after Compare hide the
            // grid.
            if (m_library->view()->screen() > ViewState::Screen::Compare)
                m_seen.invalidate(); // they are covered
        });
        // The view state may call this after the guide is gone, so it holds a guarded pointer and
        // then answers true.
        library->view()->setFinder([guide = QPointer(this)] { return !guide || guide->showsSelection(); });
        // Something may be open already, for which no signal will come.
        opened();
    }
    Q_EMIT libraryChanged();
}

TileView *GridGuide::view() const
{
    return m_view;
}

void GridGuide::setView(TileView *view)
{
    if (view == m_view)
        return;
    m_view = view;
    if (view) {
        connect(view, &TileView::arranged, this, &GridGuide::findPlace);
        connect(view, &TileView::positionChanged, this, &GridGuide::noteActiveSection);
        connect(view, &TileView::visibleChanged, this, &GridGuide::catchUp);
        connect(view, &TileView::heightChanged, this, &GridGuide::keepCentered);
        connect(view, &TileView::windowChanged, this, &GridGuide::followWindow);
        followWindow(view->window());
    }
    Q_EMIT viewChanged();
}

void GridGuide::followWindow(QQuickWindow *window)
{
    if (!window)
        return savePlace(); // the grid goes
    const auto note = [this] {
        const bool isCovered = m_library->view()->screen() > ViewState::Screen::Compare;
        // Starts with the first frame that shows the new photos and a selection. Once valid, the
        // clock runs on until something invalidates it.
        if (!m_seen.isValid() && !isCovered && !m_view->isHeld() && m_library->selection()->index() >= 0)
            m_seen.start();
    };
    // With a threaded render loop, this signal comes from the render thread; queued, the note runs
    // in the guide's own thread.
    connect(window, &QQuickWindow::frameSwapped, this, note, Qt::QueuedConnection);
}

FlowLayout *GridGuide::flow() const
{
    return m_flow;
}

void GridGuide::setFlow(FlowLayout *flow)
{
    if (flow == m_flow)
        return;
    m_flow = flow;
    // The new layout knows nothing of the sections yet.
    findSections();
    Q_EMIT flowChanged();
}

// Something else is being opened: what is on show stays, dimmed, until its photos are there.
void GridGuide::opening()
{
    // Must come first: savePlace() does nothing once m_isArriving is set, and opened() will
    // replace the key and the period that the place is filed under.
    savePlace();
    m_isArriving = true;
    m_seen.invalidate();
    // With no tiles in sight there is nothing to hold, and the timer stays off, so no turn
    // follows.
    if (!m_view || m_view->tileCount() == 0 || !m_view->isVisible())
        return;
    m_view->hold();
    m_patience.start();
    Q_EMIT waiting();
}

void GridGuide::opened()
{
    const Loading *loading = m_library->loading();
    const auto &collection = loading->collection();
    m_period = collection && collection->kind == LibraryCollection::Date ? collection->key : QString();
    // The same folder with and without its subfolders gives two keys, as a place in one list means
    // nothing in the other.
    m_key =
        QStringLiteral("%1|%2|%3").arg(loading->folder(), loading->collectionID()).arg(loading->includeSubfolders());
    Q_EMIT openedChanged();
    // Whether there are sections, and of what length, depends on the period just read.
    findSections();
}

void GridGuide::photosChanged()
{
    findSections();
    if (StepTimer::isEnabled()) {
        StepTimer::done(QStringLiteral("grid: reloaded with %1 photos").arg(m_library->visible()->count()));
        Threads::onMain([] { StepTimer::done(QStringLiteral("grid: next main-loop turn")); });
    }
    // An empty list may just mean that loading goes on; the end of loading makes its own call to
    // turnWhenReady().
    if (!m_library->visible()->isEmpty())
        turnWhenReady();
}

void GridGuide::findSections()
{
    if (m_library && m_flow) {
        const VisiblePhotos &photos = *m_library->visible();
        // The lambda names its return type, as it would otherwise return a copy and DateFlow would
        // refer to a photo that is gone. Outside of dates the list is empty, which also clears the
        // layout's sections.
        m_sections = isByDate() ? DateFlow::sections(
                                      photos.count(), [&](int i) -> const Photo & { return photos[i]; }, m_period,
                                      interfaceLocale())
                                : QList<DateFlow::Section>();
        QList<int> starts;
        for (const DateFlow::Section &section : std::as_const(m_sections))
            starts.append(section.first);
        // The layout gets the starts in the order of m_sections, so an index means the same
        // section in both.
        m_flow->setSections(starts);
        Q_EMIT sectionsChanged();
    }
}

void GridGuide::turnWhenReady()
{
    // An empty list counts as ready only when loading has ended, as for an empty folder.
    if (m_patience.isActive() && (!m_library->visible()->isEmpty() || !m_library->loading()->isLoadingListing()))
        turn();
}

void GridGuide::turn()
{
    // Also reached when the patience runs out, with or without photos. Stopping the timer keeps
    // later calls of turnWhenReady() from turning again.
    m_patience.stop();
    if (m_view && m_view->isHeld())
        Q_EMIT turned();
}

void GridGuide::findPlace()
{
    // Each arrangement of the view leads here, but a place is sought once per opening, and not
    // before there are photos.
    if (!m_isArriving || !m_library || m_library->visible()->isEmpty())
        return;
    m_isArriving = false;
    const QVariantMap all = places();
    // Every period has a place of its own, whereas folders and other collections share one, which
    // holds only if it was saved under the same key.
    const QVariantMap place = all.value(isByDate() ? m_period : lastPlace).toMap();
    const bool here = isByDate() || place.value(QStringLiteral("of")) == m_key;
    m_centered.reset();
    if (!here || !m_view->goTo(place))
        center();
    // Marks the selection as dealt with, so that catchUp() doesn't scroll away from the place just
    // found.
    m_revealed = m_library->selection()->selectedID();
    if (here && !isByDate() && place.value(QStringLiteral("selected")) != m_library->selection()->selectedID())
        reveal(); // the photo that was looked at last
    noteActiveSection();
}

void GridGuide::center()
{
    m_view->center(m_library->selection()->index());
    // The photo and position are noted for keepCentered(): if either differs later, the user has
    // moved on.
    m_centered = {m_library->selection()->selectedID(), m_view->position()};
}

// The window finds its size only after the first photos are there. Once the user has moved on, nothing is centred
// again.
void GridGuide::keepCentered()
{
    const bool untouched = !m_isArriving && m_centered && m_library &&
                           m_centered->first == m_library->selection()->selectedID() &&
                           m_centered->second == m_view->position();
    if (untouched)
        center();
}

void GridGuide::catchUp()
{
    // Makes up for what reveal() skipped while the grid was hidden, as that leaves m_revealed
    // unchanged.
    if (m_library && m_revealed != m_library->selection()->selectedID())
        reveal();
}

void GridGuide::reveal()
{
    // Out of sight, the grid waits: looking through the photos one by one must not make it load them all.
    if (!m_view || m_isArriving || !m_view->isVisible())
        return;
    // Set after the check above, so that a skipped photo still counts as not revealed.
    m_revealed = m_library->selection()->selectedID();
    m_view->reveal(m_library->selection()->index());
}

bool GridGuide::isNew() const
{
    constexpr int glance = 250; // milliseconds: who presses a key sooner means what stood there before
    // An invalid clock means that no frame has shown the photos yet; after that they count as new
    // for 250 milliseconds.
    return !m_seen.isValid() || m_seen.elapsed() < glance;
}

bool GridGuide::showsSelection()
{
    const Selection *selection = m_library->selection();
    // Without a view, a window or a selection there is nothing to look for, and the answer is yes.
    if (!m_view || !m_view->window() || selection->index() < 0)
        return true;
    if (isNew()) {
        m_view->window()->update(); // or no frame may come that says when they were seen
        return false;
    }
    if (!m_view->isVisible())
        return true;
    // Settled before the tiles are measured, as their rectangles are compared with the view below.
    m_view->settle();
    // The photo that the last key went on to: in a busy window, this key may come before the grid has followed.
    catchUp();
    const auto isInSight = [this](int photo) {
        // A tile counts as in sight when its centre is; a sliver at the edge isn't enough.
        // Negative positions, for no such photo, don't count.
        return photo >= 0 && m_view->boundingRect().contains(m_view->tileRect(photo).center());
    };
    const QSet<QString> &several = selection->multiSelection();
    const bool isAnyInSight =
        isInSight(selection->index()) || std::any_of(several.begin(), several.end(), [&](const QString &id) {
            return isInSight(m_library->visible()->indexOf(id));
        });
    if (!isAnyInSight)
        reveal();
    // Tells what was in sight before reveal(): the first call answers no and scrolls there, a
    // later one can answer yes.
    return isAnyInSight;
}

void GridGuide::savePlace()
{
    // During an arrival the view may still stand where the former photos were, while the key can
    // already be the new one.
    if (!m_view || m_key.isEmpty() || m_isArriving)
        return;
    QVariantMap place = m_view->place();
    if (place.isEmpty())
        return;
    place.insert(QStringLiteral("of"), m_key);
    place.insert(QStringLiteral("selected"), m_library->selection()->selectedID());
    QVariantMap all = places();
    // A period adds to the saved places or replaces its own; anything else overwrites the one
    // shared entry.
    all.insert(isByDate() ? m_period : lastPlace, place);
    setPlaces(all);
}

// Places outlive the grid, but not the program.
QVariantMap GridGuide::places() const
{
    return m_engine ? m_engine->property(placesProperty).toMap() : QVariantMap();
}

void GridGuide::setPlaces(const QVariantMap &places) const
{
    if (m_engine)
        m_engine->setProperty(placesProperty, places);
}

void GridGuide::click(int position, int modifiers)
{
    const VisiblePhotos &photos = *m_library->visible();
    // Control or Alt sets the second argument, Shift the third, and both can be set at once.
    if (position >= 0 && position < photos.count())
        m_library->selection()->select(photos[position].id, modifiers & (Qt::ControlModifier | Qt::AltModifier),
                                       modifiers & Qt::ShiftModifier);
}

void GridGuide::doubleClick(int position, int modifiers)
{
    // With one of these keys held, the clicks are meant to choose photos, so the loupe stays shut.
    const bool choosing = modifiers & (Qt::ControlModifier | Qt::AltModifier | Qt::ShiftModifier);
    if (position >= 0 && !choosing)
        m_library->view()->setLoupe(true);
}

void GridGuide::moveVertically(int direction)
{
    Selection *selection = m_library->selection();
    if (!m_view || !m_view->tileLayout())
        return;
    m_view->settle();
    // Without sections all rows but the last are full, so a row up in 6 columns is 6 photos back.
    // By date, a section can end in a short row, and the layout has to find the neighbour.
    if (!isByDate())
        return selection->move(direction * m_view->tileLayout()->columns());
    const int target = m_view->tileLayout()->neighbor(selection->index(), direction);
    if (target >= 0 && target < m_library->visible()->count())
        selection->setSelectedID(m_library->visible()->at(target).id);
}

QVariantMap GridGuide::section(int index) const
{
    if (index < 0 || index >= m_sections.size())
        return {};
    const DateFlow::Section &section = m_sections.at(index);
    // "opens" is true for just those sections that openSection() acts on: months and days, but not
    // moments or undated photos.
    return {{QStringLiteral("title"), section.title},
            {QStringLiteral("count"), section.count()},
            {QStringLiteral("opens"), section.date.has_value()}};
}

void GridGuide::openSection(int index)
{
    if (index >= 0 && index < m_sections.size() && m_sections.at(index).date)
        DateGuide::open(m_library, *m_sections.at(index).date);
}

void GridGuide::jumpToSection(const QString &id)
{
    // Undated runs share an id, so the first of them is taken.
    const auto section = std::find_if(m_sections.cbegin(), m_sections.cend(),
                                      [&](const DateFlow::Section &each) { return each.id == id; });
    if (section == m_sections.cend() || !m_view || !m_flow)
        return;
    m_view->settle();
    m_view->setPosition(m_flow->sectionTop(int(section - m_sections.cbegin())));
    noteActiveSection();
}

void GridGuide::noteActiveSection()
{
    // A held view still shows the former photos, whose position must not be matched with the new
    // sections.
    if (!m_library || !m_view || !m_flow || m_view->isHeld())
        return;
    // Outside of dates, -1 leads to an empty id, which clears the one set before.
    const int section = isByDate() ? m_flow->sectionAt(m_view->position()) : -1;
    m_library->view()->setFlowActiveSectionID(section >= 0 && section < m_sections.size() ? m_sections.at(section).id
                                                                                          : QString());
}
