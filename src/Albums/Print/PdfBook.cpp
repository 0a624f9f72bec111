#include "Albums/Print/PdfBook.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/FileWriting.h"

#include <QBuffer>
#include <QHash>
#include <QPainter>
#include <QPdfWriter>
#include <cerrno>
#include <cstring>
#include <qpdf/Pipeline.hh>
#include <qpdf/QPDF.hh>
#include <qpdf/QPDFPageDocumentHelper.hh>
#include <qpdf/QPDFWriter.hh>
#include <sys/stat.h>
#include <unistd.h>

namespace
{
// The library's own way to a file doesn't notice when the last bytes find no room. And while it gives up after a
// failure it still finishes what it began: a second exception would end the program then.
class Output : public Pipeline
{
public:
    explicit Output(int file) : Pipeline("book", nullptr), m_file(file) {}

    void write(const uchar *bytes, size_t size) override
    {
        if (m_hasFailed)
            return;
        m_waiting.append(reinterpret_cast<const char *>(bytes), qsizetype(size));
        if (m_waiting.size() > 1 << 20)
            finish();
    }
    void finish() override
    {
        if (m_hasFailed)
            return;
        m_hasFailed = !FileWriting::writeAll(m_file, m_waiting);
        if (m_hasFailed)
            throw std::runtime_error(std::strerror(errno));
        m_waiting.clear();
    }

private:
    const int m_file;
    QByteArray m_waiting;
    bool m_hasFailed = false;
};

QByteArray typeset(const QString &title, const QList<PdfPage> &pages)
{
    QBuffer buffer;
    buffer.open(QIODevice::WriteOnly);
    QPdfWriter writer(&buffer);
    writer.setTitle(title);
    writer.setCreator(QStringLiteral("Quirn"));
    writer.setResolution(7200); // Qt rounds to whole pixels here and there
    writer.setPageMargins({});
    QPainter painter;
    for (const PdfPage &page : pages) {
        writer.setPageSize(QPageSize(page.page->paper, QPageSize::Point, {}, QPageSize::ExactMatch));
        painter.isActive() ? writer.newPage() : painter.begin(&writer);
        painter.resetTransform();
        painter.scale(100, 100);
        for (const PrintedLine &line : page.page->lines)
            Typesetting::paint(painter, line);
    }
    if (!painter.isActive())
        painter.begin(&writer); // a document has a page, which goes again
    painter.end();
    return buffer.data();
}

// Puts photos and boxes into a document that has its text already.
class Assembly
{
public:
    Assembly(const QByteArray &text, const PrintStore &photos) : m_text(text), m_photos(photos)
    {
        m_pdf.processMemoryFile("text", m_text.constData(), size_t(m_text.size()));
        m_pages = QPDFPageDocumentHelper(m_pdf).getAllPages();
    }

    void complete(size_t index, const PdfPage &page);
    void removePages()
    {
        for (const QPDFPageObjectHelper &page : m_pages)
            QPDFPageDocumentHelper(m_pdf).removePage(page);
    }
    void write(int file);

private:
    QPDFObjectHandle image(const PrintStore::Entry &photo);
    QPDFObjectHandle colors(const QByteArray &profile);

