#include "TopicTable.h"

#include "Photos/Words.h"

#include <QCoreApplication>
#include <QSet>

namespace
{
struct Row {
    const char *id;
    const char *title;
    const char *classes; // single numbers and spans
};

// Which of the thousand classes make up each topic: their shares are added up. Those without any are found in other
// ways.
constexpr Row rows[] = {
    {"animal", QT_TRANSLATE_NOOP("Topics", "Animal"), "0-50 52-68 70-397"},
    {"bird", QT_TRANSLATE_NOOP("Topics", "Bird"), "7-24 80-100 127-146"},
    {"fish", QT_TRANSLATE_NOOP("Topics", "Fish"), "0-6 389-397"},
    {"reptile", QT_TRANSLATE_NOOP("Topics", "Reptile"), "33-50 52-68"},
    {"frog", QT_TRANSLATE_NOOP("Topics", "Frog"), "30-32"},
    {"turtle", QT_TRANSLATE_NOOP("Topics", "Turtle"), "33-37"},
    {"lizard", QT_TRANSLATE_NOOP("Topics", "Lizard"), "38-48"},
    {"crocodile", QT_TRANSLATE_NOOP("Topics", "Crocodile"), "49-50"},
    {"snake", QT_TRANSLATE_NOOP("Topics", "Snake"), "52-68"},
    {"spider", QT_TRANSLATE_NOOP("Topics", "Spider"), "70 72-77 815"},
    {"insect", QT_TRANSLATE_NOOP("Topics", "Insect"), "300-326"},
    {"butterfly", QT_TRANSLATE_NOOP("Topics", "Butterfly"), "321-326"},
    {"dragonfly", QT_TRANSLATE_NOOP("Topics", "Dragonfly"), "319-320"},
    {"bee", QT_TRANSLATE_NOOP("Topics", "Bee"), "309"},
    {"crustacean", QT_TRANSLATE_NOOP("Topics", "Crustacean"), "118-125"},
    {"coral", QT_TRANSLATE_NOOP("Topics", "Coral"), "108-109 973"},
    {"jellyfish", QT_TRANSLATE_NOOP("Topics", "Jellyfish"), "107"},
    {"shell", QT_TRANSLATE_NOOP("Topics", "Shell"), "112-113 117"},
    {"dog", QT_TRANSLATE_NOOP("Topics", "Dog"), "151-268 273-275"},
    {"wolf", QT_TRANSLATE_NOOP("Topics", "Wolf"), "269-272"},
    {"fox", QT_TRANSLATE_NOOP("Topics", "Fox"), "277-280"},
    {"cat", QT_TRANSLATE_NOOP("Topics", "Cat"), "281-285"},
    {"big_cat", QT_TRANSLATE_NOOP("Topics", "Big cat"), "286-293"},
    {"bear", QT_TRANSLATE_NOOP("Topics", "Bear"), "294-297"},
    {"rabbit", QT_TRANSLATE_NOOP("Topics", "Rabbit"), "330-332"},
    {"squirrel", QT_TRANSLATE_NOOP("Topics", "Squirrel"), "335"},
    {"hedgehog", QT_TRANSLATE_NOOP("Topics", "Hedgehog"), "334"},
    {"horse", QT_TRANSLATE_NOOP("Topics", "Horse"), "339 603"},
    {"zebra", QT_TRANSLATE_NOOP("Topics", "Zebra"), "340"},
    {"pig", QT_TRANSLATE_NOOP("Topics", "Pig"), "341-343"},
    {"cow", QT_TRANSLATE_NOOP("Topics", "Cow"), "345-347"},
    {"sheep", QT_TRANSLATE_NOOP("Topics", "Sheep"), "348-349"},
    {"goat", QT_TRANSLATE_NOOP("Topics", "Goat"), "350"},
    {"antelope", QT_TRANSLATE_NOOP("Topics", "Antelope"), "351-353"},
    {"camel", QT_TRANSLATE_NOOP("Topics", "Camel"), "354"},
    {"llama", QT_TRANSLATE_NOOP("Topics", "Llama"), "355"},
    {"monkey", QT_TRANSLATE_NOOP("Topics", "Monkey"), "365-384"},
    {"elephant", QT_TRANSLATE_NOOP("Topics", "Elephant"), "101 385-386"},
    {"panda", QT_TRANSLATE_NOOP("Topics", "Panda"), "387-388"},
    {"whale", QT_TRANSLATE_NOOP("Topics", "Whale"), "147-149"},
    {"seal", QT_TRANSLATE_NOOP("Topics", "Seal"), "150"},
    {"penguin", QT_TRANSLATE_NOOP("Topics", "Penguin"), "145"},
    {"duck", QT_TRANSLATE_NOOP("Topics", "Duck"), "97-99"},
    {"swan", QT_TRANSLATE_NOOP("Topics", "Swan"), "100"},
    {"kangaroo", QT_TRANSLATE_NOOP("Topics", "Kangaroo"), "104"},
    {"koala", QT_TRANSLATE_NOOP("Topics", "Koala"), "105"},
    {"parrot", QT_TRANSLATE_NOOP("Topics", "Parrot"), "87-90"},
    {"owl", QT_TRANSLATE_NOOP("Topics", "Owl"), "24"},
    {"bird_of_prey", QT_TRANSLATE_NOOP("Topics", "Bird of prey"), "21-23"},
    {"flower", QT_TRANSLATE_NOOP("Topics", "Flower"), "984-986 723"},
    {"houseplant", QT_TRANSLATE_NOOP("Topics", "Houseplant"), "738 883"},
    {"fruit", QT_TRANSLATE_NOOP("Topics", "Fruit"), "948-957 989"},
    {"vegetable", QT_TRANSLATE_NOOP("Topics", "Vegetable"), "936-946 987 998"},
    {"mushroom", QT_TRANSLATE_NOOP("Topics", "Mushroom"), "947 991-997"},
    {"food", QT_TRANSLATE_NOOP("Topics", "Food"), "923-966 969 987 998 567 809 521 544 762"},
    {"bread", QT_TRANSLATE_NOOP("Topics", "Bread"), "930-932 961"},
    {"dessert", QT_TRANSLATE_NOOP("Topics", "Dessert"), "927-929 960"},
    {"pizza", QT_TRANSLATE_NOOP("Topics", "Pizza"), "963"},
    {"drink", QT_TRANSLATE_NOOP("Topics", "Drink"), "440-441 504 550 572 737 898 907 966-969 505 849 503 901"},
    {"coffee", QT_TRANSLATE_NOOP("Topics", "Coffee"), "504-505 550 967-968"},
    {"wine", QT_TRANSLATE_NOOP("Topics", "Wine"), "572 907 966"},
    {"mountain", QT_TRANSLATE_NOOP("Topics", "Mountain"), "970 972 979-980"},
    {"beach", QT_TRANSLATE_NOOP("Topics", "Beach"), "976-978"},
    {"coast", QT_TRANSLATE_NOOP("Topics", "Coast"), "972 976-978 460"},
    {"lake", QT_TRANSLATE_NOOP("Topics", "Lake"), "975"},
    {"volcano", QT_TRANSLATE_NOOP("Topics", "Volcano"), "980"},
    {"boat", QT_TRANSLATE_NOOP("Topics", "Boat"), "403 449 472 484 510 554 576 625 628 693 780 814 871 914 536"},
    {"harbor", QT_TRANSLATE_NOOP("Topics", "Harbor"), "536 718 449 460"},
    {"car", QT_TRANSLATE_NOOP("Topics", "Car"), "407 436 468 475 479 511 581 609 627 656 661 717 751 817 734"},
    {"truck", QT_TRANSLATE_NOOP("Topics", "Truck"), "555 569 675 717 864 867"},
    {"bus", QT_TRANSLATE_NOOP("Topics", "Bus"), "654 779 874"},
    {"train", QT_TRANSLATE_NOOP("Topics", "Train"), "466 547 565 705 820 829"},
    {"bicycle", QT_TRANSLATE_NOOP("Topics", "Bicycle"), "444 671"},
    {"motorcycle", QT_TRANSLATE_NOOP("Topics", "Motorcycle"), "665 670"},
    {"aircraft", QT_TRANSLATE_NOOP("Topics", "Aircraft"), "404 895 908"},
    {"rocket", QT_TRANSLATE_NOOP("Topics", "Rocket"), "657 744 812"},
    {"balloon", QT_TRANSLATE_NOOP("Topics", "Balloon"), "417 405"},
    {"parachute", QT_TRANSLATE_NOOP("Topics", "Parachute"), "701"},
    {"tractor", QT_TRANSLATE_NOOP("Topics", "Tractor"), "595 856 866 730"},
    {"building", QT_TRANSLATE_NOOP("Topics", "Building"),
     "425 442 449 483 497 500 538 580 663 668 698 727 832 853 858 873 915 660 743 498 437 884 624 682"},
    {"castle", QT_TRANSLATE_NOOP("Topics", "Castle"), "483 698"},
    {"church", QT_TRANSLATE_NOOP("Topics", "Church"), "442 497 663 406 884"},
    {"mosque", QT_TRANSLATE_NOOP("Topics", "Mosque"), "668"},
    {"lighthouse", QT_TRANSLATE_NOOP("Topics", "Lighthouse"), "437"},
    {"monument", QT_TRANSLATE_NOOP("Topics", "Monument"), "649 682 832 863 873"},
    {"bridge", QT_TRANSLATE_NOOP("Topics", "Bridge"), "821 839 888"},
    {"dam", QT_TRANSLATE_NOOP("Topics", "Dam"), "525"},
    {"fountain", QT_TRANSLATE_NOOP("Topics", "Fountain"), "562"},
    {"street", QT_TRANSLATE_NOOP("Topics", "Street"), "919-920 704 829 468 874"},
    {"sign", QT_TRANSLATE_NOOP("Topics", "Sign"), "919"},
    {"traffic_light", QT_TRANSLATE_NOOP("Topics", "Traffic light"), "920"},
    {"fence", QT_TRANSLATE_NOOP("Topics", "Fence"), "489 716 912"},
    {"stairs", QT_TRANSLATE_NOOP("Topics", "Stairs"), "421"},
    {"furniture", QT_TRANSLATE_NOOP("Topics", "Furniture"),
     "423 431 453 493 495 516 520 526 532 548 559 564 765 831 857 894 703"},
    {"bed", QT_TRANSLATE_NOOP("Topics", "Bed"), "564 750 721 520"},
    {"bathroom", QT_TRANSLATE_NOOP("Topics", "Bathroom"), "435 861 876 896 794 999"},
    {"kitchen", QT_TRANSLATE_NOOP("Topics", "Kitchen"),
     "499 505 534 544 550 567 651 659 729 760 766 813 827 859 909 618 910 923"},
    {"musical_instrument", QT_TRANSLATE_NOOP("Topics", "Musical instrument"),
     "401-402 420 432 486 494 513 541 546 558 566 577 579 593-594 641-642 683-684 687 699 776 822 875 881 889"},
    {"guitar", QT_TRANSLATE_NOOP("Topics", "Guitar"), "402 420 546"},
    {"drum", QT_TRANSLATE_NOOP("Topics", "Drum"), "541 822"},
    {"piano", QT_TRANSLATE_NOOP("Topics", "Piano"), "579 881"},
    {"concert", QT_TRANSLATE_NOOP("Topics", "Concert"), "819 650 818"},
    {"sport", QT_TRANSLATE_NOOP("Topics", "Sport"),
     "416 429-430 522 560 574 602 702 722 746-747 752 768 795 805 852 890 981 543 422 842"},
    {"ball", QT_TRANSLATE_NOOP("Topics", "Ball"), "429-430 522 574 722 768 805 852 890"},
    {"skiing", QT_TRANSLATE_NOOP("Topics", "Skiing"), "795"},
    {"baseball", QT_TRANSLATE_NOOP("Topics", "Baseball"), "429 981"},
    {"computer", QT_TRANSLATE_NOOP("Topics", "Computer"), "508 527 590 620 664 673 782 810"},
    {"electronics", QT_TRANSLATE_NOOP("Topics", "Electronics"),
     "482 485 487 508 527 590 592 605 613 620 632 662 664 673 742 745 754 761 782 851 848 713 688"},
    {"phone", QT_TRANSLATE_NOOP("Topics", "Phone"), "487 528 605"},
    {"camera", QT_TRANSLATE_NOOP("Topics", "Camera"), "732 759"},
    {"clock", QT_TRANSLATE_NOOP("Topics", "Clock"), "409 530-531 604 826 835 892"},
    {"tool", QT_TRANSLATE_NOOP("Topics", "Tool"),
     "477 473 491 499 512 587 596 623 740 783-784 792 813 731 571 677 695 845"},
    {"toy", QT_TRANSLATE_NOOP("Topics", "Toy"), "611 850 865 722 723"},
    {"book", QT_TRANSLATE_NOOP("Topics", "Book"), "454 624 917 921 446"},
    {"document", QT_TRANSLATE_NOOP("Topics", "Document"), "549 692 916-918 921-922 681"},
    {"bag", QT_TRANSLATE_NOOP("Topics", "Bag"), "414 748 636 728"},
    {"shoe", QT_TRANSLATE_NOOP("Topics", "Shoe"), "502 514 630 770 774 788"},
    {"hat", QT_TRANSLATE_NOOP("Topics", "Hat"), "515 808 439 452 793 518 667"},
    {"glasses", QT_TRANSLATE_NOOP("Topics", "Glasses"), "836-837"},
    {"wedding", QT_TRANSLATE_NOOP("Topics", "Wedding"), "982 578"},
    {"diving", QT_TRANSLATE_NOOP("Topics", "Diving"), "983 801"},
    {"snow", QT_TRANSLATE_NOOP("Topics", "Snow"), "537 795 802-803 250 249"},
    {"tent", QT_TRANSLATE_NOOP("Topics", "Tent"), "672"},
    {"christmas", QT_TRANSLATE_NOOP("Topics", "Christmas"), "496"},
    {"candle", QT_TRANSLATE_NOOP("Topics", "Candle"), "470"},
    {"umbrella", QT_TRANSLATE_NOOP("Topics", "Umbrella"), "879"},
    {"baby", QT_TRANSLATE_NOOP("Topics", "Baby"), "431 516 520 529 680"},
    {"farm", QT_TRANSLATE_NOOP("Topics", "Farm"), "425 595 866 984 987 958 912 856 730"},
    {"people", QT_TRANSLATE_NOOP("Topics", "People"), ""},
    {"water", QT_TRANSLATE_NOOP("Topics", "Water"), ""},
    {"underwater", QT_TRANSLATE_NOOP("Topics", "Underwater"), ""},
    {"sky", QT_TRANSLATE_NOOP("Topics", "Sky"), ""},
    {"vegetation", QT_TRANSLATE_NOOP("Topics", "Vegetation"), ""},
    {"sunset", QT_TRANSLATE_NOOP("Topics", "Sunset"), ""},
    {"night", QT_TRANSLATE_NOOP("Topics", "Night"), ""},
};

// Said of too many photos to be worth a word; other programs' topics may have them.
const QSet<QString> hidden{QStringLiteral("structure"),      QStringLiteral("material"),     QStringLiteral("textile"),
                           QStringLiteral("wood_processed"), QStringLiteral("wood_natural"), QStringLiteral("portal"),
                           QStringLiteral("conveyance"),     QStringLiteral("land")};

QList<int> numbersOf(const char *classes)
{
    QList<int> numbers;
    for (const QString &span : QString::fromLatin1(classes).split(u' ', Qt::SkipEmptyParts)) {
        const QStringList ends = span.split(u'-');
        for (int number = ends.first().toInt(); number <= ends.last().toInt(); ++number)
            numbers << number;
    }
    std::sort(numbers.begin(), numbers.end());
    numbers.erase(std::unique(numbers.begin(), numbers.end()), numbers.end());
    return numbers;
}
} // namespace

const QList<TopicTable::Topic> &TopicTable::ofClasses()
{
    static const QList<Topic> topics = [] {
        QList<Topic> topics;
        for (const Row &row : rows) {
            if (*row.classes)
                topics.append({QString::fromLatin1(row.id), numbersOf(row.classes)});
        }
        return topics;
    }();
    return topics;
}

QString TopicTable::title(const QString &id)
{
    for (const Row &row : rows) {
        if (id == QLatin1StringView(row.id))
            return QCoreApplication::translate("Topics", row.title);
    }
    return Words::capitalized(QString(id).replace(u'_', u' '));
}

bool TopicTable::isHidden(const QString &id)
{
    return hidden.contains(id);
}
