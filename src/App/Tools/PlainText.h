#pragma once

#include "Files/Metadata/MetadataWriter.h"

#include <QElapsedTimer>

// How the modes that print lines for people to read say things.
namespace PlainText
{
// A line to the standard output, at once; or the reason of a failure to standard error.
void say(const QString &line);
void complain(const QString &line);
QString of(const MetadataWriter::Outcome &outcome);
QString of(const Tone &tone);
QString of(const std::optional<Crop> &crop);

template <typename Work>
double milliseconds(Work work)
{
    QElapsedTimer timer;
    timer.start();
    work();
    return double(timer.nsecsElapsed()) / 1e6;
}
} // namespace PlainText
