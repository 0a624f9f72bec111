#include "Platform/Metadata/XmpTree.h"

#include <gtest/gtest.h>

namespace
{
const XmpName rating{Xmp::Basic, "Rating"};
const XmpName subject{Xmp::DublinCore, "subject"};
const XmpName title{Xmp::DublinCore, "title"};
const XmpName corrections{Xmp::CameraRaw, "MaskGroupBasedCorrections"};

// As several programs write one after the other: attributes, elements, structures, qualifiers, a second description.
const QByteArray foreign = R"(<x:xmpmeta xmlns:x="adobe:ns:meta/" x:xmptk="Other 1.0">
 <rdf:RDF xmlns:rdf="http://www.w3.org/1999/02/22-rdf-syntax-ns#">
  <rdf:Description rdf:about="" xmlns:xmp="http://ns.adobe.com/xap/1.0/" xmlns:dc="http://purl.org/dc/elements/1.1/"
    xmlns:crs="http://ns.adobe.com/camera-raw-settings/1.0/" xmp:Rating="3" xmp:CreatorTool="Other">
   <dc:title><rdf:Alt><rdf:li xml:lang="x-default">Lake</rdf:li><rdf:li xml:lang="de">See</rdf:li></rdf:Alt></dc:title>
   <dc:subject><rdf:Bag><rdf:li>family</rdf:li><rdf:li>lake</rdf:li></rdf:Bag></dc:subject>
   <crs:MaskGroupBasedCorrections><rdf:Seq>
    <rdf:li><rdf:Description crs:CorrectionName="Theirs" crs:Amount="0.5"><crs:Masks><rdf:Seq>
      <rdf:li crs:What="Mask/Brush" crs:Radius="0.1"/></rdf:Seq></crs:Masks></rdf:Description></rdf:li>
    <rdf:li rdf:parseType="Resource"><crs:CorrectionName>Ours Sky</crs:CorrectionName></rdf:li>
   </rdf:Seq></crs:MaskGroupBasedCorrections>
  </rdf:Description>
  <rdf:Description rdf:about="" xmlns:own="urn:someone:else:1.0" own:Secret="kept"/>
 </rdf:RDF>
</x:xmpmeta>)";

QString correctionName(const XmpValue &item)
{
    return item.fieldText("CorrectionName");
}
} // namespace

TEST(XmpTree, ForeignPropertiesStayAsTheyWere)
{
    auto tree = XmpTree::parse(foreign);
    ASSERT_TRUE(tree);
    const auto before = tree->value(title);
    tree->set(rating, QStringLiteral("4"));
    tree->set(subject, XmpValue::list(XmpValue::Kind::Bag, {QStringLiteral("family"), QStringLiteral("a <b> & c")}));
    tree->replaceItems(corrections,
                       [](const XmpValue &item) { return correctionName(item).startsWith(QStringLiteral("Ours")); },
                       {XmpValue::structure({{"CorrectionName", QStringLiteral("Ours Face")}})});

    const QByteArray packet = tree->packet();
    const auto again = XmpTree::parse(packet);
    ASSERT_TRUE(again);
    EXPECT_EQ(again->text(rating), QStringLiteral("4"));
    EXPECT_EQ(again->value(subject)->items.value(1).text, QStringLiteral("a <b> & c"));
    EXPECT_EQ(again->value(title), before);
    EXPECT_TRUE(packet.contains("<rdf:li xml:lang=\"de\">See</rdf:li>"));
    EXPECT_TRUE(packet.contains("own:Secret=\"kept\""));
    EXPECT_TRUE(packet.contains("crs:What=\"Mask/Brush\" crs:Radius=\"0.1\""));
    const auto list = again->value(corrections);
    ASSERT_EQ(list->items.size(), 2);
    EXPECT_EQ(correctionName(list->items[0]), QStringLiteral("Theirs"));
    EXPECT_EQ(correctionName(list->items[1]), QStringLiteral("Ours Face"));
}

TEST(XmpTree, RemovesAttributesAndElementsAlike)
{
    auto tree = XmpTree::parse(foreign);
    tree->remove(rating);
    tree->remove(subject);
    tree->replaceItems(corrections, [](const XmpValue &) { return true; }, {});
    for (const XmpName &name : {rating, subject, corrections})
        EXPECT_FALSE(tree->value(name));
}

// One such character would make the packet unreadable for everybody.
TEST(XmpTree, WritesNothingThatXmlCannotHold)
{
    XmpTree tree;
    tree.set(title, QStringLiteral("a\u0001b") + QChar(0xD800) + QChar(0xFFFF));
    const auto again = XmpTree::parse(tree.packet());
    ASSERT_TRUE(again);
    EXPECT_TRUE(again->text(title)->startsWith(QStringLiteral("ab")));
}

TEST(XmpTree, RefusesWhatIsNotSound)
{
    const QByteArray start = "<rdf:RDF xmlns:rdf='http://www.w3.org/1999/02/22-rdf-syntax-ns#'><rdf:Description>";
    const QByteArray end = "</rdf:Description></rdf:RDF>";
    const QByteArray bomb = "<!DOCTYPE x [<!ENTITY a 'aaaaaaaaaa'><!ENTITY b '&a;&a;&a;&a;'>]>" + start + "&b;" + end;
    EXPECT_TRUE(XmpTree::parse(start + end));
    for (const QByteArray &packet :
         {QByteArray(), QByteArray("  \0 ", 4), QByteArray("Rating 5"), foreign.first(foreign.size() / 2), bomb,
          start + QByteArray("<a>").repeated(20000) + QByteArray("</a>").repeated(20000) + end, start + "\x01" + end,
          start + "\xE4\xF6" + end, QByteArray("<svg/>")})
        EXPECT_FALSE(XmpTree::parse(packet)) << packet.left(80).constData();
}

TEST(XmpTree, MovesTheLargestPropertiesOut)
{
    auto tree = XmpTree::parse(foreign);
    tree->set(title, QString(50000, u'x'));
    XmpTree other = tree->splitOff(10000);
    EXPECT_LE(tree->packet(0).size(), 10000);
    EXPECT_FALSE(tree->value(title));
    EXPECT_TRUE(tree->value(rating));
    tree->merge(other);
    EXPECT_EQ(tree->text(title)->size(), 50000);
}

TEST(XmpTree, KeywordsOfTwoPacketsCountTogether)
{
    const XmpName subject{Xmp::DublinCore, "subject"}, title{Xmp::DublinCore, "title"};
    const auto bag = [](const QStringList &texts) {
        return XmpValue::list(XmpValue::Kind::Bag, QList<XmpValue>(texts.begin(), texts.end()));
    };
    XmpTree first, second;
    first.set(subject, bag({QStringLiteral("sea"), QStringLiteral("dog")}));
    first.set(title, QStringLiteral("one"));
    second.set(subject, bag({QStringLiteral("dog"), QStringLiteral("sun")}));
    second.set(title, QStringLiteral("two"));
    first.merge(second);
    EXPECT_EQ(first.value(subject), bag({QStringLiteral("sea"), QStringLiteral("dog"), QStringLiteral("sun")}));
    EXPECT_EQ(first.text(title), QStringLiteral("one"));
}
