namespace Highmarch.Realm;

/// <summary>
/// What a ruler's alliance and the goods of its shop do for his cities while they last. Kept in the form in which clients are told:
/// id, last second (0: never) and source.
/// </summary>
internal sealed class BandBoosts : IArea
{
    private const string Kept = "boosts";
    private const int ByAlliance = 1, ByThings = 2;

    public void Open(Endpoints at) =>
        at.AddLasting("buff", call => Told(call.Turn, call.Player) is { HasChildren: true } boosts ? boosts : null);

    private static HashObject Told(Turn turn, Player player)
    {
        Renew(turn, player);
        return Tree.Copy(player.Own[Kept]!);
    }

    /// <summary>Takes over what his alliance knows now, and drops what has ended.</summary>
    public static void Renew(Turn turn, Player player)
    {
        var (tables, band) = (turn.Realm.Tables, Bands.Of(turn, player.Id).Band);
        var skills = band == 0 ? [] : Charters.Ledger(turn, band).Children(BandSkills.Kept)
            .Select(skill => tables.Get<GDS_AllianceSkill>().GetItemById(skill.Key, Text(skill.Value.Int()))?.BUFF_ID ?? 0)
            .Where(boost => tables.Get<GDS_Buff>().GetItemById(boost)?.SCENE == (int)BuffScene.Home).Select(boost => Entry(boost, 0, ByAlliance));
        var things = player.Own.Children(Kept)
            .Select(entry => entry.Value)
            .Where(entry => entry.Int("src") == ByThings && entry.Long("eta") > turn.Now);
        player.Own[Kept] = Tree.List(skills.Concat(things).ToList());
    }

    /// <summary>Lets a boost that an item of the alliance's shop brings run so many seconds longer.</summary>
    public static void Prolong(Turn turn, Player player, int boost, int seconds)
    {
        Renew(turn, player);
        var running = player.Own.Children(Kept)
            .Select(entry => entry.Value)
            .FirstOrDefault(entry => entry.Int("src") == ByThings && entry.Int("id") == boost);
        if (running == null) player.Own[Kept]!.Push(Entry(boost, turn.Now + seconds, ByThings));
        else running.Add(seconds, "eta");
    }

    /// <summary>What the boosts that run now add to a target, all together.</summary>
    public static BuffValue Sum(Tables tables, Player player, long now, BuffTarget target, BuffSubtarget what)
    {
        var (ratio, number) = (0f, 0L);
        foreach (var (_, entry) in player.Own.Children(Kept))
        {
            if (entry.Long("eta") >= 1 && entry.Long("eta") <= now || tables.Get<GDS_Buff>().GetItemById(entry.Int("id")) is not { SCENE: (int)BuffScene.Home } boost
                || boost.TARGET != (int)target || BuffSubtarget.Parse(boost.SUB_TARGET) != what) continue;
            if (boost.VALUE_TYPE == (int)BuffValueType.Percent) ratio += boost.VALUE / 100f;
            else number += boost.VALUE;
        }
        return new(ratio, number, 0);
    }

    private static HashObject Entry(int boost, long end, int source) => Tree.Of(("id", boost), ("eta", end), ("src", source));
}
