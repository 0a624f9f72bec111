#pragma once

#include "Photos/Filter.h"

#include <QHash>
#include <QObject>
#include <QPointF>
#include <functional>

class SettingsStore;
class VisiblePhotos;

// Which screen the window shows, with which photos side by side, zoomed on what, with which panels. Each screen has its
// file and its side panel in Views/Window/Screens.qml.
class ViewState : public QObject
{
    Q_OBJECT
    Q_PROPERTY(Screen screen READ screen NOTIFY screenChanged)
    Q_PROPERTY(Screen viewMode READ viewMode WRITE setViewMode NOTIFY viewModeChanged)
    Q_PROPERTY(bool loupe READ loupe WRITE setLoupe NOTIFY loupeChanged)
    Q_PROPERTY(bool compare READ compare NOTIFY compareChanged)
    Q_PROPERTY(bool showFaces READ showFaces WRITE setShowFaces NOTIFY showFacesChanged)
    Q_PROPERTY(bool loupeZoomed READ loupeZoomed WRITE setLoupeZoomed NOTIFY loupeZoomedChanged)
    Q_PROPERTY(QPointF zoomCenter READ zoomCenter WRITE setZoomCenter NOTIFY zoomCenterChanged)
    Q_PROPERTY(int zoomTarget READ zoomTarget WRITE setZoomTarget NOTIFY zoomTargetChanged)
    Q_PROPERTY(int zoomTargetCount READ zoomTargetCount WRITE setZoomTargetCount NOTIFY zoomTargetCountChanged)
    Q_PROPERTY(bool faceGrid READ faceGrid WRITE setFaceGrid NOTIFY faceGridChanged)
    Q_PROPERTY(bool filmstripHidden READ filmstripHidden WRITE setFilmstripHidden NOTIFY filmstripHiddenChanged)
    Q_PROPERTY(bool filmstripFocus READ filmstripFocus WRITE setFilmstripFocus NOTIFY filmstripFocusChanged)
    Q_PROPERTY(bool compareFacesExpanded READ compareFacesExpanded WRITE setCompareFacesExpanded NOTIFY
                   compareFacesExpandedChanged)
    Q_PROPERTY(bool filterPanelOpen READ filterPanelOpen WRITE setFilterPanelOpen NOTIFY filterPanelOpenChanged)
    Q_PROPERTY(Filter::Kind filterHighlight READ filterHighlight WRITE setFilterHighlight NOTIFY filterHighlightChanged)
    Q_PROPERTY(int focusRequest READ focusRequest NOTIFY focusRequested)
    Q_PROPERTY(QString flowActiveSectionID READ flowActiveSectionID WRITE setFlowActiveSectionID NOTIFY
                   flowActiveSectionChanged)
    Q_PROPERTY(bool duplicatesOpen READ duplicatesOpen WRITE setDuplicatesOpen NOTIFY screenChanged)
    Q_PROPERTY(qint64 bookAlbum READ bookAlbum WRITE setBookAlbum NOTIFY bookAlbumChanged)
public:
    // The first three are ways to look at the open photos. The others lie on them while they are open, each over those
    // before it.
    enum class Screen { Grid, Photo, Compare, Review, Book, Duplicates };
    Q_ENUM(Screen)
    using ViewMode = Screen;
    using Frames = std::function<QList<Photo>()>;

    ViewState(SettingsStore *settings, VisiblePhotos *visible, QObject *parent = nullptr);

    // What the window shows.
    Screen screen() const;
    // Whether a screen lies on the photos, perhaps under another one.
    Q_INVOKABLE bool isOpen(Screen screen) const { return m_open & bit(screen); }
    Q_INVOKABLE void setOpen(Screen screen, bool open);
    // Back to the photos, or to the question about them, from the screens that take their place.
    void leaveOtherScreens();

    // The photos that stand side by side on the screen. Whoever fills a screen says which they are there.
    QList<Photo> framesOnScreen() const;
    void setFrames(Screen screen, const Frames &frames) { m_frames[screen] = frames; }

    // Grid, Photo or Compare, whatever lies on them.
    ViewMode viewMode() const { return m_mode; }
    void setViewMode(ViewMode mode);
    // Enters the comparison, or goes back to where it was entered from.
    Q_INVOKABLE void toggleCompare();
    // Back from the zoom, then to the grid.
    Q_INVOKABLE void stepOut();
    // The photos are large. The comparison keeps it on.
    bool loupe() const { return m_mode != ViewMode::Grid; }
    void setLoupe(bool on);
    bool compare() const { return m_mode == ViewMode::Compare; }

    bool showFaces() const { return m_showFaces; }
    void setShowFaces(bool on) { set(m_showFaces, on, &ViewState::showFacesChanged); }

