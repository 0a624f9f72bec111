#include "Editing/EditedPictures.h"

#include "Editing/PhotoEditor.h"
#include "Images/ImagePipeline.h"
#include "Library/LibraryFixture.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/PhotoFiles/FileState.h"
#include "Library/UndoHistory.h"
#include "Support/PhotoFiles.h"

namespace
{
const QString name = QStringLiteral("a.jpg");
const QString done = QStringLiteral("done");

// A grey photo of 300 × 200 pixels, selected. Masks come when the test says so.
class EditedPicturesTest : public LibraryTest
{
protected:
    EditedPicturesTest()
    {
        m_services.pipeline = &m_pipeline;
        m_services.metadata = &m_metadata;
        makeLibrary();
        m_library->visible()->setFilter(Filter::All);
        QImage picture(300, 200, QImage::Format_RGB32);
        picture.fill(qRgb(128, 128, 128));
        const QString photos = folder(QStringLiteral("photos"), {});
        m_path = photos + u'/' + name;
        QFile file(m_path);
        EXPECT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(PhotoFiles::jpeg(picture));
        file.close();
        open(photos);
        m_library->edits()->setEnabled(true);
        EXPECT_TRUE(eventually([this] { return m_library->edits()->canEdit(photo(name)); }));
        m_library->selection()->setSelectedID(name);
        m_editor = std::make_unique<PhotoEditor>(
            m_library.get(), [this](const auto &, int, auto, const MasksAtHand::Answer &answer) {
                auto caller = std::make_shared<Request::Caller>();
                caller->answer = [answer](const std::any &masks) { answer(std::any_cast<PhotoMasks>(masks)); };
                m_asked.push_back(caller);
                return Request(std::move(caller));
            });
        m_pictures = std::make_unique<EditedPictures>(m_library.get(), m_editor.get(), &m_pipeline);
    }
    ~EditedPicturesTest() override
    {
        m_pictures.reset();
        m_editor.reset();
        m_library.reset();
    }
    void set(const PhotoEdit &edit) { m_library->edits()->perform(done, {{name, edit}}); }
    int thumbnail()
    {
        std::optional<QImage> result;
        const Request request = m_pipeline.thumbnail(m_path, [&](const QImage &image) { result = image; });
        EXPECT_TRUE(eventually([&] { return result.has_value(); }));
        return qGreen(result.value_or(QImage()).pixel(20, 20));
    }
    ShownEdit shown() const { return m_pictures->shown(*m_library->selection()->selected()); }

    MetadataWriter m_metadata;
    QString m_path;
    ImagePipeline m_pipeline{m_home.filePath(QStringLiteral("cache"))};
    std::vector<std::weak_ptr<Request::Caller>> m_asked;
    std::unique_ptr<PhotoEditor> m_editor;
    std::unique_ptr<EditedPictures> m_pictures;
};
} // namespace

TEST_F(EditedPicturesTest, EditsThatFilesBringAlongAreDrawn)
{
    const int before = thumbnail();
    PhotoEdit edit;
    edit.manual.exposure = 1;
    ASSERT_EQ(m_metadata.sync({.edit = edit}, m_path).kind, MetadataWriter::Outcome::Kind::Written);
    m_library->fileState()->readAgain();
    EXPECT_TRUE(eventually([&] { return thumbnail() > before + 20; }));
}

TEST_F(EditedPicturesTest, EveryPictureFollowsTheStoredEdit)
{
    PhotoEdit edit;
    edit.manual.exposure = 1;
    edit.crop = Crop{{0, 0, 0.5, 1}, 0};
    set(edit);
    EXPECT_NEAR(thumbnail(), 176, 2);
    EXPECT_EQ(m_pipeline.cachedPixelSize(m_path), QSize(150, 200));
    EXPECT_TRUE(eventually([this] { return m_editor->crop()->photoSize() == QSizeF(300, 200); }))
        << "a frame is a part of the photo as it was taken";
    m_library->undoHistory()->undo();
    EXPECT_EQ(thumbnail(), 128);
    m_library->undoHistory()->redo();
    EXPECT_NEAR(thumbnail(), 176, 2);
    m_library->edits()->setEnabled(false);
    EXPECT_EQ(thumbnail(), 128);
}

TEST_F(EditedPicturesTest, APhotoThatGetsAnotherNameKeepsItsLook)
{
    PhotoEdit edit;
    edit.manual.exposure = 1;
    set(edit);
    ASSERT_TRUE(eventually([this] { return m_library->rescan()->newPhotoCount() == 1; }));
    const QString before = std::exchange(m_path, m_home.filePath(QStringLiteral("photos/b.jpg")));
    ASSERT_TRUE(QFile::rename(before, m_path));
    m_library->rescan()->rescanFolder();
    ASSERT_TRUE(eventually([this] { return m_library->photos()->photo(QStringLiteral("b.jpg")); }));
    waitUntilRead();
    EXPECT_TRUE(eventually([this] { return thumbnail() > 170; }));
    EXPECT_EQ(m_editor->edit()->photoID(), QStringLiteral("b.jpg"));
    m_editor->tone()->adjust(Adjustment::Exposure, -1);
    m_editor->edit()->endGesture(done);
    EXPECT_LT(thumbnail(), 100);
}

