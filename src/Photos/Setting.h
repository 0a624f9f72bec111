#pragma once

#include "Photos/GroupingParams.h"
#include "Platform/System/SettingsStore.h"

// Every setting, once: its type, its name, which is its key in the settings file, and what holds until somebody
// chooses. C++ reads and writes them as settings->get(Setting::inspectorShown) and settings->set(…).

// Those that views show and change, in QML as Settings.inspectorShown.
#define QUIRN_VIEW_SETTINGS(SETTING)                                                                                   \
    SETTING(QString, appLanguage, QStringLiteral("en"))                                                                \
    SETTING(bool, onboardingDone, false)                                                                               \
    SETTING(bool, photoEditing, false)                                                                                 \
    SETTING(bool, libraryBrowsing, true)                                                                               \
    SETTING(bool, peopleEnabled, false)                                                                                \
    SETTING(bool, topicsEnabled, false)                                                                                \
    SETTING(bool, showSuggestedStars, true)                                                                            \
    SETTING(bool, analyzeNewAutomatically, false)                                                                      \
    SETTING(QString, photoBackground, QStringLiteral("grey"))                                                          \
    SETTING(bool, inspectorShown, true)                                                                                \
    SETTING(QString, inspectorTab, QStringLiteral("cull"))                                                             \
    SETTING(bool, scoreDetailsOpen, false)                                                                             \
    SETTING(QString, editMode, QStringLiteral("quick"))                                                                \
    SETTING(QString, editAreasOpen, QString())                                                                         \
    SETTING(bool, editLightCollapsed, false)                                                                           \
    SETTING(bool, editColourCollapsed, false)                                                                          \
    SETTING(bool, editPresenceCollapsed, false)                                                                        \
    SETTING(bool, editBlackWhiteCollapsed, false)                                                                      \
    SETTING(bool, editGradeCollapsed, false)                                                                           \
    SETTING(bool, editCropCollapsed, false)                                                                            \
    SETTING(bool, editSettingsCollapsed, false)                                                                        \
    SETTING(QString, bookPanelTab, QStringLiteral("layout"))                                                           \
    SETTING(bool, bookPhotosShown, true)                                                                               \
    SETTING(bool, bookUnplacedOnly, true)                                                                              \
    SETTING(bool, libraryFoldersOpen, true)                                                                            \
    SETTING(bool, libraryDatesOpen, false)                                                                             \
    SETTING(bool, libraryPeopleOpen, false)                                                                            \
    SETTING(bool, libraryAlbumsOpen, true)                                                                             \
    SETTING(bool, libraryTopicsOpen, false)

// Those that belong to one part of the program, which alone writes them.
#define QUIRN_OWN_SETTINGS(SETTING)                                                                                    \
    SETTING(bool, includeSubfolders, false)                                                                            \
    SETTING(bool, onePerGroup, false)                                                                                  \
    SETTING(double, groupSimilarity, GroupingParams().similarity)                                                      \
    SETTING(double, groupMaxGap, GroupingParams().maxGap)                                                              \
    SETTING(bool, filmstripHidden, false)                                                                              \
    SETTING(bool, filmstripFocus, false)                                                                               \
    SETTING(bool, compareFacesExpanded, false)                                                                         \
    SETTING(bool, reviewCompareOpen, false)                                                                            \
    SETTING(double, liveEditScale, 0)                                                                                  \
    SETTING(QString, personSort, QString())                                                                            \
    SETTING(bool, peopleShowFaces, true)                                                                               \
    SETTING(bool, skipWriteConfirm, false)                                                                             \
    SETTING(double, tasteNewDecisions, 0)                                                                              \
    SETTING(QByteArray, lastFolder, QByteArray())                                                                      \
    SETTING(QList<QByteArray>, recentFolders, {})                                                                      \
    SETTING(QList<QByteArray>, knownFolders, {})                                                                       \
    SETTING(QList<QByteArray>, catalogRootBookmarks, {})

namespace Setting
{
#define QUIRN_SETTING(type, name, otherwise) inline const StoredSetting<type> name{#name, otherwise};
QUIRN_VIEW_SETTINGS(QUIRN_SETTING)
QUIRN_OWN_SETTINGS(QUIRN_SETTING)
#undef QUIRN_SETTING
} // namespace Setting
