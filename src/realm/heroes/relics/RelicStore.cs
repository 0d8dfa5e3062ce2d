namespace Highmarch.Realm;

/// <summary>
/// A ruler's relics. Those that no hero wears lie in a file of their own, because there may be a thousand; the others lie with their heroes.
/// </summary>
internal sealed class RelicStore
{
    public const int Most = Limits.MostRelics, Skills = 5;
    public const int Free = 1, Locked = 2;
    private const int FirstId = 7000, HighestTier = 6, FirstSkillTier = 3;
    private const double OneTierMore = 0.55;

    private readonly HashObject file;
    private readonly Tables tables;
    private readonly Player player;

    private RelicStore(Turn turn, Player player) =>
        (file, tables, this.player) = (turn.File("relics/" + Text(player.Id)), turn.Realm.Tables, player);

    public static RelicStore Of(Turn turn, Player player) => new(turn, player);

    public static string Skill(int place) => "deputySkill" + Text(place);
    public static string SkillLevel(int place) => Skill(place) + "Level";

    /// <summary>All relics of the ruler, those that heroes wear as well.</summary>
    public IReadOnlyList<HashObject> All =>
    [
        .. file.Children("list").Select(relic => relic.Value),
        .. Heroes.All(tables, player).SelectMany(hero => hero.Relics)
    ];

    /// <summary>A relic that lies in the store.</summary>
    public HashObject Stored(int id) => file.At("list", Text(id)) ?? throw new Refusal(Refusal.Gone, $"There is no relic {id} in the store.");

    /// <summary>The relic with that id, worn or not; refuses the request when there is none.</summary>
    public HashObject Need(int id) => All.FirstOrDefault(relic => relic.Int("relicId") == id) ?? throw new Refusal(Refusal.Gone, $"There is no relic {id}.");

    public void Put(HashObject relic) => file.Make("list")[Text(relic.Int("relicId"))] = relic;

    public void Remove(HashObject relic) => file.At("list")?.Remove(Text(relic.Int("relicId")));

    /// <summary>Whoever hands out relics comes through here. Rarer kinds are better from the start. The new relic, as replies tell it.</summary>
    public HashObject Give(int kind)
    {
        var row = tables.Get<GDS_Relic>().GetItemById(kind) ?? throw new InvalidOperationException($"There is no relic {kind}.");
        var (chance, mains) = (Dice.Roll, row.MAIN_TYPE.Split('_'));
        var tier = 1;
        if (row.SET_ID > 0) for (tier = Math.Max(1, row.RARE - 1); tier < HighestTier && chance.NextDouble() < OneTierMore;) tier++;
        var relic = Tree.Of(
            ("relicId", Math.Max(FirstId, file.Int("last")) + 1), ("relicTypeId", kind),
            ("userId", player.Id), ("userHeroId", 0), ("level", 1), ("lockSkill", 1), ("exp", 0),
            ("mainSkill", _Global.INT32(mains[chance.Next(mains.Length)])), ("tier", tier), ("status", Free));
        for (var place = 1; place <= Skills; place++) (relic[Skill(place)], relic[SkillLevel(place)]) = (new(0), new(0));
        for (var more = FirstSkillTier; more <= tier; more++) Teach(relic, row);
        file.Set(relic.Int("relicId"), "last");
        Put(relic);
        return relic;
    }

    /// <summary>Experience makes levels, and some of these bring a skill.</summary>
    public void Grow(HashObject relic, long experience)
    {
        var (levels, kind) = (tables.Get<GDS_RelicUpgrade>(), relic.Int("relicTypeId"));
        relic.Set(Math.Min(int.MaxValue, relic.Long("exp") + experience), "exp");
        var (before, now) = (relic.Int("level"), levels.LevelOf(kind, relic.Long("exp")));
        relic.Set(now, "level");
        for (var level = before + 1; level <= now; level++)
            if (levels.GetItemById(kind, level)?.ADD_SKILL_PR > 0) Teach(relic, tables.Get<GDS_Relic>().GetItemById(kind)!);
    }

    /// <summary>A skill that it has not yet, as long as there is room; then one of its skills rises.</summary>
    private void Teach(HashObject relic, DataTable.Relic row)
    {
        var places = Enumerable.Range(1, Skills).ToList();
        var free = places.Find(place => relic.Int(Skill(place)) == 0);
        var unknown = row.SKILL.Split('_')
            .Select(skill => _Global.INT32(skill))
            .Where(skill => skill > 0 && !places.Exists(place => relic.Int(Skill(place)) == skill))
            .ToList();
        if (free > 0 && unknown.Count > 0)
        {
            relic.Set(unknown[Dice.Roll.Next(unknown.Count)], Skill(free));
            relic.Set(1, SkillLevel(free));
            return;
        }
        var growing = places
            .Where(place => tables.Get<GDS_RelicSkill>().getDeputySkillValue(relic.Int(Skill(place)), relic.Int(SkillLevel(place)) + 1) > 0)
            .ToList();
        if (growing.Count > 0) relic.Add(1, SkillLevel(growing[Dice.Roll.Next(growing.Count)]));
    }
}
