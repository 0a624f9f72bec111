#include "Library/PhotoEdits/PhotoEdits.h"

#include "Edits/EditJson.h"
#include "Library/Decisions/Rotation.h"
#include "Library/StatusNotes.h"
#include "Library/UndoHistory.h"
#include "LibraryFixture.h"
#include "Support/RefusedRows.h"

#include <QDir>

namespace
{
const QString a = QStringLiteral("a.jpg");
const QString b = QStringLiteral("b.jpg");

PhotoEdit with(double exposure)
{
    PhotoEdit edit;
    edit.manual.exposure = exposure;
    return edit;
}

class PhotoEditsTest : public LibraryTest
{
protected:
    PhotoEditsTest() { m_library->visible()->setFilter(Filter::All); }
    void openEdits(const QString &folder)
    {
        open(folder);
        m_library->edits()->setEnabled(true);
        ASSERT_TRUE(eventually([this] { return !edits()->isLoading(); }));
    }
    PhotoEdits *edits() const { return m_library->edits(); }
    // What the database holds; empty without a row.
    QString row(const QString &folder, const QString &name)
    {
        m_databases.wait();
        QString found;
        const auto db = FolderDatabase::openExisting(folder);
        EXPECT_TRUE(db && *db &&
                    (*db)->query(QStringLiteral("SELECT settings FROM edits WHERE filename = ?"), {name},
                                 [&](const auto &row) { found = row.string(0).value_or(QString()); }));
        return found;
    }
    std::optional<PhotoEdit> stored(const QString &folder, const QString &name)
    {
        return EditJson::read(row(folder, name));
    }
};
} // namespace

TEST_F(PhotoEditsTest, ADragIsOneStepAndStored)
{
    const QString photos = folder(QStringLiteral("photos"), {a, b});
    openEdits(photos);
    for (const double exposure : {0.25, 0.5, 1.0})
        edits()->change(photo(a), with(exposure));
    EXPECT_EQ(edits()->edit(photo(a)), with(1));
    EXPECT_FALSE(edits()->settledEdit(photo(a)));
    edits()->change(photo(b), with(2)); // ends the first one
    EXPECT_EQ(stored(photos, a), with(1));
    edits()->endGesture(QStringLiteral("Exposure"));
    edits()->perform(QStringLiteral("Both"), {{a, with(3)}, {b, with(3)}});

    UndoHistory *history = m_library->undoHistory();
    history->undo();
    EXPECT_EQ(edits()->edit(photo(b)), with(2));
    EXPECT_EQ(history->undoLabel(), QStringLiteral("Exposure"));
    history->undo();
    history->undo();
    EXPECT_TRUE(edits()->all().isEmpty());
    EXPECT_TRUE(row(photos, a).isEmpty());
    history->redo();
    EXPECT_EQ(m_library->selection()->selectedID(), a);

    makeLibrary();
    openEdits(photos);
    EXPECT_EQ(edits()->all(), (PhotoEdits::Edits{{a, with(1)}}));
}

TEST_F(PhotoEditsTest, ADragThatComesBackLeavesNothing)
{
    const QString photos = folder(QStringLiteral("photos"), {a});
    openEdits(photos);
    for (const double exposure : {0.5, 0.0})
        edits()->change(photo(a), with(exposure));
    edits()->endGesture(QStringLiteral("Exposure"));
    edits()->perform(QStringLiteral("Reset Edit"), {{a, PhotoEdit()}});
    EXPECT_TRUE(edits()->all().isEmpty());
    EXPECT_FALSE(m_library->undoHistory()->canUndo());
}

