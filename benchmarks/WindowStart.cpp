// With 10,000 photos in the folder, the window is there nearly as soon as an empty one; photos follow as they are read.
#include <QElapsedTimer>
#include <QFile>
#include <QImage>
#include <QProcess>
#include <QTemporaryDir>
#include <algorithm>
#include <benchmark/benchmark.h>
#include <vector>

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

// Other programs disturb some of the starts.
double median(std::vector<double> seconds)
{
    std::ranges::sort(seconds);
    return seconds[seconds.size() / 2];
}

void windowStart(benchmark::State &state)
{
    const Home home;
    const QStringList folder{home.path.filePath(QStringLiteral("photos"))};
    // The very first start prepares the shaders, which the driver keeps.
    secondsUntilShown(home, QStringLiteral(PROGRAM), folder);
    std::vector<double> ours;
    std::vector<double> empty;
    for (auto _ : state) {
        empty.push_back(secondsUntilShown(home, QStringLiteral(EMPTY_WINDOW), {}));
        ours.push_back(secondsUntilShown(home, QStringLiteral(PROGRAM), folder));
        state.SetIterationTime(ours.back());
    }
    state.counters["ratio"] = median(ours) / median(empty);
    state.counters["promise"] = 1.3;
}
} // namespace

BENCHMARK(windowStart)->UseManualTime()->Iterations(15)->Unit(benchmark::kMillisecond);
BENCHMARK_MAIN();
