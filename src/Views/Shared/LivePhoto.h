#pragma once

#include "Images/RequestScheduler.h"
#include "Platform/System/Threads.h"
#include "Rendering/ShownEdits.h"

#include <QPointer>
#include <QQuickItem>

class ImagePipeline;

// The visible part of a photo while it is being edited: every change is drawn at once, in the pixels of the screen.
// Lies over the finished picture and lets it show when there is nothing to draw.
class LivePhoto : public QQuickItem
{
    Q_OBJECT
public:
    explicit LivePhoto(QQuickItem *parent);

    void connectTo(ImagePipeline *pipeline, ShownEdits *edits);
    // Pixels for each point while the whole photo follows the hand; 0 for what is enough.
    void setDensity(double pixels) { m_density = pixels; }
    // visible: the part of the item that can be seen.
    void show(const Photo &photo, const ShownEdit &edit, const QRectF &visible, bool isZoomed);
    // The photo's file has changed: what is on show stays until the next show() has read it.
    void readAgain();
    // The finished picture is there.
    void clear();
    bool isShowing() const { return !m_frame.isNull(); }

Q_SIGNALS:
    // A change has been drawn, after so many milliseconds of work.
    void drawn(double milliseconds);

protected:
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;

private:
    void findSource(const Photo &photo, bool isZoomed);
    void draw();
    void drawWhole();
    void keepUp(double milliseconds);

    QPointer<ImagePipeline> m_pipeline;
    QPointer<ShownEdits> m_edits;
    QString m_key; // of the photo that m_source shows
    QImage m_source;
    Request m_request;
    EditJob m_job;
    QRectF m_visible;
    double m_density = 0;
    double m_detail = 1; // share of the pixels across: less while other programs need the processors too
    double m_pace = 0;   // milliseconds that frames take now, 0 before the first one
    DelayedCall m_rest;  // of the hand
    QImage m_frame;
    QRectF m_place; // of the frame
};
