<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="es">
<context>
    <name>AccessHelp</name>
    <message>
        <source>“%1” can&apos;t be opened</source>
        <translation>No se puede abrir «%1»</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>Aceptar</translation>
    </message>
    <message>
        <source>“%1” isn&apos;t there: it was moved, renamed or deleted, or its drive isn&apos;t connected.</source>
        <translation>«%1» no está: se ha movido, renombrado o eliminado, o su unidad no está conectada.</translation>
    </message>
    <message>
        <source>“%1” is yours, but its permissions keep you from reading it.</source>
        <translation>«%1» es tuya, pero sus permisos no te dejan leerla.</translation>
    </message>
    <message>
        <source>“%1” belongs to %2, and you have no right to read it.</source>
        <translation>«%1» pertenece a %2 y no tienes permiso para leerla.</translation>
    </message>
    <message>
        <source>“%1” can&apos;t be read: %2</source>
        <translation>«%1» no se puede leer: %2</translation>
    </message>
    <message>
        <source>Quirn can add the right to read it; nothing else changes.</source>
        <translation>Quirn puede añadir el permiso de lectura; no cambia nada más.</translation>
    </message>
    <message>
        <source>Give Access</source>
        <translation>Dar acceso</translation>
    </message>
    <message>
        <source>Whoever administers this computer can allow it in a terminal:</source>
        <translation>Quien administra este equipo puede permitirlo en un terminal:</translation>
    </message>
    <message>
        <source>Copy Command</source>
        <translation>Copiar comando</translation>
    </message>
</context>
<context>
    <name>AccessNotice</name>
    <message numerus="yes">
        <source>Quirn can&apos;t open %n Library folder(s)</source>
        <translation>
            <numerusform>Quirn no puede abrir %n carpeta de la biblioteca</numerusform>
            <numerusform>Quirn no puede abrir %n carpetas de la biblioteca</numerusform>
        </translation>
    </message>
    <message>
        <source>Give Access…</source>
        <translation>Dar acceso…</translation>
    </message>
    <message>
        <source>Its photos and decisions are kept. Quirn shows which right is missing.</source>
        <translation>Sus fotos y decisiones se conservan. Quirn muestra qué permiso falta.</translation>
    </message>
</context>
<context>
    <name>Adjustment</name>
    <message>
        <source>Exposure</source>
        <translation>Exposición</translation>
    </message>
    <message>
        <source>Contrast</source>
        <translation>Contraste</translation>
    </message>
    <message>
        <source>Highlights</source>
        <translation>Iluminaciones</translation>
    </message>
    <message>
        <source>Shadows</source>
        <translation>Sombras</translation>
    </message>
    <message>
        <source>Whites</source>
        <translation>Blancos</translation>
    </message>
    <message>
        <source>Blacks</source>
        <translation>Negros</translation>
    </message>
    <message>
        <source>Temp</source>
        <translation>Temperatura</translation>
    </message>
    <message>
        <source>Tint</source>
        <translation>Matiz</translation>
    </message>
    <message>
        <source>Vibrance</source>
        <translation>Intensidad</translation>
    </message>
    <message>
        <source>Saturation</source>
        <translation>Saturación</translation>
    </message>
    <message>
        <source>Texture</source>
        <translation>Textura</translation>
    </message>
    <message>
        <source>Clarity</source>
        <translation>Claridad</translation>
    </message>
    <message>
        <source>Dehaze</source>
        <translation>Borrar neblina</translation>
    </message>
</context>
<context>
    <name>AlbumBar</name>
    <message>
        <source>Auto Edit All…</source>
        <translation>Editar todas automáticamente…</translation>
    </message>
    <message>
        <source>Auto Edit every photo of the album, as the Edit panel&apos;s Auto does for one</source>
        <translation>Edita automáticamente cada foto del álbum, como Auto hace con una en el panel Editar</translation>
    </message>
    <message>
        <source>Open Book</source>
        <translation>Abrir libro</translation>
    </message>
    <message>
        <source>Lay out the album as a photo book, and export it for Blurb</source>
        <translation>Maqueta el álbum como libro de fotos y expórtalo para Blurb</translation>
    </message>
</context>
<context>
    <name>AlbumMenu</name>
    <message>
        <source>Add to Album</source>
        <translation>Añadir al álbum</translation>
    </message>
    <message>
        <source>New Album</source>
        <translation>Álbum nuevo</translation>
    </message>
</context>
<context>
    <name>AlbumPlanner</name>
    <message numerus="yes">
        <source>Only %Ln strong photo(s) match the brief: %1</source>
        <translation>
            <numerusform>Solo %Ln foto buena encaja con la descripción: %1</numerusform>
            <numerusform>Solo %Ln fotos buenas encajan con la descripción: %1</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>the book has %Ln page(s) instead of %1.</source>
        <translation>
            <numerusform>el libro tiene %Ln página en lugar de %1.</numerusform>
            <numerusform>el libro tiene %Ln páginas en lugar de %1.</numerusform>
        </translation>
    </message>
    <message>
        <source>Blurb prints photo books of %1 pages or more: add photos or pages before ordering.</source>
        <translation>Blurb imprime libros de fotos a partir de %1 páginas: añade fotos o páginas antes de pedirlo.</translation>
    </message>
    <message numerus="yes">
        <source>%Ln more good photo(s) wait in the album, unplaced: drag them in, or pick layouts with more photos.</source>
        <translation>
            <numerusform>%Ln foto buena más espera sitio en el álbum: arrástrala al libro o elige un diseño con más fotos.</numerusform>
            <numerusform>%Ln fotos buenas más esperan sitio en el álbum: arrástralas al libro o elige diseños con más fotos.</numerusform>
        </translation>
    </message>
    <message>
        <source>No photos match the brief.</source>
        <translation>Ninguna foto encaja con la descripción.</translation>
    </message>
    <message>
        <source>Undated</source>
        <translation>Sin fecha</translation>
    </message>
    <message>
        <source>Event #%1</source>
        <translation>Evento %1</translation>
    </message>
    <message>
        <source>Blurb prints photo books of up to %1 pages: take photos out of the album before ordering.</source>
        <translation>Blurb imprime libros de fotos de hasta %1 páginas: quita fotos del álbum antes de pedirlo.</translation>
    </message>
</context>
<context>
    <name>AlbumRow</name>
    <message numerus="yes">
        <source>%1: %Ln photo(s). Right-click to open its book, rename or delete.</source>
        <translation>
            <numerusform>%1: %Ln foto. Clic derecho para abrir su libro, cambiar el nombre o eliminarlo.</numerusform>
            <numerusform>%1: %Ln fotos. Clic derecho para abrir su libro, cambiar el nombre o eliminarlo.</numerusform>
        </translation>
    </message>
    <message>
        <source>Rename…</source>
        <translation>Cambiar nombre…</translation>
    </message>
    <message>
        <source>Delete Album…</source>
        <translation>Eliminar álbum…</translation>
    </message>
    <message>
        <source>Open Book</source>
        <translation>Abrir libro</translation>
    </message>
</context>
<context>
    <name>AlbumStore</name>
    <message>
        <source>The album doesn&apos;t exist any more</source>
        <translation>El álbum ya no existe</translation>
    </message>
    <message>
        <source>The album&apos;s book can&apos;t be read; it stays as it is</source>
        <translation>El libro del álbum no se puede leer; queda como está</translation>
    </message>
    <message>
        <source>The album&apos;s description can&apos;t be read</source>
        <translation>La descripción del álbum no se puede leer</translation>
    </message>
    <message>
        <source>A number in it is out of range</source>
        <translation>Un número que contiene no es válido</translation>
    </message>
    <message>
        <source>There is no former book</source>
        <translation>No hay un libro anterior</translation>
    </message>
</context>
<context>
    <name>AnalysisMark</name>
    <message>
        <source>Blue arrow: new photos came in since the last analysis</source>
        <translation>Flecha azul: han llegado fotos nuevas desde el último análisis</translation>
    </message>
    <message>
        <source>Orange star: all analyzed, but some photos don&apos;t have a final rating yet</source>
        <translation>Estrella naranja: todo analizado, pero algunas fotos aún no tienen valoración definitiva</translation>
    </message>
    <message>
        <source>Green check: every photo is analyzed and has its final rating</source>
        <translation>Marca de verificación verde: cada foto está analizada y tiene su valoración definitiva</translation>
    </message>
</context>
<context>
    <name>AnalysisStatus</name>
    <message>
        <source>Stop</source>
        <translation>Detener</translation>
    </message>
    <message numerus="yes">
        <source>Stop analyzing %1 and clear the queue (%n more folder(s))</source>
        <translation>
            <numerusform>Detener el análisis de %1 y vaciar la cola (%n carpeta más)</numerusform>
            <numerusform>Detener el análisis de %1 y vaciar la cola (%n carpetas más)</numerusform>
        </translation>
    </message>
    <message>
        <source>Stop analyzing %1</source>
        <translation>Detener el análisis de %1</translation>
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
        <translation>Después %1</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) can&apos;t be read: %1</source>
        <translation>
            <numerusform>No se puede leer %Ln foto: %1</numerusform>
            <numerusform>No se pueden leer %Ln fotos: %1</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>AnalyzeButton</name>
    <message>
        <source>Queued: analyzed after the folders before it, while you keep browsing</source>
        <translation>En cola: se analiza después de las carpetas anteriores mientras sigues trabajando</translation>
    </message>
    <message>
        <source>Photos added to the folder or changed since the last analysis</source>
        <translation>Fotos añadidas a la carpeta o modificadas desde el último análisis</translation>
    </message>
    <message>
        <source>Analyze this folder&apos;s photos</source>
        <translation>Analizar las fotos de esta carpeta</translation>
    </message>
    <message>
        <source>Analyze</source>
        <translation>Analizar</translation>
    </message>
    <message numerus="yes">
        <source>%Ln new photo(s)</source>
        <translation>
            <numerusform>%Ln foto nueva</numerusform>
            <numerusform>%Ln fotos nuevas</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s)</source>
        <translation>
            <numerusform>%Ln foto</numerusform>
            <numerusform>%Ln fotos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>AnalyzePrompt</name>
    <message>
        <source>Being analyzed…</source>
        <translation>Analizando…</translation>
    </message>
    <message>
        <source>Waiting to be analyzed</source>
        <translation>En espera de análisis</translation>
    </message>
    <message>
        <source>Connect the drive to analyze these photos</source>
        <translation>Conecta la unidad para analizar estas fotos</translation>
    </message>
    <message>
        <source>Analyze This Folder</source>
        <translation>Analizar esta carpeta</translation>
    </message>
    <message>
        <source>This photo can&apos;t be read</source>
        <translation>No se puede leer esta foto</translation>
    </message>
    <message>
        <source>Folder not found</source>
        <translation>Carpeta no encontrada</translation>
    </message>
</context>
<context>
    <name>AngleDial</name>
    <message>
        <source>Angle</source>
        <translation>Ángulo</translation>
    </message>
    <message>
        <source>Drag to turn the photo, double-click for straight</source>
        <translation>Arrastra para girar la foto, doble clic para ponerla recta</translation>
    </message>
</context>
<context>
    <name>AnswerNote</name>
    <message>
        <source>Take this answer back and see the question again</source>
        <translation>Retirar esta respuesta y volver a ver la pregunta</translation>
    </message>
</context>
<context>
    <name>AppMenus</name>
    <message>
        <source>&amp;File</source>
        <translation>&amp;Archivo</translation>
    </message>
    <message>
        <source>&amp;Edit</source>
        <translation>&amp;Editar</translation>
    </message>
    <message>
        <source>&amp;View</source>
        <translation>&amp;Ver</translation>
    </message>
    <message>
        <source>&amp;Cull</source>
        <translation>&amp;Selección</translation>
    </message>
    <message>
        <source>&amp;Help</source>
        <translation>A&amp;yuda</translation>
    </message>
</context>
<context>
    <name>AreaCard</name>
    <message>
        <source>Close</source>
        <translation>Cerrar</translation>
    </message>
    <message>
        <source>Fewer Sliders</source>
        <translation>Menos controles</translation>
    </message>
    <message>
        <source>All %1 Sliders</source>
        <translation>Todos los controles: %1</translation>
    </message>
</context>
<context>
    <name>AreaEditing</name>
    <message>
        <source>Reset %1 %2</source>
        <translation>Restablecer %1: %2</translation>
    </message>
    <message>
        <source>Reset %1</source>
        <translation>Restablecer %1</translation>
    </message>
    <message>
        <source>Reset %1 Smart Filter</source>
        <translation>Restablecer filtro inteligente «%1»</translation>
    </message>
</context>
<context>
    <name>AreaIntentRow</name>
    <message>
        <source>Smart Filter</source>
        <translation>Filtro inteligente</translation>
    </message>
    <message>
        <source>%1 to the left, %2 to the right. The green mark is Quirn&apos;s pick for this photo: click it to go there.</source>
        <translation>%1 a la izquierda, %2 a la derecha. La marca verde es la propuesta de Quirn para esta foto: haz clic para ir allí.</translation>
    </message>
    <message>
        <source>%1 Smart Filter</source>
        <translation>Filtro inteligente «%1»</translation>
    </message>
    <message>
        <source>Quirn&apos;s pick</source>
        <translation>Propuesta de Quirn</translation>
    </message>
    <message>
        <source>The slider is at Quirn&apos;s pick for this photo</source>
        <translation>El control está en la propuesta de Quirn para esta foto</translation>
    </message>
    <message>
        <source>Set the slider to Quirn&apos;s pick for this photo (or double-click the area)</source>
        <translation>Llevar el control a la propuesta de Quirn para esta foto (o doble clic en la zona)</translation>
    </message>
    <message>
        <source>Quirn has nothing to change here.</source>
        <translation>Quirn no tiene nada que cambiar aquí.</translation>
    </message>
    <message>
        <source>Measuring…</source>
        <translation>Midiendo…</translation>
    </message>
</context>
<context>
    <name>AreaPicker</name>
    <message>
        <source>%1 Auto</source>
        <translation>%1 automático</translation>
    </message>
    <message>
        <source>click or drag ↔ to adjust, double-click to apply the recommendation</source>
        <translation>haz clic o arrastra ↔ para ajustar, doble clic para aplicar la recomendación</translation>
    </message>
    <message>
        <source>%1 Smart Filter · %2 (recommended)</source>
        <translation>%1: filtro inteligente · %2 (recomendado)</translation>
    </message>
    <message>
        <source>Quirn has nothing to change here.</source>
        <translation>Quirn no tiene nada que cambiar aquí.</translation>
    </message>
</context>
<context>
    <name>AreaTile</name>
    <message>
        <source>%1: point at it to see it on the photo, double-click for Quirn&apos;s pick</source>
        <translation>%1: señala para verlo en la foto, doble clic para la propuesta de Quirn</translation>
    </message>
</context>
<context>
    <name>Areas</name>
    <message>
        <source>Show the subject Quirn found, in green on the photo.</source>
        <translation>Mostrar en verde en la foto el sujeto que encontró Quirn.</translation>
    </message>
    <message>
        <source>Show the background Quirn found, in green on the photo.</source>
        <translation>Mostrar en verde en la foto el fondo que encontró Quirn.</translation>
    </message>
    <message>
        <source>Show the sky Quirn found, in green on the photo.</source>
        <translation>Mostrar en verde en la foto el cielo que encontró Quirn.</translation>
    </message>
    <message>
        <source>Show the vegetation Quirn found, in green on the photo.</source>
        <translation>Mostrar en verde en la foto la vegetación que encontró Quirn.</translation>
    </message>
    <message>
        <source>Show the people Quirn found, in green on the photo.</source>
        <translation>Mostrar en verde en la foto las personas que encontró Quirn.</translation>
    </message>
    <message>
        <source>Show the faces Quirn found, in green on the photo.</source>
        <translation>Mostrar en verde en la foto las caras que encontró Quirn.</translation>
    </message>
    <message>
        <source>Every subject slider in Full</source>
        <translation>Todos sus controles en Completo</translation>
    </message>
    <message>
        <source>Every background slider in Full</source>
        <translation>Todos sus controles en Completo</translation>
    </message>
    <message>
        <source>Every sky slider in Full</source>
        <translation>Todos sus controles en Completo</translation>
    </message>
    <message>
        <source>Every vegetation slider in Full</source>
        <translation>Todos sus controles en Completo</translation>
    </message>
    <message>
        <source>Every people slider in Full</source>
        <translation>Todos sus controles en Completo</translation>
    </message>
    <message>
        <source>Skin, eyes, brows and lips in Full</source>
        <translation>Piel, ojos, cejas y labios en Completo</translation>
    </message>
</context>
<context>
    <name>AskAutoEdit</name>
    <message numerus="yes">
        <source>Auto Edit %Ln photo(s)?</source>
        <translation>
            <numerusform>¿Editar %Ln foto automáticamente?</numerusform>
            <numerusform>¿Editar %Ln fotos automáticamente?</numerusform>
        </translation>
    </message>
    <message>
        <source>Each photo gets Auto, as in the Edit panel: light and colour, and its sky, subject and people at Quirn&apos;s pick. Your own adjustments and crops stay; Remove Auto Edit takes it off again.</source>
        <translation>Cada foto recibe Auto, como en el panel Editar: luz y color, y su cielo, sujeto y personas según recomienda Quirn. Tus propios ajustes y recortes se quedan; «Quitar edición automática» lo deshace.</translation>
    </message>
    <message>
        <source>Each photo gets Auto, as in the Edit panel: light and colour, and its sky, subject and people at Quirn&apos;s pick. Your own adjustments and crops stay. The book and its PDF show them; turn on photo editing in Settings to see and adjust them in the photo view.</source>
        <translation>Cada foto recibe Auto, como en el panel Editar: luz y color, y su cielo, sujeto y personas según recomienda Quirn. Tus propios ajustes y recortes se quedan. El libro y su PDF las muestran; activa la edición de fotos en los ajustes para verlas y ajustarlas en la vista de foto.</translation>
    </message>
    <message>
        <source>Auto Edit All Photos</source>
        <translation>Editar todas las fotos automáticamente</translation>
    </message>
</context>
<context>
    <name>AskDialog</name>
    <message>
        <source>Don&apos;t ask again</source>
        <translation>No volver a preguntar</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Cancelar</translation>
    </message>
</context>
<context>
    <name>AspectMenu</name>
    <message>
        <source>Proportions of the crop</source>
        <translation>Proporciones del recorte</translation>
    </message>
</context>
<context>
    <name>AutoEdit</name>
    <message>
        <source>Auto Edit</source>
        <translation>Edición automática</translation>
    </message>
    <message>
        <source>%1 Smart Filter</source>
        <translation>Filtro inteligente «%1»</translation>
    </message>
</context>
<context>
    <name>AutoEditCard</name>
    <message>
        <source>Measuring…</source>
        <translation>Midiendo…</translation>
    </message>
    <message>
        <source>Auto Edit</source>
        <translation>Edición automática</translation>
    </message>
    <message>
        <source>Exposure, tones and colour set for the faces, with one strength slider</source>
        <translation>Exposición, tonos y color según las caras, con un control de fuerza</translation>
    </message>
    <message>
        <source>Exposure, tones and colour set from the photo, with one strength slider</source>
        <translation>Exposición, tonos y color según la foto, con un control de fuerza</translation>
    </message>
    <message>
        <source>Remove Auto Edit</source>
        <translation>Quitar edición automática</translation>
    </message>
    <message>
        <source>Remove Auto Edit (your own slider changes stay)</source>
        <translation>Quitar la edición automática (tus propios ajustes se quedan)</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Fuerza</translation>
    </message>
    <message>
        <source>Auto Strength</source>
        <translation>Fuerza automática</translation>
    </message>
    <message>
        <source>Exposure and colour set for the faces.</source>
        <translation>Exposición y color según las caras.</translation>
    </message>
    <message>
        <source>Exposure and colour set for the photo.</source>
        <translation>Exposición y color según la foto.</translation>
    </message>
</context>
<context>
    <name>AutoFill</name>
    <message>
        <source>Looking through the Library…</source>
        <translation>Buscando en la biblioteca…</translation>
    </message>
    <message>
        <source>This album is still being worked on. Try again in a moment.</source>
        <translation>Todavía se está trabajando en este álbum. Inténtalo de nuevo en un momento.</translation>
    </message>
    <message>
        <source>The book is laid out anew. The one before, with all that you changed in it, is kept.</source>
        <translation>El libro se ha maquetado de nuevo. El anterior se conserva con todos tus cambios.</translation>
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
        <translation>La mezcla de Quirn para esta foto: los colores se distinguen en gris, la piel sigue luminosa, el cielo se oscurece, con toda la gama del negro al blanco</translation>
    </message>
    <message>
        <source>Neutral</source>
        <translation>Neutro</translation>
    </message>
    <message>
        <source>Every colour at its own brightness</source>
        <translation>Cada color con su propio brillo</translation>
    </message>
    <message>
        <source>Red</source>
        <translation>Rojo</translation>
    </message>
    <message>
        <source>Like a red filter: dramatic skies, strong contrast</source>
        <translation>Como un filtro rojo: cielos dramáticos, mucho contraste</translation>
    </message>
    <message>
        <source>Orange</source>
        <translation>Naranja</translation>
    </message>
    <message>
        <source>Like an orange filter: portraits and skin</source>
        <translation>Como un filtro naranja: retratos y piel</translation>
    </message>
    <message>
        <source>Yellow</source>
        <translation>Amarillo</translation>
    </message>
    <message>
        <source>Like a yellow filter: gentle landscapes</source>
        <translation>Como un filtro amarillo: paisajes suaves</translation>
    </message>
    <message>
        <source>Green</source>
        <translation>Verde</translation>
    </message>
    <message>
        <source>Like a green filter: foliage, freckles</source>
        <translation>Como un filtro verde: follaje, pecas</translation>
    </message>
    <message>
        <source>Blue</source>
        <translation>Azul</translation>
    </message>
    <message>
        <source>Like a blue filter: fog, moody</source>
        <translation>Como un filtro azul: niebla, ambiente melancólico</translation>
    </message>
    <message>
        <source>Aqua</source>
        <translation>Aguamarina</translation>
    </message>
    <message>
        <source>Purple</source>
        <translation>Púrpura</translation>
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
        <translation>Blanco y negro</translation>
    </message>
    <message>
        <source>Quirn&apos;s black &amp; white for this photo: its colours and areas pulled apart in grey (B)</source>
        <translation>El blanco y negro de Quirn para esta foto: sus colores y zonas se distinguen en gris (B)</translation>
    </message>
    <message>
        <source>Auto B&amp;W</source>
        <translation>B/N automático</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Fuerza</translation>
    </message>
    <message>
        <source>Black &amp; White Strength</source>
        <translation>Fuerza de blanco y negro</translation>
    </message>
    <message>
        <source>Mix</source>
        <translation>Mezcla</translation>
    </message>
    <message>
        <source>Black &amp; White Mix</source>
        <translation>Mezcla de blanco y negro</translation>
    </message>
</context>
<context>
    <name>BookEditor</name>
    <message>
        <source>Photo book</source>
        <translation>Libro de fotos</translation>
    </message>
    <message>
        <source>Use as Cover</source>
        <translation>Usar en la cubierta</translation>
    </message>
    <message>
        <source>Reset Crop</source>
        <translation>Restablecer recorte</translation>
    </message>
    <message>
        <source>Remove from Page</source>
        <translation>Quitar de la página</translation>
    </message>
    <message>
        <source>Del</source>
        <translation>Supr</translation>
    </message>
</context>
<context>
    <name>BookExport</name>
    <message>
        <source>The cover photo couldn&apos;t be read (is its drive connected?).</source>
        <translation>No se pudo leer la foto de cubierta (¿está conectada su unidad?).</translation>
    </message>
    <message>
        <source>Page %1: %2 couldn&apos;t be read (is its drive connected?).</source>
        <translation>Página %1: no se pudo leer %2 (¿está conectada su unidad?).</translation>
    </message>
    <message>
        <source>The cover photo is damaged or no photo. Its place prints blank.</source>
        <translation>La foto de cubierta está dañada o no es una foto. Su lugar se imprime en blanco.</translation>
    </message>
    <message>
        <source>Page %1: %2 is damaged or no photo. Its place prints blank.</source>
        <translation>Página %1: %2 está dañado o no es una foto. Su lugar se imprime en blanco.</translation>
    </message>
    <message>
        <source>The cover photo prints without its edits.</source>
        <translation>La foto de cubierta se imprime sin su edición.</translation>
    </message>
    <message>
        <source>Page %1: %2 prints without its edits.</source>
        <translation>Página %1: %2 se imprime sin su edición.</translation>
    </message>
    <message>
        <source>Page %1: %2 prints at %3 dpi and may look soft.</source>
        <translation>Página %1: %2 se imprime a %3 ppp y puede verse poco nítido.</translation>
    </message>
    <message>
        <source>The cover photo prints at %1 dpi and may look soft.</source>
        <translation>La foto de cubierta se imprime a %1 ppp y puede verse poco nítida.</translation>
    </message>
    <message>
        <source>Page %1: a photo is no longer in the album. Its place prints blank.</source>
        <translation>Página %1: una foto ya no está en el álbum. Su lugar se imprime en blanco.</translation>
    </message>
    <message>
        <source>The cover photo is no longer in the album. Its place prints blank.</source>
        <translation>La foto de cubierta ya no está en el álbum. Su lugar se imprime en blanco.</translation>
    </message>
    <message>
        <source>The cover is narrower than its spine.</source>
        <translation>La cubierta es más estrecha que su lomo.</translation>
    </message>
    <message>
        <source>The cover photo prints without some of its edits.</source>
        <translation>La foto de cubierta se imprime sin parte de su edición.</translation>
    </message>
    <message>
        <source>Page %1: %2 prints without some of its edits.</source>
        <translation>Página %1: %2 se imprime sin parte de su edición.</translation>
    </message>
</context>
<context>
    <name>BookHeader</name>
    <message>
        <source>Album</source>
        <translation>Álbum</translation>
    </message>
    <message>
        <source>Back to the album&apos;s photos</source>
        <translation>Volver a las fotos del álbum</translation>
    </message>
    <message>
        <source>Title</source>
        <translation>Título</translation>
    </message>
    <message>
        <source>The title printed on the cover</source>
        <translation>El título impreso en la cubierta</translation>
    </message>
    <message numerus="yes">
        <source>%n photo(s)</source>
        <translation>
            <numerusform>%n foto</numerusform>
            <numerusform>%n fotos</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n page(s) · %1 of %2 photos placed</source>
        <translation>
            <numerusform>%n página · %1 de %2 fotos colocadas</numerusform>
            <numerusform>%n páginas · %1 de %2 fotos colocadas</numerusform>
        </translation>
    </message>
    <message>
        <source>Photos</source>
        <translation>Fotos</translation>
    </message>
    <message>
        <source>Hide the album&apos;s photos</source>
        <translation>Ocultar las fotos del álbum</translation>
    </message>
    <message>
        <source>Show the album&apos;s photos, to drag onto the pages</source>
        <translation>Mostrar las fotos del álbum, para arrastrarlas a las páginas</translation>
    </message>
    <message>
        <source>Auto Edit</source>
        <translation>Edición automática</translation>
    </message>
    <message>
        <source>Auto Edit every photo of the album, as the Edit panel&apos;s Auto does for one</source>
        <translation>Edita automáticamente cada foto del álbum, como hace Auto con una en el panel Editar</translation>
    </message>
    <message>
        <source>Auto Edit All Photos…</source>
        <translation>Editar automáticamente todas las fotos…</translation>
    </message>
    <message>
        <source>Remove Auto Edit from All Photos</source>
        <translation>Quitar la edición automática de todas las fotos</translation>
    </message>
    <message>
        <source>Edit Album…</source>
        <translation>Editar álbum…</translation>
    </message>
    <message>
        <source>Change the brief (people, dates, chapters, pages…): the album and its book follow, keeping what they can</source>
        <translation>Cambia la descripción (personas, fechas, capítulos, páginas…): el álbum y su libro la siguen y conservan lo que pueden</translation>
    </message>
    <message>
        <source>Export for Blurb…</source>
        <translation>Exportar para Blurb…</translation>
    </message>
    <message>
        <source>Show the panel</source>
        <translation>Mostrar el panel</translation>
    </message>
