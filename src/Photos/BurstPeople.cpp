/*
 * Builds people out of faces by going through the frames in order, matching a frame's faces to the
 * people found so far and starting new people with the rest. The constructor then drops and sorts
 * people, and last joins those that the user calls one. From then on a person is known by the
 * position in m_people, which names, problems and centers rely on. The verdict asks for the
 * problems of each frame and names either the frames without any or the one whose problems weigh
 * least.
 */
#include "BurstPeople.h"

#include "Photos/BurstSelection.h"
#include "Photos/FaceLevels.h"
#include "Photos/FaceLikeness.h"
#include "Photos/Words.h"

#include <QCoreApplication>
#include <algorithm>

namespace
{
// A large group: whoever is left out could blink unseen.
constexpr qsizetype mostPeople = 24;

// Gives BurstPeople, which is no QObject, a tr() in the context "BurstPeople". The
// QT_TRANSLATE_NOOP texts below need the same context to be found.
struct Texts {
    Q_DECLARE_TR_FUNCTIONS(BurstPeople)
};

// The known person that the people index saw in a face.
std::optional<qint64> namedPerson(const Face &face)
{
    return face.people && face.people->named ? face.people->person : std::nullopt;
}

QList<float> printOf(const Face &face)
{
    return face.people ? face.people->print.value_or(QList<float>()) : QList<float>();
}

// The first name and the first group that turn up stay with the person, while later faces go on
// changing the prints, the place and the prominence.
void add(const QString &photo, int index, const Face &face, BurstPeople::Person &person)
{
    person.faces[photo] = index;
    person.identity = FaceLikeness::mean(person.identity, face.identity.value_or(QList<float>()));
    person.print = FaceLikeness::mean(person.print, printOf(face));
    person.lastCenter = face.rect.center();
    person.prominence = std::max(person.prominence, BurstSelection::sizeWeight(face));
    if (!person.named)
        person.named = namedPerson(face);
    if (!person.group && face.people)
        person.group = face.people->person;
}

// How well a face fits a person, or nothing when it can't be the same one.
std::optional<double> fit(const Face &face, const BurstPeople::Person &person)
{
    const auto named = namedPerson(face);
    const bool bothNamed = named && person.named;
    // Two different names rule a match out, however alike the faces are.
    if (bothNamed && named != person.named)
        return {};
    // The print from the people index goes first; the face's own identity is tried only when the
    // prints give no score.
    auto score = FaceLikeness::identityScore(printOf(face), person.print);
    if (!score && face.identity)
        score = FaceLikeness::identityScore(*face.identity, person.identity);
    // Equal names need no likeness: they stand in for a missing score, and a low one passes both
    // limits below.
    if (!score && bothNamed)
        score = FaceLikeness::sameScore;
    if (!score || (!bothNamed && *score < FaceLikeness::sameScore))
        return {};
    const bool sameGroup = face.people && face.people->person && face.people->person == person.group;
    // The extra 1 moves a pair with equal names forward when follow() sorts. The 0.15 for a shared
    // group can lift a doubtful face over sameTotal, but not one whose score is below sameScore.
    const double total = *score + FaceLikeness::placeCredit(face.rect.center(), person.lastCenter) +
                         (bothNamed ? 1 : 0) + (sameGroup ? 0.15 : 0);
    return bothNamed || total >= FaceLikeness::sameTotal ? std::optional(total) : std::nullopt;
}
} // namespace

struct BurstPeople::Pair {
    double fit;
    int face;
    int person;
};

BurstPeople::BurstPeople(const QList<Photo> &frames, const QList<Merge> &merges) : m_frames(frames)
{
    for (const Photo &frame : m_frames)
        follow(frame);
    // Somebody seen once may return in a later frame, so people are dropped only after the last
    // one. Merging comes after that: a pair that names a face of a dropped person has no effect.
    keepThePresent();
    for (const Merge &pair : merges)
        merge(pair);
}

void BurstPeople::follow(const Photo &frame)
{
    QList<int> free;
    for (int i = 0; i < frame.faces.size(); ++i) {
        const Face &face = frame.faces[i];
        // A face needs something to compare and has to cover about 0.095 % of the photo: (0.00095
        // - 0.0005) / 0.0045 = 0.1.
        if ((face.identity || (face.people && face.people->print)) && BurstSelection::sizeWeight(face) >= 0.1)
            free.append(i);
    }
    // All fits are measured before any face is added, so they don't depend on the order of faces
    // within the frame.
    QList<Pair> found = pairs(frame, free);
    // Best fit first, so that a strong match isn't lost to a weaker one. If face 0 fits a person
    // with 1.4 and face 1 fits the same person with 1.6, face 1 gets the person and face 0 falls
    // to its next pair or becomes somebody new.
    std::stable_sort(found.begin(), found.end(), [](const Pair &a, const Pair &b) { return a.fit > b.fit; });
    QSet<int> taken;
    for (const Pair &pair : std::as_const(found)) {
        if (!free.contains(pair.face) || taken.contains(pair.person))
            continue;
        add(frame.id, pair.face, frame.faces[pair.face], m_people[pair.person]);
        free.removeOne(pair.face);
        taken.insert(pair.person);
    }
    // New people come in only once the pairs are used up, so two faces of one frame never end up
    // as one person here.
    for (const int face : std::as_const(free)) {
        m_people.append(Person());
        add(frame.id, face, frame.faces[face], m_people.last());
    }
}

