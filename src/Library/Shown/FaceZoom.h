#pragma once

#include "Photos/Photo.h"

#include <QHash>
#include <QObject>
#include <QPointF>
#include <functional>

class BurstMerges;
class FaceIdentities;
class Selection;
class ViewState;

// Goes through the photos with the arrow keys, and zooms on one face after the other: in a single photo on its faces,
// in a burst on each person, wherever that person is in each frame.
class FaceZoom : public QObject
{
    Q_OBJECT
public:
    // Where one face or person is in each photo that shows it.
    using Target = QHash<QString, QPointF>;

    using IsVisible = std::function<bool(const Photo &photo, const Face &face)>;

    FaceZoom(ViewState *view, Selection *selection, FaceIdentities *identities, BurstMerges *merges,
             QObject *parent = nullptr);

    // Whoever crops photos says which faces are left.
    void setVisible(const IsVisible &isVisible) { m_isVisible = isVisible; }

    // Of the photos side by side, in stepping order, from what is known by now of the people in the frames.
    QList<Target> faceTargets() const;

    // To the next photos, or back. Inside a burst that the filmstrip shows alone it goes round.
    Q_INVOKABLE void move(int step);
    // Space: on the first face, or out again.
    Q_INVOKABLE void toggleFaceZoom();
    // Tab and Shift+Tab: 1 or -1.
    Q_INVOKABLE void nextFace(int step);
    // Between the whole photos and the faces in all of them.
    Q_INVOKABLE void setFacesMode(bool on);
    // Between every face of every frame side by side and all frames zoomed on one person.
    Q_INVOKABLE void toggleAllFaces();
    // Shows this frame, zoomed on the person.
    void zoomOnPerson(const QString &frameID, const Target &person);

private:
    void withPeople(const std::function<void()> &call);
    void step(int step, qsizetype count);
    void zoomOnTarget();
    void countTargets();
    // Another burst stands side by side: the zoom stays, on a face there.
    void followBurst();

    QList<Target> facesOf(const Photo &photo) const;

    ViewState *m_view;
    Selection *m_selection;
    FaceIdentities *m_identities;
    BurstMerges *m_merges;
    IsVisible m_isVisible;
    int m_request = 0;          // a newer key press replaces one that waits for the people
    bool m_missesFaces = false; // zoomed in for faces, where there are none
};
