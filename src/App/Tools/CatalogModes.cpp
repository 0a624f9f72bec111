/*
 * Prints what the catalog knows, as text for a person to read. duplicates() runs the finder and
 * shows its groups through print() and lineOf(). findTopics() runs a tagging pass first and then
 * lists the topics from the catalog's database, while topicsOf() labels the named photos directly
 * and needs no catalog. Results go to stdout; the finder's messages and a catalog that does not
 * open are reported on stderr.
 */
#include "App/Tools/CatalogModes.h"

#include "App/Tools/CountAnalyzed.h"
#include "App/Tools/Interrupt.h"
#include "Catalog/Catalog.h"
#include "Catalog/CatalogPictures.h"
#include "Catalog/Duplicates/DuplicateFinder.h"
#include "Catalog/Topics/TopicTable.h"
#include "Catalog/Topics/TopicTagger.h"
#include "Images/ImageDecoder.h"

#include <QElapsedTimer>
#include <QTextStream>
#include <cstdio>

namespace
{
// Reads the first "--show=" option: "--show=3" gives 3, "--show=-2" gives 0, and without the
// option or with "--show=x" it is 8.
int shownGroups(const QStringList &arguments)
{
    const QString option = QStringLiteral("--show=");
    const auto found = std::find_if(arguments.begin(), arguments.end(),
                                    [&](const QString &argument) { return argument.startsWith(option); });
    bool isNumber = false;
    const int count = found == arguments.end() ? 0 : found->mid(option.size()).toInt(&isNumber);
    return isNumber ? std::max(0, count) : 8;
}

QString lineOf(const DuplicateFile &file, qint64 keep)
{
    const QStringList folders = file.folder.split(u'/', Qt::SkipEmptyParts);
    // Two folders are enough to recognize a place: "/home/photos/2024/May" becomes "2024/May". The
    // lower bound of 0 keeps a path with a single folder whole.
    const QString place = folders.mid(std::max<qsizetype>(0, folders.size() - 2)).join(u'/');
    // The star marks the file to keep. An unknown width or height shows as 0, and the size is
    // rounded down: 1500 bytes are 1 KB.
    QString line = QStringLiteral("    %1 %2/%3  %4×%5  %6 KB")
                       .arg(QLatin1Char(file.id == keep ? '*' : ' '))
                       .arg(place, file.name)
                       .arg(file.width.value_or(0))
                       .arg(file.height.value_or(0))
                       .arg(file.size / 1024);
    return file.rating > 0 ? line + QStringLiteral("  %1★").arg(file.rating) : line;
}

void print(const QList<DuplicateGroup> &groups, int count, QTextStream &out)
{
    // Indexed by the value of the group's kind, so the names have to follow the order of that
    // enumeration, and a new kind needs a name here.
    const char *const kinds[] = {"identical", "resized", "edited"};
    for (const DuplicateGroup &group : groups.mid(0, count)) {
        out << "  " << kinds[int(group.kind)] << ":\n";
        for (const DuplicateFile &file : group.files)
            out << lineOf(file, group.keep) << '\n';
    }
}
} // namespace

int CatalogModes::duplicates(const Command &command)
{
    const Interrupt interrupt;
    countAnalyzed();
    const DuplicateFinder::Place place{Catalog::defaultDirectory(), &MountTable::now};
    const DuplicateReport report = DuplicateFinder::find(
        place, [](const QString &text) { fprintf(stderr, "  %s\n", qUtf8Printable(text)); }, interrupt.token());
    const auto identical = std::count_if(report.duplicates.begin(), report.duplicates.end(), [](const auto &group) {
        return group.kind == DuplicateGroup::Kind::Identical;
    });
    QTextStream out(stdout);
    out << report.compared << " photos compared (" << report.analyzed << " analyzed) in "
        << QString::number(report.seconds, 'f', 1) << " s\n"
        << report.duplicates.size() << " duplicate groups (" << identical << " identical), " << report.edited.size()
        << " retouched groups\n";
    // The limit holds for each of the two lists on its own: with 8, up to 16 groups are shown. The
    // totals above count them all.
    const int count = shownGroups(command.arguments);
    print(report.duplicates, count, out);
    print(report.edited, count, out);
    return Command::Fine;
}

int CatalogModes::findTopics(const Command &)
{
    const QString directory = Catalog::defaultDirectory();
    const Vision vision;
    QTextStream out(stdout);
    QElapsedTimer timer;
    timer.start();
    constexpr int Step = 480;
    // Tells at multiples of 480 once the total is known: 480, 960 and so on. A count that steps
    // over a multiple prints nothing.
    const auto tell = [&](int done, std::optional<int> total) {
        if (total && done % Step == 0)
            out << done << '/' << *total << Qt::endl;
    };
    const auto thumbs = std::make_shared<CatalogThumbs>(directory);
    TopicTagger({directory, &MountTable::now, thumbs, TopicTagger::lookingWith(vision), {}}, {tell, [] {}}).pass();
    out << "pass: " << QString::number(double(timer.elapsed()) / 1000, 'f', 1) << " s\n";
    // Opened after the pass, so that the list includes the topics it has stored.
    const auto catalog = CatalogDatabase::open(directory);
    if (!catalog) {
        fprintf(stderr, "%s\n", qUtf8Printable(catalog.reason()));
        return Command::Fine;
    }
    QList<qint64> volumes;
    // If the volumes cannot be read, the list stays empty and the topics are asked for without
    // any.
    for (const CatalogDatabase::VolumeRow &volume : (*catalog)->volumes().value_or(QList<CatalogDatabase::VolumeRow>()))
        volumes << volume.id;
    constexpr int Least = 2, Shown = 40;
    const auto topics = TopicDatabase::list(**catalog, directory, volumes, Least);
    for (const CatalogTopic &topic : topics.value_or(QList<CatalogTopic>()).mid(0, Shown))
        out << topic.count << '\t' << TopicTable::title(topic.id) << '\n';
    return Command::Fine;
}

int CatalogModes::topicsOf(const Command &command)
{
    const Vision vision;
    QTextStream out(stdout);
    for (const QString &path : command.files) {
        // Decoded at the side length of the catalog's thumbnails. A photo that cannot be decoded
        // is skipped without a line.
        const QImage image = ImageDecoder::image(path, CatalogThumbs::Side, DecodeMode::PreferEmbedded);
        if (image.isNull())
            continue;
        QElapsedTimer timer;
        // Started after decoding, so the time covers the labelling alone: 12340000 ns are printed
        // as 12.3 ms. If labelling fails, the line has no labels.
        timer.start();
        QStringList labels;
        for (const FoundTopic &topic : TopicTagger::labels(vision, image).value_or(QList<FoundTopic>()))
            labels << topic.id + u' ' + QString::number(topic.confidence, 'f', 2);
        out << QStringLiteral("%1 ms  ").arg(double(timer.nsecsElapsed()) / 1e6, 6, 'f', 1) << FileNames::nameOf(path)
            << "  " << labels.join(QStringLiteral(", ")) << '\n';
    }
    return Command::Fine;
}
