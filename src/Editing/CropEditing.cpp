#include "Editing/CropEditing.h"

#include "Images/ImagePipeline.h"

#include <cmath>

namespace
{
const QRectF whole(0, 0, 1, 1);
}

CropEditing::CropEditing(CurrentEdit *current, ImagePipeline *pipeline)
    : QObject(current), m_current(current), m_pipeline(pipeline)
{
    connect(current, &CurrentEdit::changed, this, &CropEditing::changed);
    connect(current, &CurrentEdit::photoChanged, this, &CropEditing::readSize);
    connect(current, &CurrentEdit::adjustingChanged, this, [this] {
        if (!m_current->isAdjusting())
            m_angleBase.reset();
    });
    if (pipeline) {
        connect(pipeline, &ImagePipeline::invalidated, this, [this](const QString &path) {
            if (m_current->photo() && m_current->photo()->path == path)
                readSize(); // another program may have cropped it
        });
    }
    readSize();
}

void CropEditing::readSize()
{
    const Photo *photo = m_current->photo();
    const auto take = [this](const QSize &size) {
        if (QSizeF(size) == m_photoSize)
            return;
        m_photoSize = size;
        Q_EMIT photoSizeChanged();
    };
    const ImagePipeline::Look asTaken(ImagePipeline::RecordedTurns, true);
    m_sizeRequest = {};
    take(photo && m_pipeline ? m_pipeline->cachedPixelSize(photo->path, asTaken) : QSize(0, 0));
    if (photo && m_pipeline && m_photoSize.isEmpty())
        m_sizeRequest = m_pipeline->pixelSize(photo->path, [this, take, asTaken, path = photo->path](const QSize &) {
            take(m_pipeline->cachedPixelSize(path, asTaken));
        });
}

void CropEditing::setActive(bool active)
{
    if (active == m_isActive)
        return;
    m_current->endGesture(tr("Edit"));
    m_isActive = active;
    Q_EMIT activeChanged();
}

void CropEditing::setAspect(Aspect aspect)
{
    if (aspect == m_aspect)
        return;
    m_aspect = aspect;
    Q_EMIT aspectChanged();
}

double CropEditing::ratio(bool isLying) const
{
    const auto turned = [&](double wide) { return isLying ? wide : 1 / wide; };
    switch (m_aspect) {
    case Aspect::Original:
        return m_photoSize.isEmpty() ? 0 : m_photoSize.width() / m_photoSize.height();
    case Aspect::Free:
        return 0;
    case Aspect::Square:
        return 1;
    case Aspect::FourFive:
        return turned(5.0 / 4);
    case Aspect::ThreeTwo:
        return turned(3.0 / 2);
    case Aspect::SixteenNine:
        break;
    }
    return turned(16.0 / 9);
}

void CropEditing::applyAspect(Aspect aspect)
{
    setAspect(aspect);
    const Crop now = hasCrop() ? crop() : Crop();
    const QSizeF before(now.rect.width() * m_photoSize.width(), now.rect.height() * m_photoSize.height());
    const double wanted = ratio(before.height() <= before.width());
    if (wanted == 0 || before.isEmpty())
        return;
    const bool isTooWide = before.width() / before.height() > wanted;
    const QSizeF size =
        isTooWide ? QSizeF(before.height() * wanted, before.height()) : QSizeF(before.width(), before.width() / wanted);
    Crop fitted{QRectF(0, 0, size.width() / m_photoSize.width(), size.height() / m_photoSize.height()), now.angle};
    fitted.rect.moveCenter(now.rect.center());
    fitted = fitted.shrunkToFit(m_photoSize);
    setCrop(fitted.rect, fitted.angle, tr("Crop Aspect"));
}

QString CropEditing::aspectLabel(Aspect aspect)
{
    switch (aspect) {
    case Aspect::Original:
        return tr("Original");
    case Aspect::Free:
        return tr("Free");
    case Aspect::Square:
        return QStringLiteral("1 : 1");
    case Aspect::FourFive:
        return QStringLiteral("4 : 5");
    case Aspect::ThreeTwo:
        return QStringLiteral("2 : 3");
    case Aspect::SixteenNine:
        break;
    }
    return QStringLiteral("9 : 16");
}

bool CropEditing::fits(const QRectF &rect, double angle) const
{
    return Crop{rect, angle}.fits(m_photoSize);
}

Crop CropEditing::straightened(double angle) const
{
    return Crop{whole, angle}.shrunkToFit(m_photoSize);
}

