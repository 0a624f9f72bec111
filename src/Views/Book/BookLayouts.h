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
    Q_PROPERTY(QList<int> formats READ formats CONSTANT)
    // That a page can have.
    Q_PROPERTY(int mostPhotos READ mostPhotos CONSTANT)
    // Texts keep so far from the page's edge, in inches.
    Q_PROPERTY(double margin READ margin CONSTANT)

public:
    using QObject::QObject;

    QList<int> formats() const;
    int mostPhotos() const;
    double margin() const;

    Q_INVOKABLE QString formatTitle(int format) const;
    // The page in inches.
    Q_INVOKABLE QSizeF size(int format) const;
    // The layouts with so many photos.
    Q_INVOKABLE QList<int> withPhotos(int count) const;
    Q_INVOKABLE QString title(int layout) const;
    // A rectangle for each photo, in inches, as a picker draws them.
    Q_INVOKABLE QVariantList places(int layout, int format, bool right) const;
};
