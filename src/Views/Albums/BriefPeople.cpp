#include "BriefPeople.h"

#include "Platform/System/NaturalText.h"

void BriefPeople::setEveryone(const QList<CatalogPerson> &people)
{
    if (people == m_everyone)
        return;
    m_everyone = people;
    followMerges();
    list();
}

QList<qint64> BriefPeople::chosen() const
{
    QList<qint64> known = m_chosen;
    if (!m_everyone.isEmpty())
        known.removeIf([this](qint64 id) {
            return std::none_of(m_everyone.cbegin(), m_everyone.cend(),
                                [=](const auto &each) { return each.id == id; });
        });
    return known;
}

void BriefPeople::setChosen(const QList<qint64> &people)
{
    m_chosen = people;
    followMerges();
    list();
}

void BriefPeople::followMerges()
{
    QList<qint64> now;
    for (qint64 id : std::as_const(m_chosen)) {
        for (const CatalogPerson &person : std::as_const(m_everyone)) {
            if (person.merged.contains(id))
                id = person.id;
        }
        if (!now.contains(id))
            now.append(id);
    }
    m_chosen = now;
}

void BriefPeople::toggle(int row)
{
    const qint64 person = m_listed.value(row).id;
    if (m_chosen.removeAll(person) == 0)
        m_chosen.append(person);
    Q_EMIT dataChanged(index(row), index(row), {ChosenRole});
    Q_EMIT changed();
}

void BriefPeople::setQuery(const QString &query)
{
    if (query == m_query)
        return;
    m_query = query;
    list();
}

void BriefPeople::list()
{
    const QString wanted = m_query.trimmed();
    beginResetModel();
    m_listed.clear();
    for (const CatalogPerson &person : std::as_const(m_everyone)) {
        if (!person.unknown && (m_chosen.contains(person.id) || NaturalText::contains(person.title(), wanted)))
            m_listed.append(person);
    }
    endResetModel();
    Q_EMIT changed();
}

QVariant BriefPeople::data(const QModelIndex &index, int role) const
{
    const CatalogPerson person = m_listed.value(index.row());
    switch (role) {
    case TitleRole:
        return person.title();
    case CountRole:
        return person.count;
    case FaceRole:
        return double(person.coverFace);
    case ChosenRole:
        return m_chosen.contains(person.id);
    default:
        return {};
    }
}

QHash<int, QByteArray> BriefPeople::roleNames() const
{
    return {{TitleRole, "title"}, {CountRole, "count"}, {FaceRole, "face"}, {ChosenRole, "chosen"}};
}
