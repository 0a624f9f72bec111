#include "Support/PhotoFolder.h"

#include <QDir>
#include <QDirIterator>
#include <QProcess>
#include <gmock/gmock.h>

using testing::HasSubstr;
using testing::MatchesRegex;
using testing::StartsWith;

namespace
{
// The program as a command without a display, in a home of its own.
class PhotoChecks : public testing::Test
{
protected:
    int run(const QStringList &arguments)
    {
        QProcess process;
        QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
        for (const char *name : {"XDG_DATA_HOME", "XDG_CONFIG_HOME", "XDG_CACHE_HOME"})
            environment.insert(QString::fromLatin1(name), m_home.filePath(QString::fromLatin1(name)));
        environment.remove(QStringLiteral("DISPLAY"));
        environment.remove(QStringLiteral("QT_QPA_PLATFORM"));
        process.setProcessEnvironment(environment);
        process.start(QStringLiteral(PROGRAM), arguments);
        EXPECT_TRUE(process.waitForFinished(120000));
        m_output = process.readAllStandardOutput().toStdString();
        m_errors = process.readAllStandardError().toStdString();
        return process.exitCode();
    }
    QString pathOf(const QString &name) const { return m_folder.path() + QLatin1Char('/') + name; }
    QByteArray contents(const QString &name) const
    {
        QFile file(pathOf(name));
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray("nothing");
    }
    // Everything below the home, which the modes leave as they found it.
    QStringList traces() const
    {
        QStringList files;
        QDirIterator below(m_home.path(), QDir::Files | QDir::Hidden, QDirIterator::Subdirectories);
        while (below.hasNext())
            files.append(below.next());
        return files;
    }

    const PhotoFolder m_folder{1, {300, 200}}; // with 0000.jpg
    const QTemporaryDir m_home;
    std::string m_output, m_errors;
};
} // namespace

TEST_F(PhotoChecks, SidecarsAreWrittenAndReadBack)
{
    m_folder.add(QStringLiteral("raw.dng"), PhotoFiles::dng(PhotoFiles::fourFields({320, 240}), 1, 160));
    EXPECT_EQ(run({"--native-sidecar-check", pathOf("raw.dng"), pathOf("0000.jpg"), pathOf("gone.jpg")}), 0);
    const QStringList lines = QString::fromStdString(m_output).split(QLatin1Char('\n'));
    ASSERT_EQ(lines.size(), 4);
    EXPECT_THAT(lines[0].toStdString(),
                MatchesRegex("raw.dng: written .* → sidecar raw.xmp; read back rating 4, label .*, keywords .*, "
                             "orientation 6 .RAW 1.; again: unchanged; RAW untouched: true"));
    EXPECT_THAT(lines[1].toStdString(), HasSubstr("sidecar missing; read back rating -9, label -, keywords []"));
    EXPECT_THAT(lines[1].toStdString(), HasSubstr("again: written")) << "a file that is turned itself turns again";
    EXPECT_THAT(lines[2].toStdString(), HasSubstr("RAW untouched: false"));
    EXPECT_THAT(m_errors, HasSubstr("cannot read"));
}

TEST_F(PhotoChecks, ModelsAreTriedBeforeTheyReplaceAnything)
{
    m_folder.add(QStringLiteral("old.onnx"), "old");
    const QString model = qEnvironmentVariable("PICKFRAME_NATIVE_MODELS") + QStringLiteral("/eyes.onnx");
    EXPECT_EQ(run({"--native-compile-model", model}), 2);
    EXPECT_EQ(m_output, "");
    EXPECT_EQ(run({"--native-compile-model", pathOf("0000.jpg"), pathOf("old.onnx")}), 1);
    EXPECT_THAT(m_errors, HasSubstr("cannot compile model: "));
    EXPECT_EQ(contents(QStringLiteral("old.onnx")), "old");
    EXPECT_EQ(run({"--native-compile-model", model, pathOf("old.onnx")}), 0) << m_errors;
    EXPECT_GT(contents(QStringLiteral("old.onnx")).size(), 1000);
}

TEST_F(PhotoChecks, LooksAndUprightsArePictures)
{
    const QString output = pathOf(QStringLiteral("a/b"));
    EXPECT_EQ(run({"--native-look-check"}), 2);
    EXPECT_EQ(run({"--native-upright-check"}), 2);
    EXPECT_EQ(run({"--native-look-check", output}), 0);
    EXPECT_EQ(m_output, "");
    EXPECT_TRUE(QDir(output).exists());

    EXPECT_EQ(run({"--native-look-check", output, pathOf("gone.jpg"), pathOf("0000.jpg")}), 0);
    EXPECT_THAT(m_output, MatchesRegex("0000.jpg: sky (true|false), faces 0, mix .([+-].....?.?){8}., points .*–.*, "
                                       "grade [a-z-]+\n"));
    EXPECT_THAT(m_errors, HasSubstr("cannot read"));
    EXPECT_EQ(QImage(output + QStringLiteral("/0000-look.jpg")).size(), QSize(4 * 300, 200));

    EXPECT_EQ(run({"--native-upright-check", output, pathOf("0000.jpg"), pathOf("gone.jpg")}), 0);
    EXPECT_EQ(m_output, "0000.jpg: nothing to correct\ncannot read " + pathOf("gone.jpg").toStdString() + "\n");
    EXPECT_EQ(traces(), QStringList());
}

TEST_F(PhotoChecks, AutoEditIsTimedWithoutATrace)
{
    EXPECT_EQ(run({"--native-auto-edit-time", pathOf("0000.jpg")}), 0);
    EXPECT_THAT(m_output, StartsWith("masks "));
    EXPECT_THAT(m_output, HasSubstr("ms  0000.jpg\n  photo 300x200 decoded "));
    EXPECT_THAT(m_output, HasSubstr("finished 300x200 read from disk"));
    EXPECT_EQ(traces(), QStringList());
}