    const QByteArray m_text; // the library reads from it to the very end
    const PrintStore &m_photos;
    QPDF m_pdf;
    std::vector<QPDFPageObjectHelper> m_pages;
    QHash<QByteArray, QPDFObjectHandle> m_colors;
};

void Assembly::complete(size_t index, const PdfPage &page)
{
    const QSizeF paper = page.page->paper;
    const auto box = [&](const QRectF &area) { // a document counts from the bottom
        return QPDFObjectHandle::newFromRectangle(
            {area.left(), paper.height() - area.bottom(), area.right(), paper.height() - area.top()});
    };
    QPDFObjectHandle object = m_pages[index].getObjectHandle();
    const double textHeight = m_pages[index].getMediaBox().getArrayAsRectangle().ury;
    object.replaceKey("/MediaBox", box({{}, paper}));
    if (!page.page->trim.isEmpty()) {
        object.replaceKey("/BleedBox", box({{}, paper}));
        object.replaceKey("/TrimBox", box(page.page->trim));
    }
    QPDFObjectHandle images = QPDFObjectHandle::newDictionary();
    QString content = QString::asprintf("1 g 0 0 %.4f %.4f re f 0 g\n", paper.width(), paper.height());
    for (qsizetype i = 0; i < page.photos.size(); ++i) {
        if (page.photos[i].size.isEmpty())
            continue;
        const QRectF &area = page.page->photos[i].area;
        images.replaceKey("/Photo" + std::to_string(i), image(page.photos[i]));
        content += QString::asprintf("q %.4f 0 0 %.4f %.4f %.4f cm /Photo%d Do Q\n", area.width(), area.height(),
                                     area.left(), paper.height() - area.bottom(), int(i));
    }
    content += QString::asprintf("1 0 0 1 0 %.4f cm\n", paper.height() - textHeight); // Qt's paper has whole points
    m_pages[index].getAttribute("/Resources", true).replaceKey("/XObject", images);
    m_pages[index].addPageContents(m_pdf.newStream(content.toStdString()), true);
}

QPDFObjectHandle Assembly::image(const PrintStore::Entry &photo)
{
    QPDFObjectHandle image = m_pdf.newStream();
    image.replaceDict(QPDFObjectHandle::parse("<< /Type /XObject /Subtype /Image /BitsPerComponent 8 /Width " +
                                              std::to_string(photo.size.width()) + " /Height " +
                                              std::to_string(photo.size.height()) + " >>"));
    image.getDict().replaceKey("/ColorSpace", colors(photo.profile));
    // Called while the book is written, so that one photo at a time is in memory.
    const auto provide = [this, photo](Pipeline *pipeline) {
        const QByteArray jpeg = m_photos.jpeg(photo);
        if (jpeg.isEmpty())
            throw std::runtime_error(std::strerror(errno));
        pipeline->write(reinterpret_cast<const uchar *>(jpeg.constData()), size_t(jpeg.size()));
        pipeline->finish();
    };
    image.replaceStreamData(provide, QPDFObjectHandle::newName("/DCTDecode"), QPDFObjectHandle::newNull());
    return image;
}

QPDFObjectHandle Assembly::colors(const QByteArray &profile)
{
    QPDFObjectHandle &colors = m_colors[profile];
    if (!colors.isInitialized()) {
        QPDFObjectHandle stream = m_pdf.newStream(profile.toStdString());
        stream.getDict().replaceKey("/N", QPDFObjectHandle::newInteger(3));
        colors = QPDFObjectHandle::newArray({QPDFObjectHandle::newName("/ICCBased"), stream});
    }
    return colors;
}

void Assembly::write(int file)
{
    Output output(file);
    QPDFWriter writer(m_pdf);
    writer.setOutputPipeline(&output);
    writer.setMinimumPDFVersion("1.7"); // photos may bring profiles that Qt's 1.4 doesn't know
    writer.write();
    output.finish();
}

Failure lastError()
{
    return {QString::fromLocal8Bit(std::strerror(errno))};
}
} // namespace

Result<void> PdfBook::write(const QString &target, const QString &title, const QList<PdfPage> &pages,
                            const PrintStore &photos)
{
    NewFile fresh(target, 0666);
    if (fresh.file() < 0)
        return lastError();
    try {
        Assembly assembly(typeset(title, pages), photos);
        for (qsizetype i = 0; i < pages.size(); ++i)
            assembly.complete(size_t(i), pages[i]);
        if (pages.isEmpty())
            assembly.removePages();
        assembly.write(fresh.file());
    } catch (const std::exception &failure) {
        return Failure{QString::fromLocal8Bit(failure.what())};
    }
    if (::fsync(fresh.file()) != 0 || !fresh.replace())
        return lastError();
    FileWriting::syncFolder(FileNames::folderOf(target));
    return {};
}
