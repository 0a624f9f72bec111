#include "Rendering/Masks/MaskMaker.h"

#include "Platform/System/Threads.h"
#include "Platform/Vision/Vision.h"
#include "Rendering/Masks/FaceSegmentation.h"
#include "Rendering/Masks/FacialSkin.h"
#include "Rendering/Masks/MaskEdges.h"
#include "Rendering/Masks/Polygons.h"

#include <algorithm>

namespace
{
// What the network for people marks is worth something only where there are people: it takes llamas too. Of 300 photos
// without faces, none without people reaches this.
constexpr double LikelyPeople = 0.5;
constexpr double LeastPeople = 0.01, LeastSubject = 0.02, MostSubject = 0.95, LeastSky = 0.01, LeastVegetation = 0.01;
constexpr MaskEdges::Rules SkyEdges{1 / 32.f, 1.5f, 6, 3};
constexpr MaskEdges::Rules GreenEdges{1 / 32.f, 1.5f, 6, 1};
constexpr MaskEdges::Rules BodyEdges{1 / 40.f, 1.5f, 6, 1};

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
Seen look(const Vision &vision, const QImage &photo, const MaskRaster &raster)
{
    Seen seen;
    Threads::parallel(3, 3, [&](int network) {
        if (network == 0) {
            seen.subject = vision.subject(raster.image());
        } else if (network == 1) {
            seen.faces = vision.faces(photo);
            seen.people = vision.people(raster.image(), scaled(seen.faces, photo.size(), raster.size()));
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

    void findPeople();
    void findSubject();
    void findSky();
    void findVegetation();
    void findFaces(const Vision &vision, const QImage &photo, const MaskMaker::Cancelled &cancelled);

    PhotoMasks masks;

private:
    AreaMask mask(const MaskMap &map, double coverage) const { return {m_raster.grey(map), coverage}; }

    const MaskRaster &m_raster;
    const Seen &m_seen;
    MaskMap m_people, m_subject;
};

void Areas::findPeople()
{
    const bool arePeople = !m_seen.faces.isEmpty() || (m_seen.scenery && m_seen.scenery->people >= LikelyPeople);
    if (!arePeople || !m_seen.people || m_seen.people->isNull())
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
    if (!m_seen.subject || m_seen.subject->isNull())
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
    MaskMap map = m_raster.enlarged(m_seen.scenery->sky);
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
    MaskMap map = MaskEdges::followed(m_raster, m_raster.enlarged(m_seen.scenery->vegetation), GreenEdges);
    leaveOut(map, m_people);
    leaveOut(map, m_people);
    if (const double coverage = MaskMaps::mean(map); coverage >= LeastVegetation)
        masks.vegetation = mask(map, coverage);
}

void Areas::findFaces(const Vision &vision, const QImage &photo, const MaskMaker::Cancelled &cancelled)
{
    if (m_seen.faces.isEmpty())
        return;
    const MaskMap plain = FacialSkin::find(m_raster, scaled(m_seen.faces, photo.size(), m_raster.size()), m_people);
    const auto refined = FaceSegmentation(vision, photo).refine(m_seen.faces, plain, m_raster.size(), cancelled);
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
    const Seen seen = look(m_vision, photo, raster);
    if (cancelled())
        return nothing;
    Areas areas(raster, seen);
    areas.findPeople();
    areas.findSubject();
    areas.findSky();
    areas.findVegetation();
    if (!cancelled())
        areas.findFaces(m_vision, photo, cancelled);
    return areas.masks;
}
