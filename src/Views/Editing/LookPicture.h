#pragma once

#include "Images/RequestScheduler.h"
#include "Platform/System/Threads.h"

#include <QImage>
#include <QPointer>
#include <QQuickItem>

class PhotoEditor;
struct PhotoEdit;

// The middle of the selected photo as it would look with a colour grade or a filter for black and white.
class LookPicture : public QQuickItem
{
    Q_OBJECT
    Q_MOC_INCLUDE("Editing/PhotoEditor.h")
    QML_ELEMENT
    Q_PROPERTY(PhotoEditor *editor READ editor WRITE setEditor NOTIFY changed)
    Q_PROPERTY(QString preset MEMBER m_preset NOTIFY changed) // of a grade
    Q_PROPERTY(int filter MEMBER m_filter NOTIFY changed)     // where there is no preset
public:
    explicit LookPicture(QQuickItem *parent = nullptr);

    PhotoEditor *editor() const { return m_editor; }
    void setEditor(PhotoEditor *editor);

Q_SIGNALS:
    void changed();
    void drawn();

protected:
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;

private:
    void drawSoon();
    void draw(const QImage &photo);
    void apply(PhotoEdit &edit) const;

    QPointer<PhotoEditor> m_editor;
    QString m_preset;
    int m_filter = 0;
    DelayedCall m_rest;
    Request m_thumbnail;
    QImage m_picture;
};
