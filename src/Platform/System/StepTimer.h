#pragma once

#include <QString>

// A developer's trace of how long the steps of a user action take, on standard error. Silent unless the environment
// variable PICKFRAME_TIMING is 1. Safe from every thread.
namespace StepTimer
{
bool isEnabled();
void enable();

// A user action begins.
void click(const QString &label);
// The same without a word.
void restart();
// A step has ended: the time since the step before it.
void mark(const QString &label);
// Something beside the steps has ended: the time since the action began.
void done(const QString &label);
// The same, for what happens many times: only the first one of each action is told.
void doneOnce(const QString &label);
} // namespace StepTimer
