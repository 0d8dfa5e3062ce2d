using System.Globalization;
using static Highmarch.Rules.Constant.BuildingEffectType;

namespace Highmarch.Realm;

/// <summary>What may be built where, what it takes, and what follows when it stands.</summary>
internal sealed class Construction(Realm realm, City city)
{
    public const int Castle = Constant.Building.PALACE, Wall = Constant.Building.WALL, Technology = Constant.Building.TECHNOLOGY_TREE;
    private const int FirstField = 100;
    private static readonly int[] Several = [1, 2, 3, 4, 5, 13, 22];
    private static readonly int[] Kept = [0, 7, 12, 19, 20];

    private readonly GDS_Building table = realm.Tables.Get<GDS_Building>();

    /// <summary>The row of a level; refuses one that the tables do not know.</summary>
    public DataTable.Building Row(int type, int level) =>
        table.GetItemById(type, level) ?? throw new Refusal(Refusal.BadRequest, $"Building {type} has no level {level}.");

    /// <summary>The seconds that it takes this city.</summary>
    public int Time(DataTable.Building row) => BuildRules.Time(row.Time, new Bonuses(realm.Tables, city, realm.Now).OfBuilding);

    /// <summary>Refuses a building that does not fit the slot, the city or the buildings that stand there.</summary>
    public void CheckPlace(int slot, int type, int level, string id)
    {
        var there = city.Building(slot);
        if (level != there.Int("a1") + 1) throw new Refusal(Refusal.NotNow, $"Level {level} is not the next one.");
        if (there != null && (there.Int("a0") != type || (level > 1 && there.Text("a3") != id)))
            throw new Refusal(Refusal.BadRequest, "Another building stands there.");
        if (there != null && level == 1) throw new Refusal(Refusal.NotNow, "This is being built already.");
        CheckNobodyBuilds(slot);
        if (!Fits(slot, type)) throw new Refusal(Refusal.BadRequest, "This does not belong there.");
        if (there == null && !Several.Contains(type) && city.Buildings.Children().Any(other => other.Value.Int("a0") == type))
            throw new Refusal(Refusal.NotNow, "The city has one already.");
        if (!BuildRules.AllowsCity(Row(type, level).City.ToString(CultureInfo.InvariantCulture), city.Order))
            throw new Refusal(Refusal.NotNow, "This city may not have it.");
    }

    /// <summary>Refuses to touch what the builders are at work on: it would be paid twice, or lost.</summary>
    public void CheckNobodyBuilds(int slot)
    {
        if (city.Jobs.Children().Any(job => job.Value.AsConstruction.Slot == slot)) throw new Refusal(Refusal.NotNow, "The builders are at work there.");
    }

    /// <summary>Refuses what the city or its ruler is not ready for; costs are not looked at.</summary>
    public void CheckRequirements(DataTable.Building row)
    {
        Needs.Check(city, table.getBuildRequirementData(row.ID, row.LEVEL));
        Needs.CheckPeople(city, row.Population);
    }

    public static IEnumerable<(int Resource, long Amount)> Costs(DataTable.Building row) =>
    [
        (City.Gold, row.Gold), (City.Food, row.Food), (City.Wood, row.Wood), (City.Stone, row.Stone), (City.Ore, row.Iron),
        (City.Carmot, row.Roziri.Length == 0 ? 0 : long.Parse(row.Roziri, CultureInfo.InvariantCulture)),
    ];

    /// <summary>What a level costs; nothing for one that has gone from the tables since it was built.</summary>
    public IEnumerable<(int Resource, long Amount)> CostsOf(int type, int level) =>
        table.GetItemById(type, level) is { } row ? Costs(row) : [];

    public void TakeItems(DataTable.Building row)
    {
        foreach (var item in table.getBuildNeedItems(row.ID, row.LEVEL)) city.Player.SpendItem(item.Int("itemId"), item.Int("num"));
    }

    /// <summary>All that a level has cost.</summary>
    public void GiveBack(int type, int level)
    {
        foreach (var (resource, amount) in CostsOf(type, level)) city.Give(resource, amount);
        foreach (var item in table.getBuildNeedItems(type, level)) city.Player.GiveItem(item.Int("itemId"), item.Int("num"));
    }

    /// <summary>Gives a building its level, with all that follows from it.</summary>
    public void Finish(int slot, int type, int level, string id)
    {
        city.Player.Seed.Add(Might(table, type, city.Building(slot).Int("a1"), level), "player", "might");
        Put(slot, type, level, id);
        if (table.GetItemById(type, level) is { } row) city.Player.GiveExperience(row.Exp);
        // Who rules a castle of this level stands on his own feet.
        if (type == Castle && level == BuildRules.CastleThatStandsAlone) city.Player.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime");
        if (type == Constant.Building.GENERALS_QUARTERS) KnightRealm.Gather(city.Player.Seed, city.Id);
        Economy.Reckon(realm, city);
    }

    /// <summary>A building that stands no more makes its ruler mighty no more.</summary>
    public static void Weaken(GDS_Building table, HashObject seed, HashObject there) =>
        seed.Set(Math.Max(0, seed.Long("player", "might") - Might(table, there.Int("a0"), 0, there.Int("a1"))), "player", "might");

    /// <summary>What a building that rises from one level to another adds to its ruler's might.</summary>
    public static long Might(GDS_Building table, int type, int from, int to) =>
        Enumerable.Range(from + 1, Math.Max(0, to - from)).Sum(level => (long)(table.GetItemById(type, level)?.Exp ?? 0));

    public void Remove(int slot)
    {
        if (city.Building(slot) is { } there) Weaken(table, city.Player.Seed, there);
        city.Buildings.Remove("pos" + Text(slot));
        Economy.Reckon(realm, city);
        // Nobody stays whose home is gone.
        var people = city.Stats.Make("pop");
        people.Set(Math.Min(people.Long("a0"), people.Long("a1")), "a0");
    }

    public static bool MayFall(int type) => !Kept.Contains(type);

    /// <summary>Writes what stands there, with no more than that.</summary>
    public void Put(int slot, int type, int level, string id) =>
        city.Buildings["pos" + Text(slot)] = Tree.List(new[] { Text(type), Text(level), Text(slot), id });

    public bool HasPlotFor(int type) => Enumerable.Range(0, 2 * FirstField).Any(slot => Fits(slot, type) && city.Building(slot) == null);

    private bool Fits(int slot, int type) => type switch
    {
        Castle => slot == 0,
        Wall => slot == 1,
        Technology => slot == 37,
        <= 4 => slot >= FirstField && slot < FirstField + table.getBuildingEffect(Castle, city.CastleLevel, EFFECT_TYPE_UNLOCK_FIELD_COUNT),
        _ => slot is >= 2 and <= 32 or 35,
    };
}