TEST_F(PhotoEditsTest, APhotoThatIsOnlyLookedAtFollowsItsFile)
{
    const QString photos = folder(QStringLiteral("photos"), {a});
    openEdits(photos);
    double developed = 1; // by another program
    edits()->setFileEdit([&](const Photo &) { return with(developed); });
    edits()->keep(photo(a), LocalArea::Sky, {.pick = 0.5});
    edits()->change(photo(a), with(2));
    edits()->endGesture(QStringLiteral("Exposure"));
    m_library->undoHistory()->undo();
    EXPECT_TRUE(row(photos, a).isEmpty());

    developed = -1;
    PhotoEdit edit = edits()->edit(photo(a)).value_or(PhotoEdit());
    EXPECT_EQ(edit.manual.exposure, -1);
    EXPECT_EQ(edit.areas[LocalArea::Sky].intent, (AreaIntent{.pick = 0.5}));
}

TEST_F(PhotoEditsTest, NothingChangesBeforeTheEditsAreRead)
{
    const QString photos = folder(QStringLiteral("photos"), {a});
    open(photos);
    edits()->setEnabled(true);
    EXPECT_FALSE(edits()->canEdit());
    ASSERT_TRUE(eventually([this] { return !edits()->isLoading(); }));
    EXPECT_TRUE(edits()->canEdit());
}

TEST_F(PhotoEditsTest, EditsBehindALockAreNotMissing)
{
    const QString photos = folder(QStringLiteral("photos"), {a});
    openEdits(photos);
    edits()->perform(QStringLiteral("Exposure"), {{a, with(1)}});
    ASSERT_EQ(stored(photos, a), with(1));
    const auto other = FolderDatabase::open(photos, {});
    ASSERT_TRUE((*other)->exec(QStringLiteral("PRAGMA locking_mode = EXCLUSIVE")));
    ASSERT_TRUE(eventually([&] { // once nobody looks at the photos any more
        m_databases.release(photos);
        m_databases.wait();
        return (*other)->exec(QStringLiteral("BEGIN EXCLUSIVE"));
    }));
    edits()->load();
    ASSERT_TRUE(eventually([this] { return !edits()->isLoading(); }));
    EXPECT_EQ(edits()->edit(photo(a)), with(1));
    EXPECT_FALSE(edits()->canEdit(photo(a)));
    ASSERT_TRUE((*other)->exec(QStringLiteral("COMMIT")));
    ASSERT_TRUE((*other)->exec(QStringLiteral("PRAGMA locking_mode = NORMAL")));
    ASSERT_TRUE((*other)->exec(QStringLiteral("DELETE FROM edits")));
    EXPECT_TRUE(eventually([this] { return edits()->canEdit(photo(a)); }));
    EXPECT_FALSE(edits()->edit(photo(a)));
}

// The catalog lists it long before its database is read.
TEST_F(PhotoEditsTest, APhotoThatHasJustComeKeepsItsEdit)
{
    const QString root = m_home.filePath(QStringLiteral("root"));
    const QString arrived = folder(QStringLiteral("root/b"), {b});
    folder(QStringLiteral("root/c"), {a});
    openEdits(arrived);
    edits()->perform(QStringLiteral("Exposure"), {{b, with(1)}});
    m_catalog.known = CatalogListing{.path = root, .entries = {entry(QStringLiteral("c"), a)}};
    m_library->loading()->openCollection({LibraryCollection::Date, "2024", "2024"});
    waitUntilRead();
    ASSERT_TRUE(eventually([this] { return edits()->canEdit(photo(QStringLiteral("c/a.jpg"))); }));

    std::atomic<bool> isSlow = true;
    m_library->reloading()->setWaiting([&] { return [&](const auto &) { isSlow.wait(true); }; });
    m_catalog.known->entries.prepend(entry(QStringLiteral("b"), b));
    Q_EMIT m_catalog.partsChanged(CatalogNeighbour::Tree);
    const QString id = QStringLiteral("b/b.jpg");
    EXPECT_TRUE(eventually([&] { return m_library->photos()->photo(id); }));
    EXPECT_TRUE(edits()->canEdit(photo(QStringLiteral("c/a.jpg"))));
    EXPECT_FALSE(edits()->canEdit(photo(id)));
    isSlow = false;
    isSlow.notify_all();
    EXPECT_TRUE(eventually([&] { return edits()->canEdit(photo(id)); }));
    EXPECT_EQ(edits()->edit(photo(id)), with(1));
}

