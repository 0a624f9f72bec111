#pragma once

#include "Images/RequestScheduler.h"

#include <QImage>
#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

// A face that the catalog knows, filling the item; a faint square until it is there, never the face before.
class PersonFace : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double face READ face WRITE setFace NOTIFY faceChanged) // as QML knows no larger integers
    Q_PROPERTY(bool round MEMBER m_round NOTIFY roundChanged)          // in a circle, on nothing
    // Shown so large that the small picture of the photo won't do: a better one follows.
    Q_PROPERTY(bool sharp MEMBER m_sharp NOTIFY sharpChanged)
    Q_PROPERTY(bool loaded READ isLoaded NOTIFY loadedChanged)
public:
    explicit PersonFace(QQuickItem *parent = nullptr);

    double face() const { return double(m_face); }
    void setFace(double face);
    bool isLoaded() const { return !m_image.isNull(); }

Q_SIGNALS:
    void faceChanged();
    void roundChanged();
    void sharpChanged();
    void loadedChanged();

protected:
    void componentComplete() override;
    void geometryChange(const QRectF &now, const QRectF &before) override;
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;

private:
    void load();
    void lookAgain(qint64 face);
    void renew();
    void sharpen();
    void show(const QImage &image);
    QSGNode *roundNode(QSGNode *node);

    qint64 m_face = 0;
    bool m_round = false;
    bool m_sharp = false;
    QImage m_image;
    Request m_request;
    Request m_sharper;
};
