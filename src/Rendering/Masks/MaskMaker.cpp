#include "Rendering/Masks/MaskMaker.h"

#include "Platform/System/Threads.h"
#include "Platform/Vision/Vision.h"
#include "Rendering/Masks/AreaSpread.h"
#include "Rendering/Masks/FaceSegmentation.h"
#include "Rendering/Masks/FacialSkin.h"
#include "Rendering/Masks/MaskEdges.h"
#include "Rendering/Masks/Polygons.h"

#include <algorithm>
#include <atomic>
#include <span>

namespace
{
// What the network for people marks is worth something only where there are people: it takes llamas and drums too. Of
// 55 portraits the least likely one has 0.31; monkeys and dogs with a face stay below 0.27, drums reach 0.70.
constexpr double PeopleWithFaces = 0.28, PeopleWithoutFaces = 0.75;
constexpr double LeastPeople = 0.01, LeastSubject = 0.02, MostSubject = 0.95, LeastSky = 0.01, LeastVegetation = 0.01;
constexpr MaskEdges::Rules BodyEdges{1 / 40.f, 1.5f, 6, 1};

// How much of what may belong to an area surely does. Where the area isn't there, the networks guess: over 260 photos
// looked at, these limits left out nearly all of the wrong areas and hardly a right one.
double sureness(const SoftMap &map, float likely)
{
    const auto count = [&](float limit) {
        return std::ranges::count_if(map.values, [=](float v) { return v > limit; });
    };
    return double(count(0.9f)) / double(std::max<qsizetype>(1, count(likely)));
}
constexpr double SureSubject = 0.55, SureSky = 0.3, SureVegetation = 0.19, SureLittleVegetation = 0.5;
constexpr double LittleVegetation = 0.03;
constexpr double MostUnclear = 0.3; // white walls and blurred backgrounds that the network half takes for sky have more

// The sky comes in at the top; what lies within the photo only is a window or a blur.
bool touchesTop(const SoftMap &map)
{
    const auto top = std::span(map.values).first(size_t(2 * map.width));
    return std::ranges::count_if(top, [](float value) { return value > 0.5f; }) > 0.045 * double(top.size());
}

// An area with its edges along those of the photo, and the share of the photo that the network gave it.
struct Area {
    MaskMap map;
    double coverage = 0;
};

struct Seen {
    QList<FoundFace> faces;
    Area people, subject;
    MaskMap sky, vegetation;
    double likelyPeople = 1; // unless a network says otherwise
    std::atomic<bool> failed = false;
};

QList<FoundFace> scaled(const QList<FoundFace> &faces, const QSize &from, const QSize &to)
{
    QList<FoundFace> result;
    for (const FoundFace &face : faces) {
        result.append(Polygons::moved(
            face, QTransform::fromScale(double(to.width()) / from.width(), double(to.height()) / from.height())));
    }
    return result;
}

// What the networks see, side by side: none of them makes good use of more than one processor.
class Look
{
public:
    Look(const Vision &vision, const QImage &photo, const MaskRaster &raster)
        : closely(vision, photo), m_vision(vision), m_photo(photo), m_raster(raster)
    {
    }

    void run(const MaskMaker::Cancelled &cancelled);

    Seen seen;
    FaceSegmentation closely;

private:
    void findSubject();
    void findPeople(const MaskMaker::Cancelled &cancelled);
    void findScenery();
    Area outlined(const SoftMap &map, double least, double most, const MaskEdges::Rules &rules) const;
    template <typename T>
    T taken(Result<T> answer)
    {
        seen.failed = seen.failed || !answer;
        return answer ? *std::move(answer) : T();
    }