</context>
<context>
    <name>BookModel</name>
    <message>
        <source>The book couldn&apos;t be saved: %1</source>
        <translation>No se pudo guardar el libro: %1</translation>
    </message>
    <message numerus="yes">
        <source>Auto-editing %Ln photo(s)…</source>
        <translation>
            <numerusform>Editando automáticamente %Ln foto…</numerusform>
            <numerusform>Editando automáticamente %Ln fotos…</numerusform>
        </translation>
    </message>
    <message>
        <source>Auto-editing: %L1 of %L2 photos…</source>
        <translation>Edición automática: %L1 de %L2 fotos…</translation>
    </message>
    <message numerus="yes">
        <source>Auto Edit applied to %Ln photo(s); %L1 couldn&apos;t be read (is their drive connected?).</source>
        <translation>
            <numerusform>Edición automática aplicada a %Ln foto; %L1 no se pudieron leer (¿está conectada su unidad?).</numerusform>
            <numerusform>Edición automática aplicada a %Ln fotos; %L1 no se pudieron leer (¿está conectada su unidad?).</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Auto Edit applied to %Ln photo(s). Your own adjustments and crops stay.</source>
        <translation>
            <numerusform>Edición automática aplicada a %Ln foto. Tus propios ajustes y recortes se conservan.</numerusform>
            <numerusform>Edición automática aplicada a %Ln fotos. Tus propios ajustes y recortes se conservan.</numerusform>
        </translation>
    </message>
    <message>
        <source>Removing Auto Edit…</source>
        <translation>Quitando la edición automática…</translation>
    </message>
    <message numerus="yes">
        <source>Auto Edit removed from %Ln photo(s).</source>
        <translation>
            <numerusform>Edición automática quitada de %Ln foto.</numerusform>
            <numerusform>Edición automática quitada de %Ln fotos.</numerusform>
        </translation>
    </message>
    <message>
        <source>Bringing back the former book…</source>
        <translation>Recuperando el libro anterior…</translation>
    </message>
    <message>
        <source>The former book is back. The one that was here is kept in its place.</source>
        <translation>El libro anterior ha vuelto. El que estaba aquí se conserva en su lugar.</translation>
    </message>
    <message>
        <source>The former book couldn&apos;t be brought back: %1</source>
        <translation>No se pudo recuperar el libro anterior: %1</translation>
    </message>
</context>
<context>
    <name>BookPanel</name>
    <message>
        <source>Layout</source>
        <translation>Diseño</translation>
    </message>
    <message>
        <source>The page and the photo&apos;s crop</source>
        <translation>La página y el recorte de la foto</translation>
    </message>
    <message>
        <source>Edit</source>
        <translation>Editar</translation>
    </message>
    <message>
        <source>Light, colour and areas of the selected photo</source>
        <translation>Luz, color y zonas de la foto seleccionada</translation>
    </message>
    <message>
        <source>Hide the panel</source>
        <translation>Ocultar el panel</translation>
    </message>
    <message>
        <source>Page %1 opens the chapter with its title.</source>
        <translation>La página %1 abre el capítulo con su título.</translation>
    </message>
    <message>
        <source>Cover</source>
        <translation>Cubierta</translation>
    </message>
    <message>
        <source>The front, to the edges. Drop a photo here, or right-click one on a page.</source>
        <translation>La cubierta delantera, a sangre. Suelta una foto aquí o haz clic derecho en una de una página.</translation>
    </message>
    <message>
        <source>Size</source>
        <translation>Tamaño</translation>
    </message>
    <message>
        <source>Use as Cover</source>
        <translation>Usar en la cubierta</translation>
    </message>
    <message>
        <source>Bring Back the Former Book</source>
        <translation>Recuperar el libro anterior</translation>
    </message>
    <message>
        <source>The book as it was before it was laid out anew, or pages were added or removed</source>
        <translation>El libro tal como era antes de maquetarse de nuevo o de añadir o quitar páginas</translation>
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
        <translation>Exportar</translation>
    </message>
    <message>
        <source>Pages exported to %1</source>
        <translation>Páginas exportadas a %1</translation>
    </message>
    <message>
        <source>Cover exported to %1</source>
        <translation>Cubierta exportada a %1</translation>
    </message>
    <message>
        <source>The pages couldn&apos;t be exported.</source>
        <translation>No se pudieron exportar las páginas.</translation>
    </message>
    <message>
        <source>The cover couldn&apos;t be exported.</source>
        <translation>No se pudo exportar la cubierta.</translation>
    </message>
    <message>
        <source>Stop exporting the book?</source>
        <translation>¿Detener la exportación del libro?</translation>
    </message>
    <message>
        <source>Its PDF isn&apos;t finished. If Quirn quits now, there is no new file.</source>
        <translation>El PDF no está terminado. Si Quirn se cierra ahora, no habrá archivo nuevo.</translation>
    </message>
    <message>
        <source>Stop and Quit</source>
        <translation>Detener y salir</translation>
    </message>
</context>
<context>
    <name>BookSlot</name>
    <message>
        <source>Empty place</source>
        <translation>Hueco vacío</translation>
    </message>
</context>
<context>
    <name>Books</name>
    <message>
        <source>Airy</source>
        <translation>Holgadas</translation>
    </message>
    <message>
        <source>Balanced</source>
        <translation>Equilibradas</translation>
    </message>
    <message>
        <source>Full</source>
        <translation>Llenas</translation>
    </message>
    <message>
        <source>Month</source>
        <translation>Mes</translation>
    </message>
    <message>
        <source>Event</source>
        <translation>Evento</translation>
    </message>
    <message>
        <source>A title page</source>
        <translation>Una página de título</translation>
    </message>
    <message>
        <source>A caption on its first page</source>
        <translation>Un pie en su primera página</translation>
    </message>
    <message>
        <source>Small Square, 7 × 7 in</source>
        <translation>Cuadrado pequeño, 7 × 7 pulg.</translation>
    </message>
    <message>
        <source>Standard Landscape, 10 × 8 in</source>
        <translation>Horizontal estándar, 10 × 8 pulg.</translation>
    </message>
    <message>
        <source>Standard Portrait, 8 × 10 in</source>
        <translation>Vertical estándar, 8 × 10 pulg.</translation>
    </message>
    <message>
        <source>Large Landscape, 13 × 11 in</source>
        <translation>Horizontal grande, 13 × 11 pulg.</translation>
    </message>
    <message>
        <source>Large Square, 12 × 12 in</source>
        <translation>Cuadrado grande, 12 × 12 pulg.</translation>
    </message>
    <message>
        <source>Full Bleed</source>
        <translation>A sangre</translation>
    </message>
    <message>
        <source>Single</source>
        <translation>Una foto</translation>
    </message>
    <message>
        <source>Two Side by Side</source>
        <translation>Dos juntas</translation>
    </message>
    <message>
        <source>Two Stacked</source>
        <translation>Dos apiladas</translation>
    </message>
    <message>
        <source>Two Side by Side, to the Edges</source>
        <translation>Dos juntas, a sangre</translation>
    </message>
    <message>
        <source>Two Stacked, to the Edges</source>
        <translation>Dos apiladas, a sangre</translation>
    </message>
    <message>
        <source>Three Columns</source>
        <translation>Tres columnas</translation>
    </message>
    <message>
        <source>One Large, Two Below</source>
        <translation>Una grande, dos debajo</translation>
    </message>
    <message>
        <source>One Large, Two Beside</source>
        <translation>Una grande, dos al lado</translation>
    </message>
    <message>
        <source>Grid of Four</source>
        <translation>Cuadrícula de cuatro</translation>
    </message>
    <message>
        <source>One Large, Three Below</source>
        <translation>Una grande, tres debajo</translation>
    </message>
    <message>
        <source>Chapter Title</source>
        <translation>Título de capítulo</translation>
    </message>
</context>
<context>
    <name>BriefForm</name>
    <message>
        <source>None</source>
        <translation>Ninguno</translation>
    </message>
</context>
<context>
    <name>BriefSheet</name>
    <message>
        <source>New Album</source>
        <translation>Álbum nuevo</translation>
    </message>
    <message>
        <source>Edit Album</source>
        <translation>Editar álbum</translation>
    </message>
    <message>
        <source>Describe the book: Quirn picks the strongest photos (no near-duplicates, every event of the period told), in the order they were taken, and lays them out on the pages. You can change anything after.</source>
        <translation>Describe el libro: Quirn elige las mejores fotos (sin casi duplicados y con todos los momentos del periodo), en el orden en que se tomaron, y las distribuye por las páginas. Después puedes cambiarlo todo.</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Nombre</translation>
    </message>
    <message>
        <source>Who</source>
        <translation>Quién</translation>
    </message>
    <message>
        <source>Turn on People in the sidebar to pick the people this album is about.</source>
        <translation>Activa «Personas» en la barra lateral para elegir de quién trata este álbum.</translation>
    </message>
    <message>
        <source>Search People</source>
        <translation>Buscar personas</translation>
    </message>
    <message>
        <source>Photos with</source>
        <translation>Fotos con</translation>
    </message>
    <message>
        <source>Any of them</source>
        <translation>Alguna de ellas</translation>
    </message>
    <message>
        <source>All of them together</source>
        <translation>Todas juntas</translation>
    </message>
    <message>
        <source>When</source>
        <translation>Cuándo</translation>
    </message>
    <message>
        <source>Only photos taken between</source>
        <translation>Solo fotos tomadas entre</translation>
    </message>
    <message>
        <source>From %1</source>
        <translation>Desde el %1</translation>
    </message>
    <message>
        <source>To %1</source>
        <translation>Hasta el %1</translation>
    </message>
    <message>
        <source>Order</source>
        <translation>Orden</translation>
    </message>
    <message>
        <source>Oldest first</source>
        <translation>Más antiguas primero</translation>
    </message>
    <message>
        <source>Newest first</source>
        <translation>Más recientes primero</translation>
    </message>
    <message>
        <source>Chapters</source>
        <translation>Capítulos</translation>
    </message>
    <message>
        <source>A chapter per</source>
        <translation>Un capítulo por</translation>
    </message>
    <message>
        <source>Each opens with</source>
        <translation>Cada uno empieza con</translation>
    </message>
    <message>
        <source>An event: photos with no gap of 3 hours or more. Titles start as “Event #1”, “Event #2”…, yours to change in the book.</source>
        <translation>Un evento: fotos sin pausas de 3 horas o más. Los títulos empiezan como «Evento 1», «Evento 2»…; cámbialos en el libro.</translation>
    </message>
    <message>
        <source>Titles start as the month (“October 2026”), yours to change in the book.</source>
        <translation>Los títulos empiezan como el mes («octubre de 2026»); cámbialos en el libro.</translation>
    </message>
    <message>
        <source>Book</source>
        <translation>Libro</translation>
    </message>
    <message numerus="yes">
        <source>%Ln page(s)</source>
        <translation>
            <numerusform>%Ln página</numerusform>
            <numerusform>%Ln páginas</numerusform>
        </translation>
    </message>
    <message>
        <source>Fewer pages</source>
        <translation>Menos páginas</translation>
    </message>
    <message>
        <source>More pages</source>
        <translation>Más páginas</translation>
    </message>
    <message>
        <source>Photos per page</source>
        <translation>Fotos por página</translation>
    </message>
    <message numerus="yes">
        <source>About %Ln photo(s)</source>
        <translation>
            <numerusform>Aproximadamente %Ln foto</numerusform>
            <numerusform>Unas %Ln fotos</numerusform>
        </translation>
    </message>
    <message>
        <source>Choosing photos and laying out pages…</source>
        <translation>Eligiendo fotos y distribuyéndolas por las páginas…</translation>
    </message>
    <message>
        <source>Photos you added stay, and those already in the album stay while they fit the brief; the book is laid out again.</source>
        <translation>Las fotos que has añadido se quedan; las demás se quedan mientras encajen con la descripción. El libro se vuelve a maquetar.</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Cancelar</translation>
    </message>
    <message>
        <source>Create Album</source>
        <translation>Crear álbum</translation>
    </message>
    <message>
        <source>Update Album</source>
        <translation>Actualizar álbum</translation>
    </message>
    <message>
        <source>Give it a name, and choose who or when.</source>
        <translation>Ponle un nombre y elige quién o cuándo.</translation>
    </message>
</context>
<context>
    <name>BurstFaceMatrix</name>
    <message>
        <source>Faces</source>
        <translation>Caras</translation>
    </message>
    <message>
        <source>Click to pick this shot</source>
        <translation>Haz clic para elegir esta toma</translation>
    </message>
    <message>
        <source>Click to open this shot</source>
        <translation>Haz clic para abrir esta toma</translation>
    </message>
    <message>
        <source>Click to zoom on this person in every frame</source>
        <translation>Haz clic para ampliar a esta persona en cada toma</translation>
    </message>
</context>
<context>
    <name>BurstFaces</name>
    <message>
        <source>Subject</source>
        <translation>Sujeto</translation>
    </message>
    <message>
        <source>Person %1</source>
        <translation>Persona %1</translation>
    </message>
    <message>
        <source>Not visible in this frame (turned away, hidden or out of the shot)</source>
        <translation>No se ve en esta toma (de espaldas, tapado o fuera de cuadro)</translation>
    </message>
    <message>
        <source>Eyes: %1 · Focus: %2</source>
        <translation>Ojos: %1 · Enfoque: %2</translation>
    </message>
    <message>
        <source>This photo can&apos;t be read</source>
        <translation>No se puede leer esta foto</translation>
    </message>
</context>
<context>
    <name>BurstLock</name>
    <message>
        <source>Unlock group</source>
        <translation>Soltar el grupo</translation>
    </message>
    <message>
        <source>Lock on group</source>
        <translation>Fijar el grupo</translation>
    </message>
    <message>
        <source>Show every photo again</source>
        <translation>Volver a mostrar todas las fotos</translation>
    </message>
</context>
<context>
    <name>BurstPeople</name>
    <message>
        <source>not visible</source>
        <translation>no visible</translation>
    </message>
    <message>
        <source>blinking</source>
        <translation>parpadea</translation>
    </message>
    <message>
        <source>eyes half-closed</source>
        <translation>ojos entrecerrados</translation>
    </message>
    <message>
        <source>out of focus</source>
        <translation>desenfocado</translation>
    </message>
    <message>
        <source>a bit soft</source>
        <translation>poco nítido</translation>
    </message>
    <message>
        <source>#%1</source>
        <translation>n.º&#xa0;%1</translation>
    </message>
    <message>
        <source>the subject</source>
        <translation>el sujeto</translation>
    </message>
    <message>
        <source>person %1</source>
        <translation>persona %1</translation>
    </message>
    <message numerus="yes">
        <source>%n frames have the subject visible, sharp and with open eyes: %1.</source>
        <translation>
            <numerusform>En %n toma se ve al sujeto, nítido y con los ojos abiertos: %1.</numerusform>
            <numerusform>En %n tomas se ve al sujeto, nítido y con los ojos abiertos: %1.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n frames have everyone visible, sharp and with open eyes: %1.</source>
        <translation>
            <numerusform>En %n toma se ve a todos, nítidos y con los ojos abiertos: %1.</numerusform>
            <numerusform>En %n tomas se ve a todos, nítidos y con los ojos abiertos: %1.</numerusform>
        </translation>
    </message>
    <message>
        <source>%1 is the only frame with the subject visible, sharp and with open eyes.</source>
        <translation>%1 es la única toma en que se ve al sujeto nítido y con los ojos abiertos.</translation>
    </message>
    <message>
        <source>%1 is the only frame with everyone visible, sharp and with open eyes.</source>
        <translation>%1 es la única toma en que se ve a todos nítidos y con los ojos abiertos.</translation>
    </message>
    <message>
        <source>%1: %2</source>
        <extracomment>A person and what is wrong with it, such as &quot;person 2: blinking&quot;</extracomment>
        <translation>%1: %2</translation>
    </message>
    <message numerus="yes">
        <source>%n more</source>
        <translation>
            <numerusform>%n más</numerusform>
            <numerusform>%n más</numerusform>
        </translation>
    </message>
    <message>
        <source>No frame has the subject good. %1 has the fewest problems: %2.</source>
        <translation>El sujeto no sale bien en ninguna toma. %1 tiene menos problemas: %2.</translation>
    </message>
    <message>
        <source>No frame has everyone good. %1 has the fewest problems: %2.</source>
        <translation>No salen todos bien en ninguna toma. %1 tiene menos problemas: %2.</translation>
    </message>
</context>
<context>
    <name>Catalog</name>
    <message>
        <source>Adding %1…</source>
        <translation>Añadiendo %1…</translation>
    </message>
    <message>
        <source>Indexing %1: %2 photos</source>
        <translation>Indexando %1: %2 fotos</translation>
    </message>
    <message>
        <source>Reading previews in %1: %2 of %3</source>
        <translation>Leyendo vistas previas en %1: %2 de %3</translation>
    </message>
    <message>
        <source>Drive</source>
        <translation>Unidad</translation>
    </message>
    <message>
        <source>No Date</source>
        <translation>Sin fecha</translation>
    </message>
    <message>
        <source>Photos with no date</source>
        <translation>Fotos sin fecha</translation>
    </message>
    <message numerus="yes">
        <source>Still looking for photos: %Ln found so far.</source>
        <translation>
            <numerusform>Aún se buscan fotos: %Ln encontrada hasta ahora.</numerusform>
            <numerusform>Aún se buscan fotos: %Ln encontradas hasta ahora.</numerusform>
        </translation>
    </message>
    <message>
        <source>Still looking for photos.</source>
        <translation>Aún se buscan fotos.</translation>
    </message>
    <message>
        <source>The Library&apos;s list of photos was damaged and is being made anew. Nothing else is lost.</source>
        <translation>La lista de fotos de la biblioteca estaba dañada y se está rehaciendo. No se ha perdido nada más.</translation>
    </message>
    <message>
        <source>The drive “%1” isn&apos;t connected.</source>
        <translation>La unidad «%1» no está conectada.</translation>
    </message>
    <message>
        <source>“%1” isn&apos;t there any more: it was moved, renamed or deleted. Add it where it is now, and its photos keep what you decided.</source>
        <translation>«%1» ya no está: se ha movido, renombrado o eliminado. Añádela donde está ahora y sus fotos conservarán tus decisiones.</translation>
    </message>
    <message>
        <source>You have no right to open “%1”.</source>
        <translation>No tienes permiso para abrir «%1».</translation>
    </message>
</context>
<context>
    <name>CatalogPerson</name>
    <message>
        <source>Unknown</source>
        <translation>Desconocido</translation>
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
            <numerusform>%Ln fotos</numerusform>
        </translation>
    </message>
    <message>
        <source>Remove from the catalog (the photos stay where they are)</source>
        <translation>Quitar del catálogo (las fotos se quedan donde están)</translation>
    </message>
</context>
<context>
    <name>CatalogSettings</name>
    <message>
        <source>Catalog</source>
        <translation>Catálogo</translation>
    </message>
    <message>
        <source>No folders yet</source>
        <translation>Aún no hay carpetas</translation>
    </message>
    <message>
        <source>Rescan</source>
        <translation>Volver a explorar</translation>
    </message>
    <message>
        <source>Look for photos added, changed or removed since the last scan</source>
        <translation>Buscar fotos añadidas, cambiadas o quitadas desde la última exploración</translation>
    </message>
    <message>
        <source>Folders shown in the sidebar&apos;s Library, added with “%1” (Ctrl+O), with or without their subfolders; right-click a folder there to remove it. Indexing reads only file names, dates and the small previews inside each photo; nothing is moved or changed.</source>
        <translation>Carpetas de la biblioteca de la barra lateral, añadidas con «%1» (Ctrl+O), con o sin sus subcarpetas; haz clic derecho en una de ellas para quitarla. La indexación solo lee nombres de archivo, fechas y las pequeñas vistas previas de cada foto; no se mueve ni se cambia nada.</translation>
    </message>
</context>
<context>
    <name>CategoryBadge</name>
    <message>
        <source>Best photo of its group</source>
        <translation>La mejor foto de su grupo</translation>
    </message>
</context>
<context>
    <name>ChapterField</name>
    <message>
        <source>Chapter</source>
        <translation>Capítulo</translation>
    </message>
    <message>
        <source>Chapter title</source>
        <translation>Título del capítulo</translation>
    </message>
    <message>
        <source>Printed on the chapter&apos;s title page, or at the bottom of its first page</source>
        <translation>Se imprime en la portadilla del capítulo o al pie de su primera página</translation>
    </message>
</context>
<context>
    <name>ColorGrade</name>
    <message>
        <source>Warm Highlights</source>
        <translation>Iluminaciones cálidas</translation>
    </message>
    <message>
        <source>Cool Shadows</source>
        <translation>Sombras frías</translation>
    </message>
    <message>
        <source>Teal &amp; Orange</source>
        <translation>Teal &amp; Orange</translation>
    </message>
    <message>
        <source>Golden</source>
        <translation>Dorado</translation>
    </message>
    <message>
        <source>Cinematic</source>
        <translation>Cinematográfico</translation>
    </message>
    <message>
        <source>Faded Film</source>
        <translation>Película desvaída</translation>
    </message>
    <message>
        <source>Blue Hour</source>
        <translation>Hora azul</translation>
    </message>
    <message>
        <source>Split Tone</source>
        <translation>Dividir tonos</translation>
    </message>
    <message>
        <source>Sepia</source>
        <translation>Sepia</translation>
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
        <translation>Añadir carpeta…</translation>
    </message>
    <message>
        <source>Import Folder…</source>
        <translation>Importar carpeta…</translation>
    </message>
    <message>
        <source>Settings…</source>
        <translation>Ajustes…</translation>
    </message>
    <message>
        <source>Quit</source>
        <translation>Salir</translation>
    </message>
    <message>
        <source>Undo %1</source>
        <translation>Deshacer «%1»</translation>
    </message>
    <message>
        <source>Undo</source>
        <translation>Deshacer</translation>
    </message>
    <message>
        <source>Redo %1</source>
        <translation>Rehacer «%1»</translation>
    </message>
    <message>
        <source>Redo</source>
        <translation>Rehacer</translation>
    </message>
    <message>
        <source>Show Suggestions</source>
        <translation>Mostrar sugerencias</translation>
    </message>
    <message>
        <source>Analyze New Photos</source>
        <translation>Analizar las fotos nuevas</translation>
    </message>
    <message>
        <source>Re-analyze Everything</source>
        <translation>Volver a analizar todo</translation>
    </message>
    <message>
        <source>Clear All Flags</source>
        <translation>Quitar todas las marcas</translation>
    </message>
    <message>
        <source>Rotate Left</source>
        <translation>Girar a la izquierda</translation>
    </message>
    <message>
        <source>Rotate Right</source>
        <translation>Girar a la derecha</translation>
    </message>
    <message>
        <source>Guided Review…</source>
        <translation>Revisión guiada…</translation>
    </message>
    <message>
        <source>Confirm Suggested Ratings (%1)</source>
        <translation>Confirmar las valoraciones sugeridas (%1)</translation>
    </message>
    <message>
        <source>Reset to Suggested Ratings (%1)</source>
        <translation>Volver a las valoraciones sugeridas (%1)</translation>
    </message>
    <message>
        <source>Write to Files for Lightroom…</source>
        <translation>Escribir en los archivos para Lightroom…</translation>
    </message>
    <message>
        <source>Read Metadata from Files…</source>
        <translation>Leer los metadatos de los archivos…</translation>
    </message>
    <message>
        <source>Copy Picks to Folder…</source>
        <translation>Copiar las fotos elegidas a una carpeta…</translation>
    </message>
    <message>
        <source>Move Rejects to _Rejected…</source>
        <translation>Mover las fotos rechazadas a _Rejected…</translation>
    </message>
    <message>
        <source>Keyboard Shortcuts</source>
        <translation>Atajos de teclado</translation>
    </message>
    <message>
        <source>Welcome to Quirn…</source>
        <translation>Te damos la bienvenida a Quirn…</translation>
    </message>
    <message>
        <source>Inspector</source>
        <translation>Inspector</translation>
    </message>
    <message>
        <source>Photo</source>
        <translation>Foto</translation>
    </message>
    <message>
        <source>One photo (Return)</source>
        <translation>Una foto (Intro)</translation>
    </message>
    <message>
        <source>Grid</source>
        <translation>Cuadrícula</translation>
    </message>
    <message>
        <source>Grid (Return from the photo)</source>
        <translation>Cuadrícula (Intro desde la foto)</translation>
    </message>
    <message>
        <source>Pick</source>
        <translation>Elegir</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>Rechazar</translation>
    </message>
    <message>
        <source>Unflag</source>
        <translation>Quitar la marca</translation>
    </message>
    <message>
        <source>Rate and go to the next photo</source>
        <translation>Valorar y pasar a la foto siguiente</translation>
    </message>
    <message>
        <source>Clear the rating</source>
        <translation>Quitar la valoración</translation>
    </message>
    <message>
        <source>Accept the suggested rating</source>
        <translation>Aceptar la valoración sugerida</translation>
    </message>
    <message>
        <source>Filter</source>
        <translation>Filtrar</translation>
    </message>
    <message>
        <source>Filter the photos</source>
        <translation>Filtrar las fotos</translation>
    </message>
    <message>
        <source>One per group</source>
        <translation>Una por grupo</translation>
    </message>
    <message>
        <source>Show Faces</source>
        <translation>Mostrar caras</translation>
    </message>
    <message>
        <source>Outline detected faces with their eyes and smile values</source>
        <translation>Marcar las caras encontradas con sus valores de ojos y sonrisa</translation>
    </message>
    <message>
        <source>Filmstrip</source>
        <translation>Tira de fotos</translation>
    </message>
    <message>
        <source>Show or hide the strip of photos under the photo</source>
        <translation>Mostrar u ocultar la tira de fotos bajo la foto</translation>
    </message>
    <message>
        <source>Only this group</source>
        <translation>Solo este grupo</translation>
    </message>
    <message>
        <source>Zoom on faces</source>
        <translation>Ampliar las caras</translation>
    </message>
    <message>
        <source>Compare</source>
        <translation>Comparar</translation>
    </message>
    <message>
        <source>Similar shots side by side (C)</source>
        <translation>Tomas similares una junto a otra (C)</translation>
    </message>
    <message>
        <source>Zoom</source>
        <translation>Zoom</translation>
    </message>
    <message>
        <source>Zoom to 100% on the main face in every shot, and back</source>
        <translation>Ampliar al 100&#xa0;% la cara principal de cada toma, y volver</translation>
    </message>
    <message>
        <source>Next Face</source>
        <translation>Cara siguiente</translation>
    </message>
    <message>
        <source>Zoom on the next person, in every shot</source>
        <translation>Ampliar a la siguiente persona en cada toma</translation>
    </message>
    <message>
        <source>All Faces</source>
        <translation>Todas las caras</translation>
    </message>
    <message>
        <source>Show the faces full height, a row per shot</source>
        <translation>Mostrar las caras a toda altura, una fila por toma</translation>
    </message>
    <message>
        <source>Previous Period</source>
        <translation>Periodo anterior</translation>
    </message>
    <message>
        <source>Next Period</source>
        <translation>Periodo siguiente</translation>
    </message>
    <message>
        <source>Flow</source>
        <translation>Cronología</translation>
    </message>
    <message>
        <source>Flow through time (Return from the photo)</source>
        <translation>Las fotos a lo largo del tiempo (Intro desde la foto)</translation>
    </message>
    <message>
        <source>Subfolders</source>
        <translation>Subcarpetas</translation>
    </message>
    <message>
        <source>Include the photos of every subfolder (from the Library), each kept with its own folder&apos;s decisions and analysis</source>
        <translation>Incluir las fotos de todas las subcarpetas (de la biblioteca), cada una con las decisiones y el análisis de su propia carpeta</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>Recortar</translation>
    </message>
    <message>
        <source>Black &amp; White</source>
        <translation>Blanco y negro</translation>
    </message>
    <message>
        <source>Copy Edit Settings</source>
        <translation>Copiar ajustes de edición</translation>
    </message>
    <message>
        <source>Paste Edit Settings</source>
        <translation>Pegar ajustes de edición</translation>
    </message>
    <message>
        <source>Paste Edit Settings to Similar Shots</source>
        <translation>Pegar ajustes de edición en tomas similares</translation>
    </message>
    <message>
        <source>Duplicates</source>
        <translation>Duplicados</translation>
    </message>
    <message>
        <source>Find copies and other versions of the same photos across the Library</source>
        <translation>Buscar copias y otras versiones de las mismas fotos en toda la biblioteca</translation>
    </message>
    <message>
        <source>Show Original</source>
        <translation>Mostrar el original</translation>
    </message>
