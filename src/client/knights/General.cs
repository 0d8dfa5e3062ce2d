using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The player's knights, as his state tells of them. Each city has its own; most questions are about the current one.</summary>
public sealed partial class General
{
    public const int MAX_GENERAL_CNT_PER_CITY = 16;

    public static General Instance => Stage.Current.One<General>();

    /// <summary>The page of the knights' hall that was open last.</summary>
    public int LastTab { get; set; }

    private static HashObject Seed => GameMain.Instance.getSeed();
    private static int City => GameMain.Instance.getCurCityId();

    /// <summary>Whether the current city has no knights' hall: nobody lives there who could lead an army.</summary>
    public static bool LacksHall => Building.Instance.getMaxLevelForType(Constant.Building.GENERALS_QUARTERS, City) < 1;

    /// <summary>Says so, and leads to where it is built.</summary>
    public static void AskForHall() => Building.Instance.AskFor(Constant.Building.GENERALS_QUARTERS, "March.Need_GeneralsQuarters");

    public void init(HashObject seed) => GearData.Instance.Init();

    public void ParseKnights(Knights? knights) => knights?.Parse(Seed);

    /// <summary>A city's knights by their keys, in the order in which they came.</summary>
    private static HashObject KnightsOf(int city) => Seed.At("knights", Key(city)) ?? [];

    /// <summary>A knight's record in the player's state; null when the city has no such knight.</summary>
    private static HashObject? Record(int city, int knight) => knight > 0 ? Seed.At("knights", Key(city), "knt" + Text(knight)) : null;

    private static string Key(int city) => "city" + Text(city);
}
