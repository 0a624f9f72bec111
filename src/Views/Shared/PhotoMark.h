#pragma once

#include "Photos/Photo.h"

#include <QImage>
#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

class MarkPainter;

// A mark of a photo as an item of its own, drawn like those of the tiles.
class PhotoMark : public QQuickItem
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(Photo photo MEMBER m_photo WRITE setPhoto NOTIFY changed)
    Q_PROPERTY(int size MEMBER m_size NOTIFY changed)
public:
    explicit PhotoMark(QQuickItem *parent = nullptr);

    void setPhoto(const Photo &photo);

Q_SIGNALS:
    void changed();

protected:
    void componentComplete() override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;
    virtual QImage draw(MarkPainter &painter, double scale) = 0;

    Photo m_photo;
    int m_size = 14;

private:
    void redraw();

    QImage m_image;
};

// Best, maybe or worst; a crown for the best of similar shots.
class CategoryMark : public PhotoMark
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool crowned READ isCrowned NOTIFY changed)
    Q_PROPERTY(bool showScore MEMBER m_showScore NOTIFY changed)
public:
    using PhotoMark::PhotoMark;

    bool isCrowned() const;

protected:
    QImage draw(MarkPainter &painter, double scale) override;

private:
    bool m_showScore = false;
};

// What was decided about a photo: its flag and its stars, outlined while they are only suggested.
class DecisionStrip : public PhotoMark
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool showSuggestions MEMBER m_showSuggestions NOTIFY changed)
public:
    using PhotoMark::PhotoMark;

protected:
    QImage draw(MarkPainter &painter, double scale) override;

private:
    bool m_showSuggestions = true;
};
