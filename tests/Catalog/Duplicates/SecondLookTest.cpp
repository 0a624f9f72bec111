#include "Catalog/Duplicates/SecondLook.h"

#include "Catalog/Copies.h"

namespace
{
using SecondLook::Verdict;

QImage changed(QImage image, const std::function<void(QPainter &)> &paint)
{
    QPainter painter(&image);
    paint(painter);
    return image;
}

TEST(SecondLookTest, TellsCopiesFromEditsAndFromOtherPhotos)
{
    const QImage photo = Copies::photo(1, {1500, 1000});
    const QImage compressed = QImage::fromData(PhotoFiles::jpeg(Copies::photo(1, {600, 400}), {}, 60));
    const QImage lit = changed(photo, [](QPainter &p) { p.fillRect(0, 0, 1500, 1000, QColor(255, 240, 220, 60)); });
    const QImage moved = changed(photo, [&](QPainter &p) { p.drawImage(700, 500, photo.copy(680, 490, 300, 250)); });
    QImage sky(800, 600, QImage::Format_RGB32), night = sky;
    sky.fill(QColor(120, 170, 230));
    night.fill(Qt::black);
    const struct {
        const char *what;
        QImage a, b;
        Verdict verdict;
    } cases[] = {
        {"itself", photo, photo, Verdict::Copy},
        {"smaller, compressed", photo, compressed, Verdict::Copy},
        {"brighter", photo, lit, Verdict::Retouched},
        {"something moved", photo, moved, Verdict::Different},
        {"another photo", photo, Copies::photo(2, {1500, 1000}), Verdict::Different},
        {"mirrored", photo, photo.mirrored(true, false), Verdict::Different},
        {"plain ones", sky, night, Verdict::Different},
        {"nothing", photo, QImage(), Verdict::Different},
        {"a line", QImage(3000, 1, QImage::Format_RGB32), QImage(1, 1, QImage::Format_RGB32), Verdict::Different}};
    for (const auto &[what, a, b, verdict] : cases)
        EXPECT_EQ(SecondLook::compare(a, b), verdict) << what;
}
} // namespace
