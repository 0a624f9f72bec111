<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="de">
<context>
    <name>AccessHelp</name>
    <message>
        <source>“%1” can&apos;t be opened</source>
        <translation>„%1“ lässt sich nicht öffnen</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>“%1” isn&apos;t there: it was moved, renamed or deleted, or its drive isn&apos;t connected.</source>
        <translation>„%1“ ist nicht da: Der Ordner wurde verschoben, umbenannt oder gelöscht, oder sein Laufwerk ist nicht angeschlossen.</translation>
    </message>
    <message>
        <source>“%1” is yours, but its permissions keep you from reading it.</source>
        <translation>„%1“ gehört dir, aber seine Rechte lassen dich nicht hinein.</translation>
    </message>
    <message>
        <source>“%1” belongs to %2, and you have no right to read it.</source>
        <translation>„%1“ gehört %2, und du darfst den Ordner nicht lesen.</translation>
    </message>
    <message>
        <source>“%1” can&apos;t be read: %2</source>
        <translation>„%1“ lässt sich nicht lesen: %2</translation>
    </message>
    <message>
        <source>Quirn can add the right to read it; nothing else changes.</source>
        <translation>Quirn kann das Leserecht ergänzen; sonst ändert sich nichts.</translation>
    </message>
    <message>
        <source>Give Access</source>
        <translation>Zugriff erlauben</translation>
    </message>
    <message>
        <source>Whoever administers this computer can allow it in a terminal:</source>
        <translation>Wer diesen Computer verwaltet, kann es in einem Terminal erlauben:</translation>
    </message>
    <message>
        <source>Copy Command</source>
        <translation>Befehl kopieren</translation>
    </message>
</context>
<context>
    <name>AccessNotice</name>
    <message numerus="yes">
        <source>Quirn can&apos;t open %n Library folder(s)</source>
        <translation>
            <numerusform>Quirn kann %n Ordner der Bibliothek nicht öffnen</numerusform>
            <numerusform>Quirn kann %n Ordner der Bibliothek nicht öffnen</numerusform>
        </translation>
    </message>
    <message>
        <source>Give Access…</source>
        <translation>Zugriff erlauben&#xa0;…</translation>
    </message>
    <message>
        <source>Its photos and decisions are kept. Quirn shows which right is missing.</source>
        <translation>Fotos und Entscheidungen bleiben erhalten. Quirn zeigt, welches Recht fehlt.</translation>
    </message>
</context>
<context>
    <name>Adjustment</name>
    <message>
        <source>Exposure</source>
        <translation>Belichtung</translation>
    </message>
    <message>
        <source>Contrast</source>
        <translation>Kontrast</translation>
    </message>
    <message>
        <source>Highlights</source>
        <translation>Lichter</translation>
    </message>
    <message>
        <source>Shadows</source>
        <translation>Tiefen</translation>
    </message>
    <message>
        <source>Whites</source>
        <translation>Weiß</translation>
    </message>
    <message>
        <source>Blacks</source>
        <translation>Schwarz</translation>
    </message>
    <message>
        <source>Temp</source>
        <translation>Temperatur</translation>
    </message>
    <message>
        <source>Tint</source>
        <translation>Tonung</translation>
    </message>
    <message>
        <source>Vibrance</source>
        <translation>Dynamik</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>Sättigung</translation>
    </message>
    <message>
        <source>Texture</source>
        <translation>Struktur</translation>
    </message>
    <message>
        <source>Clarity</source>
        <translation>Klarheit</translation>
    </message>
    <message>
        <source>Dehaze</source>
        <translation>Dunst entfernen</translation>
    </message>
</context>
<context>
    <name>AlbumBar</name>
    <message>
        <source>Auto Edit All…</source>
        <translation>Alle automatisch bearbeiten&#xa0;…</translation>
    </message>
    <message>
        <source>Auto Edit every photo of the album, as the Edit panel&apos;s Auto does for one</source>
        <translation>Jedes Foto des Albums automatisch bearbeiten, wie „Auto-Bearbeitung“ ein einzelnes Foto</translation>
    </message>
    <message>
        <source>Open Book</source>
        <translation>Buch öffnen</translation>
    </message>
    <message>
        <source>Lay out the album as a photo book, and export it for Blurb</source>
        <translation>Das Album als Fotobuch gestalten und für Blurb exportieren</translation>
    </message>
</context>
<context>
    <name>AlbumMenu</name>
    <message>
        <source>Add to Album</source>
        <translation>Zum Album hinzufügen</translation>
    </message>
    <message>
        <source>New Album</source>
        <translation>Neues Album</translation>
    </message>
</context>
<context>
    <name>AlbumPlanner</name>
    <message numerus="yes">
        <source>Only %Ln strong photo(s) match the brief: %1</source>
        <translation>
            <numerusform>Nur %Ln gutes Foto passt zur Beschreibung: %1</numerusform>
            <numerusform>Nur %Ln gute Fotos passen zur Beschreibung: %1</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>the book has %Ln page(s) instead of %1.</source>
        <translation>
            <numerusform>Das Buch hat %Ln statt %1 Seiten.</numerusform>
            <numerusform>Das Buch hat %Ln statt %1 Seiten.</numerusform>
        </translation>
    </message>
    <message>
        <source>Blurb prints photo books of %1 pages or more: add photos or pages before ordering.</source>
        <translation>Blurb druckt Fotobücher ab %1 Seiten: Füge vor dem Bestellen Fotos oder Seiten hinzu.</translation>
    </message>
    <message numerus="yes">
        <source>%Ln more good photo(s) wait in the album, unplaced: drag them in, or pick layouts with more photos.</source>
        <translation>
            <numerusform>%Ln weiteres gutes Foto wartet im Album auf einen Platz: Zieh es hinein, oder wähle ein Layout mit mehr Fotos.</numerusform>
            <numerusform>%Ln weitere gute Fotos warten im Album auf einen Platz: Zieh sie hinein, oder wähle Layouts mit mehr Fotos.</numerusform>
        </translation>
    </message>
    <message>
        <source>No photos match the brief.</source>
        <translation>Zu dieser Beschreibung passen keine Fotos.</translation>
    </message>
    <message>
        <source>Undated</source>
        <translation>Ohne Datum</translation>
    </message>
    <message>
        <source>Event #%1</source>
        <translation>Ereignis %1</translation>
    </message>
    <message>
        <source>Blurb prints photo books of up to %1 pages: take photos out of the album before ordering.</source>
        <translation>Blurb druckt Fotobücher bis %1 Seiten: Nimm vor dem Bestellen Fotos aus dem Album.</translation>
    </message>
</context>
<context>
    <name>AlbumRow</name>
    <message numerus="yes">
        <source>%1: %Ln photo(s). Right-click to open its book, rename or delete.</source>
        <translation>
            <numerusform>%1: %Ln Foto. Rechtsklick: Buch öffnen, umbenennen oder löschen.</numerusform>
            <numerusform>%1: %Ln Fotos. Rechtsklick: Buch öffnen, umbenennen oder löschen.</numerusform>
        </translation>
    </message>
    <message>
        <source>Rename…</source>
        <translation>Umbenennen&#xa0;…</translation>
    </message>
    <message>
        <source>Delete Album…</source>
        <translation>Album löschen&#xa0;…</translation>
    </message>
    <message>
        <source>Open Book</source>
        <translation>Buch öffnen</translation>
    </message>
</context>
<context>
    <name>AlbumStore</name>
    <message>
        <source>The album doesn&apos;t exist any more</source>
        <translation>Das Album gibt es nicht mehr</translation>
    </message>
    <message>
        <source>The album&apos;s book can&apos;t be read; it stays as it is</source>
        <translation>Das Buch des Albums ist nicht lesbar; es bleibt, wie es ist</translation>
    </message>
    <message>
        <source>The album&apos;s description can&apos;t be read</source>
        <translation>Die Beschreibung des Albums ist nicht lesbar</translation>
    </message>
    <message>
        <source>A number in it is out of range</source>
        <translation>Eine Zahl darin ist ungültig</translation>
    </message>
    <message>
        <source>There is no former book</source>
        <translation>Es gibt kein früheres Buch</translation>
    </message>
</context>
<context>
    <name>AnalysisMark</name>
    <message>
        <source>Blue arrow: new photos came in since the last analysis</source>
        <translation>Blauer Pfeil: Seit der letzten Analyse sind neue Fotos dazugekommen</translation>
    </message>
    <message>
        <source>Orange star: all analyzed, but some photos don&apos;t have a final rating yet</source>
        <translation>Oranger Stern: Alles analysiert, aber einige Fotos haben noch keine endgültige Bewertung</translation>
    </message>
    <message>
        <source>Green check: every photo is analyzed and has its final rating</source>
        <translation>Grüner Haken: Jedes Foto ist analysiert und endgültig bewertet</translation>
    </message>
</context>
<context>
    <name>AnalysisStatus</name>
    <message>
        <source>Stop</source>
        <translation>Stoppen</translation>
    </message>
    <message numerus="yes">
        <source>Stop analyzing %1 and clear the queue (%n more folder(s))</source>
        <translation>
            <numerusform>Analyse von %1 stoppen und Warteschlange leeren (%n weiterer Ordner)</numerusform>
            <numerusform>Analyse von %1 stoppen und Warteschlange leeren (%n weitere Ordner)</numerusform>
        </translation>
    </message>
    <message>
        <source>Stop analyzing %1</source>
        <translation>Analyse von %1 stoppen</translation>
    </message>
    <message>
        <source>%1%</source>
        <translation>%1&#xa0;%</translation>
    </message>
    <message>
        <source>%1: %2</source>
        <translation>%1: %2</translation>
    </message>
    <message>
        <source>Then %1</source>
        <translation>Danach %1</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) can&apos;t be read: %1</source>
        <translation>
            <numerusform>%Ln Foto kann nicht gelesen werden: %1</numerusform>
            <numerusform>%Ln Fotos können nicht gelesen werden: %1</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>AnalyzeButton</name>
    <message>
        <source>Queued: analyzed after the folders before it, while you keep browsing</source>
        <translation>In der Warteschlange: wird nach den Ordnern davor analysiert, während du weiterarbeitest</translation>
    </message>
    <message>
        <source>Photos added to the folder or changed since the last analysis</source>
        <translation>Fotos, die seit der letzten Analyse dazugekommen sind oder sich geändert haben</translation>
    </message>
    <message>
        <source>Analyze this folder&apos;s photos</source>
        <translation>Die Fotos dieses Ordners analysieren</translation>
    </message>
    <message>
        <source>Analyze</source>
        <translation>Analysieren</translation>
    </message>
    <message numerus="yes">
        <source>%Ln new photo(s)</source>
        <translation>
            <numerusform>%Ln neues Foto</numerusform>
            <numerusform>%Ln neue Fotos</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s)</source>
        <translation>
            <numerusform>%Ln Foto</numerusform>
            <numerusform>%Ln Fotos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>AnalyzePrompt</name>
    <message>
        <source>Being analyzed…</source>
        <translation>Wird analysiert&#xa0;…</translation>
    </message>
    <message>
        <source>Waiting to be analyzed</source>
        <translation>Wartet auf die Analyse</translation>
    </message>
    <message>
        <source>Connect the drive to analyze these photos</source>
        <translation>Schließ das Laufwerk an, um diese Fotos zu analysieren</translation>
    </message>
    <message>
        <source>Analyze This Folder</source>
        <translation>Diesen Ordner analysieren</translation>
    </message>
    <message>
        <source>This photo can&apos;t be read</source>
        <translation>Dieses Foto lässt sich nicht lesen</translation>
    </message>
    <message>
        <source>Folder not found</source>
        <translation>Ordner nicht gefunden</translation>
    </message>
</context>
<context>
    <name>AngleDial</name>
    <message>
        <source>Angle</source>
        <translation>Winkel</translation>
    </message>
    <message>
        <source>Drag to turn the photo, double-click for straight</source>
        <translation>Ziehen dreht das Foto, Doppelklick stellt es gerade</translation>
    </message>
</context>
<context>
    <name>AnswerNote</name>
    <message>
        <source>Take this answer back and see the question again</source>
        <translation>Diese Antwort zurücknehmen und die Frage noch einmal sehen</translation>
    </message>
</context>
<context>
    <name>AppMenus</name>
    <message>
        <source>&amp;File</source>
        <translation>&amp;Datei</translation>
    </message>
    <message>
        <source>&amp;Edit</source>
        <translation>&amp;Bearbeiten</translation>
    </message>
    <message>
        <source>&amp;View</source>
        <translation>&amp;Ansicht</translation>
    </message>
    <message>
        <source>&amp;Cull</source>
        <translation>&amp;Sichten</translation>
    </message>
    <message>
        <source>&amp;Help</source>
        <translation>&amp;Hilfe</translation>
    </message>
</context>
<context>
    <name>AreaCard</name>
    <message>
        <source>Close</source>
        <translation>Schließen</translation>
    </message>
    <message>
        <source>Fewer Sliders</source>
        <translation>Weniger Regler</translation>
    </message>
    <message>
        <source>All %1 Sliders</source>
        <translation>Alle Regler: %1</translation>
    </message>
</context>
<context>
    <name>AreaEditing</name>
    <message>
        <source>Reset %1 %2</source>
        <translation>%1: %2 zurücksetzen</translation>
    </message>
    <message>
        <source>Reset %1</source>
        <translation>%1 zurücksetzen</translation>
    </message>
    <message>
        <source>Reset %1 Smart Filter</source>
        <translation>Smartfilter „%1“ zurücksetzen</translation>
    </message>
</context>
<context>
    <name>AreaIntentRow</name>
    <message>
        <source>Smart Filter</source>
        <translation>Smartfilter</translation>
    </message>
    <message>
        <source>%1 to the left, %2 to the right. The green mark is Quirn&apos;s pick for this photo: click it to go there.</source>
        <translation>%1 nach links, %2 nach rechts. Die grüne Marke ist Quirns Vorschlag für dieses Foto: Ein Klick führt dorthin.</translation>
    </message>
    <message>
        <source>%1 Smart Filter</source>
        <translation>Smartfilter „%1“</translation>
    </message>
    <message>
        <source>Quirn&apos;s pick</source>
        <translation>Quirns Vorschlag</translation>
    </message>
    <message>
        <source>The slider is at Quirn&apos;s pick for this photo</source>
        <translation>Der Regler steht auf Quirns Vorschlag für dieses Foto</translation>
    </message>
    <message>
        <source>Set the slider to Quirn&apos;s pick for this photo (or double-click the area)</source>
        <translation>Den Regler auf Quirns Vorschlag für dieses Foto stellen (oder den Bereich doppelklicken)</translation>
    </message>
    <message>
        <source>Quirn has nothing to change here.</source>
        <translation>Quirn hat hier nichts zu ändern.</translation>
    </message>
    <message>
        <source>Measuring…</source>
        <translation>Wird gemessen&#xa0;…</translation>
    </message>
</context>
<context>
    <name>AreaPicker</name>
    <message>
        <source>%1 Auto</source>
        <translation>%1 automatisch</translation>
    </message>
    <message>
        <source>click or drag ↔ to adjust, double-click to apply the recommendation</source>
        <translation>klicken oder ↔ ziehen zum Ändern, Doppelklick für die Empfehlung</translation>
    </message>
    <message>
        <source>%1 Smart Filter · %2 (recommended)</source>
        <translation>%1: Smartfilter · %2 (empfohlen)</translation>
    </message>
    <message>
        <source>Quirn has nothing to change here.</source>
        <translation>Hier hat Quirn nichts zu ändern.</translation>
    </message>
</context>
<context>
    <name>AreaTile</name>
    <message>
        <source>%1: point at it to see it on the photo, double-click for Quirn&apos;s pick</source>
        <translation>%1: Zeige darauf, um es im Foto zu sehen; Doppelklick für Quirns Vorschlag</translation>
    </message>
</context>
<context>
    <name>Areas</name>
    <message>
        <source>Show the subject Quirn found, in green on the photo.</source>
        <translation>Das von Quirn gefundene Motiv grün im Foto zeigen.</translation>
    </message>
    <message>
        <source>Show the background Quirn found, in green on the photo.</source>
        <translation>Den von Quirn gefundenen Hintergrund grün im Foto zeigen.</translation>
    </message>
    <message>
        <source>Show the sky Quirn found, in green on the photo.</source>
        <translation>Den von Quirn gefundenen Himmel grün im Foto zeigen.</translation>
    </message>
    <message>
        <source>Show the vegetation Quirn found, in green on the photo.</source>
        <translation>Die von Quirn gefundene Vegetation grün im Foto zeigen.</translation>
    </message>
    <message>
        <source>Show the people Quirn found, in green on the photo.</source>
        <translation>Die von Quirn gefundenen Personen grün im Foto zeigen.</translation>
    </message>
    <message>
        <source>Show the faces Quirn found, in green on the photo.</source>
        <translation>Die von Quirn gefundenen Gesichter grün im Foto zeigen.</translation>
    </message>
    <message>
        <source>Every subject slider in Full</source>
        <translation>Alle Regler dazu unter „Alles“</translation>
    </message>
    <message>
        <source>Every background slider in Full</source>
        <translation>Alle Regler dazu unter „Alles“</translation>
    </message>
    <message>
        <source>Every sky slider in Full</source>
        <translation>Alle Regler dazu unter „Alles“</translation>
    </message>
    <message>
        <source>Every vegetation slider in Full</source>
        <translation>Alle Regler dazu unter „Alles“</translation>
    </message>
    <message>
        <source>Every people slider in Full</source>
        <translation>Alle Regler dazu unter „Alles“</translation>
    </message>
    <message>
        <source>Skin, eyes, brows and lips in Full</source>
        <translation>Haut, Augen, Brauen und Lippen unter „Alles“</translation>
    </message>
</context>
<context>
    <name>AskAutoEdit</name>
    <message numerus="yes">
        <source>Auto Edit %Ln photo(s)?</source>
        <translation>
            <numerusform>%Ln Foto automatisch bearbeiten?</numerusform>
            <numerusform>%Ln Fotos automatisch bearbeiten?</numerusform>
        </translation>
    </message>
    <message>
        <source>Each photo gets Auto, as in the Edit panel: light and colour, and its sky, subject and people at Quirn&apos;s pick. Your own adjustments and crops stay; Remove Auto Edit takes it off again.</source>
        <translation>Jedes Foto bekommt die Auto-Bearbeitung: Licht und Farbe, dazu Himmel, Motiv und Personen so, wie Quirn es vorschlägt. Deine eigenen Anpassungen und Zuschnitte bleiben; „Auto-Bearbeitung entfernen“ nimmt sie zurück.</translation>
    </message>
    <message>
        <source>Each photo gets Auto, as in the Edit panel: light and colour, and its sky, subject and people at Quirn&apos;s pick. Your own adjustments and crops stay. The book and its PDF show them; turn on photo editing in Settings to see and adjust them in the photo view.</source>
        <translation>Jedes Foto bekommt die Auto-Bearbeitung: Licht und Farbe, dazu Himmel, Motiv und Personen so, wie Quirn es vorschlägt. Deine eigenen Anpassungen und Zuschnitte bleiben. Das Buch und sein PDF zeigen sie; schalte in den Einstellungen die Fotobearbeitung ein, um sie auch in der Fotoansicht zu sehen und anzupassen.</translation>
    </message>
    <message>
        <source>Auto Edit All Photos</source>
        <translation>Alle Fotos automatisch bearbeiten</translation>
    </message>
</context>
<context>
    <name>AskDialog</name>
    <message>
        <source>Don&apos;t ask again</source>
        <translation>Nicht mehr fragen</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
</context>
<context>
    <name>AspectMenu</name>
    <message>
        <source>Proportions of the crop</source>
        <translation>Seitenverhältnis des Zuschnitts</translation>
    </message>
</context>
<context>
    <name>AutoEdit</name>
    <message>
        <source>Auto Edit</source>
        <translation>Auto-Bearbeitung</translation>
    </message>
    <message>
        <source>%1 Smart Filter</source>
        <translation>Smartfilter „%1“</translation>
    </message>
</context>
<context>
    <name>AutoEditCard</name>
    <message>
        <source>Measuring…</source>
        <translation>Wird gemessen&#xa0;…</translation>
    </message>
    <message>
        <source>Auto Edit</source>
        <translation>Auto-Bearbeitung</translation>
    </message>
    <message>
        <source>Exposure, tones and colour set for the faces, with one strength slider</source>
        <translation>Belichtung, Tonwerte und Farbe nach den Gesichtern, mit einem Regler für die Stärke</translation>
    </message>
    <message>
        <source>Exposure, tones and colour set from the photo, with one strength slider</source>
        <translation>Belichtung, Tonwerte und Farbe nach dem Foto, mit einem Regler für die Stärke</translation>
    </message>
    <message>
        <source>Remove Auto Edit</source>
        <translation>Auto-Bearbeitung entfernen</translation>
    </message>
    <message>
        <source>Remove Auto Edit (your own slider changes stay)</source>
        <translation>Auto-Bearbeitung entfernen (deine eigenen Einstellungen bleiben)</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Stärke</translation>
    </message>
    <message>
        <source>Auto Strength</source>
        <translation>Auto-Stärke</translation>
    </message>
    <message>
        <source>Exposure and colour set for the faces.</source>
        <translation>Belichtung und Farbe nach den Gesichtern.</translation>
    </message>
    <message>
        <source>Exposure and colour set for the photo.</source>
        <translation>Belichtung und Farbe nach dem Foto.</translation>
    </message>
</context>
<context>
    <name>AutoFill</name>
    <message>
        <source>Looking through the Library…</source>
        <translation>Die Bibliothek wird durchsucht&#xa0;…</translation>
    </message>
    <message>
        <source>This album is still being worked on. Try again in a moment.</source>
        <translation>An diesem Album wird noch gearbeitet. Versuch es gleich noch einmal.</translation>
    </message>
    <message>
        <source>The book is laid out anew. The one before, with all that you changed in it, is kept.</source>
        <translation>Das Buch ist neu gestaltet. Das vorige ist mit allem, was du daran geändert hast, aufgehoben.</translation>
    </message>
</context>
<context>
    <name>BlackWhite</name>
    <message>
        <source>Auto</source>
        <translation>Auto</translation>
    </message>
    <message>
        <source>Quirn&apos;s mix for this photo: its colours pulled apart in grey, skin kept luminous, a sky darkened, the full range from black to white</source>
        <translation>Quirns Mischung für dieses Foto: Farben auch in Grau gut unterscheidbar, Haut leuchtend, Himmel dunkler, der volle Umfang von Schwarz bis Weiß</translation>
    </message>
    <message>
        <source>Neutral</source>
        <translation>Neutral</translation>
    </message>
    <message>
        <source>Every colour at its own brightness</source>
        <translation>Jede Farbe in ihrer eigenen Helligkeit</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rot</translation>
    </message>
    <message>
        <source>Like a red filter: dramatic skies, strong contrast</source>
        <translation>Wie ein Rotfilter: dramatischer Himmel, starker Kontrast</translation>
    </message>
    <message>
        <source>Orange</source>
        <translation>Orange</translation>
    </message>
    <message>
        <source>Like an orange filter: portraits and skin</source>
        <translation>Wie ein Orangefilter: Porträts und Haut</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Gelb</translation>
    </message>
    <message>
        <source>Like a yellow filter: gentle landscapes</source>
        <translation>Wie ein Gelbfilter: sanfte Landschaften</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Grün</translation>
    </message>
    <message>
        <source>Like a green filter: foliage, freckles</source>
        <translation>Wie ein Grünfilter: Laub, Sommersprossen</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blau</translation>
    </message>
    <message>
        <source>Like a blue filter: fog, moody</source>
        <translation>Wie ein Blaufilter: Nebel, stimmungsvoll</translation>
    </message>
    <message>
        <source>Aqua</source>
        <translation>Aquamarin</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Lila</translation>
    </message>
    <message>
        <source>Magenta</source>
        <translation>Magenta</translation>
    </message>
</context>
<context>
    <name>BlackWhiteSection</name>
    <message>
        <source>Black &amp; White</source>
        <translation>Schwarzweiß</translation>
    </message>
    <message>
        <source>Quirn&apos;s black &amp; white for this photo: its colours and areas pulled apart in grey (B)</source>
        <translation>Quirns Schwarzweiß für dieses Foto: Farben und Bereiche auch in Grau gut unterscheidbar (B)</translation>
    </message>
    <message>
        <source>Auto B&amp;W</source>
        <translation>Auto-SW</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Stärke</translation>
    </message>
    <message>
        <source>Black &amp; White Strength</source>
        <translation>Schwarzweißstärke</translation>
    </message>
    <message>
        <source>Mix</source>
        <translation>Mischung</translation>
    </message>
    <message>
        <source>Black &amp; White Mix</source>
        <translation>Schwarzweißmischung</translation>
    </message>
</context>
<context>
    <name>BookEditor</name>
    <message>
        <source>Photo book</source>
        <translation>Fotobuch</translation>
    </message>
    <message>
        <source>Use as Cover</source>
        <translation>Als Umschlag verwenden</translation>
    </message>
    <message>
        <source>Reset Crop</source>
        <translation>Zuschnitt zurücksetzen</translation>
    </message>
    <message>
        <source>Remove from Page</source>
        <translation>Von der Seite nehmen</translation>
    </message>
    <message>
        <source>Del</source>
        <translation>Entf</translation>
    </message>
</context>
<context>
    <name>BookExport</name>
    <message>
        <source>The cover photo couldn&apos;t be read (is its drive connected?).</source>
        <translation>Das Titelfoto konnte nicht gelesen werden (ist sein Laufwerk angeschlossen?).</translation>
    </message>
    <message>
        <source>Page %1: %2 couldn&apos;t be read (is its drive connected?).</source>
        <translation>Seite %1: %2 konnte nicht gelesen werden (ist das Laufwerk angeschlossen?).</translation>
    </message>
    <message>
        <source>The cover photo is damaged or no photo. Its place prints blank.</source>
        <translation>Das Titelfoto ist beschädigt oder kein Foto. Sein Platz bleibt leer.</translation>
    </message>
    <message>
        <source>Page %1: %2 is damaged or no photo. Its place prints blank.</source>
        <translation>Seite %1: %2 ist beschädigt oder kein Foto. Der Platz bleibt leer.</translation>
    </message>
    <message>
        <source>The cover photo prints without its edits.</source>
        <translation>Das Titelfoto wird ohne seine Bearbeitung gedruckt.</translation>
    </message>
    <message>
        <source>Page %1: %2 prints without its edits.</source>
        <translation>Seite %1: %2 wird ohne Bearbeitung gedruckt.</translation>
    </message>
    <message>
        <source>Page %1: %2 prints at %3 dpi and may look soft.</source>
        <translation>Seite %1: %2 wird mit %3 dpi gedruckt und kann unscharf wirken.</translation>
    </message>
    <message>
        <source>The cover photo prints at %1 dpi and may look soft.</source>
        <translation>Das Titelfoto wird mit %1 dpi gedruckt und kann unscharf wirken.</translation>
    </message>
    <message>
        <source>Page %1: a photo is no longer in the album. Its place prints blank.</source>
        <translation>Seite %1: Ein Foto ist nicht mehr im Album. Sein Platz bleibt leer.</translation>
    </message>
    <message>
        <source>The cover photo is no longer in the album. Its place prints blank.</source>
        <translation>Das Titelfoto ist nicht mehr im Album. Sein Platz bleibt leer.</translation>
    </message>
    <message>
        <source>The cover is narrower than its spine.</source>
        <translation>Der Umschlag ist schmaler als sein Rücken.</translation>
    </message>
    <message>
        <source>The cover photo prints without some of its edits.</source>
        <translation>Das Titelfoto wird ohne einen Teil seiner Bearbeitung gedruckt.</translation>
    </message>
    <message>
        <source>Page %1: %2 prints without some of its edits.</source>
        <translation>Seite %1: %2 wird ohne einen Teil seiner Bearbeitung gedruckt.</translation>
    </message>
