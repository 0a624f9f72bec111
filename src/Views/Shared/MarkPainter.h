#pragma once

#include "Photos/Photo.h"

#include <QCache>
#include <QColor>
#include <QFont>
#include <QImage>
#include <QObject>
#include <QVariant>

class QQmlEngine;

// Draws the small marks that sit on and under photos. There are few different ones, so each is drawn once for its size
// and screen, and shared by all tiles. Colours and type come from the program's theme.
class MarkPainter : public QObject
{
    Q_OBJECT
public:
    // The painter of the views of an engine; it lives as long as the engine.
    static MarkPainter *of(QQmlEngine *engine);

    // Best, maybe or worst, with a crown for the best of a burst; a null image without a category.
    QImage category(const Photo &photo, bool withScore, int size, double scale);
    // The photo's flag and stars, outlined while they are only suggested; a null image when there is nothing to show.
    QImage decision(const Photo &photo, bool showSuggestions, int size, double scale);
    // An icon and a text in a capsule.
    QImage label(const QString &icon, const QString &text, const QColor &ground, const QColor &ink, double scale);
    QImage dot(const QColor &color, double scale);
    QImage disc(const QString &icon, const QColor &ink, double scale);
    // The same in any size; without a ground, the icon alone fills it.
    QImage badge(const QString &icon, const QColor &ink, const QColor &ground, double size, double scale);

    // A colour of the theme, or of its tones for photo screens.
    QColor color(const char *name) const;
    // How long a colour takes to follow the pointer, in milliseconds.
    int fadeDuration() const { return m_theme ? m_theme->property("quick").toInt() : 0; }

    static bool isBestOfGroup(const Photo &photo);

Q_SIGNALS:
    // The theme has other colours now.
    void changed();

private:
    explicit MarkPainter(QQmlEngine *engine);

    struct Part {
        QString icon;
        QString text;
        QColor color;
        double size;
        double before = 0; // space
    };
    QImage draw(const QString &key, const QList<Part> &parts, const QColor &ground, QSizeF padding, double scale);
    QFont font(double size, QFont::Weight weight) const;

    QObject *m_theme = nullptr;
    QCache<QString, QImage> m_drawn{4000};
};
