#include "Library/Shown/FaceZoom.h"

#include "Library/People/BurstMerges.h"
#include "Library/People/FaceIdentities.h"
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

FaceZoom::FaceZoom(ViewState *view, Selection *selection, FaceIdentities *identities, BurstMerges *merges,
                   QObject *parent)
    : QObject(parent), m_view(view), m_selection(selection), m_identities(identities), m_merges(merges)
{
    connect(view, &ViewState::faceGridChanged, this, [this] {
        m_view->setZoomTarget(0);
        m_view->setZoomTargetCount(0);
        if (m_view->faceGrid())
            withPeople([this] { countTargets(); });
    });
    connect(view, &ViewState::loupeZoomedChanged, this,
            [this] { m_missesFaces = m_missesFaces && m_view->loupeZoomed(); });
    connect(selection, &Selection::selectedChanged, this, &FaceZoom::followBurst);
    connect(view, &ViewState::screenChanged, this, [this] { ++m_request; }); // what was asked for has gone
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
    if (!m_view->compare() || !m_view->loupeZoomed() || (m_view->zoomFocus().isEmpty() && !m_missesFaces))
        return;
    const QList<Photo> frames = m_view->framesOnScreen();
    // Still no face: what is looked at instead stays where it is.
    const auto hasFaces = [](const Photo &photo) { return !photo.faces.isEmpty(); };
    if (m_missesFaces && std::none_of(frames.begin(), frames.end(), hasFaces))
        return;
    const auto isZoomedOn = [this](const Photo &photo) { return m_view->zoomFocus().contains(photo.id); };
    if (std::any_of(frames.begin(), frames.end(), isZoomedOn))
        return;
    m_view->setZoomTarget(0);
    m_view->clearZoomFocus();
    withPeople([this] { zoomOnTarget(); });
}

QList<FaceZoom::Target> FaceZoom::faceTargets() const
{
    QList<Photo> frames = m_view->framesOnScreen();
    if (frames.size() < 2)
        return frames.isEmpty() ? QList<Target>() : facesOf(frames.first());
    frames = m_identities->withIdentities(frames);
    const BurstPeople people(frames, m_merges->merges(PhotoStore::burstKey(frames)));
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
    const QList<Photo> frames = m_view->framesOnScreen();
    const int request = ++m_request;
    if (frames.size() < 2)
        return call();
    m_identities->load(frames, [this, request, call] {
        if (request == m_request)
            call();
    });
}

void FaceZoom::move(int step)
{
    const bool isLocked = m_view->filmstripFocus() && m_view->screen() == ViewState::Screen::Photo;
    const QList<Photo> mates = isLocked ? m_selection->groupMates() : QList<Photo>();
    const auto isSelected = [&](const Photo &photo) { return photo.id == m_selection->selectedID(); };
    const auto selected = std::find_if(mates.begin(), mates.end(), isSelected);
    // A lock on no burst holds nobody.
    if (mates.size() < 2 || selected == mates.end())
        return m_selection->move(step);
    m_selection->setSelectedID(mates[wrapped(selected - mates.begin() + step, mates.size())].id);
}

void FaceZoom::toggleFaceZoom()
{
    if (m_view->screen() == ViewState::Screen::Grid)
        m_view->setViewMode(ViewState::ViewMode::Photo);
    if (m_view->loupeZoomed()) {
        ++m_request;
        m_view->setLoupeZoomed(false);
        m_view->clearZoomFocus();
        return;
    }
    m_view->setZoomTarget(0);
    withPeople([this] { zoomOnTarget(); });
}

void FaceZoom::nextFace(int step)
{
    if (m_view->faceGrid()) {
        withPeople([this, step] {
            countTargets();
            this->step(step, m_view->zoomTargetCount());
        });
    } else if (m_view->loupeZoomed()) {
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
        m_view->setZoomTarget(wrapped(m_view->zoomTarget() + step, count));
}

void FaceZoom::setFacesMode(bool on)
{
    const bool wasZoomed = m_view->loupeZoomed();
    if (on && !wasZoomed && !m_view->faceGrid())
        toggleFaceZoom();
    if (on)
        return;
    m_view->setFaceGrid(false);
    if (wasZoomed)
        toggleFaceZoom();
}

void FaceZoom::toggleAllFaces()
{
    m_view->setFaceGrid(!m_view->faceGrid());
    if (!m_view->faceGrid() && !m_view->loupeZoomed())
        toggleFaceZoom();
}

void FaceZoom::countTargets()
{
    m_view->setZoomTargetCount(static_cast<int>(faceTargets().size()));
}

void FaceZoom::zoomOnTarget()
{
    const QList<Target> targets = faceTargets();
    m_view->setZoomTargetCount(static_cast<int>(targets.size()));
    m_missesFaces = targets.isEmpty();
    const Target target = targets.value(m_view->zoomTarget());
    QPointF center(0.5, 0.5);
    const QList<Photo> frames = m_view->framesOnScreen();
    for (auto frame = frames.crbegin(); frame != frames.crend(); ++frame)
        center = target.value(frame->id, center);
    m_view->setZoomFocus(target);
    m_view->setZoomCenter(target.value(m_selection->selectedID(), center));
    m_view->setLoupeZoomed(true);
}

void FaceZoom::zoomOnPerson(const QString &frameID, const Target &person)
{
    const QList<Target> targets = faceTargets();
    m_selection->selectShown(frameID);
    m_view->setZoomTargetCount(int(targets.size()));
    if (const qsizetype target = targets.indexOf(person); target >= 0)
        m_view->setZoomTarget(int(target));
    m_view->setZoomFocus(person);
    if (person.contains(frameID))
        m_view->setZoomCenter(person[frameID]);
    m_view->setLoupeZoomed(true);
}
