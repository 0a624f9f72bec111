#include "Editing/PhotoEditor.h"

#include "Images/ImagePipeline.h"
#include "Library/Decisions/Rotation.h"
#include "Library/LibraryFixture.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/UndoHistory.h"
#include "Platform/System/HangingDrives.h"
#include "Support/PhotoFiles.h"

#include <QFileInfo>
#include <QSignalSpy>
#include <semaphore>

namespace
{
const QString a = QStringLiteral("a.jpg");
const QString b = QStringLiteral("b.jpg");
const QString done = QStringLiteral("done");

// Two dark photos of 300 × 200 pixels, the first selected. Masks come when the test says so.
class PhotoEditorTest : public LibraryTest
{
protected:
    PhotoEditorTest()
    {
        m_services.pipeline = &m_pipeline;
        QImage picture(300, 200, QImage::Format_RGB32);
        for (int y = 0; y < picture.height(); ++y) {
            for (int x = 0; x < picture.width(); ++x)
                picture.setPixel(x, y, qRgb(x / 3, y / 2, (x + y) / 6));
        }
        const QString photos = folder(QStringLiteral("photos"), {});
        for (const QString &name : {a, b}) {
            QFile file(photos + u'/' + name);
            EXPECT_TRUE(file.open(QIODevice::WriteOnly));
            file.write(PhotoFiles::jpeg(picture, {1}) + (name == b ? "b" : "")); // photos that are alike can't be told
        }
        begin(photos);
    }
    // As a start of the program does.
    void begin(const QString &photos)
    {
        m_editor.reset();
        m_asked.clear();
        makeLibrary();
        m_library->visible()->setFilter(Filter::All);
        open(photos);
        m_library->edits()->setEnabled(true);
        EXPECT_TRUE(eventually([this] { return !m_library->edits()->isLoading(); }));
        m_library->selection()->setSelectedID(a);
        m_editor = std::make_unique<PhotoEditor>(
            m_library.get(), [this](const QString &path, int, MaskLoader::Effort effort, const auto &answer) {
                auto caller = std::make_shared<Request::Caller>();
                caller->answer = [answer](const std::any &masks) { answer(std::any_cast<PhotoMasks>(masks)); };
                m_asked.push_back(caller);
                if (effort == MaskLoader::Effort::Urgent)
                    m_searched << QFileInfo(path).fileName();
                return Request(std::move(caller));
            });
        EXPECT_TRUE(eventually([this] { return !m_editor->crop()->photoSize().isEmpty(); }));
    }
    ~PhotoEditorTest() override
    {
        m_editor.reset();
        m_library.reset();
    }
    const PhotoEdit &edit() const { return m_editor->edit()->edit(); }
    void set(const PhotoEdit &edit) { m_library->edits()->perform(done, {{a, edit}}); }
    void setAutoEdit()
    {
        PhotoEdit edit;
        edit.automatic = Tone{.exposure = 1};
        edit.autoAmount = 0.5;
        set(edit);
    }
    void end() { m_editor->edit()->endGesture(done); }
    UndoHistory *history() const { return m_library->undoHistory(); }
    void answerMasks()
    {
        ASSERT_TRUE(eventually([this] { return isWaitedFor(); }));
        answerThoseWhoWait();
    }
    bool isWaitedFor() const
    {
        return std::any_of(m_asked.begin(), m_asked.end(), [](const auto &asked) { return !asked.expired(); });
    }
    void answerThoseWhoWait()
    {
        for (const auto &asked : std::exchange(m_asked, {})) {
            if (const auto caller = asked.lock())
                std::exchange(caller->answer, nullptr)(m_found);
        }
    }

    ImagePipeline m_pipeline{m_home.filePath(QStringLiteral("cache"))};
    PhotoMasks m_found;
    std::vector<std::weak_ptr<Request::Caller>> m_asked;
    QStringList m_searched; // photos, for their areas
    std::unique_ptr<PhotoEditor> m_editor;
};
} // namespace

