#include "Library/PhotoFiles/FileOutput.h"

#include "Library/PhotoFiles/FileState.h"
#include "Library/PhotoFiles/FileWork.h"
#include "Library/PhotoFiles/LatestDecisions.h"
#include "Library/PhotoFiles/PhotoWriting.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/UserPrompts.h"
#include "Photos/Setting.h"

namespace
{
const QString pickKeyword = QStringLiteral("pickframe-pick");
const QString rejectKeyword = QStringLiteral("pickframe-reject");

} // namespace

FileOutput::FileOutput(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts) {}

void FileOutput::writeToFiles()
{
    if (m_parts.fileWork->isRunning() || !m_parts.latest->canBeRead() || !m_parts.writing->isPossible() ||
        !m_parts.prompts)
        return;
    const QString place = m_parts.latest->place();
    if (m_parts.settings->get(Setting::skipWriteConfirm))
        return start(place);
    Question question;
    question.message = tr("Write ratings and flags into the photos?");
    question.info = explanation(m_parts.fileState->unsavedCount(), m_parts.photos->counts()[Filter::Unconfirmed]);
    question.buttons = {tr("Write")};
    question.cancellable = true;
    question.offerDontAskAgain = true;
    m_parts.prompts->ask(question, [self = QPointer<FileOutput>(this), place](const Answer &answer) {
        if (!self || answer.cancelled || answer.choice != 0)
            return;
        if (answer.dontAskAgain)
            self->m_parts.settings->set(Setting::skipWriteConfirm, true);
        self->start(place);
    });
}

QString FileOutput::explanation(int unsaved, int suggested) const
{
    QStringList lines{
        tr("Photos with decisions not yet in their file: %1. Quirn embeds them in the photo files for Lightroom "
           "Classic:")
            .arg(unsaved),
        tr("• Stars → star rating (yours or confirmed)"),
        tr("• Picked → Green label + keyword “%1”").arg(pickKeyword),
        tr("• Rejected → Red label + keyword “%1”").arg(rejectKeyword),
        tr("• Rotated → orientation tag"),
    };
    if (m_parts.edits->isEnabled())
        lines.append(tr("• Edited → Lightroom develop settings (light, colour, presence, crop)"));
    lines.append(tr("Only the metadata is updated. The image itself is not re-encoded, and your other keywords and "
                    "labels are kept."));
    if (suggested > 0)
        lines.append(u'\n' +
                     tr("Photos with stars suggested by Quirn and not confirmed: %1. Their files keep their own "
                        "stars. Cull ▸ Confirm Suggested Ratings to include them.")
                         .arg(suggested));
    return lines.join(u'\n');
}

void FileOutput::start(const QString &place)
{
    // The question may have stood there for a while.
    if (place == m_parts.latest->place() && !m_parts.latest->canBeRead())
        return;
    m_parts.latest->then(place, [this](const SeenPhotos::Shared &files) {
        m_parts.writing->start(files, [this](const auto &summary) { report(summary); });
    });
}

void FileOutput::report(const PhotoWriting::Summary &summary) const
{
    const auto &[total, done, written, unmeasured, failures] = summary;
    Question question;
    question.message = written == 0 && unmeasured == 0 && failures.isEmpty() && done == total
                           ? tr("All files are already up to date")
                           : tr("Updated %1 of %2 files").arg(written).arg(total);
    QStringList paragraphs;
    if (done < total)
        paragraphs << tr("Stopped: %Ln file(s) weren't looked at.", nullptr, total - done);
    if (unmeasured > 0)
        paragraphs << tr("%Ln photo(s) are still to be measured for their Auto Edit. Their files don't have their "
                         "edits yet: write again later.",
                         nullptr, unmeasured);
    if (written > 0 || failures.isEmpty()) {
        paragraphs << tr("In Lightroom Classic: import the folder as usual. If the photos are already in your catalog, "
                         "select them and choose Metadata ▸ Read Metadata from Files.") +
                          u'\n' +
                          tr("To flag them: filter by keyword “%1”, select all and press P (or “%2” and press X).")
                              .arg(pickKeyword, rejectKeyword);
    }
    if (!failures.isEmpty()) // the list follows
        paragraphs << tr("%Ln file(s) could not be written:", nullptr, int(failures.size()));
    question.info = paragraphs.join(QStringLiteral("\n\n"));
    question.details = failures;
    question.warning = !failures.isEmpty();
    m_parts.prompts->ask(question, [](const Answer &) {});
}
