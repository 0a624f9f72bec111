#include "Rendering/Masks/MaskMaker.h"

#include "Platform/System/Threads.h"
#include "Platform/Vision/Vision.h"
#include "Rendering/Masks/FaceSegmentation.h"
#include "Rendering/Masks/FacialSkin.h"
#include "Rendering/Masks/MaskEdges.h"
#include "Rendering/Masks/Polygons.h"

#include <algorithm>
#include <span>

namespace
{
// What the network for people marks is worth something only where there are people: it takes llamas and drums too. Of
// 55 portraits the least likely one has 0.31; monkeys and dogs with a face stay below 0.27, drums reach 0.70.
constexpr double PeopleWithFaces = 0.28, PeopleWithoutFaces = 0.75;
constexpr double LeastPeople = 0.01, LeastSubject = 0.02, MostSubject = 0.95, LeastSky = 0.01, LeastVegetation = 0.01;
constexpr MaskEdges::Rules SkyEdges{1 / 32.f, 1.5f, 6, 3};
constexpr MaskEdges::Rules GreenEdges{1 / 32.f, 1.5f, 6, 1};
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

// The sky comes in at the top; what lies within the photo only is a window or a blur.
bool touchesTop(const SoftMap &map)
{
    const auto top = std::span(map.values).first(size_t(2 * map.width));
    return std::ranges::count_if(top, [](float value) { return value > 0.5f; }) > 0.045 * double(top.size());
}

struct Seen {
    QList<FoundFace> faces;
    Result<SoftMap> people = SoftMap(), subject = SoftMap();
    Result<Scenery> scenery = Scenery();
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

// The networks work side by side: none of them makes good use of more than one processor.
Seen look(const Vision &vision, const QImage &photo, const MaskRaster &raster, FaceSegmentation &closely,
          const MaskMaker::Cancelled &cancelled)
{
    Seen seen;
    Threads::parallel(3, 3, [&](int network) {
        if (network == 0) {
            seen.subject = vision.subject(raster.image());
        } else if (network == 1) {
            seen.faces = vision.faces(photo);
            if (!cancelled())
                seen.people = vision.people(raster.image(), scaled(seen.faces, photo.size(), raster.size()));
            closely.look(seen.faces, cancelled);
        } else {
            seen.scenery = vision.scenery(raster.image());
        }
    });
    return seen;
}

void leaveOut(MaskMap &map, const MaskMap &other)
{
    for (size_t i = 0; i < other.size(); ++i)
        map[i] *= 1 - other[i];
}

// Puts together what the networks have seen.
class Areas
{
public:
    Areas(const MaskRaster &raster, const Seen &seen) : m_raster(raster), m_seen(seen)
    {
        masks.complete = seen.people && seen.subject && seen.scenery;
    }

    bool arePeople() const;
    void findPeople();
    void findSubject();
    void findSky();
    void findVegetation();
    void findFaces(const FaceSegmentation &closely, const QSize &photo);

    PhotoMasks masks;

private:
    AreaMask mask(const MaskMap &map, double coverage) const { return {m_raster.grey(map), coverage}; }

