/*
 * Declares an item that shows the face at one index of a report.
 */
#pragma once

#include "Views/Faces/FaceReport.h"

#include <QPointer>
#include <QQuickItem>

// Draws the picture of one face.
class FaceCrop : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(FaceReport *report READ report WRITE setReport NOTIFY changed)
    Q_PROPERTY(int face MEMBER m_face NOTIFY changed)

public:
    explicit FaceCrop(QQuickItem *parent = nullptr);

    FaceReport *report() const { return m_report; }
    void setReport(FaceReport *report);

Q_SIGNALS:
    void changed();

protected:
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;

private:
    // Becomes null when the report is destroyed, after which the item draws nothing.
    QPointer<FaceReport> m_report;
    int m_face = 0;
};
