/*
 * Runs a catalog crawler once, in the order open, recheck, wait, with callbacks that do nothing,
 * and leaves early when the default directory holds no catalog database.
 */
#include "App/Tools/CountAnalyzed.h"

#include "Catalog/Catalog.h"
#include "Catalog/CatalogCrawler.h"
#include "Platform/System/Files.h"

void countAnalyzed()
{
    const QString directory = Catalog::defaultDirectory();
    if (!Files::exists(CatalogDatabase::path(directory)))
        return;
    CatalogThumbs thumbs(directory);
    const CatalogCrawler::Reports nobody{
        .progress = [](const auto &) {}, .changed = [] {}, .failed = [](const auto &) {}, .mended = [] {}};
    CatalogCrawler crawler(directory, &MountTable::now, thumbs, nobody);
    crawler.open();
    crawler.recheckAll();
    crawler.wait();
}
