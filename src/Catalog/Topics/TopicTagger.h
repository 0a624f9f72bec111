#pragma once

#include "Catalog/CatalogThumbs.h"
#include "Catalog/Topics/TopicDatabase.h"
#include "Engine/Analysis/BackgroundGate.h"
#include "Platform/System/MountTable.h"

#include <QElapsedTimer>

// Looks at every photo of the catalog, once, and notes its topics. Holds back while a folder is analysed.
class TopicTagger
{
public:
    struct Reports {
        std::function<void(int done, std::optional<int> total)> progress; // no total: nothing is going on
        std::function<void()> changed;                                    // other topics may be listed now
    };
    // The topics of a picture, the surest first; nothing when nobody can tell. Called on several threads.
    using Look = std::function<std::optional<QList<FoundTopic>>(const QImage &)>;
    struct Parts {
        QString directory; // of the catalog
        std::function<MountTable()> mounts;
        std::shared_ptr<CatalogThumbs> thumbs;
        Look look;
        BackgroundGate gate;
    };

    // Reports come from the tagger's own thread.
    TopicTagger(Parts parts, Reports reports) : m_parts(std::move(parts)), m_reports(std::move(reports)) {}
    ~TopicTagger() { stop(); }

    // Any number of calls during a pass make one more. Returns at once.
    void run();
    // Breaks off; the next run, or the next start, goes on from there.
    void stop() { m_isStopping = true; }
    // One pass, on the caller's thread.
    void pass();

    static std::optional<QList<FoundTopic>> labels(const Vision &vision, const QImage &image);
    // None without the networks for it.
    static Look lookingWith(const Vision &vision);

private:
    struct Todo {
        qint64 id = 0;
        TopicDatabase::Stamp stamp;
        QString volume;
        QString path;         // empty while its drive is away
        bool wasSeen = false; // by the version before this
    };
    struct Found {
        std::optional<QList<FoundTopic>> topics; // nothing, when another time may tell more
        bool isAsBefore = false;
    };
    bool openTopics();
    std::optional<QList<Todo>> findWork(CatalogDatabase &catalog);
    void tag(const QList<Todo> &some);
    Found classify(const Todo &photo) const;
    void waitForAnalysis() const;

    const Parts m_parts;
    const Reports m_reports;
    std::atomic<bool> m_isStopping = false;
    QMutex m_lock; // for the two below
    bool m_isRunning = false;
    bool m_runsAgain = false;
    std::unique_ptr<TopicDatabase> m_topics; // whoever makes a pass has it
    SerialQueue m_queue{QStringLiteral("catalog.topics")};
};
