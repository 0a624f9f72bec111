#include "EditedPhoto.h"
#include "Library/UndoHistory.h"
#include "Views/Bridge/Bridge.h"

namespace
{
using EditPanelTest = EditedPhoto;

// The first control of that type that can be seen.
QQuickItem *find(const QQuickItem &part, const char *type)
{
    for (QQuickItem *item : part.childItems()) {
        if (!item->isVisible())
            continue;
        if (QByteArray(item->metaObject()->className()).startsWith(type))
            return item;
        if (QQuickItem *inside = find(*item, type))
            return inside;
    }
    return nullptr;
}
} // namespace

TEST(Bridge, AnItemThatWasGivenUpFindsNothing)
{
    EXPECT_FALSE(Bridge::find<Library>(qmlEngine(std::make_unique<QQuickItem>().get())));
}

TEST_F(EditPanelTest, ADragOnASliderIsOneStep)
{
    QQuickItem *row = m_screen.show(QStringLiteral("ToneRow { adjustment: Edits.Contrast }"), {240, 34});
    const QPoint from(120, 26);
    QTest::mousePress(m_screen.window(), Qt::LeftButton, {}, from);
    for (const int x : {130, 160, 200})
        QTest::mouseMove(m_screen.window(), {x, from.y()});
    EXPECT_EQ(m_screen.library()->edits()->adjustingID(), QStringLiteral("a.jpg"));
    EXPECT_GT(row->property("value").toDouble(), 20);
    QTest::mouseRelease(m_screen.window(), Qt::LeftButton, {}, {200, from.y()});
    EXPECT_EQ(m_screen.library()->undoHistory()->undoLabel(), QStringLiteral("Contrast"));
    m_screen.library()->undoHistory()->undo();
    EXPECT_EQ(row->property("value").toDouble(), 0);
    EXPECT_FALSE(m_screen.library()->undoHistory()->canUndo());
}

TEST_F(EditPanelTest, TypedNumbersArePutRight)
{
    QQuickItem *row = m_screen.show(QStringLiteral("ToneRow { adjustment: Edits.Exposure }"), {240, 34});
    const std::pair<const char *, double> cases[] = {{"1,52", 1.5}, {"− 2", -2}, {"99", 5},
                                                     {"bright", 5}, {"", 5},     {"2abc", 5}};
    for (const auto &[typed, value] : cases) {
        QMetaObject::invokeMethod(row, "take", Q_ARG(QString, QString::fromUtf8(typed)));
        EXPECT_NEAR(row->property("value").toDouble(), value, 1e-9) << typed;
    }
}

// What is shown as a percentage is typed as one. A click on the needle changes nothing.
TEST_F(EditPanelTest, SharesAreTypedAsTheyShow)
{
    PhotoEdit edit;
    edit.areas[LocalArea::Sky] = {{}, {}, AreaIntent{{}, {.exposure = 1}, 0.35}, 0.2};
    m_screen.library()->edits()->perform(QStringLiteral("sky"), {{QStringLiteral("a.jpg"), edit}});
    QQuickItem *column = m_screen.show(QStringLiteral("AreaIntentRow { area: Edits.Sky }"), {240, 60});
    QQuickItem *row = column->childItems().first();
    QMetaObject::invokeMethod(row, "type");
    auto *field = m_screen.window()->activeFocusItem();
    EXPECT_EQ(field->property("text").toString(), QStringLiteral("20"));
    QMetaObject::invokeMethod(row, "take", Q_ARG(QString, QStringLiteral("-40 %")));
    EXPECT_NEAR(row->property("value").toDouble(), -0.4, 1e-9);

    UndoHistory *history = m_screen.library()->undoHistory();
    const quint64 step = history->newest();
    for (int x = 0; x < 240; x += 3) { // somewhere it lies
        QTest::mousePress(m_screen.window(), Qt::LeftButton, {}, {x, 26});
        const bool isNeedle = m_screen.library()->edits()->adjustingID().isEmpty();
        m_screen.library()->edits()->dropGesture();
        QTest::mouseRelease(m_screen.window(), Qt::LeftButton, {}, {x, 26});
        QTest::qWait(1);
        if (isNeedle) {
            EXPECT_EQ(history->newest(), step);
            return;
        }
    }
    FAIL() << "every press changes the photo";
}

