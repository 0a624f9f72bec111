<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en">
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
        <source>%n photo(s) can&apos;t be read: %1</source>
        <translation>
            <numerusform>%n photo can&apos;t be read: %1</numerusform>
            <numerusform>%n photos can&apos;t be read: %1</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>AnalyzeButton</name>
    <message numerus="yes">
        <source>%n new photo(s)</source>
        <translation>
            <numerusform>%n new photo</numerusform>
            <numerusform>%n new photos</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n photo(s)</source>
        <translation>
            <numerusform>%n photo</numerusform>
            <numerusform>%n photos</numerusform>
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
    <name>Decisions</name>
    <message numerus="yes">
        <source>%n change(s) couldn&apos;t be stored and were taken back: %1</source>
        <translation>
            <numerusform>%n change couldn&apos;t be stored and was taken back: %1</numerusform>
            <numerusform>%n changes couldn&apos;t be stored and were taken back: %1</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>EngineRunner</name>
    <message numerus="yes">
        <source>Re-analyzing %n photo(s) with improved scoring</source>
        <translation>
            <numerusform>Re-analyzing %n photo with improved scoring</numerusform>
            <numerusform>Re-analyzing %n photos with improved scoring</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Analyzing %n photo(s)</source>
        <translation>
            <numerusform>Analyzing %n photo</numerusform>
            <numerusform>Analyzing %n photos</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n photo(s) can&apos;t be read</source>
        <translation>
            <numerusform>%n photo can&apos;t be read</numerusform>
            <numerusform>%n photos can&apos;t be read</numerusform>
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
    <name>FileImport</name>
    <message numerus="yes">
        <source>Imported stars and flags of %n photo(s) from the files</source>
        <translation>
            <numerusform>Imported stars and flags of %n photo from the files</numerusform>
            <numerusform>Imported stars and flags of %n photos from the files</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Reading metadata from %n file(s)…</source>
        <translation>
            <numerusform>Reading metadata from %n file…</numerusform>
            <numerusform>Reading metadata from %n files…</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Update %n photo(s) from their files?</source>
        <translation>
            <numerusform>Update %n photo from its file?</numerusform>
            <numerusform>Update %n photos from their files?</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FileOutput</name>
    <message numerus="yes">
        <source>Stopped: %n file(s) weren&apos;t looked at.</source>
        <translation>
            <numerusform>Stopped: %n file wasn&apos;t looked at.</numerusform>
            <numerusform>Stopped: %n files weren&apos;t looked at.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n file(s) could not be written:</source>
        <translation>
            <numerusform>%n file could not be written:</numerusform>
            <numerusform>%n files could not be written:</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FileTransfers</name>
    <message numerus="yes">
        <source>Move %n rejected photo(s) to “_Rejected”?</source>
        <translation>
            <numerusform>Move %n rejected photo to “_Rejected”?</numerusform>
            <numerusform>Move %n rejected photos to “_Rejected”?</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Copy %n Pick(s) Here</source>
        <translation>
            <numerusform>Copy %n Pick Here</numerusform>
            <numerusform>Copy %n Picks Here</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n photo(s) moved to “_Rejected”</source>
        <translation>
            <numerusform>%n photo moved to “_Rejected”</numerusform>
            <numerusform>%n photos moved to “_Rejected”</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n photo(s) could not be moved</source>
        <translation>
            <numerusform>%n photo could not be moved</numerusform>
            <numerusform>%n photos could not be moved</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n photo(s) copied</source>
        <translation>
            <numerusform>%n photo copied</numerusform>
            <numerusform>%n photos copied</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n photo(s) could not be copied</source>
        <translation>
            <numerusform>%n photo could not be copied</numerusform>
            <numerusform>%n photos could not be copied</numerusform>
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
        <source>%n photo(s)</source>
        <translation>
            <numerusform>%n photo</numerusform>
            <numerusform>%n photos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>PeopleCorrections</name>
    <message numerus="yes">
        <source>%n more photo(s) looked like %1: moved too</source>
        <translation>
            <numerusform>%n more photo looked like %1: moved too</numerusform>
            <numerusform>%n more photos looked like %1: moved too</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n photo(s) moved to %1</source>
        <translation>
            <numerusform>%n photo moved to %1</numerusform>
            <numerusform>%n photos moved to %1</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>PhotoVerdict</name>
    <message numerus="yes">
        <source>%n photo(s) to analyze · %1</source>
        <translation>
            <numerusform>%n photo to analyze · %1</numerusform>
            <numerusform>%n photos to analyze · %1</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>Rescan</name>
    <message numerus="yes">
        <source>%n moved photo(s) kept their analysis and ratings</source>
        <translation>
            <numerusform>%n moved photo kept its analysis and rating</numerusform>
            <numerusform>%n moved photos kept their analysis and ratings</numerusform>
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
        <source>Suggested stars for %n photo(s)</source>
        <translation>
            <numerusform>Suggested stars for %n photo</numerusform>
            <numerusform>Suggested stars for %n photos</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Confirmed the suggested stars of %n photo(s)</source>
        <translation>
            <numerusform>Confirmed the suggested stars of %n photo</numerusform>
            <numerusform>Confirmed the suggested stars of %n photos</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n photo(s) are back to Quirn&apos;s suggested stars</source>
        <translation>
            <numerusform>%n photo is back to Quirn&apos;s suggested stars</numerusform>
            <numerusform>%n photos are back to Quirn&apos;s suggested stars</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>WindowTitle</name>
    <message numerus="yes">
        <source>%n photo(s)</source>
        <translation>
            <numerusform>%n photo</numerusform>
            <numerusform>%n photos</numerusform>
        </translation>
    </message>
</context>
</TS>
