#include "Library/Shown/FaceZoom.h"

#include "Library/Library.h"
#include "Library/People/FaceIdentities.h"
#include "Library/People/PeopleCorrections.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/ViewState.h"
#include "Photos/BurstPeople.h"
#include "Photos/BurstSelection.h"

#include <algorithm>

namespace
{
FaceZoom::Target targetOn(const Photo &photo, const Face &face)
{
    return {{photo.id, face.rect.center()}};
}

// The remainder that is never negative.
int wrapped(qsizetype position, qsizetype count)
{
    return static_cast<int>(((position % count) + count) % count);
}
} // namespace

FaceZoom::FaceZoom(Library *library) : QObject(library), m_library(library)
{
    connect(library->view(), &ViewState::faceGridChanged, this, [this] {
        m_library->view()->setZoomTarget(0);
        m_library->view()->setZoomTargetCount(0);
        if (m_library->view()->faceGrid())
            withPeople([this] { countTargets(); });
    });
    connect(library->selection(), &Selection::selectedChanged, this, &FaceZoom::followBurst);
}

QList<FaceZoom::Target> FaceZoom::facesOf(const Photo &photo) const
{
    QList<Target> prominent;
    QList<Target> all;
    for (const Face &face : photo.faces) {
        if (m_isVisible && !m_isVisible(photo, face))
            continue;
        all.append(targetOn(photo, face));
        if (BurstSelection::sizeWeight(face) >= 0.1)
            prominent.append(all.last());
    }
    return prominent.isEmpty() ? all : prominent;
}

void FaceZoom::followBurst()
{
    ViewState *view = m_library->view();
    if (!view->compare() || !view->loupeZoomed() || view->zoomFocus().isEmpty())
        return;
    const QList<Photo> frames = view->framesOnScreen();
    const auto isZoomedOn = [view](const Photo &photo) { return view->zoomFocus().contains(photo.id); };
    if (std::any_of(frames.begin(), frames.end(), isZoomedOn))
        return;
    view->setZoomTarget(0);
    view->clearZoomFocus();
    withPeople([this] { zoomOnTarget(); });
}

QList<FaceZoom::Target> FaceZoom::faceTargets() const
{
    QList<Photo> frames = m_library->view()->framesOnScreen();
    if (frames.size() < 2)
        return frames.isEmpty() ? QList<Target>() : facesOf(frames.first());
    frames = m_library->identities()->withIdentities(frames);
    const BurstPeople people(frames, m_library->people()->merges(PhotoStore::burstKey(frames)));
    QList<Target> targets;
    for (int person = 0; person < people.people().size(); ++person)
        targets.append(people.centers(person));
    if (!targets.isEmpty())
        return targets;
    Target largest;
    for (const Photo &frame : std::as_const(frames)) {
        if (!frame.faces.isEmpty())
            largest.insert(targetOn(frame, frame.faces.first()));
    }
    return largest.isEmpty() ? QList<Target>() : QList<Target>{largest};
}

void FaceZoom::withPeople(const std::function<void()> &call)
{
    const QList<Photo> frames = m_library->view()->framesOnScreen();
    const int request = ++m_request;
    if (frames.size() < 2)
        return call();
    m_library->identities()->load(frames, [this, request, call] {
        if (request == m_request)
            call();
    });
}

void FaceZoom::move(int step)
{
    const ViewState *view = m_library->view();
    Selection *selection = m_library->selection();
    const bool isLocked = view->filmstripFocus() && view->screen() == ViewState::Screen::Photo;
    const QList<Photo> mates = isLocked ? selection->groupMates() : QList<Photo>();
    const auto isSelected = [&](const Photo &photo) { return photo.id == selection->selectedID(); };
    const auto selected = std::find_if(mates.begin(), mates.end(), isSelected);
    // A lock on no burst holds nobody.
    if (mates.size() < 2 || selected == mates.end())
        return selection->move(step);
    selection->setSelectedID(mates[wrapped(selected - mates.begin() + step, mates.size())].id);
}

void FaceZoom::toggleFaceZoom()
{
    ViewState *view = m_library->view();
    if (view->screen() == ViewState::Screen::Grid)
        view->setViewMode(ViewState::ViewMode::Photo);
    if (view->loupeZoomed()) {
        ++m_request;
        view->setLoupeZoomed(false);
        view->clearZoomFocus();
        return;
    }
    view->setZoomTarget(0);
    withPeople([this] { zoomOnTarget(); });
}

void FaceZoom::nextFace(int step)
{
    if (m_library->view()->faceGrid()) {
        withPeople([this, step] {
            countTargets();
            this->step(step, m_library->view()->zoomTargetCount());
        });
    } else if (m_library->view()->loupeZoomed()) {
        withPeople([this, step] {
            const qsizetype count = faceTargets().size();
            if (count < 2)
                return;
            this->step(step, count);
            zoomOnTarget();
        });
    } else {
        toggleFaceZoom();
    }
}

void FaceZoom::step(int step, qsizetype count)
{
    if (count > 1)
        m_library->view()->setZoomTarget(wrapped(m_library->view()->zoomTarget() + step, count));
}

void FaceZoom::setFacesMode(bool on)
{
    ViewState *view = m_library->view();
    const bool wasZoomed = view->loupeZoomed();
    if (on && !wasZoomed && !view->faceGrid())
        toggleFaceZoom();
    if (on)
        return;
    view->setFaceGrid(false);
    if (wasZoomed)
        toggleFaceZoom();
}

void FaceZoom::toggleAllFaces()
{
    ViewState *view = m_library->view();
    view->setFaceGrid(!view->faceGrid());
    if (!view->faceGrid() && !view->loupeZoomed())
        toggleFaceZoom();
}

void FaceZoom::countTargets()
{
    m_library->view()->setZoomTargetCount(static_cast<int>(faceTargets().size()));
}

void FaceZoom::zoomOnTarget()
{
    ViewState *view = m_library->view();
    const QList<Target> targets = faceTargets();
    view->setZoomTargetCount(static_cast<int>(targets.size()));
    const Target target = targets.value(view->zoomTarget());
    QPointF center(0.5, 0.5);
    const QList<Photo> frames = m_library->view()->framesOnScreen();
    for (auto frame = frames.crbegin(); frame != frames.crend(); ++frame)
        center = target.value(frame->id, center);
    view->setZoomFocus(target);
    view->setZoomCenter(target.value(m_library->selection()->selectedID(), center));
    view->setLoupeZoomed(true);
}
