#pragma once

#include "Photos/ReviewSession.h"
#include "Platform/System/Threads.h"

#include <QObject>

class PhotoStore;
class TasteStatus;

// The questions that a new review would ask now.
class ReviewOutlook : public QObject
{
    Q_OBJECT
public:
    struct Questions {
        QList<ReviewStep> steps;
        bool hasRest = false; // confident suggestions, which nobody is asked about
    };
    ReviewOutlook(PhotoStore *photos, const TasteStatus *taste, QObject *parent = nullptr);

    // Answers on the main thread, unless it is cancelled.
    void build(std::function<void(const Questions &)> done) { build(m_building, std::move(done)); }
    void cancel() { m_building.cancel(); }
    // Follows the decisions a moment later.
    int count() const { return m_count; }

Q_SIGNALS:
    void countChanged();

private:
    void build(Task &task, std::function<void(const Questions &)> done);
    void countAgain();

    PhotoStore *const m_photos;
    const TasteStatus *const m_taste;
    int m_count = 0;
    DelayedCall m_countSoon;
    Task m_counting;
    Task m_building;
};
