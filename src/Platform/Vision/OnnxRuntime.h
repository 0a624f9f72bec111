#pragma once

#include <cstddef>
#include <cstdint>

// The few functions of ONNX Runtime that run a network: its package brings the library without a header. The library's
// table of functions only ever grows at its end, so these places hold in every version.
namespace OnnxRuntime
{
struct Status;
struct Environment;
struct Options;
struct Session;
struct Memory;
struct Value;
struct Shape;
struct Allocator;

struct Functions {
    void *before2[2];
    const char *(*errorMessage)(const Status *);
    Status *(*createEnvironment)(int leastSeverity, const char *name, Environment **);
    void *before8[4];
    Status *(*createSession)(const Environment *, const void *model, size_t size, const Options *, Session **);
    Status *(*run)(Session *, const void *options, const char *const *inputNames, const Value *const *inputs,
                   size_t inputCount, const char *const *outputNames, size_t outputCount, Value **outputs);
    Status *(*createOptions)(Options **);
    void *before17[6];
    Status *(*planNoMemory)(Options *);
    void *before24[6];
    Status *(*setThreads)(Options *, int);
    void *before36[11];
    Status *(*inputName)(const Session *, size_t index, Allocator *, char **);
    void *before49[12];
    Status *(*createValue)(const Memory *, void *data, size_t bytes, const int64_t *shape, size_t dimensions, int type,
                           Value **);
    void *before51;
    Status *(*data)(Value *, void **);
    void *before64[12];
    Status *(*count)(const Shape *, size_t *);
    Status *(*shape)(const Value *, Shape **);
    void *before69[3];
    Status *(*createMemory)(int allocator, int type, Memory **);
    void *before76[6];
    Status *(*free)(Allocator *, void *);
    void *before78;
    Status *(*allocator)(Allocator **); // it belongs to the library
    void *before92[13];
    void (*releaseEnvironment)(Environment *);
    void (*releaseStatus)(Status *);
    void (*releaseMemory)(Memory *);
    void (*releaseSession)(Session *);
    void (*releaseValue)(Value *);
    void *before99[2];
    void (*releaseShape)(Shape *);
    void (*releaseOptions)(Options *);
    void *before130[29];
    Status *(*setOption)(Options *, const char *name, const char *value);
    void *before144[13];
    Status *(*shareMemory)(Environment *, const Memory *, const void *limits);
};
static_assert(offsetof(Functions, shareMemory) == 144 * sizeof(void *));

// What the library's only entry, OrtGetApiBase, answers.
struct EntryPoint {
    const Functions *(*functions)(uint32_t version);
    const char *(*version)();
};
constexpr uint32_t Version = 17; // the oldest library that will do is 1.17
constexpr int Errors = 3, Float = 1, PlainMemory = 0, PooledMemory = 1;
} // namespace OnnxRuntime
