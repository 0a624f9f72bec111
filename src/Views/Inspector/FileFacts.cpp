#include "Views/Inspector/FileFacts.h"

#include "Library/Library.h"
#include "Library/PhotoFiles/FileState.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/Selection.h"
#include "Photos/InterfaceLocale.h"
#include "Platform/System/FileNames.h"

#include <QDesktopServices>
#include <QUrl>

void FileFacts::setLibrary(Library *library)
{
    if (m_library == library)
        return;
    m_library = library;
    connect(library->selection(), &Selection::photoChanged, this, &FileFacts::update);
    connect(library->fileState(), &FileState::refreshed, this, &FileFacts::changed);
    update();
}

void FileFacts::update()
{
    const Photo photo = m_library->selection()->photo();
    m_name = photo.filename;
    if (m_path == photo.path && m_turns == photo.rotation)
        return Q_EMIT changed();
    m_path = photo.path;
    m_turns = photo.rotation;
    m_reading.start(
        Threads::pool(Urgency::User), [path = m_path](std::stop_token) { return PhotoInfo::read(path); },
        [this](const std::optional<PhotoInfo> &info) {
            m_info = info;
            m_loaded = true;
            Q_EMIT changed();
        });
    Q_EMIT changed();
}

QString FileFacts::folder() const
{
    return FileNames::folderOf(m_path);
}

QString FileFacts::summary() const
{
    const auto entry =
        m_library ? m_library->loading()->catalogRef(m_library->selection()->selectedID()) : std::nullopt;
    const qint64 size = m_info ? m_info->fileSize.value_or(-1) : entry ? qint64(entry->size) : -1;
    QStringList parts{m_info ? m_info->format : PhotoInfo::formatOf(m_path)};
    if (size >= 0)
        parts.append(interfaceLocale().formattedDataSize(size, 1, QLocale::DataSizeSIFormat));
    return parts.join(QStringLiteral(" · "));
}

QString FileFacts::pixels() const
{
    if (!m_info || !m_info->width || !m_info->height)
        return {};
    const double millions = double(*m_info->width) * *m_info->height / 1e6;
    return QStringLiteral("%1 × %2 · %3 MP")
        .arg(*m_info->width)
        .arg(*m_info->height)
        .arg(interfaceLocale().toString(millions, 'f', 1));
}

// Only worth a word when it isn't simply the time of the shot.
QString FileFacts::modified() const
{
    const Photo photo = m_library ? m_library->selection()->photo() : Photo();
    if (!m_info || !m_info->modified || !photo.capturedAt)
        return {};
    const double later = m_info->modified->toMSecsSinceEpoch() / 1000.0 - *photo.capturedAt;
    return std::abs(later) <= 3600
               ? QString()
               : tr("Modified %1").arg(interfaceLocale().toString(*m_info->modified, QLocale::ShortFormat));
}

QString FileFacts::place() const
{
    const bool known = m_info && m_info->latitude && m_info->longitude;
    return known ? QString::asprintf("%.5f, %.5f", *m_info->latitude, *m_info->longitude) : QString();
}

QStringList FileFacts::written() const
{
    if (!m_library)
        return {};
    const MetadataWriter::Current file = m_library->fileState()->fileMeta().value(m_library->selection()->selectedID());
    QStringList lines;
    if (const qint64 rating = file.rating.value_or(0))
        lines.append(rating < 0 ? tr("Rejected") : QString(std::min<qint64>(rating, 5), u'★'));
    if (file.label)
        lines.append(tr("Label: %1").arg(*file.label));
    if (!file.keywords.isEmpty())
        lines.append(file.keywords.join(QStringLiteral(", ")));
    return lines;
}

void FileFacts::openPlace() const
{
    if (m_info && m_info->latitude && m_info->longitude)
        QDesktopServices::openUrl(
            QUrl(QStringLiteral("geo:%1,%2").arg(*m_info->latitude, 0, 'g', 10).arg(*m_info->longitude, 0, 'g', 10)));
}
