#pragma once

#include "Albums/Print/Darkroom.h"

#include <QStringList>

// Tells the user in words which photos won't print as wished. A page without a trim is the cover.
class PrintWarnings
{
public:
    explicit PrintWarnings(const QList<PrintedPage> &pages) : m_pages(pages), m_lines(pages.size()) {}

    void add(int page, int photo, const Darkroom::Print &print);
    // Page by page.
    QStringList lines() const;

    static QString noRoomOnCover();

private:
    const QList<PrintedPage> &m_pages;
    QList<QStringList> m_lines;
};
