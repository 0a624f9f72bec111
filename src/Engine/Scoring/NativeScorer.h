#pragma once

#include "Engine/Scoring/BurstPersonEvidence.h"
#include "Photos/GroupingParams.h"
#include "Platform/System/Result.h"

#include <QJsonObject>
#include <optional>

class DatabaseWriter;
class NativeStore;
class SQLiteDB;

// Turns the stored measurements of a folder into verdicts: scores, bursts, categories and reasons.
class NativeScorer
{
public:
    struct Summary {
        qint64 groups = 0;
        qint64 best = 0;
        qint64 maybe = 0;
        qint64 worst = 0;

        QJsonObject dictionary() const;
        static std::optional<Summary> from(const QJsonValue &dictionary);
        bool operator==(const Summary &) const = default;
    };

    // Names the rules of scoring and grouping.
    static QString rules();

    // The folder of the taste model's files.
    NativeScorer(const BurstPersonEvidence &persons, const QString &tasteFolder)
        : m_persons(persons), m_tasteFolder(tasteFolder)
    {
    }

    // Judges all analysed photos anew. Only a final scoring is remembered for storedSummary(). Rows change a few at a
    // time, and only those that differ.
    Result<Summary> scoreFolder(NativeStore &store, const GroupingParams &params, bool final) const;
    // The same with its own connection to the folder's database; the scoring is a final one.
    Result<Summary> scoreFolder(const QString &folder, DatabaseWriter &databases, const GroupingParams &params) const;
    // What the last final scoring found, if nothing that it depends on has changed since.
    std::optional<Summary> storedSummary(NativeStore &store, const GroupingParams &params) const;
    // To be called before measurements change.
    static Result<void> forgetSummary(NativeStore &store);
    // How that scoring grouped the photos; nothing when the rules have changed since.
    static std::optional<GroupingParams> storedGrouping(SQLiteDB &db);
    // Names all that verdicts depend on beside the measurements.
    QString inputs(const GroupingParams &params) const;

private:
    BurstPersonEvidence m_persons;
    QString m_tasteFolder;
};
