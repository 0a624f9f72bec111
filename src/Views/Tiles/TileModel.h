#pragma once

#include <QAbstractListModel>
#include <QtQml/qqmlregistration.h>

// What a tile view shows. Each role has the name of a property of the tiles. After a reset, tiles whose key is still
// there keep their place and their picture.
class TileModel : public QAbstractListModel
{
    Q_OBJECT
    QML_ANONYMOUS
public:
    using QAbstractListModel::QAbstractListModel;

    virtual QString key(int position) const = 0;
    // -1 when no tile has the key.
    virtual int positionOf(const QString &key) const = 0;
};
