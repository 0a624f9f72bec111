#include "Library/People/PersonNames.h"

#include "Photos/FacePlace.h"

QRectF PersonNames::placeOf(const Face &face, const Photo &photo)
{
    return Face::turned(face.rect, photo.analyzedRotation - photo.rotation);
}

std::optional<PersonNames::Person> PersonNames::at(const Faces &found, const QRectF &face)
{
    QList<QRectF> boxes;
    for (const auto &candidate : found)
        boxes.append(candidate.rect);
    const auto here = found.value(FacePlace::find(face, boxes));
    const bool isNamed = here.person && !here.unknown && !here.personName.trimmed().isEmpty();
    return isNamed ? std::optional(Person{*here.person, here.personName}) : std::nullopt;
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
                votes.add(at(found.value(frame.path), placeOf(frame.faces[face], frame)));
        }
        if (const auto winner = votes.winner())
            names.insert(person, *winner);
    }
    return names;
}
