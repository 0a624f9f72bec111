#pragma once

#include <QString>

// A statement after which a table takes no rows that this condition holds for, as on a full disk: whoever writes one
// gets an error, "integer overflow". DROP INDEX full ends it.
inline QString refuseRows(const char *table, const char *condition)
{
    return QStringLiteral("CREATE INDEX full ON %1 (CASE WHEN %2 THEN abs(-9223372036854775807 - 1) END)")
        .arg(QLatin1String(table), QLatin1String(condition));
}
