#pragma once

#include "Photos/ReviewSession.h"
#include "Platform/System/Threads.h"

#include <QObject>

class PhotoStore;

// The questions that a new review would ask now.
class ReviewOutlook : public QObject
{
    Q_OBJECT
public:
    struct Questions {
        QList<ReviewStep> steps;
        bool hasRest = false; // confident suggestions, which nobody is asked about
    };
    explicit ReviewOutlook(PhotoStore *photos, QObject *parent = nullptr);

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

    PhotoStore *m_photos;
    int m_count = 0;
    DelayedCall m_countSoon;
    Task m_counting;
    Task m_building;
};
