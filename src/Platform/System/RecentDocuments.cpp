#include "RecentDocuments.h"

#include "Platform/System/FileNames.h"

#include <QStandardPaths>
#include <glib.h>
#include <memory>

namespace
{
struct Release {
    void operator()(GBookmarkFile *list) const { g_bookmark_file_free(list); }
    void operator()(GError *error) const { g_error_free(error); }
    void operator()(char *text) const { g_free(text); }
};

template <typename T>
using Owned = std::unique_ptr<T, Release>;

Failure failure(GError *error)
{
    const Owned<GError> owned(error);
    return Failure{QString::fromUtf8(error->message)};
}
} // namespace

Result<void> RecentDocuments::add(const QString &folder)
{
    const QString data = QStandardPaths::writableLocation(QStandardPaths::GenericDataLocation);
    const QByteArray path = FileNames::toBytes(FileNames::join(data, QStringLiteral("recently-used.xbel")));
    const Owned<GBookmarkFile> list(g_bookmark_file_new());
    GError *error = nullptr;
    if (!g_bookmark_file_load_from_file(list.get(), path.constData(), &error)) {
        // A list that can't be read belongs to the others as well: it stays as it is.
        if (!g_error_matches(error, G_FILE_ERROR, G_FILE_ERROR_NOENT))
            return failure(error);
        g_clear_error(&error);
    }
    const Owned<char> address(g_filename_to_uri(FileNames::toBytes(folder).constData(), nullptr, &error));
    if (!address)
        return failure(error);
    g_bookmark_file_set_mime_type(list.get(), address.get(), "inode/directory");
    g_bookmark_file_add_application(list.get(), address.get(), "Quirn", "quirn %f");
    gsize size = 0;
    const Owned<char> text(g_bookmark_file_to_data(list.get(), &size, &error));
    // What was opened is nobody else's business: the list is its owner's alone, as other programs keep it.
    const bool isStored = text && g_file_set_contents_full(path.constData(), text.get(), gssize(size),
                                                           G_FILE_SET_CONTENTS_CONSISTENT, 0600, &error);
    return isStored ? Result<void>() : failure(error);
}
