#include "Platform/Vision/Network.h"

#include "Platform/System/Files.h"

#include <algorithm>
#include <opencv2/dnn.hpp>

struct Network::Copy {
    cv::dnn::Net net;
    int width = 0; // of its last input: another size costs a new layout
    int height = 0;
};

Network::Network(const QString &file) : m_file(file) {}
Network::~Network() = default;

Result<std::unique_ptr<Network::Copy>> Network::load() const
{
    const Result<QByteArray> bytes = Files::read(m_file);
    if (!bytes)
        return bytes.failure();
    try {
        auto copy = std::make_unique<Copy>();
        copy->net = cv::dnn::readNetFromONNX(bytes->constData(), size_t(bytes->size()));
        return copy;
    } catch (const std::exception &error) {
        qWarning("%s: %s", qUtf8Printable(m_file), error.what());
        return Failure{QStringLiteral("%1 is damaged").arg(m_file)};
    }
}

Result<void> Network::prepare()
{
    const QMutexLocker locker(&m_lock);
    if (!m_fault.isEmpty())
        return Failure{m_fault};
    if (!m_idle.empty())
        return {};
    auto copy = load();
    if (!copy) {
        m_fault = copy.reason();
        return copy.failure();
    }
    m_idle.push_back(std::move(*copy));
    return {};
}

std::unique_ptr<Network::Copy> Network::take(int width, int height)
{
    const QMutexLocker locker(&m_lock);
    if (m_idle.empty())
        return {};
    const auto fits =
        std::ranges::find_if(m_idle, [&](const auto &c) { return c->width == width && c->height == height; });
    const auto chosen = fits != m_idle.end() ? fits : m_idle.end() - 1;
    auto copy = std::move(*chosen);
    m_idle.erase(chosen);
    return copy;
}

void Network::giveBack(std::unique_ptr<Copy> copy)
{
    const QMutexLocker locker(&m_lock);
    m_idle.push_back(std::move(copy));
}

Result<std::vector<std::vector<float>>> Network::run(const NetworkInput &input, const QStringList &outputs)
{
    auto copy = take(input.width, input.height);
    if (!copy) {
        auto loaded = load();
        if (!loaded)
            return loaded.failure();
        copy = std::move(*loaded);
    }
    std::vector<std::vector<float>> results;
    try {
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
    } catch (const std::exception &error) {
        return Failure{QStringLiteral("%1: %2").arg(m_file, QString::fromUtf8(error.what()).simplified())};
    }
    giveBack(std::move(copy));
    return results;
}

void Network::release()
{
    const QMutexLocker locker(&m_lock);
    m_idle.clear();
    m_fault.clear();
}
