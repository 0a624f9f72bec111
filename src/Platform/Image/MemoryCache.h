#pragma once

#include <QHash>
#include <QImage>
#include <QMutex>
#include <QString>
#include <list>
#include <optional>

// Values by key that together cost at most a limit; what was asked for longest ago goes first. Safe from every thread.
template <typename Value>
class MemoryCache
{
public:
    explicit MemoryCache(qint64 costLimit, int countLimit = std::numeric_limits<int>::max())
        : m_costLimit(costLimit), m_countLimit(countLimit)
    {
    }

    std::optional<Value> value(const QString &key)
    {
        const QMutexLocker locker(&m_lock);
        const auto found = m_entries.constFind(key);
        if (found == m_entries.cend())
            return {};
        m_order.splice(m_order.begin(), m_order, *found);
        return (*found)->value;
    }

    bool contains(const QString &key) const
    {
        const QMutexLocker locker(&m_lock);
        return m_entries.contains(key);
    }

    // A value that alone is above the limit isn't kept.
    void insert(const QString &key, const Value &value, qint64 cost)
    {
        const QMutexLocker locker(&m_lock);
        drop(key);
        if (cost > m_costLimit)
            return;
        m_order.push_front({key, value, cost});
        m_entries.insert(key, m_order.begin());
        m_cost += cost;
        while (m_cost > m_costLimit || m_entries.size() > m_countLimit)
            drop(QString(m_order.back().key));
    }

    void remove(const QString &key)
    {
        const QMutexLocker locker(&m_lock);
        drop(key);
    }

    void clear()
    {
        const QMutexLocker locker(&m_lock);
        m_entries.clear();
        m_order.clear();
        m_cost = 0;
    }

    qint64 cost() const
    {
        const QMutexLocker locker(&m_lock);
        return m_cost;
    }

private:
    struct Entry {
        QString key;
        Value value;
        qint64 cost;
    };

    void drop(const QString &key)
    {
        const auto found = m_entries.constFind(key);
        if (found == m_entries.cend())
            return;
        m_cost -= (*found)->cost;
        m_order.erase(*found);
        m_entries.erase(found);
    }

    const qint64 m_costLimit;
    const int m_countLimit;
    mutable QMutex m_lock;
    std::list<Entry> m_order;
    QHash<QString, typename std::list<Entry>::iterator> m_entries;
    qint64 m_cost = 0;
};

inline qint64 costOf(const QImage &image)
{
    return image.sizeInBytes();
}
