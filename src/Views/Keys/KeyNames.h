#pragma once

#include <QStringList>

class QKeyEvent;

// Keys are written as QKeySequence writes them: "P", "Shift+F", "Left", "Ctrl+Z".
namespace KeyNames
{
// As people read them, in their language: "⇧F", "←", "Ctrl+Z"; several digits in a row as "1–5".
QString shown(const QStringList &keys);
// What a key press may be called in the table of commands, the closest name first.
QStringList namesOf(const QKeyEvent &press);
// Whether it is one name of a key, spelled as it comes from the keyboard.
bool isName(const QString &key);
// With Ctrl, Alt or Meta: such a key is never a letter that somebody writes.
bool hasModifier(const QString &key);
} // namespace KeyNames
