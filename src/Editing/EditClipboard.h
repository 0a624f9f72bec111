#pragma once

#include "Editing/CurrentEdit.h"

// Carries one photo's edit to others. Each keeps its own crop and looks, and is measured anew where that is automatic.
class EditClipboard : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool isFilled READ isFilled NOTIFY changed)
    Q_PROPERTY(int similarCount READ similarCount NOTIFY similarChanged)
    Q_PROPERTY(QString similarText READ similarText NOTIFY similarChanged)
public:
    EditClipboard(Library *library, CurrentEdit *current);

    bool isFilled() const { return m_edit.has_value(); }
    // The other shots of the selected photo's burst, and what pasting onto them is called.
    int similarCount() const { return int(similar().size()); }
    QString similarText() const;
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
    void similarChanged();

private:
    static std::optional<PromisedAuto> promisedBy(const PhotoEdit &clipboard);
    QStringList similar() const;

    Library *m_library;
    CurrentEdit *m_current;
    std::optional<PhotoEdit> m_edit;
};
