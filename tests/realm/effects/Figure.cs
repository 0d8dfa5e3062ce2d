namespace Highmarch.Realm.Tests;

/// <summary>Something that a ruler can have more of.</summary>
/// <param name="Troops">The class of troops that it is about; "" where it is the same for all.</param>
/// <param name="Place">Where it counts: "march", "home" or "hero"; "" for what the city's own sums tell.</param>
internal readonly record struct Figure(string What, string Troops = "", string Place = "")
{
    public override string ToString() => $"{Place} {What} {Troops}".Trim();
}
