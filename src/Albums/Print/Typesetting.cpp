#include "Albums/Print/Typesetting.h"

#include <QFontDatabase>
#include <QFontMetricsF>
#include <QPainter>

// Qt rounds the width of each letter to 1/64 pixel, which adds up in small type: these pixels are too small for that.
static constexpr int PixelsPerPoint = 100;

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
    QFont font(fontFamily());
    font.setHintingPreference(QFont::PreferNoHinting); // some desktops would make the letters wider
    font.setPixelSize(std::max(1, qRound(line.size * PixelsPerPoint)));
    const QFontMetricsF metrics(font);
    const double width = metrics.horizontalAdvance(text);
    const double room = (line.turn == 0 ? line.area.width() : line.area.height()) * PixelsPerPoint;
    const double scale = std::min(1., room / width) / PixelsPerPoint;
    painter.save();
    painter.translate(line.area.center());
    painter.rotate(line.turn);
    painter.scale(scale, scale);
    painter.setFont(font);
    painter.drawText(QPointF(-width / 2, (metrics.ascent() - metrics.descent()) / 2), text);
    painter.restore();
}