TEST_F(EditPanelTest, AFieldEndsWithItsPhoto)
{
    QQuickItem *row = m_screen.show(QStringLiteral("ToneRow { adjustment: Edits.Contrast }"), {240, 34});
    QTest::mouseClick(m_screen.window(), Qt::LeftButton, {}, {205, 8}); // beside the short number
    EXPECT_TRUE(row->property("typing").toBool());
    m_screen.library()->selection()->setSelectedID({});
    EXPECT_FALSE(row->property("typing").toBool());
}

// Arrow keys and the wheel lead to other photos also while the mouse is held.
TEST_F(EditPanelTest, ADragEndsWithItsPhoto)
{
    const char *tools = "PhotoTools { frame: Qt.rect(0, 0, 600, 400) }";
    const char *panel = "EditPanel {}";
    Selection *selection = m_screen.library()->selection();
    editor()->crop()->setActive(true);
    m_screen.show(QStringLiteral("Item { Component.onCompleted: { Settings.editMode = 'full'; Theme.still = true } }"));
    for (const auto &[part, control] : {std::pair(tools, "CropFrame"), std::pair(tools, "AngleDial"),
                                        std::pair(panel, "EditSlider"), std::pair(panel, "HueStrip")}) {
        const QQuickItem *shown = m_screen.show(QString::fromLatin1(part), {600, 1600});
        const QQuickItem *item = find(*shown, control);
        ASSERT_TRUE(item) << control;
        const QPoint from = item->mapToScene({item->width() - 10, item->height() / 2}).toPoint();
        const auto move = [&](int way) { QTest::mouseMove(m_screen.window(), from - QPoint(way, 0)); };
        QTest::mousePress(m_screen.window(), Qt::LeftButton, {}, from);
        move(60);
        EXPECT_TRUE(editor()->edit()->isAdjusting()) << control;
        selection->setSelectedID({});
        selection->setSelectedID(QStringLiteral("a.jpg"));
        const PhotoEdit before = editor()->edit()->edit();
        move(90);
        QTest::mouseRelease(m_screen.window(), Qt::LeftButton, {}, from);
        EXPECT_EQ(editor()->edit()->edit(), before) << control;
    }
}

// Both forms of the panel with everything that an edit can have: no part may complain.
TEST_F(EditPanelTest, EveryPartShowsItsValues)
{
    PhotoEdit edit;
    edit.automatic = Tone{.contrast = 10};
    edit.autoAmount = 1;
    edit.blackWhite.emplace();
    edit.grade = ColorGrade::named(QStringLiteral("sepia"))->grade;
    edit.crop = Crop{{0.1, 0.1, 0.5, 0.5}, 2};
    edit.areas[LocalArea::Sky] = {{.exposure = 1}, {}, AreaIntent{}, 0.5};
    edit.faceAdjustments = {{{{}, FacePart::Eyes}, {.exposure = 1}}};
    m_screen.library()->edits()->perform(QStringLiteral("all"), {{QStringLiteral("a.jpg"), edit}});
    static QStringList complaints;
    complaints.clear();
    const auto before =
        qInstallMessageHandler([](QtMsgType, const QMessageLogContext &, const QString &text) { complaints << text; });
    for (const char *part : {"EditHead { width: 240 }", "EditPanel { width: 240 }", "FullEdit { width: 240 }",
                             "CropBar {}", "AreaCard { area: 2 }", "PhotoTools { frame: Qt.rect(0, 0, 600, 400) }"}) {
        m_screen.show(QString::fromLatin1(part), {600, 900});
        QTest::qWait(50);
    }
    qInstallMessageHandler(before);
    EXPECT_EQ(complaints, QStringList());
}