</context>
<context>
    <name>Compare</name>
    <message>
        <source>Compare</source>
        <translation>Comparar</translation>
    </message>
    <message>
        <source>No similar shots to compare with</source>
        <translation>No hay tomas similares que comparar</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Cerrar</translation>
    </message>
    <message>
        <source>Close the photo</source>
        <translation>Cerrar la foto</translation>
    </message>
</context>
<context>
    <name>ComparePanel</name>
    <message>
        <source>Hide</source>
        <translation>Ocultar</translation>
    </message>
    <message>
        <source>Compare</source>
        <translation>Comparar</translation>
    </message>
    <message>
        <source>Photos you&apos;ve already rated, here or elsewhere in your Library, that look like this one</source>
        <translation>Fotos que ya valoraste, aquí o en otro lugar de tu biblioteca, y que se parecen a esta</translation>
    </message>
</context>
<context>
    <name>CopyPasteMenu</name>
    <message>
        <source>Copy and paste settings</source>
        <translation>Copiar y pegar ajustes</translation>
    </message>
    <message>
        <source>Copy Settings</source>
        <translation>Copiar ajustes</translation>
    </message>
    <message>
        <source>Paste Settings</source>
        <translation>Pegar ajustes</translation>
    </message>
    <message>
        <source>Paste to Similar Shots</source>
        <translation>Pegar en tomas similares</translation>
    </message>
    <message>
        <source>Reset Crop</source>
        <translation>Restablecer recorte</translation>
    </message>
</context>
<context>
    <name>CopyPasteSection</name>
    <message>
        <source>Settings</source>
        <translation>Ajustes</translation>
    </message>
    <message>
        <source>Copy</source>
        <translation>Copiar</translation>
    </message>
    <message>
        <source>Copy this edit&apos;s light, colour and presence</source>
        <translation>Copiar la luz, el color y la presencia de esta edición</translation>
    </message>
    <message>
        <source>Paste</source>
        <translation>Pegar</translation>
    </message>
    <message>
        <source>Paste the copied settings here. The crop isn&apos;t pasted.</source>
        <translation>Pegar aquí los ajustes copiados. El recorte no se pega.</translation>
    </message>
    <message>
        <source>The copied settings on the rest of this burst. Auto is measured again on each photo.</source>
        <translation>Los ajustes copiados en el resto de esta ráfaga. Auto se mide de nuevo en cada foto.</translation>
    </message>
</context>
<context>
    <name>CoverPreview</name>
    <message>
        <source>Cover</source>
        <translation>Cubierta</translation>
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
        <translation>Esta foto no tiene líneas verticales claras que enderezar</translation>
    </message>
    <message>
        <source>Straighten</source>
        <translation>Enderezar</translation>
    </message>
    <message>
        <source>Reset Crop</source>
        <translation>Restablecer recorte</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Listo</translation>
    </message>
    <message>
        <source>Remove Upright</source>
        <translation>Quitar Upright</translation>
    </message>
</context>
<context>
    <name>CropButton</name>
    <message>
        <source>Crop and straighten on the photo (R). Return or Esc when done.</source>
        <translation>Recortar y enderezar en la foto (R). Intro o Esc al terminar.</translation>
    </message>
</context>
<context>
    <name>CropEditing</name>
    <message>
        <source>Edit</source>
        <translation>Editar</translation>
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
        <translation>Restablecer recorte</translation>
    </message>
    <message>
        <source>Auto Angle</source>
        <translation>Ángulo automático</translation>
    </message>
    <message>
        <source>Straighten</source>
        <translation>Enderezar</translation>
    </message>
    <message>
        <source>Auto Crop</source>
        <translation>Recorte automático</translation>
    </message>
    <message>
        <source>Remove Auto Crop</source>
        <translation>Quitar recorte automático</translation>
    </message>
    <message>
        <source>Remove Auto Angle</source>
        <translation>Quitar ángulo automático</translation>
    </message>
    <message>
        <source>Upright</source>
        <translation>Upright</translation>
    </message>
    <message>
        <source>Remove Upright</source>
        <translation>Quitar Upright</translation>
    </message>
    <message>
        <source>Crop Aspect</source>
        <translation>Proporción del recorte</translation>
    </message>
</context>
<context>
    <name>CropEditor</name>
    <message>
        <source>Crop</source>
        <translation>Recorte</translation>
    </message>
    <message>
        <source>Drag to choose the part of the photo the page shows</source>
        <translation>Arrastra para elegir la parte de la foto que muestra la página</translation>
    </message>
    <message>
        <source>Zoom</source>
        <translation>Zoom</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Restablecer</translation>
    </message>
    <message>
        <source>Remove from Page</source>
        <translation>Quitar de la página</translation>
    </message>
    <message>
        <source>Del</source>
        <translation>Supr</translation>
    </message>
</context>
<context>
    <name>CropFrame</name>
    <message>
        <source>Crop</source>
        <translation>Recortar</translation>
    </message>
</context>
<context>
    <name>CropSection</name>
    <message>
        <source>Crop &amp; Straighten</source>
        <translation>Recortar y enderezar</translation>
    </message>
    <message>
        <source>Crop Tool</source>
        <translation>Recortar</translation>
    </message>
    <message>
        <source>Angle</source>
        <translation>Ángulo</translation>
    </message>
    <message>
        <source>Straighten</source>
        <translation>Enderezar</translation>
    </message>
    <message>
        <source>Upright</source>
        <translation>Upright</translation>
    </message>
    <message>
        <source>No clear vertical lines to straighten in this photo</source>
        <translation>Esta foto no tiene líneas verticales claras que enderezar</translation>
    </message>
    <message>
        <source>Reset Crop</source>
        <translation>Restablecer</translation>
    </message>
    <message>
        <source>Remove Upright</source>
        <translation>Quitar Upright</translation>
    </message>
</context>
<context>
    <name>CullTab</name>
    <message>
        <source>Best Pick</source>
        <translation>Mejor toma</translation>
    </message>
    <message>
        <source>Open the best photo of these similar shots</source>
        <translation>Abrir la mejor foto de estas tomas similares</translation>
    </message>
    <message>
        <source>Why it&apos;s the best</source>
        <translation>Por qué es la mejor</translation>
    </message>
    <message>
        <source>Why</source>
        <translation>Por qué</translation>
    </message>
    <message>
        <source>Overall</source>
        <translation>Total</translation>
    </message>
    <message>
        <source>Score details</source>
        <translation>Puntuación en detalle</translation>
    </message>
</context>
<context>
    <name>CurrentEdit</name>
    <message>
        <source>Edit</source>
        <translation>Editar</translation>
    </message>
    <message>
        <source>Reset Edit</source>
        <translation>Restablecer edición</translation>
    </message>
</context>
<context>
    <name>DateFlow</name>
    <message>
        <source>Undated</source>
        <translation>Sin fecha</translation>
    </message>
</context>
<context>
    <name>DateFooter</name>
    <message>
        <source>No capture date</source>
        <translation>Sin fecha de captura</translation>
    </message>
</context>
<context>
    <name>DateTreeRows</name>
    <message numerus="yes">
        <source>%1: %Ln photo(s)</source>
        <translation>
            <numerusform>%1: %Ln foto</numerusform>
            <numerusform>%1: %Ln fotos</numerusform>
        </translation>
    </message>
    <message>
        <source>Add folders to the Library to browse their photos by date.</source>
        <translation>Añade carpetas a la biblioteca para ver sus fotos por fecha.</translation>
    </message>
</context>
<context>
    <name>DayPicker</name>
    <message>
        <source>A month earlier</source>
        <translation>Un mes antes</translation>
    </message>
    <message>
        <source>A month later</source>
        <translation>Un mes después</translation>
    </message>
    <message>
        <source>A year earlier</source>
        <translation>Un año antes</translation>
    </message>
    <message>
        <source>A year later</source>
        <translation>Un año después</translation>
    </message>
</context>
<context>
    <name>DecisionBar</name>
    <message>
        <source>auto</source>
        <translation>automática</translation>
    </message>
    <message>
        <source>Rated by Quirn from the scores. Press V to accept it, or 1–5 to set your own.</source>
        <translation>Valorada por Quirn según las puntuaciones. Pulsa V para aceptarla o 1–5 para poner la tuya.</translation>
    </message>
    <message>
        <source>Rating (1–5, 0 clears)</source>
        <translation>Valoración (1–5, 0 la quita)</translation>
    </message>
</context>
<context>
    <name>DecisionChanges</name>
    <message numerus="yes">
        <source>%Ln change(s) couldn&apos;t be stored and were taken back: %1</source>
        <translation>
            <numerusform>No se pudo guardar %Ln cambio y se ha deshecho: %1</numerusform>
            <numerusform>No se pudieron guardar %Ln cambios y se han deshecho: %1</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>Decisions</name>
    <message>
        <source>Unflag</source>
        <translation>Quitar la marca</translation>
    </message>
    <message>
        <source>Pick</source>
        <translation>Elegir</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>Rechazar</translation>
    </message>
    <message>
        <source>Rating</source>
        <translation>Valoración</translation>
    </message>
    <message>
        <source>Clear Rating</source>
        <translation>Quitar la valoración</translation>
    </message>
    <message>
        <source>Clear All Flags</source>
        <translation>Quitar todas las marcas</translation>
    </message>
</context>
<context>
    <name>DepthRow</name>
    <message>
        <source>Depth</source>
        <translation>Profundidad</translation>
    </message>
    <message>
        <source>Brings out form and texture in each region, bright or dark, without halos: what gives black &amp; white its depth</source>
        <translation>Resalta la forma y la textura en cada zona, clara u oscura, sin halos: lo que da profundidad al blanco y negro</translation>
    </message>
</context>
<context>
    <name>DetailArea</name>
    <message>
        <source>Add a folder of photos to start culling</source>
        <translation>Añade una carpeta de fotos para empezar a seleccionar</translation>
    </message>
    <message>
        <source>Photos are analyzed on this computer. Nothing is uploaded.</source>
        <translation>Las fotos se analizan en este equipo. No se sube nada.</translation>
    </message>
    <message>
        <source>Choose a folder or a date in the Library</source>
        <translation>Elige una carpeta o una fecha en la biblioteca</translation>
    </message>
    <message numerus="yes">
        <source>It holds %Ln photo(s).</source>
        <translation>
            <numerusform>Contiene %Ln foto.</numerusform>
            <numerusform>Contiene %Ln fotos.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>DuplicateFinder</name>
    <message numerus="yes">
        <source>Comparing %Ln photo(s)…</source>
        <translation>
            <numerusform>Comparando %Ln foto…</numerusform>
            <numerusform>Comparando %Ln fotos…</numerusform>
        </translation>
    </message>
    <message>
        <source>Looking for retouched versions…</source>
        <translation>Buscando versiones retocadas…</translation>
    </message>
    <message numerus="yes">
        <source>Fingerprinting %Ln photo(s)…</source>
        <translation>
            <numerusform>Creando la huella de %Ln foto…</numerusform>
            <numerusform>Creando las huellas de %Ln fotos…</numerusform>
        </translation>
    </message>
    <message>
        <source>Looking closer at %1 possible copies…</source>
        <translation>Mirando de cerca %1 posibles copias…</translation>
    </message>
</context>
<context>
    <name>DuplicateRows</name>
    <message>
        <source>Identical copies</source>
        <translation>Copias idénticas</translation>
    </message>
    <message>
        <source>Same photo, other sizes or quality</source>
        <translation>La misma foto, otro tamaño o calidad</translation>
    </message>
    <message>
        <source>Retouched or cropped versions</source>
        <translation>Versiones retocadas o recortadas</translation>
    </message>
    <message>
        <source>This is the camera&apos;s own file: the others were made from it.</source>
        <translation>Este es el archivo original de la cámara: los demás se hicieron a partir de él.</translation>
    </message>
    <message>
        <source>No other copy has all of your work on this photo: stars, flags, edits, albums.</source>
        <translation>Ninguna otra copia tiene todo tu trabajo en esta foto: estrellas, marcas, ediciones, álbumes.</translation>
    </message>
</context>
<context>
    <name>DuplicatesHeader</name>
    <message>
        <source>Back to the photos</source>
        <translation>Volver a las fotos</translation>
    </message>
    <message>
        <source>Duplicates</source>
        <translation>Duplicados</translation>
    </message>
    <message>
        <source>%1 catalogued photos compared in %2 s · retouched versions among the %3 analyzed</source>
        <translation>%1 fotos catalogadas comparadas en %2 s · versiones retocadas entre las %3 analizadas</translation>
    </message>
    <message>
        <source>Duplicates (%1)</source>
        <translation>Duplicados (%1)</translation>
    </message>
    <message>
        <source>Retouched (%1)</source>
        <translation>Retocadas (%1)</translation>
    </message>
    <message>
        <source>Search Again</source>
        <translation>Buscar de nuevo</translation>
    </message>
</context>
<context>
    <name>DuplicatesModel</name>
    <message>
        <source>Looking for duplicates…</source>
        <translation>Buscando duplicados…</translation>
    </message>
</context>
<context>
    <name>DuplicatesView</name>
    <message>
        <source>Duplicates</source>
        <translation>Duplicados</translation>
    </message>
    <message>
        <source>No retouched or cropped versions found</source>
        <translation>No se han encontrado versiones retocadas o recortadas</translation>
    </message>
    <message>
        <source>No duplicates in the catalog</source>
        <translation>No hay duplicados en el catálogo</translation>
    </message>
    <message>
        <source>Only analyzed photos are compared for these.</source>
        <translation>Para estas solo se comparan fotos analizadas.</translation>
    </message>
    <message>
        <source>Add folders to the Library to include them.</source>
        <translation>Añade carpetas a la biblioteca para incluirlas.</translation>
    </message>
    <message>
        <source>The same picture, cropped or retouched: often both are worth keeping. Remove the ones you don&apos;t need.</source>
        <translation>La misma imagen, recortada o retocada: a menudo vale la pena conservar ambas. Elimina las que no necesites.</translation>
    </message>
    <message>
        <source>The Library can&apos;t be read now</source>
        <translation>La biblioteca no se puede leer ahora</translation>
    </message>
    <message>
        <source>Search again in a moment.</source>
        <translation>Vuelve a buscar dentro de un momento.</translation>
    </message>
</context>
<context>
    <name>EditChip</name>
    <message>
        <source>Remove %1</source>
        <translation>Quitar %1</translation>
    </message>
</context>
<context>
    <name>EditClipboard</name>
    <message>
        <source>Edit</source>
        <translation>Editar</translation>
    </message>
    <message>
        <source>Paste Edit</source>
        <translation>Pegar edición</translation>
    </message>
    <message numerus="yes">
        <source>Paste Edit to %Ln Photos</source>
        <translation>
            <numerusform>Pegar edición en %Ln foto</numerusform>
            <numerusform>Pegar edición en %Ln fotos</numerusform>
        </translation>
    </message>
    <message>
        <source>Paste to the Similar Shot</source>
        <translation>Pegar en la toma similar</translation>
    </message>
    <message numerus="yes">
        <source>Paste to %Ln Similar Shots</source>
        <translation>
            <numerusform>Pegar en %Ln toma similar</numerusform>
            <numerusform>Pegar en %Ln tomas similares</numerusform>
        </translation>
    </message>
    <message>
        <source>Edit copied</source>
        <translation>Edición copiada</translation>
    </message>
    <message numerus="yes">
        <source>Edit pasted to %Ln photo(s)</source>
        <translation>
            <numerusform>Edición pegada en %Ln foto</numerusform>
            <numerusform>Edición pegada en %Ln fotos</numerusform>
        </translation>
    </message>
    <message>
        <source>Some photos are still being read. Paste the edit once more in a moment.</source>
        <translation>Algunas fotos todavía se están leyendo. Pega la edición otra vez en un momento.</translation>
    </message>
</context>
<context>
    <name>EditHead</name>
    <message>
        <source>Quick</source>
        <translation>Rápido</translation>
    </message>
    <message>
        <source>Quick: a few sliders and the areas. Full: every slider. Both change the same edit.</source>
        <translation>Rápido: unos pocos controles y las zonas. Completo: todos los controles. Ambos cambian la misma edición.</translation>
    </message>
    <message>
        <source>Full</source>
        <translation>Completo</translation>
    </message>
    <message>
        <source>Original</source>
        <translation>Original</translation>
    </message>
    <message>
        <source>Showing the original: click for the edit; hold H to compare</source>
        <translation>Se muestra el original: haz clic para ver la edición; mantén H para comparar</translation>
    </message>
    <message>
        <source>Hold H to see the original; release for the edit</source>
        <translation>Mantén H para ver el original; suelta para ver la edición</translation>
    </message>
    <message>
        <source>Reset Edit</source>
        <translation>Restablecer edición</translation>
    </message>
    <message>
        <source>Remove the whole edit</source>
        <translation>Quitar toda la edición</translation>
    </message>
</context>
<context>
    <name>EditRow</name>
    <message>
        <source>Click to type a value</source>
        <translation>Haz clic para escribir un valor</translation>
    </message>
    <message>
        <source>Double-click to reset</source>
        <translation>Doble clic para restablecer</translation>
    </message>
</context>
<context>
    <name>EditSection</name>
    <message>
        <source>%1, changed</source>
        <translation>%1, modificado</translation>
    </message>
    <message>
        <source>Reset %1</source>
        <translation>Restablecer %1</translation>
    </message>
    <message>
        <source>Show on the photo</source>
        <translation>Mostrar en la foto</translation>
    </message>
</context>
<context>
    <name>EditStorage</name>
    <message>
        <source>the folder can&apos;t be reached</source>
        <translation>no se puede acceder a la carpeta</translation>
    </message>
</context>
<context>
    <name>EditSuggestions</name>
    <message>
        <source>Black &amp; White</source>
        <translation>Blanco y negro</translation>
    </message>
</context>
<context>
    <name>EditTab</name>
    <message>
        <source>Turn on photo editing to adjust light, colour and the areas of each photo, as in the photo view.</source>
        <translation>Activa la edición de fotos para ajustar la luz, el color y las zonas de cada foto, como en la vista de foto.</translation>
    </message>
    <message>
        <source>Select a photo on a page to edit it.</source>
        <translation>Selecciona una foto en una página para editarla.</translation>
    </message>
    <message>
        <source>This photo isn&apos;t among the album&apos;s photos shown yet: try again in a moment.</source>
        <translation>Esta foto aún no está entre las fotos mostradas del álbum: inténtalo en un momento.</translation>
    </message>
    <message>
        <source>Turn On Photo Editing</source>
        <translation>Activar la edición de fotos</translation>
    </message>
</context>
<context>
    <name>EmptyBook</name>
    <message>
        <source>This book can&apos;t be read</source>
        <translation>No se puede leer este libro</translation>
    </message>
    <message>
        <source>No pages yet</source>
        <translation>Aún no hay páginas</translation>
    </message>
    <message>
        <source>Let Quirn choose the photos and lay out the book from a brief, then change what you like.</source>
        <translation>Deja que Quirn elija las fotos y componga el libro a partir de una descripción, y cambia luego lo que quieras.</translation>
    </message>
    <message>
        <source>Edit Album…</source>
        <translation>Editar álbum…</translation>
    </message>
</context>
<context>
    <name>EngineRunner</name>
    <message>
        <source>Restarting…</source>
        <translation>Reiniciando…</translation>
    </message>
    <message>
        <source>Stopping…</source>
        <translation>Deteniendo…</translation>
    </message>
    <message>
        <source>Starting…</source>
        <translation>Iniciando…</translation>
    </message>
    <message>
        <source>Up to date</source>
        <translation>Al día</translation>
    </message>
    <message numerus="yes">
        <source>Re-analyzing %Ln photo(s) with improved scoring</source>
        <translation>
            <numerusform>Analizando de nuevo %Ln foto con una puntuación mejor</numerusform>
            <numerusform>Analizando de nuevo %Ln fotos con una puntuación mejor</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>Analyzing %Ln photo(s)</source>
        <translation>
            <numerusform>Analizando %Ln foto</numerusform>
            <numerusform>Analizando %Ln fotos</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) can&apos;t be read</source>
        <translation>
            <numerusform>No se puede leer %Ln foto</numerusform>
            <numerusform>No se pueden leer %Ln fotos</numerusform>
        </translation>
    </message>
    <message>
        <source>Stopped</source>
        <translation>Detenido</translation>
    </message>
    <message>
        <source>%1/%2 · %3 photos/s</source>
        <translation>%1/%2 · %3 fotos/s</translation>
    </message>
</context>
<context>
    <name>Explainer</name>
    <message>
        <source>Sharpest shot in this group</source>
        <translation>La toma más nítida del grupo</translation>
    </message>
    <message>
        <source>it&apos;s sharp</source>
        <translation>es nítida</translation>
    </message>
    <message>
        <source>the focus is a bit soft</source>
        <translation>el enfoque no es del todo preciso</translation>
    </message>
    <message>
        <source>sharper focus</source>
        <translation>un enfoque más nítido</translation>
    </message>
    <message>
        <source>Most open eyes</source>
        <translation>Los ojos más abiertos</translation>
    </message>
    <message>
        <source>everyone&apos;s eyes are open</source>
        <translation>todos tienen los ojos abiertos</translation>
    </message>
    <message>
        <source>someone&apos;s eyes are half-closed</source>
        <translation>alguien tiene los ojos entrecerrados</translation>
    </message>
    <message>
        <source>more open eyes</source>
        <translation>los ojos más abiertos</translation>
    </message>
    <message>
        <source>Biggest smiles</source>
        <translation>Las sonrisas más amplias</translation>
    </message>
    <message>
        <source>people are smiling</source>
        <translation>la gente sonríe</translation>
    </message>
    <message>
        <source>there are few smiles</source>
        <translation>hay pocas sonrisas</translation>
    </message>
    <message>
        <source>bigger smiles</source>
        <translation>sonrisas más amplias</translation>
    </message>
    <message>
        <source>Best exposure</source>
        <translation>La mejor exposición</translation>
    </message>
    <message>
        <source>it&apos;s well exposed</source>
        <translation>está bien expuesta</translation>
    </message>
    <message>
        <source>the exposure is off</source>
        <translation>la exposición no es correcta</translation>
    </message>
    <message>
        <source>better exposure</source>
        <translation>mejor exposición</translation>
    </message>
    <message>
        <source>Closest match to your usual picks</source>
        <translation>La más parecida a lo que sueles elegir</translation>
    </message>
    <message>
        <source>it looks like the photos you usually pick</source>
        <translation>se parece a las fotos que sueles elegir</translation>
    </message>
    <message>
        <source>it&apos;s less like the photos you usually pick</source>
        <translation>se parece menos a las fotos que sueles elegir</translation>
    </message>
    <message>
        <source>a look closer to the photos you usually pick</source>
        <translation>un aspecto más cercano a lo que sueles elegir</translation>
    </message>
    <message>
        <source>the photo is blurry</source>
        <translation>la foto está borrosa</translation>
    </message>
    <message>
        <source>the main subject&apos;s face is out of focus</source>
        <translation>la cara del sujeto principal está desenfocada</translation>
    </message>
    <message>
        <source>someone has their eyes closed</source>
        <translation>alguien tiene los ojos cerrados</translation>
    </message>
    <message>
        <source>it&apos;s overexposed</source>
        <translation>está sobreexpuesta</translation>
    </message>
    <message>
        <source>it&apos;s underexposed</source>
        <translation>está subexpuesta</translation>
    </message>
    <message>
        <source>it&apos;s noticeably softer than the similar shots</source>
        <translation>es claramente menos nítida que las tomas similares</translation>
    </message>
    <message>
        <source>a similar shot is clearly better</source>
        <translation>una toma similar es claramente mejor</translation>
    </message>
    <message>
        <source>no face is visible, while a similar shot shows one clearly</source>
        <translation>no se ve ninguna cara, mientras que una toma similar muestra una con claridad</translation>
    </message>
    <message>
        <source>Picked as Best</source>
        <translation>Elegida entre las mejores</translation>
    </message>
    <message>
        <source>No similar shots; its score of %1 is among the strongest in this folder.</source>
        <translation>No hay tomas similares; su puntuación de %1 está entre las más altas de la carpeta.</translation>
    </message>
    <message>
        <source>A possible keeper</source>
        <translation>Quizá para conservar</translation>
    </message>
    <message>
        <source>Its score of %1 is below this folder&apos;s threshold for Best.</source>
        <translation>Su puntuación de %1 está por debajo del umbral de las mejores de esta carpeta.</translation>
    </message>
    <message numerus="yes">
        <source>%n point(s) ahead of the runner-up</source>
        <translation>
            <numerusform>%n punto por delante de la segunda</numerusform>
            <numerusform>%n puntos por delante de la segunda</numerusform>
        </translation>
    </message>
    <message>
        <source>The runner-up is almost as good (%1 vs %2), worth a look.</source>
        <translation>La segunda es casi igual de buena (%1 frente a %2): merece un vistazo.</translation>
    </message>
    <message numerus="yes">
        <source>Best of %n similar shots</source>
        <translation>
            <numerusform>La mejor de %n toma similar</numerusform>
            <numerusform>La mejor de %n tomas similares</numerusform>
        </translation>
    </message>
    <message>
        <source>Your strongest shot in this group, but below this folder&apos;s threshold for Best.</source>
        <translation>Tu mejor toma del grupo, pero por debajo del umbral de las mejores de la carpeta.</translation>
    </message>
    <message>
        <source>The other shot has someone blinking</source>
        <translation>En la otra toma alguien parpadea</translation>
    </message>
    <message numerus="yes">
        <source>%n other shot(s) have someone blinking</source>
        <translation>
            <numerusform>En %n toma más alguien parpadea</numerusform>
            <numerusform>En otras %n tomas alguien parpadea</numerusform>
        </translation>
    </message>
    <message>
        <source>The other shot is out of focus or softer</source>
        <translation>La otra toma está desenfocada o es menos nítida</translation>
    </message>
    <message numerus="yes">
        <source>%n other shot(s) are out of focus or softer</source>
        <translation>
            <numerusform>%n toma más está desenfocada o es menos nítida</numerusform>
            <numerusform>Otras %n tomas están desenfocadas o son menos nítidas</numerusform>
        </translation>
    </message>
    <message>
        <source>Also worth keeping</source>
        <translation>También merece la pena</translation>
    </message>
    <message>
        <source>Interesting alternative</source>
        <translation>Alternativa interesante</translation>
    </message>
    <message>
        <source>Adds something different from the other selected shots.</source>
        <translation>Aporta algo distinto de las demás tomas elegidas.</translation>
    </message>
    <message>
        <source>Ranked %1 of %2 similar shots</source>
        <translation>Puesto %1 de %2 tomas similares</translation>
    </message>
    <message>
        <source>No face is visible here, while a similar shot shows one clearly, sharp and with open eyes.</source>
        <translation>Aquí no se ve ninguna cara, mientras que una toma similar muestra una con claridad, nítida y con los ojos abiertos.</translation>
    </message>
    <message>
        <source>The top pick has %1</source>
        <translation>La mejor toma tiene %1</translation>
    </message>
    <message>
        <source>It&apos;s nearly as good as the top pick (%1 vs %2); keep it if you prefer this moment.</source>
        <translation>Es casi tan buena como la mejor (%1 frente a %2); consérvala si prefieres este momento.</translation>
    </message>
    <message>
        <source>Suggested for rejection</source>
        <translation>Se sugiere rechazarla</translation>
    </message>
    <message>
        <source>it scores low overall</source>
        <translation>su puntuación total es baja</translation>
    </message>
    <message>
        <source>The top pick of this series (marked with a crown) is the one to keep.</source>
        <translation>La mejor toma de esta serie (con la corona) es la que conviene conservar.</translation>
    </message>
    <message>
        <source>it scores low overall on sharpness, expression and light</source>
        <translation>su nitidez, expresión y luz son flojas en conjunto</translation>
    </message>
    <message>
        <source>The shots are very close; it edges ahead on the overall balance of sharpness, expression and light.</source>
        <translation>Las tomas son muy parecidas; esta gana por poco en el conjunto de nitidez, expresión y luz.</translation>
    </message>
    <message>
        <source>Strongest light and colour</source>
        <translation>La mejor luz y el mejor color</translation>
    </message>
    <message>
        <source>its light and colour rank among the best of this folder</source>
        <translation>su luz y su color están entre los mejores de esta carpeta</translation>
    </message>
    <message>
        <source>its light and colour rate in the lower half of this folder</source>
        <translation>su luz y su color quedan en la mitad inferior de esta carpeta</translation>
    </message>
    <message>
        <source>more pleasing light and colour</source>
        <translation>una luz y un color más agradables</translation>
    </message>