</context>
<context>
    <name>BookHeader</name>
    <message>
        <source>Album</source>
        <translation>Album</translation>
    </message>
    <message>
        <source>Back to the album&apos;s photos</source>
        <translation>Zurück zu den Fotos des Albums</translation>
    </message>
    <message>
        <source>Title</source>
        <translation>Titel</translation>
    </message>
    <message>
        <source>The title printed on the cover</source>
        <translation>Der Titel, der auf dem Umschlag steht</translation>
    </message>
    <message numerus="yes">
        <source>%n photo(s)</source>
        <translation>
            <numerusform>%n Foto</numerusform>
            <numerusform>%n Fotos</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n page(s) · %1 of %2 photos placed</source>
        <translation>
            <numerusform>%n Seite · %1 von %2 Fotos platziert</numerusform>
            <numerusform>%n Seiten · %1 von %2 Fotos platziert</numerusform>
        </translation>
    </message>
    <message>
        <source>Photos</source>
        <translation>Fotos</translation>
    </message>
    <message>
        <source>Hide the album&apos;s photos</source>
        <translation>Die Fotos des Albums ausblenden</translation>
    </message>
    <message>
        <source>Show the album&apos;s photos, to drag onto the pages</source>
        <translation>Die Fotos des Albums zeigen, um sie auf die Seiten zu ziehen</translation>
    </message>
    <message>
        <source>Auto Edit</source>
        <translation>Auto-Bearbeitung</translation>
    </message>
    <message>
        <source>Auto Edit every photo of the album, as the Edit panel&apos;s Auto does for one</source>
        <translation>Jedes Foto des Albums automatisch bearbeiten, wie „Auto-Bearbeitung“ ein einzelnes Foto</translation>
    </message>
    <message>
        <source>Auto Edit All Photos…</source>
        <translation>Alle Fotos automatisch bearbeiten&#xa0;…</translation>
    </message>
    <message>
        <source>Remove Auto Edit from All Photos</source>
        <translation>Auto-Bearbeitung von allen Fotos entfernen</translation>
    </message>
    <message>
        <source>Edit Album…</source>
        <translation>Album bearbeiten&#xa0;…</translation>
    </message>
    <message>
        <source>Change the brief (people, dates, chapters, pages…): the album and its book follow, keeping what they can</source>
        <translation>Die Beschreibung ändern (Personen, Daten, Kapitel, Seiten&#xa0;…): Album und Buch folgen ihr und behalten, was sie können</translation>
    </message>
    <message>
        <source>Export for Blurb…</source>
        <translation>Für Blurb exportieren&#xa0;…</translation>
    </message>
    <message>
        <source>Show the panel</source>
        <translation>Das Seitenfeld einblenden</translation>
    </message>
</context>
<context>
    <name>BookModel</name>
    <message>
        <source>The book couldn&apos;t be saved: %1</source>
        <translation>Das Buch konnte nicht gespeichert werden: %1</translation>
    </message>
    <message numerus="yes">
        <source>Auto-editing %Ln photo(s)…</source>
        <translation>
            <numerusform>%Ln Foto wird automatisch bearbeitet&#xa0;…</numerusform>
            <numerusform>%Ln Fotos werden automatisch bearbeitet&#xa0;…</numerusform>
        </translation>
    </message>
    <message>
        <source>Auto-editing: %L1 of %L2 photos…</source>
        <translation>Automatische Bearbeitung: %L1 von %L2 Fotos&#xa0;…</translation>
    </message>
    <message numerus="yes">
        <source>Auto Edit applied to %Ln photo(s); %L1 couldn&apos;t be read (is their drive connected?).</source>
        <translation>
            <numerusform>Auto-Bearbeitung auf %Ln Foto angewendet; %L1 nicht lesbar (ist das Laufwerk angeschlossen?).</numerusform>
            <numerusform>Auto-Bearbeitung auf %Ln Fotos angewendet; %L1 nicht lesbar (ist das Laufwerk angeschlossen?).</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Auto Edit applied to %Ln photo(s). Your own adjustments and crops stay.</source>
        <translation>
            <numerusform>Auto-Bearbeitung auf %Ln Foto angewendet. Deine eigenen Anpassungen und Zuschnitte bleiben.</numerusform>
            <numerusform>Auto-Bearbeitung auf %Ln Fotos angewendet. Deine eigenen Anpassungen und Zuschnitte bleiben.</numerusform>
        </translation>
    </message>
    <message>
        <source>Removing Auto Edit…</source>
        <translation>Auto-Bearbeitung wird entfernt&#xa0;…</translation>
    </message>
    <message numerus="yes">
        <source>Auto Edit removed from %Ln photo(s).</source>
        <translation>
            <numerusform>Auto-Bearbeitung von %Ln Foto entfernt.</numerusform>
            <numerusform>Auto-Bearbeitung von %Ln Fotos entfernt.</numerusform>
        </translation>
    </message>
    <message>
        <source>Bringing back the former book…</source>
        <translation>Das frühere Buch wird zurückgeholt&#xa0;…</translation>
    </message>
    <message>
        <source>The former book is back. The one that was here is kept in its place.</source>
        <translation>Das frühere Buch ist wieder da. Das von eben ist stattdessen aufgehoben.</translation>
    </message>
    <message>
        <source>The former book couldn&apos;t be brought back: %1</source>
        <translation>Das frühere Buch konnte nicht zurückgeholt werden: %1</translation>
    </message>
</context>
<context>
    <name>BookPanel</name>
    <message>
        <source>Layout</source>
        <translation>Layout</translation>
    </message>
    <message>
        <source>The page and the photo&apos;s crop</source>
        <translation>Die Seite und der Zuschnitt des Fotos</translation>
    </message>
    <message>
        <source>Edit</source>
        <translation>Bearbeiten</translation>
    </message>
    <message>
        <source>Light, colour and areas of the selected photo</source>
        <translation>Licht, Farbe und Bereiche des ausgewählten Fotos</translation>
    </message>
    <message>
        <source>Hide the panel</source>
        <translation>Das Seitenfeld ausblenden</translation>
    </message>
    <message>
        <source>Page %1 opens the chapter with its title.</source>
        <translation>Seite %1 eröffnet das Kapitel mit seinem Titel.</translation>
    </message>
    <message>
        <source>Cover</source>
        <translation>Umschlag</translation>
    </message>
    <message>
        <source>The front, to the edges. Drop a photo here, or right-click one on a page.</source>
        <translation>Die Vorderseite, randabfallend. Zieh ein Foto hierher, oder klick eines auf einer Seite mit der rechten Taste an.</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Größe</translation>
    </message>
    <message>
        <source>Use as Cover</source>
        <translation>Als Umschlag verwenden</translation>
    </message>
    <message>
        <source>Bring Back the Former Book</source>
        <translation>Früheres Buch zurückholen</translation>
    </message>
    <message>
        <source>The book as it was before it was laid out anew, or pages were added or removed</source>
        <translation>Das Buch, wie es war, bevor es neu gestaltet wurde oder Seiten dazukamen oder wegfielen</translation>
    </message>
</context>
<context>
    <name>BookPrinting</name>
    <message>
        <source>Book</source>
        <translation>Buch</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>Exportieren</translation>
    </message>
    <message>
        <source>Pages exported to %1</source>
        <translation>Seiten exportiert als %1</translation>
    </message>
    <message>
        <source>Cover exported to %1</source>
        <translation>Umschlag exportiert als %1</translation>
    </message>
    <message>
        <source>The pages couldn&apos;t be exported.</source>
        <translation>Die Seiten konnten nicht exportiert werden.</translation>
    </message>
    <message>
        <source>The cover couldn&apos;t be exported.</source>
        <translation>Der Umschlag konnte nicht exportiert werden.</translation>
    </message>
    <message>
        <source>Stop exporting the book?</source>
        <translation>Export des Buchs abbrechen?</translation>
    </message>
    <message>
        <source>Its PDF isn&apos;t finished. If Quirn quits now, there is no new file.</source>
        <translation>Das PDF ist noch nicht fertig. Wird Quirn jetzt beendet, gibt es keine neue Datei.</translation>
    </message>
    <message>
        <source>Stop and Quit</source>
        <translation>Abbrechen und beenden</translation>
    </message>
</context>
<context>
    <name>BookSlot</name>
    <message>
        <source>Empty place</source>
        <translation>Leerer Platz</translation>
    </message>
</context>
<context>
    <name>Books</name>
    <message>
        <source>Airy</source>
        <translation>Luftig</translation>
    </message>
    <message>
        <source>Balanced</source>
        <translation>Ausgewogen</translation>
    </message>
    <message>
        <source>Full</source>
        <translation>Voll</translation>
    </message>
    <message>
        <source>Month</source>
        <translation>Monat</translation>
    </message>
    <message>
        <source>Event</source>
        <translation>Ereignis</translation>
    </message>
    <message>
        <source>A title page</source>
        <translation>Eine Titelseite</translation>
    </message>
    <message>
        <source>A caption on its first page</source>
        <translation>Eine Bildunterschrift auf der ersten Seite</translation>
    </message>
    <message>
        <source>Small Square, 7 × 7 in</source>
        <translation>Kleines Quadrat, 7 × 7 Zoll</translation>
    </message>
    <message>
        <source>Standard Landscape, 10 × 8 in</source>
        <translation>Querformat, 10 × 8 Zoll</translation>
    </message>
    <message>
        <source>Standard Portrait, 8 × 10 in</source>
        <translation>Hochformat, 8 × 10 Zoll</translation>
    </message>
    <message>
        <source>Large Landscape, 13 × 11 in</source>
        <translation>Großes Querformat, 13 × 11 Zoll</translation>
    </message>
    <message>
        <source>Large Square, 12 × 12 in</source>
        <translation>Großes Quadrat, 12 × 12 Zoll</translation>
    </message>
    <message>
        <source>Full Bleed</source>
        <translation>Randabfallend</translation>
    </message>
    <message>
        <source>Single</source>
        <translation>Einzeln</translation>
    </message>
    <message>
        <source>Two Side by Side</source>
        <translation>Zwei nebeneinander</translation>
    </message>
    <message>
        <source>Two Stacked</source>
        <translation>Zwei übereinander</translation>
    </message>
    <message>
        <source>Two Side by Side, to the Edges</source>
        <translation>Zwei nebeneinander, randabfallend</translation>
    </message>
    <message>
        <source>Two Stacked, to the Edges</source>
        <translation>Zwei übereinander, randabfallend</translation>
    </message>
    <message>
        <source>Three Columns</source>
        <translation>Drei Spalten</translation>
    </message>
    <message>
        <source>One Large, Two Below</source>
        <translation>Ein großes, zwei darunter</translation>
    </message>
    <message>
        <source>One Large, Two Beside</source>
        <translation>Ein großes, zwei daneben</translation>
    </message>
    <message>
        <source>Grid of Four</source>
        <translation>Vier im Raster</translation>
    </message>
    <message>
        <source>One Large, Three Below</source>
        <translation>Ein großes, drei darunter</translation>
    </message>
    <message>
        <source>Chapter Title</source>
        <translation>Kapiteltitel</translation>
    </message>
</context>
<context>
    <name>BriefForm</name>
    <message>
        <source>None</source>
        <translation>Keine</translation>
    </message>
</context>
<context>
    <name>BriefSheet</name>
    <message>
        <source>New Album</source>
        <translation>Neues Album</translation>
    </message>
    <message>
        <source>Edit Album</source>
        <translation>Album bearbeiten</translation>
    </message>
    <message>
        <source>Describe the book: Quirn picks the strongest photos (no near-duplicates, every event of the period told), in the order they were taken, and lays them out on the pages. You can change anything after.</source>
        <translation>Beschreibe das Buch: Quirn wählt die besten Fotos (keine fast gleichen, jedes Ereignis kommt vor), in der Reihenfolge der Aufnahme, und verteilt sie auf die Seiten. Danach kannst du alles ändern.</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Name</translation>
    </message>
    <message>
        <source>Who</source>
        <translation>Wer</translation>
    </message>
    <message>
        <source>Turn on People in the sidebar to pick the people this album is about.</source>
        <translation>Schalte in der Seitenleiste „Personen“ ein, um zu wählen, um wen es in diesem Album geht.</translation>
    </message>
    <message>
        <source>Search People</source>
        <translation>Personen suchen</translation>
    </message>
    <message>
        <source>Photos with</source>
        <translation>Fotos mit</translation>
    </message>
    <message>
        <source>Any of them</source>
        <translation>Mindestens eine Person</translation>
    </message>
    <message>
        <source>All of them together</source>
        <translation>Alle zusammen</translation>
    </message>
    <message>
        <source>When</source>
        <translation>Wann</translation>
    </message>
    <message>
        <source>Only photos taken between</source>
        <translation>Nur Fotos, aufgenommen zwischen</translation>
    </message>
    <message>
        <source>From %1</source>
        <translation>Von %1</translation>
    </message>
    <message>
        <source>To %1</source>
        <translation>Bis %1</translation>
    </message>
    <message>
        <source>Order</source>
        <translation>Reihenfolge</translation>
    </message>
    <message>
        <source>Oldest first</source>
        <translation>Älteste zuerst</translation>
    </message>
    <message>
        <source>Newest first</source>
        <translation>Neueste zuerst</translation>
    </message>
    <message>
        <source>Chapters</source>
        <translation>Kapitel</translation>
    </message>
    <message>
        <source>A chapter per</source>
        <translation>Ein Kapitel pro</translation>
    </message>
    <message>
        <source>Each opens with</source>
        <translation>Beginnt mit</translation>
    </message>
    <message>
        <source>An event: photos with no gap of 3 hours or more. Titles start as “Event #1”, “Event #2”…, yours to change in the book.</source>
        <translation>Ein Ereignis: Fotos ohne Pause von 3 Stunden oder mehr. Die Titel heißen zuerst „Ereignis 1“, „Ereignis 2“&#xa0;…; im Buch änderst du sie.</translation>
    </message>
    <message>
        <source>Titles start as the month (“October 2026”), yours to change in the book.</source>
        <translation>Die Titel nennen zuerst den Monat („Oktober 2026“); im Buch änderst du sie.</translation>
    </message>
    <message>
        <source>Book</source>
        <translation>Buch</translation>
    </message>
    <message numerus="yes">
        <source>%Ln page(s)</source>
        <translation>
            <numerusform>%Ln Seite</numerusform>
            <numerusform>%Ln Seiten</numerusform>
        </translation>
    </message>
    <message>
        <source>Fewer pages</source>
        <translation>Weniger Seiten</translation>
    </message>
    <message>
        <source>More pages</source>
        <translation>Mehr Seiten</translation>
    </message>
    <message>
        <source>Photos per page</source>
        <translation>Fotos pro Seite</translation>
    </message>
    <message numerus="yes">
        <source>About %Ln photo(s)</source>
        <translation>
            <numerusform>Etwa %Ln Foto</numerusform>
            <numerusform>Etwa %Ln Fotos</numerusform>
        </translation>
    </message>
    <message>
        <source>Choosing photos and laying out pages…</source>
        <translation>Fotos werden gewählt und auf Seiten verteilt&#xa0;…</translation>
    </message>
    <message>
        <source>Photos you added stay, and those already in the album stay while they fit the brief; the book is laid out again.</source>
        <translation>Fotos, die du hinzugefügt hast, bleiben; die anderen im Album bleiben, solange sie zur Beschreibung passen. Das Buch wird neu gestaltet.</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
    <message>
        <source>Create Album</source>
        <translation>Album anlegen</translation>
    </message>
    <message>
        <source>Update Album</source>
        <translation>Album aktualisieren</translation>
    </message>
    <message>
        <source>Give it a name, and choose who or when.</source>
        <translation>Gib ihm einen Namen, und wähle, wer oder wann.</translation>
    </message>
</context>
<context>
    <name>BurstFaceMatrix</name>
    <message>
        <source>Faces</source>
        <translation>Gesichter</translation>
    </message>
    <message>
        <source>Click to pick this shot</source>
        <translation>Klicken, um diese Aufnahme zu wählen</translation>
    </message>
    <message>
        <source>Click to open this shot</source>
        <translation>Klicken, um diese Aufnahme zu öffnen</translation>
    </message>
    <message>
        <source>Click to zoom on this person in every frame</source>
        <translation>Klicken, um diese Person in jeder Aufnahme groß zu sehen</translation>
    </message>
</context>
<context>
    <name>BurstFaces</name>
    <message>
        <source>Subject</source>
        <translation>Motiv</translation>
    </message>
    <message>
        <source>Person %1</source>
        <translation>Person %1</translation>
    </message>
    <message>
        <source>Not visible in this frame (turned away, hidden or out of the shot)</source>
        <translation>In dieser Aufnahme nicht zu sehen (abgewandt, verdeckt oder nicht im Bild)</translation>
    </message>
    <message>
        <source>Eyes: %1 · Focus: %2</source>
        <translation>Augen: %1 · Schärfe: %2</translation>
    </message>
    <message>
        <source>This photo can&apos;t be read</source>
        <translation>Dieses Foto lässt sich nicht lesen</translation>
    </message>
</context>
<context>
    <name>BurstLock</name>
    <message>
        <source>Unlock group</source>
        <translation>Gruppe lösen</translation>
    </message>
    <message>
        <source>Lock on group</source>
        <translation>Bei der Gruppe bleiben</translation>
    </message>
    <message>
        <source>Show every photo again</source>
        <translation>Wieder alle Fotos zeigen</translation>
    </message>
</context>
<context>
    <name>BurstPeople</name>
    <message>
        <source>not visible</source>
        <translation>nicht zu sehen</translation>
    </message>
    <message>
        <source>blinking</source>
        <translation>blinzelt</translation>
    </message>
    <message>
        <source>eyes half-closed</source>
        <translation>Augen halb geschlossen</translation>
    </message>
    <message>
        <source>out of focus</source>
        <translation>unscharf</translation>
    </message>
    <message>
        <source>a bit soft</source>
        <translation>etwas weich</translation>
    </message>
    <message>
        <source>#%1</source>
        <translation>Nr. %1</translation>
    </message>
    <message>
        <source>the subject</source>
        <translation>das Motiv</translation>
    </message>
    <message>
        <source>person %1</source>
        <translation>Person %1</translation>
    </message>
    <message numerus="yes">
        <source>%n frames have the subject visible, sharp and with open eyes: %1.</source>
        <translation>
            <numerusform>Auf %n Aufnahme ist das Motiv zu sehen, scharf und mit offenen Augen: %1.</numerusform>
            <numerusform>Auf %n Aufnahmen ist das Motiv zu sehen, scharf und mit offenen Augen: %1.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n frames have everyone visible, sharp and with open eyes: %1.</source>
        <translation>
            <numerusform>Auf %n Aufnahme sind alle zu sehen, scharf und mit offenen Augen: %1.</numerusform>
            <numerusform>Auf %n Aufnahmen sind alle zu sehen, scharf und mit offenen Augen: %1.</numerusform>
        </translation>
    </message>
    <message>
        <source>%1 is the only frame with the subject visible, sharp and with open eyes.</source>
        <translation>Nur auf %1 ist das Motiv zu sehen, scharf und mit offenen Augen.</translation>
    </message>
    <message>
        <source>%1 is the only frame with everyone visible, sharp and with open eyes.</source>
        <translation>Nur auf %1 sind alle zu sehen, scharf und mit offenen Augen.</translation>
    </message>
    <message>
        <source>%1: %2</source>
        <extracomment>A person and what is wrong with it, such as &quot;person 2: blinking&quot;</extracomment>
        <translation>%1: %2</translation>
    </message>
    <message numerus="yes">
        <source>%n more</source>
        <translation>
            <numerusform>%n weiteres</numerusform>
            <numerusform>%n weitere</numerusform>
        </translation>
    </message>
    <message>
        <source>No frame has the subject good. %1 has the fewest problems: %2.</source>
        <translation>Auf keiner Aufnahme ist das Motiv gut getroffen. %1 hat die wenigsten Mängel: %2.</translation>
    </message>
    <message>
        <source>No frame has everyone good. %1 has the fewest problems: %2.</source>
        <translation>Auf keiner Aufnahme sind alle gut getroffen. %1 hat die wenigsten Mängel: %2.</translation>
    </message>
</context>
<context>
    <name>Catalog</name>
    <message>
        <source>Adding %1…</source>
        <translation>%1 wird hinzugefügt&#xa0;…</translation>
    </message>
    <message>
        <source>Indexing %1: %2 photos</source>
        <translation>%1 wird erfasst: %2 Fotos</translation>
    </message>
    <message>
        <source>Reading previews in %1: %2 of %3</source>
        <translation>Vorschaubilder in %1 werden gelesen: %2 von %3</translation>
    </message>
    <message>
        <source>Drive</source>
        <translation>Laufwerk</translation>
    </message>
    <message>
        <source>No Date</source>
        <translation>Ohne Datum</translation>
    </message>
    <message>
        <source>Photos with no date</source>
        <translation>Fotos ohne Datum</translation>
    </message>
    <message numerus="yes">
        <source>Still looking for photos: %Ln found so far.</source>
        <translation>
            <numerusform>Fotos werden noch gesucht: bisher %Ln gefunden.</numerusform>
            <numerusform>Fotos werden noch gesucht: bisher %Ln gefunden.</numerusform>
        </translation>
    </message>
    <message>
        <source>Still looking for photos.</source>
        <translation>Fotos werden noch gesucht.</translation>
    </message>
    <message>
        <source>The Library&apos;s list of photos was damaged and is being made anew. Nothing else is lost.</source>
        <translation>Die Fotoliste der Bibliothek war beschädigt und wird neu erstellt. Sonst ist nichts verloren.</translation>
    </message>
    <message>
        <source>The drive “%1” isn&apos;t connected.</source>
        <translation>Das Laufwerk „%1“ ist nicht angeschlossen.</translation>
    </message>
    <message>
        <source>“%1” isn&apos;t there any more: it was moved, renamed or deleted. Add it where it is now, and its photos keep what you decided.</source>
        <translation>„%1“ ist nicht mehr da: Der Ordner wurde verschoben, umbenannt oder gelöscht. Füge ihn dort hinzu, wo er jetzt liegt, und seine Fotos behalten deine Entscheidungen.</translation>
    </message>
    <message>
        <source>You have no right to open “%1”.</source>
        <translation>Du darfst „%1“ nicht öffnen.</translation>
    </message>
</context>
<context>
    <name>CatalogPerson</name>
    <message>
        <source>Unknown</source>
        <translation>Unbekannt</translation>
    </message>
    <message>
        <source>Person %1</source>
        <translation>Person %1</translation>
    </message>
</context>
<context>
    <name>CatalogRootRow</name>
    <message numerus="yes">
        <source>%Ln photo(s)</source>
        <translation>
            <numerusform>%Ln Foto</numerusform>
            <numerusform>%Ln Fotos</numerusform>
        </translation>
    </message>
    <message>
        <source>Remove from the catalog (the photos stay where they are)</source>
        <translation>Aus dem Katalog entfernen (die Fotos bleiben, wo sie sind)</translation>
    </message>
</context>
<context>
    <name>CatalogSettings</name>
    <message>
        <source>Catalog</source>
        <translation>Katalog</translation>
    </message>
    <message>
        <source>No folders yet</source>
        <translation>Noch keine Ordner</translation>
    </message>
    <message>
        <source>Rescan</source>
        <translation>Erneut durchsuchen</translation>
    </message>
    <message>
        <source>Look for photos added, changed or removed since the last scan</source>
        <translation>Nach Fotos suchen, die seither dazugekommen, geändert oder verschwunden sind</translation>
    </message>
    <message>
        <source>Folders shown in the sidebar&apos;s Library, added with “%1” (Ctrl+O), with or without their subfolders; right-click a folder there to remove it. Indexing reads only file names, dates and the small previews inside each photo; nothing is moved or changed.</source>
        <translation>Ordner der Bibliothek in der Seitenleiste, hinzugefügt mit „%1“ (Strg+O), mit oder ohne ihre Unterordner; ein Rechtsklick auf einen Ordner dort entfernt ihn. Beim Erfassen werden nur Dateinamen, Daten und die kleinen Vorschaubilder in den Fotos gelesen; nichts wird verschoben oder geändert.</translation>
    </message>
</context>
<context>
    <name>CategoryBadge</name>
    <message>
        <source>Best photo of its group</source>
        <translation>Bestes Foto seiner Gruppe</translation>
    </message>
</context>
<context>
    <name>ChapterField</name>
    <message>
        <source>Chapter</source>
        <translation>Kapitel</translation>
    </message>
    <message>
        <source>Chapter title</source>
        <translation>Titel des Kapitels</translation>
    </message>
    <message>
        <source>Printed on the chapter&apos;s title page, or at the bottom of its first page</source>
        <translation>Steht auf der Titelseite des Kapitels oder unten auf seiner ersten Seite</translation>
    </message>
</context>
<context>
    <name>ColorGrade</name>
    <message>
        <source>Warm Highlights</source>
        <translation>Warme Lichter</translation>
    </message>
    <message>
        <source>Cool Shadows</source>
        <translation>Kühle Tiefen</translation>
    </message>
    <message>
        <source>Teal &amp; Orange</source>
        <translation>Teal &amp; Orange</translation>
    </message>
    <message>
        <source>Golden</source>
        <translation>Golden</translation>
    </message>
    <message>
        <source>Cinematic</source>
        <translation>Filmisch</translation>
    </message>
    <message>
        <source>Faded Film</source>
        <translation>Verblasster Film</translation>
    </message>
    <message>
        <source>Blue Hour</source>
        <translation>Blaue Stunde</translation>
    </message>
    <message>
        <source>Split Tone</source>
        <translation>Teiltonung</translation>
    </message>
    <message>
        <source>Sepia</source>
        <translation>Sepia</translation>
    </message>
    <message>
        <source>Selenium</source>
        <translation>Selen</translation>
    </message>
</context>
<context>
    <name>Commands</name>
    <message>
        <source>Add Folder to Library…</source>
        <translation>Ordner hinzufügen&#xa0;…</translation>
    </message>
    <message>
        <source>Import Folder…</source>
        <translation>Ordner importieren&#xa0;…</translation>
    </message>
    <message>
        <source>Settings…</source>
        <translation>Einstellungen&#xa0;…</translation>
    </message>
    <message>
        <source>Quit</source>
        <translation>Beenden</translation>
    </message>
    <message>
        <source>Undo %1</source>
        <translation>„%1“ rückgängig machen</translation>
    </message>
    <message>
        <source>Undo</source>
        <translation>Rückgängig</translation>
    </message>
    <message>
        <source>Redo %1</source>
        <translation>„%1“ wiederholen</translation>
    </message>
    <message>
        <source>Redo</source>
        <translation>Wiederholen</translation>
    </message>
    <message>
        <source>Show Suggestions</source>
        <translation>Vorschläge zeigen</translation>
    </message>
    <message>
        <source>Analyze New Photos</source>
        <translation>Neue Fotos analysieren</translation>
    </message>
    <message>
        <source>Re-analyze Everything</source>
        <translation>Alles neu analysieren</translation>
    </message>
    <message>
        <source>Clear All Flags</source>
        <translation>Alle Markierungen entfernen</translation>
    </message>
    <message>
        <source>Rotate Left</source>
        <translation>Nach links drehen</translation>
    </message>
    <message>
        <source>Rotate Right</source>
        <translation>Nach rechts drehen</translation>
    </message>
    <message>
        <source>Guided Review…</source>
        <translation>Geführte Durchsicht&#xa0;…</translation>
    </message>
    <message>
        <source>Confirm Suggested Ratings (%1)</source>
        <translation>Vorgeschlagene Bewertungen bestätigen (%1)</translation>
    </message>
    <message>
        <source>Reset to Suggested Ratings (%1)</source>
        <translation>Auf vorgeschlagene Bewertungen zurücksetzen (%1)</translation>
    </message>
    <message>
        <source>Write to Files for Lightroom…</source>
        <translation>Für Lightroom in die Dateien schreiben&#xa0;…</translation>
    </message>
    <message>
        <source>Read Metadata from Files…</source>
        <translation>Metadaten aus den Dateien lesen&#xa0;…</translation>
    </message>
    <message>
        <source>Copy Picks to Folder…</source>
        <translation>Angenommene Fotos in einen Ordner kopieren&#xa0;…</translation>
    </message>
    <message>
        <source>Move Rejects to _Rejected…</source>
        <translation>Abgelehnte Fotos nach _Rejected verschieben&#xa0;…</translation>
    </message>
    <message>
        <source>Keyboard Shortcuts</source>
        <translation>Tastaturkürzel</translation>
    </message>
    <message>
        <source>Welcome to Quirn…</source>
        <translation>Willkommen bei Quirn&#xa0;…</translation>
    </message>
    <message>
        <source>Inspector</source>
        <translation>Infospalte</translation>
    </message>
    <message>
        <source>Photo</source>
        <translation>Foto</translation>
    </message>
    <message>
        <source>One photo (Return)</source>
        <translation>Ein Foto (Eingabe)</translation>
    </message>
    <message>
        <source>Grid</source>
        <translation>Raster</translation>
    </message>
    <message>
        <source>Grid (Return from the photo)</source>
        <translation>Raster (Eingabe vom Foto aus)</translation>
    </message>
    <message>
        <source>Pick</source>
        <translation>Annehmen</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>Ablehnen</translation>
    </message>
    <message>
        <source>Unflag</source>
        <translation>Markierung aufheben</translation>
    </message>
    <message>
        <source>Rate and go to the next photo</source>
        <translation>Bewerten und weiter zum nächsten Foto</translation>
    </message>
    <message>
        <source>Clear the rating</source>
        <translation>Bewertung löschen</translation>
    </message>
    <message>
        <source>Accept the suggested rating</source>
        <translation>Vorgeschlagene Bewertung übernehmen</translation>
    </message>
    <message>
        <source>Filter</source>
        <translation>Filtern</translation>
    </message>
    <message>
        <source>Filter the photos</source>
        <translation>Die Fotos filtern</translation>
    </message>
    <message>
        <source>One per group</source>
        <translation>Eins je Gruppe</translation>
    </message>
    <message>
        <source>Show Faces</source>
        <translation>Gesichter zeigen</translation>
    </message>
    <message>
        <source>Outline detected faces with their eyes and smile values</source>
        <translation>Gefundene Gesichter umranden, mit Werten für Augen und Lächeln</translation>
    </message>
    <message>
        <source>Filmstrip</source>
        <translation>Filmstreifen</translation>
    </message>
    <message>
        <source>Show or hide the strip of photos under the photo</source>
        <translation>Den Streifen unter dem Foto zeigen oder verbergen</translation>
    </message>
    <message>
        <source>Only this group</source>
        <translation>Nur diese Gruppe</translation>
    </message>
    <message>
        <source>Zoom on faces</source>
        <translation>Auf Gesichter zoomen</translation>
    </message>
    <message>
        <source>Compare</source>
        <translation>Vergleichen</translation>
    </message>
    <message>
        <source>Similar shots side by side (C)</source>
        <translation>Ähnliche Aufnahmen nebeneinander (C)</translation>
    </message>
    <message>
        <source>Zoom</source>
        <translation>Zoom</translation>
    </message>
    <message>
        <source>Zoom to 100% on the main face in every shot, and back</source>
        <translation>Auf 100&#xa0;% zum Hauptgesicht in jeder Aufnahme und zurück</translation>
    </message>
    <message>
        <source>Next Face</source>
        <translation>Nächstes Gesicht</translation>
    </message>
    <message>
        <source>Zoom on the next person, in every shot</source>
        <translation>Die nächste Person in jeder Aufnahme groß zeigen</translation>
    </message>
    <message>
        <source>All Faces</source>
        <translation>Alle Gesichter</translation>
    </message>
    <message>
        <source>Show the faces full height, a row per shot</source>
        <translation>Die Gesichter in voller Höhe zeigen, eine Zeile je Aufnahme</translation>
    </message>
    <message>
        <source>Previous Period</source>
        <translation>Voriger Zeitraum</translation>
    </message>
    <message>
        <source>Next Period</source>
        <translation>Nächster Zeitraum</translation>
    </message>
    <message>
        <source>Flow</source>
        <translation>Zeitleiste</translation>
    </message>
    <message>
        <source>Flow through time (Return from the photo)</source>
        <translation>Die Fotos entlang der Zeit (Eingabetaste vom Foto aus)</translation>
    </message>
    <message>
        <source>Subfolders</source>
        <translation>Unterordner</translation>
    </message>
    <message>
        <source>Include the photos of every subfolder (from the Library), each kept with its own folder&apos;s decisions and analysis</source>
        <translation>Auch die Fotos aller Unterordner zeigen (aus der Bibliothek), jedes mit den Entscheidungen und der Analyse seines eigenen Ordners</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>Zuschneiden</translation>
    </message>
    <message>
        <source>Black &amp; White</source>
        <translation>Schwarzweiß</translation>
    </message>
    <message>
        <source>Copy Edit Settings</source>
        <translation>Bearbeitung kopieren</translation>
    </message>
    <message>
        <source>Paste Edit Settings</source>
        <translation>Bearbeitung einfügen</translation>
    </message>
    <message>
        <source>Paste Edit Settings to Similar Shots</source>
        <translation>Bearbeitung in ähnliche Aufnahmen einfügen</translation>
    </message>
    <message>
        <source>Duplicates</source>
        <translation>Duplikate</translation>
    </message>
    <message>
        <source>Find copies and other versions of the same photos across the Library</source>
        <translation>Kopien und andere Fassungen derselben Fotos in der ganzen Bibliothek finden</translation>
    </message>
    <message>
        <source>Show Original</source>
        <translation>Original zeigen</translation>
    </message>
</context>
<context>
    <name>Compare</name>
    <message>
        <source>Compare</source>
        <translation>Vergleichen</translation>
    </message>
    <message>
        <source>No similar shots to compare with</source>
        <translation>Keine ähnlichen Aufnahmen zum Vergleichen</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Schließen</translation>
    </message>
    <message>
        <source>Close the photo</source>
        <translation>Das Foto schließen</translation>
    </message>
</context>
<context>
    <name>ComparePanel</name>
    <message>
        <source>Hide</source>
        <translation>Ausblenden</translation>
    </message>
    <message>
        <source>Compare</source>
        <translation>Vergleichen</translation>
    </message>
    <message>
        <source>Photos you&apos;ve already rated, here or elsewhere in your Library, that look like this one</source>
        <translation>Fotos, die du schon bewertet hast, hier oder anderswo in deiner Bibliothek, und die diesem ähneln</translation>
    </message>
</context>
<context>
    <name>CopyPasteMenu</name>
    <message>
        <source>Copy and paste settings</source>
        <translation>Einstellungen kopieren und einfügen</translation>
    </message>
    <message>
        <source>Copy Settings</source>
        <translation>Einstellungen kopieren</translation>
    </message>
    <message>
        <source>Paste Settings</source>
        <translation>Einstellungen einfügen</translation>
    </message>
    <message>
        <source>Paste to Similar Shots</source>
        <translation>In ähnliche Aufnahmen einfügen</translation>
    </message>
    <message>
        <source>Reset Crop</source>
        <translation>Zuschnitt zurücksetzen</translation>
    </message>
</context>
<context>
    <name>CopyPasteSection</name>
    <message>
        <source>Settings</source>
        <translation>Einstellungen</translation>
    </message>
    <message>
        <source>Copy</source>
        <translation>Kopieren</translation>
    </message>
    <message>
        <source>Copy this edit&apos;s light, colour and presence</source>
        <translation>Licht, Farbe und Präsenz dieser Bearbeitung kopieren</translation>
    </message>
    <message>
        <source>Paste</source>
        <translation>Einfügen</translation>
    </message>
    <message>
        <source>Paste the copied settings here. The crop isn&apos;t pasted.</source>
        <translation>Die kopierten Einstellungen hier einfügen. Der Zuschnitt gehört nicht dazu.</translation>
    </message>
    <message>
        <source>The copied settings on the rest of this burst. Auto is measured again on each photo.</source>
        <translation>Die kopierten Einstellungen für den Rest dieser Serie. Auto wird bei jedem Foto neu gemessen.</translation>
    </message>
</context>
<context>
    <name>CoverPreview</name>
    <message>
        <source>Cover</source>
        <translation>Umschlag</translation>
    </message>
</context>
<context>
    <name>CropBar</name>
    <message>
        <source>Upright</source>
        <translation>Upright</translation>
    </message>
    <message>
        <source>No clear vertical lines to straighten in this photo</source>
        <translation>In diesem Foto gibt es keine deutlichen Senkrechten</translation>
    </message>
    <message>
        <source>Straighten</source>
        <translation>Gerade richten</translation>
    </message>
    <message>
        <source>Reset Crop</source>
        <translation>Zuschnitt zurücksetzen</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Fertig</translation>
    </message>
    <message>
        <source>Remove Upright</source>
        <translation>Upright entfernen</translation>
    </message>
</context>
<context>
    <name>CropButton</name>
    <message>
        <source>Crop and straighten on the photo (R). Return or Esc when done.</source>
        <translation>Im Foto zuschneiden und gerade richten (R). Fertig mit Eingabe oder Esc.</translation>
    </message>
</context>
<context>
    <name>CropEditing</name>
    <message>
        <source>Edit</source>
        <translation>Bearbeiten</translation>
    </message>
    <message>
        <source>Original</source>
        <translation>Original</translation>
    </message>
    <message>
        <source>Free</source>
        <translation>Frei</translation>
    </message>
    <message>
        <source>Reset Crop</source>
        <translation>Zuschnitt zurücksetzen</translation>
    </message>
    <message>
        <source>Auto Angle</source>
        <translation>Auto-Winkel</translation>
    </message>
    <message>
        <source>Straighten</source>
        <translation>Gerade richten</translation>
    </message>
    <message>
        <source>Auto Crop</source>
        <translation>Auto-Zuschnitt</translation>
    </message>
    <message>
        <source>Remove Auto Crop</source>
        <translation>Auto-Zuschnitt entfernen</translation>
    </message>
    <message>
        <source>Remove Auto Angle</source>
        <translation>Auto-Winkel entfernen</translation>
    </message>
    <message>
        <source>Upright</source>
        <translation>Upright</translation>
    </message>
    <message>
        <source>Remove Upright</source>
        <translation>Upright entfernen</translation>
    </message>
    <message>
        <source>Crop Aspect</source>
        <translation>Seitenverhältnis</translation>
    </message>
</context>
<context>
    <name>CropEditor</name>
    <message>
        <source>Crop</source>
        <translation>Zuschnitt</translation>
    </message>
    <message>
        <source>Drag to choose the part of the photo the page shows</source>
        <translation>Ziehen, um den Teil des Fotos zu wählen, den die Seite zeigt</translation>
    </message>
    <message>
        <source>Zoom</source>
        <translation>Zoom</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Zurücksetzen</translation>
    </message>
    <message>
        <source>Remove from Page</source>
        <translation>Von der Seite nehmen</translation>
    </message>
    <message>
        <source>Del</source>
        <translation>Entf</translation>
    </message>
</context>
<context>
    <name>CropFrame</name>
    <message>
        <source>Crop</source>
        <translation>Zuschneiden</translation>
    </message>
</context>
<context>
    <name>CropSection</name>
    <message>
        <source>Crop &amp; Straighten</source>
        <translation>Zuschneiden &amp; gerade richten</translation>
    </message>
    <message>
        <source>Crop Tool</source>
        <translation>Zuschneiden</translation>
    </message>
    <message>
        <source>Angle</source>
        <translation>Winkel</translation>
    </message>
    <message>
        <source>Straighten</source>
        <translation>Gerade richten</translation>
    </message>
    <message>
        <source>Upright</source>
        <translation>Upright</translation>
    </message>
    <message>
        <source>No clear vertical lines to straighten in this photo</source>
        <translation>In diesem Foto gibt es keine deutlichen Senkrechten</translation>
    </message>
    <message>
        <source>Reset Crop</source>
        <translation>Zurücksetzen</translation>
    </message>
    <message>
        <source>Remove Upright</source>
        <translation>Upright entfernen</translation>
    </message>
</context>
<context>
    <name>CullTab</name>
    <message>
        <source>Best Pick</source>
        <translation>Beste Aufnahme</translation>
    </message>
    <message>
        <source>Open the best photo of these similar shots</source>
        <translation>Das beste Foto dieser ähnlichen Aufnahmen öffnen</translation>
    </message>
    <message>
        <source>Why it&apos;s the best</source>
        <translation>Warum sie die beste ist</translation>
    </message>
    <message>
        <source>Why</source>
        <translation>Warum</translation>
    </message>
    <message>
        <source>Overall</source>
        <translation>Gesamtwertung</translation>
    </message>
    <message>
        <source>Score details</source>
        <translation>Wertung im Einzelnen</translation>
    </message>
</context>
<context>
    <name>CurrentEdit</name>
    <message>
        <source>Edit</source>
        <translation>Bearbeiten</translation>
    </message>
    <message>
        <source>Reset Edit</source>
        <translation>Bearbeitung zurücksetzen</translation>
    </message>
</context>
<context>
    <name>DateFlow</name>
    <message>
        <source>Undated</source>
        <translation>Ohne Datum</translation>
    </message>
</context>
<context>
    <name>DateFooter</name>
    <message>
        <source>No capture date</source>
        <translation>Kein Aufnahmedatum</translation>
    </message>
</context>
<context>
    <name>DateTreeRows</name>
    <message numerus="yes">
        <source>%1: %Ln photo(s)</source>
        <translation>
            <numerusform>%1: %Ln Foto</numerusform>
            <numerusform>%1: %Ln Fotos</numerusform>
        </translation>
    </message>
    <message>
        <source>Add folders to the Library to browse their photos by date.</source>
        <translation>Füge der Bibliothek Ordner hinzu, um deren Fotos nach Datum zu durchsuchen.</translation>
    </message>
</context>
<context>
    <name>DayPicker</name>
    <message>
        <source>A month earlier</source>
        <translation>Einen Monat früher</translation>
    </message>
    <message>
        <source>A month later</source>
        <translation>Einen Monat später</translation>
    </message>
    <message>
        <source>A year earlier</source>
        <translation>Ein Jahr früher</translation>
    </message>
    <message>
        <source>A year later</source>
        <translation>Ein Jahr später</translation>
    </message>
</context>
<context>
    <name>DecisionBar</name>
    <message>
        <source>auto</source>
        <translation>automatisch</translation>
    </message>
    <message>
        <source>Rated by Quirn from the scores. Press V to accept it, or 1–5 to set your own.</source>
        <translation>Von Quirn nach den Wertungen vergeben. V übernimmt sie, 1–5 setzt deine eigene.</translation>
    </message>
    <message>
        <source>Rating (1–5, 0 clears)</source>
        <translation>Bewertung (1–5, 0 löscht)</translation>
    </message>
</context>
<context>
    <name>DecisionChanges</name>
    <message numerus="yes">
        <source>%Ln change(s) couldn&apos;t be stored and were taken back: %1</source>
        <translation>
            <numerusform>%Ln Änderung ließ sich nicht speichern und wurde zurückgenommen: %1</numerusform>
            <numerusform>%Ln Änderungen ließen sich nicht speichern und wurden zurückgenommen: %1</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>Decisions</name>
    <message>
        <source>Unflag</source>
        <translation>Markierung aufheben</translation>
    </message>
    <message>
        <source>Pick</source>
        <translation>Annehmen</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>Ablehnen</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Bewertung</translation>
    </message>
    <message>
        <source>Clear Rating</source>
        <translation>Bewertung löschen</translation>
    </message>
    <message>
        <source>Clear All Flags</source>
        <translation>Alle Markierungen entfernen</translation>
    </message>
</context>
<context>
    <name>DepthRow</name>
    <message>
        <source>Depth</source>
        <translation>Tiefe</translation>
    </message>
    <message>
        <source>Brings out form and texture in each region, bright or dark, without halos: what gives black &amp; white its depth</source>
        <translation>Arbeitet Form und Struktur in jedem Bereich heraus, ob hell oder dunkel, ohne Säume: Das gibt Schwarzweiß seine Tiefe</translation>
    </message>
</context>
<context>
    <name>DetailArea</name>
    <message>
        <source>Add a folder of photos to start culling</source>
        <translation>Füge einen Ordner mit Fotos hinzu, um loszulegen</translation>
    </message>
    <message>
        <source>Photos are analyzed on this computer. Nothing is uploaded.</source>
        <translation>Die Fotos werden auf diesem Computer analysiert. Nichts wird hochgeladen.</translation>
    </message>
    <message>
        <source>Choose a folder or a date in the Library</source>
        <translation>Wähle in der Bibliothek einen Ordner oder ein Datum</translation>
    </message>
    <message numerus="yes">
        <source>It holds %Ln photo(s).</source>
        <translation>
            <numerusform>Sie enthält %Ln Foto.</numerusform>
            <numerusform>Sie enthält %Ln Fotos.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>DuplicateFinder</name>
    <message numerus="yes">
        <source>Comparing %Ln photo(s)…</source>
        <translation>
            <numerusform>%Ln Foto wird verglichen&#xa0;…</numerusform>
            <numerusform>%Ln Fotos werden verglichen&#xa0;…</numerusform>
        </translation>
    </message>
    <message>
        <source>Looking for retouched versions…</source>
        <translation>Retuschierte Fassungen werden gesucht&#xa0;…</translation>
    </message>
    <message numerus="yes">
        <source>Fingerprinting %Ln photo(s)…</source>
        <translation>
            <numerusform>Fingerabdruck von %Ln Foto wird erstellt&#xa0;…</numerusform>
            <numerusform>Fingerabdrücke von %Ln Fotos werden erstellt&#xa0;…</numerusform>
        </translation>
    </message>
    <message>
        <source>Looking closer at %1 possible copies…</source>
        <translation>%1 mögliche Kopien werden genauer angesehen&#xa0;…</translation>
    </message>
</context>
<context>
    <name>DuplicateRows</name>
    <message>
        <source>Identical copies</source>
        <translation>Identische Kopien</translation>
    </message>
    <message>
        <source>Same photo, other sizes or quality</source>
        <translation>Dasselbe Foto, andere Größe oder Qualität</translation>
    </message>
    <message>
        <source>Retouched or cropped versions</source>
        <translation>Retuschierte oder beschnittene Fassungen</translation>
    </message>
    <message>
        <source>This is the camera&apos;s own file: the others were made from it.</source>
        <translation>Das ist die Originaldatei der Kamera: Die anderen wurden daraus gemacht.</translation>
    </message>
    <message>
        <source>No other copy has all of your work on this photo: stars, flags, edits, albums.</source>
        <translation>Keine andere Kopie hat alles, was du an diesem Foto gemacht hast: Sterne, Markierungen, Bearbeitungen, Alben.</translation>
    </message>
</context>
<context>
    <name>DuplicatesHeader</name>
    <message>
        <source>Back to the photos</source>
        <translation>Zurück zu den Fotos</translation>
    </message>
    <message>
        <source>Duplicates</source>
        <translation>Duplikate</translation>
    </message>
    <message>
        <source>%1 catalogued photos compared in %2 s · retouched versions among the %3 analyzed</source>
        <translation>%1 katalogisierte Fotos in %2 s verglichen · retuschierte Fassungen unter den %3 analysierten</translation>
    </message>
    <message>
        <source>Duplicates (%1)</source>
        <translation>Duplikate (%1)</translation>
    </message>
    <message>
        <source>Retouched (%1)</source>
        <translation>Retuschiert (%1)</translation>
    </message>
    <message>
        <source>Search Again</source>
        <translation>Erneut suchen</translation>
    </message>
</context>
<context>
    <name>DuplicatesModel</name>
    <message>
        <source>Looking for duplicates…</source>
        <translation>Duplikate werden gesucht&#xa0;…</translation>
    </message>
</context>
<context>
    <name>DuplicatesView</name>
    <message>
        <source>Duplicates</source>
        <translation>Duplikate</translation>
    </message>
    <message>
        <source>No retouched or cropped versions found</source>
        <translation>Keine retuschierten oder beschnittenen Fassungen gefunden</translation>
    </message>
    <message>
        <source>No duplicates in the catalog</source>
        <translation>Keine Duplikate im Katalog</translation>
    </message>
    <message>
        <source>Only analyzed photos are compared for these.</source>
        <translation>Dafür werden nur analysierte Fotos verglichen.</translation>
    </message>
    <message>
        <source>Add folders to the Library to include them.</source>
        <translation>Füge der Bibliothek Ordner hinzu, um sie einzubeziehen.</translation>
    </message>
    <message>
        <source>The same picture, cropped or retouched: often both are worth keeping. Remove the ones you don&apos;t need.</source>
        <translation>Dasselbe Bild, beschnitten oder retuschiert: Oft lohnt es sich, beide zu behalten. Entferne die, die du nicht brauchst.</translation>
    </message>
    <message>
        <source>The Library can&apos;t be read now</source>
        <translation>Die Bibliothek kann gerade nicht gelesen werden</translation>
    </message>
    <message>
        <source>Search again in a moment.</source>
        <translation>Such in einem Moment noch einmal.</translation>
    </message>
</context>
<context>
    <name>EditChip</name>
    <message>
        <source>Remove %1</source>
        <translation>%1 entfernen</translation>
    </message>
</context>
<context>
    <name>EditClipboard</name>
    <message>
        <source>Edit</source>
        <translation>Bearbeiten</translation>
    </message>
    <message>
        <source>Paste Edit</source>
        <translation>Bearbeitung einfügen</translation>
    </message>
    <message numerus="yes">
        <source>Paste Edit to %Ln Photos</source>
        <translation>
            <numerusform>Bearbeitung in %Ln Foto einfügen</numerusform>
            <numerusform>Bearbeitung in %Ln Fotos einfügen</numerusform>
        </translation>
    </message>
    <message>
        <source>Paste to the Similar Shot</source>
        <translation>In die ähnliche Aufnahme einfügen</translation>
    </message>
    <message numerus="yes">
        <source>Paste to %Ln Similar Shots</source>
        <translation>
            <numerusform>In %Ln ähnliche Aufnahme einfügen</numerusform>
            <numerusform>In %Ln ähnliche Aufnahmen einfügen</numerusform>
        </translation>
    </message>
    <message>
        <source>Edit copied</source>
        <translation>Bearbeitung kopiert</translation>
    </message>
    <message numerus="yes">
        <source>Edit pasted to %Ln photo(s)</source>
        <translation>
            <numerusform>Bearbeitung in %Ln Foto eingefügt</numerusform>
            <numerusform>Bearbeitung in %Ln Fotos eingefügt</numerusform>
        </translation>
    </message>
    <message>
        <source>Some photos are still being read. Paste the edit once more in a moment.</source>
        <translation>Einige Fotos werden noch gelesen. Füge die Bearbeitung gleich noch einmal ein.</translation>
    </message>
</context>
<context>
    <name>EditHead</name>
    <message>
        <source>Quick</source>
        <translation>Schnell</translation>
    </message>
    <message>
        <source>Quick: a few sliders and the areas. Full: every slider. Both change the same edit.</source>
        <translation>Schnell: wenige Regler und die Bereiche. Alles: jeder Regler. Beide ändern dieselbe Bearbeitung.</translation>
    </message>
    <message>
        <source>Full</source>
        <translation>Alles</translation>
    </message>
    <message>
        <source>Original</source>
        <translation>Original</translation>
    </message>
    <message>
        <source>Showing the original: click for the edit; hold H to compare</source>
        <translation>Das Original ist zu sehen: Klick für die Bearbeitung, H halten zum Vergleichen</translation>
    </message>
    <message>
        <source>Hold H to see the original; release for the edit</source>
        <translation>H halten zeigt das Original, loslassen die Bearbeitung</translation>
    </message>
    <message>
        <source>Reset Edit</source>
        <translation>Bearbeitung zurücksetzen</translation>
    </message>
    <message>
        <source>Remove the whole edit</source>
        <translation>Die ganze Bearbeitung entfernen</translation>
    </message>
</context>
<context>
    <name>EditRow</name>
    <message>
        <source>Click to type a value</source>
        <translation>Klicken, um einen Wert einzugeben</translation>
    </message>
    <message>
        <source>Double-click to reset</source>
        <translation>Doppelklick setzt zurück</translation>
    </message>
</context>
<context>
    <name>EditSection</name>
    <message>
        <source>%1, changed</source>
        <translation>%1, geändert</translation>
    </message>
    <message>
        <source>Reset %1</source>
        <translation>%1 zurücksetzen</translation>
    </message>
    <message>
        <source>Show on the photo</source>
        <translation>Im Foto zeigen</translation>
    </message>
</context>
<context>
    <name>EditStorage</name>
    <message>
        <source>the folder can&apos;t be reached</source>
        <translation>der Ordner ist nicht erreichbar</translation>
    </message>
</context>
<context>
    <name>EditSuggestions</name>
    <message>
        <source>Black &amp; White</source>
        <translation>Schwarzweiß</translation>
    </message>
</context>
<context>
    <name>EditTab</name>
    <message>
        <source>Turn on photo editing to adjust light, colour and the areas of each photo, as in the photo view.</source>
        <translation>Schalte die Fotobearbeitung ein, um Licht, Farbe und die Bereiche jedes Fotos anzupassen, wie in der Fotoansicht.</translation>
    </message>
    <message>
        <source>Select a photo on a page to edit it.</source>
        <translation>Wähle ein Foto auf einer Seite aus, um es zu bearbeiten.</translation>
    </message>
    <message>
        <source>This photo isn&apos;t among the album&apos;s photos shown yet: try again in a moment.</source>
        <translation>Dieses Foto ist noch nicht unter den gezeigten Fotos des Albums: Versuch es gleich noch einmal.</translation>
    </message>
    <message>
        <source>Turn On Photo Editing</source>
        <translation>Fotobearbeitung einschalten</translation>
    </message>
</context>
<context>
    <name>EmptyBook</name>
    <message>
        <source>This book can&apos;t be read</source>
        <translation>Dieses Buch kann nicht gelesen werden</translation>
    </message>
    <message>
        <source>No pages yet</source>
        <translation>Noch keine Seiten</translation>
    </message>
    <message>
        <source>Let Quirn choose the photos and lay out the book from a brief, then change what you like.</source>
        <translation>Lass Quirn nach einer Beschreibung die Fotos wählen und das Buch gestalten, und ändere dann, was du möchtest.</translation>
    </message>
    <message>
        <source>Edit Album…</source>
        <translation>Album bearbeiten&#xa0;…</translation>
    </message>
</context>
<context>
    <name>EngineRunner</name>
    <message>
        <source>Restarting…</source>
        <translation>Beginnt neu&#xa0;…</translation>
    </message>
    <message>
        <source>Stopping…</source>
        <translation>Wird gestoppt&#xa0;…</translation>
    </message>
    <message>
        <source>Starting…</source>
        <translation>Beginnt&#xa0;…</translation>
    </message>
    <message>
        <source>Up to date</source>
        <translation>Auf dem neuesten Stand</translation>
    </message>
    <message numerus="yes">
        <source>Re-analyzing %Ln photo(s) with improved scoring</source>
        <translation>
            <numerusform>%Ln Foto wird mit besserer Bewertung neu analysiert</numerusform>
            <numerusform>%Ln Fotos werden mit besserer Bewertung neu analysiert</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Analyzing %Ln photo(s)</source>
        <translation>
            <numerusform>%Ln Foto wird analysiert</numerusform>
            <numerusform>%Ln Fotos werden analysiert</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) can&apos;t be read</source>
        <translation>
            <numerusform>%Ln Foto kann nicht gelesen werden</numerusform>
            <numerusform>%Ln Fotos können nicht gelesen werden</numerusform>
        </translation>
    </message>
    <message>
        <source>Stopped</source>
        <translation>Gestoppt</translation>
    </message>
    <message>
        <source>%1/%2 · %3 photos/s</source>
        <translation>%1/%2 · %3 Fotos/s</translation>
    </message>
