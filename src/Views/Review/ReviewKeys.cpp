#include "Views/Review/ReviewKeys.h"

#include "Library/Decisions/Decisions.h"
#include "Library/Library.h"
#include "Library/Review/ConfidentRest.h"
#include "Library/Review/GroupQuestions.h"
#include "Library/Review/GuidedReview.h"
#include "Library/Shown/FaceZoom.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/Shown/ViewState.h"
#include "Views/Review/EarlyPresses.h"
#include "Views/Review/RatedBefore.h"

#include <QKeySequence>
#include <QSet>
#include <algorithm>

namespace
{
using Stage = ReviewSession::GroupStage;

struct Press {
    Qt::Key key;
    bool shift;
};

// A press, and what the rules ask of the moment in which it comes.
struct Now {
    Library &library;
    GuidedReview &review = *library.review();
    GroupQuestions &burst = *library.groupQuestions();
    ConfidentRest &others = *library.confidentRest();
    ViewState &view = *library.view();
    FaceZoom &faces = *library.faceZoom();
    const Press press;
    RatedBefore *rated;
    const ReviewSession session = *review.session(); // as it was before the rule
    const ReviewStep *step = session.current();
    const bool group = step && step->kind == ReviewStep::Kind::Group;
    const QString shot = session.picked.focusedShot.value_or(QString());
    const QString rest = session.restOpen.value_or(QString());

    bool is(int key) const { return press.key == key; }
    bool isAtEnd() const { return !step && rest.isEmpty(); }
    bool isReturn() const { return is(Qt::Key_Return) || is(Qt::Key_Enter); }
    bool isFlag() const { return is(Qt::Key_P) || is(Qt::Key_X) || is(Qt::Key_U); }
    int digit() const { return press.key > Qt::Key_0 && press.key <= Qt::Key_9 ? press.key - Qt::Key_0 : 0; }
    bool isStars() const { return digit() >= 1 && digit() <= 5; }
    bool showsFaces() const { return view.loupeZoomed() || view.faceGrid(); }
    // The shot that has this number on the screen; those that are gone have none.
    QString numbered() const
    {
        QStringList shots = group ? step->photoIDs : QStringList();
        shots.removeIf([this](const QString &id) { return !library.photos()->photo(id); });
        return shots.value(digit() - 1);
    }
    // The photo that P, X and U are for.
    QString target() const
    {
        return !rest.isEmpty() ? rest : group ? shot : step ? step->photoIDs.value(0) : QString();
    }
};

void choose(const Now &now, const QString &shot)
{
    if (now.session.picked.best)
        now.burst.reviewPickSecond(shot);
    else
        now.burst.reviewPickBest(shot);
}

void flag(const Now &now)
{
    if (now.is(Qt::Key_U))
        now.library.decisions()->setFlagOf(now.target(), FlagMark::None);
    else
        now.library.decisions()->toggleFlag(now.target(), now.is(Qt::Key_P) ? FlagMark::Pick : FlagMark::Reject);
}

struct Rule {
    bool (*fits)(const Now &now);
    void (*act)(const Now &now);
};

#define WHEN(condition) [](const Now &now) -> bool { return condition; }
#define DO(action) [](const Now &now) { action; }
const Rule rules[] = {
    // A photo to compare with is large.
    {WHEN((now.is(Qt::Key_Escape) || now.is(Qt::Key_Space)) && now.rated && !now.rated->large().path.isEmpty()),
     DO(now.rated->close())},
    {WHEN(now.is(Qt::Key_C) && !now.group && now.rated), DO(now.rated->setOpen(!now.rated->isOpen()))},

    // Escape leaves what was entered last.
    {WHEN(now.is(Qt::Key_Escape) && !now.rest.isEmpty()), DO(now.others.reviewOpenRest({}))},
    {WHEN(now.is(Qt::Key_Escape) && !now.shot.isEmpty()), DO(now.burst.reviewFocusShot({}))},
    {WHEN(now.is(Qt::Key_Escape) && now.showsFaces()), DO(now.faces.setFacesMode(false))},
    {WHEN(now.is(Qt::Key_Escape)), DO(now.review.exitReview())},

    // Looking closer.
    {WHEN(now.is(Qt::Key_Space) && !now.rest.isEmpty()), DO(now.faces.toggleFaceZoom())},
    {WHEN(now.is(Qt::Key_Space) && now.step), DO(now.faces.setFacesMode(!now.showsFaces()))},
    {WHEN(now.is(Qt::Key_Backtab) || (now.is(Qt::Key_Tab) && now.press.shift)), DO(now.faces.nextFace(-1))},
    {WHEN(now.is(Qt::Key_Tab)), DO(now.faces.nextFace(1))},
    {WHEN(now.is(Qt::Key_A) && now.group && now.showsFaces()), DO(now.faces.toggleAllFaces())},

    // From question to question, from shot to shot.
    {WHEN(now.is(Qt::Key_Left) && now.press.shift), DO(now.review.reviewBack())},
    {WHEN(now.is(Qt::Key_Left)), DO(now.burst.reviewMoveFocus(-1))},
    {WHEN(now.is(Qt::Key_Right) && !now.press.shift), DO(now.burst.reviewMoveFocus(1))},
    {WHEN(now.is(Qt::Key_S) && now.step), DO(now.review.reviewSkip())},

    // Answers.
    {WHEN(now.isReturn() && now.group && !now.shot.isEmpty() && now.session.stage() != Stage::Stars),
     DO(now.burst.reviewFocusShot({}); choose(now, now.shot))},
    {WHEN(now.isReturn() && now.step), DO(now.review.reviewAccept())},
    {WHEN(now.isFlag() && !now.target().isEmpty()), DO(flag(now))},
    {WHEN(now.is(Qt::Key_B) && now.group && now.session.stage() == Stage::Best && now.step->photoIDs.size() == 2),
     DO(now.burst.reviewBothBest())},
    {WHEN(now.isStars() && !now.shot.isEmpty()), DO(now.burst.reviewRate(now.shot, now.digit()))},
    {WHEN(now.shot.isEmpty() && now.session.stage() != Stage::Stars && !now.numbered().isEmpty()),
     DO(choose(now, now.numbered()))},
    {WHEN(now.isStars() && now.group && now.session.stage() == Stage::Stars),
     DO(now.burst.reviewGroupStars(now.digit()))},
    {WHEN(now.isStars() && now.step && !now.group), DO(now.review.reviewAnswer(now.digit()))},
};
#undef WHEN
#undef DO

// What decides about photos.
bool isAnswer(const Now &now)
{
    return now.step && (now.isReturn() || now.isFlag() || now.digit() > 0 || now.is(Qt::Key_B) || now.is(Qt::Key_S));
}

// What the pages after the last question know, and which of it decides something.
bool isForTheEnd(const Now &now)
{
    static const QSet<int> keys = {Qt::Key_Return,   Qt::Key_Enter, Qt::Key_S,    Qt::Key_Tab,
                                   Qt::Key_Backtab,  Qt::Key_Up,    Qt::Key_Down, Qt::Key_PageUp,
                                   Qt::Key_PageDown, Qt::Key_Home,  Qt::Key_End};
    return now.isAtEnd() && keys.contains(now.press.key);
}

bool decidesAtEnd(const Now &now)
{
    return now.isReturn() || now.is(Qt::Key_S);
}
} // namespace

