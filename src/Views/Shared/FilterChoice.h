#pragma once

#include "Photos/Filter.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

class Library;
class QJSEngine;
class QQmlEngine;

// The filter panel's groups, and what its keys do. While the panel is open every key goes here.
class FilterChoice : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    // Each with a title and its rows: kind, title, symbol, and stars where the title is a row of them.
    Q_PROPERTY(QVariantList groups READ groups CONSTANT)
public:
    explicit FilterChoice(Library *library, QObject *parent = nullptr) : QObject(parent), m_library(library) {}
    static FilterChoice *create(QQmlEngine *engine, QJSEngine *);

    QVariantList groups() const;
    // A row as above.
    Q_INVOKABLE QVariantMap row(int kind) const;
    // Up and down choose, Return applies, Escape and F close; everything else does nothing.
    Q_INVOKABLE void press(int key, const QString &text, bool isRepeat = false);
    Q_INVOKABLE void apply(int kind);

private:
    Library *m_library;
};
