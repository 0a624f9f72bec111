/*
 * Lays groups of duplicates out as cards in rows, with one tile width for each row. A new source,
 * mode or width, or a change in the source, runs update(), which works out all rows through
 * layOut() and fit(). A row holds only the number of its first group and how many it has, so
 * card() looks the group up again and gathers what its tiles show. Keeping and trashing find the
 * group by its id and leave the work to the source.
 */
#include "DuplicateRows.h"

#include "Photos/InterfaceLocale.h"

#include <algorithm>

namespace
{
QString pixelsOf(const DuplicateFile &file)
{
    // The check comes first, as width and height are only read when there are pixels.
    return file.pixels() > 0 ? QStringLiteral("%1 × %2").arg(*file.width).arg(*file.height) : QString();
}

QString symbolOf(DuplicateGroup::Kind kind)
{
    return kind == DuplicateGroup::Kind::Identical ? QStringLiteral("duplicates")
           : kind == DuplicateGroup::Kind::Resized ? QStringLiteral("resized")
                                                   : QStringLiteral("crop");
}
} // namespace

void DuplicateRows::setSource(DuplicatesModel *source)
{
    // Also needed when the same source is set again: it would otherwise be connected twice, and
    // each change would lay out the rows twice.
    if (m_source)
        m_source->disconnect(this);
    m_source = source;
    if (source)
        connect(source, &DuplicatesModel::changed, this, &DuplicateRows::update);
    update();
}

void DuplicateRows::setEdited(bool edited)
{
    if (std::exchange(m_isEdited, edited) != edited)
        update();
}

void DuplicateRows::setWidth(int width)
{
    if (std::exchange(m_width, width) != width)
        update();
}

const QList<DuplicateGroup> &DuplicateRows::groups() const
{
    // Static, so that the reference outlives the call, and both ends of a search come from the
    // same list.
    static const QList<DuplicateGroup> none;
    return m_source ? m_source->groups(m_isEdited) : none;
}

const DuplicateGroup *DuplicateRows::group(qint64 id) const
{
    const auto found =
        std::find_if(groups().begin(), groups().end(), [&](const DuplicateGroup &group) { return group.id == id; });
    return found == groups().end() ? nullptr : &*found;
}

int DuplicateRows::fit(int groups, int files) const
{
    // A gap at each side of a card, between its tiles, and between cards.
    const int gaps = 2 * groups + (files - groups) + (groups - 1);
    return (m_width - gaps * m_gap) / std::max(1, files);
}

QList<DuplicateRows::Row> DuplicateRows::layOut() const
{
    QList<Row> rows;
    // Before the width is known there are no rows.
    const int count = m_width > 0 ? int(groups().size()) : 0;
    for (int first = 0; first < count;) {
        int files = int(groups()[first].files.size()), last = first + 1;
        // A row takes groups as long as its tiles stay at least m_least wide. The first one is in
        // without a test, so a group with very many files still gets a row and the loop moves on.
        while (last < count && fit(last + 1 - first, files + int(groups()[last].files.size())) >= m_least)
            files += int(groups()[last++].files.size());
        // The last row isn't full: its photos are no larger than those above.
        const int most = last == count && !rows.isEmpty() ? rows.last().tile : m_most;
        // The inner maximum keeps the limits in order, as std::clamp demands, even if the row
        // above has narrow tiles.
        rows.append({first, last - first, std::clamp(fit(last - first, files), m_least, std::max(m_least, most))});
        first = last;
    }
    return rows;
}

// Rows change in place: the page stays where it is, and so does the focus.
void DuplicateRows::update()
{
    const QList<Row> rows = layOut();
    const int before = int(m_rows.size()), now = int(rows.size());
    // Rows come and go only at the end, and m_rows changes between the begin and end calls, as
    // views expect. From three rows to five, rows 3 and 4 are inserted and 0 to 2 report new data.
    if (now > before) {
        beginInsertRows({}, before, now - 1);
        m_rows = rows;
        endInsertRows();
    } else if (now < before) {
        beginRemoveRows({}, now, before - 1);
        m_rows = rows;
        endRemoveRows();
    }
    m_rows = rows;
    // Counts every update, also one with equal rows: they say nothing of what is in the cards.
    ++m_version;
    if (const int same = std::min(before, now); same > 0)
        Q_EMIT dataChanged(index(0), index(same - 1));
    Q_EMIT changed();
}

QVariant DuplicateRows::data(const QModelIndex &index, int role) const
{
    if (!index.isValid() || index.row() >= m_rows.size())
        return {};
    const Row &row = m_rows[index.row()];
    return role == Cards ? QVariant(row.count) : role == Tile ? QVariant(row.tile) : QVariant();
}

QHash<int, QByteArray> DuplicateRows::roleNames() const
{
    return {{Cards, "count"}, {Tile, "tile"}};
}