</context>
<context>
    <name>Explainer</name>
    <message>
        <source>Sharpest shot in this group</source>
        <translation>Schärfste Aufnahme dieser Gruppe</translation>
    </message>
    <message>
        <source>it&apos;s sharp</source>
        <translation>es ist scharf</translation>
    </message>
    <message>
        <source>the focus is a bit soft</source>
        <translation>der Fokus ist etwas weich</translation>
    </message>
    <message>
        <source>sharper focus</source>
        <translation>einen schärferen Fokus</translation>
    </message>
    <message>
        <source>Most open eyes</source>
        <translation>Die offensten Augen</translation>
    </message>
    <message>
        <source>everyone&apos;s eyes are open</source>
        <translation>alle haben die Augen offen</translation>
    </message>
    <message>
        <source>someone&apos;s eyes are half-closed</source>
        <translation>jemand hat die Augen halb geschlossen</translation>
    </message>
    <message>
        <source>more open eyes</source>
        <translation>offenere Augen</translation>
    </message>
    <message>
        <source>Biggest smiles</source>
        <translation>Das breiteste Lächeln</translation>
    </message>
    <message>
        <source>people are smiling</source>
        <translation>die Leute lächeln</translation>
    </message>
    <message>
        <source>there are few smiles</source>
        <translation>es wird wenig gelächelt</translation>
    </message>
    <message>
        <source>bigger smiles</source>
        <translation>ein breiteres Lächeln</translation>
    </message>
    <message>
        <source>Best exposure</source>
        <translation>Beste Belichtung</translation>
    </message>
    <message>
        <source>it&apos;s well exposed</source>
        <translation>es ist gut belichtet</translation>
    </message>
    <message>
        <source>the exposure is off</source>
        <translation>die Belichtung stimmt nicht</translation>
    </message>
    <message>
        <source>better exposure</source>
        <translation>eine bessere Belichtung</translation>
    </message>
    <message>
        <source>Closest match to your usual picks</source>
        <translation>Ähnelt dem, was du sonst annimmst, am meisten</translation>
    </message>
    <message>
        <source>it looks like the photos you usually pick</source>
        <translation>es ähnelt den Fotos, die du sonst annimmst</translation>
    </message>
    <message>
        <source>it&apos;s less like the photos you usually pick</source>
        <translation>es ähnelt weniger den Fotos, die du sonst annimmst</translation>
    </message>
    <message>
        <source>a look closer to the photos you usually pick</source>
        <translation>mehr Ähnlichkeit mit den Fotos, die du sonst annimmst</translation>
    </message>
    <message>
        <source>the photo is blurry</source>
        <translation>das Foto ist unscharf</translation>
    </message>
    <message>
        <source>the main subject&apos;s face is out of focus</source>
        <translation>das Gesicht des Hauptmotivs ist unscharf</translation>
    </message>
    <message>
        <source>someone has their eyes closed</source>
        <translation>jemand hat die Augen geschlossen</translation>
    </message>
    <message>
        <source>it&apos;s overexposed</source>
        <translation>es ist überbelichtet</translation>
    </message>
    <message>
        <source>it&apos;s underexposed</source>
        <translation>es ist unterbelichtet</translation>
    </message>
    <message>
        <source>it&apos;s noticeably softer than the similar shots</source>
        <translation>es ist deutlich weicher als die ähnlichen Aufnahmen</translation>
    </message>
    <message>
        <source>a similar shot is clearly better</source>
        <translation>eine ähnliche Aufnahme ist klar besser</translation>
    </message>
    <message>
        <source>no face is visible, while a similar shot shows one clearly</source>
        <translation>es ist kein Gesicht zu sehen, auf einer ähnlichen Aufnahme aber deutlich</translation>
    </message>
    <message>
        <source>Picked as Best</source>
        <translation>Zu den Besten gezählt</translation>
    </message>
    <message>
        <source>No similar shots; its score of %1 is among the strongest in this folder.</source>
        <translation>Keine ähnlichen Aufnahmen; seine Wertung von %1 gehört zu den höchsten dieses Ordners.</translation>
    </message>
    <message>
        <source>A possible keeper</source>
        <translation>Vielleicht behalten</translation>
    </message>
    <message>
        <source>Its score of %1 is below this folder&apos;s threshold for Best.</source>
        <translation>Seine Wertung von %1 liegt unter der Schwelle dieses Ordners für die Besten.</translation>
    </message>
    <message numerus="yes">
        <source>%n point(s) ahead of the runner-up</source>
        <translation>
            <numerusform>%n Punkt vor der zweitbesten</numerusform>
            <numerusform>%n Punkte vor der zweitbesten</numerusform>
        </translation>
    </message>
    <message>
        <source>The runner-up is almost as good (%1 vs %2), worth a look.</source>
        <translation>Die zweitbeste ist fast genauso gut (%1 gegen %2) und einen Blick wert.</translation>
    </message>
    <message numerus="yes">
        <source>Best of %n similar shots</source>
        <translation>
            <numerusform>Beste von %n ähnlichen Aufnahme</numerusform>
            <numerusform>Beste von %n ähnlichen Aufnahmen</numerusform>
        </translation>
    </message>
    <message>
        <source>Your strongest shot in this group, but below this folder&apos;s threshold for Best.</source>
        <translation>Deine beste Aufnahme dieser Gruppe, aber unter der Schwelle dieses Ordners für die Besten.</translation>
    </message>
    <message>
        <source>The other shot has someone blinking</source>
        <translation>Auf der anderen Aufnahme blinzelt jemand</translation>
    </message>
    <message numerus="yes">
        <source>%n other shot(s) have someone blinking</source>
        <translation>
            <numerusform>Auf %n anderer Aufnahme blinzelt jemand</numerusform>
            <numerusform>Auf %n anderen Aufnahmen blinzelt jemand</numerusform>
        </translation>
    </message>
    <message>
        <source>The other shot is out of focus or softer</source>
        <translation>Die andere Aufnahme ist unscharf oder weicher</translation>
    </message>
    <message numerus="yes">
        <source>%n other shot(s) are out of focus or softer</source>
        <translation>
            <numerusform>%n andere Aufnahme ist unscharf oder weicher</numerusform>
            <numerusform>%n andere Aufnahmen sind unscharf oder weicher</numerusform>
        </translation>
    </message>
    <message>
        <source>Also worth keeping</source>
        <translation>Auch behaltenswert</translation>
    </message>
    <message>
        <source>Interesting alternative</source>
        <translation>Interessante Alternative</translation>
    </message>
    <message>
        <source>Adds something different from the other selected shots.</source>
        <translation>Zeigt etwas anderes als die übrigen gewählten Aufnahmen.</translation>
    </message>
    <message>
        <source>Ranked %1 of %2 similar shots</source>
        <translation>Platz %1 von %2 ähnlichen Aufnahmen</translation>
    </message>
    <message>
        <source>No face is visible here, while a similar shot shows one clearly, sharp and with open eyes.</source>
        <translation>Hier ist kein Gesicht zu sehen, auf einer ähnlichen Aufnahme aber deutlich, scharf und mit offenen Augen.</translation>
    </message>
    <message>
        <source>The top pick has %1</source>
        <translation>Die beste Aufnahme hat %1</translation>
    </message>
    <message>
        <source>It&apos;s nearly as good as the top pick (%1 vs %2); keep it if you prefer this moment.</source>
        <translation>Sie ist fast so gut wie die beste (%1 gegen %2); behalte sie, wenn dir dieser Moment lieber ist.</translation>
    </message>
    <message>
        <source>Suggested for rejection</source>
        <translation>Zum Ablehnen vorgeschlagen</translation>
    </message>
    <message>
        <source>it scores low overall</source>
        <translation>die Gesamtwertung ist niedrig</translation>
    </message>
    <message>
        <source>The top pick of this series (marked with a crown) is the one to keep.</source>
        <translation>Die beste Aufnahme dieser Serie (mit der Krone) ist die zum Behalten.</translation>
    </message>
    <message>
        <source>it scores low overall on sharpness, expression and light</source>
        <translation>Schärfe, Ausdruck und Licht sind insgesamt schwach</translation>
    </message>
    <message>
        <source>The shots are very close; it edges ahead on the overall balance of sharpness, expression and light.</source>
        <translation>Die Aufnahmen liegen sehr nah beieinander; diese führt knapp im Ganzen aus Schärfe, Ausdruck und Licht.</translation>
    </message>
    <message>
        <source>Strongest light and colour</source>
        <translation>Das schönste Licht und die schönsten Farben</translation>
    </message>
    <message>
        <source>its light and colour rank among the best of this folder</source>
        <translation>Licht und Farbe gehören zu den besten dieses Ordners</translation>
    </message>
    <message>
        <source>its light and colour rate in the lower half of this folder</source>
        <translation>Licht und Farbe liegen in der unteren Hälfte dieses Ordners</translation>
    </message>
    <message>
        <source>more pleasing light and colour</source>
        <translation>schöneres Licht und schönere Farben</translation>
    </message>
