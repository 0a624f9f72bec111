#include "TopicTagger.h"

#include "Images/ImageDecoder.h"

#include <QThread>

void TopicTagger::run()
{
    const QMutexLocker locker(&m_lock);
    m_runsAgain = m_isRunning;
    if (std::exchange(m_isRunning, true))
        return;
    m_queue.async([this] {
        Threads::stepBack(Urgency::Background);
        for (bool goesOn = true; goesOn;) {
            pass();
            const QMutexLocker locker(&m_lock);
            goesOn = m_isRunning = std::exchange(m_runsAgain, false) && !m_isStopping;
        }
    });
}

void TopicTagger::pass()
{
    if (!m_parts.look)
        return;
    const auto catalog = CatalogDatabase::open(m_parts.directory);
    const auto topics = catalog ? TopicDatabase::open(m_parts.directory) : Failure();
    const auto work = topics ? findWork(**catalog, **topics) : std::nullopt;
    if (!work || work->isEmpty())
        return;
    constexpr qsizetype Together = 48;
    constexpr int ChangePause = 5000; // milliseconds
    QElapsedTimer sinceChange;
    sinceChange.start();
    m_reports.progress(0, int(work->size()));
    for (qsizetype done = 0; done < work->size();) {
        waitForAnalysis();
        if (m_isStopping)
            break;
        const QList<Todo> some = work->mid(done, Together);
        tag(**topics, some);
        done += some.size();
        m_reports.progress(int(done), int(work->size()));
        if (sinceChange.elapsed() > ChangePause) {
            m_reports.changed();
            sinceChange.restart();
        }
    }
    m_reports.progress(0, {});
    m_reports.changed();
}

void TopicTagger::waitForAnalysis() const
{
    constexpr int Pause = 100; // milliseconds
    while (m_parts.gate.analyzing() && !m_isStopping)
        QThread::msleep(Pause);
}

// What the catalog knows and nobody has looked at, the latest first. Forgets what left the catalog, unless that can't
// be read to its end.
std::optional<QList<TopicTagger::Todo>> TopicTagger::findWork(CatalogDatabase &catalog, TopicDatabase &topics)
{
    auto tagged = topics.tagged();
    const auto volumes = catalog.volumes();
    const auto folders = catalog.folders();
    if (!tagged || !volumes || !folders)
        return {};
    const MountTable mounts = m_parts.mounts();
    struct Home {
        QString volume;
        QString path;
    };
    QHash<qint64, Home> homes;
    for (const CatalogDatabase::VolumeRow &volume : *volumes) {
        const Volume *connected = mounts.withKey(volume.key);
        for (const CatalogDatabase::FolderRow &folder : *folders) {
            if (folder.volume == volume.id)
                homes[folder.id] = {volume.key,
                                    connected ? MountTable::absolute(connected->mount, folder.path) : QString()};
        }
    }
    QList<Todo> work;
    const bool isRead = catalog.photos([&](const CatalogDatabase::PhotoRow &photo) {
        const TopicDatabase::Stamp stamp{photo.size, photo.mtime};
        const auto known = tagged->constFind(photo.id);
        const bool isTagged = known != tagged->cend() && *known == stamp;
        tagged->remove(photo.id);
        const auto home = homes.constFind(photo.folder);
        if (!isTagged && home != homes.cend())
            work.append({photo.id, stamp, home->volume,
                         home->path.isEmpty() ? QString() : FileNames::join(home->path, photo.name)});
    });
    if (!isRead)
        return {};
    if (!tagged->isEmpty() && topics.remove(tagged->keys()))
        m_reports.changed();
    std::reverse(work.begin(), work.end());
    return work;
}

void TopicTagger::tag(TopicDatabase &topics, const QList<Todo> &some)
{
    constexpr int Workers = 2; // the user works on meanwhile
    std::vector<std::optional<QList<FoundTopic>>> found(size_t(some.size()));
    Threads::parallel(int(some.size()), Workers, [&](int i) {
        if (!m_isStopping)
            found[size_t(i)] = classify(some[i]);
    });
    QList<TopicDatabase::Tagged> tagged;
    for (int i = 0; i < some.size(); ++i) {
        if (const auto &all = found[size_t(i)])
            tagged.append({some[i].id, some[i].stamp, *all});
    }
    if (const auto stored = topics.store(tagged); !stored)
        qWarning("Topics: %s", qPrintable(stored.reason()));
}

std::optional<QList<FoundTopic>> TopicTagger::classify(const Todo &photo) const
{
    QImage image = m_parts.thumbs->load(photo.id, photo.volume);
    if (image.isNull() && !photo.path.isEmpty())
        image = ImageDecoder::image(photo.path, CatalogThumbs::Side, DecodeMode::PreferEmbedded);
    return image.isNull() ? std::nullopt : m_parts.look(image);
}

std::optional<QList<FoundTopic>> TopicTagger::labels(const Vision &vision, const QImage &image)
{
    const auto things = vision.things(image);
    const auto scenery = vision.scenery(image);
    if (!things || things->isNull() || !scenery)
        return {};
    return TopicRules::topics(*things, *scenery, image);
}

TopicTagger::Look TopicTagger::lookingWith(const Vision &vision)
{
    if (!vision.canNameThings()) {
        qWarning("Quirn: topics.onnx isn't installed: no topics can be found");
        return {};
    }
    return [&vision](const QImage &image) { return labels(vision, image); };
}
