#pragma once

#include "Platform/System/Threads.h"

#include <QObject>
#include <QStringList>
#include <QtQml/qqmlregistration.h>

// The folders inside a folder, for choosing one. While a path is typed whose last name isn't there yet, those beside it
// that begin like it. Reads them away from the main thread: until that is done there are none, and nothing is known of
// the folder itself.
class FolderList : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString path READ path WRITE setPath NOTIFY pathChanged)
    Q_PROPERTY(QStringList names READ names NOTIFY namesChanged)
    Q_PROPERTY(bool exists READ exists NOTIFY namesChanged)
    // It could be made: the folder around it exists.
    Q_PROPERTY(bool isNew READ isNew NOTIFY namesChanged)
    Q_PROPERTY(bool isReading READ isReading NOTIFY namesChanged)

public:
    explicit FolderList(QObject *parent = nullptr);

    QString path() const { return m_path; }
    void setPath(const QString &path);
    QStringList names() const { return m_content.names; }
    bool exists() const { return m_content.place == Place::Exists; }
    bool isNew() const { return m_content.place == Place::New; }
    bool isReading() const { return m_content.place == Place::Unknown; }
    // A new path is read by itself; the first one, and one that may have changed, when this is called.
    Q_INVOKABLE void read();
    Q_INVOKABLE void enter(const QString &name);
    Q_INVOKABLE void leave();
    // Takes the folder, as soon as it is known to exist, or a new one where those can be made.
    Q_INVOKABLE void choose(bool canCreate);

Q_SIGNALS:
    void pathChanged();
    void namesChanged();
    void chosen(const QString &path);

private:
    enum class Place { Unknown, Exists, New, Nowhere };
    struct Content {
        Place place = Place::Unknown;
        QStringList names;
    };
    static Content read(const QString &path);
    void show(const Content &content);

    QString m_path;
    Content m_content;
    bool m_isWanted = false;
    bool m_canCreate = false;
    Task m_task;
};
