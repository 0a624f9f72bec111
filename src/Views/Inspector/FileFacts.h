#pragma once

#include "Images/PhotoInfo.h"
#include "Photos/Photo.h"
#include "Platform/System/Threads.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

class Library;

// What the selected photo's file says of itself. The photo before stays, whole, until the next one's file is read; when
// that takes long, the next one shows without its facts for a while. Facts never stand under another photo's name.
class FileFacts : public QObject
{
    Q_OBJECT
    Q_MOC_INCLUDE("Library/Library.h")
    QML_ELEMENT
    Q_PROPERTY(Library *library READ library WRITE setLibrary NOTIFY changed)
    Q_PROPERTY(QString name READ name NOTIFY changed)
    Q_PROPERTY(QString path READ path NOTIFY changed)
    Q_PROPERTY(QString folder READ folder NOTIFY changed)
    Q_PROPERTY(QString summary READ summary NOTIFY changed)
    Q_PROPERTY(QString pixels READ pixels NOTIFY changed)
    Q_PROPERTY(QString modified READ modified NOTIFY changed)
    // Why there is nothing more to say: the drive is away, or the file is gone.
    Q_PROPERTY(QString problem READ problem NOTIFY changed)
    Q_PROPERTY(QString camera READ camera NOTIFY changed)
    Q_PROPERTY(QString lens READ lens NOTIFY changed)
    Q_PROPERTY(QString exposure READ exposure NOTIFY changed)
    Q_PROPERTY(QString place READ place NOTIFY changed)
    // What other programs, or this one, wrote into the file.
    Q_PROPERTY(QStringList written READ written NOTIFY changed)

public:
    using QObject::QObject;

    Library *library() const { return m_library; }
    void setLibrary(Library *library);
    QString name() const { return m_photo.filename; }
    QString path() const { return m_photo.path; }
    QString folder() const;
    QString summary() const;
    QString pixels() const;
    QString modified() const;
    bool isRead() const { return m_file != File::Unread; }
    QString problem() const;
    QString camera() const { return m_info ? m_info->camera.value_or(QString()) : QString(); }
    QString lens() const { return m_info ? m_info->lens.value_or(QString()) : QString(); }
    QString exposure() const { return m_info ? m_info->exposureParts().join(QStringLiteral(" · ")) : QString(); }
    QString place() const;
    QStringList written() const;
    // North and east, in degrees.
    Q_INVOKABLE QPointF coordinates() const;

Q_SIGNALS:
    void changed();

private:
    enum class File { Unread, Read, Gone, Unreachable };
    struct Facts {
        File file = File::Unread;
        std::optional<PhotoInfo> info;
    };
    static Facts read(const QString &path);
    void update();
    void show(const Photo &photo, const Facts &facts);

    Library *m_library = nullptr;
    Photo m_photo; // on show
    File m_file = File::Unread;
    std::optional<PhotoInfo> m_info;
    QString m_wanted; // what is being read: path and turns
    Task m_reading;
    DelayedCall m_late;
};
