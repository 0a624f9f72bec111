#include "Catalog/Duplicates/SameShot.h"

#include "Catalog/Copies.h"

namespace
{
QImage framed(const QImage &photo)
{
    QImage image(photo.size() + QSize(200, 200), QImage::Format_RGB32);
    image.fill(Qt::white);
    QPainter(&image).drawImage(100, 100, photo);
    return image;
}

TEST(SameShotTest, FindsAPhotoInWhatWasMadeOfIt)
{
    const QImage photo = Copies::photo(1, {1500, 1000});
    QImage captioned = photo, next = photo;
    QPainter(&captioned).fillRect(200, 700, 500, 60, Qt::white);
    QPainter(&next).drawImage(700, 500, photo.copy(680, 490, 300, 250));
    const struct {
        const char *what;
        QImage version;
        bool isSame, isSameWithSpots;
    } cases[] = {{"a square", photo.copy(300, 0, 1000, 1000), true, true},
                 {"half of it, small", photo.copy(600, 100, 800, 600).scaledToWidth(500), true, true},
                 {"grey and turned", photo.transformed(QTransform().rotate(90)).convertedTo(QImage::Format_Grayscale8),
                  true, true},
                 {"framed", framed(photo), true, true},
                 {"with a caption", captioned, false, true},
                 {"something moved", next, false, true},
                 {"another photo", Copies::photo(2, {1500, 1000}), false, false},
                 {"nothing", QImage(), false, false}};
    for (const auto &[what, version, isSame, isSameWithSpots] : cases) {
        EXPECT_EQ(SameShot::isPossible(photo, version), isSameWithSpots) << what;
        EXPECT_EQ(SameShot::likeness(photo, version, false) > 0, isSame) << what;
        EXPECT_EQ(SameShot::likeness(version, photo, true) > 0, isSameWithSpots) << what;
    }
}
} // namespace
