#include "Views/Catalog/AccessHelp.h"

#include "Library/UserPrompts.h"

#include <QTemporaryDir>
#include <QTest>
#include <gtest/gtest.h>

namespace
{
class Prompts : public UserPrompts
{
public:
    void ask(const Question &question, std::function<void(const Answer &)> answer) override
    {
        asked << question.info;
        answer({});
    }
    void chooseFolder(const QString &, bool, std::function<void(const QString &)>) override {}

    QStringList asked;
};
} // namespace

TEST(AccessHelpTest, OnlyAFolderThatStillCannotBeReadIsSpokenOf)
{
    const QTemporaryDir home;
    const QString gone = home.filePath(QStringLiteral("gone"));
    for (const QString &folder : {home.path(), gone}) {
        Prompts prompts;
        int looks = 0;
        AccessHelp::offer(folder, &prompts, [&] { ++looks; });
        ASSERT_TRUE(eventually([&] { return looks > 0; }));
        EXPECT_EQ(prompts.asked.size(), folder == gone ? 1 : 0);
        EXPECT_EQ(prompts.asked.join(QString()).contains(QStringLiteral("“gone” isn't there")), folder == gone);
    }
}
