#include "Platform/Vision/LoadedNetwork.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"
#include "Platform/Vision/OnnxRuntime.h"

#include <QLibrary>
#include <QMutex>

namespace
{
using OnnxRuntime::Functions;

// The library, which stays loaded until the program ends.
struct Runtime {
    const Functions *functions = nullptr;
    OnnxRuntime::Memory *memory = nullptr;

    // What all networks share as long as there are any. They run in the same memory: it is kept from run to run, and
    // each network would keep what it needs for all threads at once.
    std::shared_ptr<OnnxRuntime::Environment> environment() const;

    explicit Runtime(const QString &file);
    // The first folder that holds the library is the one that counts.
    static const Runtime *in(const QString &folder);
};

Runtime::Runtime(const QString &file)
{
    QLibrary library(file);
    const auto base = reinterpret_cast<const OnnxRuntime::EntryPoint *(*)()>(library.resolve("OrtGetApiBase"));
    functions = base ? base()->functions(OnnxRuntime::Version) : nullptr;
    if (!functions) {
        qWarning("Quirn: %s can't be used", qUtf8Printable(file));
        return;
    }
    if (functions->createMemory(OnnxRuntime::PlainMemory, 0, &memory))
        functions = nullptr;
}

std::shared_ptr<OnnxRuntime::Environment> Runtime::environment() const
{
    static QMutex mutex;
    static std::weak_ptr<OnnxRuntime::Environment> known;
    const QMutexLocker locker(&mutex);
    if (const auto environment = known.lock())
        return environment;
    OnnxRuntime::Environment *made = nullptr;
    if (functions->createEnvironment(OnnxRuntime::Errors, "quirn", &made))
        return {};
    const std::shared_ptr<OnnxRuntime::Environment> environment(made, functions->releaseEnvironment);
    OnnxRuntime::Memory *pool = nullptr;
    if (!functions->createMemory(OnnxRuntime::PooledMemory, 0, &pool)) {
        functions->releaseStatus(functions->shareMemory(made, pool, nullptr)); // without it, each has its own
        functions->releaseMemory(pool);
    }
    known = environment;
    return environment;
}

const Runtime *Runtime::in(const QString &folder)
{
    const QString file = FileNames::join(folder, QStringLiteral("libonnxruntime.so.1"));
    if (!Files::exists(file))
        return nullptr;
    static const Runtime runtime(file);
    return runtime.functions ? &runtime : nullptr;
}

class RuntimeNetwork : public LoadedNetwork
{
public:
    RuntimeNetwork(const Runtime &runtime, const QByteArray &model);
    ~RuntimeNetwork() override { m_ort.releaseSession(m_session); }

    bool isLoaded() const { return m_session; }
    Result<Outputs> run(const NetworkInput &input, const QStringList &outputs) override;

private:
    // Empty when all went well.
    QString takeError(OnnxRuntime::Status *status) const;
    std::vector<float> numbers(OnnxRuntime::Value *value) const;

    const Functions &m_ort;
    OnnxRuntime::Memory *const m_memory;
    const std::shared_ptr<OnnxRuntime::Environment> m_environment;
    OnnxRuntime::Session *m_session = nullptr;
    std::string m_input;
};

RuntimeNetwork::RuntimeNetwork(const Runtime &runtime, const QByteArray &model)
    : m_ort(*runtime.functions), m_memory(runtime.memory), m_environment(runtime.environment())
{
    OnnxRuntime::Options *options = nullptr;
    if (!m_environment || !takeError(m_ort.createOptions(&options)).isEmpty())
        return;
    m_ort.releaseStatus(m_ort.setThreads(options, 1)); // photos share the processors, not the parts of one network
    // A plan takes all memory once more in the second run: a second for the largest network, and twice the memory.
    m_ort.releaseStatus(m_ort.planNoMemory(options));
    m_ort.releaseStatus(m_ort.setOption(options, "session.use_env_allocators", "1"));
    const QString error = takeError(
        m_ort.createSession(m_environment.get(), model.constData(), size_t(model.size()), options, &m_session));
    m_ort.releaseOptions(options);
    if (!error.isEmpty()) {
        qWarning("ONNX Runtime: %s", qUtf8Printable(error));
        m_session = nullptr;
        return;
    }
    OnnxRuntime::Allocator *allocator = nullptr;
    char *name = nullptr;
    if (takeError(m_ort.allocator(&allocator)).isEmpty() &&
        takeError(m_ort.inputName(m_session, 0, allocator, &name)).isEmpty()) {
        m_input = name;
        m_ort.releaseStatus(m_ort.free(allocator, name));
    }
}

QString RuntimeNetwork::takeError(OnnxRuntime::Status *status) const
{
    if (!status)
        return {};
    const QString text = QString::fromUtf8(m_ort.errorMessage(status)).simplified();
    m_ort.releaseStatus(status);
    return text.isEmpty() ? QStringLiteral("unknown failure") : text;
}

std::vector<float> RuntimeNetwork::numbers(OnnxRuntime::Value *value) const
{
    void *first = nullptr;
    OnnxRuntime::Shape *shape = nullptr;
    size_t count = 0;
    if (!takeError(m_ort.data(value, &first)).isEmpty() || !takeError(m_ort.shape(value, &shape)).isEmpty())
        return {};
    const QString error = takeError(m_ort.count(shape, &count));
    m_ort.releaseShape(shape);
    const auto *values = static_cast<const float *>(first);
    return error.isEmpty() ? std::vector<float>(values, values + count) : std::vector<float>();
}

Result<LoadedNetwork::Outputs> RuntimeNetwork::run(const NetworkInput &input, const QStringList &outputs)
{
    const int64_t shape[] = {1, input.channels, input.height, input.width};
    OnnxRuntime::Value *value = nullptr;
    QString error =
        takeError(m_ort.createValue(m_memory, const_cast<float *>(input.values.data()),
                                    input.values.size() * sizeof(float), shape, 4, OnnxRuntime::Float, &value));
    if (!error.isEmpty())
        return Failure{error};
    std::vector<std::string> names;
    for (const QString &name : outputs)
        names.push_back(name.toStdString());
    std::vector<const char *> wanted;
    for (const std::string &name : names)
        wanted.push_back(name.c_str());
    std::vector<OnnxRuntime::Value *> found(names.size());
    const char *const inputName = m_input.c_str();
    error = takeError(m_ort.run(m_session, nullptr, &inputName, &value, 1, wanted.data(), wanted.size(), found.data()));
    m_ort.releaseValue(value);
    if (!error.isEmpty())
        return Failure{error};
    Outputs results;
    for (OnnxRuntime::Value *one : found) {
        results.push_back(numbers(one));
        m_ort.releaseValue(one);
    }
    return results;
}
} // namespace

std::shared_ptr<LoadedNetwork> LoadedNetwork::withRuntime(const QByteArray &model, const QString &folder)
{
    const Runtime *const runtime = Runtime::in(folder);
    if (!runtime)
        return {};
    auto network = std::make_shared<RuntimeNetwork>(*runtime, model);
    return network->isLoaded() ? network : nullptr;
}
