#include "Albums/Print/Typesetting.h"

#include <QFontDatabase>
#include <QFontMetricsF>
#include <QGlyphRun>
#include <QPaintEngine>
#include <QPainter>
#include <QRawFont>
#include <QTextBoundaryFinder>
#include <QTextLayout>
#include <algorithm>
#include <array>

// Qt rounds the width of each letter to 1/64 pixel, which adds up in small type: these pixels are too small for that.
static constexpr int PixelsPerPoint = 100;

namespace
{
// What a line may end with: words with the space behind them, and letters of languages that don't part their words.
QStringList piecesOf(const QString &text)
{
    const auto isWord = [](QChar letter) { return letter.category() == QChar::Letter_Other || letter.isSurrogate(); };
    QStringList pieces;
    QTextBoundaryFinder ends(QTextBoundaryFinder::Line, text);
    for (qsizetype from = 0, to = ends.toNextBoundary(); to > 0; to = ends.toNextBoundary()) {
        if (to < text.size() && !text[to - 1].isSpace() && !isWord(text[to - 1]) && !isWord(text[to]))
            continue;
        pieces.append(text.mid(from, to - from));
        from = to;
    }
    return pieces;
}

// A text in lines that are no wider than that.
QStringList linesOf(const QStringList &pieces, const QFontMetricsF &metrics, double width)
{
    QStringList lines{pieces.first()};
    for (const QString &piece : pieces.mid(1)) {
        const QString longer = lines.last() + piece;
        if (metrics.horizontalAdvance(longer.trimmed()) <= width)
            lines.last() = longer;
        else
            lines.append(piece);
    }
    for (QString &line : lines)
        line = line.trimmed();
    return lines;
}

double widthOf(const QStringList &lines, const QFontMetricsF &metrics)
{
    double width = 0;
    for (const QString &line : lines)
        width = std::max(width, metrics.horizontalAdvance(line));
    return width;
}

// As few lines as hold the text, but at most so many, and all about as long.
QStringList broken(const QString &text, const QFontMetricsF &metrics, double width, int most)
{
    const QStringList pieces = piecesOf(text);
    const qsizetype count = std::clamp<qsizetype>(linesOf(pieces, metrics, width).size(), 1, std::max(1, most));
    double narrow = 0, wide = metrics.horizontalAdvance(text) + 1;
    while (wide - narrow > PixelsPerPoint) {
        const double middle = (narrow + wide) / 2;
        (linesOf(pieces, metrics, middle).size() <= count ? wide : narrow) = middle;
    }
    return linesOf(pieces, metrics, wide);
}

// Emoji have several colours.
bool hasColors(const QString &text, const QFont &font)
{
    QTextLayout layout(text, font);
    layout.beginLayout();
    layout.createLine();
    layout.endLayout();
    return std::ranges::any_of(layout.glyphRuns(), [](const QGlyphRun &run) {
        return std::ranges::any_of(std::array{"CBLC", "COLR", "sbix"},
                                   [&](const char *table) { return !run.rawFont().fontTable(table).isEmpty(); });
    });
}

// A PDF has no type of several colours, only gaps: a line with such letters goes there as a picture. `scale`: points
// for each unit of the painter.
void paintLine(QPainter &painter, double baseline, const QString &text, const QFontMetricsF &metrics, double scale)
{
    const double width = metrics.horizontalAdvance(text), height = metrics.height();
    const QPointF start(-width / 2, baseline);
    if (painter.paintEngine()->type() != QPaintEngine::Pdf || !hasColors(text, painter.font()))
        return painter.drawText(start, text);
    const double dots = scale * 600 / 72; // as fine as printers are
    const QRectF area(start.x(), baseline - height, width, 1.5 * height);
    QImage picture((area.size() * dots).toSize().expandedTo({1, 1}), QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    QPainter type(&picture);
    type.setRenderHint(QPainter::Antialiasing);
    type.scale(picture.width() / area.width(), picture.height() / area.height());
    type.setFont(painter.font());
    type.drawText(start - area.topLeft(), text);
    type.end();
    painter.drawImage(area, picture);
}
} // namespace

QString Typesetting::fontFamily()
{
    static const QString family = [] {
        const int font = QFontDatabase::addApplicationFont(QStringLiteral(":/print/Gelasio-Regular.ttf"));
        return QFontDatabase::applicationFontFamilies(font).value(0);
    }();
    return family;
}

void Typesetting::paint(QPainter &painter, const PrintedLine &line)
{
    const QString text = line.text.simplified();
    if (text.isEmpty())
        return;
    // Other fonts have some emoji too, but in one colour.
    QFont font(QStringList{fontFamily(), QStringLiteral("Noto Color Emoji")});
    font.setHintingPreference(QFont::PreferNoHinting); // some desktops would make the letters wider
    font.setPixelSize(std::max(1, qRound(line.size * PixelsPerPoint)));
    const QFontMetricsF metrics(font);
    const QSizeF room = (line.turn == 0 ? line.area.size() : line.area.size().transposed()) * PixelsPerPoint;
    const double step = 1.2 * font.pixelSize(); // from line to line
    const QStringList lines = broken(text, metrics, room.width(), int(room.height() / step));
    const double scale = std::min(1., room.width() / widthOf(lines, metrics)) / PixelsPerPoint;
    painter.save();
    painter.translate(line.area.center());
    painter.rotate(line.turn);
    painter.scale(scale, scale);
    painter.setFont(font);
    double baseline = (metrics.ascent() - metrics.descent() - step * double(lines.size() - 1)) / 2;
    for (const QString &each : lines) {
        paintLine(painter, baseline, each, metrics, scale);
        baseline += step;
    }
    painter.restore();
}