TEST_F(PhotoEditorTest, SlidersShowWhatTheyWereSetTo)
{
    PhotoEdit start;
    start.automatic = Tone{.exposure = 1.2, .contrast = 80};
    start.autoAmount = 0.5;
    start.areas[LocalArea::Sky].intent = AreaIntent{{}, {.exposure = 0.5}, 0.3};
    start.areas[LocalArea::Sky].level = 0.6;
    set(start);
    m_editor->tone()->adjust(Adjustment::Exposure, 1);
    m_editor->tone()->adjust(Adjustment::Contrast, -100);
    m_editor->areas()->adjust(LocalArea::Sky, Adjustment::Exposure, 0.5);
    m_editor->areas()->setLevel(LocalArea::People, 1); // has no way to go
    m_editor->faces()->select(QRectF(0.4, 0.4, 0.1, 0.1), FacePart::Eyes, false);
    m_editor->faces()->adjust(Adjustment::Clarity, 30);
    EXPECT_NEAR(edit().manual.exposure, 0.4, 1e-9);
    EXPECT_NEAR(m_editor->tone()->values()[0], 1, 1e-9);
    EXPECT_EQ(edit().manual.contrast, -100);
    EXPECT_NEAR(edit().areas[LocalArea::Sky].manual.exposure, 0.2, 1e-9);
    EXPECT_FALSE(edit().areas.contains(LocalArea::People));
    EXPECT_EQ(m_editor->faces()->values().last(), 30);
    m_editor->tone()->adjust(Adjustment::Exposure, std::nan(""));
    EXPECT_NEAR(m_editor->tone()->values()[0], 1, 1e-9);

    // Another photo has its own values, and ends the drag.
    m_library->selection()->setSelectedID(b);
    EXPECT_FALSE(m_editor->edit()->isEdited());
    EXPECT_FALSE(m_editor->faces()->hasFace());
    EXPECT_TRUE(m_library->edits()->adjustingID().isEmpty());
    m_editor->looks()->applyGrade(QStringLiteral("film"));
    m_editor->looks()->setGradeValue(LookEditing::GradeValue::Intensity, 0.5);
    end();
    m_editor->looks()->applyGrade(QStringLiteral("sepia"));
    EXPECT_EQ(m_editor->looks()->intensity(), 0.5);
    history()->undo();
    EXPECT_EQ(m_editor->looks()->preset(), QStringLiteral("film"));
}

TEST_F(PhotoEditorTest, StraighteningCostsNoMoreThanItMust)
{
    CropEditing *crop = m_editor->crop();
    const auto straightened = [&](double angle) { return Crop{{0, 0, 1, 1}, angle}.shrunkToFit(crop->photoSize()); };
    for (const double angle : {5.0, 1.0})
        crop->setAngle(angle);
    EXPECT_TRUE(edit().crop->isClose(straightened(1)));
    end();
    crop->setAngle(3);
    EXPECT_TRUE(edit().crop->isClose(straightened(3)));
    end();
    crop->straighten(0, false);
    EXPECT_FALSE(edit().crop);

    // What the user cropped stays when an angle goes that the program had found.
    const QRectF mine(0.3, 0.3, 0.2, 0.2);
    crop->setCrop(mine, 0, done);
    crop->straighten(2, true);
    crop->applyUpright({0.1, 0});
    EXPECT_TRUE(edit().crop->isClose({mine, 0}));
    EXPECT_FALSE(crop->isAutoAngle());
    crop->resetCrop();
    crop->straighten(2, true);
    crop->removeAutoAngle();
    EXPECT_FALSE(edit().crop);

    crop->applySuggestedCrop(mine);
    EXPECT_TRUE(crop->isAutoCrop());
    crop->setCropLive(mine, 1);
    EXPECT_TRUE(crop->isAutoCrop());
    crop->setCropLive(mine.translated(0.1, 0), 1);
    EXPECT_FALSE(crop->isAutoCrop());
    end();
}

TEST_F(PhotoEditorTest, ASquareIsOneAfterAnotherProgramHasCroppedThePhoto)
{
    const QString path = photo(a).path;
    ASSERT_TRUE(Files::writeAtomically(path, PhotoFiles::jpeg(QImage(200, 400, QImage::Format_RGB32))));
    m_pipeline.invalidate(path);
    CropEditing *crop = m_editor->crop();
    ASSERT_TRUE(eventually([&] { return crop->photoSize() == QSizeF(200, 400); }));
    crop->applyAspect(CropEditing::Aspect::Square);
    EXPECT_EQ(crop->rect(), QRectF(0, 0.25, 1, 0.5));
}

