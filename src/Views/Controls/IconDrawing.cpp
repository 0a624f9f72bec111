/*
 * Renders an icon's SVG from the resources into a square image and tints it. shape() keeps the
 * untinted drawings by name and size, so another colour needs no new rendering.
 */
#include "Views/Controls/IconDrawing.h"

#include <QHash>
#include <QMutex>
#include <QPainter>
#include <QSvgRenderer>

namespace
{
const QString Folder = QStringLiteral(":/qml/Quirn/Controls/icons/");

QImage drawn(const QString &name, int pixels)
{
    if (name.isEmpty())
        return {};
    QSvgRenderer drawing(Folder + name + QStringLiteral(".svg"));
    if (!drawing.isValid())
        return {};
    QImage image(pixels, pixels, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    drawing.render(&painter);
    return image;
}

// Each is drawn once for its size: there are few, and they are small.
QImage shape(const QString &name, int pixels)
{
    static QMutex lock;
    static QHash<std::pair<QString, int>, QImage> shapes;
    const std::pair key(name, pixels);
    {
        const QMutexLocker locker(&lock);
        if (const auto known = shapes.constFind(key); known != shapes.constEnd())
            return *known;
    }
    // Drawn without the lock, so that others needn't wait. Two threads may draw the same icon; the
    // later one replaces an equal image. Null images are remembered too.
    const QImage image = drawn(name, pixels);
    const QMutexLocker locker(&lock);
    return *shapes.insert(key, image);
}
} // namespace

QImage IconDrawing::draw(const QString &name, int pixels, const QColor &color)
{
    QImage image = shape(name, pixels);
    if (image.isNull())
        return image;
    QPainter painter(&image);
    // Keeps the shape's transparency and replaces its colour. Painting detaches this copy from the
    // remembered one.
    painter.setCompositionMode(QPainter::CompositionMode_SourceIn);
    painter.fillRect(image.rect(), color);
    return image;
}
