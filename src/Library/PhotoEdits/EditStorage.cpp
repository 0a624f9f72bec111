#include "Library/PhotoEdits/EditStorage.h"

#include "Edits/EditJson.h"
#include "Files/Tables/EditTable.h"
#include "Files/Tables/FolderDatabase.h"

#include <QPointer>

namespace
{
constexpr qsizetype MostNames = 300; // that a query names; with more, it reads the whole table
constexpr auto Pause = std::chrono::seconds(5);

// Photos of one folder by file name. Other systems write the same name in another Unicode form.
struct Names {
    QHash<QString, QString> exact;
    QHash<QString, QString> similar;

    void add(const Photo &photo)
    {
        const QString name = FileNames::nameOf(photo.path);
        exact.insert(name, photo.id);
        for (const auto form : {QString::NormalizationForm_C, QString::NormalizationForm_D}) {
            if (const QString other = name.normalized(form); other != name)
                similar.insert(other, photo.id);
        }
    }
};

// False when the folder's edits can't be read now.
bool readFolder(const QString &folder, const Names &names, EditStorage::Stored &stored)
{
    const auto db = FolderDatabase::openExisting(folder);
    if (!db || !*db)
        return bool(db);
    const auto columns = (*db)->presentColumns(EditTable::table().name());
    if (!columns || columns->isEmpty())
        return bool(columns);
    SQLiteDB::Values values;
    QString condition = QStringLiteral("1");
    if (names.exact.size() + names.similar.size() <= MostNames) {
        for (const QString &name : names.exact.keys() + names.similar.keys())
            values << name;
        const QStringList marks(values.size(), QStringLiteral("?"));
        condition = QStringLiteral("filename IN (%1)").arg(marks.join(u','));
    }
    QSet<QString> found; // under their own names
    const auto take = [&](const SQLiteDB::Row &row) {
        const auto name = row.string(0);
        const auto text = row.string(1);
        if (!name || !text)
            return;
        const bool isExact = names.exact.contains(*name);
        const QString id = isExact ? names.exact.value(*name) : names.similar.value(*name);
        if (id.isEmpty() || (!isExact && found.contains(id)))
            return;
        if (isExact)
            found.insert(id);
        stored.edits.remove(id);
        stored.unreadable.remove(id);
        if (const auto edit = EditJson::read(*text))
            stored.edits.insert(id, edit->quantized());
        else
            stored.unreadable.insert(id, *text);
    };
    return (*db)->query(QStringLiteral("SELECT filename, settings FROM edits WHERE ") + condition, values, take);
}
} // namespace

EditStorage::EditStorage(FolderSources *sources, DatabaseWriter *writer, QObject *parent)
    : QObject(parent), m_sources(sources), m_writer(writer)
{
}

EditStorage::~EditStorage()
{
    for (const QString &path : std::as_const(m_failed))
        m_writer->write(m_latest[path]->folder, m_latest[path]->work);
}

EditStorage::Stored EditStorage::read(const QList<FolderSource> &sources, const PhotoList &photos)
{
    std::vector<Names> names(sources.size());
    for (qsizetype position = 0; position < photos.size(); ++position) {
        const Photo &photo = photos[position];
        if (photo.source >= 0 && photo.source < sources.size())
            names[photo.source].add(photo);
    }
    Stored stored;
    for (qsizetype source = 0; source < sources.size(); ++source) {
        const QHash<QString, QString> &photos = names[source].exact;
        const bool isLeft = sources[source].isUnreadable; // it may have other names for the photos
        if (photos.isEmpty() || (!isLeft && readFolder(sources[source].path, names[source], stored)))
            stored.known.unite({photos.begin(), photos.end()});
        else
            stored.unread << int(source);
    }
    return stored;
}

void EditStorage::save(const Photo &photo, const PhotoEdit &edit)
{
    const auto shared = std::make_shared<const PhotoEdit>(edit);
    const auto work = [shared](SQLiteDB::Transaction &transaction, const QString &name) {
        if (const auto text = EditJson::json(*shared))
            EditTable::put(transaction, {name, *text});
    };
    write(photo, work, shared);
}

void EditStorage::saveText(const Photo &photo, const QString &text)
{
    write(photo, [text](SQLiteDB::Transaction &transaction, const QString &name) {
        EditTable::put(transaction, {name, text});
    });
}

