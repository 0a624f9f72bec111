#include "Platform/Vision/Network.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

Result<std::shared_ptr<LoadedNetwork>> Network::load() const
{
    const Result<QByteArray> bytes = Files::read(m_file);
    if (!bytes)
        return bytes.failure();
    auto network = LoadedNetwork::withRuntime(*bytes, FileNames::folderOf(m_file));
    if (!network)
        network = LoadedNetwork::withOpenCV(*bytes);
    if (!network)
        return Failure{QStringLiteral("%1 is damaged").arg(m_file)};
    return network;
}

Result<std::shared_ptr<LoadedNetwork>> Network::loaded()
{
    const QMutexLocker locker(&m_lock);
    if (!m_fault.isEmpty())
        return Failure{m_fault};
    if (!m_loaded) {
        auto made = load();
        if (!made) {
            m_fault = made.reason();
            return made;
        }
        m_loaded = *made;
    }
    return m_loaded;
}

Result<void> Network::prepare()
{
    const auto network = loaded();
    return network ? Result<void>() : network.failure();
}

Result<std::vector<std::vector<float>>> Network::run(const NetworkInput &input, const QStringList &outputs)
{
    const auto network = loaded();
    if (!network)
        return network.failure();
    auto results = (*network)->run(input, outputs);
    if (!results)
        return Failure{QStringLiteral("%1: %2").arg(m_file, results.reason())};
    return results;
}

void Network::release()
{
    const QMutexLocker locker(&m_lock);
    m_loaded.reset();
    m_fault.clear();
}
