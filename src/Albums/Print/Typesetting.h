#pragma once

#include <QFont>
#include <QRectF>
#include <QString>

class QPainter;

// A text of a book. All lengths are in points.
struct PrintedLine {
    QString text;
    QRectF area; // it stands in its middle: on more lines when it is too long and there is room for them, else smaller
    double size = 12;
    double turn = 0; // degrees clockwise, for the spine of a cover

    bool operator==(const PrintedLine &) const = default;
};

// Sets the type of books, on the screen as on paper. Safe from every thread.
namespace Typesetting
{
// On a painter that counts in points.
void paint(QPainter &painter, const PrintedLine &line);
// Which comes with the program, so that a book looks the same wherever it is printed.
QString fontFamily();
} // namespace Typesetting
