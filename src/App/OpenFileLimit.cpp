/*
 * Raises only the soft limit: 1024 becomes 8192, or 4096 where that is the hard limit, which an
 * ordinary process can't exceed.
 */
#include "App/OpenFileLimit.h"

#include <QtDebug>
#include <algorithm>
#include <sys/resource.h>

void raiseOpenFileLimit()
{
    constexpr rlim_t enough = 8192;
    rlimit limit{};
    if (getrlimit(RLIMIT_NOFILE, &limit) != 0 || limit.rlim_cur >= enough)
        return;
    limit.rlim_cur = std::min(limit.rlim_max, enough);
    if (setrlimit(RLIMIT_NOFILE, &limit) != 0)
        qWarning("Quirn: couldn't raise the open file limit to %llu", static_cast<unsigned long long>(limit.rlim_cur));
}
