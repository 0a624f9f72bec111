// Tells the thread sanitizer of the order that Qt, which isn't instrumented, brings about. It is loaded before Qt and
// stands in for the functions by which threads wait for each other or hand work over; each calls the real one.
#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QMutex>
#include <QObject>
#include <QRunnable>
#include <QThread>
#include <QThreadPool>
#include <cstdlib>
#include <cstring>
#include <dlfcn.h>
#include <functional>

extern "C" {
void __tsan_acquire(void *) __attribute__((weak));
void __tsan_release(void *) __attribute__((weak));
void __tsan_mutex_pre_lock(void *, unsigned) __attribute__((weak));
void __tsan_mutex_post_lock(void *, unsigned, int) __attribute__((weak));
int __tsan_mutex_pre_unlock(void *, unsigned) __attribute__((weak));
void __tsan_mutex_post_unlock(void *, unsigned) __attribute__((weak));
}

namespace
{
// What happened before release(x) comes before all that follows acquire(x).
void acquire(void *of)
{
    if (__tsan_acquire)
        __tsan_acquire(of);
}
void release(void *of)
{
    if (__tsan_release)
        __tsan_release(of);
}
void unlocked(void *mutex)
{
    if (__tsan_mutex_pre_unlock) {
        __tsan_mutex_pre_unlock(mutex, 0);
        __tsan_mutex_post_unlock(mutex, 0);
    }
}
void locked(void *mutex)
{
    if (__tsan_mutex_pre_lock) {
        __tsan_mutex_pre_lock(mutex, 0);
        __tsan_mutex_post_lock(mutex, 0, 0);
    }
}

// Qt's own function of this name.
template <typename Function>
Function real(Function &known, const char *name)
{
    if (!known) {
        void *found = dlsym(RTLD_NEXT, name);
        if (!found)
            std::abort();
        std::memcpy(&known, &found, sizeof found);
    }
    return known;
}

struct Ordered : QRunnable {
    Ordered(QRunnable *work, QThreadPool *pool) : work(work), isOurs(work->autoDelete()), pool(pool) { release(this); }
    void run() override
    {
        acquire(this);
        if (pool->maxThreadCount() == 1)
            acquire(pool);
        work->run();
        if (isOurs)
            delete work;
        release(pool);
    }
    QRunnable *work;
    bool isOurs;
    QThreadPool *pool;
};

struct Call : QRunnable {
    void run() override { function(); }
    std::function<void()> function;
};

struct Slot : QtPrivate::QSlotObjectBase {
    explicit Slot(QtPrivate::QSlotObjectBase *slot) : QSlotObjectBase(act), slot(slot) { release(this); }
    static void act(int what, QSlotObjectBase *base, QObject *receiver, void **arguments, bool *isSame)
    {
        auto *self = static_cast<Slot *>(base);
        acquire(self);
        if (what == Destroy) {
            self->slot->destroyIfLastRef();
            delete self;
        } else if (what == QSlotObjectBase::Call) {
            self->slot->call(receiver, arguments);
            release(self);
        } else {
            *isSame = false;
        }
    }
    QtPrivate::QSlotObjectBase *slot;
};

// Signals from workers are taken up by any later event of the main thread.
char anySignal;
struct Events : QObject {
    bool eventFilter(QObject *, QEvent *event) override
    {
        if (event->type() == QEvent::MetaCall)
            acquire(&anySignal);
        return false;
    }
};
void follow()
{
    QCoreApplication::instance()->installEventFilter(new Events);
}

// Programs that the tests start don't get the sanitizer.
__attribute__((constructor)) void leaveChildrenAlone()
{
    unsetenv("LD_PRELOAD");
}
} // namespace
Q_COREAPP_STARTUP_FUNCTION(follow)

