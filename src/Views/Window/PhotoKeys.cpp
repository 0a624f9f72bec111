/*
 * Filters the events of the window that holds the photos, so keys are seen before the focused item
 * gets them. eventFilter() asks belongsToPhotos() whether the focused item keeps the key, drops
 * repeats, and hands the rest to press(). That acts on the library, emits a signal for the grid,
 * or tries KeyCommands. Returning true ends the event there; false lets it go on to the window.
 */
#include "Views/Window/PhotoKeys.h"

#include "Library/Library.h"
#include "Library/Shown/FaceZoom.h"
#include "Library/Shown/ViewState.h"
#include "Views/Controls/WindowKeys.h"
#include "Views/Window/KeyCommands.h"

#include <QKeyEvent>
#include <QQuickWindow>
#include <limits>

namespace
{
// Any control keeps Tab, Space and Enter. Arrows stay only with controls that aren't buttons, such
// as a slider, so on a button they still move through the photos.
bool works(const QQuickItem &control, int key)
{
    static const QSet<int> buttons = {Qt::Key_Tab, Qt::Key_Backtab, Qt::Key_Space, Qt::Key_Return, Qt::Key_Enter};
    static const QSet<int> others = {Qt::Key_Left, Qt::Key_Right, Qt::Key_Up, Qt::Key_Down};
    return buttons.contains(key) || (others.contains(key) && !control.inherits("QQuickAbstractButton"));
}

// Some keyboards, the French ones among them, write digits only with Shift. X11 and Wayland number the places of the
// keys alike.
QString plainDigit(const QKeyEvent &press)
{
    const quint32 place = press.nativeScanCode();
    // Places 10 to 19 are the row from 1 to 0: 10 gives 1, and 19 gives 10 % 10 = 0. With Shift
    // those keyboards write the digit themselves, so the text of the press has it already.
    const bool isDigit = place >= 10 && place <= 19 && !press.modifiers().testFlag(Qt::ShiftModifier);
    return isDigit ? QString::number((place - 9) % 10) : QString();
}

double pagesOf(int key)
{
    constexpr double all = std::numeric_limits<double>::infinity();
    // Expects one of the four paging keys; anything but the first three counts as End.
    return key == Qt::Key_PageUp ? -1 : key == Qt::Key_PageDown ? 1 : key == Qt::Key_Home ? -all : all;
}
} // namespace

void PhotoKeys::setPhotos(QQuickItem *photos)
{
    if (photos == m_photos)
        return;
    if (m_window)
        m_window->removeEventFilter(this);
    m_photos = photos;
    const auto follow = [this](QQuickWindow *window) {
        m_window = window;
        if (window)
            window->installEventFilter(this);
    };
    if (photos) {
        follow(photos->window());
        // The item may have no window yet, or move to another one, and the filter has to go along.
        connect(photos, &QQuickItem::windowChanged, this, follow);
    }
    Q_EMIT photosChanged();
}

// Called only from the filter, which is installed on m_window, so the window exists here.
bool PhotoKeys::belongsToPhotos(const QKeyEvent &press) const
{
    const QQuickItem *focus = m_window->activeFocusItem();
    if (!focus || focus == m_photos)
        return true;
    // Text fields and popups keep every key, even those that would mean something to the photos.
    if (focus->flags().testFlag(QQuickItem::ItemAcceptsInputMethod) || WindowKeys::isInPopup(focus))
        return false;
    // A control that was merely clicked has no visual focus and keeps nothing.
    return !isOnControl() || !works(*focus, press.key());
}

bool PhotoKeys::isOnControl() const
{
    const QQuickItem *focus = m_window->activeFocusItem();
    // Items without this property give an invalid value, which reads as false.
    return focus && focus->property("visualFocus").toBool() && !WindowKeys::isInPopup(focus);
}

// X11 reports a held key as released and pressed again in the same moment. Qt only recognises that when it reads both
// at once, and a busy program would reject photo after photo.
bool PhotoKeys::isRepeated(const QKeyEvent &press) const
{
    // A press with the place and time of the last release is the same key still held. Place 0 is
    // left out, as it is also the value before any release.
    return press.isAutoRepeat() || (press.nativeScanCode() != 0 && press.nativeScanCode() == m_releasedKey &&
                                    press.timestamp() == m_releasedAt);
}

