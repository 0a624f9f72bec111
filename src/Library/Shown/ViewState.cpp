#include "Library/Shown/ViewState.h"

#include "Library/Shown/VisiblePhotos.h"
#include "Photos/Setting.h"

ViewState::ViewState(SettingsStore *settings, VisiblePhotos *visible, QObject *parent)
    : QObject(parent), m_settings(settings), m_visible(visible),
      m_filmstripHidden(settings->get(Setting::filmstripHidden)),
      m_filmstripFocus(!m_filmstripHidden && settings->get(Setting::filmstripFocus)),
      m_compareFacesExpanded(settings->get(Setting::compareFacesExpanded))
{
}

ViewState::Screen ViewState::screen() const
{
    for (const Screen screen : {Screen::Duplicates, Screen::Book, Screen::Review}) {
        if (isOpen(screen))
            return screen;
    }
    return m_mode;
}

void ViewState::setOpen(Screen screen, bool open)
{
    if (isOpen(screen) == open || screen <= Screen::Compare)
        return;
    m_open ^= bit(screen);
    Q_EMIT screenChanged();
}

void ViewState::leaveOtherScreens()
{
    setDuplicatesOpen(false);
    setBookAlbum(0);
}

void ViewState::setBookAlbum(qint64 album)
{
    set(m_bookAlbum, album, &ViewState::bookAlbumChanged);
    setOpen(Screen::Book, album != 0);
}

QList<Photo> ViewState::framesOnScreen() const
{
    const auto framesOf = [this](Screen screen) {
        const Frames frames = m_frames.value(screen);
        return frames ? frames() : QList<Photo>();
    };
    const QList<Photo> frames = framesOf(screen());
    return frames.isEmpty() ? framesOf(m_mode) : frames;
}

void ViewState::setViewMode(ViewMode mode)
{
    if (m_mode == mode || mode > ViewMode::Compare)
        return;
    if (mode == ViewMode::Compare) {
        m_modeBeforeCompare = m_mode;
        setLoupeZoomed(false); // what the one photo was enlarged at isn't known of the others
    }
    const ViewMode before = std::exchange(m_mode, mode);
    if (!loupe())
        setFilmstripFocus(false);
    if (compare() != (before == ViewMode::Compare))
        Q_EMIT compareChanged();
    if (loupe() != (before != ViewMode::Grid))
        Q_EMIT loupeChanged();
    Q_EMIT viewModeChanged();
    Q_EMIT screenChanged();
}

void ViewState::toggleCompare()
{
    setViewMode(compare() ? m_modeBeforeCompare : ViewMode::Compare);
}

void ViewState::stepOut()
{
    if (m_loupeZoomed)
        setLoupeZoomed(false);
    else
        setViewMode(ViewMode::Grid);
}

void ViewState::setLoupe(bool on)
{
    if (loupe() != on)
        setViewMode(on ? ViewMode::Photo : ViewMode::Grid);
}

void ViewState::setFilmstripHidden(bool on)
{
    m_settings->set(Setting::filmstripHidden, on);
    set(m_filmstripHidden, on, &ViewState::filmstripHiddenChanged);
    if (on)
        setFilmstripFocus(false); // nobody would see why the arrow keys go round in a burst
}

void ViewState::setFilmstripFocus(bool on)
{
    m_settings->set(Setting::filmstripFocus, on);
    set(m_filmstripFocus, on, &ViewState::filmstripFocusChanged);
}

void ViewState::setCompareFacesExpanded(bool on)
{
    m_settings->set(Setting::compareFacesExpanded, on);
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
