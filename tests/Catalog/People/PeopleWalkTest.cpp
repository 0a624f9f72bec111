// People correct, name and merge while files are renamed, moved, rewritten and analysed anew, and drives come and go:
// no face that was given to somebody by hand is ever with somebody else.
#include "Catalog/People/PeopleChanges.h"
#include "Catalog/People/PhotographedPeople.h"

namespace
{
// A face in the world, whatever the databases think of it.
struct Being {
    // The print this face was made from. shoot() compares it so that nobody is in one photo twice.
    QList<float> person;
    QList<float> print; // in this photo
    // Left edge as a fraction of the photo's width: 0.1, 0.35 or 0.6, as shoot() sets it.
    double place = 0;
};
// What a photo shows, kept apart from its path. Paths map to an index in m_shots, so a face keeps
// its key however often the file is renamed or moved.
struct Shot {
    QList<Being> beings;
    // Either 0 or 2, because turn() flips just that bit.
    int turns = 0;
};

// Keeps its own account in m_given of who was given to whom, and compares the index with it after
// each step. Choices are drawn through the seeded crowd, so a seed stands for one course of
// events.
class Walk
{
public:
    explicit Walk(unsigned seed) : m_world(seed, {QStringLiteral("home"), QStringLiteral("card")})
    {
        // The six people must be there before the first shoot(), which picks from indexes 0 to 5.
        for (int i = 0; i < 6; ++i)
            m_people << m_world.crowd.anyone();
        for (int i = 0; i < 12; ++i)
            shoot();
        m_world.update();
    }

    void step()
    {
        // An entry listed twice is drawn twice as often: rename and move each have 2 chances in
        // 11, and give below has 2 in 8.
        static constexpr std::array files{&Walk::shoot,  &Walk::rename,   &Walk::move, &Walk::rewrite,
                                          &Walk::turn,   &Walk::remove,   &Walk::plug, &Walk::comeBack,
                                          &Walk::rename, &Walk::moveTrip, &Walk::move};
        static constexpr std::array corrections{&Walk::give, &Walk::giveSomeoneNew, &Walk::name, &Walk::merge,
                                                &Walk::undo, &Walk::hide,           &Walk::give, &Walk::nobody};
        // Corrections come before the file changes because they look faces up by the paths in
        // m_places, which match the index only until files move again. update() then brings both
        // together for check().
        for (int i = pick(4); i > 0; --i)
            (this->*corrections[size_t(pick(int(corrections.size())))])();
        for (int i = pick(4); i > 0; --i)
            (this->*files[size_t(pick(int(files.size())))])();
        m_world.update();
        check();
    }

private:
    // What undo() has to bring back.
    struct Done {
        // The face's former person first, then the moves that the correction reported.
        QList<PeopleChanges::Move> moves;
        // Set by merge() alone. It makes undo() call bringBack() instead of restore().
        std::optional<qint64> departed;
        // All of m_given as it was before the correction, not just the entry that changed.
        QMap<std::pair<int, int>, qint64> given;
    };
    using FaceKey = std::pair<int, int>; // shot and being

    int pick(int count) { return m_world.crowd.pick(count); }
    SQLiteDB &db() { return *m_world.people; }
    QString newPath()
    {
        // The counter makes each name new, so no file is overwritten. With just three folders on a
        // drive, photos come to share one, which gives moveTrip() something to move together.
        const QStringList drives = connected();
        const QString drive =
            m_world.drives.path(drives.isEmpty() ? QStringLiteral("home") : drives[pick(int(drives.size()))]);
        return drive + QStringLiteral("/%1/IMG_%2.jpg").arg(pick(3)).arg(++m_names);
    }
    QStringList connected() const
    {
        QStringList drives;
        for (const char *drive : {"home", "card"}) {
            if (m_world.drives.isConnected(QLatin1String(drive)))
                drives << QLatin1String(drive);
        }
        return drives;
    }
    // The path of a photo that can be reached, or nothing.
    QString any()
    {
        // m_places keeps the photos of an unplugged card too, so each path is looked for on disk.
        QStringList paths;
        for (const QString &path : m_places.keys()) {
            if (QFile::exists(path))
                paths << path;
        }
        return paths.isEmpty() ? QString() : paths[pick(int(paths.size()))];
    }
    void analyze(const QString &path)
    {
        // The path must be in m_places already: operator[] would quietly add a missing one as shot
        // 0.
        const Shot &shot = m_shots[m_places[path]];
        QList<PhotographedPeople::Face> faces;
        for (const Being &being : shot.beings) {
            const QRectF rect(being.place, 0.3, 0.1, 0.2);
            // Half a turn moves the left edge to 1 - 0.1 - place and the top to 1 - 0.2 - 0.3 =
            // 0.5. A face at 0.35 is then at 0.55, and the order from left to right is reversed.
            faces.append({being.print, shot.turns == 2 ? QRectF(0.9 - being.place, 0.5, 0.1, 0.2) : rect});
        }
        m_world.analyze(path, faces, shot.turns);
    }

