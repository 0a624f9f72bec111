#pragma once

#include "Catalog/Topics/Topics.h"
#include "Views/Catalog/TreeRows.h"

#include <QPointer>

// The topics of the catalog's photos that the sidebar lists: the most frequent, all of them, or those that are searched
// for.
class TopicRows : public TreeRows
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Topics *topics MEMBER m_topics WRITE setTopics NOTIFY changed)
    Q_PROPERTY(QString query MEMBER m_query WRITE setQuery NOTIFY changed)
    Q_PROPERTY(bool showAll MEMBER m_showsAll WRITE setShowAll NOTIFY changed)
    // Of all topics, searched for or not.
    Q_PROPERTY(int total READ total NOTIFY changed)
    // Not all of them are listed unless the user wants it.
    Q_PROPERTY(bool cut READ isCut NOTIFY changed)
public:
    static constexpr int Usual = 20;

    using TreeRows::TreeRows;

    void setTopics(Topics *topics);
    void setQuery(const QString &query);
    void setShowAll(bool all);
    int total() const { return m_topics ? int(m_topics->list().size()) : 0; }
    bool isCut() const { return m_query.isEmpty() && total() > Usual; }

    int count() const override { return int(m_rows.size()); }
    CatalogRow row(int index) const override;
    void open(int index) override;

private:
    void update() override;

    QPointer<Topics> m_topics;
    QString m_query;
    bool m_showsAll = false;
    QList<CatalogTopic> m_rows;
};
