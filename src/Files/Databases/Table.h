#pragma once

#include "Files/Databases/SQLiteDB.h"

// One table of a database, described once: each column with its definition in SQL and the member of Record that holds
// its value. Whoever reads or writes names the members, so that one more column means nothing to the others:
//   table.read(db, {&Row::filename, &Row::rating}, "WHERE rating > ?", {3}, [](const Row &row) { … });
template <typename Record>
class Table
{
public:
    // What isn't optional reads as 0 or empty where there is nothing.
    using Member = std::variant<qint64 Record::*, QString Record::*, std::optional<qint64> Record::*,
                                std::optional<double> Record::*, std::optional<QString> Record::*,
                                std::optional<QList<float>> Record::*>;
    using Members = QList<Member>;
    struct Column {
        const char *name;
        const char *definition; // null for a column of another table, which the statement joins; its name says which
        Member member;
    };
    // A prepared text that writes these members of a record; make it once, run it for each.
    class Write
    {
    public:
        bool operator()(SQLiteDB::Transaction &transaction, const Record &record) const
        {
            SQLiteDB::Values values;
            values.reserve(m_members.size());
            for (const Member &member : m_members)
                values.append(std::visit([&](auto each) { return SQLiteDB::Value(record.*each); }, member));
            return transaction.exec(m_sql, values);
        }

    private:
        friend class Table;
        QString m_sql;
        Members m_members;
    };

    Table(const char *name, QList<Column> columns) : m_name(QLatin1String(name)), m_columns(std::move(columns)) {}

    // One that has the same columns.
    Table(const QString &name, const Table &other) : m_name(name), m_columns(other.m_columns) {}

    const QString &name() const { return m_name; }
    const QList<Column> &columns() const { return m_columns; }
    QString creation() const
    {
        QStringList columns;
        for (const Column &column : m_columns) {
            if (column.definition)
                columns.append(QLatin1String(column.name) + u' ' + QLatin1String(column.definition));
        }
        return QStringLiteral("CREATE TABLE IF NOT EXISTS %1 (%2)").arg(m_name, columns.join(QStringLiteral(", ")));
    }

    // Answers whether all was read. Columns that an older database lacks read as nothing, and so does a missing table.
    // `rest` follows the table's name. Numbers are finite: databases come with photo folders from anywhere.
    [[nodiscard]] bool read(SQLiteDB &db, const Members &members, const QString &rest, const SQLiteDB::Values &values,
                            const std::function<void(const Record &)> &found) const
    {
        const auto present = db.presentColumns(m_name);
        if (!present || present->isEmpty())
            return present.has_value();
        QStringList columns;
        for (const Member &member : members) {
            const Column &column = of(member);
            const QString name = QString::fromLatin1(column.name);
            columns.append(!column.definition        ? name
                           : present->contains(name) ? m_name + u'.' + name
                                                     : QStringLiteral("NULL"));
        }
        Record record;
        const QString sql = QStringLiteral("SELECT %1 FROM %2 %3").arg(columns.join(u','), m_name, rest);
        return db.query(sql, values, [&](const SQLiteDB::Row &row) {
            for (qsizetype i = 0; i < members.size(); ++i)
                std::visit([&](auto each) { row.get(int(i), record.*each); }, members[i]);
            found(record);
        });
    }

    Write insert(const Members &members) const
    {
        return write(QStringLiteral("INSERT INTO %1 (%2) VALUES (%3)"), members);
    }
    Write replace(const Members &members) const
    {
        return write(QStringLiteral("INSERT OR REPLACE INTO %1 (%2) VALUES (%3)"), members);
    }
    // Changes these members of the row with the record's key, or adds the row.
    Write upsert(const Member &key, const Members &members) const
    {
        QStringList changes;
        for (const Member &member : members)
            changes.append(QStringLiteral("%1=excluded.%1").arg(columnOf(member)));
        Write result = insert(Members{key} + members);
        result.m_sql += QStringLiteral(" ON CONFLICT(%1) DO UPDATE SET %2").arg(columnOf(key), changes.join(u','));
        return result;
    }
    Write update(const Member &key, const Members &members) const
    {
        QStringList changes;
        for (const Member &member : members)
            changes.append(columnOf(member) + QStringLiteral("=?"));
        Write result;
        result.m_sql = QStringLiteral("UPDATE %1 SET %2 WHERE %3=?").arg(m_name, changes.join(u','), columnOf(key));
        result.m_members = members + Members{key};
        return result;
    }

    // All whose columns are in this table itself, not in a joined one; without the first ones if need be.
    Members all(int without = 0) const
    {
        Members members;
        for (const Column &column : m_columns.sliced(without)) {
            if (column.definition)
                members.append(column.member);
        }
        return members;
    }

    QString columnOf(const Member &member) const { return QString::fromLatin1(of(member).name); }

private:
    const Column &of(const Member &member) const
    {
        for (const Column &column : m_columns) {
            if (column.member == member)
                return column;
        }
        qFatal("%s has no column for a member of its record", qPrintable(m_name));
    }
    Write write(const QString &sql, const Members &members) const
    {
        Write result;
        QStringList columns;
        for (const Member &member : members)
            columns.append(columnOf(member));
        const QStringList marks(members.size(), QStringLiteral("?"));
        result.m_sql = sql.arg(m_name, columns.join(u','), marks.join(u','));
        result.m_members = members;
        return result;
    }

    const QString m_name;
    const QList<Column> m_columns;
};