    void shoot()
    {
        if (connected().isEmpty())
            return;
        Shot shot;
        for (int i = 0; i < 3; ++i) {
            // The first and third draws come from people 0 to 2, the second from 3 to 5. If the
            // third draws the first one's person again, it is left out and the photo has two
            // faces.
            const QList<float> &person = m_people[pick(3) + 3 * (i % 2)];
            if (std::ranges::none_of(shot.beings, [&](const Being &being) { return being.person == person; }))
                shot.beings.append({person, m_world.crowd.again(person, 0.8f), 0.1 + i * 0.25});
        }
        m_shots << shot;
        const QString path = newPath();
        m_places[path] = int(m_shots.size()) - 1;
        m_world.write(path);
        analyze(path);
    }
    void moveTo(const QString &from, const QString &to)
    {
        QDir().mkpath(FileNames::folderOf(to));
        ASSERT_TRUE(QFile::rename(from, to));
        // The shot's index goes along to the new path, so what m_given says of its faces still
        // applies. analyze() needs the new entry, so it comes after.
        m_places[to] = m_places.take(from);
        analyze(to);
    }
    void rename()
    {
        if (const QString path = any(); !path.isEmpty())
            moveTo(path, FileNames::folderOf(path) + QStringLiteral("/renamed %1.jpg").arg(++m_names));
    }
    void move()
    {
        if (const QString path = any(); !path.isEmpty())
            moveTo(path, newPath());
    }
    // To another drive, with all its photos.
    void moveTrip()
    {
        const QString path = any();
        if (path.isEmpty() || connected().size() < 2)
            return;
        const QString folder = FileNames::folderOf(path);
        // The added number makes the folder a new one, so files can keep their names without
        // meeting others.
        const QString target = FileNames::folderOf(newPath()) + QStringLiteral(" %1").arg(++m_names);
        // keys() is a copy, which lets moveTo() change m_places during the loop.
        for (const QString &each : m_places.keys()) {
            if (FileNames::folderOf(each) == folder && QFile::exists(each))
                moveTo(each, target + u'/' + FileNames::nameOf(each));
        }
    }
    void rewrite()
    {
        // The shot stays the same while the file's size changes. Without analyze(), the folder's
        // database still holds the stamp of the former content, and the index has to cope with
        // that.
        if (const QString path = any(); !path.isEmpty()) {
            m_world.write(path);
            if (pick(2))
                analyze(path); // or later
        }
    }
    void turn()
    {
        if (const QString path = any(); !path.isEmpty()) {
            // Switches between 0 and 2. The file itself isn't touched, only what the analysis says
            // of it.
            m_shots[m_places[path]].turns ^= 2;
            analyze(path);
        }
    }
    void remove()
    {
        // Leaves m_given alone: the faces are merely out of sight, and check() expects the same
        // people once comeBack() has restored the file.
        if (const QString path = any(); !path.isEmpty() && !m_bin.contains(path)) {
            QFile::rename(path, path + QStringLiteral(".bin"));
            m_bin[path] = m_places.take(path);
        }
    }
    void comeBack()
    {
        for (const QString &path : m_bin.keys()) {
            // While the card is unplugged its files can't be found, so their entries wait in m_bin
            // for a later call.
            if (QFile::exists(path + QStringLiteral(".bin"))) {
                QFile::rename(path + QStringLiteral(".bin"), path);
                m_places[path] = m_bin.take(path);
                analyze(path);
            }
        }
    }
    void plug()
    {
        const QString card = QStringLiteral("card");
        m_world.drives.isConnected(card) ? m_world.drives.disconnect(card) : m_world.drives.connect(card);
    }

    // Faces in the index that can be seen now, with what they are.
    QMap<FaceKey, PhotographedPeople::Stored> seen()
    {
        // Faces are recognised by their print, not by id or position, since a new analysis may
        // store them anew and a turn moves them. Photos out of reach are left out.
        QMap<FaceKey, PhotographedPeople::Stored> faces;
        for (auto place = m_places.cbegin(); place != m_places.cend(); ++place) {
            const QList<Being> &beings = m_shots[*place].beings;
            if (!QFile::exists(place.key()))
                continue;
            for (const auto &face : m_world.faces(place.key())) {
                for (int i = 0; i < int(beings.size()); ++i) {
                    if (dotProduct(beings[i].print, face.print) > 0.999f)
                        faces[{*place, i}] = face;
                }
            }
        }
        return faces;
    }
    std::optional<std::pair<FaceKey, PhotographedPeople::Stored>> anyFace()
    {
        // The map is sorted by shot and being, so the same draw finds the same face in each run.
        const auto faces = seen();
        if (faces.isEmpty())
            return {};
        const auto face = std::next(faces.cbegin(), pick(int(faces.size())));
        return std::pair(face.key(), face.value());
    }
    qint64 anyPerson()
    {
        // Hidden persons can be drawn too, but not those marked unknown. 0 means there is nobody
        // to choose.
        QList<qint64> ids;
        (void)db().query(QStringLiteral("SELECT id FROM persons WHERE unknown = 0 ORDER BY id"), {},
                         [&](const SQLiteDB::Row &row) { ids << *row.integer(0); });
        return ids.isEmpty() ? 0 : ids[pick(int(ids.size()))];
    }

