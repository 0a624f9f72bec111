#include "Views/Editing/FaceNames.h"

#include "Library/Library.h"
#include "Library/Shown/Selection.h"
#include "Photos/FacePlace.h"
#include "Photos/Setting.h"
#include "Platform/System/SettingsStore.h"

FaceNames::FaceNames(QObject *parent) : QObject(parent)
{
    connect(this, &FaceNames::asked, this, &FaceNames::ask);
}

void FaceNames::ask()
{
    const int request = ++m_request;
    const Photo *photo = m_library ? m_library->selection()->selected() : nullptr;
    disconnect(m_people);
    if (!photo || m_faces.isEmpty() || !m_library->services().settings->get(Setting::peopleEnabled))
        return set({});
    m_people = connect(m_library->catalog(), &CatalogNeighbour::partsChanged, this, [this](auto parts) {
        if (parts & CatalogNeighbour::People)
            ask();
    });
    m_library->catalog()->peopleOf({photo->path}, [self = QPointer(this), request, photo = *photo](const auto &found) {
        if (!self || self->m_request != request)
            return;
        // The people index has them where the analysis saw them.
        self->set(match(self->m_faces, found.value(photo.path), photo.rotation - photo.analyzedRotation));
    });
}

void FaceNames::set(const QStringList &names)
{
    if (names == m_names)
        return;
    m_names = names;
    Q_EMIT changed();
}

QStringList FaceNames::match(const QList<QRectF> &faces, const QList<CatalogNeighbour::IndexedFace> &found, int turns)
{
    constexpr double reach = 0.3;
    QList<QRectF> boxes;
    for (const auto &candidate : found)
        boxes.append(Face::turned(candidate.rect, turns));
    QStringList names;
    for (const QRectF &face : faces) {
        const auto here = found.value(FacePlace::find(face, boxes, reach));
        names.append(here.unknown ? QString() : here.personName.trimmed());
    }
    return names;
}
