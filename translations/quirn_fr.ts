<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="fr">
<context>
    <name>AccessHelp</name>
    <message>
        <source>“%1” can&apos;t be opened</source>
        <translation>Impossible d’ouvrir «&#xa0;%1&#xa0;»</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message>
        <source>“%1” isn&apos;t there: it was moved, renamed or deleted, or its drive isn&apos;t connected.</source>
        <translation>«&#xa0;%1&#xa0;» est introuvable&#xa0;: il a été déplacé, renommé ou supprimé, ou son disque n’est pas connecté.</translation>
    </message>
    <message>
        <source>“%1” is yours, but its permissions keep you from reading it.</source>
        <translation>«&#xa0;%1&#xa0;» vous appartient, mais ses droits vous empêchent de le lire.</translation>
    </message>
    <message>
        <source>“%1” belongs to %2, and you have no right to read it.</source>
        <translation>«&#xa0;%1&#xa0;» appartient à %2, et vous n’avez pas le droit de le lire.</translation>
    </message>
    <message>
        <source>“%1” can&apos;t be read: %2</source>
        <translation>«&#xa0;%1&#xa0;» ne peut pas être lu&#xa0;: %2</translation>
    </message>
    <message>
        <source>Quirn can add the right to read it; nothing else changes.</source>
        <translation>Quirn peut ajouter le droit de lecture&#x202f;; rien d’autre ne change.</translation>
    </message>
    <message>
        <source>Give Access</source>
        <translation>Donner l’accès</translation>
    </message>
    <message>
        <source>Whoever administers this computer can allow it in a terminal:</source>
        <translation>La personne qui administre cet ordinateur peut l’autoriser dans un terminal&#xa0;:</translation>
    </message>
    <message>
        <source>Copy Command</source>
        <translation>Copier la commande</translation>
    </message>
</context>
<context>
    <name>AccessNotice</name>
    <message numerus="yes">
        <source>Quirn can&apos;t open %n Library folder(s)</source>
        <translation>
            <numerusform>Quirn ne peut pas ouvrir %n dossier de la photothèque</numerusform>
            <numerusform>Quirn ne peut pas ouvrir %n dossiers de la photothèque</numerusform>
        </translation>
    </message>
    <message>
        <source>Give Access…</source>
        <translation>Donner l’accès…</translation>
    </message>
    <message>
        <source>Its photos and decisions are kept. Quirn shows which right is missing.</source>
        <translation>Ses photos et décisions sont conservées. Quirn indique quel droit manque.</translation>
    </message>
</context>
<context>
    <name>Adjustment</name>
    <message>
        <source>Exposure</source>
        <translation>Exposition</translation>
    </message>
    <message>
        <source>Contrast</source>
        <translation>Contraste</translation>
    </message>
    <message>
        <source>Highlights</source>
        <translation>Hautes lumières</translation>
    </message>
    <message>
        <source>Shadows</source>
        <translation>Ombres</translation>
    </message>
    <message>
        <source>Whites</source>
        <translation>Blancs</translation>
    </message>
    <message>
        <source>Blacks</source>
        <translation>Noirs</translation>
    </message>
    <message>
        <source>Temp</source>
        <translation>Température</translation>
    </message>
    <message>
        <source>Tint</source>
        <translation>Teinte</translation>
    </message>
    <message>
        <source>Vibrance</source>
        <translation>Vibrance</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>Saturation</translation>
    </message>
    <message>
        <source>Texture</source>
        <translation>Texture</translation>
    </message>
    <message>
        <source>Clarity</source>
        <translation>Clarté</translation>
    </message>
    <message>
        <source>Dehaze</source>
        <translation>Correction du voile</translation>
    </message>
</context>
<context>
    <name>AlbumBar</name>
    <message>
        <source>Auto Edit All…</source>
        <translation>Tout retoucher automatiquement…</translation>
    </message>
    <message>
        <source>Auto Edit every photo of the album, as the Edit panel&apos;s Auto does for one</source>
        <translation>Retouche automatiquement chaque photo de l’album, comme Auto le fait pour une seule dans le panneau Retouche</translation>
    </message>
    <message>
        <source>Open Book</source>
        <translation>Ouvrir le livre</translation>
    </message>
    <message>
        <source>Lay out the album as a photo book, and export it for Blurb</source>
        <translation>Mettre l’album en page comme livre photo et l’exporter pour Blurb</translation>
    </message>
</context>
<context>
    <name>AlbumMenu</name>
    <message>
        <source>Add to Album</source>
        <translation>Ajouter à l’album</translation>
    </message>
    <message>
        <source>New Album</source>
        <translation>Nouvel album</translation>
    </message>
</context>
<context>
    <name>AlbumPlanner</name>
    <message numerus="yes">
        <source>Only %Ln strong photo(s) match the brief: %1</source>
        <translation>
            <numerusform>Seule %Ln bonne photo correspond à la description&#xa0;: %1</numerusform>
            <numerusform>Seules %Ln bonnes photos correspondent à la description&#xa0;: %1</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>the book has %Ln page(s) instead of %1.</source>
        <translation>
            <numerusform>le livre a %Ln page au lieu de %1.</numerusform>
            <numerusform>le livre a %Ln pages au lieu de %1.</numerusform>
        </translation>
    </message>
    <message>
        <source>Blurb prints photo books of %1 pages or more: add photos or pages before ordering.</source>
        <translation>Blurb imprime des livres photo à partir de %1 pages&#xa0;: ajoutez des photos ou des pages avant de commander.</translation>
    </message>
    <message numerus="yes">
        <source>%Ln more good photo(s) wait in the album, unplaced: drag them in, or pick layouts with more photos.</source>
        <translation>
            <numerusform>%Ln autre bonne photo attend une place dans l’album&#xa0;: glissez-la dans le livre ou choisissez une mise en page avec plus de photos.</numerusform>
            <numerusform>%Ln autres bonnes photos attendent une place dans l’album&#xa0;: glissez-les dans le livre ou choisissez des mises en page avec plus de photos.</numerusform>
        </translation>
    </message>
    <message>
        <source>No photos match the brief.</source>
        <translation>Aucune photo ne correspond à la description.</translation>
    </message>
    <message>
        <source>Undated</source>
        <translation>Sans date</translation>
    </message>
    <message>
        <source>Event #%1</source>
        <translation>Événement %1</translation>
    </message>
    <message>
        <source>Blurb prints photo books of up to %1 pages: take photos out of the album before ordering.</source>
        <translation>Blurb imprime des livres photo jusqu’à %1 pages&#xa0;: retirez des photos de l’album avant de commander.</translation>
    </message>
</context>
<context>
    <name>AlbumRow</name>
    <message numerus="yes">
        <source>%1: %Ln photo(s). Right-click to open its book, rename or delete.</source>
        <translation>
            <numerusform>%1&#xa0;: %Ln photo. Clic droit pour ouvrir son livre, le renommer ou le supprimer.</numerusform>
            <numerusform>%1&#xa0;: %Ln photos. Clic droit pour ouvrir son livre, le renommer ou le supprimer.</numerusform>
        </translation>
    </message>
    <message>
        <source>Rename…</source>
        <translation>Renommer…</translation>
    </message>
    <message>
        <source>Delete Album…</source>
        <translation>Supprimer l’album…</translation>
    </message>
    <message>
        <source>Open Book</source>
        <translation>Ouvrir le livre</translation>
    </message>
</context>
<context>
    <name>AlbumStore</name>
    <message>
        <source>The album doesn&apos;t exist any more</source>
        <translation>L’album n’existe plus</translation>
    </message>
    <message>
        <source>The album&apos;s book can&apos;t be read; it stays as it is</source>
        <translation>Le livre de l’album est illisible&#x202f;; il reste tel quel</translation>
    </message>
    <message>
        <source>The album&apos;s description can&apos;t be read</source>
        <translation>La description de l’album est illisible</translation>
    </message>
    <message>
        <source>A number in it is out of range</source>
        <translation>Un nombre qu’il contient n’est pas valide</translation>
    </message>
    <message>
        <source>There is no former book</source>
        <translation>Il n’y a pas de livre précédent</translation>
    </message>
</context>
<context>
    <name>AnalysisMark</name>
    <message>
        <source>Blue arrow: new photos came in since the last analysis</source>
        <translation>Flèche bleue&#xa0;: de nouvelles photos sont arrivées depuis la dernière analyse</translation>
    </message>
    <message>
        <source>Orange star: all analyzed, but some photos don&apos;t have a final rating yet</source>
        <translation>Étoile orange&#xa0;: tout est analysé, mais certaines photos n’ont pas encore de note définitive</translation>
    </message>
    <message>
        <source>Green check: every photo is analyzed and has its final rating</source>
        <translation>Coche verte&#xa0;: chaque photo est analysée et a sa note définitive</translation>
    </message>
</context>
<context>
    <name>AnalysisStatus</name>
    <message>
        <source>Stop</source>
        <translation>Arrêter</translation>
    </message>
    <message numerus="yes">
        <source>Stop analyzing %1 and clear the queue (%n more folder(s))</source>
        <translation>
            <numerusform>Arrêter l’analyse de %1 et vider la file d’attente (%n autre dossier)</numerusform>
            <numerusform>Arrêter l’analyse de %1 et vider la file d’attente (%n autres dossiers)</numerusform>
        </translation>
    </message>
    <message>
        <source>Stop analyzing %1</source>
        <translation>Arrêter l’analyse de %1</translation>
    </message>
    <message>
        <source>%1%</source>
        <translation>%1&#xa0;%</translation>
    </message>
    <message>
        <source>%1: %2</source>
        <translation>%1&#xa0;: %2</translation>
    </message>
    <message>
        <source>Then %1</source>
        <translation>Ensuite %1</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) can&apos;t be read: %1</source>
        <translation>
            <numerusform>%Ln photo est illisible&#xa0;: %1</numerusform>
            <numerusform>%Ln photos sont illisibles&#xa0;: %1</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>AnalyzeButton</name>
    <message>
        <source>Queued: analyzed after the folders before it, while you keep browsing</source>
        <translation>En attente&#xa0;: analysé après les dossiers précédents, pendant que vous continuez</translation>
    </message>
    <message>
        <source>Photos added to the folder or changed since the last analysis</source>
        <translation>Photos ajoutées au dossier ou modifiées depuis la dernière analyse</translation>
    </message>
    <message>
        <source>Analyze this folder&apos;s photos</source>
        <translation>Analyser les photos de ce dossier</translation>
    </message>
    <message>
        <source>Analyze</source>
        <translation>Analyser</translation>
    </message>
    <message numerus="yes">
        <source>%Ln new photo(s)</source>
        <translation>
            <numerusform>%Ln nouvelle photo</numerusform>
            <numerusform>%Ln nouvelles photos</numerusform>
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
    <name>AnalyzePrompt</name>
    <message>
        <source>Being analyzed…</source>
        <translation>Analyse en cours…</translation>
    </message>
    <message>
        <source>Waiting to be analyzed</source>
        <translation>En attente d’analyse</translation>
    </message>
    <message>
        <source>Connect the drive to analyze these photos</source>
        <translation>Connectez le disque pour analyser ces photos</translation>
    </message>
    <message>
        <source>Analyze This Folder</source>
        <translation>Analyser ce dossier</translation>
    </message>
    <message>
        <source>This photo can&apos;t be read</source>
        <translation>Cette photo est illisible</translation>
    </message>
    <message>
        <source>Folder not found</source>
        <translation>Dossier introuvable</translation>
    </message>
</context>
<context>
    <name>AngleDial</name>
    <message>
        <source>Angle</source>
        <translation>Angle</translation>
    </message>
    <message>
        <source>Drag to turn the photo, double-click for straight</source>
        <translation>Glissez pour tourner la photo, double-cliquez pour la remettre droite</translation>
    </message>
</context>
<context>
    <name>AnswerNote</name>
    <message>
        <source>Take this answer back and see the question again</source>
        <translation>Retirer cette réponse et revoir la question</translation>
    </message>
</context>
<context>
    <name>AppMenus</name>
    <message>
        <source>&amp;File</source>
        <translation>&amp;Fichier</translation>
    </message>
    <message>
        <source>&amp;Edit</source>
        <translation>&amp;Édition</translation>
    </message>
    <message>
        <source>&amp;View</source>
        <translation>&amp;Affichage</translation>
    </message>
    <message>
        <source>&amp;Cull</source>
        <translation>&amp;Tri</translation>
    </message>
    <message>
        <source>&amp;Help</source>
        <translation>Ai&amp;de</translation>
    </message>
</context>
<context>
    <name>AreaCard</name>
    <message>
        <source>Close</source>
        <translation>Fermer</translation>
    </message>
    <message>
        <source>Fewer Sliders</source>
        <translation>Moins de curseurs</translation>
    </message>
    <message>
        <source>All %1 Sliders</source>
        <translation>Tous les curseurs&#xa0;: %1</translation>
    </message>
</context>
<context>
    <name>AreaEditing</name>
    <message>
        <source>Reset %1 %2</source>
        <translation>Réinitialiser %1&#xa0;: %2</translation>
    </message>
    <message>
        <source>Reset %1</source>
        <translation>Réinitialiser %1</translation>
    </message>
    <message>
        <source>Reset %1 Smart Filter</source>
        <translation>Réinitialiser le filtre intelligent «&#xa0;%1&#xa0;»</translation>
    </message>
</context>
<context>
    <name>AreaIntentRow</name>
    <message>
        <source>Smart Filter</source>
        <translation>Filtre intelligent</translation>
    </message>
    <message>
        <source>%1 to the left, %2 to the right. The green mark is Quirn&apos;s pick for this photo: click it to go there.</source>
        <translation>%1 à gauche, %2 à droite. Le repère vert est le choix de Quirn pour cette photo&#xa0;: cliquez pour y aller.</translation>
    </message>
    <message>
        <source>%1 Smart Filter</source>
        <translation>Filtre intelligent «&#xa0;%1&#xa0;»</translation>
    </message>
    <message>
        <source>Quirn&apos;s pick</source>
        <translation>Choix de Quirn</translation>
    </message>
    <message>
        <source>The slider is at Quirn&apos;s pick for this photo</source>
        <translation>Le curseur est au choix de Quirn pour cette photo</translation>
    </message>
    <message>
        <source>Set the slider to Quirn&apos;s pick for this photo (or double-click the area)</source>
        <translation>Placer le curseur au choix de Quirn pour cette photo (ou double-cliquer sur la zone)</translation>
    </message>
    <message>
        <source>Quirn has nothing to change here.</source>
        <translation>Quirn n’a rien à changer ici.</translation>
    </message>
    <message>
        <source>Measuring…</source>
        <translation>Mesure…</translation>
    </message>
</context>
<context>
    <name>AreaPicker</name>
    <message>
        <source>%1 Auto</source>
        <translation>%1 automatique</translation>
    </message>
    <message>
        <source>click or drag ↔ to adjust, double-click to apply the recommendation</source>
        <translation>cliquez ou glissez ↔ pour régler, double-cliquez pour appliquer la recommandation</translation>
    </message>
    <message>
        <source>%1 Smart Filter · %2 (recommended)</source>
        <translation>%1&#xa0;: filtre intelligent · %2 (recommandé)</translation>
    </message>
    <message>
        <source>Quirn has nothing to change here.</source>
        <translation>Quirn n’a rien à changer ici.</translation>
    </message>
</context>
<context>
    <name>AreaTile</name>
    <message>
        <source>%1: point at it to see it on the photo, double-click for Quirn&apos;s pick</source>
        <translation>%1&#xa0;: pointez pour voir la zone sur la photo, double-cliquez pour le choix de Quirn</translation>
    </message>
</context>
<context>
    <name>Areas</name>
    <message>
        <source>Show the subject Quirn found, in green on the photo.</source>
        <translation>Afficher en vert sur la photo le sujet trouvé par Quirn.</translation>
    </message>
    <message>
        <source>Show the background Quirn found, in green on the photo.</source>
        <translation>Afficher en vert sur la photo l’arrière-plan trouvé par Quirn.</translation>
    </message>
    <message>
        <source>Show the sky Quirn found, in green on the photo.</source>
        <translation>Afficher en vert sur la photo le ciel trouvé par Quirn.</translation>
    </message>
    <message>
        <source>Show the vegetation Quirn found, in green on the photo.</source>
        <translation>Afficher en vert sur la photo la végétation trouvée par Quirn.</translation>
    </message>
    <message>
        <source>Show the people Quirn found, in green on the photo.</source>
        <translation>Afficher en vert sur la photo les personnes trouvées par Quirn.</translation>
    </message>
    <message>
        <source>Show the faces Quirn found, in green on the photo.</source>
        <translation>Afficher en vert sur la photo les visages trouvés par Quirn.</translation>
    </message>
    <message>
        <source>Every subject slider in Full</source>
        <translation>Tous ses curseurs dans Complet</translation>
    </message>
    <message>
        <source>Every background slider in Full</source>
        <translation>Tous ses curseurs dans Complet</translation>
    </message>
    <message>
        <source>Every sky slider in Full</source>
        <translation>Tous ses curseurs dans Complet</translation>
    </message>
    <message>
        <source>Every vegetation slider in Full</source>
        <translation>Tous ses curseurs dans Complet</translation>
    </message>
    <message>
        <source>Every people slider in Full</source>
        <translation>Tous ses curseurs dans Complet</translation>
    </message>
    <message>
        <source>Skin, eyes, brows and lips in Full</source>
        <translation>Peau, yeux, sourcils et lèvres dans Complet</translation>
    </message>
</context>
<context>
    <name>AskAutoEdit</name>
    <message numerus="yes">
        <source>Auto Edit %Ln photo(s)?</source>
        <translation>
            <numerusform>Retoucher automatiquement %Ln photo&#x202f;?</numerusform>
            <numerusform>Retoucher automatiquement %Ln photos&#x202f;?</numerusform>
        </translation>
    </message>
    <message>
        <source>Each photo gets Auto, as in the Edit panel: light and colour, and its sky, subject and people at Quirn&apos;s pick. Your own adjustments and crops stay; Remove Auto Edit takes it off again.</source>
        <translation>Chaque photo reçoit Auto, comme dans le panneau Retouche&#xa0;: lumière et couleur, et son ciel, son sujet et ses personnes selon le choix de Quirn. Vos réglages et recadrages restent&#x202f;; «&#xa0;Retirer la retouche automatique&#xa0;» l’annule.</translation>
    </message>
    <message>
        <source>Each photo gets Auto, as in the Edit panel: light and colour, and its sky, subject and people at Quirn&apos;s pick. Your own adjustments and crops stay. The book and its PDF show them; turn on photo editing in Settings to see and adjust them in the photo view.</source>
        <translation>Chaque photo reçoit Auto, comme dans le panneau Retouche&#xa0;: lumière et couleur, et son ciel, son sujet et ses personnes selon le choix de Quirn. Vos réglages et recadrages restent. Le livre et son PDF les montrent&#x202f;; activez la retouche dans les paramètres pour les voir et les ajuster dans la vue photo.</translation>
    </message>
    <message>
        <source>Auto Edit All Photos</source>
        <translation>Retoucher automatiquement toutes les photos</translation>
    </message>
</context>
<context>
    <name>AskDialog</name>
    <message>
        <source>Don&apos;t ask again</source>
        <translation>Ne plus demander</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
</context>
<context>
    <name>AspectMenu</name>
    <message>
        <source>Proportions of the crop</source>
        <translation>Proportions du recadrage</translation>
    </message>
</context>
<context>
    <name>AutoEdit</name>
    <message>
        <source>Auto Edit</source>
        <translation>Retouche automatique</translation>
    </message>
    <message>
        <source>%1 Smart Filter</source>
        <translation>Filtre intelligent «&#xa0;%1&#xa0;»</translation>
    </message>
</context>
<context>
    <name>AutoEditCard</name>
    <message>
        <source>Measuring…</source>
        <translation>Mesure…</translation>
    </message>
    <message>
        <source>Auto Edit</source>
        <translation>Retouche automatique</translation>
    </message>
    <message>
        <source>Exposure, tones and colour set for the faces, with one strength slider</source>
        <translation>Exposition, tons et couleur réglés pour les visages, avec un curseur d’intensité</translation>
    </message>
    <message>
        <source>Exposure, tones and colour set from the photo, with one strength slider</source>
        <translation>Exposition, tons et couleur réglés d’après la photo, avec un curseur d’intensité</translation>
    </message>
    <message>
        <source>Remove Auto Edit</source>
        <translation>Retirer la retouche automatique</translation>
    </message>
    <message>
        <source>Remove Auto Edit (your own slider changes stay)</source>
        <translation>Retirer la retouche automatique (vos propres réglages restent)</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Intensité</translation>
    </message>
    <message>
        <source>Auto Strength</source>
        <translation>Intensité automatique</translation>
    </message>
    <message>
        <source>Exposure and colour set for the faces.</source>
        <translation>Exposition et couleur réglées pour les visages.</translation>
    </message>
    <message>
        <source>Exposure and colour set for the photo.</source>
        <translation>Exposition et couleur réglées d’après la photo.</translation>
    </message>
</context>
<context>
    <name>AutoFill</name>
    <message>
        <source>Looking through the Library…</source>
        <translation>Recherche dans la photothèque…</translation>
    </message>
    <message>
        <source>This album is still being worked on. Try again in a moment.</source>
        <translation>Un travail est encore en cours sur cet album. Réessayez dans un instant.</translation>
    </message>
    <message>
        <source>The book is laid out anew. The one before, with all that you changed in it, is kept.</source>
        <translation>Le livre a été remis en page. Le précédent est conservé avec toutes vos modifications.</translation>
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
        <translation>Le mélange de Quirn pour cette photo&#xa0;: des couleurs bien distinctes en gris, une peau lumineuse, un ciel assombri, toute la gamme du noir au blanc</translation>
    </message>
    <message>
        <source>Neutral</source>
        <translation>Neutre</translation>
    </message>
    <message>
        <source>Every colour at its own brightness</source>
        <translation>Chaque couleur avec sa propre luminosité</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rouge</translation>
    </message>
    <message>
        <source>Like a red filter: dramatic skies, strong contrast</source>
        <translation>Comme un filtre rouge&#xa0;: ciels dramatiques, fort contraste</translation>
    </message>
    <message>
        <source>Orange</source>
        <translation>Orange</translation>
    </message>
    <message>
        <source>Like an orange filter: portraits and skin</source>
        <translation>Comme un filtre orange&#xa0;: portraits et peau</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Jaune</translation>
    </message>
    <message>
        <source>Like a yellow filter: gentle landscapes</source>
        <translation>Comme un filtre jaune&#xa0;: paysages doux</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Vert</translation>
    </message>
    <message>
        <source>Like a green filter: foliage, freckles</source>
        <translation>Comme un filtre vert&#xa0;: feuillage, taches de rousseur</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Bleu</translation>
    </message>
    <message>
        <source>Like a blue filter: fog, moody</source>
        <translation>Comme un filtre bleu&#xa0;: brouillard, atmosphère</translation>
    </message>
    <message>
        <source>Aqua</source>
        <translation>Bleu-vert</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Pourpre</translation>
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
        <translation>Noir et blanc</translation>
    </message>
    <message>
        <source>Quirn&apos;s black &amp; white for this photo: its colours and areas pulled apart in grey (B)</source>
        <translation>Le noir et blanc de Quirn pour cette photo&#xa0;: couleurs et zones bien distinctes en gris (B)</translation>
    </message>
    <message>
        <source>Auto B&amp;W</source>
        <translation>N&amp;B automatique</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Intensité</translation>
    </message>
    <message>
        <source>Black &amp; White Strength</source>
        <translation>Intensité du noir et blanc</translation>
    </message>
    <message>
        <source>Mix</source>
        <translation>Mélange</translation>
    </message>
    <message>
        <source>Black &amp; White Mix</source>
        <translation>Mélange noir et blanc</translation>
    </message>
</context>
<context>
    <name>BookEditor</name>
    <message>
        <source>Photo book</source>
        <translation>Livre photo</translation>
    </message>
    <message>
        <source>Use as Cover</source>
        <translation>Utiliser en couverture</translation>
    </message>
    <message>
        <source>Reset Crop</source>
        <translation>Réinitialiser le recadrage</translation>
    </message>
    <message>
        <source>Remove from Page</source>
        <translation>Retirer de la page</translation>
    </message>
    <message>
        <source>Del</source>
        <translation>Suppr</translation>
    </message>
