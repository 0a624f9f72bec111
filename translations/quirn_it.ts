<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="it">
<context>
    <name>AccessHelp</name>
    <message>
        <source>“%1” can&apos;t be opened</source>
        <translation>Impossibile aprire “%1”</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>“%1” isn&apos;t there: it was moved, renamed or deleted, or its drive isn&apos;t connected.</source>
        <translation>“%1” non c’è: è stata spostata, rinominata o eliminata, oppure la sua unità non è collegata.</translation>
    </message>
    <message>
        <source>“%1” is yours, but its permissions keep you from reading it.</source>
        <translation>“%1” è tua, ma i suoi permessi ti impediscono di leggerla.</translation>
    </message>
    <message>
        <source>“%1” belongs to %2, and you have no right to read it.</source>
        <translation>“%1” appartiene a %2 e non hai il permesso di leggerla.</translation>
    </message>
    <message>
        <source>“%1” can&apos;t be read: %2</source>
        <translation>Impossibile leggere “%1”: %2</translation>
    </message>
    <message>
        <source>Quirn can add the right to read it; nothing else changes.</source>
        <translation>Quirn può aggiungere il permesso di lettura; nient’altro cambia.</translation>
    </message>
    <message>
        <source>Give Access</source>
        <translation>Consenti accesso</translation>
    </message>
    <message>
        <source>Whoever administers this computer can allow it in a terminal:</source>
        <translation>Chi amministra questo computer può consentirlo in un terminale:</translation>
    </message>
    <message>
        <source>Copy Command</source>
        <translation>Copia comando</translation>
    </message>
</context>
<context>
    <name>AccessNotice</name>
    <message numerus="yes">
        <source>Quirn can&apos;t open %n Library folder(s)</source>
        <translation>
            <numerusform>Quirn non può aprire %n cartella della libreria</numerusform>
            <numerusform>Quirn non può aprire %n cartelle della libreria</numerusform>
        </translation>
    </message>
    <message>
        <source>Give Access…</source>
        <translation>Consenti accesso…</translation>
    </message>
    <message>
        <source>Its photos and decisions are kept. Quirn shows which right is missing.</source>
        <translation>Foto e decisioni restano. Quirn mostra quale permesso manca.</translation>
    </message>
</context>
<context>
    <name>Adjustment</name>
    <message>
        <source>Exposure</source>
        <translation>Esposizione</translation>
    </message>
    <message>
        <source>Contrast</source>
        <translation>Contrasto</translation>
    </message>
    <message>
        <source>Highlights</source>
        <translation>Luci</translation>
    </message>
    <message>
        <source>Shadows</source>
        <translation>Ombre</translation>
    </message>
    <message>
        <source>Whites</source>
        <translation>Bianchi</translation>
    </message>
    <message>
        <source>Blacks</source>
        <translation>Neri</translation>
    </message>
    <message>
        <source>Temp</source>
        <translation>Temperatura</translation>
    </message>
    <message>
        <source>Tint</source>
        <translation>Tinta</translation>
    </message>
    <message>
        <source>Vibrance</source>
        <translation>Vividezza</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>Saturazione</translation>
    </message>
    <message>
        <source>Texture</source>
        <translation>Texture</translation>
    </message>
    <message>
        <source>Clarity</source>
        <translation>Chiarezza</translation>
    </message>
    <message>
        <source>Dehaze</source>
        <translation>Rimuovi foschia</translation>
    </message>
</context>
<context>
    <name>AlbumBar</name>
    <message>
        <source>Auto Edit All…</source>
        <translation>Modifica tutte automaticamente…</translation>
    </message>
    <message>
        <source>Auto Edit every photo of the album, as the Edit panel&apos;s Auto does for one</source>
        <translation>Modifica automaticamente ogni foto dell’album, come Auto fa con una nel pannello Modifica</translation>
    </message>
    <message>
        <source>Open Book</source>
        <translation>Apri libro</translation>
    </message>
    <message>
        <source>Lay out the album as a photo book, and export it for Blurb</source>
        <translation>Impagina l’album come fotolibro ed esportalo per Blurb</translation>
    </message>
</context>
<context>
    <name>AlbumMenu</name>
    <message>
        <source>Add to Album</source>
        <translation>Aggiungi all’album</translation>
    </message>
    <message>
        <source>New Album</source>
        <translation>Nuovo album</translation>
    </message>
</context>
<context>
    <name>AlbumPlanner</name>
    <message numerus="yes">
        <source>Only %Ln strong photo(s) match the brief: %1</source>
        <translation>
            <numerusform>Solo %Ln foto valida corrisponde alla descrizione: %1</numerusform>
            <numerusform>Solo %Ln foto valide corrispondono alla descrizione: %1</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>the book has %Ln page(s) instead of %1.</source>
        <translation>
            <numerusform>il libro ha %Ln pagina invece di %1.</numerusform>
            <numerusform>il libro ha %Ln pagine invece di %1.</numerusform>
        </translation>
    </message>
    <message>
        <source>Blurb prints photo books of %1 pages or more: add photos or pages before ordering.</source>
        <translation>Blurb stampa fotolibri da %1 pagine in su: aggiungi foto o pagine prima di ordinare.</translation>
    </message>
    <message numerus="yes">
        <source>%Ln more good photo(s) wait in the album, unplaced: drag them in, or pick layouts with more photos.</source>
        <translation>
            <numerusform>%Ln altra foto valida attende un posto nell’album: trascinala nel libro o scegli un layout con più foto.</numerusform>
            <numerusform>%Ln altre foto valide attendono un posto nell’album: trascinale nel libro o scegli layout con più foto.</numerusform>
        </translation>
    </message>
    <message>
        <source>No photos match the brief.</source>
        <translation>Nessuna foto corrisponde alla descrizione.</translation>
    </message>
    <message>
        <source>Undated</source>
        <translation>Senza data</translation>
    </message>
    <message>
        <source>Event #%1</source>
        <translation>Evento %1</translation>
    </message>
    <message>
        <source>Blurb prints photo books of up to %1 pages: take photos out of the album before ordering.</source>
        <translation>Blurb stampa fotolibri fino a %1 pagine: togli foto dall’album prima di ordinare.</translation>
    </message>
</context>
<context>
    <name>AlbumRow</name>
    <message numerus="yes">
        <source>%1: %Ln photo(s). Right-click to open its book, rename or delete.</source>
        <translation>
            <numerusform>%1: %Ln foto. Clic destro per aprire il libro, rinominare o eliminare.</numerusform>
            <numerusform>%1: %Ln foto. Clic destro per aprire il libro, rinominare o eliminare.</numerusform>
        </translation>
    </message>
    <message>
        <source>Rename…</source>
        <translation>Rinomina…</translation>
    </message>
    <message>
        <source>Delete Album…</source>
        <translation>Elimina album…</translation>
    </message>
    <message>
        <source>Open Book</source>
        <translation>Apri libro</translation>
    </message>
</context>
<context>
    <name>AlbumStore</name>
    <message>
        <source>The album doesn&apos;t exist any more</source>
        <translation>L’album non esiste più</translation>
    </message>
    <message>
        <source>The album&apos;s book can&apos;t be read; it stays as it is</source>
        <translation>Il libro dell’album non è leggibile; resta com’è</translation>
    </message>
    <message>
        <source>The album&apos;s description can&apos;t be read</source>
        <translation>La descrizione dell’album non è leggibile</translation>
    </message>
    <message>
        <source>A number in it is out of range</source>
        <translation>Un numero al suo interno non è valido</translation>
    </message>
    <message>
        <source>There is no former book</source>
        <translation>Non c’è un libro precedente</translation>
    </message>
</context>
<context>
    <name>AnalysisMark</name>
    <message>
        <source>Blue arrow: new photos came in since the last analysis</source>
        <translation>Freccia blu: sono arrivate nuove foto dopo l’ultima analisi</translation>
    </message>
    <message>
        <source>Orange star: all analyzed, but some photos don&apos;t have a final rating yet</source>
        <translation>Stella arancione: tutto analizzato, ma alcune foto non hanno ancora una valutazione definitiva</translation>
    </message>
    <message>
        <source>Green check: every photo is analyzed and has its final rating</source>
        <translation>Spunta verde: ogni foto è analizzata e ha la sua valutazione definitiva</translation>
    </message>
</context>
<context>
    <name>AnalysisStatus</name>
    <message>
        <source>Stop</source>
        <translation>Ferma</translation>
    </message>
    <message numerus="yes">
        <source>Stop analyzing %1 and clear the queue (%n more folder(s))</source>
        <translation>
            <numerusform>Ferma l’analisi di %1 e svuota la coda (%n altra cartella)</numerusform>
            <numerusform>Ferma l’analisi di %1 e svuota la coda (altre %n cartelle)</numerusform>
        </translation>
    </message>
    <message>
        <source>Stop analyzing %1</source>
        <translation>Ferma l’analisi di %1</translation>
    </message>
    <message>
        <source>%1%</source>
        <translation>%1%</translation>
    </message>
    <message>
        <source>%1: %2</source>
        <translation>%1: %2</translation>
    </message>
    <message>
        <source>Then %1</source>
        <translation>Poi %1</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) can&apos;t be read: %1</source>
        <translation>
            <numerusform>%Ln foto non può essere letta: %1</numerusform>
            <numerusform>%Ln foto non possono essere lette: %1</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>AnalyzeButton</name>
    <message>
        <source>Queued: analyzed after the folders before it, while you keep browsing</source>
        <translation>In coda: verrà analizzata dopo le cartelle precedenti, mentre continui a lavorare</translation>
    </message>
    <message>
        <source>Photos added to the folder or changed since the last analysis</source>
        <translation>Foto aggiunte alla cartella o modificate dopo l’ultima analisi</translation>
    </message>
    <message>
        <source>Analyze this folder&apos;s photos</source>
        <translation>Analizza le foto di questa cartella</translation>
    </message>
    <message>
        <source>Analyze</source>
        <translation>Analizza</translation>
    </message>
    <message numerus="yes">
        <source>%Ln new photo(s)</source>
        <translation>
            <numerusform>%Ln foto nuova</numerusform>
            <numerusform>%Ln foto nuove</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s)</source>
        <translation>
            <numerusform>%Ln foto</numerusform>
            <numerusform>%Ln foto</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>AnalyzePrompt</name>
    <message>
        <source>Being analyzed…</source>
        <translation>Analisi in corso…</translation>
    </message>
    <message>
        <source>Waiting to be analyzed</source>
        <translation>In attesa di analisi</translation>
    </message>
    <message>
        <source>Connect the drive to analyze these photos</source>
        <translation>Collega l’unità per analizzare queste foto</translation>
    </message>
    <message>
        <source>Analyze This Folder</source>
        <translation>Analizza questa cartella</translation>
    </message>
    <message>
        <source>This photo can&apos;t be read</source>
        <translation>Impossibile leggere questa foto</translation>
    </message>
    <message>
        <source>Folder not found</source>
        <translation>Cartella non trovata</translation>
    </message>
</context>
<context>
    <name>AngleDial</name>
    <message>
        <source>Angle</source>
        <translation>Angolo</translation>
    </message>
    <message>
        <source>Drag to turn the photo, double-click for straight</source>
        <translation>Trascina per ruotare la foto, doppio clic per raddrizzarla</translation>
    </message>
</context>
<context>
    <name>AnswerNote</name>
    <message>
        <source>Take this answer back and see the question again</source>
        <translation>Ritira questa risposta e rivedi la domanda</translation>
    </message>
</context>
<context>
    <name>AppMenus</name>
    <message>
        <source>&amp;File</source>
        <translation>&amp;File</translation>
    </message>
    <message>
        <source>&amp;Edit</source>
        <translation>&amp;Modifica</translation>
    </message>
    <message>
        <source>&amp;View</source>
        <translation>&amp;Vista</translation>
    </message>
    <message>
        <source>&amp;Cull</source>
        <translation>&amp;Selezione</translation>
    </message>
    <message>
        <source>&amp;Help</source>
        <translation>&amp;Aiuto</translation>
    </message>
</context>
<context>
    <name>AreaCard</name>
    <message>
        <source>Close</source>
        <translation>Chiudi</translation>
    </message>
    <message>
        <source>Fewer Sliders</source>
        <translation>Meno cursori</translation>
    </message>
    <message>
        <source>All %1 Sliders</source>
        <translation>Tutti i cursori: %1</translation>
    </message>
</context>
<context>
    <name>AreaEditing</name>
    <message>
        <source>Reset %1 %2</source>
        <translation>Reimposta %1: %2</translation>
    </message>
    <message>
        <source>Reset %1</source>
        <translation>Reimposta %1</translation>
    </message>
    <message>
        <source>Reset %1 Smart Filter</source>
        <translation>Reimposta filtro intelligente “%1”</translation>
    </message>
</context>
<context>
    <name>AreaIntentRow</name>
    <message>
        <source>Smart Filter</source>
        <translation>Filtro intelligente</translation>
    </message>
    <message>
        <source>%1 to the left, %2 to the right. The green mark is Quirn&apos;s pick for this photo: click it to go there.</source>
        <translation>%1 a sinistra, %2 a destra. Il segno verde è la scelta di Quirn per questa foto: fai clic per andarci.</translation>
    </message>
    <message>
        <source>%1 Smart Filter</source>
        <translation>Filtro intelligente “%1”</translation>
    </message>
    <message>
        <source>Quirn&apos;s pick</source>
        <translation>Scelta di Quirn</translation>
    </message>
    <message>
        <source>The slider is at Quirn&apos;s pick for this photo</source>
        <translation>Il cursore è sulla scelta di Quirn per questa foto</translation>
    </message>
    <message>
        <source>Set the slider to Quirn&apos;s pick for this photo (or double-click the area)</source>
        <translation>Porta il cursore sulla scelta di Quirn per questa foto (o fai doppio clic sull’area)</translation>
    </message>
    <message>
        <source>Quirn has nothing to change here.</source>
        <translation>Quirn non ha nulla da cambiare qui.</translation>
    </message>
    <message>
        <source>Measuring…</source>
        <translation>Misurazione…</translation>
    </message>
</context>
<context>
    <name>AreaPicker</name>
    <message>
        <source>%1 Auto</source>
        <translation>%1 automatico</translation>
    </message>
    <message>
        <source>click or drag ↔ to adjust, double-click to apply the recommendation</source>
        <translation>fai clic o trascina ↔ per regolare, doppio clic per applicare il consiglio</translation>
    </message>
    <message>
        <source>%1 Smart Filter · %2 (recommended)</source>
        <translation>%1: filtro intelligente · %2 (consigliato)</translation>
    </message>
    <message>
        <source>Quirn has nothing to change here.</source>
        <translation>Quirn non ha nulla da cambiare qui.</translation>
    </message>
</context>
<context>
    <name>AreaTile</name>
    <message>
        <source>%1: point at it to see it on the photo, double-click for Quirn&apos;s pick</source>
        <translation>%1: indica per vederlo nella foto, doppio clic per la scelta di Quirn</translation>
    </message>
</context>
<context>
    <name>Areas</name>
    <message>
        <source>Show the subject Quirn found, in green on the photo.</source>
        <translation>Mostra in verde nella foto il soggetto trovato da Quirn.</translation>
    </message>
    <message>
        <source>Show the background Quirn found, in green on the photo.</source>
        <translation>Mostra in verde nella foto lo sfondo trovato da Quirn.</translation>
    </message>
    <message>
        <source>Show the sky Quirn found, in green on the photo.</source>
        <translation>Mostra in verde nella foto il cielo trovato da Quirn.</translation>
    </message>
    <message>
        <source>Show the vegetation Quirn found, in green on the photo.</source>
        <translation>Mostra in verde nella foto la vegetazione trovata da Quirn.</translation>
    </message>
    <message>
        <source>Show the people Quirn found, in green on the photo.</source>
        <translation>Mostra in verde nella foto le persone trovate da Quirn.</translation>
    </message>
    <message>
        <source>Show the faces Quirn found, in green on the photo.</source>
        <translation>Mostra in verde nella foto i volti trovati da Quirn.</translation>
    </message>
    <message>
        <source>Every subject slider in Full</source>
        <translation>Tutti i suoi cursori in Completo</translation>
    </message>
    <message>
        <source>Every background slider in Full</source>
        <translation>Tutti i suoi cursori in Completo</translation>
    </message>
    <message>
        <source>Every sky slider in Full</source>
        <translation>Tutti i suoi cursori in Completo</translation>
    </message>
    <message>
        <source>Every vegetation slider in Full</source>
        <translation>Tutti i suoi cursori in Completo</translation>
    </message>
    <message>
        <source>Every people slider in Full</source>
        <translation>Tutti i suoi cursori in Completo</translation>
    </message>
    <message>
        <source>Skin, eyes, brows and lips in Full</source>
        <translation>Pelle, occhi, sopracciglia e labbra in Completo</translation>
    </message>
</context>
<context>
    <name>AskAutoEdit</name>
    <message numerus="yes">
        <source>Auto Edit %Ln photo(s)?</source>
        <translation>
            <numerusform>Modificare automaticamente %Ln foto?</numerusform>
            <numerusform>Modificare automaticamente %Ln foto?</numerusform>
        </translation>
    </message>
    <message>
        <source>Each photo gets Auto, as in the Edit panel: light and colour, and its sky, subject and people at Quirn&apos;s pick. Your own adjustments and crops stay; Remove Auto Edit takes it off again.</source>
        <translation>Ogni foto riceve Auto, come nel pannello Modifica: luce e colore, e cielo, soggetto e persone secondo la scelta di Quirn. Le tue regolazioni e i tuoi ritagli restano; “Rimuovi modifica automatica” la toglie di nuovo.</translation>
    </message>
    <message>
        <source>Each photo gets Auto, as in the Edit panel: light and colour, and its sky, subject and people at Quirn&apos;s pick. Your own adjustments and crops stay. The book and its PDF show them; turn on photo editing in Settings to see and adjust them in the photo view.</source>
        <translation>Ogni foto riceve Auto, come nel pannello Modifica: luce e colore, e cielo, soggetto e persone secondo la scelta di Quirn. Le tue regolazioni e i tuoi ritagli restano. Il libro e il suo PDF le mostrano; attiva la modifica delle foto nelle impostazioni per vederle e regolarle nella vista foto.</translation>
    </message>
    <message>
        <source>Auto Edit All Photos</source>
        <translation>Modifica automaticamente tutte le foto</translation>
    </message>
</context>
<context>
    <name>AskDialog</name>
    <message>
        <source>Don&apos;t ask again</source>
        <translation>Non chiedere più</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
</context>
<context>
    <name>AspectMenu</name>
    <message>
        <source>Proportions of the crop</source>
        <translation>Proporzioni del ritaglio</translation>
    </message>
</context>
<context>
    <name>AutoEdit</name>
    <message>
        <source>Auto Edit</source>
        <translation>Modifica automatica</translation>
    </message>
    <message>
        <source>%1 Smart Filter</source>
        <translation>Filtro intelligente “%1”</translation>
    </message>
</context>
<context>
    <name>AutoEditCard</name>
    <message>
        <source>Measuring…</source>
        <translation>Misurazione…</translation>
    </message>
    <message>
        <source>Auto Edit</source>
        <translation>Modifica automatica</translation>
    </message>
    <message>
        <source>Exposure, tones and colour set for the faces, with one strength slider</source>
        <translation>Esposizione, toni e colore regolati sui volti, con un cursore per l’intensità</translation>
    </message>
    <message>
        <source>Exposure, tones and colour set from the photo, with one strength slider</source>
        <translation>Esposizione, toni e colore regolati sulla foto, con un cursore per l’intensità</translation>
    </message>
    <message>
        <source>Remove Auto Edit</source>
        <translation>Rimuovi modifica automatica</translation>
    </message>
    <message>
        <source>Remove Auto Edit (your own slider changes stay)</source>
        <translation>Rimuovi la modifica automatica (le tue regolazioni restano)</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Intensità</translation>
    </message>
    <message>
        <source>Auto Strength</source>
        <translation>Intensità automatica</translation>
    </message>
    <message>
        <source>Exposure and colour set for the faces.</source>
        <translation>Esposizione e colore regolati sui volti.</translation>
    </message>
    <message>
        <source>Exposure and colour set for the photo.</source>
        <translation>Esposizione e colore regolati sulla foto.</translation>
    </message>
</context>
<context>
    <name>AutoFill</name>
    <message>
        <source>Looking through the Library…</source>
        <translation>Ricerca nella libreria…</translation>
    </message>
    <message>
        <source>This album is still being worked on. Try again in a moment.</source>
        <translation>C’è ancora un lavoro in corso su questo album. Riprova tra un momento.</translation>
    </message>
    <message>
        <source>The book is laid out anew. The one before, with all that you changed in it, is kept.</source>
        <translation>Il libro è stato reimpaginato. Quello di prima è conservato con tutte le tue modifiche.</translation>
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
        <translation>La miscela di Quirn per questa foto: colori ben distinti in grigio, pelle luminosa, cielo più scuro, l’intera gamma dal nero al bianco</translation>
    </message>
    <message>
        <source>Neutral</source>
        <translation>Neutro</translation>
    </message>
    <message>
        <source>Every colour at its own brightness</source>
        <translation>Ogni colore con la propria luminosità</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rosso</translation>
    </message>
    <message>
        <source>Like a red filter: dramatic skies, strong contrast</source>
        <translation>Come un filtro rosso: cieli drammatici, forte contrasto</translation>
    </message>
    <message>
        <source>Orange</source>
        <translation>Arancione</translation>
    </message>
    <message>
        <source>Like an orange filter: portraits and skin</source>
        <translation>Come un filtro arancione: ritratti e pelle</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Giallo</translation>
    </message>
    <message>
        <source>Like a yellow filter: gentle landscapes</source>
        <translation>Come un filtro giallo: paesaggi delicati</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Verde</translation>
    </message>
    <message>
        <source>Like a green filter: foliage, freckles</source>
        <translation>Come un filtro verde: fogliame, lentiggini</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Blu</translation>
    </message>
    <message>
        <source>Like a blue filter: fog, moody</source>
        <translation>Come un filtro blu: nebbia, atmosfera</translation>
    </message>
    <message>
        <source>Aqua</source>
        <translation>Acquamarina</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Viola</translation>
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
        <translation>Bianco e nero</translation>
    </message>
    <message>
        <source>Quirn&apos;s black &amp; white for this photo: its colours and areas pulled apart in grey (B)</source>
        <translation>Il bianco e nero di Quirn per questa foto: colori e aree ben distinti in grigio (B)</translation>
    </message>
    <message>
        <source>Auto B&amp;W</source>
        <translation>B/N automatico</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Intensità</translation>
    </message>
    <message>
        <source>Black &amp; White Strength</source>
        <translation>Intensità bianco e nero</translation>
    </message>
    <message>
        <source>Mix</source>
        <translation>Miscela</translation>
    </message>
    <message>
        <source>Black &amp; White Mix</source>
        <translation>Miscela bianco e nero</translation>
    </message>
</context>
<context>
    <name>BookEditor</name>
    <message>
        <source>Photo book</source>
        <translation>Fotolibro</translation>
    </message>
    <message>
        <source>Use as Cover</source>
        <translation>Usa come copertina</translation>
    </message>
    <message>
        <source>Reset Crop</source>
        <translation>Reimposta ritaglio</translation>
    </message>
    <message>
        <source>Remove from Page</source>
        <translation>Togli dalla pagina</translation>
    </message>
    <message>
        <source>Del</source>
        <translation>Canc</translation>
    </message>
</context>
<context>
    <name>BookExport</name>
    <message>
        <source>The cover photo couldn&apos;t be read (is its drive connected?).</source>
        <translation>Non è stato possibile leggere la foto di copertina (la sua unità è collegata?).</translation>
    </message>
    <message>
        <source>Page %1: %2 couldn&apos;t be read (is its drive connected?).</source>
        <translation>Pagina %1: non è stato possibile leggere %2 (la sua unità è collegata?).</translation>
    </message>
    <message>
        <source>The cover photo is damaged or no photo. Its place prints blank.</source>
        <translation>La foto di copertina è danneggiata o non è una foto. Il suo posto resta bianco.</translation>
    </message>
    <message>
        <source>Page %1: %2 is damaged or no photo. Its place prints blank.</source>
        <translation>Pagina %1: %2 è danneggiato o non è una foto. Il suo posto resta bianco.</translation>
    </message>
    <message>
        <source>The cover photo prints without its edits.</source>
        <translation>La foto di copertina viene stampata senza le sue modifiche.</translation>
    </message>
    <message>
        <source>Page %1: %2 prints without its edits.</source>
        <translation>Pagina %1: %2 viene stampato senza le sue modifiche.</translation>
    </message>
    <message>
        <source>Page %1: %2 prints at %3 dpi and may look soft.</source>
        <translation>Pagina %1: %2 viene stampato a %3 dpi e può apparire poco nitido.</translation>
    </message>
    <message>
        <source>The cover photo prints at %1 dpi and may look soft.</source>
        <translation>La foto di copertina viene stampata a %1 dpi e può apparire poco nitida.</translation>
    </message>
    <message>
        <source>Page %1: a photo is no longer in the album. Its place prints blank.</source>
        <translation>Pagina %1: una foto non è più nell’album. Il suo posto resta bianco.</translation>
    </message>
    <message>
        <source>The cover photo is no longer in the album. Its place prints blank.</source>
        <translation>La foto di copertina non è più nell’album. Il suo posto resta bianco.</translation>
    </message>
    <message>
        <source>The cover is narrower than its spine.</source>
        <translation>La copertina è più stretta del suo dorso.</translation>
    </message>
    <message>
        <source>The cover photo prints without some of its edits.</source>
        <translation>La foto di copertina viene stampata senza una parte delle sue modifiche.</translation>
    </message>
    <message>
        <source>Page %1: %2 prints without some of its edits.</source>
        <translation>Pagina %1: %2 viene stampato senza una parte delle sue modifiche.</translation>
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
        <translation>Torna alle foto dell’album</translation>
    </message>
    <message>
        <source>Title</source>
        <translation>Titolo</translation>
    </message>
    <message>
        <source>The title printed on the cover</source>
        <translation>Il titolo stampato sulla copertina</translation>
    </message>
    <message numerus="yes">
        <source>%n photo(s)</source>
        <translation>
            <numerusform>%n foto</numerusform>
            <numerusform>%n foto</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n page(s) · %1 of %2 photos placed</source>
        <translation>
            <numerusform>%n pagina · %1 di %2 foto collocate</numerusform>
            <numerusform>%n pagine · %1 di %2 foto collocate</numerusform>
        </translation>
    </message>
    <message>
        <source>Photos</source>
        <translation>Foto</translation>
    </message>
    <message>
        <source>Hide the album&apos;s photos</source>
        <translation>Nascondi le foto dell’album</translation>
    </message>
    <message>
        <source>Show the album&apos;s photos, to drag onto the pages</source>
        <translation>Mostra le foto dell’album, da trascinare sulle pagine</translation>
    </message>
    <message>
        <source>Auto Edit</source>
        <translation>Modifica automatica</translation>
    </message>
    <message>
        <source>Auto Edit every photo of the album, as the Edit panel&apos;s Auto does for one</source>
        <translation>Modifica automaticamente ogni foto dell’album, come fa Auto con una nel pannello Modifica</translation>
    </message>
    <message>
        <source>Auto Edit All Photos…</source>
        <translation>Modifica automaticamente tutte le foto…</translation>
    </message>
    <message>
        <source>Remove Auto Edit from All Photos</source>
        <translation>Rimuovi la modifica automatica da tutte le foto</translation>
    </message>
    <message>
        <source>Edit Album…</source>
        <translation>Modifica album…</translation>
    </message>
    <message>
        <source>Change the brief (people, dates, chapters, pages…): the album and its book follow, keeping what they can</source>
        <translation>Cambia la descrizione (persone, date, capitoli, pagine…): l’album e il suo libro la seguono e mantengono ciò che possono</translation>
    </message>
    <message>
        <source>Export for Blurb…</source>
        <translation>Esporta per Blurb…</translation>
    </message>
    <message>
        <source>Show the panel</source>
        <translation>Mostra il pannello</translation>
    </message>
