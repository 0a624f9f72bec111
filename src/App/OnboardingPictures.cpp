/*
 * Renders each listed page in a window of its own, one after the other, grabs it as PNG bytes and
 * writes these to the folder. It needs a running application with a display, as it handles events
 * itself until each window is exposed.
 */
#include "App/OnboardingPictures.h"

#include "App/HeadStart.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <QBuffer>
#include <QCoreApplication>
#include <QQmlComponent>
#include <QQuickItem>
#include <QQuickWindow>

namespace
{
struct Page {
    int number;
    int usage;
    const char *name;
};
// Page 1 comes twice, with usage 0 and 2, so the number alone doesn't tell a picture.
constexpr Page pages[] = {{0, 1, "onboarding-0-catalog.png"},
                          {1, 0, "onboarding-1-cull.png"},
                          {1, 2, "onboarding-1-edit.png"},
                          {2, 1, "onboarding-2-catalog.png"}};

Result<QByteArray> draw(QQmlEngine *engine, const Page &page)
{
    QQmlComponent component(engine, HeadStart::view("OnboardingPicture.qml"));
    if (!component.isReady())
        return Failure{component.errorString()};
    const QVariantMap start = {{QStringLiteral("page"), page.number}, {QStringLiteral("usage"), page.usage}};
    const std::unique_ptr<QObject> object(component.createWithInitialProperties(start));
    auto *window = qobject_cast<QQuickWindow *>(object.get());
    window->show();
    // Sleeps between events rather than spinning.
    while (!window->isExposed())
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    QCoreApplication::processEvents();
    QByteArray bytes;
    QBuffer buffer(&bytes);
    if (!window->grabWindow().save(&buffer, "PNG"))
        return Failure{QStringLiteral("the page can't be drawn")};
    return bytes;
}
} // namespace

Result<void> writeOnboardingPictures(QQmlEngine *engine, const QString &folder)
{
    Result<void> outcome;
    for (const Page &page : pages) {
        const QString path = FileNames::join(folder, QString::fromLatin1(page.name));
        const auto picture = draw(engine, page);
        // A failed drawing passes for a failed write, so both are reported below with the path. Of
        // several failures, the last one is returned.
        const auto written = picture ? Files::writeAtomically(path, *picture) : Result<void>(picture.failure());
        if (!written)
            outcome = Failure{QStringLiteral("%1: %2").arg(path, written.reason())};
    }
    return outcome;
}