</context>
<context>
    <name>ExportSheet</name>
    <message>
        <source>Export for Blurb</source>
        <translation>Für Blurb exportieren</translation>
    </message>
    <message>
        <source>Blurb&apos;s PDF to Book takes two files: the pages, then the cover. Upload them at %1 once they&apos;re exported.</source>
        <translation>„PDF to Book“ von Blurb nimmt zwei Dateien: die Seiten, dann den Umschlag. Lade beide nach dem Export auf %1 hoch.</translation>
    </message>
    <message>
        <source>Pages</source>
        <translation>Seiten</translation>
    </message>
    <message numerus="yes">
        <source>%1: %n page(s), each %2 × %3 pt (trim %4 × %5 pt, 9 pt bleed on the top, bottom and outside edges). Photos at up to 300 dpi, with your rotation and edits.</source>
        <translation>
            <numerusform>%1: %n Seite, jede %2 × %3 pt (Endformat %4 × %5 pt, 9 pt Beschnitt oben, unten und außen). Fotos mit bis zu 300 dpi, mit deinen Drehungen und Bearbeitungen.</numerusform>
            <numerusform>%1: %n Seiten, jede %2 × %3 pt (Endformat %4 × %5 pt, 9 pt Beschnitt oben, unten und außen). Fotos mit bis zu 300 dpi, mit deinen Drehungen und Bearbeitungen.</numerusform>
        </translation>
    </message>
    <message>
        <source>Check this size against Blurb&apos;s calculator before ordering: Quirn has only Blurb&apos;s rounded size for it.</source>
        <translation>Vergleiche diese Größe vor der Bestellung mit Blurbs Rechner: Quirn kennt dafür nur Blurbs gerundete Größe.</translation>
    </message>
    <message>
        <source>Blurb needs an even number of pages, at least %1.</source>
        <translation>Blurb braucht eine gerade Zahl von Seiten, mindestens %1.</translation>
    </message>
    <message>
        <source>1 empty slot prints blank.</source>
        <translation>1 leerer Platz bleibt im Druck weiß.</translation>
    </message>
    <message>
        <source>%1 empty slots print blank.</source>
        <translation>%1 leere Plätze bleiben im Druck weiß.</translation>
    </message>
    <message>
        <source>Export Pages…</source>
        <translation>Seiten exportieren&#xa0;…</translation>
    </message>
    <message>
        <source>back · spine · front</source>
        <translation>Rückseite · Rücken · Vorderseite</translation>
    </message>
    <message>
        <source>Cover</source>
        <translation>Umschlag</translation>
    </message>
    <message numerus="yes">
        <source>In Blurb&apos;s calculator, pick this size, the cover type, paper and %n page(s), in points: copy the cover&apos;s final PDF size and the spine width.</source>
        <translation>
            <numerusform>Wähle in Blurbs Rechner diese Größe, Einband, Papier, %n Seite und die Einheit Punkt. Übernimm von dort die endgültige PDF-Größe des Umschlags und die Breite des Rückens.</numerusform>
            <numerusform>Wähle in Blurbs Rechner diese Größe, Einband, Papier, %n Seiten und die Einheit Punkt. Übernimm von dort die endgültige PDF-Größe des Umschlags und die Breite des Rückens.</numerusform>
        </translation>
    </message>
    <message>
        <source>Width</source>
        <translation>Breite</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>Höhe</translation>
    </message>
    <message>
        <source>pt, spine</source>
        <translation>pt, Rücken</translation>
    </message>
    <message>
        <source>Spine</source>
        <translation>Rücken</translation>
    </message>
    <message>
        <source>pt</source>
        <translation>pt</translation>
    </message>
    <message>
        <source>Export Cover…</source>
        <translation>Umschlag exportieren&#xa0;…</translation>
    </message>
    <message>
        <source>Before you export:</source>
        <translation>Vor dem Export:</translation>
    </message>
    <message>
        <source>Blurb&apos;s Size Calculator</source>
        <translation>Blurbs Größenrechner</translation>
    </message>
    <message>
        <source>Upload at Blurb</source>
        <translation>Bei Blurb hochladen</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Fertig</translation>
    </message>
    <message>
        <source>Blurb prints photo books of up to %1 pages.</source>
        <translation>Blurb druckt Fotobücher bis %1 Seiten.</translation>
    </message>
</context>
<context>
    <name>FaceBoard</name>
    <message>
        <source>Photos</source>
        <translation>Fotos</translation>
    </message>
    <message>
        <source>Back to the photos</source>
        <translation>Zurück zu den Fotos</translation>
    </message>
</context>
<context>
    <name>FaceBox</name>
    <message>
        <source>eyes %1</source>
        <translation>Augen %1</translation>
    </message>
    <message>
        <source>smile %1</source>
        <translation>Lächeln %1</translation>
    </message>
</context>
<context>
    <name>FaceChange</name>
    <message>
        <source>Unknown</source>
        <translation>Unbekannt</translation>
    </message>
    <message>
        <source>Move to %1</source>
        <translation>Zu %1 verschieben</translation>
    </message>
</context>
<context>
    <name>FaceEditing</name>
    <message>
        <source>Edit</source>
        <translation>Bearbeiten</translation>
    </message>
    <message>
        <source>Reset %1</source>
        <translation>%1 zurücksetzen</translation>
    </message>
    <message>
        <source>Reset Faces</source>
        <translation>Gesichter zurücksetzen</translation>
    </message>
</context>
<context>
    <name>FaceLevels</name>
    <message>
        <source>Unreadable</source>
        <translation>Nicht zu erkennen</translation>
    </message>
    <message>
        <source>Open</source>
        <translation>Offen</translation>
    </message>
    <message>
        <source>Half</source>
        <translation>Halb offen</translation>
    </message>
    <message>
        <source>Closed</source>
        <translation>Geschlossen</translation>
    </message>
    <message>
        <source>Too small</source>
        <translation>Zu klein</translation>
    </message>
    <message>
        <source>Sharp</source>
        <translation>Scharf</translation>
    </message>
    <message>
        <source>Soft</source>
        <translation>Weich</translation>
    </message>
    <message>
        <source>Blurry</source>
        <translation>Unscharf</translation>
    </message>
</context>
<context>
    <name>FacePart</name>
    <message>
        <source>Skin</source>
        <translation>Haut</translation>
    </message>
    <message>
        <source>Eyes</source>
        <translation>Augen</translation>
    </message>
    <message>
        <source>Brows</source>
        <translation>Augenbrauen</translation>
    </message>
    <message>
        <source>Lips</source>
        <translation>Lippen</translation>
    </message>
</context>
<context>
    <name>FaceReport</name>
    <message>
        <source>Eyes: %1 (%2% open)</source>
        <translation>Augen: %1 (%2&#xa0;% offen)</translation>
    </message>
    <message>
        <source>Eyes: couldn&apos;t be read</source>
        <translation>Augen: nicht zu erkennen</translation>
    </message>
    <message>
        <source>Focus: %1 (%2)</source>
        <translation>Fokus: %1 (%2)</translation>
    </message>
    <message>
        <source>Focus: face too small to judge</source>
        <translation>Fokus: Gesicht zu klein, um es zu beurteilen</translation>
    </message>
    <message>
        <source>Smile %1%</source>
        <translation>Lächeln %1&#xa0;%</translation>
    </message>
    <message>
        <source>Small or background face: barely counts in the photo&apos;s scores</source>
        <translation>Kleines Gesicht oder im Hintergrund: zählt kaum für die Wertung</translation>
    </message>
</context>
<context>
    <name>FaceSection</name>
    <message>
        <source>Reset %1 only</source>
        <translation>Nur %1 zurücksetzen</translation>
    </message>
    <message>
        <source>Show or hide the selected mask</source>
        <translation>Gewählte Maske zeigen oder verbergen</translation>
    </message>
    <message>
        <source>Added to the All faces adjustments.</source>
        <translation>Kommt zu den Einstellungen für alle Gesichter hinzu.</translation>
    </message>
    <message>
        <source>Per-person and part adjustments are preserved for Quirn. Lightroom receives All faces › Skin only.</source>
        <translation>Einstellungen für einzelne Personen und Teile bleiben für Quirn erhalten. Lightroom bekommt nur „Alle Gesichter › Haut“.</translation>
    </message>
</context>
<context>
    <name>FaceZoomName</name>
    <message>
        <source>Face %1</source>
        <translation>Gesicht %1</translation>
    </message>
    <message>
        <source>Face %1 of %2</source>
        <translation>Gesicht %1 von %2</translation>
    </message>
</context>
<context>
    <name>FaceZoomStatus</name>
    <message>
        <source>100%</source>
        <translation>100&#xa0;%</translation>
    </message>
    <message>
        <source>Tab</source>
        <translation>Tab</translation>
    </message>
    <message>
        <source>Next face (Tab, ⇧Tab for the previous one)</source>
        <translation>Nächstes Gesicht (Tab, mit ⇧Tab das vorige)</translation>
    </message>
    <message>
        <source>100% Zoom</source>
        <translation>Zoom 100&#xa0;%</translation>
    </message>
</context>
<context>
    <name>FacesPanel</name>
    <message>
        <source>Faces</source>
        <translation>Gesichter</translation>
    </message>
    <message>
        <source>No faces detected</source>
        <translation>Keine Gesichter gefunden</translation>
    </message>
    <message>
        <source>Background</source>
        <translation>Hintergrund</translation>
    </message>
</context>
<context>
    <name>FacesSwitch</name>
    <message>
        <source>Photo</source>
        <translation>Foto</translation>
    </message>
    <message>
        <source>Overview</source>
        <translation>Übersicht</translation>
    </message>
    <message>
        <source>Space</source>
        <translation>Leertaste</translation>
    </message>
    <message>
        <source>Full photos, or faces zoomed in every shot</source>
        <translation>Ganze Fotos, oder in jeder Aufnahme die Gesichter</translation>
    </message>
    <message>
        <source>The whole photo, or 100% to check sharpness (drag to look around)</source>
        <translation>Das ganze Foto, oder 100&#xa0;% für die Schärfe (ziehen, um dich umzusehen)</translation>
    </message>
    <message>
        <source>Faces</source>
        <translation>Gesichter</translation>
    </message>
    <message>
        <source>100% Zoom</source>
        <translation>100&#xa0;%</translation>
    </message>
</context>
<context>
    <name>FileComparison</name>
    <message numerus="yes">
        <source>Reading metadata from %Ln file(s)…</source>
        <translation>
            <numerusform>Metadaten aus %Ln Datei werden gelesen&#xa0;…</numerusform>
            <numerusform>Metadaten aus %Ln Dateien werden gelesen&#xa0;…</numerusform>
        </translation>
    </message>
    <message>
        <source>Everything already matches the files</source>
        <translation>Alles stimmt schon mit den Dateien überein</translation>
    </message>
    <message numerus="yes">
        <source>Update %Ln photo(s) from their files?</source>
        <translation>
            <numerusform>%Ln Foto nach seiner Datei aktualisieren?</numerusform>
            <numerusform>%Ln Fotos nach ihren Dateien aktualisieren?</numerusform>
        </translation>
    </message>
    <message>
        <source>Star ratings that will change to match the files: %1. Flags: %2.</source>
        <translation>Sternebewertungen, die sich nach den Dateien richten werden: %1. Markierungen: %2.</translation>
    </message>
    <message>
        <source>Flags not in the files, which will be cleared: %1.</source>
        <translation>Markierungen, die nicht in den Dateien stehen und entfernt werden: %1.</translation>
    </message>
    <message>
        <source>You can undo this with Edit ▸ Undo (Ctrl+Z).</source>
        <translation>Mit Bearbeiten ▸ Rückgängig (Strg+Z) lässt sich das zurücknehmen.</translation>
    </message>
    <message>
        <source>Read from Files</source>
        <translation>Aus den Dateien lesen</translation>
    </message>
    <message>
        <source>Read Metadata</source>
        <translation>Metadaten lesen</translation>
    </message>
    <message>
        <source>Another program has just renamed photos here. Nothing was done. Try again in a moment.</source>
        <translation>Ein anderes Programm hat hier gerade Fotos umbenannt. Es wurde nichts getan. Versuch es gleich noch einmal.</translation>
    </message>
</context>
<context>
    <name>FileFacts</name>
    <message>
        <source>Modified %1</source>
        <translation>Geändert %1</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>Abgelehnt</translation>
    </message>
    <message>
        <source>Label: %1</source>
        <translation>Farbetikett: %1</translation>
    </message>
    <message>
        <source>Drive not connected: details as indexed</source>
        <translation>Laufwerk nicht angeschlossen: Angaben wie zuletzt bekannt</translation>
    </message>
    <message>
        <source>The file isn&apos;t there any more</source>
        <translation>Die Datei ist nicht mehr da</translation>
    </message>
</context>
<context>
    <name>FileImport</name>
    <message numerus="yes">
        <source>Imported stars and flags of %Ln photo(s) from the files</source>
        <translation>
            <numerusform>Sterne und Markierungen von %Ln Foto aus den Dateien übernommen</numerusform>
            <numerusform>Sterne und Markierungen von %Ln Fotos aus den Dateien übernommen</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FileOutput</name>
    <message>
        <source>Write ratings and flags into the photos?</source>
        <translation>Bewertungen und Markierungen in die Fotos schreiben?</translation>
    </message>
    <message>
        <source>Write</source>
        <translation>Schreiben</translation>
    </message>
    <message>
        <source>Photos with decisions not yet in their file: %1. Quirn embeds them in the photo files for Lightroom Classic:</source>
        <translation>Fotos, deren Datei deine Entscheidungen noch nicht kennt: %1. Quirn schreibt sie für Lightroom Classic in die Fotodateien:</translation>
    </message>
    <message>
        <source>• Stars → star rating (yours or confirmed)</source>
        <translation>• Sterne → Sternebewertung (deine oder bestätigte)</translation>
    </message>
    <message>
        <source>• Picked → Green label + keyword “%1”</source>
        <translation>• Angenommen → grünes Farbetikett + Stichwort „%1“</translation>
    </message>
    <message>
        <source>• Rejected → Red label + keyword “%1”</source>
        <translation>• Abgelehnt → rotes Farbetikett + Stichwort „%1“</translation>
    </message>
    <message>
        <source>• Rotated → orientation tag</source>
        <translation>• Gedreht → Angabe zur Ausrichtung</translation>
    </message>
    <message>
        <source>• Edited → Lightroom develop settings (light, colour, presence, crop)</source>
        <translation>• Bearbeitet → Entwicklungseinstellungen für Lightroom (Licht, Farbe, Präsenz, Ausschnitt)</translation>
    </message>
    <message>
        <source>Only the metadata is updated. The image itself is not re-encoded, and your other keywords and labels are kept.</source>
        <translation>Nur die Metadaten ändern sich. Das Bild selbst wird nicht neu gespeichert, und deine anderen Stichwörter und Etiketten bleiben.</translation>
    </message>
    <message>
        <source>Photos with stars suggested by Quirn and not confirmed: %1. Their files keep their own stars. Cull ▸ Confirm Suggested Ratings to include them.</source>
        <translation>Fotos mit unbestätigten Sternen, die Quirn vorschlägt: %1. Ihre Dateien behalten ihre eigenen Sterne. Sichten ▸ Vorgeschlagene Bewertungen bestätigen nimmt sie dazu.</translation>
    </message>
    <message>
        <source>All files are already up to date</source>
        <translation>Alle Dateien sind schon aktuell</translation>
    </message>
    <message>
        <source>Updated %1 of %2 files</source>
        <translation>%1 von %2 Dateien aktualisiert</translation>
    </message>
    <message numerus="yes">
        <source>Stopped: %Ln file(s) weren&apos;t looked at.</source>
        <translation>
            <numerusform>Gestoppt: %Ln Datei wurde nicht mehr angesehen.</numerusform>
            <numerusform>Gestoppt: %Ln Dateien wurden nicht mehr angesehen.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln file(s) could not be written:</source>
        <translation>
            <numerusform>%Ln Datei ließ sich nicht schreiben:</numerusform>
            <numerusform>%Ln Dateien ließen sich nicht schreiben:</numerusform>
        </translation>
    </message>
    <message>
        <source>In Lightroom Classic: import the folder as usual. If the photos are already in your catalog, select them and choose Metadata ▸ Read Metadata from Files.</source>
        <translation>In Lightroom Classic: Importiere den Ordner wie gewohnt. Sind die Fotos schon im Katalog, wähle sie aus und dann Metadaten ▸ Metadaten aus Dateien lesen.</translation>
    </message>
    <message>
        <source>To flag them: filter by keyword “%1”, select all and press P (or “%2” and press X).</source>
        <translation>Zum Markieren: nach dem Stichwort „%1“ filtern, alle auswählen und P drücken (oder „%2“ und X).</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) are still to be measured for their Auto Edit. Their files don&apos;t have their edits yet: write again later.</source>
        <translation>
            <numerusform>%Ln Foto muss für die Auto-Bearbeitung noch gemessen werden. In seiner Datei fehlt die Bearbeitung bis dahin: Schreib später noch einmal.</numerusform>
            <numerusform>%Ln Fotos müssen für die Auto-Bearbeitung noch gemessen werden. In ihren Dateien fehlt die Bearbeitung bis dahin: Schreib später noch einmal.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FileTile</name>
    <message>
        <source>Kept</source>
        <translation>Wird behalten</translation>
    </message>
    <message>
        <source>Keep</source>
        <translation>Behalten</translation>
    </message>
    <message>
        <source>drive not connected</source>
        <translation>Laufwerk nicht angeschlossen</translation>
    </message>
    <message>
        <source>Keep this one instead</source>
        <translation>Stattdessen dieses behalten</translation>
    </message>
    <message>
        <source>Show in File Manager</source>
        <translation>Im Dateimanager anzeigen</translation>
    </message>
    <message>
        <source>Move to the Trash</source>
        <translation>In den Papierkorb legen</translation>
    </message>
</context>
<context>
    <name>FileTransfers</name>
    <message>
        <source>They are moved into a subfolder of %1, not deleted.</source>
        <translation>Sie kommen in einen Unterordner von %1 und werden nicht gelöscht.</translation>
    </message>
    <message>
        <source>Each is moved into a “_Rejected” subfolder of its own folder, not deleted.</source>
        <translation>Jedes kommt in einen Unterordner „_Rejected“ seines eigenen Ordners und wird nicht gelöscht.</translation>
    </message>
    <message numerus="yes">
        <source>Move %Ln rejected photo(s) to “_Rejected”?</source>
        <translation>
            <numerusform>%Ln abgelehntes Foto nach „_Rejected“ verschieben?</numerusform>
            <numerusform>%Ln abgelehnte Fotos nach „_Rejected“ verschieben?</numerusform>
        </translation>
    </message>
    <message>
        <source>Move</source>
        <translation>Verschieben</translation>
    </message>
    <message numerus="yes">
        <source>Copy %Ln Pick(s) Here</source>
        <translation>
            <numerusform>%Ln Foto hierher kopieren</numerusform>
            <numerusform>%Ln Fotos hierher kopieren</numerusform>
        </translation>
    </message>
    <message>
        <source>Picks that only follow Quirn&apos;s suggested stars: %1</source>
        <translation>Angenommene Fotos, die nur Quirns vorgeschlagenen Sternen folgen: %1</translation>
    </message>
    <message>
        <source>Rejects that only follow Quirn&apos;s suggested stars: %1</source>
        <translation>Abgelehnte Fotos, die nur Quirns vorgeschlagenen Sternen folgen: %1</translation>
    </message>
    <message>
        <source>Yours: %1. Suggested: %2 (outlined; confirm them with V or Cull ▸ Confirm Suggested Ratings to make them yours).</source>
        <translation>Deine: %1. Vorgeschlagen: %2 (im Umriss; mit V oder Sichten ▸ Vorgeschlagene Bewertungen bestätigen werden sie deine).</translation>
    </message>
    <message>
        <source>Copy Your %1 Only</source>
        <translation>Nur deine %1 kopieren</translation>
    </message>
    <message>
        <source>Move Your %1 Only</source>
        <translation>Nur deine %1 verschieben</translation>
    </message>
    <message>
        <source>Copy All %1, Suggested Included</source>
        <translation>Alle %1 kopieren, auch vorgeschlagene</translation>
    </message>
    <message>
        <source>Move All %1, Suggested Included</source>
        <translation>Alle %1 verschieben, auch vorgeschlagene</translation>
    </message>
    <message>
        <source>Moving rejects</source>
        <translation>Abgelehnte Fotos werden verschoben</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) moved to “_Rejected”</source>
        <translation>
            <numerusform>%Ln Foto nach „_Rejected“ verschoben</numerusform>
            <numerusform>%Ln Fotos nach „_Rejected“ verschoben</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) could not be moved</source>
        <translation>
            <numerusform>%Ln Foto ließ sich nicht verschieben</numerusform>
            <numerusform>%Ln Fotos ließen sich nicht verschieben</numerusform>
        </translation>
    </message>
    <message>
        <source>it would land outside the folder</source>
        <translation>es würde außerhalb des Ordners landen</translation>
    </message>
    <message>
        <source>Copying picks</source>
        <translation>Angenommene Fotos werden kopiert</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) copied</source>
        <translation>
            <numerusform>%Ln Foto kopiert</numerusform>
            <numerusform>%Ln Fotos kopiert</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) could not be copied</source>
        <translation>
            <numerusform>%Ln Foto ließ sich nicht kopieren</numerusform>
            <numerusform>%Ln Fotos ließen sich nicht kopieren</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FileWork</name>
    <message>
        <source>Quit before all photos are done?</source>
        <translation>Beenden, bevor alle Fotos fertig sind?</translation>
    </message>
    <message>
        <source>%1: %L2 of %L3 photos are done. If Quirn quits now, the others are left out.</source>
        <translation>%1: %L2 von %L3 Fotos sind fertig. Wird Quirn jetzt beendet, fehlen die übrigen.</translation>
    </message>
    <message>
        <source>Stop and Quit</source>
        <translation>Abbrechen und beenden</translation>
    </message>
</context>
<context>
    <name>Filter</name>
    <message>
        <source>All Photos</source>
        <translation>Alle Fotos</translation>
    </message>
    <message>
        <source>Best</source>
        <translation>Beste</translation>
    </message>
    <message>
        <source>Maybe</source>
        <translation>Vielleicht</translation>
    </message>
    <message>
        <source>Worst</source>
        <translation>Schlechteste</translation>
    </message>
    <message>
        <source>Unconfirmed Ratings</source>
        <translation>Unbestätigte Bewertungen</translation>
    </message>
    <message>
        <source>Picked</source>
        <translation>Angenommen</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>Abgelehnt</translation>
    </message>
    <message>
        <source>Unflagged</source>
        <translation>Unmarkiert</translation>
    </message>
    <message>
        <source>Unrated</source>
        <translation>Unbewertet</translation>
    </message>
</context>
<context>
    <name>FilterChoice</name>
    <message>
        <source>Suggested</source>
        <translation>Vorgeschlagen</translation>
    </message>
    <message>
        <source>Your Decisions</source>
        <translation>Deine Entscheidungen</translation>
    </message>
    <message>
        <source>Stars</source>
        <translation>Sterne</translation>
    </message>
</context>
<context>
    <name>FilterPanel</name>
    <message>
        <source>↑ ↓ to choose · Return to apply · Esc to close</source>
        <translation>↑ ↓ wählen · Eingabe übernimmt · Esc schließt</translation>
    </message>
</context>
<context>
    <name>FilterRow</name>
    <message numerus="yes">
        <source>%n star(s)</source>
        <translation>
            <numerusform>%n Stern</numerusform>
            <numerusform>%n Sterne</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FilteredState</name>
    <message>
        <source>No photos match “%1”</source>
        <translation>Keine Fotos passen zu „%1“</translation>
    </message>
    <message>
        <source>The filter hides every photo of this folder.</source>
        <translation>Der Filter verbirgt alle Fotos dieses Ordners.</translation>
    </message>
    <message>
        <source>Show All Photos</source>
        <translation>Alle Fotos zeigen</translation>
    </message>
</context>
<context>
    <name>FindingProgress</name>
    <message>
        <source>Goes on after the analysis</source>
        <translation>Geht nach der Analyse weiter</translation>
    </message>
