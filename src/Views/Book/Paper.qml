pragma Singleton
import QtQuick
import Quirn.Controls

/** What belongs to the printed book and never follows the desktop: paper, ink, and the table they lie on. */
QtObject {
    readonly property color sheet: "#f4f4f4"          // a little darker than white: the photo stays the brightest
    readonly property color edge: "#c9c9c9"           // the pages below, seen from the side
    readonly property color table: "#383838"
    readonly property color tray: Theme.stage         // where photos and spreads wait
    readonly property Tones tones: Theme.day          // marks on paper
    readonly property color blank: "#0a000000"        // a place without a photo
    readonly property color blankLine: "#2e000000"
    readonly property color crease: "#30000000"       // between two sheets, beside the spine
    readonly property color gleam: "#26ffffff"
    // The shade of the fold, from there to the middle of the page.
    readonly property list<color> fold: ["#33000000", "#17000000", "#07000000"]
    readonly property color frame: "#ffffff"          // around the part of a photo that is printed

    // Sizes that only books have.
    readonly property int margin: 40                  // around the open book
    readonly property int underBook: 44               // page numbers
    readonly property int trayHeight: 96
    readonly property int thumb: 72
    readonly property int spread: 56                  // in the strip
    readonly property int strip: 100
    readonly property int cover: 116
    readonly property int crop: 200                   // the tallest that a photo is shown beside the book
    readonly property int held: 132                   // a print in the hand
    readonly property int exportSheet: 560
    readonly property int exportPicture: 132
    readonly property int exportField: 58
    readonly property int exportWarnings: 90          // more of them scroll
    readonly property int closedBook: 192             // one that has no pages yet
    readonly property int titleField: 120             // an empty one is still easy to hit
    readonly property int headerWords: 900            // with less room, the buttons above the book are icons
}
