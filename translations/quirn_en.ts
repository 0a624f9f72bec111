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
    <name>Decisions</name>
    <message numerus="yes">
        <source>%n change(s) couldn&apos;t be stored and were taken back: %1</source>
        <translation>
            <numerusform>%n change couldn&apos;t be stored and were taken back: %1</numerusform>
            <numerusform>%n changes couldn&apos;t be stored and were taken back: %1</numerusform>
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
    <name>Rescan</name>
    <message numerus="yes">
        <source>%n moved photo(s) kept their analysis and ratings</source>
        <translation>
            <numerusform>%n moved photo kept their analysis and ratings</numerusform>
            <numerusform>%n moved photos kept their analysis and ratings</numerusform>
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
            <numerusform>%n photo are back to Quirn&apos;s suggested stars</numerusform>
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