TEST_F(PhotoEditorTest, EachViewDrawsItsEdit)
{
    const auto shown = [this] { return m_editor->displayEdit(photo(a)); };
    const auto tile = [this] { return m_editor->thumbnailEdit(photo(a)); };
    EXPECT_FALSE(shown());
    m_editor->crop()->setActive(true);
    EXPECT_EQ(shown(), PhotoEdit());
    m_editor->crop()->setActive(false);
    m_editor->tone()->setDepth(20);
    EXPECT_TRUE(shown());
    EXPECT_FALSE(tile());
    m_editor->tone()->setDepth(0);
    EXPECT_TRUE(shown()); // still held
    end();
    EXPECT_FALSE(shown());
    m_editor->tone()->setDepth(20);
    end();
    EXPECT_EQ(tile(), shown());
    m_editor->setShowOriginal(true);
    EXPECT_FALSE(shown());
    m_editor->areas()->setOverlay(int(LocalArea::Sky));
    EXPECT_TRUE(shown());
    m_editor->setOriginalHeld(true);
    EXPECT_FALSE(shown());
    m_library->edits()->setEnabled(false);
    EXPECT_FALSE(shown() || tile() || m_editor->originalHeld());
}

TEST_F(PhotoEditorTest, TheAreaUnderThePointerIsTheOneThatIsSeenThere)
{
    QImage left(300, 200, QImage::Format_Grayscale8);
    left.fill(Qt::black);
    for (int y = 0; y < left.height(); ++y)
        std::fill_n(left.scanLine(y), 30, uchar(255));
    m_found.sky = SkyMask{.image = left};
    m_editor->setPanelShown(true);
    answerMasks();
    const QRectF frame(0, 0, 300, 200);
    const auto isSky = [&](double x, double y) { return m_editor->areaAt({x, y}, frame) == int(LocalArea::Sky); };
    EXPECT_TRUE(isSky(25, 100) && !isSky(35, 100));

    PhotoEdit edit;
    edit.crop = Crop{{0, 0, 0.5, 0.5}, 0};
    set(edit);
    EXPECT_TRUE(isSky(55, 100) && !isSky(65, 100));
    m_editor->setShowOriginal(true);
    EXPECT_TRUE(isSky(25, 100) && !isSky(35, 100)) << "the whole photo is on show";

    edit.crop.reset();
    edit.upright = Upright{0.4, 0};
    set(edit);
    EXPECT_FALSE(isSky(5, 2)) << "the upper corner was pushed out";
}

TEST_F(PhotoEditorTest, PastedEditsLeaveEachPhotoItsOwn)
{
    PhotoEdit source;
    source.manual.exposure = 1;
    source.crop = Crop{{0, 0, 0.5, 0.5}};
    source.areas[LocalArea::Sky] = {{.clarity = 10}, {}, AreaIntent{}, 1};
    source.areas[LocalArea::People].intent = AreaIntent{};
    const FaceTarget one{QRectF(0, 0, 0.1, 0.1), FacePart::Eyes};
    source.faceAdjustments = {{{{}, FacePart::Lips}, {.tint = 1}}, {one, {.tint = 2}}};
    PhotoEdit own;
    own.manual.contrast = 5;
    own.grade.emplace();
    own.areas[LocalArea::Subject].manual.contrast = 5;
    own.faceAdjustments = {{one, {.tint = 3}}, {{{}, FacePart::Eyes}, {.tint = 4}}};

    PhotoEdit expected;
    expected.manual.exposure = 1;
    expected.grade.emplace();
    expected.areas[LocalArea::Sky] = {{.clarity = 10}};
    expected.faceAdjustments = {{one, {.tint = 3}}, {{{}, FacePart::Lips}, {.tint = 1}}};
    expected.promised = PromisedAuto{false, {{{LocalArea::Sky, 1}}}};
    EXPECT_EQ(EditClipboard::pasted(source, own), expected);
    PhotoEdit waiting; // is copied on before its photo was measured
    waiting.autoAmount = 0.5;
    waiting.promised.emplace();
    EXPECT_EQ(EditClipboard::pasted(waiting, {}), waiting);

    source.areas.clear();
    set(source);
    m_editor->clipboard()->copySettings();
    m_editor->clipboard()->paste({a, b});
    EXPECT_EQ(m_library->edits()->stored(b)->manual.exposure, 1);
    EXPECT_FALSE(m_library->edits()->stored(b)->crop);
    history()->undo();
    EXPECT_FALSE(m_library->edits()->stored(b));
}

