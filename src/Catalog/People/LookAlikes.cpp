#include "LookAlikes.h"

#include "Catalog/People/BestThree.h"
#include "Catalog/People/FaceGrouping.h"
#include "Catalog/People/PeopleDatabase.h"
#include "Photos/DotProduct.h"
#include "Platform/System/StepTimer.h"

#include <QSet>
#include <algorithm>

namespace
{
constexpr int MostRounds = 12;
constexpr float ClearlyMore = 0.05f;
constexpr int EnoughPlaced = 5; // faces placed by hand that stand for the whole person
constexpr qsizetype MostSuggestions = 300;

struct Face {
    qint64 id = 0;
    qint64 photo = 0;
    bool manual = false;
    int print = 0;  // its row
    BestThree near; // to the other person
    bool isCore = false;
    bool moved = false;
};

// The person's faces that have a print, which joins the others.
std::vector<Face> facesOf(auto &db, qint64 person, FaceMatrix &prints)
{
    std::vector<Face> faces;
    (void)db.query(QStringLiteral("SELECT embedding, id, file_id, manual FROM faces WHERE person_id = ? AND "
                                  "embedding IS NOT NULL"),
                   {person}, [&](const SQLiteDB::Row &row) {
                       if (prints.append(row.floats(0).value_or(QList<float>())))
                           faces.push_back({.id = *row.integer(1),
                                            .photo = row.integer(2).value_or(0),
                                            .manual = row.integer(3) == 1,
                                            .print = prints.count() - 1});
                   });
    return faces;
}

// Moves faces in memory, so that nothing is written when too many would go.
class Following
{
public:
    Following(SQLiteDB::Transaction &transaction, qint64 from, qint64 to)
    {
        const auto take = [this](const SQLiteDB::Row &row) {
            return m_prints.append(row.floats(0).value_or(QList<float>()));
        };
        for (const char *table : {"faces", "remembered"}) {
            transaction.query(QStringLiteral("SELECT embedding FROM %1 WHERE person_id = ? AND embedding IS NOT NULL")
                                  .arg(QLatin1String(table)),
                              {to}, take);
        }
        m_references = m_prints.count();
        if (m_references == 0)
            return;
        m_faces = facesOf(transaction, from, m_prints);
        m_remembered = m_prints.count();
        transaction.query(QStringLiteral("SELECT embedding FROM remembered WHERE person_id = ?"), {from}, take);
        transaction.query(QStringLiteral("SELECT DISTINCT file_id FROM faces WHERE person_id = ?"), {to},
                          [this](const SQLiteDB::Row &row) { m_photos << row.integer(0).value_or(0); });
    }

    // Those that go, the surest of each round first.
    QList<const Face *> run()
    {
        QList<const Face *> moves;
        if (m_references == 0 || m_faces.empty())
            return moves;
        const FaceMatrix::Rows all = m_prints.rows();
        compare({all.begin(), all.begin() + m_references});
        for (Face &face : m_faces)
            face.isCore = face.manual || face.near.mean() < FaceGrouping::threshold();
        for (int round = 0; round < MostRounds; ++round) {
            FaceMatrix::Rows moved;
            for (Face *face : movingNow()) {
                if (m_photos.contains(face->photo))
                    continue;
                m_photos << face->photo;
                face->moved = true;
                moves << face;
                moved.push_back(m_prints.row(face->print));
            }
            if (moved.empty())
                break;
            compare(moved);
        }
        return moves;
    }
    qsizetype count() const { return qsizetype(m_faces.size()); }

private:
    // All that are still there with faces of the other person.
    void compare(const FaceMatrix::Rows &others)
    {
        std::vector<Face *> left;
        FaceMatrix::Rows rows;
        for (Face &face : m_faces) {
            if (face.moved)
                continue;
            left.push_back(&face);
            rows.push_back(m_prints.row(face.print));
        }
        m_prints.dots(rows, others, [&](int row, int, std::span<const float> products) {
            for (const float product : products)
                left[size_t(row)]->near.add(product);
        });
    }

    std::vector<Face *> movingNow()
    {
        std::vector<Face *> asked;
        FaceMatrix::Rows rows, core;
        for (Face &face : m_faces) {
            if (face.moved)
                continue;
            if (face.isCore)
                core.push_back(m_prints.row(face.print));
            if (!face.manual && face.near.mean() >= FaceGrouping::threshold() && !m_photos.contains(face.photo)) {
                asked.push_back(&face);
                rows.push_back(m_prints.row(face.print));
            }
        }
        for (int row = m_remembered; row < m_prints.count(); ++row)
            core.push_back(m_prints.row(row));
        std::vector<BestThree> own(rows.size());
        m_prints.dots(rows, core, [&](int row, int first, std::span<const float> products) {
            for (size_t i = 0; i < products.size(); ++i) {
                if (core[size_t(first) + i] != rows[size_t(row)])
                    own[size_t(row)].add(products[i]);
            }
        });
        std::vector<Face *> going;
        for (size_t i = 0; i < asked.size(); ++i) {
            if (asked[i]->near.mean() - own[i].mean() >= ClearlyMore)
                going.push_back(asked[i]);
        }
        std::ranges::stable_sort(going, std::greater(), [](const Face *face) { return face->near.mean(); });
        return going;
    }