RatedBefore *ReviewKeys::rated() const
{
    return m_rated;
}

void ReviewKeys::setRated(RatedBefore *rated)
{
    m_rated = rated;
    Q_EMIT changed();
}

EarlyPresses *ReviewKeys::early() const
{
    return m_early;
}

void ReviewKeys::setEarly(EarlyPresses *early)
{
    m_early = early;
    Q_EMIT changed();
}

// Its second press was no answer to what the first one led to. Another key is: who knows the stars gives them at once.
bool ReviewKeys::isPressedTwice(int key) const
{
    return key == m_lastChoice && m_sinceChoice.isValid() && m_sinceChoice.elapsed() < EarlyPresses::Glance;
}

bool ReviewKeys::press(const QString &name)
{
    if (!m_library || !m_library->review()->isRunning())
        return false;
    const QKeyCombination key = QKeySequence::fromString(name, QKeySequence::PortableText)[0];
    const Press press{key.key(), key.keyboardModifiers().testFlag(Qt::ShiftModifier)};
    const Now now{.library = *m_library, .press = press, .rated = m_rated};
    if (isForTheEnd(now)) {
        // Who answers quickly presses a key once more than there are questions: that doesn't decide about all the rest.
        if (!decidesAtEnd(now) || !m_early || !m_early->isTooSoon())
            Q_EMIT pressedAtEnd(name);
        return true;
    }
    // A key pressed twice answers one question.
    if (isAnswer(now) && (m_isUnseen || (m_early && m_early->isUnseen()) || isPressedTwice(press.key)))
        return true;
    const auto *rule =
        std::find_if(std::begin(rules), std::end(rules), [&](const Rule &rule) { return rule.fits(now); });
    if (rule != std::end(rules)) {
        rule->act(now);
        const auto &session = m_library->review()->session();
        if (session && session->stage() != now.session.stage()) {
            m_lastChoice = press.key;
            m_sinceChoice.start();
        }
        return true;
    }
    return now.isReturn();
}
