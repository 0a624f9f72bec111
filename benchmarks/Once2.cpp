/*
 * Measures how much user processor time it takes to read all rows of a JPEG file, and prints the
 * best mean of seven rounds over twelve files.
 */
#include "Platform/Formats/ImageFile.h"
#include <QDir>
#include <QGuiApplication>
#include <sys/resource.h>
static double work()
{
    rusage u;
    getrusage(RUSAGE_SELF, &u);
    auto s = [](const timeval &t) { return double(t.tv_sec) + double(t.tv_usec) / 1e6; };
    return s(u.ru_utime);
}
int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argc, argv);
    const auto names = QDir(QString::fromLocal8Bit(argv[1])).entryInfoList({"*.jpg", "*.JPG"}, QDir::Files);
    double best = 1e9;
    for (int r = 0; r < 7; ++r) {
        const double t = work();
        int n = 0;
        for (int i = 0; i < 12; ++i) {
            // The index goes up to 55, so the folder in the first argument must hold at least 56
            // such files.
            auto f = ImageFile::open(names[i * 5].filePath());
            quint64 sum = 0;
            if (f && f->readRows([&](const uchar *row) { sum += row[5]; }))
                ++n;
        }
        best = std::min(best, (work() - t) * 1000 / n);
    }
    printf("%.1f ms\n", best);
}
