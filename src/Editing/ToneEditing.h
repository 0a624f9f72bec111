#pragma once

#include "Editing/CurrentEdit.h"

#include <QVariantList>

// Light and colour of the whole photo: the values that its sliders show, and what they do. Lists are in the order of
// Edits.Adjustment.
class ToneEditing : public QObject
{
    Q_OBJECT
    Q_PROPERTY(QList<double> values READ values NOTIFY changed)
    Q_PROPERTY(QList<double> automatic READ automatic NOTIFY changed)
    Q_PROPERTY(int hiddenChanges READ hiddenChanges NOTIFY changed)
    Q_PROPERTY(bool hasAuto READ hasAuto NOTIFY changed)
    Q_PROPERTY(double autoAmount READ autoAmount NOTIFY changed)
    Q_PROPERTY(double depth READ depth NOTIFY changed)
public:
    explicit ToneEditing(CurrentEdit *current);

    // Manual and automatic values together.
    QList<double> values() const;
    // The automatic part of them.
    QList<double> automatic() const;
    // Changes that a panel with only the most needed sliders doesn't show.
    int hiddenChanges() const;
    bool hasAuto() const { return m_current->edit().automatic.has_value(); }
    double autoAmount() const { return m_current->edit().autoAmount; }
    double depth() const { return m_current->edit().depth.value_or(0); }

    // While dragging; CurrentEdit::endGesture() ends it.
    Q_INVOKABLE void adjust(Edits::Adjustment adjustment, double value);
    Q_INVOKABLE void setAutoAmount(double amount);
    Q_INVOKABLE void setDepth(double depth);

    Q_INVOKABLE void reset(Edits::Adjustment adjustment);
    // All sliders of a section.
    Q_INVOKABLE void resetSection(const QVariantList &adjustments, const QString &title);
    Q_INVOKABLE void resetAutoAmount();
    Q_INVOKABLE void resetDepth();
    Q_INVOKABLE void removeAuto();

    // What a slider is, for whoever draws it.
    Q_INVOKABLE static QString label(Edits::Adjustment adjustment);
    Q_INVOKABLE static QString text(Edits::Adjustment adjustment, double value);
    Q_INVOKABLE static double limit(Edits::Adjustment adjustment);
    Q_INVOKABLE static double step(Edits::Adjustment adjustment);

Q_SIGNALS:
    void changed();

private:
    CurrentEdit *m_current;
};