void CropEditing::setCropLive(const QRectF &rect, double angle)
{
    m_current->adjust([=](PhotoEdit &edit) {
        // A frame that is moved by hand isn't the suggested one any more.
        if (edit.crop && !(Crop{edit.crop->rect} == Crop{rect}))
            edit.autoCrop.reset();
        edit.crop = Crop{rect, angle};
        if (edit.crop->isFull()) // a frame that couldn't move is no edit
            edit.crop.reset();
    });
}

void CropEditing::setAngle(double angle)
{
    if (m_photoSize.isEmpty())
        return;
    // Every angle of a drag starts from the same frame: turned back, it grows again.
    if (!m_angleBase)
        m_angleBase = hasCrop() ? crop() : Crop();
    const bool isOnlyStraightened = m_angleBase->isClose(straightened(m_angleBase->angle));
    const Crop fitted = Crop{isOnlyStraightened ? whole : m_angleBase->rect, angle}.shrunkToFit(m_photoSize);
    m_current->adjust([=](PhotoEdit &edit) {
        edit.autoAngle.reset();
        edit.crop = fitted;
    });
    if (!m_current->isAdjusting()) // refused
        m_angleBase.reset();
}

void CropEditing::setCrop(const QRectF &rect, double angle, const QString &label)
{
    m_current->perform(label, [=](PhotoEdit &edit) {
        edit.crop = Crop{rect, angle};
        edit.autoCrop.reset();
    });
}

void CropEditing::resetCrop()
{
    m_current->perform(tr("Reset Crop"), [](PhotoEdit &edit) {
        edit.crop.reset();
        edit.autoCrop.reset();
        edit.autoAngle.reset();
    });
}

void CropEditing::straighten(double angle, bool isAuto)
{
    if (m_photoSize.isEmpty())
        return;
    m_current->perform(isAuto ? tr("Auto Angle") : tr("Straighten"), [=, this](PhotoEdit &edit) {
        edit.autoAngle = isAuto ? std::optional(true) : std::nullopt;
        const bool isCropped = edit.crop && !edit.crop->isFull();
        if (isCropped && angle == 0 && edit.crop->isClose(straightened(edit.crop->angle)))
            edit.crop.reset();
        else
            edit.crop = Crop{isCropped ? edit.crop->rect : whole, angle}.shrunkToFit(m_photoSize);
    });
}

void CropEditing::applySuggestedCrop(const QRectF &rect)
{
    if (m_photoSize.isEmpty())
        return;
    m_current->perform(tr("Auto Crop"), [=, this](PhotoEdit &edit) {
        edit.crop = Crop{rect, edit.crop ? edit.crop->angle : 0}.shrunkToFit(m_photoSize);
        edit.autoCrop = true;
    });
}

void CropEditing::removeAutoCrop()
{
    if (m_photoSize.isEmpty())
        return;
    m_current->perform(tr("Remove Auto Crop"), [this](PhotoEdit &edit) {
        const double angle = edit.crop ? edit.crop->angle : 0;
        edit.crop = angle == 0 ? std::nullopt : std::optional(straightened(angle));
        edit.autoCrop.reset();
    });
}

// What the user cropped stays, only the turn goes.
void CropEditing::withoutAngle(PhotoEdit &edit) const
{
    if (edit.crop && !edit.autoCrop.value_or(false) && edit.crop->isClose(straightened(edit.crop->angle)))
        edit.crop.reset();
    else if (edit.crop)
        edit.crop->angle = 0;
    edit.autoAngle.reset();
}

void CropEditing::removeAutoAngle()
{
    if (!m_photoSize.isEmpty())
        m_current->perform(tr("Remove Auto Angle"), [this](PhotoEdit &edit) { withoutAngle(edit); });
}

void CropEditing::applyUpright(const Upright &upright, std::optional<double> horizon)
{
    if (m_photoSize.isEmpty())
        return;
    m_current->perform(tr("Upright"), [=, this](PhotoEdit &edit) {
        edit.upright = upright;
        if (edit.autoAngle.value_or(false))
            withoutAngle(edit);
        if (!horizon || (edit.crop && edit.crop->angle != 0))
            return; // an angle set by hand stays
        edit.crop = Crop{edit.crop ? edit.crop->rect : whole, *horizon}.shrunkToFit(m_photoSize);
        edit.autoAngle = true;
    });
}

double CropEditing::leanOf(const std::optional<Upright> &upright) const
{
    const double proportions = m_photoSize.isEmpty() ? 1.5 : m_photoSize.width() / m_photoSize.height();
    return upright ? std::atan(std::abs(upright->convergence) * proportions / 2) * 180 / M_PI : 0;
}

void CropEditing::removeUpright()
{
    m_current->perform(tr("Remove Upright"), [](PhotoEdit &edit) { edit.upright.reset(); });
}
