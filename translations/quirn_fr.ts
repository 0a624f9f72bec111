<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="fr">
<context>
    <name>AnalysisStatus</name>
    <message>
        <source>Stop</source>
        <translation type="unfinished"></translation>
    </message>
    <message numerus="yes">
        <source>Stop analyzing %1 and clear the queue (%n more folder(s))</source>
        <translation type="unfinished">
            <numerusform></numerusform>
            <numerusform></numerusform>
        </translation>
    </message>
    <message>
        <source>Stop analyzing %1</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1%</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1: %2</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Then %1</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>AnalyzeButton</name>
    <message>
        <source>Queued: analyzed after the folders before it, while you keep browsing</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Photos added to the folder or changed since the last analysis</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Analyze this folder&apos;s photos</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Analyze</source>
        <translation type="unfinished"></translation>
    </message>
    <message numerus="yes">
        <source>%n new photo(s)</source>
        <translation type="unfinished">
            <numerusform></numerusform>
            <numerusform></numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n photo(s)</source>
        <translation type="unfinished">
            <numerusform></numerusform>
            <numerusform></numerusform>
        </translation>
    </message>
</context>
<context>
    <name>AppMenus</name>
    <message>
        <source>&amp;File</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>&amp;Edit</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>&amp;View</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>&amp;Cull</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>&amp;Help</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>AskDialog</name>
    <message>
        <source>Don&apos;t ask again</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>BurstPeople</name>
    <message>
        <source>not visible</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>blinking</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>eyes half-closed</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>out of focus</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>a bit soft</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>#%1</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>the subject</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>person %1</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%n frames have the subject visible, sharp and with open eyes: %1.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%n frames have everyone visible, sharp and with open eyes: %1.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1 is the only frame with the subject visible, sharp and with open eyes.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1 is the only frame with everyone visible, sharp and with open eyes.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1: %2</source>
        <extracomment>A person and what is wrong with it, such as &quot;person 2: blinking&quot;</extracomment>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%n more</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>No frame has the subject good. %1 has the fewest problems: %2.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>No frame has everyone good. %1 has the fewest problems: %2.</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>CategoryBadge</name>
    <message>
        <source>Best photo of its group</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Commands</name>
    <message>
        <source>Add Folder to Library…</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Import Folder…</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Settings…</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Quit</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Undo %1</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Undo</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Redo %1</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Redo</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Show Suggestions</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Analyze New Photos</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Re-analyze Everything</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Clear All Flags</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Rotate Left</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Rotate Right</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Guided Review…</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Confirm Suggested Ratings (%1)</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Reset to Suggested Ratings (%1)</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Write to Files for Lightroom…</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Read Metadata from Files…</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Copy Picks to Folder…</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Move Rejects to _Rejected…</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Keyboard Shortcuts</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Welcome to Quirn…</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>DateFlow</name>
    <message>
        <source>Undated</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Decisions</name>
    <message>
        <source>Unflag</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Pick</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Reject</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Rating</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Clear Rating</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Clear All Flags</source>
        <translation type="unfinished"></translation>
    </message>
    <message numerus="yes">
        <source>%n change(s) couldn&apos;t be stored and were taken back: %1</source>
        <translation type="unfinished">
            <numerusform></numerusform>
            <numerusform></numerusform>
        </translation>
    </message>
