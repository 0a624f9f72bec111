#pragma once

#include "Platform/System/FileNames.h"

#include <QHash>
#include <QSet>
#include <QStringList>
#include <optional>

// Another program gave photos other names while they were open. Each is still the same one: whoever knows photos by
// their ids lets them follow, or the next photo would get what belongs to this one.
class RenamedPhotos
{
public:
    // No new id: the photo has gone, and another one has its name.
    void add(const QString &before, const QString &now) { m_ids.insert(before, now); }
    const QHash<QString, QString> &ids() const { return m_ids; }
    bool isEmpty() const { return m_ids.isEmpty(); }

    void follow(QString &id) const { id = m_ids.value(id, id); }
    // With the path of its file.
    void follow(QString &id, QString &path) const
    {
        if (!m_ids.contains(id))
            return;
        follow(id);
        path = FileNames::join(FileNames::folderOf(path), FileNames::nameOf(id));
    }
    void follow(std::optional<QString> &id) const
    {
        if (id)
            follow(*id);
        if (id && id->isEmpty())
            id.reset();
    }
    void follow(QStringList &ids) const
    {
        for (QString &id : ids)
            follow(id);
        ids.removeAll(QString());
    }
    void follow(QSet<QString> &ids) const
    {
        QSet<QString> others;
        for (auto id = m_ids.cbegin(); id != m_ids.cend(); ++id) {
            if (ids.remove(id.key()) && !id->isEmpty())
                others.insert(*id);
        }
        ids.unite(others);
    }
    template <typename Value>
    void follow(QHash<QString, Value> &byID) const
    {
        QHash<QString, Value> others;
        for (auto id = m_ids.cbegin(); id != m_ids.cend(); ++id) {
            const auto known = byID.find(id.key());
            if (known == byID.end())
                continue;
            if (!id->isEmpty())
                others.insert(*id, *known);
            byID.erase(known);
        }
        byID.insert(others);
    }

private:
    QHash<QString, QString> m_ids; // what they are now, by what they were
};
