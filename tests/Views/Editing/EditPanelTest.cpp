#include "EditedPhoto.h"
#include "Library/UndoHistory.h"

using EditPanelTest = EditedPhoto;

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
    const std::pair<const char *, double> cases[] = {{"1,52", 1.5}, {"− 2", -2}, {"99", 5}, {"bright", 5}, {"", 5}};
    for (const auto &[typed, value] : cases) {
        QMetaObject::invokeMethod(row, "take", Q_ARG(QString, QString::fromUtf8(typed)));
        EXPECT_NEAR(row->property("value").toDouble(), value, 1e-9) << typed;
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
