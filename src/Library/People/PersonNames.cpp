#include "Library/People/PersonNames.h"

#include <cmath>

std::optional<PersonNames::Person> PersonNames::at(const Faces &found, const QRectF &face)
{
    const CatalogNeighbour::FoundFace *nearest = nullptr;
    double distance = 0;
    for (const auto &candidate : found) {
        const QPointF apart = candidate.rect.center() - face.center();
        const double away = std::hypot(apart.x(), apart.y());
        if (!nearest || away < distance) {
            nearest = &candidate;
            distance = away;
        }
    }
    const bool isNamed = nearest && nearest->person && !nearest->unknown && !nearest->personName.trimmed().isEmpty();
    if (!isNamed || !(distance < std::max(face.width(), face.height()) / 2))
        return {};
    return Person{*nearest->person, nearest->personName};
}

void PersonNames::Votes::add(const std::optional<Person> &person)
{
    if (!person)
        return;
    auto &[count, name] = m_votes[person->id];
    ++count;
    name = person->name;
}

std::optional<PersonNames::Person> PersonNames::Votes::winner() const
{
    std::optional<Person> best;
    int most = 0;
    for (auto vote = m_votes.cbegin(); vote != m_votes.cend(); ++vote) {
        if (vote->first > most) {
            most = vote->first;
            best = Person{vote.key(), vote->second};
        }
    }
    return best;
}

QMap<int, PersonNames::Person> PersonNames::of(const BurstPeople &burst, const QHash<QString, Faces> &found)
{
    QMap<int, Person> names;
    for (int person = 0; person < burst.people().size(); ++person) {
        const auto &faces = burst.people()[person].faces;
        Votes votes;
        for (const Photo &frame : burst.frames()) {
            const int face = faces.value(frame.id, -1);
            if (face >= 0 && face < frame.faces.size())
                votes.add(at(found.value(frame.path), frame.faces[face].rect));
        }
        if (const auto winner = votes.winner())
            names.insert(person, *winner);
    }
    return names;
}