TEST_F(EditedPicturesTest, LargeViewsFollowTheHand)
{
    EXPECT_EQ(shown(), ShownEdit());
    int changes = 0;
    QObject::connect(m_pictures.get(), &ShownEdits::changed, [&] { ++changes; });
    m_editor->tone()->adjust(Adjustment::Exposure, 1);
    EXPECT_GE(changes, 1);
    EXPECT_EQ(shown().kind, ShownEdit::Live);
    EXPECT_EQ(shown().edit.manual.exposure, 1);
    EXPECT_EQ(thumbnail(), 128) << "small pictures wait for the end of the drag";
    m_editor->edit()->endGesture(done);
    EXPECT_EQ(shown().kind, ShownEdit::Finished);
    EXPECT_NEAR(thumbnail(), 176, 2);

    m_editor->setOriginalHeld(true);
    EXPECT_EQ(shown().kind, ShownEdit::Original);
    m_editor->setOriginalHeld(false);
    m_editor->crop()->setActive(true);
    EXPECT_EQ(shown().kind, ShownEdit::Live);
    EXPECT_EQ(shown().mode, EditMode::Straightened);
}

TEST_F(EditedPicturesTest, AreDrawnAgainWhenTheirAreasAreFound)
{
    PhotoEdit edit;
    edit.areas[LocalArea::Sky].manual.exposure = 1;
    set(edit);
    std::optional<int> shown;
    const Request tile =
        m_pipeline.thumbnail(m_path, [&](const QImage &image) { shown = qGreen(image.pixel(20, 20)); });
    ASSERT_TRUE(eventually([&] { return shown.has_value(); }));
    EXPECT_EQ(shown, 128);
    QImage all(30, 20, QImage::Format_Grayscale8);
    all.fill(255);
    QStringList again;
    QObject::connect(&m_pipeline, &ImagePipeline::edited, [&](const QString &path) { again += path; });
    const auto answer = [&](const PhotoMasks &masks) {
        for (const auto &asked : std::exchange(m_asked, {})) {
            if (const auto caller = asked.lock())
                std::exchange(caller->answer, nullptr)(masks);
        }
    };
    answer({.sky = SkyMask{all, 1, {0.5, 0.5, 0.5}, 0.5}});
    EXPECT_EQ(again, QStringList{m_path});
    EXPECT_NEAR(thumbnail(), 176, 2);
}

TEST_F(EditedPicturesTest, AreasAreLookedForAnewWhenTheFileHasChanged)
{
    PhotoEdit edit;
    edit.areas[LocalArea::Sky].manual.exposure = 1;
    set(edit);
    QImage all(30, 20, QImage::Format_Grayscale8);
    all.fill(255);
    const auto answer = [&](int green) {
        std::optional<int> shown;
        const Request tile =
            m_pipeline.thumbnail(m_path, [&](const QImage &image) { shown = qGreen(image.pixel(20, 20)); });
        ASSERT_TRUE(eventually([&] { return shown.has_value(); }));
        EXPECT_EQ(shown, green) << "nobody knows yet where the sky is";
        for (const auto &asked : std::exchange(m_asked, {})) {
            if (const auto caller = asked.lock())
                std::exchange(caller->answer, nullptr)(PhotoMasks{.sky = SkyMask{all, 1, {0.5, 0.5, 0.5}, 0.5}});
        }
        EXPECT_GT(thumbnail(), green + 20);
    };
    answer(128);
    QImage picture(200, 300, QImage::Format_RGB32);
    picture.fill(qRgb(90, 90, 90));
    ASSERT_TRUE(Files::writeAtomically(m_path, PhotoFiles::jpeg(picture)));
    m_pipeline.invalidate(m_path);
    answer(90);
}

TEST_F(EditedPicturesTest, ANamesakeInAnotherFolderLendsNoAreas)
{
    PhotoEdit edit;
    edit.areas[LocalArea::Sky].manual.exposure = 1;
    set(edit);
    open(folder(QStringLiteral("others"), {name}));
    std::optional<bool> found;
    const Request areas =
        m_pictures->findAreas(m_path, EditDrawing::Haste::OnShow, [&](bool knowsMore) { found = knowsMore; });
    EXPECT_TRUE(eventually([&] { return found.has_value(); }));
    EXPECT_FALSE(found.value_or(true));
}

TEST_F(EditedPicturesTest, AreasThatCantBeFoundEndTheSearch)
{
    PhotoEdit edit;
    edit.areas[LocalArea::Sky].manual.exposure = 1;
    set(edit);
    int drawn = 0, rounds = 0;
    Request tile;
    const auto ask = [&] { tile = m_pipeline.thumbnail(m_path, [&](const QImage &) { ++drawn; }); };
    QObject::connect(&m_pipeline, &ImagePipeline::edited, &m_pipeline, [&] {
        ++rounds;
        ask();
    });
    ask();
    ASSERT_TRUE(eventually([&] { return drawn == 1 && !m_asked.empty(); }));
    const auto caller = m_asked.back().lock();
    ASSERT_TRUE(caller);
    m_asked.clear();
    std::exchange(caller->answer, nullptr)(PhotoMasks{.complete = false});
    ASSERT_TRUE(eventually([&] { return drawn == 2; }));
    EXPECT_EQ(rounds, 1);
    EXPECT_TRUE(m_asked.empty());
}
