#include "Views/Editing/FaceNames.h"

#include "Catalog/People/CatalogPerson.h"
#include "Library/Library.h"
#include "Library/Shown/Selection.h"
#include "Photos/Setting.h"
#include "Platform/System/SettingsStore.h"

#include <cmath>

namespace
{
QRectF turned(QRectF rect, int quarterTurns)
{
    for (int turn = 0; turn < (quarterTurns & 3); ++turn)
        rect = {1 - rect.bottom(), rect.left(), rect.height(), rect.width()};
    return rect;
}

double distance(const QPointF &a, const QPointF &b)
{
    return std::hypot(a.x() - b.x(), a.y() - b.y());
}
} // namespace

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
    m_library->catalog()->peopleOf({photo->path}, [self = QPointer(this), request, path = photo->path,
                                                   turns = photo->rotation](const auto &found) {
        if (!self || self->m_request != request)
            return;
        // Who has no name yet is called here as in the Library.
        QList<CatalogNeighbour::FoundFace> people = found.value(path);
        for (auto &face : people) {
            if (face.person && face.personName.trimmed().isEmpty())
                face.personName = CatalogPerson{.id = *face.person}.title();
        }
        self->set(match(self->m_faces, people, turns));
    });
}

void FaceNames::set(const QStringList &names)
{
    if (names == m_names)
        return;
    m_names = names;
    Q_EMIT changed();
}

QStringList FaceNames::match(const QList<QRectF> &faces, const QList<CatalogNeighbour::FoundFace> &found, int turns)
{
    QStringList names;
    for (const QRectF &face : faces) {
        QString name;
        double nearest = std::numeric_limits<double>::max();
        for (const auto &candidate : found) {
            const double away = distance(turned(candidate.rect, turns).center(), face.center());
            if (away >= nearest)
                continue;
            nearest = away;
            const bool isHere = away < 0.3 * std::max(face.width(), face.height());
            name = isHere && !candidate.unknown ? candidate.personName.trimmed() : QString();
        }
        names.append(name);
    }
    return names;
}