    bool loupeZoomed() const { return m_loupeZoomed; }
    void setLoupeZoomed(bool on) { set(m_loupeZoomed, on, &ViewState::loupeZoomedChanged); }
    // Where the zoom looks: the photo's own point, as a share of it as it was taken, so that it stays on a face; else
    // the common one, as a share of what is shown.
    Q_INVOKABLE QPointF zoomCenterFor(const QString &id) const { return m_zoomFocus.value(id, m_zoomCenter); }
    QPointF zoomCenter() const { return m_zoomCenter; }
    void setZoomCenter(const QPointF &center) { set(m_zoomCenter, center, &ViewState::zoomCenterChanged); }
    const QHash<QString, QPointF> &zoomFocus() const { return m_zoomFocus; }
    void setZoomFocus(const QHash<QString, QPointF> &points) { set(m_zoomFocus, points, &ViewState::zoomFocusChanged); }
    Q_INVOKABLE void clearZoomFocus() { setZoomFocus({}); }
    // Which face is zoomed on, and how many there are to step through.
    int zoomTarget() const { return m_zoomTarget; }
    void setZoomTarget(int target) { set(m_zoomTarget, target, &ViewState::zoomTargetChanged); }
    int zoomTargetCount() const { return m_zoomTargetCount; }
    void setZoomTargetCount(int count) { set(m_zoomTargetCount, count, &ViewState::zoomTargetCountChanged); }
    bool faceGrid() const { return m_faceGrid; }
    void setFaceGrid(bool on) { set(m_faceGrid, on, &ViewState::faceGridChanged); }

    bool filmstripHidden() const { return m_filmstripHidden; }
    void setFilmstripHidden(bool on);
    // The filmstrip shows the selected photo's burst alone.
    bool filmstripFocus() const { return m_filmstripFocus; }
    void setFilmstripFocus(bool on);
    bool compareFacesExpanded() const { return m_compareFacesExpanded; }
    void setCompareFacesExpanded(bool on);

    bool filterPanelOpen() const { return m_filterPanelOpen; }
    void setFilterPanelOpen(bool open);
    Filter::Kind filterHighlight() const { return m_filterHighlight; }
    void setFilterHighlight(Filter::Kind filter) { set(m_filterHighlight, filter, &ViewState::filterHighlightChanged); }

    // Whether the selected photo can be seen; else it comes back into view. The screen that scrolls knows.
    bool showsSelection() const { return !m_finder || m_finder(); }
    void setFinder(const std::function<bool()> &finder) { m_finder = finder; }

    // Each rise asks the main view to take the keyboard.
    int focusRequest() const { return m_focusRequest; }
    Q_INVOKABLE void requestFocus();

    // The date section that the grid has scrolled to.
    QString flowActiveSectionID() const { return m_flowActiveSectionID; }
    void setFlowActiveSectionID(const QString &id)
    {
        set(m_flowActiveSectionID, id, &ViewState::flowActiveSectionChanged);
    }

    bool duplicatesOpen() const { return isOpen(Screen::Duplicates); }
    void setDuplicatesOpen(bool open) { setOpen(Screen::Duplicates, open); }
    // The album whose book is being made, 0 for none.
    qint64 bookAlbum() const { return m_bookAlbum; }
    void setBookAlbum(qint64 album);

Q_SIGNALS:
    void screenChanged();
    void viewModeChanged();
    void loupeChanged();
    void compareChanged();
    void showFacesChanged();
    void loupeZoomedChanged();
    void zoomCenterChanged();
    void zoomFocusChanged();
    void zoomTargetChanged();
    void zoomTargetCountChanged();
    void faceGridChanged();
    void filmstripHiddenChanged();
    void filmstripFocusChanged();
    void compareFacesExpandedChanged();
    void filterPanelOpenChanged();
    void filterHighlightChanged();
    void focusRequested();
    void flowActiveSectionChanged();
    void bookAlbumChanged();

private:
    static constexpr quint32 bit(Screen screen) { return 1u << int(screen); }

    template <typename T>
    bool set(T &member, const T &value, void (ViewState::*changed)())
    {
        if (member == value)
            return false;
        member = value;
        Q_EMIT(this->*changed)();
        return true;
    }

    SettingsStore *m_settings;
    VisiblePhotos *m_visible;
    ViewMode m_mode = ViewMode::Grid;
    quint32 m_open = 0; // a bit for each screen that lies on the photos
    QHash<Screen, Frames> m_frames;
    ViewMode m_modeBeforeCompare = ViewMode::Grid;
    bool m_showFaces = false;
    bool m_loupeZoomed = false;
    QPointF m_zoomCenter{0.5, 0.5};
    QHash<QString, QPointF> m_zoomFocus;
    int m_zoomTarget = 0;
    int m_zoomTargetCount = 0;
    bool m_faceGrid = false;
    bool m_filmstripHidden;
    bool m_filmstripFocus;
    bool m_compareFacesExpanded;
    bool m_filterPanelOpen = false;
    Filter::Kind m_filterHighlight = Filter::All;
    std::function<bool()> m_finder;
    int m_focusRequest = 0;
    QString m_flowActiveSectionID;
    qint64 m_bookAlbum = 0;
};
