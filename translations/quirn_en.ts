<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en">
<context>
    <name>AccessNotice</name>
    <message numerus="yes">
        <source>Quirn can&apos;t open %n Library folder(s)</source>
        <translation>
            <numerusform>Quirn can&apos;t open %n Library folder</numerusform>
            <numerusform>Quirn can&apos;t open %n Library folders</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>AlbumPlanner</name>
    <message numerus="yes">
        <source>Only %Ln strong photo(s) match the brief: %1</source>
        <translation>
            <numerusform>Only %Ln strong photo matches the brief: %1</numerusform>
            <numerusform>Only %Ln strong photos match the brief: %1</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>the book has %Ln page(s) instead of %1.</source>
        <translation>
            <numerusform>the book has %Ln page instead of %1.</numerusform>
            <numerusform>the book has %Ln pages instead of %1.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln more good photo(s) wait in the album, unplaced: drag them in, or pick layouts with more photos.</source>
        <translation>
            <numerusform>%Ln more good photo waits in the album, unplaced: drag it in, or pick a layout with more photos.</numerusform>
            <numerusform>%Ln more good photos wait in the album, unplaced: drag them in, or pick layouts with more photos.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>AlbumRow</name>
    <message numerus="yes">
        <source>%1: %Ln photo(s). Right-click to open its book, rename or delete.</source>
        <translation>
            <numerusform>%1: %Ln photo. Right-click to open its book, rename or delete.</numerusform>
            <numerusform>%1: %Ln photos. Right-click to open its book, rename or delete.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>AnalysisStatus</name>
    <message numerus="yes">
        <source>Stop analyzing %1 and clear the queue (%n more folder(s))</source>
        <translation>
            <numerusform>Stop analyzing %1 and clear the queue (%n more folder)</numerusform>
            <numerusform>Stop analyzing %1 and clear the queue (%n more folders)</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) can&apos;t be read: %1</source>
        <translation>
            <numerusform>%Ln photo can&apos;t be read: %1</numerusform>
            <numerusform>%Ln photos can&apos;t be read: %1</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>AnalyzeButton</name>
    <message numerus="yes">
        <source>%Ln new photo(s)</source>
        <translation>
            <numerusform>%Ln new photo</numerusform>
            <numerusform>%Ln new photos</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s)</source>
        <translation>
            <numerusform>%Ln photo</numerusform>
            <numerusform>%Ln photos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>AskAutoEdit</name>
    <message numerus="yes">
        <source>Auto Edit %Ln photo(s)?</source>
        <translation>
            <numerusform>Auto Edit %Ln photo?</numerusform>
            <numerusform>Auto Edit %Ln photos?</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>BookHeader</name>
    <message numerus="yes">
        <source>%n photo(s)</source>
        <translation>
            <numerusform>%n photo</numerusform>
            <numerusform>%n photos</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n page(s) · %1 of %2 photos placed</source>
        <translation>
            <numerusform>%n page · %1 of %2 photos placed</numerusform>
            <numerusform>%n pages · %1 of %2 photos placed</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>BookModel</name>
    <message numerus="yes">
        <source>Auto-editing %Ln photo(s)…</source>
        <translation>
            <numerusform>Auto-editing %Ln photo…</numerusform>
            <numerusform>Auto-editing %Ln photos…</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Auto Edit applied to %Ln photo(s); %L1 couldn&apos;t be read (is their drive connected?).</source>
        <translation>
            <numerusform>Auto Edit applied to %Ln photo; %L1 couldn&apos;t be read (is their drive connected?).</numerusform>
            <numerusform>Auto Edit applied to %Ln photos; %L1 couldn&apos;t be read (is their drive connected?).</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Auto Edit applied to %Ln photo(s). Your own adjustments and crops stay.</source>
        <translation>
            <numerusform>Auto Edit applied to %Ln photo. Your own adjustments and crops stay.</numerusform>
            <numerusform>Auto Edit applied to %Ln photos. Your own adjustments and crops stay.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Auto Edit removed from %Ln photo(s).</source>
        <translation>
            <numerusform>Auto Edit removed from %Ln photo.</numerusform>
            <numerusform>Auto Edit removed from %Ln photos.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>BriefSheet</name>
    <message numerus="yes">
        <source>%Ln page(s)</source>
        <translation>
            <numerusform>%Ln page</numerusform>
            <numerusform>%Ln pages</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>About %Ln photo(s)</source>
        <translation>
            <numerusform>About %Ln photo</numerusform>
            <numerusform>About %Ln photos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>BurstPeople</name>
    <message numerus="yes">
        <source>%n frames have the subject visible, sharp and with open eyes: %1.</source>
        <translation>
            <numerusform>%n frames have the subject visible, sharp and with open eyes: %1.</numerusform>
            <numerusform>%n frames have the subject visible, sharp and with open eyes: %1.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n frames have everyone visible, sharp and with open eyes: %1.</source>
        <translation>
            <numerusform>%n frames have everyone visible, sharp and with open eyes: %1.</numerusform>
            <numerusform>%n frames have everyone visible, sharp and with open eyes: %1.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n more</source>
        <translation>
            <numerusform>%n more</numerusform>
            <numerusform>%n more</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>Catalog</name>
    <message numerus="yes">
        <source>Still looking for photos: %Ln found so far.</source>
        <translation>
            <numerusform>Still looking for photos: %Ln found so far.</numerusform>
            <numerusform>Still looking for photos: %Ln found so far.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>CatalogRootRow</name>
    <message numerus="yes">
        <source>%Ln photo(s)</source>
        <translation>
            <numerusform>%Ln photo</numerusform>
            <numerusform>%Ln photos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>DateTreeRows</name>
    <message numerus="yes">
        <source>%1: %Ln photo(s)</source>
        <translation>
            <numerusform>%1: %Ln photo</numerusform>
            <numerusform>%1: %Ln photos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>DecisionChanges</name>
    <message numerus="yes">
        <source>%Ln change(s) couldn&apos;t be stored and were taken back: %1</source>
        <translation>
            <numerusform>%Ln change couldn&apos;t be stored and was taken back: %1</numerusform>
            <numerusform>%Ln changes couldn&apos;t be stored and were taken back: %1</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>DetailArea</name>
    <message numerus="yes">
        <source>It holds %Ln photo(s).</source>
        <translation>
            <numerusform>It holds %Ln photo.</numerusform>
            <numerusform>It holds %Ln photos.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>DuplicateFinder</name>
    <message numerus="yes">
        <source>Comparing %Ln photo(s)…</source>
        <translation>
            <numerusform>Comparing %Ln photo…</numerusform>
            <numerusform>Comparing %Ln photos…</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Fingerprinting %Ln photo(s)…</source>
        <translation>
            <numerusform>Fingerprinting %Ln photo…</numerusform>
            <numerusform>Fingerprinting %Ln photos…</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>EditClipboard</name>
    <message numerus="yes">
        <source>Paste Edit to %Ln Photos</source>
        <translation>
            <numerusform>Paste Edit to %Ln Photos</numerusform>
            <numerusform>Paste Edit to %Ln Photos</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Paste to %Ln Similar Shots</source>
        <translation>
            <numerusform>Paste to %Ln Similar Shots</numerusform>
            <numerusform>Paste to %Ln Similar Shots</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Edit pasted to %Ln photo(s)</source>
        <translation>
            <numerusform>Edit pasted to %Ln photo</numerusform>
            <numerusform>Edit pasted to %Ln photos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>EngineRunner</name>
    <message numerus="yes">
        <source>Re-analyzing %Ln photo(s) with improved scoring</source>
        <translation>
            <numerusform>Re-analyzing %Ln photo with improved scoring</numerusform>
            <numerusform>Re-analyzing %Ln photos with improved scoring</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Analyzing %Ln photo(s)</source>
        <translation>
            <numerusform>Analyzing %Ln photo</numerusform>
            <numerusform>Analyzing %Ln photos</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) can&apos;t be read</source>
        <translation>
            <numerusform>%Ln photo can&apos;t be read</numerusform>
            <numerusform>%Ln photos can&apos;t be read</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>Explainer</name>
    <message numerus="yes">
        <source>%n point(s) ahead of the runner-up</source>
        <translation>
            <numerusform>%n point ahead of the runner-up</numerusform>
            <numerusform>%n points ahead of the runner-up</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Best of %n similar shots</source>
        <translation>
            <numerusform>Best of %n similar shots</numerusform>
            <numerusform>Best of %n similar shots</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n other shot(s) have someone blinking</source>
        <translation>
            <numerusform>%n other shot has someone blinking</numerusform>
            <numerusform>%n other shots have someone blinking</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n other shot(s) are out of focus or softer</source>
        <translation>
            <numerusform>%n other shot is out of focus or softer</numerusform>
            <numerusform>%n other shots are out of focus or softer</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>ExportSheet</name>
    <message numerus="yes">
        <source>%1: %n page(s), each %2 × %3 pt (trim %4 × %5 pt, 9 pt bleed on the top, bottom and outside edges). Photos at up to 300 dpi, with your rotation and edits.</source>
        <translation>
            <numerusform>%1: %n page, each %2 × %3 pt (trim %4 × %5 pt, 9 pt bleed on the top, bottom and outside edges). Photos at up to 300 dpi, with your rotation and edits.</numerusform>
            <numerusform>%1: %n pages, each %2 × %3 pt (trim %4 × %5 pt, 9 pt bleed on the top, bottom and outside edges). Photos at up to 300 dpi, with your rotation and edits.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>In Blurb&apos;s calculator, pick this size, the cover type, paper and %n page(s), in points: copy the cover&apos;s final PDF size and the spine width.</source>
        <translation>
            <numerusform>In Blurb&apos;s calculator, pick this size, the cover type, paper and %n page, in points: copy the cover&apos;s final PDF size and the spine width.</numerusform>
            <numerusform>In Blurb&apos;s calculator, pick this size, the cover type, paper and %n pages, in points: copy the cover&apos;s final PDF size and the spine width.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FileComparison</name>
    <message numerus="yes">
        <source>Reading metadata from %Ln file(s)…</source>
        <translation>
            <numerusform>Reading metadata from %Ln file…</numerusform>
            <numerusform>Reading metadata from %Ln files…</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Update %Ln photo(s) from their files?</source>
        <translation>
            <numerusform>Update %Ln photo from its file?</numerusform>
            <numerusform>Update %Ln photos from their files?</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FileImport</name>
    <message numerus="yes">
        <source>Imported stars and flags of %Ln photo(s) from the files</source>
        <translation>
            <numerusform>Imported the stars and flag of %Ln photo from its file</numerusform>
            <numerusform>Imported stars and flags of %Ln photos from the files</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FileOutput</name>
    <message numerus="yes">
        <source>Stopped: %Ln file(s) weren&apos;t looked at.</source>
        <translation>
            <numerusform>Stopped: %Ln file wasn&apos;t looked at.</numerusform>
            <numerusform>Stopped: %Ln files weren&apos;t looked at.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln file(s) could not be written:</source>
        <translation>
            <numerusform>%Ln file could not be written:</numerusform>
            <numerusform>%Ln files could not be written:</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) are still to be measured for their Auto Edit. Their files don&apos;t have their edits yet: write again later.</source>
        <translation>
            <numerusform>%Ln photo is still to be measured for its Auto Edit. Its file doesn&apos;t have its edit yet: write again later.</numerusform>
            <numerusform>%Ln photos are still to be measured for their Auto Edit. Their files don&apos;t have their edits yet: write again later.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FileTransfers</name>
    <message numerus="yes">
        <source>Move %Ln rejected photo(s) to “_Rejected”?</source>
        <translation>
            <numerusform>Move %Ln rejected photo to “_Rejected”?</numerusform>
            <numerusform>Move %Ln rejected photos to “_Rejected”?</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Copy %Ln Pick(s) Here</source>
        <translation>
            <numerusform>Copy %Ln Pick Here</numerusform>
            <numerusform>Copy %Ln Picks Here</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) moved to “_Rejected”</source>
        <translation>
            <numerusform>%Ln photo moved to “_Rejected”</numerusform>
            <numerusform>%Ln photos moved to “_Rejected”</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) could not be moved</source>
        <translation>
            <numerusform>%Ln photo could not be moved</numerusform>
            <numerusform>%Ln photos could not be moved</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) copied</source>
        <translation>
            <numerusform>%Ln photo copied</numerusform>
            <numerusform>%Ln photos copied</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) could not be copied</source>
        <translation>
            <numerusform>%Ln photo could not be copied</numerusform>
            <numerusform>%Ln photos could not be copied</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FilterRow</name>
    <message numerus="yes">
        <source>%n star(s)</source>
        <translation>
            <numerusform>%n star</numerusform>
            <numerusform>%n stars</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FlowHeading</name>
    <message numerus="yes">
        <source>%Ln photo(s)</source>
        <translation>
            <numerusform>%Ln photo</numerusform>
            <numerusform>%Ln photos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FolderEmptyState</name>
    <message numerus="yes">
        <source>Its subfolders hold %Ln photo(s).</source>
        <translation>
            <numerusform>Its subfolders hold %Ln photo.</numerusform>
            <numerusform>Its subfolders hold %Ln photos.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Its %Ln photo(s) lie on drives that aren&apos;t connected.</source>
        <translation>
            <numerusform>Its photo lies on a drive that isn&apos;t connected.</numerusform>
            <numerusform>Its %Ln photos lie on drives that aren&apos;t connected.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Its %Ln photo(s) lie in folders that were moved or renamed.</source>
        <translation>
            <numerusform>Its photo lies in a folder that was moved or renamed.</numerusform>
            <numerusform>Its %Ln photos lie in folders that were moved or renamed.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Its %Ln photo(s) aren&apos;t in the Library any more: add their folder again.</source>
        <translation>
            <numerusform>Its photo isn&apos;t in the Library any more: add its folder again.</numerusform>
            <numerusform>Its %Ln photos aren&apos;t in the Library any more: add their folder again.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FolderTreeRows</name>
    <message numerus="yes">
        <source>%Ln photo(s), %1</source>
        <translation>
            <numerusform>%Ln photo, %1</numerusform>
            <numerusform>%Ln photos, %1</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>LibraryAlbums</name>
    <message numerus="yes">
        <source>%Ln photo(s) aren&apos;t in the Library yet: add their folder first</source>
        <translation>
            <numerusform>%Ln photo isn&apos;t in the Library yet: add its folder first</numerusform>
            <numerusform>%Ln photos aren&apos;t in the Library yet: add their folder first</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Added %Ln photo(s) to “%1”</source>
        <translation>
            <numerusform>Added %Ln photo to “%1”</numerusform>
            <numerusform>Added %Ln photos to “%1”</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>MovedPhotos</name>
    <message numerus="yes">
        <source>%Ln moved photo(s) kept their analysis and ratings</source>
        <translation>
            <numerusform>%Ln moved photo kept its analysis and ratings</numerusform>
            <numerusform>%Ln moved photos kept their analysis and ratings</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>NamePerson</name>
    <message numerus="yes">
        <source>%Ln photo(s) in the Library</source>
        <translation>
            <numerusform>%Ln photo in the Library</numerusform>
            <numerusform>%Ln photos in the Library</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>PeopleCorrections</name>
    <message numerus="yes">
        <source>%Ln more photo(s) looked like %1: moved too</source>
        <translation>
            <numerusform>%Ln more photo looked like %1: moved too</numerusform>
            <numerusform>%Ln more photos looked like %1: moved too</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) moved to %1</source>
        <translation>
            <numerusform>%Ln photo moved to %1</numerusform>
            <numerusform>%Ln photos moved to %1</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>PeopleList</name>
    <message numerus="yes">
        <source>%Ln Hidden</source>
        <translation>
            <numerusform>%Ln Hidden</numerusform>
            <numerusform>%Ln Hidden</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>PeopleNote</name>
    <message numerus="yes">
        <source>Review %Ln More That May Be %1…</source>
        <translation>
            <numerusform>Review %Ln More That May Be %1…</numerusform>
            <numerusform>Review %Ln More That May Be %1…</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>PeopleRows</name>
    <message numerus="yes">
        <source>Faces you said aren&apos;t worth recognizing (blurry, strangers in the background): %Ln photo(s). New faces never join them.</source>
        <translation>
            <numerusform>Faces you said aren&apos;t worth recognizing (blurry, strangers in the background): %Ln photo. New faces never join them.</numerusform>
            <numerusform>Faces you said aren&apos;t worth recognizing (blurry, strangers in the background): %Ln photos. New faces never join them.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%1: %Ln photo(s). Right-click to name, merge or hide.</source>
        <translation>
            <numerusform>%1: %Ln photo. Right-click to name, merge or hide.</numerusform>
            <numerusform>%1: %Ln photos. Right-click to name, merge or hide.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>PersonChip</name>
    <message numerus="yes">
        <source>%1: %Ln photo(s)</source>
        <translation>
            <numerusform>%1: %Ln photo</numerusform>
            <numerusform>%1: %Ln photos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>PersonChoices</name>
    <message numerus="yes">
        <source>%1 (%Ln photo(s))</source>
        <translation>
            <numerusform>%1 (%Ln photo)</numerusform>
            <numerusform>%1 (%Ln photos)</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>PhotoVerdict</name>
    <message numerus="yes">
        <source>%Ln photo(s) to analyze · %1</source>
        <translation>
            <numerusform>%Ln photo to analyze · %1</numerusform>
            <numerusform>%Ln photos to analyze · %1</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>ReviewButton</name>
    <message numerus="yes">
        <source>Guided Review: %n rating(s) Quirn is unsure about, one question at a time</source>
        <translation>
            <numerusform>Guided Review: %n rating Quirn is unsure about, one question at a time</numerusform>
            <numerusform>Guided Review: %n ratings Quirn is unsure about, one question at a time</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>ReviewCourse</name>
    <message numerus="yes">
        <source>%n question(s) to go</source>
        <translation>
            <numerusform>%n question to go</numerusform>
            <numerusform>%n questions to go</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>ReviewQuestions</name>
    <message numerus="yes">
        <source>The top two shots are only %n point(s) apart.</source>
        <translation>
            <numerusform>The top two shots are only %n point apart.</numerusform>
            <numerusform>The top two shots are only %n points apart.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>StarBar</name>
    <message numerus="yes">
        <source>%n star(s)</source>
        <translation>
            <numerusform>%n star</numerusform>
            <numerusform>%n stars</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>StarRow</name>
    <message numerus="yes">
        <source>%n star(s) suggested</source>
        <translation>
            <numerusform>%n star suggested</numerusform>
            <numerusform>%n stars suggested</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n star(s)</source>
        <translation>
            <numerusform>%n star</numerusform>
            <numerusform>%n stars</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>Suggestions</name>
    <message numerus="yes">
        <source>Suggested stars for %Ln photo(s)</source>
        <translation>
            <numerusform>Suggested stars for %Ln photo</numerusform>
            <numerusform>Suggested stars for %Ln photos</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Confirmed the suggested stars of %Ln photo(s)</source>
        <translation>
            <numerusform>Confirmed the suggested stars of %Ln photo</numerusform>
            <numerusform>Confirmed the suggested stars of %Ln photos</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) are back to Quirn&apos;s suggested stars</source>
        <translation>
            <numerusform>%Ln photo is back to Quirn&apos;s suggested stars</numerusform>
            <numerusform>%Ln photos are back to Quirn&apos;s suggested stars</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>TopicRows</name>
    <message numerus="yes">
        <source>%1: %Ln photo(s)</source>
        <translation>
            <numerusform>%1: %Ln photo</numerusform>
            <numerusform>%1: %Ln photos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>TrashQuestions</name>
    <message numerus="yes">
        <source>%n file(s) couldn&apos;t be moved to the Trash</source>
        <translation>
            <numerusform>%n file couldn&apos;t be moved to the Trash</numerusform>
            <numerusform>%n files couldn&apos;t be moved to the Trash</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>WindowTitle</name>
    <message numerus="yes">
        <source>%Ln photo(s)</source>
        <translation>
            <numerusform>%Ln photo</numerusform>
            <numerusform>%Ln photos</numerusform>
        </translation>
    </message>
</context>
</TS>