// While a folder is analysed, its photos are read for their scores again and again.
TEST_F(PhotoEditsTest, APhotoThatComesWithNewScoresCanBeEdited)
{
    const QString photos = folder(QStringLiteral("photos"), {a});
    openEdits(photos);
    folder(QStringLiteral("photos"), {b});
    m_library->reloading()->reload(true);
    ASSERT_TRUE(eventually([this] { return m_library->photos()->photo(b); }));
    EXPECT_TRUE(eventually([this] { return edits()->canEdit(photo(b)); }));
}

TEST_F(PhotoEditsTest, ADroppedDragLeavesNothing)
{
    const QString photos = folder(QStringLiteral("photos"), {a, b});
    store(photos, QStringLiteral("INSERT INTO edits (filename, settings) VALUES (?, ?)"),
          {a, *EditJson::json(with(-1))});
    openEdits(photos);
    for (const QString &id : {a, b}) {
        edits()->change(photo(id), with(1));
        edits()->dropGesture();
    }
    EXPECT_EQ(edits()->all(), (PhotoEdits::Edits{{a, with(-1)}}));
    EXPECT_FALSE(m_library->undoHistory()->canUndo());
    EXPECT_EQ(stored(photos, a), with(-1));
    EXPECT_EQ(row(photos, b), QString());
}

TEST_F(PhotoEditsTest, AnUnfinishedDragIsLostNowhere)
{
    const QString first = folder(QStringLiteral("first"), {a});
    const QString second = folder(QStringLiteral("second"), {a});
    store(second, QStringLiteral("INSERT INTO edits (filename, settings) VALUES (?, ?)"),
          {a, *EditJson::json(with(-1))});
    openEdits(first);
    edits()->change(photo(a), with(1));
    open(second);
    ASSERT_TRUE(eventually([this] { return edits()->all() == PhotoEdits::Edits{{a, with(-1)}}; }));
    edits()->endGesture(QStringLiteral("too late"));
    EXPECT_FALSE(m_library->undoHistory()->canUndo());
    EXPECT_EQ(stored(first, a), with(1));

    edits()->change(photo(a), with(2));
    edits()->setEnabled(false);
    EXPECT_FALSE(edits()->edit(photo(a)));
    EXPECT_EQ(stored(second, a), with(2));
    edits()->setEnabled(true);
    edits()->change(photo(a), with(3)); // before the edits are read
    ASSERT_TRUE(eventually([this] { return !edits()->isLoading(); }));
    EXPECT_EQ(edits()->edit(photo(a)), with(3));
    m_library.reset();
    EXPECT_EQ(stored(second, a), with(3));
}

TEST_F(PhotoEditsTest, EditsTurnWithTheirPhotos)
{
    const QString photos = folder(QStringLiteral("photos"), {a});
    PhotoEdit edit;
    edit.crop = Crop{{0.1, 0.2, 0.3, 0.4}};
    edit.faceAdjustments = {{{QRectF(0, 0, 0.5, 0.25), FacePart::Lips}, {.tint = 5}}};
    openEdits(photos);
    edits()->perform(QStringLiteral("Crop"), {{a, edit}});
    edits()->perform(QStringLiteral("Reset"), {{a, PhotoEdit()}});
    m_library->rotation()->rotate({a}, 1);
    m_library->undoHistory()->undo();
    m_library->undoHistory()->undo();
    EXPECT_EQ(edits()->edit(photo(a)), edit.quantized());
    m_library->rotation()->rotate({a}, 1);
    EXPECT_EQ(edits()->edit(photo(a)), edit.turned(1).quantized());

    edits()->setEnabled(false);
    m_library->rotation()->rotate({a}, 3);
    ASSERT_TRUE(stored(photos, a));
    EXPECT_TRUE(stored(photos, a)->crop->isClose(*edit.crop));
    EXPECT_NEAR(stored(photos, a)->faceAdjustments[0].target.rect->width(), 0.5, 1e-9);
}

