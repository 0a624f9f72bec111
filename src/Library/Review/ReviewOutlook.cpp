#include "Library/Review/ReviewOutlook.h"

#include "Library/Decisions/TasteStatus.h"
#include "Library/Shown/PhotoStore.h"
#include "Photos/ReviewQuestions.h"

#include <algorithm>

ReviewOutlook::ReviewOutlook(PhotoStore *photos, const TasteStatus *taste, QObject *parent)
    : QObject(parent), m_photos(photos), m_taste(taste)
{
    const auto countSoon = [this] { m_countSoon.after(std::chrono::milliseconds(300), [this] { countAgain(); }); };
    connect(photos, &PhotoStore::decisionsRevisionChanged, this, countSoon);
    connect(photos, &PhotoStore::published, this, countSoon);
    connect(taste, &TasteStatus::changed, this, countSoon);
}

void ReviewOutlook::build(Task &task, std::function<void(const Questions &)> done)
{
    const PhotoIndexes &indexes = m_photos->indexes();
    const auto build = [photos = m_photos->list(), bursts = indexes.members, medians = indexes.medians,
                        taste = m_taste->weight()](auto) {
        return Questions{ReviewQuestions::build(photos, bursts, medians, taste),
                         std::any_of(photos.begin(), photos.end(), ReviewQuestions::isRest)};
    };
    task.start(Threads::pool(Urgency::User), build, std::move(done));
}

void ReviewOutlook::countAgain()
{
    build(m_counting, [this](const Questions &questions) {
        m_count = int(questions.steps.size());
        Q_EMIT countChanged();
    });
}
