#include "Platform/Vision/LoadedNetwork.h"

#include <QMutex>
#include <algorithm>
#include <opencv2/dnn.hpp>

namespace
{
// OpenCV's networks serve one thread at a time: each gets a copy of its own, and the copies are kept.
class OpenCVNetwork : public LoadedNetwork
{
public:
    explicit OpenCVNetwork(const QByteArray &model) : m_model(model) { giveBack(load()); }
    Result<Outputs> run(const NetworkInput &input, const QStringList &outputs) override;

private:
    struct Copy {
        cv::dnn::Net net;
        int width = 0; // of its last input: another size costs a new layout
        int height = 0;
    };

    std::unique_ptr<Copy> load() const
    {
        return std::make_unique<Copy>(cv::dnn::readNetFromONNX(m_model.constData(), size_t(m_model.size())));
    }
    std::unique_ptr<Copy> take(int width, int height);
    void giveBack(std::unique_ptr<Copy> copy)
    {
        const QMutexLocker locker(&m_lock);
        m_idle.push_back(std::move(copy));
    }

    const QByteArray m_model;
    QMutex m_lock;
    std::vector<std::unique_ptr<Copy>> m_idle;
};

std::unique_ptr<OpenCVNetwork::Copy> OpenCVNetwork::take(int width, int height)
{
    QMutexLocker locker(&m_lock);
    if (m_idle.empty()) {
        locker.unlock();
        return load();
    }
    const auto fits =
        std::ranges::find_if(m_idle, [&](const auto &c) { return c->width == width && c->height == height; });
    const auto chosen = fits != m_idle.end() ? fits : m_idle.end() - 1;
    auto copy = std::move(*chosen);
    m_idle.erase(chosen);
    return copy;
}

Result<LoadedNetwork::Outputs> OpenCVNetwork::run(const NetworkInput &input, const QStringList &outputs)
{
    Outputs results;
    try {
        auto copy = take(input.width, input.height);
        const int shape[] = {1, input.channels, input.height, input.width};
        copy->net.setInput(cv::Mat(4, shape, CV_32F, const_cast<float *>(input.values.data())));
        copy->width = input.width;
        copy->height = input.height;
        std::vector<cv::String> names;
        for (const QString &name : outputs)
            names.push_back(name.toStdString());
        std::vector<cv::Mat> found;
        copy->net.forward(found, names);
        for (const cv::Mat &values : found) {
            const float *first = values.ptr<float>();
            results.emplace_back(first, first + values.total());
        }
        giveBack(std::move(copy));
    } catch (const std::exception &error) {
        return Failure{QString::fromUtf8(error.what()).simplified()};
    }
    return results;
}
} // namespace

std::shared_ptr<LoadedNetwork> LoadedNetwork::withOpenCV(const QByteArray &model)
{
    try {
        return std::make_shared<OpenCVNetwork>(model);
    } catch (const std::exception &error) {
        qWarning("OpenCV: %s", error.what());
        return {};
    }
}