TEST_F(PhotoEditsTest, TurningAPhotoKeepsTheNewerEditOfAnotherComputer)
{
    const QString photos = folder(QStringLiteral("photos"), {a});
    openEdits(photos);
    edits()->perform(QStringLiteral("Exposure"), {{a, with(1)}});
    makeLibrary();
    openEdits(photos);
    PhotoEdit newer = with(2);
    newer.crop = Crop{{0.1, 0.2, 0.3, 0.4}};
    store(photos, QStringLiteral("UPDATE edits SET settings = ?"), {EditJson::json(newer).value_or(QString())});
    m_library->rotation()->rotate({a}, 1);
    EXPECT_EQ(stored(photos, a)->quantized(), newer.turned(1).quantized());
}

namespace
{
// More photos than the main thread changes by itself, each with a frame.
class ManyEditsTest : public PhotoEditsTest
{
protected:
    void SetUp() override
    {
        PhotoEdits::Edits all;
        for (int i = 0; i < 300; ++i)
            all.insert(m_names.emplaceBack(QStringLiteral("%1.jpg").arg(i)), m_edit);
        m_photos = folder(QStringLiteral("many"), m_names);
        openEdits(m_photos);
        edits()->perform(QStringLiteral("Crop"), all);
    }
    // All of them are turned, and their edits with them; the first photo a little more.
    bool lie(int turns, int more = 0)
    {
        const auto lies = [&](const QString &name) {
            const int now = turns + (name == m_names.first() ? more : 0);
            return photo(name).rotation == now && edits()->edit(photo(name)) == m_edit.turned(now).quantized();
        };
        return eventually([&] { return std::all_of(m_names.begin(), m_names.end(), lies); });
    }

    const PhotoEdit m_edit = [] {
        PhotoEdit edit;
        edit.crop = Crop{{0.125, 0.25, 0.5, 0.25}};
        return edit;
    }();
    QStringList m_names;
    QString m_photos;
};
} // namespace

TEST_F(ManyEditsTest, EditsOfHundredsOfPhotosTurnWithThem)
{
    UndoHistory *history = m_library->undoHistory();
    m_library->rotation()->rotate(m_names, 1);
    m_library->rotation()->rotate({m_names.first()}, 1); // shows before the others
    EXPECT_TRUE(lie(1, 1));
    m_library->selection()->setSelectedID(m_names.last());
    history->undo();
    EXPECT_EQ(m_library->selection()->selectedID(), m_names.first()) << "what was turned back is shown";
    history->undo();
    EXPECT_TRUE(lie(0));
    history->undo();
    EXPECT_TRUE(edits()->all().isEmpty());
    history->redo();
    EXPECT_TRUE(lie(0));

    m_library->rotation()->rotate(m_names, 3);
    m_library->loading()->open(folder(QStringLiteral("other"), {a}), false); // before they are worked out
    EXPECT_EQ(stored(m_photos, m_names.last()), m_edit.turned(3).quantized());
    open(m_photos);
    EXPECT_EQ(photo(m_names.first()).rotation, 3);
}

TEST_F(ManyEditsTest, OnlyTurnsThatWereStoredAreTakenBack)
{
    m_databases.wait();
    store(m_photos, refuseRows("decisions", "filename = '7.jpg' AND rotation = 1"));
    m_library->rotation()->rotate(m_names, 1);
    const auto turned = [this] {
        return std::count_if(m_names.begin(), m_names.end(),
                             [this](const QString &name) { return photo(name).rotation == 1; });
    };
    ASSERT_TRUE(eventually([&] { return m_library->status()->note().contains(QLatin1String("overflow")); }));
    EXPECT_GT(turned(), 0);
    EXPECT_LT(turned(), m_names.size());
    m_library->undoHistory()->undo();
    EXPECT_TRUE(lie(0));
}

