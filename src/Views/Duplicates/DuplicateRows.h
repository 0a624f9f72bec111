#pragma once

#include "Catalog/Duplicates/DuplicatesModel.h"
#include "Views/Duplicates/DuplicateCard.h"

#include <QAbstractListModel>
#include <QPointer>

// The groups of one tab in rows that fill the width: as many side by side as fit, their photos as large as that allows.
// Views ask for the cards of the rows that they show.
class DuplicateRows : public QAbstractListModel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DuplicatesModel *source MEMBER m_source WRITE setSource NOTIFY changed)
    Q_PROPERTY(bool edited MEMBER m_isEdited WRITE setEdited NOTIFY changed)
    Q_PROPERTY(int width MEMBER m_width WRITE setWidth NOTIFY changed)
    Q_PROPERTY(int gap MEMBER m_gap NOTIFY changed)
    // The sides that a tile can have.
    Q_PROPERTY(int least MEMBER m_least NOTIFY changed)
    Q_PROPERTY(int most MEMBER m_most NOTIFY changed)
    // Counts the changes: whoever reads it asks again for what a card shows.
    Q_PROPERTY(int version READ version NOTIFY changed)
public:
    enum Role { Cards = Qt::UserRole, Tile };

    using QAbstractListModel::QAbstractListModel;

    void setSource(DuplicatesModel *source);
    void setEdited(bool edited);
    void setWidth(int width);
    int version() const { return m_version; }

    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : int(m_rows.size()); }
    QVariant data(const QModelIndex &index, int role) const override;
    QHash<int, QByteArray> roleNames() const override;

    Q_INVOKABLE DuplicateCard card(int row, int place) const;
    Q_INVOKABLE void keep(qint64 group, qint64 file);
    // These files of the group, once the user has agreed; or those of them that the kept one makes up for.
    Q_INVOKABLE void trash(qint64 group, const QList<qint64> &files);
    Q_INVOKABLE void trashOthers(qint64 group, const QList<qint64> &files);

Q_SIGNALS:
    void changed();

private:
    struct Row {
        int first = 0; // of the groups
        int count = 0;
        int tile = 0;
    };
    const QList<DuplicateGroup> &groups() const;
    const DuplicateGroup *group(qint64 id) const;
    // How large the tiles of some groups come out side by side.
    int fit(int groups, int files) const;
    static QString placeOf(const DuplicateFile &file, const DuplicateGroup &group);
    static QString lossOf(const DuplicateFile &file, const DuplicateGroup &group);
    QList<Row> layOut() const;
    void update();

    QPointer<DuplicatesModel> m_source;
    bool m_isEdited = false;
    int m_width = 0;
    int m_gap = 0;
    int m_least = 0;
    int m_most = 0;
    int m_version = 0;
    QList<Row> m_rows;
};
