#include "Files/Tables/MetaTable.h"

const Table<MetaTable::Row> &MetaTable::table()
{
    static const Table<Row> table("meta", {{"key", "TEXT PRIMARY KEY", &Row::key}, {"value", "TEXT", &Row::value}});
    return table;
}

std::optional<QString> MetaTable::value(SQLiteDB &db, const QString &key)
{
    std::optional<QString> value;
    (void)table().read(db, {&Row::value}, QStringLiteral("WHERE key = ?"), {key},
                       [&](const Row &row) { value = row.value; });
    return value;
}

void MetaTable::set(SQLiteDB::Transaction &transaction, const QString &key, const std::optional<QString> &value)
{
    static const auto write = table().replace({&Row::key, &Row::value});
    if (value)
        write(transaction, {key, value});
    else
        transaction.exec(QStringLiteral("DELETE FROM meta WHERE key = ?"), {key});
}