</context>
<context>
    <name>Finished</name>
    <message>
        <source>Review done</source>
        <translation>Durchsicht fertig</translation>
    </message>
    <message>
        <source>All unsure ratings are confirmed</source>
        <translation>Alle unsicheren Bewertungen sind bestätigt</translation>
    </message>
    <message>
        <source>%1 answered in %2 min</source>
        <translation>%1 beantwortet in %2 min</translation>
    </message>
    <message>
        <source>%1 skipped</source>
        <translation>%1 übersprungen</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>Abgelehnt</translation>
    </message>
    <message>
        <source>Your taste model learns from these answers.</source>
        <translation>Quirn lernt aus diesen Antworten deinen Geschmack.</translation>
    </message>
    <message>
        <source>Review %1 Skipped</source>
        <translation>%1 Übersprungene ansehen</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Fertig</translation>
    </message>
</context>
<context>
    <name>FloatingControls</name>
    <message>
        <source>One per Group</source>
        <translation>Eins je Gruppe</translation>
    </message>
    <message>
        <source>Grouping</source>
        <translation>Gruppierung</translation>
    </message>
    <message>
        <source>How similar photos are grouped</source>
        <translation>Wie ähnliche Fotos gruppiert werden</translation>
    </message>
    <message>
        <source>Grouping needs the folder analyzed</source>
        <translation>Zum Gruppieren muss der Ordner analysiert sein</translation>
    </message>
</context>
<context>
    <name>FlowFooter</name>
    <message>
        <source>Previous period</source>
        <translation>Voriger Zeitraum</translation>
    </message>
    <message>
        <source>Next period</source>
        <translation>Nächster Zeitraum</translation>
    </message>
</context>
<context>
    <name>FlowHeading</name>
    <message numerus="yes">
        <source>%Ln photo(s)</source>
        <translation>
            <numerusform>%Ln Foto</numerusform>
            <numerusform>%Ln Fotos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FlowPage</name>
    <message>
        <source>Analyze</source>
        <translation>Analysieren</translation>
    </message>
    <message>
        <source>Review</source>
        <translation>Durchsehen</translation>
    </message>
    <message>
        <source>Guided Review asks only about the ratings Quirn is unsure of: confirm or change them in a few minutes.</source>
        <translation>Die geführte Durchsicht fragt nur nach Bewertungen, bei denen Quirn unsicher ist: in wenigen Minuten bestätigt oder geändert.</translation>
    </message>
    <message>
        <source>Finish</source>
        <translation>Abschließen</translation>
    </message>
    <message>
        <source>Edit the best ones right in Quirn, or write your ratings into the files for Lightroom or another app.</source>
        <translation>Bearbeite die besten gleich in Quirn, oder schreib deine Bewertungen für Lightroom oder ein anderes Programm in die Dateien.</translation>
    </message>
    <message>
        <source>Hand over</source>
        <translation>Weitergeben</translation>
    </message>
    <message>
        <source>Write your ratings and picks into the files, for Lightroom or another app, or copy the picks to a folder.</source>
        <translation>Schreib deine Bewertungen und Markierungen für Lightroom oder ein anderes Programm in die Dateien, oder kopiere die angenommenen Fotos in einen Ordner.</translation>
    </message>
    <message>
        <source>How Quirn works</source>
        <translation>So arbeitet Quirn</translation>
    </message>
    <message>
        <source>Open a folder: Quirn scores every photo on this computer (sharpness, eyes, smiles, light) and suggests stars.</source>
        <translation>Öffne einen Ordner: Quirn bewertet jedes Foto auf diesem Computer (Schärfe, Augen, Lächeln, Licht) und schlägt Sterne vor.</translation>
    </message>
</context>
<context>
    <name>FlowPeriodArrows</name>
    <message>
        <source>Previous period</source>
        <translation>Voriger Zeitraum</translation>
    </message>
    <message>
        <source>Next period</source>
        <translation>Nächster Zeitraum</translation>
    </message>
</context>
<context>
    <name>FolderChooser</name>
    <message>
        <source>Choose a Folder</source>
        <translation>Einen Ordner wählen</translation>
    </message>
    <message>
        <source>Enclosing Folder</source>
        <translation>Übergeordneter Ordner</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>Ordner</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
    <message>
        <source>Save As</source>
        <translation>Speichern unter</translation>
    </message>
    <message>
        <source>File name</source>
        <translation>Dateiname</translation>
    </message>
    <message>
        <source>No folders in here</source>
        <translation>Keine Ordner darin</translation>
    </message>
    <message>
        <source>A new folder</source>
        <translation>Ein neuer Ordner</translation>
    </message>
    <message>
        <source>There is no such folder</source>
        <translation>Diesen Ordner gibt es nicht</translation>
    </message>
</context>
<context>
    <name>FolderDatabase</name>
    <message>
        <source>The folder can&apos;t be found.</source>
        <translation>Der Ordner ist nicht zu finden.</translation>
    </message>
</context>
<context>
    <name>FolderEmptyState</name>
    <message>
        <source>No photos in “%1”</source>
        <translation>Keine Fotos in „%1“</translation>
    </message>
    <message>
        <source>It has no JPEG, HEIC or RAW photos. Choose another folder in the Library, or add one.</source>
        <translation>Er enthält keine Fotos in JPEG, HEIC oder RAW. Wähle einen anderen Ordner in der Bibliothek, oder füge einen hinzu.</translation>
    </message>
    <message>
        <source>“%1” can&apos;t be opened</source>
        <translation>„%1“ lässt sich nicht öffnen</translation>
    </message>
    <message>
        <source>It isn&apos;t there, or it can&apos;t be read. If it lies on a drive, connect the drive.</source>
        <translation>Er ist nicht da oder lässt sich nicht lesen. Liegt er auf einem Laufwerk, schließ es an.</translation>
    </message>
    <message numerus="yes">
        <source>Its subfolders hold %Ln photo(s).</source>
        <translation>
            <numerusform>Seine Unterordner enthalten %Ln Foto.</numerusform>
            <numerusform>Seine Unterordner enthalten %Ln Fotos.</numerusform>
        </translation>
    </message>
    <message>
        <source>Show Subfolders’ Photos</source>
        <translation>Fotos der Unterordner zeigen</translation>
    </message>
    <message numerus="yes">
        <source>Its %Ln photo(s) lie on drives that aren&apos;t connected.</source>
        <translation>
            <numerusform>Sein Foto liegt auf einem Laufwerk, das nicht angeschlossen ist.</numerusform>
            <numerusform>Seine %Ln Fotos liegen auf Laufwerken, die nicht angeschlossen sind.</numerusform>
        </translation>
    </message>
    <message>
        <source>Right-click photos anywhere in the Library to add them.</source>
        <translation>Rechtsklick auf Fotos irgendwo in der Bibliothek fügt sie hinzu.</translation>
    </message>
    <message>
        <source>Looking for photos in “%1”…</source>
        <translation>Suche nach Fotos in „%1“&#xa0;…</translation>
    </message>
    <message numerus="yes">
        <source>Its %Ln photo(s) lie in folders that were moved or renamed.</source>
        <translation>
            <numerusform>Sein Foto liegt in einem Ordner, der verschoben oder umbenannt wurde.</numerusform>
            <numerusform>Seine %Ln Fotos liegen in Ordnern, die verschoben oder umbenannt wurden.</numerusform>
        </translation>
    </message>
    <message>
        <source>Give Access…</source>
        <translation>Zugriff erlauben&#xa0;…</translation>
    </message>
    <message>
        <source>Nothing in the Library belongs here now.</source>
        <translation>In der Bibliothek gehört gerade nichts hierher.</translation>
    </message>
    <message numerus="yes">
        <source>Its %Ln photo(s) aren&apos;t in the Library any more: add their folder again.</source>
        <translation>
            <numerusform>Sein Foto ist nicht mehr in der Bibliothek: seinen Ordner wieder hinzufügen.</numerusform>
            <numerusform>Seine %Ln Fotos sind nicht mehr in der Bibliothek: ihren Ordner wieder hinzufügen.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FolderImport</name>
    <message>
        <source>Import</source>
        <translation>Importieren</translation>
    </message>
    <message>
        <source>Import the subfolders of “%1” too?</source>
        <translation>Auch die Unterordner von „%1“ importieren?</translation>
    </message>
    <message>
        <source>With them, every subfolder joins the Library and is analyzed. You can remove any of them later from the Library (right-click).</source>
        <translation>Dann kommt jeder Unterordner in die Bibliothek und wird analysiert. Jeder lässt sich später wieder aus der Bibliothek nehmen (Rechtsklick).</translation>
    </message>
    <message>
        <source>Import All Subfolders</source>
        <translation>Alle Unterordner importieren</translation>
    </message>
    <message>
        <source>Only This Folder</source>
        <translation>Nur dieser Ordner</translation>
    </message>
</context>
<context>
    <name>FolderTreeRow</name>
    <message>
        <source>No access</source>
        <translation>Kein Zugriff</translation>
    </message>
    <message>
        <source>Show in File Manager</source>
        <translation>Im Dateimanager anzeigen</translation>
    </message>
    <message>
        <source>Remove from Library</source>
        <translation>Aus der Bibliothek entfernen</translation>
    </message>
    <message>
        <source>Give Access…</source>
        <translation>Zugriff erlauben&#xa0;…</translation>
    </message>
    <message>
        <source>Being added to the Library: its photos are still being found and indexed. You can open it meanwhile.</source>
        <translation>Wird zur Bibliothek hinzugefügt: Seine Fotos werden noch gesucht und erfasst. Du kannst ihn schon öffnen.</translation>
    </message>
</context>
<context>
    <name>FolderTreeRows</name>
    <message>
        <source>Being added to the Library. Its subfolders and counts appear once it&apos;s indexed.</source>
        <translation>Wird zur Bibliothek hinzugefügt. Unterordner und Zahlen erscheinen, sobald er erfasst ist.</translation>
    </message>
    <message>
        <source>%1: drive not connected (its photos open from the Library&apos;s previews)</source>
        <translation>%1: Laufwerk nicht angeschlossen (die Fotos öffnen sich aus den Vorschaubildern der Bibliothek)</translation>
    </message>
    <message>
        <source>not analyzed yet</source>
        <translation>noch nicht analysiert</translation>
    </message>
    <message>
        <source>%1 new since the last analysis</source>
        <translation>%1 neu seit der letzten Analyse</translation>
    </message>
    <message>
        <source>all analyzed, %1 without a final rating</source>
        <translation>alle analysiert, %1 ohne endgültige Bewertung</translation>
    </message>
    <message>
        <source>all analyzed and rated</source>
        <translation>alle analysiert und bewertet</translation>
    </message>
    <message>
        <source>%1 with subfolders (%2 analyzed)</source>
        <translation>%1 mit Unterordnern (%2 analysiert)</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s), %1</source>
        <translation>
            <numerusform>%Ln Foto, %1</numerusform>
            <numerusform>%Ln Fotos, %1</numerusform>
        </translation>
    </message>
    <message>
        <source>Quirn isn&apos;t allowed to open %1. Click to give access; its photos and decisions are kept.</source>
        <translation>Quirn darf %1 nicht öffnen. Klick, um den Zugriff zu erlauben; Fotos und Entscheidungen bleiben erhalten.</translation>
    </message>
    <message>
        <source>Being analyzed (people, topics, sharpness…)</source>
        <translation>Wird analysiert (Personen, Themen, Schärfe&#xa0;…)</translation>
    </message>
    <message>
        <source>Waiting to be analyzed: folders are analyzed one at a time, this one is in the queue</source>
        <translation>Wartet auf die Analyse: Ordner werden nacheinander analysiert, dieser ist in der Warteschlange</translation>
    </message>
</context>
<context>
    <name>FormatChoice</name>
    <message>
        <source>The book&apos;s size (layouts follow it)</source>
        <translation>Die Größe des Buchs (die Layouts folgen ihr)</translation>
    </message>
</context>
<context>
    <name>FullEdit</name>
    <message>
        <source>Light</source>
        <translation>Licht</translation>
    </message>
    <message>
        <source>Colour</source>
        <translation>Farbe</translation>
    </message>
    <message>
        <source>Presence</source>
        <translation>Präsenz</translation>
    </message>
</context>
<context>
    <name>GradeSection</name>
    <message>
        <source>Colour Grading</source>
        <translation>Color Grading</translation>
    </message>
    <message>
        <source>Suits this photo</source>
        <translation>Passt zu diesem Foto</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Stärke</translation>
    </message>
    <message>
        <source>Grade Strength</source>
        <translation>Stärke des Color Gradings</translation>
    </message>
    <message>
        <source>Shadows</source>
        <translation>Tiefen</translation>
    </message>
    <message>
        <source>Highlights</source>
        <translation>Lichter</translation>
    </message>
    <message>
        <source>Balance</source>
        <translation>Balance</translation>
    </message>
    <message>
        <source>Grade Balance</source>
        <translation>Balance des Color Gradings</translation>
    </message>
    <message>
        <source>Which tint dominates: shadows to the left, highlights to the right</source>
        <translation>Welche Tönung überwiegt: links die Tiefen, rechts die Lichter</translation>
    </message>
    <message>
        <source>Keep skin natural</source>
        <translation>Haut natürlich halten</translation>
    </message>
    <message>
        <source>Where there are people, skin keeps most of its own colour, so a strong grade never makes it look ill</source>
        <translation>Bei Menschen behält die Haut fast ganz ihre eigene Farbe, damit sie auch bei starken Looks gesund aussieht</translation>
    </message>
    <message>
        <source>More</source>
        <translation>Mehr</translation>
    </message>
    <message>
        <source>Midtones</source>
        <translation>Mitten</translation>
    </message>
    <message>
        <source>Fade</source>
        <translation>Verblassen</translation>
    </message>
</context>
<context>
    <name>Grid</name>
    <message>
        <source>Photos</source>
        <translation>Fotos</translation>
    </message>
</context>
<context>
    <name>GroupCard</name>
    <message>
        <source>Move the Other to Trash</source>
        <translation>Das andere in den Papierkorb</translation>
    </message>
    <message>
        <source>Move %1 Others to Trash</source>
        <translation>%1 andere in den Papierkorb</translation>
    </message>
    <message>
        <source>Keeps the one marked Keep (click another to keep it instead), and any that is larger, comes straight from the camera, or has work of yours that it lacks</source>
        <translation>Behält das mit „Behalten“ markierte (klick auf ein anderes, um stattdessen das zu behalten) und alle, die größer sind, direkt aus der Kamera kommen oder Arbeit von dir enthalten, die ihm fehlt</translation>
    </message>
</context>
<context>
    <name>GroupQuestion</name>
    <message>
        <source>All Faces</source>
        <translation>Alle Gesichter</translation>
    </message>
    <message>
        <source>Every shot as its faces, a row per person, to compare them side by side</source>
        <translation>Jede Aufnahme als ihre Gesichter, eine Reihe pro Person, zum direkten Vergleich</translation>
    </message>
    <message>
        <source>Both Are Great</source>
        <translation>Beide sind gut</translation>
    </message>
    <message>
        <source>Neither is better: both get the same stars</source>
        <translation>Keine ist besser: beide bekommen gleich viele Sterne</translation>
    </message>
</context>
<context>
    <name>GroupQuestions</name>
    <message>
        <source>Close call: both rated %1★</source>
        <translation>Knappe Entscheidung: beide mit %1★ bewertet</translation>
    </message>
    <message>
        <source>Close call: #%1 rated %2★</source>
        <translation>Knappe Entscheidung: Nr. %1 mit %2★ bewertet</translation>
    </message>
    <message>
        <source>Kept the suggested ratings</source>
        <translation>Vorgeschlagene Bewertungen behalten</translation>
    </message>
</context>
<context>
    <name>GroupingPopover</name>
    <message>
        <source>Grouping</source>
        <translation>Gruppierung</translation>
    </message>
    <message>
        <source>Visual similarity</source>
        <translation>Ähnlichkeit der Bilder</translation>
    </message>
    <message>
        <source>Bigger groups</source>
        <translation>Größere Gruppen</translation>
    </message>
    <message>
        <source>Near-duplicates only</source>
        <translation>Nur fast gleiche</translation>
    </message>
    <message>
        <source>Max time between shots</source>
        <translation>Längste Zeit zwischen Aufnahmen</translation>
    </message>
    <message>
        <source>1 s</source>
        <translation>1 s</translation>
    </message>
    <message>
        <source>1 h</source>
        <translation>1 h</translation>
    </message>
    <message>
        <source>%1 groups · %2 with several photos</source>
        <translation>%1 Gruppen · %2 mit mehreren Fotos</translation>
    </message>
    <message>
        <source>Show one photo per group</source>
        <translation>Ein Foto je Gruppe zeigen</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Zurücksetzen</translation>
    </message>
</context>
<context>
    <name>GuidedReview</name>
    <message>
        <source>Kept %1★</source>
        <translation>%1★ behalten</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>Abgelehnt</translation>
    </message>
    <message>
        <source>Guided Review</source>
        <translation>Geführte Durchsicht</translation>
    </message>
    <message>
        <source>Every rating in this folder is yours or confirmed.</source>
        <translation>Jede Bewertung in diesem Ordner ist deine oder bestätigt.</translation>
    </message>
    <message>
        <source>The photos must be analyzed first.</source>
        <translation>Die Fotos müssen zuerst analysiert werden.</translation>
    </message>
    <message>
        <source>Nothing to review</source>
        <translation>Nichts durchzusehen</translation>
    </message>
    <message>
        <source>Rated %1★</source>
        <translation>Mit %1★ bewertet</translation>
    </message>
    <message>
        <source>The photo in question is gone: on to the next one</source>
        <translation>Das gefragte Foto ist weg: weiter mit dem nächsten</translation>
    </message>
</context>
<context>
    <name>HistogramView</name>
    <message>
        <source>No clipping</source>
        <translation>Nichts abgeschnitten</translation>
    </message>
    <message>
        <source>Shadows clipped to black: %1 of the photo</source>
        <translation>Tiefen ohne Zeichnung: %1 des Fotos</translation>
    </message>
    <message>
        <source>Highlights clipped to white: %1 of the photo</source>
        <translation>Lichter ohne Zeichnung: %1 des Fotos</translation>
    </message>
</context>
<context>
    <name>HueStrip</name>
    <message>
        <source>Click or drag across for the colour; up and down for how much</source>
        <translation>Seitlich klicken oder ziehen für die Farbe, auf und ab für die Menge</translation>
    </message>
</context>
<context>
    <name>InfoTab</name>
    <message>
        <source>Camera</source>
        <translation>Kamera</translation>
    </message>
    <message>
        <source>Location</source>
        <translation>Ort</translation>
    </message>
    <message>
        <source>Open in Maps</source>
        <translation>In der Karte öffnen</translation>
    </message>
    <message>
        <source>In the file</source>
        <translation>In der Datei</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>Ordner</translation>
    </message>
    <message>
        <source>Show in File Manager</source>
        <translation>Im Dateimanager anzeigen</translation>
    </message>
    <message>
        <source>People</source>
        <translation>Personen</translation>
    </message>
    <message>
        <source>Topics</source>
        <translation>Themen</translation>
    </message>
    <message>
        <source>None found (or not tagged yet).</source>
        <translation>Keine gefunden (oder noch nicht erkannt).</translation>
    </message>
    <message>
        <source>Turn on Topics in the Library to see what&apos;s in each photo.</source>
        <translation>Schalte in der Bibliothek die Themen ein, um zu sehen, was auf jedem Foto ist.</translation>
    </message>
    <message>
        <source>Already in the file&apos;s metadata (for example from Lightroom)</source>
        <translation>Steht schon in den Metadaten der Datei (zum Beispiel aus Lightroom)</translation>
    </message>
</context>
<context>
    <name>Inspector</name>
    <message>
        <source>Cull</source>
        <translation>Sichten</translation>
    </message>
    <message>
        <source>Verdict and scores</source>
        <translation>Urteil und Wertungen</translation>
    </message>
    <message>
        <source>Info</source>
        <translation>Info</translation>
    </message>
    <message>
        <source>The file and how it was taken</source>
        <translation>Die Datei und wie das Foto entstand</translation>
    </message>
    <message>
        <source>Inspector</source>
        <translation>Infospalte</translation>
    </message>
    <message>
        <source>Hide the inspector</source>
        <translation>Die Infospalte ausblenden</translation>
    </message>
    <message>
        <source>No photo selected</source>
        <translation>Kein Foto gewählt</translation>
    </message>
    <message>
        <source>Edit</source>
        <translation>Bearbeiten</translation>
    </message>
    <message>
        <source>Light, colour and crop</source>
        <translation>Licht, Farbe und Zuschnitt</translation>
    </message>
</context>
<context>
    <name>InterfaceLocale</name>
    <message>
        <source>en</source>
        <extracomment>The code of this translation&apos;s language, such as &quot;de&quot;.</extracomment>
        <translation>de</translation>
    </message>
</context>
<context>
    <name>KeyCap</name>
    <message>
        <source>Shortcut %1</source>
        <translation>Taste %1</translation>
    </message>
</context>
<context>
    <name>KeyHelp</name>
    <message>
        <source>Browse</source>
        <translation>Blättern</translation>
    </message>
    <message>
        <source>move between photos</source>
        <translation>zwischen Fotos wechseln</translation>
    </message>
    <message>
        <source>open the photo / back to the grid</source>
        <translation>Foto öffnen / zurück zum Raster</translation>
    </message>
    <message>
        <source>filter menu (↑ ↓, Return)</source>
        <translation>Filter (↑ ↓, Eingabe)</translation>
    </message>
    <message>
        <source>one photo per group</source>
        <translation>ein Foto je Gruppe</translation>
    </message>
    <message>
        <source>leave zoom, then the view</source>
        <translation>Zoom verlassen, dann die Ansicht</translation>
    </message>
    <message>
        <source>Decide</source>
        <translation>Entscheiden</translation>
    </message>
    <message>
        <source>pick / reject / clear flag</source>
        <translation>annehmen / ablehnen / Markierung weg</translation>
    </message>
    <message>
        <source>stars and next · clear stars</source>
        <translation>Sterne und weiter · Sterne löschen</translation>
    </message>
    <message>
        <source>accept the suggested stars and next</source>
        <translation>vorgeschlagene Sterne übernehmen und weiter</translation>
    </message>
    <message>
        <source>rotate left · right</source>
        <translation>nach links · rechts drehen</translation>
    </message>
    <message>
        <source>undo · redo</source>
        <translation>rückgängig · wiederholen</translation>
    </message>
    <message>
        <source>Look closer</source>
        <translation>Genauer hinsehen</translation>
    </message>
    <message>
        <source>zoom to 100% on faces</source>
        <translation>Gesichter auf 100&#xa0;% vergrößern</translation>
    </message>
    <message>
        <source>next / previous face</source>
        <translation>nächstes / voriges Gesicht</translation>
    </message>
    <message>
        <source>outline faces (photo view)</source>
        <translation>Gesichter umranden (Fotoansicht)</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>Ordner</translation>
    </message>
    <message>
        <source>show / hide suggestions</source>
        <translation>Vorschläge zeigen / verbergen</translation>
    </message>
    <message>
        <source>write to files for Lightroom</source>
        <translation>für Lightroom in die Dateien schreiben</translation>
    </message>
    <message>
        <source>open folder · analyze</source>
        <translation>Ordner öffnen · analysieren</translation>
    </message>
    <message>
        <source>compare similar shots</source>
        <translation>ähnliche Aufnahmen vergleichen</translation>
    </message>
    <message>
        <source>all faces side by side (Compare, close calls)</source>
        <translation>alle Gesichter nebeneinander (Vergleichen, knappe Entscheidungen)</translation>
    </message>
    <message>
        <source>Guided Review</source>
        <translation>Geführte Durchsicht</translation>
    </message>
    <message>
        <source>Edit</source>
        <translation>Bearbeiten</translation>
    </message>
    <message>
        <source>crop · black &amp; white</source>
        <translation>zuschneiden · schwarzweiß</translation>
    </message>
    <message>
        <source>copy · paste the edit</source>
        <translation>Bearbeitung kopieren · einfügen</translation>
    </message>
    <message>
        <source>show the original while it&apos;s held</source>
        <translation>zeigt das Original, solange sie gedrückt ist</translation>
    </message>
    <message>
        <source>Photo book</source>
        <translation>Fotobuch</translation>
    </message>
    <message>
        <source>turn the pages</source>
        <translation>blättern</translation>
    </message>
    <message>
        <source>from photo to photo on them</source>
        <translation>darauf von Foto zu Foto</translation>
    </message>
    <message>
        <source>take a photo off the page · select none</source>
        <translation>ein Foto von der Seite nehmen · keines auswählen</translation>
    </message>
    <message>
        <source>earlier · later dates</source>
        <translation>frühere · spätere Daten</translation>
    </message>
    <message>
        <source>to the photos above (Return puts one on the page)</source>
        <translation>zu den Fotos darüber (die Eingabetaste legt eines auf die Seite)</translation>
    </message>
    <message>
        <source>layouts of the page · crop of the photo</source>
        <translation>Layouts der Seite · Zuschnitt des Fotos</translation>
    </message>
</context>
<context>
    <name>LatestDecisions</name>
    <message>
        <source>The photos&apos; folder can&apos;t be read now. Nothing was done.</source>
        <translation>Der Ordner der Fotos kann gerade nicht gelesen werden. Es wurde nichts getan.</translation>
    </message>
    <message>
        <source>Quirn is still working on the photo files. Try again when that is done.</source>
        <translation>Quirn arbeitet noch an den Fotodateien. Versuch es wieder, wenn das fertig ist.</translation>
    </message>
    <message>
        <source>Another program has just renamed photos here. Nothing was done. Try again in a moment.</source>
        <translation>Ein anderes Programm hat hier gerade Fotos umbenannt. Es wurde nichts getan. Versuch es gleich noch einmal.</translation>
    </message>
    <message>
        <source>Other photos were opened meanwhile. Nothing was done.</source>
        <translation>Inzwischen wurden andere Fotos geöffnet. Es wurde nichts getan.</translation>
    </message>
    <message>
        <source>Reading the latest stars and flags first…</source>
        <translation>Die neuesten Sterne und Markierungen werden zuerst gelesen&#xa0;…</translation>
    </message>
</context>
<context>
    <name>LayoutSection</name>
    <message>
        <source>Page %1 Layout</source>
        <translation>Layout von Seite %1</translation>
    </message>
    <message>
        <source>Add Two Pages</source>
        <translation>Zwei Seiten hinzufügen</translation>
    </message>
    <message>
        <source>Add a spread after this page (Blurb prints an even number of pages)</source>
        <translation>Eine Doppelseite nach dieser Seite einfügen (Blurb druckt eine gerade Zahl von Seiten)</translation>
    </message>
    <message>
        <source>Remove Spread</source>
        <translation>Doppelseite entfernen</translation>
    </message>
    <message>
        <source>Remove this page and the one facing it</source>
        <translation>Diese Seite und die gegenüberliegende entfernen</translation>
    </message>
</context>
<context>
    <name>Library</name>
    <message>
        <source>The database of %1 was damaged.</source>
        <translation>Die Datenbank von %1 war beschädigt.</translation>
    </message>
    <message>
        <source>Quirn has made a new one with every decision that could still be read. The damaged file is kept: %1</source>
        <translation>Quirn hat eine neue angelegt, mit jeder Entscheidung, die noch zu lesen war. Die beschädigte Datei bleibt erhalten: %1</translation>
    </message>
</context>
<context>
    <name>LibraryAlbums</name>
    <message>
        <source>The album wasn&apos;t changed: %1</source>
        <translation>Das Album wurde nicht geändert: %1</translation>
    </message>
    <message>
        <source>Delete “%1”?</source>
        <translation>„%1“ löschen?</translation>
    </message>
    <message>
        <source>The album and its book go; its photos stay where they are.</source>
        <translation>Das Album und sein Buch werden gelöscht; die Fotos bleiben, wo sie sind.</translation>
    </message>
    <message>
        <source>Delete Album</source>
        <translation>Album löschen</translation>
    </message>
    <message>
        <source>The photos weren&apos;t added: %1</source>
        <translation>Die Fotos wurden nicht hinzugefügt: %1</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) aren&apos;t in the Library yet: add their folder first</source>
        <translation>
            <numerusform>1 Foto ist noch nicht in der Bibliothek: zuerst seinen Ordner hinzufügen</numerusform>
            <numerusform>%Ln Fotos sind noch nicht in der Bibliothek: zuerst ihren Ordner hinzufügen</numerusform>
        </translation>
    </message>
    <message>
        <source>New Album</source>
        <translation>Neues Album</translation>
    </message>
    <message numerus="yes">
        <source>Added %Ln photo(s) to “%1”</source>
        <translation>
            <numerusform>%Ln Foto zu „%1“ hinzugefügt</numerusform>
            <numerusform>%Ln Fotos zu „%1“ hinzugefügt</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>LibraryTree</name>
    <message>
        <source>Library</source>
        <translation>Bibliothek</translation>
    </message>
    <message>
        <source>Folders</source>
        <translation>Ordner</translation>
    </message>
    <message>
        <source>Dates</source>
        <translation>Datum</translation>
    </message>
    <message>
        <source>The Library can&apos;t be opened: %1</source>
        <translation>Die Bibliothek lässt sich nicht öffnen: %1</translation>
    </message>
    <message>
        <source>People</source>
        <translation>Personen</translation>
    </message>
    <message>
        <source>Topics</source>
        <translation>Themen</translation>
    </message>
    <message>
        <source>Albums</source>
        <translation>Alben</translation>
    </message>
    <message>
        <source>New Album…</source>
        <translation>Neues Album&#xa0;…</translation>
    </message>
    <message>
        <source>Describe the album (who, when, how many pages): Quirn picks the photos and lays out a book</source>
        <translation>Das Album beschreiben (wer, wann, wie viele Seiten): Quirn wählt die Fotos aus und gestaltet ein Buch</translation>
    </message>
