#include "Views/Catalog/TopicRows.h"

#include "Catalog/Catalog.h"
#include "Catalog/Topics/TopicTable.h"
#include "Library/Library.h"
#include "Library/Reading/Loading.h"
#include "Photos/InterfaceLocale.h"
#include "Platform/System/NaturalText.h"

void TopicRows::setTopics(Topics *topics)
{
    m_topics = topics;
    if (topics)
        connect(topics, &Topics::changed, this, &TopicRows::updateSoon);
    updateSoon();
}

void TopicRows::setQuery(const QString &query)
{
    m_query = query;
    updateSoon();
}

void TopicRows::setShowAll(bool all)
{
    m_showsAll = all;
    updateSoon();
}

void TopicRows::update()
{
    m_rows = m_topics ? m_topics->list() : QList<CatalogTopic>();
    const QString wanted = m_query.trimmed();
    if (!wanted.isEmpty())
        m_rows.removeIf(
            [&](const CatalogTopic &topic) { return !NaturalText::contains(TopicTable::title(topic.id), wanted); });
    else if (!m_showsAll && m_rows.size() > Usual)
        m_rows.resize(Usual);
}

CatalogRow TopicRows::row(int index) const
{
    if (index < 0 || index >= m_rows.size())
        return {};
    const CatalogTopic &topic = m_rows[index];
    CatalogRow row;
    row.id = topic.id;
    row.title = TopicTable::title(topic.id);
    row.symbol = QStringLiteral("topics");
    row.depth = 1;
    row.count = interfaceLocale().toString(topic.count);
    row.current = m_catalog && m_catalog->currentCollection() == QStringLiteral("topic:") + topic.id;
    row.tip = tr("%1: %Ln photo(s)", "", topic.count).arg(row.title);
    return row;
}

void TopicRows::open(int index)
{
    if (m_library && index >= 0 && index < m_rows.size())
        m_library->loading()->openCollection(
            {.kind = LibraryCollection::Topic, .key = m_rows[index].id, .title = TopicTable::title(m_rows[index].id)});
}
