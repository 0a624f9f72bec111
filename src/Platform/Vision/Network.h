#pragma once

#include "Platform/System/Result.h"

#include <QMutex>
#include <QStringList>
#include <memory>
#include <vector>

// Planes of numbers, one for each channel, row by row.
struct NetworkInput {
    int channels = 0;
    int width = 0;
    int height = 0;
    std::vector<float> values;
};

// One trained network. Threads that use it at the same time each get a copy of their own; the copies are kept.
class Network
{
public:
    explicit Network(const QString &file);
    ~Network();

    // Loads it when needed.
    Result<void> prepare();
    bool isReady() { return bool(prepare()); }
    // The values of the wanted outputs, in that order.
    Result<std::vector<std::vector<float>>> run(const NetworkInput &input, const QStringList &outputs);
    // Frees the idle copies; after a failure the next call tries to load again.
    void release();

private:
    struct Copy;
    std::unique_ptr<Copy> take(int width, int height);
    void giveBack(std::unique_ptr<Copy> copy);
    Result<std::unique_ptr<Copy>> load() const;

    const QString m_file;
    QMutex m_lock;
    std::vector<std::unique_ptr<Copy>> m_idle;
    QString m_fault; // why it couldn't be loaded
};