    void note(const FaceKey &key, const PhotographedPeople::Stored &face, const Result<PeopleChanges::Moves> &moves)
    {
        ASSERT_TRUE(moves) << moves.reason().toStdString();
        // Copied before m_given changes below, or undo() would bring back the correction itself.
        Done done{.given = m_given};
        done.moves << PeopleChanges::Move{face.id, face.person} << *moves;
        m_done << done;
        // Read back from the database, because newPerson() and markUnknown() choose the person
        // themselves.
        qint64 person = 0;
        (void)db().query(QStringLiteral("SELECT person_id FROM faces WHERE id = ?"), {face.id},
                         [&](const SQLiteDB::Row &row) { person = *row.integer(0); });
        m_given[key] = person;
    }
    void give()
    {
        // May draw the person the face is already with. check() then still wants it marked as
        // manual.
        const qint64 person = anyPerson();
        if (const auto face = anyFace(); face && person)
            note(face->first, face->second, m_changes.assign(db(), {face->second.id}, person));
    }
    void giveSomeoneNew()
    {
        if (const auto face = anyFace())
            note(face->first, face->second,
                 m_changes.newPerson(db(), QStringLiteral("New %1").arg(++m_names), {face->second.id}));
    }
    void nobody()
    {
        if (const auto face = anyFace()) {
            const auto stored = m_changes.markUnknown(db(), QList<qint64>{face->second.id});
            // The list of moves is empty here, so undo() relies on the former person that note()
            // puts first.
            note(face->first, face->second, stored ? Result(PeopleChanges::Moves()) : stored.failure());
        }
    }
    void name()
    {
        // Changes no face's person, so neither m_given nor m_done needs an entry. The same goes
        // for hide().
        if (const qint64 person = anyPerson())
            ASSERT_TRUE(m_changes.rename(db(), person, QStringLiteral("Name %1").arg(++m_names)));
    }
    void hide()
    {
        if (const qint64 person = anyPerson())
            ASSERT_TRUE(m_changes.setHidden(db(), person, pick(2)));
    }
    void merge()
    {
        const qint64 person = anyPerson(), into = anyPerson();
        // Also covers an index without persons, where both are 0.
        if (person == into)
            return;
        ASSERT_TRUE(m_changes.merge(db(), person, into));
        m_done << Done{.departed = person, .given = m_given};
        // Faces given to the one who departs now belong to the other: after merging 4 into 7, each
        // 4 becomes 7.
        for (qint64 &owner : m_given)
            owner = owner == person ? into : owner;
    }
    // In the order in which they were made, as the program does it. Files may have changed since.
    void undo()
    {
        if (m_done.isEmpty())
            return;
        // The newest goes first, since each snapshot of m_given takes for granted that all later
        // corrections are undone.
        const Done done = m_done.takeLast();
        const auto stored =
            done.departed ? m_changes.bringBack(db(), *done.departed) : m_changes.restore(db(), done.moves);
        ASSERT_TRUE(stored) << stored.reason().toStdString();
        m_given = done.given;
    }

    void check()
    {
        // Needs an index that is up to date, so step() calls update() first. Faces nobody assigned
        // by hand may be with anyone.
        const auto faces = seen();
        for (auto given = m_given.cbegin(); given != m_given.cend(); ++given) {
            const auto face = faces.constFind(given.key());
            if (face == faces.cend())
                continue; // its photo is away
            EXPECT_EQ(face->person, *given) << "photo " << given.key().first << ", face " << given.key().second;
            EXPECT_TRUE(face->manual);
        }
        // Counts the whole index, including photos out of reach: each face needs a person that
        // exists.
        EXPECT_EQ(m_world.count(QStringLiteral("SELECT COUNT(*) FROM faces WHERE person_id IS NULL OR person_id NOT IN "
                                               "(SELECT id FROM persons)")),
                  0);
    }

    PhotographedPeople m_world;
    PeopleChanges m_changes;
    QList<QList<float>> m_people;
    QList<Shot> m_shots;
    QMap<QString, int> m_places;
    // By the path without ".bin", so comeBack() knows where the file belongs.
    QMap<QString, int> m_bin;
    QMap<FaceKey, qint64> m_given; // by hand, to which person
    QList<Done> m_done;
    // Shared by files, folders and persons, so no number is used twice.
    int m_names = 0;
};
} // namespace

TEST(PeopleWalk, WhatTheUserSaidHoldsWhateverHappensToTheFiles)
{
    for (unsigned seed = 1; seed <= 4; ++seed) {
        Walk walk(seed);
        // A failed ASSERT leaves just the helper it is in, so the loops ask for failures
        // themselves. The trace names the seed and step to repeat.
        for (int step = 0; step < 20 && !testing::Test::HasFailure(); ++step) {
            SCOPED_TRACE(testing::Message() << "seed " << seed << ", step " << step);
            walk.step();
        }
        if (testing::Test::HasFailure())
            return;
    }
}
