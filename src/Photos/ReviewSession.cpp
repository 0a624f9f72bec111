#include "ReviewSession.h"

#include <QCoreApplication>
#include <algorithm>

QString ReviewStep::title() const
{
    switch (kind) {
    case Kind::Solo:
        return QCoreApplication::translate("ReviewStep", "Uncertain photos");
    case Kind::Group:
        return QCoreApplication::translate("ReviewStep", "Close calls");
    case Kind::Reject:
        break;
    }
    return QCoreApplication::translate("ReviewStep", "Borderline rejects");
}

const ReviewStep *ReviewSession::current() const
{
    return index >= 0 && index < steps.size() ? &steps[index] : nullptr;
}

ReviewSession::GroupStage ReviewSession::stage() const
{
    return !picked.best ? GroupStage::Best : !picked.stars ? GroupStage::Stars : GroupStage::Second;
}

std::optional<double> ReviewSession::timeLeft() const
{
    constexpr qsizetype window = 12;
    const qsizetype count = answerTimes.size();
    if (count < 3)
        return {};
    const qsizetype first = std::max<qsizetype>(0, count - window);
    const double mean =
        answerTimes[first].msecsTo(answerTimes.last()) / 1000.0 / static_cast<double>(count - first - 1);
    return mean * static_cast<double>(std::max<qsizetype>(0, steps.size() - index));
}

double ReviewSession::progress() const
{
    return steps.isEmpty() ? 1
                           : static_cast<double>(answered.size() + skipped.size()) / static_cast<double>(steps.size());
}

void ReviewSession::followNames(const RenamedPhotos &renamed)
{
    for (ReviewStep &step : steps)
        renamed.follow(step.photoIDs);
    renamed.follow(picked.best);
    renamed.follow(picked.manualStars);
    renamed.follow(picked.focusedShot);
    renamed.follow(restOpen);
}
