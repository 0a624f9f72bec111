/*
 * Turns the reason why photos can't be seen into one translated sentence, filled with the folder's
 * or drive's name or the count.
 */
#include "CatalogNote.h"

#include <QCoreApplication>

namespace
{
struct Words {
    // Gives tr() the context Catalog without a QObject.
    Q_DECLARE_TR_FUNCTIONS(Catalog)
};
} // namespace

QString CatalogNote::text() const
{
    switch (kind) {
    case Reading:
        // %Ln puts the count in the locale's digits and picks the plural form. At 0 no number is
        // shown.
        return count > 0 ? Words::tr("Still looking for photos: %Ln found so far.", "", count)
                         : Words::tr("Still looking for photos.");
    case Mending:
        return Words::tr("The Library's list of photos was damaged and is being made anew. Nothing else is lost.");
    case DriveAway:
        return Words::tr("The drive “%1” isn't connected.").arg(name);
    case Missing:
        return Words::tr("“%1” isn't there any more: it was moved, renamed or deleted. Add it where it is now, and its "
                         "photos keep what you decided.")
            .arg(name);
    case Forbidden:
        return Words::tr("You have no right to open “%1”.").arg(name);
    case Nothing:
        break;
    }
    return {};
}
