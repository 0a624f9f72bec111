/*
 * Splits a name into kind and member at the first colon and looks the member up in the list for
 * that kind. A match becomes a collection with an id and a title to show; an unknown kind or
 * member gives nothing.
 */
#include "App/Tools/NamedCollection.h"

#include "Photos/Words.h"

#include <algorithm>

namespace
{
// The pointer leads into the list itself, so it holds just as long as the list stays unchanged.
template <typename T, typename Test>
const T *first(const QList<T> &list, const Test &test)
{
    const auto found = std::find_if(list.cbegin(), list.cend(), test);
    return found == list.cend() ? nullptr : &*found;
}

// Looks at a date before its children, depth first, so an id is found at any level of the tree.
const CatalogDate *date(const QList<CatalogDate> &dates, const QString &id)
{
    for (const CatalogDate &each : dates) {
        if (each.id == id)
            return &each;
        if (const CatalogDate *found = date(each.children, id))
            return found;
    }
    return nullptr;
}
} // namespace

std::optional<LibraryCollection> NamedCollection::find(const QString &name) const
{
    const QString kind = name.section(u':', 0, 0);
    // Later colons stay in the member.
    const QString member = name.section(u':', 1);
    using Kind = LibraryCollection::Kind;
    if (kind == QStringLiteral("album")) {
        bool isNumber = false;
        const qint64 id = member.toLongLong(&isNumber);
        // Text that is no number converts to 0, so the flag keeps it from matching an id.
        const auto *album = first(albums, [=](const AlbumSummary &each) { return isNumber && each.id == id; });
        if (album)
            return LibraryCollection{Kind::Album, QString::number(id), album->name};
    } else if (kind == QStringLiteral("person") && !member.isEmpty()) {
        // Takes an id or an exact name, whichever person in the list fits first. An empty member
        // is turned away before, as it would equal an empty name.
        const auto *person = first(people, [&](const CatalogPerson &each) {
            return QString::number(each.id) == member || each.name == member;
        });
        if (person)
            return LibraryCollection{Kind::Person, QString::number(person->id), person->title()};
    } else if (kind == QStringLiteral("topic") && topics.contains(member)) {
        return LibraryCollection{Kind::Topic, member, Words::capitalized(QString(member).replace(u'_', u' '))};
    } else if (kind == QStringLiteral("date")) {
        if (const CatalogDate *found = date(dates, member))
            return LibraryCollection{Kind::Date, found->id, found->longTitle, found->start, found->end};
    }
    return {};
}
