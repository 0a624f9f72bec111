#pragma once

#include "Editing/CurrentEdit.h"

class AutoEdit;

// Carries one photo's edit to others. Each keeps its own crop and looks, and is measured anew where that is automatic.
class EditClipboard : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool isFilled READ isFilled NOTIFY changed)
public:
    EditClipboard(Library *library, CurrentEdit *current, AutoEdit *autoEdit);

    bool isFilled() const { return m_edit.has_value(); }
    // Of the selected photo.
    Q_INVOKABLE void copySettings();
    Q_INVOKABLE void paste(const QStringList &photoIDs);
    // Onto all selected photos.
    Q_INVOKABLE void pasteToSelection();
    // Onto the other shots of the burst.
    Q_INVOKABLE void pasteToSimilar();

    // What a photo's edit becomes.
    static PhotoEdit pasted(const PhotoEdit &clipboard, PhotoEdit own);

Q_SIGNALS:
    void changed();

private:
    Library *m_library;
    CurrentEdit *m_current;
    AutoEdit *m_autoEdit;
    std::optional<PhotoEdit> m_edit;
};
