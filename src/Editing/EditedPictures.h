#pragma once

#include "Images/EditDrawing.h"
#include "Rendering/ShownEdits.h"

#include <QHash>

class ImagePipeline;
class Library;
class PhotoEditor;

// Brings the photos' edits onto the screen: tells the image pipeline which photo has which, draws them for it, and lets
// large views follow what is being dragged. Belongs to the main thread.
class EditedPictures : public ShownEdits, public EditDrawing
{
    Q_OBJECT
public:
    EditedPictures(Library *library, PhotoEditor *editor, ImagePipeline *pipeline, QObject *parent = nullptr);
    ~EditedPictures() override;

    ShownEdit shown(const Photo &photo) const override;
    QTransform placing(const Photo &photo) const override;
    EditRenderer *renderer() override { return m_renderer.get(); }
    Drawer drawer(const QString &path, int turns, const PhotoEdit &edit, bool isThumbnail) override;
    Request findAreas(const QString &path, Haste haste, std::function<void(bool)> answer) override;

private:
    const Photo *photoAt(const QString &path) const;
    void take(const Photo &photo);
    void takeAll();
    void takeFrom(int position);
    void follow(const QString &photoID);

    Library *m_library;
    PhotoEditor *m_editor;
    ImagePipeline *m_pipeline;
    const std::shared_ptr<EditRenderer> m_renderer; // shared with pictures that are being drawn
    QHash<QString, QString> m_edited;               // photo ids by path
    int m_pass = 0;
};
