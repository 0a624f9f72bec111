#include "App/Tools/Interrupt.h"

#include "Platform/System/Files.h"

#include <QTemporaryDir>
#include <csignal>
#include <gtest/gtest.h>

namespace
{
// A process whose terminal is closed while it still has something to store.
void store(const QString &file)
{
    const Interrupt interrupt;
    std::raise(SIGHUP);
    while (!interrupt.token().stop_requested())
        std::this_thread::yield();
    std::raise(SIGHUP); // from the shell, after the one from the system
    (void)Files::writeAtomically(file, "decided");
}

[[noreturn]] void goOn()
{
    std::signal(SIGHUP, SIG_IGN); // as nohup does
    const Interrupt interrupt;
    std::raise(SIGHUP);
    std::_Exit(interrupt.token().stop_requested() ? 1 : 0);
}
} // namespace

TEST(InterruptTest, AClosedTerminalEndsTheProgramOnceAllIsStored)
{
    const QTemporaryDir folder;
    const QString file = folder.filePath(QStringLiteral("decision"));
    EXPECT_EXIT(store(file), testing::KilledBySignal(SIGHUP), "");
    EXPECT_TRUE(Files::exists(file));
    EXPECT_EXIT(goOn(), testing::ExitedWithCode(0), "");
}