</context>
<context>
    <name>Loading</name>
    <message>
        <source>Subfolders show once this folder is in the Library (indexing…)</source>
        <translation>Unterordner erscheinen, sobald der Ordner in der Bibliothek ist (wird erfasst&#xa0;…)</translation>
    </message>
</context>
<context>
    <name>LocalArea</name>
    <message>
        <source>Subject</source>
        <translation>Motiv</translation>
    </message>
    <message>
        <source>Lightroom finds it with its own Select Subject.</source>
        <translation>Lightroom findet es mit seinem eigenen „Motiv auswählen“.</translation>
    </message>
    <message>
        <source>Blend</source>
        <translation>Einbinden</translation>
    </message>
    <message>
        <source>Pop</source>
        <translation>Hervorheben</translation>
    </message>
    <message>
        <source>Background</source>
        <translation>Hintergrund</translation>
    </message>
    <message>
        <source>Lightroom gets Select Subject, inverted.</source>
        <translation>Lightroom bekommt „Motiv auswählen“, umgekehrt.</translation>
    </message>
    <message>
        <source>Quieter</source>
        <translation>Ruhiger</translation>
    </message>
    <message>
        <source>Brighter</source>
        <translation>Heller</translation>
    </message>
    <message>
        <source>Sky</source>
        <translation>Himmel</translation>
    </message>
    <message>
        <source>Lightroom finds it with its own Select Sky.</source>
        <translation>Lightroom findet ihn mit seinem eigenen „Himmel auswählen“.</translation>
    </message>
    <message>
        <source>Calm</source>
        <translation>Ruhig</translation>
    </message>
    <message>
        <source>Dramatic</source>
        <translation>Dramatisch</translation>
    </message>
    <message>
        <source>Vegetation</source>
        <translation>Vegetation</translation>
    </message>
    <message>
        <source>Lightroom finds it with its own Landscape Vegetation mask.</source>
        <translation>Lightroom findet sie mit seiner eigenen Landschaftsmaske „Vegetation“.</translation>
    </message>
    <message>
        <source>Natural</source>
        <translation>Natürlich</translation>
    </message>
    <message>
        <source>Lush</source>
        <translation>Üppig</translation>
    </message>
    <message>
        <source>People</source>
        <translation>Personen</translation>
    </message>
    <message>
        <source>Lightroom gets Select People (skin, hair, clothes).</source>
        <translation>Lightroom bekommt „Personen auswählen“ (Haut, Haare, Kleidung).</translation>
    </message>
    <message>
        <source>Lit</source>
        <translation>Aufgehellt</translation>
    </message>
    <message>
        <source>Faces</source>
        <translation>Gesichter</translation>
    </message>
    <message>
        <source>Lightroom uses its own Facial Skin mask.</source>
        <translation>Lightroom verwendet seine eigene Maske „Gesichtshaut“.</translation>
    </message>
    <message>
        <source>Smooth</source>
        <translation>Glatt</translation>
    </message>
    <message>
        <source>Bright</source>
        <translation>Hell</translation>
    </message>
</context>
<context>
    <name>LockedFolders</name>
    <message>
        <source>The database of %1 is in use elsewhere. Quirn keeps your changes and tries again.</source>
        <translation>Die Datenbank von %1 ist gerade belegt. Quirn behält die Änderungen und versucht es wieder.</translation>
    </message>
    <message>
        <source>Quit without storing your last changes?</source>
        <translation>Beenden, ohne die letzten Änderungen zu speichern?</translation>
    </message>
    <message>
        <source>Another program is using the databases of these folders. If Quirn quits now, what you did there last is lost.</source>
        <translation>Ein anderes Programm benutzt die Datenbanken dieser Ordner. Wenn Quirn jetzt beendet wird, geht verloren, was dort zuletzt geschah.</translation>
    </message>
    <message>
        <source>Quit Anyway</source>
        <translation>Trotzdem beenden</translation>
    </message>
    <message>
        <source>Your last edits couldn&apos;t be stored in these folders: their disk may be full. If Quirn quits now, they are lost.</source>
        <translation>Deine letzten Bearbeitungen konnten in diesen Ordnern nicht gespeichert werden: Vielleicht ist der Datenträger voll. Wenn Quirn jetzt beendet wird, gehen sie verloren.</translation>
    </message>
</context>
<context>
    <name>LookAlikeFace</name>
    <message>
        <source>Face</source>
        <translation>Gesicht</translation>
    </message>
</context>
<context>
    <name>LookAlikeFaces</name>
    <message>
        <source>The answers couldn’t be saved</source>
        <translation>Die Antworten konnten nicht gespeichert werden</translation>
    </message>
</context>
<context>
    <name>LookAlikes</name>
    <message>
        <source>Photos That May Be %1</source>
        <translation>Fotos, auf denen %1 sein könnte</translation>
    </message>
    <message>
        <source>Filed under other people, most alike first. Click each face that is %1; those you scroll past stay where they are and won&apos;t be suggested again.</source>
        <translation>Bei anderen Personen eingeordnet, die ähnlichsten zuerst. Klick auf jedes Gesicht, das %1 ist; woran du vorbeiblätterst, bleibt, wo es ist, und wird nicht wieder vorgeschlagen.</translation>
    </message>
    <message>
        <source>Looking for faces that may be %1…</source>
        <translation>Suche nach Gesichtern, die %1 sein könnten&#xa0;…</translation>
    </message>
    <message>
        <source>No other faces look like %1</source>
        <translation>Keine anderen Gesichter sehen nach %1 aus</translation>
    </message>
    <message>
        <source>%1 of %2 chosen</source>
        <translation>%1 von %2 ausgewählt</translation>
    </message>
    <message>
        <source>Choose None</source>
        <translation>Keine auswählen</translation>
    </message>
    <message>
        <source>Choose All</source>
        <translation>Alle auswählen</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
    <message>
        <source>Move %1 to %2</source>
        <translation>%1 zu %2 verschieben</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Fertig</translation>
    </message>
</context>
<context>
    <name>LookChoice</name>
    <message>
        <source>%1, suits this photo</source>
        <translation>%1, passt zu diesem Foto</translation>
    </message>
</context>
<context>
    <name>LookEditing</name>
    <message>
        <source>Grade Strength</source>
        <translation>Stärke des Color Gradings</translation>
    </message>
    <message>
        <source>Grade Balance</source>
        <translation>Balance des Color Gradings</translation>
    </message>
    <message>
        <source>Fade</source>
        <translation>Verblassen</translation>
    </message>
    <message>
        <source>Colour</source>
        <translation>Farbe</translation>
    </message>
    <message>
        <source>Black &amp; White Filter</source>
        <translation>Schwarzweißfilter</translation>
    </message>
    <message>
        <source>Black &amp; White Strength</source>
        <translation>Schwarzweißstärke</translation>
    </message>
    <message>
        <source>Black &amp; White Mix</source>
        <translation>Schwarzweißmischung</translation>
    </message>
    <message>
        <source>Remove Colour Grade</source>
        <translation>Color Grading entfernen</translation>
    </message>
    <message>
        <source>Keep Skin Natural</source>
        <translation>Haut natürlich halten</translation>
    </message>
</context>
<context>
    <name>Loupe</name>
    <message>
        <source>No photo</source>
        <translation>Kein Foto</translation>
    </message>
</context>
<context>
    <name>LoupeImage</name>
    <message>
        <source>Not visible in this shot</source>
        <translation>Auf dieser Aufnahme nicht zu sehen</translation>
    </message>
    <message>
        <source>This photo can&apos;t be read</source>
        <translation>Dieses Foto kann nicht gelesen werden</translation>
    </message>
</context>
<context>
    <name>MetadataWriter</name>
    <message>
        <source>unreadable</source>
        <translation>nicht lesbar</translation>
    </message>
    <message>
        <source>its metadata is damaged and stays as it is</source>
        <translation>die Metadaten sind beschädigt und bleiben, wie sie sind</translation>
    </message>
    <message>
        <source>the new file isn&apos;t sound</source>
        <translation>die neue Datei ist nicht in Ordnung</translation>
    </message>
    <message>
        <source>another program changed the file meanwhile</source>
        <translation>ein anderes Programm hat die Datei inzwischen geändert</translation>
    </message>
    <message>
        <source>no item number left</source>
        <translation>keine Nummer für einen Eintrag mehr frei</translation>
    </message>
    <message>
        <source>damaged container</source>
        <translation>beschädigter Container</translation>
    </message>
    <message>
        <source>image sequences can&apos;t be changed</source>
        <translation>Bildfolgen lassen sich nicht ändern</translation>
    </message>
    <message>
        <source>damaged EXIF data</source>
        <translation>beschädigte EXIF-Daten</translation>
    </message>
    <message>
        <source>too much metadata</source>
        <translation>zu viele Metadaten</translation>
    </message>
    <message>
        <source>this kind of file can&apos;t be changed</source>
        <translation>diese Art von Datei lässt sich nicht ändern</translation>
    </message>
</context>
<context>
    <name>MoreRows</name>
    <message>
        <source>Show Fewer</source>
        <translation>Weniger anzeigen</translation>
    </message>
    <message>
        <source>Show All %1</source>
        <translation>Alle %1 anzeigen</translation>
    </message>
</context>
<context>
    <name>MovedPhotos</name>
    <message numerus="yes">
        <source>%Ln moved photo(s) kept their analysis and ratings</source>
        <translation>
            <numerusform>%Ln verschobenes Foto hat Analyse und Bewertung behalten</numerusform>
            <numerusform>%Ln verschobene Fotos haben Analyse und Bewertungen behalten</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>NamePerson</name>
    <message>
        <source>Name this person</source>
        <translation>Dieser Person einen Namen geben</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) in the Library</source>
        <translation>
            <numerusform>%Ln Foto in der Bibliothek</numerusform>
            <numerusform>%Ln Fotos in der Bibliothek</numerusform>
        </translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Name</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
    <message>
        <source>Rename</source>
        <translation>Umbenennen</translation>
    </message>
</context>
<context>
    <name>NativeAnalyzer</name>
    <message>
        <source>Cannot read the folder %1: %2</source>
        <translation>Der Ordner %1 kann nicht gelesen werden: %2</translation>
    </message>
    <message>
        <source>Cannot update the database in %1: %2</source>
        <translation>Die Datenbank in %1 kann nicht aktualisiert werden: %2</translation>
    </message>
    <message>
        <source>Checking photo orientation</source>
        <translation>Ausrichtung der Fotos wird geprüft</translation>
    </message>
    <message>
        <source>CLIP model unavailable (%1). Start Quirn once with ./run while this computer is online, or install it again.</source>
        <translation>Modell für Bildvergleiche nicht verfügbar (%1). Starte Quirn einmal mit ./run, während dieser Computer online ist, oder installiere es neu.</translation>
    </message>
    <message>
        <source>Grouping and scoring</source>
        <translation>Gruppieren und Bewerten</translation>
    </message>
    <message>
        <source>Loading models</source>
        <translation>Modelle werden geladen</translation>
    </message>
    <message>
        <source>Models ready in %1 s</source>
        <translation>Modelle nach %1 s bereit</translation>
    </message>
    <message>
        <source>Cannot open the database in %1: %2</source>
        <translation>Die Datenbank in %1 kann nicht geöffnet werden: %2</translation>
    </message>
    <message>
        <source>The models that find faces are missing or damaged. Install the program again.</source>
        <translation>Die Modelle, die Gesichter finden, fehlen oder sind beschädigt. Installiere das Programm neu.</translation>
    </message>
    <message>
        <source>Improving earlier results</source>
        <translation>Frühere Ergebnisse werden verbessert</translation>
    </message>
</context>
<context>
    <name>Note</name>
    <message>
        <source>Undo</source>
        <translation>Rückgängig</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Schließen</translation>
    </message>
</context>
<context>
    <name>OfflineNote</name>
    <message>
        <source>Drive not connected</source>
        <translation>Laufwerk nicht angeschlossen</translation>
    </message>
    <message>
        <source>Showing the Library&apos;s previews. Connect the drive to rate, flag or analyze these photos.</source>
        <translation>Zu sehen sind die Vorschauen der Bibliothek. Zum Bewerten, Markieren oder Analysieren schließ das Laufwerk an.</translation>
    </message>
    <message>
        <source>Folder not found</source>
        <translation>Ordner nicht gefunden</translation>
    </message>
    <message>
        <source>It was moved, or its drive isn&apos;t connected. The photos stay on show until it is back.</source>
        <translation>Er wurde verschoben, oder sein Laufwerk ist nicht angeschlossen. Die Fotos bleiben zu sehen, bis er wieder da ist.</translation>
    </message>
</context>
<context>
    <name>Onboarding</name>
    <message>
        <source>Back</source>
        <translation>Zurück</translation>
    </message>
    <message>
        <source>Continue</source>
        <translation>Weiter</translation>
    </message>
    <message>
        <source>Later</source>
        <translation>Später</translation>
    </message>
    <message>
        <source>Cull your first folder</source>
        <translation>Sichte deinen ersten Ordner</translation>
    </message>
    <message>
        <source>Choose a folder of photos (JPEG, HEIC or RAW). Quirn analyzes it on this computer; nothing is uploaded, and your files are only changed when you write your ratings into them.</source>
        <translation>Wähle einen Ordner mit Fotos (JPEG, HEIC oder RAW). Quirn analysiert ihn auf diesem Computer; nichts wird hochgeladen, und deine Dateien ändern sich nur, wenn du deine Bewertungen hineinschreibst.</translation>
    </message>
    <message>
        <source>“%1” is open</source>
        <translation>„%1“ ist geöffnet</translation>
    </message>
    <message>
        <source>Quirn analyzes it on this computer; nothing is uploaded, and your files are only changed when you write your ratings into them.</source>
        <translation>Quirn analysiert den Ordner auf diesem Computer; nichts wird hochgeladen, und deine Dateien ändern sich nur, wenn du deine Bewertungen hineinschreibst.</translation>
    </message>
    <message>
        <source>Start Culling</source>
        <translation>Mit der Sichtung beginnen</translation>
    </message>
</context>
<context>
    <name>OriginalBadge</name>
    <message>
        <source>Original</source>
        <translation>Original</translation>
    </message>
    <message>
        <source>Show Edit</source>
        <translation>Bearbeitung zeigen</translation>
    </message>
    <message>
        <source>Showing the original while H is held</source>
        <translation>Das Original ist zu sehen, solange H gehalten wird</translation>
    </message>
    <message>
        <source>Showing the original, not the edit: click to show the edit</source>
        <translation>Das Original ist zu sehen, nicht die Bearbeitung: Klick zeigt die Bearbeitung</translation>
    </message>
</context>
<context>
    <name>PageFiller</name>
    <message>
        <source>No photos left for “%1” on page %2: the album and the Library have none from this part of the story.</source>
        <translation>Keine Fotos mehr für „%1“ auf Seite %2: Album und Bibliothek haben keine aus diesem Teil der Geschichte.</translation>
    </message>
</context>
<context>
    <name>PeopleChoice</name>
    <message>
        <source>All faces</source>
        <translation>Alle Gesichter</translation>
    </message>
    <message>
        <source>Person %1</source>
        <translation>Person %1</translation>
    </message>
    <message>
        <source>Every face at once (their Smart Filter)</source>
        <translation>Alle Gesichter auf einmal (ihr Smartfilter)</translation>
    </message>
    <message>
        <source>Only %1&apos;s face, added to All</source>
        <translation>Nur das Gesicht von %1, zusätzlich zu allen</translation>
    </message>
</context>
<context>
    <name>PeopleCorrections</name>
    <message>
        <source>the new person</source>
        <translation>die neue Person</translation>
    </message>
    <message numerus="yes">
        <source>%Ln more photo(s) looked like %1: moved too</source>
        <translation>
            <numerusform>%Ln weiteres Foto sah nach %1 aus: auch verschoben</numerusform>
            <numerusform>%Ln weitere Fotos sahen nach %1 aus: auch verschoben</numerusform>
        </translation>
    </message>
    <message>
        <source>No other photos were sure to be %1</source>
        <translation>Kein weiteres Foto war sicher %1</translation>
    </message>
    <message>
        <source>No other photos looked enough like %1</source>
        <translation>Kein weiteres Foto ähnelte %1 genug</translation>
    </message>
    <message>
        <source>Answers saved</source>
        <translation>Antworten gespeichert</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) moved to %1</source>
        <translation>
            <numerusform>%Ln Foto zu %1 verschoben</numerusform>
            <numerusform>%Ln Fotos zu %1 verschoben</numerusform>
        </translation>
    </message>
    <message>
        <source>The correction couldn’t be saved</source>
        <translation>Die Korrektur konnte nicht gespeichert werden</translation>
    </message>
</context>
<context>
    <name>PeopleList</name>
    <message>
        <source>Browse photos by who&apos;s in them. Faces of analyzed photos are grouped on this computer; you name and correct the groups.</source>
        <translation>Fotos danach durchsehen, wer darauf ist. Die Gesichter analysierter Fotos werden auf diesem Computer gruppiert; du benennst und berichtigst die Gruppen.</translation>
    </message>
    <message>
        <source>Find People</source>
        <translation>Personen finden</translation>
    </message>
    <message>
        <source>Gathering the faces of the analyzed photos</source>
        <translation>Die Gesichter der analysierten Fotos werden gesammelt</translation>
    </message>
    <message>
        <source>Search People</source>
        <translation>Personen suchen</translation>
    </message>
    <message>
        <source>No one matches “%1”</source>
        <translation>Niemand passt zu „%1“</translation>
    </message>
    <message numerus="yes">
        <source>%Ln Hidden</source>
        <translation>
            <numerusform>%Ln ausgeblendet</numerusform>
            <numerusform>%Ln ausgeblendet</numerusform>
        </translation>
    </message>
    <message>
        <source>People you took out of this list</source>
        <translation>Personen, die du aus dieser Liste genommen hast</translation>
    </message>
    <message>
        <source>No one yet: people show up once their folders are analyzed.</source>
        <translation>Noch niemand: Personen erscheinen, sobald ihre Ordner analysiert sind.</translation>
    </message>
</context>
<context>
    <name>PeopleNote</name>
    <message>
        <source>Looking for other photos of %1…</source>
        <translation>Suche nach weiteren Fotos von %1&#xa0;…</translation>
    </message>
    <message>
        <source>Updating People…</source>
        <translation>Personen werden aktualisiert&#xa0;…</translation>
    </message>
    <message>
        <source>Review Possible Matches…</source>
        <translation>Mögliche Treffer durchsehen&#xa0;…</translation>
    </message>
    <message numerus="yes">
        <source>Review %Ln More That May Be %1…</source>
        <translation>
            <numerusform>%Ln weiteres durchsehen, das %1 sein könnte&#xa0;…</numerusform>
            <numerusform>%Ln weitere durchsehen, die %1 sein könnten&#xa0;…</numerusform>
        </translation>
    </message>
    <message>
        <source>Faces filed under other people that may be %1: you say which</source>
        <translation>Gesichter bei anderen Personen, die %1 sein könnten: du sagst, welche</translation>
    </message>
    <message>
        <source>Undo</source>
        <translation>Rückgängig</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Schließen</translation>
    </message>
    <message>
        <source>Saving your correction and checking whether other photos look like the same person</source>
        <translation>Speichert deine Korrektur und prüft, ob andere Fotos dieselbe Person zeigen</translation>
    </message>
</context>
<context>
    <name>PeopleRows</name>
    <message numerus="yes">
        <source>Faces you said aren&apos;t worth recognizing (blurry, strangers in the background): %Ln photo(s). New faces never join them.</source>
        <translation>
            <numerusform>Gesichter, die du für nicht erkennenswert hältst (unscharf, Fremde im Hintergrund): %Ln Foto. Neue Gesichter kommen nie dazu.</numerusform>
            <numerusform>Gesichter, die du für nicht erkennenswert hältst (unscharf, Fremde im Hintergrund): %Ln Fotos. Neue Gesichter kommen nie dazu.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%1: %Ln photo(s). Right-click to name, merge or hide.</source>
        <translation>
            <numerusform>%1: %Ln Foto. Rechtsklick zum Benennen, Zusammenführen oder Ausblenden.</numerusform>
            <numerusform>%1: %Ln Fotos. Rechtsklick zum Benennen, Zusammenführen oder Ausblenden.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>PersonChip</name>
    <message numerus="yes">
        <source>%1: %Ln photo(s)</source>
        <translation>
            <numerusform>%1: %Ln Foto</numerusform>
            <numerusform>%1: %Ln Fotos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>PersonChoices</name>
    <message numerus="yes">
        <source>%1 (%Ln photo(s))</source>
        <translation>
            <numerusform>%1 (%Ln Foto)</numerusform>
            <numerusform>%1 (%Ln Fotos)</numerusform>
        </translation>
    </message>
    <message>
        <source>Someone New…</source>
        <translation>Jemand Neues&#xa0;…</translation>
    </message>
    <message>
        <source>Unknown (Not Worth Recognizing)</source>
        <translation>Unbekannt (nicht erkennenswert)</translation>
    </message>
</context>
<context>
    <name>PersonControls</name>
    <message>
        <source>Faces</source>
        <translation>Gesichter</translation>
    </message>
    <message>
        <source>Show this person&apos;s face in each photo, or the whole photos. Shift or Ctrl and a click select several, then right-click to say who they are.</source>
        <translation>Das Gesicht dieser Person aus jedem Foto zeigen oder die ganzen Fotos. Umschalt oder Strg und ein Klick wählen mehrere aus; dann sagt ein Rechtsklick, wer es ist.</translation>
    </message>
    <message>
        <source>Find More</source>
        <translation>Weitere finden</translation>
    </message>
    <message>
        <source>Faces filed under other people that may be %1: you say which</source>
        <translation>Gesichter bei anderen Personen, die %1 sein könnten: du sagst, welche</translation>
    </message>
    <message>
        <source>Confidence</source>
        <translation>Sicherheit</translation>
    </message>
    <message>
        <source>Date</source>
        <translation>Datum</translation>
    </message>
    <message>
        <source>Sort this person&apos;s photos by the date they were taken, or by how sure Quirn is it&apos;s them (surest first, doubtful ones last)</source>
        <translation>Die Fotos dieser Person nach Aufnahmedatum ordnen oder danach, wie sicher Quirn ist, dass sie es ist (die sichersten zuerst, die zweifelhaften zuletzt)</translation>
    </message>
</context>
<context>
    <name>PersonEdits</name>
    <message>
        <source>Rename Person</source>
        <translation>Person umbenennen</translation>
    </message>
    <message>
        <source>Merge People</source>
        <translation>Personen zusammenführen</translation>
    </message>
    <message>
        <source>%1 is merged into %2</source>
        <translation>%1 gehört jetzt zu %2</translation>
    </message>
    <message>
        <source>Mark as Unknown</source>
        <translation>Als unbekannt markieren</translation>
    </message>
    <message>
        <source>%1 is filed under Unknown</source>
        <translation>%1 steht jetzt unter Unbekannt</translation>
    </message>
    <message>
        <source>Hide Person</source>
        <translation>Person ausblenden</translation>
    </message>
    <message>
        <source>%1 is hidden from People</source>
        <translation>%1 ist bei Personen ausgeblendet</translation>
    </message>
    <message>
        <source>Show Person</source>
        <translation>Person einblenden</translation>
    </message>
</context>
<context>
    <name>PersonListRow</name>
    <message>
        <source>Rename…</source>
        <translation>Umbenennen&#xa0;…</translation>
    </message>
    <message>
        <source>Merge Into</source>
        <translation>Zusammenführen mit</translation>
    </message>
    <message>
        <source>Unknown (Not Worth Recognizing)</source>
        <translation>Unbekannt (nicht erkennenswert)</translation>
    </message>
    <message>
        <source>Show in People</source>
        <translation>Bei Personen anzeigen</translation>
    </message>
    <message>
        <source>Hide from People</source>
        <translation>Bei Personen ausblenden</translation>
    </message>
</context>
<context>
    <name>PersonName</name>
    <message>
        <source>Same person as another row? Click to merge them.</source>
        <translation>Dieselbe Person wie in einer anderen Zeile? Klicken, um sie zusammenzulegen.</translation>
    </message>
    <message>
        <source>Same person as %1</source>
        <translation>Dieselbe Person wie %1</translation>
    </message>
    <message>
        <source>Undo Merges in This Burst</source>
        <translation>Zusammenlegungen in dieser Serie aufheben</translation>
    </message>
    <message>
        <source>All Photos of %1</source>
        <translation>Alle Fotos von %1</translation>
    </message>
</context>
<context>
    <name>PersonRow</name>
    <message>
        <source>Every photo of %1 in the Library. Right-click if it&apos;s someone else.</source>
        <translation>Alle Fotos von %1 in der Bibliothek. Rechtsklick, wenn es jemand anderes ist.</translation>
    </message>
</context>
<context>
    <name>PhotoEdits</name>
    <message>
        <source>The edit couldn&apos;t be stored yet: %1. Quirn keeps it and tries again.</source>
        <translation>Die Bearbeitung konnte noch nicht gespeichert werden: %1. Quirn behält sie und versucht es wieder.</translation>
    </message>
    <message>
        <source>Edit</source>
        <translation>Bearbeiten</translation>
    </message>
</context>
<context>
    <name>PhotoInfo</name>
    <message>
        <source>Flash</source>
        <translation>Blitz</translation>
    </message>
</context>
<context>
    <name>PhotoLooks</name>
    <message>
        <source>Muted colours and strong light and shade: try Quirn&apos;s Auto black &amp; white mix. You can undo the change.</source>
        <translation>Gedämpfte Farben und kräftiges Licht und Schatten: Probiere Quirns automatische Schwarzweißmischung. Du kannst das rückgängig machen.</translation>
    </message>
    <message>
        <source>The photo&apos;s shapes stay distinct in black &amp; white, with little colour lost. Try Quirn&apos;s Auto mix. You can undo the change.</source>
        <translation>Die Formen des Fotos bleiben in Schwarzweiß deutlich, und wenig Farbe geht verloren. Probiere Quirns automatische Mischung. Du kannst das rückgängig machen.</translation>
    </message>
</context>
<context>
    <name>PhotoMenu</name>
    <message>
        <source>This Is…</source>
        <translation>Das ist&#xa0;…</translation>
    </message>
    <message>
        <source>These %1 Are…</source>
        <translation>Diese %1 sind&#xa0;…</translation>
    </message>
    <message>
        <source>Remove from Album</source>
        <translation>Aus dem Album entfernen</translation>
    </message>
</context>
<context>
    <name>PhotoTile</name>
    <message>
        <source>Best photo of its group</source>
        <translation>Bestes Foto seiner Gruppe</translation>
    </message>
    <message>
        <source>Unsaved edits</source>
        <translation>Ungespeicherte Bearbeitungen</translation>
    </message>
    <message>
        <source>Suggested by Quirn. Press V to accept, or 1–5 to set your own.</source>
        <translation>Von Quirn vorgeschlagen. V übernimmt, 1–5 setzt deine eigene.</translation>
    </message>
    <message>
        <source>Moved to %1</source>
        <translation>Zu %1 verschoben</translation>
    </message>
    <message>
        <source>Moved to %1. Open the person again to see their photos without it.</source>
        <translation>Zu %1 verschoben. Öffne die Person erneut, um ihre Fotos ohne dieses zu sehen.</translation>
    </message>
    <message>
        <source>Waiting to be analyzed</source>
        <translation>Wartet auf die Analyse</translation>
    </message>
    <message>
        <source>Being analyzed</source>
        <translation>Wird analysiert</translation>
    </message>
    <message>
        <source>Analyzed; scores appear when the folder is done</source>
        <translation>Analysiert; Wertungen erscheinen, wenn der Ordner fertig ist</translation>
    </message>
    <message>
        <source>%1 can&apos;t be read</source>
        <translation>%1 kann nicht gelesen werden</translation>
    </message>
</context>
<context>
    <name>PhotoTools</name>
    <message>
        <source>Finding areas…</source>
        <translation>Bereiche werden gesucht&#xa0;…</translation>
    </message>
    <message>
        <source>Quirn is finding the sky, people, faces and other areas of this photo, for its edits (a second or two)</source>
        <translation>Quirn sucht Himmel, Personen, Gesichter und andere Bereiche dieses Fotos für seine Bearbeitung (ein, zwei Sekunden)</translation>
    </message>
