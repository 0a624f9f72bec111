#include "Views/Inspector/FileFacts.h"

#include "Library/Library.h"
#include "Library/PhotoFiles/FileState.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/Shown/Selection.h"
#include "Photos/InterfaceLocale.h"
#include "Platform/System/DateText.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

void FileFacts::setLibrary(Library *library)
{
    if (m_library == library)
        return;
    m_library = library;
    connect(library->selection(), &Selection::photoChanged, this, &FileFacts::update);
    // Another program has written files, or their drive is back.
    const auto readAgain = [this] {
        m_wanted.clear();
        update();
    };
    connect(library->fileState(), &FileState::refreshed, this, readAgain);
    connect(library->reloading(), &Reloading::listed, this, readAgain);
    update();
}

FileFacts::Facts FileFacts::read(const QString &path)
{
    if (auto info = PhotoInfo::read(path))
        return {File::Read, info};
    // Only a folder that is there can tell that a file isn't.
    return {Files::exists(FileNames::folderOf(path)) && Files::isGone(path) ? File::Gone : File::Unreachable, {}};
}

void FileFacts::update()
{
    const Photo photo = m_library->selection()->photo();
    const QString wanted = photo.path + u'#' + QString::number(photo.rotation);
    if (wanted == m_wanted) {
        if (photo.path == m_photo.path)
            m_photo = photo;
        return Q_EMIT changed();
    }
    m_wanted = wanted;
    if (photo.path.isEmpty() || m_photo.path.isEmpty())
        show(photo, {});
    else if (photo.path != m_photo.path)
        m_late.after(std::chrono::milliseconds(120), [this, photo] { show(photo, {}); });
    m_reading.start(
        Threads::pool(Urgency::User), [path = photo.path](std::stop_token) { return read(path); },
        [this, photo](const Facts &facts) {
            m_late.cancel();
            show(photo, facts);
        });
}

void FileFacts::show(const Photo &photo, const Facts &facts)
{
    m_photo = photo;
    m_file = facts.file;
    m_info = facts.info;
    Q_EMIT changed();
}

QString FileFacts::problem() const
{
    return m_file == File::Unreachable ? tr("Drive not connected: details as indexed")
           : m_file == File::Gone      ? tr("The file isn't there any more")
                                       : QString();
}

QString FileFacts::folder() const
{
    return FileNames::folderOf(m_photo.path);
}

QString FileFacts::summary() const
{
    const auto entry = m_library ? m_library->loading()->catalogRef(m_photo.id) : std::nullopt;
    const qint64 size = m_info ? m_info->fileSize.value_or(-1) : entry ? qint64(entry->size) : -1;
    QStringList parts{m_info ? m_info->format : PhotoInfo::formatOf(m_photo.path)};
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
    if (!m_info || !m_info->modified || !m_photo.capturedAt)
        return {};
    const double later = m_info->modified->toMSecsSinceEpoch() / 1000.0 - *m_photo.capturedAt;
    if (std::abs(later) <= 3600)
        return {};
    const QLocale locale = interfaceLocale();
    const QString day = dateText(m_info->modified->date(), QStringLiteral("d MMM yyyy"), locale);
    return tr("Modified %1").arg(day + u' ' + locale.toString(m_info->modified->time(), QLocale::ShortFormat));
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
    const MetadataWriter::Current file = m_library->fileState()->fileMeta().value(m_photo.id);
    QStringList lines;
    if (const qint64 rating = file.rating.value_or(0))
        lines.append(rating < 0 ? tr("Rejected") : QString(std::min<qint64>(rating, 5), u'★'));
    if (file.label)
        lines.append(tr("Label: %1").arg(*file.label));
    if (!file.keywords.isEmpty())
        lines.append(file.keywords.join(QStringLiteral(", ")));
    return lines;
}

QPointF FileFacts::coordinates() const
{
    return m_info ? QPointF(m_info->longitude.value_or(0), m_info->latitude.value_or(0)) : QPointF();
}