</context>
<context>
    <name>ExportSheet</name>
    <message>
        <source>Export for Blurb</source>
        <translation>Exportar para Blurb</translation>
    </message>
    <message>
        <source>Blurb&apos;s PDF to Book takes two files: the pages, then the cover. Upload them at %1 once they&apos;re exported.</source>
        <translation>«PDF to Book» de Blurb admite dos archivos: las páginas y luego la cubierta. Una vez exportados, súbelos en %1.</translation>
    </message>
    <message>
        <source>Pages</source>
        <translation>Páginas</translation>
    </message>
    <message numerus="yes">
        <source>%1: %n page(s), each %2 × %3 pt (trim %4 × %5 pt, 9 pt bleed on the top, bottom and outside edges). Photos at up to 300 dpi, with your rotation and edits.</source>
        <translation>
            <numerusform>%1: %n página, cada una de %2 × %3 pt (tamaño final %4 × %5 pt, 9 pt de sangrado arriba, abajo y en el borde exterior). Fotos de hasta 300 ppp, con tus giros y ediciones.</numerusform>
            <numerusform>%1: %n páginas, cada una de %2 × %3 pt (tamaño final %4 × %5 pt, 9 pt de sangrado arriba, abajo y en el borde exterior). Fotos de hasta 300 ppp, con tus giros y ediciones.</numerusform>
        </translation>
    </message>
    <message>
        <source>Check this size against Blurb&apos;s calculator before ordering: Quirn has only Blurb&apos;s rounded size for it.</source>
        <translation>Comprueba este tamaño con la calculadora de Blurb antes de pedir: Quirn solo conoce el tamaño redondeado de Blurb.</translation>
    </message>
    <message>
        <source>Blurb needs an even number of pages, at least %1.</source>
        <translation>Blurb necesita un número par de páginas, al menos %1.</translation>
    </message>
    <message>
        <source>1 empty slot prints blank.</source>
        <translation>1 hueco vacío se imprime en blanco.</translation>
    </message>
    <message>
        <source>%1 empty slots print blank.</source>
        <translation>%1 huecos vacíos se imprimen en blanco.</translation>
    </message>
    <message>
        <source>Export Pages…</source>
        <translation>Exportar páginas…</translation>
    </message>
    <message>
        <source>back · spine · front</source>
        <translation>contracubierta · lomo · cubierta</translation>
    </message>
    <message>
        <source>Cover</source>
        <translation>Cubierta</translation>
    </message>
    <message numerus="yes">
        <source>In Blurb&apos;s calculator, pick this size, the cover type, paper and %n page(s), in points: copy the cover&apos;s final PDF size and the spine width.</source>
        <translation>
            <numerusform>En la calculadora de Blurb, elige este tamaño, el tipo de cubierta, el papel y %n página, en puntos: copia el tamaño final del PDF de la cubierta y el ancho del lomo.</numerusform>
            <numerusform>En la calculadora de Blurb, elige este tamaño, el tipo de cubierta, el papel y %n páginas, en puntos: copia el tamaño final del PDF de la cubierta y el ancho del lomo.</numerusform>
        </translation>
    </message>
    <message>
        <source>Width</source>
        <translation>Ancho</translation>
    </message>
    <message>
        <source>Height</source>
        <translation>Alto</translation>
    </message>
    <message>
        <source>pt, spine</source>
        <translation>pt, lomo</translation>
    </message>
    <message>
        <source>Spine</source>
        <translation>Lomo</translation>
    </message>
    <message>
        <source>pt</source>
        <translation>pt</translation>
    </message>
    <message>
        <source>Export Cover…</source>
        <translation>Exportar cubierta…</translation>
    </message>
    <message>
        <source>Before you export:</source>
        <translation>Antes de exportar:</translation>
    </message>
    <message>
        <source>Blurb&apos;s Size Calculator</source>
        <translation>Calculadora de tamaños de Blurb</translation>
    </message>
    <message>
        <source>Upload at Blurb</source>
        <translation>Subir a Blurb</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Listo</translation>
    </message>
    <message>
        <source>Blurb prints photo books of up to %1 pages.</source>
        <translation>Blurb imprime libros de fotos de hasta %1 páginas.</translation>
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
        <translation>Volver a las fotos</translation>
    </message>
</context>
<context>
    <name>FaceBox</name>
    <message>
        <source>eyes %1</source>
        <translation>ojos %1</translation>
    </message>
    <message>
        <source>smile %1</source>
        <translation>sonrisa %1</translation>
    </message>
</context>
<context>
    <name>FaceChange</name>
    <message>
        <source>Unknown</source>
        <translation>Desconocido</translation>
    </message>
    <message>
        <source>Move to %1</source>
        <translation>Mover a %1</translation>
    </message>
</context>
<context>
    <name>FaceEditing</name>
    <message>
        <source>Edit</source>
        <translation>Editar</translation>
    </message>
    <message>
        <source>Reset %1</source>
        <translation>Restablecer %1</translation>
    </message>
    <message>
        <source>Reset Faces</source>
        <translation>Restablecer caras</translation>
    </message>
</context>
<context>
    <name>FaceLevels</name>
    <message>
        <source>Unreadable</source>
        <translation>No se distinguen</translation>
    </message>
    <message>
        <source>Open</source>
        <translation>Abiertos</translation>
    </message>
    <message>
        <source>Half</source>
        <translation>Entrecerrados</translation>
    </message>
    <message>
        <source>Closed</source>
        <translation>Cerrados</translation>
    </message>
    <message>
        <source>Too small</source>
        <translation>Demasiado pequeña</translation>
    </message>
    <message>
        <source>Sharp</source>
        <translation>Nítida</translation>
    </message>
    <message>
        <source>Soft</source>
        <translation>Poco nítida</translation>
    </message>
    <message>
        <source>Blurry</source>
        <translation>Borrosa</translation>
    </message>
</context>
<context>
    <name>FacePart</name>
    <message>
        <source>Skin</source>
        <translation>Piel</translation>
    </message>
    <message>
        <source>Eyes</source>
        <translation>Ojos</translation>
    </message>
    <message>
        <source>Brows</source>
        <translation>Cejas</translation>
    </message>
    <message>
        <source>Lips</source>
        <translation>Labios</translation>
    </message>
</context>
<context>
    <name>FaceReport</name>
    <message>
        <source>Eyes: %1 (%2% open)</source>
        <translation>Ojos: %1 (%2&#xa0;% abiertos)</translation>
    </message>
    <message>
        <source>Eyes: couldn&apos;t be read</source>
        <translation>Ojos: no se distinguen</translation>
    </message>
    <message>
        <source>Focus: %1 (%2)</source>
        <translation>Enfoque: %1 (%2)</translation>
    </message>
    <message>
        <source>Focus: face too small to judge</source>
        <translation>Enfoque: cara demasiado pequeña para juzgarlo</translation>
    </message>
    <message>
        <source>Smile %1%</source>
        <translation>Sonrisa %1&#xa0;%</translation>
    </message>
    <message>
        <source>Small or background face: barely counts in the photo&apos;s scores</source>
        <translation>Cara pequeña o de fondo: apenas cuenta en la puntuación</translation>
    </message>
</context>
<context>
    <name>FaceSection</name>
    <message>
        <source>Reset %1 only</source>
        <translation>Restablecer solo %1</translation>
    </message>
    <message>
        <source>Show or hide the selected mask</source>
        <translation>Mostrar u ocultar la máscara elegida</translation>
    </message>
    <message>
        <source>Added to the All faces adjustments.</source>
        <translation>Se suma a los ajustes de todas las caras.</translation>
    </message>
    <message>
        <source>Per-person and part adjustments are preserved for Quirn. Lightroom receives All faces › Skin only.</source>
        <translation>Los ajustes por persona y parte se conservan para Quirn. Lightroom solo recibe «Todas las caras › Piel».</translation>
    </message>
</context>
<context>
    <name>FaceZoomName</name>
    <message>
        <source>Face %1</source>
        <translation>Cara %1</translation>
    </message>
    <message>
        <source>Face %1 of %2</source>
        <translation>Cara %1 de %2</translation>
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
        <translation>Cara siguiente (Tab, ⇧Tab para la anterior)</translation>
    </message>
    <message>
        <source>100% Zoom</source>
        <translation>Zoom al 100&#xa0;%</translation>
    </message>
</context>
<context>
    <name>FacesPanel</name>
    <message>
        <source>Faces</source>
        <translation>Caras</translation>
    </message>
    <message>
        <source>No faces detected</source>
        <translation>No se han encontrado caras</translation>
    </message>
    <message>
        <source>Background</source>
        <translation>Fondo</translation>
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
        <translation>Vista completa</translation>
    </message>
    <message>
        <source>Space</source>
        <translation>Espacio</translation>
    </message>
    <message>
        <source>Full photos, or faces zoomed in every shot</source>
        <translation>Fotos completas, o las caras ampliadas en cada toma</translation>
    </message>
    <message>
        <source>The whole photo, or 100% to check sharpness (drag to look around)</source>
        <translation>La foto completa, o al 100&#xa0;% para comprobar la nitidez (arrastra para moverte)</translation>
    </message>
    <message>
        <source>Faces</source>
        <translation>Caras</translation>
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
            <numerusform>Leyendo los metadatos de %Ln archivo…</numerusform>
            <numerusform>Leyendo los metadatos de %Ln archivos…</numerusform>
        </translation>
    </message>
    <message>
        <source>Everything already matches the files</source>
        <translation>Todo coincide ya con los archivos</translation>
    </message>
    <message numerus="yes">
        <source>Update %Ln photo(s) from their files?</source>
        <translation>
            <numerusform>¿Actualizar %Ln foto según su archivo?</numerusform>
            <numerusform>¿Actualizar %Ln fotos según sus archivos?</numerusform>
        </translation>
    </message>
    <message>
        <source>Star ratings that will change to match the files: %1. Flags: %2.</source>
        <translation>Valoraciones que cambiarán según los archivos: %1. Marcas: %2.</translation>
    </message>
    <message>
        <source>Flags not in the files, which will be cleared: %1.</source>
        <translation>Marcas que no están en los archivos y se quitarán: %1.</translation>
    </message>
    <message>
        <source>You can undo this with Edit ▸ Undo (Ctrl+Z).</source>
        <translation>Puedes deshacerlo con Editar ▸ Deshacer (Ctrl+Z).</translation>
    </message>
    <message>
        <source>Read from Files</source>
        <translation>Leer de los archivos</translation>
    </message>
    <message>
        <source>Read Metadata</source>
        <translation>Leer los metadatos</translation>
    </message>
    <message>
        <source>Another program has just renamed photos here. Nothing was done. Try again in a moment.</source>
        <translation>Otro programa acaba de cambiar el nombre de fotos aquí. No se ha hecho nada. Inténtalo de nuevo en un momento.</translation>
    </message>
</context>
<context>
    <name>FileFacts</name>
    <message>
        <source>Modified %1</source>
        <translation>Modificada %1</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>Rechazada</translation>
    </message>
    <message>
        <source>Label: %1</source>
        <translation>Etiqueta: %1</translation>
    </message>
    <message>
        <source>Drive not connected: details as indexed</source>
        <translation>Unidad no conectada: datos según el índice</translation>
    </message>
    <message>
        <source>The file isn&apos;t there any more</source>
        <translation>El archivo ya no está</translation>
    </message>
</context>
<context>
    <name>FileImport</name>
    <message numerus="yes">
        <source>Imported stars and flags of %Ln photo(s) from the files</source>
        <translation>
            <numerusform>Estrellas y marcas de %Ln foto importadas de los archivos</numerusform>
            <numerusform>Estrellas y marcas de %Ln fotos importadas de los archivos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FileOutput</name>
    <message>
        <source>Write ratings and flags into the photos?</source>
        <translation>¿Escribir valoraciones y marcas en las fotos?</translation>
    </message>
    <message>
        <source>Write</source>
        <translation>Escribir</translation>
    </message>
    <message>
        <source>Photos with decisions not yet in their file: %1. Quirn embeds them in the photo files for Lightroom Classic:</source>
        <translation>Fotos con decisiones que aún no están en su archivo: %1. Quirn las incluye en los archivos para Lightroom Classic:</translation>
    </message>
    <message>
        <source>• Stars → star rating (yours or confirmed)</source>
        <translation>• Estrellas → valoración (tuya o confirmada)</translation>
    </message>
    <message>
        <source>• Picked → Green label + keyword “%1”</source>
        <translation>• Elegida → etiqueta verde + palabra clave «%1»</translation>
    </message>
    <message>
        <source>• Rejected → Red label + keyword “%1”</source>
        <translation>• Rechazada → etiqueta roja + palabra clave «%1»</translation>
    </message>
    <message>
        <source>• Rotated → orientation tag</source>
        <translation>• Girada → dato de orientación</translation>
    </message>
    <message>
        <source>• Edited → Lightroom develop settings (light, colour, presence, crop)</source>
        <translation>• Editada → ajustes de revelado de Lightroom (luz, color, presencia, recorte)</translation>
    </message>
    <message>
        <source>Only the metadata is updated. The image itself is not re-encoded, and your other keywords and labels are kept.</source>
        <translation>Solo se actualizan los metadatos. La imagen no se vuelve a codificar y se conservan tus demás palabras clave y etiquetas.</translation>
    </message>
    <message>
        <source>Photos with stars suggested by Quirn and not confirmed: %1. Their files keep their own stars. Cull ▸ Confirm Suggested Ratings to include them.</source>
        <translation>Fotos con estrellas sugeridas por Quirn sin confirmar: %1. Sus archivos conservan sus propias estrellas. Selección ▸ Confirmar las valoraciones sugeridas para incluirlas.</translation>
    </message>
    <message>
        <source>All files are already up to date</source>
        <translation>Todos los archivos están ya al día</translation>
    </message>
    <message>
        <source>Updated %1 of %2 files</source>
        <translation>%1 de %2 archivos actualizados</translation>
    </message>
    <message numerus="yes">
        <source>Stopped: %Ln file(s) weren&apos;t looked at.</source>
        <translation>
            <numerusform>Detenido: quedó %Ln archivo sin revisar.</numerusform>
            <numerusform>Detenido: quedaron %Ln archivos sin revisar.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln file(s) could not be written:</source>
        <translation>
            <numerusform>No se pudo escribir %Ln archivo:</numerusform>
            <numerusform>No se pudieron escribir %Ln archivos:</numerusform>
        </translation>
    </message>
    <message>
        <source>In Lightroom Classic: import the folder as usual. If the photos are already in your catalog, select them and choose Metadata ▸ Read Metadata from Files.</source>
        <translation>En Lightroom Classic: importa la carpeta como siempre. Si las fotos ya están en tu catálogo, selecciónalas y elige Metadatos ▸ Leer metadatos de los archivos.</translation>
    </message>
    <message>
        <source>To flag them: filter by keyword “%1”, select all and press P (or “%2” and press X).</source>
        <translation>Para marcarlas: filtra por la palabra clave «%1», selecciónalas todas y pulsa P (o «%2» y X).</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) are still to be measured for their Auto Edit. Their files don&apos;t have their edits yet: write again later.</source>
        <translation>
            <numerusform>Falta medir %Ln foto para la edición automática. Su archivo aún no tiene la edición: vuelve a escribirlo más tarde.</numerusform>
            <numerusform>Falta medir %Ln fotos para la edición automática. Sus archivos aún no tienen la edición: vuelve a escribirlos más tarde.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FileTile</name>
    <message>
        <source>Kept</source>
        <translation>Se conserva</translation>
    </message>
    <message>
        <source>Keep</source>
        <translation>Conservar</translation>
    </message>
    <message>
        <source>drive not connected</source>
        <translation>unidad no conectada</translation>
    </message>
    <message>
        <source>Keep this one instead</source>
        <translation>Conservar esta en su lugar</translation>
    </message>
    <message>
        <source>Show in File Manager</source>
        <translation>Mostrar en el gestor de archivos</translation>
    </message>
    <message>
        <source>Move to the Trash</source>
        <translation>Mover a la papelera</translation>
    </message>
</context>
<context>
    <name>FileTransfers</name>
    <message>
        <source>They are moved into a subfolder of %1, not deleted.</source>
        <translation>Se mueven a una subcarpeta de %1; no se eliminan.</translation>
    </message>
    <message>
        <source>Each is moved into a “_Rejected” subfolder of its own folder, not deleted.</source>
        <translation>Cada una se mueve a una subcarpeta «_Rejected» de su propia carpeta; no se elimina.</translation>
    </message>
    <message numerus="yes">
        <source>Move %Ln rejected photo(s) to “_Rejected”?</source>
        <translation>
            <numerusform>¿Mover %Ln foto rechazada a «_Rejected»?</numerusform>
            <numerusform>¿Mover %Ln fotos rechazadas a «_Rejected»?</numerusform>
        </translation>
    </message>
    <message>
        <source>Move</source>
        <translation>Mover</translation>
    </message>
    <message numerus="yes">
        <source>Copy %Ln Pick(s) Here</source>
        <translation>
            <numerusform>Copiar %Ln foto aquí</numerusform>
            <numerusform>Copiar %Ln fotos aquí</numerusform>
        </translation>
    </message>
    <message>
        <source>Picks that only follow Quirn&apos;s suggested stars: %1</source>
        <translation>Fotos elegidas que solo siguen las estrellas sugeridas por Quirn: %1</translation>
    </message>
    <message>
        <source>Rejects that only follow Quirn&apos;s suggested stars: %1</source>
        <translation>Fotos rechazadas que solo siguen las estrellas sugeridas por Quirn: %1</translation>
    </message>
    <message>
        <source>Yours: %1. Suggested: %2 (outlined; confirm them with V or Cull ▸ Confirm Suggested Ratings to make them yours).</source>
        <translation>Tuyas: %1. Sugeridas: %2 (en contorno; confírmalas con V o con Selección ▸ Confirmar las valoraciones sugeridas).</translation>
    </message>
    <message>
        <source>Copy Your %1 Only</source>
        <translation>Copiar solo tus %1</translation>
    </message>
    <message>
        <source>Move Your %1 Only</source>
        <translation>Mover solo tus %1</translation>
    </message>
    <message>
        <source>Copy All %1, Suggested Included</source>
        <translation>Copiar las %1, incluidas las sugeridas</translation>
    </message>
    <message>
        <source>Move All %1, Suggested Included</source>
        <translation>Mover las %1, incluidas las sugeridas</translation>
    </message>
    <message>
        <source>Moving rejects</source>
        <translation>Moviendo las fotos rechazadas</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) moved to “_Rejected”</source>
        <translation>
            <numerusform>%Ln foto movida a «_Rejected»</numerusform>
            <numerusform>%Ln fotos movidas a «_Rejected»</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) could not be moved</source>
        <translation>
            <numerusform>No se pudo mover %Ln foto</numerusform>
            <numerusform>No se pudieron mover %Ln fotos</numerusform>
        </translation>
    </message>
    <message>
        <source>it would land outside the folder</source>
        <translation>quedaría fuera de la carpeta</translation>
    </message>
    <message>
        <source>Copying picks</source>
        <translation>Copiando las fotos elegidas</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) copied</source>
        <translation>
            <numerusform>%Ln foto copiada</numerusform>
            <numerusform>%Ln fotos copiadas</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) could not be copied</source>
        <translation>
            <numerusform>No se pudo copiar %Ln foto</numerusform>
            <numerusform>No se pudieron copiar %Ln fotos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FileWork</name>
    <message>
        <source>Quit before all photos are done?</source>
        <translation>¿Salir antes de que terminen todas las fotos?</translation>
    </message>
    <message>
        <source>%1: %L2 of %L3 photos are done. If Quirn quits now, the others are left out.</source>
        <translation>%1: %L2 de %L3 fotos están listas. Si Quirn se cierra ahora, faltarán las demás.</translation>
    </message>
    <message>
        <source>Stop and Quit</source>
        <translation>Detener y salir</translation>
    </message>
</context>
<context>
    <name>Filter</name>
    <message>
        <source>All Photos</source>
        <translation>Todas las fotos</translation>
    </message>
    <message>
        <source>Best</source>
        <translation>Mejores</translation>
    </message>
    <message>
        <source>Maybe</source>
        <translation>Quizá</translation>
    </message>
    <message>
        <source>Worst</source>
        <translation>Peores</translation>
    </message>
    <message>
        <source>Unconfirmed Ratings</source>
        <translation>Valoraciones sin confirmar</translation>
    </message>
    <message>
        <source>Picked</source>
        <translation>Elegidas</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>Rechazadas</translation>
    </message>
    <message>
        <source>Unflagged</source>
        <translation>Sin marca</translation>
    </message>
    <message>
        <source>Unrated</source>
        <translation>Sin valorar</translation>
    </message>
</context>
<context>
    <name>FilterChoice</name>
    <message>
        <source>Suggested</source>
        <translation>Sugerido</translation>
    </message>
    <message>
        <source>Your Decisions</source>
        <translation>Tus decisiones</translation>
    </message>
    <message>
        <source>Stars</source>
        <translation>Estrellas</translation>
    </message>
</context>
<context>
    <name>FilterPanel</name>
    <message>
        <source>↑ ↓ to choose · Return to apply · Esc to close</source>
        <translation>↑ ↓ elegir · Intro aplica · Esc cierra</translation>
    </message>
</context>
<context>
    <name>FilterRow</name>
    <message numerus="yes">
        <source>%n star(s)</source>
        <translation>
            <numerusform>%n estrella</numerusform>
            <numerusform>%n estrellas</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FilteredState</name>
    <message>
        <source>No photos match “%1”</source>
        <translation>Ninguna foto coincide con «%1»</translation>
    </message>
    <message>
        <source>The filter hides every photo of this folder.</source>
        <translation>El filtro oculta todas las fotos de esta carpeta.</translation>
    </message>
    <message>
        <source>Show All Photos</source>
        <translation>Mostrar todas las fotos</translation>
    </message>
</context>
<context>
    <name>FindingProgress</name>
    <message>
        <source>Goes on after the analysis</source>
        <translation>Continúa después del análisis</translation>
    </message>
</context>
<context>
    <name>Finished</name>
    <message>
        <source>Review done</source>
        <translation>Revisión terminada</translation>
    </message>
    <message>
        <source>All unsure ratings are confirmed</source>
        <translation>Todas las valoraciones dudosas están confirmadas</translation>
    </message>
    <message>
        <source>%1 answered in %2 min</source>
        <translation>%1 respondidas en %2 min</translation>
    </message>
    <message>
        <source>%1 skipped</source>
        <translation>%1 omitidas</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>Rechazadas</translation>
    </message>
    <message>
        <source>Your taste model learns from these answers.</source>
        <translation>Quirn aprende tu gusto de estas respuestas.</translation>
    </message>
    <message>
        <source>Review %1 Skipped</source>
        <translation>Revisar %1 omitidas</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Listo</translation>
    </message>
</context>
<context>
    <name>FloatingControls</name>
    <message>
        <source>One per Group</source>
        <translation>Una por grupo</translation>
    </message>
    <message>
        <source>Grouping</source>
        <translation>Agrupación</translation>
    </message>
    <message>
        <source>How similar photos are grouped</source>
        <translation>Cómo se agrupan las fotos similares</translation>
    </message>
    <message>
        <source>Grouping needs the folder analyzed</source>
        <translation>Para agrupar hay que analizar la carpeta</translation>
    </message>
