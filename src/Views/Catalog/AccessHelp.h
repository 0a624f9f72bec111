#pragma once

#include "Platform/System/FolderRights.h"

#include <functional>

class UserPrompts;

// Helps the user to open a folder whose permissions keep them out.
namespace AccessHelp
{
// What is missing, in words.
QString text(const FolderRights &rights);
// Waits for the disk, but not for a drive that has stopped answering: that one counts as gone.
FolderRights rightsOf(const QString &folder);
// Looks at the folder and offers what helps: to give the right, where it is the user's own, or else the command for
// whoever may. given() comes when it can be read, or is to be looked at again.
void offer(const QString &folder, UserPrompts *prompts, const std::function<void()> &given);
} // namespace AccessHelp