</context>
<context>
    <name>BookModel</name>
    <message>
        <source>The book couldn&apos;t be saved: %1</source>
        <translation>Impossibile salvare il libro: %1</translation>
    </message>
    <message numerus="yes">
        <source>Auto-editing %Ln photo(s)…</source>
        <translation>
            <numerusform>Modifica automatica di %Ln foto…</numerusform>
            <numerusform>Modifica automatica di %Ln foto…</numerusform>
        </translation>
    </message>
    <message>
        <source>Auto-editing: %L1 of %L2 photos…</source>
        <translation>Modifica automatica: %L1 foto di %L2…</translation>
    </message>
    <message numerus="yes">
        <source>Auto Edit applied to %Ln photo(s); %L1 couldn&apos;t be read (is their drive connected?).</source>
        <translation>
            <numerusform>Modifica automatica applicata a %Ln foto; %L1 non leggibili (l’unità è collegata?).</numerusform>
            <numerusform>Modifica automatica applicata a %Ln foto; %L1 non leggibili (l’unità è collegata?).</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Auto Edit applied to %Ln photo(s). Your own adjustments and crops stay.</source>
        <translation>
            <numerusform>Modifica automatica applicata a %Ln foto. Le tue regolazioni e i tuoi ritagli restano.</numerusform>
            <numerusform>Modifica automatica applicata a %Ln foto. Le tue regolazioni e i tuoi ritagli restano.</numerusform>
        </translation>
    </message>
    <message>
        <source>Removing Auto Edit…</source>
        <translation>Rimozione della modifica automatica…</translation>
    </message>
    <message numerus="yes">
        <source>Auto Edit removed from %Ln photo(s).</source>
        <translation>
            <numerusform>Modifica automatica rimossa da %Ln foto.</numerusform>
            <numerusform>Modifica automatica rimossa da %Ln foto.</numerusform>
        </translation>
    </message>
    <message>
        <source>Bringing back the former book…</source>
        <translation>Recupero del libro precedente…</translation>
    </message>
    <message>
        <source>The former book is back. The one that was here is kept in its place.</source>
        <translation>Il libro precedente è tornato. Quello che era qui è conservato al suo posto.</translation>
    </message>
    <message>
        <source>The former book couldn&apos;t be brought back: %1</source>
        <translation>Impossibile recuperare il libro precedente: %1</translation>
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
        <translation>La pagina e il ritaglio della foto</translation>
    </message>
    <message>
        <source>Edit</source>
        <translation>Modifica</translation>
    </message>
    <message>
        <source>Light, colour and areas of the selected photo</source>
        <translation>Luce, colore e aree della foto selezionata</translation>
    </message>
    <message>
        <source>Hide the panel</source>
        <translation>Nascondi il pannello</translation>
    </message>
    <message>
        <source>Page %1 opens the chapter with its title.</source>
        <translation>La pagina %1 apre il capitolo con il suo titolo.</translation>
    </message>
    <message>
        <source>Cover</source>
        <translation>Copertina</translation>
    </message>
    <message>
        <source>The front, to the edges. Drop a photo here, or right-click one on a page.</source>
        <translation>La prima di copertina, al vivo. Rilascia qui una foto, o fai clic destro su una di una pagina.</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Formato</translation>
    </message>
    <message>
        <source>Use as Cover</source>
        <translation>Usa come copertina</translation>
    </message>
    <message>
        <source>Bring Back the Former Book</source>
        <translation>Recupera il libro precedente</translation>
    </message>
    <message>
        <source>The book as it was before it was laid out anew, or pages were added or removed</source>
        <translation>Il libro com’era prima che fosse reimpaginato, o che si aggiungessero o togliessero pagine</translation>
    </message>
</context>
<context>
    <name>BookPrinting</name>
    <message>
        <source>Book</source>
        <translation>Libro</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>Esporta</translation>
    </message>
    <message>
        <source>Pages exported to %1</source>
        <translation>Pagine esportate in %1</translation>
    </message>
    <message>
        <source>Cover exported to %1</source>
        <translation>Copertina esportata in %1</translation>
    </message>
    <message>
        <source>The pages couldn&apos;t be exported.</source>
        <translation>Non è stato possibile esportare le pagine.</translation>
    </message>
    <message>
        <source>The cover couldn&apos;t be exported.</source>
        <translation>Non è stato possibile esportare la copertina.</translation>
    </message>
    <message>
        <source>Stop exporting the book?</source>
        <translation>Interrompere l’esportazione del libro?</translation>
    </message>
    <message>
        <source>Its PDF isn&apos;t finished. If Quirn quits now, there is no new file.</source>
        <translation>Il PDF non è finito. Se Quirn si chiude ora, non ci sarà un nuovo file.</translation>
    </message>
    <message>
        <source>Stop and Quit</source>
        <translation>Interrompi ed esci</translation>
    </message>
</context>
<context>
    <name>BookSlot</name>
    <message>
        <source>Empty place</source>
        <translation>Posto vuoto</translation>
    </message>
</context>
<context>
    <name>Books</name>
    <message>
        <source>Airy</source>
        <translation>Ariose</translation>
    </message>
    <message>
        <source>Balanced</source>
        <translation>Equilibrate</translation>
    </message>
    <message>
        <source>Full</source>
        <translation>Piene</translation>
    </message>
    <message>
        <source>Month</source>
        <translation>Mese</translation>
    </message>
    <message>
        <source>Event</source>
        <translation>Evento</translation>
    </message>
    <message>
        <source>A title page</source>
        <translation>Una pagina di titolo</translation>
    </message>
    <message>
        <source>A caption on its first page</source>
        <translation>Una didascalia sulla prima pagina</translation>
    </message>
    <message>
        <source>Small Square, 7 × 7 in</source>
        <translation>Quadrato piccolo, 7 × 7 pollici</translation>
    </message>
    <message>
        <source>Standard Landscape, 10 × 8 in</source>
        <translation>Orizzontale standard, 10 × 8 pollici</translation>
    </message>
    <message>
        <source>Standard Portrait, 8 × 10 in</source>
        <translation>Verticale standard, 8 × 10 pollici</translation>
    </message>
    <message>
        <source>Large Landscape, 13 × 11 in</source>
        <translation>Orizzontale grande, 13 × 11 pollici</translation>
    </message>
    <message>
        <source>Large Square, 12 × 12 in</source>
        <translation>Quadrato grande, 12 × 12 pollici</translation>
    </message>
    <message>
        <source>Full Bleed</source>
        <translation>Al vivo</translation>
    </message>
    <message>
        <source>Single</source>
        <translation>Una foto</translation>
    </message>
    <message>
        <source>Two Side by Side</source>
        <translation>Due affiancate</translation>
    </message>
    <message>
        <source>Two Stacked</source>
        <translation>Due sovrapposte</translation>
    </message>
    <message>
        <source>Two Side by Side, to the Edges</source>
        <translation>Due affiancate, al vivo</translation>
    </message>
    <message>
        <source>Two Stacked, to the Edges</source>
        <translation>Due sovrapposte, al vivo</translation>
    </message>
    <message>
        <source>Three Columns</source>
        <translation>Tre colonne</translation>
    </message>
    <message>
        <source>One Large, Two Below</source>
        <translation>Una grande, due sotto</translation>
    </message>
    <message>
        <source>One Large, Two Beside</source>
        <translation>Una grande, due accanto</translation>
    </message>
    <message>
        <source>Grid of Four</source>
        <translation>Griglia di quattro</translation>
    </message>
    <message>
        <source>One Large, Three Below</source>
        <translation>Una grande, tre sotto</translation>
    </message>
    <message>
        <source>Chapter Title</source>
        <translation>Titolo del capitolo</translation>
    </message>
</context>
<context>
    <name>BriefForm</name>
    <message>
        <source>None</source>
        <translation>Nessuno</translation>
    </message>
</context>
<context>
    <name>BriefSheet</name>
    <message>
        <source>New Album</source>
        <translation>Nuovo album</translation>
    </message>
    <message>
        <source>Edit Album</source>
        <translation>Modifica album</translation>
    </message>
    <message>
        <source>Describe the book: Quirn picks the strongest photos (no near-duplicates, every event of the period told), in the order they were taken, and lays them out on the pages. You can change anything after.</source>
        <translation>Descrivi il libro: Quirn sceglie le foto migliori (senza quasi doppioni, con ogni evento del periodo), nell’ordine in cui sono state scattate, e le dispone sulle pagine. Poi puoi cambiare tutto.</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Nome</translation>
    </message>
    <message>
        <source>Who</source>
        <translation>Chi</translation>
    </message>
    <message>
        <source>Turn on People in the sidebar to pick the people this album is about.</source>
        <translation>Attiva “Persone” nella barra laterale per scegliere di chi parla questo album.</translation>
    </message>
    <message>
        <source>Search People</source>
        <translation>Cerca persone</translation>
    </message>
    <message>
        <source>Photos with</source>
        <translation>Foto con</translation>
    </message>
    <message>
        <source>Any of them</source>
        <translation>Almeno una</translation>
    </message>
    <message>
        <source>All of them together</source>
        <translation>Tutte insieme</translation>
    </message>
    <message>
        <source>When</source>
        <translation>Quando</translation>
    </message>
    <message>
        <source>Only photos taken between</source>
        <translation>Solo foto scattate tra</translation>
    </message>
    <message>
        <source>From %1</source>
        <translation>Dal %1</translation>
    </message>
    <message>
        <source>To %1</source>
        <translation>Al %1</translation>
    </message>
    <message>
        <source>Order</source>
        <translation>Ordine</translation>
    </message>
    <message>
        <source>Oldest first</source>
        <translation>Prima le più vecchie</translation>
    </message>
    <message>
        <source>Newest first</source>
        <translation>Prima le più recenti</translation>
    </message>
    <message>
        <source>Chapters</source>
        <translation>Capitoli</translation>
    </message>
    <message>
        <source>A chapter per</source>
        <translation>Un capitolo per</translation>
    </message>
    <message>
        <source>Each opens with</source>
        <translation>Ognuno inizia con</translation>
    </message>
    <message>
        <source>An event: photos with no gap of 3 hours or more. Titles start as “Event #1”, “Event #2”…, yours to change in the book.</source>
        <translation>Un evento: foto senza pause di 3 ore o più. I titoli iniziano come “Evento 1”, “Evento 2”…; cambiali nel libro.</translation>
    </message>
    <message>
        <source>Titles start as the month (“October 2026”), yours to change in the book.</source>
        <translation>I titoli iniziano con il mese (“ottobre 2026”); cambiali nel libro.</translation>
    </message>
    <message>
        <source>Book</source>
        <translation>Libro</translation>
    </message>
    <message numerus="yes">
        <source>%Ln page(s)</source>
        <translation>
            <numerusform>%Ln pagina</numerusform>
            <numerusform>%Ln pagine</numerusform>
        </translation>
    </message>
    <message>
        <source>Fewer pages</source>
        <translation>Meno pagine</translation>
    </message>
    <message>
        <source>More pages</source>
        <translation>Più pagine</translation>
    </message>
    <message>
        <source>Photos per page</source>
        <translation>Foto per pagina</translation>
    </message>
    <message numerus="yes">
        <source>About %Ln photo(s)</source>
        <translation>
            <numerusform>Circa %Ln foto</numerusform>
            <numerusform>Circa %Ln foto</numerusform>
        </translation>
    </message>
    <message>
        <source>Choosing photos and laying out pages…</source>
        <translation>Scelta delle foto e impaginazione…</translation>
    </message>
    <message>
        <source>Photos you added stay, and those already in the album stay while they fit the brief; the book is laid out again.</source>
        <translation>Le foto che hai aggiunto restano; le altre restano finché corrispondono alla descrizione. Il libro viene reimpaginato.</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>Create Album</source>
        <translation>Crea album</translation>
    </message>
    <message>
        <source>Update Album</source>
        <translation>Aggiorna album</translation>
    </message>
    <message>
        <source>Give it a name, and choose who or when.</source>
        <translation>Dagli un nome e scegli chi o quando.</translation>
    </message>
</context>
<context>
    <name>BurstFaceMatrix</name>
    <message>
        <source>Faces</source>
        <translation>Volti</translation>
    </message>
    <message>
        <source>Click to pick this shot</source>
        <translation>Fai clic per scegliere questo scatto</translation>
    </message>
    <message>
        <source>Click to open this shot</source>
        <translation>Fai clic per aprire questo scatto</translation>
    </message>
    <message>
        <source>Click to zoom on this person in every frame</source>
        <translation>Fai clic per ingrandire questa persona in ogni scatto</translation>
    </message>
</context>
<context>
    <name>BurstFaces</name>
    <message>
        <source>Subject</source>
        <translation>Soggetto</translation>
    </message>
    <message>
        <source>Person %1</source>
        <translation>Persona %1</translation>
    </message>
    <message>
        <source>Not visible in this frame (turned away, hidden or out of the shot)</source>
        <translation>Non visibile in questo scatto (di spalle, nascosto o fuori campo)</translation>
    </message>
    <message>
        <source>Eyes: %1 · Focus: %2</source>
        <translation>Occhi: %1 · Nitidezza: %2</translation>
    </message>
    <message>
        <source>This photo can&apos;t be read</source>
        <translation>Impossibile leggere questa foto</translation>
    </message>
</context>
<context>
    <name>BurstLock</name>
    <message>
        <source>Unlock group</source>
        <translation>Sblocca il gruppo</translation>
    </message>
    <message>
        <source>Lock on group</source>
        <translation>Blocca sul gruppo</translation>
    </message>
    <message>
        <source>Show every photo again</source>
        <translation>Mostra di nuovo tutte le foto</translation>
    </message>
</context>
<context>
    <name>BurstPeople</name>
    <message>
        <source>not visible</source>
        <translation>non visibile</translation>
    </message>
    <message>
        <source>blinking</source>
        <translation>sbatte le palpebre</translation>
    </message>
    <message>
        <source>eyes half-closed</source>
        <translation>occhi socchiusi</translation>
    </message>
    <message>
        <source>out of focus</source>
        <translation>fuori fuoco</translation>
    </message>
    <message>
        <source>a bit soft</source>
        <translation>un po’ morbido</translation>
    </message>
    <message>
        <source>#%1</source>
        <translation>n. %1</translation>
    </message>
    <message>
        <source>the subject</source>
        <translation>il soggetto</translation>
    </message>
    <message>
        <source>person %1</source>
        <translation>persona %1</translation>
    </message>
    <message numerus="yes">
        <source>%n frames have the subject visible, sharp and with open eyes: %1.</source>
        <translation>
            <numerusform>In %n scatto il soggetto è visibile, nitido e con gli occhi aperti: %1.</numerusform>
            <numerusform>In %n scatti il soggetto è visibile, nitido e con gli occhi aperti: %1.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n frames have everyone visible, sharp and with open eyes: %1.</source>
        <translation>
            <numerusform>In %n scatto si vedono tutti, nitidi e con gli occhi aperti: %1.</numerusform>
            <numerusform>In %n scatti si vedono tutti, nitidi e con gli occhi aperti: %1.</numerusform>
        </translation>
    </message>
    <message>
        <source>%1 is the only frame with the subject visible, sharp and with open eyes.</source>
        <translation>%1 è l’unico scatto con il soggetto visibile, nitido e con gli occhi aperti.</translation>
    </message>
    <message>
        <source>%1 is the only frame with everyone visible, sharp and with open eyes.</source>
        <translation>%1 è l’unico scatto in cui si vedono tutti, nitidi e con gli occhi aperti.</translation>
    </message>
    <message>
        <source>%1: %2</source>
        <extracomment>A person and what is wrong with it, such as &quot;person 2: blinking&quot;</extracomment>
        <translation>%1: %2</translation>
    </message>
    <message numerus="yes">
        <source>%n more</source>
        <translation>
            <numerusform>%n altro</numerusform>
            <numerusform>altri %n</numerusform>
        </translation>
    </message>
    <message>
        <source>No frame has the subject good. %1 has the fewest problems: %2.</source>
        <translation>In nessuno scatto il soggetto è venuto bene. %1 ha meno difetti: %2.</translation>
    </message>
    <message>
        <source>No frame has everyone good. %1 has the fewest problems: %2.</source>
        <translation>In nessuno scatto sono venuti bene tutti. %1 ha meno difetti: %2.</translation>
    </message>
</context>
<context>
    <name>Catalog</name>
    <message>
        <source>Adding %1…</source>
        <translation>Aggiunta di %1…</translation>
    </message>
    <message>
        <source>Indexing %1: %2 photos</source>
        <translation>Indicizzazione di %1: %2 foto</translation>
    </message>
    <message>
        <source>Reading previews in %1: %2 of %3</source>
        <translation>Lettura delle anteprime in %1: %2 di %3</translation>
    </message>
    <message>
        <source>Drive</source>
        <translation>Unità</translation>
    </message>
    <message>
        <source>No Date</source>
        <translation>Senza data</translation>
    </message>
    <message>
        <source>Photos with no date</source>
        <translation>Foto senza data</translation>
    </message>
    <message numerus="yes">
        <source>Still looking for photos: %Ln found so far.</source>
        <translation>
            <numerusform>Ricerca delle foto in corso: %Ln trovata finora.</numerusform>
            <numerusform>Ricerca delle foto in corso: %Ln trovate finora.</numerusform>
        </translation>
    </message>
    <message>
        <source>Still looking for photos.</source>
        <translation>Ricerca delle foto in corso.</translation>
    </message>
    <message>
        <source>The Library&apos;s list of photos was damaged and is being made anew. Nothing else is lost.</source>
        <translation>L’elenco delle foto della libreria era danneggiato e viene ricreato. Non si è perso altro.</translation>
    </message>
    <message>
        <source>The drive “%1” isn&apos;t connected.</source>
        <translation>L’unità “%1” non è collegata.</translation>
    </message>
    <message>
        <source>“%1” isn&apos;t there any more: it was moved, renamed or deleted. Add it where it is now, and its photos keep what you decided.</source>
        <translation>“%1” non c’è più: è stata spostata, rinominata o eliminata. Aggiungila dove si trova ora e le sue foto manterranno le tue decisioni.</translation>
    </message>
    <message>
        <source>You have no right to open “%1”.</source>
        <translation>Non hai il permesso di aprire “%1”.</translation>
    </message>
</context>
<context>
    <name>CatalogPerson</name>
    <message>
        <source>Unknown</source>
        <translation>Sconosciuto</translation>
    </message>
    <message>
        <source>Person %1</source>
        <translation>Persona %1</translation>
    </message>
</context>
<context>
    <name>CatalogRootRow</name>
    <message numerus="yes">
        <source>%Ln photo(s)</source>
        <translation>
            <numerusform>%Ln foto</numerusform>
            <numerusform>%Ln foto</numerusform>
        </translation>
    </message>
    <message>
        <source>Remove from the catalog (the photos stay where they are)</source>
        <translation>Rimuovi dal catalogo (le foto restano dove sono)</translation>
    </message>
</context>
<context>
    <name>CatalogSettings</name>
    <message>
        <source>Catalog</source>
        <translation>Catalogo</translation>
    </message>
    <message>
        <source>No folders yet</source>
        <translation>Ancora nessuna cartella</translation>
    </message>
    <message>
        <source>Rescan</source>
        <translation>Ripeti scansione</translation>
    </message>
    <message>
        <source>Look for photos added, changed or removed since the last scan</source>
        <translation>Cerca le foto aggiunte, modificate o rimosse dall’ultima scansione</translation>
    </message>
    <message>
        <source>Folders shown in the sidebar&apos;s Library, added with “%1” (Ctrl+O), with or without their subfolders; right-click a folder there to remove it. Indexing reads only file names, dates and the small previews inside each photo; nothing is moved or changed.</source>
        <translation>Cartelle della libreria nella barra laterale, aggiunte con “%1” (Ctrl+O), con o senza le loro sottocartelle; fai clic destro su una cartella per rimuoverla. L’indicizzazione legge solo nomi di file, date e le piccole anteprime di ogni foto; nulla viene spostato o modificato.</translation>
    </message>
</context>
<context>
    <name>CategoryBadge</name>
    <message>
        <source>Best photo of its group</source>
        <translation>La foto migliore del suo gruppo</translation>
    </message>
</context>
<context>
    <name>ChapterField</name>
    <message>
        <source>Chapter</source>
        <translation>Capitolo</translation>
    </message>
    <message>
        <source>Chapter title</source>
        <translation>Titolo del capitolo</translation>
    </message>
    <message>
        <source>Printed on the chapter&apos;s title page, or at the bottom of its first page</source>
        <translation>Stampato sulla pagina del titolo del capitolo o in fondo alla sua prima pagina</translation>
    </message>
</context>
<context>
    <name>ColorGrade</name>
    <message>
        <source>Warm Highlights</source>
        <translation>Luci calde</translation>
    </message>
    <message>
        <source>Cool Shadows</source>
        <translation>Ombre fredde</translation>
    </message>
    <message>
        <source>Teal &amp; Orange</source>
        <translation>Teal &amp; Orange</translation>
    </message>
    <message>
        <source>Golden</source>
        <translation>Dorato</translation>
    </message>
    <message>
        <source>Cinematic</source>
        <translation>Cinematografico</translation>
    </message>
    <message>
        <source>Faded Film</source>
        <translation>Pellicola sbiadita</translation>
    </message>
    <message>
        <source>Blue Hour</source>
        <translation>Ora blu</translation>
    </message>
    <message>
        <source>Split Tone</source>
        <translation>Divisione toni</translation>
    </message>
    <message>
        <source>Sepia</source>
        <translation>Seppia</translation>
    </message>
    <message>
        <source>Selenium</source>
        <translation>Selenio</translation>
    </message>
</context>
<context>
    <name>Commands</name>
    <message>
        <source>Add Folder to Library…</source>
        <translation>Aggiungi cartella…</translation>
    </message>
    <message>
        <source>Import Folder…</source>
        <translation>Importa cartella…</translation>
    </message>
    <message>
        <source>Settings…</source>
        <translation>Impostazioni…</translation>
    </message>
    <message>
        <source>Quit</source>
        <translation>Esci</translation>
    </message>
    <message>
        <source>Undo %1</source>
        <translation>Annulla “%1”</translation>
    </message>
    <message>
        <source>Undo</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>Redo %1</source>
        <translation>Ripeti “%1”</translation>
    </message>
    <message>
        <source>Redo</source>
        <translation>Ripeti</translation>
    </message>
    <message>
        <source>Show Suggestions</source>
        <translation>Mostra suggerimenti</translation>
    </message>
    <message>
        <source>Analyze New Photos</source>
        <translation>Analizza le nuove foto</translation>
    </message>
    <message>
        <source>Re-analyze Everything</source>
        <translation>Analizza di nuovo tutto</translation>
    </message>
    <message>
        <source>Clear All Flags</source>
        <translation>Rimuovi tutti i contrassegni</translation>
    </message>
    <message>
        <source>Rotate Left</source>
        <translation>Ruota a sinistra</translation>
    </message>
    <message>
        <source>Rotate Right</source>
        <translation>Ruota a destra</translation>
    </message>
    <message>
        <source>Guided Review…</source>
        <translation>Revisione guidata…</translation>
    </message>
    <message>
        <source>Confirm Suggested Ratings (%1)</source>
        <translation>Conferma le valutazioni suggerite (%1)</translation>
    </message>
    <message>
        <source>Reset to Suggested Ratings (%1)</source>
        <translation>Ripristina le valutazioni suggerite (%1)</translation>
    </message>
    <message>
        <source>Write to Files for Lightroom…</source>
        <translation>Scrivi nei file per Lightroom…</translation>
    </message>
    <message>
        <source>Read Metadata from Files…</source>
        <translation>Leggi i metadati dai file…</translation>
    </message>
    <message>
        <source>Copy Picks to Folder…</source>
        <translation>Copia le foto scelte in una cartella…</translation>
    </message>
    <message>
        <source>Move Rejects to _Rejected…</source>
        <translation>Sposta le foto scartate in _Rejected…</translation>
    </message>
    <message>
        <source>Keyboard Shortcuts</source>
        <translation>Scorciatoie da tastiera</translation>
    </message>
    <message>
        <source>Welcome to Quirn…</source>
        <translation>Benvenuto in Quirn…</translation>
    </message>
    <message>
        <source>Inspector</source>
        <translation>Ispettore</translation>
    </message>
    <message>
        <source>Photo</source>
        <translation>Foto</translation>
    </message>
    <message>
        <source>One photo (Return)</source>
        <translation>Una foto (Invio)</translation>
    </message>
    <message>
        <source>Grid</source>
        <translation>Griglia</translation>
    </message>
    <message>
        <source>Grid (Return from the photo)</source>
        <translation>Griglia (Invio dalla foto)</translation>
    </message>
    <message>
        <source>Pick</source>
        <translation>Scegli</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>Scarta</translation>
    </message>
    <message>
        <source>Unflag</source>
        <translation>Togli il contrassegno</translation>
    </message>
    <message>
        <source>Rate and go to the next photo</source>
        <translation>Valuta e passa alla foto successiva</translation>
    </message>
    <message>
        <source>Clear the rating</source>
        <translation>Togli la valutazione</translation>
    </message>
    <message>
        <source>Accept the suggested rating</source>
        <translation>Accetta la valutazione suggerita</translation>
    </message>
    <message>
        <source>Filter</source>
        <translation>Filtra</translation>
    </message>
    <message>
        <source>Filter the photos</source>
        <translation>Filtra le foto</translation>
    </message>
    <message>
        <source>One per group</source>
        <translation>Una per gruppo</translation>
    </message>
    <message>
        <source>Show Faces</source>
        <translation>Mostra i volti</translation>
    </message>
    <message>
        <source>Outline detected faces with their eyes and smile values</source>
        <translation>Contorna i volti trovati con i valori di occhi e sorriso</translation>
    </message>
    <message>
        <source>Filmstrip</source>
        <translation>Provino</translation>
    </message>
    <message>
        <source>Show or hide the strip of photos under the photo</source>
        <translation>Mostra o nascondi la striscia di foto sotto la foto</translation>
    </message>
    <message>
        <source>Only this group</source>
        <translation>Solo questo gruppo</translation>
    </message>
    <message>
        <source>Zoom on faces</source>
        <translation>Ingrandisci i volti</translation>
    </message>
    <message>
        <source>Compare</source>
        <translation>Confronta</translation>
    </message>
    <message>
        <source>Similar shots side by side (C)</source>
        <translation>Scatti simili affiancati (C)</translation>
    </message>
    <message>
        <source>Zoom</source>
        <translation>Zoom</translation>
    </message>
    <message>
        <source>Zoom to 100% on the main face in every shot, and back</source>
        <translation>Zoom al 100% sul volto principale di ogni scatto, e ritorno</translation>
    </message>
    <message>
        <source>Next Face</source>
        <translation>Volto successivo</translation>
    </message>
    <message>
        <source>Zoom on the next person, in every shot</source>
        <translation>Ingrandisci la persona successiva in ogni scatto</translation>
    </message>
    <message>
        <source>All Faces</source>
        <translation>Tutti i volti</translation>
    </message>
    <message>
        <source>Show the faces full height, a row per shot</source>
        <translation>Mostra i volti a tutta altezza, una riga per scatto</translation>
    </message>
    <message>
        <source>Previous Period</source>
        <translation>Periodo precedente</translation>
    </message>
    <message>
        <source>Next Period</source>
        <translation>Periodo successivo</translation>
    </message>
    <message>
        <source>Flow</source>
        <translation>Nel tempo</translation>
    </message>
    <message>
        <source>Flow through time (Return from the photo)</source>
        <translation>Le foto nel tempo (Invio dalla foto)</translation>
    </message>
    <message>
        <source>Subfolders</source>
        <translation>Sottocartelle</translation>
    </message>
    <message>
        <source>Include the photos of every subfolder (from the Library), each kept with its own folder&apos;s decisions and analysis</source>
        <translation>Includi le foto di tutte le sottocartelle (dalla libreria), ognuna con le decisioni e l’analisi della propria cartella</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>Ritaglia</translation>
    </message>
    <message>
        <source>Black &amp; White</source>
        <translation>Bianco e nero</translation>
    </message>
    <message>
        <source>Copy Edit Settings</source>
        <translation>Copia impostazioni di modifica</translation>
    </message>
    <message>
        <source>Paste Edit Settings</source>
        <translation>Incolla impostazioni di modifica</translation>
    </message>
    <message>
        <source>Paste Edit Settings to Similar Shots</source>
        <translation>Incolla impostazioni negli scatti simili</translation>
    </message>
    <message>
        <source>Duplicates</source>
        <translation>Duplicati</translation>
    </message>
    <message>
        <source>Find copies and other versions of the same photos across the Library</source>
        <translation>Trova copie e altre versioni delle stesse foto in tutta la libreria</translation>
    </message>
    <message>
        <source>Show Original</source>
        <translation>Mostra l’originale</translation>
    </message>