</context>
<context>
    <name>DetailArea</name>
    <message>
        <source>Add a folder of photos to start culling</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Photos are analyzed on this computer. Nothing is uploaded.</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>EngineRunner</name>
    <message>
        <source>Photos can&apos;t be analyzed yet</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Explainer</name>
    <message>
        <source>Sharpest shot in this group</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>it&apos;s sharp</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>the focus is a bit soft</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>sharper focus</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Most open eyes</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>everyone&apos;s eyes are open</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>someone&apos;s eyes are half-closed</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>more open eyes</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Strongest composition and light</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>its composition and light rank among the best of this folder</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>its composition and light rate in the lower half of this folder</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>a more pleasing composition</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Biggest smiles</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>people are smiling</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>there are few smiles</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>bigger smiles</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Best exposure</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>it&apos;s well exposed</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>the exposure is off</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>better exposure</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Closest match to your usual picks</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>it looks like the photos you usually pick</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>it&apos;s less like the photos you usually pick</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>a look closer to the photos you usually pick</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>the photo is blurry</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>the main subject&apos;s face is out of focus</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>someone has their eyes closed</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>it&apos;s overexposed</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>it&apos;s underexposed</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>it&apos;s noticeably softer than the similar shots</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>a similar shot is clearly better</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>it scores low overall on sharpness, expression and composition</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>no face is visible, while a similar shot shows one clearly</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>FaceLevels</name>
    <message>
        <source>Unreadable</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Open</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Half</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Closed</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Too small</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Sharp</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Soft</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Blurry</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Filter</name>
    <message>
        <source>All Photos</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Best</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Maybe</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Worst</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Unconfirmed Ratings</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Picked</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Unflagged</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Unrated</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>FlowPage</name>
    <message>
        <source>Analyze</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Open a folder: Quirn scores every photo on this computer (sharpness, eyes, smiles, composition) and suggests stars.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Review</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Guided Review asks only about the ratings Quirn is unsure of: confirm or change them in a few minutes.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Finish</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Edit the best ones right in Quirn, or write your ratings into the files for Lightroom or another app.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Hand over</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Write your ratings and picks into the files, for Lightroom or another app, or copy the picks to a folder.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>How Quirn works</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>FolderChooser</name>
    <message>
        <source>Choose a Folder</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Enclosing Folder</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Folder</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>FolderDatabase</name>
    <message>
        <source>The folder can&apos;t be found.</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>InterfaceLocale</name>
    <message>
        <source>en</source>
        <extracomment>The code of this translation&apos;s language, such as &quot;de&quot;.</extracomment>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>KeyCap</name>
    <message>
        <source>Shortcut %1</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>KeyHelp</name>
    <message>
        <source>Browse</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>move between photos</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Return</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>open the photo / back to the grid</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>filter menu (↑ ↓, Return)</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>one photo per group</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Esc</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>leave zoom, then the view</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Decide</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>pick / reject / clear flag</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>stars and next · clear stars</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>accept the suggested stars and next</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>rotate left · right</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>undo · redo</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Look closer</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Space / Z</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>zoom to 100% on faces</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Tab / ⇧Tab</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>next / previous face</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>outline faces (photo view)</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Folder</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>show / hide suggestions</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>write to files for Lightroom</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>open folder · analyze</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Keyboard Shortcuts</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>LibraryTree</name>
    <message>
        <source>Library</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Folders</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Loading</name>
    <message>
        <source>Import</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Import the subfolders of “%1” too?</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>With them, every subfolder joins the Library and is analyzed. You can remove any of them later from the Library (right-click).</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Import All Subfolders</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Only This Folder</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Subfolders show once this folder is in the Library (indexing…)</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>MetadataWriter</name>
    <message>
        <source>unreadable</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>its metadata is damaged and stays as it is</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Note</name>
    <message>
        <source>Undo</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Close</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>OfflineNote</name>
    <message>
        <source>Drive not connected</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Showing the Library&apos;s previews. Connect the drive to rate, flag or analyze these photos.</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Onboarding</name>
    <message>
        <source>Back</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Continue</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Later</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Cull your first folder</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Choose a folder of photos (JPEG, HEIC or RAW). Quirn analyzes it on this computer; nothing is uploaded, and your files are only changed when you write your ratings into them.</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>PeopleCorrections</name>
    <message>
        <source>the new person</source>
        <translation type="unfinished"></translation>
    </message>
    <message numerus="yes">
        <source>%n more photo(s) looked like %1: moved too</source>
        <translation type="unfinished">
            <numerusform></numerusform>
            <numerusform></numerusform>
        </translation>
    </message>
    <message>
        <source>No other photos were sure to be %1</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>No other photos looked enough like %1</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Answers saved</source>
        <translation type="unfinished"></translation>
    </message>
    <message numerus="yes">
        <source>%n photo(s) moved to %1</source>
        <translation type="unfinished">
            <numerusform></numerusform>
            <numerusform></numerusform>
        </translation>
    </message>
</context>
<context>
    <name>PhotoInfo</name>
    <message>
        <source>Flash</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>PhotoTile</name>
    <message>
        <source>Best photo of its group</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Unsaved edits</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Suggested by Quirn. Press V to accept, or 1–5 to set your own.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Moved to %1</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Moved to %1. Open the person again to see their photos without it.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Waiting to be analyzed</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Being analyzed</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Analyzed; scores appear when the folder is done</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Pill</name>
    <message>
        <source>Show all photos</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Prompts</name>
    <message>
        <source>OK</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Choose a Folder</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Rescan</name>
    <message numerus="yes">
        <source>%n moved photo(s) kept their analysis and ratings</source>
        <translation type="unfinished">
            <numerusform></numerusform>
            <numerusform></numerusform>
        </translation>
    </message>