    FaceMatrix m_prints; // the other person's, then those in question, then remembered ones
    int m_references = 0;
    int m_remembered = 0;
    std::vector<Face> m_faces;
    QSet<qint64> m_photos; // where the other person is
};

// A person whose faces may belong to somebody else.
class Suspects
{
public:
    Suspects(SQLiteDB &db, qint64 person, const QString &name) : m_person(person), m_name(name)
    {
        m_faces = facesOf(db, person, m_prints);
    }

    void find(const FaceMatrix &references, const QSet<qint64> &photos, QList<FaceSuggestion> &found)
    {
        std::vector<Face *> asked;
        FaceMatrix::Rows rows;
        for (Face &face : m_faces) {
            if (!face.manual && !photos.contains(face.photo)) {
                asked.push_back(&face);
                rows.push_back(m_prints.row(face.print));
            }
        }
        if (rows.empty() || references.length() != m_prints.length())
            return;
        m_prints.dots(rows, references.rows(), [&](int row, int, std::span<const float> products) {
            for (const float product : products)
                asked[size_t(row)]->near.add(product);
        });
        const FaceMatrix own = placedOrMean();
        std::vector<float> best(rows.size(), -1);
        m_prints.dots(rows, own.rows(), [&](int row, int, std::span<const float> products) {
            for (const float product : products)
                best[size_t(row)] = std::max(best[size_t(row)], product);
        });
        for (size_t i = 0; i < asked.size(); ++i) {
            const BestThree &near = asked[i]->near;
            if (near.mean() >= FaceGrouping::threshold() && near.highest() > best[i])
                found.append({asked[i]->id, m_person, m_name, near.mean()});
        }
    }

private:
    // What is surely this person. Where the user placed no face, the mean of all: without anything, relatives would be
    // offered by the hundred.
    FaceMatrix placedOrMean() const
    {
        FaceMatrix sure;
        QList<float> mean(m_prints.length());
        for (const Face &face : m_faces) {
            const float *print = m_prints.row(face.print);
            if (face.manual)
                sure.append(QList<float>(print, print + m_prints.length()));
            for (qsizetype i = 0; i < mean.size(); ++i)
                mean[i] += print[i] / float(m_faces.size());
        }
        if (sure.count() == 0)
            sure.append(normalized(mean));
        return sure;
    }

    const qint64 m_person;
    const QString m_name;
    FaceMatrix m_prints;
    std::vector<Face> m_faces;
};
} // namespace

QList<PeopleNeighbour::Move> LookAlikes::reassess(SQLiteDB::Transaction &transaction, qint64 from, qint64 to)
{
    bool isNamed = false;
    transaction.query(QStringLiteral("SELECT name IS NOT NULL FROM persons WHERE id = ?"), {from},
                      [&](const SQLiteDB::Row &row) { isNamed = row.integer(0) == 1; });
    Following following(transaction, from, to);
    const QList<const Face *> faces = following.run();
    QList<PeopleNeighbour::Move> moves;
    if (isNamed && 4 * faces.size() > 3 * following.count())
        return moves;
    for (const Face *face : faces) {
        transaction.exec(QStringLiteral("UPDATE faces SET person_id = ?, confidence = ? WHERE id = ?"),
                         {to, double(std::min(face->near.mean(), 1.f)), face->id});
        moves.append({face->id, from});
    }
    StepTimer::mark(QStringLiteral("%1 of %2 faces of person %3 followed to %4")
                        .arg(moves.size())
                        .arg(following.count())
                        .arg(from)
                        .arg(to));
    return moves;
}

QList<FaceSuggestion> LookAlikes::suggestions(SQLiteDB &db, qint64 person)
{
    FaceMatrix all, placed;
    QSet<qint64> photos;
    (void)db.query(QStringLiteral("SELECT embedding, manual, file_id FROM faces WHERE person_id = ?"), {person},
                   [&](const SQLiteDB::Row &row) {
                       photos << row.integer(2).value_or(0);
                       const QList<float> print = row.floats(0).value_or(QList<float>());
                       if (all.append(print) && row.integer(1) == 1)
                           placed.append(print);
                   });
    QList<FaceSuggestion> found;
    if (all.count() == 0)
        return found;
    const FaceMatrix &references = placed.count() >= EnoughPlaced ? placed : all;
    QList<std::pair<qint64, QString>> others;
    (void)db.query(QStringLiteral("SELECT id, name FROM persons WHERE name IS NOT NULL AND hidden = 0 AND unknown = 0 "
                                  "AND id <> ?"),
                   {person}, [&](const SQLiteDB::Row &row) {
                       others.append({*row.integer(0), row.string(1).value_or(QString())});
                   });
    for (const auto &[id, name] : std::as_const(others))
        Suspects(db, id, name).find(references, photos, found);
    std::ranges::stable_sort(found, std::greater(), &FaceSuggestion::score);
    return found.first(std::min(found.size(), MostSuggestions));
}
