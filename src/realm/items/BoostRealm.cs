using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Items that make something better for a while. Used again while they run, they last longer.</summary>
internal sealed class BoostRealm : IArea
{
    private static readonly string[] toldBoosts = ["bC3501", "bC3100"];
    private const int CampaignLuck = 1, MapLuck = 2, ByMarches = 2, ByTime = 1;

    public void Open(Endpoints at)
    {
        at.AddState((_, seed) => seed.Complete(Tree.Of(("bonus", JSONParse.ParseStatic(Entries)))));
        // Clients don't count the marches that a grimoire still helps, and can't know what a league brings.
        at.AddNews("bonus", call => Tree.Of([.. toldBoosts.Select(group => (group, (object?)Tree.Copy(call.Player.Seed.Make("bonus", group))))]));
        at.Add("boostProduction.php", call => Boost(call, ItemActions.IsResourceBoost));
        at.Add("boostCombat.php", call => Boost(call, BoostItems.IsForFights));
        at.Add("boostCollectRoziri.php", call => Boost(call, BoostItems.IsForGatherers));
        at.Add("boostMarchSize.php", call => Enlarge(call, "bC410", BoostItems.IsMarchSize));
        at.Add("boostTroopHeal.php", call => Enlarge(call, "bC3300", id => id is BoostItems.Healing + 1 or BoostItems.Healing + 2));
    }

    /// <summary>Clients write only into entries that are there. What they read as texts is written as texts.</summary>
    private const string Entries = """
        {"bC2600":{"bT2601":"0","bT2602":"0","bT2603":"0","bT2604":"0","bT2605":"0"},"bC2700":{"bT2701":"0","bT2702":"0","bT2703":"0","bT2704":"0","bT2705":"0"},
        "bC2800":{"bT2801":0},"bC2900":{"bT2901":0},"bC3000":{"bT3001":0,"bT3002":0,"bT3003":0},"bC3100":{"bT3101":0},"bC3300":{"a0":0,"a1":0},"bC410":{"a0":0,"a1":0},
        "bC3400":{"bT3401":0,"bT3402":0,"bT3403":0,"bT3404":0,"bT3405":0},"bC3500":{"bT3501":0,"bT3502":0},"bC3501":{"bT3511":{"times":0,"itemId":0}},"bC3502":{"bT3501":{"time":0,"itemId":0}}}
        """;

    private static HashObject Boost(Call call, Func<int, bool> isOfThisKind)
    {
        var id = call.Form.Int("iid");
        if (!isOfThisKind(id) || BoostRules.Place(id) is not { } place) throw Wrong(id);
        Check(call, id);
        call.Player.SpendItem(id);
        var entry = call.Player.Seed.Make("bonus", place.Group, place.Entry);
        if (BoostRules.IsCounted(id)) Write(entry, entry.Long() + 1);
        else Write(entry, Longer(call, entry, id));
        if (BoostItems.IsForGatherers(id)) Gathering.Hurry(call.Turn, call.Player);
        return Tree.Of(("expire", BoostRules.IsCounted(id) ? 0 : entry.Long()));
    }

    /// <summary>Refuses to use an item up for nothing.</summary>
    internal static void Check(Call call, int id, City? city = null)
    {
        if (UseRules.WhyNot(call.Player.Seed, id, call.Now, call.Realm.Tables.Get<GDS_BuffItem>(), city?.Key) is > 0 and var code)
            throw new Refusal(code, $"Item {id} would be used up for nothing.");
    }

    /// <summary>Makes room for more troops for a time. An item of the same size lets that last longer, a larger one takes its place.</summary>
    private static HashObject Enlarge(Call call, string group, Func<int, bool> isOfThisKind)
    {
        var id = call.Form.Int("iid");
        if (!isOfThisKind(id)) throw Wrong(id);
        Check(call, id);
        var (size, end) = (call.Player.Seed.Make("bonus", group, "a0"), call.Player.Seed.Make("bonus", group, "a1"));
        call.Player.SpendItem(id);
        if (size.Int() != BoostRules.Size(id)) Write(end, 0);
        Write(size, BoostRules.Size(id));
        Write(end, Longer(call, end, id));
        return Tree.Of(("size", size.Int()), ("expire", end.Long()));
    }

    /// <summary>Uses an item that feeds a city's troops, or one that brings luck.</summary>
    internal static HashObject Use(Call call)
    {
        var (id, player) = (call.Form.Int("itemId"), call.Player);
        if (id is BoostItems.Rations + 1 or BoostItems.Rations + 2)
        {
            var city = player.City(call.Form, "cityId");
            Check(call, id, city);
            player.SpendItem(id);
            var end = Rations.End(city);
            Write(end, Longer(call, end, id));
            Rations.Begin(city);
            return Tree.Of(("info", Tree.Of(("cityOrder", city.Order), ("expireTime", end.Long()))));
        }
        var kind = call.Form.Int("luckType");
        if (!(kind == MapLuck ? BoostItems.IsLuckOnLand(id) : kind == CampaignLuck && BoostItems.IsCampaignLuck(id))) throw Wrong(id);
        var luck = player.Seed.Make("bonus");
        var (open, running) = (luck.Make("bC3501", "bT3511"), luck.Make("bC3502", "bT3501"));
        Check(call, id);
        player.SpendItem(id);
        if (BoostItems.IsGrimoire(id)) return Marches(open, id, kind);
        if (kind == MapLuck) return ForATime(call, luck.Make("bC3500", "bT3502"), id, kind);
        var (entry, item) = (running.Make("time"), running.Make("itemId"));
        if (item.Int() != id) Write(entry, 0);
        Write(item, id);
        return ForATime(call, entry, id, kind);
    }

    /// <summary>Opens a grimoire. A stronger one takes the place of the one that is open.</summary>
    private static HashObject Marches(HashObject open, int id, int kind)
    {
        var (times, item) = (open.Make("times"), open.Make("itemId"));
        Write(times, (item.Int() == id ? times.Long() : 0) + BoostRules.GrimoireMarches);
        Write(item, id);
        return Tree.Of(("info", Tree.Of(("type", ByMarches), ("luckType", kind), ("value", times.Long()))));
    }

    private static HashObject ForATime(Call call, HashObject end, int id, int kind)
    {
        Write(end, Longer(call, end, id));
        return Tree.Of(("info", Tree.Of(("type", ByTime), ("luckType", kind), ("value", end.Long()))));
    }

    private static long Longer(Call call, HashObject end, int id) => Math.Max(call.Now, end.Long()) + BoostRules.Seconds(id);

    /// <summary>Writes the number as a text where a text stood before: clients read it as such.</summary>
    private static void Write(HashObject entry, long value) =>
        entry.Value = entry.Value is string ? value.ToString(CultureInfo.InvariantCulture) : value;

    private static Refusal Wrong(int id) => new(Refusal.BadRequest, $"Item {id} is not used so.");
}
