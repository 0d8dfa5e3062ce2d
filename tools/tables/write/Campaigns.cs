/*
 * Builds the rows of the campaign's six tables, and the texts they name, from three text files and
 * the lists below. Write runs WriteChapter over the chapters twice, by day and by night, then
 * WriteBoss over the bosses; these fill the static lists of levels, bosses, drops and stories. The
 * tables go out after that, so the filling has to stay ahead of the Output.Table calls. Rows refer
 * to each other by ids computed from chapter, map and place, so a formula changed in one spot must
 * be changed wherever that id is built. The lists are not emptied: a second Write would double
 * their rows.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>
/// The campaign: twelve chapters of three maps with four levels each, their harder twins, and the chapters of the bosses.
/// A map's id is its chapter's and three digits, a level's is its map's and three more; a story's id is its group's and three digits.
/// </summary>
public static class Campaigns
{
    /// <summary>
    /// These go out as TYPE of a chapter's row. HiddenBoss also sets PROBABILITY there, and
    /// AllianceBoss picks the dragon's slot, names, might and finds.
    /// </summary>
    const int Normal = 1, HiddenBoss = 2, EventBoss = 3, AllianceBoss = 4, SourceBoss = 5, Elite = 6;
    /// <summary>
    /// EliteFrom is added to a chapter's id for its twin, 101 to 601, and id &gt; EliteFrom tells
    /// the twins apart. The boss chapter 501 would pass that test too, but WriteBoss does not make
    /// it. With FirstMap the maps of chapter 101 are 101100, 101101 and 101102.
    /// </summary>
    const int Maps = 3, LevelsOfMap = 4, FirstMap = 100, EliteFrom = 500;
    /// <summary>Where the way down to the dragon is.</summary>
    const int Entrance = 401;
    const string File = "campaign-names";

    /// <summary>
    /// Boss must be spelled like the holder of the chapter's last level, or WriteChapter throws.
    /// </summary>
    sealed record Chapter(int Number, string Name, string Boss, string Portrait, string Opening, string Victory)
    {
        /// <summary>
        /// Write takes this id less one as the parent chapter, so the numbers must run on without a
        /// gap.
        /// </summary>
        public int Id => 100 + Number;
    }

    /// <summary>Who holds a place, his portrait, and a line about him.</summary>
    sealed record Holder(string Name, string Portrait, string About);

    /// <summary>
    /// One line for each level in the order of play, found by step: twelve lines a chapter, the
    /// same ones by day and by night.
    /// </summary>
    static readonly Holder[] holders = [.. Output.Lines("campaign-levels.txt").Select(line => line.Split(" | ")).Select(part => new Holder(part[0], part[1], part[2]))];
    /// <summary>What the book tells of each chapter: when it is seen first, and when the mist goes from its last map.</summary>
    static readonly string[][] tales = [.. Output.Lines("campaign-tales.txt").Select(line => line.Split(" | "))];

    /// <summary>
    /// The number is the line's position, so moving a line in campaign.txt changes that chapter's
    /// ids, might and tale.
    /// </summary>
    static readonly Chapter[] chapters = [.. Output.Lines("campaign.txt").Select((line, i) => (Part: line.Split(" | "), Number: i + 1))
        .Select(it => new Chapter(it.Number, it.Part[0], it.Part[1], it.Part[2], it.Part[3], it.Part[4]))];

    public static int Chapters => chapters.Length;
    /// <summary>
    /// Takes the number, from 1 on, not the id; 0 or a number past Chapters throws.
    /// </summary>
    public static string NameOf(int chapter) => chapters[chapter - 1].Name;

    /// <summary>Bosses that are not the end of a chapter: kind, chapter, name, portrait, stars that bring them out, levels.</summary>
    static readonly (int Kind, int Chapter, string Name, string Portrait, int Stars, int Levels)[] bosses =
    [
        (HiddenBoss, 201, "The Marsh Witch", "Witch", 12, 3), (HiddenBoss, 202, "Old Greyback", "Wolf", 40, 3), (HiddenBoss, 203, "The Drowned Admiral", "Skull", 90, 3),
        (HiddenBoss, 204, "The Nameless King", "King", 160, 3), (EventBoss, 301, "The Harvest Giant", "Giant", 0, 5), (SourceBoss, 501, "The Carmot Golem", "Golem", 0, 5),
        (AllianceBoss, 401, "The Dragon Below", "Dragon", 0, 15),
    ];

    /// <summary>How they are called from level to level.</summary>
    static readonly string[] moods = ["{0}", "{0}, Angry", "{0}, Furious", "{0}, Unbound", "{0}, at Last"];
    /// <summary>
    /// Read by n - 1 for each level of the AllianceBoss, so his Levels may not exceed this list;
    /// moods binds the other bosses in the same way.
    /// </summary>
    static readonly string[] heads =
    [
        "The Sleeping Head", "The Blind Head", "The Hungry Head", "The Old Head", "The Head with the Crown",
        "The Singing Head", "The Frost Head", "The Smoke Head", "The Laughing Head", "The Head of Iron",
        "The Twin Heads", "The Head of Embers", "The Silent Head", "The First Head", "The Dragon Below",
    ];

    /// <summary>
    /// Right after AddBoss or levels.Add, the entry [^1] of bossRows or levels is the row of the
    /// level in hand; WriteChapter and WriteBoss rely on that to complete it.
    /// </summary>
    static readonly List<DataTable.PveStory> stories = [];
    static readonly List<DataTable.PveBoss> bossRows = [];
    static readonly List<DataTable.PveDrop> drops = [];
    static readonly List<DataTable.PveLevel> levels = [];
    /// <summary>How many levels of monsters have their finds already.</summary>
    static int monsters;

    public static void Write()
    {
        foreach (var chapter in chapters) WriteChapter(chapter, chapter.Id, 1);
        foreach (var chapter in chapters) WriteChapter(chapter, chapter.Id + EliteFrom, 3);
        foreach (var boss in bosses) WriteBoss(boss);
        // Chapter 3 has parent 102 and asks for 24 stars; its twin 603 has parent 103, slot 63 and
        // asks for none. Bosses get slots by their place in the list, from 101 on, but the dragon
        // gets Entrance.
        Output.Table("PveChapter", chapters.Select(chapter => Row(chapter.Id, Normal, chapter.Number, chapter.Number == 1 ? 0 : chapter.Id - 1, (chapter.Number - 1) * 12))
            .Concat(chapters.Select(chapter => Row(chapter.Id + EliteFrom, Elite, 60 + chapter.Number, chapter.Id, 0)))
            .Concat(bosses.Select((boss, i) => Row(boss.Chapter, boss.Kind, boss.Kind == AllianceBoss ? Entrance : 101 + i, 0, boss.Stars))));
        // The maps of a chapter form a chain and ask for 0, 8 and 16 stars. For chapter 101, map /
        // 2 gives the first map story group 1013 and the last one 1014, the groups under which
        // WriteChapter stores the tale; the middle map and the twins get 0.
        Output.Table("PveMap",
            chapters.SelectMany(chapter => new[] { chapter.Id, chapter.Id + EliteFrom }).Order().SelectMany(id => Enumerable.Range(0, Maps).Select(map => new DataTable.PveMap
        {
            ID = id * 1000 + FirstMap + map, NAME = $"Campaign.Chapter_{id}",
            DESCRIPTION = $"Campaign.Chapter_{id}", PARENT_MAP_ID = map == 0 ? 0 : id * 1000 + FirstMap + map - 1,
            UNLOCK_STAR = map * 8,
            STORY_ID = id > EliteFrom || map == 1 ? 0 : id * 10 + 3 + map / 2,
        })));
        Output.Table("PveLevel", levels);
        Output.Table("PveBoss", bossRows);
        Output.Table("PveDrop", drops);
        Output.Table("PveStory", stories);
    }

    /// <summary>
    /// Writes twelve levels, each the child of the one before, even across maps; the first has
    /// parent 0. Hardness scales energy and rewards, while might and finds have their own figures
    /// for day and night.
    /// </summary>
    static void WriteChapter(Chapter chapter, int id, int hardness)
    {
        var elite = id > EliteFrom;
        Output.Text(File, $"Campaign.Chapter_{id}", elite ? chapter.Name + " by Night" : chapter.Name);
        var last = 0;
        for (var n = 0; n < Maps * LevelsOfMap; n++)
        {
            // n = 5 of chapter 101 gives map 101101 and level 101101002.
            var level = (id * 1000 + FirstMap + n / LevelsOfMap) * 1000 + n % LevelsOfMap + 1;
            // Counts levels through the whole campaign from 1, so chapter 2 begins at step 13. It
            // uses Number and not id, which gives a twin the same steps.
            var step = (chapter.Number - 1) * Maps * LevelsOfMap + n + 1;
            var ends = n == Maps * LevelsOfMap - 1;
            var holder = holders[step - 1];
            // A line too many or too few in campaign-levels.txt shifts the holders after it. The
            // last place is the one whose holder the chapter itself names, so the shift shows
            // here.
            if (ends && holder.Name != chapter.Boss) throw new InvalidDataException($"{chapter.Boss} does not hold the last place of {chapter.Name}.");
            Tell(level, $"{chapter.Name} {n + 1}", holder.Name, holder.About);
            // AddBoss and AddDrop store their rows while this one is built and give back the
            // level's id, so BOSS_ID and DROP_ID equal ID.
            levels.Add(Level(level, last, step, hardness, elite ? 5 : 0, AddBoss(level, holder.Portrait, step, hardness, elite ? Balance.CampaignMightByNight[step] : Balance.CampaignMight[step]),
                AddDrop(level, elite ? CampaignFinds.ByNight(step) : CampaignFinds.ByDay(step))));
            // Group 1011 opens chapter 101 and 1012 closes it. Story also writes the rows, so
            // calling it just by day keeps the groups from being written twice.
            levels[^1].START_STORY_ID = n == 0 && !elite ? Story(chapter.Id * 10 + 1, chapter.Portrait, chapter.Boss, chapter.Opening) : 0;
            levels[^1].SUCCESS_STORY_ID = ends && !elite ? Story(chapter.Id * 10 + 2, chapter.Portrait, chapter.Boss, chapter.Victory) : 0;
            levels[^1].UNLOCK_HERO_ID = ends && !elite ? Heroes.OfChapter(chapter.Number) : 0;
            last = level;
        }
        if (elite) return;
        // The tale's groups follow the two above, from 1013 on for chapter 101.
        var tale = tales[chapter.Number - 1];
        for (var i = 0; i < tale.Length; i++) Story(chapter.Id * 10 + 3 + i, "Book", "", tale[i]);
    }

    /// <summary>A place's name, who holds it, and a line about him.</summary>
    static void Tell(int level, string name, string boss, string about)
    {
        Output.Text(File, "Campaign.Level_" + level, name);
        Output.Text(File, "Campaign.Boss_" + level, boss);
        Output.Text(File, "Campaign.About_" + level, about);
    }

    static void WriteBoss((int Kind, int Chapter, string Name, string Portrait, int Stars, int Levels) boss)
    {
        Output.Text(File, "Campaign.Chapter_" + boss.Chapter, boss.Name);
        var last = 0;
        for (var n = 1; n <= boss.Levels; n++)
        {
            var level = (boss.Chapter * 1000 + FirstMap) * 1000 + n;
            // Sets a boss on the campaign's scale of steps: the first one, with 12 stars, gets 22,
            // 28 and 34; the dragon, with none, 16 to 100.
            var step = 10 + boss.Stars / 2 + n * 6;
            Tell(level, boss.Name, boss.Kind == AllianceBoss ? heads[n - 1] : string.Format(CultureInfo.InvariantCulture, moods[n - 1], boss.Name), About(boss.Chapter));
            // Energy and rewards go by hardness 2, the boss's background by 3. monsters++ numbers
            // the levels for OfMonster on from one boss to the next; the dragon's levels do not
            // advance it.
            levels.Add(Level(level, last, step, 2, 0, AddBoss(level, boss.Portrait, step, 3, (boss.Kind == AllianceBoss ? 20 : 4) * Balance.CampaignMight[step]),
                AddDrop(level, boss.Kind == AllianceBoss ? CampaignFinds.OfDragon(n) : CampaignFinds.OfMonster(monsters++, step))));
            // Overwrites what AddBoss has just set for this level, so it has to come before the
            // next AddBoss.
            if (boss.Kind == AllianceBoss)
                (bossRows[^1].ATTACK_NUM, bossRows[^1].DISPPEAR_TIME, bossRows[^1].RECOVER_TIME, bossRows[^1].LEVEL_BOSS_ICON) = (40, 1800, 0, "bigpotrait_Dragon" + n);
            last = level;
        }
    }

    /// <summary>
    /// A chapter without an arm gets the dragon's line, so a new boss needs his own.
    /// </summary>
    static string About(int chapter) => chapter switch
    {
        201 => "Her hut stands wherever the mist is thickest, and the mist follows her about.",
        202 => "The father of all the wolves of the pass. He comes down when the stars are many.",
        203 => "He has sworn to sail home. Nobody has told him that home is under water, too.",
        204 => "His name was cut from all the stones. He is looking for somebody who knows it.",
        301 => "He comes with the harvest, eats it, and is very thankful.",
        501 => "It sleeps itself whole and rises again, as long as there is carmot in the ground.",
        _ => "Below the old road it has many heads, and each of them has had a bad dream.",
    };

    static DataTable.PveChapter Row(int id, int kind, int slot, int parent, int stars) => new()
    {
        ID = id, TYPE = kind, NAME = $"Campaign.Chapter_{id}", ICON = $"chapter_{id}", SLOT_ID = slot, PARENT_CHAPTER_ID = parent, ENABLED = 1, UNLOCK_STAR = stars,
        EXPIRE_TIME = new DateTime(2099, 12, 31), ACTIVE_DURATION = 7200, PROBABILITY = kind == HiddenBoss ? 20 : 0,
    };

    /// <summary>
    /// Step 1 marches 14, step 144 marches 586. Stone and ore bring half of what food does, gold a
    /// twentieth, before rounding.
    /// </summary>
    static DataTable.PveLevel Level(int id, int parent, int step, int hardness, int perDay, int boss, int drop) => new()
    {
        ID = id,
        NAME = "Campaign.Level_" + id,
        ICON = "level_" + Math.Min(3, hardness),
        DESCRIPTION = "Campaign.About_" + id,
        PARENT_LEVEL_ID = parent,
        MARCH_TIME = Math.Min(600, 10 + 4 * step),
        ENERGY = 5 + hardness,
        THREE_STAR_SCORE = 10_000,
        BOSS_ID = boss,
        REWARD_FOOD = Balance.CampaignReward.At(step, hardness),
        REWARD_WOOD = Balance.CampaignReward.At(step, hardness),
        REWARD_STONE = Balance.CampaignReward.At(step, .5 * hardness),
        REWARD_ORE = Balance.CampaignReward.At(step, .5 * hardness),
        REWARD_GOLD = Balance.CampaignReward.At(step, .05 * hardness),
        DROP_ID = drop,
        DAILY_COMBAT_LIMIT = perDay,
    };

    /// <summary>A boss for one level, with the level's own id; its troops grow in number and tier.</summary>
    static int AddBoss(int level, string portrait, int step, int hardness, double might)
    {
        // Troop id stands at id - 1. Ids outside the army stay 0 but keep their place in UINT,
        // which is read by position.
        var counts = new int[Troops.Names.Max(troop => troop.Id)];
        // Tier 1 lasts to step 23, tier 2 begins at 24, and tier 6 holds from 120 on.
        var tier = Math.Min(6, 1 + step / 24);
        // Half as many of the new tier as of the one below.
        var army = Troops.Names.Where(troop => troop.Tier == tier || troop.Tier == tier - 1).Select(troop => (troop.Id, troop.Tier, Share: troop.Tier == tier ? .5 : 1)).ToList();
        // The number for a full share, chosen so that the army adds up to the might asked for.
        // With a sum of 50 and a might of 1,000 it is 20: 20 of each troop of the lower tier, 10
        // of each of the new one. Rounding and the minimum of 1 shift the total a little.
        var each = might / army.Sum(troop => troop.Share * Balance.TroopMight[troop.Tier]);
        foreach (var (id, _, share) in army) counts[id - 1] = Math.Max(1, Curve.Round(share * each));
        bossRows.Add(new()
        {
            ID = level, NAME = "Campaign.Boss_" + level, LEVEL_BOSS_ICON = "bigpotrait_" + portrait,
            HIDDEN_BOSS_ICON = "potrait_" + portrait, BOSS_BG = "bossinfo-land" + Math.Min(3, hardness),
            LEVEL = step, RECOVER_TIME = 3600, UINT = string.Join('*', counts), CAN_VIEW_EQUIP = 0, EQUIP = "0", DISPPEAR_TIME = 7200, ATTACK_NUM = 10,
        });
        return level;
    }

    static int AddDrop(int level, IEnumerable<int> finds)
    {
        // Each find drops once, and doubles are dropped: 3, 5, 3 becomes "3_1*5_1".
        drops.Add(new() { ID = level, DROP_ITEM = string.Join('*', finds.Distinct().Select(item => $"{item}_1")), PARAM = "0" });
        return level;
    }

    /// <summary>Writes a story, one line after another; lines of the ruler begin with a ">". Gives its group, by which levels and maps name it.</summary>
    static int Story(int group, string portrait, string speaker, string text)
    {
        // Without a speaker no such text exists, so the rows below carry "0" instead of its key.
        if (speaker != "") Output.Text(File, $"Campaign.Speaker_{group}", speaker);
        var lines = text.Split(" / ");
        for (var i = 0; i < lines.Length; i++)
        {
            var own = lines[i].StartsWith('>');
            // The second line of group 1011 is 1011002; a thousandth line would run into the next
            // group's range.
            var id = group * 1000 + i + 1;
            Output.Text(File, "Campaign.Story_" + id, lines[i].TrimStart('>', ' '));
            stories.Add(new()
            {
                ID = id, ICON = own ? "0" : "potrait_" + portrait, NAME = own ? "Campaign.You" : speaker == "" ? "0" : $"Campaign.Speaker_{group}",
                POSITION = own ? 1 : 0, CONTENT = "Campaign.Story_" + id,
            });
        }
        return group;
    }
}