</context>
<context>
    <name>BookExport</name>
    <message>
        <source>The cover photo couldn&apos;t be read (is its drive connected?).</source>
        <translation>La photo de couverture n’a pas pu être lue (son disque est-il connecté&#x202f;?).</translation>
    </message>
    <message>
        <source>Page %1: %2 couldn&apos;t be read (is its drive connected?).</source>
        <translation>Page %1&#xa0;: %2 n’a pas pu être lue (son disque est-il connecté&#x202f;?).</translation>
    </message>
    <message>
        <source>The cover photo is damaged or no photo. Its place prints blank.</source>
        <translation>La photo de couverture est endommagée ou n’est pas une photo. Son emplacement reste blanc.</translation>
    </message>
    <message>
        <source>Page %1: %2 is damaged or no photo. Its place prints blank.</source>
        <translation>Page %1&#xa0;: %2 est endommagé ou n’est pas une photo. Son emplacement reste blanc.</translation>
    </message>
    <message>
        <source>The cover photo prints without its edits.</source>
        <translation>La photo de couverture s’imprime sans ses retouches.</translation>
    </message>
    <message>
        <source>Page %1: %2 prints without its edits.</source>
        <translation>Page %1&#xa0;: %2 s’imprime sans ses retouches.</translation>
    </message>
    <message>
        <source>Page %1: %2 prints at %3 dpi and may look soft.</source>
        <translation>Page %1&#xa0;: %2 s’imprime à %3 ppp et peut paraître flou.</translation>
    </message>
    <message>
        <source>The cover photo prints at %1 dpi and may look soft.</source>
        <translation>La photo de couverture s’imprime à %1 ppp et peut paraître floue.</translation>
    </message>
    <message>
        <source>Page %1: a photo is no longer in the album. Its place prints blank.</source>
        <translation>Page %1&#xa0;: une photo n’est plus dans l’album. Son emplacement reste blanc.</translation>
    </message>
    <message>
        <source>The cover photo is no longer in the album. Its place prints blank.</source>
        <translation>La photo de couverture n’est plus dans l’album. Son emplacement reste blanc.</translation>
    </message>
    <message>
        <source>The cover is narrower than its spine.</source>
        <translation>La couverture est plus étroite que son dos.</translation>
    </message>
    <message>
        <source>The cover photo prints without some of its edits.</source>
        <translation>La photo de couverture s’imprime sans une partie de ses retouches.</translation>
    </message>
    <message>
        <source>Page %1: %2 prints without some of its edits.</source>
        <translation>Page %1&#xa0;: %2 s’imprime sans une partie de ses retouches.</translation>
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
        <translation>Revenir aux photos de l’album</translation>
    </message>
    <message>
        <source>Title</source>
        <translation>Titre</translation>
    </message>
    <message>
        <source>The title printed on the cover</source>
        <translation>Le titre imprimé sur la couverture</translation>
    </message>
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
            <numerusform>%n page · %1 photos sur %2 placées</numerusform>
            <numerusform>%n pages · %1 photos sur %2 placées</numerusform>
        </translation>
    </message>
    <message>
        <source>Photos</source>
        <translation>Photos</translation>
    </message>
    <message>
        <source>Hide the album&apos;s photos</source>
        <translation>Masquer les photos de l’album</translation>
    </message>
    <message>
        <source>Show the album&apos;s photos, to drag onto the pages</source>
        <translation>Afficher les photos de l’album, à glisser sur les pages</translation>
    </message>
    <message>
        <source>Auto Edit</source>
        <translation>Retouche automatique</translation>
    </message>
    <message>
        <source>Auto Edit every photo of the album, as the Edit panel&apos;s Auto does for one</source>
        <translation>Retouche automatiquement chaque photo de l’album, comme Auto le fait pour une seule dans le panneau Retouche</translation>
    </message>
    <message>
        <source>Auto Edit All Photos…</source>
        <translation>Retoucher automatiquement toutes les photos…</translation>
    </message>
    <message>
        <source>Remove Auto Edit from All Photos</source>
        <translation>Retirer la retouche automatique de toutes les photos</translation>
    </message>
    <message>
        <source>Edit Album…</source>
        <translation>Modifier l’album…</translation>
    </message>
    <message>
        <source>Change the brief (people, dates, chapters, pages…): the album and its book follow, keeping what they can</source>
        <translation>Modifier la description (personnes, dates, chapitres, pages…)&#xa0;: l’album et son livre la suivent et gardent ce qu’ils peuvent</translation>
    </message>
    <message>
        <source>Export for Blurb…</source>
        <translation>Exporter pour Blurb…</translation>
    </message>
    <message>
        <source>Show the panel</source>
        <translation>Afficher le panneau</translation>
    </message>
</context>
<context>
    <name>BookModel</name>
    <message>
        <source>The book couldn&apos;t be saved: %1</source>
        <translation>Le livre n’a pas pu être enregistré&#xa0;: %1</translation>
    </message>
    <message numerus="yes">
        <source>Auto-editing %Ln photo(s)…</source>
        <translation>
            <numerusform>Retouche automatique de %Ln photo…</numerusform>
            <numerusform>Retouche automatique de %Ln photos…</numerusform>
        </translation>
    </message>
    <message>
        <source>Auto-editing: %L1 of %L2 photos…</source>
        <translation>Retouche automatique&#xa0;: %L1 photos sur %L2…</translation>
    </message>
    <message numerus="yes">
        <source>Auto Edit applied to %Ln photo(s); %L1 couldn&apos;t be read (is their drive connected?).</source>
        <translation>
            <numerusform>Retouche automatique appliquée à %Ln photo&#x202f;; non lues&#xa0;: %L1 (leur disque est-il connecté&#x202f;?).</numerusform>
            <numerusform>Retouche automatique appliquée à %Ln photos&#x202f;; non lues&#xa0;: %L1 (leur disque est-il connecté&#x202f;?).</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Auto Edit applied to %Ln photo(s). Your own adjustments and crops stay.</source>
        <translation>
            <numerusform>Retouche automatique appliquée à %Ln photo. Vos propres réglages et recadrages restent.</numerusform>
            <numerusform>Retouche automatique appliquée à %Ln photos. Vos propres réglages et recadrages restent.</numerusform>
        </translation>
    </message>
    <message>
        <source>Removing Auto Edit…</source>
        <translation>Suppression de la retouche automatique…</translation>
    </message>
    <message numerus="yes">
        <source>Auto Edit removed from %Ln photo(s).</source>
        <translation>
            <numerusform>Retouche automatique supprimée de %Ln photo.</numerusform>
            <numerusform>Retouche automatique supprimée de %Ln photos.</numerusform>
        </translation>
    </message>
    <message>
        <source>Bringing back the former book…</source>
        <translation>Récupération du livre précédent…</translation>
    </message>
    <message>
        <source>The former book is back. The one that was here is kept in its place.</source>
        <translation>Le livre précédent est de retour. Celui qui était ici est conservé à sa place.</translation>
    </message>
    <message>
        <source>The former book couldn&apos;t be brought back: %1</source>
        <translation>Le livre précédent n’a pas pu être récupéré&#xa0;: %1</translation>
    </message>
</context>
<context>
    <name>BookPanel</name>
    <message>
        <source>Layout</source>
        <translation>Mise en page</translation>
    </message>
    <message>
        <source>The page and the photo&apos;s crop</source>
        <translation>La page et le recadrage de la photo</translation>
    </message>
    <message>
        <source>Edit</source>
        <translation>Retouche</translation>
    </message>
    <message>
        <source>Light, colour and areas of the selected photo</source>
        <translation>Lumière, couleur et zones de la photo sélectionnée</translation>
    </message>
    <message>
        <source>Hide the panel</source>
        <translation>Masquer le panneau</translation>
    </message>
    <message>
        <source>Page %1 opens the chapter with its title.</source>
        <translation>La page %1 ouvre le chapitre avec son titre.</translation>
    </message>
    <message>
        <source>Cover</source>
        <translation>Couverture</translation>
    </message>
    <message>
        <source>The front, to the edges. Drop a photo here, or right-click one on a page.</source>
        <translation>La première de couverture, à fond perdu. Déposez une photo ici, ou faites un clic droit sur une photo d’une page.</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Format</translation>
    </message>
    <message>
        <source>Use as Cover</source>
        <translation>Utiliser en couverture</translation>
    </message>
    <message>
        <source>Bring Back the Former Book</source>
        <translation>Récupérer le livre précédent</translation>
    </message>
    <message>
        <source>The book as it was before it was laid out anew, or pages were added or removed</source>
        <translation>Le livre tel qu’il était avant sa nouvelle mise en page, ou avant l’ajout ou le retrait de pages</translation>
    </message>
</context>
<context>
    <name>BookPrinting</name>
    <message>
        <source>Book</source>
        <translation>Livre</translation>
    </message>
    <message>
        <source>Export</source>
        <translation>Exporter</translation>
    </message>
    <message>
        <source>Pages exported to %1</source>
        <translation>Pages exportées dans %1</translation>
    </message>
    <message>
        <source>Cover exported to %1</source>
        <translation>Couverture exportée dans %1</translation>
    </message>
    <message>
        <source>The pages couldn&apos;t be exported.</source>
        <translation>Les pages n’ont pas pu être exportées.</translation>
    </message>
    <message>
        <source>The cover couldn&apos;t be exported.</source>
        <translation>La couverture n’a pas pu être exportée.</translation>
    </message>
    <message>
        <source>Stop exporting the book?</source>
        <translation>Arrêter l’export du livre&#x202f;?</translation>
    </message>
    <message>
        <source>Its PDF isn&apos;t finished. If Quirn quits now, there is no new file.</source>
        <translation>Le PDF n’est pas terminé. Si Quirn quitte maintenant, il n’y aura pas de nouveau fichier.</translation>
    </message>
    <message>
        <source>Stop and Quit</source>
        <translation>Arrêter et quitter</translation>
    </message>
</context>
<context>
    <name>BookSlot</name>
    <message>
        <source>Empty place</source>
        <translation>Emplacement vide</translation>
    </message>
</context>
<context>
    <name>Books</name>
    <message>
        <source>Airy</source>
        <translation>Aérées</translation>
    </message>
    <message>
        <source>Balanced</source>
        <translation>Équilibrées</translation>
    </message>
    <message>
        <source>Full</source>
        <translation>Pleines</translation>
    </message>
    <message>
        <source>Month</source>
        <translation>Mois</translation>
    </message>
    <message>
        <source>Event</source>
        <translation>Événement</translation>
    </message>
    <message>
        <source>A title page</source>
        <translation>Une page de titre</translation>
    </message>
    <message>
        <source>A caption on its first page</source>
        <translation>Une légende sur sa première page</translation>
    </message>
    <message>
        <source>Small Square, 7 × 7 in</source>
        <translation>Petit carré, 7 × 7 pouces</translation>
    </message>
    <message>
        <source>Standard Landscape, 10 × 8 in</source>
        <translation>Paysage standard, 10 × 8 pouces</translation>
    </message>
    <message>
        <source>Standard Portrait, 8 × 10 in</source>
        <translation>Portrait standard, 8 × 10 pouces</translation>
    </message>
    <message>
        <source>Large Landscape, 13 × 11 in</source>
        <translation>Grand paysage, 13 × 11 pouces</translation>
    </message>
    <message>
        <source>Large Square, 12 × 12 in</source>
        <translation>Grand carré, 12 × 12 pouces</translation>
    </message>
    <message>
        <source>Full Bleed</source>
        <translation>Pleine page</translation>
    </message>
    <message>
        <source>Single</source>
        <translation>Une photo</translation>
    </message>
    <message>
        <source>Two Side by Side</source>
        <translation>Deux côte à côte</translation>
    </message>
    <message>
        <source>Two Stacked</source>
        <translation>Deux superposées</translation>
    </message>
    <message>
        <source>Two Side by Side, to the Edges</source>
        <translation>Deux côte à côte, à fond perdu</translation>
    </message>
    <message>
        <source>Two Stacked, to the Edges</source>
        <translation>Deux superposées, à fond perdu</translation>
    </message>
    <message>
        <source>Three Columns</source>
        <translation>Trois colonnes</translation>
    </message>
    <message>
        <source>One Large, Two Below</source>
        <translation>Une grande, deux dessous</translation>
    </message>
    <message>
        <source>One Large, Two Beside</source>
        <translation>Une grande, deux à côté</translation>
    </message>
    <message>
        <source>Grid of Four</source>
        <translation>Grille de quatre</translation>
    </message>
    <message>
        <source>One Large, Three Below</source>
        <translation>Une grande, trois dessous</translation>
    </message>
    <message>
        <source>Chapter Title</source>
        <translation>Titre de chapitre</translation>
    </message>
</context>
<context>
    <name>BriefForm</name>
    <message>
        <source>None</source>
        <translation>Aucun</translation>
    </message>
</context>
<context>
    <name>BriefSheet</name>
    <message>
        <source>New Album</source>
        <translation>Nouvel album</translation>
    </message>
    <message>
        <source>Edit Album</source>
        <translation>Modifier l’album</translation>
    </message>
    <message>
        <source>Describe the book: Quirn picks the strongest photos (no near-duplicates, every event of the period told), in the order they were taken, and lays them out on the pages. You can change anything after.</source>
        <translation>Décrivez le livre&#xa0;: Quirn choisit les photos les plus réussies (pas de quasi-doublons, chaque événement de la période y figure), dans l’ordre des prises de vue, et les dispose sur les pages. Vous pourrez ensuite tout modifier.</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Nom</translation>
    </message>
    <message>
        <source>Who</source>
        <translation>Qui</translation>
    </message>
    <message>
        <source>Turn on People in the sidebar to pick the people this album is about.</source>
        <translation>Activez «&#xa0;Personnes&#xa0;» dans la barre latérale pour choisir de qui parle cet album.</translation>
    </message>
    <message>
        <source>Search People</source>
        <translation>Rechercher des personnes</translation>
    </message>
    <message>
        <source>Photos with</source>
        <translation>Photos avec</translation>
    </message>
    <message>
        <source>Any of them</source>
        <translation>L’une d’elles</translation>
    </message>
    <message>
        <source>All of them together</source>
        <translation>Toutes ensemble</translation>
    </message>
    <message>
        <source>When</source>
        <translation>Quand</translation>
    </message>
    <message>
        <source>Only photos taken between</source>
        <translation>Seulement les photos prises entre</translation>
    </message>
    <message>
        <source>From %1</source>
        <translation>Du %1</translation>
    </message>
    <message>
        <source>To %1</source>
        <translation>Au %1</translation>
    </message>
    <message>
        <source>Order</source>
        <translation>Ordre</translation>
    </message>
    <message>
        <source>Oldest first</source>
        <translation>Les plus anciennes d’abord</translation>
    </message>
    <message>
        <source>Newest first</source>
        <translation>Les plus récentes d’abord</translation>
    </message>
    <message>
        <source>Chapters</source>
        <translation>Chapitres</translation>
    </message>
    <message>
        <source>A chapter per</source>
        <translation>Un chapitre par</translation>
    </message>
    <message>
        <source>Each opens with</source>
        <translation>Chacun commence par</translation>
    </message>
    <message>
        <source>An event: photos with no gap of 3 hours or more. Titles start as “Event #1”, “Event #2”…, yours to change in the book.</source>
        <translation>Un événement&#xa0;: des photos sans pause de 3 heures ou plus. Les titres sont d’abord «&#xa0;Événement 1&#xa0;», «&#xa0;Événement 2&#xa0;»…&#x202f;; changez-les dans le livre.</translation>
    </message>
    <message>
        <source>Titles start as the month (“October 2026”), yours to change in the book.</source>
        <translation>Les titres sont d’abord le mois («&#xa0;octobre 2026&#xa0;»)&#x202f;; changez-les dans le livre.</translation>
    </message>
    <message>
        <source>Book</source>
        <translation>Livre</translation>
    </message>
    <message numerus="yes">
        <source>%Ln page(s)</source>
        <translation>
            <numerusform>%Ln page</numerusform>
            <numerusform>%Ln pages</numerusform>
        </translation>
    </message>
    <message>
        <source>Fewer pages</source>
        <translation>Moins de pages</translation>
    </message>
    <message>
        <source>More pages</source>
        <translation>Plus de pages</translation>
    </message>
    <message>
        <source>Photos per page</source>
        <translation>Photos par page</translation>
    </message>
    <message numerus="yes">
        <source>About %Ln photo(s)</source>
        <translation>
            <numerusform>Environ %Ln photo</numerusform>
            <numerusform>Environ %Ln photos</numerusform>
        </translation>
    </message>
    <message>
        <source>Choosing photos and laying out pages…</source>
        <translation>Choix des photos et mise en page…</translation>
    </message>
    <message>
        <source>Photos you added stay, and those already in the album stay while they fit the brief; the book is laid out again.</source>
        <translation>Les photos que vous avez ajoutées restent&#x202f;; les autres restent tant qu’elles correspondent à la description. Le livre est remis en page.</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>Create Album</source>
        <translation>Créer l’album</translation>
    </message>
    <message>
        <source>Update Album</source>
        <translation>Mettre à jour l’album</translation>
    </message>
    <message>
        <source>Give it a name, and choose who or when.</source>
        <translation>Donnez-lui un nom, puis choisissez qui ou quand.</translation>
    </message>
</context>
<context>
    <name>BurstFaceMatrix</name>
    <message>
        <source>Faces</source>
        <translation>Visages</translation>
    </message>
    <message>
        <source>Click to pick this shot</source>
        <translation>Cliquez pour choisir cette photo</translation>
    </message>
    <message>
        <source>Click to open this shot</source>
        <translation>Cliquez pour ouvrir cette photo</translation>
    </message>
    <message>
        <source>Click to zoom on this person in every frame</source>
        <translation>Cliquez pour zoomer sur cette personne dans chaque photo</translation>
    </message>
</context>
<context>
    <name>BurstFaces</name>
    <message>
        <source>Subject</source>
        <translation>Sujet</translation>
    </message>
    <message>
        <source>Person %1</source>
        <translation>Personne %1</translation>
    </message>
    <message>
        <source>Not visible in this frame (turned away, hidden or out of the shot)</source>
        <translation>Pas visible sur cette photo (de dos, caché ou hors cadre)</translation>
    </message>
    <message>
        <source>Eyes: %1 · Focus: %2</source>
        <translation>Yeux&#xa0;: %1 · Netteté&#xa0;: %2</translation>
    </message>
    <message>
        <source>This photo can&apos;t be read</source>
        <translation>Cette photo est illisible</translation>
    </message>
</context>
<context>
    <name>BurstLock</name>
    <message>
        <source>Unlock group</source>
        <translation>Déverrouiller le groupe</translation>
    </message>
    <message>
        <source>Lock on group</source>
        <translation>Rester sur le groupe</translation>
    </message>
    <message>
        <source>Show every photo again</source>
        <translation>Afficher à nouveau toutes les photos</translation>
    </message>
</context>
<context>
    <name>BurstPeople</name>
    <message>
        <source>not visible</source>
        <translation>non visible</translation>
    </message>
    <message>
        <source>blinking</source>
        <translation>cligne des yeux</translation>
    </message>
    <message>
        <source>eyes half-closed</source>
        <translation>yeux mi-clos</translation>
    </message>
    <message>
        <source>out of focus</source>
        <translation>flou</translation>
    </message>
    <message>
        <source>a bit soft</source>
        <translation>un peu flou</translation>
    </message>
    <message>
        <source>#%1</source>
        <translation>n°&#xa0;%1</translation>
    </message>
    <message>
        <source>the subject</source>
        <translation>le sujet</translation>
    </message>
    <message>
        <source>person %1</source>
        <translation>personne %1</translation>
    </message>
    <message numerus="yes">
        <source>%n frames have the subject visible, sharp and with open eyes: %1.</source>
        <translation>
            <numerusform>Sur %n photo, le sujet est visible, net et les yeux ouverts&#xa0;: %1.</numerusform>
            <numerusform>Sur %n photos, le sujet est visible, net et les yeux ouverts&#xa0;: %1.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n frames have everyone visible, sharp and with open eyes: %1.</source>
        <translation>
            <numerusform>Sur %n photo, tout le monde est visible, net et les yeux ouverts&#xa0;: %1.</numerusform>
            <numerusform>Sur %n photos, tout le monde est visible, net et les yeux ouverts&#xa0;: %1.</numerusform>
        </translation>
    </message>
    <message>
        <source>%1 is the only frame with the subject visible, sharp and with open eyes.</source>
        <translation>%1 est la seule photo où le sujet est visible, net et les yeux ouverts.</translation>
    </message>
    <message>
        <source>%1 is the only frame with everyone visible, sharp and with open eyes.</source>
        <translation>%1 est la seule photo où tout le monde est visible, net et les yeux ouverts.</translation>
    </message>
    <message>
        <source>%1: %2</source>
        <extracomment>A person and what is wrong with it, such as &quot;person 2: blinking&quot;</extracomment>
        <translation>%1&#xa0;: %2</translation>
    </message>
    <message numerus="yes">
        <source>%n more</source>
        <translation>
            <numerusform>%n autre</numerusform>
            <numerusform>%n autres</numerusform>
        </translation>
    </message>
    <message>
        <source>No frame has the subject good. %1 has the fewest problems: %2.</source>
        <translation>Le sujet n’est bien sur aucune photo. %1 a le moins de défauts&#xa0;: %2.</translation>
    </message>
    <message>
        <source>No frame has everyone good. %1 has the fewest problems: %2.</source>
        <translation>Tout le monde n’est bien sur aucune photo. %1 a le moins de défauts&#xa0;: %2.</translation>
    </message>
</context>
<context>
    <name>Catalog</name>
    <message>
        <source>Adding %1…</source>
        <translation>Ajout de %1…</translation>
    </message>
    <message>
        <source>Indexing %1: %2 photos</source>
        <translation>Indexation de %1&#xa0;: %2 photos</translation>
    </message>
    <message>
        <source>Reading previews in %1: %2 of %3</source>
        <translation>Lecture des aperçus dans %1&#xa0;: %2 sur %3</translation>
    </message>
    <message>
        <source>Drive</source>
        <translation>Disque</translation>
    </message>
    <message>
        <source>No Date</source>
        <translation>Sans date</translation>
    </message>
    <message>
        <source>Photos with no date</source>
        <translation>Photos sans date</translation>
    </message>
    <message numerus="yes">
        <source>Still looking for photos: %Ln found so far.</source>
        <translation>
            <numerusform>Recherche de photos en cours&#xa0;: %Ln trouvée pour l’instant.</numerusform>
            <numerusform>Recherche de photos en cours&#xa0;: %Ln trouvées pour l’instant.</numerusform>
        </translation>
    </message>
    <message>
        <source>Still looking for photos.</source>
        <translation>Recherche de photos en cours.</translation>
    </message>
    <message>
        <source>The Library&apos;s list of photos was damaged and is being made anew. Nothing else is lost.</source>
        <translation>La liste des photos de la photothèque était endommagée et est en cours de reconstruction. Rien d’autre n’est perdu.</translation>
    </message>
    <message>
        <source>The drive “%1” isn&apos;t connected.</source>
        <translation>Le disque «&#xa0;%1&#xa0;» n’est pas connecté.</translation>
    </message>
    <message>
        <source>“%1” isn&apos;t there any more: it was moved, renamed or deleted. Add it where it is now, and its photos keep what you decided.</source>
        <translation>«&#xa0;%1&#xa0;» n’est plus là&#xa0;: il a été déplacé, renommé ou supprimé. Ajoutez-le à son emplacement actuel, et ses photos garderont vos décisions.</translation>
    </message>
    <message>
        <source>You have no right to open “%1”.</source>
        <translation>Vous n’avez pas le droit d’ouvrir «&#xa0;%1&#xa0;».</translation>
    </message>
</context>
<context>
    <name>CatalogPerson</name>
    <message>
        <source>Unknown</source>
        <translation>Inconnu</translation>
    </message>
    <message>
        <source>Person %1</source>
        <translation>Personne %1</translation>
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
    <message>
        <source>Remove from the catalog (the photos stay where they are)</source>
        <translation>Retirer du catalogue (les photos restent où elles sont)</translation>
    </message>
</context>
<context>
    <name>CatalogSettings</name>
    <message>
        <source>Catalog</source>
        <translation>Catalogue</translation>
    </message>
    <message>
        <source>No folders yet</source>
        <translation>Aucun dossier pour l’instant</translation>
    </message>
    <message>
        <source>Rescan</source>
        <translation>Parcourir à nouveau</translation>
    </message>
    <message>
        <source>Look for photos added, changed or removed since the last scan</source>
        <translation>Chercher les photos ajoutées, modifiées ou supprimées depuis la dernière fois</translation>
    </message>
    <message>
        <source>Folders shown in the sidebar&apos;s Library, added with “%1” (Ctrl+O), with or without their subfolders; right-click a folder there to remove it. Indexing reads only file names, dates and the small previews inside each photo; nothing is moved or changed.</source>
        <translation>Dossiers de la photothèque dans la barre latérale, ajoutés avec «&#xa0;%1&#xa0;» (Ctrl+O), avec ou sans leurs sous-dossiers&#x202f;; un clic droit sur un dossier permet de le retirer. L’indexation ne lit que les noms de fichiers, les dates et les petits aperçus de chaque photo&#x202f;; rien n’est déplacé ni modifié.</translation>
    </message>
</context>
<context>
    <name>CategoryBadge</name>
    <message>
        <source>Best photo of its group</source>
        <translation>Meilleure photo de son groupe</translation>
    </message>
</context>
<context>
    <name>ChapterField</name>
    <message>
        <source>Chapter</source>
        <translation>Chapitre</translation>
    </message>
    <message>
        <source>Chapter title</source>
        <translation>Titre du chapitre</translation>
    </message>
    <message>
        <source>Printed on the chapter&apos;s title page, or at the bottom of its first page</source>
        <translation>Imprimé sur la page de titre du chapitre, ou au bas de sa première page</translation>
    </message>
</context>
<context>
    <name>ColorGrade</name>
    <message>
        <source>Warm Highlights</source>
        <translation>Hautes lumières chaudes</translation>
    </message>
    <message>
        <source>Cool Shadows</source>
        <translation>Ombres froides</translation>
    </message>
    <message>
        <source>Teal &amp; Orange</source>
        <translation>Teal &amp; Orange</translation>
    </message>
    <message>
        <source>Golden</source>
        <translation>Doré</translation>
    </message>
    <message>
        <source>Cinematic</source>
        <translation>Cinématographique</translation>
    </message>
    <message>
        <source>Faded Film</source>
        <translation>Film passé</translation>
    </message>
    <message>
        <source>Blue Hour</source>
        <translation>Heure bleue</translation>
    </message>
    <message>
        <source>Split Tone</source>
        <translation>Virage partiel</translation>
    </message>
    <message>
        <source>Sepia</source>
        <translation>Sépia</translation>
    </message>
    <message>
        <source>Selenium</source>
        <translation>Sélénium</translation>
    </message>
</context>
<context>
    <name>Commands</name>
    <message>
        <source>Add Folder to Library…</source>
        <translation>Ajouter un dossier…</translation>
    </message>
    <message>
        <source>Import Folder…</source>
        <translation>Importer un dossier…</translation>
    </message>
    <message>
        <source>Settings…</source>
        <translation>Paramètres…</translation>
    </message>
    <message>
        <source>Quit</source>
        <translation>Quitter</translation>
    </message>
    <message>
        <source>Undo %1</source>
        <translation>Annuler «&#xa0;%1&#xa0;»</translation>
    </message>
    <message>
        <source>Undo</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>Redo %1</source>
        <translation>Rétablir «&#xa0;%1&#xa0;»</translation>
    </message>
    <message>
        <source>Redo</source>
        <translation>Rétablir</translation>
    </message>
    <message>
        <source>Show Suggestions</source>
        <translation>Afficher les suggestions</translation>
    </message>
    <message>
        <source>Analyze New Photos</source>
        <translation>Analyser les nouvelles photos</translation>
    </message>
    <message>
        <source>Re-analyze Everything</source>
        <translation>Tout réanalyser</translation>
    </message>
    <message>
        <source>Clear All Flags</source>
        <translation>Retirer tous les drapeaux</translation>
    </message>
    <message>
        <source>Rotate Left</source>
        <translation>Pivoter à gauche</translation>
    </message>
    <message>
        <source>Rotate Right</source>
        <translation>Pivoter à droite</translation>
    </message>
    <message>
        <source>Guided Review…</source>
        <translation>Revue guidée…</translation>
    </message>
    <message>
        <source>Confirm Suggested Ratings (%1)</source>
        <translation>Confirmer les notes suggérées (%1)</translation>
    </message>
    <message>
        <source>Reset to Suggested Ratings (%1)</source>
        <translation>Revenir aux notes suggérées (%1)</translation>
    </message>
    <message>
        <source>Write to Files for Lightroom…</source>
        <translation>Écrire dans les fichiers pour Lightroom…</translation>
    </message>
    <message>
        <source>Read Metadata from Files…</source>
        <translation>Lire les métadonnées des fichiers…</translation>
    </message>
    <message>
        <source>Copy Picks to Folder…</source>
        <translation>Copier les photos retenues dans un dossier…</translation>
    </message>
    <message>
        <source>Move Rejects to _Rejected…</source>
        <translation>Déplacer les photos rejetées vers _Rejected…</translation>
    </message>
    <message>
        <source>Keyboard Shortcuts</source>
        <translation>Raccourcis clavier</translation>
    </message>
    <message>
        <source>Welcome to Quirn…</source>
        <translation>Bienvenue dans Quirn…</translation>
    </message>
    <message>
        <source>Inspector</source>
        <translation>Inspecteur</translation>
    </message>
    <message>
        <source>Photo</source>
        <translation>Photo</translation>
    </message>
    <message>
        <source>One photo (Return)</source>
        <translation>Une photo (Entrée)</translation>
    </message>
    <message>
        <source>Grid</source>
        <translation>Grille</translation>
    </message>
    <message>
        <source>Grid (Return from the photo)</source>
        <translation>Grille (Entrée depuis la photo)</translation>
    </message>
    <message>
        <source>Pick</source>
        <translation>Retenir</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>Rejeter</translation>
    </message>
    <message>
        <source>Unflag</source>
        <translation>Retirer le drapeau</translation>
    </message>
    <message>
        <source>Rate and go to the next photo</source>
        <translation>Noter et passer à la photo suivante</translation>
    </message>
    <message>
        <source>Clear the rating</source>
        <translation>Effacer la note</translation>
    </message>
    <message>
        <source>Accept the suggested rating</source>
        <translation>Accepter la note proposée</translation>
    </message>
    <message>
        <source>Filter</source>
        <translation>Filtrer</translation>
    </message>
    <message>
        <source>Filter the photos</source>
        <translation>Filtrer les photos</translation>
    </message>
    <message>
        <source>One per group</source>
        <translation>Une par groupe</translation>
    </message>
    <message>
        <source>Show Faces</source>
        <translation>Afficher les visages</translation>
    </message>
    <message>
        <source>Outline detected faces with their eyes and smile values</source>
        <translation>Encadrer les visages détectés avec leurs valeurs d’yeux et de sourire</translation>
    </message>
    <message>
        <source>Filmstrip</source>
        <translation>Film fixe</translation>
    </message>
    <message>
        <source>Show or hide the strip of photos under the photo</source>
        <translation>Afficher ou masquer la bande de photos sous la photo</translation>
    </message>
    <message>
        <source>Only this group</source>
        <translation>Seulement ce groupe</translation>
    </message>
    <message>
        <source>Zoom on faces</source>
        <translation>Zoomer sur les visages</translation>
    </message>
    <message>
        <source>Compare</source>
        <translation>Comparer</translation>
    </message>
    <message>
        <source>Similar shots side by side (C)</source>
        <translation>Photos similaires côte à côte (C)</translation>
    </message>
    <message>
        <source>Zoom</source>
        <translation>Zoom</translation>
    </message>
    <message>
        <source>Zoom to 100% on the main face in every shot, and back</source>
        <translation>Zoomer à 100&#xa0;% sur le visage principal de chaque photo, et revenir</translation>
    </message>
    <message>
        <source>Next Face</source>
        <translation>Visage suivant</translation>
    </message>
    <message>
        <source>Zoom on the next person, in every shot</source>
        <translation>Zoomer sur la personne suivante, dans chaque photo</translation>
    </message>
    <message>
        <source>All Faces</source>
        <translation>Tous les visages</translation>
    </message>
    <message>
        <source>Show the faces full height, a row per shot</source>
        <translation>Afficher les visages en pleine hauteur, une ligne par photo</translation>
    </message>
    <message>
        <source>Previous Period</source>
        <translation>Période précédente</translation>
    </message>
    <message>
        <source>Next Period</source>
        <translation>Période suivante</translation>
    </message>
    <message>
        <source>Flow</source>
        <translation>Chronologie</translation>
    </message>
    <message>
        <source>Flow through time (Return from the photo)</source>
        <translation>Au fil du temps (Entrée depuis la photo)</translation>
    </message>
    <message>
        <source>Subfolders</source>
        <translation>Sous-dossiers</translation>
    </message>
    <message>
        <source>Include the photos of every subfolder (from the Library), each kept with its own folder&apos;s decisions and analysis</source>
        <translation>Inclure les photos de tous les sous-dossiers (de la photothèque), chacune avec les décisions et l’analyse de son propre dossier</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>Recadrer</translation>
    </message>
    <message>
        <source>Black &amp; White</source>
        <translation>Noir et blanc</translation>
    </message>
    <message>
        <source>Copy Edit Settings</source>
        <translation>Copier les réglages de retouche</translation>
    </message>
    <message>
        <source>Paste Edit Settings</source>
        <translation>Coller les réglages de retouche</translation>
    </message>
    <message>
        <source>Paste Edit Settings to Similar Shots</source>
        <translation>Coller les réglages sur les photos similaires</translation>
    </message>
    <message>
        <source>Duplicates</source>
        <translation>Doublons</translation>
    </message>
    <message>
        <source>Find copies and other versions of the same photos across the Library</source>
        <translation>Trouver les copies et les autres versions des mêmes photos dans toute la photothèque</translation>
    </message>
    <message>
        <source>Show Original</source>
        <translation>Afficher l’original</translation>
    </message>
</context>
<context>
    <name>Compare</name>
    <message>
        <source>Compare</source>
        <translation>Comparer</translation>
    </message>
    <message>
        <source>No similar shots to compare with</source>
        <translation>Aucune photo similaire à comparer</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Fermer</translation>
    </message>
    <message>
        <source>Close the photo</source>
        <translation>Fermer la photo</translation>
    </message>
</context>
<context>
    <name>ComparePanel</name>
    <message>
        <source>Hide</source>
        <translation>Masquer</translation>
    </message>
    <message>
        <source>Compare</source>
        <translation>Comparer</translation>
    </message>
    <message>
        <source>Photos you&apos;ve already rated, here or elsewhere in your Library, that look like this one</source>
        <translation>Photos que vous avez déjà notées, ici ou ailleurs dans votre photothèque, et qui ressemblent à celle-ci</translation>
    </message>
</context>
<context>
    <name>CopyPasteMenu</name>
    <message>
        <source>Copy and paste settings</source>
        <translation>Copier et coller les réglages</translation>
    </message>
    <message>
        <source>Copy Settings</source>
        <translation>Copier les réglages</translation>
    </message>
    <message>
        <source>Paste Settings</source>
        <translation>Coller les réglages</translation>
    </message>
    <message>
        <source>Paste to Similar Shots</source>
        <translation>Coller sur les photos similaires</translation>
    </message>
    <message>
        <source>Reset Crop</source>
        <translation>Réinitialiser le recadrage</translation>
    </message>
</context>
<context>
    <name>CopyPasteSection</name>
    <message>
        <source>Settings</source>
        <translation>Réglages</translation>
    </message>
    <message>
        <source>Copy</source>
        <translation>Copier</translation>
    </message>
    <message>
        <source>Copy this edit&apos;s light, colour and presence</source>
        <translation>Copier la lumière, la couleur et la présence de cette retouche</translation>
    </message>
    <message>
        <source>Paste</source>
        <translation>Coller</translation>
    </message>
    <message>
        <source>Paste the copied settings here. The crop isn&apos;t pasted.</source>
        <translation>Coller ici les réglages copiés. Le recadrage n’est pas collé.</translation>
    </message>
    <message>
        <source>The copied settings on the rest of this burst. Auto is measured again on each photo.</source>
        <translation>Les réglages copiés sur le reste de cette rafale. Auto est mesuré à nouveau sur chaque photo.</translation>
    </message>
</context>
<context>
    <name>CoverPreview</name>
    <message>
        <source>Cover</source>
        <translation>Couverture</translation>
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
        <translation>Pas de verticales nettes à redresser sur cette photo</translation>
    </message>
    <message>
        <source>Straighten</source>
        <translation>Redresser</translation>
    </message>
    <message>
        <source>Reset Crop</source>
        <translation>Réinitialiser le recadrage</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Terminé</translation>
    </message>
    <message>
        <source>Remove Upright</source>
        <translation>Retirer Upright</translation>
    </message>
</context>
<context>
    <name>CropButton</name>
    <message>
        <source>Crop and straighten on the photo (R). Return or Esc when done.</source>
        <translation>Recadrer et redresser sur la photo (R). Entrée ou Échap pour terminer.</translation>
    </message>
</context>
<context>
    <name>CropEditing</name>
    <message>
        <source>Edit</source>
        <translation>Retouche</translation>
    </message>
    <message>
        <source>Original</source>
        <translation>Original</translation>
    </message>
    <message>
        <source>Free</source>
        <translation>Libre</translation>
    </message>
    <message>
        <source>Reset Crop</source>
        <translation>Réinitialiser le recadrage</translation>
    </message>
    <message>
        <source>Auto Angle</source>
        <translation>Angle automatique</translation>
    </message>
    <message>
        <source>Straighten</source>
        <translation>Redresser</translation>
    </message>
    <message>
        <source>Auto Crop</source>
        <translation>Recadrage automatique</translation>
    </message>
    <message>
        <source>Remove Auto Crop</source>
        <translation>Retirer le recadrage automatique</translation>
    </message>
    <message>
        <source>Remove Auto Angle</source>
        <translation>Retirer l’angle automatique</translation>
    </message>
    <message>
        <source>Upright</source>
        <translation>Upright</translation>
    </message>
    <message>
        <source>Remove Upright</source>
        <translation>Retirer Upright</translation>
    </message>
    <message>
        <source>Crop Aspect</source>
        <translation>Proportions du recadrage</translation>
    </message>
</context>
<context>
    <name>CropEditor</name>
    <message>
        <source>Crop</source>
        <translation>Recadrage</translation>
    </message>
    <message>
        <source>Drag to choose the part of the photo the page shows</source>
        <translation>Faites glisser pour choisir la partie de la photo que la page montre</translation>
    </message>
    <message>
        <source>Zoom</source>
        <translation>Zoom</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Réinitialiser</translation>
    </message>
    <message>
        <source>Remove from Page</source>
        <translation>Retirer de la page</translation>
    </message>
    <message>
        <source>Del</source>
        <translation>Suppr</translation>
    </message>
</context>
<context>
    <name>CropFrame</name>
    <message>
        <source>Crop</source>
        <translation>Recadrer</translation>
    </message>
</context>
<context>
    <name>CropSection</name>
    <message>
        <source>Crop &amp; Straighten</source>
        <translation>Recadrer et redresser</translation>
    </message>
    <message>
        <source>Crop Tool</source>
        <translation>Recadrer</translation>
    </message>
    <message>
        <source>Angle</source>
        <translation>Angle</translation>
    </message>
    <message>
        <source>Straighten</source>
        <translation>Redresser</translation>
    </message>
    <message>
        <source>Upright</source>
        <translation>Upright</translation>
    </message>
    <message>
        <source>No clear vertical lines to straighten in this photo</source>
        <translation>Pas de verticales nettes à redresser sur cette photo</translation>
    </message>
    <message>
        <source>Reset Crop</source>
        <translation>Réinitialiser</translation>
    </message>
    <message>
        <source>Remove Upright</source>
        <translation>Retirer Upright</translation>
    </message>
</context>
<context>
    <name>CullTab</name>
    <message>
        <source>Best Pick</source>
        <translation>Meilleure photo</translation>
    </message>
    <message>
        <source>Open the best photo of these similar shots</source>
        <translation>Ouvrir la meilleure de ces photos similaires</translation>
    </message>
    <message>
        <source>Why it&apos;s the best</source>
        <translation>Pourquoi c’est la meilleure</translation>
    </message>
    <message>
        <source>Why</source>
        <translation>Pourquoi</translation>
    </message>
    <message>
        <source>Overall</source>
        <translation>Score global</translation>
    </message>
    <message>
        <source>Score details</source>
        <translation>Détail du score</translation>
    </message>
</context>
<context>
    <name>CurrentEdit</name>
    <message>
        <source>Edit</source>
        <translation>Retouche</translation>
    </message>
    <message>
        <source>Reset Edit</source>
        <translation>Réinitialiser la retouche</translation>
    </message>
</context>
<context>
    <name>DateFlow</name>
    <message>
        <source>Undated</source>
        <translation>Sans date</translation>
    </message>
</context>
<context>
    <name>DateFooter</name>
    <message>
        <source>No capture date</source>
        <translation>Aucune date de prise de vue</translation>
    </message>
</context>
<context>
    <name>DateTreeRows</name>
    <message numerus="yes">
        <source>%1: %Ln photo(s)</source>
        <translation>
            <numerusform>%1&#xa0;: %Ln photo</numerusform>
            <numerusform>%1&#xa0;: %Ln photos</numerusform>
        </translation>
    </message>
    <message>
        <source>Add folders to the Library to browse their photos by date.</source>
        <translation>Ajoutez des dossiers à la photothèque pour parcourir leurs photos par date.</translation>
    </message>
</context>
<context>
    <name>DayPicker</name>
    <message>
        <source>A month earlier</source>
        <translation>Un mois plus tôt</translation>
    </message>
    <message>
        <source>A month later</source>
        <translation>Un mois plus tard</translation>
    </message>
    <message>
        <source>A year earlier</source>
        <translation>Un an plus tôt</translation>
    </message>
    <message>
        <source>A year later</source>
        <translation>Un an plus tard</translation>
    </message>
</context>
<context>
    <name>DecisionBar</name>
    <message>
        <source>auto</source>
        <translation>auto</translation>
    </message>
    <message>
        <source>Rated by Quirn from the scores. Press V to accept it, or 1–5 to set your own.</source>
        <translation>Note donnée par Quirn d’après l’analyse. V pour l’accepter, 1–5 pour donner la vôtre.</translation>
    </message>
    <message>
        <source>Rating (1–5, 0 clears)</source>
        <translation>Note (1–5, 0 l’efface)</translation>
    </message>
</context>
<context>
    <name>DecisionChanges</name>
    <message numerus="yes">
        <source>%Ln change(s) couldn&apos;t be stored and were taken back: %1</source>
        <translation>
            <numerusform>%Ln modification n’a pas pu être enregistrée et a été annulée&#xa0;: %1</numerusform>
            <numerusform>%Ln modifications n’ont pas pu être enregistrées et ont été annulées&#xa0;: %1</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>Decisions</name>
    <message>
        <source>Unflag</source>
        <translation>Retirer le drapeau</translation>
    </message>
    <message>
        <source>Pick</source>
        <translation>Retenir</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>Rejeter</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Note</translation>
    </message>
    <message>
        <source>Clear Rating</source>
        <translation>Effacer la note</translation>
    </message>
    <message>
        <source>Clear All Flags</source>
        <translation>Retirer tous les drapeaux</translation>
    </message>
</context>
<context>
    <name>DepthRow</name>
    <message>
        <source>Depth</source>
        <translation>Profondeur</translation>
    </message>
    <message>
        <source>Brings out form and texture in each region, bright or dark, without halos: what gives black &amp; white its depth</source>
        <translation>Fait ressortir formes et textures partout, clair ou sombre, sans halos&#xa0;: ce qui donne sa profondeur au noir et blanc</translation>
    </message>
</context>
<context>
    <name>DetailArea</name>
    <message>
        <source>Add a folder of photos to start culling</source>
        <translation>Ajoutez un dossier de photos pour commencer à trier</translation>
    </message>
    <message>
        <source>Photos are analyzed on this computer. Nothing is uploaded.</source>
        <translation>Les photos sont analysées sur cet ordinateur. Rien n’est envoyé.</translation>
    </message>
    <message>
        <source>Choose a folder or a date in the Library</source>
        <translation>Choisissez un dossier ou une date dans la photothèque</translation>
    </message>
    <message numerus="yes">
        <source>It holds %Ln photo(s).</source>
        <translation>
            <numerusform>Elle contient %Ln photo.</numerusform>
            <numerusform>Elle contient %Ln photos.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>DuplicateFinder</name>
    <message numerus="yes">
        <source>Comparing %Ln photo(s)…</source>
        <translation>
            <numerusform>Comparaison de %Ln photo…</numerusform>
            <numerusform>Comparaison de %Ln photos…</numerusform>
        </translation>
    </message>
    <message>
        <source>Looking for retouched versions…</source>
        <translation>Recherche des versions retouchées…</translation>
    </message>
    <message numerus="yes">
        <source>Fingerprinting %Ln photo(s)…</source>
        <translation>
            <numerusform>Calcul de l’empreinte de %Ln photo…</numerusform>
            <numerusform>Calcul des empreintes de %Ln photos…</numerusform>
        </translation>
    </message>
    <message>
        <source>Looking closer at %1 possible copies…</source>
        <translation>Examen de %1 copies possibles…</translation>
    </message>
</context>
<context>
    <name>DuplicateRows</name>
    <message>
        <source>Identical copies</source>
        <translation>Copies identiques</translation>
    </message>
    <message>
        <source>Same photo, other sizes or quality</source>
        <translation>Même photo, autre taille ou qualité</translation>
    </message>
    <message>
        <source>Retouched or cropped versions</source>
        <translation>Versions retouchées ou recadrées</translation>
    </message>
    <message>
        <source>This is the camera&apos;s own file: the others were made from it.</source>
        <translation>C’est le fichier original de l’appareil&#xa0;: les autres en sont tirés.</translation>
    </message>
    <message>
        <source>No other copy has all of your work on this photo: stars, flags, edits, albums.</source>
        <translation>Aucune autre copie ne porte tout votre travail sur cette photo&#xa0;: étoiles, drapeaux, retouches, albums.</translation>
    </message>
</context>
<context>
    <name>DuplicatesHeader</name>
    <message>
        <source>Back to the photos</source>
        <translation>Retour aux photos</translation>
    </message>
    <message>
        <source>Duplicates</source>
        <translation>Doublons</translation>
    </message>
    <message>
        <source>%1 catalogued photos compared in %2 s · retouched versions among the %3 analyzed</source>
        <translation>%1 photos cataloguées comparées en %2 s · versions retouchées parmi les %3 analysées</translation>
    </message>
    <message>
        <source>Duplicates (%1)</source>
        <translation>Doublons (%1)</translation>
    </message>
    <message>
        <source>Retouched (%1)</source>
        <translation>Retouchées (%1)</translation>
    </message>
    <message>
        <source>Search Again</source>
        <translation>Rechercher à nouveau</translation>
    </message>
</context>
<context>
    <name>DuplicatesModel</name>
    <message>
        <source>Looking for duplicates…</source>
        <translation>Recherche des doublons…</translation>
    </message>
</context>
<context>
    <name>DuplicatesView</name>
    <message>
        <source>Duplicates</source>
        <translation>Doublons</translation>
    </message>
    <message>
        <source>No retouched or cropped versions found</source>
        <translation>Aucune version retouchée ou recadrée trouvée</translation>
    </message>
    <message>
        <source>No duplicates in the catalog</source>
        <translation>Aucun doublon dans le catalogue</translation>
    </message>
    <message>
        <source>Only analyzed photos are compared for these.</source>
        <translation>Seules les photos analysées sont comparées pour celles-ci.</translation>
    </message>
    <message>
        <source>Add folders to the Library to include them.</source>
        <translation>Ajoutez des dossiers à la photothèque pour les inclure.</translation>
    </message>
    <message>
        <source>The same picture, cropped or retouched: often both are worth keeping. Remove the ones you don&apos;t need.</source>
        <translation>La même image, recadrée ou retouchée&#xa0;: il vaut souvent la peine de garder les deux. Supprimez celles dont vous n’avez pas besoin.</translation>
    </message>
    <message>
        <source>The Library can&apos;t be read now</source>
        <translation>La photothèque ne peut pas être lue pour l’instant</translation>
    </message>
    <message>
        <source>Search again in a moment.</source>
        <translation>Relancez la recherche dans un instant.</translation>
    </message>
</context>
<context>
    <name>EditChip</name>
    <message>
        <source>Remove %1</source>
        <translation>Retirer %1</translation>
    </message>
</context>
<context>
    <name>EditClipboard</name>
    <message>
        <source>Edit</source>
        <translation>Retouche</translation>
    </message>
    <message>
        <source>Paste Edit</source>
        <translation>Coller la retouche</translation>
    </message>
    <message numerus="yes">
        <source>Paste Edit to %Ln Photos</source>
        <translation>
            <numerusform>Coller la retouche sur %Ln photo</numerusform>
            <numerusform>Coller la retouche sur %Ln photos</numerusform>
        </translation>
    </message>
    <message>
        <source>Paste to the Similar Shot</source>
        <translation>Coller sur la photo similaire</translation>
    </message>
    <message numerus="yes">
        <source>Paste to %Ln Similar Shots</source>
        <translation>
            <numerusform>Coller sur %Ln photo similaire</numerusform>
            <numerusform>Coller sur %Ln photos similaires</numerusform>
        </translation>
    </message>
    <message>
        <source>Edit copied</source>
        <translation>Retouche copiée</translation>
    </message>
    <message numerus="yes">
        <source>Edit pasted to %Ln photo(s)</source>
        <translation>
            <numerusform>Retouche collée sur %Ln photo</numerusform>
            <numerusform>Retouche collée sur %Ln photos</numerusform>
        </translation>
    </message>
    <message>
        <source>Some photos are still being read. Paste the edit once more in a moment.</source>
        <translation>Certaines photos sont encore en cours de lecture. Collez la retouche une nouvelle fois dans un instant.</translation>
    </message>
</context>
<context>
    <name>EditHead</name>
    <message>
        <source>Quick</source>
        <translation>Rapide</translation>
    </message>
    <message>
        <source>Quick: a few sliders and the areas. Full: every slider. Both change the same edit.</source>
        <translation>Rapide&#xa0;: quelques curseurs et les zones. Complet&#xa0;: tous les curseurs. Les deux modifient la même retouche.</translation>
    </message>
    <message>
        <source>Full</source>
        <translation>Complet</translation>
    </message>
    <message>
        <source>Original</source>
        <translation>Original</translation>
    </message>
    <message>
        <source>Showing the original: click for the edit; hold H to compare</source>
        <translation>L’original est affiché&#xa0;: cliquez pour la retouche&#x202f;; maintenez H pour comparer</translation>
    </message>
    <message>
        <source>Hold H to see the original; release for the edit</source>
        <translation>Maintenez H pour voir l’original&#x202f;; relâchez pour la retouche</translation>
    </message>
    <message>
        <source>Reset Edit</source>
        <translation>Réinitialiser la retouche</translation>
    </message>
    <message>
        <source>Remove the whole edit</source>
        <translation>Retirer toute la retouche</translation>
    </message>
</context>
<context>
    <name>EditRow</name>
    <message>
        <source>Click to type a value</source>
        <translation>Cliquez pour saisir une valeur</translation>
    </message>
    <message>
        <source>Double-click to reset</source>
        <translation>Double-cliquez pour réinitialiser</translation>
    </message>
</context>
<context>
    <name>EditSection</name>
    <message>
        <source>%1, changed</source>
        <translation>%1, modifié</translation>
    </message>
    <message>
        <source>Reset %1</source>
        <translation>Réinitialiser %1</translation>
    </message>
    <message>
        <source>Show on the photo</source>
        <translation>Afficher sur la photo</translation>
    </message>
</context>
<context>
    <name>EditStorage</name>
    <message>
        <source>the folder can&apos;t be reached</source>
        <translation>le dossier est inaccessible</translation>
    </message>
</context>
<context>
    <name>EditSuggestions</name>
    <message>
        <source>Black &amp; White</source>
        <translation>Noir et blanc</translation>
    </message>
</context>
<context>
    <name>EditTab</name>
    <message>
        <source>Turn on photo editing to adjust light, colour and the areas of each photo, as in the photo view.</source>
        <translation>Activez la retouche photo pour régler la lumière, la couleur et les zones de chaque photo, comme dans la vue photo.</translation>
    </message>
    <message>
        <source>Select a photo on a page to edit it.</source>
        <translation>Sélectionnez une photo sur une page pour la retoucher.</translation>
    </message>
    <message>
        <source>This photo isn&apos;t among the album&apos;s photos shown yet: try again in a moment.</source>
        <translation>Cette photo n’est pas encore parmi les photos affichées de l’album&#xa0;: réessayez dans un instant.</translation>
    </message>
    <message>
        <source>Turn On Photo Editing</source>
        <translation>Activer la retouche photo</translation>
    </message>
</context>
<context>
    <name>EmptyBook</name>
    <message>
        <source>This book can&apos;t be read</source>
        <translation>Ce livre ne peut pas être lu</translation>
    </message>
    <message>
        <source>No pages yet</source>
        <translation>Pas encore de pages</translation>
    </message>
    <message>
        <source>Let Quirn choose the photos and lay out the book from a brief, then change what you like.</source>
        <translation>Laissez Quirn choisir les photos et composer le livre d’après une description, puis changez ce que vous voulez.</translation>
    </message>
    <message>
        <source>Edit Album…</source>
        <translation>Modifier l’album…</translation>
    </message>
</context>
<context>
    <name>EngineRunner</name>
    <message>
        <source>Restarting…</source>
        <translation>Redémarrage…</translation>
    </message>
    <message>
        <source>Stopping…</source>
        <translation>Arrêt…</translation>
    </message>
    <message>
        <source>Starting…</source>
        <translation>Démarrage…</translation>
    </message>
    <message>
        <source>Up to date</source>
        <translation>À jour</translation>
    </message>
    <message numerus="yes">
        <source>Re-analyzing %Ln photo(s) with improved scoring</source>
        <translation>
            <numerusform>Nouvelle analyse de %Ln photo avec des scores améliorés</numerusform>
            <numerusform>Nouvelle analyse de %Ln photos avec des scores améliorés</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Analyzing %Ln photo(s)</source>
        <translation>
            <numerusform>Analyse de %Ln photo</numerusform>
            <numerusform>Analyse de %Ln photos</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) can&apos;t be read</source>
        <translation>
            <numerusform>%Ln photo est illisible</numerusform>
            <numerusform>%Ln photos sont illisibles</numerusform>
        </translation>
    </message>
    <message>
        <source>Stopped</source>
        <translation>Arrêté</translation>
    </message>
    <message>
        <source>%1/%2 · %3 photos/s</source>
        <translation>%1/%2 · %3 photos/s</translation>
    </message>
</context>
<context>
    <name>Explainer</name>
    <message>
        <source>Sharpest shot in this group</source>
        <translation>Photo la plus nette du groupe</translation>
    </message>
    <message>
        <source>it&apos;s sharp</source>
        <translation>elle est nette</translation>
    </message>
    <message>
        <source>the focus is a bit soft</source>
        <translation>la mise au point manque un peu de précision</translation>
    </message>
    <message>
        <source>sharper focus</source>
        <translation>une mise au point plus nette</translation>
    </message>
    <message>
        <source>Most open eyes</source>
        <translation>Les yeux les plus ouverts</translation>
    </message>
    <message>
        <source>everyone&apos;s eyes are open</source>
        <translation>tout le monde a les yeux ouverts</translation>
    </message>
    <message>
        <source>someone&apos;s eyes are half-closed</source>
        <translation>quelqu’un a les yeux mi-clos</translation>
    </message>
    <message>
        <source>more open eyes</source>
        <translation>des yeux plus ouverts</translation>
    </message>
    <message>
        <source>Biggest smiles</source>
        <translation>Les plus grands sourires</translation>
    </message>
    <message>
        <source>people are smiling</source>
        <translation>les gens sourient</translation>
    </message>
    <message>
        <source>there are few smiles</source>
        <translation>il y a peu de sourires</translation>
    </message>
    <message>
        <source>bigger smiles</source>
        <translation>de plus grands sourires</translation>
    </message>
    <message>
        <source>Best exposure</source>
        <translation>Meilleure exposition</translation>
    </message>
    <message>
        <source>it&apos;s well exposed</source>
        <translation>elle est bien exposée</translation>
    </message>
    <message>
        <source>the exposure is off</source>
        <translation>l’exposition est ratée</translation>
    </message>
    <message>
        <source>better exposure</source>
        <translation>une meilleure exposition</translation>
    </message>
    <message>
        <source>Closest match to your usual picks</source>
        <translation>La plus proche de vos choix habituels</translation>
    </message>
    <message>
        <source>it looks like the photos you usually pick</source>
        <translation>elle ressemble aux photos que vous retenez d’habitude</translation>
    </message>
    <message>
        <source>it&apos;s less like the photos you usually pick</source>
        <translation>elle ressemble moins aux photos que vous retenez d’habitude</translation>
    </message>
    <message>
        <source>a look closer to the photos you usually pick</source>
        <translation>un rendu plus proche de vos choix habituels</translation>
    </message>
    <message>
        <source>the photo is blurry</source>
        <translation>la photo est floue</translation>
    </message>
    <message>
        <source>the main subject&apos;s face is out of focus</source>
        <translation>le visage du sujet principal est flou</translation>
    </message>
    <message>
        <source>someone has their eyes closed</source>
        <translation>quelqu’un a les yeux fermés</translation>
    </message>
    <message>
        <source>it&apos;s overexposed</source>
        <translation>elle est surexposée</translation>
    </message>
    <message>
        <source>it&apos;s underexposed</source>
        <translation>elle est sous-exposée</translation>
    </message>
    <message>
        <source>it&apos;s noticeably softer than the similar shots</source>
        <translation>elle est bien moins nette que les photos similaires</translation>
    </message>
    <message>
        <source>a similar shot is clearly better</source>
        <translation>une photo similaire est nettement meilleure</translation>
    </message>
    <message>
        <source>no face is visible, while a similar shot shows one clearly</source>
        <translation>aucun visage n’est visible, alors qu’une photo similaire en montre un clairement</translation>
    </message>
    <message>
        <source>Picked as Best</source>
        <translation>Classée parmi les meilleures</translation>
    </message>
    <message>
        <source>No similar shots; its score of %1 is among the strongest in this folder.</source>
        <translation>Aucune photo similaire&#x202f;; son score de %1 est parmi les plus hauts du dossier.</translation>
    </message>
    <message>
        <source>A possible keeper</source>
        <translation>À garder peut-être</translation>
    </message>
    <message>
        <source>Its score of %1 is below this folder&apos;s threshold for Best.</source>
        <translation>Son score de %1 est sous le seuil des meilleures de ce dossier.</translation>
    </message>
    <message numerus="yes">
        <source>%n point(s) ahead of the runner-up</source>
        <translation>
            <numerusform>%n point devant la suivante</numerusform>
            <numerusform>%n points devant la suivante</numerusform>
        </translation>
    </message>
    <message>
        <source>The runner-up is almost as good (%1 vs %2), worth a look.</source>
        <translation>La suivante est presque aussi bonne (%1 contre %2)&#xa0;: à regarder.</translation>
    </message>
    <message numerus="yes">
        <source>Best of %n similar shots</source>
        <translation>
            <numerusform>Meilleure de %n photo similaire</numerusform>
            <numerusform>Meilleure de %n photos similaires</numerusform>
        </translation>
    </message>
    <message>
        <source>Your strongest shot in this group, but below this folder&apos;s threshold for Best.</source>
        <translation>Votre meilleure photo de ce groupe, mais sous le seuil des meilleures du dossier.</translation>
    </message>
    <message>
        <source>The other shot has someone blinking</source>
        <translation>Quelqu’un cligne des yeux sur l’autre photo</translation>
    </message>
    <message numerus="yes">
        <source>%n other shot(s) have someone blinking</source>
        <translation>
            <numerusform>Quelqu’un cligne des yeux sur %n autre photo</numerusform>
            <numerusform>Quelqu’un cligne des yeux sur %n autres photos</numerusform>
        </translation>
    </message>
    <message>
        <source>The other shot is out of focus or softer</source>
        <translation>L’autre photo est floue ou moins nette</translation>
    </message>
    <message numerus="yes">
        <source>%n other shot(s) are out of focus or softer</source>
        <translation>
            <numerusform>%n autre photo est floue ou moins nette</numerusform>
            <numerusform>%n autres photos sont floues ou moins nettes</numerusform>
        </translation>
    </message>
    <message>
        <source>Also worth keeping</source>
        <translation>À garder aussi</translation>
    </message>
    <message>
        <source>Interesting alternative</source>
        <translation>Alternative intéressante</translation>
    </message>
    <message>
        <source>Adds something different from the other selected shots.</source>
        <translation>Apporte autre chose que les autres photos retenues.</translation>
    </message>
    <message>
        <source>Ranked %1 of %2 similar shots</source>
        <translation>Classée %1 sur %2 photos similaires</translation>
    </message>
    <message>
        <source>No face is visible here, while a similar shot shows one clearly, sharp and with open eyes.</source>
        <translation>Aucun visage n’est visible ici, alors qu’une photo similaire en montre un clairement, net et les yeux ouverts.</translation>
    </message>
    <message>
        <source>The top pick has %1</source>
        <translation>La meilleure photo a %1</translation>
    </message>
    <message>
        <source>It&apos;s nearly as good as the top pick (%1 vs %2); keep it if you prefer this moment.</source>
        <translation>Elle est presque aussi bonne que la meilleure (%1 contre %2)&#x202f;; gardez-la si vous préférez cet instant.</translation>
    </message>
    <message>
        <source>Suggested for rejection</source>
        <translation>Rejet suggéré</translation>
    </message>
    <message>
        <source>it scores low overall</source>
        <translation>son score global est bas</translation>
    </message>
    <message>
        <source>The top pick of this series (marked with a crown) is the one to keep.</source>
        <translation>La meilleure photo de cette série (avec la couronne) est celle à garder.</translation>
    </message>
    <message>
        <source>it scores low overall on sharpness, expression and light</source>
        <translation>sa netteté, son expression et sa lumière sont faibles dans l’ensemble</translation>
    </message>
    <message>
        <source>The shots are very close; it edges ahead on the overall balance of sharpness, expression and light.</source>
        <translation>Les photos sont très proches&#x202f;; celle-ci l’emporte de peu par l’équilibre de la netteté, de l’expression et de la lumière.</translation>
    </message>
    <message>
        <source>Strongest light and colour</source>
        <translation>La plus belle lumière et les plus belles couleurs</translation>
    </message>
    <message>
        <source>its light and colour rank among the best of this folder</source>
        <translation>sa lumière et ses couleurs comptent parmi les meilleures de ce dossier</translation>
    </message>
    <message>
        <source>its light and colour rate in the lower half of this folder</source>
        <translation>sa lumière et ses couleurs se situent dans la moitié inférieure de ce dossier</translation>
    </message>
    <message>
        <source>more pleasing light and colour</source>
        <translation>une lumière et des couleurs plus agréables</translation>
    </message>
</context>
<context>
    <name>ExportSheet</name>
    <message>
        <source>Export for Blurb</source>
        <translation>Exporter pour Blurb</translation>
    </message>
    <message>
        <source>Blurb&apos;s PDF to Book takes two files: the pages, then the cover. Upload them at %1 once they&apos;re exported.</source>
        <translation>«&#xa0;PDF to Book&#xa0;» de Blurb prend deux fichiers&#xa0;: les pages, puis la couverture. Une fois exportés, envoyez-les sur %1.</translation>
    </message>
    <message>
        <source>Pages</source>
        <translation>Pages</translation>
    </message>
    <message numerus="yes">
        <source>%1: %n page(s), each %2 × %3 pt (trim %4 × %5 pt, 9 pt bleed on the top, bottom and outside edges). Photos at up to 300 dpi, with your rotation and edits.</source>
        <translation>
            <numerusform>%1&#xa0;: %n page, chacune de %2 × %3 pt (format fini %4 × %5 pt, 9 pt de fond perdu en haut, en bas et à l’extérieur). Photos jusqu’à 300 ppp, avec vos rotations et vos retouches.</numerusform>
            <numerusform>%1&#xa0;: %n pages, chacune de %2 × %3 pt (format fini %4 × %5 pt, 9 pt de fond perdu en haut, en bas et à l’extérieur). Photos jusqu’à 300 ppp, avec vos rotations et vos retouches.</numerusform>
        </translation>
    </message>
    <message>
        <source>Check this size against Blurb&apos;s calculator before ordering: Quirn has only Blurb&apos;s rounded size for it.</source>
        <translation>Vérifiez ce format avec le calculateur de Blurb avant de commander&#xa0;: Quirn n’en connaît que la taille arrondie.</translation>
    </message>
    <message>
        <source>Blurb needs an even number of pages, at least %1.</source>
        <translation>Blurb demande un nombre pair de pages, au moins %1.</translation>
    </message>
    <message>
        <source>1 empty slot prints blank.</source>
        <translation>1 emplacement vide reste blanc.</translation>
    </message>
    <message>
        <source>%1 empty slots print blank.</source>
        <translation>%1 emplacements vides restent blancs.</translation>
    </message>
    <message>
        <source>Export Pages…</source>
        <translation>Exporter les pages…</translation>
    </message>
    <message>
        <source>back · spine · front</source>
        <translation>4e de couverture · dos · 1re de couverture</translation>
    </message>
    <message>
        <source>Cover</source>
        <translation>Couverture</translation>
    </message>
    <message numerus="yes">
        <source>In Blurb&apos;s calculator, pick this size, the cover type, paper and %n page(s), in points: copy the cover&apos;s final PDF size and the spine width.</source>
        <translation>
            <numerusform>Dans le calculateur de Blurb, choisissez ce format, le type de couverture, le papier et %n page, en points&#xa0;: copiez la taille finale du PDF de la couverture et la largeur du dos.</numerusform>
            <numerusform>Dans le calculateur de Blurb, choisissez ce format, le type de couverture, le papier et %n pages, en points&#xa0;: copiez la taille finale du PDF de la couverture et la largeur du dos.</numerusform>
        </translation>
    </message>
    <message>
        <source>Width</source>
        <translation>Largeur</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>Hauteur</translation>
    </message>
    <message>
        <source>pt, spine</source>
        <translation>pt, dos</translation>
    </message>
    <message>
        <source>Spine</source>
        <translation>Dos</translation>
    </message>
    <message>
        <source>pt</source>
        <translation>pt</translation>
    </message>
    <message>
        <source>Export Cover…</source>
        <translation>Exporter la couverture…</translation>
    </message>
    <message>
        <source>Before you export:</source>
        <translation>Avant d’exporter&#xa0;:</translation>
    </message>
    <message>
        <source>Blurb&apos;s Size Calculator</source>
        <translation>Calculateur de formats de Blurb</translation>
    </message>
    <message>
        <source>Upload at Blurb</source>
        <translation>Envoyer chez Blurb</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Terminé</translation>
    </message>
    <message>
        <source>Blurb prints photo books of up to %1 pages.</source>
        <translation>Blurb imprime des livres photo jusqu’à %1 pages.</translation>
    </message>
</context>
<context>
    <name>FaceBoard</name>
    <message>
        <source>Photos</source>
        <translation>Photos</translation>
    </message>
    <message>
        <source>Back to the photos</source>
        <translation>Revenir aux photos</translation>
    </message>
</context>
<context>
    <name>FaceBox</name>
    <message>
        <source>eyes %1</source>
        <translation>yeux %1</translation>
    </message>
    <message>
        <source>smile %1</source>
        <translation>sourire %1</translation>
    </message>
</context>
<context>
    <name>FaceChange</name>
    <message>
        <source>Unknown</source>
        <translation>Inconnu</translation>
    </message>
    <message>
        <source>Move to %1</source>
        <translation>Déplacer vers %1</translation>
    </message>
</context>
<context>
    <name>FaceEditing</name>
    <message>
        <source>Edit</source>
        <translation>Retouche</translation>
    </message>
    <message>
        <source>Reset %1</source>
        <translation>Réinitialiser %1</translation>
    </message>
    <message>
        <source>Reset Faces</source>
        <translation>Réinitialiser les visages</translation>
    </message>
</context>
<context>
    <name>FaceLevels</name>
    <message>
        <source>Unreadable</source>
        <translation>Illisibles</translation>
    </message>
    <message>
        <source>Open</source>
        <translation>Ouverts</translation>
    </message>
    <message>
        <source>Half</source>
        <translation>Mi-clos</translation>
    </message>
    <message>
        <source>Closed</source>
        <translation>Fermés</translation>
    </message>
    <message>
        <source>Too small</source>
        <translation>Trop petit</translation>
    </message>
    <message>
        <source>Sharp</source>
        <translation>Net</translation>
    </message>
    <message>
        <source>Soft</source>
        <translation>Un peu flou</translation>
    </message>
    <message>
        <source>Blurry</source>
        <translation>Flou</translation>
    </message>
</context>
<context>
    <name>FacePart</name>
    <message>
        <source>Skin</source>
        <translation>Peau</translation>
    </message>
    <message>
        <source>Eyes</source>
        <translation>Yeux</translation>
    </message>
    <message>
        <source>Brows</source>
        <translation>Sourcils</translation>
    </message>
    <message>
        <source>Lips</source>
        <translation>Lèvres</translation>
    </message>
</context>
<context>
    <name>FaceReport</name>
    <message>
        <source>Eyes: %1 (%2% open)</source>
        <translation>Yeux&#xa0;: %1 (%2&#xa0;% ouverts)</translation>
    </message>
    <message>
        <source>Eyes: couldn&apos;t be read</source>
        <translation>Yeux&#xa0;: illisibles</translation>
    </message>
    <message>
        <source>Focus: %1 (%2)</source>
        <translation>Mise au point&#xa0;: %1 (%2)</translation>
    </message>
    <message>
        <source>Focus: face too small to judge</source>
        <translation>Mise au point&#xa0;: visage trop petit pour en juger</translation>
    </message>
    <message>
        <source>Smile %1%</source>
        <translation>Sourire %1&#xa0;%</translation>
    </message>
    <message>
        <source>Small or background face: barely counts in the photo&apos;s scores</source>
        <translation>Petit visage ou à l’arrière-plan&#xa0;: compte à peine dans les scores</translation>
    </message>
</context>
<context>
    <name>FaceSection</name>
    <message>
        <source>Reset %1 only</source>
        <translation>Réinitialiser seulement %1</translation>
    </message>
    <message>
        <source>Show or hide the selected mask</source>
        <translation>Afficher ou masquer le masque choisi</translation>
    </message>
    <message>
        <source>Added to the All faces adjustments.</source>
        <translation>S’ajoute aux réglages de tous les visages.</translation>
    </message>
    <message>
        <source>Per-person and part adjustments are preserved for Quirn. Lightroom receives All faces › Skin only.</source>
        <translation>Les réglages par personne et par partie sont conservés pour Quirn. Lightroom ne reçoit que «&#xa0;Tous les visages › Peau&#xa0;».</translation>
    </message>
</context>
<context>
    <name>FaceZoomName</name>
    <message>
        <source>Face %1</source>
        <translation>Visage %1</translation>
    </message>
    <message>
        <source>Face %1 of %2</source>
        <translation>Visage %1 sur %2</translation>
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
        <translation>Visage suivant (Tab, ⇧Tab pour le précédent)</translation>
    </message>
    <message>
        <source>100% Zoom</source>
        <translation>Zoom à 100&#xa0;%</translation>
    </message>
</context>
<context>
    <name>FacesPanel</name>
    <message>
        <source>Faces</source>
        <translation>Visages</translation>
    </message>
    <message>
        <source>No faces detected</source>
        <translation>Aucun visage détecté</translation>
    </message>
    <message>
        <source>Background</source>
        <translation>Arrière-plan</translation>
    </message>
</context>
<context>
    <name>FacesSwitch</name>
    <message>
        <source>Photo</source>
        <translation>Photo</translation>
    </message>
    <message>
        <source>Overview</source>
        <translation>Vue d’ensemble</translation>
    </message>
    <message>
        <source>Space</source>
        <translation>Espace</translation>
    </message>
    <message>
        <source>Full photos, or faces zoomed in every shot</source>
        <translation>Photos entières, ou visages agrandis dans chacune</translation>
    </message>
    <message>
        <source>The whole photo, or 100% to check sharpness (drag to look around)</source>
        <translation>La photo entière, ou 100&#xa0;% pour vérifier la netteté (faites glisser pour vous déplacer)</translation>
    </message>
    <message>
        <source>Faces</source>
        <translation>Visages</translation>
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
            <numerusform>Lecture des métadonnées de %Ln fichier…</numerusform>
            <numerusform>Lecture des métadonnées de %Ln fichiers…</numerusform>
        </translation>
    </message>
    <message>
        <source>Everything already matches the files</source>
        <translation>Tout correspond déjà aux fichiers</translation>
    </message>
    <message numerus="yes">
        <source>Update %Ln photo(s) from their files?</source>
        <translation>
            <numerusform>Mettre à jour %Ln photo d’après son fichier&#x202f;?</numerusform>
            <numerusform>Mettre à jour %Ln photos d’après leurs fichiers&#x202f;?</numerusform>
        </translation>
    </message>
    <message>
        <source>Star ratings that will change to match the files: %1. Flags: %2.</source>
        <translation>Notes qui changeront pour suivre les fichiers&#xa0;: %1. Drapeaux&#xa0;: %2.</translation>
    </message>
    <message>
        <source>Flags not in the files, which will be cleared: %1.</source>
        <translation>Drapeaux absents des fichiers, qui seront retirés&#xa0;: %1.</translation>
    </message>
    <message>
        <source>You can undo this with Edit ▸ Undo (Ctrl+Z).</source>
        <translation>Vous pouvez l’annuler avec Édition ▸ Annuler (Ctrl+Z).</translation>
    </message>
    <message>
        <source>Read from Files</source>
        <translation>Lire les fichiers</translation>
    </message>
    <message>
        <source>Read Metadata</source>
        <translation>Lire les métadonnées</translation>
    </message>
    <message>
        <source>Another program has just renamed photos here. Nothing was done. Try again in a moment.</source>
        <translation>Un autre programme vient de renommer des photos ici. Rien n’a été fait. Réessayez dans un instant.</translation>
    </message>
</context>
<context>
    <name>FileFacts</name>
    <message>
        <source>Modified %1</source>
        <translation>Modifiée %1</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>Rejetée</translation>
    </message>
    <message>
        <source>Label: %1</source>
        <translation>Étiquette&#xa0;: %1</translation>
    </message>
    <message>
        <source>Drive not connected: details as indexed</source>
        <translation>Disque non connecté&#xa0;: détails tels qu’indexés</translation>
    </message>
    <message>
        <source>The file isn&apos;t there any more</source>
        <translation>Le fichier n’est plus là</translation>
    </message>
</context>
<context>
    <name>FileImport</name>
    <message numerus="yes">
        <source>Imported stars and flags of %Ln photo(s) from the files</source>
        <translation>
            <numerusform>Étoiles et drapeaux de %Ln photo importés des fichiers</numerusform>
            <numerusform>Étoiles et drapeaux de %Ln photos importés des fichiers</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FileOutput</name>
    <message>
        <source>Write ratings and flags into the photos?</source>
        <translation>Écrire les notes et les drapeaux dans les photos&#x202f;?</translation>
    </message>
    <message>
        <source>Write</source>
        <translation>Écrire</translation>
    </message>
    <message>
        <source>Photos with decisions not yet in their file: %1. Quirn embeds them in the photo files for Lightroom Classic:</source>
        <translation>Photos dont le fichier n’a pas encore vos décisions&#xa0;: %1. Quirn les inscrit dans les fichiers pour Lightroom Classic&#xa0;:</translation>
    </message>
    <message>
        <source>• Stars → star rating (yours or confirmed)</source>
        <translation>• Étoiles → note (la vôtre ou confirmée)</translation>
    </message>
    <message>
        <source>• Picked → Green label + keyword “%1”</source>
        <translation>• Retenue → étiquette verte + mot-clé «&#xa0;%1&#xa0;»</translation>
    </message>
    <message>
        <source>• Rejected → Red label + keyword “%1”</source>
        <translation>• Rejetée → étiquette rouge + mot-clé «&#xa0;%1&#xa0;»</translation>
    </message>
    <message>
        <source>• Rotated → orientation tag</source>
        <translation>• Pivotée → indication d’orientation</translation>
    </message>
    <message>
        <source>• Edited → Lightroom develop settings (light, colour, presence, crop)</source>
        <translation>• Retouchée → réglages de développement Lightroom (lumière, couleur, présence, recadrage)</translation>
    </message>
    <message>
        <source>Only the metadata is updated. The image itself is not re-encoded, and your other keywords and labels are kept.</source>
        <translation>Seules les métadonnées changent. L’image n’est pas réencodée, et vos autres mots-clés et étiquettes sont conservés.</translation>
    </message>
    <message>
        <source>Photos with stars suggested by Quirn and not confirmed: %1. Their files keep their own stars. Cull ▸ Confirm Suggested Ratings to include them.</source>
        <translation>Photos avec des étoiles suggérées par Quirn et non confirmées&#xa0;: %1. Leurs fichiers gardent leurs étoiles. Tri ▸ Confirmer les notes suggérées pour les inclure.</translation>
    </message>
    <message>
        <source>All files are already up to date</source>
        <translation>Tous les fichiers sont déjà à jour</translation>
    </message>
    <message>
        <source>Updated %1 of %2 files</source>
        <translation>%1 fichiers sur %2 mis à jour</translation>
    </message>
    <message numerus="yes">
        <source>Stopped: %Ln file(s) weren&apos;t looked at.</source>
        <translation>
            <numerusform>Arrêté&#xa0;: %Ln fichier n’a pas été examiné.</numerusform>
            <numerusform>Arrêté&#xa0;: %Ln fichiers n’ont pas été examinés.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln file(s) could not be written:</source>
        <translation>
            <numerusform>%Ln fichier n’a pas pu être écrit&#xa0;:</numerusform>
            <numerusform>%Ln fichiers n’ont pas pu être écrits&#xa0;:</numerusform>
        </translation>
    </message>
    <message>
        <source>In Lightroom Classic: import the folder as usual. If the photos are already in your catalog, select them and choose Metadata ▸ Read Metadata from Files.</source>
        <translation>Dans Lightroom Classic&#xa0;: importez le dossier comme d’habitude. Si les photos sont déjà dans votre catalogue, sélectionnez-les puis Métadonnées ▸ Lire les métadonnées depuis les fichiers.</translation>
    </message>
    <message>
        <source>To flag them: filter by keyword “%1”, select all and press P (or “%2” and press X).</source>
        <translation>Pour les marquer&#xa0;: filtrez par le mot-clé «&#xa0;%1&#xa0;», sélectionnez tout et appuyez sur P (ou «&#xa0;%2&#xa0;» et X).</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) are still to be measured for their Auto Edit. Their files don&apos;t have their edits yet: write again later.</source>
        <translation>
            <numerusform>%Ln photo doit encore être mesurée pour la retouche automatique. Son fichier n’a pas encore ses retouches&#xa0;: écrivez-le à nouveau plus tard.</numerusform>
            <numerusform>%Ln photos doivent encore être mesurées pour la retouche automatique. Leurs fichiers n’ont pas encore leurs retouches&#xa0;: écrivez-les à nouveau plus tard.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FileTile</name>
    <message>
        <source>Kept</source>
        <translation>Conservée</translation>
    </message>
    <message>
        <source>Keep</source>
        <translation>Garder</translation>
    </message>
    <message>
        <source>drive not connected</source>
        <translation>disque non connecté</translation>
    </message>
    <message>
        <source>Keep this one instead</source>
        <translation>Garder plutôt celle-ci</translation>
    </message>
    <message>
        <source>Show in File Manager</source>
        <translation>Afficher dans le gestionnaire de fichiers</translation>
    </message>
    <message>
        <source>Move to the Trash</source>
        <translation>Mettre à la corbeille</translation>
    </message>
</context>
<context>
    <name>FileTransfers</name>
    <message>
        <source>They are moved into a subfolder of %1, not deleted.</source>
        <translation>Elles sont déplacées dans un sous-dossier de %1, pas supprimées.</translation>
    </message>
    <message>
        <source>Each is moved into a “_Rejected” subfolder of its own folder, not deleted.</source>
        <translation>Chacune est déplacée dans un sous-dossier «&#xa0;_Rejected&#xa0;» de son dossier, pas supprimée.</translation>
    </message>
    <message numerus="yes">
        <source>Move %Ln rejected photo(s) to “_Rejected”?</source>
        <translation>
            <numerusform>Déplacer %Ln photo rejetée vers «&#xa0;_Rejected&#xa0;»&#x202f;?</numerusform>
            <numerusform>Déplacer %Ln photos rejetées vers «&#xa0;_Rejected&#xa0;»&#x202f;?</numerusform>
        </translation>
    </message>
    <message>
        <source>Move</source>
        <translation>Déplacer</translation>
    </message>
    <message numerus="yes">
        <source>Copy %Ln Pick(s) Here</source>
        <translation>
            <numerusform>Copier %Ln photo ici</numerusform>
            <numerusform>Copier %Ln photos ici</numerusform>
        </translation>
    </message>
    <message>
        <source>Picks that only follow Quirn&apos;s suggested stars: %1</source>
        <translation>Photos retenues qui suivent seulement les étoiles suggérées par Quirn&#xa0;: %1</translation>
    </message>
    <message>
        <source>Rejects that only follow Quirn&apos;s suggested stars: %1</source>
        <translation>Photos rejetées qui suivent seulement les étoiles suggérées par Quirn&#xa0;: %1</translation>
    </message>
    <message>
        <source>Yours: %1. Suggested: %2 (outlined; confirm them with V or Cull ▸ Confirm Suggested Ratings to make them yours).</source>
        <translation>Les vôtres&#xa0;: %1. Suggérées&#xa0;: %2 (en contour&#x202f;; confirmez-les avec V ou Tri ▸ Confirmer les notes suggérées).</translation>
    </message>
    <message>
        <source>Copy Your %1 Only</source>
        <translation>Copier seulement les vôtres (%1)</translation>
    </message>
    <message>
        <source>Move Your %1 Only</source>
        <translation>Déplacer seulement les vôtres (%1)</translation>
    </message>
    <message>
        <source>Copy All %1, Suggested Included</source>
        <translation>Copier les %1, suggérées comprises</translation>
    </message>
    <message>
        <source>Move All %1, Suggested Included</source>
        <translation>Déplacer les %1, suggérées comprises</translation>
    </message>
    <message>
        <source>Moving rejects</source>
        <translation>Déplacement des photos rejetées</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) moved to “_Rejected”</source>
        <translation>
            <numerusform>%Ln photo déplacée vers «&#xa0;_Rejected&#xa0;»</numerusform>
            <numerusform>%Ln photos déplacées vers «&#xa0;_Rejected&#xa0;»</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) could not be moved</source>
        <translation>
            <numerusform>%Ln photo n’a pas pu être déplacée</numerusform>
            <numerusform>%Ln photos n’ont pas pu être déplacées</numerusform>
        </translation>
    </message>
    <message>
        <source>it would land outside the folder</source>
        <translation>elle se retrouverait hors du dossier</translation>
    </message>
    <message>
        <source>Copying picks</source>
        <translation>Copie des photos retenues</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) copied</source>
        <translation>
            <numerusform>%Ln photo copiée</numerusform>
            <numerusform>%Ln photos copiées</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) could not be copied</source>
        <translation>
            <numerusform>%Ln photo n’a pas pu être copiée</numerusform>
            <numerusform>%Ln photos n’ont pas pu être copiées</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FileWork</name>
    <message>
        <source>Quit before all photos are done?</source>
        <translation>Quitter avant que toutes les photos soient traitées&#x202f;?</translation>
    </message>
    <message>
        <source>%1: %L2 of %L3 photos are done. If Quirn quits now, the others are left out.</source>
        <translation>%1&#xa0;: %L2 photos sur %L3 sont traitées. Si Quirn quitte maintenant, les autres manqueront.</translation>
    </message>
    <message>
        <source>Stop and Quit</source>
        <translation>Arrêter et quitter</translation>
    </message>
