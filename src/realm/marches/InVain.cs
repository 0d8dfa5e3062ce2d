namespace Highmarch.Realm;

/// <summary>Armies that come home without having done anything: their ruler reads why, and the items that went along are his again.</summary>
internal static class InVain
{
    public const string Gone = "What they were sent for isn't there any more, or belongs to friends by now.", Protected = "Its ruler is under protection now.",
        Full = "The embassy there has no room for more guests.", Empty = "Nothing is left there to gather.", Taken = "A friend gathers there already.",
        Outrun = "Somebody else was there first, and gathers now.", Settled = "Another ruler has taken that land before them.",
        Closed = "Nobody was left to fight in the dungeon. They have their strength back.", CalledOff = "The rally was called off.",
        OutOfReach = "The rally was called off, as nobody can attack its target now.",
        Parted = "They belong to that alliance no more.";
    /// <summary>In a march's record: with so many items all who move have found room.</summary>
    public const string Everybody = "everybody";

    /// <summary>What the march took along is its ruler's again.</summary>
    /// <returns>What a letter about the march adds; "" where nothing went along.</returns>
    public static string GiveBack(Outgoing march)
    {
        var items = march.Items.ToDictionary(item => item.Id, _ => 1L);
        if (march.Record.Long(Everybody) is > 0 and var everybody) items[MarchItems.Everybody] = everybody;
        march.City.Player.GiveItems(items);
        foreach (var name in new[] { "buffItems", Everybody }) march.Record.Remove(name);
        return items.Count > 0 ? " The items that they took along are in your bag again." : "";
    }

    public static void Tell(Turn turn, Outgoing march, string why) => Tell(turn, march.City.Player.Id, "troops", march.To, why + GiveBack(march));

    public static void Tell(Turn turn, int ruler, string who, (int X, int Y) to, string why) =>
        Mail.Send(turn, 0, ruler, $"Your {who} turn back", (Terrain.Has(to.X, to.Y) ? $"They were sent to {Text(to.X)}, {Text(to.Y)}. " : "") + why);
}
