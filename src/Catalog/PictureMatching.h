#pragma once

#include "Catalog/PhotoMatching.h"

#include <functional>

// Tells by their pictures which photos files are where their names, sizes and times don't. Only files that may be one
// of the missing photos are read: of a whole new drive none is.
class PictureMatching
{
public:
    // Of drives that stop answering meanwhile, photos stay in doubt.
    PictureMatching(PhotoMatching &photos, const QHash<qint64, Volume> &volumes, std::function<bool()> isStopped)
        : m_photos(photos), m_volumes(volumes), m_isStopped(std::move(isStopped))
    {
    }
    // False when it was stopped before its end: nothing of it counts.
    bool match();
    const QSet<qint64> &hanging() const { return m_hanging; }

private:
    struct Look;
    bool checkNames();
    bool findRewritten();
    QList<qsizetype> likelyFiles(const QList<qsizetype> &gone) const;
    void pair(const QList<qsizetype> &gone, const QList<Look> &looks, bool isSameFile);
    Look lookAt(qsizetype found) const;
    std::optional<QList<Look>> read(const QList<qsizetype> &found);

    PhotoMatching &m_photos;
    const QHash<qint64, Volume> m_volumes;
    const std::function<bool()> m_isStopped;
    QSet<qint64> m_hanging;
};
