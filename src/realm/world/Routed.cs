namespace Highmarch.Realm;

/// <summary>Gatherers of those who don't play, whom a player has driven off: they go home beaten, long before they meant to.</summary>
internal static class Routed
{
    private const string Node = "routed";
    private const int Forgotten = 3600;

    public static void Add(Turn turn, Journey journey)
    {
        var armies = turn.File(Marches.File).Make(Node);
        foreach (var (block, army) in armies.Children().ToList())
            if (army.Long("at") < turn.Now - Forgotten) armies.Remove(block);
        armies[Text(journey.Block)] = Tree.Of(("start", journey.Start), ("at", turn.Now));
    }

    /// <summary>A journey as it really went: players may have driven the gatherers off.</summary>
    public static Journey Of(Turn turn, Journey journey) =>
        journey.IsGathering && turn.File(Marches.File).At(Node, Text(journey.Block)) is { } army && army.Long("start") == journey.Start
            ? journey with { Leave = army.Long("at"), Won = false }
            : journey;
}
