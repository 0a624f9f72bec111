#include "FaceGrouping.h"

#include "Catalog/People/BestThree.h"

#include <cmath>
#include <numeric>

namespace
{
// Found on made-up crowds with the spread of real prints: of 50,000 faces of 2,000 persons 20 instead of 78 ended up
// with the wrong one.
constexpr float Strictness = 0.06f;
constexpr int FewFaces = 5;
// The more faces a person has, the likelier is one that resembles a stranger: the limit rises with each doubling.
constexpr float RisePerDoubling = 0.005f;
constexpr int FacesAtOnce = 1024;
} // namespace

struct FaceGrouping::Candidate {
    int person = Nobody;
    BestThree best;
};

float FaceGrouping::threshold()
{
    static const float value = [] {
        bool isNumber = false;
        const float wanted = qgetenv("PICKFRAME_PEOPLE_THRESHOLD").toFloat(&isNumber);
        return isNumber && std::isfinite(wanted) ? wanted : 0.42f;
    }();
    return value;
}

FaceGrouping::FaceGrouping(const FaceMatrix &prints, std::vector<Face> faces, float limit)
    : m_prints(prints), m_faces(std::move(faces)), m_limit(limit)
{
    for (const Face &face : m_faces)
        m_persons = std::max(m_persons, face.person + 1);
}

bool FaceGrouping::run(const std::stop_token &stop)
{
    for (const float extra : {Strictness, 0.f}) {
        releaseSmallPersons();
        if (!group(m_limit + extra, stop))
            return false;
    }
    return true;
}

void FaceGrouping::releaseSmallPersons()
{
    QHash<int, int> sizes;
    for (const Face &face : m_faces)
        ++sizes[face.person];
    for (Face &face : m_faces) {
        if (!face.isFixed && sizes.value(face.person) < FewFaces)
            face.person = Nobody;
    }
}

void FaceGrouping::join(int face, int person)
{
    Face &joining = m_faces[size_t(face)];
    joining.person = person;
    m_members[person].push_back(face);
    if (joining.photo)
        m_present.insert({joining.photo, person});
}

bool FaceGrouping::group(float limit, const std::stop_token &stop)
{
    m_members.clear();
    m_present = m_noted;
    std::vector<int> order(m_faces.size());
    std::iota(order.begin(), order.end(), 0);
    const auto unknown = std::stable_partition(order.begin(), order.end(),
                                               [this](int face) { return m_faces[size_t(face)].person != Nobody; });
    std::stable_sort(unknown, order.end(),
                     [this](int a, int b) { return m_faces[size_t(a)].area > m_faces[size_t(b)].area; });
    std::for_each(order.begin(), unknown, [this](int face) { join(face, m_faces[size_t(face)].person); });
    for (int first = int(unknown - order.begin()); first < int(order.size()); first += FacesAtOnce) {
        if (stop.stop_requested())
            return false;
        const int last = std::min(first + FacesAtOnce, int(order.size()));
        std::vector<Candidates> found = candidates(order, first, last, limit);
        // Those of the same block become somebody's only now.
        FaceMatrix::Rows block;
        for (int i = first; i < last; ++i)
            block.push_back(m_prints.row(order[size_t(i)]));
        std::vector<std::vector<std::pair<int, float>>> near(block.size());
        m_prints.dots(block, block, [&](int row, int start, std::span<const float> products) {
            for (int column = start; column < std::min(row, start + int(products.size())); ++column) {
                if (products[size_t(column - start)] >= limit)
                    near[size_t(row)].emplace_back(column, products[size_t(column - start)]);
            }
        });
        for (int i = first; i < last; ++i) {
            Candidates &mine = found[size_t(i - first)];
            for (const auto &[column, product] : near[size_t(i - first)]) {
                const int person = m_faces[size_t(order[size_t(first + column)])].person;
                auto same = std::ranges::find(mine, person, &Candidate::person);
                if (same == mine.end())
                    same = mine.insert(same, Candidate{person, {}});
                same->best.add(product);
            }
            place(order[size_t(i)], std::move(mine), limit);
        }
    }
    return true;
}

// Looks only at persons with at least one product that reaches the limit: no other mean could.
std::vector<FaceGrouping::Candidates> FaceGrouping::candidates(const std::vector<int> &order, int first, int last,
                                                               float limit) const
{
    FaceMatrix::Rows known, asked;
    for (int i = 0; i < last; ++i)
        (i < first ? known : asked).push_back(m_prints.row(order[size_t(i)]));
    std::vector<Candidates> found(asked.size());
    m_prints.dots(asked, known, [&](int row, int start, std::span<const float> products) {
        Candidates &mine = found[size_t(row)];
        for (size_t i = 0; i < products.size(); ++i) {
            if (!(products[i] >= limit))
                continue;
            const int person = m_faces[size_t(order[size_t(start) + i])].person;
            auto same = std::ranges::find(mine, person, &Candidate::person);
            if (same == mine.end())
                same = mine.insert(same, Candidate{person, {}});
            same->best.add(products[i]);
        }
    });
    return found;
}

void FaceGrouping::place(int face, Candidates candidates, float limit)
{
    const qint64 photo = m_faces[size_t(face)].photo;
    std::erase_if(candidates, [&](const Candidate &each) { return m_present.contains({photo, each.person}); });
    int best = Nobody;
    float score = -1;
    const auto consider = [&](int person, float mean) {
        if (mean > score || (mean == score && person < best)) {
            best = person;
            score = mean;
        }
    };
    const auto countOf = [this](const Candidate &each) {
        return int(std::min<size_t>(3, m_members[each.person].size()));
    };
    std::vector<const Candidate *> incomplete;
    for (const Candidate &each : candidates) {
        if (each.best.count() == countOf(each))
            consider(each.person, each.best.mean());
        else
            incomplete.push_back(&each);
    }
    // The others' best three include some below the limit. Most can't win whatever those are.
    for (const Candidate *each : incomplete) {
        if (each->best.meanOf(countOf(*each), limit) < score)
            continue;
        BestThree all;
        for (const int member : std::as_const(m_members[each->person]))
            all.add(m_prints.product(face, member));
        consider(each->person, all.mean());
    }
    const double faces = best == Nobody ? 1 : double(m_members[best].size());
    const float rise = RisePerDoubling * float(std::log2(std::max(1., faces / 3)));
    const bool isKnown = best != Nobody && score >= limit + rise;
    m_faces[size_t(face)].confidence = isKnown ? std::min(score, 1.f) : 1;
    join(face, isKnown ? best : m_persons++);
}
