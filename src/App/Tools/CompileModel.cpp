#include "App/Tools/CompileModel.h"

#include "App/Tools/PlainText.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"
#include "Platform/Vision/Vision.h"

namespace
{
// Networks run as they are. What already stands at the output is replaced only by one that works.
Result<void> compile(const QString &model, const QString &output)
{
    if (const auto ready = Vision().tryModel(model); !ready)
        return ready;
    const auto bytes = Files::read(model);
    return bytes ? Files::writeAtomically(output, *bytes) : bytes.failure();
}
} // namespace

int compileModel(const Command &command)
{
    const QStringList rest = command.arguments.mid(command.arguments.indexOf(command.mode) + 1);
    if (rest.size() < 2)
        return Command::Usage;
    const auto done = compile(FileNames::standardized(rest[0]), FileNames::standardized(rest[1]));
    if (!done)
        PlainText::complain(QStringLiteral("cannot compile model: ") + done.reason());
    return done ? Command::Fine : Command::Failed;
}