TEST_F(PhotoEditorTest, AutoEditIsOneStep)
{
    const auto run = [this] {
        m_editor->autoEdit()->runAuto();
        EXPECT_TRUE(eventually([this] { return m_editor->tone()->hasAuto(); }));
    };
    const auto settle = [this] {
        answerMasks();
        EXPECT_TRUE(eventually([this] { return !m_editor->autoEdit()->isRunning(); }));
    };
    run();
    EXPECT_GT(m_editor->tone()->values()[0], 0.1);
    settle();
    EXPECT_TRUE(m_editor->tone()->hasAuto());
    history()->undo();
    EXPECT_FALSE(m_library->edits()->stored(a));
    EXPECT_FALSE(history()->canUndo());
}

TEST_F(PhotoEditorTest, PhotosPassedByAreNotLookedAt)
{
    m_editor->setPanelShown(true);
    for (const QString &photo : {b, a, b})
        m_library->selection()->setSelectedID(photo);
    EXPECT_TRUE(isWaitedFor()) << "what is known is asked for at once";
    EXPECT_TRUE(m_editor->isFindingAreas());
    EXPECT_TRUE(eventually([this] { return !m_searched.isEmpty(); }));
    EXPECT_EQ(m_searched, QStringList{b});
}

TEST_F(PhotoEditorTest, AutoEditTakesBackNothingAndReturnsFromNowhere)
{
    m_editor->autoEdit()->runAuto();
    ASSERT_TRUE(eventually([this] { return m_editor->tone()->hasAuto(); }));
    history()->undo();
    answerMasks();
    ASSERT_TRUE(eventually([this] { return !m_editor->autoEdit()->isRunning(); }));
    EXPECT_FALSE(m_editor->edit()->isEdited());
}

TEST_F(PhotoEditorTest, APastedAutoEditArrivesWhateverIsOpened)
{
    setAutoEdit();
    const auto paste = [this] {
        m_editor->clipboard()->copySettings();
        m_editor->clipboard()->paste({b});
        EXPECT_EQ(m_editor->autoEdit()->promisedCount(), 1);
    };
    const auto hasArrived = [this] {
        const auto edit = m_library->edits()->stored(b);
        return edit && edit->automatic && edit->autoAmount == 0.5 && !edit->promised;
    };
    const QString photos = m_library->loading()->folder();
    paste();
    m_databases.wait();
    begin(photos); // before anything was measured
    EXPECT_FALSE(hasArrived());
    answerMasks();
    EXPECT_TRUE(eventually(hasArrived));
    EXPECT_EQ(m_editor->autoEdit()->promisedCount(), 0);

    m_library->edits()->perform(done, {{b, {}}});
    m_databases.wait();
    begin(photos);
    paste();
    open(folder(QStringLiteral("others"), {b}));
    Q_EMIT HangingDrives::instance()->changed(); // some other drive
    EXPECT_EQ(m_editor->autoEdit()->promisedCount(), 1);
    answerMasks();
    EXPECT_TRUE(eventually([this] { return m_editor->autoEdit()->promisedCount() == 0; }));
    EXPECT_TRUE(m_library->edits()->all().isEmpty()) << "another photo with that name";
    m_databases.wait();
    begin(photos);
    EXPECT_TRUE(hasArrived());
}

TEST_F(PhotoEditorTest, APastedAutoEditFollowsAPhotoThatGetsAnotherName)
{
    setAutoEdit();
    m_editor->clipboard()->copySettings();
    set({});
    m_editor->clipboard()->paste({b});
    const QString photos = m_library->loading()->folder(), c = QStringLiteral("c.jpg");
    ASSERT_TRUE(eventually([this] { return m_library->rescan()->newPhotoCount() == 2 && isWaitedFor(); }));
    ASSERT_TRUE(QFile::rename(photos + u'/' + b, photos + u'/' + c));
    m_library->rescan()->rescanFolder();
    ASSERT_TRUE(eventually([&] { return m_library->edits()->stored(c).has_value(); }));
    EXPECT_TRUE(eventually([&] {
        answerThoseWhoWait();
        const auto edit = m_library->edits()->stored(c);
        return edit && edit->automatic && !edit->promised;
    }));
}