</context>
<context>
    <name>Filter</name>
    <message>
        <source>All Photos</source>
        <translation>Toutes les photos</translation>
    </message>
    <message>
        <source>Best</source>
        <translation>Meilleures</translation>
    </message>
    <message>
        <source>Maybe</source>
        <translation>Peut-être</translation>
    </message>
    <message>
        <source>Worst</source>
        <translation>Les moins bonnes</translation>
    </message>
    <message>
        <source>Unconfirmed Ratings</source>
        <translation>Notes non confirmées</translation>
    </message>
    <message>
        <source>Picked</source>
        <translation>Retenues</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>Rejetées</translation>
    </message>
    <message>
        <source>Unflagged</source>
        <translation>Sans drapeau</translation>
    </message>
    <message>
        <source>Unrated</source>
        <translation>Sans note</translation>
    </message>
</context>
<context>
    <name>FilterChoice</name>
    <message>
        <source>Suggested</source>
        <translation>Suggéré</translation>
    </message>
    <message>
        <source>Your Decisions</source>
        <translation>Vos décisions</translation>
    </message>
    <message>
        <source>Stars</source>
        <translation>Étoiles</translation>
    </message>
</context>
<context>
    <name>FilterPanel</name>
    <message>
        <source>↑ ↓ to choose · Return to apply · Esc to close</source>
        <translation>↑ ↓ choisir · Entrée applique · Échap ferme</translation>
    </message>
