#pragma once

#include "Editing/CurrentEdit.h"
#include "Editing/PhotoProbe.h"

// Edits a photo as the program would: its light as a whole, and each of its areas. At first sight from the thumbnail
// alone, and once more when the areas are known.
class AutoEdit : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool isRunning READ isRunning NOTIFY runningChanged)
    Q_PROPERTY(bool usedFaces READ usedFaces NOTIFY runningChanged)
    Q_PROPERTY(int promisedCount READ promisedCount NOTIFY runningChanged)
    Q_PROPERTY(int keptCount READ keptCount NOTIFY runningChanged)
    Q_PROPERTY(int areaRevision READ areaRevision NOTIFY areasChanged)
public:
    AutoEdit(Library *library, CurrentEdit *current, PhotoProbe *probe, MasksAtHand *masks);

    // For the selected photo.
    bool isRunning() const;
    // Whether its last automatic edit went by faces.
    bool usedFaces() const { return m_usedFaces.contains(m_current->photoID()); }
    Q_INVOKABLE void runAuto();

    // Edits that promise an automatic one, after a paste or since an earlier start, are measured one after the other,
    // also when another folder is opened meanwhile. How many there were, and how many are done; 0 when none is left.
    int promisedCount() const { return m_promisedCount; }
    int keptCount() const { return m_promisedCount - int(m_promised.size()); }
    // The photo's file has changed.
    void forget(const QString &path);

    // An area's way between two ends, and how far the program would go. Read areaRevision where you ask.
    int areaRevision() const { return m_areaRevision; }
    Q_INVOKABLE bool isPreparing(Edits::LocalArea area) const;
    // It was looked at, and there is nothing to recommend.
    Q_INVOKABLE bool hasNothing(Edits::LocalArea area) const;
    Q_INVOKABLE void prepareArea(Edits::LocalArea area);
    // Goes there, measuring first when it must.
    Q_INVOKABLE void applyRecommendedArea(Edits::LocalArea area);

Q_SIGNALS:
    void runningChanged();
    void areasChanged();
    // The user asked for an area's recommendation: how far it went, from -1 to 1, or that there is none.
    void areaApplied(int area, double level);
    void areaHasNothing();

private:
    using Found = std::optional<AutoAdjustment>;
    static Found analyze(const PhotoProbe::Material &material, bool withMasks, double amount);
    // The strength of the automatic edit that the photo has.
    double amountOf(const Photo &photo) const;
    void quick(const Photo &photo);
    void full(const Photo &photo);
    void setUsedFaces(const QString &photoID, const Found &found);
    struct Promise {
        Photo photo;
        PromisedAuto promised;
        double amount = 0; // of the automatic edit of the whole photo
    };
    std::optional<Promise> promiseOf(const QString &photoID) const;
    void takePromises(const QStringList &photoIDs);
    void take(const Promise &promise);
    void takeAllPromises();
    void keepNext();
    void keep(const Promise &promise);
    void finish(const Promise &promise, const AutoAdjustment &found);
    void prepare(LocalArea area, const std::function<void(const Photo &)> &done);
    void apply(LocalArea area, const Photo &photo);
    void changeAreas();
    void setRunning(const QString &photoID, bool running);
    void restart();
    void restartPromises();
    void clear();

    Library *m_library;
    CurrentEdit *m_current;
    PhotoProbe *m_probe;
    MasksAtHand *m_masks;
    QSet<QString> m_running;   // photo ids
    QSet<QString> m_usedFaces; // the same
    PhotoProbe *m_promiseProbe;
    QSet<QString> m_promised; // paths: of those that wait, and of those that are being measured
    QList<Promise> m_waiting;
    QHash<QString, Promise> m_measured; // by path
    int m_promisedCount = 0;
    int m_areaRevision = 0;
    // By photo key and area: who waits for the recommendation, and where there is none.
    QHash<QString, QList<std::function<void(const Photo &)>>> m_preparing;
    QSet<QString> m_nothing;
    QSet<QString> m_asked; // for their recommendation to be applied, by the user
};
