#pragma once

#include "Editing/CurrentEdit.h"

#include <QColor>
#include <QVariantList>

// Black and white, and colour grades. The eight bands of colour are numbered from red to magenta, the three tints are
// shadows, midtones and highlights.
class LookEditing : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool isBlackWhite READ isBlackWhite NOTIFY changed)
    Q_PROPERTY(Edits::MonochromeFilter filter READ filter NOTIFY changed)
    Q_PROPERTY(double blackWhiteAmount READ blackWhiteAmount NOTIFY changed)
    Q_PROPERTY(QList<double> mix READ mix NOTIFY changed)
    Q_PROPERTY(bool hasGrade READ hasGrade NOTIFY changed)
    Q_PROPERTY(QString preset READ preset NOTIFY changed)
    Q_PROPERTY(QList<double> tintHues READ tintHues NOTIFY changed)
    Q_PROPERTY(QList<double> tintAmounts READ tintAmounts NOTIFY changed)
    Q_PROPERTY(double intensity READ intensity NOTIFY changed)
    Q_PROPERTY(double balance READ balance NOTIFY changed)
    Q_PROPERTY(double fade READ fade NOTIFY changed)
    Q_PROPERTY(bool skinSafe READ skinSafe NOTIFY changed)
public:
    enum class GradeValue { Intensity, Balance, Fade };
    Q_ENUM(GradeValue)

    explicit LookEditing(CurrentEdit *current);

    bool isBlackWhite() const { return m_current->edit().blackWhite.has_value(); }
    MonochromeFilter filter() const { return blackWhite().filter; }
    double blackWhiteAmount() const { return blackWhite().amount; }
    // What each band really gets.
    QList<double> mix() const;
    // A grade is there and changes something.
    bool hasGrade() const { return grade().isInEffect(); }
    QString preset() const { return grade().preset.value_or(QString()); }
    QList<double> tintHues() const;
    QList<double> tintAmounts() const;
    double intensity() const { return grade().intensity; }
    double balance() const { return grade().balance; }
    double fade() const { return grade().fade; }
    bool skinSafe() const { return grade().skinSafe; }

    // While dragging.
    Q_INVOKABLE void setBlackWhiteAmount(double amount);
    Q_INVOKABLE void setBand(int band, double value);
    Q_INVOKABLE void setTint(int range, double hue, double amount);
    Q_INVOKABLE void setGradeValue(GradeValue which, double value);

    // Turning it on is for EditSuggestions, which looks at the photo first.
    void removeBlackWhite();
    Q_INVOKABLE void setFilter(Edits::MonochromeFilter filter);
    Q_INVOKABLE void resetBlackWhiteAmount();
    Q_INVOKABLE void resetBand(int band);
    Q_INVOKABLE void applyGrade(const QString &preset);
    // What that makes of an edit: its strength stays.
    static void gradeWith(PhotoEdit &edit, const ColorGrade::Named &look);
    Q_INVOKABLE void removeGrade();
    Q_INVOKABLE void resetGradeValue(GradeValue which);
    Q_INVOKABLE void setSkinSafe(bool on);

    // For chips and strips. Presets are {id, title, monochrome}, filters {filter, title, help}.
    Q_INVOKABLE static QVariantList presets();
    Q_INVOKABLE static QVariantList filters();
    Q_INVOKABLE static QString bandName(int band);
    Q_INVOKABLE static double bandHue(int band);
    // An OKLab hue in degrees as a colour for the screen.
    Q_INVOKABLE static QColor swatch(double hue);

Q_SIGNALS:
    void changed();

private:
    BlackWhite blackWhite() const { return m_current->edit().blackWhite.value_or(BlackWhite()); }
    ColorGrade grade() const { return m_current->edit().grade.value_or(ColorGrade()); }

    CurrentEdit *m_current;
};