DuplicateCard DuplicateRows::card(int row, int place) const
{
    // A row or place past the end gives an empty card, as does a group that the source no longer
    // has.
    const int number = row >= 0 && row < m_rows.size() && place < m_rows[row].count ? m_rows[row].first + place : -1;
    if (number < 0 || number >= groups().size())
        return {};
    const DuplicateGroup &group = groups()[number];
    using Kind = DuplicateGroup::Kind;
    // There is a source here, since groups() is empty without one.
    const qint64 kept = m_source->keepOf(group);
    const QList<DuplicateFile> others = group.others(kept);
    DuplicateCard card{.id = group.id,
                       .title = group.kind == Kind::Identical ? tr("Identical copies")
                                : group.kind == Kind::Resized ? tr("Same photo, other sizes or quality")
                                                              : tr("Retouched or cropped versions"),
                       .symbol = symbolOf(group.kind),
                       .versions = group.kind == Kind::Edited,
                       .chosen = m_source->isChosen(group),
                       .others = int(others.size()),
                       .tiles = {}};
    // Files that tie for the most pixels or bytes are all marked. The maximum needs a group with
    // at least one file.
    const auto largest = std::ranges::max(group.files, {}, &DuplicateFile::pixels).pixels();
    const auto heaviest = std::ranges::max(group.files, {}, &DuplicateFile::size).size;
    for (const DuplicateFile &file : group.files) {
        // Among edited versions no tile is shown as kept, whatever keepOf() says.
        card.tiles << QVariant::fromValue(
            DuplicateTile{.id = file.id,
                          .name = file.name,
                          .path = file.path,
                          .folder = file.folder,
                          .place = placeOf(file, group),
                          .pixels = pixelsOf(file),
                          .weight = interfaceLocale().formattedDataSize(file.size, 1, QLocale::DataSizeSIFormat),
                          .largest = file.pixels() == largest,
                          .heaviest = file.size == heaviest,
                          .stars = std::clamp(file.rating, 0, 5),
                          .suggested = file.isSuggested,
                          .kept = file.id == kept && !card.versions,
                          .goes = others.contains(file),
                          .away = !file.online,
                          .loss = lossOf(file, group)});
    }
    return card;
}

// The folder's name, and where another one has the same, the path from where they part.
QString DuplicateRows::placeOf(const DuplicateFile &file, const DuplicateGroup &group)
{
    const QStringList own = file.folder.split(u'/', Qt::SkipEmptyParts);
    qsizetype shown = 1;
    for (const DuplicateFile &other : group.files) {
        const QStringList parts = other.folder.split(u'/', Qt::SkipEmptyParts);
        // Compares from the innermost folder outwards. For x/2020/trip and x/2021/trip one part is
        // the same, so two are shown: 2020/trip. The other file that needs the most parts decides.
        const auto [a, b] = std::mismatch(own.rbegin(), own.rend(), parts.rbegin(), parts.rend());
        // Files in the same folder can't be told apart by it, and would only make the path longer.
        if (other.folder != file.folder)
            shown = std::max(shown, a - own.rbegin() + 1);
    }
    // When the whole path is also the end of a longer one, shown exceeds the number of parts,
    // hence the lower limit of 0. A folder without parts, such as the root, is shown as it is.
    return own.isEmpty() ? file.folder : own.mid(std::max<qsizetype>(0, own.size() - shown)).join(u'/');
}

// What goes with a file that the user throws away by itself.
QString DuplicateRows::lossOf(const DuplicateFile &file, const DuplicateGroup &group)
{
    // One other file has to make up for the loss alone; two that each have half of the work don't
    // count. The user's work is asked about first, so its message wins where both apply.
    const auto isMadeUpFor = [&](const auto &by) {
        return std::any_of(group.files.begin(), group.files.end(),
                           [&](const DuplicateFile &other) { return other.id != file.id && by(other); });
    };
    if (file.hasDecision() && !isMadeUpFor([&](const DuplicateFile &other) { return file.work.isIn(other.work); }))
        return tr("No other copy has all of your work on this photo: stars, flags, edits, albums.");
    // An equal origin in another file is enough to stay silent.
    if (!isMadeUpFor([&](const DuplicateFile &other) { return file.origin <= other.origin; }))
        return tr("This is the camera's own file: the others were made from it.");
    return {};
}

void DuplicateRows::keep(qint64 id, qint64 file)
{
    const DuplicateGroup *group = this->group(id);
    // Edited versions have no single file to keep, so a choice among them is ignored, as is an
    // unknown id.
    if (group && group->kind != DuplicateGroup::Kind::Edited)
        m_source->choose(*group, file);
}

void DuplicateRows::trash(qint64 id, const QList<qint64> &files)
{
    // Nothing happens if the group has gone meanwhile. As a set, a file named twice counts once.
    if (const DuplicateGroup *group = this->group(id))
        m_source->trash(*group, QSet<qint64>(files.begin(), files.end()));
}

void DuplicateRows::trashOthers(qint64 id, const QList<qint64> &files)
{
    if (const DuplicateGroup *group = this->group(id))
        m_source->trashOthers(*group, QSet<qint64>(files.begin(), files.end()));
}
