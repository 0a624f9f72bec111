#pragma once

#include "Files/Databases/Table.h"

// The table `meta` of a folder's database: single facts about the folder, each under a key.
namespace MetaTable
{
struct Row {
    QString key;
    std::optional<QString> value;
};
using Members = Table<Row>::Members;
const Table<Row> &table();

// By which version's rules the folder's photos were measured.
inline const QString AnalysisVersion = QStringLiteral("analysis_version");
// How the photos were scored and grouped, and how many of which kind there are. Without it, that is done anew.
inline const QString ScoredWith = QStringLiteral("scored_with");

std::optional<QString> value(SQLiteDB &db, const QString &key);
// Without a value the key goes.
void set(SQLiteDB::Transaction &transaction, const QString &key, const std::optional<QString> &value);
} // namespace MetaTable
