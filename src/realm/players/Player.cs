using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>A ruler who plays here.</summary>
public sealed class Player(Document file)
{
    internal Document File { get; } = file;

    /// <summary>The state that the client gets when it starts, in the client's own form.</summary>
    public HashObject Seed => File.Tree["seed"]!;

    /// <summary>What only the realm knows of the player.</summary>
    public HashObject Own => File.Tree.Make("own");

    public int Id => Seed.Int("player", "userId");
    public string Name => Seed.Text("player", "name");

    /// <summary>The ids of the player's cities, the main city first.</summary>
    public IEnumerable<int> Cities => Seed.Children("cities").Select(city => city.Value.Int("a0"));

    /// <summary>A city of this player from a request's field; refuses every other.</summary>
    public City City(Form form, string name = "cid")
    {
        var city = form.Int(name);
        return Cities.Contains(city) ? new(this, city) : throw new Refusal(Refusal.BadRequest, $"City {city} is not yours.");
    }

    /// <summary>The second up to which jobs and production are settled.</summary>
    internal long SettledTo
    {
        get => Own.Long("settled");
        set => Own.Set(value, "settled");
    }
}
