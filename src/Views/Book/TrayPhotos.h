#pragma once

#include "Albums/BookModel.h"
#include "Views/Book/BookPhoto.h"

#include <QAbstractListModel>
#include <QPointer>
#include <QtQml/qqmlregistration.h>

// The photos of the album that wait beside its book: all of them, or those that are on no page yet. One that finds its
// place leaves the list where it stands, and the others stay under the pointer.
class TrayPhotos : public QAbstractListModel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(BookModel *model READ model WRITE setModel NOTIFY changed)
    Q_PROPERTY(bool unplacedOnly READ isUnplacedOnly WRITE setUnplacedOnly NOTIFY changed)
    Q_PROPERTY(int count READ count NOTIFY changed)
    Q_PROPERTY(int unplaced READ unplaced NOTIFY changed)

public:
    enum Role { PhotoRole = Qt::UserRole, PageRole };

    using QAbstractListModel::QAbstractListModel;

    BookModel *model() const { return m_model; }
    void setModel(BookModel *model);
    bool isUnplacedOnly() const { return m_isUnplacedOnly; }
    void setUnplacedOnly(bool only);
    int count() const { return int(m_rows.size()); }
    int unplaced() const { return m_unplaced; }

    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : count(); }
    QVariant data(const QModelIndex &index, int role) const override;
    QHash<int, QByteArray> roleNames() const override { return {{PhotoRole, "photo"}, {PageRole, "page"}}; }

Q_SIGNALS:
    void changed();

private:
    struct Row {
        BookPhoto photo;
        int page = -1; // that holds it first; the cover doesn't count
        bool operator==(const Row &) const = default;
    };
    void renew();
    void replace(const QList<Row> &rows);
    bool replaceFew(const QList<Row> &rows);

    QPointer<BookModel> m_model;
    bool m_isUnplacedOnly = true;
    QList<Row> m_rows;
    int m_unplaced = 0;
};