QList<BurstPeople::Pair> BurstPeople::pairs(const Photo &frame, const QList<int> &candidates) const
{
    QList<Pair> found;
    for (const int face : candidates) {
        for (int person = 0; person < m_people.size(); ++person) {
            if (const auto total = fit(frame.faces[face], m_people[person]))
                found.append({*total, face, person});
        }
    }
    return found;
}

void BurstPeople::keepThePresent()
{
    // Below a prominence of 0.25 nobody stays, not even with a name. Above it, a single appearance
    // is enough only for a named person or for a large face in a burst of up to three frames: at
    // 0.6 it stays among 3 frames and goes among 4.
    m_people.removeIf([this](const Person &person) {
        const bool staysInMind =
            person.faces.size() > 1 || (person.prominence >= 0.5 && m_frames.size() < 4) || person.named;
        return person.prominence < 0.25 || !staysInMind;
    });
    std::stable_sort(m_people.begin(), m_people.end(), [](const Person &a, const Person &b) {
        return a.faces.size() != b.faces.size() ? a.faces.size() > b.faces.size() : a.prominence > b.prominence;
    });
    // The order from the sort decides whom the limit cuts off, and also the numbers in "person 2".
    m_people.resize(std::min(m_people.size(), mostPeople));
}

void BurstPeople::merge(const Merge &merge)
{
    const auto personOf = [this](const QString &key) {
        return std::find_if(m_people.begin(), m_people.end(),
                            [&](const Person &person) { return person.contains(key); });
    };
    const auto kept = personOf(merge.first);
    const auto absorbed = personOf(merge.second);
    if (kept == m_people.end() || absorbed == m_people.end() || kept == absorbed)
        return;
    const auto area = [](const Face &face) { return face.rect.width() * face.rect.height(); };
    // A person holds one face per frame, so where both have one, the larger wins.
    for (const Photo &frame : std::as_const(m_frames)) {
        const auto other = absorbed->faces.constFind(frame.id);
        if (other == absorbed->faces.constEnd())
            continue;
        const auto own = kept->faces.constFind(frame.id);
        if (own == kept->faces.constEnd() || area(frame.faces[*other]) > area(frame.faces[*own]))
            kept->faces[frame.id] = *other;
    }
    // Prints, name and group of the absorbed person are not carried over: they served to follow
    // faces and to decide who stays, and both are done by now.
    kept->prominence = std::max(kept->prominence, absorbed->prominence);
    // Comes last because erasing can invalidate kept as well. Later people move up by one.
    m_people.erase(absorbed);
}

// For "a|b.jpg|2" this looks up the photo "a|b.jpg" and asks for face 2. A key without a number at
// its end, or with nothing before the separator, matches nobody.
bool BurstPeople::Person::contains(const QString &faceKey) const
{
    // File names may hold the separator themselves.
    const qsizetype separator = faceKey.lastIndexOf(u'|');
    bool isNumber = false;
    const int index = faceKey.mid(separator + 1).toInt(&isNumber);
    const auto face = faces.constFind(faceKey.left(std::max<qsizetype>(separator, 0)));
    return separator > 0 && isNumber && face != faces.constEnd() && *face == index;
}

QString BurstPeople::Person::anchor() const
{
    // Takes the photo whose id sorts first. There must be one, which add() sees to for everybody
    // that follow() creates. Both values go into one arg() call, or a "%2" inside the id would be
    // replaced too.
    return QStringLiteral("%1|%2").arg(faces.firstKey(), QString::number(faces.first()));
}

QHash<QString, QPointF> BurstPeople::centers(int person) const
{
    QHash<QString, QPointF> result;
    for (const Photo &frame : m_frames) {
        const auto face = m_people[person].faces.constFind(frame.id);
        if (face != m_people[person].faces.constEnd())
            result.insert(frame.id, frame.faces[*face].rect.center());
    }
    return result;
}

