#include "Views/Inspector/PhotoSubjects.h"

#include "Catalog/People/CatalogPerson.h"
#include "Catalog/Topics/TopicTable.h"
#include "Library/Library.h"
#include "Library/People/FaceChange.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/Selection.h"
#include "Photos/Setting.h"
#include "Platform/System/SettingsStore.h"

#include <QPointer>

void PhotoSubjects::setLibrary(Library *library)
{
    if (m_library == library || !library)
        return;
    m_library = library;
    connect(library->selection(), &Selection::photoChanged, this, &PhotoSubjects::update);
    connect(library->catalog(), &CatalogNeighbour::partsChanged, this, &PhotoSubjects::ask);
    update();
}

void PhotoSubjects::update()
{
    const QString path = m_library->selection()->photo().path;
    if (m_path == path)
        return;
    m_path = path;
    m_faces.clear();
    m_topics.clear();
    m_areTopicsKnown = false;
    ask();
    Q_EMIT changed();
}

void PhotoSubjects::ask()
{
    const int request = ++m_request;
    if (m_path.isEmpty())
        return;
    const auto isCurrent = [self = QPointer(this), request] { return self && self->m_request == request; };
    const SettingsStore *settings = m_library->services().settings;
    m_library->catalog()->topicsOf(m_path, [this, isCurrent](const QStringList &topics) {
        if (!isCurrent())
            return;
        m_topics = topics;
        m_areTopicsKnown = true;
        Q_EMIT changed();
    });
    if (settings->get(Setting::peopleEnabled)) {
        m_library->catalog()->peopleOf({m_path}, [this, isCurrent](const auto &found) {
            if (!isCurrent())
                return;
            m_faces = found.value(m_path);
            // Nobody worth knowing comes last.
            std::stable_partition(m_faces.begin(), m_faces.end(), [](const auto &face) { return !face.unknown; });
            Q_EMIT changed();
        });
    }
}

QString PhotoSubjects::titleOf(const CatalogNeighbour::IndexedFace &face)
{
    return CatalogPerson{.id = face.person.value_or(0),
                         .name = face.personName.trimmed(),
                         .unknown = face.unknown || (!face.person && face.personName.isEmpty())}
        .title();
}

QVariantList PhotoSubjects::people() const
{
    QVariantList people;
    for (const CatalogNeighbour::IndexedFace &face : m_faces) {
        const bool known = !face.unknown && !face.personName.trimmed().isEmpty();
        people.append(QVariantMap{{QStringLiteral("face"), double(face.face)},
                                  {QStringLiteral("person"), double(face.person.value_or(0))},
                                  {QStringLiteral("name"), titleOf(face)},
                                  {QStringLiteral("known"), known}});
    }
    return people;
}

QString PhotoSubjects::topicTitle(const QString &id)
{
    return TopicTable::title(id);
}

QStringList PhotoSubjects::topics() const
{
    QStringList titles;
    for (const QString &topic : m_topics)
        titles.append(topicTitle(topic));
    return titles;
}

void PhotoSubjects::openPerson(int place)
{
    const CatalogNeighbour::IndexedFace face = m_faces.value(place);
    if (face.person)
        m_library->loading()->openCollection(
            {.kind = LibraryCollection::Person, .key = QString::number(*face.person), .title = titleOf(face)});
}

void PhotoSubjects::openTopic(int place)
{
    const QString topic = m_topics.value(place);
    if (!topic.isEmpty())
        m_library->loading()->openCollection(
            {.kind = LibraryCollection::Topic, .key = topic, .title = topicTitle(topic)});
}

void PhotoSubjects::assign(double face, double person, const QString &name)
{
    correct(face, qint64(person), name);
}

void PhotoSubjects::assignToSomeoneNew(double face, const QString &name)
{
    correct(face, {}, name);
}

void PhotoSubjects::markUnknown(double face)
{
    correct(face, {}, {});
}

void PhotoSubjects::correct(double id, std::optional<qint64> person, const QString &name)
{
    const auto found =
        std::find_if(m_faces.begin(), m_faces.end(), [&](const auto &face) { return face.face == qint64(id); });
    if (found == m_faces.end())
        return;
    CatalogNeighbour::IndexedFace &face = *found;
    FaceChange change{.faces = {{face.face, face.person}}, .person = person, .name = name};
    const auto &open = m_library->loading()->collection();
    if (open && open->kind == LibraryCollection::Person && face.person == open->number())
        change.photos = {m_library->selection()->selectedID()};
    // Right here already; the index says the same once it has it.
    face.person = person;
    face.personName = name;
    face.unknown = !person && name.isEmpty();
    std::stable_partition(m_faces.begin(), m_faces.end(), [](const auto &one) { return !one.unknown; });
    Q_EMIT changed();
    change.make(m_library->people(), m_library->peopleIndex(), m_library->undoHistory());
}
