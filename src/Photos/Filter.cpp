#include "Photos/Filter.h"

#include "Photos/SuggestedStars.h"

namespace
{
struct Looks {
    const char *id;
    const char *symbol;
};

constexpr std::array<Looks, Filter::Count> Table{{
    {QT_TRANSLATE_NOOP("Filter", "All Photos"), "photos"},
    {QT_TRANSLATE_NOOP("Filter", "Best"), "best"},
    {QT_TRANSLATE_NOOP("Filter", "Maybe"), "maybe"},
    {QT_TRANSLATE_NOOP("Filter", "Worst"), "worst"},
    {QT_TRANSLATE_NOOP("Filter", "Unconfirmed Ratings"), "star-half"},
    {QT_TRANSLATE_NOOP("Filter", "Picked"), "pick"},
    {QT_TRANSLATE_NOOP("Filter", "Rejected"), "reject"},
    {QT_TRANSLATE_NOOP("Filter", "Unflagged"), "unflagged"},
    {"★★★★★", "star"},
    {"★★★★", "star"},
    {"★★★", "star"},
    {"★★", "star"},
    {"★", "star"},
    {QT_TRANSLATE_NOOP("Filter", "Unrated"), "star-off"},
}};
} // namespace

std::optional<Filter> Filter::fromId(const QString &id)
{
    for (const Filter filter : all()) {
        if (filter.id() == id)
            return filter;
    }
    return {};
}

QString Filter::id() const
{
    return QString::fromUtf8(Table[m_kind].id);
}

QString Filter::title() const
{
    const bool isStars = m_kind >= Stars5 && m_kind <= Stars1;
    return isStars ? id() : tr(Table[m_kind].id);
}

QString Filter::symbol() const
{
    return QString::fromLatin1(Table[m_kind].symbol);
}

bool Filter::matches(const Photo &photo) const
{
    switch (m_kind) {
    case All:
        return true;
    case Best:
        return photo.category == Category::Best;
    case Maybe:
        return photo.category == Category::Maybe;
    case Worst:
        return photo.category == Category::Worst;
    case Unconfirmed:
        return SuggestedStars::areUnconfirmed(photo);
    case Picked:
        return photo.flag == Flag::Pick;
    case Rejected:
        return photo.flag == Flag::Reject;
    case Unflagged:
        return !photo.flag;
    case Stars5:
    case Stars4:
    case Stars3:
    case Stars2:
    case Stars1:
        return photo.rating == 5 - (m_kind - Stars5);
    case Unrated:
        return photo.rating == 0;
    }
    return false;
}

quint16 Filter::matching(const Photo &photo)
{
    quint16 bits = 0;
    for (const Filter filter : all())
        bits |= filter.matches(photo) ? bit(filter) : 0;
    return bits;
}