</context>
<context>
    <name>FilterRow</name>
    <message numerus="yes">
        <source>%n star(s)</source>
        <translation>
            <numerusform>%n étoile</numerusform>
            <numerusform>%n étoiles</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FilteredState</name>
    <message>
        <source>No photos match “%1”</source>
        <translation>Aucune photo pour «&#xa0;%1&#xa0;»</translation>
    </message>
    <message>
        <source>The filter hides every photo of this folder.</source>
        <translation>Le filtre masque toutes les photos de ce dossier.</translation>
    </message>
    <message>
        <source>Show All Photos</source>
        <translation>Afficher toutes les photos</translation>
    </message>
</context>
<context>
    <name>FindingProgress</name>
    <message>
        <source>Goes on after the analysis</source>
        <translation>Reprend après l’analyse</translation>
    </message>
</context>
<context>
    <name>Finished</name>
    <message>
        <source>Review done</source>
        <translation>Revue terminée</translation>
    </message>
    <message>
        <source>All unsure ratings are confirmed</source>
        <translation>Toutes les notes incertaines sont confirmées</translation>
    </message>
    <message>
        <source>%1 answered in %2 min</source>
        <translation>%1 réponses en %2 min</translation>
    </message>
    <message>
        <source>%1 skipped</source>
        <translation>%1 passées</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>Rejetées</translation>
    </message>
    <message>
        <source>Your taste model learns from these answers.</source>
        <translation>Quirn apprend vos goûts grâce à ces réponses.</translation>
    </message>
    <message>
        <source>Review %1 Skipped</source>
        <translation>Revoir les %1 passées</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Terminé</translation>
    </message>
