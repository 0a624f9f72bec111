#pragma once

#include "Views/Tiles/TileModel.h"

#include <QtQml/qqmlregistration.h>

class Library;
struct Photo;

// The photos of the filmstrip: all on show, or the selected photo's burst alone. Knows where bursts begin and end.
class StripTiles : public TileModel
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Library/Library.h")
    Q_PROPERTY(Library *library READ library WRITE setLibrary NOTIFY libraryChanged)
    // The position of the photo on show; -1 when it isn't among them.
    Q_PROPERTY(int selected READ selected NOTIFY selectedChanged)
    // The positions before which a burst begins or ends.
    Q_PROPERTY(QList<int> edges READ edges NOTIFY edgesChanged)
public:
    enum Role { PhotoRole = Qt::UserRole, CurrentRole, CompactRole };

    using TileModel::TileModel;

    Library *library() const { return m_library; }
    void setLibrary(Library *library);
    int selected() const;
    QList<int> edges() const { return m_edges; }
    // Whether a burst begins here, rather than one ending without another beginning.
    Q_INVOKABLE bool beginsBurst(int position) const;
    Q_INVOKABLE void select(int position);
    // Narrows the strip to the burst that begins here, or shows every photo again.
    Q_INVOKABLE void toggleBurst(int position);

    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : m_count; }
    QVariant data(const QModelIndex &index, int role) const override;
    QHash<int, QByteArray> roleNames() const override;
    QString key(int position) const override;
    int positionOf(const QString &key) const override;

    enum class Edge { None, Begins, Ends };
    static Edge edgeBetween(const Photo *before, const Photo &photo);

Q_SIGNALS:
    void libraryChanged();
    void selectedChanged();
    void edgesChanged();

private:
    const Photo *at(int position) const;
    void reset();
    void inserted(int position);
    void removed(int position);
    QList<int> findEdges(int first, int end) const;
    void updateEdges(int position, int came);
    void setEdges(const QList<int> &edges);
    void selectionChanged();
    void changed(int position);
    void followBurst();

    Library *m_library = nullptr;
    bool m_isBurst = false;
    QStringList m_burst; // ids, when the strip is narrowed to it
    int m_count = 0;
    QList<int> m_edges;
};
