// The least that a program with Qt Quick can do: its window is the measure for ours.
#include <QGuiApplication>
#include <QQmlApplicationEngine>
#include <QQuickWindow>
#include <cstdio>

int main(int argc, char **argv)
{
    QGuiApplication application(argc, argv);
    QQmlApplicationEngine engine;
    engine.loadData("import QtQuick\nWindow { visible: true; width: 1440; height: 900; color: \"#1c1c1c\" }");
    QObject::connect(qobject_cast<QQuickWindow *>(engine.rootObjects().value(0)), &QQuickWindow::frameSwapped, [] {
        fputs("window shown\n", stderr);
        fflush(stderr);
    });
    return application.exec();
}
