#include "Photos/InterfaceLocale.h"

#include <QCoreApplication>

QLocale interfaceLocale()
{
    //: The code of this translation's language, such as "de".
    const QString language = QCoreApplication::translate("InterfaceLocale", "en");
    return QLocale(QLocale::codeToLanguage(language), QLocale::system().territory());
}