</context>
<context>
    <name>PhotoTray</name>
    <message>
        <source>%1 not in the book</source>
        <translation>%1 nicht im Buch</translation>
    </message>
    <message>
        <source>%1 in the album</source>
        <translation>%1 im Album</translation>
    </message>
    <message>
        <source>Drag one onto a page</source>
        <translation>Auf eine Seite ziehen</translation>
    </message>
    <message>
        <source>Unplaced Only</source>
        <translation>Nur übrige</translation>
    </message>
    <message>
        <source>Which photos show here</source>
        <translation>Welche Fotos hier zu sehen sind</translation>
    </message>
    <message>
        <source>Every photo of the album is in the book.</source>
        <translation>Jedes Foto des Albums ist im Buch.</translation>
    </message>
    <message>
        <source>No photos in the album.</source>
        <translation>Keine Fotos im Album.</translation>
    </message>
    <message>
        <source>%1 · page %2</source>
        <translation>%1 · Seite %2</translation>
    </message>
    <message>
        <source>Hide the photos (the Photos button shows them again)</source>
        <translation>Fotos ausblenden (die Schaltfläche „Fotos“ zeigt sie wieder)</translation>
    </message>
</context>
<context>
    <name>PhotoVerdict</name>
    <message>
        <source>Sharpness</source>
        <translation>Schärfe</translation>
    </message>
    <message>
        <source>Eyes open</source>
        <translation>Augen offen</translation>
    </message>
    <message>
        <source>Smile</source>
        <translation>Lächeln</translation>
    </message>
    <message>
        <source>Aesthetic</source>
        <translation>Ästhetik</translation>
    </message>
    <message>
        <source>Compared with the rest of this folder: 70 means it&apos;s rated above 70% of these photos.</source>
        <translation>Im Vergleich mit dem Rest dieses Ordners: 70 heißt, es liegt über 70&#xa0;% dieser Fotos.</translation>
    </message>
    <message>
        <source>Exposure</source>
        <translation>Belichtung</translation>
    </message>
    <message>
        <source>Your taste</source>
        <translation>Dein Geschmack</translation>
    </message>
    <message>
        <source>Learned from your picks, rejects and ratings. Compared with the rest of this folder.</source>
        <translation>Gelernt aus dem, was du annimmst, ablehnst und bewertest. Im Vergleich mit dem Rest dieses Ordners.</translation>
    </message>
    <message>
        <source>#%1 of %2 similar</source>
        <translation>Nr. %1 von %2 ähnlichen</translation>
    </message>
    <message>
        <source>about %1 s</source>
        <translation>etwa %1 s</translation>
    </message>
    <message>
        <source>about %1 min</source>
        <translation>etwa %1 min</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) to analyze · %1</source>
        <translation>
            <numerusform>%Ln Foto zu analysieren · %1</numerusform>
            <numerusform>%Ln Fotos zu analysieren · %1</numerusform>
        </translation>
    </message>
    <message>
        <source>Your taste: learning from your picks (%1 of %2 decisions needed).</source>
        <translation>Dein Geschmack: Quirn lernt noch aus deinen Entscheidungen (%1 von %2 nötigen).</translation>
    </message>
</context>
<context>
    <name>PhotoWriting</name>
    <message>
        <source>Writing to files</source>
        <translation>In die Dateien schreiben</translation>
    </message>
    <message>
        <source>its stars and flag can&apos;t be read now</source>
        <translation>Sterne und Markierung lassen sich gerade nicht lesen</translation>
    </message>
</context>
<context>
    <name>Pill</name>
    <message>
        <source>Show all photos</source>
        <translation>Alle Fotos zeigen</translation>
    </message>
</context>
<context>
    <name>PlannerNotes</name>
    <message>
        <source>Close</source>
        <translation>Schließen</translation>
    </message>
    <message>
        <source>Bring Back the Former Book</source>
        <translation>Früheres Buch zurückholen</translation>
    </message>
</context>
<context>
    <name>Portrait</name>
    <message>
        <source>All faces</source>
        <translation>Alle Gesichter</translation>
    </message>
</context>
<context>
    <name>Prompts</name>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>Choose a Folder</source>
        <translation>Einen Ordner wählen</translation>
    </message>
    <message>
        <source>Save As</source>
        <translation>Speichern unter</translation>
    </message>
    <message>
        <source>Replace “%1”?</source>
        <translation>„%1“ ersetzen?</translation>
    </message>
    <message>
        <source>The folder has a file of that name already.</source>
        <translation>Im Ordner gibt es schon eine Datei mit diesem Namen.</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>Ersetzen</translation>
    </message>
</context>
<context>
    <name>QShortcut</name>
    <message>
        <source>Ctrl</source>
        <translation>Strg</translation>
    </message>
    <message>
        <source>Shift</source>
        <translation>Umschalt</translation>
    </message>
    <message>
        <source>Alt</source>
        <translation>Alt</translation>
    </message>
    <message>
        <source>Return</source>
        <translation>Eingabe</translation>
    </message>
    <message>
        <source>Esc</source>
        <translation>Esc</translation>
    </message>
    <message>
        <source>Space</source>
        <translation>Leertaste</translation>
    </message>
    <message>
        <source>Tab</source>
        <translation>Tab</translation>
    </message>
    <message>
        <source>Del</source>
        <translation>Entf</translation>
    </message>
    <message>
        <source>Backspace</source>
        <translation>Rücktaste</translation>
    </message>
</context>
<context>
    <name>QuestionShot</name>
    <message>
        <source>Shot %1</source>
        <translation>Aufnahme %1</translation>
    </message>
    <message>
        <source>Suggested</source>
        <translation>Vorschlag</translation>
    </message>
    <message>
        <source>Pick this one as the best</source>
        <translation>Diese als beste wählen</translation>
    </message>
    <message>
        <source>Pick this one as the second best</source>
        <translation>Diese als zweitbeste wählen</translation>
    </message>
</context>
<context>
    <name>QuestionTitle</name>
    <message>
        <source>You decide</source>
        <translation>Du entscheidest</translation>
    </message>
</context>
<context>
    <name>QuickAreas</name>
    <message>
        <source>Areas</source>
        <translation>Bereiche</translation>
    </message>
    <message>
        <source>or click one on the photo</source>
        <translation>oder im Foto anklicken</translation>
    </message>
    <message>
        <source>Finding areas…</source>
        <translation>Bereiche werden gesucht&#xa0;…</translation>
    </message>
    <message>
        <source>Areas show here once Quirn has looked at the photo.</source>
        <translation>Bereiche erscheinen hier, sobald Quirn sich das Foto angesehen hat.</translation>
    </message>
    <message>
        <source>Reset %1</source>
        <translation>%1 zurücksetzen</translation>
    </message>
    <message>
        <source>Show on the photo</source>
        <translation>Im Foto zeigen</translation>
    </message>
    <message>
        <source>Quirn found no areas in this photo.</source>
        <translation>Quirn hat in diesem Foto keine Bereiche gefunden.</translation>
    </message>
</context>
<context>
    <name>QuickEdit</name>
    <message>
        <source>Brightness</source>
        <translation>Helligkeit</translation>
    </message>
    <message>
        <source>Exposure in Lightroom</source>
        <translation>In Lightroom: Belichtung</translation>
    </message>
    <message>
        <source>Contrast</source>
        <translation>Kontrast</translation>
    </message>
    <message>
        <source>Contrast in Lightroom</source>
        <translation>In Lightroom: Kontrast</translation>
    </message>
    <message>
        <source>Warmth</source>
        <translation>Wärme</translation>
    </message>
    <message>
        <source>Temp in Lightroom: cooler to the left, warmer to the right</source>
        <translation>In Lightroom: Temperatur; links kühler, rechts wärmer</translation>
    </message>
    <message>
        <source>Colour</source>
        <translation>Farbe</translation>
    </message>
    <message>
        <source>Vibrance in Lightroom: muted to the left, richer to the right</source>
        <translation>In Lightroom: Dynamik; links gedämpfter, rechts satter</translation>
    </message>
    <message>
        <source>1 more adjustment in Full · Show all</source>
        <translation>1 weitere Einstellung unter „Alles“ · Alle zeigen</translation>
    </message>
    <message>
        <source>%1 more adjustments in Full · Show all</source>
        <translation>%1 weitere Einstellungen unter „Alles“ · Alle zeigen</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>Zuschneiden</translation>
    </message>
</context>
<context>
    <name>QuickFaces</name>
    <message>
        <source>Light</source>
        <translation>Licht</translation>
    </message>
    <message>
        <source>Exposure on this person&apos;s skin, added to All faces</source>
        <translation>Belichtung der Haut dieser Person, zusätzlich zu allen Gesichtern</translation>
    </message>
    <message>
        <source>Darker</source>
        <translation>Dunkler</translation>
    </message>
    <message>
        <source>Brighter</source>
        <translation>Heller</translation>
    </message>
</context>
<context>
    <name>RatedBefore</name>
    <message>
        <source>You rejected most of these</source>
        <translation>Die meisten davon hast du abgelehnt</translation>
    </message>
    <message>
        <source>You gave %1★ to most of these</source>
        <translation>Den meisten davon hast du %1★ gegeben</translation>
    </message>
    <message>
        <source>You gave %1★ to half of these</source>
        <translation>Der Hälfte davon hast du %1★ gegeben</translation>
    </message>
    <message>
        <source>You gave these %1★ to %2★</source>
        <translation>Diesen hast du %1★ bis %2★ gegeben</translation>
    </message>
</context>
<context>
    <name>RatedLarge</name>
    <message>
        <source>You rejected this one</source>
        <translation>Dieses hast du abgelehnt</translation>
    </message>
    <message>
        <source>You gave this one</source>
        <translation>Diesem gabst du</translation>
    </message>
    <message>
        <source>Esc to close</source>
        <translation>Esc schließt</translation>
    </message>
    <message>
        <source>click to keep it open</source>
        <translation>ein Klick hält es offen</translation>
    </message>
</context>
<context>
    <name>RatedThumb</name>
    <message>
        <source>Rejected</source>
        <translation>Abgelehnt</translation>
    </message>
    <message>
        <source>Shown large while the pointer is on it; click to keep it open</source>
        <translation>Wird groß gezeigt, solange der Zeiger darauf ist; ein Klick hält es offen</translation>
    </message>
</context>
<context>
    <name>RejectQuestion</name>
    <message>
        <source>This photo</source>
        <translation>Dieses Foto</translation>
    </message>
    <message>
        <source>Best similar shot</source>
        <translation>Bestes ähnliches Bild</translation>
    </message>
</context>
<context>
    <name>Reloading</name>
    <message>
        <source>Stars and flags can&apos;t be read now. They stay as they are.</source>
        <translation>Sterne und Markierungen lassen sich gerade nicht lesen. Sie bleiben, wie sie sind.</translation>
    </message>
</context>
<context>
    <name>RenameAlbum</name>
    <message>
        <source>Rename album</source>
        <translation>Album umbenennen</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Name</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
    <message>
        <source>Rename</source>
        <translation>Umbenennen</translation>
    </message>
</context>
<context>
    <name>RestCell</name>
    <message>
        <source>Open it large: zoom, faces (Esc to come back)</source>
        <translation>Groß öffnen: Zoom, Gesichter (zurück mit Esc)</translation>
    </message>
</context>
<context>
    <name>RestCheck</name>
    <message>
        <source>And the rest?</source>
        <translation>Und der Rest?</translation>
    </message>
    <message>
        <source>Quirn is confident about this rating. Change it if you disagree, then apply it.</source>
        <translation>Bei dieser Bewertung ist Quirn sicher. Ändere sie, wenn du anderer Meinung bist, und übernimm sie.</translation>
    </message>
    <message>
        <source>Quirn is confident about these %1 ratings. Change any you disagree with, then apply them all.</source>
        <translation>Bei diesen %1 Bewertungen ist Quirn sicher. Ändere, was du anders siehst, und übernimm sie alle.</translation>
    </message>
    <message>
        <source>Click a photo to look at it closely.</source>
        <translation>Ein Klick auf ein Foto zeigt es groß.</translation>
    </message>
    <message>
        <source>Not Now: Keep Them as Suggestions</source>
        <translation>Nicht jetzt: Vorschläge lassen</translation>
    </message>
    <message>
        <source>Finish the review; these stay suggested, to confirm later</source>
        <translation>Die Durchsicht beenden; diese bleiben Vorschläge für später</translation>
    </message>
    <message>
        <source>Apply the Rating</source>
        <translation>Bewertung übernehmen</translation>
    </message>
    <message>
        <source>Apply All %1 Ratings</source>
        <translation>Alle %1 Bewertungen übernehmen</translation>
    </message>
</context>
<context>
    <name>RestPhoto</name>
    <message>
        <source>Show Faces</source>
        <translation>Gesichter zeigen</translation>
    </message>
    <message>
        <source>Zoom</source>
        <translation>Zoom</translation>
    </message>
    <message>
        <source>Space</source>
        <translation>Leertaste</translation>
    </message>
    <message>
        <source>Back to the List</source>
        <translation>Zurück zur Liste</translation>
    </message>
    <message>
        <source>Esc</source>
        <translation>Esc</translation>
    </message>
</context>
<context>
    <name>Review</name>
    <message>
        <source>Guided Review</source>
        <translation>Geführte Durchsicht</translation>
    </message>
</context>
<context>
    <name>ReviewAnchor</name>
    <message>
        <source>Same people</source>
        <translation>Dieselben Personen</translation>
    </message>
    <message>
        <source>With %1</source>
        <translation>Mit %1</translation>
    </message>
    <message>
        <source>Same outing</source>
        <translation>Derselbe Ausflug</translation>
    </message>
    <message>
        <source>Same day</source>
        <translation>Derselbe Tag</translation>
    </message>
    <message>
        <source>Looks alike</source>
        <translation>Sieht ähnlich aus</translation>
    </message>
</context>
<context>
    <name>ReviewButton</name>
    <message>
        <source>Resume</source>
        <translation>Fortsetzen</translation>
    </message>
    <message>
        <source>Review</source>
        <translation>Durchsicht</translation>
    </message>
    <message numerus="yes">
        <source>Guided Review: %n rating(s) Quirn is unsure about, one question at a time</source>
        <translation>
            <numerusform>Geführte Durchsicht: %n Bewertung, bei der Quirn unsicher ist</numerusform>
            <numerusform>Geführte Durchsicht: %n Bewertungen, bei denen Quirn unsicher ist, eine Frage nach der anderen</numerusform>
        </translation>
    </message>
    <message>
        <source>Go through only the ratings Quirn is unsure about, one question at a time</source>
        <translation>Nur die Bewertungen durchgehen, bei denen Quirn unsicher ist, eine Frage nach der anderen</translation>
    </message>
</context>
<context>
    <name>ReviewCourse</name>
    <message>
        <source>Done</source>
        <translation>Fertig</translation>
    </message>
    <message numerus="yes">
        <source>%n question(s) to go</source>
        <translation>
            <numerusform>Noch %n Frage</numerusform>
            <numerusform>Noch %n Fragen</numerusform>
        </translation>
    </message>
    <message>
        <source>Less than a minute left</source>
        <translation>Noch weniger als eine Minute</translation>
    </message>
    <message>
        <source>&gt; %1 min left · %2 to go</source>
        <translation>Noch &gt; %1 min · %2 übrig</translation>
    </message>
    <message>
        <source>About %1 min left · %2 to go</source>
        <translation>Noch etwa %1 min · %2 übrig</translation>
    </message>
</context>
<context>
    <name>ReviewHeader</name>
    <message>
        <source>Guided Review</source>
        <translation>Geführte Durchsicht</translation>
    </message>
    <message>
        <source>Back</source>
        <translation>Zurück</translation>
    </message>
    <message>
        <source>Previous question</source>
        <translation>Vorige Frage</translation>
    </message>
    <message>
        <source>Skip</source>
        <translation>Überspringen</translation>
    </message>
    <message>
        <source>Decide later</source>
        <translation>Später entscheiden</translation>
    </message>
    <message>
        <source>Exit</source>
        <translation>Beenden</translation>
    </message>
    <message>
        <source>Leave the review; it picks up at this question next time</source>
        <translation>Die Durchsicht verlassen; nächstes Mal geht es mit dieser Frage weiter</translation>
    </message>
    <message>
        <source>Esc</source>
        <translation>Esc</translation>
    </message>
    <message>
        <source>Keyboard shortcuts</source>
        <translation>Tastaturkürzel</translation>
    </message>
</context>
<context>
    <name>ReviewKeyList</name>
    <message>
        <source>stars (1 rejects a borderline reject)</source>
        <translation>Sterne (1 lehnt einen Grenzfall ab)</translation>
    </message>
    <message>
        <source>pick / reject / clear flag (a close call: the shot selected)</source>
        <translation>annehmen / ablehnen / Markierung weg (knappe Entscheidung: die gewählte Aufnahme)</translation>
    </message>
    <message>
        <source>keep the suggested rating</source>
        <translation>die vorgeschlagene Bewertung behalten</translation>
    </message>
    <message>
        <source>skip, decide later</source>
        <translation>überspringen, später entscheiden</translation>
    </message>
    <message>
        <source>previous question</source>
        <translation>vorige Frage</translation>
    </message>
    <message>
        <source>close calls: select a shot (1–5 rate it, ↩ picks it)</source>
        <translation>knappe Entscheidungen: eine Aufnahme wählen (1–5 bewertet sie, ↩ nimmt sie)</translation>
    </message>
    <message>
        <source>undo the last answer</source>
        <translation>die letzte Antwort zurücknehmen</translation>
    </message>
    <message>
        <source>compare with photos you&apos;ve rated</source>
        <translation>mit bewerteten Fotos vergleichen</translation>
    </message>
    <message>
        <source>Space</source>
        <translation>Leertaste</translation>
    </message>
    <message>
        <source>full photos / zoomed faces (100% without faces)</source>
        <translation>ganze Fotos / Gesichter groß (ohne Gesichter 100&#xa0;%)</translation>
    </message>
    <message>
        <source>Tab</source>
        <translation>Tab</translation>
    </message>
    <message>
        <source>next face</source>
        <translation>nächstes Gesicht</translation>
    </message>
    <message>
        <source>all faces side by side (close calls)</source>
        <translation>alle Gesichter nebeneinander (knappe Entscheidungen)</translation>
    </message>
    <message>
        <source>Esc</source>
        <translation>Esc</translation>
    </message>
    <message>
        <source>leave the zoom, then the review</source>
        <translation>erst den Zoom, dann die Durchsicht verlassen</translation>
    </message>
    <message>
        <source>Keyboard Shortcuts</source>
        <translation>Tastaturkürzel</translation>
    </message>
</context>
<context>
    <name>ReviewQuestion</name>
    <message>
        <source>Reject it, or keep it?</source>
        <translation>Ablehnen oder behalten?</translation>
    </message>
    <message>
        <source>How many stars?</source>
        <translation>Wie viele Sterne?</translation>
    </message>
    <message>
        <source>How many stars for both?</source>
        <translation>Wie viele Sterne für beide?</translation>
    </message>
    <message>
        <source>How many stars for #%1?</source>
        <translation>Wie viele Sterne für Nr. %1?</translation>
    </message>
    <message>
        <source>And the second best?</source>
        <translation>Und die zweitbeste?</translation>
    </message>
    <message>
        <source>Which is the best shot?</source>
        <translation>Welche Aufnahme ist die beste?</translation>
    </message>
    <message>
        <source>It gets one star less than #%1, the others two less.</source>
        <translation>Sie bekommt einen Stern weniger als Nr. %1, die anderen zwei weniger.</translation>
    </message>
    <message>
        <source>Both shots get the same stars.</source>
        <translation>Beide bekommen gleich viele Sterne.</translation>
    </message>
    <message>
        <source>The second best will get one star less, the others two less, except the ones you starred yourself.</source>
        <translation>Die zweitbeste bekommt einen Stern weniger, die anderen zwei weniger, außer denen, die du selbst bewertet hast.</translation>
    </message>
    <message>
        <source>The second best will get one star less, the others two less.</source>
        <translation>Die zweitbeste bekommt einen Stern weniger, die anderen zwei weniger.</translation>
    </message>
    <message>
        <source>The other shots will get one star less, except the ones you starred yourself.</source>
        <translation>Die anderen bekommen einen Stern weniger, außer denen, die du selbst bewertet hast.</translation>
    </message>
    <message>
        <source>The other shots will get one star less.</source>
        <translation>Die anderen bekommen einen Stern weniger.</translation>
    </message>
    <message>
        <source>Sharpness</source>
        <translation>Schärfe</translation>
    </message>
    <message>
        <source>Eyes open</source>
        <translation>Augen offen</translation>
    </message>
    <message>
        <source>Smile</source>
        <translation>Lächeln</translation>
    </message>
    <message>
        <source>Aesthetic</source>
        <translation>Ästhetik</translation>
    </message>
    <message>
        <source>Exposure</source>
        <translation>Belichtung</translation>
    </message>
    <message>
        <source>Save These Ratings</source>
        <translation>Diese Bewertungen speichern</translation>
    </message>
    <message>
        <source>Keep Suggested Ratings</source>
        <translation>Vorschläge behalten</translation>
    </message>
    <message>
        <source>None Stands Out</source>
        <translation>Keine sticht hervor</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>Ablehnen</translation>
    </message>
    <message>
        <source>Keep</source>
        <translation>Behalten</translation>
    </message>
    <message>
        <source>Keep %1★</source>
        <translation>%1★ behalten</translation>
    </message>
</context>
<context>
    <name>ReviewQuestions</name>
    <message>
        <source>your taste likes it much more than the scores do</source>
        <translation>es deinem Geschmack viel besser gefällt als den Wertungen</translation>
    </message>
    <message>
        <source>the scores like it much more than your taste does</source>
        <translation>es den Wertungen viel besser gefällt als deinem Geschmack</translation>
    </message>
    <message>
        <source>Score</source>
        <translation>Wertung</translation>
    </message>
    <message>
        <source>Your taste</source>
        <translation>Dein Geschmack</translation>
    </message>
    <message>
        <source>it sits right between 2★ and 3★</source>
        <translation>es genau zwischen 2★ und 3★ liegt</translation>
    </message>
    <message>
        <source>it&apos;s just under the bar for the best photos (4★)</source>
        <translation>es knapp unter der Schwelle für die besten Fotos (4★) liegt</translation>
    </message>
    <message>
        <source>Unsure because %1.</source>
        <translation>Unsicher, weil %1.</translation>
    </message>
    <message>
        <source>The top shots score the same.</source>
        <translation>Die besten Aufnahmen haben dieselbe Wertung.</translation>
    </message>
    <message numerus="yes">
        <source>The top two shots are only %n point(s) apart.</source>
        <translation>
            <numerusform>Die beiden besten Aufnahmen trennt nur %n Punkt.</numerusform>
            <numerusform>Die beiden besten Aufnahmen trennen nur %n Punkte.</numerusform>
        </translation>
    </message>
    <message>
        <source>it scores low</source>
        <translation>die Wertung ist niedrig</translation>
    </message>
    <message>
        <source>Suggested as a reject only because a similar shot is better (%1); on its own it scores %2.</source>
        <translation>Nur zum Ablehnen vorgeschlagen, weil eine ähnliche Aufnahme besser ist (%1); für sich hat es %2.</translation>
    </message>
    <message>
        <source>Suggested as a reject (%1), but it scores %2, close to the cut.</source>
        <translation>Zum Ablehnen vorgeschlagen (%1), hat aber %2, nah an der Grenze.</translation>
    </message>
    <message>
        <source>Reject below</source>
        <translation>Ablehnen unter</translation>
    </message>
    <message>
        <source>A similar shot is better</source>
        <translation>Eine ähnliche Aufnahme ist besser</translation>
    </message>
    <message>
        <source>someone may have blinked</source>
        <translation>jemand vielleicht geblinzelt hat</translation>
    </message>
    <message>
        <source>Even the best shot has a fault (%1).</source>
        <translation>Auch die beste Aufnahme hat einen Fehler (%1).</translation>
    </message>
    <message>
        <source>its light keeps it from the best photos (4★)</source>
        <translation>das Licht es von den besten Fotos (4★) fernhält</translation>
    </message>
</context>
<context>
    <name>ReviewStep</name>
    <message>
        <source>Uncertain photos</source>
        <translation>Unsichere Fotos</translation>
    </message>
    <message>
        <source>Close calls</source>
        <translation>Knappe Entscheidungen</translation>
    </message>
    <message>
        <source>Borderline rejects</source>
        <translation>Grenzfälle</translation>
    </message>
</context>
<context>
    <name>RotateBadge</name>
    <message>
        <source>Rotate?</source>
        <translation>Drehen?</translation>
    </message>
    <message>
        <source>This photo looks sideways: click to turn it upright. Right-click the photo to keep it as it is.</source>
        <translation>Dieses Foto liegt wohl auf der Seite: Ein Klick dreht es aufrecht. Ein Rechtsklick auf das Foto lässt es, wie es ist.</translation>
    </message>
</context>
<context>
    <name>RotateMenu</name>
    <message>
        <source>Turn Upright (Suggested)</source>
        <translation>Aufrecht drehen (vorgeschlagen)</translation>
    </message>
    <message>
        <source>Keep As Is</source>
        <translation>So lassen</translation>
    </message>
    <message>
        <source>Rotate Left</source>
        <translation>Nach links drehen</translation>
    </message>
    <message>
        <source>Rotate Right</source>
        <translation>Nach rechts drehen</translation>
    </message>
</context>
<context>
    <name>RotateSuggestionBar</name>
    <message>
        <source>This photo looks sideways</source>
        <translation>Dieses Foto liegt wohl auf der Seite</translation>
    </message>
    <message>
        <source>Turn Upright</source>
        <translation>Aufrecht drehen</translation>
    </message>
    <message>
        <source>Keep As Is</source>
        <translation>So lassen</translation>
    </message>
</context>
<context>
    <name>Rotation</name>
    <message>
        <source>Rotate</source>
        <translation>Drehen</translation>
    </message>
</context>
<context>
    <name>SQLiteDB</name>
    <message>
        <source>Another program is using the database.</source>
        <translation>Ein anderes Programm benutzt die Datenbank.</translation>
    </message>
    <message>
        <source>The disk is full.</source>
        <translation>Der Datenträger ist voll.</translation>
    </message>
    <message>
        <source>The database can&apos;t be written.</source>
        <translation>Die Datenbank lässt sich nicht beschreiben.</translation>
    </message>
    <message>
        <source>The database is damaged.</source>
        <translation>Die Datenbank ist beschädigt.</translation>
    </message>
</context>
<context>
    <name>SamePerson</name>
    <message>
        <source>Same Person</source>
        <translation>Dieselbe Person</translation>
    </message>
</context>
<context>
    <name>SearchField</name>
    <message>
        <source>Search</source>
        <translation>Suchen</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Leeren</translation>
    </message>
</context>
<context>
    <name>Searching</name>
    <message>
        <source>Looking in the Library for photos that fit</source>
        <translation>In der Bibliothek werden passende Fotos gesucht</translation>
    </message>
</context>
<context>
    <name>SettingsWindow</name>
    <message>
        <source>Settings</source>
        <translation>Einstellungen</translation>
    </message>
    <message>
        <source>Language</source>
        <translation>Sprache</translation>
    </message>
    <message>
        <source>Quirn shows the new language after a restart.</source>
        <translation>Quirn zeigt die neue Sprache nach einem Neustart.</translation>
    </message>
    <message>
        <source>Restart Quirn</source>
        <translation>Quirn neu starten</translation>
    </message>
    <message>
        <source>Photo background</source>
        <translation>Hintergrund der Fotos</translation>
    </message>
    <message>
        <source>Behind the photos in every view. Dark grey shows brightness and contrast more faithfully; black is more immersive.</source>
        <translation>Hinter den Fotos in jeder Ansicht. Dunkelgrau zeigt Helligkeit und Kontrast getreuer; Schwarz lässt tiefer eintauchen.</translation>
    </message>
    <message>
        <source>Dark grey</source>
        <translation>Dunkelgrau</translation>
    </message>
    <message>
        <source>Black</source>
        <translation>Schwarz</translation>
    </message>
    <message>
        <source>Analyze new photos automatically</source>
        <translation>Neue Fotos automatisch analysieren</translation>
    </message>
    <message>
        <source>Photos added to the open folder are analyzed as soon as they finish copying. When off, the toolbar shows “Analyze” instead.</source>
        <translation>Fotos, die in den offenen Ordner kommen, werden analysiert, sobald sie fertig kopiert sind. Sonst zeigt die Werkzeugleiste „Analysieren“.</translation>
    </message>
    <message>
        <source>Show suggestions</source>
        <translation>Vorschläge zeigen</translation>
    </message>
    <message>
        <source>Quirn couldn&apos;t start again: quit it and open it yourself.</source>
        <translation>Quirn ließ sich nicht neu starten: Beende es und öffne es selbst.</translation>
    </message>
    <message>
        <source>Browse the Library</source>
        <translation>In der Bibliothek stöbern</translation>
    </message>
    <message>
        <source>Every analyzed photo gets suggested stars from its scores, and they follow the scores until you confirm them (V) or set your own. Picks and rejects that only follow them are outlined too. Off: both are hidden in the grid and the photo view (Guided Review still shows the stars). Also in the View menu (%1).</source>
        <translation>Jedes analysierte Foto bekommt nach seinen Wertungen Sterne vorgeschlagen; sie folgen den Wertungen, bis du sie bestätigst (V) oder eigene setzt. Auch „Angenommen“ und „Abgelehnt“ erscheinen im Umriss, solange sie nur den Sternen folgen. Aus: Beides ist im Raster und in der Fotoansicht verborgen (die geführte Durchsicht zeigt die Sterne weiterhin). Auch im Menü Ansicht (%1).</translation>
    </message>
    <message>
        <source>Dates, People, Albums, Topics and Duplicates in the sidebar, across every folder in the Library. Finding people and topics runs in the background on this computer.</source>
        <translation>Datum, Personen, Alben, Themen und Duplikate in der Seitenleiste, über alle Ordner der Bibliothek hinweg. Personen und Themen werden im Hintergrund auf diesem Computer gefunden.</translation>
    </message>
    <message>
        <source>Photo editing</source>
        <translation>Fotos bearbeiten</translation>
    </message>
    <message>
        <source>Light, colour, Auto, straighten and crop in the inspector&apos;s Edit tab. Edits are saved for Lightroom by Write to Files; Quirn&apos;s preview approximates how Lightroom renders them. When off, editing uses no memory or processing.</source>
        <translation>Licht, Farbe, Auto, Geraderichten und Zuschneiden unter „Bearbeiten“ in der Infospalte. Für Lightroom kommen die Bearbeitungen mit „In die Dateien schreiben“ in die Fotos; Lightroom kann sie etwas anders darstellen als Quirns Vorschau. Ausgeschaltet kostet das Bearbeiten weder Speicher noch Rechenzeit.</translation>
    </message>
</context>
<context>
    <name>ShotName</name>
    <message>
        <source>Everyone good in this frame</source>
        <translation>In dieser Aufnahme sind alle gut getroffen</translation>
    </message>
</context>
<context>
    <name>Sidebar</name>
    <message>
        <source>Choose a folder: it joins the Library, with its subfolders if you like, and is analyzed</source>
        <translation>Wähle einen Ordner: Er kommt in die Bibliothek, auf Wunsch mit Unterordnern, und wird analysiert</translation>
    </message>
    <message>
        <source>Keyboard shortcuts</source>
        <translation>Tastaturkürzel</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>Einstellungen</translation>
    </message>
</context>
<context>
    <name>Sliders</name>
    <message>
        <source>%1%</source>
        <translation>%1&#xa0;%</translation>
    </message>
    <message>
        <source>The verticals lean by up to %1°: straighten them (Lightroom&apos;s Upright, Vertical), cropped to keep the proportions</source>
        <translation>Die Senkrechten neigen sich um bis zu %1°: aufrichten (in Lightroom: Upright, Vertikal), zugeschnitten im gleichen Seitenverhältnis</translation>
    </message>
</context>
<context>
    <name>SpreadCanvas</name>
    <message>
        <source>Page %1 (the first page, on the right)</source>
        <translation>Seite %1 (die erste Seite, rechts)</translation>
    </message>
    <message>
        <source>Page %1 (the last page, on the left)</source>
        <translation>Seite %1 (die letzte Seite, links)</translation>
    </message>
    <message>
        <source>Page %1</source>
        <translation>Seite %1</translation>
    </message>
    <message>
        <source>Previous spread</source>
        <translation>Vorige Doppelseite</translation>
    </message>
    <message>
        <source>Next spread</source>
        <translation>Nächste Doppelseite</translation>
    </message>
</context>
<context>
    <name>StarBar</name>
    <message>
        <source>Reject</source>
        <translation>Ablehnen</translation>
    </message>
    <message numerus="yes">
        <source>%n star(s)</source>
        <translation>
            <numerusform>%n Stern</numerusform>
            <numerusform>%n Sterne</numerusform>
        </translation>
    </message>
    <message>
        <source>Reject it</source>
        <translation>Ablehnen</translation>
    </message>
    <message>
        <source>Keep the suggested rating</source>
        <translation>Die vorgeschlagene Bewertung behalten</translation>
    </message>
</context>
<context>
    <name>StarRow</name>
    <message numerus="yes">
        <source>%n star(s) suggested</source>
        <translation>
            <numerusform>%n Stern vorgeschlagen</numerusform>
            <numerusform>%n Sterne vorgeschlagen</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n star(s)</source>
        <translation>
            <numerusform>%n Stern</numerusform>
            <numerusform>%n Sterne</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>StatusNotes</name>
    <message>
        <source>Drive not connected: connect it to rate, flag or analyze these photos</source>
        <translation>Laufwerk nicht angeschlossen: Schließ es an, um diese Fotos zu bewerten, zu markieren oder zu analysieren</translation>
    </message>
</context>
<context>
    <name>SuggestionChips</name>
    <message>
        <source>B&amp;W</source>
        <translation>SW</translation>
    </message>
    <message>
        <source>Switch back to colour</source>
        <translation>Zurück zur Farbe</translation>
    </message>
    <message>
        <source>Auto Crop</source>
        <translation>Auto-Zuschnitt</translation>
    </message>
    <message>
        <source>Remove Auto Crop</source>
        <translation>Auto-Zuschnitt entfernen</translation>
    </message>
    <message>
        <source>A tighter crop with the photo&apos;s proportions, the subject on a third. Adjust it with the crop tool (R).</source>
        <translation>Ein engerer Zuschnitt im Seitenverhältnis des Fotos, das Motiv auf einem Drittel. Ändern mit dem Zuschneidewerkzeug (R).</translation>
    </message>
    <message>
        <source>Auto Angle %1°</source>
        <translation>Auto-Winkel %1°</translation>
    </message>
    <message>
        <source>Auto Angle</source>
        <translation>Auto-Winkel</translation>
    </message>
    <message>
        <source>Remove Auto Angle</source>
        <translation>Auto-Winkel entfernen</translation>
    </message>
    <message>
        <source>The horizon looks tilted by %1°: level it, cropped to keep the proportions</source>
        <translation>Der Horizont wirkt um %1° geneigt: gerade richten, zugeschnitten im gleichen Seitenverhältnis</translation>
    </message>
    <message>
        <source>Upright</source>
        <translation>Upright</translation>
    </message>
    <message>
        <source>Remove Upright</source>
        <translation>Upright entfernen</translation>
    </message>
</context>
<context>
    <name>Suggestions</name>
    <message numerus="yes">
        <source>Suggested stars for %Ln photo(s)</source>
        <translation>
            <numerusform>Sterne für %Ln Foto vorgeschlagen</numerusform>
            <numerusform>Sterne für %Ln Fotos vorgeschlagen</numerusform>
        </translation>
    </message>
    <message>
        <source>Accept Rating</source>
        <translation>Bewertung übernehmen</translation>
    </message>
    <message>
        <source>Confirm Suggested Ratings</source>
        <translation>Vorgeschlagene Bewertungen bestätigen</translation>
    </message>
    <message numerus="yes">
        <source>Confirmed the suggested stars of %Ln photo(s)</source>
        <translation>
            <numerusform>Vorgeschlagene Sterne von %Ln Foto bestätigt</numerusform>
            <numerusform>Vorgeschlagene Sterne von %Ln Fotos bestätigt</numerusform>
        </translation>
    </message>
    <message>
        <source>Reset Suggestions</source>
        <translation>Vorschläge wiederherstellen</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) are back to Quirn&apos;s suggested stars</source>
        <translation>
            <numerusform>%Ln Foto hat wieder Quirns vorgeschlagene Sterne</numerusform>
            <numerusform>%Ln Fotos haben wieder Quirns vorgeschlagene Sterne</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>ToneEditing</name>
    <message>
        <source>Reset %1</source>
        <translation>%1 zurücksetzen</translation>
    </message>
    <message>
        <source>Auto Strength</source>
        <translation>Auto-Stärke</translation>
    </message>
    <message>
        <source>Depth</source>
        <translation>Tiefe</translation>
    </message>
    <message>
        <source>Remove Auto</source>
        <translation>Auto entfernen</translation>
    </message>
