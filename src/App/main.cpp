#include "App/Program.h"

#include <QGuiApplication>

int main(int argc, char **argv)
{
    QGuiApplication application(argc, argv);
    QGuiApplication::setApplicationName(QStringLiteral("quirn"));
    QGuiApplication::setApplicationDisplayName(QStringLiteral("Quirn"));
    QGuiApplication::setDesktopFileName(QStringLiteral("quirn"));
    Program program(application.arguments());
    return program.open() ? application.exec() : 1;
}
