/*
 * Asks the image pipeline for glimpses of the photos around the first tile in view. Scrolling and
 * new arrangements of the grid lead to prepareSoon(), which gathers them into one delayed
 * prepare(); that does nothing while the last list still fits.
 */
#include "Views/Grid/Glimpses.h"

#include "Images/ImagePipeline.h"
#include "Library/Library.h"
#include "Library/Shown/VisiblePhotos.h"
#include "Views/Bridge/Bridge.h"
#include "Views/Tiles/TileView.h"

using namespace std::chrono_literals;

namespace
{
constexpr int Most = 10'000;
constexpr int Near = 500; // a list made for a photo this far away still does
} // namespace

TileView *Glimpses::view() const
{
    return m_view;
}

void Glimpses::setView(TileView *view)
{
    if (view == m_view)
        return;
    m_view = view;
    if (view) {
        connect(view, &TileView::arranged, this, &Glimpses::prepareSoon);
        connect(view, &TileView::positionChanged, this, &Glimpses::prepareSoon);
    }
    Q_EMIT viewChanged();
}

void Glimpses::prepareSoon()
{
    // A waiting call isn't put off by further scrolling, so the list is also renewed during a long
    // scroll.
    if (!m_pause.isWaiting())
        m_pause.after(200ms, [this] { prepare(); });
}

void Glimpses::prepare()
{
    const QQmlEngine *engine = qmlEngine(this);
    auto *pipeline = engine ? Bridge::find<ImagePipeline>(engine) : nullptr;
    if (!pipeline || !m_library || !m_view || !m_view->tileLayout())
        return;
    connect(pipeline, &ImagePipeline::emptied, this, &Glimpses::forget, Qt::UniqueConnection);
    const VisiblePhotos &photos = *m_library->visible();
    const int here = m_view->tileLayout()->tilesIn(m_view->viewport()).first;
    // A list made at photo 1000 serves from 501 to 1499, as long as the photos are the same.
    // forget() sets the version to -1 to get past this check.
    if (m_version == photos.version() && std::abs(here - m_place) < Near)
        return;
    m_version = photos.version();
    m_place = here;
    QStringList paths;
    const auto add = [&](int position) {
        if (position >= 0 && position < photos.count())
            paths.append(photos[position].path);
    };
    // Works outwards, so the nearest paths come first: from 100 on, the order is 100, 99, 101, 98.
    // Near one end of the list, the other side goes on alone.
    for (int away = 0; away < photos.count() && paths.size() < Most; ++away) {
        add(here + away);
        add(here - away - 1);
    }
    pipeline->prepareGlimpses(paths);
}
