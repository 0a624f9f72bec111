#pragma once

#include <QColor>
#include <QImage>
#include <QString>

// The drawings of the icon family.
namespace IconDrawing
{
// In one colour; a null image for a name that has no drawing. Safe from every thread.
QImage draw(const QString &name, int pixels, const QColor &color);
} // namespace IconDrawing