</context>
<context>
    <name>FloatingControls</name>
    <message>
        <source>One per Group</source>
        <translation>Une par groupe</translation>
    </message>
    <message>
        <source>Grouping</source>
        <translation>Groupes</translation>
    </message>
    <message>
        <source>How similar photos are grouped</source>
        <translation>Comment les photos similaires sont groupées</translation>
    </message>
    <message>
        <source>Grouping needs the folder analyzed</source>
        <translation>Pour grouper, le dossier doit être analysé</translation>
    </message>
</context>
<context>
    <name>FlowFooter</name>
    <message>
        <source>Previous period</source>
        <translation>Période précédente</translation>
    </message>
    <message>
        <source>Next period</source>
        <translation>Période suivante</translation>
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
    <name>FlowPage</name>
    <message>
        <source>Analyze</source>
        <translation>Analyser</translation>
    </message>
    <message>
        <source>Review</source>
        <translation>Revoir</translation>
    </message>
    <message>
        <source>Guided Review asks only about the ratings Quirn is unsure of: confirm or change them in a few minutes.</source>
        <translation>La revue guidée ne porte que sur les notes dont Quirn n’est pas sûr&#xa0;: confirmez-les ou changez-les en quelques minutes.</translation>
    </message>
    <message>
        <source>Finish</source>
        <translation>Finir</translation>
    </message>
    <message>
        <source>Edit the best ones right in Quirn, or write your ratings into the files for Lightroom or another app.</source>
        <translation>Retouchez les meilleures dans Quirn, ou écrivez vos notes dans les fichiers pour Lightroom ou une autre application.</translation>
    </message>
    <message>
        <source>Hand over</source>
        <translation>Transmettre</translation>
    </message>
    <message>
        <source>Write your ratings and picks into the files, for Lightroom or another app, or copy the picks to a folder.</source>
        <translation>Écrivez vos notes et vos drapeaux dans les fichiers, pour Lightroom ou une autre application, ou copiez les photos retenues dans un dossier.</translation>
    </message>
    <message>
        <source>How Quirn works</source>
        <translation>Comment fonctionne Quirn</translation>
    </message>
    <message>
        <source>Open a folder: Quirn scores every photo on this computer (sharpness, eyes, smiles, light) and suggests stars.</source>
        <translation>Ouvrez un dossier&#xa0;: Quirn évalue chaque photo sur cet ordinateur (netteté, yeux, sourires, lumière) et suggère des étoiles.</translation>
    </message>
</context>
<context>
    <name>FlowPeriodArrows</name>
    <message>
        <source>Previous period</source>
        <translation>Période précédente</translation>
    </message>
    <message>
        <source>Next period</source>
        <translation>Période suivante</translation>
    </message>
</context>
<context>
    <name>FolderChooser</name>
    <message>
        <source>Choose a Folder</source>
        <translation>Choisir un dossier</translation>
    </message>
    <message>
        <source>Enclosing Folder</source>
        <translation>Dossier parent</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>Dossier</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>Save As</source>
        <translation>Enregistrer sous</translation>
    </message>
    <message>
        <source>File name</source>
        <translation>Nom du fichier</translation>
    </message>
    <message>
        <source>No folders in here</source>
        <translation>Aucun dossier ici</translation>
    </message>
    <message>
        <source>A new folder</source>
        <translation>Un nouveau dossier</translation>
    </message>
    <message>
        <source>There is no such folder</source>
        <translation>Ce dossier n’existe pas</translation>
    </message>
</context>
<context>
    <name>FolderDatabase</name>
    <message>
        <source>The folder can&apos;t be found.</source>
        <translation>Le dossier est introuvable.</translation>
    </message>
</context>
<context>
    <name>FolderEmptyState</name>
    <message>
        <source>No photos in “%1”</source>
        <translation>Aucune photo dans «&#xa0;%1&#xa0;»</translation>
    </message>
    <message>
        <source>It has no JPEG, HEIC or RAW photos. Choose another folder in the Library, or add one.</source>
        <translation>Il n’a pas de photos JPEG, HEIC ou RAW. Choisissez un autre dossier de la photothèque, ou ajoutez-en un.</translation>
    </message>
    <message>
        <source>“%1” can&apos;t be opened</source>
        <translation>Impossible d’ouvrir «&#xa0;%1&#xa0;»</translation>
    </message>
    <message>
        <source>It isn&apos;t there, or it can&apos;t be read. If it lies on a drive, connect the drive.</source>
        <translation>Il n’est pas là, ou il est illisible. S’il se trouve sur un disque, connectez-le.</translation>
    </message>
    <message numerus="yes">
        <source>Its subfolders hold %Ln photo(s).</source>
        <translation>
            <numerusform>Ses sous-dossiers contiennent %Ln photo.</numerusform>
            <numerusform>Ses sous-dossiers contiennent %Ln photos.</numerusform>
        </translation>
    </message>
    <message>
        <source>Show Subfolders’ Photos</source>
        <translation>Afficher les photos des sous-dossiers</translation>
    </message>
    <message numerus="yes">
        <source>Its %Ln photo(s) lie on drives that aren&apos;t connected.</source>
        <translation>
            <numerusform>Sa photo est sur un disque qui n’est pas connecté.</numerusform>
            <numerusform>Ses %Ln photos sont sur des disques qui ne sont pas connectés.</numerusform>
        </translation>
    </message>
    <message>
        <source>Right-click photos anywhere in the Library to add them.</source>
        <translation>Clic droit sur des photos, où qu’elles soient dans la photothèque, pour les ajouter.</translation>
    </message>
    <message>
        <source>Looking for photos in “%1”…</source>
        <translation>Recherche de photos dans «&#xa0;%1&#xa0;»…</translation>
    </message>
    <message numerus="yes">
        <source>Its %Ln photo(s) lie in folders that were moved or renamed.</source>
        <translation>
            <numerusform>Sa %Ln photo se trouve dans un dossier déplacé ou renommé.</numerusform>
            <numerusform>Ses %Ln photos se trouvent dans des dossiers déplacés ou renommés.</numerusform>
        </translation>
    </message>
    <message>
        <source>Give Access…</source>
        <translation>Donner l’accès…</translation>
    </message>
    <message>
        <source>Nothing in the Library belongs here now.</source>
        <translation>Rien dans la photothèque n’en fait partie pour l’instant.</translation>
    </message>
    <message numerus="yes">
        <source>Its %Ln photo(s) aren&apos;t in the Library any more: add their folder again.</source>
        <translation>
            <numerusform>Sa photo n’est plus dans la photothèque&#xa0;: ajoutez de nouveau son dossier.</numerusform>
            <numerusform>Ses %Ln photos ne sont plus dans la photothèque&#xa0;: ajoutez de nouveau leur dossier.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FolderImport</name>
    <message>
        <source>Import</source>
        <translation>Importer</translation>
    </message>
    <message>
        <source>Import the subfolders of “%1” too?</source>
        <translation>Importer aussi les sous-dossiers de «&#xa0;%1&#xa0;»&#x202f;?</translation>
    </message>
    <message>
        <source>With them, every subfolder joins the Library and is analyzed. You can remove any of them later from the Library (right-click).</source>
        <translation>Chaque sous-dossier rejoint alors la photothèque et est analysé. Vous pourrez en retirer ensuite (clic droit).</translation>
    </message>
    <message>
        <source>Import All Subfolders</source>
        <translation>Importer tous les sous-dossiers</translation>
    </message>
    <message>
        <source>Only This Folder</source>
        <translation>Seulement ce dossier</translation>
    </message>
</context>
<context>
    <name>FolderTreeRow</name>
    <message>
        <source>No access</source>
        <translation>Pas d’accès</translation>
    </message>
    <message>
        <source>Show in File Manager</source>
        <translation>Afficher dans le gestionnaire de fichiers</translation>
    </message>
    <message>
        <source>Remove from Library</source>
        <translation>Retirer de la photothèque</translation>
    </message>
    <message>
        <source>Give Access…</source>
        <translation>Donner l’accès…</translation>
    </message>
    <message>
        <source>Being added to the Library: its photos are still being found and indexed. You can open it meanwhile.</source>
        <translation>En cours d’ajout à la photothèque&#xa0;: ses photos sont encore recherchées et indexées. Vous pouvez déjà l’ouvrir.</translation>
    </message>
</context>
<context>
    <name>FolderTreeRows</name>
    <message>
        <source>Being added to the Library. Its subfolders and counts appear once it&apos;s indexed.</source>
        <translation>En cours d’ajout à la photothèque. Ses sous-dossiers et nombres apparaissent une fois indexé.</translation>
    </message>
    <message>
        <source>%1: drive not connected (its photos open from the Library&apos;s previews)</source>
        <translation>%1&#xa0;: disque non connecté (ses photos s’ouvrent à partir des aperçus de la photothèque)</translation>
    </message>
    <message>
        <source>not analyzed yet</source>
        <translation>pas encore analysées</translation>
    </message>
    <message>
        <source>%1 new since the last analysis</source>
        <translation>%1 nouvelles depuis la dernière analyse</translation>
    </message>
    <message>
        <source>all analyzed, %1 without a final rating</source>
        <translation>toutes analysées, %1 sans note définitive</translation>
    </message>
    <message>
        <source>all analyzed and rated</source>
        <translation>toutes analysées et notées</translation>
    </message>
    <message>
        <source>%1 with subfolders (%2 analyzed)</source>
        <translation>%1 avec les sous-dossiers (%2 analysées)</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s), %1</source>
        <translation>
            <numerusform>%Ln photo, %1</numerusform>
            <numerusform>%Ln photos, %1</numerusform>
        </translation>
    </message>
    <message>
        <source>Quirn isn&apos;t allowed to open %1. Click to give access; its photos and decisions are kept.</source>
        <translation>Quirn n’est pas autorisé à ouvrir %1. Cliquez pour donner l’accès&#x202f;; ses photos et décisions sont conservées.</translation>
    </message>
    <message>
        <source>Being analyzed (people, topics, sharpness…)</source>
        <translation>Analyse en cours (personnes, thèmes, netteté…)</translation>
    </message>
    <message>
        <source>Waiting to be analyzed: folders are analyzed one at a time, this one is in the queue</source>
        <translation>En attente d’analyse&#xa0;: les dossiers sont analysés un par un, celui-ci est dans la file</translation>
    </message>
</context>
<context>
    <name>FormatChoice</name>
    <message>
        <source>The book&apos;s size (layouts follow it)</source>
        <translation>Le format du livre (les mises en page le suivent)</translation>
    </message>
</context>
<context>
    <name>FullEdit</name>
    <message>
        <source>Light</source>
        <translation>Lumière</translation>
    </message>
    <message>
        <source>Colour</source>
        <translation>Couleur</translation>
    </message>
    <message>
        <source>Presence</source>
        <translation>Présence</translation>
    </message>
</context>
<context>
    <name>GradeSection</name>
    <message>
        <source>Colour Grading</source>
        <translation>Étalonnage</translation>
    </message>
    <message>
        <source>Suits this photo</source>
        <translation>Convient à cette photo</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Intensité</translation>
    </message>
    <message>
        <source>Grade Strength</source>
        <translation>Intensité de l’étalonnage</translation>
    </message>
    <message>
        <source>Shadows</source>
        <translation>Ombres</translation>
    </message>
    <message>
        <source>Highlights</source>
        <translation>Hautes lumières</translation>
    </message>
    <message>
        <source>Balance</source>
        <translation>Balance</translation>
    </message>
    <message>
        <source>Grade Balance</source>
        <translation>Balance de l’étalonnage</translation>
    </message>
    <message>
        <source>Which tint dominates: shadows to the left, highlights to the right</source>
        <translation>Quelle teinte domine&#xa0;: ombres à gauche, hautes lumières à droite</translation>
    </message>
    <message>
        <source>Keep skin natural</source>
        <translation>Garder la peau naturelle</translation>
    </message>
    <message>
        <source>Where there are people, skin keeps most of its own colour, so a strong grade never makes it look ill</source>
        <translation>Là où il y a des personnes, la peau garde presque toute sa couleur&#xa0;: un étalonnage marqué ne lui donne jamais mauvaise mine</translation>
    </message>
    <message>
        <source>More</source>
        <translation>Plus</translation>
    </message>
    <message>
        <source>Midtones</source>
        <translation>Tons moyens</translation>
    </message>
    <message>
        <source>Fade</source>
        <translation>Estompage</translation>
    </message>
</context>
<context>
    <name>Grid</name>
    <message>
        <source>Photos</source>
        <translation>Photos</translation>
    </message>
</context>
<context>
    <name>GroupCard</name>
    <message>
        <source>Move the Other to Trash</source>
        <translation>Mettre l’autre à la corbeille</translation>
    </message>
    <message>
        <source>Move %1 Others to Trash</source>
        <translation>Mettre les %1 autres à la corbeille</translation>
    </message>
    <message>
        <source>Keeps the one marked Keep (click another to keep it instead), and any that is larger, comes straight from the camera, or has work of yours that it lacks</source>
        <translation>Garde celle marquée «&#xa0;Garder&#xa0;» (cliquez sur une autre pour la garder à la place) et toutes celles qui sont plus grandes, qui sortent directement de l’appareil ou qui portent un travail de votre part qu’elle n’a pas</translation>
    </message>
</context>
<context>
    <name>GroupQuestion</name>
    <message>
        <source>All Faces</source>
        <translation>Tous les visages</translation>
    </message>
    <message>
        <source>Every shot as its faces, a row per person, to compare them side by side</source>
        <translation>Les visages de chaque photo, une rangée par personne, pour les comparer côte à côte</translation>
    </message>
    <message>
        <source>Both Are Great</source>
        <translation>Les deux sont bonnes</translation>
    </message>
    <message>
        <source>Neither is better: both get the same stars</source>
        <translation>Aucune n’est meilleure&#xa0;: les deux reçoivent autant d’étoiles</translation>
    </message>
</context>
<context>
    <name>GroupQuestions</name>
    <message>
        <source>Close call: both rated %1★</source>
        <translation>Choix serré&#xa0;: les deux notées %1★</translation>
    </message>
    <message>
        <source>Close call: #%1 rated %2★</source>
        <translation>Choix serré&#xa0;: n°&#xa0;%1 notée %2★</translation>
    </message>
    <message>
        <source>Kept the suggested ratings</source>
        <translation>Notes suggérées conservées</translation>
    </message>
</context>
<context>
    <name>GroupingPopover</name>
    <message>
        <source>Grouping</source>
        <translation>Groupes</translation>
    </message>
    <message>
        <source>Visual similarity</source>
        <translation>Ressemblance visuelle</translation>
    </message>
    <message>
        <source>Bigger groups</source>
        <translation>Groupes plus grands</translation>
    </message>
    <message>
        <source>Near-duplicates only</source>
        <translation>Seulement les quasi-doublons</translation>
    </message>
    <message>
        <source>Max time between shots</source>
        <translation>Temps maximal entre les photos</translation>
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
        <translation>%1 groupes · %2 avec plusieurs photos</translation>
    </message>
    <message>
        <source>Show one photo per group</source>
        <translation>Afficher une photo par groupe</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Réinitialiser</translation>
    </message>
</context>
<context>
    <name>GuidedReview</name>
    <message>
        <source>Kept %1★</source>
        <translation>%1★ conservées</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>Rejetée</translation>
    </message>
    <message>
        <source>Guided Review</source>
        <translation>Revue guidée</translation>
    </message>
    <message>
        <source>Every rating in this folder is yours or confirmed.</source>
        <translation>Toutes les notes de ce dossier sont les vôtres ou confirmées.</translation>
    </message>
    <message>
        <source>The photos must be analyzed first.</source>
        <translation>Les photos doivent d’abord être analysées.</translation>
    </message>
    <message>
        <source>Nothing to review</source>
        <translation>Rien à revoir</translation>
    </message>
    <message>
        <source>Rated %1★</source>
        <translation>Notée %1★</translation>
    </message>
    <message>
        <source>The photo in question is gone: on to the next one</source>
        <translation>La photo en question a disparu&#xa0;: on passe à la suivante</translation>
    </message>
</context>
<context>
    <name>HistogramView</name>
    <message>
        <source>No clipping</source>
        <translation>Pas d’écrêtage</translation>
    </message>
    <message>
        <source>Shadows clipped to black: %1 of the photo</source>
        <translation>Ombres bouchées&#xa0;: %1 de la photo</translation>
    </message>
    <message>
        <source>Highlights clipped to white: %1 of the photo</source>
        <translation>Hautes lumières brûlées&#xa0;: %1 de la photo</translation>
    </message>
</context>
<context>
    <name>HueStrip</name>
    <message>
        <source>Click or drag across for the colour; up and down for how much</source>
        <translation>Cliquez ou glissez sur le côté pour la couleur&#x202f;; de haut en bas pour la quantité</translation>
    </message>
</context>
<context>
    <name>InfoTab</name>
    <message>
        <source>Camera</source>
        <translation>Appareil</translation>
    </message>
    <message>
        <source>Location</source>
        <translation>Lieu</translation>
    </message>
    <message>
        <source>Open in Maps</source>
        <translation>Voir sur la carte</translation>
    </message>
    <message>
        <source>In the file</source>
        <translation>Dans le fichier</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>Dossier</translation>
    </message>
    <message>
        <source>Show in File Manager</source>
        <translation>Afficher dans le dossier</translation>
    </message>
    <message>
        <source>People</source>
        <translation>Personnes</translation>
    </message>
    <message>
        <source>Topics</source>
        <translation>Thèmes</translation>
    </message>
    <message>
        <source>None found (or not tagged yet).</source>
        <translation>Aucun trouvé (ou photo pas encore analysée).</translation>
    </message>
    <message>
        <source>Turn on Topics in the Library to see what&apos;s in each photo.</source>
        <translation>Activez les thèmes dans la photothèque pour voir ce que montre chaque photo.</translation>
    </message>
    <message>
        <source>Already in the file&apos;s metadata (for example from Lightroom)</source>
        <translation>Déjà dans les métadonnées du fichier (par exemple depuis Lightroom)</translation>
    </message>
</context>
<context>
    <name>Inspector</name>
    <message>
        <source>Cull</source>
        <translation>Tri</translation>
    </message>
    <message>
        <source>Verdict and scores</source>
        <translation>Verdict et scores</translation>
    </message>
    <message>
        <source>Info</source>
        <translation>Infos</translation>
    </message>
    <message>
        <source>The file and how it was taken</source>
        <translation>Le fichier et la prise de vue</translation>
    </message>
    <message>
        <source>Inspector</source>
        <translation>Inspecteur</translation>
    </message>
    <message>
        <source>Hide the inspector</source>
        <translation>Masquer l’inspecteur</translation>
    </message>
    <message>
        <source>No photo selected</source>
        <translation>Aucune photo sélectionnée</translation>
    </message>
    <message>
        <source>Edit</source>
        <translation>Retouche</translation>
    </message>
    <message>
        <source>Light, colour and crop</source>
        <translation>Lumière, couleur et recadrage</translation>
    </message>
</context>
<context>
    <name>InterfaceLocale</name>
    <message>
        <source>en</source>
        <extracomment>The code of this translation&apos;s language, such as &quot;de&quot;.</extracomment>
        <translation>fr</translation>
    </message>
</context>
<context>
    <name>KeyCap</name>
    <message>
        <source>Shortcut %1</source>
        <translation>Raccourci %1</translation>
    </message>
</context>
<context>
    <name>KeyHelp</name>
    <message>
        <source>Browse</source>
        <translation>Parcourir</translation>
    </message>
    <message>
        <source>move between photos</source>
        <translation>passer d’une photo à l’autre</translation>
    </message>
    <message>
        <source>open the photo / back to the grid</source>
        <translation>ouvrir la photo / retour à la grille</translation>
    </message>
    <message>
        <source>filter menu (↑ ↓, Return)</source>
        <translation>filtres (↑ ↓, Entrée)</translation>
    </message>
    <message>
        <source>one photo per group</source>
        <translation>une photo par groupe</translation>
    </message>
    <message>
        <source>leave zoom, then the view</source>
        <translation>quitter le zoom, puis la vue</translation>
    </message>
    <message>
        <source>Decide</source>
        <translation>Décider</translation>
    </message>
    <message>
        <source>pick / reject / clear flag</source>
        <translation>retenir / rejeter / retirer le drapeau</translation>
    </message>
    <message>
        <source>stars and next · clear stars</source>
        <translation>étoiles et suivante · effacer</translation>
    </message>
    <message>
        <source>accept the suggested stars and next</source>
        <translation>accepter les étoiles suggérées et suivante</translation>
    </message>
    <message>
        <source>rotate left · right</source>
        <translation>pivoter à gauche · à droite</translation>
    </message>
    <message>
        <source>undo · redo</source>
        <translation>annuler · rétablir</translation>
    </message>
    <message>
        <source>Look closer</source>
        <translation>Voir de près</translation>
    </message>
    <message>
        <source>zoom to 100% on faces</source>
        <translation>zoom à 100&#xa0;% sur les visages</translation>
    </message>
    <message>
        <source>next / previous face</source>
        <translation>visage suivant / précédent</translation>
    </message>
    <message>
        <source>outline faces (photo view)</source>
        <translation>encadrer les visages (vue photo)</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>Dossier</translation>
    </message>
    <message>
        <source>show / hide suggestions</source>
        <translation>afficher / masquer les suggestions</translation>
    </message>
    <message>
        <source>write to files for Lightroom</source>
        <translation>écrire dans les fichiers pour Lightroom</translation>
    </message>
    <message>
        <source>open folder · analyze</source>
        <translation>ouvrir un dossier · analyser</translation>
    </message>
    <message>
        <source>compare similar shots</source>
        <translation>comparer les photos similaires</translation>
    </message>
    <message>
        <source>all faces side by side (Compare, close calls)</source>
        <translation>tous les visages côte à côte (Comparer, choix serrés)</translation>
    </message>
    <message>
        <source>Guided Review</source>
        <translation>Revue guidée</translation>
    </message>
    <message>
        <source>Edit</source>
        <translation>Retouche</translation>
    </message>
    <message>
        <source>crop · black &amp; white</source>
        <translation>recadrer · noir et blanc</translation>
    </message>
    <message>
        <source>copy · paste the edit</source>
        <translation>copier · coller la retouche</translation>
    </message>
    <message>
        <source>show the original while it&apos;s held</source>
        <translation>montre l’original tant qu’elle est enfoncée</translation>
    </message>
    <message>
        <source>Photo book</source>
        <translation>Livre photo</translation>
    </message>
    <message>
        <source>turn the pages</source>
        <translation>tourner les pages</translation>
    </message>
    <message>
        <source>from photo to photo on them</source>
        <translation>d’une photo à l’autre</translation>
    </message>
    <message>
        <source>take a photo off the page · select none</source>
        <translation>retirer une photo de la page · ne rien sélectionner</translation>
    </message>
    <message>
        <source>earlier · later dates</source>
        <translation>dates antérieures · postérieures</translation>
    </message>
    <message>
        <source>to the photos above (Return puts one on the page)</source>
        <translation>vers les photos du haut (Entrée en place une sur la page)</translation>
    </message>
    <message>
        <source>layouts of the page · crop of the photo</source>
        <translation>mises en page · recadrage de la photo</translation>
    </message>
</context>
<context>
    <name>LatestDecisions</name>
    <message>
        <source>The photos&apos; folder can&apos;t be read now. Nothing was done.</source>
        <translation>Le dossier des photos est illisible pour le moment. Rien n’a été fait.</translation>
    </message>
    <message>
        <source>Quirn is still working on the photo files. Try again when that is done.</source>
        <translation>Quirn travaille encore sur les fichiers des photos. Réessayez quand ce sera terminé.</translation>
    </message>
    <message>
        <source>Another program has just renamed photos here. Nothing was done. Try again in a moment.</source>
        <translation>Un autre programme vient de renommer des photos ici. Rien n’a été fait. Réessayez dans un instant.</translation>
    </message>
    <message>
        <source>Other photos were opened meanwhile. Nothing was done.</source>
        <translation>D’autres photos ont été ouvertes entre-temps. Rien n’a été fait.</translation>
    </message>
    <message>
        <source>Reading the latest stars and flags first…</source>
        <translation>Lecture préalable des étoiles et drapeaux les plus récents…</translation>
    </message>
</context>
<context>
    <name>LayoutSection</name>
    <message>
        <source>Page %1 Layout</source>
        <translation>Mise en page %1</translation>
    </message>
    <message>
        <source>Add Two Pages</source>
        <translation>Ajouter deux pages</translation>
    </message>
    <message>
        <source>Add a spread after this page (Blurb prints an even number of pages)</source>
        <translation>Ajouter une double page après celle-ci (Blurb imprime un nombre pair de pages)</translation>
    </message>
    <message>
        <source>Remove Spread</source>
        <translation>Retirer la double page</translation>
    </message>
    <message>
        <source>Remove this page and the one facing it</source>
        <translation>Retirer cette page et celle qui lui fait face</translation>
    </message>
</context>
<context>
    <name>Library</name>
    <message>
        <source>The database of %1 was damaged.</source>
        <translation>La base de données de %1 était endommagée.</translation>
    </message>
    <message>
        <source>Quirn has made a new one with every decision that could still be read. The damaged file is kept: %1</source>
        <translation>Quirn en a créé une nouvelle avec toutes les décisions encore lisibles. Le fichier endommagé est conservé&#xa0;: %1</translation>
    </message>
</context>
<context>
    <name>LibraryAlbums</name>
    <message>
        <source>The album wasn&apos;t changed: %1</source>
        <translation>L’album n’a pas été modifié&#xa0;: %1</translation>
    </message>
    <message>
        <source>Delete “%1”?</source>
        <translation>Supprimer «&#xa0;%1&#xa0;»&#x202f;?</translation>
    </message>
    <message>
        <source>The album and its book go; its photos stay where they are.</source>
        <translation>L’album et son livre disparaissent&#x202f;; les photos restent où elles sont.</translation>
    </message>
    <message>
        <source>Delete Album</source>
        <translation>Supprimer l’album</translation>
    </message>
    <message>
        <source>The photos weren&apos;t added: %1</source>
        <translation>Les photos n’ont pas été ajoutées&#xa0;: %1</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) aren&apos;t in the Library yet: add their folder first</source>
        <translation>
            <numerusform>1 photo n’est pas encore dans la photothèque&#xa0;: ajoutez d’abord son dossier</numerusform>
            <numerusform>%Ln photos ne sont pas encore dans la photothèque&#xa0;: ajoutez d’abord leur dossier</numerusform>
        </translation>
    </message>
    <message>
        <source>New Album</source>
        <translation>Nouvel album</translation>
    </message>
    <message numerus="yes">
        <source>Added %Ln photo(s) to “%1”</source>
        <translation>
            <numerusform>%Ln photo ajoutée à «&#xa0;%1&#xa0;»</numerusform>
            <numerusform>%Ln photos ajoutées à «&#xa0;%1&#xa0;»</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>LibraryTree</name>
    <message>
        <source>Library</source>
        <translation>Photothèque</translation>
    </message>
    <message>
        <source>Folders</source>
        <translation>Dossiers</translation>
    </message>
    <message>
        <source>Dates</source>
        <translation>Dates</translation>
    </message>
    <message>
        <source>The Library can&apos;t be opened: %1</source>
        <translation>La photothèque ne peut pas être ouverte&#xa0;: %1</translation>
    </message>
    <message>
        <source>People</source>
        <translation>Personnes</translation>
    </message>
    <message>
        <source>Topics</source>
        <translation>Thèmes</translation>
    </message>
    <message>
        <source>Albums</source>
        <translation>Albums</translation>
    </message>
    <message>
        <source>New Album…</source>
        <translation>Nouvel album…</translation>
    </message>
    <message>
        <source>Describe the album (who, when, how many pages): Quirn picks the photos and lays out a book</source>
        <translation>Décrivez l’album (qui, quand, combien de pages)&#xa0;: Quirn choisit les photos et met un livre en page</translation>
    </message>