extern "C" {
// QThreadPool::start(QRunnable *, int), start(std::function<void()>, int), waitForDone(int) and its destructor
void _ZN11QThreadPool5startEP9QRunnablei(QThreadPool *self, QRunnable *work, int priority)
{
    static void (*start)(QThreadPool *, QRunnable *, int);
    real(start, __func__)(self, new Ordered(work, self), priority);
}
void _ZN11QThreadPool5startESt8functionIFvvEEi(QThreadPool *self, std::function<void()> *function, int priority)
{
    auto *call = new Call;
    call->function = std::move(*function);
    _ZN11QThreadPool5startEP9QRunnablei(self, call, priority);
}
bool _ZN11QThreadPool11waitForDoneEi(QThreadPool *self, int milliseconds)
{
    static bool (*wait)(QThreadPool *, int);
    const bool isDone = real(wait, __func__)(self, milliseconds);
    acquire(self);
    return isDone;
}
void _ZN11QThreadPoolD1Ev(QThreadPool *self)
{
    static void (*destroy)(QThreadPool *);
    _ZN11QThreadPool11waitForDoneEi(self, -1);
    real(destroy, __func__)(self);
}

// QBasicMutex::lockInternal(), lockInternal(int) and unlockInternal()
void _ZN11QBasicMutex12lockInternalEv(QBasicMutex *self)
{
    static void (*lock)(QBasicMutex *);
    real(lock, __func__)(self);
    acquire(self);
}
bool _ZN11QBasicMutex12lockInternalEi(QBasicMutex *self, int milliseconds)
{
    static bool (*lock)(QBasicMutex *, int);
    const bool isLocked = real(lock, __func__)(self, milliseconds);
    if (isLocked)
        acquire(self);
    return isLocked;
}
void _ZN11QBasicMutex14unlockInternalEv(QBasicMutex *self)
{
    static void (*unlock)(QBasicMutex *);
    release(self);
    real(unlock, __func__)(self);
}

// QWaitCondition::wait(QMutex *, QDeadlineTimer or unsigned long): unlocks and locks inside the library
#define WAIT(name, Limit)                                                                                              \
    bool name(void *self, QBasicMutex *mutex, Limit limit)                                                             \
    {                                                                                                                  \
        static bool (*wait)(void *, QBasicMutex *, Limit);                                                             \
        release(self);                                                                                                 \
        unlocked(mutex);                                                                                               \
        const bool isWoken = real(wait, __func__)(self, mutex, limit);                                                 \
        locked(mutex);                                                                                                 \
        acquire(self);                                                                                                 \
        return isWoken;                                                                                                \
    }
WAIT(_ZN14QWaitCondition4waitEP6QMutex14QDeadlineTimer, QDeadlineTimer)
WAIT(_ZN14QWaitCondition4waitEP6QMutexm, unsigned long)

#define BEFORE(name)                                                                                                   \
    void name(void *self)                                                                                              \
    {                                                                                                                  \
        static void (*function)(void *);                                                                               \
        release(self);                                                                                                 \
        real(function, __func__)(self);                                                                                \
    }
#define AFTER(name)                                                                                                    \
    void name(void *self)                                                                                              \
    {                                                                                                                  \
        static void (*function)(void *);                                                                               \
        real(function, __func__)(self);                                                                                \
        acquire(self);                                                                                                 \
    }
BEFORE(_ZN14QWaitCondition7wakeOneEv)
BEFORE(_ZN14QWaitCondition7wakeAllEv)
AFTER(_ZN14QReadWriteLock11lockForReadEv)
AFTER(_ZN14QReadWriteLock12lockForWriteEv)
BEFORE(_ZN14QReadWriteLock6unlockEv)

// QMetaObject::invokeMethodImpl(QObject *, QtPrivate::QSlotObjectBase *, Qt::ConnectionType, void *)
bool _ZN11QMetaObject16invokeMethodImplEP7QObjectPN9QtPrivate15QSlotObjectBaseEN2Qt14ConnectionTypeEPv(
    QObject *object, QtPrivate::QSlotObjectBase *slot, Qt::ConnectionType type, void *result)
{
    static bool (*invoke)(QObject *, QtPrivate::QSlotObjectBase *, Qt::ConnectionType, void *);
    return real(invoke, __func__)(object, new Slot(slot), type, result);
}
// QMetaObject::activate(QObject *, const QMetaObject *, int, void **)
void _ZN11QMetaObject8activateEP7QObjectPKS_iPPv(QObject *sender, const QMetaObject *type, int signal, void **arguments)
{
    static void (*activate)(QObject *, const QMetaObject *, int, void **);
    const QCoreApplication *application = QCoreApplication::instance();
    if (application && QThread::currentThread() != application->thread())
        release(&anySignal);
    real(activate, __func__)(sender, type, signal, arguments);
}
}