void EditStorage::remove(const Photo &photo)
{
    write(photo, EditTable::remove);
}

void EditStorage::turn(const Photo &photo, int turns, const std::optional<PhotoEdit> &shown)
{
    if (shown && m_latest.contains(photo.path)) // the database may hold an older one
        return save(photo, *shown);
    const auto work = [turns](SQLiteDB::Transaction &transaction, const QString &name) {
        const auto stored = EditTable::find(transaction, name);
        const auto edit = stored ? EditJson::read(*stored) : std::nullopt;
        if (const auto text = edit ? EditJson::json(edit->turned(turns)) : std::nullopt)
            EditTable::put(transaction, {name, *text});
    };
    if (shown)
        return write(photo, work, std::make_shared<const PhotoEdit>(*shown));
    // Written once: run again later, it would turn a newer edit.
    m_sources->writeDB(photo.source, FolderSources::Missing::Create, m_sources->workOn(photo, work));
}

void EditStorage::keepPromise(const QString &path, const PromisedAuto &promised, const AutoAdjustment &found)
{
    const auto work = [=](SQLiteDB::Transaction &transaction) {
        const QString name = FileNames::nameOf(path);
        const auto stored = EditTable::find(transaction, name);
        auto edit = stored ? EditJson::read(*stored) : std::nullopt;
        if (!edit || edit->promised != promised)
            return;
        edit->keepPromise(found);
        if (const auto text = EditJson::json(edit->quantized()))
            EditTable::put(transaction, {name, *text});
    };
    // When it fails, the promise stays.
    m_writer->write(FileNames::folderOf(path), work, {});
}

QHash<QString, EditStorage::Edit> EditStorage::waiting() const
{
    QHash<QString, Edit> edits;
    for (auto write = m_latest.begin(); write != m_latest.end(); ++write)
        edits.insert(write.key(), (*write)->edit);
    return edits;
}

void EditStorage::followNames(const RenamedPhotos &renamed)
{
    const auto latest = std::exchange(m_latest, {});
    const auto failed = std::exchange(m_failed, {});
    for (auto known = latest.begin(); known != latest.end(); ++known) {
        const WritePointer &write = *known;
        QString id = m_sources->photoID(write->path);
        if (!id.isEmpty()) // else another folder's
            renamed.follow(id, write->path);
        m_latest.insert(write->path, write);
        if (failed.contains(known.key()))
            m_failed.insert(write->path);
    }
}

QStringList EditStorage::refused() const
{
    QSet<QString> folders;
    for (const QString &path : m_failed)
        folders << m_latest[path]->folder;
    return folders.values();
}

void EditStorage::write(const Photo &photo, FolderSources::PhotoWork work, const Edit &edit)
{
    if (photo.source < 0 || photo.source >= m_sources->count())
        return;
    const QString folder = m_sources->list()[photo.source].path;
    const auto write =
        std::make_shared<Write>(Write{photo.path, folder, m_sources->workOn(photo, std::move(work)), edit});
    m_latest[photo.path] = write;
    m_failed.remove(photo.path);
    const auto store = [write](SQLiteDB::Transaction &transaction) { write->work(transaction); };
    if (!m_sources->writeDB(photo.source, FolderSources::Missing::Create, store, answerFor(write)))
        answered(write, Failure{tr("the folder can't be reached")});
}

DatabaseWriter::Answer EditStorage::answerFor(const WritePointer &write)
{
    return [self = QPointer(this), write](const Result<void> &result) {
        if (self)
            self->answered(write, result);
    };
}

void EditStorage::answered(const WritePointer &write, const Result<void> &result)
{
    const auto latest = m_latest.constFind(write->path);
    if (latest == m_latest.cend() || *latest != write)
        return; // a newer one is on its way
    if (result) {
        m_latest.erase(latest);
        m_failed.remove(write->path);
        Q_EMIT stored(write->folder);
        if (m_latest.isEmpty())
            Q_EMIT finished();
        return;
    }
    const bool isNews = m_failed.isEmpty();
    m_failed.insert(write->path);
    m_later.after(Pause, [this] { tryAgain(); });
    if (isNews)
        Q_EMIT failed(result.reason());
}

void EditStorage::tryAgain()
{
    for (const QString &path : std::as_const(m_failed)) {
        const WritePointer &write = m_latest[path];
        m_writer->write(write->folder, write->work, answerFor(write));
    }
}
