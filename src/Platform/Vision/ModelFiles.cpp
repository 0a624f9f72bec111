#include "Platform/Vision/ModelFiles.h"

#include "Platform/System/Directories.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

QStringList ModelFiles::folders()
{
    if (qEnvironmentVariableIsSet("PICKFRAME_NATIVE_MODELS"))
        return {FileNames::fromBytes(qgetenv("PICKFRAME_NATIVE_MODELS"))};
    // The program's own folder as the system knows it: this must also work before there is a QCoreApplication.
    const QString program = FileNames::folderOf(FileNames::resolved(QStringLiteral("/proc/self/exe")));
    return {FileNames::standardized(FileNames::join(program, QStringLiteral("../models"))),
            FileNames::standardized(FileNames::join(program, QStringLiteral("../share/quirn/models"))),
            FileNames::join(Directories::data(), QStringLiteral("models"))};
}

QString ModelFiles::find(const QString &name, const QStringList &folders)
{
    for (const QString &folder : folders) {
        const QString file = FileNames::join(folder, name + QStringLiteral(".onnx"));
        if (Files::exists(file))
            return file;
    }
    return {};
}
