/*
 * Tells a player in which worlds he rules and which others stand open to him, and gathers the
 * rulers of one person for this and the other areas. Roles.Prepare runs before a handler and
 * visits the settled worlds one after another; the handler gets the result as a plain object and
 * reads it through Roles.From and Roles.AreMerged.
 */
namespace Highmarch.Realm;

/// <summary>Tells which worlds there are, and in which of them somebody rules.</summary>
internal sealed class WorldRealm : IArea
{
    public void Open(Endpoints at)
    {
        at.Add("myServers.php", Roles.Prepare, (_, roles) => Tree.Of(("myworlds", Tree.List(Roles.From(roles).Select(role => Row(role.Place, role.Name))))));
        at.Add("worlds.php", Roles.Prepare, (_, roles) =>
        {
            // Worlds where he already rules are taken out, so the two lists do not overlap.
            var own = Roles.From(roles).Select(role => role.Place).ToList();
            return Tree.Of(("worlds", Tree.List(Merges.Open(Roles.AreMerged(roles)).Except(own).Select(place => Row(place, null)))));
        });
        at.AddSeed((call, seed) =>
        {
            if (Worlds.Find(call.Realm.Number) is { IsTest: true }) seed.Set(1, "player", "inTestWorld");
        });
    }

    private static HashObject Row(WorldPlace place, string? ruler) => Tree.Of(
        ("worldId", place.Number), ("worldName", place.Name), ("playerName", ruler),
        ("worldDate", place.Since), ("isTestWorld", place.IsTest), ("population", place.Crowd), ("language", "en"));
}

/// <summary>Somebody's ruler in a world.</summary>
internal sealed record Role(WorldPlace Place, string Name, int Level, long Might, long Gems, int Cities, long AllGems);

/// <summary>All rulers of one person. They are gathered before the asked world is locked: no world waits for another.</summary>
internal static class Roles
{
    private sealed record Gathered(List<Role> All, bool AreMerged);

    public static object? Prepare(Realm realm, Letter letter)
    {
        var person = realm.Worlds.PersonOf(realm, letter.Sender);
        return new Gathered(Of(realm.Worlds, person), Merges.IsDone(realm.Worlds, person));
    }

    /// <summary>
    /// Null or a foreign object counts as nobody's rulers: the list is empty, and AreMerged gives
    /// false.
    /// </summary>
    public static IReadOnlyList<Role> From(object? prepared) => (prepared as Gathered)?.All ?? [];

    public static bool AreMerged(object? prepared) => prepared is Gathered { AreMerged: true };

    /// <summary>
    /// A person of 0 or below has no rulers, and no world is asked. A ruler who has left for
    /// another world is skipped, so a household on the road is not counted where it came from. Gems
    /// holds only the shadowGems of the seed, AllGems what ruler.Gems() gives.
    /// </summary>
    public static List<Role> Of(Worlds worlds, int person) =>
        person <= 0
            ? []
            : [.. worlds.Settled
                .Select(world => world.Do(_ => world.Players.Find(person) is { } ruler && !ruler.Own.Contains(Household.Left)
                    ? new Role(
                        Worlds.Find(world.Number)!, ruler.Name, ruler.Level(), ruler.Might,
                        ruler.Seed.Long("player", "shadowGems"), ruler.Cities.Count(), ruler.Gems())
                    : null))
                .OfType<Role>()];
}
