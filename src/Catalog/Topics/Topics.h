#pragma once

#include "Catalog/Topics/TopicTagger.h"

#include <QObject>

class Catalog;

// What the catalog's photos show: the list of topics for the sidebar, and how far the search for them is. Belongs to
// the main thread and never waits.
class Topics : public QObject
{
    Q_OBJECT
    Q_PROPERTY(int done READ done NOTIFY progressChanged)
    // Photos that the search goes through; -1 when none runs.
    Q_PROPERTY(int total READ total NOTIFY progressChanged)
public:
    Topics(Catalog *catalog, const Vision &vision, const BackgroundGate &gate, QObject *parent = nullptr);
    ~Topics() override;

    // The most frequent first.
    const QList<CatalogTopic> &list() const { return m_list; }
    int done() const { return m_done; }
    int total() const { return m_total; }

    // Whether topics are looked for and listed.
    void setEnabled(bool enabled);

Q_SIGNALS:
    void changed();
    void progressChanged();

private:
    // Looks at all photos that nobody has looked at yet.
    void run();
    void reload();

    Catalog *const m_catalog;
    bool m_isEnabled = false;
    QList<CatalogTopic> m_list;
    int m_done = 0;
    int m_total = -1;
    std::shared_ptr<CatalogDatabase> m_db; // the loading queue's own
    SerialQueue m_loading{QStringLiteral("catalog.topics.list")};
    const std::unique_ptr<TopicTagger> m_tagger;
};
