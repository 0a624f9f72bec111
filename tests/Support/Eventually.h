#pragma once

#include <QTest>

// Goes on until the condition holds. It ends as soon as it does; only what never comes takes the whole time, as a busy
// machine may need many seconds for what is there at once elsewhere. Every test includes this file by its compile
// options.
template <typename Condition>
[[nodiscard]] bool eventually(Condition condition)
{
    return QTest::qWaitFor(condition, 60'000);
}