</context>
<context>
    <name>Compare</name>
    <message>
        <source>Compare</source>
        <translation>Confronta</translation>
    </message>
    <message>
        <source>No similar shots to compare with</source>
        <translation>Nessuno scatto simile da confrontare</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Chiudi</translation>
    </message>
    <message>
        <source>Close the photo</source>
        <translation>Chiudi la foto</translation>
    </message>
</context>
<context>
    <name>ComparePanel</name>
    <message>
        <source>Hide</source>
        <translation>Nascondi</translation>
    </message>
    <message>
        <source>Compare</source>
        <translation>Confronta</translation>
    </message>
    <message>
        <source>Photos you&apos;ve already rated, here or elsewhere in your Library, that look like this one</source>
        <translation>Foto che hai già valutato, qui o altrove nella libreria, e che somigliano a questa</translation>
    </message>
</context>
<context>
    <name>CopyPasteMenu</name>
    <message>
        <source>Copy and paste settings</source>
        <translation>Copia e incolla impostazioni</translation>
    </message>
    <message>
        <source>Copy Settings</source>
        <translation>Copia impostazioni</translation>
    </message>
    <message>
        <source>Paste Settings</source>
        <translation>Incolla impostazioni</translation>
    </message>
    <message>
        <source>Paste to Similar Shots</source>
        <translation>Incolla negli scatti simili</translation>
    </message>
    <message>
        <source>Reset Crop</source>
        <translation>Reimposta ritaglio</translation>
    </message>
</context>
<context>
    <name>CopyPasteSection</name>
    <message>
        <source>Settings</source>
        <translation>Impostazioni</translation>
    </message>
    <message>
        <source>Copy</source>
        <translation>Copia</translation>
    </message>
    <message>
        <source>Copy this edit&apos;s light, colour and presence</source>
        <translation>Copia luce, colore e presenza di questa modifica</translation>
    </message>
    <message>
        <source>Paste</source>
        <translation>Incolla</translation>
    </message>
    <message>
        <source>Paste the copied settings here. The crop isn&apos;t pasted.</source>
        <translation>Incolla qui le impostazioni copiate. Il ritaglio non viene incollato.</translation>
    </message>
    <message>
        <source>The copied settings on the rest of this burst. Auto is measured again on each photo.</source>
        <translation>Le impostazioni copiate sul resto di questa raffica. Auto viene misurato di nuovo su ogni foto.</translation>
    </message>
</context>
<context>
    <name>CoverPreview</name>
    <message>
        <source>Cover</source>
        <translation>Copertina</translation>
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
        <translation>In questa foto non ci sono linee verticali evidenti da raddrizzare</translation>
    </message>
    <message>
        <source>Straighten</source>
        <translation>Raddrizza</translation>
    </message>
    <message>
        <source>Reset Crop</source>
        <translation>Reimposta ritaglio</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Fatto</translation>
    </message>
    <message>
        <source>Remove Upright</source>
        <translation>Rimuovi Upright</translation>
    </message>
</context>
<context>
    <name>CropButton</name>
    <message>
        <source>Crop and straighten on the photo (R). Return or Esc when done.</source>
        <translation>Ritaglia e raddrizza sulla foto (R). Invio o Esc per finire.</translation>
    </message>
</context>
<context>
    <name>CropEditing</name>
    <message>
        <source>Edit</source>
        <translation>Modifica</translation>
    </message>
    <message>
        <source>Original</source>
        <translation>Originale</translation>
    </message>
    <message>
        <source>Free</source>
        <translation>Libero</translation>
    </message>
    <message>
        <source>Reset Crop</source>
        <translation>Reimposta ritaglio</translation>
    </message>
    <message>
        <source>Auto Angle</source>
        <translation>Angolo automatico</translation>
    </message>
    <message>
        <source>Straighten</source>
        <translation>Raddrizza</translation>
    </message>
    <message>
        <source>Auto Crop</source>
        <translation>Ritaglio automatico</translation>
    </message>
    <message>
        <source>Remove Auto Crop</source>
        <translation>Rimuovi ritaglio automatico</translation>
    </message>
    <message>
        <source>Remove Auto Angle</source>
        <translation>Rimuovi angolo automatico</translation>
    </message>
    <message>
        <source>Upright</source>
        <translation>Upright</translation>
    </message>
    <message>
        <source>Remove Upright</source>
        <translation>Rimuovi Upright</translation>
    </message>
    <message>
        <source>Crop Aspect</source>
        <translation>Proporzioni del ritaglio</translation>
    </message>
</context>
<context>
    <name>CropEditor</name>
    <message>
        <source>Crop</source>
        <translation>Ritaglio</translation>
    </message>
    <message>
        <source>Drag to choose the part of the photo the page shows</source>
        <translation>Trascina per scegliere la parte della foto che la pagina mostra</translation>
    </message>
    <message>
        <source>Zoom</source>
        <translation>Zoom</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Reimposta</translation>
    </message>
    <message>
        <source>Remove from Page</source>
        <translation>Togli dalla pagina</translation>
    </message>
    <message>
        <source>Del</source>
        <translation>Canc</translation>
    </message>
</context>
<context>
    <name>CropFrame</name>
    <message>
        <source>Crop</source>
        <translation>Ritaglia</translation>
    </message>
</context>
<context>
    <name>CropSection</name>
    <message>
        <source>Crop &amp; Straighten</source>
        <translation>Ritaglia e raddrizza</translation>
    </message>
    <message>
        <source>Crop Tool</source>
        <translation>Ritaglia</translation>
    </message>
    <message>
        <source>Angle</source>
        <translation>Angolo</translation>
    </message>
    <message>
        <source>Straighten</source>
        <translation>Raddrizza</translation>
    </message>
    <message>
        <source>Upright</source>
        <translation>Upright</translation>
    </message>
    <message>
        <source>No clear vertical lines to straighten in this photo</source>
        <translation>In questa foto non ci sono linee verticali evidenti da raddrizzare</translation>
    </message>
    <message>
        <source>Reset Crop</source>
        <translation>Reimposta</translation>
    </message>
    <message>
        <source>Remove Upright</source>
        <translation>Rimuovi Upright</translation>
    </message>
</context>
<context>
    <name>CullTab</name>
    <message>
        <source>Best Pick</source>
        <translation>Scatto migliore</translation>
    </message>
    <message>
        <source>Open the best photo of these similar shots</source>
        <translation>Apri la foto migliore di questi scatti simili</translation>
    </message>
    <message>
        <source>Why it&apos;s the best</source>
        <translation>Perché è il migliore</translation>
    </message>
    <message>
        <source>Why</source>
        <translation>Perché</translation>
    </message>
    <message>
        <source>Overall</source>
        <translation>Complessivo</translation>
    </message>
    <message>
        <source>Score details</source>
        <translation>Punteggio in dettaglio</translation>
    </message>
</context>
<context>
    <name>CurrentEdit</name>
    <message>
        <source>Edit</source>
        <translation>Modifica</translation>
    </message>
    <message>
        <source>Reset Edit</source>
        <translation>Reimposta modifica</translation>
    </message>
</context>
<context>
    <name>DateFlow</name>
    <message>
        <source>Undated</source>
        <translation>Senza data</translation>
    </message>
</context>
<context>
    <name>DateFooter</name>
    <message>
        <source>No capture date</source>
        <translation>Nessuna data di scatto</translation>
    </message>
</context>
<context>
    <name>DateTreeRows</name>
    <message numerus="yes">
        <source>%1: %Ln photo(s)</source>
        <translation>
            <numerusform>%1: %Ln foto</numerusform>
            <numerusform>%1: %Ln foto</numerusform>
        </translation>
    </message>
    <message>
        <source>Add folders to the Library to browse their photos by date.</source>
        <translation>Aggiungi cartelle alla libreria per sfogliarne le foto per data.</translation>
    </message>
</context>
<context>
    <name>DayPicker</name>
    <message>
        <source>A month earlier</source>
        <translation>Un mese prima</translation>
    </message>
    <message>
        <source>A month later</source>
        <translation>Un mese dopo</translation>
    </message>
    <message>
        <source>A year earlier</source>
        <translation>Un anno prima</translation>
    </message>
    <message>
        <source>A year later</source>
        <translation>Un anno dopo</translation>
    </message>
</context>
<context>
    <name>DecisionBar</name>
    <message>
        <source>auto</source>
        <translation>automatica</translation>
    </message>
    <message>
        <source>Rated by Quirn from the scores. Press V to accept it, or 1–5 to set your own.</source>
        <translation>Valutata da Quirn in base ai punteggi. Premi V per accettarla o 1–5 per dare la tua.</translation>
    </message>
    <message>
        <source>Rating (1–5, 0 clears)</source>
        <translation>Valutazione (1–5, 0 la toglie)</translation>
    </message>
</context>
<context>
    <name>DecisionChanges</name>
    <message numerus="yes">
        <source>%Ln change(s) couldn&apos;t be stored and were taken back: %1</source>
        <translation>
            <numerusform>Non è stato possibile salvare %Ln modifica, che è stata annullata: %1</numerusform>
            <numerusform>Non è stato possibile salvare %Ln modifiche, che sono state annullate: %1</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>Decisions</name>
    <message>
        <source>Unflag</source>
        <translation>Togli il contrassegno</translation>
    </message>
    <message>
        <source>Pick</source>
        <translation>Scegli</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>Scarta</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Valutazione</translation>
    </message>
    <message>
        <source>Clear Rating</source>
        <translation>Togli la valutazione</translation>
    </message>
    <message>
        <source>Clear All Flags</source>
        <translation>Rimuovi tutti i contrassegni</translation>
    </message>
</context>
<context>
    <name>DepthRow</name>
    <message>
        <source>Depth</source>
        <translation>Profondità</translation>
    </message>
    <message>
        <source>Brings out form and texture in each region, bright or dark, without halos: what gives black &amp; white its depth</source>
        <translation>Fa risaltare forma e texture in ogni zona, chiara o scura, senza aloni: è ciò che dà profondità al bianco e nero</translation>
    </message>
</context>
<context>
    <name>DetailArea</name>
    <message>
        <source>Add a folder of photos to start culling</source>
        <translation>Aggiungi una cartella di foto per iniziare la selezione</translation>
    </message>
    <message>
        <source>Photos are analyzed on this computer. Nothing is uploaded.</source>
        <translation>Le foto sono analizzate su questo computer. Niente viene caricato in rete.</translation>
    </message>
    <message>
        <source>Choose a folder or a date in the Library</source>
        <translation>Scegli una cartella o una data nella libreria</translation>
    </message>
    <message numerus="yes">
        <source>It holds %Ln photo(s).</source>
        <translation>
            <numerusform>Contiene %Ln foto.</numerusform>
            <numerusform>Contiene %Ln foto.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>DuplicateFinder</name>
    <message numerus="yes">
        <source>Comparing %Ln photo(s)…</source>
        <translation>
            <numerusform>Confronto di %Ln foto…</numerusform>
            <numerusform>Confronto di %Ln foto…</numerusform>
        </translation>
    </message>
    <message>
        <source>Looking for retouched versions…</source>
        <translation>Ricerca delle versioni ritoccate…</translation>
    </message>
    <message numerus="yes">
        <source>Fingerprinting %Ln photo(s)…</source>
        <translation>
            <numerusform>Calcolo dell’impronta di %Ln foto…</numerusform>
            <numerusform>Calcolo delle impronte di %Ln foto…</numerusform>
        </translation>
    </message>
    <message>
        <source>Looking closer at %1 possible copies…</source>
        <translation>Esame di %1 possibili copie…</translation>
    </message>
</context>
<context>
    <name>DuplicateRows</name>
    <message>
        <source>Identical copies</source>
        <translation>Copie identiche</translation>
    </message>
    <message>
        <source>Same photo, other sizes or quality</source>
        <translation>Stessa foto, altra dimensione o qualità</translation>
    </message>
    <message>
        <source>Retouched or cropped versions</source>
        <translation>Versioni ritoccate o ritagliate</translation>
    </message>
    <message>
        <source>This is the camera&apos;s own file: the others were made from it.</source>
        <translation>Questo è il file originale della fotocamera: gli altri ne sono stati ricavati.</translation>
    </message>
    <message>
        <source>No other copy has all of your work on this photo: stars, flags, edits, albums.</source>
        <translation>Nessun’altra copia ha tutto il tuo lavoro su questa foto: stelle, contrassegni, modifiche, album.</translation>
    </message>
</context>
<context>
    <name>DuplicatesHeader</name>
    <message>
        <source>Back to the photos</source>
        <translation>Torna alle foto</translation>
    </message>
    <message>
        <source>Duplicates</source>
        <translation>Duplicati</translation>
    </message>
    <message>
        <source>%1 catalogued photos compared in %2 s · retouched versions among the %3 analyzed</source>
        <translation>%1 foto catalogate confrontate in %2 s · versioni ritoccate tra le %3 analizzate</translation>
    </message>
    <message>
        <source>Duplicates (%1)</source>
        <translation>Duplicati (%1)</translation>
    </message>
    <message>
        <source>Retouched (%1)</source>
        <translation>Ritoccate (%1)</translation>
    </message>
    <message>
        <source>Search Again</source>
        <translation>Cerca di nuovo</translation>
    </message>
</context>
<context>
    <name>DuplicatesModel</name>
    <message>
        <source>Looking for duplicates…</source>
        <translation>Ricerca dei duplicati…</translation>
    </message>
</context>
<context>
    <name>DuplicatesView</name>
    <message>
        <source>Duplicates</source>
        <translation>Duplicati</translation>
    </message>
    <message>
        <source>No retouched or cropped versions found</source>
        <translation>Nessuna versione ritoccata o ritagliata trovata</translation>
    </message>
    <message>
        <source>No duplicates in the catalog</source>
        <translation>Nessun duplicato nel catalogo</translation>
    </message>
    <message>
        <source>Only analyzed photos are compared for these.</source>
        <translation>Per queste si confrontano solo le foto analizzate.</translation>
    </message>
    <message>
        <source>Add folders to the Library to include them.</source>
        <translation>Aggiungi cartelle alla libreria per includerle.</translation>
    </message>
    <message>
        <source>The same picture, cropped or retouched: often both are worth keeping. Remove the ones you don&apos;t need.</source>
        <translation>La stessa immagine, ritagliata o ritoccata: spesso conviene tenerle entrambe. Rimuovi quelle che non ti servono.</translation>
    </message>
    <message>
        <source>The Library can&apos;t be read now</source>
        <translation>Al momento non è possibile leggere la libreria</translation>
    </message>
    <message>
        <source>Search again in a moment.</source>
        <translation>Cerca di nuovo tra un momento.</translation>
    </message>
</context>
<context>
    <name>EditChip</name>
    <message>
        <source>Remove %1</source>
        <translation>Rimuovi %1</translation>
    </message>
</context>
<context>
    <name>EditClipboard</name>
    <message>
        <source>Edit</source>
        <translation>Modifica</translation>
    </message>
    <message>
        <source>Paste Edit</source>
        <translation>Incolla modifica</translation>
    </message>
    <message numerus="yes">
        <source>Paste Edit to %Ln Photos</source>
        <translation>
            <numerusform>Incolla modifica su %Ln foto</numerusform>
            <numerusform>Incolla modifica su %Ln foto</numerusform>
        </translation>
    </message>
    <message>
        <source>Paste to the Similar Shot</source>
        <translation>Incolla nello scatto simile</translation>
    </message>
    <message numerus="yes">
        <source>Paste to %Ln Similar Shots</source>
        <translation>
            <numerusform>Incolla in %Ln scatto simile</numerusform>
            <numerusform>Incolla in %Ln scatti simili</numerusform>
        </translation>
    </message>
    <message>
        <source>Edit copied</source>
        <translation>Modifica copiata</translation>
    </message>
    <message numerus="yes">
        <source>Edit pasted to %Ln photo(s)</source>
        <translation>
            <numerusform>Modifica incollata su %Ln foto</numerusform>
            <numerusform>Modifica incollata su %Ln foto</numerusform>
        </translation>
    </message>
    <message>
        <source>Some photos are still being read. Paste the edit once more in a moment.</source>
        <translation>Alcune foto sono ancora in lettura. Incolla la modifica ancora una volta tra un istante.</translation>
    </message>
</context>
<context>
    <name>EditHead</name>
    <message>
        <source>Quick</source>
        <translation>Rapido</translation>
    </message>
    <message>
        <source>Quick: a few sliders and the areas. Full: every slider. Both change the same edit.</source>
        <translation>Rapido: pochi cursori e le aree. Completo: tutti i cursori. Entrambi cambiano la stessa modifica.</translation>
    </message>
    <message>
        <source>Full</source>
        <translation>Completo</translation>
    </message>
    <message>
        <source>Original</source>
        <translation>Originale</translation>
    </message>
    <message>
        <source>Showing the original: click for the edit; hold H to compare</source>
        <translation>È mostrato l’originale: fai clic per la modifica; tieni premuto H per confrontare</translation>
    </message>
    <message>
        <source>Hold H to see the original; release for the edit</source>
        <translation>Tieni premuto H per vedere l’originale; rilascia per la modifica</translation>
    </message>
    <message>
        <source>Reset Edit</source>
        <translation>Reimposta modifica</translation>
    </message>
    <message>
        <source>Remove the whole edit</source>
        <translation>Rimuovi tutta la modifica</translation>
    </message>
</context>
<context>
    <name>EditRow</name>
    <message>
        <source>Click to type a value</source>
        <translation>Fai clic per scrivere un valore</translation>
    </message>
    <message>
        <source>Double-click to reset</source>
        <translation>Doppio clic per reimpostare</translation>
    </message>
</context>
<context>
    <name>EditSection</name>
    <message>
        <source>%1, changed</source>
        <translation>%1, modificato</translation>
    </message>
    <message>
        <source>Reset %1</source>
        <translation>Reimposta %1</translation>
    </message>
    <message>
        <source>Show on the photo</source>
        <translation>Mostra nella foto</translation>
    </message>
</context>
<context>
    <name>EditStorage</name>
    <message>
        <source>the folder can&apos;t be reached</source>
        <translation>la cartella non è raggiungibile</translation>
    </message>
</context>
<context>
    <name>EditSuggestions</name>
    <message>
        <source>Black &amp; White</source>
        <translation>Bianco e nero</translation>
    </message>
</context>
<context>
    <name>EditTab</name>
    <message>
        <source>Turn on photo editing to adjust light, colour and the areas of each photo, as in the photo view.</source>
        <translation>Attiva la modifica delle foto per regolare luce, colore e aree di ogni foto, come nella vista foto.</translation>
    </message>
    <message>
        <source>Select a photo on a page to edit it.</source>
        <translation>Seleziona una foto su una pagina per modificarla.</translation>
    </message>
    <message>
        <source>This photo isn&apos;t among the album&apos;s photos shown yet: try again in a moment.</source>
        <translation>Questa foto non è ancora tra quelle mostrate dell’album: riprova tra un momento.</translation>
    </message>
    <message>
        <source>Turn On Photo Editing</source>
        <translation>Attiva la modifica delle foto</translation>
    </message>
</context>
<context>
    <name>EmptyBook</name>
    <message>
        <source>This book can&apos;t be read</source>
        <translation>Questo libro non può essere letto</translation>
    </message>
    <message>
        <source>No pages yet</source>
        <translation>Ancora nessuna pagina</translation>
    </message>
    <message>
        <source>Let Quirn choose the photos and lay out the book from a brief, then change what you like.</source>
        <translation>Lascia che Quirn scelga le foto e impagini il libro da una descrizione, poi cambia ciò che vuoi.</translation>
    </message>
    <message>
        <source>Edit Album…</source>
        <translation>Modifica album…</translation>
    </message>
</context>
<context>
    <name>EngineRunner</name>
    <message>
        <source>Restarting…</source>
        <translation>Riavvio…</translation>
    </message>
    <message>
        <source>Stopping…</source>
        <translation>Arresto…</translation>
    </message>
    <message>
        <source>Starting…</source>
        <translation>Avvio…</translation>
    </message>
    <message>
        <source>Up to date</source>
        <translation>Aggiornato</translation>
    </message>
    <message numerus="yes">
        <source>Re-analyzing %Ln photo(s) with improved scoring</source>
        <translation>
            <numerusform>Nuova analisi di %Ln foto con punteggi migliorati</numerusform>
            <numerusform>Nuova analisi di %Ln foto con punteggi migliorati</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Analyzing %Ln photo(s)</source>
        <translation>
            <numerusform>Analisi di %Ln foto</numerusform>
            <numerusform>Analisi di %Ln foto</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) can&apos;t be read</source>
        <translation>
            <numerusform>%Ln foto non può essere letta</numerusform>
            <numerusform>%Ln foto non possono essere lette</numerusform>
        </translation>
    </message>
    <message>
        <source>Stopped</source>
        <translation>Fermato</translation>
    </message>
    <message>
        <source>%1/%2 · %3 photos/s</source>
        <translation>%1/%2 · %3 foto/s</translation>
    </message>
