using System.Runtime.CompilerServices;

namespace Highmarch.Realm;

/// <summary>The places where areas join in what belongs to all: the rulers' state, their first steps, the map, the passing of time.</summary>
public sealed partial class Endpoints
{
    /// <summary>Who gets a beginning: every ruler, only grown ones, or only those who are new from now on.</summary>
    internal sealed record Start(string Name, Action<Turn, Player> Give, bool Demo, bool Fresh, bool Last, bool Again);

    internal List<Action<Tables, HashObject>> States { get; } = [];
    internal List<Start> Starts { get; } = [];
    internal List<Share> SignUps { get; } = [];
    internal Dictionary<string, Action<Turn, long>> Events { get; } = [];
    internal List<Action<Turn>> Beats { get; } = [];
    internal List<Func<Turn, int, int, int, IEnumerable<PBMsgMarchInfo>>> Marches { get; } = [];
    internal List<IHost> Hosts { get; } = [];
    internal List<(string Name, Action<Turn, Player, Deed, int, int, long> Count)> Deeds { get; } = [];
    internal List<(Ending What, Action<Turn, int, int> Answer)> Ends { get; } = [];
    internal List<(string Name, Func<Turn, Player, IReadOnlyCollection<(int Item, long Count)>> Take)> Owed { get; } = [];

    /// <summary>
    /// Adds to every ruler's state, saved ones too, what it lacks: <c>(tables, seed) => seed.Complete(Tree.Of(("bonus", ...)))</c>.
    /// Called again for each city that is founded (<see cref="Belongings.CityIds"/> tells them), and whenever the realm starts.
    /// </summary>
    public void AddState(Action<Tables, HashObject> complete) => States.Add(complete);

    /// <summary>What each ruler gets once, at his next sign-up.</summary>
    /// <param name="demo">Only for grown rulers, in whose cities everything can be tried.</param>
    /// <param name="fresh">Only for rulers who are new from now on, and not grown.</param>
    /// <param name="last">After all others: it tells of what they give.</param>
    /// <param name="again">Also in each other world into which he moves: what is planned for him stays behind.</param>
    public void AddStart(string name, Action<Turn, Player> give, bool demo = false, bool fresh = false, bool last = false, bool again = false)
    {
        if (Starts.Exists(other => other.Name == name)) throw new ArgumentException($"There are two beginnings called {name}.");
        Starts.Add(new(name, give, demo, fresh, last, again));
    }

    /// <summary>Adds something to the answer that a new sign-up gets.</summary>
    public void AddSignUp(Action<Call, HashObject> add, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        SignUps.Add(new(Place(file, line), add));

    /// <summary>
    /// What happens when an event of this kind is due (<see cref="Turn.Plan"/>). It gets each ruler as he stood at that second, decides and
    /// never refuses: an army that finds no target turns back. One that fails is tried again after a minute.
    /// </summary>
    public void AddEvent(string kind, Action<Turn, long> happen) => Events.Add(kind, happen);

    /// <summary>Called every two seconds while a client listens on the push socket, to tell what has changed by itself.</summary>
    public void AddBeat(Action<Turn> beat) => Beats.Add(beat);

    /// <summary>Answers a client that asks for the marches around a tile: the player, and the tile's x and y.</summary>
    public void AddMarches(Func<Turn, int, int, int, IEnumerable<PBMsgMarchInfo>> near) => Marches.Add(near);

    /// <summary>Tiles and marches that an event puts on the map.</summary>
    public void AddHost(IHost host) => Hosts.Add(host);

    /// <summary>Told of all that players do, to count it: the ruler, the deed, what, its level, how many. Who fails over a deed costs nobody the deed itself.</summary>
    public void AddDeed(Action<Turn, Player, Deed, int, int, long> count, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Deeds.Add((Place(file, line), count));

    /// <summary>
    /// Whoever stores the id of an alliance, ruler, city or tile lets it go here when that ends: the id, and whose it was. What is read
    /// later and is gone all the same is passed over.
    /// </summary>
    public void AddEnd(Ending what, Action<Turn, int, int> answer) => Ends.Add((what, answer));

    /// <summary>
    /// What the area still owes a ruler who ends: he has won it or paid for it, and has not got it yet. It is taken from him there, so that nobody is paid twice.
    /// When the area's own time is up, it sends him the same.
    /// </summary>
    public void AddOwed(Func<Turn, Player, IReadOnlyCollection<(int Item, long Count)>> take, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Owed.Add((Place(file, line), take));
}
