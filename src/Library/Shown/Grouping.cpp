#include "Library/Shown/Grouping.h"

#include "Library/Reading/FolderReading.h"
#include "Library/Shown/PhotoStore.h"
#include "Photos/AppSettings.h"
#include "Photos/Grouper.h"
#include "Photos/Setting.h"

#include <algorithm>

Grouping::Grouping(PhotoStore *photos, SettingsStore *settings, QObject *parent)
    : QObject(parent), m_photos(photos), m_settings(settings), m_params(AppSettings(*settings).grouping())
{
}

void Grouping::setParams(const GroupingParams &params)
{
    if (m_params == params)
        return;
    m_params = params;
    m_settings->set(Setting::groupSimilarity, params.similarity);
    m_settings->set(Setting::groupMaxGap, params.maxGap);
    Q_EMIT paramsChanged();
    requestRegroup();
}

std::shared_ptr<FolderEmbeddings> Grouping::embeddings()
{
    m_forget.after(std::chrono::minutes(1), [this] {
        Threads::pool(Urgency::Background)->start([embeddings = m_embeddings] { embeddings->forget(); });
    });
    return m_embeddings;
}

void Grouping::setEmbeddings(const std::shared_ptr<FolderEmbeddings> &embeddings)
{
    Threads::dispose(std::exchange(m_embeddings, embeddings));
    (void)this->embeddings(); // the reading of the photos may have needed them
}

void Grouping::requestRegroup()
{
    ++m_request;
    if (!m_pause.isWaiting() && !m_task.isRunning())
        m_pause.after(std::chrono::milliseconds(16), [this] { compute(); });
}

void Grouping::compute()
{
    const auto work = [photos = m_photos->list(), embeddings = embeddings(), params = m_params](std::stop_token) {
        int sources = 0;
        for (const Photo &photo : photos)
            sources = std::max(sources, photo.source + 1);
        PhotoList regrouped = photos;
        if (const auto known = embeddings->read())
            regroup(regrouped, *known, params, sources, false);
        return PhotoStore::prepare(std::move(regrouped), photos);
    };
    const auto done = [this, request = m_request, revision = m_photos->revision()](PhotoStore::Prepared &&prepared) {
        if (request != m_request || revision != m_photos->revision())
            return m_pause.after(std::chrono::milliseconds(16), [this] { compute(); });
        Q_EMIT regrouping();
        if (!prepared.changed.isEmpty())
            m_photos->publish(std::move(prepared));
        Q_EMIT regrouped();
    };
    m_task.start(Threads::pool(Urgency::User), work, done);
}

void Grouping::regroup(PhotoList &photos, const Embeddings &embeddings, const GroupingParams &params, int sourceCount,
                       bool scoredOnly, const std::optional<QSet<int>> &sources)
{
    const auto hasScores = [](const PhotoList &list) {
        return std::any_of(list.begin(), list.end(), [](const Photo &photo) { return photo.baseScore.has_value(); });
    };
    if (sourceCount < 2) {
        if (!scoredOnly || hasScores(photos))
            Grouper::apply(photos, embeddings, params, true);
        return;
    }
    QList<QList<int>> positions(sourceCount);
    for (int position = 0; position < photos.size(); ++position)
        positions[photos[position].source] << position;
    for (int source = 0; source < sourceCount; ++source) {
        if (sources && !sources->contains(source))
            continue;
        PhotoList folder;
        for (const int position : positions.at(source))
            folder.append(photos[position]);
        if (folder.isEmpty() || (scoredOnly && !hasScores(folder)))
            continue;
        Grouper::apply(folder, embeddings, params, true);
        for (int index = 0; index < folder.size(); ++index) {
            Photo photo = folder[index];
            if (photo.analyzed && photo.baseScore && photo.groupID)
                photo.groupID = FolderReading::groupBase(source) + *photo.groupID;
            photos.edit(positions.at(source).at(index)) = photo;
        }
    }
}