</context>
<context>
    <name>Explainer</name>
    <message>
        <source>Sharpest shot in this group</source>
        <translation>Lo scatto più nitido del gruppo</translation>
    </message>
    <message>
        <source>it&apos;s sharp</source>
        <translation>è nitida</translation>
    </message>
    <message>
        <source>the focus is a bit soft</source>
        <translation>la messa a fuoco è un po’ morbida</translation>
    </message>
    <message>
        <source>sharper focus</source>
        <translation>una messa a fuoco più nitida</translation>
    </message>
    <message>
        <source>Most open eyes</source>
        <translation>Gli occhi più aperti</translation>
    </message>
    <message>
        <source>everyone&apos;s eyes are open</source>
        <translation>tutti hanno gli occhi aperti</translation>
    </message>
    <message>
        <source>someone&apos;s eyes are half-closed</source>
        <translation>qualcuno ha gli occhi socchiusi</translation>
    </message>
    <message>
        <source>more open eyes</source>
        <translation>occhi più aperti</translation>
    </message>
    <message>
        <source>Biggest smiles</source>
        <translation>I sorrisi più ampi</translation>
    </message>
    <message>
        <source>people are smiling</source>
        <translation>le persone sorridono</translation>
    </message>
    <message>
        <source>there are few smiles</source>
        <translation>ci sono pochi sorrisi</translation>
    </message>
    <message>
        <source>bigger smiles</source>
        <translation>sorrisi più ampi</translation>
    </message>
    <message>
        <source>Best exposure</source>
        <translation>Esposizione migliore</translation>
    </message>
    <message>
        <source>it&apos;s well exposed</source>
        <translation>è ben esposta</translation>
    </message>
    <message>
        <source>the exposure is off</source>
        <translation>l’esposizione è sbagliata</translation>
    </message>
    <message>
        <source>better exposure</source>
        <translation>un’esposizione migliore</translation>
    </message>
    <message>
        <source>Closest match to your usual picks</source>
        <translation>La più vicina alle tue scelte abituali</translation>
    </message>
    <message>
        <source>it looks like the photos you usually pick</source>
        <translation>somiglia alle foto che scegli di solito</translation>
    </message>
    <message>
        <source>it&apos;s less like the photos you usually pick</source>
        <translation>somiglia meno alle foto che scegli di solito</translation>
    </message>
    <message>
        <source>a look closer to the photos you usually pick</source>
        <translation>un aspetto più vicino alle tue scelte abituali</translation>
    </message>
    <message>
        <source>the photo is blurry</source>
        <translation>la foto è sfocata</translation>
    </message>
    <message>
        <source>the main subject&apos;s face is out of focus</source>
        <translation>il volto del soggetto principale è fuori fuoco</translation>
    </message>
    <message>
        <source>someone has their eyes closed</source>
        <translation>qualcuno ha gli occhi chiusi</translation>
    </message>
    <message>
        <source>it&apos;s overexposed</source>
        <translation>è sovraesposta</translation>
    </message>
    <message>
        <source>it&apos;s underexposed</source>
        <translation>è sottoesposta</translation>
    </message>
    <message>
        <source>it&apos;s noticeably softer than the similar shots</source>
        <translation>è chiaramente più morbida degli scatti simili</translation>
    </message>
    <message>
        <source>a similar shot is clearly better</source>
        <translation>uno scatto simile è chiaramente migliore</translation>
    </message>
    <message>
        <source>no face is visible, while a similar shot shows one clearly</source>
        <translation>non si vede nessun volto, mentre uno scatto simile ne mostra uno chiaramente</translation>
    </message>
    <message>
        <source>Picked as Best</source>
        <translation>Scelta tra le migliori</translation>
    </message>
    <message>
        <source>No similar shots; its score of %1 is among the strongest in this folder.</source>
        <translation>Nessuno scatto simile; il suo punteggio di %1 è tra i più alti della cartella.</translation>
    </message>
    <message>
        <source>A possible keeper</source>
        <translation>Forse da tenere</translation>
    </message>
    <message>
        <source>Its score of %1 is below this folder&apos;s threshold for Best.</source>
        <translation>Il suo punteggio di %1 è sotto la soglia delle migliori di questa cartella.</translation>
    </message>
    <message numerus="yes">
        <source>%n point(s) ahead of the runner-up</source>
        <translation>
            <numerusform>%n punto davanti al secondo</numerusform>
            <numerusform>%n punti davanti al secondo</numerusform>
        </translation>
    </message>
    <message>
        <source>The runner-up is almost as good (%1 vs %2), worth a look.</source>
        <translation>Il secondo è quasi altrettanto buono (%1 contro %2): merita uno sguardo.</translation>
    </message>
    <message numerus="yes">
        <source>Best of %n similar shots</source>
        <translation>
            <numerusform>Il migliore di %n scatto simile</numerusform>
            <numerusform>Il migliore di %n scatti simili</numerusform>
        </translation>
    </message>
    <message>
        <source>Your strongest shot in this group, but below this folder&apos;s threshold for Best.</source>
        <translation>Il tuo scatto migliore del gruppo, ma sotto la soglia delle migliori della cartella.</translation>
    </message>
    <message>
        <source>The other shot has someone blinking</source>
        <translation>Nell’altro scatto qualcuno sbatte le palpebre</translation>
    </message>
    <message numerus="yes">
        <source>%n other shot(s) have someone blinking</source>
        <translation>
            <numerusform>In %n altro scatto qualcuno sbatte le palpebre</numerusform>
            <numerusform>In altri %n scatti qualcuno sbatte le palpebre</numerusform>
        </translation>
    </message>
    <message>
        <source>The other shot is out of focus or softer</source>
        <translation>L’altro scatto è fuori fuoco o più morbido</translation>
    </message>
    <message numerus="yes">
        <source>%n other shot(s) are out of focus or softer</source>
        <translation>
            <numerusform>%n altro scatto è fuori fuoco o più morbido</numerusform>
            <numerusform>Altri %n scatti sono fuori fuoco o più morbidi</numerusform>
        </translation>
    </message>
    <message>
        <source>Also worth keeping</source>
        <translation>Anche questa è da tenere</translation>
    </message>
    <message>
        <source>Interesting alternative</source>
        <translation>Alternativa interessante</translation>
    </message>
    <message>
        <source>Adds something different from the other selected shots.</source>
        <translation>Aggiunge qualcosa di diverso dagli altri scatti scelti.</translation>
    </message>
    <message>
        <source>Ranked %1 of %2 similar shots</source>
        <translation>Posto %1 di %2 scatti simili</translation>
    </message>
    <message>
        <source>No face is visible here, while a similar shot shows one clearly, sharp and with open eyes.</source>
        <translation>Qui non si vede nessun volto, mentre uno scatto simile ne mostra uno chiaramente, nitido e con gli occhi aperti.</translation>
    </message>
    <message>
        <source>The top pick has %1</source>
        <translation>Lo scatto migliore ha %1</translation>
    </message>
    <message>
        <source>It&apos;s nearly as good as the top pick (%1 vs %2); keep it if you prefer this moment.</source>
        <translation>È buono quasi quanto il migliore (%1 contro %2); tienilo se preferisci questo momento.</translation>
    </message>
    <message>
        <source>Suggested for rejection</source>
        <translation>Suggerita per lo scarto</translation>
    </message>
    <message>
        <source>it scores low overall</source>
        <translation>il punteggio complessivo è basso</translation>
    </message>
    <message>
        <source>The top pick of this series (marked with a crown) is the one to keep.</source>
        <translation>Lo scatto migliore della serie (con la corona) è quello da tenere.</translation>
    </message>
    <message>
        <source>it scores low overall on sharpness, expression and light</source>
        <translation>nitidezza, espressione e luce sono nel complesso deboli</translation>
    </message>
    <message>
        <source>The shots are very close; it edges ahead on the overall balance of sharpness, expression and light.</source>
        <translation>Gli scatti sono molto vicini; questo prevale di poco per l’equilibrio di nitidezza, espressione e luce.</translation>
    </message>
    <message>
        <source>Strongest light and colour</source>
        <translation>Luce e colore più riusciti</translation>
    </message>
    <message>
        <source>its light and colour rank among the best of this folder</source>
        <translation>luce e colore sono tra i migliori di questa cartella</translation>
    </message>
    <message>
        <source>its light and colour rate in the lower half of this folder</source>
        <translation>luce e colore sono nella metà inferiore di questa cartella</translation>
    </message>
    <message>
        <source>more pleasing light and colour</source>
        <translation>luce e colore più gradevoli</translation>
    </message>
</context>
<context>
    <name>ExportSheet</name>
    <message>
        <source>Export for Blurb</source>
        <translation>Esporta per Blurb</translation>
    </message>
    <message>
        <source>Blurb&apos;s PDF to Book takes two files: the pages, then the cover. Upload them at %1 once they&apos;re exported.</source>
        <translation>“PDF to Book” di Blurb accetta due file: le pagine, poi la copertina. Una volta esportati, caricali su %1.</translation>
    </message>
    <message>
        <source>Pages</source>
        <translation>Pagine</translation>
    </message>
    <message numerus="yes">
        <source>%1: %n page(s), each %2 × %3 pt (trim %4 × %5 pt, 9 pt bleed on the top, bottom and outside edges). Photos at up to 300 dpi, with your rotation and edits.</source>
        <translation>
            <numerusform>%1: %n pagina, ciascuna %2 × %3 pt (formato rifilato %4 × %5 pt, 9 pt di abbondanza sopra, sotto e all’esterno). Foto fino a 300 dpi, con le tue rotazioni e modifiche.</numerusform>
            <numerusform>%1: %n pagine, ciascuna %2 × %3 pt (formato rifilato %4 × %5 pt, 9 pt di abbondanza sopra, sotto e all’esterno). Foto fino a 300 dpi, con le tue rotazioni e modifiche.</numerusform>
        </translation>
    </message>
    <message>
        <source>Check this size against Blurb&apos;s calculator before ordering: Quirn has only Blurb&apos;s rounded size for it.</source>
        <translation>Prima di ordinare confronta questo formato con il calcolatore di Blurb: Quirn ne conosce solo la misura arrotondata.</translation>
    </message>
    <message>
        <source>Blurb needs an even number of pages, at least %1.</source>
        <translation>Blurb richiede un numero pari di pagine, almeno %1.</translation>
    </message>
    <message>
        <source>1 empty slot prints blank.</source>
        <translation>1 spazio vuoto resta bianco.</translation>
    </message>
    <message>
        <source>%1 empty slots print blank.</source>
        <translation>%1 spazi vuoti restano bianchi.</translation>
    </message>
    <message>
        <source>Export Pages…</source>
        <translation>Esporta pagine…</translation>
    </message>
    <message>
        <source>back · spine · front</source>
        <translation>retro · dorso · fronte</translation>
    </message>
    <message>
        <source>Cover</source>
        <translation>Copertina</translation>
    </message>
    <message numerus="yes">
        <source>In Blurb&apos;s calculator, pick this size, the cover type, paper and %n page(s), in points: copy the cover&apos;s final PDF size and the spine width.</source>
        <translation>
            <numerusform>Nel calcolatore di Blurb scegli questo formato, il tipo di copertina, la carta e %n pagina, in punti: copia la dimensione finale del PDF della copertina e la larghezza del dorso.</numerusform>
            <numerusform>Nel calcolatore di Blurb scegli questo formato, il tipo di copertina, la carta e %n pagine, in punti: copia la dimensione finale del PDF della copertina e la larghezza del dorso.</numerusform>
        </translation>
    </message>
    <message>
        <source>Width</source>
        <translation>Larghezza</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>Altezza</translation>
    </message>
    <message>
        <source>pt, spine</source>
        <translation>pt, dorso</translation>
    </message>
    <message>
        <source>Spine</source>
        <translation>Dorso</translation>
    </message>
    <message>
        <source>pt</source>
        <translation>pt</translation>
    </message>
    <message>
        <source>Export Cover…</source>
        <translation>Esporta copertina…</translation>
    </message>
    <message>
        <source>Before you export:</source>
        <translation>Prima di esportare:</translation>
    </message>
    <message>
        <source>Blurb&apos;s Size Calculator</source>
        <translation>Calcolatore di formati di Blurb</translation>
    </message>
    <message>
        <source>Upload at Blurb</source>
        <translation>Carica su Blurb</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Fatto</translation>
    </message>
    <message>
        <source>Blurb prints photo books of up to %1 pages.</source>
        <translation>Blurb stampa fotolibri fino a %1 pagine.</translation>
    </message>
</context>
<context>
    <name>FaceBoard</name>
    <message>
        <source>Photos</source>
        <translation>Foto</translation>
    </message>
    <message>
        <source>Back to the photos</source>
        <translation>Torna alle foto</translation>
    </message>
</context>
<context>
    <name>FaceBox</name>
    <message>
        <source>eyes %1</source>
        <translation>occhi %1</translation>
    </message>
    <message>
        <source>smile %1</source>
        <translation>sorriso %1</translation>
    </message>
</context>
<context>
    <name>FaceChange</name>
    <message>
        <source>Unknown</source>
        <translation>Sconosciuto</translation>
    </message>
    <message>
        <source>Move to %1</source>
        <translation>Sposta a %1</translation>
    </message>
</context>
<context>
    <name>FaceEditing</name>
    <message>
        <source>Edit</source>
        <translation>Modifica</translation>
    </message>
    <message>
        <source>Reset %1</source>
        <translation>Reimposta %1</translation>
    </message>
    <message>
        <source>Reset Faces</source>
        <translation>Reimposta volti</translation>
    </message>
</context>
<context>
    <name>FaceLevels</name>
    <message>
        <source>Unreadable</source>
        <translation>Non riconoscibili</translation>
    </message>
    <message>
        <source>Open</source>
        <translation>Aperti</translation>
    </message>
    <message>
        <source>Half</source>
        <translation>Socchiusi</translation>
    </message>
    <message>
        <source>Closed</source>
        <translation>Chiusi</translation>
    </message>
    <message>
        <source>Too small</source>
        <translation>Troppo piccolo</translation>
    </message>
    <message>
        <source>Sharp</source>
        <translation>Nitido</translation>
    </message>
    <message>
        <source>Soft</source>
        <translation>Morbido</translation>
    </message>
    <message>
        <source>Blurry</source>
        <translation>Sfocato</translation>
    </message>
</context>
<context>
    <name>FacePart</name>
    <message>
        <source>Skin</source>
        <translation>Pelle</translation>
    </message>
    <message>
        <source>Eyes</source>
        <translation>Occhi</translation>
    </message>
    <message>
        <source>Brows</source>
        <translation>Sopracciglia</translation>
    </message>
    <message>
        <source>Lips</source>
        <translation>Labbra</translation>
    </message>
</context>
<context>
    <name>FaceReport</name>
    <message>
        <source>Eyes: %1 (%2% open)</source>
        <translation>Occhi: %1 (aperti al %2%)</translation>
    </message>
    <message>
        <source>Eyes: couldn&apos;t be read</source>
        <translation>Occhi: non riconoscibili</translation>
    </message>
    <message>
        <source>Focus: %1 (%2)</source>
        <translation>Fuoco: %1 (%2)</translation>
    </message>
    <message>
        <source>Focus: face too small to judge</source>
        <translation>Fuoco: volto troppo piccolo per giudicare</translation>
    </message>
    <message>
        <source>Smile %1%</source>
        <translation>Sorriso %1%</translation>
    </message>
    <message>
        <source>Small or background face: barely counts in the photo&apos;s scores</source>
        <translation>Volto piccolo o sullo sfondo: conta appena nei punteggi</translation>
    </message>
</context>
<context>
    <name>FaceSection</name>
    <message>
        <source>Reset %1 only</source>
        <translation>Reimposta solo %1</translation>
    </message>
    <message>
        <source>Show or hide the selected mask</source>
        <translation>Mostra o nascondi la maschera scelta</translation>
    </message>
    <message>
        <source>Added to the All faces adjustments.</source>
        <translation>Si aggiunge alle regolazioni di tutti i volti.</translation>
    </message>
    <message>
        <source>Per-person and part adjustments are preserved for Quirn. Lightroom receives All faces › Skin only.</source>
        <translation>Le regolazioni per persona e parte sono conservate per Quirn. Lightroom riceve solo “Tutti i volti › Pelle”.</translation>
    </message>
</context>
<context>
    <name>FaceZoomName</name>
    <message>
        <source>Face %1</source>
        <translation>Volto %1</translation>
    </message>
    <message>
        <source>Face %1 of %2</source>
        <translation>Volto %1 di %2</translation>
    </message>
</context>
<context>
    <name>FaceZoomStatus</name>
    <message>
        <source>100%</source>
        <translation>100%</translation>
    </message>
    <message>
        <source>Tab</source>
        <translation>Tab</translation>
    </message>
    <message>
        <source>Next face (Tab, ⇧Tab for the previous one)</source>
        <translation>Volto successivo (Tab, ⇧Tab per il precedente)</translation>
    </message>
    <message>
        <source>100% Zoom</source>
        <translation>Zoom al 100%</translation>
    </message>
</context>
<context>
    <name>FacesPanel</name>
    <message>
        <source>Faces</source>
        <translation>Volti</translation>
    </message>
    <message>
        <source>No faces detected</source>
        <translation>Nessun volto trovato</translation>
    </message>
    <message>
        <source>Background</source>
        <translation>Sfondo</translation>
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
        <translation>Panoramica</translation>
    </message>
    <message>
        <source>Space</source>
        <translation>Spazio</translation>
    </message>
    <message>
        <source>Full photos, or faces zoomed in every shot</source>
        <translation>Foto intere, o i volti ingranditi in ogni scatto</translation>
    </message>
    <message>
        <source>The whole photo, or 100% to check sharpness (drag to look around)</source>
        <translation>La foto intera, o al 100% per controllare la nitidezza (trascina per spostarti)</translation>
    </message>
    <message>
        <source>Faces</source>
        <translation>Volti</translation>
    </message>
    <message>
        <source>100% Zoom</source>
        <translation>100%</translation>
    </message>
</context>
<context>
    <name>FileComparison</name>
    <message numerus="yes">
        <source>Reading metadata from %Ln file(s)…</source>
        <translation>
            <numerusform>Lettura dei metadati da %Ln file…</numerusform>
            <numerusform>Lettura dei metadati da %Ln file…</numerusform>
        </translation>
    </message>
    <message>
        <source>Everything already matches the files</source>
        <translation>Tutto corrisponde già ai file</translation>
    </message>
    <message numerus="yes">
        <source>Update %Ln photo(s) from their files?</source>
        <translation>
            <numerusform>Aggiornare %Ln foto dal suo file?</numerusform>
            <numerusform>Aggiornare %Ln foto dai loro file?</numerusform>
        </translation>
    </message>
    <message>
        <source>Star ratings that will change to match the files: %1. Flags: %2.</source>
        <translation>Valutazioni che cambieranno in base ai file: %1. Contrassegni: %2.</translation>
    </message>
    <message>
        <source>Flags not in the files, which will be cleared: %1.</source>
        <translation>Contrassegni assenti dai file, che saranno tolti: %1.</translation>
    </message>
    <message>
        <source>You can undo this with Edit ▸ Undo (Ctrl+Z).</source>
        <translation>Puoi annullare con Modifica ▸ Annulla (Ctrl+Z).</translation>
    </message>
    <message>
        <source>Read from Files</source>
        <translation>Leggi dai file</translation>
    </message>
    <message>
        <source>Read Metadata</source>
        <translation>Leggi i metadati</translation>
    </message>
    <message>
        <source>Another program has just renamed photos here. Nothing was done. Try again in a moment.</source>
        <translation>Un altro programma ha appena rinominato delle foto qui. Non è stato fatto nulla. Riprova tra un momento.</translation>
    </message>
</context>
<context>
    <name>FileFacts</name>
    <message>
        <source>Modified %1</source>
        <translation>Modificata %1</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>Scartata</translation>
    </message>
    <message>
        <source>Label: %1</source>
        <translation>Etichetta: %1</translation>
    </message>
    <message>
        <source>Drive not connected: details as indexed</source>
        <translation>Unità non collegata: dati dell’ultima indicizzazione</translation>
    </message>
    <message>
        <source>The file isn&apos;t there any more</source>
        <translation>Il file non c’è più</translation>
    </message>
</context>
<context>
    <name>FileImport</name>
    <message numerus="yes">
        <source>Imported stars and flags of %Ln photo(s) from the files</source>
        <translation>
            <numerusform>Stelle e contrassegni di %Ln foto importati dai file</numerusform>
            <numerusform>Stelle e contrassegni di %Ln foto importati dai file</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FileOutput</name>
    <message>
        <source>Write ratings and flags into the photos?</source>
        <translation>Scrivere valutazioni e contrassegni nelle foto?</translation>
    </message>
    <message>
        <source>Write</source>
        <translation>Scrivi</translation>
    </message>
    <message>
        <source>Photos with decisions not yet in their file: %1. Quirn embeds them in the photo files for Lightroom Classic:</source>
        <translation>Foto con decisioni non ancora nel file: %1. Quirn le inserisce nei file per Lightroom Classic:</translation>
    </message>
    <message>
        <source>• Stars → star rating (yours or confirmed)</source>
        <translation>• Stelle → valutazione (tua o confermata)</translation>
    </message>
    <message>
        <source>• Picked → Green label + keyword “%1”</source>
        <translation>• Scelta → etichetta verde + parola chiave “%1”</translation>
    </message>
    <message>
        <source>• Rejected → Red label + keyword “%1”</source>
        <translation>• Scartata → etichetta rossa + parola chiave “%1”</translation>
    </message>
    <message>
        <source>• Rotated → orientation tag</source>
        <translation>• Ruotata → dato di orientamento</translation>
    </message>
    <message>
        <source>• Edited → Lightroom develop settings (light, colour, presence, crop)</source>
        <translation>• Modificata → impostazioni di sviluppo di Lightroom (luce, colore, presenza, ritaglio)</translation>
    </message>
    <message>
        <source>Only the metadata is updated. The image itself is not re-encoded, and your other keywords and labels are kept.</source>
        <translation>Cambiano solo i metadati. L’immagine non viene ricodificata e le altre parole chiave ed etichette restano.</translation>
    </message>
    <message>
        <source>Photos with stars suggested by Quirn and not confirmed: %1. Their files keep their own stars. Cull ▸ Confirm Suggested Ratings to include them.</source>
        <translation>Foto con stelle suggerite da Quirn e non confermate: %1. I loro file mantengono le proprie stelle. Selezione ▸ Conferma le valutazioni suggerite per includerle.</translation>
    </message>
    <message>
        <source>All files are already up to date</source>
        <translation>Tutti i file sono già aggiornati</translation>
    </message>
    <message>
        <source>Updated %1 of %2 files</source>
        <translation>%1 file su %2 aggiornati</translation>
    </message>
    <message numerus="yes">
        <source>Stopped: %Ln file(s) weren&apos;t looked at.</source>
        <translation>
            <numerusform>Fermato: %Ln file non è stato esaminato.</numerusform>
            <numerusform>Fermato: %Ln file non sono stati esaminati.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln file(s) could not be written:</source>
        <translation>
            <numerusform>Non è stato possibile scrivere %Ln file:</numerusform>
            <numerusform>Non è stato possibile scrivere %Ln file:</numerusform>
        </translation>
    </message>
    <message>
        <source>In Lightroom Classic: import the folder as usual. If the photos are already in your catalog, select them and choose Metadata ▸ Read Metadata from Files.</source>
        <translation>In Lightroom Classic: importa la cartella come al solito. Se le foto sono già nel catalogo, selezionale e scegli Metadati ▸ Leggi metadati dai file.</translation>
    </message>
    <message>
        <source>To flag them: filter by keyword “%1”, select all and press P (or “%2” and press X).</source>
        <translation>Per contrassegnarle: filtra per la parola chiave “%1”, selezionale tutte e premi P (oppure “%2” e X).</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) are still to be measured for their Auto Edit. Their files don&apos;t have their edits yet: write again later.</source>
        <translation>
            <numerusform>%Ln foto deve ancora essere misurata per la modifica automatica. Il suo file non ha ancora le modifiche: scrivilo di nuovo più tardi.</numerusform>
            <numerusform>%Ln foto devono ancora essere misurate per la modifica automatica. I loro file non hanno ancora le modifiche: scrivili di nuovo più tardi.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FileTile</name>
    <message>
        <source>Kept</source>
        <translation>Conservata</translation>
    </message>
    <message>
        <source>Keep</source>
        <translation>Tieni</translation>
    </message>
    <message>
        <source>drive not connected</source>
        <translation>unità non collegata</translation>
    </message>
    <message>
        <source>Keep this one instead</source>
        <translation>Tieni invece questa</translation>
    </message>
    <message>
        <source>Show in File Manager</source>
        <translation>Mostra nel gestore di file</translation>
    </message>
    <message>
        <source>Move to the Trash</source>
        <translation>Sposta nel cestino</translation>
    </message>
</context>
<context>
    <name>FileTransfers</name>
    <message>
        <source>They are moved into a subfolder of %1, not deleted.</source>
        <translation>Sono spostate in una sottocartella di %1, non eliminate.</translation>
    </message>
    <message>
        <source>Each is moved into a “_Rejected” subfolder of its own folder, not deleted.</source>
        <translation>Ognuna è spostata in una sottocartella “_Rejected” della propria cartella, non eliminata.</translation>
    </message>
    <message numerus="yes">
        <source>Move %Ln rejected photo(s) to “_Rejected”?</source>
        <translation>
            <numerusform>Spostare %Ln foto scartata in “_Rejected”?</numerusform>
            <numerusform>Spostare %Ln foto scartate in “_Rejected”?</numerusform>
        </translation>
    </message>
    <message>
        <source>Move</source>
        <translation>Sposta</translation>
    </message>
    <message numerus="yes">
        <source>Copy %Ln Pick(s) Here</source>
        <translation>
            <numerusform>Copia qui %Ln foto</numerusform>
            <numerusform>Copia qui %Ln foto</numerusform>
        </translation>
    </message>
    <message>
        <source>Picks that only follow Quirn&apos;s suggested stars: %1</source>
        <translation>Foto scelte che seguono solo le stelle suggerite da Quirn: %1</translation>
    </message>
    <message>
        <source>Rejects that only follow Quirn&apos;s suggested stars: %1</source>
        <translation>Foto scartate che seguono solo le stelle suggerite da Quirn: %1</translation>
    </message>
    <message>
        <source>Yours: %1. Suggested: %2 (outlined; confirm them with V or Cull ▸ Confirm Suggested Ratings to make them yours).</source>
        <translation>Tue: %1. Suggerite: %2 (in contorno; confermale con V o Selezione ▸ Conferma le valutazioni suggerite).</translation>
    </message>
    <message>
        <source>Copy Your %1 Only</source>
        <translation>Copia solo le tue %1</translation>
    </message>
    <message>
        <source>Move Your %1 Only</source>
        <translation>Sposta solo le tue %1</translation>
    </message>
    <message>
        <source>Copy All %1, Suggested Included</source>
        <translation>Copia tutte le %1, suggerite comprese</translation>
    </message>
    <message>
        <source>Move All %1, Suggested Included</source>
        <translation>Sposta tutte le %1, suggerite comprese</translation>
    </message>
    <message>
        <source>Moving rejects</source>
        <translation>Spostamento delle foto scartate</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) moved to “_Rejected”</source>
        <translation>
            <numerusform>%Ln foto spostata in “_Rejected”</numerusform>
            <numerusform>%Ln foto spostate in “_Rejected”</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) could not be moved</source>
        <translation>
            <numerusform>Non è stato possibile spostare %Ln foto</numerusform>
            <numerusform>Non è stato possibile spostare %Ln foto</numerusform>
        </translation>
    </message>
    <message>
        <source>it would land outside the folder</source>
        <translation>finirebbe fuori dalla cartella</translation>
    </message>
    <message>
        <source>Copying picks</source>
        <translation>Copia delle foto scelte</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) copied</source>
        <translation>
            <numerusform>%Ln foto copiata</numerusform>
            <numerusform>%Ln foto copiate</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) could not be copied</source>
        <translation>
            <numerusform>Non è stato possibile copiare %Ln foto</numerusform>
            <numerusform>Non è stato possibile copiare %Ln foto</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FileWork</name>
    <message>
        <source>Quit before all photos are done?</source>
        <translation>Uscire prima che tutte le foto siano pronte?</translation>
    </message>
    <message>
        <source>%1: %L2 of %L3 photos are done. If Quirn quits now, the others are left out.</source>
        <translation>%1: %L2 foto su %L3 sono pronte. Se Quirn si chiude ora, le altre mancheranno.</translation>
    </message>
    <message>
        <source>Stop and Quit</source>
        <translation>Interrompi ed esci</translation>
    </message>
</context>
<context>
    <name>Filter</name>
    <message>
        <source>All Photos</source>
        <translation>Tutte le foto</translation>
    </message>
    <message>
        <source>Best</source>
        <translation>Migliori</translation>
    </message>
    <message>
        <source>Maybe</source>
        <translation>Forse</translation>
    </message>
    <message>
        <source>Worst</source>
        <translation>Peggiori</translation>
    </message>
    <message>
        <source>Unconfirmed Ratings</source>
        <translation>Valutazioni non confermate</translation>
    </message>
    <message>
        <source>Picked</source>
        <translation>Scelte</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>Scartate</translation>
    </message>
    <message>
        <source>Unflagged</source>
        <translation>Senza contrassegno</translation>
    </message>
    <message>
        <source>Unrated</source>
        <translation>Senza valutazione</translation>
    </message>
</context>
<context>
    <name>FilterChoice</name>
    <message>
        <source>Suggested</source>
        <translation>Suggerito</translation>
    </message>
    <message>
        <source>Your Decisions</source>
        <translation>Le tue decisioni</translation>
    </message>
    <message>
        <source>Stars</source>
        <translation>Stelle</translation>
    </message>
</context>
<context>
    <name>FilterPanel</name>
    <message>
        <source>↑ ↓ to choose · Return to apply · Esc to close</source>
        <translation>↑ ↓ scegli · Invio applica · Esc chiude</translation>
    </message>
</context>
<context>
    <name>FilterRow</name>
    <message numerus="yes">
        <source>%n star(s)</source>
        <translation>
            <numerusform>%n stella</numerusform>
            <numerusform>%n stelle</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FilteredState</name>
    <message>
        <source>No photos match “%1”</source>
        <translation>Nessuna foto per “%1”</translation>
    </message>
    <message>
        <source>The filter hides every photo of this folder.</source>
        <translation>Il filtro nasconde tutte le foto di questa cartella.</translation>
    </message>
    <message>
        <source>Show All Photos</source>
        <translation>Mostra tutte le foto</translation>
    </message>
</context>
<context>
    <name>FindingProgress</name>
    <message>
        <source>Goes on after the analysis</source>
        <translation>Continua dopo l’analisi</translation>
    </message>
</context>
<context>
    <name>Finished</name>
    <message>
        <source>Review done</source>
        <translation>Revisione terminata</translation>
    </message>
    <message>
        <source>All unsure ratings are confirmed</source>
        <translation>Tutte le valutazioni incerte sono confermate</translation>
    </message>
    <message>
        <source>%1 answered in %2 min</source>
        <translation>%1 risposte in %2 min</translation>
    </message>
    <message>
        <source>%1 skipped</source>
        <translation>%1 saltate</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>Scartate</translation>
    </message>
    <message>
        <source>Your taste model learns from these answers.</source>
        <translation>Quirn impara i tuoi gusti da queste risposte.</translation>
    </message>
    <message>
        <source>Review %1 Skipped</source>
        <translation>Rivedi le %1 saltate</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Fatto</translation>
    </message>
