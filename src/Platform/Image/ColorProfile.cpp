#include "ColorProfile.h"

#include <lcms2.h>
#include <memory>

namespace
{
using Profile = std::unique_ptr<void, decltype(&cmsCloseProfile)>;
using Transform = std::unique_ptr<void, decltype(&cmsDeleteTransform)>;

// A null image when the profile doesn't fit the pixels.
QImage applied(const QImage &image, const QByteArray &profile, cmsColorSpaceSignature wanted, cmsUInt32Number format)
{
    const Profile from(cmsOpenProfileFromMem(profile.constData(), cmsUInt32Number(profile.size())), cmsCloseProfile);
    if (!from || cmsGetColorSpace(from.get()) != wanted)
        return {};
    const Profile to(cmsCreate_sRGBProfile(), cmsCloseProfile);
    const Transform transform(
        cmsCreateTransform(from.get(), format, to.get(), TYPE_BGRA_8, INTENT_PERCEPTUAL, cmsFLAGS_NOCACHE),
        cmsDeleteTransform);
    QImage result(image.size(), QImage::Format_RGB32);
    if (!transform || result.isNull())
        return {};
    result.fill(Qt::white); // the transform leaves the fourth byte alone
    for (int y = 0; y < image.height(); ++y)
        cmsDoTransform(transform.get(), image.constScanLine(y), result.scanLine(y), cmsUInt32Number(image.width()));
    result.setColorSpace(QColorSpace::SRgb);
    return result;
}

QRgb mixed(const uchar *ink)
{
    const auto light = [&](int i) { return (255 - ink[i]) * (255 - ink[3]) / 255; };
    return qRgb(light(0), light(1), light(2));
}
} // namespace

QColorSpace ColorProfile::spaceOf(const QByteArray &profile)
{
    constexpr int colors = 16; // where a profile names them
    return profile.mid(colors, 4) == "RGB " ? QColorSpace::fromIccProfile(profile) : QColorSpace();
}

QImage ColorProfile::tagged(QImage image, const QByteArray &profile)
{
    const bool grey = image.format() == QImage::Format_Grayscale8;
    if (!profile.isEmpty() && grey) {
        const QImage result = applied(image, profile, cmsSigGrayData, TYPE_GRAY_8);
        if (!result.isNull())
            return result;
    }
    // Moved, not shared: naming the colour space of a shared picture would copy all its pixels.
    QImage result = grey ? image.convertToFormat(QImage::Format_RGB32) : std::move(image);
    const QColorSpace space = spaceOf(profile);
    if (!profile.isEmpty() && !space.isValid()) {
        const QImage converted = applied(result, profile, cmsSigRgbData, TYPE_BGRA_8);
        if (!converted.isNull())
            return converted;
    }
    result.setColorSpace(space.isValid() ? space : QColorSpace(QColorSpace::SRgb));
    return result;
}

QImage ColorProfile::fromInks(const QImage &inks, const QByteArray &profile)
{
    QImage result = profile.isEmpty() ? QImage() : applied(inks, profile, cmsSigCmykData, TYPE_CMYK_8);
    if (!result.isNull())
        return result;
    result = QImage(inks.size(), QImage::Format_RGB32);
    for (int y = 0; y < result.height(); ++y) {
        const uchar *from = inks.constScanLine(y);
        auto *to = reinterpret_cast<QRgb *>(result.scanLine(y));
        for (int x = 0; x < result.width(); ++x)
            to[x] = mixed(from + 4 * x);
    }
    result.setColorSpace(QColorSpace::SRgb);
    return result;
}
