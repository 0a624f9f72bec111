#pragma once

#include "Library/Review/ReviewAnchor.h"
#include "Platform/System/Threads.h"

#include <QAbstractListModel>
#include <QtQml/qqmlregistration.h>

class Library;

// Photos that the user rated before and that look like the one in question, for even ratings. One of them may be shown
// large: as long as the pointer rests on it, or until it is closed.
class RatedBefore : public QAbstractListModel
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Library/Library.h")
    Q_PROPERTY(Library *library READ library WRITE setLibrary NOTIFY libraryChanged)
    // The id of the photo in question, empty for none.
    Q_PROPERTY(QString photo READ photo WRITE setPhoto NOTIFY photoChanged)
    Q_PROPERTY(int count READ count NOTIFY countChanged)
    // The panel, a stored setting.
    Q_PROPERTY(bool open READ isOpen WRITE setOpen NOTIFY openChanged)
    Q_PROPERTY(QString summary READ summary NOTIFY countChanged)

    // One without a path when none is large.
    Q_PROPERTY(Photo large READ large NOTIFY largeChanged)
    Q_PROPERTY(QString largeDetail READ largeDetail NOTIFY largeChanged)
    Q_PROPERTY(bool isKept READ isKept NOTIFY largeChanged)
public:
    enum Role { PhotoRole = Qt::UserRole, ReasonsRole };

    using QAbstractListModel::QAbstractListModel;
    ~RatedBefore() override;

    Library *library() const { return m_library; }
    void setLibrary(Library *library);
    QString photo() const { return m_photo; }
    void setPhoto(const QString &id);
    bool isOpen() const { return m_isOpen; }
    void setOpen(bool open);

    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : count(); }
    QVariant data(const QModelIndex &index, int role) const override;
    QHash<int, QByteArray> roleNames() const override { return {{PhotoRole, "photo"}, {ReasonsRole, "reasons"}}; }
    int count() const { return int(m_found.size()); }
    QString summary() const;

    Photo large() const { return shown() ? shown()->photo : Photo(); }
    QString largeDetail() const;
    bool isKept() const { return m_kept && (!m_peek || *m_peek == *m_kept); }

    // The pointer came to a row or left it.
    Q_INVOKABLE void point(int row, bool inside);
    // Keeps the row's photo large, or closes it.
    Q_INVOKABLE void keep(int row);
    // False when nothing was large.
    Q_INVOKABLE bool close();

Q_SIGNALS:
    void libraryChanged();
    void photoChanged();
    void countChanged();
    void openChanged();
    void largeChanged();

private:
    const ReviewAnchor *shown() const { return m_peek ? &*m_peek : m_kept ? &*m_kept : nullptr; }
    void search();
    void take(const QList<ReviewAnchor> &found);
    void warm();

    Library *m_library = nullptr;
    QString m_photo;
    bool m_isOpen = false;
    QList<ReviewAnchor> m_found;
    QStringList m_warmed; // whose large pictures were asked for
    std::optional<ReviewAnchor> m_peek;
    std::optional<ReviewAnchor> m_kept;
    DelayedCall m_pointed;
};
