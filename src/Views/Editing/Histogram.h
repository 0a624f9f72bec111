#pragma once

#include "Editing/PhotoEditor.h"

#include <QQuickPaintedItem>
#include <array>

class ShownEdits;

// How light and colour are spread over the selected photo, as it looks now.
class Histogram : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(PhotoEditor *editor READ editor WRITE setEditor NOTIFY editorChanged)
    // Shares of the photo that are mere black or white.
    Q_PROPERTY(double shadows READ shadows NOTIFY measured)
    Q_PROPERTY(double highlights READ highlights NOTIFY measured)
public:
    explicit Histogram(QQuickItem *parent = nullptr);

    PhotoEditor *editor() const { return m_editor; }
    void setEditor(PhotoEditor *editor);
    double shadows() const { return m_bins.shadows; }
    double highlights() const { return m_bins.highlights; }
    void paint(QPainter *painter) override;

    struct Bins {
        std::array<std::array<float, 64>, 3> channels{}; // red, green, blue: 0 to 1
        double shadows = 0;
        double highlights = 0;
    };
    static Bins measure(const QImage &image);

Q_SIGNALS:
    void editorChanged();
    void measured();

private:
    void look();
    void count(const QImage &image);

    PhotoEditor *m_editor = nullptr;
    Bins m_bins;
    DelayedCall m_rest;
    Request m_thumbnail;
    Task m_task;
};
