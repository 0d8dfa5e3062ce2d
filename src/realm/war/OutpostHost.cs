namespace Highmarch.Realm;

/// <summary>Takes the troops that rulers send to their outposts. They are there at once, and stay until the battle is over.</summary>
internal sealed class OutpostHost : IHost
{
    /// <summary>In the ruler's own things: when the outpost closes to which he has sent troops last. He may be in another alliance by then.</summary>
    private const string Shuts = "outpostShuts";

    public bool Takes(Turn turn, int marchType, Party army, Spot target) => marchType == Deployed.Type;

    public long Send(Turn turn, int marchType, Party army, Spot target, long seconds)
    {
        var (player, band) = (turn.Player(army.Ruler)!, Bands.Of(turn, army.Ruler).Band);
        if (target.City != army.City) throw new Refusal(Constant.ErrorCode.WrongTarget, "Troops for the outpost set out from their own city.");
        if (band == 0) throw new Refusal(Constant.ErrorCode.WarIsForAlliances, "Only alliances go to war.");
        var times = War.Times(turn, army.Ruler);
        if (turn.Now < times.Prepare || turn.Now >= times.Match) throw new Refusal(Constant.ErrorCode.OutpostTakesNobody, "The outpost takes nobody now.");
        if (Deployed.Of(player).Count() >= Most(player)) throw new Refusal(Constant.ErrorCode.OutpostIsFull, "The outpost is full.");
        player.Own.Set(times.Match, Shuts);
        turn.Plan(WarLife.Event, band, Math.Max(turn.Now + 1, times.Match));
        WarLife.Expect(turn, player.Id);
        return 0;
    }

    /// <summary>How many marches a player can send to his outpost: as many as the levels of all his rally spots allow.</summary>
    public static int Most(Player player) =>
        Math.Max(1, player.Cities.Sum(city => new City(player, city).Levels(Constant.Building.RALLY_SPOT).Sum()) / WarState.RallyLevelsForAMarch);

    /// <summary>When the war is drawn for which the player has sent troops last; nobody leaves its outposts from then on. 0 when no realm has written that yet.</summary>
    public static long Draw(Player player) => player.Own.Long(Shuts);

    /// <summary>
    /// Calls troops back from the outpost; they are home at once. Once it is closed nobody leaves it before the battle is over, but for those whose alliance
    /// has none.
    /// </summary>
    public static void CallBack(Call call, Outgoing march)
    {
        var (turn, band, times) = (call.Turn, War.BandOf(call.Turn, call.Player), War.Times(call.Turn, call.Player.Id));
        var shuts = Draw(call.Player) is > 0 and var told ? told : times.Match;
        var rests = band > 0 && War.CameInTime(turn, call.Player.Id, times) && War.Rests(turn, band, times);
        if (call.Now >= shuts && !rests || War.IsIn(turn, call.Player.Id, band)) throw new Refusal(Constant.ErrorCode.OutpostIsShut, "The outpost is shut.");
        Marches.ComeHome(call.Turn, march);
    }

    public Outcome? Arrive(Turn turn, int marchType, IReadOnlyList<Party> army, Spot target) => new(Stays: true);
}
