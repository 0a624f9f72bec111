#pragma once

#include "Photos/Photo.h"
#include "Platform/System/Threads.h"

#include <QObject>
#include <QVariant>
#include <QtQml/qqmlregistration.h>

class Library;

// What the analysis thinks of the selected photo, in words and numbers.
class PhotoVerdict : public QObject
{
    Q_OBJECT
    Q_MOC_INCLUDE("Library/Library.h")
    QML_ELEMENT
    Q_PROPERTY(Library *library READ library WRITE setLibrary NOTIFY changed)
    Q_PROPERTY(QString title MEMBER m_title NOTIFY changed)
    Q_PROPERTY(QString subtitle MEMBER m_subtitle NOTIFY changed)
    Q_PROPERTY(QStringList lines MEMBER m_lines NOTIFY changed)
    // The best of several similar shots.
    Q_PROPERTY(bool isBest MEMBER m_isBest NOTIFY changed)
    Q_PROPERTY(QString rank MEMBER m_rank NOTIFY changed)
    // The best similar shot, empty when it is this one or there is none.
    Q_PROPERTY(QString bestPick MEMBER m_bestPick NOTIFY changed)
    Q_PROPERTY(QVariant overall MEMBER m_overall NOTIFY changed)
    // Each with its label, value, tip, and whether it compares the photo with the rest of the folder.
    Q_PROPERTY(QVariantList scores MEMBER m_scores NOTIFY changed)
    // How far the program is with the user's taste; empty when it knows it, or was never taught.
    Q_PROPERTY(QString learning MEMBER m_learning NOTIFY changed)
    // How many photos there are to analyse, and how long that may take.
    Q_PROPERTY(QString estimate READ estimate NOTIFY changed)
    // The analysis couldn't read the file: doing it again wouldn't help.
    Q_PROPERTY(bool isDamaged MEMBER m_isDamaged NOTIFY changed)
    Q_PROPERTY(QString date MEMBER m_date NOTIFY changed)
    Q_PROPERTY(QString time MEMBER m_time NOTIFY changed)

public:
    using QObject::QObject;

    Library *library() const { return m_library; }
    void setLibrary(Library *library);
    QString estimate() const;

Q_SIGNALS:
    void changed();

private:
    void updateSoon();
    void update();
    void explain(const Photo &photo, const QList<Photo> &group);
    void compare(const Photo &photo, const QList<Photo> &group);

    Library *m_library = nullptr;
    DelayedCall m_soon;
    QString m_title, m_subtitle;
    QStringList m_lines;
    bool m_isBest = false;
    QString m_rank, m_bestPick;
    QVariant m_overall;
    QVariantList m_scores;
    QString m_learning;
    bool m_isDamaged = false;
    QString m_date, m_time;
};
