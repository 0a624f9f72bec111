#pragma once

#include "Platform/System/FolderRights.h"

#include <functional>

class UserPrompts;

// Helps the user to open a folder whose permissions keep them out.
namespace AccessHelp
{
// What is missing, in words.
QString text(const FolderRights &rights);
// Offers what helps: to give the right, where the folder is the user's own, or else the command for whoever may.
// given() comes after that changed anything.
void offer(const FolderRights &rights, UserPrompts *prompts, const std::function<void()> &given);
} // namespace AccessHelp