</context>
<context>
    <name>FlowFooter</name>
    <message>
        <source>Previous period</source>
        <translation>Periodo anterior</translation>
    </message>
    <message>
        <source>Next period</source>
        <translation>Periodo siguiente</translation>
    </message>
</context>
<context>
    <name>FlowHeading</name>
    <message numerus="yes">
        <source>%Ln photo(s)</source>
        <translation>
            <numerusform>%Ln foto</numerusform>
            <numerusform>%Ln fotos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FlowPage</name>
    <message>
        <source>Analyze</source>
        <translation>Analizar</translation>
    </message>
    <message>
        <source>Review</source>
        <translation>Revisar</translation>
    </message>
    <message>
        <source>Guided Review asks only about the ratings Quirn is unsure of: confirm or change them in a few minutes.</source>
        <translation>La revisión guiada solo pregunta por las valoraciones de las que Quirn no está seguro: confírmalas o cámbialas en unos minutos.</translation>
    </message>
    <message>
        <source>Finish</source>
        <translation>Terminar</translation>
    </message>
    <message>
        <source>Edit the best ones right in Quirn, or write your ratings into the files for Lightroom or another app.</source>
        <translation>Edita las mejores en Quirn o escribe tus valoraciones en los archivos para Lightroom u otra aplicación.</translation>
    </message>
    <message>
        <source>Hand over</source>
        <translation>Entregar</translation>
    </message>
    <message>
        <source>Write your ratings and picks into the files, for Lightroom or another app, or copy the picks to a folder.</source>
        <translation>Escribe tus valoraciones y marcas en los archivos, para Lightroom u otra aplicación, o copia las fotos elegidas a una carpeta.</translation>
    </message>
    <message>
        <source>How Quirn works</source>
        <translation>Cómo funciona Quirn</translation>
    </message>
    <message>
        <source>Open a folder: Quirn scores every photo on this computer (sharpness, eyes, smiles, light) and suggests stars.</source>
        <translation>Abre una carpeta: Quirn puntúa cada foto en este equipo (nitidez, ojos, sonrisas, luz) y sugiere estrellas.</translation>
    </message>
</context>
<context>
    <name>FlowPeriodArrows</name>
    <message>
        <source>Previous period</source>
        <translation>Periodo anterior</translation>
    </message>
    <message>
        <source>Next period</source>
        <translation>Periodo siguiente</translation>
    </message>
</context>
<context>
    <name>FolderChooser</name>
    <message>
        <source>Choose a Folder</source>
        <translation>Elige una carpeta</translation>
    </message>
    <message>
        <source>Enclosing Folder</source>
        <translation>Carpeta superior</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>Carpeta</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Cancelar</translation>
    </message>
    <message>
        <source>Save As</source>
        <translation>Guardar como</translation>
    </message>
    <message>
        <source>File name</source>
        <translation>Nombre de archivo</translation>
    </message>
    <message>
        <source>No folders in here</source>
        <translation>No hay carpetas aquí</translation>
    </message>
    <message>
        <source>A new folder</source>
        <translation>Una carpeta nueva</translation>
    </message>
    <message>
        <source>There is no such folder</source>
        <translation>Esa carpeta no existe</translation>
    </message>
</context>
<context>
    <name>FolderDatabase</name>
    <message>
        <source>The folder can&apos;t be found.</source>
        <translation>No se encuentra la carpeta.</translation>
    </message>
</context>
<context>
    <name>FolderEmptyState</name>
    <message>
        <source>No photos in “%1”</source>
        <translation>No hay fotos en «%1»</translation>
    </message>
    <message>
        <source>It has no JPEG, HEIC or RAW photos. Choose another folder in the Library, or add one.</source>
        <translation>No tiene fotos JPEG, HEIC ni RAW. Elige otra carpeta de la biblioteca o añade una.</translation>
    </message>
    <message>
        <source>“%1” can&apos;t be opened</source>
        <translation>No se puede abrir «%1»</translation>
    </message>
    <message>
        <source>It isn&apos;t there, or it can&apos;t be read. If it lies on a drive, connect the drive.</source>
        <translation>No está ahí o no se puede leer. Si está en una unidad, conéctala.</translation>
    </message>
    <message numerus="yes">
        <source>Its subfolders hold %Ln photo(s).</source>
        <translation>
            <numerusform>Sus subcarpetas contienen %Ln foto.</numerusform>
            <numerusform>Sus subcarpetas contienen %Ln fotos.</numerusform>
        </translation>
    </message>
    <message>
        <source>Show Subfolders’ Photos</source>
        <translation>Mostrar las fotos de las subcarpetas</translation>
    </message>
    <message numerus="yes">
        <source>Its %Ln photo(s) lie on drives that aren&apos;t connected.</source>
        <translation>
            <numerusform>Su foto está en una unidad que no está conectada.</numerusform>
            <numerusform>Sus %Ln fotos están en unidades que no están conectadas.</numerusform>
        </translation>
    </message>
    <message>
        <source>Right-click photos anywhere in the Library to add them.</source>
        <translation>Haz clic derecho en fotos de cualquier parte de la biblioteca para añadirlas.</translation>
    </message>
    <message>
        <source>Looking for photos in “%1”…</source>
        <translation>Buscando fotos en «%1»…</translation>
    </message>
    <message numerus="yes">
        <source>Its %Ln photo(s) lie in folders that were moved or renamed.</source>
        <translation>
            <numerusform>Su %Ln foto está en una carpeta que se ha movido o renombrado.</numerusform>
            <numerusform>Sus %Ln fotos están en carpetas que se han movido o renombrado.</numerusform>
        </translation>
    </message>
    <message>
        <source>Give Access…</source>
        <translation>Dar acceso…</translation>
    </message>
    <message>
        <source>Nothing in the Library belongs here now.</source>
        <translation>Ahora nada de la biblioteca pertenece aquí.</translation>
    </message>
    <message numerus="yes">
        <source>Its %Ln photo(s) aren&apos;t in the Library any more: add their folder again.</source>
        <translation>
            <numerusform>Su foto ya no está en la biblioteca: vuelve a añadir su carpeta.</numerusform>
            <numerusform>Sus %Ln fotos ya no están en la biblioteca: vuelve a añadir su carpeta.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>FolderImport</name>
    <message>
        <source>Import</source>
        <translation>Importar</translation>
    </message>
    <message>
        <source>Import the subfolders of “%1” too?</source>
        <translation>¿Importar también las subcarpetas de «%1»?</translation>
    </message>
    <message>
        <source>With them, every subfolder joins the Library and is analyzed. You can remove any of them later from the Library (right-click).</source>
        <translation>Así, cada subcarpeta entra en la biblioteca y se analiza. Después puedes quitar cualquiera de la biblioteca (clic derecho).</translation>
    </message>
    <message>
        <source>Import All Subfolders</source>
        <translation>Importar todas las subcarpetas</translation>
    </message>
    <message>
        <source>Only This Folder</source>
        <translation>Solo esta carpeta</translation>
    </message>
</context>
<context>
    <name>FolderTreeRow</name>
    <message>
        <source>No access</source>
        <translation>Sin acceso</translation>
    </message>
    <message>
        <source>Show in File Manager</source>
        <translation>Mostrar en el gestor de archivos</translation>
    </message>
    <message>
        <source>Remove from Library</source>
        <translation>Quitar de la biblioteca</translation>
    </message>
    <message>
        <source>Give Access…</source>
        <translation>Dar acceso…</translation>
    </message>
    <message>
        <source>Being added to the Library: its photos are still being found and indexed. You can open it meanwhile.</source>
        <translation>Se está añadiendo a la biblioteca: todavía se están buscando e indexando sus fotos. Mientras tanto puedes abrirla.</translation>
    </message>
</context>
<context>
    <name>FolderTreeRows</name>
    <message>
        <source>Being added to the Library. Its subfolders and counts appear once it&apos;s indexed.</source>
        <translation>Se está añadiendo a la biblioteca. Sus subcarpetas y cifras aparecen cuando esté indexada.</translation>
    </message>
    <message>
        <source>%1: drive not connected (its photos open from the Library&apos;s previews)</source>
        <translation>%1: unidad no conectada (sus fotos se abren con las vistas previas de la biblioteca)</translation>
    </message>
    <message>
        <source>not analyzed yet</source>
        <translation>aún sin analizar</translation>
    </message>
    <message>
        <source>%1 new since the last analysis</source>
        <translation>%1 nuevas desde el último análisis</translation>
    </message>
    <message>
        <source>all analyzed, %1 without a final rating</source>
        <translation>todas analizadas, %1 sin valoración definitiva</translation>
    </message>
    <message>
        <source>all analyzed and rated</source>
        <translation>todas analizadas y valoradas</translation>
    </message>
    <message>
        <source>%1 with subfolders (%2 analyzed)</source>
        <translation>%1 con subcarpetas (%2 analizadas)</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s), %1</source>
        <translation>
            <numerusform>%Ln foto, %1</numerusform>
            <numerusform>%Ln fotos, %1</numerusform>
        </translation>
    </message>
    <message>
        <source>Quirn isn&apos;t allowed to open %1. Click to give access; its photos and decisions are kept.</source>
        <translation>Quirn no tiene permiso para abrir %1. Haz clic para dar acceso; sus fotos y decisiones se conservan.</translation>
    </message>
    <message>
        <source>Being analyzed (people, topics, sharpness…)</source>
        <translation>Analizándose (personas, temas, nitidez…)</translation>
    </message>
    <message>
        <source>Waiting to be analyzed: folders are analyzed one at a time, this one is in the queue</source>
        <translation>En espera de análisis: las carpetas se analizan una a una, y esta está en la cola</translation>
    </message>
</context>
<context>
    <name>FormatChoice</name>
    <message>
        <source>The book&apos;s size (layouts follow it)</source>
        <translation>El tamaño del libro (los diseños lo siguen)</translation>
    </message>
</context>
<context>
    <name>FullEdit</name>
    <message>
        <source>Light</source>
        <translation>Luz</translation>
    </message>
    <message>
        <source>Colour</source>
        <translation>Color</translation>
    </message>
    <message>
        <source>Presence</source>
        <translation>Presencia</translation>
    </message>
</context>
<context>
    <name>GradeSection</name>
    <message>
        <source>Colour Grading</source>
        <translation>Gradación de color</translation>
    </message>
    <message>
        <source>Suits this photo</source>
        <translation>Va bien con esta foto</translation>
    </message>
    <message>
        <source>Strength</source>
        <translation>Fuerza</translation>
    </message>
    <message>
        <source>Grade Strength</source>
        <translation>Fuerza de la gradación</translation>
    </message>
    <message>
        <source>Shadows</source>
        <translation>Sombras</translation>
    </message>
    <message>
        <source>Highlights</source>
        <translation>Iluminaciones</translation>
    </message>
    <message>
        <source>Balance</source>
        <translation>Equilibrio</translation>
    </message>
    <message>
        <source>Grade Balance</source>
        <translation>Equilibrio de la gradación</translation>
    </message>
    <message>
        <source>Which tint dominates: shadows to the left, highlights to the right</source>
        <translation>Qué tinte domina: sombras a la izquierda, iluminaciones a la derecha</translation>
    </message>
    <message>
        <source>Keep skin natural</source>
        <translation>Mantener la piel natural</translation>
    </message>
    <message>
        <source>Where there are people, skin keeps most of its own colour, so a strong grade never makes it look ill</source>
        <translation>Donde hay personas, la piel conserva casi todo su color, para que una gradación fuerte nunca le dé mal aspecto</translation>
    </message>
    <message>
        <source>More</source>
        <translation>Más</translation>
    </message>
    <message>
        <source>Midtones</source>
        <translation>Medios tonos</translation>
    </message>
    <message>
        <source>Fade</source>
        <translation>Desvanecer</translation>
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
        <translation>Mover la otra a la papelera</translation>
    </message>
    <message>
        <source>Move %1 Others to Trash</source>
        <translation>Mover las otras %1 a la papelera</translation>
    </message>
    <message>
        <source>Keeps the one marked Keep (click another to keep it instead), and any that is larger, comes straight from the camera, or has work of yours that it lacks</source>
        <translation>Conserva la marcada con «Conservar» (haz clic en otra para conservarla en su lugar) y las que sean mayores, vengan directamente de la cámara o tengan trabajo tuyo que a ella le falta</translation>
    </message>
</context>
<context>
    <name>GroupQuestion</name>
    <message>
        <source>All Faces</source>
        <translation>Todas las caras</translation>
    </message>
    <message>
        <source>Every shot as its faces, a row per person, to compare them side by side</source>
        <translation>Cada toma como sus caras, una fila por persona, para compararlas lado a lado</translation>
    </message>
    <message>
        <source>Both Are Great</source>
        <translation>Las dos son buenas</translation>
    </message>
    <message>
        <source>Neither is better: both get the same stars</source>
        <translation>Ninguna es mejor: ambas reciben las mismas estrellas</translation>
    </message>
</context>
<context>
    <name>GroupQuestions</name>
    <message>
        <source>Close call: both rated %1★</source>
        <translation>Decisión ajustada: ambas con %1★</translation>
    </message>
    <message>
        <source>Close call: #%1 rated %2★</source>
        <translation>Decisión ajustada: la n.º&#xa0;%1 con %2★</translation>
    </message>
    <message>
        <source>Kept the suggested ratings</source>
        <translation>Valoraciones sugeridas mantenidas</translation>
    </message>
</context>
<context>
    <name>GroupingPopover</name>
    <message>
        <source>Grouping</source>
        <translation>Agrupación</translation>
    </message>
    <message>
        <source>Visual similarity</source>
        <translation>Parecido visual</translation>
    </message>
    <message>
        <source>Bigger groups</source>
        <translation>Grupos mayores</translation>
    </message>
    <message>
        <source>Near-duplicates only</source>
        <translation>Solo casi iguales</translation>
    </message>
    <message>
        <source>Max time between shots</source>
        <translation>Tiempo máximo entre tomas</translation>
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
        <translation>%1 grupos · %2 con varias fotos</translation>
    </message>
    <message>
        <source>Show one photo per group</source>
        <translation>Mostrar una foto por grupo</translation>
    </message>
    <message>
        <source>Reset</source>
        <translation>Restablecer</translation>
    </message>
</context>
<context>
    <name>GuidedReview</name>
    <message>
        <source>Kept %1★</source>
        <translation>%1★ mantenidas</translation>
    </message>
    <message>
        <source>Rejected</source>
        <translation>Rechazada</translation>
    </message>
    <message>
        <source>Guided Review</source>
        <translation>Revisión guiada</translation>
    </message>
    <message>
        <source>Every rating in this folder is yours or confirmed.</source>
        <translation>Todas las valoraciones de esta carpeta son tuyas o están confirmadas.</translation>
    </message>
    <message>
        <source>The photos must be analyzed first.</source>
        <translation>Antes hay que analizar las fotos.</translation>
    </message>
    <message>
        <source>Nothing to review</source>
        <translation>Nada que revisar</translation>
    </message>
    <message>
        <source>Rated %1★</source>
        <translation>Valorada con %1★</translation>
    </message>
    <message>
        <source>The photo in question is gone: on to the next one</source>
        <translation>La foto en cuestión ya no está: seguimos con la siguiente</translation>
    </message>
</context>
<context>
    <name>HistogramView</name>
    <message>
        <source>No clipping</source>
        <translation>Sin recorte de tonos</translation>
    </message>
    <message>
        <source>Shadows clipped to black: %1 of the photo</source>
        <translation>Sombras sin detalle: %1 de la foto</translation>
    </message>
    <message>
        <source>Highlights clipped to white: %1 of the photo</source>
        <translation>Luces sin detalle: %1 de la foto</translation>
    </message>
</context>
<context>
    <name>HueStrip</name>
    <message>
        <source>Click or drag across for the colour; up and down for how much</source>
        <translation>Haz clic o arrastra a los lados para el color; arriba y abajo para la cantidad</translation>
    </message>
</context>
<context>
    <name>InfoTab</name>
    <message>
        <source>Camera</source>
        <translation>Cámara</translation>
    </message>
    <message>
        <source>Location</source>
        <translation>Lugar</translation>
    </message>
    <message>
        <source>Open in Maps</source>
        <translation>Ver en el mapa</translation>
    </message>
    <message>
        <source>In the file</source>
        <translation>En el archivo</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>Carpeta</translation>
    </message>
    <message>
        <source>Show in File Manager</source>
        <translation>Mostrar en el gestor de archivos</translation>
    </message>
    <message>
        <source>People</source>
        <translation>Personas</translation>
    </message>
    <message>
        <source>Topics</source>
        <translation>Temas</translation>
    </message>
    <message>
        <source>None found (or not tagged yet).</source>
        <translation>No se encontró ninguno (o aún sin analizar).</translation>
    </message>
    <message>
        <source>Turn on Topics in the Library to see what&apos;s in each photo.</source>
        <translation>Activa los temas en la biblioteca para ver qué hay en cada foto.</translation>
    </message>
    <message>
        <source>Already in the file&apos;s metadata (for example from Lightroom)</source>
        <translation>Ya está en los metadatos del archivo (por ejemplo, desde Lightroom)</translation>
    </message>
</context>
<context>
    <name>Inspector</name>
    <message>
        <source>Cull</source>
        <translation>Selección</translation>
    </message>
    <message>
        <source>Verdict and scores</source>
        <translation>Veredicto y puntuaciones</translation>
    </message>
    <message>
        <source>Info</source>
        <translation>Info</translation>
    </message>
    <message>
        <source>The file and how it was taken</source>
        <translation>El archivo y cómo se tomó la foto</translation>
    </message>
    <message>
        <source>Inspector</source>
        <translation>Inspector</translation>
    </message>
    <message>
        <source>Hide the inspector</source>
        <translation>Ocultar el inspector</translation>
    </message>
    <message>
        <source>No photo selected</source>
        <translation>Ninguna foto seleccionada</translation>
    </message>
    <message>
        <source>Edit</source>
        <translation>Editar</translation>
    </message>
    <message>
        <source>Light, colour and crop</source>
        <translation>Luz, color y recorte</translation>
    </message>
</context>
<context>
    <name>InterfaceLocale</name>
    <message>
        <source>en</source>
        <extracomment>The code of this translation&apos;s language, such as &quot;de&quot;.</extracomment>
        <translation>es</translation>
    </message>
</context>
<context>
    <name>KeyCap</name>
    <message>
        <source>Shortcut %1</source>
        <translation>Atajo %1</translation>
    </message>
</context>
<context>
    <name>KeyHelp</name>
    <message>
        <source>Browse</source>
        <translation>Explorar</translation>
    </message>
    <message>
        <source>move between photos</source>
        <translation>moverse entre las fotos</translation>
    </message>
    <message>
        <source>open the photo / back to the grid</source>
        <translation>abrir la foto / volver a la cuadrícula</translation>
    </message>
    <message>
        <source>filter menu (↑ ↓, Return)</source>
        <translation>menú de filtros (↑ ↓, Intro)</translation>
    </message>
    <message>
        <source>one photo per group</source>
        <translation>una foto por grupo</translation>
    </message>
    <message>
        <source>leave zoom, then the view</source>
        <translation>salir del zoom y luego de la vista</translation>
    </message>
    <message>
        <source>Decide</source>
        <translation>Decidir</translation>
    </message>
    <message>
        <source>pick / reject / clear flag</source>
        <translation>elegir / rechazar / quitar la marca</translation>
    </message>
    <message>
        <source>stars and next · clear stars</source>
        <translation>estrellas y siguiente · quitar estrellas</translation>
    </message>
    <message>
        <source>accept the suggested stars and next</source>
        <translation>aceptar las estrellas sugeridas y seguir</translation>
    </message>
    <message>
        <source>rotate left · right</source>
        <translation>girar a la izquierda · derecha</translation>
    </message>
    <message>
        <source>undo · redo</source>
        <translation>deshacer · rehacer</translation>
    </message>
    <message>
        <source>Look closer</source>
        <translation>Mirar de cerca</translation>
    </message>
    <message>
        <source>zoom to 100% on faces</source>
        <translation>ampliar las caras al 100&#xa0;%</translation>
    </message>
    <message>
        <source>next / previous face</source>
        <translation>cara siguiente / anterior</translation>
    </message>
    <message>
        <source>outline faces (photo view)</source>
        <translation>marcar las caras (vista de foto)</translation>
    </message>
    <message>
        <source>Folder</source>
        <translation>Carpeta</translation>
    </message>
    <message>
        <source>show / hide suggestions</source>
        <translation>mostrar / ocultar sugerencias</translation>
    </message>
    <message>
        <source>write to files for Lightroom</source>
        <translation>escribir en los archivos para Lightroom</translation>
    </message>
    <message>
        <source>open folder · analyze</source>
        <translation>abrir carpeta · analizar</translation>
    </message>
    <message>
        <source>compare similar shots</source>
        <translation>comparar tomas similares</translation>
    </message>
    <message>
        <source>all faces side by side (Compare, close calls)</source>
        <translation>todas las caras juntas (Comparar, decisiones ajustadas)</translation>
    </message>
    <message>
        <source>Guided Review</source>
        <translation>Revisión guiada</translation>
    </message>
    <message>
        <source>Edit</source>
        <translation>Editar</translation>
    </message>
    <message>
        <source>crop · black &amp; white</source>
        <translation>recortar · blanco y negro</translation>
    </message>
    <message>
        <source>copy · paste the edit</source>
        <translation>copiar · pegar la edición</translation>
    </message>
    <message>
        <source>show the original while it&apos;s held</source>
        <translation>muestra el original mientras se mantiene pulsada</translation>
    </message>
    <message>
        <source>Photo book</source>
        <translation>Libro de fotos</translation>
    </message>
    <message>
        <source>turn the pages</source>
        <translation>pasar las páginas</translation>
    </message>
    <message>
        <source>from photo to photo on them</source>
        <translation>de foto en foto en ellas</translation>
    </message>
    <message>
        <source>take a photo off the page · select none</source>
        <translation>quitar una foto de la página · no seleccionar ninguna</translation>
    </message>
    <message>
        <source>earlier · later dates</source>
        <translation>fechas anteriores · posteriores</translation>
    </message>
    <message>
        <source>to the photos above (Return puts one on the page)</source>
        <translation>a las fotos de arriba (Intro pone una en la página)</translation>
    </message>
    <message>
        <source>layouts of the page · crop of the photo</source>
        <translation>diseños de la página · recorte de la foto</translation>
    </message>
</context>
<context>
    <name>LatestDecisions</name>
    <message>
        <source>The photos&apos; folder can&apos;t be read now. Nothing was done.</source>
        <translation>Ahora no se puede leer la carpeta de las fotos. No se ha hecho nada.</translation>
    </message>
    <message>
        <source>Quirn is still working on the photo files. Try again when that is done.</source>
        <translation>Quirn aún está trabajando en los archivos de las fotos. Vuelve a intentarlo cuando termine.</translation>
    </message>
    <message>
        <source>Another program has just renamed photos here. Nothing was done. Try again in a moment.</source>
        <translation>Otro programa acaba de cambiar el nombre de fotos aquí. No se ha hecho nada. Inténtalo de nuevo en un momento.</translation>
    </message>
    <message>
        <source>Other photos were opened meanwhile. Nothing was done.</source>
        <translation>Mientras tanto se han abierto otras fotos. No se ha hecho nada.</translation>
    </message>
    <message>
        <source>Reading the latest stars and flags first…</source>
        <translation>Primero se leen las estrellas y marcas más recientes…</translation>
    </message>
</context>
<context>
    <name>LayoutSection</name>
    <message>
        <source>Page %1 Layout</source>
        <translation>Diseño de la página %1</translation>
    </message>
    <message>
        <source>Add Two Pages</source>
        <translation>Añadir dos páginas</translation>
    </message>
    <message>
        <source>Add a spread after this page (Blurb prints an even number of pages)</source>
        <translation>Añadir una doble página después de esta (Blurb imprime un número par de páginas)</translation>
    </message>
    <message>
        <source>Remove Spread</source>
        <translation>Quitar doble página</translation>
    </message>
    <message>
        <source>Remove this page and the one facing it</source>
        <translation>Quitar esta página y la de enfrente</translation>
    </message>
</context>
<context>
    <name>Library</name>
    <message>
        <source>The database of %1 was damaged.</source>
        <translation>La base de datos de %1 estaba dañada.</translation>
    </message>
    <message>
        <source>Quirn has made a new one with every decision that could still be read. The damaged file is kept: %1</source>
        <translation>Quirn ha creado una nueva con todas las decisiones que aún se podían leer. El archivo dañado se conserva: %1</translation>
    </message>
</context>
<context>
    <name>LibraryAlbums</name>
    <message>
        <source>The album wasn&apos;t changed: %1</source>
        <translation>El álbum no se ha modificado: %1</translation>
    </message>
    <message>
        <source>Delete “%1”?</source>
        <translation>¿Eliminar «%1»?</translation>
    </message>
    <message>
        <source>The album and its book go; its photos stay where they are.</source>
        <translation>Se eliminan el álbum y su libro; las fotos se quedan donde están.</translation>
    </message>
    <message>
        <source>Delete Album</source>
        <translation>Eliminar álbum</translation>
    </message>
    <message>
        <source>The photos weren&apos;t added: %1</source>
        <translation>Las fotos no se han añadido: %1</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) aren&apos;t in the Library yet: add their folder first</source>
        <translation>
            <numerusform>1 foto aún no está en la biblioteca: añade primero su carpeta</numerusform>
            <numerusform>%Ln fotos aún no están en la biblioteca: añade primero su carpeta</numerusform>
        </translation>
    </message>
    <message>
        <source>New Album</source>
        <translation>Álbum nuevo</translation>
    </message>
    <message numerus="yes">
        <source>Added %Ln photo(s) to “%1”</source>
        <translation>
            <numerusform>%Ln foto añadida a «%1»</numerusform>
            <numerusform>%Ln fotos añadidas a «%1»</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>LibraryTree</name>
    <message>
        <source>Library</source>
        <translation>Biblioteca</translation>
    </message>
    <message>
        <source>Folders</source>
        <translation>Carpetas</translation>
    </message>
    <message>
        <source>Dates</source>
        <translation>Fechas</translation>
    </message>
    <message>
        <source>The Library can&apos;t be opened: %1</source>
        <translation>No se puede abrir la biblioteca: %1</translation>
    </message>
    <message>
        <source>People</source>
        <translation>Personas</translation>
    </message>
    <message>
        <source>Topics</source>
        <translation>Temas</translation>
    </message>
    <message>
        <source>Albums</source>
        <translation>Álbumes</translation>
    </message>
    <message>
        <source>New Album…</source>
        <translation>Álbum nuevo…</translation>
    </message>
    <message>
        <source>Describe the album (who, when, how many pages): Quirn picks the photos and lays out a book</source>
        <translation>Describe el álbum (quién, cuándo, cuántas páginas): Quirn elige las fotos y maqueta un libro</translation>
    </message>
</context>
<context>
    <name>Loading</name>
    <message>
        <source>Subfolders show once this folder is in the Library (indexing…)</source>
        <translation>Las subcarpetas aparecen cuando la carpeta esté en la biblioteca (indexando…)</translation>
    </message>
