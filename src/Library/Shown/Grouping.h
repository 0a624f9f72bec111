#pragma once

#include "Library/Reading/FolderEmbeddings.h"
#include "Photos/GroupingParams.h"
#include "Photos/PhotoList.h"
#include "Platform/System/Threads.h"

#include <QObject>

class PhotoStore;
class SettingsStore;

// Keeps the bursts in step with the user's idea of what is alike: while a slider moves, one computation at a time
// follows it, away from the main thread.
class Grouping : public QObject
{
    Q_OBJECT
    Q_PROPERTY(double similarity READ similarity WRITE setSimilarity NOTIFY paramsChanged)
    Q_PROPERTY(double maxGap READ maxGap WRITE setMaxGap NOTIFY paramsChanged)
public:
    Grouping(PhotoStore *photos, SettingsStore *settings, QObject *parent = nullptr);

    const GroupingParams &params() const { return m_params; }
    void setParams(const GroupingParams &params);
    double similarity() const { return m_params.similarity; }
    void setSimilarity(double similarity) { setParams({similarity, m_params.maxGap}); }
    double maxGap() const { return m_params.maxGap; }
    void setMaxGap(double seconds) { setParams({m_params.similarity, seconds}); }

    // Of the photos on show. Once read, they stay in memory for a minute after the last call.
    std::shared_ptr<FolderEmbeddings> embeddings();
    void setEmbeddings(const std::shared_ptr<FolderEmbeddings> &embeddings);

    // Groups the photos anew, soon.
    void requestRegroup();

    // Each folder by itself, so that no burst spans two: all of them, or those that are named. With scoredOnly, folders
    // without base scores stay as they are. On any thread.
    static void regroup(PhotoList &photos, const Embeddings &embeddings, const GroupingParams &params, int sourceCount,
                        bool scoredOnly, const std::optional<QSet<int>> &sources = {});

Q_SIGNALS:
    // The user's new bursts are about to show.
    void regrouping();
    void paramsChanged();
    // The photos show their new groups: what is suggested from them may be another thing now.
    void regrouped();

private:
    void compute();

    PhotoStore *m_photos;
    SettingsStore *m_settings;
    GroupingParams m_params;
    std::shared_ptr<FolderEmbeddings> m_embeddings = std::make_shared<FolderEmbeddings>();
    DelayedCall m_forget;
    int m_request = 0;
    DelayedCall m_pause;
    Task m_task;
};
