#pragma once

#include "Images/CaptureDetails.h"
#include "Platform/System/Threads.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

class Library;

// What the selected photo's file says of itself. The facts before stay until the next ones are read.
class FileFacts : public QObject
{
    Q_OBJECT
    Q_MOC_INCLUDE("Library/Library.h")
    QML_ELEMENT
    Q_PROPERTY(Library *library READ library WRITE setLibrary NOTIFY changed)
    Q_PROPERTY(QString name MEMBER m_name NOTIFY changed)
    Q_PROPERTY(QString path MEMBER m_path NOTIFY changed)
    Q_PROPERTY(QString folder READ folder NOTIFY changed)
    Q_PROPERTY(QString summary READ summary NOTIFY changed)
    Q_PROPERTY(QString pixels READ pixels NOTIFY changed)
    Q_PROPERTY(QString modified READ modified NOTIFY changed)
    Q_PROPERTY(bool unreachable READ isUnreachable NOTIFY changed)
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
    QString folder() const;
    QString summary() const;
    QString pixels() const;
    QString modified() const;
    bool isUnreachable() const { return m_loaded && !m_info; }
    QString camera() const { return m_info ? m_info->camera.value_or(QString()) : QString(); }
    QString lens() const { return m_info ? m_info->lens.value_or(QString()) : QString(); }
    QString exposure() const { return m_info ? m_info->exposureParts().join(QStringLiteral(" · ")) : QString(); }
    QString place() const;
    QStringList written() const;
    // In the desktop's maps.
    Q_INVOKABLE void openPlace() const;

Q_SIGNALS:
    void changed();

private:
    void update();

    Library *m_library = nullptr;
    QString m_name, m_path;
    int m_turns = -1;
    std::optional<PhotoInfo> m_info;
    bool m_loaded = false;
    Task m_reading;
};