TEST_F(PhotoEditsTest, EditsThatAreBeingReadStayWithPhotosThatSwapTheirNames)
{
    const QString photos = folder(QStringLiteral("photos"), {a, b});
    openEdits(photos);
    std::atomic<bool> isSlow = true;
    m_databases.write(photos, [&](auto &) { isSlow.wait(true); });
    edits()->perform(QStringLiteral("Exposure"), {{a, with(1)}, {b, with(2)}});
    edits()->load();
    RenamedPhotos swapped;
    swapped.add(a, b);
    swapped.add(b, a);
    bool isRenamed = false;
    m_library->photos()->rename(swapped, [&] { isRenamed = true; });
    EXPECT_TRUE(eventually([&] { return isRenamed; }));
    isSlow = false;
    isSlow.notify_all();
    m_databases.wait();
    ASSERT_TRUE(eventually([this] { return !edits()->isLoading(); }));
    EXPECT_EQ(edits()->all(), (PhotoEdits::Edits{{a, with(2)}, {b, with(1)}}));
}

TEST_F(PhotoEditsTest, WhatCannotBeReadComesBackWithUndo)
{
    const QString photos = folder(QStringLiteral("photos"), {a});
    const QString later = QStringLiteral("{\"version\":9}");
    store(photos, QStringLiteral("INSERT INTO edits (filename, settings) VALUES (?, ?)"), {a, later});
    openEdits(photos);
    EXPECT_FALSE(edits()->edit(photo(a)));
    EXPECT_EQ(row(photos, a), later);
    edits()->perform(QStringLiteral("Exposure"), {{a, with(1)}});
    EXPECT_EQ(stored(photos, a), with(1));
    m_library->undoHistory()->undo();
    EXPECT_EQ(row(photos, a), later);
}

TEST_F(PhotoEditsTest, WhoQuitsWithEditsThatAFullDiskRefusesIsAsked)
{
    Prompts prompts;
    m_services.prompts = &prompts;
    makeLibrary();
    const QString photos = folder(QStringLiteral("photos"), {a});
    openEdits(photos);
    edits()->perform(QStringLiteral("Exposure"), {{a, with(1)}});
    EXPECT_TRUE(eventually([&] { return m_library->mayEnd(); }));
    EXPECT_TRUE(prompts.asked.isEmpty());

    store(photos, QStringLiteral("DELETE FROM edits"));
    store(photos, refuseRows("edits", "filename IS NOT NULL"));
    prompts.reply.cancelled = true;
    edits()->perform(QStringLiteral("Exposure"), {{a, with(2)}});
    EXPECT_TRUE(eventually([&] { return !m_library->mayEnd() && prompts.asked.size() == 1; }));
    EXPECT_EQ(prompts.asked.value(0).details, QStringList{photos});
    m_library.reset(); // it asks there
}

TEST_F(PhotoEditsTest, AFullDiskCostsNothingButTime)
{
    const QString photos = folder(QStringLiteral("photos"), {a});
    openEdits(photos);
    store(photos, refuseRows("edits", "filename IS NOT NULL"));
    edits()->perform(QStringLiteral("Exposure"), {{a, with(1)}});
    ASSERT_TRUE(eventually([this] { return m_library->status()->note().contains(QLatin1String("overflow")); }));
    EXPECT_EQ(edits()->edit(photo(a)), with(1));
    store(photos, QStringLiteral("DROP INDEX full"));
    EXPECT_TRUE(eventually([&] { return stored(photos, a) == with(1); }));

    store(photos, QStringLiteral("DELETE FROM edits"));
    store(photos, refuseRows("edits", "filename IS NOT NULL"));
    edits()->perform(QStringLiteral("Exposure"), {{a, with(2)}});
    m_library->status()->clear();
    ASSERT_TRUE(eventually([this] { return m_library->status()->note().contains(QLatin1String("overflow")); }));
    store(photos, QStringLiteral("DROP INDEX full"));
    m_library.reset(); // before it tries again
    m_databases.wait();
    EXPECT_EQ(stored(photos, a), with(2));
}