</context>
<context>
    <name>FloatingControls</name>
    <message>
        <source>One per Group</source>
        <translation>Una per gruppo</translation>
    </message>
    <message>
        <source>Grouping</source>
        <translation>Gruppi</translation>
    </message>
    <message>
        <source>How similar photos are grouped</source>
        <translation>Come sono raggruppate le foto simili</translation>
    </message>
    <message>
        <source>Grouping needs the folder analyzed</source>
        <translation>Per raggruppare, la cartella va analizzata</translation>
    </message>
</context>
<context>
    <name>FlowFooter</name>
    <message>
        <source>Previous period</source>
        <translation>Periodo precedente</translation>
    </message>
    <message>
        <source>Next period</source>
        <translation>Periodo successivo</translation>
    </message>
</context>
<context>
    <name>FlowHeading</name>
    <message numerus="yes">
        <source>%Ln photo(s)</source>
        <translation>
            <numerusform>%Ln foto</numerusform>
            <numerusform>%Ln foto</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FlowPage</name>
    <message>
        <source>Analyze</source>
        <translation>Analizza</translation>
    </message>
    <message>
        <source>Review</source>
        <translation>Rivedi</translation>
    </message>
    <message>
        <source>Guided Review asks only about the ratings Quirn is unsure of: confirm or change them in a few minutes.</source>
        <translation>La revisione guidata chiede solo delle valutazioni su cui Quirn è incerto: confermale o cambiale in pochi minuti.</translation>
    </message>
    <message>
        <source>Finish</source>
        <translation>Completa</translation>
    </message>
    <message>
        <source>Edit the best ones right in Quirn, or write your ratings into the files for Lightroom or another app.</source>
        <translation>Modifica le migliori in Quirn, oppure scrivi le valutazioni nei file per Lightroom o un’altra app.</translation>
    </message>
    <message>
        <source>Hand over</source>
        <translation>Consegna</translation>
    </message>
    <message>
        <source>Write your ratings and picks into the files, for Lightroom or another app, or copy the picks to a folder.</source>
        <translation>Scrivi valutazioni e contrassegni nei file, per Lightroom o un’altra app, oppure copia le foto scelte in una cartella.</translation>
    </message>
    <message>
        <source>How Quirn works</source>
        <translation>Come funziona Quirn</translation>
    </message>
    <message>
        <source>Open a folder: Quirn scores every photo on this computer (sharpness, eyes, smiles, light) and suggests stars.</source>
        <translation>Apri una cartella: Quirn valuta ogni foto su questo computer (nitidezza, occhi, sorrisi, luce) e suggerisce le stelle.</translation>
    </message>
</context>
<context>
    <name>FlowPeriodArrows</name>
    <message>
        <source>Previous period</source>
        <translation>Periodo precedente</translation>
    </message>
    <message>
        <source>Next period</source>
        <translation>Periodo successivo</translation>
    </message>
</context>
<context>
    <name>FolderChooser</name>
    <message>
        <source>Choose a Folder</source>
        <translation>Scegli una cartella</translation>
    </message>
    <message>
        <source>Enclosing Folder</source>
        <translation>Cartella superiore</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>Cartella</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>Save As</source>
        <translation>Salva con nome</translation>
    </message>
    <message>
        <source>File name</source>
        <translation>Nome del file</translation>
    </message>
    <message>
        <source>No folders in here</source>
        <translation>Nessuna cartella qui</translation>
    </message>
    <message>
        <source>A new folder</source>
        <translation>Una cartella nuova</translation>
    </message>
    <message>
        <source>There is no such folder</source>
        <translation>Questa cartella non esiste</translation>
    </message>
</context>
<context>
    <name>FolderDatabase</name>
    <message>
        <source>The folder can&apos;t be found.</source>
        <translation>Impossibile trovare la cartella.</translation>
    </message>
</context>
<context>
    <name>FolderEmptyState</name>
    <message>
        <source>No photos in “%1”</source>
        <translation>Nessuna foto in “%1”</translation>
    </message>
    <message>
        <source>It has no JPEG, HEIC or RAW photos. Choose another folder in the Library, or add one.</source>
        <translation>Non contiene foto JPEG, HEIC o RAW. Scegli un’altra cartella della libreria o aggiungine una.</translation>
    </message>
    <message>
        <source>“%1” can&apos;t be opened</source>
        <translation>Impossibile aprire “%1”</translation>
    </message>
    <message>
        <source>It isn&apos;t there, or it can&apos;t be read. If it lies on a drive, connect the drive.</source>
        <translation>Non c’è, o non si può leggere. Se si trova su un’unità, collegala.</translation>
    </message>
    <message numerus="yes">
        <source>Its subfolders hold %Ln photo(s).</source>
        <translation>
            <numerusform>Le sue sottocartelle contengono %Ln foto.</numerusform>
            <numerusform>Le sue sottocartelle contengono %Ln foto.</numerusform>
        </translation>
    </message>
    <message>
        <source>Show Subfolders’ Photos</source>
        <translation>Mostra le foto delle sottocartelle</translation>
    </message>
    <message numerus="yes">
        <source>Its %Ln photo(s) lie on drives that aren&apos;t connected.</source>
        <translation>
            <numerusform>La sua foto è su un’unità non collegata.</numerusform>
            <numerusform>Le sue %Ln foto sono su unità non collegate.</numerusform>
        </translation>
    </message>
    <message>
        <source>Right-click photos anywhere in the Library to add them.</source>
        <translation>Fai clic destro sulle foto ovunque nella libreria per aggiungerle.</translation>
    </message>
    <message>
        <source>Looking for photos in “%1”…</source>
        <translation>Ricerca di foto in “%1”…</translation>
    </message>
    <message numerus="yes">
        <source>Its %Ln photo(s) lie in folders that were moved or renamed.</source>
        <translation>
            <numerusform>La sua %Ln foto si trova in una cartella spostata o rinominata.</numerusform>
            <numerusform>Le sue %Ln foto si trovano in cartelle spostate o rinominate.</numerusform>
        </translation>
    </message>
    <message>
        <source>Give Access…</source>
        <translation>Consenti accesso…</translation>
    </message>
    <message>
        <source>Nothing in the Library belongs here now.</source>
        <translation>Ora nulla nella libreria appartiene qui.</translation>
    </message>
    <message numerus="yes">
        <source>Its %Ln photo(s) aren&apos;t in the Library any more: add their folder again.</source>
        <translation>
            <numerusform>La sua foto non è più nella libreria: aggiungi di nuovo la sua cartella.</numerusform>
            <numerusform>Le sue %Ln foto non sono più nella libreria: aggiungi di nuovo la loro cartella.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FolderImport</name>
    <message>
        <source>Import</source>
        <translation>Importa</translation>
    </message>
    <message>
        <source>Import the subfolders of “%1” too?</source>
        <translation>Importare anche le sottocartelle di “%1”?</translation>
    </message>
    <message>
        <source>With them, every subfolder joins the Library and is analyzed. You can remove any of them later from the Library (right-click).</source>
        <translation>In questo modo ogni sottocartella entra nella libreria e viene analizzata. Potrai poi toglierle dalla libreria (clic destro).</translation>
    </message>
    <message>
        <source>Import All Subfolders</source>
        <translation>Importa tutte le sottocartelle</translation>
    </message>
    <message>
        <source>Only This Folder</source>
        <translation>Solo questa cartella</translation>
    </message>
</context>
<context>
    <name>FolderTreeRow</name>
    <message>
        <source>No access</source>
        <translation>Nessun accesso</translation>
    </message>
    <message>
        <source>Show in File Manager</source>
        <translation>Mostra nel gestore di file</translation>
    </message>
    <message>
        <source>Remove from Library</source>
        <translation>Rimuovi dalla libreria</translation>
    </message>
    <message>
        <source>Give Access…</source>
        <translation>Consenti accesso…</translation>
    </message>
    <message>
        <source>Being added to the Library: its photos are still being found and indexed. You can open it meanwhile.</source>
        <translation>In aggiunta alla libreria: le sue foto vengono ancora cercate e indicizzate. Intanto puoi già aprirla.</translation>
    </message>
</context>
<context>
    <name>FolderTreeRows</name>
    <message>
        <source>Being added to the Library. Its subfolders and counts appear once it&apos;s indexed.</source>
        <translation>In aggiunta alla libreria. Sottocartelle e numeri appaiono al termine dell’indicizzazione.</translation>
    </message>
    <message>
        <source>%1: drive not connected (its photos open from the Library&apos;s previews)</source>
        <translation>%1: unità non collegata (le sue foto si aprono dalle anteprime della libreria)</translation>
    </message>
    <message>
        <source>not analyzed yet</source>
        <translation>non ancora analizzate</translation>
    </message>
    <message>
        <source>%1 new since the last analysis</source>
        <translation>%1 nuove dall’ultima analisi</translation>
    </message>
    <message>
        <source>all analyzed, %1 without a final rating</source>
        <translation>tutte analizzate, %1 senza valutazione definitiva</translation>
    </message>
    <message>
        <source>all analyzed and rated</source>
        <translation>tutte analizzate e valutate</translation>
    </message>
    <message>
        <source>%1 with subfolders (%2 analyzed)</source>
        <translation>%1 con le sottocartelle (%2 analizzate)</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s), %1</source>
        <translation>
            <numerusform>%Ln foto, %1</numerusform>
            <numerusform>%Ln foto, %1</numerusform>
        </translation>
    </message>
    <message>
        <source>Quirn isn&apos;t allowed to open %1. Click to give access; its photos and decisions are kept.</source>
        <translation>Quirn non può aprire %1. Fai clic per consentire l’accesso; foto e decisioni restano.</translation>
    </message>
    <message>
        <source>Being analyzed (people, topics, sharpness…)</source>
        <translation>Analisi in corso (persone, argomenti, nitidezza…)</translation>
    </message>
    <message>
        <source>Waiting to be analyzed: folders are analyzed one at a time, this one is in the queue</source>
        <translation>In attesa di analisi: le cartelle vengono analizzate una alla volta, questa è in coda</translation>
    </message>
</context>
<context>
    <name>FormatChoice</name>
    <message>
        <source>The book&apos;s size (layouts follow it)</source>
        <translation>Il formato del libro (i layout lo seguono)</translation>
    </message>
</context>
<context>
    <name>FullEdit</name>
    <message>
        <source>Light</source>
        <translation>Luce</translation>
    </message>
    <message>
        <source>Colour</source>
        <translation>Colore</translation>
    </message>
    <message>
        <source>Presence</source>
        <translation>Presenza</translation>
    </message>
</context>
<context>
    <name>GradeSection</name>
    <message>
        <source>Colour Grading</source>
        <translation>Gradazione colore</translation>
    </message>
    <message>
        <source>Suits this photo</source>
        <translation>Adatto a questa foto</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Intensità</translation>
    </message>
    <message>
        <source>Grade Strength</source>
        <translation>Intensità della gradazione</translation>
    </message>
    <message>
        <source>Shadows</source>
        <translation>Ombre</translation>
    </message>
    <message>
        <source>Highlights</source>
        <translation>Luci</translation>
    </message>
    <message>
        <source>Balance</source>
        <translation>Bilanciamento</translation>
    </message>
    <message>
        <source>Grade Balance</source>
        <translation>Bilanciamento della gradazione</translation>
    </message>
    <message>
        <source>Which tint dominates: shadows to the left, highlights to the right</source>
        <translation>Quale tinta domina: ombre a sinistra, luci a destra</translation>
    </message>
    <message>
        <source>Keep skin natural</source>
        <translation>Mantieni la pelle naturale</translation>
    </message>
    <message>
        <source>Where there are people, skin keeps most of its own colour, so a strong grade never makes it look ill</source>
        <translation>Dove ci sono persone, la pelle mantiene quasi tutto il suo colore, così una gradazione forte non la fa sembrare malata</translation>
    </message>
    <message>
        <source>More</source>
        <translation>Altro</translation>
    </message>
    <message>
        <source>Midtones</source>
        <translation>Mezzitoni</translation>
    </message>
    <message>
        <source>Fade</source>
        <translation>Sbiadimento</translation>
    </message>
</context>
<context>
    <name>Grid</name>
    <message>
        <source>Photos</source>
        <translation>Foto</translation>
    </message>
</context>
<context>
    <name>GroupCard</name>
    <message>
        <source>Move the Other to Trash</source>
        <translation>Sposta l’altra nel cestino</translation>
    </message>
    <message>
        <source>Move %1 Others to Trash</source>
        <translation>Sposta le altre %1 nel cestino</translation>
    </message>
    <message>
        <source>Keeps the one marked Keep (click another to keep it instead), and any that is larger, comes straight from the camera, or has work of yours that it lacks</source>
        <translation>Tiene quella contrassegnata con “Tieni” (fai clic su un’altra per tenere quella) e tutte quelle più grandi, uscite direttamente dalla fotocamera o con un tuo lavoro che a essa manca</translation>
    </message>
</context>
<context>
    <name>GroupQuestion</name>
    <message>
        <source>All Faces</source>
        <translation>Tutti i volti</translation>
    </message>
    <message>
        <source>Every shot as its faces, a row per person, to compare them side by side</source>
        <translation>Ogni scatto come i suoi volti, una riga per persona, per confrontarli fianco a fianco</translation>
    </message>
    <message>
        <source>Both Are Great</source>
        <translation>Sono belli entrambi</translation>
    </message>
    <message>
        <source>Neither is better: both get the same stars</source>
        <translation>Nessuno è migliore: entrambi ricevono le stesse stelle</translation>
    </message>
</context>
<context>
    <name>GroupQuestions</name>
    <message>
        <source>Close call: both rated %1★</source>
        <translation>Scelta difficile: entrambi con %1★</translation>
    </message>
    <message>
        <source>Close call: #%1 rated %2★</source>
        <translation>Scelta difficile: n. %1 con %2★</translation>
    </message>
    <message>
        <source>Kept the suggested ratings</source>
        <translation>Valutazioni suggerite mantenute</translation>
    </message>
</context>
<context>
    <name>GroupingPopover</name>
    <message>
        <source>Grouping</source>
        <translation>Gruppi</translation>
    </message>
    <message>
        <source>Visual similarity</source>
        <translation>Somiglianza visiva</translation>
    </message>
    <message>
        <source>Bigger groups</source>
        <translation>Gruppi più grandi</translation>
    </message>
    <message>
        <source>Near-duplicates only</source>
        <translation>Solo quasi uguali</translation>
    </message>
    <message>
        <source>Max time between shots</source>
        <translation>Tempo massimo tra gli scatti</translation>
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
        <translation>%1 gruppi · %2 con più foto</translation>
    </message>
    <message>
        <source>Show one photo per group</source>
        <translation>Mostra una foto per gruppo</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Reimposta</translation>
    </message>
</context>
<context>
    <name>GuidedReview</name>
    <message>
        <source>Kept %1★</source>
        <translation>%1★ mantenute</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>Scartata</translation>
    </message>
    <message>
        <source>Guided Review</source>
        <translation>Revisione guidata</translation>
    </message>
    <message>
        <source>Every rating in this folder is yours or confirmed.</source>
        <translation>Tutte le valutazioni di questa cartella sono tue o confermate.</translation>
    </message>
    <message>
        <source>The photos must be analyzed first.</source>
        <translation>Prima le foto vanno analizzate.</translation>
    </message>
    <message>
        <source>Nothing to review</source>
        <translation>Niente da rivedere</translation>
    </message>
    <message>
        <source>Rated %1★</source>
        <translation>Valutata %1★</translation>
    </message>
    <message>
        <source>The photo in question is gone: on to the next one</source>
        <translation>La foto in questione non c’è più: si passa alla prossima</translation>
    </message>
</context>
<context>
    <name>HistogramView</name>
    <message>
        <source>No clipping</source>
        <translation>Nessun taglio</translation>
    </message>
    <message>
        <source>Shadows clipped to black: %1 of the photo</source>
        <translation>Ombre senza dettaglio: %1 della foto</translation>
    </message>
    <message>
        <source>Highlights clipped to white: %1 of the photo</source>
        <translation>Luci senza dettaglio: %1 della foto</translation>
    </message>
</context>
<context>
    <name>HueStrip</name>
    <message>
        <source>Click or drag across for the colour; up and down for how much</source>
        <translation>Fai clic o trascina di lato per il colore; su e giù per la quantità</translation>
    </message>
</context>
<context>
    <name>InfoTab</name>
    <message>
        <source>Camera</source>
        <translation>Fotocamera</translation>
    </message>
    <message>
        <source>Location</source>
        <translation>Luogo</translation>
    </message>
    <message>
        <source>Open in Maps</source>
        <translation>Vedi sulla mappa</translation>
    </message>
    <message>
        <source>In the file</source>
        <translation>Nel file</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>Cartella</translation>
    </message>
    <message>
        <source>Show in File Manager</source>
        <translation>Mostra nel gestore di file</translation>
    </message>
    <message>
        <source>People</source>
        <translation>Persone</translation>
    </message>
    <message>
        <source>Topics</source>
        <translation>Argomenti</translation>
    </message>
    <message>
        <source>None found (or not tagged yet).</source>
        <translation>Nessuno trovato (o foto non ancora analizzata).</translation>
    </message>
    <message>
        <source>Turn on Topics in the Library to see what&apos;s in each photo.</source>
        <translation>Attiva gli argomenti nella libreria per vedere che cosa c’è in ogni foto.</translation>
    </message>
    <message>
        <source>Already in the file&apos;s metadata (for example from Lightroom)</source>
        <translation>Già nei metadati del file (per esempio da Lightroom)</translation>
    </message>
</context>
<context>
    <name>Inspector</name>
    <message>
        <source>Cull</source>
        <translation>Selezione</translation>
    </message>
    <message>
        <source>Verdict and scores</source>
        <translation>Giudizio e punteggi</translation>
    </message>
    <message>
        <source>Info</source>
        <translation>Info</translation>
    </message>
    <message>
        <source>The file and how it was taken</source>
        <translation>Il file e com’è stata scattata</translation>
    </message>
    <message>
        <source>Inspector</source>
        <translation>Ispettore</translation>
    </message>
    <message>
        <source>Hide the inspector</source>
        <translation>Nascondi l’ispettore</translation>
    </message>
    <message>
        <source>No photo selected</source>
        <translation>Nessuna foto selezionata</translation>
    </message>
    <message>
        <source>Edit</source>
        <translation>Modifica</translation>
    </message>
    <message>
        <source>Light, colour and crop</source>
        <translation>Luce, colore e ritaglio</translation>
    </message>
</context>
<context>
    <name>InterfaceLocale</name>
    <message>
        <source>en</source>
        <extracomment>The code of this translation&apos;s language, such as &quot;de&quot;.</extracomment>
        <translation>it</translation>
    </message>
</context>
<context>
    <name>KeyCap</name>
    <message>
        <source>Shortcut %1</source>
        <translation>Scorciatoia %1</translation>
    </message>
</context>
<context>
    <name>KeyHelp</name>
    <message>
        <source>Browse</source>
        <translation>Sfoglia</translation>
    </message>
    <message>
        <source>move between photos</source>
        <translation>passa da una foto all’altra</translation>
    </message>
    <message>
        <source>open the photo / back to the grid</source>
        <translation>apri la foto / torna alla griglia</translation>
    </message>
    <message>
        <source>filter menu (↑ ↓, Return)</source>
        <translation>filtri (↑ ↓, Invio)</translation>
    </message>
    <message>
        <source>one photo per group</source>
        <translation>una foto per gruppo</translation>
    </message>
    <message>
        <source>leave zoom, then the view</source>
        <translation>esci dallo zoom, poi dalla vista</translation>
    </message>
    <message>
        <source>Decide</source>
        <translation>Decidi</translation>
    </message>
    <message>
        <source>pick / reject / clear flag</source>
        <translation>scegli / scarta / togli il contrassegno</translation>
    </message>
    <message>
        <source>stars and next · clear stars</source>
        <translation>stelle e successiva · togli le stelle</translation>
    </message>
    <message>
        <source>accept the suggested stars and next</source>
        <translation>accetta le stelle suggerite e successiva</translation>
    </message>
    <message>
        <source>rotate left · right</source>
        <translation>ruota a sinistra · destra</translation>
    </message>
    <message>
        <source>undo · redo</source>
        <translation>annulla · ripeti</translation>
    </message>
    <message>
        <source>Look closer</source>
        <translation>Guarda da vicino</translation>
    </message>
    <message>
        <source>zoom to 100% on faces</source>
        <translation>ingrandisci i volti al 100%</translation>
    </message>
    <message>
        <source>next / previous face</source>
        <translation>volto successivo / precedente</translation>
    </message>
    <message>
        <source>outline faces (photo view)</source>
        <translation>contorna i volti (vista foto)</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>Cartella</translation>
    </message>
    <message>
        <source>show / hide suggestions</source>
        <translation>mostra / nascondi suggerimenti</translation>
    </message>
    <message>
        <source>write to files for Lightroom</source>
        <translation>scrivi nei file per Lightroom</translation>
    </message>
    <message>
        <source>open folder · analyze</source>
        <translation>apri cartella · analizza</translation>
    </message>
    <message>
        <source>compare similar shots</source>
        <translation>confronta gli scatti simili</translation>
    </message>
    <message>
        <source>all faces side by side (Compare, close calls)</source>
        <translation>tutti i volti affiancati (Confronta, scelte difficili)</translation>
    </message>
    <message>
        <source>Guided Review</source>
        <translation>Revisione guidata</translation>
    </message>
    <message>
        <source>Edit</source>
        <translation>Modifica</translation>
    </message>
    <message>
        <source>crop · black &amp; white</source>
        <translation>ritaglia · bianco e nero</translation>
    </message>
    <message>
        <source>copy · paste the edit</source>
        <translation>copia · incolla la modifica</translation>
    </message>
    <message>
        <source>show the original while it&apos;s held</source>
        <translation>mostra l’originale finché è premuto</translation>
    </message>
    <message>
        <source>Photo book</source>
        <translation>Fotolibro</translation>
    </message>
    <message>
        <source>turn the pages</source>
        <translation>voltare le pagine</translation>
    </message>
    <message>
        <source>from photo to photo on them</source>
        <translation>da una foto all’altra</translation>
    </message>
    <message>
        <source>take a photo off the page · select none</source>
        <translation>togliere una foto dalla pagina · non selezionarne nessuna</translation>
    </message>
    <message>
        <source>earlier · later dates</source>
        <translation>date precedenti · successive</translation>
    </message>
    <message>
        <source>to the photos above (Return puts one on the page)</source>
        <translation>alle foto in alto (Invio ne mette una sulla pagina)</translation>
    </message>
    <message>
        <source>layouts of the page · crop of the photo</source>
        <translation>layout della pagina · ritaglio della foto</translation>
    </message>
</context>
<context>
    <name>LatestDecisions</name>
    <message>
        <source>The photos&apos; folder can&apos;t be read now. Nothing was done.</source>
        <translation>Al momento non è possibile leggere la cartella delle foto. Non è stato fatto nulla.</translation>
    </message>
    <message>
        <source>Quirn is still working on the photo files. Try again when that is done.</source>
        <translation>Quirn sta ancora lavorando sui file delle foto. Riprova quando ha finito.</translation>
    </message>
    <message>
        <source>Another program has just renamed photos here. Nothing was done. Try again in a moment.</source>
        <translation>Un altro programma ha appena rinominato delle foto qui. Non è stato fatto nulla. Riprova tra un momento.</translation>
    </message>
    <message>
        <source>Other photos were opened meanwhile. Nothing was done.</source>
        <translation>Nel frattempo sono state aperte altre foto. Non è stato fatto nulla.</translation>
    </message>
    <message>
        <source>Reading the latest stars and flags first…</source>
        <translation>Prima vengono lette le stelle e i contrassegni più recenti…</translation>
    </message>
</context>
<context>
    <name>LayoutSection</name>
    <message>
        <source>Page %1 Layout</source>
        <translation>Layout di pagina %1</translation>
    </message>
    <message>
        <source>Add Two Pages</source>
        <translation>Aggiungi due pagine</translation>
    </message>
    <message>
        <source>Add a spread after this page (Blurb prints an even number of pages)</source>
        <translation>Aggiungi una doppia pagina dopo questa (Blurb stampa un numero pari di pagine)</translation>
    </message>
    <message>
        <source>Remove Spread</source>
        <translation>Rimuovi doppia pagina</translation>
    </message>
    <message>
        <source>Remove this page and the one facing it</source>
        <translation>Rimuovi questa pagina e quella di fronte</translation>
    </message>
</context>
<context>
    <name>Library</name>
    <message>
        <source>The database of %1 was damaged.</source>
        <translation>Il database di %1 era danneggiato.</translation>
    </message>
    <message>
        <source>Quirn has made a new one with every decision that could still be read. The damaged file is kept: %1</source>
        <translation>Quirn ne ha creato uno nuovo con tutte le decisioni ancora leggibili. Il file danneggiato è conservato: %1</translation>
    </message>
</context>
<context>
    <name>LibraryAlbums</name>
    <message>
        <source>The album wasn&apos;t changed: %1</source>
        <translation>L’album non è stato modificato: %1</translation>
    </message>
    <message>
        <source>Delete “%1”?</source>
        <translation>Eliminare “%1”?</translation>
    </message>
    <message>
        <source>The album and its book go; its photos stay where they are.</source>
        <translation>L’album e il suo libro spariscono; le foto restano dove sono.</translation>
    </message>
    <message>
        <source>Delete Album</source>
        <translation>Elimina album</translation>
    </message>
    <message>
        <source>The photos weren&apos;t added: %1</source>
        <translation>Le foto non sono state aggiunte: %1</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) aren&apos;t in the Library yet: add their folder first</source>
        <translation>
            <numerusform>1 foto non è ancora nella libreria: aggiungi prima la sua cartella</numerusform>
            <numerusform>%Ln foto non sono ancora nella libreria: aggiungi prima la loro cartella</numerusform>
        </translation>
    </message>
    <message>
        <source>New Album</source>
        <translation>Nuovo album</translation>
    </message>
    <message numerus="yes">
        <source>Added %Ln photo(s) to “%1”</source>
        <translation>
            <numerusform>%Ln foto aggiunta a “%1”</numerusform>
            <numerusform>%Ln foto aggiunte a “%1”</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>LibraryTree</name>
    <message>
        <source>Library</source>
        <translation>Libreria</translation>
    </message>
    <message>
        <source>Folders</source>
        <translation>Cartelle</translation>
    </message>
    <message>
        <source>Dates</source>
        <translation>Date</translation>
    </message>
    <message>
        <source>The Library can&apos;t be opened: %1</source>
        <translation>Impossibile aprire la libreria: %1</translation>
    </message>
    <message>
        <source>People</source>
        <translation>Persone</translation>
    </message>
    <message>
        <source>Topics</source>
        <translation>Argomenti</translation>
    </message>
    <message>
        <source>Albums</source>
        <translation>Album</translation>
    </message>
    <message>
        <source>New Album…</source>
        <translation>Nuovo album…</translation>
    </message>
    <message>
        <source>Describe the album (who, when, how many pages): Quirn picks the photos and lays out a book</source>
        <translation>Descrivi l’album (chi, quando, quante pagine): Quirn sceglie le foto e impagina un libro</translation>
    </message>
