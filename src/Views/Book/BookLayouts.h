#pragma once

#include "Albums/Names.h"

#include <QObject>
#include <QSizeF>
#include <QVariant>
#include <QtQml/qqmlregistration.h>

// The sizes of books and the layouts of pages, for the views that offer them.
class BookLayouts : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    // [value, title] of each.
    Q_PROPERTY(QVariantList formats READ formats CONSTANT)
    // The layouts with one photo, with two and so on, each as [value, title].
    Q_PROPERTY(QVariantList byPhotos READ byPhotos CONSTANT)

public:
    using QObject::QObject;

    QVariantList formats() const;
    QVariantList byPhotos() const;

    // The page in inches.
    Q_INVOKABLE QSizeF size(int format) const;
    Q_INVOKABLE QString title(int layout) const;
    // A rectangle for each photo, in inches, as a picker draws them.
    Q_INVOKABLE QVariantList places(int layout, int format, bool right) const;
};
