/*
 * Builds the rows of a menu of people from a copy of what the people index holds. refresh() picks
 * one of two static builders, for saying whose face it is or for merging, and replaces all rows at
 * once; data() and find() read just those rows. Changing a property doesn't rebuild them, so
 * refresh() has to follow.
 */
#include "Views/People/PersonChoices.h"

#include "Catalog/People/PeopleIndex.h"

void PersonChoices::refresh()
{
    const QList<CatalogPerson> people = m_people ? m_people->people() : QList<CatalogPerson>();
    beginResetModel();
    m_choices = m_merges ? forMerging(people, qint64(m_current)) : forFace(people, qint64(m_current));
    endResetModel();
}

QList<PersonChoices::Choice> PersonChoices::forFace(const QList<CatalogPerson> &people, qint64 current)
{
    QList<Choice> named;
    QList<Choice> unnamed;
    bool isNobody = false;
    for (const CatalogPerson &person : people) {
        // The unknown entry isn't offered as a person. It just tells whether the face is filed
        // there already, in which case the Nobody row is left out below.
        if (person.unknown)
            isNobody = person.id == current;
        else if (person.id == current)
            continue;
        else if (!person.name.isEmpty())
            named.append({Person, person, person.title()});
        else if (unnamed.size() < MostUnnamed)
            unnamed.append({Person, person, tr("%1 (%Ln photo(s))", nullptr, person.count).arg(person.title())});
    }
    // A default Choice is a divider, put in only between groups that have rows. Two named and 25
    // unnamed people give 2 + 1 + 20 + 1 + 2 = 26 rows; with no people there are just the last
    // two, without a divider.
    QList<Choice> choices = named;
    if (!named.isEmpty() && !unnamed.isEmpty())
        choices.append(Choice());
    choices += unnamed;
    if (!choices.isEmpty())
        choices.append(Choice());
    choices.append({SomeoneNew, {}, tr("Someone New…")});
    if (!isNobody)
        choices.append({Nobody, {}, tr("Unknown (Not Worth Recognizing)")});
    return choices;
}

QList<PersonChoices::Choice> PersonChoices::forMerging(const QList<CatalogPerson> &people, qint64 current)
{
    QList<Choice> choices;
    for (const CatalogPerson &person : people) {
        if (!person.unknown && person.id != current && choices.size() < MostToMerge)
            choices.append({Person, person, person.title()});
    }
    return choices;
}

int PersonChoices::find(const QString &start, int after) const
{
    for (int step = 1; step <= m_choices.size(); ++step) {
        // Wraps around and tries the starting row last: with 5 rows and after 3, the order is 4,
        // 0, 1, 2, 3. An after of -1 begins at row 0, and without rows the loop doesn't run, so
        // nothing is divided by zero.
        const int place = (after + step) % int(m_choices.size());
        if (m_choices[place].text.startsWith(start, Qt::CaseInsensitive))
            return place;
    }
    return -1;
}

QVariant PersonChoices::data(const QModelIndex &index, int role) const
{
    const Choice choice = m_choices.value(index.row());
    switch (role) {
    case KindRole:
        return choice.kind;
    case PersonRole:
        return double(choice.person.id);
    case NameRole:
        return choice.person.title();
    case TextRole:
        return choice.text;
    case FaceRole:
        return double(choice.person.coverFace);
    default:
        return {};
    }
}

QHash<int, QByteArray> PersonChoices::roleNames() const
{
    return {{KindRole, "kind"}, {PersonRole, "person"}, {NameRole, "name"}, {TextRole, "text"}, {FaceRole, "face"}};
}
