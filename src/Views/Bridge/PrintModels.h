/*
 * Gives views the BookPrinting that was offered to their engine, as a singleton under the same
 * name.
 */
#pragma once

#include "Albums/Print/BookPrinting.h"
#include "Views/Bridge/Bridge.h"

struct BookPrintingInQml {
    Q_GADGET
    QML_FOREIGN(BookPrinting)
    QML_NAMED_ELEMENT(BookPrinting)
    QML_SINGLETON
public:
    static BookPrinting *create(QQmlEngine *engine, QJSEngine *) { return Bridge::find<BookPrinting>(engine); }
};
