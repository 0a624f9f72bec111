#include "Library/Shown/ViewState.h"

#include "Library/Shown/VisiblePhotos.h"
#include "Platform/System/SettingsStore.h"

ViewState::ViewState(SettingsStore *settings, VisiblePhotos *visible, QObject *parent)
    : QObject(parent), m_settings(settings), m_visible(visible),
      m_filmstripHidden(settings->boolean(QStringLiteral("filmstripHidden")).value_or(false)),
      m_filmstripFocus(settings->boolean(QStringLiteral("filmstripFocus")).value_or(false)),
      m_compareFacesExpanded(settings->boolean(QStringLiteral("compareFacesExpanded")).value_or(false))
{
}

ViewState::ViewMode ViewState::viewMode() const
{
    if (m_compare)
        return ViewMode::Compare;
    return m_loupe ? ViewMode::Photo : ViewMode::Grid;
}

void ViewState::setViewMode(ViewMode mode)
{
    const ViewMode before = viewMode();
    if (before == mode)
        return;
    if (mode == ViewMode::Compare)
        m_modeBeforeCompare = before;
    const bool otherCompare = m_compare != (mode == ViewMode::Compare);
    m_compare = mode == ViewMode::Compare;
    const bool otherLoupe = m_loupe != (mode != ViewMode::Grid);
    m_loupe = mode != ViewMode::Grid;
    if (!m_loupe)
        setFilmstripFocus(false);
    if (otherCompare)
        Q_EMIT compareChanged();
    if (otherLoupe)
        Q_EMIT loupeChanged();
    Q_EMIT viewModeChanged();
}

void ViewState::toggleCompare()
{
    setViewMode(m_compare ? m_modeBeforeCompare : ViewMode::Compare);
}

void ViewState::setLoupe(bool on)
{
    if (m_loupe != on)
        setViewMode(on ? ViewMode::Photo : ViewMode::Grid);
}

void ViewState::setZoomFocusOf(const QString &id, const QPointF &point)
{
    QHash<QString, QPointF> points = m_zoomFocus;
    points[id] = point;
    setZoomFocus(points);
}

void ViewState::setFilmstripHidden(bool on)
{
    m_settings->setBoolean(QStringLiteral("filmstripHidden"), on);
    set(m_filmstripHidden, on, &ViewState::filmstripHiddenChanged);
}

void ViewState::setFilmstripFocus(bool on)
{
    m_settings->setBoolean(QStringLiteral("filmstripFocus"), on);
    set(m_filmstripFocus, on, &ViewState::filmstripFocusChanged);
}

void ViewState::setCompareFacesExpanded(bool on)
{
    m_settings->setBoolean(QStringLiteral("compareFacesExpanded"), on);
    set(m_compareFacesExpanded, on, &ViewState::compareFacesExpandedChanged);
}

void ViewState::setFilterPanelOpen(bool open)
{
    if (open && !m_filterPanelOpen)
        setFilterHighlight(m_visible->filterKind());
    if (set(m_filterPanelOpen, open, &ViewState::filterPanelOpenChanged) && !open)
        requestFocus();
}

void ViewState::requestFocus()
{
    ++m_focusRequest;
    Q_EMIT focusRequested();
}

void ViewState::leaveOtherScreens()
{
    setDuplicatesOpen(false);
    setBookAlbum(0);
}
