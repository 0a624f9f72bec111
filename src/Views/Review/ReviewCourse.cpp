#include "Views/Review/ReviewCourse.h"

#include "Library/Library.h"
#include "Library/Review/ConfidentRest.h"
#include "Library/Review/GuidedReview.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/UndoHistory.h"

#include <cmath>

using namespace std::chrono_literals;

void ReviewCourse::setLibrary(Library *library)
{
    if (library == m_library)
        return;
    m_library = library;
    connect(library->review(), &GuidedReview::changed, this, &ReviewCourse::follow);
    // The ratings of many photos are taken back a moment after the review has heard of it.
    connect(library->photos(), &PhotoStore::published, this, &ReviewCourse::follow);
    connect(library->review(), &GuidedReview::questionCountChanged, this, &ReviewCourse::changed);
    connect(library->undoHistory(), &UndoHistory::changed, this, &ReviewCourse::changed);
    follow();
}

void ReviewCourse::follow()
{
    const auto &session = m_library->review()->session();
    const qint64 at = session && session->lastAnswer ? session->lastAnswer->at.toMSecsSinceEpoch() : 0;
    if (at != m_noted) {
        m_noted = at;
        m_hide.after(4s, [this] { closeAnswer(); });
    }
    // Once on show, the rest stays until the user is done with it, also when nothing of it is a suggestion any more.
    if (m_library->review()->currentStep())
        m_stage = Questions;
    else if (!session || session->restChecked || (m_stage != Rest && !m_library->confidentRest()->isRestOpen()))
        m_stage = Finished;
    else
        m_stage = Rest;
    Q_EMIT changed();
}

void ReviewCourse::closeAnswer()
{
    m_hide.cancel();
    Q_EMIT changed();
}

QString ReviewCourse::section() const
{
    const ReviewStep *step = m_library ? m_library->review()->currentStep() : nullptr;
    return step ? step->title() : QString();
}

double ReviewCourse::progress() const
{
    return m_library && m_library->review()->session() ? m_library->review()->session()->progress() : 1;
}

QString ReviewCourse::remaining() const
{
    const auto *session = m_library && m_library->review()->session() ? &*m_library->review()->session() : nullptr;
    const int left = session ? int(session->steps.size()) - session->index : 0;
    if (left < 1)
        return tr("Done");
    const auto seconds = session->timeLeft();
    if (!seconds)
        return tr("%n question(s) to go", nullptr, left);
    if (*seconds < 60)
        return tr("Less than a minute left");
    constexpr int most = 15; // a longer forecast means nothing
    const int minutes = static_cast<int>(std::ceil(*seconds / 60));
    return minutes > most ? tr("> %1 min left · %2 to go").arg(most).arg(left)
                          : tr("About %1 min left · %2 to go").arg(minutes).arg(left);
}

bool ReviewCourse::canGoBack() const
{
    return m_library && m_library->review()->canGoBack();
}

QString ReviewCourse::answer() const
{
    return m_library && m_hide.isWaiting() && m_library->review()->currentStep() &&
                   m_library->review()->undoesLastAnswer()
               ? m_library->review()->session()->lastAnswer->text
               : QString();
}

int ReviewCourse::answered() const
{
    return m_library ? m_library->review()->answeredCount() : 0;
}

int ReviewCourse::skipped() const
{
    return m_library && m_library->review()->session() ? int(m_library->review()->session()->skipped.size()) : 0;
}

int ReviewCourse::minutes() const
{
    if (!m_library || !m_library->review()->session())
        return 1;
    const qint64 seconds = m_library->review()->session()->started.secsTo(QDateTime::currentDateTime());
    return std::max(1, static_cast<int>(std::lround(double(seconds) / 60)));
}

QList<int> ReviewCourse::given() const
{
    const QMap<int, int> counts = m_library ? m_library->review()->given() : QMap<int, int>();
    QList<int> given;
    for (int stars = 0; stars <= 5; ++stars)
        given.append(counts.value(stars));
    return given;
}
