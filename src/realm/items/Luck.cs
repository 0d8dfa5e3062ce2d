namespace Highmarch.Realm;

/// <summary>
/// What brings luck for a while. Grimoires let some armies of the campaign strike harder, crystals let them endure more; with a clover
/// they find more, and with a horseshoe those who search wild land do.
/// </summary>
internal static class Luck
{
    private const string Grimoire = "grimoire";

    /// <summary>An army leaves for the campaign: the open grimoire goes with it.</summary>
    public static void Join(Outgoing march)
    {
        if (march.City.Player.Seed.At("bonus", "bC3501", "bT3511") is not { } open || open.Long("times") < 1) return;
        open.Make("times").Value = open.Long("times") - 1;
        march.Record.Set(open.Int("itemId"), Grimoire);
    }

    /// <summary>An army that has not fought comes home: the grimoire helps another one, unless one of another kind was opened since.</summary>
    public static void GiveBack(Outgoing march)
    {
        if (march.Record.Int(Grimoire) is not (> 0 and var item)) return;
        var open = march.City.Player.Seed.Make("bonus", "bC3501", "bT3511");
        if (open.Int("itemId") == item) open.Set(open.Long("times") + 1, "times");
        march.Record.Remove(Grimoire);
    }

    public static Contender Strengthen(Turn turn, Outgoing march, Contender army)
    {
        var (attack, life) = Of(turn, march);
        return army with { Attack = army.Attack + attack, Life = army.Life + life };
    }

    /// <summary>By what share a march of the campaign strikes harder and endures more; nothing for any other.</summary>
    public static (double Attack, double Life) Of(Turn turn, Outgoing march) => !Campaign.Is(march.Type) ? (0, 0)
        : (Percent(turn.Realm.Tables, march.Record.Int(Grimoire)) / 100.0, Percent(turn.Realm.Tables, Running(march.City.Player, turn.Now)) / 100.0);

    /// <summary>By how many percent the next army that leaves for the campaign will strike harder.</summary>
    public static int Next(Tables tables, Player player) =>
        player.Seed.At("bonus", "bC3501", "bT3511") is { } open && open.Long("times") > 0 ? Percent(tables, open.Int("itemId")) : 0;

    private static int Percent(Tables tables, int item) => tables.Get<GDS_BuffItem>().GetItemById(item)?.VALUE ?? 0;

    /// <summary>How many finds more a march of the campaign brings home.</summary>
    public static int Finds(Player player, long now) => Running(player, now) == Constant.ItemId.Clover ? 1 : 0;

    /// <summary>How many things a search on wild land brings.</summary>
    public static int Found(Player player, long now) => now < player.Seed.Long("bonus", "bC3500", "bT3502") ? 2 : 1;

    /// <summary>The clover or crystal that works now.</summary>
    private static int Running(Player player, long now) =>
        player.Seed.At("bonus", "bC3502", "bT3501") is { } item && now < item.Long("time") ? item.Int("itemId") : 0;
}
