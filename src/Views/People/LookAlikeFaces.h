#pragma once

#include "Catalog/People/CatalogPerson.h"

#include <QAbstractListModel>
#include <QPointer>
#include <QSet>
#include <QtQml/qqmlregistration.h>

class Library;
class PeopleIndex;

// Faces of other people that may be one person, to choose from, the likeliest first.
class LookAlikeFaces : public QAbstractListModel
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Catalog/People/PeopleIndex.h")
    Q_MOC_INCLUDE("Library/Library.h")
    Q_PROPERTY(Library *library MEMBER m_library NOTIFY changed)
    Q_PROPERTY(PeopleIndex *people MEMBER m_people NOTIFY changed)
    Q_PROPERTY(bool loading READ isLoading NOTIFY changed)
    // The person's own face, to compare with; 0 for none.
    Q_PROPERTY(double cover READ cover NOTIFY changed)
    Q_PROPERTY(int count READ count NOTIFY changed)
    Q_PROPERTY(int chosen READ chosen NOTIFY changed)
    // Where a face comes from only matters when they come from several people.
    Q_PROPERTY(bool mixed READ isMixed NOTIFY changed)
public:
    using QAbstractListModel::QAbstractListModel;

    Q_INVOKABLE void load(double person, const QString &name);
    Q_INVOKABLE void toggle(int place);
    Q_INVOKABLE void chooseAll(bool chosen);
    // The user had the face before their eyes: not choosing it is an answer too.
    Q_INVOKABLE void see(int place);
    // The chosen faces go to the person; those seen and not chosen stay, and aren't offered again.
    Q_INVOKABLE void save();

    bool isLoading() const { return m_isLoading; }
    double cover() const;
    int count() const { return int(m_faces.size()); }
    int chosen() const { return int(m_chosen.size()); }
    bool isMixed() const { return m_isMixed; }

    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : count(); }
    QVariant data(const QModelIndex &index, int role) const override;
    QHash<int, QByteArray> roleNames() const override;

Q_SIGNALS:
    void changed();

private:
    enum Role { FaceRole = Qt::UserRole, FromRole, ChosenRole };

    QPointer<Library> m_library;
    QPointer<PeopleIndex> m_people;
    qint64 m_person = 0;
    QString m_name;
    QList<FaceSuggestion> m_faces;
    QSet<qint64> m_chosen;
    QSet<qint64> m_seen;
    bool m_isLoading = false;
    bool m_isMixed = false;
};
