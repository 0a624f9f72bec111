/*
 * Filters the mouse events of its window and swallows a click on its area that comes too soon
 * after a change of page. One clock runs all of it: setPage() starts it, the first frame drawn
 * afterwards starts it again, and an accepted press stops it until the next page.
 */
#include "Views/Review/EarlyPresses.h"

#include <QGuiApplication>
#include <QMouseEvent>
#include <QStyleHints>

void EarlyPresses::setPage(const QVariant &page)
{
    if (page == m_page)
        return;
    m_page = page;
    m_isDrawn = false;
    m_since.start();
    Q_EMIT pageChanged();
}

void EarlyPresses::noteFrame()
{
    // Counts the first frame of a page only, and none once a press was accepted.
    if (!std::exchange(m_isDrawn, true) && m_since.isValid())
        m_since.start();
}

bool EarlyPresses::isYoungerThan(int pause) const
{
    // A page not yet drawn is young however long it takes. With a pause of 400, a page set at 0
    // and drawn at 300 takes a press at 750 but not at 600.
    return m_since.isValid() && (!m_isDrawn || m_since.elapsed() < pause);
}

bool EarlyPresses::isNew() const
{
    return isYoungerThan(m_pause > 0 ? m_pause : QGuiApplication::styleHints()->mouseDoubleClickInterval());
}

bool EarlyPresses::isUnseen() const
{
    return isYoungerThan(Glance);
}

bool EarlyPresses::isTooSoon()
{
    const bool tooSoon = isNew();
    if (!tooSoon)
        m_since.invalidate();
    else if (m_isStrict)
        m_since.start();
    return tooSoon;
}

void EarlyPresses::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickItem::itemChange(change, data);
    if (change != ItemSceneChange)
        return;
    if (m_window) {
        m_window->removeEventFilter(this);
        m_window->disconnect(this);
    }
    m_window = data.window;
    if (m_window) {
        m_window->installEventFilter(this);
        // The frame may be reported from the render thread; queued, it is noted in this item's
        // own.
        connect(m_window, &QQuickWindow::frameSwapped, this, &EarlyPresses::noteFrame, Qt::QueuedConnection);
    }
}

bool EarlyPresses::eventFilter(QObject *, QEvent *event)
{
    switch (event->type()) {
    case QEvent::MouseButtonPress:
    case QEvent::MouseButtonDblClick:
        m_isSwallowing =
            isVisible() && contains(mapFromScene(static_cast<QMouseEvent *>(event)->position())) && isTooSoon();
        return m_isSwallowing;
    case QEvent::MouseMove:
        return m_isSwallowing;
    case QEvent::MouseButtonRelease:
        // The release goes the way of its press, so that items below don't get half a click.
        return std::exchange(m_isSwallowing, false);
    default:
        return false;
    }
}