</context>
<context>
    <name>Toolbar</name>
    <message>
        <source>Undo</source>
        <translation>Rückgängig</translation>
    </message>
    <message>
        <source>Nothing to undo</source>
        <translation>Nichts rückgängig zu machen</translation>
    </message>
    <message>
        <source>Redo</source>
        <translation>Wiederholen</translation>
    </message>
    <message>
        <source>Nothing to redo</source>
        <translation>Nichts zu wiederholen</translation>
    </message>
    <message>
        <source>Inspector</source>
        <translation>Infospalte</translation>
    </message>
    <message>
        <source>Show the inspector</source>
        <translation>Die Infospalte zeigen</translation>
    </message>
</context>
<context>
    <name>TopicChip</name>
    <message>
        <source>Every photo of the Library with “%1”</source>
        <translation>Jedes Foto der Bibliothek mit „%1“</translation>
    </message>
</context>
<context>
    <name>TopicRows</name>
    <message numerus="yes">
        <source>%1: %Ln photo(s)</source>
        <translation>
            <numerusform>%1: %Ln Foto</numerusform>
            <numerusform>%1: %Ln Fotos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>Topics</name>
    <message>
        <source>Animal</source>
        <translation>Tiere</translation>
    </message>
    <message>
        <source>Bird</source>
        <translation>Vögel</translation>
    </message>
    <message>
        <source>Fish</source>
        <translation>Fische</translation>
    </message>
    <message>
        <source>Reptile</source>
        <translation>Reptilien</translation>
    </message>
    <message>
        <source>Frog</source>
        <translation>Frösche</translation>
    </message>
    <message>
        <source>Turtle</source>
        <translation>Schildkröten</translation>
    </message>
    <message>
        <source>Lizard</source>
        <translation>Echsen</translation>
    </message>
    <message>
        <source>Crocodile</source>
        <translation>Krokodile</translation>
    </message>
    <message>
        <source>Snake</source>
        <translation>Schlangen</translation>
    </message>
    <message>
        <source>Spider</source>
        <translation>Spinnen</translation>
    </message>
    <message>
        <source>Insect</source>
        <translation>Insekten</translation>
    </message>
    <message>
        <source>Butterfly</source>
        <translation>Schmetterlinge</translation>
    </message>
    <message>
        <source>Dragonfly</source>
        <translation>Libellen</translation>
    </message>
    <message>
        <source>Bee</source>
        <translation>Bienen</translation>
    </message>
    <message>
        <source>Crustacean</source>
        <translation>Krebstiere</translation>
    </message>
    <message>
        <source>Coral</source>
        <translation>Korallen</translation>
    </message>
    <message>
        <source>Jellyfish</source>
        <translation>Quallen</translation>
    </message>
    <message>
        <source>Shell</source>
        <translation>Muscheln</translation>
    </message>
    <message>
        <source>Dog</source>
        <translation>Hunde</translation>
    </message>
    <message>
        <source>Wolf</source>
        <translation>Wölfe</translation>
    </message>
    <message>
        <source>Fox</source>
        <translation>Füchse</translation>
    </message>
    <message>
        <source>Cat</source>
        <translation>Katzen</translation>
    </message>
    <message>
        <source>Big cat</source>
        <translation>Großkatzen</translation>
    </message>
    <message>
        <source>Bear</source>
        <translation>Bären</translation>
    </message>
    <message>
        <source>Rabbit</source>
        <translation>Kaninchen</translation>
    </message>
    <message>
        <source>Squirrel</source>
        <translation>Eichhörnchen</translation>
    </message>
    <message>
        <source>Hedgehog</source>
        <translation>Igel</translation>
    </message>
    <message>
        <source>Horse</source>
        <translation>Pferde</translation>
    </message>
    <message>
        <source>Zebra</source>
        <translation>Zebras</translation>
    </message>
    <message>
        <source>Pig</source>
        <translation>Schweine</translation>
    </message>
    <message>
        <source>Cow</source>
        <translation>Kühe</translation>
    </message>
    <message>
        <source>Sheep</source>
        <translation>Schafe</translation>
    </message>
    <message>
        <source>Goat</source>
        <translation>Ziegen</translation>
    </message>
    <message>
        <source>Antelope</source>
        <translation>Antilopen</translation>
    </message>
    <message>
        <source>Camel</source>
        <translation>Kamele</translation>
    </message>
    <message>
        <source>Llama</source>
        <translation>Lamas</translation>
    </message>
    <message>
        <source>Monkey</source>
        <translation>Affen</translation>
    </message>
    <message>
        <source>Elephant</source>
        <translation>Elefanten</translation>
    </message>
    <message>
        <source>Panda</source>
        <translation>Pandas</translation>
    </message>
    <message>
        <source>Whale</source>
        <translation>Wale</translation>
    </message>
    <message>
        <source>Seal</source>
        <translation>Robben</translation>
    </message>
    <message>
        <source>Penguin</source>
        <translation>Pinguine</translation>
    </message>
    <message>
        <source>Duck</source>
        <translation>Enten</translation>
    </message>
    <message>
        <source>Swan</source>
        <translation>Schwäne</translation>
    </message>
    <message>
        <source>Kangaroo</source>
        <translation>Kängurus</translation>
    </message>
    <message>
        <source>Koala</source>
        <translation>Koalas</translation>
    </message>
    <message>
        <source>Parrot</source>
        <translation>Papageien</translation>
    </message>
    <message>
        <source>Owl</source>
        <translation>Eulen</translation>
    </message>
    <message>
        <source>Bird of prey</source>
        <translation>Greifvögel</translation>
    </message>
    <message>
        <source>Flower</source>
        <translation>Blumen</translation>
    </message>
    <message>
        <source>Houseplant</source>
        <translation>Zimmerpflanzen</translation>
    </message>
    <message>
        <source>Fruit</source>
        <translation>Obst</translation>
    </message>
    <message>
        <source>Vegetable</source>
        <translation>Gemüse</translation>
    </message>
    <message>
        <source>Mushroom</source>
        <translation>Pilze</translation>
    </message>
    <message>
        <source>Food</source>
        <translation>Essen</translation>
    </message>
    <message>
        <source>Bread</source>
        <translation>Brot</translation>
    </message>
    <message>
        <source>Dessert</source>
        <translation>Nachtisch</translation>
    </message>
    <message>
        <source>Pizza</source>
        <translation>Pizza</translation>
    </message>
    <message>
        <source>Drink</source>
        <translation>Getränke</translation>
    </message>
    <message>
        <source>Coffee</source>
        <translation>Kaffee</translation>
    </message>
    <message>
        <source>Wine</source>
        <translation>Wein</translation>
    </message>
    <message>
        <source>Mountain</source>
        <translation>Berge</translation>
    </message>
    <message>
        <source>Beach</source>
        <translation>Strand</translation>
    </message>
    <message>
        <source>Coast</source>
        <translation>Küste</translation>
    </message>
    <message>
        <source>Lake</source>
        <translation>Seen</translation>
    </message>
    <message>
        <source>Volcano</source>
        <translation>Vulkane</translation>
    </message>
    <message>
        <source>Boat</source>
        <translation>Boote</translation>
    </message>
    <message>
        <source>Harbor</source>
        <translation>Häfen</translation>
    </message>
    <message>
        <source>Car</source>
        <translation>Autos</translation>
    </message>
    <message>
        <source>Truck</source>
        <translation>Lastwagen</translation>
    </message>
    <message>
        <source>Bus</source>
        <translation>Busse</translation>
    </message>
    <message>
        <source>Train</source>
        <translation>Züge</translation>
    </message>
    <message>
        <source>Bicycle</source>
        <translation>Fahrräder</translation>
    </message>
    <message>
        <source>Motorcycle</source>
        <translation>Motorräder</translation>
    </message>
    <message>
        <source>Aircraft</source>
        <translation>Flugzeuge</translation>
    </message>
    <message>
        <source>Rocket</source>
        <translation>Raketen</translation>
    </message>
    <message>
        <source>Balloon</source>
        <translation>Ballons</translation>
    </message>
    <message>
        <source>Parachute</source>
        <translation>Fallschirme</translation>
    </message>
    <message>
        <source>Tractor</source>
        <translation>Traktoren</translation>
    </message>
    <message>
        <source>Building</source>
        <translation>Gebäude</translation>
    </message>
    <message>
        <source>Castle</source>
        <translation>Burgen und Schlösser</translation>
    </message>
    <message>
        <source>Church</source>
        <translation>Kirchen</translation>
    </message>
    <message>
        <source>Mosque</source>
        <translation>Moscheen</translation>
    </message>
    <message>
        <source>Lighthouse</source>
        <translation>Leuchttürme</translation>
    </message>
    <message>
        <source>Monument</source>
        <translation>Denkmäler</translation>
    </message>
    <message>
        <source>Bridge</source>
        <translation>Brücken</translation>
    </message>
    <message>
        <source>Dam</source>
        <translation>Staudämme</translation>
    </message>
    <message>
        <source>Fountain</source>
        <translation>Brunnen</translation>
    </message>
    <message>
        <source>Street</source>
        <translation>Straßen</translation>
    </message>
    <message>
        <source>Sign</source>
        <translation>Schilder</translation>
    </message>
    <message>
        <source>Traffic light</source>
        <translation>Ampeln</translation>
    </message>
    <message>
        <source>Fence</source>
        <translation>Zäune</translation>
    </message>
    <message>
        <source>Stairs</source>
        <translation>Treppen</translation>
    </message>
    <message>
        <source>Furniture</source>
        <translation>Möbel</translation>
    </message>
    <message>
        <source>Bed</source>
        <translation>Betten</translation>
    </message>
    <message>
        <source>Bathroom</source>
        <translation>Bad</translation>
    </message>
    <message>
        <source>Kitchen</source>
        <translation>Küche</translation>
    </message>
    <message>
        <source>Musical instrument</source>
        <translation>Musikinstrumente</translation>
    </message>
    <message>
        <source>Guitar</source>
        <translation>Gitarren</translation>
    </message>
    <message>
        <source>Drum</source>
        <translation>Trommeln</translation>
    </message>
    <message>
        <source>Piano</source>
        <translation>Klaviere</translation>
    </message>
    <message>
        <source>Concert</source>
        <translation>Konzerte</translation>
    </message>
    <message>
        <source>Sport</source>
        <translation>Sport</translation>
    </message>
    <message>
        <source>Ball</source>
        <translation>Bälle</translation>
    </message>
    <message>
        <source>Skiing</source>
        <translation>Skifahren</translation>
    </message>
    <message>
        <source>Baseball</source>
        <translation>Baseball</translation>
    </message>
    <message>
        <source>Computer</source>
        <translation>Computer</translation>
    </message>
    <message>
        <source>Electronics</source>
        <translation>Elektronik</translation>
    </message>
    <message>
        <source>Phone</source>
        <translation>Telefone</translation>
    </message>
    <message>
        <source>Camera</source>
        <translation>Kameras</translation>
    </message>
    <message>
        <source>Clock</source>
        <translation>Uhren</translation>
    </message>
    <message>
        <source>Tool</source>
        <translation>Werkzeug</translation>
    </message>
    <message>
        <source>Toy</source>
        <translation>Spielzeug</translation>
    </message>
    <message>
        <source>Book</source>
        <translation>Bücher</translation>
    </message>
    <message>
        <source>Document</source>
        <translation>Dokumente</translation>
    </message>
    <message>
        <source>Bag</source>
        <translation>Taschen</translation>
    </message>
    <message>
        <source>Shoe</source>
        <translation>Schuhe</translation>
    </message>
    <message>
        <source>Hat</source>
        <translation>Hüte</translation>
    </message>
    <message>
        <source>Glasses</source>
        <translation>Brillen</translation>
    </message>
    <message>
        <source>Wedding</source>
        <translation>Hochzeit</translation>
    </message>
    <message>
        <source>Diving</source>
        <translation>Tauchen</translation>
    </message>
    <message>
        <source>Snow</source>
        <translation>Schnee</translation>
    </message>
    <message>
        <source>Tent</source>
        <translation>Zelte</translation>
    </message>
    <message>
        <source>Christmas</source>
        <translation>Weihnachten</translation>
    </message>
    <message>
        <source>Candle</source>
        <translation>Kerzen</translation>
    </message>
    <message>
        <source>Umbrella</source>
        <translation>Schirme</translation>
    </message>
    <message>
        <source>Baby</source>
        <translation>Babys</translation>
    </message>
    <message>
        <source>Farm</source>
        <translation>Bauernhof</translation>
    </message>
    <message>
        <source>People</source>
        <translation>Menschen</translation>
    </message>
    <message>
        <source>Water</source>
        <translation>Wasser</translation>
    </message>
    <message>
        <source>Underwater</source>
        <translation>Unter Wasser</translation>
    </message>
    <message>
        <source>Sky</source>
        <translation>Himmel</translation>
    </message>
    <message>
        <source>Vegetation</source>
        <translation>Pflanzen</translation>
    </message>
    <message>
        <source>Sunset</source>
        <translation>Sonnenuntergang</translation>
    </message>
    <message>
        <source>Night</source>
        <translation>Nacht</translation>
    </message>
</context>
<context>
    <name>TopicsList</name>
    <message>
        <source>Browse photos by what&apos;s in them: people, animals, food, landscapes… Found on this computer.</source>
        <translation>Fotos nach dem durchsehen, was darauf ist: Menschen, Tiere, Essen, Landschaften&#xa0;… Gefunden auf diesem Computer.</translation>
    </message>
    <message>
        <source>Find Topics</source>
        <translation>Themen finden</translation>
    </message>
    <message>
        <source>Finding topics in the Library&apos;s photos</source>
        <translation>Themen in den Fotos der Bibliothek werden gesucht</translation>
    </message>
    <message>
        <source>Search Topics</source>
        <translation>Themen suchen</translation>
    </message>
    <message>
        <source>No topic matches “%1”</source>
        <translation>Kein Thema passt zu „%1“</translation>
    </message>
    <message>
        <source>No topics yet. Add folders to the Library.</source>
        <translation>Noch keine Themen. Füge der Bibliothek Ordner hinzu.</translation>
    </message>
</context>
<context>
    <name>TrashQuestions</name>
    <message>
        <source>Move “%1” to the Trash?</source>
        <translation>„%1“ in den Papierkorb legen?</translation>
    </message>
    <message>
        <source>Move %1 files to the Trash?</source>
        <translation>%1 Dateien in den Papierkorb legen?</translation>
    </message>
    <message>
        <source>You can put them back from the Trash.</source>
        <translation>Du kannst sie aus dem Papierkorb zurückholen.</translation>
    </message>
    <message>
        <source>Move to Trash</source>
        <translation>In den Papierkorb</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message numerus="yes">
        <source>%n file(s) couldn&apos;t be moved to the Trash</source>
        <translation>
            <numerusform>%n Datei konnte nicht in den Papierkorb gelegt werden</numerusform>
            <numerusform>%n Dateien konnten nicht in den Papierkorb gelegt werden</numerusform>
        </translation>
    </message>
    <message>
        <source>The drive may be read-only or not connected.</source>
        <translation>Das Laufwerk ist vielleicht schreibgeschützt oder nicht angeschlossen.</translation>
    </message>
    <message>
        <source>No other copy that is still the same could be found in its place. The last copy of a photo always stays.</source>
        <translation>An ihrem Platz war keine andere Kopie zu finden, die noch dieselbe ist. Die letzte Kopie eines Fotos bleibt immer.</translation>
    </message>
    <message>
        <source>You can put it back from the Trash.</source>
        <translation>Du kannst sie aus dem Papierkorb zurückholen.</translation>
    </message>
    <message>
        <source>Copies with work of yours that the kept one lacks stay too.</source>
        <translation>Auch Kopien mit Arbeit von dir, die der behaltenen fehlt, bleiben.</translation>
    </message>
</context>
<context>
    <name>UsagePage</name>
    <message>
        <source>Welcome to Quirn</source>
        <translation>Willkommen bei Quirn</translation>
    </message>
    <message>
        <source>What will you use it for?</source>
        <translation>Wofür wirst du es benutzen?</translation>
    </message>
    <message>
        <source>Culling</source>
        <translation>Sichten</translation>
    </message>
    <message>
        <source>Sort a folder of photos fast, then hand the keepers to Lightroom or another app.</source>
        <translation>Einen Ordner voller Fotos schnell sichten und die besten an Lightroom oder ein anderes Programm übergeben.</translation>
    </message>
    <message>
        <source>Culling and browsing</source>
        <translation>Sichten und Stöbern</translation>
    </message>
    <message>
        <source>Also catalog your whole photo collection and browse it by date, people and topics.</source>
        <translation>Dazu die ganze Fotosammlung erfassen und nach Datum, Personen und Themen durchstöbern.</translation>
    </message>
    <message>
        <source>Culling, browsing and editing</source>
        <translation>Sichten, Stöbern und Bearbeiten</translation>
    </message>
    <message>
        <source>Also adjust light, colour and crop of your best photos, right in Quirn.</source>
        <translation>Dazu Licht, Farbe und Ausschnitt der besten Fotos gleich in Quirn anpassen.</translation>
    </message>
    <message>
        <source>You can change this later in Settings.</source>
        <translation>Das lässt sich später in den Einstellungen ändern.</translation>
    </message>
</context>
<context>
    <name>ViewBar</name>
    <message>
        <source>Right-click photos anywhere in the Library to add them.</source>
        <translation>Rechtsklick auf Fotos irgendwo in der Bibliothek fügt sie hinzu.</translation>
    </message>
</context>
<context>
    <name>WhoIsThis</name>
    <message>
        <source>Who is this?</source>
        <translation>Wer ist das?</translation>
    </message>
    <message>
        <source>Who are these %1 faces?</source>
        <translation>Wem gehören diese %1 Gesichter?</translation>
    </message>
    <message>
        <source>They become a person of their own, with this name.</source>
        <translation>Daraus wird eine eigene Person mit diesem Namen.</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Name</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Abbrechen</translation>
    </message>
    <message>
        <source>Create</source>
        <translation>Anlegen</translation>
    </message>
</context>
<context>
    <name>WindowTitle</name>
    <message>
        <source>Quirn</source>
        <translation>Quirn</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s)</source>
        <translation>
            <numerusform>%Ln Foto</numerusform>
            <numerusform>%Ln Fotos</numerusform>
        </translation>
    </message>
    <message>
        <source>%1 of %2 photos selected</source>
        <translation>%1 von %2 Fotos ausgewählt</translation>
    </message>
    <message>
        <source>Auto Edit: %1 of %2 photos</source>
        <translation>Auto-Bearbeitung: %1 von %2 Fotos</translation>
    </message>
</context>
<context>
    <name>Words</name>
    <message>
        <source>blurry</source>
        <translation>unscharf</translation>
    </message>
    <message>
        <source>face out of focus</source>
        <translation>Gesicht unscharf</translation>
    </message>
    <message>
        <source>eyes closed</source>
        <translation>Augen geschlossen</translation>
    </message>
    <message>
        <source>overexposed</source>
        <translation>überbelichtet</translation>
    </message>
    <message>
        <source>underexposed</source>
        <translation>unterbelichtet</translation>
    </message>
    <message>
        <source>softer than similar shots</source>
        <translation>weicher als ähnliche Aufnahmen</translation>
    </message>
    <message>
        <source>clearly beaten by a similar shot</source>
        <translation>eine ähnliche Aufnahme ist klar besser</translation>
    </message>
    <message>
        <source>low overall score</source>
        <translation>niedrige Gesamtwertung</translation>
    </message>
    <message>
        <source>no face visible, unlike similar shots</source>
        <translation>kein Gesicht zu sehen, anders als auf ähnlichen Aufnahmen</translation>
    </message>
    <message>
        <source>Recommended extra keeper</source>
        <translation>Als weitere zum Behalten empfohlen</translation>
    </message>
    <message>
        <source>Worthwhile burst alternative</source>
        <translation>Lohnende Alternative der Serie</translation>
    </message>
    <message>
        <source>Adds another clear face</source>
        <translation>Zeigt ein weiteres deutliches Gesicht</translation>
    </message>
    <message>
        <source>Adds a different expression</source>
        <translation>Zeigt einen anderen Ausdruck</translation>
    </message>
    <message>
        <source>Adds a different framing or viewpoint</source>
        <translation>Zeigt einen anderen Ausschnitt oder Blickwinkel</translation>
    </message>
    <message>
        <source>best of %1</source>
        <translation>beste von %1</translation>
    </message>
    <message>
        <source>%1 and %2</source>
        <extracomment>The end of a list, such as &quot;Anna, Ben and Carla&quot;: %1 is all but the last</extracomment>
        <translation>%1 und %2</translation>
    </message>
</context>
<context>
    <name>WriteButton</name>
    <message>
        <source>Write</source>
        <translation>Schreiben</translation>
    </message>
    <message>
        <source>Up to Date</source>
        <translation>Aktuell</translation>
    </message>
    <message>
        <source>Embed stars, labels, pick/reject keywords and rotations for Lightroom Classic. Photos marked with a dot in the grid.</source>
        <translation>Schreibt Sterne, Farbetiketten, Stichwörter und Drehungen für Lightroom Classic in die Dateien. Betrifft Fotos mit Punkt im Raster.</translation>
    </message>
    <message>
        <source>Every file already has its stars, flags and rotation</source>
        <translation>Jede Datei hat schon ihre Sterne, Markierungen und Drehung</translation>
    </message>
    <message>
        <source>Stop</source>
        <translation>Stoppen</translation>
    </message>
</context>
</TS>