</context>
<context>
    <name>Loading</name>
    <message>
        <source>Subfolders show once this folder is in the Library (indexing…)</source>
        <translation>Le sottocartelle compaiono quando la cartella è nella libreria (indicizzazione…)</translation>
    </message>
</context>
<context>
    <name>LocalArea</name>
    <message>
        <source>Subject</source>
        <translation>Soggetto</translation>
    </message>
    <message>
        <source>Lightroom finds it with its own Select Subject.</source>
        <translation>Lightroom lo trova con il proprio “Seleziona soggetto”.</translation>
    </message>
    <message>
        <source>Blend</source>
        <translation>Fondi</translation>
    </message>
    <message>
        <source>Pop</source>
        <translation>Risalta</translation>
    </message>
    <message>
        <source>Background</source>
        <translation>Sfondo</translation>
    </message>
    <message>
        <source>Lightroom gets Select Subject, inverted.</source>
        <translation>Lightroom riceve “Seleziona soggetto”, invertito.</translation>
    </message>
    <message>
        <source>Quieter</source>
        <translation>Più discreto</translation>
    </message>
    <message>
        <source>Brighter</source>
        <translation>Più chiaro</translation>
    </message>
    <message>
        <source>Sky</source>
        <translation>Cielo</translation>
    </message>
    <message>
        <source>Lightroom finds it with its own Select Sky.</source>
        <translation>Lightroom lo trova con il proprio “Seleziona cielo”.</translation>
    </message>
    <message>
        <source>Calm</source>
        <translation>Calmo</translation>
    </message>
    <message>
        <source>Dramatic</source>
        <translation>Drammatico</translation>
    </message>
    <message>
        <source>Vegetation</source>
        <translation>Vegetazione</translation>
    </message>
    <message>
        <source>Lightroom finds it with its own Landscape Vegetation mask.</source>
        <translation>Lightroom la trova con la propria maschera di paesaggio “Vegetazione”.</translation>
    </message>
    <message>
        <source>Natural</source>
        <translation>Naturale</translation>
    </message>
    <message>
        <source>Lush</source>
        <translation>Rigoglioso</translation>
    </message>
    <message>
        <source>People</source>
        <translation>Persone</translation>
    </message>
    <message>
        <source>Lightroom gets Select People (skin, hair, clothes).</source>
        <translation>Lightroom riceve “Seleziona persone” (pelle, capelli, vestiti).</translation>
    </message>
    <message>
        <source>Lit</source>
        <translation>Illuminato</translation>
    </message>
    <message>
        <source>Faces</source>
        <translation>Volti</translation>
    </message>
    <message>
        <source>Lightroom uses its own Facial Skin mask.</source>
        <translation>Lightroom usa la propria maschera “Pelle del viso”.</translation>
    </message>
    <message>
        <source>Smooth</source>
        <translation>Liscio</translation>
    </message>
    <message>
        <source>Bright</source>
        <translation>Luminoso</translation>
    </message>
</context>
<context>
    <name>LockedFolders</name>
    <message>
        <source>The database of %1 is in use elsewhere. Quirn keeps your changes and tries again.</source>
        <translation>Il database di %1 è occupato. Quirn conserva le modifiche e riprova.</translation>
    </message>
    <message>
        <source>Quit without storing your last changes?</source>
        <translation>Uscire senza salvare le ultime modifiche?</translation>
    </message>
    <message>
        <source>Another program is using the databases of these folders. If Quirn quits now, what you did there last is lost.</source>
        <translation>Un altro programma sta usando i database di queste cartelle. Se Quirn si chiude adesso, le ultime modifiche fatte lì vanno perse.</translation>
    </message>
    <message>
        <source>Quit Anyway</source>
        <translation>Esci comunque</translation>
    </message>
    <message>
        <source>Your last edits couldn&apos;t be stored in these folders: their disk may be full. If Quirn quits now, they are lost.</source>
        <translation>Le tue ultime modifiche non sono state salvate in queste cartelle: forse il disco è pieno. Se Quirn si chiude adesso, vanno perse.</translation>
    </message>
</context>
<context>
    <name>LookAlikeFace</name>
    <message>
        <source>Face</source>
        <translation>Volto</translation>
    </message>
</context>
<context>
    <name>LookAlikeFaces</name>
    <message>
        <source>The answers couldn’t be saved</source>
        <translation>Impossibile salvare le risposte</translation>
    </message>
</context>
<context>
    <name>LookAlikes</name>
    <message>
        <source>Photos That May Be %1</source>
        <translation>Foto che potrebbero essere di %1</translation>
    </message>
    <message>
        <source>Filed under other people, most alike first. Click each face that is %1; those you scroll past stay where they are and won&apos;t be suggested again.</source>
        <translation>Archiviati con altre persone, i più simili per primi. Fai clic su ogni volto che è %1; quelli che scorri restano dove sono e non verranno più suggeriti.</translation>
    </message>
    <message>
        <source>Looking for faces that may be %1…</source>
        <translation>Ricerca di volti che potrebbero essere %1…</translation>
    </message>
    <message>
        <source>No other faces look like %1</source>
        <translation>Nessun altro volto somiglia a %1</translation>
    </message>
    <message>
        <source>%1 of %2 chosen</source>
        <translation>%1 di %2 scelti</translation>
    </message>
    <message>
        <source>Choose None</source>
        <translation>Non scegliere nessuno</translation>
    </message>
    <message>
        <source>Choose All</source>
        <translation>Scegli tutti</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>Move %1 to %2</source>
        <translation>Sposta %1 a %2</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Fatto</translation>
    </message>
</context>
<context>
    <name>LookChoice</name>
    <message>
        <source>%1, suits this photo</source>
        <translation>%1, adatto a questa foto</translation>
    </message>
</context>
<context>
    <name>LookEditing</name>
    <message>
        <source>Grade Strength</source>
        <translation>Intensità della gradazione</translation>
    </message>
    <message>
        <source>Grade Balance</source>
        <translation>Bilanciamento della gradazione</translation>
    </message>
    <message>
        <source>Fade</source>
        <translation>Sbiadimento</translation>
    </message>
    <message>
        <source>Colour</source>
        <translation>Colore</translation>
    </message>
    <message>
        <source>Black &amp; White Filter</source>
        <translation>Filtro bianco e nero</translation>
    </message>
    <message>
        <source>Black &amp; White Strength</source>
        <translation>Intensità bianco e nero</translation>
    </message>
    <message>
        <source>Black &amp; White Mix</source>
        <translation>Miscela bianco e nero</translation>
    </message>
    <message>
        <source>Remove Colour Grade</source>
        <translation>Rimuovi gradazione colore</translation>
    </message>
    <message>
        <source>Keep Skin Natural</source>
        <translation>Mantieni la pelle naturale</translation>
    </message>
</context>
<context>
    <name>Loupe</name>
    <message>
        <source>No photo</source>
        <translation>Nessuna foto</translation>
    </message>
</context>
<context>
    <name>LoupeImage</name>
    <message>
        <source>Not visible in this shot</source>
        <translation>Non visibile in questo scatto</translation>
    </message>
    <message>
        <source>This photo can&apos;t be read</source>
        <translation>Questa foto non può essere letta</translation>
    </message>
</context>
<context>
    <name>MetadataWriter</name>
    <message>
        <source>unreadable</source>
        <translation>illeggibile</translation>
    </message>
    <message>
        <source>its metadata is damaged and stays as it is</source>
        <translation>i metadati sono danneggiati e restano come sono</translation>
    </message>
    <message>
        <source>the new file isn&apos;t sound</source>
        <translation>il nuovo file non è valido</translation>
    </message>
    <message>
        <source>another program changed the file meanwhile</source>
        <translation>un altro programma ha modificato il file nel frattempo</translation>
    </message>
    <message>
        <source>no item number left</source>
        <translation>nessun numero di elemento libero</translation>
    </message>
    <message>
        <source>damaged container</source>
        <translation>contenitore danneggiato</translation>
    </message>
    <message>
        <source>image sequences can&apos;t be changed</source>
        <translation>le sequenze di immagini non si possono modificare</translation>
    </message>
    <message>
        <source>damaged EXIF data</source>
        <translation>dati EXIF danneggiati</translation>
    </message>
    <message>
        <source>too much metadata</source>
        <translation>troppi metadati</translation>
    </message>
    <message>
        <source>this kind of file can&apos;t be changed</source>
        <translation>questo tipo di file non si può modificare</translation>
    </message>
</context>
<context>
    <name>MoreRows</name>
    <message>
        <source>Show Fewer</source>
        <translation>Mostra meno</translation>
    </message>
    <message>
        <source>Show All %1</source>
        <translation>Mostra tutti i %1</translation>
    </message>
</context>
<context>
    <name>MovedPhotos</name>
    <message numerus="yes">
        <source>%Ln moved photo(s) kept their analysis and ratings</source>
        <translation>
            <numerusform>%Ln foto spostata ha mantenuto analisi e valutazione</numerusform>
            <numerusform>%Ln foto spostate hanno mantenuto analisi e valutazioni</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>NamePerson</name>
    <message>
        <source>Name this person</source>
        <translation>Dai un nome a questa persona</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) in the Library</source>
        <translation>
            <numerusform>%Ln foto nella libreria</numerusform>
            <numerusform>%Ln foto nella libreria</numerusform>
        </translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Nome</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>Rename</source>
        <translation>Rinomina</translation>
    </message>
</context>
<context>
    <name>NativeAnalyzer</name>
    <message>
        <source>Cannot read the folder %1: %2</source>
        <translation>Impossibile leggere la cartella %1: %2</translation>
    </message>
    <message>
        <source>Cannot update the database in %1: %2</source>
        <translation>Impossibile aggiornare il database in %1: %2</translation>
    </message>
    <message>
        <source>Checking photo orientation</source>
        <translation>Controllo dell’orientamento delle foto</translation>
    </message>
    <message>
        <source>CLIP model unavailable (%1). Start Quirn once with ./run while this computer is online, or install it again.</source>
        <translation>Modello delle immagini non disponibile (%1). Avvia Quirn una volta con ./run mentre questo computer è online, oppure installalo di nuovo.</translation>
    </message>
    <message>
        <source>Grouping and scoring</source>
        <translation>Raggruppamento e valutazione</translation>
    </message>
    <message>
        <source>Loading models</source>
        <translation>Caricamento dei modelli</translation>
    </message>
    <message>
        <source>Models ready in %1 s</source>
        <translation>Modelli pronti in %1 s</translation>
    </message>
    <message>
        <source>Cannot open the database in %1: %2</source>
        <translation>Impossibile aprire il database in %1: %2</translation>
    </message>
    <message>
        <source>The models that find faces are missing or damaged. Install the program again.</source>
        <translation>I modelli che trovano i volti mancano o sono danneggiati. Reinstalla il programma.</translation>
    </message>
    <message>
        <source>Improving earlier results</source>
        <translation>Miglioramento dei risultati precedenti</translation>
    </message>
</context>
<context>
    <name>Note</name>
    <message>
        <source>Undo</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Chiudi</translation>
    </message>
</context>
<context>
    <name>OfflineNote</name>
    <message>
        <source>Drive not connected</source>
        <translation>Unità non collegata</translation>
    </message>
    <message>
        <source>Showing the Library&apos;s previews. Connect the drive to rate, flag or analyze these photos.</source>
        <translation>Sono mostrate le anteprime della libreria. Collega l’unità per valutare, contrassegnare o analizzare queste foto.</translation>
    </message>
    <message>
        <source>Folder not found</source>
        <translation>Cartella non trovata</translation>
    </message>
    <message>
        <source>It was moved, or its drive isn&apos;t connected. The photos stay on show until it is back.</source>
        <translation>È stata spostata, o la sua unità non è collegata. Le foto restano visibili finché non torna.</translation>
    </message>
</context>
<context>
    <name>Onboarding</name>
    <message>
        <source>Back</source>
        <translation>Indietro</translation>
    </message>
    <message>
        <source>Continue</source>
        <translation>Continua</translation>
    </message>
    <message>
        <source>Later</source>
        <translation>Più tardi</translation>
    </message>
    <message>
        <source>Cull your first folder</source>
        <translation>Comincia dalla tua prima cartella</translation>
    </message>
    <message>
        <source>Choose a folder of photos (JPEG, HEIC or RAW). Quirn analyzes it on this computer; nothing is uploaded, and your files are only changed when you write your ratings into them.</source>
        <translation>Scegli una cartella di foto (JPEG, HEIC o RAW). Quirn la analizza su questo computer; niente viene caricato in rete e i file cambiano solo quando ci scrivi le valutazioni.</translation>
    </message>
    <message>
        <source>“%1” is open</source>
        <translation>“%1” è aperta</translation>
    </message>
    <message>
        <source>Quirn analyzes it on this computer; nothing is uploaded, and your files are only changed when you write your ratings into them.</source>
        <translation>Quirn la analizza su questo computer; niente viene caricato in rete e i file cambiano solo quando ci scrivi le valutazioni.</translation>
    </message>
    <message>
        <source>Start Culling</source>
        <translation>Inizia la selezione</translation>
    </message>
</context>
<context>
    <name>OriginalBadge</name>
    <message>
        <source>Original</source>
        <translation>Originale</translation>
    </message>
    <message>
        <source>Show Edit</source>
        <translation>Mostra modifica</translation>
    </message>
    <message>
        <source>Showing the original while H is held</source>
        <translation>È mostrato l’originale finché tieni premuto H</translation>
    </message>
    <message>
        <source>Showing the original, not the edit: click to show the edit</source>
        <translation>È mostrato l’originale, non la modifica: fai clic per mostrare la modifica</translation>
    </message>
</context>
<context>
    <name>PageFiller</name>
    <message>
        <source>No photos left for “%1” on page %2: the album and the Library have none from this part of the story.</source>
        <translation>Nessuna foto rimasta per “%1” a pagina %2: né l’album né la libreria ne hanno di questa parte della storia.</translation>
    </message>
</context>
<context>
    <name>PeopleChoice</name>
    <message>
        <source>All faces</source>
        <translation>Tutti i volti</translation>
    </message>
    <message>
        <source>Person %1</source>
        <translation>Persona %1</translation>
    </message>
    <message>
        <source>Every face at once (their Smart Filter)</source>
        <translation>Tutti i volti insieme (il loro filtro intelligente)</translation>
    </message>
    <message>
        <source>Only %1&apos;s face, added to All</source>
        <translation>Solo il volto di %1, in aggiunta a tutti</translation>
    </message>
</context>
<context>
    <name>PeopleCorrections</name>
    <message>
        <source>the new person</source>
        <translation>la nuova persona</translation>
    </message>
    <message numerus="yes">
        <source>%Ln more photo(s) looked like %1: moved too</source>
        <translation>
            <numerusform>%Ln altra foto somigliava a %1: spostata anche questa</numerusform>
            <numerusform>Altre %Ln foto somigliavano a %1: spostate anche queste</numerusform>
        </translation>
    </message>
    <message>
        <source>No other photos were sure to be %1</source>
        <translation>Nessun’altra foto era sicuramente %1</translation>
    </message>
    <message>
        <source>No other photos looked enough like %1</source>
        <translation>Nessun’altra foto somigliava abbastanza a %1</translation>
    </message>
    <message>
        <source>Answers saved</source>
        <translation>Risposte salvate</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) moved to %1</source>
        <translation>
            <numerusform>%Ln foto spostata in %1</numerusform>
            <numerusform>%Ln foto spostate in %1</numerusform>
        </translation>
    </message>
    <message>
        <source>The correction couldn’t be saved</source>
        <translation>Impossibile salvare la correzione</translation>
    </message>
</context>
<context>
    <name>PeopleList</name>
    <message>
        <source>Browse photos by who&apos;s in them. Faces of analyzed photos are grouped on this computer; you name and correct the groups.</source>
        <translation>Sfoglia le foto in base a chi c’è. I volti delle foto analizzate vengono raggruppati su questo computer; tu dai un nome ai gruppi e li correggi.</translation>
    </message>
    <message>
        <source>Find People</source>
        <translation>Trova persone</translation>
    </message>
    <message>
        <source>Gathering the faces of the analyzed photos</source>
        <translation>Raccolta dei volti delle foto analizzate</translation>
    </message>
    <message>
        <source>Search People</source>
        <translation>Cerca persone</translation>
    </message>
    <message>
        <source>No one matches “%1”</source>
        <translation>Nessuno corrisponde a “%1”</translation>
    </message>
    <message numerus="yes">
        <source>%Ln Hidden</source>
        <translation>
            <numerusform>%Ln nascosta</numerusform>
            <numerusform>%Ln nascoste</numerusform>
        </translation>
    </message>
    <message>
        <source>People you took out of this list</source>
        <translation>Persone che hai tolto da questo elenco</translation>
    </message>
    <message>
        <source>No one yet: people show up once their folders are analyzed.</source>
        <translation>Ancora nessuno: le persone compaiono quando le loro cartelle sono analizzate.</translation>
    </message>
</context>
<context>
    <name>PeopleNote</name>
    <message>
        <source>Looking for other photos of %1…</source>
        <translation>Ricerca di altre foto di %1…</translation>
    </message>
    <message>
        <source>Updating People…</source>
        <translation>Aggiornamento delle persone…</translation>
    </message>
    <message>
        <source>Review Possible Matches…</source>
        <translation>Esamina le possibili corrispondenze…</translation>
    </message>
    <message numerus="yes">
        <source>Review %Ln More That May Be %1…</source>
        <translation>
            <numerusform>Esamina %Ln altro che potrebbe essere %1…</numerusform>
            <numerusform>Esamina altri %Ln che potrebbero essere %1…</numerusform>
        </translation>
    </message>
    <message>
        <source>Faces filed under other people that may be %1: you say which</source>
        <translation>Volti archiviati con altre persone che potrebbero essere %1: di’ tu quali</translation>
    </message>
    <message>
        <source>Undo</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Chiudi</translation>
    </message>
    <message>
        <source>Saving your correction and checking whether other photos look like the same person</source>
        <translation>Salva la tua correzione e controlla se altre foto mostrano la stessa persona</translation>
    </message>
</context>
<context>
    <name>PeopleRows</name>
    <message numerus="yes">
        <source>Faces you said aren&apos;t worth recognizing (blurry, strangers in the background): %Ln photo(s). New faces never join them.</source>
        <translation>
            <numerusform>Volti che non vale la pena riconoscere (sfocati, estranei sullo sfondo): %Ln foto. I nuovi volti non vi si aggiungono mai.</numerusform>
            <numerusform>Volti che non vale la pena riconoscere (sfocati, estranei sullo sfondo): %Ln foto. I nuovi volti non vi si aggiungono mai.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%1: %Ln photo(s). Right-click to name, merge or hide.</source>
        <translation>
            <numerusform>%1: %Ln foto. Clic destro per dare un nome, unire o nascondere.</numerusform>
            <numerusform>%1: %Ln foto. Clic destro per dare un nome, unire o nascondere.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>PersonChip</name>
    <message numerus="yes">
        <source>%1: %Ln photo(s)</source>
        <translation>
            <numerusform>%1: %Ln foto</numerusform>
            <numerusform>%1: %Ln foto</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>PersonChoices</name>
    <message numerus="yes">
        <source>%1 (%Ln photo(s))</source>
        <translation>
            <numerusform>%1 (%Ln foto)</numerusform>
            <numerusform>%1 (%Ln foto)</numerusform>
        </translation>
    </message>
    <message>
        <source>Someone New…</source>
        <translation>Qualcuno di nuovo…</translation>
    </message>
    <message>
        <source>Unknown (Not Worth Recognizing)</source>
        <translation>Sconosciuto (non importa chi sia)</translation>
    </message>
</context>
<context>
    <name>PersonControls</name>
    <message>
        <source>Faces</source>
        <translation>Volti</translation>
    </message>
    <message>
        <source>Show this person&apos;s face in each photo, or the whole photos. Shift or Ctrl and a click select several, then right-click to say who they are.</source>
        <translation>Mostra il volto di questa persona in ogni foto, o le foto intere. Maiusc o Ctrl e un clic ne selezionano diverse; poi, con il clic destro, di’ chi sono.</translation>
    </message>
    <message>
        <source>Find More</source>
        <translation>Trova altre</translation>
    </message>
    <message>
        <source>Faces filed under other people that may be %1: you say which</source>
        <translation>Volti archiviati con altre persone che potrebbero essere %1: di’ tu quali</translation>
    </message>
    <message>
        <source>Confidence</source>
        <translation>Certezza</translation>
    </message>
    <message>
        <source>Date</source>
        <translation>Data</translation>
    </message>
    <message>
        <source>Sort this person&apos;s photos by the date they were taken, or by how sure Quirn is it&apos;s them (surest first, doubtful ones last)</source>
        <translation>Ordina le foto di questa persona per data di scatto, o in base a quanto Quirn è sicuro che sia lei (le più sicure prima, le dubbie in fondo)</translation>
    </message>
</context>
<context>
    <name>PersonEdits</name>
    <message>
        <source>Rename Person</source>
        <translation>Rinomina persona</translation>
    </message>
    <message>
        <source>Merge People</source>
        <translation>Unisci persone</translation>
    </message>
    <message>
        <source>%1 is merged into %2</source>
        <translation>%1 è ora unito a %2</translation>
    </message>
    <message>
        <source>Mark as Unknown</source>
        <translation>Segna come sconosciuto</translation>
    </message>
    <message>
        <source>%1 is filed under Unknown</source>
        <translation>%1 è ora tra gli sconosciuti</translation>
    </message>
    <message>
        <source>Hide Person</source>
        <translation>Nascondi persona</translation>
    </message>
    <message>
        <source>%1 is hidden from People</source>
        <translation>%1 è nascosto in Persone</translation>
    </message>
    <message>
        <source>Show Person</source>
        <translation>Mostra persona</translation>
    </message>
</context>
<context>
    <name>PersonListRow</name>
    <message>
        <source>Rename…</source>
        <translation>Rinomina…</translation>
    </message>
    <message>
        <source>Merge Into</source>
        <translation>Unisci a</translation>
    </message>
    <message>
        <source>Unknown (Not Worth Recognizing)</source>
        <translation>Sconosciuto (non importa chi sia)</translation>
    </message>
    <message>
        <source>Show in People</source>
        <translation>Mostra in Persone</translation>
    </message>
    <message>
        <source>Hide from People</source>
        <translation>Nascondi in Persone</translation>
    </message>
</context>
<context>
    <name>PersonName</name>
    <message>
        <source>Same person as another row? Click to merge them.</source>
        <translation>La stessa persona di un’altra riga? Fai clic per unirle.</translation>
    </message>
    <message>
        <source>Same person as %1</source>
        <translation>La stessa persona di %1</translation>
    </message>
    <message>
        <source>Undo Merges in This Burst</source>
        <translation>Annulla le unioni in questa raffica</translation>
    </message>
    <message>
        <source>All Photos of %1</source>
        <translation>Tutte le foto di %1</translation>
    </message>
</context>
<context>
    <name>PersonRow</name>
    <message>
        <source>Every photo of %1 in the Library. Right-click if it&apos;s someone else.</source>
        <translation>Tutte le foto di %1 nella libreria. Clic destro se è qualcun altro.</translation>
    </message>
</context>
<context>
    <name>PhotoEdits</name>
    <message>
        <source>The edit couldn&apos;t be stored yet: %1. Quirn keeps it and tries again.</source>
        <translation>Non è stato ancora possibile salvare la modifica: %1. Quirn la conserva e riprova.</translation>
    </message>
    <message>
        <source>Edit</source>
        <translation>Modifica</translation>
    </message>
</context>
<context>
    <name>PhotoInfo</name>
    <message>
        <source>Flash</source>
        <translation>Flash</translation>
    </message>
</context>
<context>
    <name>PhotoLooks</name>
    <message>
        <source>Muted colours and strong light and shade: try Quirn&apos;s Auto black &amp; white mix. You can undo the change.</source>
        <translation>Colori tenui e forti luci e ombre: prova la miscela automatica in bianco e nero di Quirn. Puoi annullare la modifica.</translation>
    </message>
    <message>
        <source>The photo&apos;s shapes stay distinct in black &amp; white, with little colour lost. Try Quirn&apos;s Auto mix. You can undo the change.</source>
        <translation>Le forme della foto restano distinte in bianco e nero, con poco colore perso. Prova la miscela automatica di Quirn. Puoi annullare la modifica.</translation>
    </message>
</context>
<context>
    <name>PhotoMenu</name>
    <message>
        <source>This Is…</source>
        <translation>È…</translation>
    </message>
    <message>
        <source>These %1 Are…</source>
        <translation>Questi %1 sono…</translation>
    </message>
    <message>
        <source>Remove from Album</source>
        <translation>Rimuovi dall’album</translation>
    </message>
</context>
<context>
    <name>PhotoTile</name>
    <message>
        <source>Best photo of its group</source>
        <translation>La foto migliore del suo gruppo</translation>
    </message>
    <message>
        <source>Unsaved edits</source>
        <translation>Modifiche non salvate</translation>
    </message>
    <message>
        <source>Suggested by Quirn. Press V to accept, or 1–5 to set your own.</source>
        <translation>Suggerita da Quirn. Premi V per accettare o 1–5 per dare la tua.</translation>
    </message>
    <message>
        <source>Moved to %1</source>
        <translation>Spostata in %1</translation>
    </message>
    <message>
        <source>Moved to %1. Open the person again to see their photos without it.</source>
        <translation>Spostata in %1. Riapri la persona per vedere le sue foto senza questa.</translation>
    </message>
    <message>
        <source>Waiting to be analyzed</source>
        <translation>In attesa di analisi</translation>
    </message>
    <message>
        <source>Being analyzed</source>
        <translation>Analisi in corso</translation>
    </message>
    <message>
        <source>Analyzed; scores appear when the folder is done</source>
        <translation>Analizzata; i punteggi compaiono a cartella finita</translation>
    </message>
    <message>
        <source>%1 can&apos;t be read</source>
        <translation>Impossibile leggere %1</translation>
    </message>
</context>
<context>
    <name>PhotoTools</name>
    <message>
        <source>Finding areas…</source>
        <translation>Ricerca delle aree…</translation>
    </message>
    <message>
        <source>Quirn is finding the sky, people, faces and other areas of this photo, for its edits (a second or two)</source>
        <translation>Quirn cerca il cielo, le persone, i volti e le altre aree di questa foto per le sue modifiche (un paio di secondi)</translation>
    </message>
</context>
<context>
    <name>PhotoTray</name>
    <message>
        <source>%1 not in the book</source>
        <translation>%1 non nel libro</translation>
    </message>
    <message>
        <source>%1 in the album</source>
        <translation>%1 nell’album</translation>
    </message>
    <message>
        <source>Drag one onto a page</source>
        <translation>Trascinane una su una pagina</translation>
    </message>
    <message>
        <source>Unplaced Only</source>
        <translation>Solo non collocate</translation>
    </message>
    <message>
        <source>Which photos show here</source>
        <translation>Quali foto si vedono qui</translation>
    </message>
    <message>
        <source>Every photo of the album is in the book.</source>
        <translation>Tutte le foto dell’album sono nel libro.</translation>
    </message>
    <message>
        <source>No photos in the album.</source>
        <translation>Nessuna foto nell’album.</translation>
    </message>
    <message>
        <source>%1 · page %2</source>
        <translation>%1 · pagina %2</translation>
    </message>
    <message>
        <source>Hide the photos (the Photos button shows them again)</source>
        <translation>Nascondi le foto (il pulsante Foto le mostra di nuovo)</translation>
    </message>
