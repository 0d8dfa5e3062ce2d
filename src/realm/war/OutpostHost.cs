namespace Highmarch.Realm;

/// <summary>Takes the troops that rulers send to their outposts. They are there at once, and stay until the battle is over.</summary>
internal sealed class OutpostHost : IHost
{
    /// <summary>In a march's record: when the war is drawn for which it is there. Its ruler may be in another alliance by then.</summary>
    private const string Shuts = "shuts";

    public bool Takes(Turn turn, int marchType, Party army, Spot target) => marchType == Deployed.Type;

    public long Send(Turn turn, int marchType, Party army, Spot target, long seconds)
    {
        var (player, band) = (turn.Player(army.Ruler)!, Bands.Of(turn, army.Ruler).Band);
        if (target.City != army.City) throw new Refusal(Constant.ErrorCode.WrongTarget, "Troops for the outpost set out from their own city.");
        if (band == 0) throw new Refusal(Constant.ErrorCode.WarIsForAlliances, "Only alliances go to war.");
        var times = War.Times(turn, army.Ruler);
        if (turn.Now < times.Prepare || turn.Now >= times.Match) throw new Refusal(Constant.ErrorCode.OutpostTakesNobody, "The outpost takes nobody now.");
        if (Deployed.Of(player).Count() >= Most(player)) throw new Refusal(Constant.ErrorCode.OutpostIsFull, "The outpost is full.");
        turn.Plan(WarLife.Event, band, Math.Max(turn.Now + 1, times.Match));
        WarLife.Expect(turn, player.Id);
        return 0;
    }

    /// <summary>How many marches a player can send to his outpost: as many as the levels of all his rally spots allow.</summary>
    public static int Most(Player player) =>
        Math.Max(1, player.Cities.Sum(city => new City(player, city).Levels(Constant.Building.RALLY_SPOT).Sum()) / WarState.RallyLevelsForAMarch);

    public void Begin(Call call, Party army, Spot target) => Outgoing.Of(call.Player, army.March)!.Record.Set(War.Times(call.Turn, army.Ruler).Match, Shuts);

    /// <summary>When the last war is drawn for which the player has troops at an outpost; nobody leaves it from then on.</summary>
    public static long Draw(Player player) => Deployed.Of(player).Select(Draw).DefaultIfEmpty().Max();

    /// <summary>The war in which the player's troops stand, whether he still belongs to that alliance or not. Null before it is drawn, and when it is over.</summary>
    public static WarTimes? Battle(Turn turn, Player player) => Draw(player) is var draw && draw > 0 && draw < turn.Now
        ? ((string[])[WarCalendar.East, WarCalendar.West]).Select(region => WarCalendar.At(turn, region, turn.Now)).FirstOrDefault(war => war.Match == draw && turn.Now < war.End)
        : null;

    private static long Draw(Outgoing march) => march.Record.Long(Shuts);

    /// <summary>
    /// The player has come to an alliance that may fight at other times. Until both wars are drawn his troops are there for its war. What he has sent for a later
    /// one would come fresh into a battle: it is at home. But who has left a later battle, and has no part in this one, frees nobody by that.
    /// </summary>
    public static void Change(Turn turn, Player player, WarTimes war)
    {
        foreach (var march in Deployed.Of(player).ToList())
            if (turn.Now < Math.Min(Draw(march), war.Match)) march.Record.Set(war.Match, Shuts);
            else if (Draw(march) > war.Match && turn.Now < war.End && (turn.Now <= Draw(march) || HasPart()))
            {
                Marches.StayHome(turn, march);
                WarNews.Tell(turn, player.Id, Constant.AvaSocketMsgType.StateUpdate_Ava_Troops, []);
            }

        bool HasPart() => War.BandOf(turn, player) is var band && Field.Fought(turn, band, war.ActId)?.SideOf(player.Id) == band;
    }

    /// <summary>
    /// Calls troops back from the outpost; they are home at once. Once it is closed nobody leaves it before the battle is over, but for those whose alliance
    /// has none.
    /// </summary>
    public static void CallBack(Call call, Outgoing march)
    {
        var (turn, band, times) = (call.Turn, War.BandOf(call.Turn, call.Player), War.Times(call.Turn, call.Player.Id));
        var shuts = Draw(march) is > 0 and var told ? told : times.Match;       // older realms have written nothing
        var rests = band > 0 && War.CameInTime(turn, call.Player.Id, times) && War.Rests(turn, band, times);
        if (call.Now >= shuts && !rests) throw new Refusal(Constant.ErrorCode.OutpostIsShut, "The outpost is shut.");
        Marches.StayHome(turn, march);
    }

    public Outcome? Arrive(Turn turn, int marchType, IReadOnlyList<Party> army, Spot target) => new(Stays: true);
}
