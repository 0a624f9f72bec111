#pragma once

#include "Editing/CurrentEdit.h"

// The edits of the areas that the program finds in the photo. Areas are Edits.LocalArea, -1 stands for none.
class AreaEditing : public QObject
{
    Q_OBJECT
    Q_PROPERTY(int revision READ revision NOTIFY changed)
    Q_PROPERTY(int selected READ selected WRITE setSelected NOTIFY selectedChanged)
    Q_PROPERTY(int overlay READ overlay WRITE setOverlay NOTIFY overlayChanged)
    Q_PROPERTY(int pointed READ pointed WRITE setPointed NOTIFY overlayChanged)
public:
    explicit AreaEditing(CurrentEdit *current);

    // Rises with every change: read it where you call the functions below, so that bindings follow.
    int revision() const { return m_revision; }
    // The area's sliders, in the order in which they are shown, and their values in the same order.
    Q_INVOKABLE static QList<int> adjustments(Edits::LocalArea area);
    Q_INVOKABLE QList<double> values(Edits::LocalArea area) const;
    // The automatic part of them.
    Q_INVOKABLE QList<double> automatic(Edits::LocalArea area) const;
    Q_INVOKABLE bool isChanged(Edits::LocalArea area) const;
    // The way between the two ends of the automatic adjustment, from -1 to 1.
    Q_INVOKABLE bool hasIntent(Edits::LocalArea area) const;
    Q_INVOKABLE double level(Edits::LocalArea area) const;
    Q_INVOKABLE double pick(Edits::LocalArea area) const;
    Q_INVOKABLE static QString title(Edits::LocalArea area);
    Q_INVOKABLE static QString note(Edits::LocalArea area);
    Q_INVOKABLE static QString leftEnd(Edits::LocalArea area);
    Q_INVOKABLE static QString rightEnd(Edits::LocalArea area);

    // The area whose card lies on the photo.
    int selected() const { return m_selected; }
    void setSelected(int area);
    // The area whose mask lies on the photo.
    int overlay() const { return m_overlay; }
    void setOverlay(int area);
    // The area that is pointed at: it shows in place of the other, for as long as that lasts.
    int pointed() const { return m_pointed; }
    void setPointed(int area);

    // While dragging.
    Q_INVOKABLE void adjust(Edits::LocalArea area, Edits::Adjustment adjustment, double value);
    Q_INVOKABLE void setLevel(Edits::LocalArea area, double level);

    Q_INVOKABLE void reset(Edits::LocalArea area, Edits::Adjustment adjustment);
    Q_INVOKABLE void resetArea(Edits::LocalArea area);
    Q_INVOKABLE void resetLevel(Edits::LocalArea area);

Q_SIGNALS:
    void changed();
    void selectedChanged();
    void overlayChanged();

private:
    CurrentEdit *m_current;
    int m_revision = 0;
    int m_selected = -1;
    int m_overlay = -1;
    int m_pointed = -1;
};