</context>
<context>
    <name>PhotoVerdict</name>
    <message>
        <source>Sharpness</source>
        <translation>Nitidezza</translation>
    </message>
    <message>
        <source>Eyes open</source>
        <translation>Occhi aperti</translation>
    </message>
    <message>
        <source>Smile</source>
        <translation>Sorriso</translation>
    </message>
    <message>
        <source>Aesthetic</source>
        <translation>Estetica</translation>
    </message>
    <message>
        <source>Compared with the rest of this folder: 70 means it&apos;s rated above 70% of these photos.</source>
        <translation>Rispetto al resto della cartella: 70 vuol dire sopra il 70% di queste foto.</translation>
    </message>
    <message>
        <source>Exposure</source>
        <translation>Esposizione</translation>
    </message>
    <message>
        <source>Your taste</source>
        <translation>Il tuo gusto</translation>
    </message>
    <message>
        <source>Learned from your picks, rejects and ratings. Compared with the rest of this folder.</source>
        <translation>Imparato dalle foto che scegli, scarti e valuti. Rispetto al resto della cartella.</translation>
    </message>
    <message>
        <source>#%1 of %2 similar</source>
        <translation>n. %1 di %2 simili</translation>
    </message>
    <message>
        <source>about %1 s</source>
        <translation>circa %1 s</translation>
    </message>
    <message>
        <source>about %1 min</source>
        <translation>circa %1 min</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) to analyze · %1</source>
        <translation>
            <numerusform>%Ln foto da analizzare · %1</numerusform>
            <numerusform>%Ln foto da analizzare · %1</numerusform>
        </translation>
    </message>
    <message>
        <source>Your taste: learning from your picks (%1 of %2 decisions needed).</source>
        <translation>Il tuo gusto: Quirn sta ancora imparando dalle tue decisioni (%1 di %2 necessarie).</translation>
    </message>
</context>
<context>
    <name>PhotoWriting</name>
    <message>
        <source>Writing to files</source>
        <translation>Scrittura nei file</translation>
    </message>
    <message>
        <source>its stars and flag can&apos;t be read now</source>
        <translation>al momento le sue stelle e il suo contrassegno non si possono leggere</translation>
    </message>
</context>
<context>
    <name>Pill</name>
    <message>
        <source>Show all photos</source>
        <translation>Mostra tutte le foto</translation>
    </message>
</context>
<context>
    <name>PlannerNotes</name>
    <message>
        <source>Close</source>
        <translation>Chiudi</translation>
    </message>
    <message>
        <source>Bring Back the Former Book</source>
        <translation>Recupera il libro precedente</translation>
    </message>
</context>
<context>
    <name>Portrait</name>
    <message>
        <source>All faces</source>
        <translation>Tutti i volti</translation>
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
        <translation>Scegli una cartella</translation>
    </message>
    <message>
        <source>Save As</source>
        <translation>Salva con nome</translation>
    </message>
    <message>
        <source>Replace “%1”?</source>
        <translation>Sostituire “%1”?</translation>
    </message>
    <message>
        <source>The folder has a file of that name already.</source>
        <translation>La cartella contiene già un file con questo nome.</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>Sostituisci</translation>
    </message>
</context>
<context>
    <name>QShortcut</name>
    <message>
        <source>Ctrl</source>
        <translation>Ctrl</translation>
    </message>
    <message>
        <source>Shift</source>
        <translation>Maiusc</translation>
    </message>
    <message>
        <source>Alt</source>
        <translation>Alt</translation>
    </message>
    <message>
        <source>Return</source>
        <translation>Invio</translation>
    </message>
    <message>
        <source>Esc</source>
        <translation>Esc</translation>
    </message>
    <message>
        <source>Space</source>
        <translation>Spazio</translation>
    </message>
    <message>
        <source>Tab</source>
        <translation>Tab</translation>
    </message>
    <message>
        <source>Del</source>
        <translation>Canc</translation>
    </message>
    <message>
        <source>Backspace</source>
        <translation>Backspace</translation>
    </message>
</context>
<context>
    <name>QuestionShot</name>
    <message>
        <source>Shot %1</source>
        <translation>Scatto %1</translation>
    </message>
    <message>
        <source>Suggested</source>
        <translation>Suggerito</translation>
    </message>
    <message>
        <source>Pick this one as the best</source>
        <translation>Scegli questo come il migliore</translation>
    </message>
    <message>
        <source>Pick this one as the second best</source>
        <translation>Scegli questo come il secondo</translation>
    </message>
</context>
<context>
    <name>QuestionTitle</name>
    <message>
        <source>You decide</source>
        <translation>Decidi tu</translation>
    </message>
</context>
<context>
    <name>QuickAreas</name>
    <message>
        <source>Areas</source>
        <translation>Aree</translation>
    </message>
    <message>
        <source>or click one on the photo</source>
        <translation>o fai clic su una nella foto</translation>
    </message>
    <message>
        <source>Finding areas…</source>
        <translation>Ricerca delle aree…</translation>
    </message>
    <message>
        <source>Areas show here once Quirn has looked at the photo.</source>
        <translation>Le aree appaiono qui quando Quirn ha guardato la foto.</translation>
    </message>
    <message>
        <source>Reset %1</source>
        <translation>Reimposta %1</translation>
    </message>
    <message>
        <source>Show on the photo</source>
        <translation>Mostra nella foto</translation>
    </message>
    <message>
        <source>Quirn found no areas in this photo.</source>
        <translation>Quirn non ha trovato aree in questa foto.</translation>
    </message>
</context>
<context>
    <name>QuickEdit</name>
    <message>
        <source>Brightness</source>
        <translation>Luminosità</translation>
    </message>
    <message>
        <source>Exposure in Lightroom</source>
        <translation>Esposizione in Lightroom</translation>
    </message>
    <message>
        <source>Contrast</source>
        <translation>Contrasto</translation>
    </message>
    <message>
        <source>Contrast in Lightroom</source>
        <translation>Contrasto in Lightroom</translation>
    </message>
    <message>
        <source>Warmth</source>
        <translation>Calore</translation>
    </message>
    <message>
        <source>Temp in Lightroom: cooler to the left, warmer to the right</source>
        <translation>Temperatura in Lightroom: più fredda a sinistra, più calda a destra</translation>
    </message>
    <message>
        <source>Colour</source>
        <translation>Colore</translation>
    </message>
    <message>
        <source>Vibrance in Lightroom: muted to the left, richer to the right</source>
        <translation>Vividezza in Lightroom: più tenue a sinistra, più ricca a destra</translation>
    </message>
    <message>
        <source>1 more adjustment in Full · Show all</source>
        <translation>1 altra regolazione in Completo · Mostra tutto</translation>
    </message>
    <message>
        <source>%1 more adjustments in Full · Show all</source>
        <translation>%1 altre regolazioni in Completo · Mostra tutto</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>Ritaglia</translation>
    </message>
</context>
<context>
    <name>QuickFaces</name>
    <message>
        <source>Light</source>
        <translation>Luce</translation>
    </message>
    <message>
        <source>Exposure on this person&apos;s skin, added to All faces</source>
        <translation>Esposizione della pelle di questa persona, aggiunta a tutti i volti</translation>
    </message>
    <message>
        <source>Darker</source>
        <translation>Più scuro</translation>
    </message>
    <message>
        <source>Brighter</source>
        <translation>Più chiaro</translation>
    </message>
</context>
<context>
    <name>RatedBefore</name>
    <message>
        <source>You rejected most of these</source>
        <translation>Ne hai scartate la maggior parte</translation>
    </message>
    <message>
        <source>You gave %1★ to most of these</source>
        <translation>Alla maggior parte hai dato %1★</translation>
    </message>
    <message>
        <source>You gave %1★ to half of these</source>
        <translation>A metà di queste hai dato %1★</translation>
    </message>
    <message>
        <source>You gave these %1★ to %2★</source>
        <translation>A queste hai dato da %1★ a %2★</translation>
    </message>
</context>
<context>
    <name>RatedLarge</name>
    <message>
        <source>You rejected this one</source>
        <translation>Questa l’hai scartata</translation>
    </message>
    <message>
        <source>You gave this one</source>
        <translation>A questa hai dato</translation>
    </message>
    <message>
        <source>Esc to close</source>
        <translation>Esc per chiudere</translation>
    </message>
    <message>
        <source>click to keep it open</source>
        <translation>clic per tenerla aperta</translation>
    </message>
</context>
<context>
    <name>RatedThumb</name>
    <message>
        <source>Rejected</source>
        <translation>Scartata</translation>
    </message>
    <message>
        <source>Shown large while the pointer is on it; click to keep it open</source>
        <translation>Si vede grande finché il puntatore è sopra; clic per tenerla aperta</translation>
    </message>
</context>
<context>
    <name>RejectQuestion</name>
    <message>
        <source>This photo</source>
        <translation>Questa foto</translation>
    </message>
    <message>
        <source>Best similar shot</source>
        <translation>Miglior scatto simile</translation>
    </message>
</context>
<context>
    <name>Reloading</name>
    <message>
        <source>Stars and flags can&apos;t be read now. They stay as they are.</source>
        <translation>Al momento le stelle e i contrassegni non si possono leggere. Restano come sono.</translation>
    </message>
</context>
<context>
    <name>RenameAlbum</name>
    <message>
        <source>Rename album</source>
        <translation>Rinomina album</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Nome</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>Rename</source>
        <translation>Rinomina</translation>
    </message>
</context>
<context>
    <name>RestCell</name>
    <message>
        <source>Open it large: zoom, faces (Esc to come back)</source>
        <translation>Aprila in grande: zoom, volti (Esc per tornare)</translation>
    </message>
</context>
<context>
    <name>RestCheck</name>
    <message>
        <source>And the rest?</source>
        <translation>E il resto?</translation>
    </message>
    <message>
        <source>Quirn is confident about this rating. Change it if you disagree, then apply it.</source>
        <translation>Quirn è sicuro di questa valutazione. Cambiala se non sei d’accordo, poi applicala.</translation>
    </message>
    <message>
        <source>Quirn is confident about these %1 ratings. Change any you disagree with, then apply them all.</source>
        <translation>Quirn è sicuro di queste %1 valutazioni. Cambia quelle che non condividi, poi applicale tutte.</translation>
    </message>
    <message>
        <source>Click a photo to look at it closely.</source>
        <translation>Fai clic su una foto per vederla da vicino.</translation>
    </message>
    <message>
        <source>Not Now: Keep Them as Suggestions</source>
        <translation>Non ora: lasciale come suggerimenti</translation>
    </message>
    <message>
        <source>Finish the review; these stay suggested, to confirm later</source>
        <translation>Termina la revisione; queste restano suggerimenti da confermare dopo</translation>
    </message>
    <message>
        <source>Apply the Rating</source>
        <translation>Applica la valutazione</translation>
    </message>
    <message>
        <source>Apply All %1 Ratings</source>
        <translation>Applica tutte le %1 valutazioni</translation>
    </message>
</context>
<context>
    <name>RestPhoto</name>
    <message>
        <source>Show Faces</source>
        <translation>Mostra volti</translation>
    </message>
    <message>
        <source>Zoom</source>
        <translation>Zoom</translation>
    </message>
    <message>
        <source>Space</source>
        <translation>Spazio</translation>
    </message>
    <message>
        <source>Back to the List</source>
        <translation>Torna all’elenco</translation>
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
        <translation>Revisione guidata</translation>
    </message>
</context>
<context>
    <name>ReviewAnchor</name>
    <message>
        <source>Same people</source>
        <translation>Le stesse persone</translation>
    </message>
    <message>
        <source>With %1</source>
        <translation>Con %1</translation>
    </message>
    <message>
        <source>Same outing</source>
        <translation>La stessa uscita</translation>
    </message>
    <message>
        <source>Same day</source>
        <translation>Lo stesso giorno</translation>
    </message>
    <message>
        <source>Looks alike</source>
        <translation>Somiglia</translation>
    </message>
</context>
<context>
    <name>ReviewButton</name>
    <message>
        <source>Resume</source>
        <translation>Riprendi</translation>
    </message>
    <message>
        <source>Review</source>
        <translation>Revisione</translation>
    </message>
    <message numerus="yes">
        <source>Guided Review: %n rating(s) Quirn is unsure about, one question at a time</source>
        <translation>
            <numerusform>Revisione guidata: %n valutazione di cui Quirn non è sicuro</numerusform>
            <numerusform>Revisione guidata: %n valutazioni di cui Quirn non è sicuro, una domanda alla volta</numerusform>
        </translation>
    </message>
    <message>
        <source>Go through only the ratings Quirn is unsure about, one question at a time</source>
        <translation>Rivedi solo le valutazioni di cui Quirn non è sicuro, una domanda alla volta</translation>
    </message>
</context>
<context>
    <name>ReviewCourse</name>
    <message>
        <source>Done</source>
        <translation>Fatto</translation>
    </message>
    <message numerus="yes">
        <source>%n question(s) to go</source>
        <translation>
            <numerusform>Ancora %n domanda</numerusform>
            <numerusform>Ancora %n domande</numerusform>
        </translation>
    </message>
    <message>
        <source>Less than a minute left</source>
        <translation>Meno di un minuto</translation>
    </message>
    <message>
        <source>&gt; %1 min left · %2 to go</source>
        <translation>Ancora &gt; %1 min · %2 rimaste</translation>
    </message>
    <message>
        <source>About %1 min left · %2 to go</source>
        <translation>Ancora %1 min circa · %2 rimaste</translation>
    </message>
</context>
<context>
    <name>ReviewHeader</name>
    <message>
        <source>Guided Review</source>
        <translation>Revisione guidata</translation>
    </message>
    <message>
        <source>Back</source>
        <translation>Indietro</translation>
    </message>
    <message>
        <source>Previous question</source>
        <translation>Domanda precedente</translation>
    </message>
    <message>
        <source>Skip</source>
        <translation>Salta</translation>
    </message>
    <message>
        <source>Decide later</source>
        <translation>Decidi dopo</translation>
    </message>
    <message>
        <source>Exit</source>
        <translation>Esci</translation>
    </message>
    <message>
        <source>Leave the review; it picks up at this question next time</source>
        <translation>Esci dalla revisione; la prossima volta riprende da questa domanda</translation>
    </message>
    <message>
        <source>Esc</source>
        <translation>Esc</translation>
    </message>
    <message>
        <source>Keyboard shortcuts</source>
        <translation>Scorciatoie da tastiera</translation>
    </message>
</context>
<context>
    <name>ReviewKeyList</name>
    <message>
        <source>stars (1 rejects a borderline reject)</source>
        <translation>stelle (1 scarta un caso limite)</translation>
    </message>
    <message>
        <source>pick / reject / clear flag (a close call: the shot selected)</source>
        <translation>scegli / scarta / togli il contrassegno (scelta difficile: lo scatto selezionato)</translation>
    </message>
    <message>
        <source>keep the suggested rating</source>
        <translation>tieni la valutazione suggerita</translation>
    </message>
    <message>
        <source>skip, decide later</source>
        <translation>salta, decidi dopo</translation>
    </message>
    <message>
        <source>previous question</source>
        <translation>domanda precedente</translation>
    </message>
    <message>
        <source>close calls: select a shot (1–5 rate it, ↩ picks it)</source>
        <translation>scelte difficili: seleziona uno scatto (1–5 lo valuta, ↩ lo sceglie)</translation>
    </message>
    <message>
        <source>undo the last answer</source>
        <translation>annulla l’ultima risposta</translation>
    </message>
    <message>
        <source>compare with photos you&apos;ve rated</source>
        <translation>confronta con foto già valutate</translation>
    </message>
    <message>
        <source>Space</source>
        <translation>Spazio</translation>
    </message>
    <message>
        <source>full photos / zoomed faces (100% without faces)</source>
        <translation>foto intere / volti ingranditi (100% senza volti)</translation>
    </message>
    <message>
        <source>Tab</source>
        <translation>Tab</translation>
    </message>
    <message>
        <source>next face</source>
        <translation>volto successivo</translation>
    </message>
    <message>
        <source>all faces side by side (close calls)</source>
        <translation>tutti i volti fianco a fianco (scelte difficili)</translation>
    </message>
    <message>
        <source>Esc</source>
        <translation>Esc</translation>
    </message>
    <message>
        <source>leave the zoom, then the review</source>
        <translation>esci dallo zoom, poi dalla revisione</translation>
    </message>
    <message>
        <source>Keyboard Shortcuts</source>
        <translation>Scorciatoie da tastiera</translation>
    </message>
</context>
<context>
    <name>ReviewQuestion</name>
    <message>
        <source>Reject it, or keep it?</source>
        <translation>Scartarla o tenerla?</translation>
    </message>
    <message>
        <source>How many stars?</source>
        <translation>Quante stelle?</translation>
    </message>
    <message>
        <source>How many stars for both?</source>
        <translation>Quante stelle per entrambi?</translation>
    </message>
    <message>
        <source>How many stars for #%1?</source>
        <translation>Quante stelle per il n. %1?</translation>
    </message>
    <message>
        <source>And the second best?</source>
        <translation>E il secondo?</translation>
    </message>
    <message>
        <source>Which is the best shot?</source>
        <translation>Qual è lo scatto migliore?</translation>
    </message>
    <message>
        <source>It gets one star less than #%1, the others two less.</source>
        <translation>Riceve una stella in meno del n. %1; gli altri, due stelle in meno.</translation>
    </message>
    <message>
        <source>Both shots get the same stars.</source>
        <translation>Entrambi gli scatti ricevono le stesse stelle.</translation>
    </message>
    <message>
        <source>The second best will get one star less, the others two less, except the ones you starred yourself.</source>
        <translation>Il secondo avrà una stella in meno e gli altri due stelle in meno, tranne quelli che hai valutato tu.</translation>
    </message>
    <message>
        <source>The second best will get one star less, the others two less.</source>
        <translation>Il secondo avrà una stella in meno, gli altri due stelle in meno.</translation>
    </message>
    <message>
        <source>The other shots will get one star less, except the ones you starred yourself.</source>
        <translation>Gli altri avranno una stella in meno, tranne quelli che hai valutato tu.</translation>
    </message>
    <message>
        <source>The other shots will get one star less.</source>
        <translation>Gli altri avranno una stella in meno.</translation>
    </message>
    <message>
        <source>Sharpness</source>
        <translation>Nitidezza</translation>
    </message>
    <message>
        <source>Eyes open</source>
        <translation>Occhi</translation>
    </message>
    <message>
        <source>Smile</source>
        <translation>Sorriso</translation>
    </message>
    <message>
        <source>Aesthetic</source>
        <translation>Estetica</translation>
    </message>
    <message>
        <source>Exposure</source>
        <translation>Esposizione</translation>
    </message>
    <message>
        <source>Save These Ratings</source>
        <translation>Salva queste valutazioni</translation>
    </message>
    <message>
        <source>Keep Suggested Ratings</source>
        <translation>Tieni quelle suggerite</translation>
    </message>
    <message>
        <source>None Stands Out</source>
        <translation>Nessuno spicca</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>Scarta</translation>
    </message>
    <message>
        <source>Keep</source>
        <translation>Tieni</translation>
    </message>
    <message>
        <source>Keep %1★</source>
        <translation>Tieni %1★</translation>
    </message>
</context>
<context>
    <name>ReviewQuestions</name>
    <message>
        <source>your taste likes it much more than the scores do</source>
        <translation>piace molto più al tuo gusto che ai punteggi</translation>
    </message>
    <message>
        <source>the scores like it much more than your taste does</source>
        <translation>piace molto più ai punteggi che al tuo gusto</translation>
    </message>
    <message>
        <source>Score</source>
        <translation>Punteggio</translation>
    </message>
    <message>
        <source>Your taste</source>
        <translation>Il tuo gusto</translation>
    </message>
    <message>
        <source>it sits right between 2★ and 3★</source>
        <translation>è proprio tra 2★ e 3★</translation>
    </message>
    <message>
        <source>it&apos;s just under the bar for the best photos (4★)</source>
        <translation>è appena sotto la soglia delle foto migliori (4★)</translation>
    </message>
    <message>
        <source>Unsure because %1.</source>
        <translation>Incerta perché %1.</translation>
    </message>
    <message>
        <source>The top shots score the same.</source>
        <translation>Gli scatti migliori hanno lo stesso punteggio.</translation>
    </message>
    <message numerus="yes">
        <source>The top two shots are only %n point(s) apart.</source>
        <translation>
            <numerusform>I due scatti migliori distano solo %n punto.</numerusform>
            <numerusform>I due scatti migliori distano solo %n punti.</numerusform>
        </translation>
    </message>
    <message>
        <source>it scores low</source>
        <translation>il punteggio è basso</translation>
    </message>
    <message>
        <source>Suggested as a reject only because a similar shot is better (%1); on its own it scores %2.</source>
        <translation>Suggerita per lo scarto solo perché uno scatto simile è migliore (%1); da sola ha %2.</translation>
    </message>
    <message>
        <source>Suggested as a reject (%1), but it scores %2, close to the cut.</source>
        <translation>Suggerita per lo scarto (%1), ma ha %2, vicino al limite.</translation>
    </message>
    <message>
        <source>Reject below</source>
        <translation>Scarta sotto</translation>
    </message>
    <message>
        <source>A similar shot is better</source>
        <translation>Uno scatto simile è migliore</translation>
    </message>
    <message>
        <source>someone may have blinked</source>
        <translation>qualcuno potrebbe aver chiuso gli occhi</translation>
    </message>
    <message>
        <source>Even the best shot has a fault (%1).</source>
        <translation>Anche lo scatto migliore ha un difetto (%1).</translation>
    </message>
    <message>
        <source>its light keeps it from the best photos (4★)</source>
        <translation>la sua luce la tiene fuori dalle foto migliori (4★)</translation>
    </message>
</context>
<context>
    <name>ReviewStep</name>
    <message>
        <source>Uncertain photos</source>
        <translation>Foto incerte</translation>
    </message>
    <message>
        <source>Close calls</source>
        <translation>Scelte difficili</translation>
    </message>
    <message>
        <source>Borderline rejects</source>
        <translation>Scarti al limite</translation>
    </message>
</context>
<context>
    <name>RotateBadge</name>
    <message>
        <source>Rotate?</source>
        <translation>Ruotare?</translation>
    </message>
    <message>
        <source>This photo looks sideways: click to turn it upright. Right-click the photo to keep it as it is.</source>
        <translation>Questa foto sembra coricata: fai clic per metterla dritta. Clic destro sulla foto per lasciarla così.</translation>
    </message>
</context>
<context>
    <name>RotateMenu</name>
    <message>
        <source>Turn Upright (Suggested)</source>
        <translation>Metti dritta (suggerito)</translation>
    </message>
    <message>
        <source>Keep As Is</source>
        <translation>Lascia così</translation>
    </message>
    <message>
        <source>Rotate Left</source>
        <translation>Ruota a sinistra</translation>
    </message>
    <message>
        <source>Rotate Right</source>
        <translation>Ruota a destra</translation>
    </message>
</context>
<context>
    <name>RotateSuggestionBar</name>
    <message>
        <source>This photo looks sideways</source>
        <translation>Questa foto sembra coricata</translation>
    </message>
    <message>
        <source>Turn Upright</source>
        <translation>Metti dritta</translation>
    </message>
    <message>
        <source>Keep As Is</source>
        <translation>Lascia così</translation>
    </message>
</context>
<context>
    <name>Rotation</name>
    <message>
        <source>Rotate</source>
        <translation>Rotazione</translation>
    </message>
</context>
<context>
    <name>SQLiteDB</name>
    <message>
        <source>Another program is using the database.</source>
        <translation>Un altro programma sta usando il database.</translation>
    </message>
    <message>
        <source>The disk is full.</source>
        <translation>Il disco è pieno.</translation>
    </message>
    <message>
        <source>The database can&apos;t be written.</source>
        <translation>Impossibile scrivere nel database.</translation>
    </message>
    <message>
        <source>The database is damaged.</source>
        <translation>Il database è danneggiato.</translation>
    </message>
</context>
<context>
    <name>SamePerson</name>
    <message>
        <source>Same Person</source>
        <translation>Stessa persona</translation>
    </message>
</context>
<context>
    <name>SearchField</name>
    <message>
        <source>Search</source>
        <translation>Cerca</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Cancella</translation>
    </message>
</context>
<context>
    <name>Searching</name>
    <message>
        <source>Looking in the Library for photos that fit</source>
        <translation>Ricerca nella libreria di foto adatte</translation>
    </message>
</context>
<context>
    <name>SettingsWindow</name>
    <message>
        <source>Settings</source>
        <translation>Impostazioni</translation>
    </message>
    <message>
        <source>Language</source>
        <translation>Lingua</translation>
    </message>
    <message>
        <source>Quirn shows the new language after a restart.</source>
        <translation>Quirn mostra la nuova lingua dopo il riavvio.</translation>
    </message>
    <message>
        <source>Restart Quirn</source>
        <translation>Riavvia Quirn</translation>
    </message>
    <message>
        <source>Photo background</source>
        <translation>Sfondo delle foto</translation>
    </message>
    <message>
        <source>Behind the photos in every view. Dark grey shows brightness and contrast more faithfully; black is more immersive.</source>
        <translation>Dietro le foto in ogni vista. Il grigio scuro mostra luminosità e contrasto più fedelmente; il nero è più coinvolgente.</translation>
    </message>
    <message>
        <source>Dark grey</source>
        <translation>Grigio scuro</translation>
    </message>
    <message>
        <source>Black</source>
        <translation>Nero</translation>
    </message>
    <message>
        <source>Analyze new photos automatically</source>
        <translation>Analizza automaticamente le nuove foto</translation>
    </message>
    <message>
        <source>Photos added to the open folder are analyzed as soon as they finish copying. When off, the toolbar shows “Analyze” instead.</source>
        <translation>Le foto aggiunte alla cartella aperta sono analizzate appena copiate. Altrimenti la barra mostra “Analizza”.</translation>
    </message>
    <message>
        <source>Show suggestions</source>
        <translation>Mostra suggerimenti</translation>
    </message>
    <message>
        <source>Quirn couldn&apos;t start again: quit it and open it yourself.</source>
        <translation>Quirn non è riuscito a riavviarsi: chiudilo e riaprilo.</translation>
    </message>
    <message>
        <source>Browse the Library</source>
        <translation>Sfoglia la libreria</translation>
    </message>
    <message>
        <source>Every analyzed photo gets suggested stars from its scores, and they follow the scores until you confirm them (V) or set your own. Picks and rejects that only follow them are outlined too. Off: both are hidden in the grid and the photo view (Guided Review still shows the stars). Also in the View menu (%1).</source>
        <translation>Ogni foto analizzata riceve stelle suggerite in base ai punteggi, che le seguono finché non le confermi (V) o dai le tue. Anche scelte e scarti che le seguono soltanto sono in contorno. Disattivato: sono nascosti nella griglia e nella vista foto (la revisione guidata mostra comunque le stelle). Anche nel menu Vista (%1).</translation>
    </message>
    <message>
        <source>Dates, People, Albums, Topics and Duplicates in the sidebar, across every folder in the Library. Finding people and topics runs in the background on this computer.</source>
        <translation>Date, persone, album, argomenti e duplicati nella barra laterale, per tutte le cartelle della libreria. La ricerca di persone e argomenti avviene in background su questo computer.</translation>
    </message>
    <message>
        <source>Photo editing</source>
        <translation>Modifica delle foto</translation>
    </message>
    <message>
        <source>Light, colour, Auto, straighten and crop in the inspector&apos;s Edit tab. Edits are saved for Lightroom by Write to Files; Quirn&apos;s preview approximates how Lightroom renders them. When off, editing uses no memory or processing.</source>
        <translation>Luce, colore, Auto, raddrizzamento e ritaglio nella scheda Modifica dell’ispettore. “Scrivi nei file” salva le modifiche per Lightroom; l’anteprima di Quirn si avvicina alla resa di Lightroom. Se è disattivata, la modifica non usa memoria né processore.</translation>
    </message>
