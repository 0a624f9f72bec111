#pragma once

#include "Catalog/People/CatalogPerson.h"

#include <QAbstractListModel>
#include <QPointer>
#include <QtQml/qqmlregistration.h>

class PeopleIndex;

// Whom a menu offers: people with a name, the most frequent of those without, and what else can be said of a face.
// Nothing changes while the menu is open.
class PersonChoices : public QAbstractListModel
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Catalog/People/PeopleIndex.h")
    Q_PROPERTY(PeopleIndex *people MEMBER m_people NOTIFY changed)
    Q_PROPERTY(double current MEMBER m_current NOTIFY changed) // the person that it's about, who isn't offered
    // To join two persons: only others are offered, and not many.
    Q_PROPERTY(bool merges MEMBER m_merges NOTIFY changed)
public:
    enum Kind { Person, SomeoneNew, Nobody, Divider };
    Q_ENUM(Kind)
    struct Choice {
        Kind kind = Divider;
        CatalogPerson person;
        QString text;
    };
    static constexpr int MostUnnamed = 20;
    static constexpr int MostToMerge = 40;

    using QAbstractListModel::QAbstractListModel;

    // Reads who there is now.
    Q_INVOKABLE void refresh();
    // The next one whose text begins so, after this one and from the start again; -1 for none.
    Q_INVOKABLE int find(const QString &start, int after) const;

    static QList<Choice> forFace(const QList<CatalogPerson> &people, qint64 current);
    static QList<Choice> forMerging(const QList<CatalogPerson> &people, qint64 current);

    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : int(m_choices.size()); }
    QVariant data(const QModelIndex &index, int role) const override;
    QHash<int, QByteArray> roleNames() const override;

Q_SIGNALS:
    void changed();

private:
    enum Role { KindRole = Qt::UserRole, PersonRole, NameRole, TextRole, FaceRole };

    QPointer<PeopleIndex> m_people;
    double m_current = 0;
    bool m_merges = false;
    QList<Choice> m_choices;
};
