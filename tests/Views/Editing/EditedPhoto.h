#pragma once

#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/VisiblePhotos.h"
#include "Support/PhotoFiles.h"
#include "Support/Screen.h"

#include <QFile>
#include <QTest>
#include <gtest/gtest.h>

// One photo of 600 × 400 pixels, ready to be edited.
class EditedPhoto : public testing::Test
{
protected:
    EditedPhoto()
    {
        QFile file(m_folder.filePath(QStringLiteral("a.jpg")));
        EXPECT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(PhotoFiles::jpeg(PhotoFiles::fourFields({600, 400}), {1}));
        file.close();
        m_screen.library()->visible()->setFilter(Filter::All);
        m_screen.open(m_folder.path());
        m_screen.library()->edits()->setEnabled(true);
        m_screen.library()->selection()->setSelectedID(QStringLiteral("a.jpg"));
        EXPECT_TRUE(eventually([this] {
            const Photo *photo = m_screen.library()->photos()->photo(QStringLiteral("a.jpg"));
            return !editor()->crop()->photoSize().isEmpty() && m_screen.library()->edits()->canEdit(*photo);
        }));
    }
    PhotoEditor *editor() { return m_screen.editor(); }

    const QTemporaryDir m_folder;
    Screen m_screen;
};
