#pragma once

#include <QHash>
#include <QList>
#include <numeric>

// Files that belong together, by their positions: joining two joins all that each already belongs to.
class FileSets
{
public:
    explicit FileSets(qsizetype count) : m_parents(count) { std::iota(m_parents.begin(), m_parents.end(), 0); }

    // The first member stands for the set. Several threads may ask while nobody joins.
    int root(int file) const
    {
        while (m_parents[file] != file)
            file = m_parents[file];
        return file;
    }
    void join(int a, int b)
    {
        const int first = root(a), second = root(b);
        m_parents[std::max(first, second)] = std::min(first, second);
        m_parents[a] = m_parents[b] = std::min(first, second); // short ways for the next question
    }
    // Those of at least two, each in ascending order, by their first members.
    QList<QList<int>> sets() const
    {
        QHash<int, QList<int>> members;
        for (int file = 0; file < m_parents.size(); ++file)
            members[root(file)].append(file);
        QList<QList<int>> sets;
        for (int file = 0; file < m_parents.size(); ++file) {
            if (m_parents[file] == file && members[file].size() > 1)
                sets.append(members[file]);
        }
        return sets;
    }

private:
    QList<int> m_parents;
};
