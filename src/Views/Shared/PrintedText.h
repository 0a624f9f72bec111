#pragma once

#include <QQuickPaintedItem>
#include <QtQml/qqmlregistration.h>

// A line of a book as it will be printed, in the middle of the item.
class PrintedText : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text MEMBER m_text NOTIFY changed)
    Q_PROPERTY(double points MEMBER m_points NOTIFY changed)                 // size of the type on paper
    Q_PROPERTY(double pixelsPerPoint MEMBER m_pixelsPerPoint NOTIFY changed) // how large the screen shows the paper
    Q_PROPERTY(double turn MEMBER m_turn NOTIFY changed)                     // degrees clockwise
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
public:
    explicit PrintedText(QQuickItem *parent = nullptr);

    void paint(QPainter *painter) override;

Q_SIGNALS:
    void changed();

private:
    QString m_text;
    double m_points = 12;
    double m_pixelsPerPoint = 1;
    double m_turn = 0;
    QColor m_color = Qt::black;
};
