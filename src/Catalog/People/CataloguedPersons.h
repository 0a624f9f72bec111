#pragma once

#include "Engine/Scoring/BurstPersonEvidence.h"
#include "Platform/System/MountTable.h"

// What the people index of this catalog knows of the faces in a burst. May outlive everything else.
BurstPersonEvidence cataloguedPersons(const QString &directory, const std::function<MountTable()> &mounts);
