#include "ReviewAnchor.h"

#include "Catalog/Topics/TopicTable.h"
#include "Library/Review/AnchorIndex.h"
#include "Photos/DotProduct.h"
#include "Photos/Words.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/HangingDrives.h"

#include <QCoreApplication>
#include <QDateTime>
#include <algorithm>

namespace
{
// Cosines of the photo embeddings.
constexpr float leastAlike = 0.7f;
constexpr float alikeOnItsOwn = 0.76f; // below it a photo must also show the same people
constexpr float veryAlike = 0.88f;

struct Texts {
    Q_DECLARE_TR_FUNCTIONS(ReviewAnchor)
};

// Photos under the names that the catalog has for them: their folder may have been opened by way of a link.
class TrueNames
{
public:
    QString of(const Photo &photo)
    {
        const QString folder = FileNames::folderOf(photo.path);
        auto known = m_folders.constFind(folder);
        if (known == m_folders.constEnd())
            known = m_folders.insert(folder, HangingDrives::instance()->resolved(folder));
        return *known == folder ? photo.path : FileNames::join(*known, FileNames::nameOf(photo.path));
    }

private:
    QHash<QString, QString> m_folders;
};

struct Candidate {
    QString path;                              // its true one
    const Photo *live = nullptr;               // a photo of the open view,
    const AnchorIndex::Entry *entry = nullptr; // or one from elsewhere
    float similarity = 0;
    float score = 0;
    QStringList reasons;

    std::optional<double> capturedAt() const { return live ? live->capturedAt : entry->capturedAt; }
};

// What the catalog knows of the photo in question.
struct Context {
    const AnchorIndex &index;
    std::optional<double> capturedAt;
    QSet<qint64> people;
    QString topic;

    Context(const AnchorIndex &all, const Photo &photo, const QString &path) : index(all), capturedAt(photo.capturedAt)
    {
        const auto file = all.fileIDs.constFind(path);
        if (file == all.fileIDs.constEnd())
            return;
        people = all.persons.value(*file);
        const auto topics = all.topics.value(*file);
        float highest = 0;
        for (auto i = topics.cbegin(); i != topics.cend(); ++i) {
            if (topic.isEmpty() || i.value() > highest) {
                topic = i.key();
                highest = i.value();
            }
        }
    }

    // False when the photo isn't worth showing after all.
    bool judge(Candidate &candidate) const;

private:
    QString companyReason(const QSet<qint64> &shared) const;
    void addTime(Candidate &candidate) const;
};

QString Context::companyReason(const QSet<qint64> &shared) const
{
    QStringList names;
    for (const qint64 person : shared) {
        if (const QString name = index.personNames.value(person); !name.isEmpty())
            names.append(name);
    }
    names.sort();
    return names.isEmpty() ? Texts::tr("Same people") : Texts::tr("With %1").arg(Words::list(names.mid(0, 2)));
}

void Context::addTime(Candidate &candidate) const
{
    const auto other = candidate.capturedAt();
    if (!capturedAt || !other)
        return;
    const auto day = [](double seconds) {
        return QDateTime::fromMSecsSinceEpoch(static_cast<qint64>(seconds * 1000)).date();
    };
    if (std::abs(*capturedAt - *other) <= 3 * 3600) {
        candidate.score += 0.05f;
        candidate.reasons.append(Texts::tr("Same outing"));
    } else if (day(*capturedAt) == day(*other)) {
        candidate.score += 0.03f;
        candidate.reasons.append(Texts::tr("Same day"));
    }
}

bool Context::judge(Candidate &candidate) const
{
    const auto file = index.fileIDs.constFind(candidate.path);
    const bool known = file != index.fileIDs.constEnd();
    const QSet<qint64> shared = known && !people.isEmpty() ? index.persons.value(*file) & people : QSet<qint64>();
    if (candidate.similarity < alikeOnItsOwn && shared.isEmpty())
        return false;
    candidate.score = candidate.similarity;
    if (!shared.isEmpty()) {
        candidate.score += 0.1f;
        candidate.reasons.append(companyReason(shared));
    }
    addTime(candidate);
    if (known && !topic.isEmpty() && index.topics.value(*file).contains(topic)) {
        candidate.score += 0.03f;
        candidate.reasons.append(TopicTable::title(topic));
    }
    if (candidate.similarity >= veryAlike)
        candidate.reasons.prepend(Texts::tr("Looks alike"));
    candidate.reasons = candidate.reasons.mid(0, 2);
    return true;
}

// Photos of the open view aren't taken from the index.
void dropOpenPhotos(QList<Candidate> &candidates, const PhotoList &open, TrueNames &names)
{
    QSet<QString> elsewhere;
    for (const Candidate &candidate : std::as_const(candidates)) {
        if (candidate.entry)
            elsewhere.insert(candidate.path);
    }
    if (elsewhere.isEmpty())
        return;
    QSet<QString> seen;
    for (const Photo &photo : open) {
        if (const QString path = names.of(photo); elsewhere.contains(path))
            seen.insert(path);
    }
    candidates.removeIf([&](const Candidate &candidate) { return candidate.entry && seen.contains(candidate.path); });
}

ReviewAnchor anchor(const Candidate &candidate)
{
    if (candidate.live)
        return {*candidate.live, candidate.reasons, false};
    Photo photo;
    photo.id = photo.path = candidate.entry->path;
    photo.filename = FileNames::nameOf(photo.path);
    photo.capturedAt = candidate.entry->capturedAt;
    photo.rating = candidate.entry->rating;
    photo.rotation = candidate.entry->rotation;
    if (candidate.entry->rejected)
        photo.flag = Flag::Reject;
    return {photo, candidate.reasons, true};
}
} // namespace

QList<ReviewAnchor> ReviewAnchor::find(const Photo &photo, const PhotoList &open, const Embeddings &embeddings,
                                       const AnchorIndex &index, int limit)
{
    const QList<float> wanted = embeddings.value(photo.id);
    if (wanted.isEmpty() || limit <= 0)
        return {};
    TrueNames names;
    QList<Candidate> candidates;
    const auto consider = [&](const QList<float> &embedding, Candidate candidate) {
        if (embedding.size() != wanted.size())
            return;
        candidate.similarity = dotProduct(embedding, wanted);
        if (candidate.similarity < leastAlike)
            return;
        candidate.path = candidate.live ? names.of(*candidate.live) : candidate.entry->path;
        candidates.append(candidate);
    };
    for (const Photo &other : open) {
        if (other.rating > 0 && !other.ratingAuto && other.id != photo.id)
            consider(embeddings.value(other.id), {.live = &other});
    }
    for (const AnchorIndex::Entry &entry : index.entries)
        consider(entry.embedding, {.entry = &entry});
    dropOpenPhotos(candidates, open, names);

    const Context context(index, photo, names.of(photo));
    QList<Candidate> worthIt;
    for (Candidate candidate : std::as_const(candidates)) {
        if (context.judge(candidate))
            worthIt.append(candidate);
    }
    std::stable_sort(worthIt.begin(), worthIt.end(),
                     [](const Candidate &a, const Candidate &b) { return a.score > b.score; });
    QList<ReviewAnchor> anchors;
    for (const Candidate &candidate : worthIt.mid(0, limit))
        anchors.append(anchor(candidate));
    return anchors;
}
