/*
 * Places tiles in rows under section headings and answers where things lie. arrange() turns the
 * section starts and the photo count into ascending lists of rows and headings, and the other
 * methods look positions and heights up in them. setSections() only stores the starts and signals,
 * so the lists keep their old state until arrange() runs again.
 */
#include "Views/Tiles/FlowLayout.h"

#include <algorithm>
#include <cmath>

using namespace TileSizes;

namespace
{
constexpr double headingGap = 4;
constexpr double sectionGap = 24;
constexpr double roomBelow = 100; // lets the last section's heading reach the top of a small view
} // namespace

void FlowLayout::setSections(const QList<int> &starts)
{
    if (starts == m_sections)
        return;
    m_sections = starts;
    Q_EMIT changed();
}

void FlowLayout::arrange(const QSizeF &view, int count)
{
    const double usable = std::max(smallest, view.width() - 2 * inset);
    // The last column needs no gap after it, so one gap is added to the width before dividing by
    // the pitch.
    const int columns = std::max(1, int((usable + gap) / (side + gap)));
    m_side = std::floor((usable - gap * (columns - 1)) / columns);
    m_rows.clear();
    m_headings.clear();
    double y = inset;
    for (int section = 0; section < m_sections.size(); ++section) {
        const int next = section + 1 < m_sections.size() ? m_sections[section + 1] : count;
        // Starts beyond the count yield a heading without rows. With 3 columns, starts 0 and 5 and
        // a count of 8, the rows are 0–3, 3–5 and 5–8, each end exclusive.
        const int end = std::min(next, count);
        m_headings.append(y);
        y += HeadingHeight + headingGap;
        for (int first = m_sections[section]; first < end; first += columns) {
            m_rows.append({{first, std::min(first + columns, end)}, y});
            y += m_side + gap;
        }
        y += sectionGap;
    }
    m_footer = y;
    m_size = {view.width(), y + FooterHeight + roomBelow};
    setColumns(columns);
}

int FlowLayout::rowOf(int position) const
{
    // Finds the first row that ends after the position; the check below it turns away positions
    // that no row holds, such as negative ones.
    const auto row =
        std::partition_point(m_rows.begin(), m_rows.end(), [&](const Row &each) { return each.tiles.end <= position; });
    return row != m_rows.end() && row->tiles.contains(position) ? int(row - m_rows.begin()) : -1;
}

QRectF FlowLayout::frameIn(const Row &row, int position) const
{
    return {inset + (position - row.tiles.first) * (m_side + gap), row.y, m_side, m_side};
}

QRectF FlowLayout::frame(int position) const
{
    const int row = rowOf(position);
    return row < 0 ? QRectF() : frameIn(m_rows[row], position);
}

TileLayout::Range FlowLayout::tilesIn(const QRectF &view) const
{
    if (view.isEmpty())
        return {};
    const auto first =
        std::partition_point(m_rows.begin(), m_rows.end(), [&](const Row &row) { return row.y + m_side < view.top(); });
    const auto end = std::partition_point(first, m_rows.end(), [&](const Row &row) { return row.y <= view.bottom(); });
    return first == end ? Range() : Range{first->tiles.first, (end - 1)->tiles.end};
}

QList<TileLayout::Extra> FlowLayout::extrasIn(const QRectF &view) const
{
    QList<Extra> extras;
    // Begins with the section at the view's top, because its heading may be pinned there although
    // its own place is further up.
    for (int i = std::max(0, sectionAt(view.top())); i < m_headings.size() && m_headings[i] <= view.bottom(); ++i) {
        // The next heading pushes the pinned one out. With the next at 500 the limit is 448, so a
        // view that starts at 470 still shows the lower 30 points.
        const double limit = (i + 1 < m_headings.size() ? m_headings[i + 1] : m_footer) - HeadingHeight;
        const QRectF frame(0, std::min(std::max(m_headings[i], view.top()), limit), m_size.width(), HeadingHeight);
        if (frame.intersects(view))
            extras.append({i, frame});
    }
    const QRectF footer(0, m_footer, m_size.width(), FooterHeight);
    if (footer.intersects(view))
        extras.append({int(m_sections.size()), footer});
    return extras;
}

int FlowLayout::neighbor(int position, int direction) const
{
    const int row = rowOf(position);
    if (row < 0 || row + direction < 0 || row + direction >= m_rows.size())
        return -1;
    // All rows start at the same edge with the same pitch: the nearest tile is the one below, or the row's last.
    const Range target = m_rows[row + direction].tiles;
    // From the fourth tile of a row, a target row of two tiles gives its second.
    return std::min(target.first + position - m_rows[row].tiles.first, target.end - 1);
}

int FlowLayout::sectionAt(double y) const
{
    if (m_headings.isEmpty())
        return -1;
    // The extra point lets a heading count as reached despite rounding: one at 500 is found from
    // 499 on. Heights above the first heading give section 0.
    const auto after = std::upper_bound(m_headings.begin(), m_headings.end(), y + 1);
    return std::max(0, int(after - m_headings.begin()) - 1);
}

double FlowLayout::sectionTop(int section) const
{
    return section >= 0 && section < m_headings.size() ? m_headings[section] : -1;
}
