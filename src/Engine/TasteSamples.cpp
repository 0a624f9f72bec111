#include "Engine/TasteSamples.h"

#include "Engine/TasteModel.h"
#include "Files/FolderDatabase.h"

#include <algorithm>
#include <cmath>
#include <map>

namespace
{
using Sample = TasteSamples::Sample;

// Only what the user said himself counts; older databases don't tell.
QString decisionsQuery(const QStringList &columns)
{
    const auto column = [&](const QString &name) {
        return columns.contains(name) ? QStringLiteral("d.") + name : QStringLiteral("NULL");
    };
    return QStringLiteral("SELECT * FROM (\n"
                          "    SELECT p.embedding,\n"
                          "           CASE WHEN COALESCE(%1, 'user') = 'user' THEN d.flag END AS flag,\n"
                          "           CASE WHEN COALESCE(%2, 'user') = 'user' THEN COALESCE(d.rating, 0) ELSE 0 END "
                          "AS rating,\n"
                          "           p.group_id\n"
                          "    FROM photos p JOIN decisions d ON d.filename = p.filename\n"
                          "    WHERE p.analyzed = 1 AND p.embedding IS NOT NULL)\n"
                          "WHERE flag IS NOT NULL OR rating > 0")
        .arg(column(QStringLiteral("source")), column(QStringLiteral("rating_source")));
}

bool isUsable(const QList<float> &embedding, const QList<Sample> &others)
{
    return !embedding.isEmpty() && (others.isEmpty() || others.first().embedding.size() == embedding.size()) &&
           std::all_of(embedding.cbegin(), embedding.cend(), [](float value) { return std::isfinite(value); });
}

bool readDecisions(SQLiteDB &db, int folder, QList<Sample> &samples)
{
    const QStringList columns = db.columns(QStringLiteral("decisions"));
    if (columns.isEmpty())
        return true;
    return db.query(decisionsQuery(columns), {}, [&](const SQLiteDB::Row &row) {
        const QList<float> embedding = row.floats(0).value_or(QList<float>()).mid(0, TasteModel::embeddingLength);
        if (!isUsable(embedding, samples))
            return;
        const QString flag = row.string(1).value_or(QString());
        Sample sample{.embedding = embedding,
                      .flag = int(flag == QStringLiteral("pick")) - int(flag == QStringLiteral("reject")),
                      .rating = int(std::clamp<qint64>(row.integer(2).value_or(0), 0, 5))};
        sample.preference = 10 * sample.flag + sample.rating;
        const auto burst = row.integer(3);
        sample.group = {folder, burst.value_or(0), burst ? -1 : samples.size()};
        samples.append(sample);
    });
}
} // namespace

TasteSamples TasteSamples::collect(const QStringList &folders)
{
    TasteSamples result;
    for (int i = 0; i < folders.size(); ++i) {
        const auto db = FolderDatabase::openExisting(folders[i]);
        if (!db || !*db || !readDecisions(**db, i, result.samples))
            ++result.unreadable;
    }
    return result;
}

void TasteSamples::markRedundantRejects()
{
    // The best that speaks against each burst's rejects: a pick, or else the stars of an unflagged photo.
    constexpr int Pick = 6;
    std::map<Group, int> best;
    for (const Sample &sample : std::as_const(samples)) {
        int &known = best.try_emplace(sample.group, -1).first->second;
        if (sample.flag >= 0)
            known = std::max(known, sample.flag > 0 ? Pick : sample.rating);
    }
    for (Sample &sample : samples) {
        if (sample.flag < 0 && best[sample.group] > sample.rating)
            sample.flag = 0;
    }
}
