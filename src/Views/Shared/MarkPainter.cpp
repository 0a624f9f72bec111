/*
 * Builds mark images in the colours and type of a theme that lives in QML. The public methods turn
 * a photo, an icon or a text into parts, a ground, a padding and a key; draw() measures the parts,
 * paints them from left to right on a capsule and keeps the result under the key and the scale.
 * dot() paints its circle directly and keeps nothing. When the theme changes its stage or font
 * family, the kept images are dropped and changed() tells listeners to ask again. Sizes are in
 * points, which scale turns into pixels.
 */
#include "Views/Shared/MarkPainter.h"

#include "Views/Controls/IconDrawing.h"

#include <QFontMetricsF>
#include <QPainter>
#include <QQmlComponent>
#include <QQmlEngine>
#include <cmath>

// The painter is stored as a dynamic property of the engine, so later calls with the same engine
// find it again. The engine is also its parent and deletes it.
MarkPainter *MarkPainter::of(QQmlEngine *engine)
{
    constexpr auto name = "markPainter";
    auto *painter = qobject_cast<MarkPainter *>(engine->property(name).value<QObject *>());
    if (!painter) {
        painter = new MarkPainter(engine);
        engine->setProperty(name, QVariant::fromValue<QObject *>(painter));
    }
    return painter;
}

MarkPainter::MarkPainter(QQmlEngine *engine) : QObject(engine)
{
    // A singleton written in QML can only be reached from there.
    QQmlComponent finder(engine);
    finder.setData("import QtQml\nimport Quirn.Controls\nQtObject { readonly property QtObject theme: Theme }", {});
    // Only this helper object dies at the end of the constructor; the singleton it points to
    // belongs to the engine, so m_theme stays valid.
    const std::unique_ptr<QObject> found(finder.create());
    m_theme = found ? found->property("theme").value<QObject *>() : nullptr;
    if (!m_theme) {
        qWarning("No theme for the marks of photos: %s", qUtf8Printable(finder.errorString()));
        // Without a theme, color() gives gray and font() an empty family, so marks can still be
        // drawn.
        return;
    }
    const QMetaObject *type = m_theme->metaObject();
    const QMetaMethod changed = metaObject()->method(metaObject()->indexOfSignal("changed()"));
    for (const char *property : {"blackStage", "family"}) {
        const int index = type->indexOfProperty(property);
        if (index >= 0)
            connect(m_theme, type->property(index).notifySignal(), this, changed);
    }
    // Connected in the constructor, hence before any outside listener. Direct connections run in
    // the order they were made, so the cache is already empty when a view asks for its marks
    // again.
    connect(this, &MarkPainter::changed, this, [this] { m_drawn.clear(); });
}

QColor MarkPainter::color(const char *name) const
{
    if (!m_theme)
        return Qt::gray;
    const QVariant own = m_theme->property(name);
    const QObject *night = m_theme->property("night").value<QObject *>();
    // The theme's own property wins; its night tones are asked only for names that it doesn't have
    // itself.
    return (own.isValid() || !night ? own : night->property(name)).value<QColor>();
}

QFont MarkPainter::font(double size, QFont::Weight weight) const
{
    QFont font(m_theme ? m_theme->property("family").toString() : QString());
    // QFont takes only pixel sizes above zero, so tiny sizes end up at 1.
    font.setPixelSize(std::max(1, int(std::round(size))));
    font.setWeight(weight);
    return font;
}

QImage MarkPainter::draw(const QString &key, const QList<Part> &parts, const QColor &ground, QSizeF padding,
                         double scale)
{
    // A hit is decided by key and scale alone; parts, ground and padding are not compared. The
    // scale belongs to the name because the same mark needs other pixels on another screen.
    const QString name = QStringLiteral("%1 %2").arg(key).arg(scale);
    if (const QImage *drawn = m_drawn.object(name))
        return *drawn;

    double width = 0, height = 0;
    for (const Part &part : parts) {
        const QFontMetricsF metrics(font(part.size, QFont::Bold));
        width += part.before + (part.icon.isEmpty() ? metrics.horizontalAdvance(part.text) : part.size);
        // Text counts with the height of its capitals, not with its full line height, so that
        // digits and capitals sit in the middle of the capsule.
        height = std::max(height, part.icon.isEmpty() ? metrics.capHeight() : part.size);
    }
    const QSizeF size(std::ceil(width + 2 * padding.width()), std::ceil(height + 2 * padding.height()));
    QImage image((size * scale).toSize(), QImage::Format_ARGB32_Premultiplied);
    image.setDevicePixelRatio(scale);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    if (ground.alpha() > 0) {
        painter.setPen(Qt::NoPen);
        painter.setBrush(ground);
        // With a radius of half the height the ends are half circles, and a square mark becomes a
        // full circle.
        painter.drawRoundedRect(QRectF({}, size), size.height() / 2, size.height() / 2);
    }
    double x = (size.width() - width) / 2;
    for (const Part &part : parts) {
        x += part.before;
        if (part.icon.isEmpty()) {
            painter.setFont(font(part.size, QFont::Bold));
            const QFontMetricsF metrics(painter.font());
            painter.setPen(part.color);
            painter.drawText(QPointF(x, (size.height() + metrics.capHeight()) / 2), part.text);
            x += metrics.horizontalAdvance(part.text);
        } else {
            // Icons start on whole pixels of the screen, or their edges would blur. At a scale of
            // 1.5, a y of 3 is 4.5 pixels, rounded to 5, which makes 3.33 points.
            const double y = std::round((size.height() - part.size) / 2 * scale) / scale;
            painter.drawImage(QRectF(std::round(x * scale) / scale, y, part.size, part.size),
                              IconDrawing::draw(part.icon, int(std::ceil(part.size * scale)), part.color));
            x += part.size;
        }
    }
    // The painter must end first: copying an image that is still being painted on makes a deep
    // copy instead of sharing the pixels.
    painter.end();
    m_drawn.insert(name, new QImage(image));
    return image;
}

