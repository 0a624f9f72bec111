#pragma once

#include "Editing/LookEditing.h"
#include "Editing/PhotoProbe.h"
#include "Rendering/Geometry/GeometrySuggestions.h"
#include "Rendering/Looks/PhotoLooks.h"

class CropEditing;

// What the editor would do to the selected photo: level it, crop it, set its verticals upright, give it a look. It
// looks at a photo once, while a panel is there to show the answer.
class EditSuggestions : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool active READ isActive WRITE setActive NOTIFY activeChanged)
    Q_PROPERTY(bool hasHorizon READ hasHorizon NOTIFY changed)
    Q_PROPERTY(double horizon READ horizon NOTIFY changed)
    Q_PROPERTY(bool hasCrop READ hasCrop NOTIFY changed)
    Q_PROPERTY(QRectF crop READ crop NOTIFY changed)
    Q_PROPERTY(bool hasUpright READ hasUpright NOTIFY changed)
    Q_PROPERTY(double lean READ lean NOTIFY changed)
    Q_PROPERTY(bool suggestsUpright READ suggestsUpright NOTIFY changed)
    Q_PROPERTY(bool suggestsBlackWhite READ suggestsBlackWhite NOTIFY changed)
    Q_PROPERTY(QString blackWhiteHelp READ blackWhiteHelp NOTIFY changed)
    Q_PROPERTY(QStringList grades READ grades NOTIFY changed)
public:
    EditSuggestions(CurrentEdit *current, PhotoProbe *probe, ImagePipeline *pipeline, CropEditing *crop,
                    LookEditing *looks);

    bool isActive() const { return m_isActive; }
    void setActive(bool active);
    // Forgets all photos.
    void clear();
    // The photo's file has changed.
    void forget(const QString &path);

    bool hasHorizon() const { return geometry().horizon.has_value(); }
    double horizon() const { return geometry().horizon.value_or(0); }
    bool hasCrop() const { return geometry().crop.has_value(); }
    QRectF crop() const { return geometry().crop.value_or(QRectF()); }
    // There is a correction, and whether it is worth offering by itself.
    bool hasUpright() const { return geometry().upright.has_value(); }
    double lean() const; // of the verticals, in degrees
    bool suggestsUpright() const { return geometry().suggestUpright; }
    bool suggestsBlackWhite() const { return colours().monochrome.has_value(); }
    QString blackWhiteHelp() const;
    // Ids of the colour grades that suit the photo, the best first.
    QStringList grades() const;

    Q_INVOKABLE void applyHorizon();
    Q_INVOKABLE void applyCrop();
    Q_INVOKABLE void applyUpright();
    // Turning it on looks at the photo first.
    Q_INVOKABLE void setBlackWhite(bool on);

Q_SIGNALS:
    void activeChanged();
    void changed();

private:
    struct Colours {
        std::optional<PhotoLooks::MonochromeReason> monochrome;
        ColorGrade::Palette palette;
    };
    Colours colours() const { return m_colours.value(m_current->key()); }
    GeometrySuggestions geometry() const { return m_geometry.value(m_current->key()); }
    void look();
    void lookAtColours(const Photo &photo);
    void lookAtLines(const Photo &photo);

    CurrentEdit *m_current;
    PhotoProbe *m_probe;
    ImagePipeline *m_pipeline;
    CropEditing *m_crop;
    LookEditing *m_looks;
    bool m_isActive = false;
    // By photo key, once a photo was looked at to the end.
    QHash<QString, Colours> m_colours;
    QHash<QString, GeometrySuggestions> m_geometry;
    DelayedCall m_looking;
    Request m_screenImage;
    Task m_lines;
};
