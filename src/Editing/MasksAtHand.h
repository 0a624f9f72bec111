#pragma once

#include "Photos/Photo.h"
#include "Platform/Image/MemoryCache.h"
#include "Rendering/EditMasks.h"
#include "Rendering/Masks/MaskLoader.h"

#include <QObject>
#include <chrono>

struct PhotoEdit;

// The masks of the photos that are being edited or shown with an edit. Belongs to the main thread.
class MasksAtHand : public QObject
{
    Q_OBJECT
public:
    using Effort = MaskLoader::Effort;
    using Answer = MaskLoader::Answer;
    // Where masks come from.
    using Load = std::function<Request(const QString &path, int turns, Effort effort, Answer answer)>;

    // Without `load`, no photo has areas.
    explicit MasksAtHand(Load load, QObject *parent = nullptr);

    // The answer is nothing when the photo can't be read. Keys are those of CurrentEdit.
    [[nodiscard]] Request masksNow(const Photo &photo, Effort effort, Answer answer);
    std::optional<PhotoMasks> kept(const QString &key) const;
    // The photo that is being edited: its masks stay, however many others are shown meanwhile.
    void setCurrent(const QString &key);
    // Everything that can be found was found.
    bool allMasksFound(const QString &key) const;
    // Somebody waits for them, and there is nothing yet.
    bool isFinding(const QString &key) const { return m_waiting.contains(key) && !kept(key); }

    // What it takes to draw the edit, as far as it is at hand.
    EditMasks availableMasks(const Photo &photo, const PhotoEdit &edit, std::optional<LocalArea> overlay,
                             const FaceTarget &target) const;
    // The area under a point, in shares of the photo.
    std::optional<LocalArea> areaAt(const Photo &photo, const QPointF &point) const;

    // The photo's file has changed.
    void forget(const QString &path);
    void clear();

Q_SIGNALS:
    // The photo's masks arrived, or somebody began or stopped waiting for them.
    void changed(const QString &photoID);

private:
    class Waiting;
    using Clock = std::chrono::steady_clock;
    void receive(const PhotoMasks &masks, const Photo &photo);

    const Load m_load;
    mutable MemoryCache<PhotoMasks> m_masks;
    QString m_currentKey;
    std::optional<PhotoMasks> m_current;
    QHash<QString, Clock::time_point> m_incompleteSince;
    QHash<QString, int> m_waiting; // urgent questions, by key
};
