#pragma once

#include <QJSEngine>
#include <QQmlEngine>

// Hands the program's long-lived objects to the views of one engine. Each of them is a singleton in QML, and stays
// free of QML itself. A singleton's constructor needs an argument: QML would make an object of its own otherwise.
namespace Bridge
{
template <typename Model>
void offer(QQmlEngine *engine, Model *model)
{
    QJSEngine::setObjectOwnership(model, QJSEngine::CppOwnership);
    engine->setProperty(Model::staticMetaObject.className(), QVariant::fromValue(static_cast<QObject *>(model)));
}

// Null without an engine: an item that its view has given up may still be asked to draw, and belongs to none any more.
template <typename Model>
Model *find(const QQmlEngine *engine)
{
    const char *const name = Model::staticMetaObject.className();
    return engine ? qobject_cast<Model *>(engine->property(name).template value<QObject *>()) : nullptr;
}
} // namespace Bridge
