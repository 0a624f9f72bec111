#pragma once

#include "Editing/CurrentEdit.h"
#include "Images/RequestScheduler.h"

#include <QSizeF>

class ImagePipeline;

// Cropping, straightening and upright verticals. A frame always stays in the turned photo.
class CropEditing : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool active READ isActive WRITE setActive NOTIFY activeChanged)
    Q_PROPERTY(Aspect aspect READ aspect WRITE setAspect NOTIFY aspectChanged)
    Q_PROPERTY(bool hasCrop READ hasCrop NOTIFY changed)
    Q_PROPERTY(QRectF rect READ rect NOTIFY changed)
    Q_PROPERTY(double angle READ angle NOTIFY changed)
    Q_PROPERTY(bool isAutoCrop READ isAutoCrop NOTIFY changed)
    Q_PROPERTY(bool isAutoAngle READ isAutoAngle NOTIFY changed)
    Q_PROPERTY(bool isUpright READ isUpright NOTIFY changed)
    Q_PROPERTY(double lean READ lean NOTIFY changed)
    Q_PROPERTY(QSizeF photoSize READ photoSize NOTIFY photoSizeChanged)
public:
    enum class Aspect { Original, Free, Square, FourFive, ThreeTwo, SixteenNine };
    Q_ENUM(Aspect)

    CropEditing(CurrentEdit *current, ImagePipeline *pipeline);

    // The crop tool is open.
    bool isActive() const { return m_isActive; }
    void setActive(bool active);
    // The proportions that the frame keeps.
    Aspect aspect() const { return m_aspect; }
    void setAspect(Aspect aspect);
    // The same, and gives them to the frame that is there.
    Q_INVOKABLE void applyAspect(CropEditing::Aspect aspect);
    // Width by height in pixels, for a frame that lies or stands; 0 when it is free.
    Q_INVOKABLE double ratio(bool isLying) const;
    Q_INVOKABLE static QString aspectLabel(CropEditing::Aspect aspect);

    // The whole photo when there is no crop.
    QRectF rect() const { return crop().rect; }
    double angle() const { return crop().angle; }
    bool hasCrop() const { return m_current->edit().crop && !m_current->edit().crop->isFull(); }
    bool isAutoCrop() const { return m_current->edit().autoCrop.value_or(false); }
    bool isAutoAngle() const { return m_current->edit().autoAngle.value_or(false); }
    bool isUpright() const { return m_current->edit().upright.has_value(); }
    // How far verticals leaned before they were set upright, in degrees.
    double lean() const { return leanOf(m_current->edit().upright); }
    double leanOf(const std::optional<Upright> &upright) const;
    // In pixels, as the photo is turned now; empty until it is known.
    QSizeF photoSize() const { return m_photoSize; }
    // Whether a frame lies in the turned photo.
    Q_INVOKABLE bool fits(const QRectF &rect, double angle) const;

    // While dragging.
    Q_INVOKABLE void setCropLive(const QRectF &rect, double angle);
    Q_INVOKABLE void setAngle(double angle);

    Q_INVOKABLE void setCrop(const QRectF &rect, double angle, const QString &label);
    Q_INVOKABLE void resetCrop();
    Q_INVOKABLE void straighten(double angle, bool isAuto);
    Q_INVOKABLE void applySuggestedCrop(const QRectF &rect);
    Q_INVOKABLE void removeAutoCrop();
    Q_INVOKABLE void removeAutoAngle();
    // horizon: the angle that belongs to the correction, if there is one.
    void applyUpright(const Upright &upright, std::optional<double> horizon = {});
    Q_INVOKABLE void removeUpright();

Q_SIGNALS:
    void activeChanged();
    void aspectChanged();
    void changed();
    void photoSizeChanged();

private:
    Crop crop() const { return m_current->edit().crop.value_or(Crop()); }
    // What straightening alone makes of the whole photo.
    Crop straightened(double angle) const;
    void withoutAngle(PhotoEdit &edit) const;
    void readSize();

    CurrentEdit *m_current;
    ImagePipeline *m_pipeline;
    Request m_sizeRequest;
    QSizeF m_photoSize;
    bool m_isActive = false;
    Aspect m_aspect = Aspect::Original;
    std::optional<Crop> m_angleBase; // the crop before the drag of the angle
};
