#pragma once

#include <QString>

class Library;

// What single keys do to the photos on show.
namespace KeyCommands
{
// Looks the text of a key press up as it is, then in lower case: "F" and "f" differ, "P" is "p". False when no command
// has the key, or the command doesn't apply where the user is now.
bool run(Library &library, const QString &text);
} // namespace KeyCommands
