#pragma once

#include "App/Tools/Command.h"

#include <QObject>

// Short texts from one process to a running program that traces its steps (PICKFRAME_TIMING=1), which does what they
// say: measurements without a hand on the mouse. They go over the session bus as the signal
// com.harvlet.quirn.timing.click.
namespace TimingClick
{
// Sends what stands behind the mode, options left out. Nobody has to be listening.
int send(const Command &command);
// Calls a slot of the receiver with each text, on its thread.
void listen(QObject *receiver, const char *slot);
} // namespace TimingClick
