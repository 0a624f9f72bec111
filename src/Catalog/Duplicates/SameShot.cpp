#include "SameShot.h"

#include "Catalog/Duplicates/DetailField.h"
#include "Platform/Image/Raster.h"

#include <algorithm>
#include <cmath>

namespace
{
// Tried on some 400 photos, each with 18 versions and 5 neighbours. Pictures of anything else reach 0.4 at most.
constexpr double LeastOfNearlyAll = 0.85, LeastOfSpots = 0.35, LeastOfMost = 0.9;

constexpr int FirstSide = 64, SecondSide = 128; // of the pictures that are laid over each other
constexpr double LeastPart = 0.42;              // of the larger picture's width or height
constexpr double LeastGuess = 0.3, LeastScene = 0.4, SureScene = 0.9;

// Where a part lies in the whole, from middle to middle, in halves of their longest sides: turned and made smaller by
// a + ib, then moved.
struct Place {
    double a = 1, b = 0, x = 0, y = 0;

    double size() const { return std::hypot(a, b); }
};

// A picture in several sizes, from which any other is made quickly.
class Picture
{
public:
    explicit Picture(const QImage &image) : m_sizes{image}
    {
        for (int side = SameShot::Side / 2; side >= SecondSide; side /= 2)
            m_sizes << Raster::fitted(m_sizes.last(), side);
    }
    int width() const { return m_sizes.first().width(); }
    int height() const { return m_sizes.first().height(); }
    int longest() const { return std::max(width(), height()); }
    DetailField grey(double side) const
    {
        const auto scaled = [&](int length) { return std::max(8, int(std::lround(length * side / longest()))); };
        const QSize size(scaled(width()), scaled(height()));
        const auto source = std::find_if(m_sizes.rbegin(), m_sizes.rend(),
                                         [&](const QImage &image) { return image.width() >= size.width(); });
        return DetailField::grey(source == m_sizes.rend() ? m_sizes.first() : *source, size);
    }
    // Edges, as strong in the shade as in the light.
    DetailField edges(double side) const { return grey(side).detail(0.8, 3).evened(6, 6); }

private:
    QList<QImage> m_sizes;
};

struct Match {
    Picture part;
    Picture whole;
    Place place;
    double score = 0;

    // The longest side of the part where both still show as much.
    double side(int most) const
    {
        return std::min({double(most), double(part.longest()), whole.longest() * place.size()});
    }
};

// Tries every place, and every size down to the smallest.
Match search(const Picture &part, const Picture &whole, double smallest)
{
    const DetailField field = whole.edges(FirstSide);
    const int width = field.width, height = field.height;
    std::vector<float> sums(size_t(width + 1) * size_t(height + 1)); // of the squares above and to the left
    const auto sum = [&](int x, int y) -> float & { return sums[size_t(y) * size_t(width + 1) + size_t(x)]; };
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x)
            sum(x + 1, y + 1) = sum(x, y + 1) + sum(x + 1, y) - sum(x, y) + field.row(y)[x] * field.row(y)[x];
    }
    constexpr double Step = 0.94;
    constexpr int Slack = 2;
    const double most = std::min(double(width) / part.width(), double(height) / part.height()) * part.longest();
    Match best{part, whole, {}, 0};
    for (double side = most; side > most * smallest; side *= Step) {
        const DetailField own = part.edges(side);
        const float squares = dotProduct(own.values.data(), own.values.data(), qsizetype(own.values.size()));
        for (int top = -Slack; top <= height - own.height + Slack; ++top) {
            for (int left = -Slack; left <= width - own.width + Slack; ++left) {
                const int x = std::max(0, left), right = std::min(width, left + own.width);
                const int y = std::max(0, top), bottom = std::min(height, top + own.height);
                float both = 0;
                for (int row = y; row < bottom; ++row)
                    both += dotProduct(field.row(row) + x, own.row(row - top) + x - left, right - x);
                const float there = sum(right, bottom) - sum(x, bottom) - sum(right, y) + sum(x, y);
                const double score = both / std::sqrt(squares * there + 1);
                if (score <= best.score)
                    continue;
                const double half = std::max(width, height) / 2.;
                best.score = score;
                best.place = {std::max(own.width, own.height) / 2. / half, 0, (left + (own.width - width) / 2.) / half,
                              (top + (own.height - height) / 2.) / half};
            }
        }
    }
    return best;
}

// Calls back for each pixel of the part that lies in the whole, or for some of them, with both places.
void overlay(const DetailField &part, const DetailField &whole, const Place &place, int step, const auto &work)
{
    const double half = std::max(part.width, part.height) / 2., wide = std::max(whole.width, whole.height) / 2.;
    for (int row = 0; row < part.height; row += step) {
        const double v = (row + 0.5 - part.height / 2.) / half;
        for (int column = 0; column < part.width; column += step) {
            const double u = (column + 0.5 - part.width / 2.) / half;
            const float x = float((place.a * u - place.b * v + place.x) * wide + whole.width / 2. - 0.5);
            const float y = float((place.b * u + place.a * v + place.y) * wide + whole.height / 2. - 0.5);
            // The next pixels are looked at as well, and adding one to a number just below a whole one may reach it.
            constexpr float room = 2.01F;
            if (x >= 1 && y >= 1 && x < float(whole.width) - room && y < float(whole.height) - room)
                work(column, row, float(u), float(v), x, y);
        }
    }
}

