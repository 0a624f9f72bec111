#include "KeptRoots.h"

#include "Catalog/Database/RemadeDatabase.h"
#include "Platform/System/Files.h"

namespace
{
struct Copy {
    QString table;
    QString columns;
    QString key;
};
const QList<Copy> copies{
    {QStringLiteral("volumes"), QStringLiteral("id, key, name, mount_path"), QStringLiteral("id")},
    {QStringLiteral("roots"), QStringLiteral("id, volume_id, rel_path, added_at, recursive"), QStringLiteral("id")},
    {QStringLiteral("excluded"), QStringLiteral("volume_id, rel_path"), QStringLiteral("volume_id, rel_path")}};

QString fileIn(const QString &directory)
{
    return FileNames::join(directory, QStringLiteral("catalog-folders.db"));
}

QStringList schema()
{
    QStringList statements;
    for (const Copy &copy : copies)
        statements << QStringLiteral("CREATE TABLE IF NOT EXISTS %1 (%2, PRIMARY KEY (%3))")
                          .arg(copy.table, copy.columns, copy.key);
    return statements;
}

std::optional<QList<SQLiteDB::Values>> read(SQLiteDB &db, const Copy &copy)
{
    QList<SQLiteDB::Values> rows;
    const QString sql = QStringLiteral("SELECT %1 FROM %2 ORDER BY %3").arg(copy.columns, copy.table, copy.key);
    const bool isRead = db.query(sql, {}, [&](const SQLiteDB::Row &row) {
        SQLiteDB::Values values;
        for (int column = 0; column <= copy.columns.count(u','); ++column)
            values << row.value(column);
        rows << values;
    });
    return isRead ? std::optional(rows) : std::nullopt;
}

// What is there already stays.
void insert(SQLiteDB::Transaction &transaction, const Copy &copy, const QList<SQLiteDB::Values> &rows)
{
    const QString marks = QStringList(copy.columns.count(u',') + 1, QStringLiteral("?")).join(u',');
    for (const SQLiteDB::Values &values : rows)
        transaction.exec(
            QStringLiteral("INSERT OR IGNORE INTO %1 (%2) VALUES (%3)").arg(copy.table, copy.columns, marks), values);
}
} // namespace

bool KeptRoots::exist(const QString &directory)
{
    return Files::exists(fileIn(directory));
}

Result<void> KeptRoots::store(CatalogDatabase &catalog, const QString &directory)
{
    const auto kept = RemadeDatabase::open(fileIn(directory), schema());
    if (!kept)
        return kept.failure();
    for (const Copy &copy : copies) {
        const auto rows = read(catalog.connection(), copy);
        if (!rows)
            return Failure{catalog.connection().lastError()};
        if (read(**kept, copy) == rows)
            continue;
        SQLiteDB::Transaction transaction(**kept);
        transaction.exec(QStringLiteral("DELETE FROM ") + copy.table);
        insert(transaction, copy, *rows);
        if (const auto stored = transaction.commit(); !stored)
            return stored;
    }
    return {};
}

void KeptRoots::restore(SQLiteDB::Transaction &catalog, const QString &directory)
{
    const auto kept = exist(directory) ? SQLiteDB::open(fileIn(directory)) : Failure{};
    for (const Copy &copy : kept ? copies : QList<Copy>())
        insert(catalog, copy, read(**kept, copy).value_or(QList<SQLiteDB::Values>()));
}
