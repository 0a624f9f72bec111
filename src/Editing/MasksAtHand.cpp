#include "Editing/MasksAtHand.h"

#include "Editing/CurrentEdit.h"

#include <QPointer>

namespace
{
constexpr qint64 MostBytes = 80'000'000;
constexpr int MostPhotos = 16;
constexpr auto Patience = std::chrono::seconds(15); // before masks that are incomplete are asked for again
constexpr double SmallestFace = 0.002;              // share of the photo

qint64 costOf(const PhotoMasks &masks)
{
    qint64 cost = masks.sky ? masks.sky->image.sizeInBytes() : 0;
    for (const auto &area : {masks.vegetation, masks.subject, masks.people, masks.faces})
        cost += area ? area->image.sizeInBytes() : 0;
    for (const FaceRegionMasks &face : masks.faceRegions)
        cost += 4 * face.skin.sizeInBytes();
    return std::min(cost, MostBytes); // those of one photo are always kept
}

bool covers(const QImage &mask, const QPointF &point)
{
    if (mask.isNull())
        return false;
    const int x = std::min(mask.width() - 1, int(mask.width() * point.x()));
    const int y = std::min(mask.height() - 1, int(mask.height() * point.y()));
    return mask.constScanLine(y)[x] >= 128;
}
} // namespace

// Counts an urgent question for as long as somebody waits for its answer.
class MasksAtHand::Waiting
{
public:
    Waiting(MasksAtHand *masks, const Photo &photo) : m_masks(masks), m_id(photo.id), m_key(CurrentEdit::keyOf(photo))
    {
        ++masks->m_waiting[m_key];
        Q_EMIT masks->changed(m_id);
    }
    ~Waiting()
    {
        if (!m_masks)
            return;
        if (--m_masks->m_waiting[m_key] <= 0)
            m_masks->m_waiting.remove(m_key);
        Q_EMIT m_masks->changed(m_id);
    }
    Waiting(const Waiting &) = delete;

private:
    const QPointer<MasksAtHand> m_masks;
    const QString m_id;
    const QString m_key;
};

MasksAtHand::MasksAtHand(Load load, QObject *parent)
    : QObject(parent), m_load(std::move(load)), m_masks(MostBytes, MostPhotos)
{
}

Request MasksAtHand::masksNow(const Photo &photo, Effort effort, Answer answer)
{
    using Ready = RequestScheduler<std::optional<PhotoMasks>>;
    const QString key = CurrentEdit::keyOf(photo);
    const auto known = kept(key);
    const auto since = m_incompleteSince.constFind(key);
    const bool isDue = since != m_incompleteSince.cend() && Clock::now() - *since > Patience;
    if (!m_load || (known && (known->complete || !isDue || effort == Effort::LookUp)))
        return Ready::ready(known, std::move(answer));
    const auto waiting = effort == Effort::Urgent ? std::make_shared<Waiting>(this, photo) : nullptr;
    return m_load(photo.path, photo.rotation, effort,
                  [self = QPointer(this), photo, waiting, answer](const std::optional<PhotoMasks> &masks) {
                      if (!self)
                          return;
                      if (masks)
                          self->receive(*masks, photo);
                      answer(masks);
                  });
}

void MasksAtHand::receive(const PhotoMasks &masks, const Photo &photo)
{
    const QString key = CurrentEdit::keyOf(photo);
    if (allMasksFound(key))
        return;
    if (masks.complete)
        m_incompleteSince.remove(key);
    else
        m_incompleteSince.insert(key, Clock::now());
    m_masks.insert(key, masks, costOf(masks));
    if (key == m_currentKey)
        m_current = masks;
    Q_EMIT changed(photo.id);
}

std::optional<PhotoMasks> MasksAtHand::kept(const QString &key) const
{
    return m_current && key == m_currentKey ? m_current : m_masks.value(key);
}

void MasksAtHand::setCurrent(const QString &key)
{
    if (key == m_currentKey)
        return;
    if (m_current)
        m_masks.insert(m_currentKey, *m_current, costOf(*m_current));
    m_currentKey = key;
    m_current = m_masks.value(key);
}

bool MasksAtHand::allMasksFound(const QString &key) const
{
    const auto masks = kept(key);
    return masks && masks->complete;
}

EditMasks MasksAtHand::availableMasks(const Photo &photo, const PhotoEdit &edit, std::optional<LocalArea> overlay,
                                      const FaceTarget &target) const
{
    QList<LocalArea> areas = edit.maskedAreas();
    if (overlay && !areas.contains(*overlay))
        areas << *overlay;
    EditMasks masks;
    if (areas.isEmpty())
        return masks;
    if (areas.contains(LocalArea::Faces)) {
        for (const Face &face : photo.faces) {
            if (face.rect.width() * face.rect.height() >= SmallestFace)
                masks.faceRects << face.rect;
        }
    }
    const auto known = kept(CurrentEdit::keyOf(photo));
    masks.complete = known && known->complete;
    if (!known)
        return masks;
    for (const LocalArea area : areas) {
        if (const auto mask = known->mask(area))
            masks.areas.insert(area, *mask);
    }
    masks.faceRegions = known->faceRegions;
    if (overlay == LocalArea::Faces)
        masks.faceOverlay = target;
    return masks;
}

std::optional<LocalArea> MasksAtHand::areaAt(const Photo &photo, const QPointF &point) const
{
    const auto known = kept(CurrentEdit::keyOf(photo));
    if (!known || !QRectF(0, 0, 1, 1).contains(point))
        return {};
    for (const LocalArea area :
         {LocalArea::Faces, LocalArea::People, LocalArea::Vegetation, LocalArea::Subject, LocalArea::Sky}) {
        if (const auto mask = known->mask(area); mask && covers(mask->image, point))
            return area;
    }
    return known->subject ? std::optional(LocalArea::Background) : std::nullopt;
}

void MasksAtHand::forget(const QString &path)
{
    for (const QString &key : CurrentEdit::keysOf(path)) {
        m_masks.remove(key);
        m_incompleteSince.remove(key);
        if (key == m_currentKey)
            m_current.reset();
    }
}

void MasksAtHand::clear()
{
    m_masks.clear();
    m_current.reset();
    m_incompleteSince.clear();
}
