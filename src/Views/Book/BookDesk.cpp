#include "Views/Book/BookDesk.h"

#include "Albums/SlotCrop.h"
#include "Views/Book/PageBleed.h"

void BookDesk::setModel(BookModel *model)
{
    if (model == m_model)
        return;
    if (m_model)
        m_model->disconnect(this);
    m_model = model;
    if (m_model) {
        connect(m_model, &BookModel::bookChanged, this, &BookDesk::changed);
        connect(m_model, &BookModel::photosChanged, this, &BookDesk::changed);
        connect(m_model, &BookModel::spreadChanged, this, &BookDesk::changed);
        connect(m_model, &BookModel::selectedSlotChanged, this, &BookDesk::changed);
        connect(m_model, &BookModel::currentPageChanged, this, &BookDesk::changed);
    }
    Q_EMIT changed();
}

Book::Spread BookDesk::spread() const
{
    const QList<Book::Spread> spreads = m_model && m_model->book() ? m_model->book()->spreads() : QList<Book::Spread>();
    return m_model ? spreads.value(m_model->spread()) : Book::Spread();
}

int BookDesk::page() const
{
    const Book::Spread open = spread();
    const int current = m_model ? m_model->currentPage() : -1;
    if (current >= 0 && (open.left == current || open.right == current))
        return current;
    return open.right.value_or(open.left.value_or(-1));
}

BookPhoto BookDesk::photoOf(const std::optional<BookSlot> &slot) const
{
    const AlbumPhoto *photo = m_model->photos().find(slot);
    return photo ? BookPhoto(*photo, *slot) : BookPhoto();
}

BookPhoto BookDesk::photoIn(SlotRef place) const
{
    return m_model ? photoOf(m_model->slot(place)) : BookPhoto();
}

double BookDesk::selectedAspect() const
{
    const SlotRef slot = m_model ? m_model->selectedSlot() : SlotRef();
    const QRectF place = slot.isValid() ? m_model->slotRects(slot.page).value(slot.slot) : QRectF();
    const QRectF area = PageBleed::area(place, m_model ? m_model->format() : BookFormat(), Book::isRight(slot.page));
    return area.height() > 0 ? area.width() / area.height() : selected().aspect;
}

QRectF BookDesk::shownPart(double aspect) const
{
    const BookPhoto photo = selected();
    return SlotCrop::shown(aspect, selectedAspect(), photo.zoom, photo.focus);
}

BookPhoto BookDesk::cover() const
{
    return m_model && m_model->book() ? photoOf(m_model->book()->cover) : BookPhoto();
}

bool BookDesk::isSelectionInSight() const
{
    const SlotRef slot = m_model ? m_model->selectedSlot() : SlotRef();
    return slot.isValid() && (slot.page == leftPage() || slot.page == rightPage());
}

SlotRef BookDesk::freePlace() const
{
    if (isSelectionInSight())
        return m_model->selectedSlot();
    for (const int page : {leftPage(), rightPage()}) {
        for (int i = 0; page >= 0 && i < m_model->slotRects(page).size(); ++i) {
            if (!m_model->slot({page, i}))
                return {page, i};
        }
    }
    return {};
}

void BookDesk::removeSelected()
{
    if (isSelectionInSight())
        m_model->clear(m_model->selectedSlot());
    else if (m_model && m_model->selectedSlot().isValid())
        show(m_model->selectedSlot().page);
}

void BookDesk::deselect()
{
    if (m_model)
        m_model->setSelectedSlot({});
}

void BookDesk::selectNext(int step)
{
    QList<SlotRef> places;
    for (const int page : {leftPage(), rightPage()}) {
        for (int i = 0; page >= 0 && i < m_model->slotRects(page).size(); ++i)
            places.append({page, i});
    }
    if (places.isEmpty())
        return;
    const qsizetype now = places.indexOf(m_model->selectedSlot());
    const qsizetype from = now >= 0 ? now : step > 0 ? -1 : 0;
    m_model->setSelectedSlot(places[(from + step + places.size()) % places.size()]);
}

void BookDesk::turn(int spreads)
{
    if (m_model)
        m_model->setSpread(std::clamp(m_model->spread() + spreads, 0, std::max(0, m_model->spreadCount() - 1)));
}

void BookDesk::show(int page)
{
    if (m_model && page >= 0)
        m_model->setSpread((page + 1) / 2);
}
