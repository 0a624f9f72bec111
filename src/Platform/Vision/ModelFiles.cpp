#include "Platform/Vision/ModelFiles.h"

#include "Platform/System/Directories.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <filesystem>

QStringList ModelFiles::folders()
{
    if (qEnvironmentVariableIsSet("PICKFRAME_NATIVE_MODELS"))
        return {FileNames::fromBytes(qgetenv("PICKFRAME_NATIVE_MODELS"))};
    // The program's own folder as the system knows it: this must also work before there is a QCoreApplication, and
    // after an update has put another file in the program's place.
    std::error_code unknown;
    const std::string file = std::filesystem::read_symlink("/proc/self/exe", unknown).native();
    const QString program = FileNames::folderOf(FileNames::fromBytes(QByteArray::fromStdString(file)));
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
