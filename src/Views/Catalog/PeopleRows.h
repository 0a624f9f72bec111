#pragma once

#include "Catalog/People/CatalogPerson.h"
#include "Views/Catalog/TreeRows.h"

#include <QPointer>

class PeopleIndex;

// The people of the catalog's photos that the sidebar lists: the most frequent, all of them, or those that are searched
// for. The faces of nobody worth knowing come last and are never cut.
class PeopleRows : public TreeRows
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Catalog/People/PeopleIndex.h")
    Q_PROPERTY(PeopleIndex *people READ people WRITE setPeople NOTIFY changed)
    Q_PROPERTY(QString query MEMBER m_query WRITE setQuery NOTIFY changed)
    Q_PROPERTY(bool showAll MEMBER m_showsAll WRITE setShowAll NOTIFY changed)
    // Those that the user hid, after all others.
    Q_PROPERTY(bool showHidden MEMBER m_showsHidden WRITE setShowHidden NOTIFY changed)
    // Of all, searched for or not; without hidden ones.
    Q_PROPERTY(int total READ total NOTIFY changed)
    Q_PROPERTY(int hidden READ hidden NOTIFY changed)
    Q_PROPERTY(bool isLong READ isLong NOTIFY changed)
    // Not all of them are listed unless the user wants it.
    Q_PROPERTY(bool cut READ isCut NOTIFY changed)
public:
    static constexpr int Usual = 12;

    using TreeRows::TreeRows;

    PeopleIndex *people() const;
    void setPeople(PeopleIndex *people);
    void setQuery(const QString &query);
    void setShowAll(bool all);
    void setShowHidden(bool hidden);
    int total() const;
    int hidden() const;
    bool isLong() const { return total() > Usual; }
    bool isCut() const { return m_query.isEmpty() && isLong(); }

    int count() const override { return int(m_rows.size()); }
    CatalogRow row(int index) const override;
    Q_INVOKABLE CatalogPerson person(int index) const { return m_rows.value(index); }
    void open(int index) override;

    // What is listed of these people.
    static QList<CatalogPerson> matching(const QList<CatalogPerson> &people, const QString &query, bool all);

private:
    void update() override;

    QPointer<PeopleIndex> m_people;
    QString m_query;
    bool m_showsAll = false;
    bool m_showsHidden = false;
    QList<CatalogPerson> m_rows;
    int m_firstHidden = 0;
};