    const MaskRaster &m_raster;
    const Seen &m_seen;
    MaskMap m_people, m_subject;
};

bool Areas::arePeople() const
{
    if (!m_seen.scenery || m_seen.scenery->sky.isNull())
        return !m_seen.faces.isEmpty();
    return m_seen.scenery->people >= (m_seen.faces.isEmpty() ? PeopleWithoutFaces : PeopleWithFaces);
}

void Areas::findPeople()
{
    if (!arePeople() || !m_seen.people || m_seen.people->isNull())
        return;
    const MaskMap rough = m_raster.enlarged(*m_seen.people);
    const double coverage = MaskMaps::mean(rough);
    if (coverage <= LeastPeople)
        return;
    m_people = MaskEdges::followed(m_raster, rough, BodyEdges);
    masks.people = mask(m_people, coverage);
}

void Areas::findSubject()
{
    if (!m_seen.subject || m_seen.subject->isNull() || sureness(*m_seen.subject, 0.3f) < SureSubject)
        return;
    const MaskMap rough = m_raster.enlarged(*m_seen.subject);
    const double coverage = MaskMaps::mean(rough);
    if (coverage <= LeastSubject || coverage >= MostSubject)
        return;
    m_subject = MaskEdges::followed(m_raster, rough, BodyEdges);
    masks.subject = mask(m_subject, coverage);
    masks.subjectIsPeople = masks.people && PhotoMasks::sameArea(*masks.subject, *masks.people);
}

void Areas::findSky()
{
    if (!m_seen.scenery || m_seen.scenery->sky.isNull())
        return;
    const SoftMap &seen = m_seen.scenery->sky;
    if (sureness(seen, 0.5f) < SureSky || !touchesTop(seen))
        return;
    MaskMap map = m_raster.enlarged(seen);
    // What is surely sky stays, whatever else stands out there.
    for (size_t i = 0; i < m_subject.size(); ++i)
        map[i] *= 1 - m_subject[i] * (1 - map[i]);
    leaveOut(map, m_people);
    map = MaskEdges::followed(m_raster, map, SkyEdges);
    leaveOut(map, m_people);

    SkyMask sky;
    double count = 0;
    for (size_t i = 0; i < map.size(); ++i) {
        if (map[i] > 0.5f) {
            count += 1;
            sky.color[0] += double(m_raster.red()[i]);
            sky.color[1] += double(m_raster.green()[i]);
            sky.color[2] += double(m_raster.blue()[i]);
            sky.luma += double(m_raster.luma()[i]);
        }
    }
    sky.coverage = MaskMaps::mean(map);
    if (count == 0 || sky.coverage < LeastSky)
        return;
    for (double *sum : {&sky.color[0], &sky.color[1], &sky.color[2], &sky.luma})
        *sum /= count;
    sky.image = m_raster.grey(map);
    masks.sky = sky;
}

void Areas::findVegetation()
{
    if (!m_seen.scenery || m_seen.scenery->vegetation.isNull())
        return;
    const double sure = sureness(m_seen.scenery->vegetation, 0.5f);
    if (sure < SureVegetation)
        return;
    MaskMap map = MaskEdges::followed(m_raster, m_raster.enlarged(m_seen.scenery->vegetation), GreenEdges);
    leaveOut(map, m_people);
    leaveOut(map, m_people);
    const double coverage = MaskMaps::mean(map);
    if (coverage >= LittleVegetation || (coverage >= LeastVegetation && sure >= SureLittleVegetation))
        masks.vegetation = mask(map, coverage);
}

void Areas::findFaces(const FaceSegmentation &closely, const QSize &photo)
{
    if (m_seen.faces.isEmpty() || !arePeople())
        return;
    const MaskMap plain = FacialSkin::find(m_raster, scaled(m_seen.faces, photo, m_raster.size()), m_people);
    const auto refined = closely.refine(plain, m_raster.size());
    masks.complete &= refined.complete;
    masks.faceRegions = refined.regions;
    if (const double coverage = MaskMaps::mean(refined.skin); coverage > 0)
        masks.faces = mask(refined.skin, coverage);
}
} // namespace

PhotoMasks MaskMaker::compute(const QImage &photo, const Cancelled &cancelled) const
{
    const PhotoMasks nothing{.complete = false};
    const MaskRaster raster(photo);
    if (raster.isNull() || cancelled())
        return nothing;
    const QImage pixels = photo.convertToFormat(QImage::Format_RGBX8888);
    FaceSegmentation closely(m_vision, pixels);
    const Seen seen = look(m_vision, pixels, raster, closely, cancelled);
    if (cancelled())
        return nothing;
    Areas areas(raster, seen);
    areas.findPeople();
    areas.findSubject();
    areas.findSky();
    areas.findVegetation();
    areas.findFaces(closely, photo.size());
    return areas.masks;
}
