#include "Files/Tables/EditTable.h"

const Table<EditTable::Row> &EditTable::table()
{
    static const Table<Row> table(
        "edits", {{"filename", "TEXT PRIMARY KEY", &Row::filename}, {"settings", "TEXT NOT NULL", &Row::settings}});
    return table;
}

std::optional<QString> EditTable::find(SQLiteDB::Transaction &transaction, const QString &filename)
{
    std::optional<QString> settings;
    transaction.query(QStringLiteral("SELECT settings FROM edits WHERE filename = ?"), {filename},
                      [&](const SQLiteDB::Row &row) { settings = row.string(0).value_or(QString()); });
    return settings;
}

bool EditTable::put(SQLiteDB::Transaction &transaction, const Row &row)
{
    static const auto write = table().upsert(&Row::filename, {&Row::settings});
    return write(transaction, row);
}

bool EditTable::remove(SQLiteDB::Transaction &transaction, const QString &filename)
{
    return transaction.exec(QStringLiteral("DELETE FROM edits WHERE filename = ?"), {filename});
}
