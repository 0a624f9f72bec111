/*
 * Keeps a list of rated photos similar to the current one, and which of them is shown large. A new
 * library, a new photo or a changed index leads to search(), whose answer goes through take() into
 * the rows and on to warm(), which has large pictures fetched ahead while the panel is open. The
 * large photo is either a peek, set by the pointer, or a kept one, set by keep(); the peek goes
 * first. Both are copies, so they don't depend on the rows.
 */
#include "Views/Review/RatedBefore.h"

#include "Images/ImagePipeline.h"
#include "Library/Library.h"
#include "Library/Review/Anchors.h"
#include "Library/Shown/PhotoStore.h"
#include "Photos/Setting.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/SettingsStore.h"

#include <QPointer>
#include <algorithm>

using namespace std::chrono_literals;

RatedBefore::~RatedBefore()
{
    // With the panel counted as closed, warm() wants nothing and drops all pictures that it had
    // asked for.
    m_isOpen = false;
    warm();
}

void RatedBefore::setLibrary(Library *library)
{
    if (library == m_library)
        return;
    m_library = library;
    m_isOpen = library->services().settings->get(Setting::reviewCompareOpen);
    connect(library->anchors(), &Anchors::indexChanged, this, &RatedBefore::search);
    search();
    Q_EMIT libraryChanged();
    Q_EMIT openChanged();
}

void RatedBefore::setPhoto(const QString &id)
{
    if (id == m_photo)
        return;
    m_photo = id;
    // What is large belongs to the photo before, whose rows stay until the search answers.
    close();
    search();
    Q_EMIT photoChanged();
}

void RatedBefore::setOpen(bool open)
{
    if (open == m_isOpen || !m_library)
        return;
    m_isOpen = open;
    m_library->services().settings->set(Setting::reviewCompareOpen, open);
    close(); // its thumbnail goes from under the pointer
    warm();
    Q_EMIT openChanged();
}

void RatedBefore::search()
{
    constexpr int most = 6;
    const Photo *photo = m_library ? m_library->photos()->photo(m_photo) : nullptr;
    // No photo in question, or one that the library doesn't have, empties the list.
    if (!photo)
        return take({});
    m_library->anchors()->reviewAnchors(*photo, most,
                                        [self = QPointer<RatedBefore>(this), id = m_photo](const auto &found) {
                                            // A late answer for a photo that is no longer in
                                            // question is dropped.
                                            if (self && self->m_photo == id)
                                                self->take(found);
                                        });
}

void RatedBefore::take(const QList<ReviewAnchor> &found)
{
    // The same result again resets nothing, so the view keeps its rows.
    if (found != m_found) {
        beginResetModel();
        m_found = found;
        endResetModel();
        Q_EMIT countChanged();
    }
    warm();
}

// Large pictures of photos that the pointer may come to.
void RatedBefore::warm()
{
    ImagePipeline *pipeline = m_library ? m_library->services().pipeline : nullptr;
    QStringList wanted;
    for (const ReviewAnchor &anchor : m_isOpen ? m_found : QList<ReviewAnchor>())
        wanted.append(anchor.photo.path);
    if (!pipeline || wanted == m_warmed)
        return;
    QStringList stale = m_warmed;
    // With a and b warmed and b and c wanted, a is dropped, then b and c are asked for.
    stale.removeIf([&](const QString &path) { return wanted.contains(path); });
    pipeline->dropScreenImages(stale);
    pipeline->prefetchScreenImages(wanted);
    m_warmed = wanted;
}

QVariant RatedBefore::data(const QModelIndex &index, int role) const
{
    if (!checkIndex(index, CheckIndexOption::IndexIsValid))
        return {};
    const ReviewAnchor &anchor = m_found[index.row()];
    return role == PhotoRole     ? QVariant::fromValue(anchor.photo)
           : role == ReasonsRole ? QVariant(anchor.reasons.join(QStringLiteral(" · ")))
                                 : QVariant();
}

QString RatedBefore::summary() const
{
    if (m_found.isEmpty())
        return {};
    QList<int> stars; // a rejected photo has none
    for (const ReviewAnchor &anchor : m_found) {
        if (anchor.photo.flag != Flag::Reject)
            stars.append(anchor.photo.rating);
    }
    // Exactly half rejected isn't most: of 6 photos, 2 with stars give this text, 3 don't. Past
    // this line there is at least one value in stars, so the middle, first and last exist.
    if (stars.size() * 2 < m_found.size())
        return tr("You rejected most of these");
    std::sort(stars.begin(), stars.end());
    const int usual = stars[stars.size() / 2]; // what more than half of them have stands in the middle
    // Measured against all photos, the rejected ones too. 3, 4, 4, 4, 5 has 4 in the middle, three
    // times out of five: most.
    if (stars.count(usual) * 2 > m_found.size())
        return tr("You gave %1★ to most of these").arg(usual);
    // If all values are equal but aren't most, they are exactly half: three times 4★ beside three
    // rejected. Otherwise the range is told, as 2★ to 5★ for 2, 3, 4, 5.
    return stars.first() == stars.last() ? tr("You gave %1★ to half of these").arg(usual)
                                         : tr("You gave these %1★ to %2★").arg(stars.first()).arg(stars.last());
}

QString RatedBefore::largeDetail() const
{
    const ReviewAnchor *anchor = shown();
    if (!anchor)
        return {};
    QStringList parts = anchor->reasons;
    // The name of its folder comes before the reasons when the photo is from elsewhere.
    if (anchor->elsewhere)
        parts.prepend(FileNames::nameOf(FileNames::folderOf(anchor->photo.path)));
    return parts.join(QStringLiteral(" · "));
}

void RatedBefore::point(int row, bool inside)
{
    // Whatever the pointer does next, a peek still waiting for its time is called off.
    m_pointed.cancel();
    if (row < 0 || row >= count())
        return;
    if (inside) {
        // A pointer on its way to another one shows nothing.
        m_pointed.after(80ms, [this, anchor = m_found[row]] {
            m_peek = anchor;
            Q_EMIT largeChanged();
        });
    } else if (m_peek && *m_peek == m_found[row]) {
        m_peek.reset();
        Q_EMIT largeChanged();
    }
}

void RatedBefore::keep(int row)
{
    if (row < 0 || row >= count())
        return;
    // A second call for the same photo lets it go; another row's photo takes its place. The peek
    // isn't touched, so a photo let go under the pointer stays large until the pointer leaves.
    m_kept = m_kept == m_found[row] ? std::nullopt : std::optional(m_found[row]);
    Q_EMIT largeChanged();
}

bool RatedBefore::close()
{
    // Also when nothing is large yet, or a waiting peek would open after the closing.
    m_pointed.cancel();
    if (!shown())
        return false;
    m_peek.reset();
    m_kept.reset();
    Q_EMIT largeChanged();
    return true;
}