</context>
<context>
    <name>ShotName</name>
    <message>
        <source>Everyone good in this frame</source>
        <translation>In questo scatto tutti sono venuti bene</translation>
    </message>
</context>
<context>
    <name>Sidebar</name>
    <message>
        <source>Choose a folder: it joins the Library, with its subfolders if you like, and is analyzed</source>
        <translation>Scegli una cartella: entra nella libreria, con le sottocartelle se vuoi, e viene analizzata</translation>
    </message>
    <message>
        <source>Keyboard shortcuts</source>
        <translation>Scorciatoie da tastiera</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>Impostazioni</translation>
    </message>
</context>
<context>
    <name>Sliders</name>
    <message>
        <source>%1%</source>
        <translation>%1%</translation>
    </message>
    <message>
        <source>The verticals lean by up to %1°: straighten them (Lightroom&apos;s Upright, Vertical), cropped to keep the proportions</source>
        <translation>Le verticali sono inclinate fino a %1°: raddrizzale (Upright, Verticale in Lightroom), con ritaglio che mantiene le proporzioni</translation>
    </message>
</context>
<context>
    <name>SpreadCanvas</name>
    <message>
        <source>Page %1 (the first page, on the right)</source>
        <translation>Pagina %1 (la prima, a destra)</translation>
    </message>
    <message>
        <source>Page %1 (the last page, on the left)</source>
        <translation>Pagina %1 (l’ultima, a sinistra)</translation>
    </message>
    <message>
        <source>Page %1</source>
        <translation>Pagina %1</translation>
    </message>
    <message>
        <source>Previous spread</source>
        <translation>Doppia pagina precedente</translation>
    </message>
    <message>
        <source>Next spread</source>
        <translation>Doppia pagina successiva</translation>
    </message>
</context>
<context>
    <name>StarBar</name>
    <message>
        <source>Reject</source>
        <translation>Scarta</translation>
    </message>
    <message numerus="yes">
        <source>%n star(s)</source>
        <translation>
            <numerusform>%n stella</numerusform>
            <numerusform>%n stelle</numerusform>
        </translation>
    </message>
    <message>
        <source>Reject it</source>
        <translation>Scartala</translation>
    </message>
    <message>
        <source>Keep the suggested rating</source>
        <translation>Tieni la valutazione suggerita</translation>
    </message>
</context>
<context>
    <name>StarRow</name>
    <message numerus="yes">
        <source>%n star(s) suggested</source>
        <translation>
            <numerusform>%n stella suggerita</numerusform>
            <numerusform>%n stelle suggerite</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n star(s)</source>
        <translation>
            <numerusform>%n stella</numerusform>
            <numerusform>%n stelle</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>StatusNotes</name>
    <message>
        <source>Drive not connected: connect it to rate, flag or analyze these photos</source>
        <translation>Unità non collegata: collegala per valutare, contrassegnare o analizzare queste foto</translation>
    </message>
</context>
<context>
    <name>SuggestionChips</name>
    <message>
        <source>B&amp;W</source>
        <translation>B/N</translation>
    </message>
    <message>
        <source>Switch back to colour</source>
        <translation>Torna al colore</translation>
    </message>
    <message>
        <source>Auto Crop</source>
        <translation>Ritaglio automatico</translation>
    </message>
    <message>
        <source>Remove Auto Crop</source>
        <translation>Rimuovi ritaglio automatico</translation>
    </message>
    <message>
        <source>A tighter crop with the photo&apos;s proportions, the subject on a third. Adjust it with the crop tool (R).</source>
        <translation>Un ritaglio più stretto con le proporzioni della foto e il soggetto su un terzo. Regolalo con lo strumento di ritaglio (R).</translation>
    </message>
    <message>
        <source>Auto Angle %1°</source>
        <translation>Angolo automatico %1°</translation>
    </message>
    <message>
        <source>Auto Angle</source>
        <translation>Angolo automatico</translation>
    </message>
    <message>
        <source>Remove Auto Angle</source>
        <translation>Rimuovi angolo automatico</translation>
    </message>
    <message>
        <source>The horizon looks tilted by %1°: level it, cropped to keep the proportions</source>
        <translation>L’orizzonte sembra inclinato di %1°: livellalo, con ritaglio che mantiene le proporzioni</translation>
    </message>
    <message>
        <source>Upright</source>
        <translation>Upright</translation>
    </message>
    <message>
        <source>Remove Upright</source>
        <translation>Rimuovi Upright</translation>
    </message>
</context>
<context>
    <name>Suggestions</name>
    <message numerus="yes">
        <source>Suggested stars for %Ln photo(s)</source>
        <translation>
            <numerusform>Stelle suggerite per %Ln foto</numerusform>
            <numerusform>Stelle suggerite per %Ln foto</numerusform>
        </translation>
    </message>
    <message>
        <source>Accept Rating</source>
        <translation>Accetta la valutazione</translation>
    </message>
    <message>
        <source>Confirm Suggested Ratings</source>
        <translation>Conferma le valutazioni suggerite</translation>
    </message>
    <message numerus="yes">
        <source>Confirmed the suggested stars of %Ln photo(s)</source>
        <translation>
            <numerusform>Confermate le stelle suggerite di %Ln foto</numerusform>
            <numerusform>Confermate le stelle suggerite di %Ln foto</numerusform>
        </translation>
    </message>
    <message>
        <source>Reset Suggestions</source>
        <translation>Ripristina i suggerimenti</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) are back to Quirn&apos;s suggested stars</source>
        <translation>
            <numerusform>%Ln foto è tornata alle stelle suggerite da Quirn</numerusform>
            <numerusform>%Ln foto sono tornate alle stelle suggerite da Quirn</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>ToneEditing</name>
    <message>
        <source>Reset %1</source>
        <translation>Reimposta %1</translation>
    </message>
    <message>
        <source>Auto Strength</source>
        <translation>Intensità automatica</translation>
    </message>
    <message>
        <source>Depth</source>
        <translation>Profondità</translation>
    </message>
    <message>
        <source>Remove Auto</source>
        <translation>Rimuovi automatico</translation>
    </message>
</context>
<context>
    <name>Toolbar</name>
    <message>
        <source>Undo</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>Nothing to undo</source>
        <translation>Niente da annullare</translation>
    </message>
    <message>
        <source>Redo</source>
        <translation>Ripeti</translation>
    </message>
    <message>
        <source>Nothing to redo</source>
        <translation>Niente da ripetere</translation>
    </message>
    <message>
        <source>Inspector</source>
        <translation>Ispettore</translation>
    </message>
    <message>
        <source>Show the inspector</source>
        <translation>Mostra l’ispettore</translation>
    </message>
</context>
<context>
    <name>TopicChip</name>
    <message>
        <source>Every photo of the Library with “%1”</source>
        <translation>Ogni foto della libreria con “%1”</translation>
    </message>
</context>
<context>
    <name>TopicRows</name>
    <message numerus="yes">
        <source>%1: %Ln photo(s)</source>
        <translation>
            <numerusform>%1: %Ln foto</numerusform>
            <numerusform>%1: %Ln foto</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>Topics</name>
    <message>
        <source>Animal</source>
        <translation>Animali</translation>
    </message>
    <message>
        <source>Bird</source>
        <translation>Uccelli</translation>
    </message>
    <message>
        <source>Fish</source>
        <translation>Pesci</translation>
    </message>
    <message>
        <source>Reptile</source>
        <translation>Rettili</translation>
    </message>
    <message>
        <source>Frog</source>
        <translation>Rane</translation>
    </message>
    <message>
        <source>Turtle</source>
        <translation>Tartarughe</translation>
    </message>
    <message>
        <source>Lizard</source>
        <translation>Lucertole</translation>
    </message>
    <message>
        <source>Crocodile</source>
        <translation>Coccodrilli</translation>
    </message>
    <message>
        <source>Snake</source>
        <translation>Serpenti</translation>
    </message>
    <message>
        <source>Spider</source>
        <translation>Ragni</translation>
    </message>
    <message>
        <source>Insect</source>
        <translation>Insetti</translation>
    </message>
    <message>
        <source>Butterfly</source>
        <translation>Farfalle</translation>
    </message>
    <message>
        <source>Dragonfly</source>
        <translation>Libellule</translation>
    </message>
    <message>
        <source>Bee</source>
        <translation>Api</translation>
    </message>
    <message>
        <source>Crustacean</source>
        <translation>Crostacei</translation>
    </message>
    <message>
        <source>Coral</source>
        <translation>Coralli</translation>
    </message>
    <message>
        <source>Jellyfish</source>
        <translation>Meduse</translation>
    </message>
    <message>
        <source>Shell</source>
        <translation>Conchiglie</translation>
    </message>
    <message>
        <source>Dog</source>
        <translation>Cani</translation>
    </message>
    <message>
        <source>Wolf</source>
        <translation>Lupi</translation>
    </message>
    <message>
        <source>Fox</source>
        <translation>Volpi</translation>
    </message>
    <message>
        <source>Cat</source>
        <translation>Gatti</translation>
    </message>
    <message>
        <source>Big cat</source>
        <translation>Grandi felini</translation>
    </message>
    <message>
        <source>Bear</source>
        <translation>Orsi</translation>
    </message>
    <message>
        <source>Rabbit</source>
        <translation>Conigli</translation>
    </message>
    <message>
        <source>Squirrel</source>
        <translation>Scoiattoli</translation>
    </message>
    <message>
        <source>Hedgehog</source>
        <translation>Ricci</translation>
    </message>
    <message>
        <source>Horse</source>
        <translation>Cavalli</translation>
    </message>
    <message>
        <source>Zebra</source>
        <translation>Zebre</translation>
    </message>
    <message>
        <source>Pig</source>
        <translation>Maiali</translation>
    </message>
    <message>
        <source>Cow</source>
        <translation>Mucche</translation>
    </message>
    <message>
        <source>Sheep</source>
        <translation>Pecore</translation>
    </message>
    <message>
        <source>Goat</source>
        <translation>Capre</translation>
    </message>
    <message>
        <source>Antelope</source>
        <translation>Antilopi</translation>
    </message>
    <message>
        <source>Camel</source>
        <translation>Cammelli</translation>
    </message>
    <message>
        <source>Llama</source>
        <translation>Lama</translation>
    </message>
    <message>
        <source>Monkey</source>
        <translation>Scimmie</translation>
    </message>
    <message>
        <source>Elephant</source>
        <translation>Elefanti</translation>
    </message>
    <message>
        <source>Panda</source>
        <translation>Panda</translation>
    </message>
    <message>
        <source>Whale</source>
        <translation>Balene</translation>
    </message>
    <message>
        <source>Seal</source>
        <translation>Foche</translation>
    </message>
    <message>
        <source>Penguin</source>
        <translation>Pinguini</translation>
    </message>
    <message>
        <source>Duck</source>
        <translation>Anatre</translation>
    </message>
    <message>
        <source>Swan</source>
        <translation>Cigni</translation>
    </message>
    <message>
        <source>Kangaroo</source>
        <translation>Canguri</translation>
    </message>
    <message>
        <source>Koala</source>
        <translation>Koala</translation>
    </message>
    <message>
        <source>Parrot</source>
        <translation>Pappagalli</translation>
    </message>
    <message>
        <source>Owl</source>
        <translation>Gufi</translation>
    </message>
    <message>
        <source>Bird of prey</source>
        <translation>Rapaci</translation>
    </message>
    <message>
        <source>Flower</source>
        <translation>Fiori</translation>
    </message>
    <message>
        <source>Houseplant</source>
        <translation>Piante da interno</translation>
    </message>
    <message>
        <source>Fruit</source>
        <translation>Frutta</translation>
    </message>
    <message>
        <source>Vegetable</source>
        <translation>Verdura</translation>
    </message>
    <message>
        <source>Mushroom</source>
        <translation>Funghi</translation>
    </message>
    <message>
        <source>Food</source>
        <translation>Cibo</translation>
    </message>
    <message>
        <source>Bread</source>
        <translation>Pane</translation>
    </message>
    <message>
        <source>Dessert</source>
        <translation>Dolci</translation>
    </message>
    <message>
        <source>Pizza</source>
        <translation>Pizza</translation>
    </message>
    <message>
        <source>Drink</source>
        <translation>Bevande</translation>
    </message>
    <message>
        <source>Coffee</source>
        <translation>Caffè</translation>
    </message>
    <message>
        <source>Wine</source>
        <translation>Vino</translation>
    </message>
    <message>
        <source>Mountain</source>
        <translation>Montagne</translation>
    </message>
    <message>
        <source>Beach</source>
        <translation>Spiaggia</translation>
    </message>
    <message>
        <source>Coast</source>
        <translation>Costa</translation>
    </message>
    <message>
        <source>Lake</source>
        <translation>Laghi</translation>
    </message>
    <message>
        <source>Volcano</source>
        <translation>Vulcani</translation>
    </message>
    <message>
        <source>Boat</source>
        <translation>Barche</translation>
    </message>
    <message>
        <source>Harbor</source>
        <translation>Porti</translation>
    </message>
    <message>
        <source>Car</source>
        <translation>Auto</translation>
    </message>
    <message>
        <source>Truck</source>
        <translation>Camion</translation>
    </message>
    <message>
        <source>Bus</source>
        <translation>Autobus</translation>
    </message>
    <message>
        <source>Train</source>
        <translation>Treni</translation>
    </message>
    <message>
        <source>Bicycle</source>
        <translation>Biciclette</translation>
    </message>
    <message>
        <source>Motorcycle</source>
        <translation>Moto</translation>
    </message>
    <message>
        <source>Aircraft</source>
        <translation>Aerei</translation>
    </message>
    <message>
        <source>Rocket</source>
        <translation>Razzi</translation>
    </message>
    <message>
        <source>Balloon</source>
        <translation>Palloncini</translation>
    </message>
    <message>
        <source>Parachute</source>
        <translation>Paracadute</translation>
    </message>
    <message>
        <source>Tractor</source>
        <translation>Trattori</translation>
    </message>
    <message>
        <source>Building</source>
        <translation>Edifici</translation>
    </message>
    <message>
        <source>Castle</source>
        <translation>Castelli</translation>
    </message>
    <message>
        <source>Church</source>
        <translation>Chiese</translation>
    </message>
    <message>
        <source>Mosque</source>
        <translation>Moschee</translation>
    </message>
    <message>
        <source>Lighthouse</source>
        <translation>Fari</translation>
    </message>
    <message>
        <source>Monument</source>
        <translation>Monumenti</translation>
    </message>
    <message>
        <source>Bridge</source>
        <translation>Ponti</translation>
    </message>
    <message>
        <source>Dam</source>
        <translation>Dighe</translation>
    </message>
    <message>
        <source>Fountain</source>
        <translation>Fontane</translation>
    </message>
    <message>
        <source>Street</source>
        <translation>Strade</translation>
    </message>
    <message>
        <source>Sign</source>
        <translation>Cartelli</translation>
    </message>
    <message>
        <source>Traffic light</source>
        <translation>Semafori</translation>
    </message>
    <message>
        <source>Fence</source>
        <translation>Recinzioni</translation>
    </message>
    <message>
        <source>Stairs</source>
        <translation>Scale</translation>
    </message>
    <message>
        <source>Furniture</source>
        <translation>Mobili</translation>
    </message>
    <message>
        <source>Bed</source>
        <translation>Letti</translation>
    </message>
    <message>
        <source>Bathroom</source>
        <translation>Bagno</translation>
    </message>
    <message>
        <source>Kitchen</source>
        <translation>Cucina</translation>
    </message>
    <message>
        <source>Musical instrument</source>
        <translation>Strumenti musicali</translation>
    </message>
    <message>
        <source>Guitar</source>
        <translation>Chitarre</translation>
    </message>
    <message>
        <source>Drum</source>
        <translation>Tamburi</translation>
    </message>
    <message>
        <source>Piano</source>
        <translation>Pianoforti</translation>
    </message>
    <message>
        <source>Concert</source>
        <translation>Concerti</translation>
    </message>
    <message>
        <source>Sport</source>
        <translation>Sport</translation>
    </message>
    <message>
        <source>Ball</source>
        <translation>Palloni</translation>
    </message>
    <message>
        <source>Skiing</source>
        <translation>Sci</translation>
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
        <translation>Elettronica</translation>
    </message>
    <message>
        <source>Phone</source>
        <translation>Telefoni</translation>
    </message>
    <message>
        <source>Camera</source>
        <translation>Fotocamere</translation>
    </message>
    <message>
        <source>Clock</source>
        <translation>Orologi</translation>
    </message>
    <message>
        <source>Tool</source>
        <translation>Attrezzi</translation>
    </message>
    <message>
        <source>Toy</source>
        <translation>Giocattoli</translation>
    </message>
    <message>
        <source>Book</source>
        <translation>Libri</translation>
    </message>
    <message>
        <source>Document</source>
        <translation>Documenti</translation>
    </message>
    <message>
        <source>Bag</source>
        <translation>Borse</translation>
    </message>
    <message>
        <source>Shoe</source>
        <translation>Scarpe</translation>
    </message>
    <message>
        <source>Hat</source>
        <translation>Cappelli</translation>
    </message>
    <message>
        <source>Glasses</source>
        <translation>Occhiali</translation>
    </message>
    <message>
        <source>Wedding</source>
        <translation>Matrimonio</translation>
    </message>
    <message>
        <source>Diving</source>
        <translation>Immersioni</translation>
    </message>
    <message>
        <source>Snow</source>
        <translation>Neve</translation>
    </message>
    <message>
        <source>Tent</source>
        <translation>Tende da campeggio</translation>
    </message>
    <message>
        <source>Christmas</source>
        <translation>Natale</translation>
    </message>
    <message>
        <source>Candle</source>
        <translation>Candele</translation>
    </message>
    <message>
        <source>Umbrella</source>
        <translation>Ombrelli</translation>
    </message>
    <message>
        <source>Baby</source>
        <translation>Neonati</translation>
    </message>
    <message>
        <source>Farm</source>
        <translation>Fattoria</translation>
    </message>
    <message>
        <source>People</source>
        <translation>Persone</translation>
    </message>
    <message>
        <source>Water</source>
        <translation>Acqua</translation>
    </message>
    <message>
        <source>Underwater</source>
        <translation>Sott’acqua</translation>
    </message>
    <message>
        <source>Sky</source>
        <translation>Cielo</translation>
    </message>
    <message>
        <source>Vegetation</source>
        <translation>Vegetazione</translation>
    </message>
    <message>
        <source>Sunset</source>
        <translation>Tramonto</translation>
    </message>
    <message>
        <source>Night</source>
        <translation>Notte</translation>
    </message>
</context>
<context>
    <name>TopicsList</name>
    <message>
        <source>Browse photos by what&apos;s in them: people, animals, food, landscapes… Found on this computer.</source>
        <translation>Sfoglia le foto in base a ciò che mostrano: persone, animali, cibo, paesaggi… Trovato su questo computer.</translation>
    </message>
    <message>
        <source>Find Topics</source>
        <translation>Trova argomenti</translation>
    </message>
    <message>
        <source>Finding topics in the Library&apos;s photos</source>
        <translation>Ricerca degli argomenti nelle foto della libreria</translation>
    </message>
    <message>
        <source>Search Topics</source>
        <translation>Cerca argomenti</translation>
    </message>
    <message>
        <source>No topic matches “%1”</source>
        <translation>Nessun argomento corrisponde a “%1”</translation>
    </message>
    <message>
        <source>No topics yet. Add folders to the Library.</source>
        <translation>Ancora nessun argomento. Aggiungi cartelle alla libreria.</translation>
    </message>
</context>
<context>
    <name>TrashQuestions</name>
    <message>
        <source>Move “%1” to the Trash?</source>
        <translation>Spostare “%1” nel cestino?</translation>
    </message>
    <message>
        <source>Move %1 files to the Trash?</source>
        <translation>Spostare %1 file nel cestino?</translation>
    </message>
    <message>
        <source>You can put them back from the Trash.</source>
        <translation>Puoi recuperarli dal cestino.</translation>
    </message>
    <message>
        <source>Move to Trash</source>
        <translation>Sposta nel cestino</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message numerus="yes">
        <source>%n file(s) couldn&apos;t be moved to the Trash</source>
        <translation>
            <numerusform>Non è stato possibile spostare %n file nel cestino</numerusform>
            <numerusform>Non è stato possibile spostare %n file nel cestino</numerusform>
        </translation>
    </message>
    <message>
        <source>The drive may be read-only or not connected.</source>
        <translation>L’unità potrebbe essere di sola lettura o non collegata.</translation>
    </message>
    <message>
        <source>No other copy that is still the same could be found in its place. The last copy of a photo always stays.</source>
        <translation>Nessun’altra copia rimasta uguale è stata trovata al suo posto. L’ultima copia di una foto resta sempre.</translation>
    </message>
    <message>
        <source>You can put it back from the Trash.</source>
        <translation>Puoi recuperarlo dal cestino.</translation>
    </message>
    <message>
        <source>Copies with work of yours that the kept one lacks stay too.</source>
        <translation>Restano anche le copie con un tuo lavoro che manca a quella tenuta.</translation>
    </message>
</context>
<context>
    <name>UsagePage</name>
    <message>
        <source>Welcome to Quirn</source>
        <translation>Benvenuto in Quirn</translation>
    </message>
    <message>
        <source>What will you use it for?</source>
        <translation>Per cosa lo userai?</translation>
    </message>
    <message>
        <source>Culling</source>
        <translation>Selezionare</translation>
    </message>
    <message>
        <source>Sort a folder of photos fast, then hand the keepers to Lightroom or another app.</source>
        <translation>Scegliere in fretta le foto di una cartella e passare le migliori a Lightroom o a un’altra app.</translation>
    </message>
    <message>
        <source>Culling and browsing</source>
        <translation>Selezionare e sfogliare</translation>
    </message>
    <message>
        <source>Also catalog your whole photo collection and browse it by date, people and topics.</source>
        <translation>Anche catalogare tutta la raccolta e sfogliarla per data, persone e argomenti.</translation>
    </message>
    <message>
        <source>Culling, browsing and editing</source>
        <translation>Selezionare, sfogliare e modificare</translation>
    </message>
    <message>
        <source>Also adjust light, colour and crop of your best photos, right in Quirn.</source>
        <translation>Anche regolare luce, colore e ritaglio delle foto migliori, in Quirn.</translation>
    </message>
    <message>
        <source>You can change this later in Settings.</source>
        <translation>Potrai cambiarlo nelle impostazioni.</translation>
    </message>
</context>
<context>
    <name>ViewBar</name>
    <message>
        <source>Right-click photos anywhere in the Library to add them.</source>
        <translation>Fai clic destro sulle foto ovunque nella libreria per aggiungerle.</translation>
    </message>
</context>
<context>
    <name>WhoIsThis</name>
    <message>
        <source>Who is this?</source>
        <translation>Chi è?</translation>
    </message>
    <message>
        <source>Who are these %1 faces?</source>
        <translation>Di chi sono questi %1 volti?</translation>
    </message>
    <message>
        <source>They become a person of their own, with this name.</source>
        <translation>Diventano una persona a sé, con questo nome.</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Nome</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annulla</translation>
    </message>
    <message>
        <source>Create</source>
        <translation>Crea</translation>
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
            <numerusform>%Ln foto</numerusform>
            <numerusform>%Ln foto</numerusform>
        </translation>
    </message>
    <message>
        <source>%1 of %2 photos selected</source>
        <translation>%1 foto su %2 selezionate</translation>
    </message>
    <message>
        <source>Auto Edit: %1 of %2 photos</source>
        <translation>Modifica automatica: %1 di %2 foto</translation>
    </message>
</context>
<context>
    <name>Words</name>
    <message>
        <source>blurry</source>
        <translation>sfocata</translation>
    </message>
    <message>
        <source>face out of focus</source>
        <translation>volto fuori fuoco</translation>
    </message>
    <message>
        <source>eyes closed</source>
        <translation>occhi chiusi</translation>
    </message>
    <message>
        <source>overexposed</source>
        <translation>sovraesposta</translation>
    </message>
    <message>
        <source>underexposed</source>
        <translation>sottoesposta</translation>
    </message>
    <message>
        <source>softer than similar shots</source>
        <translation>più morbida degli scatti simili</translation>
    </message>
    <message>
        <source>clearly beaten by a similar shot</source>
        <translation>chiaramente superata da uno scatto simile</translation>
    </message>
    <message>
        <source>low overall score</source>
        <translation>punteggio complessivo basso</translation>
    </message>
    <message>
        <source>no face visible, unlike similar shots</source>
        <translation>nessun volto visibile, a differenza degli scatti simili</translation>
    </message>
    <message>
        <source>Recommended extra keeper</source>
        <translation>Consigliata in più</translation>
    </message>
    <message>
        <source>Worthwhile burst alternative</source>
        <translation>Buona alternativa della raffica</translation>
    </message>
    <message>
        <source>Adds another clear face</source>
        <translation>Aggiunge un altro volto chiaro</translation>
    </message>
    <message>
        <source>Adds a different expression</source>
        <translation>Aggiunge un’altra espressione</translation>
    </message>
    <message>
        <source>Adds a different framing or viewpoint</source>
        <translation>Aggiunge un’altra inquadratura o un altro punto di vista</translation>
    </message>
    <message>
        <source>best of %1</source>
        <translation>migliore di %1</translation>
    </message>
    <message>
        <source>%1 and %2</source>
        <extracomment>The end of a list, such as &quot;Anna, Ben and Carla&quot;: %1 is all but the last</extracomment>
        <translation>%1 e %2</translation>
    </message>
</context>
<context>
    <name>WriteButton</name>
    <message>
        <source>Write</source>
        <translation>Scrivi</translation>
    </message>
    <message>
        <source>Up to Date</source>
        <translation>Aggiornato</translation>
    </message>
    <message>
        <source>Embed stars, labels, pick/reject keywords and rotations for Lightroom Classic. Photos marked with a dot in the grid.</source>
        <translation>Inserisce stelle, etichette, parole chiave e rotazioni per Lightroom Classic. Foto con un punto nella griglia.</translation>
    </message>
    <message>
        <source>Every file already has its stars, flags and rotation</source>
        <translation>Ogni file ha già stelle, contrassegni e rotazione</translation>
    </message>
    <message>
        <source>Stop</source>
        <translation>Ferma</translation>
    </message>
</context>
</TS>