// Moves the part until its edges lie on those of the whole. What only one of them shows pulls little.
void settle(Match &match, double side, int rounds)
{
    const DetailField part = match.part.edges(side), whole = match.whole.edges(side / match.place.size());
    const float wide = float(std::max(whole.width, whole.height)) / 2;
    Place &place = match.place;
    for (int round = 0; round <= rounds; ++round) {
        float both = 0, first = 0, second = 0;
        Equations<4> equations;
        overlay(part, whole, place, side > SecondSide ? 2 : 1,
                [&](int column, int row, float u, float v, float x, float y) {
                    const float here = part.row(row)[column], there = whole.at(x, y), rest = here - there;
                    both += here * there, first += here * here, second += there * there;
                    if (round == rounds)
                        return;
                    const float across = (whole.at(x + 1, y) - whole.at(x - 1, y)) / 2 * wide;
                    const float down = (whole.at(x, y + 1) - whole.at(x, y - 1)) / 2 * wide;
                    equations.add({across * u + down * v, down * u - across * v, across, down}, rest,
                                  1 / (1 + rest * rest));
                });
        match.score = both / std::sqrt(first * second + 1);
        const auto step = round < rounds ? equations.solution() : std::nullopt;
        if (!step)
            return;
        place = {place.a + (*step)[0], place.b + (*step)[1], place.x + (*step)[2], place.y + (*step)[3]};
        if (place.size() < LeastPart / 2 || place.size() > 1.2 || std::abs(place.x) > 1 || std::abs(place.y) > 1) {
            match.score = 0;
            return;
        }
    }
}

// Either picture may be a part of the other. Nobody turns a photo and cuts it much.
Match find(const QImage &a, const QImage &b)
{
    const Picture second(b);
    Match best{second, second, {}, 0};
    for (const int turns : {0, 1, 3}) {
        const Picture first(Raster::turned(a, turns));
        const double x = double(first.width()) * second.height(), y = double(first.height()) * second.width();
        if (turns && std::abs(x - y) > 0.03 * std::max(x, y))
            continue;
        const double smallest = turns ? 0.97 : LeastPart;
        for (const bool isInside : {true, false}) {
            Match match = isInside ? search(first, second, smallest) : search(second, first, smallest);
            if (match.score > LeastGuess)
                settle(match, match.side(SecondSide), 10);
            if (match.score > best.score)
                best = match;
            if (turns || best.score > SureScene)
                break;
        }
        if (best.score > LeastScene)
            break;
    }
    return best;
}

// How alike the details around each point are that both show, the least alike first, and how much there is to see.
std::vector<std::pair<float, float>> spots(const Match &match, double side)
{
    const DetailField part = match.part.grey(side).detail(1, 4);
    const DetailField whole = match.whole.grey(side / match.place.size()).detail(1, 4);
    DetailField xx(part.width, part.height), yy = xx, xy = xx, seen = xx;
    overlay(part, whole, match.place, 1, [&](int column, int row, float, float, float x, float y) {
        const float here = part.row(row)[column], there = whole.at(x, y);
        xx.row(row)[column] = here * here;
        yy.row(row)[column] = there * there;
        xy.row(row)[column] = here * there;
        seen.row(row)[column] = 1;
    });
    constexpr int Blur = 10, Step = 4; // a frame around a photo reaches so far into it
    const int around = std::max(8, int(side / 16)) / 2, edge = around + Blur;
    const auto box = [](int reach) { return std::vector<float>(size_t(2 * reach + 1), 1 / float(2 * reach + 1)); };
    xx = xx.filtered(box(around)), yy = yy.filtered(box(around)), xy = xy.filtered(box(around));
    seen = seen.filtered(box(edge));
    std::vector<std::pair<float, float>> spots;
    for (int y = edge; y < part.height - edge; y += Step) {
        for (int x = edge; x < part.width - edge; x += Step) {
            if (seen.row(y)[x] < 0.99f)
                continue;
            const float a = xx.row(y)[x], b = yy.row(y)[x], strongest = std::max(a, b);
            spots.push_back({xy.row(y)[x] / std::sqrt(std::max(a * b, 1e-3f)), strongest / (strongest + 4)});
        }
    }
    std::sort(spots.begin(), spots.end());
    return spots;
}
} // namespace

bool SameShot::isPossible(const QImage &a, const QImage &b)
{
    return !a.isNull() && !b.isNull() && find(Raster::inSrgb(a), Raster::inSrgb(b)).score > LeastScene;
}

double SameShot::likeness(const QImage &a, const QImage &b, bool mayHideParts)
{
    if (a.isNull() || b.isNull())
        return 0;
    Match match = find(Raster::inSrgb(a), Raster::inSrgb(b));
    if (match.score > LeastScene)
        settle(match, match.side(Side / 2), 4);
    if (match.score < LeastScene)
        return 0;
    const auto all = spots(match, match.side(Side / 2));
    double total = 0, sum = 0, alike = 0;
    for (const auto &[likeness, weight] : all)
        total += weight, alike += likeness * weight;
    // What is less alike than the given share of the picture.
    auto at = [&, spot = all.begin()](double share) mutable {
        while (spot != all.end() && sum + spot->second < share * total)
            sum += spot++->second;
        return spot == all.end() ? 0.f : spot->first;
    };
    const float worst = at(0.01), nearlyAll = at(0.05), most = at(0.2);
    const bool isSame =
        (nearlyAll >= LeastOfNearlyAll && worst >= LeastOfSpots) || (mayHideParts && most >= LeastOfMost);
    return isSame ? alike / total : 0;
}
