#pragma once

#include <QList>
#include <optional>

// Two networks look at eyes. One says whether they are open, 0 to 1; it is sure of too much. The other says how far,
// about 0 when closed and 1 when wide open, and mends what the first one has plainly wrong.
namespace Eyes
{
// Open eyes that the first network takes for closed ones count as unsure.
std::optional<double> open(std::optional<double> said, std::optional<double> opening);
// Half-closed eyes pass for open ones, and lowered or laughing eyes for closed ones, until others of the same person
// are there to compare with. `others` says how far those are open. Only eyes that were closed end as closed: when they
// are usually wider open, or without others plainly shut.
double openBeside(double open, double opening, QList<double> others);
} // namespace Eyes
