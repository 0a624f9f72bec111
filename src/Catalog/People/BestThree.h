#pragma once

#include <algorithm>
#include <array>

// The three highest of many values: how alike a face is to the faces of a person that it is most like.
class BestThree
{
public:
    void add(float value)
    {
        if (m_count < 3)
            m_values[m_count++] = value;
        else if (value > m_values[2])
            m_values[2] = value;
        else
            return;
        for (int i = m_count - 1; i > 0 && m_values[i] > m_values[i - 1]; --i)
            std::swap(m_values[i], m_values[i - 1]);
    }
    int count() const { return m_count; }
    // Both are -1 when there was no value.
    float highest() const { return m_count ? m_values[0] : -1; }
    float mean() const
    {
        float sum = 0;
        for (int i = 0; i < m_count; ++i)
            sum += m_values[i];
        return m_count ? sum / float(m_count) : -1;
    }
    // The mean if there were so many, and the missing ones had this value.
    float meanOf(int count, float missing) const
    {
        return (std::max(0.f, mean() * float(m_count)) + missing * float(count - m_count)) / float(count);
    }

private:
    std::array<float, 3> m_values{};
    int m_count = 0;
};
