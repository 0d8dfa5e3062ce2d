/*
 * Reads the heroes from heroes.txt and writes their tables, texts and items. Write is the entry:
 * it makes the basic, level and awakening rows itself, hands the heroes to HeroSkills for skills
 * and fates, and then lets Skins, Gifts and DestinyFlame add theirs. The static list of heroes is
 * shared by all of it, and its order matters, because chapters, portraits and skin items find a
 * hero by position. A hero's id carries his rank, which scales his costs and strength.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>The heroes: how they grow, what feeds them, how they look.</summary>
public static class Heroes
{
    /// <summary>
    /// HeroSkills.Level charges these for skill levels, and Gifts adds the items themselves.
    /// </summary>
    public const int Scroll = 6021, GreatScroll = 6022;
    const int BronzeCrest = 6031, SilverCrest = 6032, GoldenCrest = 6033, Flame = 6041, Ember = 6042, Oil = 6043;
    /// <summary>Who comes with the hero house.</summary>
    const int FirstOfAll = 101;
    const int TopLevel = 80, TopAwake = 30, FirstSkin = 47001;
    const string File = "hero-names";

    /// <summary>
    /// The level caps, one for each elevation. Basic has lists of four that run parallel to it, and
    /// so has the array elevated in Gifts, so a fifth cap needs a fifth entry in each.
    /// </summary>
    static readonly int[] elevations = [20, 40, 60, TopLevel];
    /// <summary>
    /// Parallel to the names in Gifts. The place of a value is the last digit of the gift's id.
    /// </summary>
    static readonly int[] renown = [50, 100, 500, 1_000, 5_000, 20_000];

    sealed record Hero(int Id, string Name, int Effect, int Companion, string Legend)
    {
        /// <summary>
        /// Whole division: 101 is of rank 1, 305 of rank 3. HeroLevel has rows for ranks 1 to 3
        /// only.
        /// </summary>
        public int Rank => Id / 100;
    }

    /// <summary>
    /// Five parts to a line: id, name, effect, companion, legend. A missing part or a bad number
    /// throws here, before anything of this class can be used. A hero inserted in the middle moves
    /// all behind him to other chapters and portraits.
    /// </summary>
    static readonly Hero[] heroes = [.. Output.Lines("heroes.txt").Select(line => line.Split(" | "))
        .Select(part => new Hero(Number(part[0]), part[1], Number(part[2]), Number(part[3]), part[4]))];

    /// <summary>
    /// Indexes past the end begin again at the first hero; they must not be negative.
    /// </summary>
    public static string Portrait(int index) => "hero_" + heroes[index % heroes.Length].Id;
    public static int Id(int index) => heroes[index % heroes.Length].Id;

    /// <summary>Who joins the ruler when he has won a chapter of the campaign: each second squire, whom gifts don't win, and then the captains.</summary>
    public static int OfChapter(int chapter) => Id(chapter <= 4 ? chapter * 2 - 1 : chapter + 3);

    /// <summary>What only one hero wants.</summary>
    public static int Keepsake(int index) => 30000 + Id(index) * 10 + 4;

    /// <summary>The second next of his rank. With his companion the three fill a city's rooms.</summary>
    static int Friend(Hero hero)
    {
        // Counts round within the rank: of ten heroes the ninth has the first as his friend. A
        // rank needs at least three heroes, or one would be his own friend.
        var rank = heroes.Where(other => other.Rank == hero.Rank).ToList();
        return rank[(rank.IndexOf(hero) + 2) % rank.Count].Id;
    }

    public static void Write()
    {
        Output.Table("HeroBasic", heroes.Select(Basic));
        Output.Table<DataTable.HeroCommon>("HeroCommon",
        [
            new()
            {
                // RENOWN_VALUE_ comes from the array that also makes the gifts. The three awakened
                // values are typed here and again in Gifts, so change both together.
                ID = 1, PLAYER_LEVEL = 3, USE_EQUIP = 1, HERO_HOUSE_SLOTS = 3, FIRST_HERO_ID = FirstOfAll, FIRST_SUMMON_HERO_ID = 103, UNLOCK_SLOT_ = "3*10*25",
                RENOWN_VALUE_ = string.Join('*', renown), EXPLORE_OFFSET = 3,
                EXPLORE_FIRE = "2.4_4.4_6.4_8.4_10.4_12.4", PVE_HERO = "0", EVENT_HERO = "0",
                AWAKE_RENOWN_VALUE_ = "1000*5000*20000",
            },
        ]);
        // HERO_ID holds a rank here, not a hero's id: heroes of one rank grow alike, and 3 ranks
        // with 80 levels make 240 rows. Life is 1.4 times the base strength at rank 1 and 2.2
        // times at rank 3; fractions are cut off.
        Output.Table("HeroLevel", Enumerable.Range(1, 3).SelectMany(rank => Enumerable.Range(1, TopLevel).Select(level => new DataTable.HeroLevel
        {
            HERO_ID = rank,
            RENOWN_LEVEL = level,
            RENOWN = Balance.HeroRenown.At(level, rank),
            LIFE = (int)(Balance.HeroStrength[level] * (1 + .4 * rank)),
            ATTACK = (int)(Balance.HeroStrength[level] * (.8 + .4 * rank)),
            TROOP_NUM = (int)(Balance.HeroStrength[level] * (.5 + .4 * rank)),
        })));
        // Strength grows evenly, the renown by 18% a level: 5,900 at level 1 and about 717,000 at
        // level 30, before rounding.
        Output.Table("HeroAwakeLevel", Enumerable.Range(1, TopAwake).Select(level => new DataTable.HeroAwakeLevel
        {
            AWAKERENOWNLEVEL = level, ATTACK = 20 + level * 10, LIFE = 25 + level * 12, WISE = 15 + level * 8, AWAKERENOWN = Curve.Round(5_000 * Math.Pow(1.18, level)),
        }));
        // Hero is private to this class, so HeroSkills gets plain tuples, with the friend already
        // worked out.
        HeroSkills.Write(heroes.Select(hero => (hero.Id, hero.Effect, hero.Companion, Friend(hero))));
        Skins();
        Gifts();
        DestinyFlame();
        foreach (var hero in heroes)
        {
            Output.Text(File, "HeroName.h" + hero.Id, hero.Name);
            Output.Text(File, "HeroLegend.h" + hero.Id, hero.Legend);
            Output.Text(File, "HeroUnlock.h" + hero.Id, Joins(hero));
            // Each rank has 20 ids: 101 becomes 20501, 201 becomes 20521, 301 becomes 20541. The
            // last two digits of a hero's id must therefore stay within 1 to 20, or two summons
            // would share an id.
            Items.Add(20500 + hero.Id % 100 + (hero.Rank - 1) * 20, Items.Hero, 100 * hero.Rank * hero.Rank, "Summons of " + hero.Name, hero.Name + " joins your heroes.");
        }
    }

    /// <summary>
    /// Looks for the chapter that brings this hero. Chapters count from 1, so the 0 from
    /// FirstOrDefault means none does, and the other cases decide. Chapter 2 brings the hero at
    /// index 3, the fourth line of the file.
    /// </summary>
    static string Joins(Hero hero) => Enumerable.Range(1, Campaigns.Chapters).FirstOrDefault(chapter => OfChapter(chapter) == hero.Id) switch
    {
        > 0 and var chapter => $"Joins you after the last battle of {Campaigns.NameOf(chapter)}" + (hero.Rank == 1 ? "." : ", or for a summons."),
        _ when hero.Id == FirstOfAll => "Has lived in the hero house from the first day.",
        _ => hero.Rank == 1 ? "Gifts win this friend." : "Joins you for a summons.",
    };

    /// <summary>
    /// Lists parted by * have one place for each elevation, which is why NEWSKILLIDS ends in three
    /// empty places: only the first elevation teaches a skill. REQUIREMENTS has four places too,
    /// the middle two of two crests each: rank 2 pays 10 bronze, then 20 bronze and 10 silver, then
    /// 20 silver and 10 golden, then 10 golden... the last place asks for 40 golden.
    /// </summary>
    static DataTable.HeroBasic Basic(Hero hero) => new()
    {
        ID = hero.Id,
        ICON = $"hero_{hero.Id}_small",
        HEAD_ICON = $"hero_{hero.Id}",
        HEADBACKGROUND_ICON = $"hero_back_{hero.Rank}",
        NAME = "HeroName.h" + hero.Id,
        LEGEND = "HeroLegend.h" + hero.Id,
        TROOP_TYPE = $"1_{HeroSkills.Courage}_1*2_0_0*3_0_1",
        RENOWN_REQUIRED = 500 * hero.Rank,
        EQUIP = "0",
        SKILL = $"{hero.Id}01_{hero.Id}02_{hero.Id}03",
        FATE = $"{hero.Id}51_{hero.Id}52",
        UNLOCK_DESCRIPTION = "HeroUnlock.h" + hero.Id,
        EXPLORE_SLEEP_MAX_TIME = 7200,
        EXPLORE_SLEEP_MIN_TIME = 3600,
        EXPLORE_HP = 3,
        EXPLORE_TIMES = 3,
        SUMMON_CD_TIME = 86400,
        MARCH_SLEEP_TIME = 1800,
        DEFEND_SLEEP_TIME = 1800,
        ELEVATELEVEL = string.Join('*', elevations),
        REQUIREMENTS =
            $"{BronzeCrest}_{5 * hero.Rank}*{BronzeCrest}_{10 * hero.Rank}:{SilverCrest}_{5 * hero.Rank}*{SilverCrest}_{10 * hero.Rank}:{GoldenCrest}_{5 * hero.Rank}*{GoldenCrest}_{20 * hero.Rank}",
        NEWSKILLIDS = $"{hero.Id}04***",
        NEWFATEIDS = "***",
        MAXSKILLLEVELS = $"4*6*8*{HeroSkills.TopLevel}",
        AWAKELV = TopLevel,
        WAWKEITEM = $"{Flame}_{5 + 15 * hero.Rank};{GoldenCrest}_{10 * hero.Rank}",
        CRIT = 300 + 100 * hero.Rank,
        CRITDMG = 10_000 + 2_000 * hero.Rank,
        AWAKEMIGHT = 5_000 * hero.Rank,
    };

    /// <summary>Every captain and legend has a feast dress.</summary>
    static void Skins()
    {
        // The place in this list sets the id of the skin's item, so a new captain in the middle
        // shifts the ids of all dresses after his.
        var dressed = heroes.Where(hero => hero.Rank > 1).ToList();
        // A dress repeats the hero's own effect with the factors of skill level 3, twice the base
        // of level 1. Its item is added while the row is made, so the rows should be gone through
        // just once.
        Output.Table("HeroSkin", dressed.Select((hero, i) => new DataTable.HeroSkin
        {
            SKIN_ID = hero.Id * 10 + 1,
            HERO_ID = hero.Id,
            SKIN_STRING = "HeroSkin.Name_" + hero.Id,
            SKIN_IMG = $"hero_{hero.Id}_feast",
            SKIN_SKILL_STRING = "HeroSkin.Skill",
            SKIN_SKILL_DESC_STRING = "HeroSkill.Desc_" + hero.Effect,
            SKILL_EFFECT = $"{hero.Effect}",
            SKILL_VALUE = HeroSkills.Values(hero.Effect, 3),
            ITEM = Items.Add(FirstSkin + i, Items.Skin, 500, $"Feast Dress of {hero.Name}", $"{hero.Name} dresses for the feast."),
            SKIN_IMG_NUM = 1,
            SKIN_HEAD_IMG = $"hero_{hero.Id}_feast",
        }));
        foreach (var hero in dressed) Output.Text(File, "HeroSkin.Name_" + hero.Id, $"{hero.Name} at the Feast");
    }

    /// <summary>What heroes are given: the last digit of a gift tells its renown, the three before it the hero, 100 for any.</summary>
    static void Gifts()
    {
        // Needs a name for each entry of renown, since the loop runs over that array.
        string[] names = ["Wildflowers", "Sweet Wine", "Silver Comb", "Fine Saddle", "Royal Letter", "Crown Jewel"];
        for (var i = 0; i < renown.Length; i++)
            Items.Add(31000 + i, Items.Hero, renown[i] / 20 + 1, names[i], $"Any hero who is not awakened gains {renown[i]:N0} renown.");
        (string Name, int Renown)[] awake = [("Glowing Ash", 1_000), ("Living Spark", 5_000), ("Heart of Fire", 20_000)];
        // Ids go on right after the six common gifts, 31006 to 31008, and must stay within the
        // third range below.
        for (var i = 0; i < awake.Length; i++) Items.Add(31006 + i, Items.Hero, awake[i].Renown / 20 + 1, awake[i].Name, $"An awakened hero gains {awake[i].Renown:N0} renown.");
        // Hero 101 gets item 31014. The last digit 4 stands for renown[4], so the text and the id
        // agree on 5,000.
        foreach (var hero in heroes) Items.Add(Keepsake(Array.IndexOf(heroes, hero)), Items.Hero, 0, $"Keepsake of {hero.Name}", $"{hero.Name} gains {renown[4]:N0} renown, if not awakened yet.");
        // The ranges must not overlap. Keepsakes fill the second, which holds heroes 101 to 399.
        Output.Table<DataTable.HeroRenownItem>("HeroRenownItem",
            [new() { ID = 1, MIN_ITEM_ID = 31000, MAX_ITEM_ID = 31005 },
                new() { ID = 2, MIN_ITEM_ID = 31010, MAX_ITEM_ID = 33999 },
                new() { ID = 3, MIN_ITEM_ID = 31006, MAX_ITEM_ID = 31008 }]);

        string[] elevated = ["", " elevated once", " elevated twice", " elevated three times"];
        // Each cap gives a lesson, 34001 onwards, and a book, 34011 onwards. They are made in
        // pairs, so sorting is needed to bring the rows into the order of their ids.
        Output.Table("HeroLevelUpItems", elevations.SelectMany((level, i) => new DataTable.HeroLevelUpItems[]
        {
            new() { itemId = Items.Add(34001 + i, Items.Hero, 50 * (i + 1), $"Lesson {i + 1}",
                $"A hero{elevated[i]} gains a level, up to {level}."), itemType = 2, levelLimit = level },
            new() { itemId = Items.Add(34011 + i, Items.Hero, 0, $"Book of Lessons {i + 1}", $"A hero{elevated[i]} rises to level {level} at once."), itemType = 1, levelLimit = level },
        }).OrderBy(row => row.itemId));

        // The ids below are those that Basic, DestinyFlame and HeroSkills.Level write as costs.
        Items.Add(Scroll, Items.Hero, 20, "Skill Scroll", "Heroes learn from it.");
        Items.Add(GreatScroll, Items.Hero, 60, "Great Skill Scroll", "Heroes learn deep secrets from it.");
        Items.Add(BronzeCrest, Items.Hero, 15, "Bronze Crest", "Heroes need it to grow beyond their limits.");
        Items.Add(SilverCrest, Items.Hero, 40, "Silver Crest", "Heroes need it to grow beyond their limits.");
        Items.Add(GoldenCrest, Items.Hero, 100, "Golden Crest", "Heroes need it to grow beyond their limits.");
        Items.Add(Flame, Items.Hero, 150, "Flame of Awakening", "Wakes what sleeps in a hero.");
        Items.Add(Ember, Items.Hero, 50, "Ember of Destiny", "Lights the flame of destiny.");
        Items.Add(Oil, Items.Hero, 25, "Oil of Destiny", "Draws the skills of a hero's flame of destiny anew.");
    }

    static void DestinyFlame()
    {
        (int Type, string Name, bool Ratio, int Worth)[] kinds =
        [
            (1, "attack", true, 200), (2, "health", true, 200), (3, "troop limit", false, 1_000), (4, "load", true, 200), (5, "speed", true, 100),
            (6, "attack taken from the enemy", true, 200), (7, "health taken from the enemy", true, 200), (8, "critical chance", true, 100), (9, "critical damage", true, 300),
        ];
        const int steps = 3;
        // An id is the type and the step: type 3 at step 2 is 302, worth 2,000. The table below
        // builds the same ids.
        Output.Table("HeroDestinyFlameBuff", kinds.SelectMany(kind => Enumerable.Range(1, steps).Select(step => new DataTable.HeroDestinyFlameBuff
        {
            BUFFID = kind.Type * 100 + step, BUFFTYPE = kind.Type, BUFFVAL = kind.Worth * step, BUFFVALTYPE = kind.Ratio ? "2" : "1", KEY = "DestinyFlame.Buff_" + kind.Type,
        })));
        // Positions three apart offer the same kinds: 1 and 4 have types 1, 4 and 7. Each kind
        // comes in three steps, and the number behind the id falls as the step rises: 40, 20 and,
        // cut to a whole number, 13.
        Output.Table("HeroDestinyFlame", Enumerable.Range(1, 6).Select(position => new DataTable.HeroDestinyFlame
        {
            POSITION = position,
            REQUIREMENT = $"{Ember}_{position * 2}",
            AWAKELEVEL = TopAwake / 6,
            BUFF = string.Join(';', kinds
                .Where(kind => kind.Type % 3 == position % 3)
                .SelectMany(kind => Enumerable.Range(1, steps).Select(step => $"{kind.Type * 100 + step}_{40 / step}"))),
            BUFFNUMBER = "1_60;2_30;3_10",
            REFRESH = $"{Oil}_{position}",
            EXREFRESH = $"{Oil}_{position * 2}",
            MIGHT = position * 2_000,
            KEY = "DestinyFlame.Position_" + position,
        }));
        // The {0} stays in the text as a placeholder, because these strings are not interpolated.
        // Only ratios get a percent sign.
        foreach (var kind in kinds) Output.Text(File, "DestinyFlame.Buff_" + kind.Type, char.ToUpperInvariant(kind.Name[0]) + kind.Name[1..] + (kind.Ratio ? " +{0}%" : " +{0}"));
        // One name for each of the six positions, whose keys count from 1.
        string[] places = ["Spark", "Kindling", "Hearth", "Torch", "Beacon", "Sun"];
        for (var i = 0; i < places.Length; i++) Output.Text(File, "DestinyFlame.Position_" + (i + 1), places[i]);
    }

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
