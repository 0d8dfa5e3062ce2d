/*
 * Turns a list of building kinds into the building table and the texts that go with it. Each kind
 * holds cost factors and small functions of the level; Row multiplies the factors into the common
 * curves of Balance, and WriteTexts fills the kind's sentence with the numbers of each level.
 * Those numbers come from Told where a kind has it, and otherwise are read back out of the effect
 * string that also goes into the table. A change to an effect string can therefore change what the
 * player reads.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Tables;

/// <summary>The buildings: what each level of each costs, needs, gives and looks like.</summary>
public static class Buildings
{
    /// <summary>One line for each type: costs by resource and time, as factors of the common curves, and its texts.</summary>
    sealed record Kind(int Id, string Name, double Food, double Wood, double Stone, double Ore, double Gold, double Time, string Short, string About, string Level)
    {
        /// <summary>
        /// Effects are joined by '*', and the number of each stands behind its last '_', as in
        /// "6_1_500". Without Told, Filled takes these numbers in order as the placeholders of the
        /// level's text, so adding, dropping or moving an effect shifts them. The plain "0" has no
        /// '_' and is taken whole.
        /// </summary>
        public Func<int, string> Effects { get; init; } = _ => "0";
        /// <summary>What the text of a level tells of, where that is not in its effects.</summary>
        public Func<int, object[]>? Told { get; init; }
        /// <summary>The buildings that a level needs, beside the castle.</summary>
        public Func<int, string> Needs { get; init; } = _ => "";
        /// <summary>The last level that brings what the text tells; higher ones make the city mightier.</summary>
        public int Last { get; init; } = Balance.TopLevel;
    }

    const int Castle = 0, Farm = 1, Sawmill = 2, Quarry = 3, Mine = 4, Cottage = 5, Storehouse = 9, Academy = 11, RallyPoint = 12, Barracks = 13, Wall = 19, Hospital = 22;
    /// <summary>
    /// Caps only the number told in the text of the hall: level 16 tells of 16 knights, and so does
    /// level 30. The hall's effect goes on rising by 10 a level.
    /// </summary>
    internal const int MostKnights = 16;
    const string Names = "building-names";

    /// <summary>What a watchtower sees of enemies, from its first level on.</summary>
    static readonly string[] seen =
        ["when enemies come", "who comes", "which knight leads them", "for which alliance they fight", "how many they are", "which troops come", "how many come of each kind", "what their ruler has studied"];

    /// <summary>What is told of buildings that do nothing else.</summary>
    const string Renown = "Adds {0} to your might.";

    /// <summary>
    /// Must stay below seen, because static fields are set in the order they are written and the
    /// watchtower reads seen.Length while this list is built. The factors stand in the order food,
    /// wood, stone, ore, gold, time. Told is needed where the text wants a number that no single
    /// effect holds: the wall at level 10 tells the sum of its spaces, 6,000 + 3,000 + 0 = 9,000.
    /// </summary>
    static readonly Kind[] kinds =
    [
        new(Castle, "Castle", .8, 1.5, 1.5, .4, .5, 1.6, "The heart of the city.",
            "The castle is the heart of your city. No building but a young farm can rise above its level, and each level opens new fields outside the walls.",
            "Buildings may reach level {0}. Field plots: {1}, conquered land: {2}.")
        {
            // Level 10 gives "3_6*4_21": 6 conquered tiles and 21 field plots. The text names them
            // the other way round and begins with the level, so Filled puts its own three values
            // in place of these.
            Effects = level => $"3_{ConqueredTiles(level)}*4_{FieldSlots(level)}",
            Needs = CastleNeeds,
        },
        Field(Farm, "Farm", "9", "food", .0, 1, .5, .2),
        Field(Sawmill, "Sawmill", "10", "wood", 1, .0, .5, .3),
        Field(Quarry, "Quarry", "11", "stone", .8, 1, .0, .3),
        Field(Mine, "Mine", "12", "ore", .8, 1, .8, .0),
        new(Cottage, "Cottage", .5, 1, .4, .0, 0, .8, "Homes for your people.",
            "Cottages give homes to the people who work your fields and fill your ranks.", "Room for {0} people.")
        {
            Effects = level => $"2_{50 * level * (level + 1)}",
        },
        new(6, "Coliseum", 1, 1.2, 1.5, .5, .6, 1.2, "Games for the people.",
            "Rulers far and near hear of the games in your coliseum: it makes you mightier.", Renown) { Told = RenownAt },
        new(7, "Knights' Hall", .8, 1, .8, .6, .3, 1, "Your knights gather here.",
            "Knights live and train in this hall. Each of its first levels brings one more to your city.", "Knights who live here: {0}.")
        {
            Told = level => [Math.Min(level, MostKnights)],
            Effects = level => $"21_{10 * level}",
        },
        new(8, "Embassy", .8, 1, .8, .2, .3, 1, "Your door to an alliance.",
            "The embassy opens the way into an alliance and houses the troops that allies send to your aid.", "Armies of allies that can stay: {0}.") { Told = level => [level] },
        new(Storehouse, "Storehouse", .3, 1.2, .8, .1, 0, .8, "Hides goods from raiders.",
            "What lies in the storehouse is safe from raiders.", "Protects {0} of each resource.")
        {
            Effects = level => $"1_{Balance.ProtectedStock.At(level)}" + (level >= Balance.CarmotLevel ? $"*22_{Balance.ProtectedStock.At(level, .1)}" : ""),
        },
        new(10, "Market", .6, 1, .6, .3, .4, 1, "Goods change hands.",
            "Merchants carry the fame of your market through the world: it makes you mightier.", Renown) { Told = RenownAt },
        new(Academy, "Academy", .6, .8, .8, .3, .4, 1.1, "Where scholars study.",
            "Scholars study better ways to farm, build and fight. Higher levels open deeper studies.", "Studies may reach level {0}.")
        {
            Told = level => [Math.Min(level, ResearchRules.Top(Constant.Research.STEALTH))],
            Last = ResearchRules.Top(Constant.Research.STEALTH),
        },
        new(RallyPoint, "Rally Point", .8, 1, .5, .4, .2, .9, "Marches start here.",
            "Troops gather at the rally point before they march. It decides how many troops march together and how many marches can be out.",
            "Marches: {0}, with {1} troops each. Technology adds to both.")
        {
            Effects = level => $"8_{Balance.MarchTroops.At(level)}*15_{Balance.MarchSlotLevels.Count(from => from <= level)}",
        },
        new(Barracks, "Barracks", .9, 1, .6, .5, .1, .9, "Trains your troops.",
            "Recruits become soldiers here, one group after another. More barracks train faster, and let more groups wait.", "Training speed: {0}%.")
        {
            Told = level => [90 + 10 * level],
            Effects = level => $"5_{(level >= Troops.HighTierBarracks ? 3 : 1)}",
        },
        new(14, "Watchtower", .5, .9, 1.1, .3, .1, .9, "Sees enemies come.",
            "Watchmen report marches on their way to your city. Higher levels tell more about them.", "Watchmen tell {0}.")
        {
            Told = level => [seen[Math.Min(level, seen.Length) - 1]],
            Last = seen.Length,
        },
        new(15, "Blacksmith", .5, .8, .6, 1.2, .3, 1, "Forges gear for knights.",
            "The blacksmith forges and strengthens the gear of your knights, and keeps it.", "Room for {0} pieces of gear. +{1}% base training speed for most troops.")
        {
            Told = level => [24 + 6 * level, 10 * level],
            Effects = level => $"16_{24 + 6 * level}",
        },
        new(16, "Workshop", .5, 1.2, .7, .9, .2, 1, "Cuts stones for gear.",
            "Craftsmen learn here to cut stones for your knights' gear, out of goods and smaller stones.", "Recipes up to grade {0}, artillery up to tier {1}. +{2}% base training speed for rams and catapults.")
            { Told = level => [Math.Clamp((level + 1) / 2, 2, 10), Troops.TierAt(level), 10 * level] },
        new(17, "Stable", 1.2, 1, .4, .5, .2, 1, "Horses for your riders.", "Good horses come from good stables. Riders need them.", "Riders up to tier {0}. +{1}% base training speed for lancers and swordsmen.")
        {
            Told = level => [Troops.TierAt(level), 10 * level],
            Effects = level => $"17_{10 * level}",
        },
        new(18, "Relief Station", 1.2, .9, .6, .2, .2, 1, "Hastens help to allies.", "Help for your allies arrives sooner.", "+{0}% base speed for rallies, and for marches to allies or between your cities.")
            { Told = level => [50 * level] },
        new(Wall, "Wall", .2, .6, 1.8, .5, .1, 1.1, "Keeps enemies out.",
            "The wall keeps enemies out and carries your defences.", "Room for defences: {0}.")
        {
            Told = level => [Balance.WallSpace.At(level) + (level < 8 ? 0 : Balance.WallSpace.At(level, .5)) + (level < 16 ? 0 : Balance.WallSpace.At(level, .25))],
            Effects = level =>
                $"7_{1 + level / 10}*6_1_{Balance.WallSpace.At(level)}*6_2_{(level < 8 ? 0 : Balance.WallSpace.At(level, .5))}*6_3_{(level < 16 ? 0 : Balance.WallSpace.At(level, .25))}",
        },
        new(20, "Museum", .4, 1, 1.2, .3, .8, 1, "Shows your finds.",
            "Rare finds are shown here, and full collections are rewarded.",
            "Rare wishes can be met more often: +{0} in each round, one more every five levels.")
        {
            Told = level => [(level + 4) / 5],
            Effects = level => $"20_{5 * level}",
        },
        new(Hospital, "Hospital", 1, .9, .8, .2, .4, .9, "Heals the wounded.", "The wounded find a bed here and return to the ranks.", "{0} beds, {1} healed at once.")
        {
            Effects = level => $"18_{Balance.HospitalBeds.At(level, .4)}*19_{Balance.HospitalBeds.At(level)}",
        },
        new(23, "Hall of Invention", .8, 1, 1, .8, .8, 1.3, "New technology.", "Inventors work on technology that serves all your cities.", "Greater inventions."),
        new(24, "War Hall", 1, 1, 1, .8, .4, 1.1, "Allies march together.", "Allies plan common attacks here.", "Rallies of up to {0} rulers.") { Told = level => [level + 3] },
    ];

    public static void Write()
    {
        // One row for each kind and level from 1 to 30, a kind's levels together: 24 kinds make
        // 720 rows.
        Output.Table("building", kinds.SelectMany(kind => Enumerable.Range(1, Balance.TopLevel).Select(level => Row(kind, level))));
        foreach (var kind in kinds) WriteTexts(kind);
        // A template with its placeholders left open. The storehouse has a second effect, for
        // carmot, from level 22 on; the text of its single levels uses only {0}, and string.Format
        // passes over the value that is left.
        Output.Text(Names, "buildingLevelDesc.9_Roziri", "Protects {0} of each resource and {1} carmot.");
    }

    /// <summary>Pictures change with five tiers; the prestige steps stand where the third and the fifth begin.</summary>
    public static int Tier(int level) => Math.Min(5, 1 + (level - 1) / 5);

    /// <summary>
    /// Gold takes two factors, the kind's own and the worth of gold at that level: .5 × .4 = .2 of
    /// the common cost for a castle of level 10. A prestige row names the next tier's picture, so
    /// the wall at level 10 has "19_3_1" there while its Image is still "19_2_1". Everything but
    /// the castle asks for a castle of its own level, save the farm of level 2, which is content
    /// with level 1. Carmot is first paid at level 23, one level after the storehouse begins to
    /// protect it.
    /// </summary>
    static DataTable.Building Row(Kind kind, int level) => new()
    {
        ID = kind.Id,
        LEVEL = level,
        PRESTIGE = level is 10 or 20 ? $"{kind.Id}_{Tier(level + 1)}_1" : "",
        City = 11111,
        Gold = Balance.BuildCost.At(level, kind.Gold * Balance.GoldWorth[level]),
        Food = Balance.BuildCost.At(level, kind.Food),
        Wood = Balance.BuildCost.At(level, kind.Wood),
        Stone = Balance.BuildCost.At(level, kind.Stone),
        Iron = Balance.BuildCost.At(level, kind.Ore),
        Population = kind.Id is Farm or Sawmill or Quarry or Mine ? 10 * level : 0,   // as many as the level puts to work: fields without workers stop them all
        Time = Balance.BuildSeconds.At(level, kind.Time),
        Exp = Balance.BuildExp.At(level),
        Image = $"{kind.Id}_{Tier(level)}_1",
        Icon = $"bi_{kind.Id}_{Tier(level)}",
        REQUIREMENT = kind.Id == Castle ? kind.Needs(level) : $"1_{Castle}_{(kind.Id == Farm && level == 2 ? 1 : level)}",       // a new ruler learns on a farm how buildings rise
        EFFECT = kind.Effects(level),
        Roziri = level > Balance.CarmotLevel && kind.Id is not (Farm or Sawmill or Quarry or Mine) ? $"{Balance.BuildCarmot.At(level)}" : "0",
    };

    /// <summary>
    /// The workers in effect 13 are the sum of the 10 × level that Row asks for at each step: 10 +
    /// 20 + 30 = 60 = 5 × 3 × 4 at level 3. A cottage of the same level houses ten times as many.
    /// The doubled braces leave {0} to {2} for Filled, in the order of the effects, so level 1
    /// reads "1,000 food an hour, 10 workers, room for 10,000 more."
    /// </summary>
    static Kind Field(int id, string name, string effect, string goods, double food, double wood, double stone, double ore) => new(
        id, name, food, wood, stone, ore, 0, .6, $"Gives {goods}.",
        $"People from your cottages bring in {goods} here, hour after hour.",
        $"{{1}} {goods} an hour, {{0}} workers, room for {{2}} more.")
    {
        Effects = level => $"13_{5 * level * (level + 1)}*{effect}_{Balance.FieldHourly.At(level)}*14_{Balance.FieldStorage.At(level)}",
    };

    /// <summary>The might of all its levels so far.</summary>
    static object[] RenownAt(int level) => [Enumerable.Range(1, level).Sum(each => (long)Balance.BuildExp.At(each))];

    /// <summary>
    /// From 12 plots at level 1 to 40 at level 29; level 30 adds none.
    /// </summary>
    static int FieldSlots(int level) => Math.Min(40, 11 + level);
    /// <summary>
    /// One more at every even level, from 1 at level 1 to 12 at level 22, where it stops.
    /// </summary>
    static int ConqueredTiles(int level) => Math.Min(12, 1 + level / 2);

    /// <summary>The first levels lead a new ruler through the city; later ones ask for two of the great buildings in turn.</summary>
    static string CastleNeeds(int level)
    {
        // From level 5 on, two neighbours in this ring are asked for, and the window moves on by
        // one each level: level 5 wants 7 and 14, level 6 wants 14 and the wall. So each building
        // is asked for at two levels running, and the order here decides which.
        int[] great = [Wall, Academy, Storehouse, Barracks, RallyPoint, 7, 14];
        // The later levels ask for level - 1 and no more: these buildings need a castle of their
        // own level, so asking for the castle's next level would leave each waiting for the other.
        return level switch
        {
            1 => "0",
            2 => $"1_{Farm}_1*1_{Cottage}_1",
            3 => $"1_{Barracks}_1*1_{Sawmill}_2",
            4 => $"1_{Wall}_2*1_{RallyPoint}_2",
            _ => $"1_{great[level % great.Length]}_{level - 1}*1_{great[(level + 1) % great.Length]}_{level - 1}",
        };
    }

    static void WriteTexts(Kind kind)
    {
        Output.Text(Names, $"buildingName.b{kind.Id}", kind.Name);
        Output.Text(Names, $"buildingDesc.b{kind.Id}", kind.About);
        Output.Text(Names, $"buildingDescShort.b{kind.Id}", kind.Short);
        // The game fills in the numbers of a level by itself for these; the others have a text of their own for each level.
        if (kind.Id is Farm or Sawmill or Quarry or Mine or Cottage or Storehouse or RallyPoint or Hospital)
            Output.Text(Names, $"buildingLevelDesc.{kind.Id}_Prestige", kind.Level);
        // The keys count levels from 0, so level 1 is written under "_0". Past the kind's Last the
        // sentence about might is added: the watchtower has it from level 9 on, while its own
        // sentence stays at the eighth sight.
        for (var level = 1; level <= Balance.TopLevel; level++)
            Output.Text(Names, $"buildingLevelDesc.{kind.Id}_{level - 1}", Filled(kind, level) + (level > kind.Last ? " " + Filled(Renown, RenownAt(level)) : ""));
    }

    static string Filled(Kind kind, int level)
    {
        // Told wins over the effects, even where a kind has both.
        if (kind.Told != null) return Filled(kind.Level, kind.Told(level));
        // "13_10*9_1000*14_10000" becomes 10, 1000, 10000.
        var values = kind.Effects(level).Split('*').Select(effect => effect[(effect.LastIndexOf('_') + 1)..]);
        if (kind.Id == Castle) values = [$"{level}", $"{FieldSlots(level)}", $"{ConqueredTiles(level)}"];
        // These two texts name their numbers in the opposite order to the effects. The rally point
        // at level 10 has "8_15000*15_4" and must read "Marches: 4, with 15,000 troops each."; a
        // third effect on either would upset this.
        if (kind.Id is Hospital or RallyPoint) values = values.Reverse();
        // Whatever parses as a whole number gets commas between its thousands, and anything else
        // goes in as it stands. A placeholder with no value behind it would throw.
        return string.Format(CultureInfo.InvariantCulture, kind.Level,
            [.. values.Select(value => long.TryParse(value, out var amount) ? amount.ToString("#,0", CultureInfo.InvariantCulture) : value)]);
    }

    /// <summary>
    /// Serves Told and the sentence about might. Strings, such as the sights of the watchtower,
    /// pass unchanged and numbers are grouped; the invariant culture keeps the output the same on
    /// every machine.
    /// </summary>
    static string Filled(string text, object[] values) => string.Format(CultureInfo.InvariantCulture, text,
        [.. values.Select(value => value is string told ? told : string.Format(CultureInfo.InvariantCulture, "{0:#,0}", value))]);
}
