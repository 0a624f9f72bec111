#pragma once

#include "Platform/Vision/LoadedNetwork.h"

#include <QMutex>

// One trained network in a file, loaded when it is first needed. Any number of threads may use it at the same time.
class Network
{
public:
    explicit Network(const QString &file) : m_file(file) {}

    // Whether there is a file at all.
    bool isInstalled() const { return !m_file.isEmpty(); }
    // Loads it when needed.
    Result<void> prepare();
    bool isReady() { return bool(prepare()); }
    // The values of the wanted outputs, in that order.
    Result<std::vector<std::vector<float>>> run(const NetworkInput &input, const QStringList &outputs);
    // Frees it once nobody uses it any more; after a failure the next call tries to load again.
    void release();

private:
    Result<std::shared_ptr<LoadedNetwork>> loaded();
    Result<std::shared_ptr<LoadedNetwork>> load() const;

    const QString m_file;
    QMutex m_lock;
    std::shared_ptr<LoadedNetwork> m_loaded;
    QString m_fault; // why it couldn't be loaded
};
