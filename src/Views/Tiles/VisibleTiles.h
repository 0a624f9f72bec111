#pragma once

#include "Views/Tiles/TileModel.h"

#include <QtQml/qqmlregistration.h>

class EngineRunner;
class Library;

// The photos on show as tiles: each with what the grid marks on it.
class VisibleTiles : public TileModel
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Engine/Analysis/EngineRunner.h")
    Q_MOC_INCLUDE("Library/Library.h")
    Q_PROPERTY(Library *library READ library WRITE setLibrary NOTIFY libraryChanged)
    Q_PROPERTY(EngineRunner *engine READ engine WRITE setEngine NOTIFY engineChanged)
    // The position under the pointer: its whole burst lights up.
    Q_PROPERTY(int hovered READ hovered WRITE setHovered NOTIFY hoveredChanged)
public:
    enum Role {
        PhotoRole = Qt::UserRole,
        SelectedRole, // one of those that a command for many photos applies to
        CurrentRole,  // the one that keys act on
        HoverRole,
        AnalysisRole,
        BracketRole,
        CollapsedRole,
        UnsavedRole,
        MovedRole,
        FaceRole
    };

    using TileModel::TileModel;

    Library *library() const { return m_library; }
    void setLibrary(Library *library);
    EngineRunner *engine() const { return m_engine; }
    void setEngine(EngineRunner *engine);
    int hovered() const { return m_hovered; }
    void setHovered(int position);

    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : m_count; }
    QVariant data(const QModelIndex &index, int role) const override;
    QHash<int, QByteArray> roleNames() const override;
    QString key(int position) const override;
    int positionOf(const QString &key) const override;

Q_SIGNALS:
    void libraryChanged();
    void engineChanged();
    void hoveredChanged();

private:
    void follow();
    void changed(int first, int last, const QList<int> &roles = {});
    void allChanged(const QList<int> &roles) { changed(0, m_count - 1, roles); }
    int hoverOf(int position) const;

    Library *m_library = nullptr;
    EngineRunner *m_engine = nullptr;
    int m_count = 0;
    int m_hovered = -1;
};
