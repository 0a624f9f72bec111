/*
 * Runs the real program in its command line modes and checks what it prints about a catalog. The
 * catalog's folder is handed over in an environment variable, which keeps the tests away from the
 * user's own catalog.
 */
#include "Catalog/Copies.h"

#include <QProcess>
#include <gtest/gtest.h>

namespace
{
// Returns the standard output only, and also checks that the program ends within a minute with
// exit code 0.
QByteArray output(const QString &catalog, const QStringList &arguments)
{
    QProcess process;
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    environment.insert(QStringLiteral("PICKFRAME_CATALOG_DIR"), catalog);
    process.setProcessEnvironment(environment);
    process.start(QStringLiteral(PROGRAM), arguments);
    EXPECT_TRUE(process.waitForFinished(60000));
    EXPECT_EQ(process.exitCode(), 0);
    return process.readAllStandardOutput();
}

TEST(CatalogModesTest, DuplicatesAreListedWithTheFileToKeep)
{
    Copies copies({QStringLiteral("home")});
    // Both files get the same bytes, which makes them identical copies and not merely similar
    // photos.
    const QByteArray photo = PhotoFiles::jpeg(Copies::photo(1));
    for (const char *name : {"home/trip/day/b.jpg", "home/trip/a copy.jpg"})
        copies.write(QString::fromLatin1(name), photo);
    copies.catalogue();
    (void)copies.find(); // what it remembers is enough for a drive that the program doesn't find
    const QString catalog = copies.place().directory;
    // The value x isn't a number, and the groups are still listed; with 0 further down, they are
    // not.
    const QByteArray lines = output(catalog, {QStringLiteral("--native-duplicates"), QStringLiteral("--show=x")});
    EXPECT_TRUE(lines.startsWith("2 photos compared (0 analyzed) in ")) << lines.constData();
    // Whole kilobytes, rounded down, as the program prints them.
    const QByteArray size = QByteArray::number(photo.size() / 1024);
    EXPECT_TRUE(lines.endsWith("\n1 duplicate groups (1 identical), 0 retouched groups\n  identical:\n"
                               "      home/trip/a copy.jpg  320×240  " +
                               size + " KB\n    * trip/day/b.jpg  320×240  " + size + " KB\n"))
        << lines.constData();
    EXPECT_FALSE(
        output(catalog, {QStringLiteral("--native-duplicates"), QStringLiteral("--show=0")}).contains("identical:"));
}

// The folder is empty and the photo doesn't exist, yet both modes must end normally: one with a
// line that says pass, the other without output.
TEST(CatalogModesTest, ThereAreNoTopicsWithoutACatalog)
{
    const QTemporaryDir none;
    EXPECT_TRUE(output(none.path(), {QStringLiteral("--native-topics-tag")}).startsWith("pass: "));
    EXPECT_EQ(output(none.path(), {QStringLiteral("--native-topics"), none.filePath(QStringLiteral("nothing.jpg"))}),
              "");
}
} // namespace
