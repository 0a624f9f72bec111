#include "Engine/Scoring/BurstEyes.h"

#include "Photos/Eyes.h"
#include "Photos/FaceLikeness.h"
#include "Platform/Vision/Calibration.h"

#include <algorithm>
#include <cmath>
#include <map>

namespace
{
using Row = FolderMeasures::Row;
constexpr qsizetype Reach = 8; // photos to each side

bool follows(const Row &next, const Row &last, double longestGap)
{
    return next.capturedAt && last.capturedAt && std::abs(*next.capturedAt - *last.capturedAt) <= longestGap;
}

// Reads the prints of few photos, and only when they are needed.
class Prints
{
public:
    Prints(const QList<Row> &rows, const PhotoVectors &vectors) : m_rows(rows), m_vectors(vectors) {}

    const QList<Face> &of(qsizetype row)
    {
        m_faces.erase(m_faces.begin(), m_faces.lower_bound(row - 2 * Reach));
        const auto [entry, isNew] = m_faces.try_emplace(row);
        if (isNew) {
            Photo photo;
            photo.id = photo.filename = m_rows[row].filename;
            photo.faces = m_rows[row].faces;
            entry->second = m_vectors.faces(photo);
        }
        return entry->second;
    }

private:
    const QList<Row> &m_rows;
    const PhotoVectors &m_vectors;
    std::map<qsizetype, QList<Face>> m_faces;
};

// The face of the same person, if the photo has one whose eyes were measured.
std::optional<double> openingOf(const Face &person, const QList<Face> &faces,
                                const QList<PhotoScores::FaceRow> &measures)
{
    std::optional<double> opening;
    float best = FaceLikeness::sameScore;
    for (qsizetype i = 0; i < faces.size(); ++i) {
        if (!person.identity || !faces[i].identity || !measures[i].eyeOpening)
            continue;
        const auto score = FaceLikeness::identityScore(*person.identity, *faces[i].identity);
        if (score && *score >= best) {
            best = *score;
            opening = measures[i].eyeOpening;
        }
    }
    return opening;
}
} // namespace

void BurstEyes::compare(QList<Row> &rows, const PhotoVectors &vectors, double longestGap)
{
    Prints prints(rows, vectors);
    qsizetype first = 0, end = 0;
    for (qsizetype i = 0; i < rows.size(); ++i) {
        if (i > 0 && !follows(rows[i], rows[i - 1], longestGap))
            first = i;
        first = std::max(first, i - Reach);
        for (end = std::max(end, i + 1); end < std::min(rows.size(), i + Reach + 1); ++end) {
            if (!follows(rows[end], rows[end - 1], longestGap))
                break;
        }
        for (qsizetype face = 0; face < rows[i].faceRows.size(); ++face) {
            const PhotoScores::FaceRow measured = rows[i].faceRows[face];
            if (!measured.eyesOpen || !measured.eyeOpening)
                continue;
            const auto isWider = [&](const PhotoScores::FaceRow &other) {
                return other.eyeOpening.value_or(0) > *measured.eyeOpening + Calibration::sameOpening;
            };
            const auto hasWider = [&](const Row &row) { return std::ranges::any_of(row.faceRows, isWider); };
            QList<double> others;
            if (std::any_of(rows.cbegin() + first, rows.cbegin() + end, hasWider)) {
                const Face person = prints.of(i).value(face);
                for (qsizetype other = first; other < end; ++other) {
                    const auto opening =
                        other == i ? std::nullopt : openingOf(person, prints.of(other), rows[other].faceRows);
                    if (opening)
                        others.append(*opening);
                }
            }
            const double open = Eyes::openBeside(*measured.eyesOpen, *measured.eyeOpening, others);
            rows[i].faceRows[face].eyesOpen = rows[i].faces[face].eyesOpen = open;
        }
    }
}
