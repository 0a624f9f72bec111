#pragma once

#include "Views/Grid/DateFlow.h"

#include <QElapsedTimer>
#include <QPointer>
#include <QQmlEngine>
#include <QTimer>
#include <QVariantMap>
#include <QtQml/qqmlregistration.h>

class FlowLayout;
class Library;
class QQuickWindow;
class TileView;

// Keeps the grid where the user is: shows the selected photo, comes back to the place that was left, and turns to other
// photos when something else is opened. While a year, month or day is on show, it also knows its sections.
class GridGuide : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Library/Library.h")
    Q_MOC_INCLUDE("Views/Tiles/FlowLayout.h")
    Q_MOC_INCLUDE("Views/Tiles/TileView.h")
    Q_PROPERTY(Library *library READ library WRITE setLibrary NOTIFY libraryChanged)
    Q_PROPERTY(TileView *view READ view WRITE setView NOTIFY viewChanged)
    // The layout of dates; its sections come from here.
    Q_PROPERTY(FlowLayout *flow READ flow WRITE setFlow NOTIFY flowChanged)
    // Photos are shown by date.
    Q_PROPERTY(bool byDate READ isByDate NOTIFY openedChanged)
public:
    explicit GridGuide(QObject *parent = nullptr);

    Library *library() const { return m_library; }
    void setLibrary(Library *library);
    TileView *view() const;
    void setView(TileView *view);
    FlowLayout *flow() const;
    void setFlow(FlowLayout *flow);
    bool isByDate() const { return !m_period.isEmpty(); }

    // A click on a tile: Ctrl or Alt adds or takes away, Shift takes all between.
    Q_INVOKABLE void click(int position, int modifiers);
    // A double click opens the photo, unless it was part of choosing several.
    Q_INVOKABLE void doubleClick(int position, int modifiers);
    // Selects the photo a row above (-1) or below (1).
    Q_INVOKABLE void moveVertically(int direction);

    // A heading's title, the number of its photos, and whether it opens a period of its own.
    Q_INVOKABLE QVariantMap section(int index) const;
    Q_INVOKABLE void openSection(int index);
    Q_INVOKABLE void jumpToSection(const QString &id);

Q_SIGNALS:
    void libraryChanged();
    void viewChanged();
    void flowChanged();
    void openedChanged();
    void sectionsChanged();
    // What was on show waits for the next photos, and then leaves.
    void waiting();
    void turned();

private:
    void opening();
    void opened();
    void photosChanged();
    void findSections();
    void turnWhenReady();
    void turn();
    void findPlace();
    void center();
    void keepCentered();
    // Brings the selected photo into view, unless that was done already.
    void catchUp();
    void reveal();
    void followWindow(QQuickWindow *window);
    // The photos came, or came back from below another screen, and nobody can have seen yet which one is selected.
    bool isNew() const;
    // Else the selected photo comes into view.
    bool showsSelection();
    void savePlace();
    void noteActiveSection();
    QVariantMap places() const;
    void setPlaces(const QVariantMap &places) const;

    Library *m_library = nullptr;
    QPointer<QQmlEngine> m_engine;
    QPointer<TileView> m_view;
    QPointer<FlowLayout> m_flow;
    QString m_key; // names what is open
    QString m_period;
    QList<DateFlow::Section> m_sections;
    bool m_isArriving = true;                             // the photos on show haven't found their place yet
    QString m_revealed;                                   // the photo last brought into view
    std::optional<std::pair<QString, double>> m_centered; // the photo in the middle, and where the view stood then
    QTimer m_patience;
    QElapsedTimer m_seen; // the photos on show, since they were drawn
};
