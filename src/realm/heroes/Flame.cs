/*
 * Keeps a hero's burning places under one entry of his record, where each place is a single text
 * of buff ids and locks. Light and Refresh let Draw choose buffs by weight and, like Lock, write
 * them through Keep; Buffs and Total read them back with FlameRules. Nothing is cached, so a
 * change shows at the next reading. No method here takes payment or refuses: callers ask Lit,
 * CanRefresh and HasRoom first.
 */
namespace Highmarch.Realm;

/// <summary>The flame of a hero, as his record keeps it: a text for each place that burns.</summary>
internal sealed class Flame(Tables tables, HashObject hero)
{
    private const string Kept = "flame";
    private const int Day = 24 * 60 * 60, RefreshesADay = 10;

    /// <summary>
    /// The empty record is only for reading and is not stored; writes go through hero.Set with the
    /// whole path.
    /// </summary>
    private HashObject Record => hero[Kept] ?? [];

    /// <summary>How many places burn. They are lit in their order.</summary>
    public int Lit => Enumerable.Range(1, FlameRules.Places).TakeWhile(place => Record.Contains(Key(place))).Count();

    /// <summary>
    /// The count holds only for its own day: 10 refreshes on day 5 read as 0 once now / Day is 6,
    /// so no reset is needed.
    /// </summary>
    public int Refreshed(long now) => Record.Long("day") == now / Day ? Record.Int("refreshed") : 0;
    public bool CanRefresh(long now) => Refreshed(now) < RefreshesADay;

    public HeroDestinyFlamePositionGDSData Row(int place) => tables.Get<GDS_HeroDestinyFlame>().Place(place);

    /// <summary>The buffs of a place that burns; none of another.</summary>
    public IReadOnlyList<HeroDestinyFlamePositionBuff> Buffs(int place) =>
        place is >= 1 and <= FlameRules.Places ? FlameRules.Read(Record).flamePositionStateDataLst[place - 1].buffLst : [];

    public float Total(FlameBuff kind) => Lit == 0 ? 0 : FlameRules.Total(tables.Get<GDS_HeroDestinyFlameBuff>(), FlameRules.Read(Record), kind);
    public int TenThousandths(FlameBuff kind) => (int)MathF.Round(Total(kind) * 10000);

    /// <summary>The flame as clients read it.</summary>
    public HashObject Told(long now)
    {
        var told = Tree.Of(("destinyflame", Lit), ("refreshcount", Refreshed(now)), ("refreshtotalcount", RefreshesADay));
        for (var place = 1; place <= Lit; place++) told.Set(Record.Text(Key(place)), Key(place));
        for (var skill = 1; skill <= FlameRules.Skills && FlameRules.PlaceOfSkill(skill) <= Lit; skill++) told.Set("0", "skill" + Text(skill));
        return told;
    }

    /// <summary>Lights the next place.</summary>
    public void Light() => Keep(Lit + 1, Draw(Lit + 1, []));

    /// <summary>What is locked stays. There are never fewer than before, and one at least is new.</summary>
    public void Refresh(int place, long now)
    {
        // Read before the day is written. Otherwise yesterday's 10 would pass for today's and go
        // on to 11, not start at 1.
        var before = Refreshed(now);
        Keep(place, Draw(place, Buffs(place)));
        hero.Set(before + 1, Kept, "refreshed");
        hero.Set(now / Day, Kept, "day");
    }

    public void Lock(int place, IReadOnlyCollection<int> buffs, bool isLocked) =>
        Keep(place, Buffs(place).Select(buff => buffs.Contains(buff.buffID) ? buff with { isLock = isLocked } : buff));

    public bool HasRoom(int place) => FlameRules.HasRoom(tables.Get<GDS_HeroDestinyFlameBuff>(), Row(place), Buffs(place));

    private List<HeroDestinyFlamePositionBuff> Draw(int place, IReadOnlyList<HeroDestinyFlamePositionBuff> before)
    {
        var (row, drawn) = (Row(place), before.Where(buff => buff.isLock).ToList());
        // With three buffs before, two of them locked, and a 2 picked, this is max(2, max(3, 2 +
        // 1)) = 3, which leaves one to draw.
        var count = Math.Max(Pick(row.BuffNumberDic), Math.Max(before.Count, drawn.Count + 1));
        while (drawn.Count < count)
        {
            var left = row.buffDic.Where(buff => drawn.TrueForAll(other => Kind(other.buffID) != Kind(buff.Key))).ToList();     // of each kind one
            // When no kind is left, fewer than count come out; Pick would throw on an empty list.
            if (left.Count == 0) break;
            drawn.Add(new(Pick(left), false));
        }
        return drawn;
    }

    private int Kind(int buff) => FlameRules.Kind(tables.Get<GDS_HeroDestinyFlameBuff>(), buff);

    private static int Pick(IReadOnlyCollection<KeyValuePair<int, float>> weights)
    {
        // With weights 1 and 3, a roll of 0.5 gives 2: less 1 leaves 1, less 3 falls below zero,
        // so the second key is taken.
        var at = Dice.Roll.NextDouble() * weights.Sum(weight => weight.Value);
        foreach (var (key, weight) in weights)
            if ((at -= weight) < 0) return key;
        // Reached only when rounding in the summed floats leaves a rest.
        return weights.Last().Key;
    }

    /// <summary>
    /// Buff 12 locked and 15 free become "12_1,15_0", the text that Told hands to clients.
    /// </summary>
    private void Keep(int place, IEnumerable<HeroDestinyFlamePositionBuff> buffs) =>
        hero.Set(string.Join(',', buffs.Select(buff => $"{Text(buff.buffID)}_{(buff.isLock ? 1 : 0)}")), Kept, Key(place));

    private static string Key(int place) => "flame" + Text(place);
}
