#pragma once

#include <QStringList>

// Where the trained networks lie: files made by tools/models, installed with the program.
namespace ModelFiles
{
// Where to look, first one first. The folder that PICKFRAME_NATIVE_MODELS names hides the others.
QStringList folders();
// The model's file in the first folder that has it, or an empty text.
QString find(const QString &name, const QStringList &folders);
} // namespace ModelFiles
