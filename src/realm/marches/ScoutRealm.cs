namespace Highmarch.Realm;

/// <summary>Scouts: each city has one on its way at most. They always come through and tell what stands there, unless a city hides from them.</summary>
internal sealed class ScoutRealm : IArea
{
    private const string Event = "scout", Node = "scouting", Hidden = "antiscouting";
    private const int Hiding = 5;

    public void Open(Endpoints at)
    {
        at.AddState((_, seed) => seed.Complete(Tree.Of((Node, new HashObject()), (Hidden, new HashObject()))));
        at.Add("scouting.php", Send);
        at.Add("antiscouting.php", call =>
        {
            var city = call.Player.City(call.Form);
            // Who presses twice pays once.
            if (call.Player.Seed.Long(Hidden, city.Key) > call.Now + Day - 60) throw new Refusal(Constant.ErrorCode.HiddenAlready, "The city has just been hidden.");
            call.Player.SpendGems(Hiding);
            call.Player.Seed.Set(call.Now + Day, Hidden, city.Key);
            return null;
        });
        at.Add("speedupScout.php", call =>
        {
            var city = call.Player.City(call.Form);
            if (Left(call, city) == null) throw new Refusal(Refusal.Over, "Nobody is out.");
            return Tree.Of(("neweta", Hurry(call, city, Hourglass.Use(call.Player, call.Form.Int("iid")))));
        });
        at.AddGemFinish(JobKinds.PLAYER_ACTION_SCOUT, call => Left(call, call.Player.City(call.Form)), call =>
        {
            var city = call.Player.City(call.Form);
            Hurry(call, city, Left(call, city) ?? 0);
        });
        at.AddEnd(Ending.City, (turn, id, _) => CallOff(turn, new(turn.Player(id / 100)!, id)));
        at.AddEvent(Event, (turn, id) =>
        {
            if (turn.Player((int)id / 100)?.Seed.At(Node, "city" + Text((int)id)) is not { } way) return;
            var city = new City(turn.Player((int)id / 100)!, (int)id);
            city.Player.Seed[Node]!.Remove(city.Key);
            Look(turn, city, way.Int("xCoord"), way.Int("yCoord"), way.Int("owner"));
        });
    }

    private static HashObject Send(Call call)
    {
        var (form, city) = (call.Form, call.Player.City(call.Form));
        var (x, y, instant, owner) = (form.Int("txcoord"), form.Int("tycoord"), form.Word("instant") == "true", form.Int("owner", 0));
        if (!Terrain.Has(x, y)) throw new Refusal(Refusal.BadRequest, "There is no such tile.");
        var target = Land.At(call.Turn, x, y);
        if (target.Ruler == call.Player.Id) throw new Refusal(Constant.ErrorCode.WrongTarget, "You know what stands there.");
        if (owner > 0 && owner != target.Ruler) throw MarchOrder.Misfit;      // he has left while the player thought about it
        var seconds = MarchRules.ScoutTime(city.Entry.Int("a2"), city.Entry.Int("a3"), x, y);
        if (instant)
        {
            if (Hides(call.Turn, target)) throw new Refusal(Constant.ErrorCode.NoScoutReturns, "No scout comes back from there.");
            call.PayGems(Hourglass.Price(call.Realm.Tables, form, seconds) + GemRules.ScoutsAtOnce);
            Look(call.Turn, city, x, y, instant: true);
            return Answer(call.Now);
        }
        if (Left(call, city) != null) throw new Refusal(Constant.ErrorCode.ScoutsAreOut, "Your scouts are out.");
        var way = Tree.Of(("scoutingUnixtime", call.Now + seconds), ("scoutingDuration", seconds), ("xCoord", x), ("yCoord", y), ("owner", owner));
        call.Player.Seed.Set(way, Node, city.Key);
        call.Turn.Plan(Event, city.Id, call.Now + seconds);
        // Only a watchtower that is as high as their ruler's study of stealth sees scouts.
        if (target.Kind == Constant.TileType.CITY)
            Incoming.Tell(call.Turn, Constant.MarchType.SCOUT, Scout(city), target, call.Now + seconds, ResearchRules.Level(city.Player.Seed, Constant.Research.STEALTH));
        return Answer(call.Now + seconds);

        HashObject Answer(long end) => Tree.Of(("scoutingXCoord", x), ("scoutingYCoord", y), ("scoutingUnixtime", end), ("scoutingDuration", seconds), ("isWorldGem", false));
    }

    /// <summary>The city's scout goes nowhere any more, and no watchtower tells of him.</summary>
    public static void CallOff(Turn turn, City city)
    {
        turn.Plan(Event, city.Id, 0);
        Incoming.Forget(turn, Scout(city).March);
        city.Player.Seed[Node]?.Remove(city.Key);
    }

    /// <summary>How long the city's scout still takes; null while none is out.</summary>
    private static long? Left(Call call, City city) => call.Player.Seed.At(Node, city.Key) is { } way ? way.Long("scoutingUnixtime") - call.Now : null;

    private static long Hurry(Call call, City city, long seconds)
    {
        var way = call.Player.Seed.At(Node, city.Key)!;
        var end = way.Add(-seconds, "scoutingUnixtime");
        call.Turn.Plan(Event, city.Id, Math.Max(1, end));
        Incoming.Move(call.Turn, Scout(city).March, end);
        return end;
    }

    /// <summary>Nobody's troops: he goes alone, and takes no place among the marches.</summary>
    private static Party Scout(City city) =>
        new(city.Player.Id, city.Id, city.Entry.Int("a2"), city.Entry.Int("a3"), new Dictionary<int, long>(), 0, [], city.Id * Outgoing.SlotsOfACity);

    /// <summary>Whether every scout is caught there.</summary>
    private static bool Hides(Turn turn, Spot target) =>
        turn.Player(target.Ruler)?.Seed.Long(Hidden, "city" + Text(target.City)) > turn.Now || RobberHost.LivesOn(target);

    /// <param name="owner">Whom the player has seen there. Where he has left they look at nobody else. 0 for whoever it is.</param>
    private static void Look(Turn turn, City city, int x, int y, int owner = 0, bool instant = false)
    {
        var (target, scout) = (Land.At(turn, x, y), Scout(city));
        if (!instant) Incoming.Forget(turn, scout.March);
        if (owner > 0 && owner != target.Ruler)
        {
            InVain.Tell(turn, city.Player.Id, "scouts", (x, y), InVain.Gone);
            return;
        }
        Reports.Scouted(turn, scout, target, Hides(turn, target) ? null : Sight.Of(turn, target), instant ? Tree.Of(("boxContent", Tree.Of(("instant", 1)))) : null);
    }
}
