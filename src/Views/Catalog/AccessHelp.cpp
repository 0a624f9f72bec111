/*
 * Finds out why a folder can't be read, tells the user and offers a remedy where there is one.
 * offer() looks on a worker thread, since a drive may be slow, and returns to the main thread to
 * ask. Changing the permissions takes the same way there and back. The callback runs on the main
 * thread, when the folder is fine, after a mere notice or once the right is given, but not after a
 * cancelled offer or a failed change.
 */
#include "Views/Catalog/AccessHelp.h"

#include "Library/UserPrompts.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/HangingDrives.h"
#include "Platform/System/Threads.h"

#include <QClipboard>
#include <QCoreApplication>
#include <QGuiApplication>

namespace
{
// Lends tr() to the free functions here, with their texts under AccessHelp for the translators.
struct Words {
    Q_DECLARE_TR_FUNCTIONS(AccessHelp)
};

QString nameOf(const QString &folder)
{
    const QString name = FileNames::nameOf(folder);
    return name.isEmpty() ? folder : name;
}

QString quotedForShell(QString text)
{
    // Between single quotes the shell takes all but the quote itself literally. That one closes
    // the quotes, stands escaped and opens them again: it's becomes 'it'\''s'.
    return u'\'' + text.replace(u'\'', QStringLiteral("'\\''")) + u'\'';
}

// The prompts are carried along as a bare pointer, so they have to outlive the work.
void giveRight(const FolderRights &rights, UserPrompts *prompts, const std::function<void()> &given)
{
    Threads::pool(Urgency::User)->start([rights, prompts, given] {
        const auto done = rights.give();
        Threads::onMain([rights, prompts, given, done] {
            if (done)
                given();
            else
                prompts->ask(
                    {Words::tr("“%1” can't be opened").arg(nameOf(rights.folder)), done.reason(), {Words::tr("OK")}},
                    [](const Answer &) {});
        });
    });
}

void offerFor(const FolderRights &rights, UserPrompts *prompts, const std::function<void()> &given)
{
    if (rights.kind == FolderRights::Fine)
        return given();
    Question question{.info = AccessHelp::text(rights), .buttons = {Words::tr("OK")}};
    question.message = Words::tr("“%1” can't be opened").arg(nameOf(rights.folder));
    // Rights can't mend a folder that is gone or failing, so any answer leads on to the callback.
    if (rights.kind != FolderRights::Forbidden)
        return prompts->ask(question, [given](const Answer &) { given(); });
    question.cancellable = true;
    if (rights.isMine) {
        question.info += u' ' + Words::tr("Quirn can add the right to read it; nothing else changes.");
        question.buttons = {Words::tr("Give Access")};
        return prompts->ask(question, [=](const Answer &answer) {
            if (!answer.cancelled)
                giveRight(rights, prompts, given);
        });
    }
    // For others, r allows reading, and X allows entering folders without making plain files
    // executable.
    const QString command = QStringLiteral("sudo chmod -R o+rX ") + quotedForShell(rights.folder);
    question.info += u' ' + Words::tr("Whoever administers this computer can allow it in a terminal:");
    question.details = {command};
    question.buttons = {Words::tr("Copy Command")};
    prompts->ask(question, [command](const Answer &answer) {
        if (!answer.cancelled)
            QGuiApplication::clipboard()->setText(command);
    });
}
} // namespace

QString AccessHelp::text(const FolderRights &rights)
{
    const QString name = nameOf(rights.folder);
    switch (rights.kind) {
    case FolderRights::Gone:
        return Words::tr("“%1” isn't there: it was moved, renamed or deleted, or its drive isn't connected.").arg(name);
    case FolderRights::Forbidden:
        return rights.isMine
                   ? Words::tr("“%1” is yours, but its permissions keep you from reading it.").arg(name)
                   : Words::tr("“%1” belongs to %2, and you have no right to read it.").arg(name, rights.owner);
    case FolderRights::Failing:
        return Words::tr("“%1” can't be read: %2").arg(name, rights.reason);
    // Written out instead of a default, so that the compiler can warn when a new kind has no text.
    case FolderRights::Fine:
        break;
    }
    return {};
}

FolderRights AccessHelp::rightsOf(const QString &folder)
{
    const auto look = [folder](const auto &) { return FolderRights::of(folder); };
    // No answer counts as gone, whose text also names a drive that isn't connected.
    return HangingDrives::instance()->ask(folder, look).value_or(FolderRights{FolderRights::Gone, folder});
}

void AccessHelp::offer(const QString &folder, UserPrompts *prompts, const std::function<void()> &given)
{
    // Captured by copy, because the caller's references may have ended before the worker runs.
    Threads::pool(Urgency::User)->start([=] {
        const FolderRights rights = rightsOf(folder);
        Threads::onMain([=] { offerFor(rights, prompts, given); });
    });
}
