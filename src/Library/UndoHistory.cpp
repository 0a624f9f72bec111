#include "Library/UndoHistory.h"

#include "Platform/System/Threads.h"

namespace
{
constexpr qsizetype MostSteps = 200;
}

UndoHistory::UndoHistory(std::function<bool()> isPossible, QObject *parent)
    : QObject(parent), m_isPossible(std::move(isPossible))
{
}

quint64 UndoHistory::registerUndo(const QString &label, Action undo, Action redo, Follow follow)
{
    m_undo << Step{++m_lastNumber, label, std::move(undo), std::move(redo), std::move(follow)};
    // A step may hold a whole folder's decisions: they go in the background.
    if (m_undo.size() > MostSteps)
        Threads::dispose(m_undo.takeFirst());
    if (!m_redo.isEmpty())
        Threads::dispose(std::exchange(m_redo, {}));
    Q_EMIT changed();
    return m_lastNumber;
}

void UndoHistory::forget(quint64 step)
{
    if (remove(step))
        Q_EMIT forgotten(step);
}

void UndoHistory::forgetEmpty(quint64 step)
{
    if (remove(step))
        Q_EMIT emptyForgotten(step);
}

bool UndoHistory::remove(quint64 step)
{
    const auto isStep = [step](const Step &other) { return other.number == step; };
    if (m_undo.removeIf(isStep) + m_redo.removeIf(isStep) == 0)
        return false;
    Q_EMIT changed();
    return true;
}

void UndoHistory::clear()
{
    Threads::dispose(std::make_pair(std::exchange(m_undo, {}), std::exchange(m_redo, {})));
    Q_EMIT changed();
}

void UndoHistory::followNames(const RenamedPhotos &renamed) const
{
    for (const QList<Step> *steps : {&m_undo, &m_redo}) {
        for (const Step &step : *steps) {
            if (step.follow)
                step.follow(renamed);
        }
    }
}

void UndoHistory::setCovered(bool isCovered)
{
    if (std::exchange(m_covered, isCovered ? m_lastNumber : 0) != m_covered)
        Q_EMIT changed();
}

void UndoHistory::undo()
{
    if (!m_isPossible() || !canUndo())
        return;
    const Step step = m_undo.takeLast();
    m_redo << step;
    step.undo();
    Q_EMIT changed();
    Q_EMIT undone(step.number);
}

void UndoHistory::redo()
{
    if (!m_isPossible() || !canRedo())
        return;
    const Step step = m_redo.takeLast();
    m_undo << step;
    step.redo();
    Q_EMIT changed();
    Q_EMIT redone(step.number);
}
