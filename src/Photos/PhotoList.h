#pragma once

#include "Photos/Photo.h"

#include <iterator>

// A long list of photos that is shared until written, like Qt's containers, but in blocks: changing one photo while
// others hold a copy of the list copies a few dozen photos, never all of them.
class PhotoList
{
public:
    class const_iterator
    {
    public:
        using iterator_category = std::random_access_iterator_tag;
        using value_type = Photo;
        using difference_type = qsizetype;
        using pointer = const Photo *;
        using reference = const Photo &;

        const_iterator() = default;
        const_iterator(const PhotoList *list, qsizetype position) : m_list(list), m_position(position) {}
        reference operator*() const { return (*m_list)[m_position]; }
        pointer operator->() const { return &(*m_list)[m_position]; }
        reference operator[](qsizetype offset) const { return (*m_list)[m_position + offset]; }
        const_iterator &operator++() { return *this += 1; }
        const_iterator &operator--() { return *this += -1; }
        const_iterator operator++(int) { return {m_list, m_position++}; }
        const_iterator operator--(int) { return {m_list, m_position--}; }
        const_iterator &operator+=(qsizetype offset)
        {
            m_position += offset;
            return *this;
        }
        const_iterator &operator-=(qsizetype offset) { return *this += -offset; }
        friend const_iterator operator+(const_iterator i, qsizetype offset) { return i += offset; }
        friend const_iterator operator+(qsizetype offset, const_iterator i) { return i += offset; }
        friend const_iterator operator-(const_iterator i, qsizetype offset) { return i -= offset; }
        friend qsizetype operator-(const_iterator a, const_iterator b) { return a.m_position - b.m_position; }
        bool operator==(const const_iterator &other) const { return m_position == other.m_position; }
        auto operator<=>(const const_iterator &other) const { return m_position <=> other.m_position; }

    private:
        const PhotoList *m_list = nullptr;
        qsizetype m_position = 0;
    };

    PhotoList() = default;
    PhotoList(std::initializer_list<Photo> photos)
    {
        for (const Photo &photo : photos)
            append(photo);
    }
    explicit PhotoList(const QList<Photo> &photos)
    {
        for (const Photo &photo : photos)
            append(photo);
    }

    qsizetype size() const { return m_size; }
    bool isEmpty() const { return m_size == 0; }
    const Photo &operator[](qsizetype position) const
    {
        Q_ASSERT(position >= 0 && position < m_size);
        return m_blocks.at(position / Block).at(position % Block);
    }
    const Photo &at(qsizetype position) const { return (*this)[position]; }
    const_iterator begin() const { return {this, 0}; }
    const_iterator end() const { return {this, m_size}; }

    // The photo to write to. The reference holds until the list is copied or changed otherwise.
    Photo &edit(qsizetype position)
    {
        Q_ASSERT(position >= 0 && position < m_size);
        return m_blocks[position / Block][position % Block];
    }
    void append(Photo photo)
    {
        if (m_size % Block == 0) {
            m_blocks.append(QList<Photo>());
            m_blocks.last().reserve(Block);
        }
        m_blocks.last().append(std::move(photo));
        ++m_size;
    }

private:
    static constexpr qsizetype Block = 64;

    QList<QList<Photo>> m_blocks; // all full but the last
    qsizetype m_size = 0;
};
