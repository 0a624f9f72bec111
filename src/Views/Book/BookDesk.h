#pragma once

#include "Albums/BookModel.h"
#include "Views/Book/BookPhoto.h"

#include <QPointer>
#include <QtQml/qqmlregistration.h>

// What the editor of a book and the panel beside it ask about the open spread.
class BookDesk : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(BookModel *model READ model WRITE setModel NOTIFY changed)
    // The two pages that lie open, -1 where there is none.
    Q_PROPERTY(int leftPage READ leftPage NOTIFY changed)
    Q_PROPERTY(int rightPage READ rightPage NOTIFY changed)
    // The one of them that commands for a page mean.
    Q_PROPERTY(int page READ page NOTIFY changed)
    // The photo in the selected place.
    Q_PROPERTY(BookPhoto selected READ selected NOTIFY changed)
    Q_PROPERTY(BookPhoto cover READ cover NOTIFY changed)

public:
    using QObject::QObject;

    BookModel *model() const { return m_model; }
    void setModel(BookModel *model);
    int leftPage() const { return spread().left.value_or(-1); }
    int rightPage() const { return spread().right.value_or(-1); }
    int page() const;
    BookPhoto selected() const { return m_model ? photoIn(m_model->selectedSlot()) : BookPhoto(); }
    double selectedAspect() const;
    BookPhoto cover() const;

    // What lies in a place, as its crop shows it.
    Q_INVOKABLE BookPhoto photoIn(SlotRef place) const;
    // Whether the selected place lies on the open spread: turning the pages leaves it selected.
    Q_INVOKABLE bool isSelectionInSight() const;
    // Where a photo goes that isn't dropped anywhere: the selected place, or else the first empty one of the spread.
    Q_INVOKABLE SlotRef freePlace() const;
    // Takes the selected photo off its page. One that isn't in sight is shown first, not taken off unseen.
    Q_INVOKABLE void removeSelected();
    Q_INVOKABLE void deselect();
    // The part of the selected photo that its place shows, in shares of the photo, for a photo of that shape.
    Q_INVOKABLE QRectF shownPart(double aspect) const;
    // Selects the next or the previous place of the spread, and begins anew after the last.
    Q_INVOKABLE void selectNext(int step);
    Q_INVOKABLE void turn(int spreads);
    Q_INVOKABLE void show(int page);

Q_SIGNALS:
    void changed();

private:
    Book::Spread spread() const;
    BookPhoto photoOf(const std::optional<BookSlot> &slot) const;

    QPointer<BookModel> m_model;
};
