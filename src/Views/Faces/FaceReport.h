#pragma once

#include "Images/FaceCropper.h"
#include "Photos/Photo.h"

#include <QObject>
#include <QVariantList>
#include <QtQml/qqmlregistration.h>

class Library;

// The faces of the selected photo, each with what was seen in it and, shortly after, its picture.
class FaceReport : public QObject
{
    Q_OBJECT
    Q_MOC_INCLUDE("Library/Library.h")
    QML_ELEMENT
    Q_PROPERTY(Library *library READ library WRITE setLibrary NOTIFY changed)
    // Those that the photo is about, and the small ones behind them.
    Q_PROPERTY(QVariantList subjects MEMBER m_subjects NOTIFY changed)
    Q_PROPERTY(QVariantList background MEMBER m_background NOTIFY changed)
    // There are no pictures: the photo can't be read.
    Q_PROPERTY(bool failed MEMBER m_failed NOTIFY cropsChanged)

public:
    using QObject::QObject;

    Library *library() const { return m_library; }
    void setLibrary(Library *library);
    // Null until it is there.
    QImage crop(int face) const { return m_crops.value(face); }

Q_SIGNALS:
    void changed();
    void cropsChanged();

private:
    void update();
    void load();

    Library *m_library = nullptr;
    QString m_key; // of the faces on show
    QVariantList m_subjects, m_background;
    Photo m_photo;
    bool m_failed = false;
    FaceCropper::Crops m_crops;
    Request m_request;
};