</context>
<context>
    <name>Loading</name>
    <message>
        <source>Subfolders show once this folder is in the Library (indexing…)</source>
        <translation>Les sous-dossiers apparaîtront une fois ce dossier dans la photothèque (indexation…)</translation>
    </message>
</context>
<context>
    <name>LocalArea</name>
    <message>
        <source>Subject</source>
        <translation>Sujet</translation>
    </message>
    <message>
        <source>Lightroom finds it with its own Select Subject.</source>
        <translation>Lightroom le trouve avec sa propre fonction «&#xa0;Sélectionner un sujet&#xa0;».</translation>
    </message>
    <message>
        <source>Blend</source>
        <translation>Fondre</translation>
    </message>
    <message>
        <source>Pop</source>
        <translation>Détacher</translation>
    </message>
    <message>
        <source>Background</source>
        <translation>Arrière-plan</translation>
    </message>
    <message>
        <source>Lightroom gets Select Subject, inverted.</source>
        <translation>Lightroom reçoit «&#xa0;Sélectionner un sujet&#xa0;», inversé.</translation>
    </message>
    <message>
        <source>Quieter</source>
        <translation>Plus discret</translation>
    </message>
    <message>
        <source>Brighter</source>
        <translation>Plus clair</translation>
    </message>
    <message>
        <source>Sky</source>
        <translation>Ciel</translation>
    </message>
    <message>
        <source>Lightroom finds it with its own Select Sky.</source>
        <translation>Lightroom le trouve avec sa propre fonction «&#xa0;Sélectionner le ciel&#xa0;».</translation>
    </message>
    <message>
        <source>Calm</source>
        <translation>Calme</translation>
    </message>
    <message>
        <source>Dramatic</source>
        <translation>Dramatique</translation>
    </message>
    <message>
        <source>Vegetation</source>
        <translation>Végétation</translation>
    </message>
    <message>
        <source>Lightroom finds it with its own Landscape Vegetation mask.</source>
        <translation>Lightroom la trouve avec son propre masque de paysage «&#xa0;Végétation&#xa0;».</translation>
    </message>
    <message>
        <source>Natural</source>
        <translation>Naturel</translation>
    </message>
    <message>
        <source>Lush</source>
        <translation>Luxuriant</translation>
    </message>
    <message>
        <source>People</source>
        <translation>Personnes</translation>
    </message>
    <message>
        <source>Lightroom gets Select People (skin, hair, clothes).</source>
        <translation>Lightroom reçoit «&#xa0;Sélectionner des personnes&#xa0;» (peau, cheveux, vêtements).</translation>
    </message>
    <message>
        <source>Lit</source>
        <translation>Éclairé</translation>
    </message>
    <message>
        <source>Faces</source>
        <translation>Visages</translation>
    </message>
    <message>
        <source>Lightroom uses its own Facial Skin mask.</source>
        <translation>Lightroom utilise son propre masque «&#xa0;Peau du visage&#xa0;».</translation>
    </message>
    <message>
        <source>Smooth</source>
        <translation>Lisse</translation>
    </message>
    <message>
        <source>Bright</source>
        <translation>Lumineux</translation>
    </message>
</context>
<context>
    <name>LockedFolders</name>
    <message>
        <source>The database of %1 is in use elsewhere. Quirn keeps your changes and tries again.</source>
        <translation>La base de données de %1 est occupée. Quirn garde vos modifications et réessaie.</translation>
    </message>
    <message>
        <source>Quit without storing your last changes?</source>
        <translation>Quitter sans enregistrer les dernières modifications&#xa0;?</translation>
    </message>
    <message>
        <source>Another program is using the databases of these folders. If Quirn quits now, what you did there last is lost.</source>
        <translation>Un autre programme utilise les bases de données de ces dossiers. Si Quirn quitte maintenant, ce qui y a été fait en dernier est perdu.</translation>
    </message>
    <message>
        <source>Quit Anyway</source>
        <translation>Quitter quand même</translation>
    </message>
    <message>
        <source>Your last edits couldn&apos;t be stored in these folders: their disk may be full. If Quirn quits now, they are lost.</source>
        <translation>Vos dernières retouches n’ont pas pu être enregistrées dans ces dossiers&#xa0;: leur disque est peut-être plein. Si Quirn quitte maintenant, elles sont perdues.</translation>
    </message>
</context>
<context>
    <name>LookAlikeFace</name>
    <message>
        <source>Face</source>
        <translation>Visage</translation>
    </message>
</context>
<context>
    <name>LookAlikeFaces</name>
    <message>
        <source>The answers couldn’t be saved</source>
        <translation>Les réponses n’ont pas pu être enregistrées</translation>
    </message>
</context>
<context>
    <name>LookAlikes</name>
    <message>
        <source>Photos That May Be %1</source>
        <translation>Photos où figure peut-être %1</translation>
    </message>
    <message>
        <source>Filed under other people, most alike first. Click each face that is %1; those you scroll past stay where they are and won&apos;t be suggested again.</source>
        <translation>Classés chez d’autres personnes, les plus ressemblants d’abord. Cliquez sur chaque visage qui est %1&#x202f;; ceux que vous faites défiler restent où ils sont et ne seront plus proposés.</translation>
    </message>
    <message>
        <source>Looking for faces that may be %1…</source>
        <translation>Recherche de visages qui pourraient être %1…</translation>
    </message>
    <message>
        <source>No other faces look like %1</source>
        <translation>Aucun autre visage ne ressemble à %1</translation>
    </message>
    <message>
        <source>%1 of %2 chosen</source>
        <translation>%1 sur %2 choisis</translation>
    </message>
    <message>
        <source>Choose None</source>
        <translation>Ne rien choisir</translation>
    </message>
    <message>
        <source>Choose All</source>
        <translation>Tout choisir</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>Move %1 to %2</source>
        <translation>Déplacer %1 vers %2</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Terminé</translation>
    </message>
</context>
<context>
    <name>LookChoice</name>
    <message>
        <source>%1, suits this photo</source>
        <translation>%1, convient à cette photo</translation>
    </message>
</context>
<context>
    <name>LookEditing</name>
    <message>
        <source>Grade Strength</source>
        <translation>Intensité de l’étalonnage</translation>
    </message>
    <message>
        <source>Grade Balance</source>
        <translation>Balance de l’étalonnage</translation>
    </message>
    <message>
        <source>Fade</source>
        <translation>Estompage</translation>
    </message>
    <message>
        <source>Colour</source>
        <translation>Couleur</translation>
    </message>
    <message>
        <source>Black &amp; White Filter</source>
        <translation>Filtre noir et blanc</translation>
    </message>
    <message>
        <source>Black &amp; White Strength</source>
        <translation>Intensité du noir et blanc</translation>
    </message>
    <message>
        <source>Black &amp; White Mix</source>
        <translation>Mélange noir et blanc</translation>
    </message>
    <message>
        <source>Remove Colour Grade</source>
        <translation>Retirer l’étalonnage</translation>
    </message>
    <message>
        <source>Keep Skin Natural</source>
        <translation>Garder la peau naturelle</translation>
    </message>
</context>
<context>
    <name>Loupe</name>
    <message>
        <source>No photo</source>
        <translation>Aucune photo</translation>
    </message>
</context>
<context>
    <name>LoupeImage</name>
    <message>
        <source>Not visible in this shot</source>
        <translation>Pas visible sur cette photo</translation>
    </message>
    <message>
        <source>This photo can&apos;t be read</source>
        <translation>Cette photo est illisible</translation>
    </message>
</context>
<context>
    <name>MetadataWriter</name>
    <message>
        <source>unreadable</source>
        <translation>illisible</translation>
    </message>
    <message>
        <source>its metadata is damaged and stays as it is</source>
        <translation>ses métadonnées sont endommagées et restent telles quelles</translation>
    </message>
    <message>
        <source>the new file isn&apos;t sound</source>
        <translation>le nouveau fichier n’est pas valide</translation>
    </message>
    <message>
        <source>another program changed the file meanwhile</source>
        <translation>un autre programme a modifié le fichier entre-temps</translation>
    </message>
    <message>
        <source>no item number left</source>
        <translation>plus de numéro d’élément libre</translation>
    </message>
    <message>
        <source>damaged container</source>
        <translation>conteneur endommagé</translation>
    </message>
    <message>
        <source>image sequences can&apos;t be changed</source>
        <translation>les séquences d’images ne peuvent pas être modifiées</translation>
    </message>
    <message>
        <source>damaged EXIF data</source>
        <translation>données EXIF endommagées</translation>
    </message>
    <message>
        <source>too much metadata</source>
        <translation>trop de métadonnées</translation>
    </message>
    <message>
        <source>this kind of file can&apos;t be changed</source>
        <translation>ce type de fichier ne peut pas être modifié</translation>
    </message>
</context>
<context>
    <name>MoreRows</name>
    <message>
        <source>Show Fewer</source>
        <translation>En afficher moins</translation>
    </message>
    <message>
        <source>Show All %1</source>
        <translation>Afficher les %1</translation>
    </message>
</context>
<context>
    <name>MovedPhotos</name>
    <message numerus="yes">
        <source>%Ln moved photo(s) kept their analysis and ratings</source>
        <translation>
            <numerusform>%Ln photo déplacée a gardé son analyse et sa note</numerusform>
            <numerusform>%Ln photos déplacées ont gardé leur analyse et leurs notes</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>NamePerson</name>
    <message>
        <source>Name this person</source>
        <translation>Nommer cette personne</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) in the Library</source>
        <translation>
            <numerusform>%Ln photo dans la photothèque</numerusform>
            <numerusform>%Ln photos dans la photothèque</numerusform>
        </translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Nom</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>Rename</source>
        <translation>Renommer</translation>
    </message>
</context>
<context>
    <name>NativeAnalyzer</name>
    <message>
        <source>Cannot read the folder %1: %2</source>
        <translation>Impossible de lire le dossier %1&#xa0;: %2</translation>
    </message>
    <message>
        <source>Cannot update the database in %1: %2</source>
        <translation>Impossible de mettre à jour la base de données de %1&#xa0;: %2</translation>
    </message>
    <message>
        <source>Checking photo orientation</source>
        <translation>Vérification de l’orientation des photos</translation>
    </message>
    <message>
        <source>CLIP model unavailable (%1). Start Quirn once with ./run while this computer is online, or install it again.</source>
        <translation>Modèle d’images indisponible (%1). Lancez Quirn une fois avec ./run lorsque cet ordinateur est en ligne, ou réinstallez-le.</translation>
    </message>
    <message>
        <source>Grouping and scoring</source>
        <translation>Regroupement et calcul des scores</translation>
    </message>
    <message>
        <source>Loading models</source>
        <translation>Chargement des modèles</translation>
    </message>
    <message>
        <source>Models ready in %1 s</source>
        <translation>Modèles prêts en %1 s</translation>
    </message>
    <message>
        <source>Cannot open the database in %1: %2</source>
        <translation>Impossible d’ouvrir la base de données de %1&#xa0;: %2</translation>
    </message>
    <message>
        <source>The models that find faces are missing or damaged. Install the program again.</source>
        <translation>Les modèles qui trouvent les visages manquent ou sont endommagés. Réinstallez le programme.</translation>
    </message>
    <message>
        <source>Improving earlier results</source>
        <translation>Amélioration des résultats précédents</translation>
    </message>
</context>
<context>
    <name>Note</name>
    <message>
        <source>Undo</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Fermer</translation>
    </message>
</context>
<context>
    <name>OfflineNote</name>
    <message>
        <source>Drive not connected</source>
        <translation>Disque non connecté</translation>
    </message>
    <message>
        <source>Showing the Library&apos;s previews. Connect the drive to rate, flag or analyze these photos.</source>
        <translation>Aperçus de la photothèque. Connectez le disque pour noter, marquer ou analyser ces photos.</translation>
    </message>
    <message>
        <source>Folder not found</source>
        <translation>Dossier introuvable</translation>
    </message>
    <message>
        <source>It was moved, or its drive isn&apos;t connected. The photos stay on show until it is back.</source>
        <translation>Il a été déplacé, ou son disque n’est pas connecté. Les photos restent affichées jusqu’à son retour.</translation>
    </message>
</context>
<context>
    <name>Onboarding</name>
    <message>
        <source>Back</source>
        <translation>Retour</translation>
    </message>
    <message>
        <source>Continue</source>
        <translation>Continuer</translation>
    </message>
    <message>
        <source>Later</source>
        <translation>Plus tard</translation>
    </message>
    <message>
        <source>Cull your first folder</source>
        <translation>Triez votre premier dossier</translation>
    </message>
    <message>
        <source>Choose a folder of photos (JPEG, HEIC or RAW). Quirn analyzes it on this computer; nothing is uploaded, and your files are only changed when you write your ratings into them.</source>
        <translation>Choisissez un dossier de photos (JPEG, HEIC ou RAW). Quirn l’analyse sur cet ordinateur&#x202f;; rien n’est envoyé, et vos fichiers ne changent que si vous y écrivez vos notes.</translation>
    </message>
    <message>
        <source>“%1” is open</source>
        <translation>«&#xa0;%1&#xa0;» est ouvert</translation>
    </message>
    <message>
        <source>Quirn analyzes it on this computer; nothing is uploaded, and your files are only changed when you write your ratings into them.</source>
        <translation>Quirn l’analyse sur cet ordinateur&#x202f;; rien n’est envoyé, et vos fichiers ne changent que si vous y écrivez vos notes.</translation>
    </message>
    <message>
        <source>Start Culling</source>
        <translation>Commencer le tri</translation>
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
        <translation>Afficher la retouche</translation>
    </message>
    <message>
        <source>Showing the original while H is held</source>
        <translation>L’original est affiché tant que H est maintenue</translation>
    </message>
    <message>
        <source>Showing the original, not the edit: click to show the edit</source>
        <translation>L’original est affiché, pas la retouche&#xa0;: cliquez pour afficher la retouche</translation>
    </message>
</context>
<context>
    <name>PageFiller</name>
    <message>
        <source>No photos left for “%1” on page %2: the album and the Library have none from this part of the story.</source>
        <translation>Plus de photos pour «&#xa0;%1&#xa0;» à la page %2&#xa0;: ni l’album ni la photothèque n’en ont de cette partie de l’histoire.</translation>
    </message>
</context>
<context>
    <name>PeopleChoice</name>
    <message>
        <source>All faces</source>
        <translation>Tous les visages</translation>
    </message>
    <message>
        <source>Person %1</source>
        <translation>Personne %1</translation>
    </message>
    <message>
        <source>Every face at once (their Smart Filter)</source>
        <translation>Tous les visages à la fois (leur filtre intelligent)</translation>
    </message>
    <message>
        <source>Only %1&apos;s face, added to All</source>
        <translation>Seulement le visage de %1, en plus de tous</translation>
    </message>
</context>
<context>
    <name>PeopleCorrections</name>
    <message>
        <source>the new person</source>
        <translation>la nouvelle personne</translation>
    </message>
    <message numerus="yes">
        <source>%Ln more photo(s) looked like %1: moved too</source>
        <translation>
            <numerusform>%Ln autre photo ressemblait à %1&#xa0;: déplacée aussi</numerusform>
            <numerusform>%Ln autres photos ressemblaient à %1&#xa0;: déplacées aussi</numerusform>
        </translation>
    </message>
    <message>
        <source>No other photos were sure to be %1</source>
        <translation>Aucune autre photo n’était sûrement %1</translation>
    </message>
    <message>
        <source>No other photos looked enough like %1</source>
        <translation>Aucune autre photo ne ressemblait assez à %1</translation>
    </message>
    <message>
        <source>Answers saved</source>
        <translation>Réponses enregistrées</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) moved to %1</source>
        <translation>
            <numerusform>%Ln photo déplacée vers %1</numerusform>
            <numerusform>%Ln photos déplacées vers %1</numerusform>
        </translation>
    </message>
    <message>
        <source>The correction couldn’t be saved</source>
        <translation>La correction n’a pas pu être enregistrée</translation>
    </message>
</context>
<context>
    <name>PeopleList</name>
    <message>
        <source>Browse photos by who&apos;s in them. Faces of analyzed photos are grouped on this computer; you name and correct the groups.</source>
        <translation>Parcourez les photos selon les personnes qui y figurent. Les visages des photos analysées sont regroupés sur cet ordinateur&#x202f;; vous nommez et corrigez les groupes.</translation>
    </message>
    <message>
        <source>Find People</source>
        <translation>Trouver les personnes</translation>
    </message>
    <message>
        <source>Gathering the faces of the analyzed photos</source>
        <translation>Collecte des visages des photos analysées</translation>
    </message>
    <message>
        <source>Search People</source>
        <translation>Rechercher une personne</translation>
    </message>
    <message>
        <source>No one matches “%1”</source>
        <translation>Personne ne correspond à «&#xa0;%1&#xa0;»</translation>
    </message>
    <message numerus="yes">
        <source>%Ln Hidden</source>
        <translation>
            <numerusform>%Ln masquée</numerusform>
            <numerusform>%Ln masquées</numerusform>
        </translation>
    </message>
    <message>
        <source>People you took out of this list</source>
        <translation>Personnes que vous avez retirées de cette liste</translation>
    </message>
    <message>
        <source>No one yet: people show up once their folders are analyzed.</source>
        <translation>Personne pour l’instant&#xa0;: elles apparaissent une fois leurs dossiers analysés.</translation>
    </message>
</context>
<context>
    <name>PeopleNote</name>
    <message>
        <source>Looking for other photos of %1…</source>
        <translation>Recherche d’autres photos de %1…</translation>
    </message>
    <message>
        <source>Updating People…</source>
        <translation>Mise à jour des personnes…</translation>
    </message>
    <message>
        <source>Review Possible Matches…</source>
        <translation>Examiner les correspondances possibles…</translation>
    </message>
    <message numerus="yes">
        <source>Review %Ln More That May Be %1…</source>
        <translation>
            <numerusform>Examiner %Ln autre qui pourrait être %1…</numerusform>
            <numerusform>Examiner %Ln autres qui pourraient être %1…</numerusform>
        </translation>
    </message>
    <message>
        <source>Faces filed under other people that may be %1: you say which</source>
        <translation>Visages classés chez d’autres personnes qui pourraient être %1&#xa0;: à vous de dire lesquels</translation>
    </message>
    <message>
        <source>Undo</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Fermer</translation>
    </message>
    <message>
        <source>Saving your correction and checking whether other photos look like the same person</source>
        <translation>Enregistre votre correction et vérifie si d’autres photos montrent la même personne</translation>
    </message>
</context>
<context>
    <name>PeopleRows</name>
    <message numerus="yes">
        <source>Faces you said aren&apos;t worth recognizing (blurry, strangers in the background): %Ln photo(s). New faces never join them.</source>
        <translation>
            <numerusform>Visages qui ne valent pas la peine d’être reconnus (flous, inconnus à l’arrière-plan)&#xa0;: %Ln photo. Les nouveaux visages ne les rejoignent jamais.</numerusform>
            <numerusform>Visages qui ne valent pas la peine d’être reconnus (flous, inconnus à l’arrière-plan)&#xa0;: %Ln photos. Les nouveaux visages ne les rejoignent jamais.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%1: %Ln photo(s). Right-click to name, merge or hide.</source>
        <translation>
            <numerusform>%1&#xa0;: %Ln photo. Clic droit pour nommer, fusionner ou masquer.</numerusform>
            <numerusform>%1&#xa0;: %Ln photos. Clic droit pour nommer, fusionner ou masquer.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>PersonChip</name>
    <message numerus="yes">
        <source>%1: %Ln photo(s)</source>
        <translation>
            <numerusform>%1&#xa0;: %Ln photo</numerusform>
            <numerusform>%1&#xa0;: %Ln photos</numerusform>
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
    <message>
        <source>Someone New…</source>
        <translation>Quelqu’un d’autre…</translation>
    </message>
    <message>
        <source>Unknown (Not Worth Recognizing)</source>
        <translation>Inconnu (sans intérêt)</translation>
    </message>
</context>
<context>
    <name>PersonControls</name>
    <message>
        <source>Faces</source>
        <translation>Visages</translation>
    </message>
    <message>
        <source>Show this person&apos;s face in each photo, or the whole photos. Shift or Ctrl and a click select several, then right-click to say who they are.</source>
        <translation>Afficher le visage de cette personne dans chaque photo, ou les photos entières. Maj ou Ctrl et un clic en sélectionnent plusieurs, puis un clic droit pour dire qui c’est.</translation>
    </message>
    <message>
        <source>Find More</source>
        <translation>En trouver d’autres</translation>
    </message>
    <message>
        <source>Faces filed under other people that may be %1: you say which</source>
        <translation>Visages classés chez d’autres personnes qui pourraient être %1&#xa0;: à vous de dire lesquels</translation>
    </message>
    <message>
        <source>Confidence</source>
        <translation>Certitude</translation>
    </message>
    <message>
        <source>Date</source>
        <translation>Date</translation>
    </message>
    <message>
        <source>Sort this person&apos;s photos by the date they were taken, or by how sure Quirn is it&apos;s them (surest first, doubtful ones last)</source>
        <translation>Trier les photos de cette personne par date de prise de vue, ou selon la certitude de Quirn (les plus sûres d’abord, les douteuses à la fin)</translation>
    </message>
</context>
<context>
    <name>PersonEdits</name>
    <message>
        <source>Rename Person</source>
        <translation>Renommer la personne</translation>
    </message>
    <message>
        <source>Merge People</source>
        <translation>Fusionner des personnes</translation>
    </message>
    <message>
        <source>%1 is merged into %2</source>
        <translation>%1 est fusionné avec %2</translation>
    </message>
    <message>
        <source>Mark as Unknown</source>
        <translation>Marquer comme inconnu</translation>
    </message>
    <message>
        <source>%1 is filed under Unknown</source>
        <translation>%1 est classé sous Inconnu</translation>
    </message>
    <message>
        <source>Hide Person</source>
        <translation>Masquer la personne</translation>
    </message>
    <message>
        <source>%1 is hidden from People</source>
        <translation>%1 est masqué dans Personnes</translation>
    </message>
    <message>
        <source>Show Person</source>
        <translation>Afficher la personne</translation>
    </message>
</context>
<context>
    <name>PersonListRow</name>
    <message>
        <source>Rename…</source>
        <translation>Renommer…</translation>
    </message>
    <message>
        <source>Merge Into</source>
        <translation>Fusionner avec</translation>
    </message>
    <message>
        <source>Unknown (Not Worth Recognizing)</source>
        <translation>Inconnu (sans intérêt)</translation>
    </message>
    <message>
        <source>Show in People</source>
        <translation>Afficher dans Personnes</translation>
    </message>
    <message>
        <source>Hide from People</source>
        <translation>Masquer dans Personnes</translation>
    </message>
</context>
<context>
    <name>PersonName</name>
    <message>
        <source>Same person as another row? Click to merge them.</source>
        <translation>La même personne que sur une autre ligne&#x202f;? Cliquez pour les réunir.</translation>
    </message>
    <message>
        <source>Same person as %1</source>
        <translation>La même personne que %1</translation>
    </message>
    <message>
        <source>Undo Merges in This Burst</source>
        <translation>Annuler les réunions dans cette rafale</translation>
    </message>
    <message>
        <source>All Photos of %1</source>
        <translation>Toutes les photos de %1</translation>
    </message>
</context>
<context>
    <name>PersonRow</name>
    <message>
        <source>Every photo of %1 in the Library. Right-click if it&apos;s someone else.</source>
        <translation>Toutes les photos de %1 dans la photothèque. Clic droit si c’est quelqu’un d’autre.</translation>
    </message>
</context>
<context>
    <name>PhotoEdits</name>
    <message>
        <source>The edit couldn&apos;t be stored yet: %1. Quirn keeps it and tries again.</source>
        <translation>La retouche n’a pas encore pu être enregistrée&#xa0;: %1. Quirn la garde et réessaie.</translation>
    </message>
    <message>
        <source>Edit</source>
        <translation>Retouche</translation>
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
        <translation>Couleurs sourdes, ombres et lumières marquées&#xa0;: essayez le mélange noir et blanc automatique de Quirn. Vous pouvez annuler la modification.</translation>
    </message>
    <message>
        <source>The photo&apos;s shapes stay distinct in black &amp; white, with little colour lost. Try Quirn&apos;s Auto mix. You can undo the change.</source>
        <translation>Les formes de la photo restent nettes en noir et blanc, avec peu de couleur perdue. Essayez le mélange automatique de Quirn. Vous pouvez annuler la modification.</translation>
    </message>
</context>
<context>
    <name>PhotoMenu</name>
    <message>
        <source>This Is…</source>
        <translation>C’est…</translation>
    </message>
    <message>
        <source>These %1 Are…</source>
        <translation>Ces %1 sont…</translation>
    </message>
    <message>
        <source>Remove from Album</source>
        <translation>Retirer de l’album</translation>
    </message>
</context>
<context>
    <name>PhotoTile</name>
    <message>
        <source>Best photo of its group</source>
        <translation>Meilleure photo de son groupe</translation>
    </message>
    <message>
        <source>Unsaved edits</source>
        <translation>Retouches non enregistrées</translation>
    </message>
    <message>
        <source>Suggested by Quirn. Press V to accept, or 1–5 to set your own.</source>
        <translation>Suggérée par Quirn. V pour accepter, 1–5 pour donner la vôtre.</translation>
    </message>
    <message>
        <source>Moved to %1</source>
        <translation>Déplacée vers %1</translation>
    </message>
    <message>
        <source>Moved to %1. Open the person again to see their photos without it.</source>
        <translation>Déplacée vers %1. Rouvrez la personne pour voir ses photos sans celle-ci.</translation>
    </message>
    <message>
        <source>Waiting to be analyzed</source>
        <translation>En attente d’analyse</translation>
    </message>
    <message>
        <source>Being analyzed</source>
        <translation>Analyse en cours</translation>
    </message>
    <message>
        <source>Analyzed; scores appear when the folder is done</source>
        <translation>Analysée&#x202f;; les scores apparaîtront à la fin du dossier</translation>
    </message>
    <message>
        <source>%1 can&apos;t be read</source>
        <translation>Impossible de lire %1</translation>
    </message>
</context>
<context>
    <name>PhotoTools</name>
    <message>
        <source>Finding areas…</source>
        <translation>Recherche des zones…</translation>
    </message>
    <message>
        <source>Quirn is finding the sky, people, faces and other areas of this photo, for its edits (a second or two)</source>
        <translation>Quirn cherche le ciel, les personnes, les visages et les autres zones de cette photo pour ses retouches (une ou deux secondes)</translation>
    </message>