    const Vision &m_vision;
    const QImage m_photo;
    const MaskRaster &m_raster;
};

void Look::run(const MaskMaker::Cancelled &cancelled)
{
    Threads::parallel(3, 3, [&](int part) {
        if (part == 0)
            findSubject(); // takes longest
        else if (part == 1)
            findPeople(cancelled);
        else
            findScenery();
    });
}

Area Look::outlined(const SoftMap &map, double least, double most, const MaskEdges::Rules &rules) const
{
    if (map.isNull())
        return {};
    const MaskMap rough = m_raster.enlarged(map);
    const double coverage = MaskMaps::mean(rough);
    return coverage > least && coverage < most ? Area{MaskEdges::followed(m_raster, rough, rules), coverage} : Area();
}

void Look::findSubject()
{
    const SoftMap map = taken(m_vision.subject(m_raster.image()));
    if (sureness(map, 0.3f) >= SureSubject)
        seen.subject = outlined(map, LeastSubject, MostSubject, BodyEdges);
}

void Look::findPeople(const MaskMaker::Cancelled &cancelled)
{
    seen.faces = taken(m_vision.findFaces(m_photo));
    if (cancelled())
        return;
    const auto faces = scaled(seen.faces, m_photo.size(), m_raster.size());
    seen.people = outlined(taken(m_vision.people(m_raster.image(), faces)), LeastPeople, 2, BodyEdges);
    closely.look(seen.faces, cancelled);
}

// Plants are neither blue nor of a bright grey; sky between leaves, the sea and rocks are.
void leaveOutOtherColours(const MaskRaster &photo, MaskMap &plants)
{
    const auto above = [](float value, float from, float to) {
        return std::clamp((value - from) / (to - from), 0.f, 1.f);
    };
    for (size_t i = 0; i < plants.size(); ++i) {
        const float red = photo.red()[i], green = photo.green()[i], blue = photo.blue()[i];
        const float most = std::max({red, green, blue}), least = std::min({red, green, blue});
        const float strength = std::max(most, 0.1f);
        const float isBlue = above((blue - green) / strength, 0, 0.12f);
        const float isGrey = (1 - above((most - least) / strength, 0.08f, 0.2f)) * above(most, 0.25f, 0.5f);
        plants[i] *= 1 - std::max(isBlue, isGrey);
    }
}

void Look::findScenery()
{
    Scenery scenery = taken(m_vision.scenery(m_raster.image()));
    if (scenery.sky.isNull())
        return;
    seen.likelyPeople = scenery.people;
    const double sure = sureness(scenery.vegetation, 0.5f);
    const auto hasSky = [&] { return sureness(scenery.sky, 0.5f) >= SureSky && touchesTop(scenery.sky); };
    if (!hasSky()) {
        if (SoftMap night = taken(m_vision.nightSky(m_raster.image())); !night.isNull())
            scenery.sky = std::move(night);
    }
    const bool isSky = hasSky();
    if (!isSky && sure < SureVegetation)
        return;
    const AreaSpread areas(m_raster);
    const auto whole = [&](const MaskMap &rough, double least) {
        MaskMap map = MaskMaps::mean(rough) > least ? areas.spread(rough) : MaskMap();
        return areas.unclear(map) < MostUnclear ? map : MaskMap();
    };
    Threads::parallel(2, 2, [&](int part) {
        if (part == 0 && isSky) {
            seen.sky = whole(m_raster.enlarged(scenery.sky), LeastSky);
        } else if (part == 1 && sure >= SureVegetation) {
            MaskMap plants = m_raster.enlarged(scenery.vegetation);
            leaveOutOtherColours(m_raster, plants);
            seen.vegetation = whole(plants, sure >= SureLittleVegetation ? LeastVegetation : LittleVegetation);
        }
    });
}

// Either may be empty.
void leaveOut(MaskMap &map, const MaskMap &other)
{
    for (size_t i = 0; i < std::min(map.size(), other.size()); ++i)
        map[i] *= 1 - other[i];
}

std::optional<SkyMask> skyMask(const MaskRaster &raster, const MaskMap &map)
{
    SkyMask sky;
    double count = 0;
    for (size_t i = 0; i < map.size(); ++i) {
        if (map[i] > 0.5f) {
            count += 1;
            sky.color[0] += double(raster.red()[i]);
            sky.color[1] += double(raster.green()[i]);
            sky.color[2] += double(raster.blue()[i]);
            sky.luma += double(raster.luma()[i]);
        }
    }
    sky.coverage = MaskMaps::mean(map);
    if (count == 0 || sky.coverage < LeastSky)
        return {};
    for (double *sum : {&sky.color[0], &sky.color[1], &sky.color[2], &sky.luma})
        *sum /= count;
    sky.image = raster.grey(map);
    return sky;
}

std::optional<AreaMask> mask(const MaskRaster &raster, const MaskMap &map, double coverage)
{
    return map.empty() ? std::nullopt : std::optional(AreaMask{raster.grey(map), coverage});
}
} // namespace

PhotoMasks MaskMaker::compute(const QImage &photo, const Cancelled &cancelled) const
{
    const PhotoMasks nothing{.complete = false};
    const MaskRaster raster(photo);
    if (raster.isNull() || cancelled())
        return nothing;
    Look look(m_vision, photo.convertToFormat(QImage::Format_RGBX8888), raster);
    look.run(cancelled);
    if (cancelled())
        return nothing;

    Seen &seen = look.seen;
    const bool arePeople = seen.likelyPeople >= (seen.faces.isEmpty() ? PeopleWithoutFaces : PeopleWithFaces);
    const MaskMap people = arePeople ? std::move(seen.people.map) : MaskMap();
    PhotoMasks masks{.complete = !seen.failed};
    masks.people = mask(raster, people, seen.people.coverage);
    masks.subject = mask(raster, seen.subject.map, seen.subject.coverage);
    masks.subjectIsPeople = masks.subject && masks.people && PhotoMasks::sameArea(*masks.subject, *masks.people);
    leaveOut(seen.sky, people);
    leaveOut(seen.vegetation, people);
    leaveOut(seen.vegetation, seen.sky);
    masks.sky = skyMask(raster, seen.sky);
    if (const double coverage = MaskMaps::mean(seen.vegetation); coverage >= LeastVegetation)
        masks.vegetation = mask(raster, seen.vegetation, coverage);
    if (arePeople && !seen.faces.isEmpty()) {
        const auto faces = scaled(seen.faces, photo.size(), raster.size());
        const MaskMap plain = look.closely.foundAll() ? MaskMap() : FacialSkin::find(raster, faces, people);
        const auto refined = look.closely.refine(plain, raster.size());
        masks.complete = masks.complete && refined.complete;
        masks.faceRegions = refined.regions;
        if (const double coverage = MaskMaps::mean(refined.skin); coverage > 0)
            masks.faces = mask(raster, refined.skin, coverage);
    }
    return masks;
}
