#include "TopicTagger.h"

#include "Images/ImageDecoder.h"
#include "Platform/System/Files.h"
#include "Platform/System/HangingDrives.h"

#include <QThread>

void TopicTagger::run()
{
    const QMutexLocker locker(&m_lock);
    m_isStopping = false;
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
    if (!catalog || !openTopics())
        return;
    const auto work = findWork(**catalog);
    if (!work)
        m_topics.reset(); // it may be damaged: opening it tells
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
        tag(some);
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

// Opening it checks all of it: once is enough.
bool TopicTagger::openTopics()
{
    if (!m_topics) {
        auto opened = TopicDatabase::open(m_parts.directory);
        m_topics = opened ? *std::move(opened) : nullptr;
    }
    return m_topics != nullptr;
}

// What the catalog knows and nobody has looked at, the latest first. Forgets what left the catalog.
std::optional<QList<TopicTagger::Todo>> TopicTagger::findWork(CatalogDatabase &catalog)
{
    const auto difference = TopicDatabase::compare(catalog, m_parts.directory);
    if (!difference)
        return {};
    if (!difference->gone.isEmpty() && m_topics->remove(difference->gone))
        m_reports.changed();
    QList<Todo> work;
    if (difference->unseen.isEmpty())
        return work;
    const auto volumes = catalog.volumes();
    const auto folders = catalog.folders();
    if (!volumes || !folders)
        return {};
    QHash<qint64, QString> keys;
    for (const CatalogDatabase::VolumeRow &volume : *volumes)
        keys[volume.id] = volume.key;
    QHash<qint64, const CatalogDatabase::FolderRow *> homes;
    for (const CatalogDatabase::FolderRow &folder : *folders)
        homes[folder.id] = &folder;
    const auto connected = catalog.connected(m_parts.mounts());
    for (const CatalogDatabase::PhotoRow &photo : difference->unseen) {
        const CatalogDatabase::FolderRow *home = homes.value(photo.folder);
        if (!home)
            continue;
        const auto volume = connected.constFind(home->volume);
        const QString path = volume == connected.cend()
                                 ? QString()
                                 : FileNames::join(MountTable::absolute(volume->mount, home->path), photo.name);
        work.append({photo.id,
                     {photo.size, photo.mtime},
                     keys.value(home->volume),
                     path,
                     difference->before.contains(photo.id)});
    }
    return work;
}

void TopicTagger::tag(const QList<Todo> &some)
{
    constexpr int Workers = 2; // the user works on meanwhile
    std::vector<Found> found(size_t(some.size()));
    Threads::parallel(int(some.size()), Workers, [&](int i) {
        if (!m_isStopping)
            found[size_t(i)] = classify(some[i]);
    });
    QList<TopicDatabase::Tagged> tagged;
    QList<qint64> same;
    for (int i = 0; i < some.size(); ++i) {
        if (found[size_t(i)].isAsBefore)
            same << some[i].id;
        else if (const auto &all = found[size_t(i)].topics)
            tagged.append({some[i].id, some[i].stamp, *all});
    }
    const auto confirmed = m_topics->confirm(same);
    if (const auto stored = confirmed ? m_topics->store(tagged) : confirmed; !stored)
        qWarning("Topics: %s", qPrintable(stored.reason()));
}

TopicTagger::Found TopicTagger::classify(const Todo &photo) const
{
    QImage image = m_parts.thumbs->load(photo.id, photo.volume);
    if (image.isNull() && !photo.path.isEmpty()) {
        const auto decode = [photo](const auto &) {
            const QImage image = ImageDecoder::image(photo.path, CatalogThumbs::Side, DecodeMode::PreferEmbedded);
            const auto file = Files::status(photo.path);
            // A pass takes hours: another photo may have its name by now.
            if (!file || !CatalogDatabase::isStill({photo.stamp.size, photo.stamp.mtime}, FileStamp::of(*file)))
                return std::pair(QImage(), false);
            return std::pair(image, image.isNull() && Files::read(photo.path, 1));
        };
        const auto [decoded, isNoPhoto] =
            HangingDrives::instance()->ask(photo.path, decode).value_or(std::pair(QImage(), false));
        if (isNoPhoto) // until its file changes
            return {QList<FoundTopic>()};
        image = decoded;
    }
    if (image.isNull())
        return {};
    // This version finds the night where the one before found none. Nothing else is new.
    if (photo.wasSeen && !TopicRules::mayBeNight(image))
        return {.isAsBefore = true};
    return {m_parts.look(image)};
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
