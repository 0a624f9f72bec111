// With 10,000 photos in the folder, the window is there nearly as soon as an empty one; photos follow as they are read.
#include <QElapsedTimer>
#include <QFile>
#include <QImage>
#include <QProcess>
#include <QTemporaryDir>
#include <benchmark/benchmark.h>

namespace
{
constexpr int photos = 10'000;

// A home with the first start behind it, and a folder of links to one photo.
struct Home {
    Home()
    {
        QDir(path.path()).mkpath(QStringLiteral("config/Pickframe"));
        QFile settings(path.filePath(QStringLiteral("config/Pickframe/settings.json")));
        (void)settings.open(QIODevice::WriteOnly);
        settings.write("{\"onboardingDone\": true}");
        QDir(path.path()).mkdir(QStringLiteral("photos"));
        const QString first = path.filePath(QStringLiteral("photos/0.jpg"));
        QImage image(600, 400, QImage::Format_RGB32);
        image.fill(Qt::darkGreen);
        image.save(first);
        for (int i = 1; i < photos; ++i)
            (void)::link(qPrintable(first), qPrintable(path.filePath(QStringLiteral("photos/%1.jpg").arg(i))));
    }
    QTemporaryDir path;
};

double secondsUntilShown(const Home &home, const QString &program, const QStringList &arguments)
{
    QProcess process;
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    environment.insert(QStringLiteral("PICKFRAME_TIMING"), QStringLiteral("1"));
    environment.insert(QStringLiteral("XDG_CONFIG_HOME"), home.path.filePath(QStringLiteral("config")));
    environment.insert(QStringLiteral("XDG_DATA_HOME"), home.path.filePath(QStringLiteral("data")));
    environment.insert(QStringLiteral("XDG_CACHE_HOME"), home.path.filePath(QStringLiteral("cache")));
    process.setProcessEnvironment(environment);
    process.setProcessChannelMode(QProcess::MergedChannels);
    QElapsedTimer timer;
    timer.start();
    process.start(program, arguments);
    QByteArray said;
    while (!said.contains("window shown") && process.waitForReadyRead(10'000))
        said += process.readAll();
    const double seconds = double(timer.nsecsElapsed()) / 1e9;
    process.kill();
    process.waitForFinished();
    return said.contains("window shown") ? seconds : qInf();
}

void windowStart(benchmark::State &state)
{
    const Home home;
    double ours = 0;
    double empty = 0;
    for (auto _ : state) {
        const double reference = secondsUntilShown(home, QStringLiteral(EMPTY_WINDOW), {});
        const double start =
            secondsUntilShown(home, QStringLiteral(PROGRAM), {home.path.filePath(QStringLiteral("photos"))});
        empty += reference;
        ours += start;
        state.SetIterationTime(start);
    }
    state.counters["ratio"] = ours / empty;
    state.counters["promise"] = 1.5;
}
} // namespace

BENCHMARK(windowStart)->UseManualTime()->Iterations(5)->Unit(benchmark::kMillisecond);
BENCHMARK_MAIN();
