/*
 * Reads one folder through a ReadingJob, refreshes the suggested stars and prints one of three
 * reports to standard output. Folder carries the photos, the indexes made from them and the
 * database to whichever printer is chosen. The indexes hold positions in the list, so the photos
 * must keep their order once these are made. --review is looked for before --people; without
 * either the photos are listed.
 */
#include "App/Tools/DumpGroups.h"

#include "Engine/Scoring/FolderMeasures.h"
#include "Engine/Taste/TasteInfo.h"
#include "Files/Tables/FolderDatabase.h"
#include "Library/Reading/ReadingJob.h"
#include "Library/Shown/PhotoIndexes.h"
#include "Photos/BurstPeople.h"
#include "Photos/Explainer.h"
#include "Photos/FaceLevels.h"
#include "Photos/ReviewQuestions.h"
#include "Photos/SuggestedStars.h"
#include "Platform/System/FileNames.h"

#include <QTextStream>
#include <algorithm>

namespace
{
struct Folder {
    PhotoList photos;
    PhotoIndexes indexes;

    // Null when no database was opened; printPeople then keeps the faces that were read with the
    // photos.
    SQLiteDB *db = nullptr;

    // Gives copies, so a caller may change the frames. A group that isn't in the index gives an
    // empty list.
    QList<Photo> burst(qint64 group) const
    {
        QList<Photo> members;
        for (const int position : indexes.members.value(group))
            members.append(photos[position]);
        return members;
    }
};

void printReview(const Folder &folder, QTextStream &out)
{
    const PhotoList &photos = folder.photos;
    const auto taste = TasteInfo::read(TasteInfo::directory());
    const auto steps =
        ReviewQuestions::build(photos, folder.indexes.members, folder.indexes.medians, taste ? taste->weight : 0);
    // Rated and unrated needn't add up to the number of photos: one that isn't analysed is in
    // neither, nor is one with rating 0 and no category.
    const auto rated =
        std::count_if(photos.begin(), photos.end(), [](const Photo &p) { return p.analyzed && p.rating > 0; });
    const auto unrated = std::count_if(photos.begin(), photos.end(),
                                       [](const Photo &p) { return p.analyzed && p.category && p.rating == 0; });
    out << photos.size() << " photos, " << rated << " rated, " << unrated << " unrated, " << steps.size()
        << " questions\n";
    for (const auto kind : {ReviewStep::Kind::Solo, ReviewStep::Kind::Group, ReviewStep::Kind::Reject}) {
        // Filtered from a fresh copy for each kind, so that all of them are counted though at most
        // three are shown.
        QList<ReviewStep> ofKind = steps;
        ofKind.removeIf([&](const ReviewStep &step) { return step.kind != kind; });
        out << "  " << ReviewStep{.kind = kind}.title() << ": " << ofKind.size() << '\n';
        for (const ReviewStep &step : ofKind.mid(0, 3))
            out << "     " << step.photoIDs.size() << " photo(s) · " << step.why << '\n';
    }
}

// Two letters for a person's eyes and focus in one frame.
QString faceCode(const BurstPeople::Person &person, const Photo &frame)
{
    // A person maps a frame's id to the place of the face in that frame. Two dashes, as wide as
    // the other codes, stand for a frame without this person.
    const auto index = person.faces.constFind(frame.id);
    if (index == person.faces.constEnd())
        return QStringLiteral("--");
    const Face &face = frame.faces[*index];
    const auto letter = [](Level level, char good, char warn, char bad) {
        return QLatin1Char(level == Level::Bad ? bad : level == Level::Warn ? warn : good);
    };
    // Eyes come first, then focus: good eyes with a warning for sharpness give "os", a face that
    // is bad in both gives "BX".
    return QString(letter(FaceLevels::eyes(face), 'o', 'h', 'B')) + letter(FaceLevels::sharpness(face), '.', 's', 'X');
}

void printPeople(const Folder &folder, QTextStream &out)
{
    QList<qint64> groups = folder.indexes.members.keys();
    std::sort(groups.begin(), groups.end());
    for (const qint64 group : std::as_const(groups)) {
        QList<Photo> frames = folder.burst(group);
        // Photos that weren't in a burst when they were stored were read without the prints of their faces.
        for (Photo &frame : frames)
            frame.faces = folder.db ? StoredVectors(*folder.db).faces(frame) : frame.faces;
        const BurstPeople burst(frames);
        // With a single frame or nobody on it there is nothing to compare, so such a group prints
        // no line at all.
        if (burst.frames().size() < 2 || burst.people().isEmpty())
            continue;
        out << burst.frames().size() << " frames from " << burst.frames().first().filename << ": "
            << burst.people().size() << " people\n";
        int number = 0;
        for (const BurstPeople::Person &person : burst.people()) {
            out << "   person " << ++number << " (prominence " << QString::number(person.prominence, 'f', 2) << "):";
            for (const Photo &frame : burst.frames())
                out << ' ' << faceCode(person, frame);
            out << '\n';
        }
        const QString verdict = burst.verdict();
        out << "   → " << (verdict.isEmpty() ? QStringLiteral("-") : verdict) << '\n';
    }
}

void printPhotos(const Folder &folder, bool explain, QTextStream &out)
{
    const auto taste = TasteInfo::read(TasteInfo::directory());
    for (const Photo &photo : folder.photos) {
        const QString category = photo.category ? textOf(*photo.category) : QStringLiteral("-");
        // Missing values still fill their column: group and rank as 0, the category as a dash, the
        // overall score as -1.00.
        out << photo.filename << '|' << photo.groupID.value_or(0) << '|' << photo.groupRank.value_or(0) << '|'
            << category << '|' << QString::number(photo.scores.overall.value_or(-1), 'f', 2) << '|'
            << photo.reasons.join(u';') << '\n';
        if (!explain)
            continue;
        // The explanation is given the whole burst along with the photo; one outside a group gets
        // an empty list.
        const auto group = photo.groupID ? folder.burst(*photo.groupID) : QList<Photo>();
        const auto explanation = Explainer::explanation(photo, group, taste ? taste->weight : 0);
        out << "    " << (explanation ? explanation->text() : QStringLiteral("-")) << '\n';
    }
}
} // namespace

int dumpGroups(const QString &path, const QStringList &arguments)
{
    const ReadingJob job{.sources = {{.path = FileNames::standardized(path)}}};
    ReadingJob::Result read = job.run({});
    if (read.isUnreadable) {
        QTextStream(stderr) << "can't read " << path << '\n';
        return 1;
    }
    // Changes the photos in place, so it comes before the folder copies them and the indexes are
    // built.
    SuggestedStars::refresh(read.photos);
    // Held here until the printing is done, because Folder only borrows the pointer.
    const auto db = FolderDatabase::openExisting(FileNames::standardized(path));
    const Folder folder{read.photos, PhotoIndexes::of(read.photos), db ? db->get() : nullptr};
    QTextStream out(stdout);
    if (arguments.contains(QStringLiteral("--review")))
        printReview(folder, out);
    else if (arguments.contains(QStringLiteral("--people")))
        printPeople(folder, out);
    else
        printPhotos(folder, arguments.contains(QStringLiteral("--explain")), out);
    return 0;
}
