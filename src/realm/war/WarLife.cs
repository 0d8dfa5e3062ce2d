namespace Highmarch.Realm;

/// <summary>What happens in a war by itself: it begins, goes on and ends for all who have sent troops.</summary>
internal sealed class WarLife : IArea
{
    /// <summary>For an alliance of which a player takes part.</summary>
    public const string Event = "war";
    private const string Closes = "outpost closes";
    private const int Step = 20;

    public void Open(Endpoints at)
    {
        at.AddEnd(Ending.Leaving, War.Leave);
        at.AddEnd(Ending.Band, (turn, band, _) =>
        {
            turn.Plan(Event, band, 0);
            War.Forget(turn, band);
        });
        at.AddEvent(Event, (turn, band) => Advance(turn, (int)band));
        at.AddEvent(Closes, (turn, ruler) =>
        {
            if (turn.Player((int)ruler) is not { } player || !Deployed.Of(player).Any()) return;
            // He may fight for another alliance by now, whose war ends later.
            if (Field.Of(turn, War.BandOf(turn, player)) is { } field && turn.Now < field.Times.End && field.SideOf(player.Id) > 0)
                turn.Plan(Closes, ruler, field.Times.End + 1);
            else if (OutpostHost.Battle(turn, player) is { } left) turn.Plan(Closes, ruler, left.End + 1);
            else SendHome(turn, player);
        });
        at.AddSignUp((call, reply) =>
        {
            if (call.Turn.Player(reply.Int("tvuid")) is { } player && Deployed.Of(player).Any()) Expect(call.Turn, player.Id);
        });
        at.AddEvent(Field.MarchEvent, (turn, march) => Field.Where(turn, march)?.Arrive((int)march));
    }

    /// <summary>The war goes on for an alliance whose players are at their outposts, also when they sent their troops there for another one.</summary>
    public static void Begin(Turn turn, int band)
    {
        if (!turn.IsPlanned(Event, band) && Players(turn, band).Any(player => Deployed.Of(player).Any())) turn.Plan(Event, band, turn.Now + 1);
    }

    /// <summary>Somebody looks at the field. Also where no player has sent troops there is a war: those fight who don't play.</summary>
    public static void Watch(Turn turn, Field field)
    {
        if (turn.Now >= field.Times.End || turn.IsPlanned(Event, field.One) || turn.IsPlanned(Event, field.Two)) return;
        field.Remember(turn.Now - field.Times.Combat);
        turn.Plan(Event, field.One, Math.Max(turn.Now + 1, field.Times.Combat));
    }

    /// <summary>
    /// Who joins before the draw fights for his new alliance with the troops that he has sent already, whether he ever looks at its war or not.
    /// They come home with the battle's end, also when he has left it. Who has no alliance at the draw has them back with it.
    /// </summary>
    public static void Join(Turn turn, Player player, int band)
    {
        if (band > 0) OutpostHost.Change(turn, player, War.Times(turn, player.Id));
        if (Deployed.Of(player).Any())
        {
            turn.Plan(Closes, player.Id, band == 0 && OutpostHost.Draw(player) is var draw && draw > turn.Now ? draw : 0);
            Expect(turn, player.Id);
        }
        if (band > 0 && turn.Now < WarCalendar.At(turn, WarCalendar.Region(turn, band), turn.Now).Match) Begin(turn, band);
    }

    /// <summary>Whoever is at the outpost comes home after the battle, also when his ruler has left the alliance meanwhile.</summary>
    public static void Expect(Turn turn, int ruler)
    {
        if (!turn.IsPlanned(Closes, ruler) && turn.Player(ruler) is { } player) turn.Plan(Closes, ruler, Math.Max(War.Awaited(turn, player).End, turn.Now) + 1);
    }

    public static void SendHome(Turn turn, Player player)
    {
        Deployed.Home(turn, player);
        WarNews.Tell(turn, player.Id, Constant.AvaSocketMsgType.StateUpdate_Ava_Troops, []);
    }

    private static void Advance(Turn turn, int band)
    {
        var times = WarCalendar.At(turn, WarCalendar.Region(turn, band), turn.Now);
        if (turn.Now < times.Match)
        {
            turn.Plan(Event, band, times.Match);
            return;
        }
        var field = Field.Of(turn, band);
        if (turn.Now >= times.End)
        {
            End(turn, band, times, field);
            return;
        }
        if (field == null)
        {
            turn.Plan(Event, band, times.End);
            return;
        }
        if (turn.Now < times.Combat)
        {
            foreach (var player in Players(turn, band)) WarNews.Tell(turn, player.Id, Constant.AvaSocketMsgType.StateUpdate_Ava_MarchMaking, []);
            turn.Plan(Event, band, times.Combat);
            return;
        }
        // Players of both alliances may have sent troops: one of the two keeps the field going.
        if (band == field.Id || !turn.IsPlanned(Event, field.Id)) Deeds(turn, field);
        turn.Plan(Event, band, Math.Min(times.End, turn.Now + Step));
    }

    private static void Deeds(Turn turn, Field field)
    {
        field.Harvest();
        new WarDeeds(turn, field).Next();
        field.TellLead();
    }

    public static IEnumerable<Player> Players(Turn turn, int band) => Bands.Members(turn, band).Where(Rulers.IsPlayer).Select(turn.Player).OfType<Player>();

    /// <summary>Survivors go home, and everybody who was there has a result. Who has come from another field, to which he sent them, has none.</summary>
    private static void End(Turn turn, int band, WarTimes times, Field? field)
    {
        field?.TellScores();
        foreach (var player in Players(turn, band).Where(player => Deployed.Of(player).Any()).ToList())
        {
            if (field == null ? War.CameInTime(turn, player.Id, times) : field.SideOf(player.Id) == band) WarResults.Keep(turn, player, band, times, field);
            if (OutpostHost.Battle(turn, player) == null) SendHome(turn, player);
        }
    }
}
