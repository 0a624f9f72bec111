#include "Support/Screen.h"

#include "Engine/Analysis/NativeAnalyzer.h"
#include "Engine/Measuring/PhotoMeasurer.h"
#include "Library/Decisions/Decisions.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/Shown/PhotoStore.h"

#include <QCoreApplication>
#include <QQmlComponent>
#include <ViewPlugins.h>

// No test of a screen measures photos.
struct Screen::Idle : PhotoMeasurer {
    Result<void> prepare() override { return {}; }
    bool isReady() const override { return true; }
    Result<NativeMeasurement> measure(const QString &, int, bool) override { return NativeMeasurement(); }
    int orientationHint(const QString &, int) override { return 0; }
    std::optional<PhotoCorrections> corrections(const QString &, int, const QList<QRectF> &, bool) override
    {
        return {};
    }
    QImage thumbnail(const QString &, int) override { return {}; }
    void release() override {}
};

Screen::Screen(CatalogNeighbour *catalog, PeopleNeighbour *people)
    : m_measurer(std::make_unique<Idle>()),
      m_analysis({m_databases, *m_measurer, BurstPersonEvidence(), m_cache.path()}),
      m_library({.settings = &m_store,
                 .databases = &m_databases,
                 .pipeline = &m_pictures,
                 .faces = &m_faces,
                 .engine = &m_analysis,
                 .catalog = catalog,
                 .people = people})
{
    Bridge::offer(&m_engine, &m_settings);
    Bridge::offer(&m_engine, &m_desktop);
    Bridge::offer(&m_engine, &m_pictures);
    Bridge::offer(&m_engine, &m_analysis);
    Bridge::offer(&m_engine, &m_library);
    Bridge::offer(&m_engine, &m_editor);
    Bridge::offer<ShownEdits>(&m_engine, &m_editedPictures);
    m_engine.addImportPath(QStringLiteral("qrc:/qml"));
}

Screen::~Screen()
{
    m_library.decisionChanges()->finish();
    // The item goes before the engine that its bindings belong to.
    delete m_shown;
}

void Screen::open(const QString &folder)
{
    m_library.loading()->open(folder, false);
    while (m_library.loading()->isLoadingListing() || m_library.reloading()->isReading())
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
}

QQuickItem *Screen::show(const QString &qml, const QSize &size)
{
    QQmlComponent component(&m_engine);
    component.setData(QUIRN_VIEW_IMPORTS + qml.toUtf8(), {});
    delete m_shown;
    auto *item = qobject_cast<QQuickItem *>(component.create());
    if (!item)
        qFatal("%s", qUtf8Printable(component.errorString()));
    m_shown = item;
    item->setParentItem(m_window.contentItem());
    m_window.resize(size);
    item->setSize(size);
    m_window.show();
    m_window.requestActivate();
    settle();
    return item;
}

void Screen::settle()
{
    for (int i = 0; i < 3; ++i) {
        QCoreApplication::processEvents();
        m_window.grabWindow();
    }
}
