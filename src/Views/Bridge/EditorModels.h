/*
 * Registers the photo editor and its parts with QML from outside their classes. The editor is the
 * singleton, found in the engine that it was offered to; its parts have no create() and come to
 * the views as objects that exist already.
 */
#pragma once

#include "Editing/PhotoEditor.h"
#include "Views/Bridge/Bridge.h"

// The photo editor and its parts in QML; what they are made of has names there too, as in `Edits.Exposure`.

struct PhotoEditorInQml {
    Q_GADGET
    QML_FOREIGN(PhotoEditor)
    QML_NAMED_ELEMENT(PhotoEditor)
    QML_SINGLETON
public:
    static PhotoEditor *create(QQmlEngine *engine, QJSEngine *) { return Bridge::find<PhotoEditor>(engine); }
};

namespace EditsInQml
{
Q_NAMESPACE
QML_FOREIGN_NAMESPACE(Edits)
QML_NAMED_ELEMENT(Edits)
} // namespace EditsInQml

// The name lets views declare properties of this type; the text tells whoever tries to make one
// where to get it.
struct CropEditingInQml {
    Q_GADGET
    QML_FOREIGN(CropEditing)
    QML_NAMED_ELEMENT(CropEditing)
    QML_UNCREATABLE("PhotoEditor.crop")
};
struct LookEditingInQml {
    Q_GADGET
    QML_FOREIGN(LookEditing)
    QML_NAMED_ELEMENT(LookEditing)
    QML_UNCREATABLE("PhotoEditor.looks")
};
// Anonymous: views can use the members of such an object, but can't write its type.
struct CurrentEditInQml {
    Q_GADGET QML_FOREIGN(CurrentEdit) QML_ANONYMOUS
};
struct ToneEditingInQml {
    Q_GADGET QML_FOREIGN(ToneEditing) QML_ANONYMOUS
};
struct AreaEditingInQml {
    Q_GADGET QML_FOREIGN(AreaEditing) QML_ANONYMOUS
};
struct FaceEditingInQml {
    Q_GADGET QML_FOREIGN(FaceEditing) QML_ANONYMOUS
};
struct AutoEditInQml {
    Q_GADGET QML_FOREIGN(AutoEdit) QML_ANONYMOUS
};
struct EditSuggestionsInQml {
    Q_GADGET QML_FOREIGN(EditSuggestions) QML_ANONYMOUS
};
struct EditClipboardInQml {
    Q_GADGET QML_FOREIGN(EditClipboard) QML_ANONYMOUS
};
