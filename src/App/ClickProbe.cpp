#include "App/ClickProbe.h"

#include "App/DragProbe.h"
#include "App/Tools/NamedCollection.h"
#include "App/Tools/PlainText.h"
#include "App/Tools/TimingClick.h"
#include "Catalog/Catalog.h"
#include "Catalog/CatalogSnapshot.h"
#include "Library/Library.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/VisiblePhotos.h"
#include "Photos/Setting.h"
#include "Platform/System/Directories.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"
#include "Platform/System/SettingsStore.h"

#include <QBuffer>
#include <QGuiApplication>
#include <QQuickItem>
#include <QQuickWindow>
#include <QStandardPaths>

using PlainText::complain;

namespace
{
QQuickWindow *visibleWindow()
{
    for (QWindow *window : QGuiApplication::topLevelWindows()) {
        if (auto *shown = qobject_cast<QQuickWindow *>(window); shown && shown->isVisible())
            return shown;
    }
    return nullptr;
}

const QQuickItem *find(const QQuickItem *parent, const QString &name)
{
    for (const QQuickItem *item : parent->childItems()) {
        if (item->objectName() == name)
            return item;
        if (const QQuickItem *found = find(item, name))
            return found;
    }
    return nullptr;
}

// "ActionButton undo x 1180–1208"; without a place while the window doesn't show it.
QString textOf(const QQuickItem &item)
{
    const QString type = QString::fromLatin1(item.metaObject()->className()).section(QStringLiteral("_QML"), 0, 0);
    const QString symbol = item.property("symbol").toString();
    const double left = item.mapToScene({0, 0}).x();
    const QString extent =
        item.isVisible() ? QStringLiteral("x %1–%2").arg(int(left)).arg(int(left + item.width())) : QString();
    return QStringLiteral("%1 %2 %3").arg(type, symbol.isEmpty() ? item.objectName() : symbol, extent);
}

void tellToolbar()
{
    const QQuickWindow *window = visibleWindow();
    const QQuickItem *toolbar = window ? find(window->contentItem(), QStringLiteral("toolbar")) : nullptr;
    if (!toolbar)
        return;
    for (const QQuickItem *item : toolbar->childItems())
        complain(QStringLiteral("— toolbar: ") + textOf(*item));
    complain(QStringLiteral("— toolbar: window width %1").arg(window->width()));
}

// In the folder that only this user can read: the picture may show anything.
void takeSnapshot()
{
    QQuickWindow *window = visibleWindow();
    const QImage picture = window ? window->grabWindow() : QImage();
    if (picture.isNull())
        return;
    const QString own = QStandardPaths::writableLocation(QStandardPaths::RuntimeLocation);
    const QString file =
        FileNames::join(own.isEmpty() ? Directories::cache() : own, QStringLiteral("quirn-window.png"));
    QBuffer bytes;
    const bool isEncoded = picture.save(&bytes, "png");
    const auto written = Files::writeAtomically(file, bytes.data());
    complain(QStringLiteral("— snapshot: ") + file +
             (isEncoded && written ? QString() : QStringLiteral(" couldn't be written: ") + written.reason()));
}
} // namespace

ClickProbe::ClickProbe(Library *library, Catalog *catalog, DragProbe *drag, SettingsStore *settings,
                       Collections collections)
    : m_library(library), m_catalog(catalog), m_drag(drag), m_settings(settings), m_collections(std::move(collections))
{
    // Not before the window is made: the wait for the bus would count among the steps.
    QMetaObject::invokeMethod(
        this, [this] { TimingClick::listen(this, SLOT(take(QString))); }, Qt::QueuedConnection);
}

void ClickProbe::take(const QString &click)
{
    const auto after = [&](const char *start) {
        return click.startsWith(QLatin1StringView(start)) ? std::optional(click.mid(qstrlen(start))) : std::nullopt;
    };
    const QStringList parts = click.split(QLatin1Char(':'));
    if (parts[0] == QStringLiteral("drag"))
        return drag(parts);
    if (click == QStringLiteral("panel")) // one that was never chosen is shown
        return m_settings->set(Setting::inspectorShown, !m_settings->stored(Setting::inspectorShown).value_or(true));
    if (click == QStringLiteral("toolbar"))
        return tellToolbar();
    if (click == QStringLiteral("snapshot"))
        return takeSnapshot();
    if (const auto path = after("tree:"); path && openFolder(*path))
        return;
    if (const auto path = after("folder:"))
        return m_library->loading()->open(FileNames::standardized(*path));
    if (const auto found = m_collections().find(click))
        return m_library->loading()->openCollection(*found);
    complain(QStringLiteral("— %1: not found").arg(click));
}

void ClickProbe::drag(const QStringList &parts)
{
    const VisiblePhotos &photos = *m_library->visible();
    for (int i = 0; parts.size() > 1 && i < photos.count(); ++i) {
        if (FileNames::nameOf(photos[i].path) == parts[1]) {
            m_library->selection()->setSelectedID(QString(photos[i].id));
            break;
        }
    }
    m_drag->run(parts.value(2) == QStringLiteral("zoom"));
}

bool ClickProbe::openFolder(const QString &path)
{
    const auto state = m_catalog->state();
    for (const CatalogFolder &folder : state->folders) {
        if (state->folderPath(folder.id) == FileNames::standardized(path)) {
            m_library->loading()->openCatalogFolder(folder.id);
            return true;
        }
    }
    return false;
}
