#pragma once

#include "Albums/AlbumPhoto.h"
#include "Albums/Book.h"

#include <QFileInfo>
#include <QObject>
#include <QtQml/qqmlregistration.h>

// A photo as it lies in a place of the book, for QML. Without a number, there is none.
struct BookPhoto {
    Q_GADGET
    QML_VALUE_TYPE(bookPhoto)
    Q_PROPERTY(qint64 fileID MEMBER fileID)
    Q_PROPERTY(QString path MEMBER path)
    Q_PROPERTY(QString name READ name)
    Q_PROPERTY(double aspect MEMBER aspect)
    Q_PROPERTY(double zoom MEMBER zoom)
    Q_PROPERTY(QPointF focus MEMBER focus)
    Q_PROPERTY(bool isCropped MEMBER isCropped)
    Q_PROPERTY(bool damaged MEMBER damaged)
    Q_PROPERTY(bool there READ isThere)
public:
    qint64 fileID = 0;
    QString path;
    int turns = 0;
    double aspect = 1.5;        // width to height
    double zoom = 1;            // 1: it just covers its place
    QPointF focus{0.5, 0.5};    // what stays in sight, in shares of the photo
    QPointF ownFocus{0.5, 0.5}; // the photo's own, for a crop that nobody chose
    bool isCropped = false;     // by hand
    bool damaged = false;       // nothing would be printed

    BookPhoto() = default;
    explicit BookPhoto(const AlbumPhoto &photo)
        : fileID(photo.id), path(photo.path), turns(photo.rotation), aspect(photo.aspect > 0 ? photo.aspect : 1.5),
          focus(photo.focus), ownFocus(photo.focus), damaged(photo.damaged)
    {
    }
    BookPhoto(const AlbumPhoto &photo, const BookSlot &slot) : BookPhoto(photo)
    {
        zoom = slot.zoom;
        focus = {slot.focusX.value_or(photo.focus.x()), slot.focusY.value_or(photo.focus.y())};
        isCropped = slot != BookSlot{slot.fileID};
    }

    bool isThere() const { return fileID != 0; }
    // As it comes onto a page, not yet cropped by hand.
    Q_INVOKABLE BookPhoto fresh() const
    {
        BookPhoto photo = *this;
        photo.zoom = 1;
        photo.focus = ownFocus;
        photo.isCropped = false;
        return photo;
    }
    QString name() const { return QFileInfo(path).fileName(); }
    bool operator==(const BookPhoto &) const = default;
};
