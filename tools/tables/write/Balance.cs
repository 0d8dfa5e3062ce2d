namespace Highmarch.Tables;

/// <summary>The numbers that decide how the game feels. Change them here, run the program, play.</summary>
public static class Balance
{
    public const int TopLevel = 30;

    /// <summary>Castle levels at which carmot comes into play.</summary>
    public const int CarmotLevel = 22;

    /// <summary>
    /// Gold comes only from taxes, so a piece of it counts for that share of other goods, by the level of what it pays for. No single work may take more than the taxes
    /// of two days; what is left after the works goes into the army.
    /// </summary>
    public static readonly Curve GoldWorth = new((1, .08), (7, .08), (10, .4), (13, .9), (17, .9), (23, .6), (30, .3));

    // Buildings. A type's own factor makes it cheaper or dearer, quicker or slower than these.
    public static readonly Curve BuildSeconds = new((1, 10), (2, 20), (4, 90), (6, 420), (8, 1500), (10, 3600), (15, 4 * 3600), (20, 16 * 3600), (25, 2 * 86400), (30, 6 * 86400));
    public static readonly Curve BuildCost = new((1, 60), (5, 450), (10, 6_000), (15, 45_000), (20, 250_000), (25, 1_000_000), (30, 4_000_000));
    /// <summary>Carmot comes only from the land, and great castles bring hardly more of it home: who gathers each day has the last one within three months.</summary>
    public static readonly Curve BuildCarmot = new((23, 11_000), (25, 20_000), (30, 26_000));
    public static readonly Curve BuildExp = new((1, 5), (10, 120), (20, 900), (30, 5_000));

    // What buildings give.
    public static readonly Curve FieldHourly = new((1, 1_000), (5, 3_000), (10, 6_500), (15, 13_000), (20, 24_000), (30, 60_000));
    public static readonly Curve FieldStorage = new((1, 10_000), (10, 120_000), (20, 1_000_000), (30, 6_000_000));
    public static readonly Curve ProtectedStock = new((1, 2_000), (10, 60_000), (20, 600_000), (30, 3_000_000));
    public static readonly Curve MarchTroops = new((1, 500), (5, 4_000), (10, 15_000), (20, 80_000), (30, 300_000));
    /// <summary>In the war of the alliances, by the ruler's skill.</summary>
    public static readonly Curve WarMarchTroops = new((1, 4_000), (5, 15_000), (10, 80_000));
    public static readonly Curve HospitalBeds = new((1, 200), (10, 8_000), (20, 50_000), (30, 200_000));
    public static readonly Curve WallSpace = new((1, 500), (10, 6_000), (20, 30_000), (30, 120_000));
    /// <summary>Castle levels at which one more march can be out.</summary>
    public static readonly int[] MarchSlotLevels = [1, 3, 6, 10, 15, 20, 25];

    // Troops. Each tier costs and fights by these; the classes differ by the factors in Troops.
    public static readonly Curve TroopSeconds = new((1, 4), (2, 8), (3, 15), (4, 30), (5, 55), (6, 90), (7, 140));
    public static readonly Curve TroopCost = new((1, 40), (2, 90), (3, 200), (4, 420), (5, 850), (6, 1_600), (7, 3_000));
    /// <summary>The pay of those who are more than a town's own people, as a share of that: the more gold a ruler has, the more of them serve him.</summary>
    public static readonly Curve TroopGold = new((3, .165), (4, .12), (5, .075), (6, .11), (7, .21));
    public const int FirstPaidTier = 3;
    public static readonly Curve TroopStrength = new((1, 100), (2, 180), (3, 320), (4, 560), (5, 950), (6, 1_500), (7, 2_300));
    public static readonly Curve TroopMight = new((1, 1), (2, 2), (3, 4), (4, 8), (5, 15), (6, 26), (7, 42));

    // Gear and heroes.
    public static readonly Curve GearPower = new((1, 400), (6, 1_500));     // in 1/10000: the first sword already moves a knight's number
    public static readonly Curve GearWorth = new((1, 40), (6, 600));
    public static readonly Curve HeroRenown = new((1, 100), (10, 3_000), (20, 15_000), (40, 120_000), (80, 1_500_000));
    public static readonly Curve HeroStrength = new((1, 20), (20, 120), (80, 900));

    // Studies of the academy: the first level of a common one; each further level takes twice as much.
    public const int StudyCost = 300, StudySeconds = 60, StudyPeople = 5;
    /// <summary>So many times more: for what a new ruler learns, for what he begins with his first army, and for what keeps his scholars busy for months. Gold counts for that share.</summary>
    public static readonly (int Cost, int Time, double Gold)[] StudyDepths = [(1, 1, .08), (3, 12, .08), (8, 50, .4), (20, 60, .25)];

    // Gems that the workshop cuts.
    public static readonly Curve GemCost = new((1, 1_500), (5, 20_000), (10, 600_000));

    // Technology.
    public static readonly Curve TechnologySeconds = new((1, 300), (5, 3_600), (10, 6 * 3600), (15, 86400), (20, 4 * 86400));
    public static readonly Curve TechnologyCost = new((1, 20_000), (10, 250_000), (20, 2_500_000));

    // Gifts for the ruler's levels.
    public static readonly Curve LevelGoods = new((2, 500), (5, 2_000), (10, 20_000), (30, 400_000), (100, 5_000_000));
    /// <summary>What a quest teaches, by the level of the castle: heroes come with the ruler's third level, the second city with his tenth.</summary>
    public static readonly Curve QuestExperience = new((1, 30), (8, 80), (13, 600));
    public static readonly Curve LevelGems = new((2, 20), (10, 50), (100, 500));

    // War and campaign. A campaign's step is the number of the level, counted through all chapters.
    public static readonly Curve WarSkillCost = new((1, 10_000), (10, 2_000_000));
    public static readonly Curve CampaignReward = new((1, 200), (24, 4_000), (144, 250_000));
    /// <summary>The might of who holds a level. No step may be steeper than one and a half: a ruler who has won one battle comes back for the next within days.</summary>
    public static readonly Curve CampaignMight = new((1, 8), (12, 130), (24, 600), (48, 6_000), (60, 15_000), (78, 42_000), (95, 107_000), (105, 150_000), (144, 340_000));
    /// <summary>The same road by night, for an army that has come half as far again by day.</summary>
    public static readonly Curve CampaignMightByNight = new((1, 24), (12, 390), (24, 1_800), (48, 18_000), (57, 40_000), (72, 107_000), (87, 175_000), (97, 215_000), (144, 480_000));

    // The shop: in these categories one good a day costs so many percent less.
    public static readonly (int Category, int Percent)[] DailyCuts = [(1, 25), (2, 25), (3, 25), (4, 25)];
}
