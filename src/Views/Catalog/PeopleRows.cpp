#include "Views/Catalog/PeopleRows.h"

#include "Catalog/Catalog.h"
#include "Catalog/People/PeopleIndex.h"
#include "Library/Library.h"
#include "Library/Reading/Loading.h"
#include "Photos/InterfaceLocale.h"
#include "Platform/System/NaturalText.h"

PeopleIndex *PeopleRows::people() const
{
    return m_people;
}

void PeopleRows::setPeople(PeopleIndex *people)
{
    m_people = people;
    if (people)
        connect(people, &PeopleIndex::peopleChanged, this, &PeopleRows::updateSoon);
    updateSoon();
}

void PeopleRows::setQuery(const QString &query)
{
    m_query = query;
    updateSoon();
}

void PeopleRows::setShowAll(bool all)
{
    m_showsAll = all;
    updateSoon();
}

void PeopleRows::setShowHidden(bool hidden)
{
    m_showsHidden = hidden;
    updateSoon();
}

int PeopleRows::total() const
{
    return m_people ? int(m_people->people().size()) : 0;
}

int PeopleRows::hidden() const
{
    return m_people ? int(m_people->hiddenPeople().size()) : 0;
}

QList<CatalogPerson> PeopleRows::matching(const QList<CatalogPerson> &people, const QString &query, bool all)
{
    const QString wanted = query.trimmed();
    QList<CatalogPerson> rows;
    QList<CatalogPerson> nobody;
    for (const CatalogPerson &person : people) {
        if (!wanted.isEmpty()) {
            if (NaturalText::contains(person.title(), wanted))
                rows.append(person);
        } else if (person.unknown) {
            nobody.append(person);
        } else if (all || rows.size() < Usual) {
            rows.append(person);
        }
    }
    return rows + nobody;
}

void PeopleRows::update()
{
    m_rows = m_people ? matching(m_people->people(), m_query, m_showsAll) : QList<CatalogPerson>();
    m_firstHidden = int(m_rows.size());
    if (m_people && m_showsHidden)
        m_rows += matching(m_people->hiddenPeople(), m_query, true);
}

CatalogRow PeopleRows::row(int index) const
{
    if (index < 0 || index >= m_rows.size())
        return {};
    const CatalogPerson &person = m_rows[index];
    CatalogRow row;
    row.id = QString::number(person.id);
    row.title = person.title();
    row.symbol = person.unknown ? QStringLiteral("person-unknown") : QStringLiteral("person");
    row.count = interfaceLocale().toString(person.count);
    row.current = m_catalog && m_catalog->currentCollection() == QStringLiteral("person:") + row.id;
    row.away = index >= m_firstHidden;
    row.tip = person.unknown
                  ? tr("Faces you said aren't worth recognizing (blurry, strangers in the background): %Ln "
                       "photo(s). New faces never join them.",
                       nullptr, person.count)
                  : tr("%1: %Ln photo(s). Right-click to name, merge or hide.", nullptr, person.count).arg(row.title);
    return row;
}

void PeopleRows::open(int index)
{
    if (!m_library || index < 0 || index >= m_rows.size())
        return;
    const CatalogPerson &person = m_rows[index];
    m_library->loading()->openCollection(
        {.kind = LibraryCollection::Person, .key = QString::number(person.id), .title = person.title()});
}
