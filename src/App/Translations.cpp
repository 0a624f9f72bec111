/*
 * Loads the texts of a language from the program's resources and then sets the default locale;
 * without a file it warns and goes on.
 */
#include "App/Translations.h"

#include "Photos/InterfaceLocale.h"

#include <QCoreApplication>
#include <QTranslator>

void installTranslations(const QString &language, QObject *owner)
{
    auto *texts = new QTranslator(owner);
    if (!texts->load(QStringLiteral(":/i18n/quirn_%1.qm").arg(language)))
        qWarning("Quirn: no texts in the language %s", qPrintable(language));
    QCoreApplication::installTranslator(texts);
    QLocale::setDefault(interfaceLocale());
}