</context>
<context>
    <name>ReviewStep</name>
    <message>
        <source>Uncertain photos</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Close calls</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Borderline rejects</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>SearchField</name>
    <message>
        <source>Search</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Clear</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>SettingsWindow</name>
    <message>
        <source>Settings</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Language</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Quirn shows the new language after a restart.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Restart Quirn</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Photo background</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Behind the photos in every view. Dark grey shows brightness and contrast more faithfully; black is more immersive.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Dark grey</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Black</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Analyze new photos automatically</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Photos added to the open folder are analyzed as soon as they finish copying. When off, the toolbar shows “Analyze” instead.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Show suggestions</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Every analyzed photo gets suggested stars from its scores, and they follow the scores until you confirm them (V) or set your own. Picks and rejects that only follow them are outlined too. Off: both are hidden in the grid and the photo view. Also in the View menu (%1).</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Sidebar</name>
    <message>
        <source>Choose a folder: it joins the Library, with its subfolders if you like, and is analyzed</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Keyboard shortcuts</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Settings</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>StatusNotes</name>
    <message>
        <source>Drive not connected: connect it to rate, flag or analyze these photos</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Suggestions</name>
    <message numerus="yes">
        <source>Suggested stars for %n photo(s)</source>
        <translation type="unfinished">
            <numerusform></numerusform>
            <numerusform></numerusform>
        </translation>
    </message>
    <message>
        <source>Accept Rating</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Confirm Suggested Ratings</source>
        <translation type="unfinished"></translation>
    </message>
    <message numerus="yes">
        <source>Confirmed the suggested stars of %n photo(s)</source>
        <translation type="unfinished">
            <numerusform></numerusform>
            <numerusform></numerusform>
        </translation>
    </message>
    <message>
        <source>Reset Suggestions</source>
        <translation type="unfinished"></translation>
    </message>
    <message numerus="yes">
        <source>%n photo(s) are back to Quirn&apos;s suggested stars</source>
        <translation type="unfinished">
            <numerusform></numerusform>
            <numerusform></numerusform>
        </translation>
    </message>
</context>
<context>
    <name>Toolbar</name>
    <message>
        <source>Undo</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Nothing to undo</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Redo</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Nothing to redo</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>UsagePage</name>
    <message>
        <source>Welcome to Quirn</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>What will you use it for?</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Culling</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Sort a folder of photos fast, then hand the keepers to Lightroom or another app.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Culling and browsing</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Also catalog your whole photo collection and browse it by date, people and topics.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Culling, browsing and editing</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Also adjust light, colour and crop of your best photos, right in Quirn.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>You can change this later in Settings.</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>ViewBar</name>
    <message>
        <source>Grid</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Grid (Return from the photo)</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Photo</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>One photo (Return)</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Show Faces</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Outline detected faces with their eyes and smile values</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Filmstrip</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Show or hide the strip of photos under the photo</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>WindowTitle</name>
    <message>
        <source>Quirn</source>
        <translation type="unfinished"></translation>
    </message>
    <message numerus="yes">
        <source>%n photo(s)</source>
        <translation type="unfinished">
            <numerusform></numerusform>
            <numerusform></numerusform>
        </translation>
    </message>
</context>
<context>
    <name>Words</name>
    <message>
        <source>blurry</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>face out of focus</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>eyes closed</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>overexposed</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>underexposed</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>softer than similar shots</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>clearly beaten by a similar shot</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>low overall score</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>no face visible, unlike similar shots</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Recommended extra keeper</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Worthwhile burst alternative</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Adds another clear face</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Adds a different expression</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Adds a different framing or viewpoint</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>best of %1</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1 and %2</source>
        <extracomment>The end of a list, such as &quot;Anna, Ben and Carla&quot;: %1 is all but the last</extracomment>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>WriteButton</name>
    <message>
        <source>Write</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Up to Date</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Embed stars, labels, pick/reject keywords and rotations for Lightroom Classic. Photos marked with a dot in the grid.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Every file already has its stars, flags and rotation</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Writing metadata…</source>
        <translation type="unfinished"></translation>
    </message>
</context>
</TS>
