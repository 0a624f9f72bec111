#pragma once

#include "Platform/Image/LargeMemory.h"
#include "Platform/System/Result.h"

#include <QByteArray>
#include <QStringList>
#include <memory>
#include <new>
#include <vector>

// Room for a large picture's values. They aren't zero at first: all are written anyway.
template <typename Value>
struct Unset : std::allocator<Value> {
    Value *allocate(std::size_t count)
    {
        void *const memory = LargeMemory::allocate(count * sizeof(Value));
        return memory ? static_cast<Value *>(memory) : throw std::bad_alloc();
    }
    void deallocate(Value *memory, std::size_t count) { LargeMemory::release(memory, count * sizeof(Value)); }
    void construct(Value *place) { ::new (place) Value; }
};

// Planes of numbers, one for each channel, row by row.
struct NetworkInput {
    int channels = 0;
    int width = 0;
    int height = 0;
    std::vector<float, Unset<float>> values;
};

// A trained network in memory. Any number of threads may run it at the same time.
class LoadedNetwork
{
public:
    using Outputs = std::vector<std::vector<float>>;

    virtual ~LoadedNetwork() = default;
    virtual Result<Outputs> run(const NetworkInput &input, const QStringList &outputs) = 0;

    // With ONNX Runtime, which is two to seven times as fast, when its library lies in the folder; null otherwise.
    static std::shared_ptr<LoadedNetwork> withRuntime(const QByteArray &model, const QString &folder);
    // With OpenCV; null when the model is damaged.
    static std::shared_ptr<LoadedNetwork> withOpenCV(const QByteArray &model);
};
