using System.Globalization;

namespace Highmarch.Rules;

/// <summary>How a hero's flame is read, what it is worth, and what it takes. Client and realm reckon with the same functions.</summary>
public static class FlameRules
{
    public const int Places = 6, Skills = 3;

    private const string Plain = "1", Ratio = "2";
    private const float Whole = 10000;

    /// <summary>The place of the flame that opens a place for skills.</summary>
    public static int PlaceOfSkill(int skill) => skill * 2;
    /// <summary>The place for skills that a place of the flame opens, -1 for none.</summary>
    public static int SkillOfPlace(int place) => place % 2 == 0 ? place / 2 : -1;

    /// <summary>Reads "heroDestinyFlameDetail". A buff that can't be read is left out.</summary>
    public static HeroDestinyFlameStateData Read(HashObject detail)
    {
        var places = Enumerable.Range(1, Places).Select(place => Place(place, _Global.GetString(detail["flame" + Text(place)]))).ToArray();
        return new(_Global.INT32(detail["destinyflame"]), _Global.INT32(detail["refreshcount"]), _Global.INT32(detail["refreshtotalcount"]), places,
            [.. Enumerable.Range(1, Skills).Select(skill => Skill(skill, _Global.GetString(detail["skill" + Text(skill)]), places[PlaceOfSkill(skill) - 1].isLighted))]);
    }

    /// <summary>What all buffs of a kind are worth together: a number of troops, otherwise a ratio.</summary>
    public static float Total(GDS_HeroDestinyFlameBuff? table, HeroDestinyFlameStateData flame, FlameBuff kind)
    {
        var sum = 0f;
        foreach (var place in flame.flamePositionStateDataLst)
            foreach (var buff in place.buffLst)
                if (table?.GetItemById(buff.buffID) is { } row && row.BUFFTYPE == (int)kind)
                    sum += row.BUFFVALTYPE switch { Plain => row.BUFFVAL, Ratio => row.BUFFVAL / Whole, _ => 0 };
        return sum;
    }

    /// <summary>By so many levels a hero can rise further whose flame burns in the first places.</summary>
    public static int Levels(GDS_HeroDestinyFlame? table, int lit) =>
        Enumerable.Range(1, Math.Clamp(lit, 0, Places)).Sum(place => table?.Place(place).awaleLevel ?? 0);

    /// <summary>What awakening and the first places of his flame add to a hero's might.</summary>
    public static int Might(DataTable.HeroBasic? hero, GDS_HeroDestinyFlame? table, int lit) =>
        (hero?.AWAKEMIGHT ?? 0) + Enumerable.Range(1, Math.Clamp(lit, 0, Places)).Sum(place => table?.Place(place).might ?? 0);

    /// <summary>Something can still come in place of what is not locked: a place gives one buff of each kind.</summary>
    public static bool HasRoom(GDS_HeroDestinyFlameBuff? table, HeroDestinyFlamePositionGDSData place, IEnumerable<HeroDestinyFlamePositionBuff> buffs) =>
        buffs.Count(buff => buff.isLock) < place.buffDic.Keys.Select(buff => Kind(table, buff)).Distinct().Count();

    public static int Kind(GDS_HeroDestinyFlameBuff? table, int buff) => table?.GetItemById(buff)?.BUFFTYPE ?? 0;

    /// <summary>What it takes to draw the buffs of a place anew while so many of them are locked: first what it always takes.</summary>
    public static IReadOnlyList<KeyValuePair<int, long>> RefreshCost(HeroDestinyFlamePositionGDSData place, int locked)
    {
        var cost = new OrderedDictionary<int, long>(place.refreshItemDic);
        if (locked > 0)
            foreach (var (item, count) in place.exRefreshItemDic) cost[item] = cost.GetValueOrDefault(item) + count * locked;
        return [.. cost];
    }

    /// <summary>How many levels an awakened hero has risen with this renown, at most as many as his flame lets him.</summary>
    public static int Risen(GDS_HeroAwakeLevel table, int renown, int most)
    {
        var level = 0;
        while (level < most && table.GetItemByLevel(level + 1) != null && table.Renown(0, level + 1) <= renown) level++;
        return level;
    }

    private static HeroDestinyFlamePositionStateData Place(int place, string text)
    {
        var buffs = new List<HeroDestinyFlamePositionBuff>();
        foreach (var entry in Cells.Entries(text, ','))
            if (int.TryParse(Cells.Entry(entry, '_', 0), NumberStyles.Integer, CultureInfo.InvariantCulture, out var buff))
                buffs.Add(new(buff, Cells.Entry(entry, '_', 1) is "1"));
        return new(place, buffs, text.Length > 0);
    }

    private static HeroDestinyFlameEquipedSkillStateData Skill(int skill, string text, bool isOpen) =>
        text.Length > 0 && int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id) ? new(skill, !isOpen, id) : new(skill);
}