</context>
<context>
    <name>LocalArea</name>
    <message>
        <source>Subject</source>
        <translation>Sujeto</translation>
    </message>
    <message>
        <source>Lightroom finds it with its own Select Subject.</source>
        <translation>Lightroom lo encuentra con su propio «Seleccionar sujeto».</translation>
    </message>
    <message>
        <source>Blend</source>
        <translation>Integrar</translation>
    </message>
    <message>
        <source>Pop</source>
        <translation>Resaltar</translation>
    </message>
    <message>
        <source>Background</source>
        <translation>Fondo</translation>
    </message>
    <message>
        <source>Lightroom gets Select Subject, inverted.</source>
        <translation>Lightroom recibe «Seleccionar sujeto», invertido.</translation>
    </message>
    <message>
        <source>Quieter</source>
        <translation>Más tranquilo</translation>
    </message>
    <message>
        <source>Brighter</source>
        <translation>Más claro</translation>
    </message>
    <message>
        <source>Sky</source>
        <translation>Cielo</translation>
    </message>
    <message>
        <source>Lightroom finds it with its own Select Sky.</source>
        <translation>Lightroom lo encuentra con su propio «Seleccionar cielo».</translation>
    </message>
    <message>
        <source>Calm</source>
        <translation>Sereno</translation>
    </message>
    <message>
        <source>Dramatic</source>
        <translation>Dramático</translation>
    </message>
    <message>
        <source>Vegetation</source>
        <translation>Vegetación</translation>
    </message>
    <message>
        <source>Lightroom finds it with its own Landscape Vegetation mask.</source>
        <translation>Lightroom la encuentra con su propia máscara de paisaje «Vegetación».</translation>
    </message>
    <message>
        <source>Natural</source>
        <translation>Natural</translation>
    </message>
    <message>
        <source>Lush</source>
        <translation>Frondoso</translation>
    </message>
    <message>
        <source>People</source>
        <translation>Personas</translation>
    </message>
    <message>
        <source>Lightroom gets Select People (skin, hair, clothes).</source>
        <translation>Lightroom recibe «Seleccionar personas» (piel, pelo, ropa).</translation>
    </message>
    <message>
        <source>Lit</source>
        <translation>Iluminado</translation>
    </message>
    <message>
        <source>Faces</source>
        <translation>Caras</translation>
    </message>
    <message>
        <source>Lightroom uses its own Facial Skin mask.</source>
        <translation>Lightroom usa su propia máscara «Piel del rostro».</translation>
    </message>
    <message>
        <source>Smooth</source>
        <translation>Suave</translation>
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
        <translation>La base de datos de %1 está ocupada. Quirn conserva los cambios y vuelve a intentarlo.</translation>
    </message>
    <message>
        <source>Quit without storing your last changes?</source>
        <translation>¿Salir sin guardar los últimos cambios?</translation>
    </message>
    <message>
        <source>Another program is using the databases of these folders. If Quirn quits now, what you did there last is lost.</source>
        <translation>Otro programa está usando las bases de datos de estas carpetas. Si Quirn se cierra ahora, se pierde lo último que se hizo en ellas.</translation>
    </message>
    <message>
        <source>Quit Anyway</source>
        <translation>Salir de todos modos</translation>
    </message>
    <message>
        <source>Your last edits couldn&apos;t be stored in these folders: their disk may be full. If Quirn quits now, they are lost.</source>
        <translation>Tus últimas ediciones no se han podido guardar en estas carpetas: puede que el disco esté lleno. Si Quirn se cierra ahora, se pierden.</translation>
    </message>
</context>
<context>
    <name>LookAlikeFace</name>
    <message>
        <source>Face</source>
        <translation>Cara</translation>
    </message>
</context>
<context>
    <name>LookAlikeFaces</name>
    <message>
        <source>The answers couldn’t be saved</source>
        <translation>No se pudieron guardar las respuestas</translation>
    </message>
</context>
<context>
    <name>LookAlikes</name>
    <message>
        <source>Photos That May Be %1</source>
        <translation>Fotos que pueden ser de %1</translation>
    </message>
    <message>
        <source>Filed under other people, most alike first. Click each face that is %1; those you scroll past stay where they are and won&apos;t be suggested again.</source>
        <translation>Archivadas con otras personas, las más parecidas primero. Haz clic en cada cara que sea %1; las que pases de largo se quedan donde están y no se volverán a sugerir.</translation>
    </message>
    <message>
        <source>Looking for faces that may be %1…</source>
        <translation>Buscando caras que puedan ser %1…</translation>
    </message>
    <message>
        <source>No other faces look like %1</source>
        <translation>Ninguna otra cara se parece a %1</translation>
    </message>
    <message>
        <source>%1 of %2 chosen</source>
        <translation>%1 de %2 elegidos</translation>
    </message>
    <message>
        <source>Choose None</source>
        <translation>No elegir ninguno</translation>
    </message>
    <message>
        <source>Choose All</source>
        <translation>Elegir todos</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Cancelar</translation>
    </message>
    <message>
        <source>Move %1 to %2</source>
        <translation>Mover %1 a %2</translation>
    </message>
    <message>
        <source>Done</source>
        <translation>Listo</translation>
    </message>
</context>
<context>
    <name>LookChoice</name>
    <message>
        <source>%1, suits this photo</source>
        <translation>%1, va bien con esta foto</translation>
    </message>
</context>
<context>
    <name>LookEditing</name>
    <message>
        <source>Grade Strength</source>
        <translation>Fuerza de la gradación</translation>
    </message>
    <message>
        <source>Grade Balance</source>
        <translation>Equilibrio de la gradación</translation>
    </message>
    <message>
        <source>Fade</source>
        <translation>Desvanecer</translation>
    </message>
    <message>
        <source>Colour</source>
        <translation>Color</translation>
    </message>
    <message>
        <source>Black &amp; White Filter</source>
        <translation>Filtro de blanco y negro</translation>
    </message>
    <message>
        <source>Black &amp; White Strength</source>
        <translation>Fuerza de blanco y negro</translation>
    </message>
    <message>
        <source>Black &amp; White Mix</source>
        <translation>Mezcla de blanco y negro</translation>
    </message>
    <message>
        <source>Remove Colour Grade</source>
        <translation>Quitar gradación de color</translation>
    </message>
    <message>
        <source>Keep Skin Natural</source>
        <translation>Mantener la piel natural</translation>
    </message>
</context>
<context>
    <name>Loupe</name>
    <message>
        <source>No photo</source>
        <translation>Ninguna foto</translation>
    </message>
</context>
<context>
    <name>LoupeImage</name>
    <message>
        <source>Not visible in this shot</source>
        <translation>No se ve en esta toma</translation>
    </message>
    <message>
        <source>This photo can&apos;t be read</source>
        <translation>No se puede leer esta foto</translation>
    </message>
</context>
<context>
    <name>MetadataWriter</name>
    <message>
        <source>unreadable</source>
        <translation>ilegible</translation>
    </message>
    <message>
        <source>its metadata is damaged and stays as it is</source>
        <translation>sus metadatos están dañados y se quedan como están</translation>
    </message>
    <message>
        <source>the new file isn&apos;t sound</source>
        <translation>el archivo nuevo no es correcto</translation>
    </message>
    <message>
        <source>another program changed the file meanwhile</source>
        <translation>otro programa ha cambiado el archivo mientras tanto</translation>
    </message>
    <message>
        <source>no item number left</source>
        <translation>no quedan números de elemento</translation>
    </message>
    <message>
        <source>damaged container</source>
        <translation>contenedor dañado</translation>
    </message>
    <message>
        <source>image sequences can&apos;t be changed</source>
        <translation>las secuencias de imágenes no se pueden cambiar</translation>
    </message>
    <message>
        <source>damaged EXIF data</source>
        <translation>datos EXIF dañados</translation>
    </message>
    <message>
        <source>too much metadata</source>
        <translation>demasiados metadatos</translation>
    </message>
    <message>
        <source>this kind of file can&apos;t be changed</source>
        <translation>este tipo de archivo no se puede cambiar</translation>
    </message>
</context>
<context>
    <name>MoreRows</name>
    <message>
        <source>Show Fewer</source>
        <translation>Mostrar menos</translation>
    </message>
    <message>
        <source>Show All %1</source>
        <translation>Mostrar los %1</translation>
    </message>
</context>
<context>
    <name>MovedPhotos</name>
    <message numerus="yes">
        <source>%Ln moved photo(s) kept their analysis and ratings</source>
        <translation>
            <numerusform>%Ln foto movida conserva su análisis y su valoración</numerusform>
            <numerusform>%Ln fotos movidas conservan su análisis y sus valoraciones</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>NamePerson</name>
    <message>
        <source>Name this person</source>
        <translation>Poner nombre a esta persona</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) in the Library</source>
        <translation>
            <numerusform>%Ln foto en la biblioteca</numerusform>
            <numerusform>%Ln fotos en la biblioteca</numerusform>
        </translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Nombre</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Cancelar</translation>
    </message>
    <message>
        <source>Rename</source>
        <translation>Cambiar nombre</translation>
    </message>
</context>
<context>
    <name>NativeAnalyzer</name>
    <message>
        <source>Cannot read the folder %1: %2</source>
        <translation>No se puede leer la carpeta %1: %2</translation>
    </message>
    <message>
        <source>Cannot update the database in %1: %2</source>
        <translation>No se puede actualizar la base de datos de %1: %2</translation>
    </message>
    <message>
        <source>Checking photo orientation</source>
        <translation>Comprobando la orientación de las fotos</translation>
    </message>
    <message>
        <source>CLIP model unavailable (%1). Start Quirn once with ./run while this computer is online, or install it again.</source>
        <translation>Modelo de imágenes no disponible (%1). Inicia Quirn una vez con ./run mientras este equipo tenga conexión, o instálalo de nuevo.</translation>
    </message>
    <message>
        <source>Grouping and scoring</source>
        <translation>Agrupando y puntuando</translation>
    </message>
    <message>
        <source>Loading models</source>
        <translation>Cargando los modelos</translation>
    </message>
    <message>
        <source>Models ready in %1 s</source>
        <translation>Modelos listos en %1 s</translation>
    </message>
    <message>
        <source>Cannot open the database in %1: %2</source>
        <translation>No se puede abrir la base de datos de %1: %2</translation>
    </message>
    <message>
        <source>The models that find faces are missing or damaged. Install the program again.</source>
        <translation>Los modelos que encuentran caras faltan o están dañados. Vuelve a instalar el programa.</translation>
    </message>
    <message>
        <source>Improving earlier results</source>
        <translation>Mejorando los resultados anteriores</translation>
    </message>
</context>
<context>
    <name>Note</name>
    <message>
        <source>Undo</source>
        <translation>Deshacer</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Cerrar</translation>
    </message>
</context>
<context>
    <name>OfflineNote</name>
    <message>
        <source>Drive not connected</source>
        <translation>Unidad no conectada</translation>
    </message>
    <message>
        <source>Showing the Library&apos;s previews. Connect the drive to rate, flag or analyze these photos.</source>
        <translation>Se muestran las vistas previas de la biblioteca. Conecta la unidad para valorar, marcar o analizar estas fotos.</translation>
    </message>
    <message>
        <source>Folder not found</source>
        <translation>Carpeta no encontrada</translation>
    </message>
    <message>
        <source>It was moved, or its drive isn&apos;t connected. The photos stay on show until it is back.</source>
        <translation>Se ha movido o su unidad no está conectada. Las fotos siguen a la vista hasta que vuelva.</translation>
    </message>
</context>
<context>
    <name>Onboarding</name>
    <message>
        <source>Back</source>
        <translation>Atrás</translation>
    </message>
    <message>
        <source>Continue</source>
        <translation>Continuar</translation>
    </message>
    <message>
        <source>Later</source>
        <translation>Más tarde</translation>
    </message>
    <message>
        <source>Cull your first folder</source>
        <translation>Empieza con tu primera carpeta</translation>
    </message>
    <message>
        <source>Choose a folder of photos (JPEG, HEIC or RAW). Quirn analyzes it on this computer; nothing is uploaded, and your files are only changed when you write your ratings into them.</source>
        <translation>Elige una carpeta de fotos (JPEG, HEIC o RAW). Quirn la analiza en este equipo; no se sube nada y tus archivos solo cambian cuando escribes en ellos tus valoraciones.</translation>
    </message>
    <message>
        <source>“%1” is open</source>
        <translation>«%1» está abierta</translation>
    </message>
    <message>
        <source>Quirn analyzes it on this computer; nothing is uploaded, and your files are only changed when you write your ratings into them.</source>
        <translation>Quirn la analiza en este equipo; no se sube nada y tus archivos solo cambian cuando escribes en ellos tus valoraciones.</translation>
    </message>
    <message>
        <source>Start Culling</source>
        <translation>Empezar a seleccionar</translation>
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
        <translation>Mostrar edición</translation>
    </message>
    <message>
        <source>Showing the original while H is held</source>
        <translation>Se muestra el original mientras se mantiene H</translation>
    </message>
    <message>
        <source>Showing the original, not the edit: click to show the edit</source>
        <translation>Se muestra el original, no la edición: haz clic para ver la edición</translation>
    </message>
</context>
<context>
    <name>PageFiller</name>
    <message>
        <source>No photos left for “%1” on page %2: the album and the Library have none from this part of the story.</source>
        <translation>No quedan fotos para «%1» en la página %2: ni el álbum ni la biblioteca tienen ninguna de esta parte de la historia.</translation>
    </message>
</context>
<context>
    <name>PeopleChoice</name>
    <message>
        <source>All faces</source>
        <translation>Todas las caras</translation>
    </message>
    <message>
        <source>Person %1</source>
        <translation>Persona %1</translation>
    </message>
    <message>
        <source>Every face at once (their Smart Filter)</source>
        <translation>Todas las caras a la vez (su filtro inteligente)</translation>
    </message>
    <message>
        <source>Only %1&apos;s face, added to All</source>
        <translation>Solo la cara de %1, además de todas</translation>
    </message>
</context>
<context>
    <name>PeopleCorrections</name>
    <message>
        <source>the new person</source>
        <translation>la persona nueva</translation>
    </message>
    <message numerus="yes">
        <source>%Ln more photo(s) looked like %1: moved too</source>
        <translation>
            <numerusform>%Ln foto más se parecía a %1: movida también</numerusform>
            <numerusform>%Ln fotos más se parecían a %1: movidas también</numerusform>
        </translation>
    </message>
    <message>
        <source>No other photos were sure to be %1</source>
        <translation>Ninguna otra foto era con seguridad %1</translation>
    </message>
    <message>
        <source>No other photos looked enough like %1</source>
        <translation>Ninguna otra foto se parecía lo bastante a %1</translation>
    </message>
    <message>
        <source>Answers saved</source>
        <translation>Respuestas guardadas</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) moved to %1</source>
        <translation>
            <numerusform>%Ln foto movida a %1</numerusform>
            <numerusform>%Ln fotos movidas a %1</numerusform>
        </translation>
    </message>
    <message>
        <source>The correction couldn’t be saved</source>
        <translation>No se pudo guardar la corrección</translation>
    </message>
</context>
<context>
    <name>PeopleList</name>
    <message>
        <source>Browse photos by who&apos;s in them. Faces of analyzed photos are grouped on this computer; you name and correct the groups.</source>
        <translation>Explora las fotos según quién aparece en ellas. Las caras de las fotos analizadas se agrupan en este equipo; tú pones nombre a los grupos y los corriges.</translation>
    </message>
    <message>
        <source>Find People</source>
        <translation>Buscar personas</translation>
    </message>
    <message>
        <source>Gathering the faces of the analyzed photos</source>
        <translation>Reuniendo las caras de las fotos analizadas</translation>
    </message>
    <message>
        <source>Search People</source>
        <translation>Buscar en personas</translation>
    </message>
    <message>
        <source>No one matches “%1”</source>
        <translation>Nadie coincide con «%1»</translation>
    </message>
    <message numerus="yes">
        <source>%Ln Hidden</source>
        <translation>
            <numerusform>%Ln oculta</numerusform>
            <numerusform>%Ln ocultas</numerusform>
        </translation>
    </message>
    <message>
        <source>People you took out of this list</source>
        <translation>Personas que quitaste de esta lista</translation>
    </message>
    <message>
        <source>No one yet: people show up once their folders are analyzed.</source>
        <translation>Aún no hay nadie: las personas aparecen cuando se analizan sus carpetas.</translation>
    </message>
</context>
<context>
    <name>PeopleNote</name>
    <message>
        <source>Looking for other photos of %1…</source>
        <translation>Buscando otras fotos de %1…</translation>
    </message>
    <message>
        <source>Updating People…</source>
        <translation>Actualizando personas…</translation>
    </message>
    <message>
        <source>Review Possible Matches…</source>
        <translation>Revisar posibles coincidencias…</translation>
    </message>
    <message numerus="yes">
        <source>Review %Ln More That May Be %1…</source>
        <translation>
            <numerusform>Revisar %Ln más que puede ser %1…</numerusform>
            <numerusform>Revisar %Ln más que pueden ser %1…</numerusform>
        </translation>
    </message>
    <message>
        <source>Faces filed under other people that may be %1: you say which</source>
        <translation>Caras archivadas con otras personas que pueden ser %1: tú dices cuáles</translation>
    </message>
    <message>
        <source>Undo</source>
        <translation>Deshacer</translation>
    </message>
    <message>
        <source>Close</source>
        <translation>Cerrar</translation>
    </message>
    <message>
        <source>Saving your correction and checking whether other photos look like the same person</source>
        <translation>Guardando tu corrección y comprobando si otras fotos muestran a la misma persona</translation>
    </message>
</context>
<context>
    <name>PeopleRows</name>
    <message numerus="yes">
        <source>Faces you said aren&apos;t worth recognizing (blurry, strangers in the background): %Ln photo(s). New faces never join them.</source>
        <translation>
            <numerusform>Caras que no merece la pena reconocer (borrosas, desconocidos al fondo): %Ln foto. Las caras nuevas nunca se les unen.</numerusform>
            <numerusform>Caras que no merece la pena reconocer (borrosas, desconocidos al fondo): %Ln fotos. Las caras nuevas nunca se les unen.</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%1: %Ln photo(s). Right-click to name, merge or hide.</source>
        <translation>
            <numerusform>%1: %Ln foto. Clic derecho para poner nombre, combinar u ocultar.</numerusform>
            <numerusform>%1: %Ln fotos. Clic derecho para poner nombre, combinar u ocultar.</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>PersonChip</name>
    <message numerus="yes">
        <source>%1: %Ln photo(s)</source>
        <translation>
            <numerusform>%1: %Ln foto</numerusform>
            <numerusform>%1: %Ln fotos</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>PersonChoices</name>
    <message numerus="yes">
        <source>%1 (%Ln photo(s))</source>
        <translation>
            <numerusform>%1 (%Ln foto)</numerusform>
            <numerusform>%1 (%Ln fotos)</numerusform>
        </translation>
    </message>
    <message>
        <source>Someone New…</source>
        <translation>Alguien nuevo…</translation>
    </message>
    <message>
        <source>Unknown (Not Worth Recognizing)</source>
        <translation>Desconocido (no merece la pena)</translation>
    </message>
</context>
<context>
    <name>PersonControls</name>
    <message>
        <source>Faces</source>
        <translation>Caras</translation>
    </message>
    <message>
        <source>Show this person&apos;s face in each photo, or the whole photos. Shift or Ctrl and a click select several, then right-click to say who they are.</source>
        <translation>Mostrar la cara de esta persona en cada foto, o las fotos enteras. Mayús o Ctrl y un clic seleccionan varias; luego, con el botón derecho, di quiénes son.</translation>
    </message>
    <message>
        <source>Find More</source>
        <translation>Buscar más</translation>
    </message>
    <message>
        <source>Faces filed under other people that may be %1: you say which</source>
        <translation>Caras archivadas con otras personas que pueden ser %1: tú dices cuáles</translation>
    </message>
    <message>
        <source>Confidence</source>
        <translation>Certeza</translation>
    </message>
    <message>
        <source>Date</source>
        <translation>Fecha</translation>
    </message>
    <message>
        <source>Sort this person&apos;s photos by the date they were taken, or by how sure Quirn is it&apos;s them (surest first, doubtful ones last)</source>
        <translation>Ordenar las fotos de esta persona por fecha, o según lo seguro que está Quirn de que es ella (las más seguras primero, las dudosas al final)</translation>
    </message>
</context>
<context>
    <name>PersonEdits</name>
    <message>
        <source>Rename Person</source>
        <translation>Cambiar el nombre de la persona</translation>
    </message>
    <message>
        <source>Merge People</source>
        <translation>Combinar personas</translation>
    </message>
    <message>
        <source>%1 is merged into %2</source>
        <translation>%1 se ha combinado con %2</translation>
    </message>
    <message>
        <source>Mark as Unknown</source>
        <translation>Marcar como desconocido</translation>
    </message>
    <message>
        <source>%1 is filed under Unknown</source>
        <translation>%1 está ahora en Desconocido</translation>
    </message>
    <message>
        <source>Hide Person</source>
        <translation>Ocultar persona</translation>
    </message>
    <message>
        <source>%1 is hidden from People</source>
        <translation>%1 está oculto en Personas</translation>
    </message>
    <message>
        <source>Show Person</source>
        <translation>Mostrar persona</translation>
    </message>
</context>
<context>
    <name>PersonListRow</name>
    <message>
        <source>Rename…</source>
        <translation>Cambiar nombre…</translation>
    </message>
    <message>
        <source>Merge Into</source>
        <translation>Combinar con</translation>
    </message>
    <message>
        <source>Unknown (Not Worth Recognizing)</source>
        <translation>Desconocido (no merece la pena)</translation>
    </message>
    <message>
        <source>Show in People</source>
        <translation>Mostrar en Personas</translation>
    </message>
    <message>
        <source>Hide from People</source>
        <translation>Ocultar en Personas</translation>
    </message>
</context>
<context>
    <name>PersonName</name>
    <message>
        <source>Same person as another row? Click to merge them.</source>
        <translation>¿La misma persona que en otra fila? Haz clic para unirlas.</translation>
    </message>
    <message>
        <source>Same person as %1</source>
        <translation>La misma persona que %1</translation>
    </message>
    <message>
        <source>Undo Merges in This Burst</source>
        <translation>Deshacer las uniones de esta ráfaga</translation>
    </message>
    <message>
        <source>All Photos of %1</source>
        <translation>Todas las fotos de %1</translation>
    </message>
</context>
<context>
    <name>PersonRow</name>
    <message>
        <source>Every photo of %1 in the Library. Right-click if it&apos;s someone else.</source>
        <translation>Todas las fotos de %1 en la biblioteca. Clic derecho si es otra persona.</translation>
    </message>
</context>
<context>
    <name>PhotoEdits</name>
    <message>
        <source>The edit couldn&apos;t be stored yet: %1. Quirn keeps it and tries again.</source>
        <translation>La edición no se ha podido guardar todavía: %1. Quirn la conserva y vuelve a intentarlo.</translation>
    </message>
    <message>
        <source>Edit</source>
        <translation>Editar</translation>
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
        <translation>Colores apagados y luces y sombras marcadas: prueba la mezcla automática de blanco y negro de Quirn. Puedes deshacer el cambio.</translation>
    </message>
    <message>
        <source>The photo&apos;s shapes stay distinct in black &amp; white, with little colour lost. Try Quirn&apos;s Auto mix. You can undo the change.</source>
        <translation>Las formas de la foto se distinguen bien en blanco y negro y se pierde poco color. Prueba la mezcla automática de Quirn. Puedes deshacer el cambio.</translation>
    </message>
</context>
<context>
    <name>PhotoMenu</name>
    <message>
        <source>This Is…</source>
        <translation>Es…</translation>
    </message>
    <message>
        <source>These %1 Are…</source>
        <translation>Estos %1 son…</translation>
    </message>
    <message>
        <source>Remove from Album</source>
        <translation>Quitar del álbum</translation>
    </message>
</context>
<context>
    <name>PhotoTile</name>
    <message>
        <source>Best photo of its group</source>
        <translation>La mejor foto de su grupo</translation>
    </message>
    <message>
        <source>Unsaved edits</source>
        <translation>Ediciones sin guardar</translation>
    </message>
    <message>
        <source>Suggested by Quirn. Press V to accept, or 1–5 to set your own.</source>
        <translation>Sugerida por Quirn. Pulsa V para aceptar o 1–5 para poner la tuya.</translation>
    </message>
    <message>
        <source>Moved to %1</source>
        <translation>Movida a %1</translation>
    </message>
    <message>
        <source>Moved to %1. Open the person again to see their photos without it.</source>
        <translation>Movida a %1. Vuelve a abrir la persona para ver sus fotos sin ella.</translation>
    </message>
    <message>
        <source>Waiting to be analyzed</source>
        <translation>En espera de análisis</translation>
    </message>
    <message>
        <source>Being analyzed</source>
        <translation>Analizando</translation>
    </message>
    <message>
        <source>Analyzed; scores appear when the folder is done</source>
        <translation>Analizada; las puntuaciones aparecen al terminar la carpeta</translation>
    </message>
    <message>
        <source>%1 can&apos;t be read</source>
        <translation>No se puede leer %1</translation>
    </message>
</context>
<context>
    <name>PhotoTools</name>
    <message>
        <source>Finding areas…</source>
        <translation>Buscando zonas…</translation>
    </message>
    <message>
        <source>Quirn is finding the sky, people, faces and other areas of this photo, for its edits (a second or two)</source>
        <translation>Quirn busca el cielo, las personas, las caras y otras zonas de esta foto para sus ediciones (uno o dos segundos)</translation>
    </message>
</context>
<context>
    <name>PhotoTray</name>
    <message>
        <source>%1 not in the book</source>
        <translation>%1 fuera del libro</translation>
    </message>
    <message>
        <source>%1 in the album</source>
        <translation>%1 en el álbum</translation>
    </message>
    <message>
        <source>Drag one onto a page</source>
        <translation>Arrastra una a una página</translation>
    </message>
    <message>
        <source>Unplaced Only</source>
        <translation>Solo sin colocar</translation>
    </message>
    <message>
        <source>Which photos show here</source>
        <translation>Qué fotos se muestran aquí</translation>
    </message>
    <message>
        <source>Every photo of the album is in the book.</source>
        <translation>Todas las fotos del álbum están en el libro.</translation>
    </message>
    <message>
        <source>No photos in the album.</source>
        <translation>No hay fotos en el álbum.</translation>
    </message>
    <message>
        <source>%1 · page %2</source>
        <translation>%1 · página %2</translation>
    </message>
    <message>
        <source>Hide the photos (the Photos button shows them again)</source>
        <translation>Ocultar las fotos (el botón Fotos las vuelve a mostrar)</translation>
    </message>
