#include "Views/Catalog/DateTreeRows.h"

#include "Catalog/Catalog.h"

#include <QSignalSpy>
#include <QTemporaryDir>
#include <gtest/gtest.h>

TEST(DateTreeRowsTest, ACatalogHasItsSayAsSoonAsItIsThere)
{
    const QTemporaryDir home;
    Catalog catalog(home.path());
    DateTreeRows rows;
    const QSignalSpy said(&rows, &DateTreeRows::emptyTextChanged);
    rows.setCatalog(&catalog);
    EXPECT_EQ(said.count(), 1);
}
