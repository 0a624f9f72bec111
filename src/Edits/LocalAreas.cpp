#include "LocalAreas.h"

#include <QCoreApplication>

namespace
{
constexpr struct {
    const char *name;
    const char *title;
    const char *note;
    const char *left;
    const char *right;
} table[] = {
    {"subject", QT_TRANSLATE_NOOP("LocalArea", "Subject"),
     QT_TRANSLATE_NOOP("LocalArea", "Lightroom finds it with its own Select Subject."),
     QT_TRANSLATE_NOOP("LocalArea", "Blend"), QT_TRANSLATE_NOOP("LocalArea", "Pop")},
    {"background", QT_TRANSLATE_NOOP("LocalArea", "Background"),
     QT_TRANSLATE_NOOP("LocalArea", "Lightroom gets Select Subject, inverted."),
     QT_TRANSLATE_NOOP("LocalArea", "Quieter"), QT_TRANSLATE_NOOP("LocalArea", "Brighter")},
    {"sky", QT_TRANSLATE_NOOP("LocalArea", "Sky"),
     QT_TRANSLATE_NOOP("LocalArea", "Lightroom finds it with its own Select Sky."),
     QT_TRANSLATE_NOOP("LocalArea", "Calm"), QT_TRANSLATE_NOOP("LocalArea", "Dramatic")},
    {"vegetation", QT_TRANSLATE_NOOP("LocalArea", "Vegetation"),
     QT_TRANSLATE_NOOP("LocalArea", "Lightroom finds it with its own Landscape Vegetation mask."),
     QT_TRANSLATE_NOOP("LocalArea", "Natural"), QT_TRANSLATE_NOOP("LocalArea", "Lush")},
    {"people", QT_TRANSLATE_NOOP("LocalArea", "People"),
     QT_TRANSLATE_NOOP("LocalArea", "Lightroom gets Select People (skin, hair, clothes)."),
     QT_TRANSLATE_NOOP("LocalArea", "Natural"), QT_TRANSLATE_NOOP("LocalArea", "Lit")},
    {"faces", QT_TRANSLATE_NOOP("LocalArea", "Faces"),
     QT_TRANSLATE_NOOP("LocalArea", "Lightroom uses its own Facial Skin mask."),
     QT_TRANSLATE_NOOP("LocalArea", "Smooth"), QT_TRANSLATE_NOOP("LocalArea", "Bright")},
};

QString translated(const char *text)
{
    return QCoreApplication::translate("LocalArea", text);
}
} // namespace

const QList<LocalArea> &LocalAreas::all()
{
    using A = LocalArea;
    static const QList<LocalArea> areas{A::Subject, A::Background, A::Sky, A::Vegetation, A::People, A::Faces};
    return areas;
}

QString LocalAreas::nameOf(LocalArea area)
{
    return QString::fromLatin1(table[int(area)].name);
}

QString LocalAreas::correctionName(LocalArea area)
{
    const QString name = nameOf(area);
    return QStringLiteral("Pickframe ") + name.first(1).toUpper() + name.sliced(1);
}

const QList<Adjustment> &LocalAreas::adjustments(LocalArea area)
{
    using A = Adjustment;
    static const QList<Adjustment> subject{A::Exposure, A::Contrast,   A::Highlights, A::Shadows, A::Temperature,
                                           A::Tint,     A::Saturation, A::Texture,    A::Clarity};
    static const QList<Adjustment> background{A::Exposure, A::Contrast,   A::Highlights, A::Shadows, A::Temperature,
                                              A::Tint,     A::Saturation, A::Clarity,    A::Dehaze};
    static const QList<Adjustment> sky{A::Exposure, A::Highlights,  A::Contrast, A::Clarity,
                                       A::Dehaze,   A::Temperature, A::Tint,     A::Saturation};
    static const QList<Adjustment> vegetation{A::Exposure, A::Highlights, A::Shadows, A::Contrast, A::Temperature,
                                              A::Tint,     A::Saturation, A::Texture, A::Clarity};
    static const QList<Adjustment> people{A::Exposure,   A::Shadows, A::Temperature, A::Tint,
                                          A::Saturation, A::Texture, A::Clarity};
    switch (area) {
    case LocalArea::Subject:
        return subject;
    case LocalArea::Background:
        return background;
    case LocalArea::Sky:
        return sky;
    case LocalArea::Vegetation:
        return vegetation;
    case LocalArea::People:
    case LocalArea::Faces:
        break;
    }
    return people;
}

QString LocalAreas::titleOf(LocalArea area)
{
    return translated(table[int(area)].title);
}

QString LocalAreas::noteOf(LocalArea area)
{
    return translated(table[int(area)].note);
}

LocalAreas::Ends LocalAreas::intentsOf(LocalArea area)
{
    return {translated(table[int(area)].left), translated(table[int(area)].right)};
}
