#pragma once

#include "Edits/PhotoEdit.h"
#include "Rendering/Drawing/Steps.h"

#include <functional>

// The looks as tables of colours. Those that were used lately are kept.
namespace LookCube
{
Drawing::Cube of(const BlackWhite &look);
Drawing::Cube of(const ColorGrade &look, bool protectSkin);
// `key` names all that the mapping depends on; colours are as pixels have them.
Drawing::Cube data(const QString &key, const std::function<ColorTriple(const ColorTriple &)> &map);
} // namespace LookCube