</context>
<context>
    <name>PhotoVerdict</name>
    <message>
        <source>Sharpness</source>
        <translation>Nitidez</translation>
    </message>
    <message>
        <source>Eyes open</source>
        <translation>Ojos abiertos</translation>
    </message>
    <message>
        <source>Smile</source>
        <translation>Sonrisa</translation>
    </message>
    <message>
        <source>Aesthetic</source>
        <translation>Estética</translation>
    </message>
    <message>
        <source>Compared with the rest of this folder: 70 means it&apos;s rated above 70% of these photos.</source>
        <translation>En comparación con el resto de la carpeta: 70 significa que supera al 70&#xa0;% de estas fotos.</translation>
    </message>
    <message>
        <source>Exposure</source>
        <translation>Exposición</translation>
    </message>
    <message>
        <source>Your taste</source>
        <translation>Tu gusto</translation>
    </message>
    <message>
        <source>Learned from your picks, rejects and ratings. Compared with the rest of this folder.</source>
        <translation>Aprendido de las fotos que eliges, rechazas y valoras. En comparación con el resto de la carpeta.</translation>
    </message>
    <message>
        <source>#%1 of %2 similar</source>
        <translation>n.º&#xa0;%1 de %2 similares</translation>
    </message>
    <message>
        <source>about %1 s</source>
        <translation>unos %1 s</translation>
    </message>
    <message>
        <source>about %1 min</source>
        <translation>unos %1 min</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) to analyze · %1</source>
        <translation>
            <numerusform>%Ln foto por analizar · %1</numerusform>
            <numerusform>%Ln fotos por analizar · %1</numerusform>
        </translation>
    </message>
    <message>
        <source>Your taste: learning from your picks (%1 of %2 decisions needed).</source>
        <translation>Tu gusto: Quirn aún aprende de tus decisiones (%1 de %2 necesarias).</translation>
    </message>
</context>
<context>
    <name>PhotoWriting</name>
    <message>
        <source>Writing to files</source>
        <translation>Escribiendo en los archivos</translation>
    </message>
    <message>
        <source>its stars and flag can&apos;t be read now</source>
        <translation>ahora no se pueden leer sus estrellas ni su marca</translation>
    </message>
</context>
<context>
    <name>Pill</name>
    <message>
        <source>Show all photos</source>
        <translation>Mostrar todas las fotos</translation>
    </message>
</context>
<context>
    <name>PlannerNotes</name>
    <message>
        <source>Close</source>
        <translation>Cerrar</translation>
    </message>
    <message>
        <source>Bring Back the Former Book</source>
        <translation>Recuperar el libro anterior</translation>
    </message>
</context>
<context>
    <name>Portrait</name>
    <message>
        <source>All faces</source>
        <translation>Todas las caras</translation>
    </message>
</context>
<context>
    <name>Prompts</name>
    <message>
        <source>OK</source>
        <translation>Aceptar</translation>
    </message>
    <message>
        <source>Choose a Folder</source>
        <translation>Elige una carpeta</translation>
    </message>
    <message>
        <source>Save As</source>
        <translation>Guardar como</translation>
    </message>
    <message>
        <source>Replace “%1”?</source>
        <translation>¿Reemplazar «%1»?</translation>
    </message>
    <message>
        <source>The folder has a file of that name already.</source>
        <translation>La carpeta ya tiene un archivo con ese nombre.</translation>
    </message>
    <message>
        <source>Replace</source>
        <translation>Reemplazar</translation>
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
        <translation>Mayús</translation>
    </message>
    <message>
        <source>Alt</source>
        <translation>Alt</translation>
    </message>
    <message>
        <source>Return</source>
        <translation>Intro</translation>
    </message>
    <message>
        <source>Esc</source>
        <translation>Esc</translation>
    </message>
    <message>
        <source>Space</source>
        <translation>Espacio</translation>
    </message>
    <message>
        <source>Tab</source>
        <translation>Tab</translation>
    </message>
    <message>
        <source>Del</source>
        <translation>Supr</translation>
    </message>
    <message>
        <source>Backspace</source>
        <translation>Retroceso</translation>
    </message>
</context>
<context>
    <name>QuestionShot</name>
    <message>
        <source>Shot %1</source>
        <translation>Toma %1</translation>
    </message>
    <message>
        <source>Suggested</source>
        <translation>Sugerida</translation>
    </message>
    <message>
        <source>Pick this one as the best</source>
        <translation>Elegir esta como la mejor</translation>
    </message>
    <message>
        <source>Pick this one as the second best</source>
        <translation>Elegir esta como la segunda mejor</translation>
    </message>
</context>
<context>
    <name>QuestionTitle</name>
    <message>
        <source>You decide</source>
        <translation>Tú decides</translation>
    </message>
</context>
<context>
    <name>QuickAreas</name>
    <message>
        <source>Areas</source>
        <translation>Zonas</translation>
    </message>
    <message>
        <source>or click one on the photo</source>
        <translation>o haz clic en una en la foto</translation>
    </message>
    <message>
        <source>Finding areas…</source>
        <translation>Buscando zonas…</translation>
    </message>
    <message>
        <source>Areas show here once Quirn has looked at the photo.</source>
        <translation>Las zonas aparecen aquí cuando Quirn ha mirado la foto.</translation>
    </message>
    <message>
        <source>Reset %1</source>
        <translation>Restablecer %1</translation>
    </message>
    <message>
        <source>Show on the photo</source>
        <translation>Mostrar en la foto</translation>
    </message>
    <message>
        <source>Quirn found no areas in this photo.</source>
        <translation>Quirn no ha encontrado zonas en esta foto.</translation>
    </message>
</context>
<context>
    <name>QuickEdit</name>
    <message>
        <source>Brightness</source>
        <translation>Brillo</translation>
    </message>
    <message>
        <source>Exposure in Lightroom</source>
        <translation>Exposición en Lightroom</translation>
    </message>
    <message>
        <source>Contrast</source>
        <translation>Contraste</translation>
    </message>
    <message>
        <source>Contrast in Lightroom</source>
        <translation>Contraste en Lightroom</translation>
    </message>
    <message>
        <source>Warmth</source>
        <translation>Calidez</translation>
    </message>
    <message>
        <source>Temp in Lightroom: cooler to the left, warmer to the right</source>
        <translation>Temperatura en Lightroom: más fría a la izquierda, más cálida a la derecha</translation>
    </message>
    <message>
        <source>Colour</source>
        <translation>Color</translation>
    </message>
    <message>
        <source>Vibrance in Lightroom: muted to the left, richer to the right</source>
        <translation>Intensidad en Lightroom: más apagado a la izquierda, más vivo a la derecha</translation>
    </message>
    <message>
        <source>1 more adjustment in Full · Show all</source>
        <translation>1 ajuste más en Completo · Mostrar todo</translation>
    </message>
    <message>
        <source>%1 more adjustments in Full · Show all</source>
        <translation>%1 ajustes más en Completo · Mostrar todo</translation>
    </message>
    <message>
        <source>Crop</source>
        <translation>Recortar</translation>
    </message>
</context>
<context>
    <name>QuickFaces</name>
    <message>
        <source>Light</source>
        <translation>Luz</translation>
    </message>
    <message>
        <source>Exposure on this person&apos;s skin, added to All faces</source>
        <translation>Exposición de la piel de esta persona, sumada a todas las caras</translation>
    </message>
    <message>
        <source>Darker</source>
        <translation>Más oscuro</translation>
    </message>
    <message>
        <source>Brighter</source>
        <translation>Más claro</translation>
    </message>
</context>
<context>
    <name>RatedBefore</name>
    <message>
        <source>You rejected most of these</source>
        <translation>Rechazaste la mayoría de estas</translation>
    </message>
    <message>
        <source>You gave %1★ to most of these</source>
        <translation>Diste %1★ a la mayoría de estas</translation>
    </message>
    <message>
        <source>You gave %1★ to half of these</source>
        <translation>Diste %1★ a la mitad de estas</translation>
    </message>
    <message>
        <source>You gave these %1★ to %2★</source>
        <translation>A estas les diste de %1★ a %2★</translation>
    </message>
</context>
<context>
    <name>RatedLarge</name>
    <message>
        <source>You rejected this one</source>
        <translation>Esta la rechazaste</translation>
    </message>
    <message>
        <source>You gave this one</source>
        <translation>A esta le diste</translation>
    </message>
    <message>
        <source>Esc to close</source>
        <translation>Esc para cerrar</translation>
    </message>
    <message>
        <source>click to keep it open</source>
        <translation>haz clic para dejarla abierta</translation>
    </message>
</context>
<context>
    <name>RatedThumb</name>
    <message>
        <source>Rejected</source>
        <translation>Rechazada</translation>
    </message>
    <message>
        <source>Shown large while the pointer is on it; click to keep it open</source>
        <translation>Se muestra grande mientras el puntero está encima; haz clic para dejarla abierta</translation>
    </message>
</context>
<context>
    <name>RejectQuestion</name>
    <message>
        <source>This photo</source>
        <translation>Esta foto</translation>
    </message>
    <message>
        <source>Best similar shot</source>
        <translation>La mejor toma similar</translation>
    </message>
</context>
<context>
    <name>Reloading</name>
    <message>
        <source>Stars and flags can&apos;t be read now. They stay as they are.</source>
        <translation>Ahora no se pueden leer las estrellas ni las marcas. Se quedan como están.</translation>
    </message>
</context>
<context>
    <name>RenameAlbum</name>
    <message>
        <source>Rename album</source>
        <translation>Cambiar el nombre del álbum</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Nombre</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Cancelar</translation>
    </message>
    <message>
        <source>Rename</source>
        <translation>Cambiar nombre</translation>
    </message>
</context>
<context>
    <name>RestCell</name>
    <message>
        <source>Open it large: zoom, faces (Esc to come back)</source>
        <translation>Abrirla en grande: zoom, caras (Esc para volver)</translation>
    </message>
</context>
<context>
    <name>RestCheck</name>
    <message>
        <source>And the rest?</source>
        <translation>¿Y el resto?</translation>
    </message>
    <message>
        <source>Quirn is confident about this rating. Change it if you disagree, then apply it.</source>
        <translation>Quirn está seguro de esta valoración. Cámbiala si no estás de acuerdo y aplícala.</translation>
    </message>
    <message>
        <source>Quirn is confident about these %1 ratings. Change any you disagree with, then apply them all.</source>
        <translation>Quirn está seguro de estas %1 valoraciones. Cambia las que no compartas y aplícalas todas.</translation>
    </message>
    <message>
        <source>Click a photo to look at it closely.</source>
        <translation>Haz clic en una foto para verla de cerca.</translation>
    </message>
    <message>
        <source>Not Now: Keep Them as Suggestions</source>
        <translation>Ahora no: dejarlas como sugerencias</translation>
    </message>
    <message>
        <source>Finish the review; these stay suggested, to confirm later</source>
        <translation>Terminar la revisión; estas quedan como sugerencias para confirmar después</translation>
    </message>
    <message>
        <source>Apply the Rating</source>
        <translation>Aplicar la valoración</translation>
    </message>
    <message>
        <source>Apply All %1 Ratings</source>
        <translation>Aplicar las %1 valoraciones</translation>
    </message>
</context>
<context>
    <name>RestPhoto</name>
    <message>
        <source>Show Faces</source>
        <translation>Mostrar caras</translation>
    </message>
    <message>
        <source>Zoom</source>
        <translation>Zoom</translation>
    </message>
    <message>
        <source>Space</source>
        <translation>Espacio</translation>
    </message>
    <message>
        <source>Back to the List</source>
        <translation>Volver a la lista</translation>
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
        <translation>Revisión guiada</translation>
    </message>
</context>
<context>
    <name>ReviewAnchor</name>
    <message>
        <source>Same people</source>
        <translation>Las mismas personas</translation>
    </message>
    <message>
        <source>With %1</source>
        <translation>Con %1</translation>
    </message>
    <message>
        <source>Same outing</source>
        <translation>La misma salida</translation>
    </message>
    <message>
        <source>Same day</source>
        <translation>El mismo día</translation>
    </message>
    <message>
        <source>Looks alike</source>
        <translation>Se parece</translation>
    </message>
</context>
<context>
    <name>ReviewButton</name>
    <message>
        <source>Resume</source>
        <translation>Reanudar</translation>
    </message>
    <message>
        <source>Review</source>
        <translation>Revisar</translation>
    </message>
    <message numerus="yes">
        <source>Guided Review: %n rating(s) Quirn is unsure about, one question at a time</source>
        <translation>
            <numerusform>Revisión guiada: %n valoración de la que Quirn duda</numerusform>
            <numerusform>Revisión guiada: %n valoraciones de las que Quirn duda, una pregunta cada vez</numerusform>
        </translation>
    </message>
    <message>
        <source>Go through only the ratings Quirn is unsure about, one question at a time</source>
        <translation>Repasar solo las valoraciones de las que Quirn duda, una pregunta cada vez</translation>
    </message>
</context>
<context>
    <name>ReviewCourse</name>
    <message>
        <source>Done</source>
        <translation>Listo</translation>
    </message>
    <message numerus="yes">
        <source>%n question(s) to go</source>
        <translation>
            <numerusform>Queda %n pregunta</numerusform>
            <numerusform>Quedan %n preguntas</numerusform>
        </translation>
    </message>
    <message>
        <source>Less than a minute left</source>
        <translation>Queda menos de un minuto</translation>
    </message>
    <message>
        <source>&gt; %1 min left · %2 to go</source>
        <translation>Quedan &gt; %1 min · %2 por ver</translation>
    </message>
    <message>
        <source>About %1 min left · %2 to go</source>
        <translation>Quedan unos %1 min · %2 por ver</translation>
    </message>
</context>
<context>
    <name>ReviewHeader</name>
    <message>
        <source>Guided Review</source>
        <translation>Revisión guiada</translation>
    </message>
    <message>
        <source>Back</source>
        <translation>Atrás</translation>
    </message>
    <message>
        <source>Previous question</source>
        <translation>Pregunta anterior</translation>
    </message>
    <message>
        <source>Skip</source>
        <translation>Omitir</translation>
    </message>
    <message>
        <source>Decide later</source>
        <translation>Decidir después</translation>
    </message>
    <message>
        <source>Exit</source>
        <translation>Salir</translation>
    </message>
    <message>
        <source>Leave the review; it picks up at this question next time</source>
        <translation>Salir de la revisión; la próxima vez seguirá en esta pregunta</translation>
    </message>
    <message>
        <source>Esc</source>
        <translation>Esc</translation>
    </message>
    <message>
        <source>Keyboard shortcuts</source>
        <translation>Atajos de teclado</translation>
    </message>
