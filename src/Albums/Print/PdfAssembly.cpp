#include "Albums/Print/PdfAssembly.h"

#include "Platform/System/FileWriting.h"

#include <QHash>
#include <cerrno>
#include <cstring>
#include <qpdf/Pipeline.hh>
#include <qpdf/QPDF.hh>
#include <qpdf/QPDFPageDocumentHelper.hh>
#include <qpdf/QPDFWriter.hh>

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

// Puts photos and boxes into a document that has its text already.
class Assembly
{
public:
    explicit Assembly(const PdfAssembly::Parts &parts) : m_parts(parts)
    {
        // The library reads from the text to the very end.
        m_pdf.processMemoryFile("text", parts.text.constData(), size_t(parts.text.size()));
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

    const PdfAssembly::Parts &m_parts;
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
    QPDFObjectHandle resources = m_pages[index].getAttribute("/Resources", true);
    if (!resources.getKey("/XObject").isDictionary())
        resources.replaceKey("/XObject", QPDFObjectHandle::newDictionary());
    QPDFObjectHandle images = resources.getKey("/XObject"); // the text may have some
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
        const QByteArray jpeg = m_parts.jpeg(photo);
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
} // namespace

extern "C" Q_DECL_EXPORT void assemblePdf(const PdfAssembly::Parts &parts, int file, std::optional<QString> &failure)
{
    try {
        Assembly assembly(parts);
        for (qsizetype i = 0; i < parts.pages.size(); ++i)
            assembly.complete(size_t(i), parts.pages[i]);
        if (parts.pages.isEmpty())
            assembly.removePages();
        assembly.write(file);
    } catch (const std::exception &exception) {
        failure = QString::fromLocal8Bit(exception.what());
    }
}