// The frame has to be one of the burst with its faces in the same order, as the stored positions
// index into them.
QList<BurstPeople::Problem> BurstPeople::problems(const Photo &frame) const
{
    QList<Problem> found;
    for (int i = 0; i < m_people.size(); ++i) {
        const Person &person = m_people[i];
        const double factor = person.prominence >= 0.5 ? 1 : 0.5;
        const auto index = person.faces.constFind(frame.id);
        if (index == person.faces.constEnd()) {
            // Missing counts only for somebody seen in more than half of the frames: 3 of 5 will
            // do, 2 of 4 won't.
            if (person.faces.size() * 2 > m_frames.size())
                found.append({i, Texts::tr("not visible"), factor});
            continue;
        }
        const Face &face = frame.faces[*index];
        QStringList words;
        double weight = 0;
        // Bad counts 1 and Warn 0.5, and the two checks add up: somebody of low prominence who
        // blinks and is a bit soft weighs 0.5 * 1.5 = 0.75. Any other level adds nothing.
        const auto note = [&](Level level, const char *bad, const char *warn) {
            if (level != Level::Bad && level != Level::Warn)
                return;
            words.append(Texts::tr(level == Level::Bad ? bad : warn));
            weight += level == Level::Bad ? 1 : 0.5;
        };
        note(FaceLevels::eyes(face), QT_TRANSLATE_NOOP("BurstPeople", "blinking"),
             QT_TRANSLATE_NOOP("BurstPeople", "eyes half-closed"));
        note(FaceLevels::sharpness(face), QT_TRANSLATE_NOOP("BurstPeople", "out of focus"),
             QT_TRANSLATE_NOOP("BurstPeople", "a bit soft"));
        if (!words.isEmpty())
            found.append({i, Words::list(words), factor * weight});
    }
    return found;
}

QString BurstPeople::label(const Photo &frame) const
{
    const auto place =
        std::find_if(m_frames.begin(), m_frames.end(), [&](const Photo &other) { return other.id == frame.id; });
    // The rank in the group goes before this position. A frame that has no rank and isn't in the
    // burst reads "#1".
    const int position = place == m_frames.end() ? 1 : static_cast<int>(place - m_frames.begin()) + 1;
    return Texts::tr("#%1").arg(frame.groupRank.value_or(position));
}

QString BurstPeople::name(int person) const
{
    if (const auto known = m_names.constFind(person); known != m_names.cend())
        return *known;
    return m_people.size() == 1 ? Texts::tr("the subject") : Texts::tr("person %1").arg(person + 1);
}

QString BurstPeople::verdict() const
{
    if (m_frames.size() < 2 || m_people.isEmpty())
        return {};
    QStringList good;
    // Somebody who appears in half of the frames or fewer doesn't spoil those without them,
    // because problems() doesn't report that absence.
    for (const Photo &frame : m_frames) {
        if (problems(frame).isEmpty())
            good.append(label(frame));
    }
    const bool alone = m_people.size() == 1;
    if (good.size() > 1) {
        const int count = static_cast<int>(good.size());
        return (alone ? Texts::tr("%n frames have the subject visible, sharp and with open eyes: %1.", nullptr, count)
                      : Texts::tr("%n frames have everyone visible, sharp and with open eyes: %1.", nullptr, count))
            .arg(Words::list(good));
    }
    if (good.size() == 1) {
        return (alone ? Texts::tr("%1 is the only frame with the subject visible, sharp and with open eyes.")
                      : Texts::tr("%1 is the only frame with everyone visible, sharp and with open eyes."))
            .arg(good.first());
    }
    return fewestProblems();
}

// verdict() calls this only with two frames or more and a problem in each of them, so best is set
// and there is something to list.
QString BurstPeople::fewestProblems() const
{
    QList<Problem> fewest;
    double least = 0;
    const Photo *best = nullptr;
    for (const Photo &frame : m_frames) {
        const QList<Problem> found = problems(frame);
        double sum = 0;
        for (const Problem &problem : found)
            sum += problem.weight;
        // On a tie the earlier frame stays.
        if (!best || sum < least) {
            best = &frame;
            least = sum;
            fewest = found;
        }
    }
    std::stable_sort(fewest.begin(), fewest.end(),
                     [](const Problem &a, const Problem &b) { return a.weight > b.weight; });
    QStringList texts;
    // Of five problems the three heaviest are spelled out, and the rest becomes "2 more".
    for (const Problem &problem : fewest.mid(0, 3))
        //: A person and what is wrong with it, such as "person 2: blinking"
        texts.append(Texts::tr("%1: %2").arg(name(problem.person), problem.what));
    if (fewest.size() > 3)
        texts.append(Texts::tr("%n more", nullptr, static_cast<int>(fewest.size()) - 3));
    return (m_people.size() == 1 ? Texts::tr("No frame has the subject good. %1 has the fewest problems: %2.")
                                 : Texts::tr("No frame has everyone good. %1 has the fewest problems: %2."))
        .arg(label(*best), Words::list(texts));
}
