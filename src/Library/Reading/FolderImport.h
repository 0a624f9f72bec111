#pragma once

#include <QObject>
#include <functional>

class Analysis;
class CatalogNeighbour;
class FolderHistory;
class Loading;
class UserPrompts;

// Adds folders to the catalog.
class FolderImport : public QObject
{
    Q_OBJECT
public:
    struct Parts {
        Loading *loading;
        Analysis *analysis;
        CatalogNeighbour *catalog;
        // Both may be null.
        FolderHistory *history;
        UserPrompts *prompts;
    };
    explicit FolderImport(const Parts &parts, QObject *parent = nullptr);

    // Asks for a folder, adds it to the catalog and opens it.
    Q_INVOKABLE void importFolder();

private:
    // For disks, which may take their time. The answer comes whatever is asked or opened meanwhile.
    void ask(const std::function<bool()> &question, const std::function<void(bool)> &answer);
    void addFolder(const QString &folder, bool recursive, int wish);

    const Parts m_parts;
};
