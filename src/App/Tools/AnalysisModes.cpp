/*
 * Runs analysis, scoring and taste learning from the command line and prints what they report as
 * JSON lines, with the kind of each under "event". analyze() passes the analyzer's events to an
 * EventPrinter, whose flag decides the exit code in the end. rescore() and trainTaste() share
 * score(), which prints the counts itself, and both taste modes get their folders from
 * foldersWithDecisions().
 */
#include "App/Tools/AnalysisModes.h"

#include "App/Tools/Interrupt.h"
#include "App/Tools/JsonLines.h"
#include "Catalog/Catalog.h"
#include "Catalog/People/CataloguedPersons.h"
#include "Engine/Analysis/NativeAnalyzer.h"
#include "Engine/Measuring/PhotoMeasurer.h"
#include "Engine/Taste/NativeTaste.h"
#include "Engine/Taste/TasteInfo.h"
#include "Files/DatabaseWriter.h"
#include "Files/FolderHistory.h"
#include "Platform/System/Directories.h"
#include "Platform/System/SettingsStore.h"

#include <atomic>
#include <cstdio>

namespace
{
// The name is put in last, so it replaces a value that is called "event" already.
QJsonObject line(const char *event, QJsonObject values = {})
{
    values.insert(QStringLiteral("event"), QLatin1StringView(event));
    return values;
}

// Writes each event as it comes and remembers whether one was an error.
struct EventPrinter {
    JsonLines output;
    // Set by Error alone. A Failed event concerns one file, is printed, and leaves the exit code
    // as it is.
    std::atomic_bool failed = false;

    void operator()(const NativeAnalyzer::Start &event)
    {
        output.emit(line("start", {{QStringLiteral("total"), event.total},
                                   {QStringLiteral("todo"), QJsonValue::fromVariant(event.todo)},
                                   {QStringLiteral("upgrade"), event.upgrade}}));
    }
    void operator()(const NativeAnalyzer::Status &event)
    {
        output.emit(line("status", {{QStringLiteral("message"), event.text}}));
    }
    // Prints nothing, but has to be here: std::visit needs an overload for each alternative of the
    // event.
    void operator()(const NativeAnalyzer::Processing &) {}
    void operator()(const NativeAnalyzer::Failed &event)
    {
        output.emit(line("failed", {{QStringLiteral("file"), event.file}, {QStringLiteral("message"), event.text}}));
    }
    void operator()(const NativeAnalyzer::Progress &event)
    {
        output.emit(line("progress", {{QStringLiteral("done"), event.done},
                                      {QStringLiteral("todo"), event.todo},
                                      {QStringLiteral("file"), event.file},
                                      {QStringLiteral("rate"), event.rate}}));
    }
    void operator()(const NativeAnalyzer::Scores &event)
    {
        output.emit(line("scores", {{QStringLiteral("done"), event.done}}));
    }
    void operator()(const NativeAnalyzer::Done &event)
    {
        // The counts of the summary lie at the top level of the line, beside "changed". "failed"
        // is added above zero only, so a reader has to take its absence as none.
        QJsonObject values = event.summary.dictionary();
        values.insert(QStringLiteral("changed"), event.changed);
        if (event.failed > 0)
            values.insert(QStringLiteral("failed"), event.failed);
        output.emit(line("done", values));
    }
    void operator()(const NativeAnalyzer::Error &event)
    {
        failed = true;
        output.emit(line("error", {{QStringLiteral("message"), event.text}}));
    }
    void operator()(const NativeAnalyzer::Cancelled &) { output.emit(line("cancelled")); }
};

// Answers whether the folder could be judged; then the counts are printed.
bool score(const QString &folder, const GroupingParams &grouping, JsonLines &output)
{
    DatabaseWriter databases;
    const NativeScorer scorer(cataloguedPersons(Catalog::defaultDirectory(), &MountTable::now), TasteInfo::directory());
    // Without a summary, the reason goes to stderr as plain text and no event is printed. The
    // caller learns of it from the return value.
    const auto summary = scorer.scoreFolder(folder, databases, grouping);
    if (summary)
        output.emit(line("done", summary->dictionary()));
    else
        fprintf(stderr, "%s\n", FileNames::toBytes(summary.reason()).constData());
    return bool(summary);
}

// Those of the command line, else all that the user has opened.
QStringList foldersWithDecisions(const Command &command)
{
    SettingsStore settings(Directories::settingsFile());
    return command.files.isEmpty() ? FolderHistory(settings).knownAnywhere() : command.files;
}
} // namespace

int AnalysisModes::analyze(const Command &command)
{
    if (command.files.isEmpty())
        return Command::Usage;
    const Interrupt interrupt;
    DatabaseWriter databases;
    Vision vision;
    VisionMeasurer measurer(vision);
    const NativeAnalyzer analyzer({databases, measurer,
                                   cataloguedPersons(Catalog::defaultDirectory(), &MountTable::now),
                                   TasteInfo::directory()});
    EventPrinter printer;
    // Takes the first folder of the command and ignores further ones. The events reach the one
    // printer by reference, so its flag can still be read after the call.
    analyzer.analyze(command.files.first(),
                     {.force = command.has(QStringLiteral("--force")),
                      .aesthetic = !command.has(QStringLiteral("--no-aesthetic")),
                      .grouping = command.grouping},
                     interrupt.token(),
                     [&](const NativeAnalyzer::Event &event) { std::visit(std::ref(printer), event); });
    // A cancelled run ends as Fine, since Cancelled does not set the flag.
    return printer.failed ? Command::Failed : Command::Fine;
}

int AnalysisModes::rescore(const Command &command)
{
    JsonLines output;
    // The check for an empty list has to stand first, as first() needs an element. A missing
    // folder and one that could not be judged both end as Usage.
    const bool scored = !command.files.isEmpty() && score(command.files.first(), command.grouping, output);
    return scored ? Command::Fine : Command::Usage;
}

int AnalysisModes::trainTaste(const Command &command)
{
    JsonLines output;
    // An empty list must not replace a model by nothing.
    const QStringList folders = foldersWithDecisions(command);
    output.emit(line("taste", NativeTaste(TasteInfo::directory()).train(folders, !folders.isEmpty())));
    // Command::from() keeps the value of this option out of the files, so the folder is not
    // learned from just because it is named here. For the same reason it has not been standardized
    // yet. Whether the scoring succeeds does not change the exit code.
    if (const auto folder = command.valueOf(QStringLiteral("--rescore")))
        score(FileNames::standardized(*folder), command.grouping, output);
    return Command::Fine;
}

int AnalysisModes::evaluateTaste(const Command &command)
{
    const QStringList folders = foldersWithDecisions(command);
    // From one variant to the next a single setting changes: first the redundant rejects are
    // switched on at a share of 0, then the share rises from 0 to 1. So a difference between two
    // neighbouring reports comes from that setting.
    const NativeTaste::Settings variants[] = {{0, false}, {0, true}, {0.3, true}, {0.6, true}, {1, true}};
    JsonLines output;
    for (const NativeTaste::Settings &variant : variants) {
        QJsonObject report = NativeTaste(TasteInfo::directory(), variant).train(folders, false);
        // The report is labelled with its settings, or the five lines could be told apart by their
        // order alone.
        report.insert(QStringLiteral("cross_share"), variant.crossShare);
        report.insert(QStringLiteral("redundant_rejects"), variant.redundantRejects);
        output.emit(line("eval", report));
    }
    return Command::Fine;
}