// A category isn't required here: a photo without one passes too, which is why category() returns
// early for it.
bool MarkPainter::isBestOfGroup(const Photo &photo)
{
    return photo.groupSize >= 2 && photo.groupRank == 1 && photo.category != Category::Worst;
}

QImage MarkPainter::category(const Photo &photo, bool withScore, int size, double scale)
{
    if (!photo.category)
        return {};
    const bool crowned = isBestOfGroup(photo);
    const QString category = photo.categoryText();
    const QString icon = crowned                             ? QStringLiteral("best-filled")
                         : photo.category == Category::Best  ? QStringLiteral("star-filled")
                         : photo.category == Category::Maybe ? QStringLiteral("maybe-filled")
                                                             : QStringLiteral("worst-filled");
    const char *ground = crowned                             ? "star"
                         : photo.category == Category::Best  ? "verdictBest"
                         : photo.category == Category::Maybe ? "verdictMaybe"
                                                             : "verdictWorst";
    const QColor ink = color(crowned ? "onMark" : "onVerdict");
    // The crown is 2 points larger than the other icons. The padding below makes up for it, so
    // that all marks of one size are equally high.
    QList<Part> parts{{icon, {}, ink, double(size + (crowned ? 2 : 0))}};
    QString score;
    if (withScore && photo.scores.overall) {
        score = QString::number(int(std::round(*photo.scores.overall)));
        parts.append({{}, score, ink, double(size + 1), 3});
    }
    // For size 10 the height is 16: a star of 10 gets 3 above and below, a crown of 12 gets 2.
    const double height = std::round(size * 1.6);
    const QSizeF padding(size * 0.5, (height - parts.first().size) / 2);
    // The icon in the key also stands for ground, ink and crown, as all of them follow from the
    // same choice. Without a score that part of the key is empty.
    return draw(QStringLiteral("category %1 %2 %3").arg(icon, score).arg(size), parts, color(ground), padding, scale);
}

QImage MarkPainter::decision(const Photo &photo, bool showSuggestions, int size, double scale)
{
    const bool flagSuggested = photo.isOnlySuggested();
    const bool flagShown = photo.flag && (!flagSuggested || showSuggestions);
    const bool starsShown = photo.rating > 0 && (!photo.ratingAuto || showSuggestions);
    if (!flagShown && !starsShown)
        return {};
    const bool small = size < 10;
    QList<Part> parts;
    if (flagShown) {
        const QString icon = photo.flagText() + (flagSuggested ? QString() : QStringLiteral("-filled"));
        parts.append({icon, {}, color(photo.flag == Flag::Pick ? "pick" : "reject"), double(size)});
    }
    for (int star = 0; starsShown && star < photo.rating; ++star) {
        // The first star keeps a wider gap to the flag, the others 1 point between them. At size
        // 12 a flag and three stars take 12 + 18 + 13 + 13 = 56 points.
        const double before = parts.isEmpty() ? 0 : star == 0 ? (small ? 3 : 6) : 1;
        const QString icon = photo.ratingAuto ? QStringLiteral("star") : QStringLiteral("star-filled");
        parts.append({icon, {}, color("star"), double(size), before});
    }
    const QString key = QStringLiteral("decision %1 %2 %3 %4")
                            .arg(flagShown ? parts.first().icon : QString())
                            .arg(starsShown ? photo.rating : 0)
                            .arg(photo.ratingAuto)
                            .arg(size);
    return draw(key, parts, Qt::transparent, {}, scale);
}

QImage MarkPainter::label(const QString &icon, const QString &text, const QColor &ground, const QColor &ink,
                          double scale)
{
    constexpr double size = 10;
    QList<Part> parts{{icon, {}, ink, size + 2}};
    if (!text.isEmpty())
        parts.append({{}, text, ink, size, 3});
    return draw(QStringLiteral("label %1 %2 %3").arg(icon, ground.name(QColor::HexArgb), text), parts, ground, {6, 3},
                scale);
}

QImage MarkPainter::dot(const QColor &color, double scale)
{
    QImage image(QSize(8, 8) * scale, QImage::Format_ARGB32_Premultiplied);
    image.setDevicePixelRatio(scale);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(QPen(this->color("shade"), 1));
    painter.setBrush(color);
    // The outline is 1 wide and lies half on each side of the path, so an inset of 0.5 keeps it
    // within the 8 points.
    painter.drawEllipse(QRectF(0.5, 0.5, 7, 7));
    return image;
}

QImage MarkPainter::disc(const QString &icon, const QColor &ink, double scale)
{
    return draw(QStringLiteral("disc %1").arg(icon), {{icon, {}, ink, 16}}, color("glass"), {7, 7}, scale);
}

QImage MarkPainter::badge(const QString &icon, const QColor &ink, const QColor &ground, double size, double scale)
{
    // On a ground the icon takes about two thirds: size 30 gives an icon of 20 and a padding of 5.
    // Without an icon the padding alone makes up the size, which leaves a plain disc.
    const double drawn = icon.isEmpty() ? 0 : ground.alpha() > 0 ? std::round(size * 0.66) : size;
    const double padding = (size - drawn) / 2;
    return draw(QStringLiteral("badge %1 %2 %3 %4")
                    .arg(icon, ink.name(QColor::HexArgb), ground.name(QColor::HexArgb))
                    .arg(size),
                icon.isEmpty() ? QList<Part>() : QList<Part>{{icon, {}, ink, drawn}}, ground, {padding, padding},
                scale);
}