</context>
<context>
    <name>PhotoTray</name>
    <message>
        <source>%1 not in the book</source>
        <translation>%1 hors du livre</translation>
    </message>
    <message>
        <source>%1 in the album</source>
        <translation>%1 dans l’album</translation>
    </message>
    <message>
        <source>Drag one onto a page</source>
        <translation>À glisser sur une page</translation>
    </message>
    <message>
        <source>Unplaced Only</source>
        <translation>Non placées</translation>
    </message>
    <message>
        <source>Which photos show here</source>
        <translation>Les photos affichées ici</translation>
    </message>
    <message>
        <source>Every photo of the album is in the book.</source>
        <translation>Toutes les photos de l’album sont dans le livre.</translation>
    </message>
    <message>
        <source>No photos in the album.</source>
        <translation>Aucune photo dans l’album.</translation>
    </message>
    <message>
        <source>%1 · page %2</source>
        <translation>%1 · page %2</translation>
    </message>
    <message>
        <source>Hide the photos (the Photos button shows them again)</source>
        <translation>Masquer les photos (le bouton Photos les affiche de nouveau)</translation>
    </message>
</context>
<context>
    <name>PhotoVerdict</name>
    <message>
        <source>Sharpness</source>
        <translation>Netteté</translation>
    </message>
    <message>
        <source>Eyes open</source>
        <translation>Yeux ouverts</translation>
    </message>
    <message>
        <source>Smile</source>
        <translation>Sourire</translation>
    </message>
    <message>
        <source>Aesthetic</source>
        <translation>Esthétique</translation>
    </message>
    <message>
        <source>Compared with the rest of this folder: 70 means it&apos;s rated above 70% of these photos.</source>
        <translation>Par rapport au reste du dossier&#xa0;: 70 veut dire au-dessus de 70&#xa0;% de ces photos.</translation>
    </message>
    <message>
        <source>Exposure</source>
        <translation>Exposition</translation>
    </message>
    <message>
        <source>Your taste</source>
        <translation>Votre goût</translation>
    </message>
    <message>
        <source>Learned from your picks, rejects and ratings. Compared with the rest of this folder.</source>
        <translation>Appris des photos que vous retenez, rejetez et notez. Par rapport au reste du dossier.</translation>
    </message>
    <message>
        <source>#%1 of %2 similar</source>
        <translation>n°&#xa0;%1 sur %2 similaires</translation>
    </message>
    <message>
        <source>about %1 s</source>
        <translation>environ %1 s</translation>
    </message>
    <message>
        <source>about %1 min</source>
        <translation>environ %1 min</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) to analyze · %1</source>
        <translation>
            <numerusform>%Ln photo à analyser · %1</numerusform>
            <numerusform>%Ln photos à analyser · %1</numerusform>
        </translation>
    </message>
    <message>
        <source>Your taste: learning from your picks (%1 of %2 decisions needed).</source>
        <translation>Votre goût&#xa0;: Quirn apprend encore de vos décisions (%1 sur %2 nécessaires).</translation>
    </message>
</context>
<context>
    <name>PhotoWriting</name>
    <message>
        <source>Writing to files</source>
        <translation>Écriture dans les fichiers</translation>
    </message>
    <message>
        <source>its stars and flag can&apos;t be read now</source>
        <translation>ses étoiles et son drapeau sont illisibles pour le moment</translation>
    </message>
</context>
<context>
    <name>Pill</name>
    <message>
        <source>Show all photos</source>
        <translation>Afficher toutes les photos</translation>
    </message>
</context>
<context>
    <name>PlannerNotes</name>
    <message>
        <source>Close</source>
        <translation>Fermer</translation>
    </message>
    <message>
        <source>Bring Back the Former Book</source>
        <translation>Récupérer le livre précédent</translation>
    </message>
</context>
<context>
    <name>Portrait</name>
    <message>
        <source>All faces</source>
        <translation>Tous les visages</translation>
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
        <translation>Choisir un dossier</translation>
    </message>
    <message>
        <source>Save As</source>
        <translation>Enregistrer sous</translation>
    </message>
    <message>
        <source>Replace “%1”?</source>
        <translation>Remplacer «&#xa0;%1&#xa0;»&#x202f;?</translation>
    </message>
    <message>
        <source>The folder has a file of that name already.</source>
        <translation>Le dossier contient déjà un fichier de ce nom.</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>Remplacer</translation>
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
        <translation>Maj</translation>
    </message>
    <message>
        <source>Alt</source>
        <translation>Alt</translation>
    </message>
    <message>
        <source>Return</source>
        <translation>Entrée</translation>
    </message>
    <message>
        <source>Esc</source>
        <translation>Échap</translation>
    </message>
    <message>
        <source>Space</source>
        <translation>Espace</translation>
    </message>
    <message>
        <source>Tab</source>
        <translation>Tab</translation>
    </message>
    <message>
        <source>Del</source>
        <translation>Suppr</translation>
    </message>
    <message>
        <source>Backspace</source>
        <translation>Retour arrière</translation>
    </message>
</context>
<context>
    <name>QuestionShot</name>
    <message>
        <source>Shot %1</source>
        <translation>Photo %1</translation>
    </message>
    <message>
        <source>Suggested</source>
        <translation>Suggérée</translation>
    </message>
    <message>
        <source>Pick this one as the best</source>
        <translation>Choisir celle-ci comme la meilleure</translation>
    </message>
    <message>
        <source>Pick this one as the second best</source>
        <translation>Choisir celle-ci comme la deuxième</translation>
    </message>
</context>
<context>
    <name>QuestionTitle</name>
    <message>
        <source>You decide</source>
        <translation>À vous de décider</translation>
    </message>
</context>
<context>
    <name>QuickAreas</name>
    <message>
        <source>Areas</source>
        <translation>Zones</translation>
    </message>
    <message>
        <source>or click one on the photo</source>
        <translation>ou cliquez sur la photo</translation>
    </message>
    <message>
        <source>Finding areas…</source>
        <translation>Recherche des zones…</translation>
    </message>
    <message>
        <source>Areas show here once Quirn has looked at the photo.</source>
        <translation>Les zones apparaissent ici une fois que Quirn a regardé la photo.</translation>
    </message>
    <message>
        <source>Reset %1</source>
        <translation>Réinitialiser %1</translation>
    </message>
    <message>
        <source>Show on the photo</source>
        <translation>Afficher sur la photo</translation>
    </message>
    <message>
        <source>Quirn found no areas in this photo.</source>
        <translation>Quirn n’a trouvé aucune zone dans cette photo.</translation>
    </message>
</context>
<context>
    <name>QuickEdit</name>
    <message>
        <source>Brightness</source>
        <translation>Luminosité</translation>
    </message>
    <message>
        <source>Exposure in Lightroom</source>
        <translation>Exposition dans Lightroom</translation>
    </message>
    <message>
        <source>Contrast</source>
        <translation>Contraste</translation>
    </message>
    <message>
        <source>Contrast in Lightroom</source>
        <translation>Contraste dans Lightroom</translation>
    </message>
    <message>
        <source>Warmth</source>
        <translation>Chaleur</translation>
    </message>
    <message>
        <source>Temp in Lightroom: cooler to the left, warmer to the right</source>
        <translation>Température dans Lightroom&#xa0;: plus froid à gauche, plus chaud à droite</translation>
    </message>
    <message>
        <source>Colour</source>
        <translation>Couleur</translation>
    </message>
    <message>
        <source>Vibrance in Lightroom: muted to the left, richer to the right</source>
        <translation>Vibrance dans Lightroom&#xa0;: plus sourd à gauche, plus riche à droite</translation>
    </message>
    <message>
        <source>1 more adjustment in Full · Show all</source>
        <translation>1 autre réglage dans Complet · Tout afficher</translation>
    </message>
    <message>
        <source>%1 more adjustments in Full · Show all</source>
        <translation>%1 autres réglages dans Complet · Tout afficher</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>Recadrer</translation>
    </message>
</context>
<context>
    <name>QuickFaces</name>
    <message>
        <source>Light</source>
        <translation>Lumière</translation>
    </message>
    <message>
        <source>Exposure on this person&apos;s skin, added to All faces</source>
        <translation>Exposition de la peau de cette personne, ajoutée à tous les visages</translation>
    </message>
    <message>
        <source>Darker</source>
        <translation>Plus sombre</translation>
    </message>
    <message>
        <source>Brighter</source>
        <translation>Plus clair</translation>
    </message>
</context>
<context>
    <name>RatedBefore</name>
    <message>
        <source>You rejected most of these</source>
        <translation>Vous avez rejeté la plupart de celles-ci</translation>
    </message>
    <message>
        <source>You gave %1★ to most of these</source>
        <translation>Vous avez donné %1★ à la plupart de celles-ci</translation>
    </message>
    <message>
        <source>You gave %1★ to half of these</source>
        <translation>Vous avez donné %1★ à la moitié de celles-ci</translation>
    </message>
    <message>
        <source>You gave these %1★ to %2★</source>
        <translation>Vous leur avez donné de %1★ à %2★</translation>
    </message>
</context>
<context>
    <name>RatedLarge</name>
    <message>
        <source>You rejected this one</source>
        <translation>Vous avez rejeté celle-ci</translation>
    </message>
    <message>
        <source>You gave this one</source>
        <translation>À celle-ci, vous avez donné</translation>
    </message>
    <message>
        <source>Esc to close</source>
        <translation>Échap pour fermer</translation>
    </message>
    <message>
        <source>click to keep it open</source>
        <translation>cliquez pour la garder ouverte</translation>
    </message>
</context>
<context>
    <name>RatedThumb</name>
    <message>
        <source>Rejected</source>
        <translation>Rejetée</translation>
    </message>
    <message>
        <source>Shown large while the pointer is on it; click to keep it open</source>
        <translation>Affichée en grand tant que le pointeur est dessus&#x202f;; cliquez pour la garder ouverte</translation>
    </message>
</context>
<context>
    <name>RejectQuestion</name>
    <message>
        <source>This photo</source>
        <translation>Cette photo</translation>
    </message>
    <message>
        <source>Best similar shot</source>
        <translation>Meilleure photo similaire</translation>
    </message>
</context>
<context>
    <name>Reloading</name>
    <message>
        <source>Stars and flags can&apos;t be read now. They stay as they are.</source>
        <translation>Les étoiles et les drapeaux sont illisibles pour le moment. Ils restent tels quels.</translation>
    </message>
</context>
<context>
    <name>RenameAlbum</name>
    <message>
        <source>Rename album</source>
        <translation>Renommer l’album</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Nom</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>Rename</source>
        <translation>Renommer</translation>
    </message>
</context>
<context>
    <name>RestCell</name>
    <message>
        <source>Open it large: zoom, faces (Esc to come back)</source>
        <translation>L’ouvrir en grand&#xa0;: zoom, visages (Échap pour revenir)</translation>
    </message>
</context>
<context>
    <name>RestCheck</name>
    <message>
        <source>And the rest?</source>
        <translation>Et le reste&#x202f;?</translation>
    </message>
    <message>
        <source>Quirn is confident about this rating. Change it if you disagree, then apply it.</source>
        <translation>Quirn est sûr de cette note. Changez-la si vous n’êtes pas d’accord, puis appliquez-la.</translation>
    </message>
    <message>
        <source>Quirn is confident about these %1 ratings. Change any you disagree with, then apply them all.</source>
        <translation>Quirn est sûr de ces %1 notes. Changez celles que vous contestez, puis appliquez-les toutes.</translation>
    </message>
    <message>
        <source>Click a photo to look at it closely.</source>
        <translation>Cliquez sur une photo pour la voir de près.</translation>
    </message>
    <message>
        <source>Not Now: Keep Them as Suggestions</source>
        <translation>Pas maintenant&#xa0;: les garder en suggestions</translation>
    </message>
    <message>
        <source>Finish the review; these stay suggested, to confirm later</source>
        <translation>Terminer la revue&#x202f;; celles-ci restent des suggestions à confirmer plus tard</translation>
    </message>
    <message>
        <source>Apply the Rating</source>
        <translation>Appliquer la note</translation>
    </message>
    <message>
        <source>Apply All %1 Ratings</source>
        <translation>Appliquer les %1 notes</translation>
    </message>
</context>
<context>
    <name>RestPhoto</name>
    <message>
        <source>Show Faces</source>
        <translation>Afficher les visages</translation>
    </message>
    <message>
        <source>Zoom</source>
        <translation>Zoom</translation>
    </message>
    <message>
        <source>Space</source>
        <translation>Espace</translation>
    </message>
    <message>
        <source>Back to the List</source>
        <translation>Retour à la liste</translation>
    </message>
    <message>
        <source>Esc</source>
        <translation>Échap</translation>
    </message>
</context>
<context>
    <name>Review</name>
    <message>
        <source>Guided Review</source>
        <translation>Revue guidée</translation>
    </message>
</context>
<context>
    <name>ReviewAnchor</name>
    <message>
        <source>Same people</source>
        <translation>Mêmes personnes</translation>
    </message>
    <message>
        <source>With %1</source>
        <translation>Avec %1</translation>
    </message>
    <message>
        <source>Same outing</source>
        <translation>Même sortie</translation>
    </message>
    <message>
        <source>Same day</source>
        <translation>Même jour</translation>
    </message>
    <message>
        <source>Looks alike</source>
        <translation>Ressemblante</translation>
    </message>
</context>
<context>
    <name>ReviewButton</name>
    <message>
        <source>Resume</source>
        <translation>Reprendre</translation>
    </message>
    <message>
        <source>Review</source>
        <translation>Revue</translation>
    </message>
    <message numerus="yes">
        <source>Guided Review: %n rating(s) Quirn is unsure about, one question at a time</source>
        <translation>
            <numerusform>Revue guidée&#xa0;: %n note dont Quirn n’est pas sûr</numerusform>
            <numerusform>Revue guidée&#xa0;: %n notes dont Quirn n’est pas sûr, une question à la fois</numerusform>
        </translation>
    </message>
    <message>
        <source>Go through only the ratings Quirn is unsure about, one question at a time</source>
        <translation>Passer en revue seulement les notes dont Quirn n’est pas sûr, une question à la fois</translation>
    </message>
</context>
<context>
    <name>ReviewCourse</name>
    <message>
        <source>Done</source>
        <translation>Terminé</translation>
    </message>
    <message numerus="yes">
        <source>%n question(s) to go</source>
        <translation>
            <numerusform>Encore %n question</numerusform>
            <numerusform>Encore %n questions</numerusform>
        </translation>
    </message>
    <message>
        <source>Less than a minute left</source>
        <translation>Moins d’une minute restante</translation>
    </message>
    <message>
        <source>&gt; %1 min left · %2 to go</source>
        <translation>Encore &gt; %1 min · %2 restantes</translation>
    </message>
    <message>
        <source>About %1 min left · %2 to go</source>
        <translation>Encore %1 min environ · %2 restantes</translation>
    </message>
</context>
<context>
    <name>ReviewHeader</name>
    <message>
        <source>Guided Review</source>
        <translation>Revue guidée</translation>
    </message>
    <message>
        <source>Back</source>
        <translation>Retour</translation>
    </message>
    <message>
        <source>Previous question</source>
        <translation>Question précédente</translation>
    </message>
    <message>
        <source>Skip</source>
        <translation>Passer</translation>
    </message>
    <message>
        <source>Decide later</source>
        <translation>Décider plus tard</translation>
    </message>
    <message>
        <source>Exit</source>
        <translation>Quitter</translation>
    </message>
    <message>
        <source>Leave the review; it picks up at this question next time</source>
        <translation>Quitter la revue&#x202f;; elle reprendra à cette question</translation>
    </message>
    <message>
        <source>Esc</source>
        <translation>Échap</translation>
    </message>
    <message>
        <source>Keyboard shortcuts</source>
        <translation>Raccourcis clavier</translation>
    </message>
