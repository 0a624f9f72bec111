#pragma once

#include "Editing/AreaEditing.h"
#include "Editing/AutoEdit.h"
#include "Editing/CropEditing.h"
#include "Editing/EditClipboard.h"
#include "Editing/EditSuggestions.h"
#include "Editing/FaceEditing.h"
#include "Editing/LookEditing.h"
#include "Editing/ToneEditing.h"
#include "Library/Shown/ViewState.h"

// The photo editor as panels, loupe and grid reach it. Each part has the values that its section of a panel shows for
// the selected photo, and what can be done to them. A control that is dragged calls the part's live operations as often
// as it likes, and edit.endGesture(label) when it lets go; everything else is one step that can be undone.
class PhotoEditor : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool enabled READ isEnabled NOTIFY enabledChanged)
    Q_PROPERTY(CurrentEdit *edit READ edit CONSTANT)
    Q_PROPERTY(ToneEditing *tone READ tone CONSTANT)
    Q_PROPERTY(AreaEditing *areas READ areas CONSTANT)
    Q_PROPERTY(FaceEditing *faces READ faces CONSTANT)
    Q_PROPERTY(CropEditing *crop READ crop CONSTANT)
    Q_PROPERTY(LookEditing *looks READ looks CONSTANT)
    Q_PROPERTY(AutoEdit *autoEdit READ autoEdit CONSTANT)
    Q_PROPERTY(EditSuggestions *suggestions READ suggestions CONSTANT)
    Q_PROPERTY(EditClipboard *clipboard READ clipboard CONSTANT)
    Q_PROPERTY(bool showOriginal READ showOriginal WRITE setShowOriginal NOTIFY shownChanged)
    Q_PROPERTY(bool originalHeld READ originalHeld WRITE setOriginalHeld NOTIFY shownChanged)
    Q_PROPERTY(bool panelShown READ panelShown WRITE setPanelShown NOTIFY panelShownChanged)
    Q_PROPERTY(bool isFindingAreas READ isFindingAreas NOTIFY areasChanged)
    Q_PROPERTY(int areaRevision READ areaRevision NOTIFY areasChanged)
    Q_PROPERTY(QList<int> shownAreas READ shownAreas NOTIFY shownAreasChanged)
public:
    // loadMasks: where areas come from; without it, photos have none.
    explicit PhotoEditor(Library *library, MasksAtHand::Load loadMasks = {}, QObject *parent = nullptr);

    bool isEnabled() const;
    CurrentEdit *edit() const { return m_edit; }
    ToneEditing *tone() const { return m_tone; }
    AreaEditing *areas() const { return m_areas; }
    FaceEditing *faces() const { return m_faces; }
    CropEditing *crop() const { return m_crop; }
    LookEditing *looks() const { return m_looks; }
    AutoEdit *autoEdit() const { return m_autoEdit; }
    EditSuggestions *suggestions() const { return m_suggestions; }
    EditClipboard *clipboard() const { return m_clipboard; }
    MasksAtHand *masks() const { return m_masks; }

    // The photo without its edit: switched on, or for as long as a key is held.
    bool showOriginal() const { return m_showOriginal; }
    void setShowOriginal(bool show);
    bool originalHeld() const { return m_originalHeld; }
    void setOriginalHeld(bool held);
    // A panel for editing is on the screen: what it shows is measured then.
    bool panelShown() const { return m_panelShown; }
    void setPanelShown(bool shown);

    // Closes the tool that is open on the photo. False when there is none.
    Q_INVOKABLE bool stepOut();

    // Areas of the selected photo. Read areaRevision where you ask.
    bool isFindingAreas() const;
    int areaRevision() const { return m_areaRevision; }
    // Those that the photo has, or that its edit changes.
    QList<int> shownAreas() const { return m_shownAreas; }
    // Whether the photo has the area; false also while nobody knows.
    Q_INVOKABLE bool offers(Edits::LocalArea area) const;
    Q_INVOKABLE bool knowsAreas() const;
    // The area under a point of the view, -1 for none. frame: where the photo lies there, cropped as it is.
    Q_INVOKABLE int areaAt(const QPointF &point, const QRectF &frame) const;
    // The boxes of its faces that can be retouched one by one.
    Q_INVOKABLE QList<QRectF> faceRects() const;
    // Which of them is chosen for retouching, -1 for all faces.
    Q_INVOKABLE int selectedFace() const { return m_faces->target().regionIndex(faceRects()); }

    // What a view draws for a photo: nothing when it is to be drawn as it is. The first follows every step of a drag,
    // the second is for thumbnails.
    std::optional<PhotoEdit> displayEdit(const Photo &photo) const;
    std::optional<PhotoEdit> thumbnailEdit(const Photo &photo) const;
    // What it takes to draw that edit.
    EditMasks availableMasks(const Photo &photo, const PhotoEdit &edit) const;
    // The area to highlight.
    std::optional<LocalArea> overlay() const;

Q_SIGNALS:
    void enabledChanged();
    // What displayEdit() answers is another one: for this photo, or, without an id, for any.
    void displayChanged(const QString &photoID);
    // The same for thumbnailEdit().
    void thumbnailChanged(const QString &photoID);
    void shownChanged();
    void panelShownChanged();
    void areasChanged();
    void shownAreasChanged();

private:
    void listen();
    void findAreas();
    void forget(const QString &path);
    void listAreas();
    void followPhoto();
    void followScreen();
    void close();

    Library *m_library;
    MasksAtHand *m_masks;
    CurrentEdit *m_edit;
    ToneEditing *m_tone;
    AreaEditing *m_areas;
    FaceEditing *m_faces;
    CropEditing *m_crop;
    LookEditing *m_looks;
    PhotoProbe *m_probe;
    AutoEdit *m_autoEdit;
    EditSuggestions *m_suggestions;
    EditClipboard *m_clipboard;
    Request m_areaRequest;
    DelayedCall m_areaSearch;
    QString m_photoID; // that the original was asked for
    ViewState::Screen m_screen = ViewState::Screen::Grid;
    bool m_showOriginal = false;
    bool m_originalHeld = false;
    bool m_panelShown = false;
    int m_areaRevision = 0;
    QList<int> m_shownAreas;
};
