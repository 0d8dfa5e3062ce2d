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
        if (!Campaign.Is(march.Type)) return army;
        return army with { Attack = army.Attack + Strength(march.Record.Int(Grimoire)), Life = army.Life + Strength(Running(march.City.Player, turn.Now)) };

        double Strength(int item) => (turn.Realm.Tables.Get<GDS_BuffItem>().GetItemById(item)?.VALUE ?? 0) / 100.0;
    }

    /// <summary>How many finds more a march of the campaign brings home.</summary>
    public static int Finds(Player player, long now) => Running(player, now) == Constant.ItemId.Clover ? 1 : 0;

    /// <summary>How many things a search on wild land brings.</summary>
    public static int Found(Player player, long now) => now < player.Seed.Long("bonus", "bC3500", "bT3502") ? 2 : 1;

    /// <summary>The clover or crystal that works now.</summary>
    private static int Running(Player player, long now) =>
        player.Seed.At("bonus", "bC3502", "bT3501") is { } item && now < item.Long("time") ? item.Int("itemId") : 0;
}
