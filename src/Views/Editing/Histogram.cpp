#include "Views/Editing/Histogram.h"

#include "Images/ImagePipeline.h"
#include "Rendering/EditRenderer.h"
#include "Rendering/ShownEdits.h"
#include "Views/Bridge/Bridge.h"

#include <QPainter>
#include <QPainterPath>
#include <algorithm>
#include <cmath>

namespace
{
constexpr auto Rest = std::chrono::milliseconds(60); // so that a drag isn't measured at every step
constexpr int Side = 256;                            // of the picture that is measured
} // namespace

Histogram::Histogram(QQuickItem *parent) : QQuickPaintedItem(parent) {}

void Histogram::setEditor(PhotoEditor *editor)
{
    if (editor == m_editor)
        return;
    m_editor = editor;
    connect(editor, &PhotoEditor::displayChanged, this, [this](const QString &photoID) {
        if (photoID.isEmpty() || photoID == m_editor->edit()->photoID())
            look();
    });
    connect(editor->edit(), &CurrentEdit::photoChanged, this, [this] {
        m_task.cancel(); // what is being measured belongs to the photo before
        look();
    });
    Q_EMIT editorChanged();
    look();
}

void Histogram::look()
{
    m_rest.after(Rest, [this] {
        const Photo *photo = m_editor->edit()->photo();
        auto *pipeline = Bridge::find<ImagePipeline>(qmlEngine(this));
        if (!photo || !pipeline)
            return;
        const auto draw = [this, photo = *photo](const QImage &image) {
            auto *edits = Bridge::find<ShownEdits>(qmlEngine(this));
            const auto edit = m_editor->displayEdit(photo);
            if (image.isNull())
                return;
            if (!edit || edit->isNeutral() || !edits)
                return count(image);
            const EditJob job{.image = image, .edit = *edit, .masks = m_editor->availableMasks(photo, *edit)};
            const auto take = [this, key = CurrentEdit::keyOf(photo)](const QImage &edited) {
                if (!edited.isNull() && key == m_editor->edit()->key()) // else a newer one is on its way
                    count(edited);
            };
            edits->renderer()->render(job, QStringLiteral("histogram"), this, take);
        };
        m_thumbnail = pipeline->thumbnail(photo->path, draw, {photo->rotation, true});
    });
}

void Histogram::count(const QImage &image)
{
    m_task.start(
        Threads::pool(Urgency::User), [image](const std::stop_token &) { return measure(image); },
        [this](const Bins &bins) {
            m_bins = bins;
            Q_EMIT measured();
            update();
        });
}

Histogram::Bins Histogram::measure(const QImage &image)
{
    const bool isLarge = std::max(image.width(), image.height()) > Side;
    const QImage small = (isLarge ? image.scaled(Side, Side, Qt::KeepAspectRatio, Qt::SmoothTransformation) : image)
                             .convertToFormat(QImage::Format_RGB32);
    Bins bins;
    for (int y = 0; y < small.height(); ++y) {
        const auto *line = reinterpret_cast<const QRgb *>(small.constScanLine(y));
        for (int x = 0; x < small.width(); ++x) {
            const std::array<int, 3> pixel{qRed(line[x]), qGreen(line[x]), qBlue(line[x])};
            for (int channel = 0; channel < 3; ++channel)
                ++bins.channels[channel][pixel[channel] / 4];
            const auto [least, most] = std::minmax_element(pixel.begin(), pixel.end());
            bins.shadows += *most < 2;
            bins.highlights += *most > 253;
        }
    }
    // Roots let small hills be seen beside large ones; all three share one scale.
    float peak = 1;
    for (auto &channel : bins.channels) {
        for (float &bin : channel)
            peak = std::max(peak, bin = std::sqrt(bin));
    }
    for (auto &channel : bins.channels) {
        for (float &bin : channel)
            bin /= peak;
    }
    const double pixels = std::max(1, small.width() * small.height());
    bins.shadows /= pixels;
    bins.highlights /= pixels;
    return bins;
}

void Histogram::paint(QPainter *painter)
{
    const QColor colors[] = {QColor(88, 32, 34), QColor(32, 80, 40), QColor(34, 42, 80)};
    painter->setRenderHint(QPainter::Antialiasing);
    painter->setCompositionMode(QPainter::CompositionMode_Plus); // where the three agree the hill is grey
    for (int channel = 0; channel < 3; ++channel) {
        const auto &bins = m_bins.channels[channel];
        QPainterPath hill(QPointF(0, height()));
        for (std::size_t bin = 0; bin < bins.size(); ++bin)
            hill.lineTo(double(bin) * width() / double(bins.size() - 1), (1 - bins[bin]) * height());
        hill.lineTo(width(), height());
        painter->fillPath(hill, colors[channel]);
    }
}
