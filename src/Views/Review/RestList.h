#pragma once

#include "Photos/Photo.h"

#include <QAbstractListModel>
#include <QtQml/qqmlregistration.h>

class Library;

// The suggestions that the program is sure of, to look over and take all at once. The list stays as it first was,
// whatever is changed in it, and comes back the same for as long as the program runs.
class RestList : public QAbstractListModel
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Library/Library.h")
    Q_PROPERTY(Library *library READ library WRITE setLibrary NOTIFY libraryChanged)
    Q_PROPERTY(int count READ count NOTIFY countChanged)
    // The row at the top of what is in view.
    Q_PROPERTY(int top READ top WRITE setTop NOTIFY topChanged)
    // The photo that is open large, one without an id when none is.
    Q_PROPERTY(Photo open READ openPhoto NOTIFY openChanged)
public:
    enum Role { PhotoRole = Qt::UserRole };

    using QAbstractListModel::QAbstractListModel;

    Library *library() const { return m_library; }
    void setLibrary(Library *library);
    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : count(); }
    QVariant data(const QModelIndex &index, int role) const override;
    QHash<int, QByteArray> roleNames() const override { return {{PhotoRole, "photo"}}; }
    int count() const { return int(m_ids.size()); }
    int top() const { return m_top; }
    void setTop(int row);
    Photo openPhoto() const;

    // Confirms those that are still suggestions.
    Q_INVOKABLE void apply();

Q_SIGNALS:
    void libraryChanged();
    void countChanged();
    void topChanged();
    void openChanged();

private:
    void restore();
    void remember() const;
    void photosPublished();

    Library *m_library = nullptr;
    QStringList m_ids;
    int m_top = 0;
};