</context>
<context>
    <name>ReviewKeyList</name>
    <message>
        <source>stars (1 rejects a borderline reject)</source>
        <translation>étoiles (1 rejette un cas limite)</translation>
    </message>
    <message>
        <source>pick / reject / clear flag (a close call: the shot selected)</source>
        <translation>retenir / rejeter / retirer le drapeau (choix serré&#xa0;: la photo sélectionnée)</translation>
    </message>
    <message>
        <source>keep the suggested rating</source>
        <translation>garder la note suggérée</translation>
    </message>
    <message>
        <source>skip, decide later</source>
        <translation>passer, décider plus tard</translation>
    </message>
    <message>
        <source>previous question</source>
        <translation>question précédente</translation>
    </message>
    <message>
        <source>close calls: select a shot (1–5 rate it, ↩ picks it)</source>
        <translation>choix serrés&#xa0;: sélectionner une photo (1–5 la note, ↩ la retient)</translation>
    </message>
    <message>
        <source>undo the last answer</source>
        <translation>annuler la dernière réponse</translation>
    </message>
    <message>
        <source>compare with photos you&apos;ve rated</source>
        <translation>comparer avec des photos déjà notées</translation>
    </message>
    <message>
        <source>Space</source>
        <translation>Espace</translation>
    </message>
    <message>
        <source>full photos / zoomed faces (100% without faces)</source>
        <translation>photos entières / visages agrandis (100&#xa0;% sans visage)</translation>
    </message>
    <message>
        <source>Tab</source>
        <translation>Tab</translation>
    </message>
    <message>
        <source>next face</source>
        <translation>visage suivant</translation>
    </message>
    <message>
        <source>all faces side by side (close calls)</source>
        <translation>tous les visages côte à côte (choix serrés)</translation>
    </message>
    <message>
        <source>Esc</source>
        <translation>Échap</translation>
    </message>
    <message>
        <source>leave the zoom, then the review</source>
        <translation>quitter le zoom, puis la revue</translation>
    </message>
    <message>
        <source>Keyboard Shortcuts</source>
        <translation>Raccourcis clavier</translation>
    </message>
</context>
<context>
    <name>ReviewQuestion</name>
    <message>
        <source>Reject it, or keep it?</source>
        <translation>La rejeter ou la garder&#x202f;?</translation>
    </message>
    <message>
        <source>How many stars?</source>
        <translation>Combien d’étoiles&#x202f;?</translation>
    </message>
    <message>
        <source>How many stars for both?</source>
        <translation>Combien d’étoiles pour les deux&#x202f;?</translation>
    </message>
    <message>
        <source>How many stars for #%1?</source>
        <translation>Combien d’étoiles pour la n°&#xa0;%1&#x202f;?</translation>
    </message>
    <message>
        <source>And the second best?</source>
        <translation>Et la deuxième&#x202f;?</translation>
    </message>
    <message>
        <source>Which is the best shot?</source>
        <translation>Quelle est la meilleure photo&#x202f;?</translation>
    </message>
    <message>
        <source>It gets one star less than #%1, the others two less.</source>
        <translation>Elle reçoit une étoile de moins que la n°&#xa0;%1, les autres deux de moins.</translation>
    </message>
    <message>
        <source>Both shots get the same stars.</source>
        <translation>Les deux photos reçoivent autant d’étoiles.</translation>
    </message>
    <message>
        <source>The second best will get one star less, the others two less, except the ones you starred yourself.</source>
        <translation>La deuxième aura une étoile de moins, les autres deux de moins, sauf celles que vous avez notées vous-même.</translation>
    </message>
    <message>
        <source>The second best will get one star less, the others two less.</source>
        <translation>La deuxième aura une étoile de moins, les autres deux de moins.</translation>
    </message>
    <message>
        <source>The other shots will get one star less, except the ones you starred yourself.</source>
        <translation>Les autres auront une étoile de moins, sauf celles que vous avez notées vous-même.</translation>
    </message>
    <message>
        <source>The other shots will get one star less.</source>
        <translation>Les autres auront une étoile de moins.</translation>
    </message>
    <message>
        <source>Sharpness</source>
        <translation>Netteté</translation>
    </message>
    <message>
        <source>Eyes open</source>
        <translation>Yeux</translation>
    </message>
    <message>
        <source>Smile</source>
        <translation>Sourire</translation>
    </message>
    <message>
        <source>Aesthetic</source>
        <translation>Esthétique</translation>
    </message>
    <message>
        <source>Exposure</source>
        <translation>Exposition</translation>
    </message>
    <message>
        <source>Save These Ratings</source>
        <translation>Enregistrer ces notes</translation>
    </message>
    <message>
        <source>Keep Suggested Ratings</source>
        <translation>Garder les notes suggérées</translation>
    </message>
    <message>
        <source>None Stands Out</source>
        <translation>Aucune ne se distingue</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>Rejeter</translation>
    </message>
    <message>
        <source>Keep</source>
        <translation>Garder</translation>
    </message>
    <message>
        <source>Keep %1★</source>
        <translation>Garder %1★</translation>
    </message>
</context>
<context>
    <name>ReviewQuestions</name>
    <message>
        <source>your taste likes it much more than the scores do</source>
        <translation>votre goût l’apprécie bien plus que les scores</translation>
    </message>
    <message>
        <source>the scores like it much more than your taste does</source>
        <translation>les scores l’apprécient bien plus que votre goût</translation>
    </message>
    <message>
        <source>Score</source>
        <translation>Score</translation>
    </message>
    <message>
        <source>Your taste</source>
        <translation>Votre goût</translation>
    </message>
    <message>
        <source>it sits right between 2★ and 3★</source>
        <translation>elle est juste entre 2★ et 3★</translation>
    </message>
    <message>
        <source>it&apos;s just under the bar for the best photos (4★)</source>
        <translation>elle est juste sous le seuil des meilleures photos (4★)</translation>
    </message>
    <message>
        <source>Unsure because %1.</source>
        <translation>Incertaine, car %1.</translation>
    </message>
    <message>
        <source>The top shots score the same.</source>
        <translation>Les meilleures photos ont le même score.</translation>
    </message>
    <message numerus="yes">
        <source>The top two shots are only %n point(s) apart.</source>
        <translation>
            <numerusform>Les deux meilleures photos ne sont séparées que de %n point.</numerusform>
            <numerusform>Les deux meilleures photos ne sont séparées que de %n points.</numerusform>
        </translation>
    </message>
    <message>
        <source>it scores low</source>
        <translation>son score est bas</translation>
    </message>
    <message>
        <source>Suggested as a reject only because a similar shot is better (%1); on its own it scores %2.</source>
        <translation>Rejet suggéré seulement parce qu’une photo similaire est meilleure (%1)&#x202f;; seule, elle obtient %2.</translation>
    </message>
    <message>
        <source>Suggested as a reject (%1), but it scores %2, close to the cut.</source>
        <translation>Rejet suggéré (%1), mais son score de %2 est proche de la limite.</translation>
    </message>
    <message>
        <source>Reject below</source>
        <translation>Rejeter sous</translation>
    </message>
    <message>
        <source>A similar shot is better</source>
        <translation>Une photo similaire est meilleure</translation>
    </message>
    <message>
        <source>someone may have blinked</source>
        <translation>quelqu’un a peut-être cligné des yeux</translation>
    </message>
    <message>
        <source>Even the best shot has a fault (%1).</source>
        <translation>Même la meilleure photo a un défaut (%1).</translation>
    </message>
    <message>
        <source>its light keeps it from the best photos (4★)</source>
        <translation>sa lumière l’écarte des meilleures photos (4★)</translation>
    </message>
</context>
<context>
    <name>ReviewStep</name>
    <message>
        <source>Uncertain photos</source>
        <translation>Photos incertaines</translation>
    </message>
    <message>
        <source>Close calls</source>
        <translation>Choix serrés</translation>
    </message>
    <message>
        <source>Borderline rejects</source>
        <translation>Rejets incertains</translation>
    </message>
</context>
<context>
    <name>RotateBadge</name>
    <message>
        <source>Rotate?</source>
        <translation>Pivoter&#x202f;?</translation>
    </message>
    <message>
        <source>This photo looks sideways: click to turn it upright. Right-click the photo to keep it as it is.</source>
        <translation>Cette photo semble couchée&#xa0;: cliquez pour la remettre à l’endroit. Clic droit sur la photo pour la garder ainsi.</translation>
    </message>
</context>
<context>
    <name>RotateMenu</name>
    <message>
        <source>Turn Upright (Suggested)</source>
        <translation>Remettre à l’endroit (suggéré)</translation>
    </message>
    <message>
        <source>Keep As Is</source>
        <translation>Garder ainsi</translation>
    </message>
    <message>
        <source>Rotate Left</source>
        <translation>Pivoter à gauche</translation>
    </message>
    <message>
        <source>Rotate Right</source>
        <translation>Pivoter à droite</translation>
    </message>
</context>
<context>
    <name>RotateSuggestionBar</name>
    <message>
        <source>This photo looks sideways</source>
        <translation>Cette photo semble couchée</translation>
    </message>
    <message>
        <source>Turn Upright</source>
        <translation>Remettre à l’endroit</translation>
    </message>
    <message>
        <source>Keep As Is</source>
        <translation>Garder ainsi</translation>
    </message>
</context>
<context>
    <name>Rotation</name>
    <message>
        <source>Rotate</source>
        <translation>Rotation</translation>
    </message>
</context>
<context>
    <name>SQLiteDB</name>
    <message>
        <source>Another program is using the database.</source>
        <translation>Un autre programme utilise la base de données.</translation>
    </message>
    <message>
        <source>The disk is full.</source>
        <translation>Le disque est plein.</translation>
    </message>
    <message>
        <source>The database can&apos;t be written.</source>
        <translation>La base de données ne peut pas être écrite.</translation>
    </message>
    <message>
        <source>The database is damaged.</source>
        <translation>La base de données est endommagée.</translation>
    </message>
</context>
<context>
    <name>SamePerson</name>
    <message>
        <source>Same Person</source>
        <translation>Même personne</translation>
    </message>
</context>
<context>
    <name>SearchField</name>
    <message>
        <source>Search</source>
        <translation>Rechercher</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Effacer</translation>
    </message>
</context>
<context>
    <name>Searching</name>
    <message>
        <source>Looking in the Library for photos that fit</source>
        <translation>Recherche de photos adaptées dans la photothèque</translation>
    </message>
</context>
<context>
    <name>SettingsWindow</name>
    <message>
        <source>Settings</source>
        <translation>Paramètres</translation>
    </message>
    <message>
        <source>Language</source>
        <translation>Langue</translation>
    </message>
    <message>
        <source>Quirn shows the new language after a restart.</source>
        <translation>Quirn affichera la nouvelle langue après un redémarrage.</translation>
    </message>
    <message>
        <source>Restart Quirn</source>
        <translation>Redémarrer Quirn</translation>
    </message>
    <message>
        <source>Photo background</source>
        <translation>Fond des photos</translation>
    </message>
    <message>
        <source>Behind the photos in every view. Dark grey shows brightness and contrast more faithfully; black is more immersive.</source>
        <translation>Derrière les photos dans chaque vue. Le gris foncé montre plus fidèlement la luminosité et le contraste&#x202f;; le noir est plus immersif.</translation>
    </message>
    <message>
        <source>Dark grey</source>
        <translation>Gris foncé</translation>
    </message>
    <message>
        <source>Black</source>
        <translation>Noir</translation>
    </message>
    <message>
        <source>Analyze new photos automatically</source>
        <translation>Analyser les nouvelles photos automatiquement</translation>
    </message>
    <message>
        <source>Photos added to the open folder are analyzed as soon as they finish copying. When off, the toolbar shows “Analyze” instead.</source>
        <translation>Les photos ajoutées au dossier ouvert sont analysées dès la fin de leur copie. Sinon, la barre d’outils affiche «&#xa0;Analyser&#xa0;».</translation>
    </message>
    <message>
        <source>Show suggestions</source>
        <translation>Afficher les suggestions</translation>
    </message>
    <message>
        <source>Quirn couldn&apos;t start again: quit it and open it yourself.</source>
        <translation>Quirn n’a pas pu redémarrer&#xa0;: quittez-le et rouvrez-le.</translation>
    </message>
    <message>
        <source>Browse the Library</source>
        <translation>Parcourir la photothèque</translation>
    </message>
    <message>
        <source>Every analyzed photo gets suggested stars from its scores, and they follow the scores until you confirm them (V) or set your own. Picks and rejects that only follow them are outlined too. Off: both are hidden in the grid and the photo view (Guided Review still shows the stars). Also in the View menu (%1).</source>
        <translation>Chaque photo analysée reçoit des étoiles suggérées d’après ses scores&#x202f;; elles les suivent jusqu’à ce que vous les confirmiez (V) ou donniez les vôtres. Les photos retenues ou rejetées seulement d’après ces étoiles sont aussi marquées en contour. Désactivé&#xa0;: tout cela est masqué dans la grille et la vue photo (la revue guidée montre toujours les étoiles). Aussi dans le menu Affichage (%1).</translation>
    </message>
    <message>
        <source>Dates, People, Albums, Topics and Duplicates in the sidebar, across every folder in the Library. Finding people and topics runs in the background on this computer.</source>
        <translation>Dates, personnes, albums, thèmes et doublons dans la barre latérale, pour tous les dossiers de la photothèque. La recherche des personnes et des thèmes se fait en arrière-plan sur cet ordinateur.</translation>
    </message>
    <message>
        <source>Photo editing</source>
        <translation>Retouche photo</translation>
    </message>
    <message>
        <source>Light, colour, Auto, straighten and crop in the inspector&apos;s Edit tab. Edits are saved for Lightroom by Write to Files; Quirn&apos;s preview approximates how Lightroom renders them. When off, editing uses no memory or processing.</source>
        <translation>Lumière, couleur, Auto, redressement et recadrage dans l’onglet Retouche de l’inspecteur. «&#xa0;Écrire dans les fichiers&#xa0;» enregistre les retouches pour Lightroom&#x202f;; l’aperçu de Quirn est proche de son rendu, sans être identique. Désactivée, la retouche n’utilise ni mémoire ni calcul.</translation>
    </message>
</context>
<context>
    <name>ShotName</name>
    <message>
        <source>Everyone good in this frame</source>
        <translation>Tout le monde est bien sur cette photo</translation>
    </message>
</context>
<context>
    <name>Sidebar</name>
    <message>
        <source>Choose a folder: it joins the Library, with its subfolders if you like, and is analyzed</source>
        <translation>Choisissez un dossier&#xa0;: il rejoint la photothèque, avec ses sous-dossiers si vous voulez, et est analysé</translation>
    </message>
    <message>
        <source>Keyboard shortcuts</source>
        <translation>Raccourcis clavier</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>Paramètres</translation>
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
        <translation>Les verticales penchent jusqu’à %1°&#xa0;: les redresser (Upright, Vertical dans Lightroom), recadrées en gardant les proportions</translation>
    </message>
</context>
<context>
    <name>SpreadCanvas</name>
    <message>
        <source>Page %1 (the first page, on the right)</source>
        <translation>Page %1 (la première page, à droite)</translation>
    </message>
    <message>
        <source>Page %1 (the last page, on the left)</source>
        <translation>Page %1 (la dernière page, à gauche)</translation>
    </message>
    <message>
        <source>Page %1</source>
        <translation>Page %1</translation>
    </message>
    <message>
        <source>Previous spread</source>
        <translation>Double page précédente</translation>
    </message>
    <message>
        <source>Next spread</source>
        <translation>Double page suivante</translation>
    </message>
</context>
<context>
    <name>StarBar</name>
    <message>
        <source>Reject</source>
        <translation>Rejeter</translation>
    </message>
    <message numerus="yes">
        <source>%n star(s)</source>
        <translation>
            <numerusform>%n étoile</numerusform>
            <numerusform>%n étoiles</numerusform>
        </translation>
    </message>
    <message>
        <source>Reject it</source>
        <translation>La rejeter</translation>
    </message>
    <message>
        <source>Keep the suggested rating</source>
        <translation>Garder la note suggérée</translation>
    </message>
</context>
<context>
    <name>StarRow</name>
    <message numerus="yes">
        <source>%n star(s) suggested</source>
        <translation>
            <numerusform>%n étoile suggérée</numerusform>
            <numerusform>%n étoiles suggérées</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n star(s)</source>
        <translation>
            <numerusform>%n étoile</numerusform>
            <numerusform>%n étoiles</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>StatusNotes</name>
    <message>
        <source>Drive not connected: connect it to rate, flag or analyze these photos</source>
        <translation>Disque non connecté&#xa0;: connectez-le pour noter, marquer ou analyser ces photos</translation>
    </message>
</context>
<context>
    <name>SuggestionChips</name>
    <message>
        <source>B&amp;W</source>
        <translation>N&amp;B</translation>
    </message>
    <message>
        <source>Switch back to colour</source>
        <translation>Revenir à la couleur</translation>
    </message>
    <message>
        <source>Auto Crop</source>
        <translation>Recadrage automatique</translation>
    </message>
    <message>
        <source>Remove Auto Crop</source>
        <translation>Retirer le recadrage automatique</translation>
    </message>
    <message>
        <source>A tighter crop with the photo&apos;s proportions, the subject on a third. Adjust it with the crop tool (R).</source>
        <translation>Un recadrage plus serré aux proportions de la photo, le sujet sur un tiers. Ajustez-le avec l’outil de recadrage (R).</translation>
    </message>
    <message>
        <source>Auto Angle %1°</source>
        <translation>Angle automatique %1°</translation>
    </message>
    <message>
        <source>Auto Angle</source>
        <translation>Angle automatique</translation>
    </message>
    <message>
        <source>Remove Auto Angle</source>
        <translation>Retirer l’angle automatique</translation>
    </message>
    <message>
        <source>The horizon looks tilted by %1°: level it, cropped to keep the proportions</source>
        <translation>L’horizon semble penché de %1°&#xa0;: le redresser, recadré en gardant les proportions</translation>
    </message>
    <message>
        <source>Upright</source>
        <translation>Upright</translation>
    </message>
    <message>
        <source>Remove Upright</source>
        <translation>Retirer Upright</translation>
    </message>
</context>
<context>
    <name>Suggestions</name>
    <message numerus="yes">
        <source>Suggested stars for %Ln photo(s)</source>
        <translation>
            <numerusform>Étoiles suggérées pour %Ln photo</numerusform>
            <numerusform>Étoiles suggérées pour %Ln photos</numerusform>
        </translation>
    </message>
    <message>
        <source>Accept Rating</source>
        <translation>Accepter la note</translation>
    </message>
    <message>
        <source>Confirm Suggested Ratings</source>
        <translation>Confirmer les notes suggérées</translation>
    </message>
    <message numerus="yes">
        <source>Confirmed the suggested stars of %Ln photo(s)</source>
        <translation>
            <numerusform>Étoiles suggérées confirmées pour %Ln photo</numerusform>
            <numerusform>Étoiles suggérées confirmées pour %Ln photos</numerusform>
        </translation>
    </message>
    <message>
        <source>Reset Suggestions</source>
        <translation>Rétablir les suggestions</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) are back to Quirn&apos;s suggested stars</source>
        <translation>
            <numerusform>%Ln photo est revenue aux étoiles suggérées par Quirn</numerusform>
            <numerusform>%Ln photos sont revenues aux étoiles suggérées par Quirn</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>ToneEditing</name>
    <message>
        <source>Reset %1</source>
        <translation>Réinitialiser %1</translation>
    </message>
    <message>
        <source>Auto Strength</source>
        <translation>Intensité automatique</translation>
    </message>
    <message>
        <source>Depth</source>
        <translation>Profondeur</translation>
    </message>
    <message>
        <source>Remove Auto</source>
        <translation>Retirer l’automatique</translation>
    </message>
</context>
<context>
    <name>Toolbar</name>
    <message>
        <source>Undo</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>Nothing to undo</source>
        <translation>Rien à annuler</translation>
    </message>
    <message>
        <source>Redo</source>
        <translation>Rétablir</translation>
    </message>
    <message>
        <source>Nothing to redo</source>
        <translation>Rien à rétablir</translation>
    </message>
    <message>
        <source>Inspector</source>
        <translation>Inspecteur</translation>
    </message>
    <message>
        <source>Show the inspector</source>
        <translation>Afficher l’inspecteur</translation>
    </message>
</context>
<context>
    <name>TopicChip</name>
    <message>
        <source>Every photo of the Library with “%1”</source>
        <translation>Chaque photo de la photothèque avec «&#xa0;%1&#xa0;»</translation>
    </message>
</context>
<context>
    <name>TopicRows</name>
    <message numerus="yes">
        <source>%1: %Ln photo(s)</source>
        <translation>
            <numerusform>%1&#xa0;: %Ln photo</numerusform>
            <numerusform>%1&#xa0;: %Ln photos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>Topics</name>
    <message>
        <source>Animal</source>
        <translation>Animal</translation>
    </message>
    <message>
        <source>Bird</source>
        <translation>Oiseau</translation>
    </message>
    <message>
        <source>Fish</source>
        <translation>Poisson</translation>
    </message>
    <message>
        <source>Reptile</source>
        <translation>Reptile</translation>
    </message>
    <message>
        <source>Frog</source>
        <translation>Grenouille</translation>
    </message>
    <message>
        <source>Turtle</source>
        <translation>Tortue</translation>
    </message>
    <message>
        <source>Lizard</source>
        <translation>Lézard</translation>
    </message>
    <message>
        <source>Crocodile</source>
        <translation>Crocodile</translation>
    </message>
    <message>
        <source>Snake</source>
        <translation>Serpent</translation>
    </message>
    <message>
        <source>Spider</source>
        <translation>Araignée</translation>
    </message>
    <message>
        <source>Insect</source>
        <translation>Insecte</translation>
    </message>
    <message>
        <source>Butterfly</source>
        <translation>Papillon</translation>
    </message>
    <message>
        <source>Dragonfly</source>
        <translation>Libellule</translation>
    </message>
    <message>
        <source>Bee</source>
        <translation>Abeille</translation>
    </message>
    <message>
        <source>Crustacean</source>
        <translation>Crustacé</translation>
    </message>
    <message>
        <source>Coral</source>
        <translation>Corail</translation>
    </message>
    <message>
        <source>Jellyfish</source>
        <translation>Méduse</translation>
    </message>
    <message>
        <source>Shell</source>
        <translation>Coquillage</translation>
    </message>
    <message>
        <source>Dog</source>
        <translation>Chien</translation>
    </message>
    <message>
        <source>Wolf</source>
        <translation>Loup</translation>
    </message>
    <message>
        <source>Fox</source>
        <translation>Renard</translation>
    </message>
    <message>
        <source>Cat</source>
        <translation>Chat</translation>
    </message>
    <message>
        <source>Big cat</source>
        <translation>Grand félin</translation>
    </message>
    <message>
        <source>Bear</source>
        <translation>Ours</translation>
    </message>
    <message>
        <source>Rabbit</source>
        <translation>Lapin</translation>
    </message>
    <message>
        <source>Squirrel</source>
        <translation>Écureuil</translation>
    </message>
    <message>
        <source>Hedgehog</source>
        <translation>Hérisson</translation>
    </message>
    <message>
        <source>Horse</source>
        <translation>Cheval</translation>
    </message>
    <message>
        <source>Zebra</source>
        <translation>Zèbre</translation>
    </message>
    <message>
        <source>Pig</source>
        <translation>Cochon</translation>
    </message>
    <message>
        <source>Cow</source>
        <translation>Vache</translation>
    </message>
    <message>
        <source>Sheep</source>
        <translation>Mouton</translation>
    </message>
    <message>
        <source>Goat</source>
        <translation>Chèvre</translation>
    </message>
    <message>
        <source>Antelope</source>
        <translation>Antilope</translation>
    </message>
    <message>
        <source>Camel</source>
        <translation>Chameau</translation>
    </message>
    <message>
        <source>Llama</source>
        <translation>Lama</translation>
    </message>
    <message>
        <source>Monkey</source>
        <translation>Singe</translation>
    </message>
    <message>
        <source>Elephant</source>
        <translation>Éléphant</translation>
    </message>
    <message>
        <source>Panda</source>
        <translation>Panda</translation>
    </message>
    <message>
        <source>Whale</source>
        <translation>Baleine</translation>
    </message>
    <message>
        <source>Seal</source>
        <translation>Phoque</translation>
    </message>
    <message>
        <source>Penguin</source>
        <translation>Manchot</translation>
    </message>
    <message>
        <source>Duck</source>
        <translation>Canard</translation>
    </message>
    <message>
        <source>Swan</source>
        <translation>Cygne</translation>
    </message>
    <message>
        <source>Kangaroo</source>
        <translation>Kangourou</translation>
    </message>
    <message>
        <source>Koala</source>
        <translation>Koala</translation>
    </message>
    <message>
        <source>Parrot</source>
        <translation>Perroquet</translation>
    </message>
    <message>
        <source>Owl</source>
        <translation>Chouette</translation>
    </message>
    <message>
        <source>Bird of prey</source>
        <translation>Rapace</translation>
    </message>
    <message>
        <source>Flower</source>
        <translation>Fleur</translation>
    </message>
    <message>
        <source>Houseplant</source>
        <translation>Plante d’intérieur</translation>
    </message>
    <message>
        <source>Fruit</source>
        <translation>Fruit</translation>
    </message>
    <message>
        <source>Vegetable</source>
        <translation>Légume</translation>
    </message>
    <message>
        <source>Mushroom</source>
        <translation>Champignon</translation>
    </message>
    <message>
        <source>Food</source>
        <translation>Nourriture</translation>
    </message>
    <message>
        <source>Bread</source>
        <translation>Pain</translation>
    </message>
    <message>
        <source>Dessert</source>
        <translation>Dessert</translation>
    </message>
    <message>
        <source>Pizza</source>
        <translation>Pizza</translation>
    </message>
    <message>
        <source>Drink</source>
        <translation>Boisson</translation>
    </message>
    <message>
        <source>Coffee</source>
        <translation>Café</translation>
    </message>
    <message>
        <source>Wine</source>
        <translation>Vin</translation>
    </message>
    <message>
        <source>Mountain</source>
        <translation>Montagne</translation>
    </message>
    <message>
        <source>Beach</source>
        <translation>Plage</translation>
    </message>
    <message>
        <source>Coast</source>
        <translation>Côte</translation>
    </message>
    <message>
        <source>Lake</source>
        <translation>Lac</translation>
    </message>
    <message>
        <source>Volcano</source>
        <translation>Volcan</translation>
    </message>
    <message>
        <source>Boat</source>
        <translation>Bateau</translation>
    </message>
    <message>
        <source>Harbor</source>
        <translation>Port</translation>
    </message>
    <message>
        <source>Car</source>
        <translation>Voiture</translation>
    </message>
    <message>
        <source>Truck</source>
        <translation>Camion</translation>
    </message>
    <message>
        <source>Bus</source>
        <translation>Bus</translation>
    </message>
    <message>
        <source>Train</source>
        <translation>Train</translation>
    </message>
    <message>
        <source>Bicycle</source>
        <translation>Vélo</translation>
    </message>
    <message>
        <source>Motorcycle</source>
        <translation>Moto</translation>
    </message>
    <message>
        <source>Aircraft</source>
        <translation>Avion</translation>
    </message>
    <message>
        <source>Rocket</source>
        <translation>Fusée</translation>
    </message>
    <message>
        <source>Balloon</source>
        <translation>Ballon</translation>
    </message>
    <message>
        <source>Parachute</source>
        <translation>Parachute</translation>
    </message>
    <message>
        <source>Tractor</source>
        <translation>Tracteur</translation>
    </message>
    <message>
        <source>Building</source>
        <translation>Bâtiment</translation>
    </message>
    <message>
        <source>Castle</source>
        <translation>Château</translation>
    </message>
    <message>
        <source>Church</source>
        <translation>Église</translation>
    </message>
    <message>
        <source>Mosque</source>
        <translation>Mosquée</translation>
    </message>
    <message>
        <source>Lighthouse</source>
        <translation>Phare</translation>
    </message>
    <message>
        <source>Monument</source>
        <translation>Monument</translation>
    </message>
    <message>
        <source>Bridge</source>
        <translation>Pont</translation>
    </message>
    <message>
        <source>Dam</source>
        <translation>Barrage</translation>
    </message>
    <message>
        <source>Fountain</source>
        <translation>Fontaine</translation>
    </message>
    <message>
        <source>Street</source>
        <translation>Rue</translation>
    </message>
    <message>
        <source>Sign</source>
        <translation>Panneau</translation>
    </message>
    <message>
        <source>Traffic light</source>
        <translation>Feu de circulation</translation>
    </message>
    <message>
        <source>Fence</source>
        <translation>Clôture</translation>
    </message>
    <message>
        <source>Stairs</source>
        <translation>Escalier</translation>
    </message>
    <message>
        <source>Furniture</source>
        <translation>Meuble</translation>
    </message>
    <message>
        <source>Bed</source>
        <translation>Lit</translation>
    </message>
    <message>
        <source>Bathroom</source>
        <translation>Salle de bain</translation>
    </message>
    <message>
        <source>Kitchen</source>
        <translation>Cuisine</translation>
    </message>
    <message>
        <source>Musical instrument</source>
        <translation>Instrument de musique</translation>
    </message>
    <message>
        <source>Guitar</source>
        <translation>Guitare</translation>
    </message>
    <message>
        <source>Drum</source>
        <translation>Tambour</translation>
    </message>
    <message>
        <source>Piano</source>
        <translation>Piano</translation>
    </message>
    <message>
        <source>Concert</source>
        <translation>Concert</translation>
    </message>
    <message>
        <source>Sport</source>
        <translation>Sport</translation>
    </message>
    <message>
        <source>Ball</source>
        <translation>Balle</translation>
    </message>
    <message>
        <source>Skiing</source>
        <translation>Ski</translation>
    </message>
    <message>
        <source>Baseball</source>
        <translation>Baseball</translation>
    </message>
    <message>
        <source>Computer</source>
        <translation>Ordinateur</translation>
    </message>
    <message>
        <source>Electronics</source>
        <translation>Électronique</translation>
    </message>
    <message>
        <source>Phone</source>
        <translation>Téléphone</translation>
    </message>
    <message>
        <source>Camera</source>
        <translation>Appareil photo</translation>
    </message>
    <message>
        <source>Clock</source>
        <translation>Horloge</translation>
    </message>
    <message>
        <source>Tool</source>
        <translation>Outil</translation>
    </message>
    <message>
        <source>Toy</source>
        <translation>Jouet</translation>
    </message>
    <message>
        <source>Book</source>
        <translation>Livre</translation>
    </message>
    <message>
        <source>Document</source>
        <translation>Document</translation>
    </message>
    <message>
        <source>Bag</source>
        <translation>Sac</translation>
    </message>
    <message>
        <source>Shoe</source>
        <translation>Chaussure</translation>
    </message>
    <message>
        <source>Hat</source>
        <translation>Chapeau</translation>
    </message>
    <message>
        <source>Glasses</source>
        <translation>Lunettes</translation>
    </message>
    <message>
        <source>Wedding</source>
        <translation>Mariage</translation>
    </message>
    <message>
        <source>Diving</source>
        <translation>Plongée</translation>
    </message>
    <message>
        <source>Snow</source>
        <translation>Neige</translation>
    </message>
    <message>
        <source>Tent</source>
        <translation>Tente</translation>
    </message>
    <message>
        <source>Christmas</source>
        <translation>Noël</translation>
    </message>
    <message>
        <source>Candle</source>
        <translation>Bougie</translation>
    </message>
    <message>
        <source>Umbrella</source>
        <translation>Parapluie</translation>
    </message>
    <message>
        <source>Baby</source>
        <translation>Bébé</translation>
    </message>
    <message>
        <source>Farm</source>
        <translation>Ferme</translation>
    </message>
    <message>
        <source>People</source>
        <translation>Personnes</translation>
    </message>
    <message>
        <source>Water</source>
        <translation>Eau</translation>
    </message>
    <message>
        <source>Underwater</source>
        <translation>Sous l’eau</translation>
    </message>
    <message>
        <source>Sky</source>
        <translation>Ciel</translation>
    </message>
    <message>
        <source>Vegetation</source>
        <translation>Végétation</translation>
    </message>
    <message>
        <source>Sunset</source>
        <translation>Coucher de soleil</translation>
    </message>
    <message>
        <source>Night</source>
        <translation>Nuit</translation>
    </message>
</context>
<context>
    <name>TopicsList</name>
    <message>
        <source>Browse photos by what&apos;s in them: people, animals, food, landscapes… Found on this computer.</source>
        <translation>Parcourez les photos par ce qu’elles montrent&#xa0;: personnes, animaux, plats, paysages… Trouvé sur cet ordinateur.</translation>
    </message>
    <message>
        <source>Find Topics</source>
        <translation>Trouver les thèmes</translation>
    </message>
    <message>
        <source>Finding topics in the Library&apos;s photos</source>
        <translation>Recherche des thèmes dans les photos de la photothèque</translation>
    </message>
    <message>
        <source>Search Topics</source>
        <translation>Rechercher un thème</translation>
    </message>
    <message>
        <source>No topic matches “%1”</source>
        <translation>Aucun thème ne correspond à «&#xa0;%1&#xa0;»</translation>
    </message>
    <message>
        <source>No topics yet. Add folders to the Library.</source>
        <translation>Pas encore de thèmes. Ajoutez des dossiers à la photothèque.</translation>
    </message>
</context>
<context>
    <name>TrashQuestions</name>
    <message>
        <source>Move “%1” to the Trash?</source>
        <translation>Mettre «&#xa0;%1&#xa0;» à la corbeille&#x202f;?</translation>
    </message>
    <message>
        <source>Move %1 files to the Trash?</source>
        <translation>Mettre %1 fichiers à la corbeille&#x202f;?</translation>
    </message>
    <message>
        <source>You can put them back from the Trash.</source>
        <translation>Vous pourrez les récupérer dans la corbeille.</translation>
    </message>
    <message>
        <source>Move to Trash</source>
        <translation>Mettre à la corbeille</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>OK</translation>
    </message>
    <message numerus="yes">
        <source>%n file(s) couldn&apos;t be moved to the Trash</source>
        <translation>
            <numerusform>%n fichier n’a pas pu être mis à la corbeille</numerusform>
            <numerusform>%n fichiers n’ont pas pu être mis à la corbeille</numerusform>
        </translation>
    </message>
    <message>
        <source>The drive may be read-only or not connected.</source>
        <translation>Le disque est peut-être en lecture seule ou non connecté.</translation>
    </message>
    <message>
        <source>No other copy that is still the same could be found in its place. The last copy of a photo always stays.</source>
        <translation>Aucune autre copie inchangée n’a été trouvée à sa place. La dernière copie d’une photo reste toujours.</translation>
    </message>
    <message>
        <source>You can put it back from the Trash.</source>
        <translation>Vous pourrez le récupérer dans la corbeille.</translation>
    </message>
    <message>
        <source>Copies with work of yours that the kept one lacks stay too.</source>
        <translation>Les copies qui portent un travail de votre part absent de celle gardée restent aussi.</translation>
    </message>
</context>
<context>
    <name>UsagePage</name>
    <message>
        <source>Welcome to Quirn</source>
        <translation>Bienvenue dans Quirn</translation>
    </message>
    <message>
        <source>What will you use it for?</source>
        <translation>À quoi vous servira-t-il&#x202f;?</translation>
    </message>
    <message>
        <source>Culling</source>
        <translation>Trier</translation>
    </message>
    <message>
        <source>Sort a folder of photos fast, then hand the keepers to Lightroom or another app.</source>
        <translation>Trier vite un dossier de photos, puis passer les meilleures à Lightroom ou à une autre application.</translation>
    </message>
    <message>
        <source>Culling and browsing</source>
        <translation>Trier et parcourir</translation>
    </message>
    <message>
        <source>Also catalog your whole photo collection and browse it by date, people and topics.</source>
        <translation>Cataloguer aussi toute votre collection et la parcourir par date, personne et thème.</translation>
    </message>
    <message>
        <source>Culling, browsing and editing</source>
        <translation>Trier, parcourir et retoucher</translation>
    </message>
    <message>
        <source>Also adjust light, colour and crop of your best photos, right in Quirn.</source>
        <translation>Régler aussi lumière, couleur et cadrage de vos meilleures photos dans Quirn.</translation>
    </message>
    <message>
        <source>You can change this later in Settings.</source>
        <translation>Vous pourrez changer cela plus tard dans les paramètres.</translation>
    </message>
</context>
<context>
    <name>ViewBar</name>
    <message>
        <source>Right-click photos anywhere in the Library to add them.</source>
        <translation>Clic droit sur des photos, où qu’elles soient dans la photothèque, pour les ajouter.</translation>
    </message>
</context>
<context>
    <name>WhoIsThis</name>
    <message>
        <source>Who is this?</source>
        <translation>Qui est-ce&#x202f;?</translation>
    </message>
    <message>
        <source>Who are these %1 faces?</source>
        <translation>À qui sont ces %1 visages&#x202f;?</translation>
    </message>
    <message>
        <source>They become a person of their own, with this name.</source>
        <translation>Ils deviennent une personne à part, avec ce nom.</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Nom</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Annuler</translation>
    </message>
    <message>
        <source>Create</source>
        <translation>Créer</translation>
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
            <numerusform>%Ln photo</numerusform>
            <numerusform>%Ln photos</numerusform>
        </translation>
    </message>
    <message>
        <source>%1 of %2 photos selected</source>
        <translation>%1 photos sur %2 sélectionnées</translation>
    </message>
    <message>
        <source>Auto Edit: %1 of %2 photos</source>
        <translation>Retouche automatique&#xa0;: %1 sur %2 photos</translation>
    </message>
</context>
<context>
    <name>Words</name>
    <message>
        <source>blurry</source>
        <translation>floue</translation>
    </message>
    <message>
        <source>face out of focus</source>
        <translation>visage flou</translation>
    </message>
    <message>
        <source>eyes closed</source>
        <translation>yeux fermés</translation>
    </message>
    <message>
        <source>overexposed</source>
        <translation>surexposée</translation>
    </message>
    <message>
        <source>underexposed</source>
        <translation>sous-exposée</translation>
    </message>
    <message>
        <source>softer than similar shots</source>
        <translation>moins nette que les photos similaires</translation>
    </message>
    <message>
        <source>clearly beaten by a similar shot</source>
        <translation>nettement battue par une photo similaire</translation>
    </message>
    <message>
        <source>low overall score</source>
        <translation>score global bas</translation>
    </message>
    <message>
        <source>no face visible, unlike similar shots</source>
        <translation>aucun visage visible, contrairement aux photos similaires</translation>
    </message>
    <message>
        <source>Recommended extra keeper</source>
        <translation>Recommandée en plus</translation>
    </message>
    <message>
        <source>Worthwhile burst alternative</source>
        <translation>Bonne alternative de la rafale</translation>
    </message>
    <message>
        <source>Adds another clear face</source>
        <translation>Ajoute un autre visage net</translation>
    </message>
    <message>
        <source>Adds a different expression</source>
        <translation>Ajoute une autre expression</translation>
    </message>
    <message>
        <source>Adds a different framing or viewpoint</source>
        <translation>Ajoute un autre cadrage ou point de vue</translation>
    </message>
    <message>
        <source>best of %1</source>
        <translation>meilleure de %1</translation>
    </message>
    <message>
        <source>%1 and %2</source>
        <extracomment>The end of a list, such as &quot;Anna, Ben and Carla&quot;: %1 is all but the last</extracomment>
        <translation>%1 et %2</translation>
    </message>
</context>
<context>
    <name>WriteButton</name>
    <message>
        <source>Write</source>
        <translation>Écrire</translation>
    </message>
    <message>
        <source>Up to Date</source>
        <translation>À jour</translation>
    </message>
    <message>
        <source>Embed stars, labels, pick/reject keywords and rotations for Lightroom Classic. Photos marked with a dot in the grid.</source>
        <translation>Inscrit étoiles, étiquettes, mots-clés et rotations pour Lightroom Classic. Photos marquées d’un point dans la grille.</translation>
    </message>
    <message>
        <source>Every file already has its stars, flags and rotation</source>
        <translation>Chaque fichier a déjà ses étoiles, drapeaux et rotation</translation>
    </message>
    <message>
        <source>Stop</source>
        <translation>Arrêter</translation>
    </message>
</context>
</TS>