bool PhotoKeys::eventFilter(QObject *, QEvent *event)
{
    // Noted before the checks below, so that the last release is right even when it came while the
    // photos were hidden.
    if (event->type() == QEvent::KeyRelease) {
        const auto &release = static_cast<const QKeyEvent &>(*event);
        m_releasedKey = release.nativeScanCode();
        m_releasedAt = release.timestamp();
    }
    if (!m_library || !m_photos || !m_photos->isVisible())
        return false;
    // The mouse takes over. What it clicks on may want the focus after this.
    if (event->type() == QEvent::MouseButtonPress && isOnControl())
        m_photos->forceActiveFocus();
    if (event->type() != QEvent::KeyPress)
        return false;
    const auto &key = static_cast<const QKeyEvent &>(*event);
    if (!belongsToPhotos(key))
        return false;
    // Asked before press(), since a command may move the focus.
    const bool wasOnControl = isOnControl();
    // On a control, Escape only leads back to the photos and doesn't step out of the view as well.
    const bool leaves = wasOnControl && key.key() == Qt::Key_Escape;
    // Page Up and Page Down may repeat, to scroll on while held. Other repeats are swallowed: they
    // count as taken without reaching press().
    const bool isCounted = !isRepeated(key) || key.key() == Qt::Key_PageUp || key.key() == Qt::Key_PageDown;
    const bool taken = !isCounted || leaves || press(key);
    if (taken && wasOnControl)
        m_photos->forceActiveFocus();
    return taken;
}

bool PhotoKeys::press(const QKeyEvent &press)
{
    ViewState &view = *m_library->view();
    const bool loupe = view.loupe();
    switch (press.key()) {
    case Qt::Key_Left:
        m_library->faceZoom()->move(-1);
        return true;
    case Qt::Key_Right:
        m_library->faceZoom()->move(1);
        return true;
    case Qt::Key_Up:
        moveUpOrDown(-1);
        return true;
    case Qt::Key_Down:
        moveUpOrDown(1);
        return true;
    case Qt::Key_PageUp:
    case Qt::Key_PageDown:
    case Qt::Key_Home:
    case Qt::Key_End:
        if (!loupe)
            Q_EMIT paged(pagesOf(press.key()));
        // The loupe has no pages, so there the key goes on to the window.
        return !loupe;
    case Qt::Key_Return:
    case Qt::Key_Enter:
        // From the single photo this leads to the grid; from the grid or from comparing, to the
        // single photo.
        view.setViewMode(loupe && !view.compare() ? ViewState::ViewMode::Grid : ViewState::ViewMode::Photo);
        return true;
    case Qt::Key_Space:
        if (loupe)
            m_library->faceZoom()->toggleFaceZoom();
        return true;
    case Qt::Key_Tab:
    case Qt::Key_Backtab:
        if (loupe)
            m_library->faceZoom()->nextFace(press.key() == Qt::Key_Backtab ? -1 : 1);
        // In the grid Tab isn't taken and moves the focus as usual.
        return loupe;
    case Qt::Key_Escape:
        stepOut();
        return true;
    default:
        // Shift is allowed, since "F" needs it. The text goes first and the place of the key
        // second: where the unshifted 1 key writes "&", no command has that text, and plainDigit()
        // makes it "1".
        return !(press.modifiers() & (Qt::ControlModifier | Qt::AltModifier | Qt::MetaModifier)) &&
               (KeyCommands::run(*m_library, press.text()) || KeyCommands::run(*m_library, plainDigit(press)));
    }
}

void PhotoKeys::moveUpOrDown(int direction)
{
    // The loupe shows no rows, so up and down mean the previous and the next photo there.
    if (m_library->view()->loupe())
        m_library->faceZoom()->move(direction);
    else
        Q_EMIT movedVertically(direction);
}

void PhotoKeys::stepOut()
{
    ViewState &view = *m_library->view();
    // A zoomed photo takes two presses to get back to the grid: the first only ends the zoom.
    if (view.loupeZoomed())
        view.setLoupeZoomed(false);
    else
        view.setViewMode(ViewState::ViewMode::Grid);
}
