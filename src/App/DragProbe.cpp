#include "App/DragProbe.h"

#include "App/Tools/PlainText.h"
#include "Editing/PhotoEditor.h"
#include "Library/Library.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/ViewState.h"
#include "Photos/Setting.h"
#include "Platform/System/SettingsStore.h"
#include "Rendering/ShownEdits.h"

#include <QGuiApplication>
#include <QWindow>
#include <algorithm>

using namespace std::chrono_literals;

namespace
{
constexpr int Moves = 200;
constexpr std::chrono::nanoseconds Beat = std::chrono::nanoseconds(1s) / 120;

double milliseconds(std::chrono::steady_clock::duration time)
{
    return std::chrono::duration<double, std::milli>(time).count();
}

QList<QWindow *> visibleWindows()
{
    QList<QWindow *> windows = QGuiApplication::topLevelWindows();
    windows.removeIf([](const QWindow *window) { return !window->isVisible(); });
    return windows;
}

// What makes a picture slow to draw: measured surroundings, and each area on its own.
PhotoEdit demanding(const QList<int> &areas)
{
    PhotoEdit edit;
    edit.depth = 40;
    for (const int area : areas)
        edit.areas[LocalArea(area)].manual = {.exposure = 0.1, .highlights = -20, .shadows = 20, .clarity = 10};
    return edit;
}

// The value that a share of all values stays below. Sorted values; 0 when there are none.
double quantile(const std::vector<double> &values, double share)
{
    return values.empty() ? 0 : values[std::min(values.size() - 1, size_t(share * double(values.size())))];
}
} // namespace

DragProbe::DragProbe(Library *library, PhotoEditor *editor, ShownEdits *views, SettingsStore *settings)
    : m_library(library), m_editor(editor), m_settings(settings)
{
    m_timer.setSingleShot(true);
    m_timer.setTimerType(Qt::PreciseTimer);
    m_timer.callOnTimeout(this, [this] { (this->*m_next)(); });
    connect(views, &ShownEdits::drawn, this, &DragProbe::noteFrame);
    connect(views, &ShownEdits::liveChanged, this, [this](bool isLive) {
        if (m_run && m_run->isActive)
            m_run->layers << QString::number(isLive ? m_run->moves : -m_run->moves);
    });
    // Whoever looks at something else meanwhile would store the edit of this moment.
    connect(library->selection(), &Selection::selectedChanged, this, &DragProbe::stop);
    connect(library->loading(), &Loading::opening, this, &DragProbe::stop);
}

DragProbe::~DragProbe()
{
    stop();
}

void DragProbe::run(bool zoomed)
{
    stop();
    const Photo *photo = m_editor->edit()->photo();
    if (!photo)
        return PlainText::complain(QStringLiteral("— drag: photo editing off, or no photo selected"));
    m_run = Run{.photoID = photo->id, .zoomed = zoomed, .inspectorTab = m_settings->stored(Setting::inspectorTab)};
    ViewState *view = m_library->view();
    view->setViewMode(ViewState::Screen::Photo);
    if (zoomed) {
        view->clearZoomFocus();
        view->setZoomCenter({0.5, 0.5});
    }
    view->setLoupeZoomed(zoomed);
    m_settings->set(Setting::inspectorTab, QStringLiteral("edit"));
    for (QWindow *window : visibleWindows())
        window->requestActivate();
    later(1500ms, &DragProbe::begin);
}

void DragProbe::later(std::chrono::milliseconds wait, Step step)
{
    m_next = step;
    m_timer.start(wait);
}

void DragProbe::begin()
{
    const Photo *photo = m_editor->edit()->photo();
    if (!photo || !m_library->edits()->canEdit())
        return stop();
    m_run->isActive = true;
    m_run->start = m_run->due = Clock::now();
    m_library->edits()->change(*photo, demanding(m_editor->shownAreas())); // whatever its own edit is
    move();
}

void DragProbe::move()
{
    const auto began = Clock::now();
    PhotoEdits *edits = m_library->edits();
    if (edits->adjustingID() != m_run->photoID) // somebody else has ended the drag
        return stop();
    m_editor->tone()->adjust(Adjustment::Exposure, m_run->moves / 100.0 - 1);
    m_run->sent[m_editor->edit()->edit().manual.exposure] = began;
    if (qgetenv("DRAG_NO_LAYOUT") != "1") {
        for (QWindow *window : visibleWindows()) {
            QEvent draw(QEvent::UpdateRequest);
            QCoreApplication::sendEvent(window, &draw);
        }
    }
    const auto now = Clock::now();
    m_run->moveTimes.push_back(milliseconds(now - began));
    if (++m_run->moves == Moves) {
        m_run->seconds = milliseconds(now - m_run->start) / 1000;
        return later(500ms, &DragProbe::report);
    }
    while (m_run->due <= now) // a beat that was missed isn't made up for
        m_run->due += Beat;
    later(std::chrono::ceil<std::chrono::milliseconds>(m_run->due - now), &DragProbe::move);
}

void DragProbe::noteFrame(const PhotoEdit &edit, double drawing, int width)
{
    if (!m_run || !m_run->isActive)
        return;
    m_run->drawingTimes.push_back(drawing);
    m_run->narrowest = m_run->narrowest > 0 ? std::min(m_run->narrowest, width) : width;
    ++m_run->frames;
    m_run->framesInDrag += m_run->moves < Moves;
    // The first frame that shows a move counts.
    if (const auto move = m_run->sent.extract(edit.manual.exposure))
        m_run->latencies.push_back(milliseconds(Clock::now() - move.mapped()));
}

void DragProbe::report()
{
    const Run run = *m_run;
    stop();
    PlainText::complain(text(run));
}

void DragProbe::stop()
{
    m_timer.stop();
    const std::optional<Run> run = std::exchange(m_run, {});
    if (!run)
        return;
    if (m_library->edits()->adjustingID() == run->photoID)
        m_library->edits()->dropGesture();
    if (run->inspectorTab)
        m_settings->set(Setting::inspectorTab, *run->inspectorTab);
    else
        m_settings->remove(Setting::inspectorTab);
    m_library->view()->setLoupeZoomed(false);
}

QString DragProbe::text(Run run)
{
    for (std::vector<double> *times : {&run.moveTimes, &run.latencies, &run.drawingTimes})
        std::sort(times->begin(), times->end());
    return QString::asprintf(
        "— drag%s: %d moves in %.2f s, main thread per move: median %.1f ms, p90 %.1f ms; %d frames shown (%.0f/s), "
        "move → frame: median %.0f ms, p90 %.0f ms, max %.0f ms; GPU per frame: median %.1f ms; live layers made / "
        "removed (−) at moves: %s; narrowest live frame: %d px",
        run.zoomed ? " at 100%" : "", run.moves, run.seconds, quantile(run.moveTimes, 0.5),
        quantile(run.moveTimes, 0.9), run.frames, run.framesInDrag / run.seconds, quantile(run.latencies, 0.5),
        quantile(run.latencies, 0.9), quantile(run.latencies, 1), quantile(run.drawingTimes, 0.5),
        qPrintable(run.layers.join(QStringLiteral(", "))), run.narrowest);
}