TEST_F(PhotoEditorTest, APastedAutoEditHoldsUpNoOthersWhileItsDriveHangs)
{
    setAutoEdit();
    m_editor->clipboard()->copySettings();
    m_editor->clipboard()->paste({b});
    const auto promises = [this](int count) {
        return eventually([&] { return m_editor->autoEdit()->promisedCount() == count; });
    };
    EXPECT_TRUE(promises(1));
    HangingDrives *drives = HangingDrives::instance();
    const auto answer = std::make_shared<std::binary_semaphore>(0);
    drives->setPatience(std::chrono::milliseconds(50));
    (void)drives->ask(m_library->loading()->folder(), [answer](const auto &) {
        answer->acquire();
        return true;
    });
    drives->setPatience(std::chrono::minutes(1));
    EXPECT_TRUE(promises(0));
    answer->release();
    EXPECT_TRUE(promises(1)) << "it is kept for when the drive is back";
}

TEST_F(PhotoEditorTest, AutoEditStaysAwayOnceItWasRemoved)
{
    const auto run = [this] {
        m_editor->masks()->clear();
        m_editor->autoEdit()->runAuto();
        EXPECT_TRUE(eventually([this] { return m_editor->tone()->hasAuto(); }));
    };
    const auto settle = [this] {
        answerMasks();
        eventually([this] { return m_editor->autoEdit()->promisedCount() == 0; });
        EXPECT_FALSE(m_editor->autoEdit()->isRunning());
    };
    run();
    m_editor->tone()->removeAuto();
    settle();
    EXPECT_FALSE(m_editor->tone()->hasAuto());
    run();
    m_editor->edit()->resetAll();
    settle();
    EXPECT_FALSE(m_editor->tone()->hasAuto());

    // What is done meanwhile keeps a step of its own, and finds the whole edit below it.
    run();
    m_editor->tone()->adjust(Adjustment::Tint, 20);
    end();
    settle();
    EXPECT_NE(edit().manual.tint, 0);
    history()->undo();
    EXPECT_EQ(edit().manual.tint, 0);
    EXPECT_TRUE(m_editor->tone()->hasAuto());
    EXPECT_FALSE(edit().promised);
}

TEST_F(PhotoEditorTest, ALookArrivesOnAPhotoThatWasTurnedMeanwhile)
{
    m_editor->suggestions()->setBlackWhite(true);
    ASSERT_TRUE(eventually([this] { return isWaitedFor(); }));
    m_library->rotation()->rotate({a}, 1);
    answerMasks();
    EXPECT_TRUE(eventually([this] { return m_editor->looks()->isBlackWhite(); }));
}

TEST_F(PhotoEditorTest, TheOriginalGivesWayToWhatIsDone)
{
    const auto isOriginal = [this] { return !m_editor->displayEdit(*m_library->photos()->photo(a)); };
    PhotoEdit bright;
    bright.manual.exposure = 1;
    set(bright);
    m_editor->setShowOriginal(true);
    m_editor->areas()->setPointed(int(LocalArea::Sky));
    EXPECT_TRUE(isOriginal()) << "pointing at the photo changes nothing";
    m_library->edits()->perform(done, {{b, bright}});
    EXPECT_TRUE(isOriginal()) << "an Auto Edit that was asked for on another photo";
    const std::function<void()> ways[] = {
        [this] { m_editor->looks()->applyGrade(QStringLiteral("film")); },
        [this] { history()->undo(); },
        [this] { m_library->selection()->setSelectedID(b); },
    };
    for (const auto &way : ways) {
        m_editor->setShowOriginal(true);
        way();
        EXPECT_FALSE(m_editor->showOriginal());
    }
}

TEST_F(PhotoEditorTest, ToolsCloseWhenAnotherScreenComes)
{
    ViewState *view = m_library->view();
    const std::function<void()> ways[] = {
        [view] { view->setViewMode(ViewState::Screen::Compare); },
        [view] { view->setOpen(ViewState::Screen::Review, true); },
    };
    for (const auto &way : ways) {
        view->setViewMode(ViewState::Screen::Photo);
        m_editor->crop()->setActive(true);
        way();
        EXPECT_FALSE(m_editor->crop()->isActive());
    }
    view->setOpen(ViewState::Screen::Review, false);
    m_editor->setShowOriginal(true);
    view->setOpen(ViewState::Screen::Review, true);
    EXPECT_FALSE(m_editor->showOriginal()) << "the questions are about photos as they are edited";
}
