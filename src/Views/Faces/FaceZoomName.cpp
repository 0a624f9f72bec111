/*
 * Names the face that the loupe is zoomed on. Changes of zoom or selected photo run update(),
 * which finds the nearest face in each photo on screen and calls ask() if those faces differ from
 * the ones before. The catalog's answer comes later, fills m_name and emits changed(), on which
 * the title is read anew; until then the title falls back to the face's number.
 */
#include "Views/Faces/FaceZoomName.h"

#include "Library/Library.h"
#include "Library/People/FaceIdentities.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/ViewState.h"
#include "Photos/Setting.h"
#include "Platform/System/SettingsStore.h"

#include <QPointer>
#include <cmath>

QList<FaceZoomName::Place> FaceZoomName::places(const QList<Photo> &photos, const QHash<QString, QPointF> &points)
{
    QList<Place> places;
    for (const Photo &photo : photos) {
        const auto point = points.constFind(photo.id);
        // Photos without a point or without faces give no place, so the result can be shorter than
        // the list of photos. This also keeps min_element below from returning the end, which is
        // dereferenced.
        if (point == points.cend() || photo.faces.isEmpty())
            continue;
        const auto distance = [&](const Face &face) {
            const QPointF apart = face.rect.center() - *point;
            return std::hypot(apart.x(), apart.y());
        };
        const auto nearest = std::min_element(photo.faces.begin(), photo.faces.end(),
                                              [&](const Face &a, const Face &b) { return distance(a) < distance(b); });
        places.append({photo.path, PersonNames::placeOf(*nearest, photo)});
    }
    return places;
}

QString FaceZoomName::title(const QString &name, int face, int count)
{
    // The face counts from zero, the title from one: "Anna", face 1 of 3 gives "Anna · 2/3", and
    // with a count of 1 just "Anna".
    if (!name.trimmed().isEmpty())
        return count < 2 ? name : QStringLiteral("%1 · %2/%3").arg(name).arg(face + 1).arg(count);
    return count < 2 ? tr("Face %1").arg(face + 1) : tr("Face %1 of %2").arg(face + 1).arg(count);
}

void FaceZoomName::setLibrary(Library *library)
{
    // Null is turned away, so that once a library is set, update() and ask() can use it unchecked.
    if (m_library == library || !library)
        return;
    m_library = library;
    const ViewState *view = library->view();
    for (const auto signal : {&ViewState::loupeZoomedChanged, &ViewState::zoomFocusChanged,
                              &ViewState::zoomTargetChanged, &ViewState::zoomTargetCountChanged})
        connect(view, signal, this, &FaceZoomName::update);
    connect(library->selection(), &Selection::photoChanged, this, &FaceZoomName::update);
    connect(library->identities(), &FaceIdentities::changed, this, &FaceZoomName::ask);
    update();
}

void FaceZoomName::update()
{
    const ViewState *view = m_library->view();
    const QList<Place> places =
        view->loupeZoomed() ? FaceZoomName::places(view->framesOnScreen(), view->zoomFocus()) : QList<Place>();
    // While the same faces stay nearest, the name is kept and no new question goes out.
    if (places != m_places) {
        m_places = places;
        m_name.clear();
        ask();
    }
    // Emitted even for the same places, as the title also holds the zoom target and the count.
    Q_EMIT changed();
}

void FaceZoomName::ask()
{
    // Counted up before the early return, so that an answer still under way is dropped when the
    // zoom has ended too.
    const int request = ++m_request;
    if (m_places.isEmpty() || !m_library->services().settings->get(Setting::peopleEnabled))
        return;
    QStringList paths;
    for (const Place &place : std::as_const(m_places))
        paths.append(place.path);
    m_library->catalog()->peopleOf(paths, [self = QPointer(this), request](const auto &found) {
        if (!self || self->m_request != request)
            return;
        // Each place votes for the person found at its face; the winner names them all.
        PersonNames::Votes votes;
        for (const Place &place : std::as_const(self->m_places))
            votes.add(PersonNames::at(found.value(place.path), place.face));
        self->m_name = votes.winner().value_or(PersonNames::Person()).name;
        Q_EMIT self->changed();
    });
}

QString FaceZoomName::title() const
{
    if (!m_library || m_library->view()->zoomFocus().isEmpty())
        return {};
    return title(m_name, m_library->view()->zoomTarget(), m_library->view()->zoomTargetCount());
}