</context>
<context>
    <name>ReviewKeyList</name>
    <message>
        <source>stars (1 rejects a borderline reject)</source>
        <translation>estrellas (1 rechaza un caso límite)</translation>
    </message>
    <message>
        <source>pick / reject / clear flag (a close call: the shot selected)</source>
        <translation>elegir / rechazar / quitar marca (decisión ajustada: la toma seleccionada)</translation>
    </message>
    <message>
        <source>keep the suggested rating</source>
        <translation>mantener la valoración sugerida</translation>
    </message>
    <message>
        <source>skip, decide later</source>
        <translation>omitir, decidir después</translation>
    </message>
    <message>
        <source>previous question</source>
        <translation>pregunta anterior</translation>
    </message>
    <message>
        <source>close calls: select a shot (1–5 rate it, ↩ picks it)</source>
        <translation>decisiones ajustadas: seleccionar una toma (1–5 la valora, ↩ la elige)</translation>
    </message>
    <message>
        <source>undo the last answer</source>
        <translation>deshacer la última respuesta</translation>
    </message>
    <message>
        <source>compare with photos you&apos;ve rated</source>
        <translation>comparar con fotos que ya valoraste</translation>
    </message>
    <message>
        <source>Space</source>
        <translation>Espacio</translation>
    </message>
    <message>
        <source>full photos / zoomed faces (100% without faces)</source>
        <translation>fotos completas / caras ampliadas (100&#xa0;% sin caras)</translation>
    </message>
    <message>
        <source>Tab</source>
        <translation>Tab</translation>
    </message>
    <message>
        <source>next face</source>
        <translation>cara siguiente</translation>
    </message>
    <message>
        <source>all faces side by side (close calls)</source>
        <translation>todas las caras lado a lado (decisiones ajustadas)</translation>
    </message>
    <message>
        <source>Esc</source>
        <translation>Esc</translation>
    </message>
    <message>
        <source>leave the zoom, then the review</source>
        <translation>salir del zoom, luego de la revisión</translation>
    </message>
    <message>
        <source>Keyboard Shortcuts</source>
        <translation>Atajos de teclado</translation>
    </message>
</context>
<context>
    <name>ReviewQuestion</name>
    <message>
        <source>Reject it, or keep it?</source>
        <translation>¿Rechazarla o conservarla?</translation>
    </message>
    <message>
        <source>How many stars?</source>
        <translation>¿Cuántas estrellas?</translation>
    </message>
    <message>
        <source>How many stars for both?</source>
        <translation>¿Cuántas estrellas para ambas?</translation>
    </message>
    <message>
        <source>How many stars for #%1?</source>
        <translation>¿Cuántas estrellas para la n.º&#xa0;%1?</translation>
    </message>
    <message>
        <source>And the second best?</source>
        <translation>¿Y la segunda mejor?</translation>
    </message>
    <message>
        <source>Which is the best shot?</source>
        <translation>¿Cuál es la mejor toma?</translation>
    </message>
    <message>
        <source>It gets one star less than #%1, the others two less.</source>
        <translation>Recibe una estrella menos que la n.º&#xa0;%1; las demás, dos menos.</translation>
    </message>
    <message>
        <source>Both shots get the same stars.</source>
        <translation>Ambas tomas reciben las mismas estrellas.</translation>
    </message>
    <message>
        <source>The second best will get one star less, the others two less, except the ones you starred yourself.</source>
        <translation>La segunda recibirá una estrella menos y las demás dos menos, salvo las que valoraste tú.</translation>
    </message>
    <message>
        <source>The second best will get one star less, the others two less.</source>
        <translation>La segunda recibirá una estrella menos; las demás, dos menos.</translation>
    </message>
    <message>
        <source>The other shots will get one star less, except the ones you starred yourself.</source>
        <translation>Las demás recibirán una estrella menos, salvo las que valoraste tú.</translation>
    </message>
    <message>
        <source>The other shots will get one star less.</source>
        <translation>Las demás recibirán una estrella menos.</translation>
    </message>
    <message>
        <source>Sharpness</source>
        <translation>Nitidez</translation>
    </message>
    <message>
        <source>Eyes open</source>
        <translation>Ojos</translation>
    </message>
    <message>
        <source>Smile</source>
        <translation>Sonrisa</translation>
    </message>
    <message>
        <source>Aesthetic</source>
        <translation>Estética</translation>
    </message>
    <message>
        <source>Exposure</source>
        <translation>Exposición</translation>
    </message>
    <message>
        <source>Save These Ratings</source>
        <translation>Guardar estas valoraciones</translation>
    </message>
    <message>
        <source>Keep Suggested Ratings</source>
        <translation>Mantener las sugeridas</translation>
    </message>
    <message>
        <source>None Stands Out</source>
        <translation>Ninguna destaca</translation>
    </message>
    <message>
        <source>Reject</source>
        <translation>Rechazar</translation>
    </message>
    <message>
        <source>Keep</source>
        <translation>Conservar</translation>
    </message>
    <message>
        <source>Keep %1★</source>
        <translation>Mantener %1★</translation>
    </message>
</context>
<context>
    <name>ReviewQuestions</name>
    <message>
        <source>your taste likes it much more than the scores do</source>
        <translation>a tu gusto le convence mucho más que a las puntuaciones</translation>
    </message>
    <message>
        <source>the scores like it much more than your taste does</source>
        <translation>a las puntuaciones les convence mucho más que a tu gusto</translation>
    </message>
    <message>
        <source>Score</source>
        <translation>Puntuación</translation>
    </message>
    <message>
        <source>Your taste</source>
        <translation>Tu gusto</translation>
    </message>
    <message>
        <source>it sits right between 2★ and 3★</source>
        <translation>está justo entre 2★ y 3★</translation>
    </message>
    <message>
        <source>it&apos;s just under the bar for the best photos (4★)</source>
        <translation>está justo por debajo del umbral de las mejores (4★)</translation>
    </message>
    <message>
        <source>Unsure because %1.</source>
        <translation>Dudosa porque %1.</translation>
    </message>
    <message>
        <source>The top shots score the same.</source>
        <translation>Las mejores tomas puntúan igual.</translation>
    </message>
    <message numerus="yes">
        <source>The top two shots are only %n point(s) apart.</source>
        <translation>
            <numerusform>Las dos mejores tomas se llevan solo %n punto.</numerusform>
            <numerusform>Las dos mejores tomas se llevan solo %n puntos.</numerusform>
        </translation>
    </message>
    <message>
        <source>it scores low</source>
        <translation>puntúa bajo</translation>
    </message>
    <message>
        <source>Suggested as a reject only because a similar shot is better (%1); on its own it scores %2.</source>
        <translation>Se sugiere rechazarla solo porque una toma similar es mejor (%1); por sí sola puntúa %2.</translation>
    </message>
    <message>
        <source>Suggested as a reject (%1), but it scores %2, close to the cut.</source>
        <translation>Se sugiere rechazarla (%1), pero puntúa %2, cerca del límite.</translation>
    </message>
    <message>
        <source>Reject below</source>
        <translation>Rechazar por debajo de</translation>
    </message>
    <message>
        <source>A similar shot is better</source>
        <translation>Una toma similar es mejor</translation>
    </message>
    <message>
        <source>someone may have blinked</source>
        <translation>puede que alguien haya parpadeado</translation>
    </message>
    <message>
        <source>Even the best shot has a fault (%1).</source>
        <translation>Incluso la mejor toma tiene un defecto (%1).</translation>
    </message>
    <message>
        <source>its light keeps it from the best photos (4★)</source>
        <translation>su luz la aleja de las mejores (4★)</translation>
    </message>
</context>
<context>
    <name>ReviewStep</name>
    <message>
        <source>Uncertain photos</source>
        <translation>Fotos dudosas</translation>
    </message>
    <message>
        <source>Close calls</source>
        <translation>Decisiones ajustadas</translation>
    </message>
    <message>
        <source>Borderline rejects</source>
        <translation>Rechazos dudosos</translation>
    </message>
</context>
<context>
    <name>RotateBadge</name>
    <message>
        <source>Rotate?</source>
        <translation>¿Girar?</translation>
    </message>
    <message>
        <source>This photo looks sideways: click to turn it upright. Right-click the photo to keep it as it is.</source>
        <translation>Esta foto parece de lado: haz clic para ponerla derecha. Clic derecho en la foto para dejarla como está.</translation>
    </message>
</context>
<context>
    <name>RotateMenu</name>
    <message>
        <source>Turn Upright (Suggested)</source>
        <translation>Poner derecha (sugerido)</translation>
    </message>
    <message>
        <source>Keep As Is</source>
        <translation>Dejar como está</translation>
    </message>
    <message>
        <source>Rotate Left</source>
        <translation>Girar a la izquierda</translation>
    </message>
    <message>
        <source>Rotate Right</source>
        <translation>Girar a la derecha</translation>
    </message>
</context>
<context>
    <name>RotateSuggestionBar</name>
    <message>
        <source>This photo looks sideways</source>
        <translation>Esta foto parece de lado</translation>
    </message>
    <message>
        <source>Turn Upright</source>
        <translation>Poner derecha</translation>
    </message>
    <message>
        <source>Keep As Is</source>
        <translation>Dejar como está</translation>
    </message>
</context>
<context>
    <name>Rotation</name>
    <message>
        <source>Rotate</source>
        <translation>Giro</translation>
    </message>
</context>
<context>
    <name>SQLiteDB</name>
    <message>
        <source>Another program is using the database.</source>
        <translation>Otro programa está usando la base de datos.</translation>
    </message>
    <message>
        <source>The disk is full.</source>
        <translation>El disco está lleno.</translation>
    </message>
    <message>
        <source>The database can&apos;t be written.</source>
        <translation>No se puede escribir en la base de datos.</translation>
    </message>
    <message>
        <source>The database is damaged.</source>
        <translation>La base de datos está dañada.</translation>
    </message>
</context>
<context>
    <name>SamePerson</name>
    <message>
        <source>Same Person</source>
        <translation>La misma persona</translation>
    </message>
</context>
<context>
    <name>SearchField</name>
    <message>
        <source>Search</source>
        <translation>Buscar</translation>
    </message>
    <message>
        <source>Clear</source>
        <translation>Borrar</translation>
    </message>
</context>
<context>
    <name>Searching</name>
    <message>
        <source>Looking in the Library for photos that fit</source>
        <translation>Buscando en la biblioteca fotos que encajen</translation>
    </message>
</context>
<context>
    <name>SettingsWindow</name>
    <message>
        <source>Settings</source>
        <translation>Ajustes</translation>
    </message>
    <message>
        <source>Language</source>
        <translation>Idioma</translation>
    </message>
    <message>
        <source>Quirn shows the new language after a restart.</source>
        <translation>Quirn muestra el nuevo idioma al reiniciarse.</translation>
    </message>
    <message>
        <source>Restart Quirn</source>
        <translation>Reiniciar Quirn</translation>
    </message>
    <message>
        <source>Photo background</source>
        <translation>Fondo de las fotos</translation>
    </message>
    <message>
        <source>Behind the photos in every view. Dark grey shows brightness and contrast more faithfully; black is more immersive.</source>
        <translation>Detrás de las fotos en todas las vistas. El gris oscuro muestra el brillo y el contraste con más fidelidad; el negro es más envolvente.</translation>
    </message>
    <message>
        <source>Dark grey</source>
        <translation>Gris oscuro</translation>
    </message>
    <message>
        <source>Black</source>
        <translation>Negro</translation>
    </message>
    <message>
        <source>Analyze new photos automatically</source>
        <translation>Analizar las fotos nuevas automáticamente</translation>
    </message>
    <message>
        <source>Photos added to the open folder are analyzed as soon as they finish copying. When off, the toolbar shows “Analyze” instead.</source>
        <translation>Las fotos añadidas a la carpeta abierta se analizan en cuanto terminan de copiarse. Si está desactivado, la barra muestra «Analizar».</translation>
    </message>
    <message>
        <source>Show suggestions</source>
        <translation>Mostrar sugerencias</translation>
    </message>
    <message>
        <source>Quirn couldn&apos;t start again: quit it and open it yourself.</source>
        <translation>Quirn no ha podido reiniciarse: ciérralo y ábrelo tú.</translation>
    </message>
    <message>
        <source>Browse the Library</source>
        <translation>Explorar la biblioteca</translation>
    </message>
    <message>
        <source>Every analyzed photo gets suggested stars from its scores, and they follow the scores until you confirm them (V) or set your own. Picks and rejects that only follow them are outlined too. Off: both are hidden in the grid and the photo view (Guided Review still shows the stars). Also in the View menu (%1).</source>
        <translation>Cada foto analizada recibe estrellas sugeridas según sus puntuaciones, y las siguen hasta que las confirmas (V) o pones las tuyas. Las elegidas y rechazadas que solo las siguen también aparecen en contorno. Desactivado: se ocultan en la cuadrícula y en la vista de foto (la revisión guiada sigue mostrando las estrellas). También en el menú Ver (%1).</translation>
    </message>
    <message>
        <source>Dates, People, Albums, Topics and Duplicates in the sidebar, across every folder in the Library. Finding people and topics runs in the background on this computer.</source>
        <translation>Fechas, personas, álbumes, temas y duplicados en la barra lateral, de todas las carpetas de la biblioteca. La búsqueda de personas y temas se hace en segundo plano en este equipo.</translation>
    </message>
    <message>
        <source>Photo editing</source>
        <translation>Edición de fotos</translation>
    </message>
    <message>
        <source>Light, colour, Auto, straighten and crop in the inspector&apos;s Edit tab. Edits are saved for Lightroom by Write to Files; Quirn&apos;s preview approximates how Lightroom renders them. When off, editing uses no memory or processing.</source>
        <translation>Luz, color, Auto, enderezado y recorte en la pestaña Editar del inspector. «Escribir en los archivos» guarda las ediciones para Lightroom; la vista previa de Quirn se aproxima a cómo las muestra Lightroom. Desactivada, la edición no consume memoria ni procesador.</translation>
    </message>
</context>
<context>
    <name>ShotName</name>
    <message>
        <source>Everyone good in this frame</source>
        <translation>En esta toma todos salen bien</translation>
    </message>
</context>
<context>
    <name>Sidebar</name>
    <message>
        <source>Choose a folder: it joins the Library, with its subfolders if you like, and is analyzed</source>
        <translation>Elige una carpeta: entra en la biblioteca, con sus subcarpetas si quieres, y se analiza</translation>
    </message>
    <message>
        <source>Keyboard shortcuts</source>
        <translation>Atajos de teclado</translation>
    </message>
    <message>
        <source>Settings</source>
        <translation>Ajustes</translation>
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
        <translation>Las verticales se inclinan hasta %1°: enderezarlas (Upright, Vertical en Lightroom), con recorte que conserva las proporciones</translation>
    </message>
</context>
<context>
    <name>SpreadCanvas</name>
    <message>
        <source>Page %1 (the first page, on the right)</source>
        <translation>Página %1 (la primera, a la derecha)</translation>
    </message>
    <message>
        <source>Page %1 (the last page, on the left)</source>
        <translation>Página %1 (la última, a la izquierda)</translation>
    </message>
    <message>
        <source>Page %1</source>
        <translation>Página %1</translation>
    </message>
    <message>
        <source>Previous spread</source>
        <translation>Doble página anterior</translation>
    </message>
    <message>
        <source>Next spread</source>
        <translation>Doble página siguiente</translation>
    </message>
</context>
<context>
    <name>StarBar</name>
    <message>
        <source>Reject</source>
        <translation>Rechazar</translation>
    </message>
    <message numerus="yes">
        <source>%n star(s)</source>
        <translation>
            <numerusform>%n estrella</numerusform>
            <numerusform>%n estrellas</numerusform>
        </translation>
    </message>
    <message>
        <source>Reject it</source>
        <translation>Rechazarla</translation>
    </message>
    <message>
        <source>Keep the suggested rating</source>
        <translation>Mantener la valoración sugerida</translation>
    </message>
</context>
<context>
    <name>StarRow</name>
    <message numerus="yes">
        <source>%n star(s) suggested</source>
        <translation>
            <numerusform>%n estrella sugerida</numerusform>
            <numerusform>%n estrellas sugeridas</numerusform>
        </translation>
    </message>
    <message numerus="yes">
        <source>%n star(s)</source>
        <translation>
            <numerusform>%n estrella</numerusform>
            <numerusform>%n estrellas</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>StatusNotes</name>
    <message>
        <source>Drive not connected: connect it to rate, flag or analyze these photos</source>
        <translation>Unidad no conectada: conéctala para valorar, marcar o analizar estas fotos</translation>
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
        <translation>Volver al color</translation>
    </message>
    <message>
        <source>Auto Crop</source>
        <translation>Recorte automático</translation>
    </message>
    <message>
        <source>Remove Auto Crop</source>
        <translation>Quitar recorte automático</translation>
    </message>
    <message>
        <source>A tighter crop with the photo&apos;s proportions, the subject on a third. Adjust it with the crop tool (R).</source>
        <translation>Un recorte más ajustado con las proporciones de la foto y el sujeto en un tercio. Ajústalo con la herramienta de recorte (R).</translation>
    </message>
    <message>
        <source>Auto Angle %1°</source>
        <translation>Ángulo automático %1°</translation>
    </message>
    <message>
        <source>Auto Angle</source>
        <translation>Ángulo automático</translation>
    </message>
    <message>
        <source>Remove Auto Angle</source>
        <translation>Quitar ángulo automático</translation>
    </message>
    <message>
        <source>The horizon looks tilted by %1°: level it, cropped to keep the proportions</source>
        <translation>El horizonte parece inclinado %1°: nivelarlo, con recorte que conserva las proporciones</translation>
    </message>
    <message>
        <source>Upright</source>
        <translation>Upright</translation>
    </message>
    <message>
        <source>Remove Upright</source>
        <translation>Quitar Upright</translation>
    </message>
</context>
<context>
    <name>Suggestions</name>
    <message numerus="yes">
        <source>Suggested stars for %Ln photo(s)</source>
        <translation>
            <numerusform>Estrellas sugeridas para %Ln foto</numerusform>
            <numerusform>Estrellas sugeridas para %Ln fotos</numerusform>
        </translation>
    </message>
    <message>
        <source>Accept Rating</source>
        <translation>Aceptar la valoración</translation>
    </message>
    <message>
        <source>Confirm Suggested Ratings</source>
        <translation>Confirmar las valoraciones sugeridas</translation>
    </message>
    <message numerus="yes">
        <source>Confirmed the suggested stars of %Ln photo(s)</source>
        <translation>
            <numerusform>Confirmadas las estrellas sugeridas de %Ln foto</numerusform>
            <numerusform>Confirmadas las estrellas sugeridas de %Ln fotos</numerusform>
        </translation>
    </message>
    <message>
        <source>Reset Suggestions</source>
        <translation>Restablecer sugerencias</translation>
    </message>
    <message numerus="yes">
        <source>%Ln photo(s) are back to Quirn&apos;s suggested stars</source>
        <translation>
            <numerusform>%Ln foto vuelve a las estrellas sugeridas por Quirn</numerusform>
            <numerusform>%Ln fotos vuelven a las estrellas sugeridas por Quirn</numerusform>
        </translation>
    </message>
</context>
<context>
    <name>ToneEditing</name>
    <message>
        <source>Reset %1</source>
        <translation>Restablecer %1</translation>
    </message>
    <message>
        <source>Auto Strength</source>
        <translation>Fuerza automática</translation>
    </message>
    <message>
        <source>Depth</source>
        <translation>Profundidad</translation>
    </message>
    <message>
        <source>Remove Auto</source>
        <translation>Quitar edición automática</translation>
    </message>
</context>
<context>
    <name>Toolbar</name>
    <message>
        <source>Undo</source>
        <translation>Deshacer</translation>
    </message>
    <message>
        <source>Nothing to undo</source>
        <translation>Nada que deshacer</translation>
    </message>
    <message>
        <source>Redo</source>
        <translation>Rehacer</translation>
    </message>
    <message>
        <source>Nothing to redo</source>
        <translation>Nada que rehacer</translation>
    </message>
    <message>
        <source>Inspector</source>
        <translation>Inspector</translation>
    </message>
    <message>
        <source>Show the inspector</source>
        <translation>Mostrar el inspector</translation>
    </message>
</context>
<context>
    <name>TopicChip</name>
    <message>
        <source>Every photo of the Library with “%1”</source>
        <translation>Todas las fotos de la biblioteca con «%1»</translation>
    </message>
</context>
<context>
    <name>TopicRows</name>
    <message numerus="yes">
        <source>%1: %Ln photo(s)</source>
        <translation>
            <numerusform>%1: %Ln foto</numerusform>
            <numerusform>%1: %Ln fotos</numerusform>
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
        <translation>Ave</translation>
    </message>
    <message>
        <source>Fish</source>
        <translation>Pez</translation>
    </message>
    <message>
        <source>Reptile</source>
        <translation>Reptil</translation>
    </message>
    <message>
        <source>Frog</source>
        <translation>Rana</translation>
    </message>
    <message>
        <source>Turtle</source>
        <translation>Tortuga</translation>
    </message>
    <message>
        <source>Lizard</source>
        <translation>Lagarto</translation>
    </message>
    <message>
        <source>Crocodile</source>
        <translation>Cocodrilo</translation>
    </message>
    <message>
        <source>Snake</source>
        <translation>Serpiente</translation>
    </message>
    <message>
        <source>Spider</source>
        <translation>Araña</translation>
    </message>
    <message>
        <source>Insect</source>
        <translation>Insecto</translation>
    </message>
    <message>
        <source>Butterfly</source>
        <translation>Mariposa</translation>
    </message>
    <message>
        <source>Dragonfly</source>
        <translation>Libélula</translation>
    </message>
    <message>
        <source>Bee</source>
        <translation>Abeja</translation>
    </message>
    <message>
        <source>Crustacean</source>
        <translation>Crustáceo</translation>
    </message>
    <message>
        <source>Coral</source>
        <translation>Coral</translation>
    </message>
    <message>
        <source>Jellyfish</source>
        <translation>Medusa</translation>
    </message>
    <message>
        <source>Shell</source>
        <translation>Concha</translation>
    </message>
    <message>
        <source>Dog</source>
        <translation>Perro</translation>
    </message>
    <message>
        <source>Wolf</source>
        <translation>Lobo</translation>
    </message>
    <message>
        <source>Fox</source>
        <translation>Zorro</translation>
    </message>
    <message>
        <source>Cat</source>
        <translation>Gato</translation>
    </message>
    <message>
        <source>Big cat</source>
        <translation>Gran felino</translation>
    </message>
    <message>
        <source>Bear</source>
        <translation>Oso</translation>
    </message>
    <message>
        <source>Rabbit</source>
        <translation>Conejo</translation>
    </message>
    <message>
        <source>Squirrel</source>
        <translation>Ardilla</translation>
    </message>
    <message>
        <source>Hedgehog</source>
        <translation>Erizo</translation>
    </message>
    <message>
        <source>Horse</source>
        <translation>Caballo</translation>
    </message>
    <message>
        <source>Zebra</source>
        <translation>Cebra</translation>
    </message>
    <message>
        <source>Pig</source>
        <translation>Cerdo</translation>
    </message>
    <message>
        <source>Cow</source>
        <translation>Vaca</translation>
    </message>
    <message>
        <source>Sheep</source>
        <translation>Oveja</translation>
    </message>
    <message>
        <source>Goat</source>
        <translation>Cabra</translation>
    </message>
    <message>
        <source>Antelope</source>
        <translation>Antílope</translation>
    </message>
    <message>
        <source>Camel</source>
        <translation>Camello</translation>
    </message>
    <message>
        <source>Llama</source>
        <translation>Llama</translation>
    </message>
    <message>
        <source>Monkey</source>
        <translation>Mono</translation>
    </message>
    <message>
        <source>Elephant</source>
        <translation>Elefante</translation>
    </message>
    <message>
        <source>Panda</source>
        <translation>Panda</translation>
    </message>
    <message>
        <source>Whale</source>
        <translation>Ballena</translation>
    </message>
    <message>
        <source>Seal</source>
        <translation>Foca</translation>
    </message>
    <message>
        <source>Penguin</source>
        <translation>Pingüino</translation>
    </message>
    <message>
        <source>Duck</source>
        <translation>Pato</translation>
    </message>
    <message>
        <source>Swan</source>
        <translation>Cisne</translation>
    </message>
    <message>
        <source>Kangaroo</source>
        <translation>Canguro</translation>
    </message>
    <message>
        <source>Koala</source>
        <translation>Koala</translation>
    </message>
    <message>
        <source>Parrot</source>
        <translation>Loro</translation>
    </message>
    <message>
        <source>Owl</source>
        <translation>Búho</translation>
    </message>
    <message>
        <source>Bird of prey</source>
        <translation>Ave rapaz</translation>
    </message>
    <message>
        <source>Flower</source>
        <translation>Flor</translation>
    </message>
    <message>
        <source>Houseplant</source>
        <translation>Planta de interior</translation>
    </message>
    <message>
        <source>Fruit</source>
        <translation>Fruta</translation>
    </message>
    <message>
        <source>Vegetable</source>
        <translation>Verdura</translation>
    </message>
    <message>
        <source>Mushroom</source>
        <translation>Seta</translation>
    </message>
    <message>
        <source>Food</source>
        <translation>Comida</translation>
    </message>
    <message>
        <source>Bread</source>
        <translation>Pan</translation>
    </message>
    <message>
        <source>Dessert</source>
        <translation>Postre</translation>
    </message>
    <message>
        <source>Pizza</source>
        <translation>Pizza</translation>
    </message>
    <message>
        <source>Drink</source>
        <translation>Bebida</translation>
    </message>
    <message>
        <source>Coffee</source>
        <translation>Café</translation>
    </message>
    <message>
        <source>Wine</source>
        <translation>Vino</translation>
    </message>
    <message>
        <source>Mountain</source>
        <translation>Montaña</translation>
    </message>
    <message>
        <source>Beach</source>
        <translation>Playa</translation>
    </message>
    <message>
        <source>Coast</source>
        <translation>Costa</translation>
    </message>
    <message>
        <source>Lake</source>
        <translation>Lago</translation>
    </message>
    <message>
        <source>Volcano</source>
        <translation>Volcán</translation>
    </message>
    <message>
        <source>Boat</source>
        <translation>Barco</translation>
    </message>
    <message>
        <source>Harbor</source>
        <translation>Puerto</translation>
    </message>
    <message>
        <source>Car</source>
        <translation>Coche</translation>
    </message>
    <message>
        <source>Truck</source>
        <translation>Camión</translation>
    </message>
    <message>
        <source>Bus</source>
        <translation>Autobús</translation>
    </message>
    <message>
        <source>Train</source>
        <translation>Tren</translation>
    </message>
    <message>
        <source>Bicycle</source>
        <translation>Bicicleta</translation>
    </message>
    <message>
        <source>Motorcycle</source>
        <translation>Motocicleta</translation>
    </message>
    <message>
        <source>Aircraft</source>
        <translation>Avión</translation>
    </message>
    <message>
        <source>Rocket</source>
        <translation>Cohete</translation>
    </message>
    <message>
        <source>Balloon</source>
        <translation>Globo</translation>
    </message>
    <message>
        <source>Parachute</source>
        <translation>Paracaídas</translation>
    </message>
    <message>
        <source>Tractor</source>
        <translation>Tractor</translation>
    </message>
    <message>
        <source>Building</source>
        <translation>Edificio</translation>
    </message>
    <message>
        <source>Castle</source>
        <translation>Castillo</translation>
    </message>
    <message>
        <source>Church</source>
        <translation>Iglesia</translation>
    </message>
    <message>
        <source>Mosque</source>
        <translation>Mezquita</translation>
    </message>
    <message>
        <source>Lighthouse</source>
        <translation>Faro</translation>
    </message>
    <message>
        <source>Monument</source>
        <translation>Monumento</translation>
    </message>
    <message>
        <source>Bridge</source>
        <translation>Puente</translation>
    </message>
    <message>
        <source>Dam</source>
        <translation>Presa</translation>
    </message>
    <message>
        <source>Fountain</source>
        <translation>Fuente</translation>
    </message>
    <message>
        <source>Street</source>
        <translation>Calle</translation>
    </message>
    <message>
        <source>Sign</source>
        <translation>Señal</translation>
    </message>
    <message>
        <source>Traffic light</source>
        <translation>Semáforo</translation>
    </message>
    <message>
        <source>Fence</source>
        <translation>Valla</translation>
    </message>
    <message>
        <source>Stairs</source>
        <translation>Escaleras</translation>
    </message>
    <message>
        <source>Furniture</source>
        <translation>Muebles</translation>
    </message>
    <message>
        <source>Bed</source>
        <translation>Cama</translation>
    </message>
    <message>
        <source>Bathroom</source>
        <translation>Baño</translation>
    </message>
    <message>
        <source>Kitchen</source>
        <translation>Cocina</translation>
    </message>
    <message>
        <source>Musical instrument</source>
        <translation>Instrumento musical</translation>
    </message>
    <message>
        <source>Guitar</source>
        <translation>Guitarra</translation>
    </message>
    <message>
        <source>Drum</source>
        <translation>Tambor</translation>
    </message>
    <message>
        <source>Piano</source>
        <translation>Piano</translation>
    </message>
    <message>
        <source>Concert</source>
        <translation>Concierto</translation>
    </message>
    <message>
        <source>Sport</source>
        <translation>Deporte</translation>
    </message>
    <message>
        <source>Ball</source>
        <translation>Pelota</translation>
    </message>
    <message>
        <source>Skiing</source>
        <translation>Esquí</translation>
    </message>
    <message>
        <source>Baseball</source>
        <translation>Béisbol</translation>
    </message>
    <message>
        <source>Computer</source>
        <translation>Ordenador</translation>
    </message>
    <message>
        <source>Electronics</source>
        <translation>Electrónica</translation>
    </message>
    <message>
        <source>Phone</source>
        <translation>Teléfono</translation>
    </message>
    <message>
        <source>Camera</source>
        <translation>Cámara</translation>
    </message>
    <message>
        <source>Clock</source>
        <translation>Reloj</translation>
    </message>
    <message>
        <source>Tool</source>
        <translation>Herramienta</translation>
    </message>
    <message>
        <source>Toy</source>
        <translation>Juguete</translation>
    </message>
    <message>
        <source>Book</source>
        <translation>Libro</translation>
    </message>
    <message>
        <source>Document</source>
        <translation>Documento</translation>
    </message>
    <message>
        <source>Bag</source>
        <translation>Bolsa</translation>
    </message>
    <message>
        <source>Shoe</source>
        <translation>Zapato</translation>
    </message>
    <message>
        <source>Hat</source>
        <translation>Sombrero</translation>
    </message>
    <message>
        <source>Glasses</source>
        <translation>Gafas</translation>
    </message>
    <message>
        <source>Wedding</source>
        <translation>Boda</translation>
    </message>
    <message>
        <source>Diving</source>
        <translation>Buceo</translation>
    </message>
    <message>
        <source>Snow</source>
        <translation>Nieve</translation>
    </message>
    <message>
        <source>Tent</source>
        <translation>Tienda de campaña</translation>
    </message>
    <message>
        <source>Christmas</source>
        <translation>Navidad</translation>
    </message>
    <message>
        <source>Candle</source>
        <translation>Vela</translation>
    </message>
    <message>
        <source>Umbrella</source>
        <translation>Paraguas</translation>
    </message>
    <message>
        <source>Baby</source>
        <translation>Bebé</translation>
    </message>
    <message>
        <source>Farm</source>
        <translation>Granja</translation>
    </message>
    <message>
        <source>People</source>
        <translation>Personas</translation>
    </message>
    <message>
        <source>Water</source>
        <translation>Agua</translation>
    </message>
    <message>
        <source>Underwater</source>
        <translation>Bajo el agua</translation>
    </message>
    <message>
        <source>Sky</source>
        <translation>Cielo</translation>
    </message>
    <message>
        <source>Vegetation</source>
        <translation>Vegetación</translation>
    </message>
    <message>
        <source>Sunset</source>
        <translation>Puesta de sol</translation>
    </message>
    <message>
        <source>Night</source>
        <translation>Noche</translation>
    </message>
</context>
<context>
    <name>TopicsList</name>
    <message>
        <source>Browse photos by what&apos;s in them: people, animals, food, landscapes… Found on this computer.</source>
        <translation>Explora las fotos por lo que hay en ellas: personas, animales, comida, paisajes… Se encuentra en este equipo.</translation>
    </message>
    <message>
        <source>Find Topics</source>
        <translation>Buscar temas</translation>
    </message>
    <message>
        <source>Finding topics in the Library&apos;s photos</source>
        <translation>Buscando temas en las fotos de la biblioteca</translation>
    </message>
    <message>
        <source>Search Topics</source>
        <translation>Buscar temas</translation>
    </message>
    <message>
        <source>No topic matches “%1”</source>
        <translation>Ningún tema coincide con «%1»</translation>
    </message>
    <message>
        <source>No topics yet. Add folders to the Library.</source>
        <translation>Aún no hay temas. Añade carpetas a la biblioteca.</translation>
    </message>
</context>
<context>
    <name>TrashQuestions</name>
    <message>
        <source>Move “%1” to the Trash?</source>
        <translation>¿Mover «%1» a la papelera?</translation>
    </message>
    <message>
        <source>Move %1 files to the Trash?</source>
        <translation>¿Mover %1 archivos a la papelera?</translation>
    </message>
    <message>
        <source>You can put them back from the Trash.</source>
        <translation>Puedes recuperarlos de la papelera.</translation>
    </message>
    <message>
        <source>Move to Trash</source>
        <translation>Mover a la papelera</translation>
    </message>
    <message>
        <source>OK</source>
        <translation>Aceptar</translation>
    </message>
    <message numerus="yes">
        <source>%n file(s) couldn&apos;t be moved to the Trash</source>
        <translation>
            <numerusform>No se ha podido mover %n archivo a la papelera</numerusform>
            <numerusform>No se han podido mover %n archivos a la papelera</numerusform>
        </translation>
    </message>
    <message>
        <source>The drive may be read-only or not connected.</source>
        <translation>Puede que la unidad sea de solo lectura o no esté conectada.</translation>
    </message>
    <message>
        <source>No other copy that is still the same could be found in its place. The last copy of a photo always stays.</source>
        <translation>No se ha encontrado en su sitio otra copia que siga siendo la misma. La última copia de una foto siempre se queda.</translation>
    </message>
    <message>
        <source>You can put it back from the Trash.</source>
        <translation>Puedes recuperarlo de la papelera.</translation>
    </message>
    <message>
        <source>Copies with work of yours that the kept one lacks stay too.</source>
        <translation>También se quedan las copias con trabajo tuyo que le falta a la conservada.</translation>
    </message>
</context>
<context>
    <name>UsagePage</name>
    <message>
        <source>Welcome to Quirn</source>
        <translation>Te damos la bienvenida a Quirn</translation>
    </message>
    <message>
        <source>What will you use it for?</source>
        <translation>¿Para qué lo usarás?</translation>
    </message>
    <message>
        <source>Culling</source>
        <translation>Seleccionar</translation>
    </message>
    <message>
        <source>Sort a folder of photos fast, then hand the keepers to Lightroom or another app.</source>
        <translation>Revisar rápido una carpeta de fotos y pasar las mejores a Lightroom u otra aplicación.</translation>
    </message>
    <message>
        <source>Culling and browsing</source>
        <translation>Seleccionar y explorar</translation>
    </message>
    <message>
        <source>Also catalog your whole photo collection and browse it by date, people and topics.</source>
        <translation>Además, catalogar toda tu colección y explorarla por fecha, personas y temas.</translation>
    </message>
    <message>
        <source>Culling, browsing and editing</source>
        <translation>Seleccionar, explorar y editar</translation>
    </message>
    <message>
        <source>Also adjust light, colour and crop of your best photos, right in Quirn.</source>
        <translation>Además, ajustar luz, color y recorte de tus mejores fotos en Quirn.</translation>
    </message>
    <message>
        <source>You can change this later in Settings.</source>
        <translation>Puedes cambiarlo después en los ajustes.</translation>
    </message>
</context>
<context>
    <name>ViewBar</name>
    <message>
        <source>Right-click photos anywhere in the Library to add them.</source>
        <translation>Haz clic derecho en fotos de cualquier parte de la biblioteca para añadirlas.</translation>
    </message>
</context>
<context>
    <name>WhoIsThis</name>
    <message>
        <source>Who is this?</source>
        <translation>¿Quién es?</translation>
    </message>
    <message>
        <source>Who are these %1 faces?</source>
        <translation>¿De quién son estas %1 caras?</translation>
    </message>
    <message>
        <source>They become a person of their own, with this name.</source>
        <translation>Pasarán a ser una persona propia, con este nombre.</translation>
    </message>
    <message>
        <source>Name</source>
        <translation>Nombre</translation>
    </message>
    <message>
        <source>Cancel</source>
        <translation>Cancelar</translation>
    </message>
    <message>
        <source>Create</source>
        <translation>Crear</translation>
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
            <numerusform>%Ln fotos</numerusform>
        </translation>
    </message>
    <message>
        <source>%1 of %2 photos selected</source>
        <translation>%1 de %2 fotos seleccionadas</translation>
    </message>
    <message>
        <source>Auto Edit: %1 of %2 photos</source>
        <translation>Edición automática: %1 de %2 fotos</translation>
    </message>
</context>
<context>
    <name>Words</name>
    <message>
        <source>blurry</source>
        <translation>borrosa</translation>
    </message>
    <message>
        <source>face out of focus</source>
        <translation>cara desenfocada</translation>
    </message>
    <message>
        <source>eyes closed</source>
        <translation>ojos cerrados</translation>
    </message>
    <message>
        <source>overexposed</source>
        <translation>sobreexpuesta</translation>
    </message>
    <message>
        <source>underexposed</source>
        <translation>subexpuesta</translation>
    </message>
    <message>
        <source>softer than similar shots</source>
        <translation>menos nítida que tomas similares</translation>
    </message>
    <message>
        <source>clearly beaten by a similar shot</source>
        <translation>claramente superada por una toma similar</translation>
    </message>
    <message>
        <source>low overall score</source>
        <translation>puntuación total baja</translation>
    </message>
    <message>
        <source>no face visible, unlike similar shots</source>
        <translation>no se ve ninguna cara, a diferencia de tomas similares</translation>
    </message>
    <message>
        <source>Recommended extra keeper</source>
        <translation>Recomendada para conservar también</translation>
    </message>
    <message>
        <source>Worthwhile burst alternative</source>
        <translation>Buena alternativa de la ráfaga</translation>
    </message>
    <message>
        <source>Adds another clear face</source>
        <translation>Aporta otra cara clara</translation>
    </message>
    <message>
        <source>Adds a different expression</source>
        <translation>Aporta otra expresión</translation>
    </message>
    <message>
        <source>Adds a different framing or viewpoint</source>
        <translation>Aporta otro encuadre o punto de vista</translation>
    </message>
    <message>
        <source>best of %1</source>
        <translation>la mejor de %1</translation>
    </message>
    <message>
        <source>%1 and %2</source>
        <extracomment>The end of a list, such as &quot;Anna, Ben and Carla&quot;: %1 is all but the last</extracomment>
        <translation>%1 y %2</translation>
    </message>
</context>
<context>
    <name>WriteButton</name>
    <message>
        <source>Write</source>
        <translation>Escribir</translation>
    </message>
    <message>
        <source>Up to Date</source>
        <translation>Al día</translation>
    </message>
    <message>
        <source>Embed stars, labels, pick/reject keywords and rotations for Lightroom Classic. Photos marked with a dot in the grid.</source>
        <translation>Incluye estrellas, etiquetas, palabras clave y giros para Lightroom Classic. Fotos marcadas con un punto en la cuadrícula.</translation>
    </message>
    <message>
        <source>Every file already has its stars, flags and rotation</source>
        <translation>Cada archivo tiene ya sus estrellas, marcas y giro</translation>
    </message>
    <message>
        <source>Stop</source>
        <translation>Detener</translation>
    </message>
</context>
</TS>
