#pragma once

#include "Editing/AreaEditing.h"
#include "Platform/System/Threads.h"

// Retouching of faces: of which one, which part of it, and how.
class FaceEditing : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool hasFace READ hasFace NOTIFY targetChanged)
    Q_PROPERTY(QRectF face READ face NOTIFY targetChanged)
    Q_PROPERTY(Edits::FacePart part READ part NOTIFY targetChanged)
    Q_PROPERTY(QList<double> values READ values NOTIFY changed)
    Q_PROPERTY(bool isChanged READ isChanged NOTIFY changed)
public:
    FaceEditing(CurrentEdit *current, AreaEditing *areas);

    // All faces' skin, until something else is chosen for this photo.
    const FaceTarget &target() const { return m_target; }
    bool hasFace() const { return target().rect.has_value(); }
    QRectF face() const { return target().rect.value_or(QRectF()); }
    FacePart part() const { return target().part; }
    // Of the target, in the order of the faces area's sliders.
    QList<double> values() const;
    // Whether any face is retouched.
    bool isChanged() const;
    // Whether that face is, in any part; an empty rectangle means all faces together.
    Q_INVOKABLE bool hasEdits(const QRectF &face) const;
    Q_INVOKABLE static QString title(Edits::FacePart part);

    // With a preview, the chosen faces are marked on the photo for a moment. An empty rectangle means all faces.
    Q_INVOKABLE void select(const QRectF &face, Edits::FacePart part, bool preview);
    Q_INVOKABLE void toggleMask();
    // Back to all faces' skin.
    Q_INVOKABLE void selectAll();

    // While dragging.
    Q_INVOKABLE void adjust(Edits::Adjustment adjustment, double value);

    Q_INVOKABLE void reset(Edits::Adjustment adjustment);
    Q_INVOKABLE void resetTarget();
    Q_INVOKABLE void resetAll();

Q_SIGNALS:
    void targetChanged();
    void changed();

private:
    CurrentEdit *m_current;
    AreaEditing *m_areas;
    FaceTarget m_target;
    DelayedCall m_preview;
};
