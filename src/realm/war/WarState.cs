using System.Globalization;

namespace Highmarch.Realm;

/// <summary>What the rulers' state tells of the war: what it takes to send troops, and how strong both are who go.</summary>
internal sealed class WarState : IArea
{
    /// <summary>How many levels of rally spots it takes for each march to the outpost.</summary>
    public const int RallyLevelsForAMarch = 5;
    private const int LeastMight = 100;

    public void Open(Endpoints at)
    {
        at.AddHost(new OutpostHost());
        at.AddSeed((call, seed) =>
        {
            seed["serverSetting_ava"] = Conditions(call);
            seed["allianceMight"] = new(AllianceMight(call));
            seed["modeAva"] = Modes(call);
        });
        at.AddNews("allianceMight", call => AllianceMight(call));
        at.AddNews("modeAva", Modes);
        at.AddNews("userAvAPower", call => Power(call, call.Player));
        at.AddNews("allianceAvAPower", call => AlliancePower(call));
        at.AddSeed((call, seed) => (seed["userAvAPower"], seed["allianceAvAPower"]) = (new(Power(call, call.Player)), new(AlliancePower(call))));
        // Only with these the client draws the powers anew, so they change with them.
        at.AddNews("serverSetting_ava", Conditions);
    }

    private static HashObject Conditions(Call call) => Tree.Of(("power", Power(call, call.Player) + AlliancePower(call)),
        ("deployMarchCount", RallyLevelsForAMarch), ("minIndividualMight", LeastMight), ("minAllianceMight", 0), ("minProtectPower", 0));

    /// <summary>The might of all troops that the player has sent to his outpost.</summary>
    private static long Power(Call call, Player player) =>
        Deployed.Troops(player).Sum(troop => troop.Value * (call.Realm.Tables.Get<GDS_Troop>().GetItemById(troop.Key)?.MIGHT ?? 0));

    /// <summary>What stands at the outposts is a part of it.</summary>
    private static long AllianceMight(Call call) => Math.Max(AlliancePower(call), call.Realm.Of<Others>().Might(call.Turn, War.BandOf(call.Turn, call.Player)));

    private static long AlliancePower(Call call) => War.BandOf(call.Turn, call.Player) is > 0 and var band
        ? call.Realm.Of<Others>().Power(call.Turn, band) + Bands.Known(call.Turn, band).Sum(member => Power(call, member))
        : 0;

    /// <summary>PERF: what those have sent who don't play changes only with the phase and the players' strength, and is asked for with every answer.</summary>
    private sealed class Others
    {
        private readonly Dictionary<int, (int War, bool Goes, long Pace, long Power)> known = [];
        private readonly Dictionary<int, (long Minute, long Might)> mights = [];

        /// <summary>The might of all members, as it was in this minute.</summary>
        public long Might(Turn turn, int band)
        {
            if (!mights.TryGetValue(band, out var told) || told.Minute != turn.Now / 60) told = mights[band] = (turn.Now / 60, Bands.Find(turn, band)?.Might ?? 0);
            return told.Might;
        }

        public long Power(Turn turn, int band)
        {
            var times = WarCalendar.At(turn, WarCalendar.Region(turn, band), turn.Now);
            var goes = turn.Now >= times.Prepare && turn.Now < times.End;
            var pace = goes ? WarPace.Of(turn, band) : 0;
            if (!known.TryGetValue(band, out var told) || told.War != times.ActId || told.Goes != goes || told.Pace != pace)
                told = known[band] = (times.ActId, goes, pace,
                    Bands.Members(turn, band).Where(member => !Rulers.IsPlayer(member)).Sum(member => Sent.Of(turn, member)?.Power(turn.Realm.Tables) ?? 0));
            return told.Power;
        }
    }

    /// <summary>The times of the next war for the great wonder, for both regions. It is the next one until the ruler's own region has been drawn.</summary>
    private static HashObject Modes(Call call)
    {
        var region = WarCalendar.Region(call.Turn, War.BandOf(call.Turn, call.Player));
        var next = WarCalendar.At(call.Turn, WarCalendar.East, call.Now).ActId;
        while (!WarCalendar.Of(call.Turn, WarCalendar.East, next).IsGreat || WarCalendar.Of(call.Turn, region, next).Match < call.Now) next++;
        var (east, west) = (WarCalendar.Of(call.Turn, WarCalendar.East, next), WarCalendar.Of(call.Turn, WarCalendar.West, next));
        return Tree.List(new[]
        {
            Tree.Of(
                ("prepareTimeUnix", east.Prepare.ToString(CultureInfo.InvariantCulture)), ("prepareTimeShow", WarCalendar.Clock(east.Prepare)),
                ("startTimeEUShow", WarCalendar.Clock(east.Combat)), ("endTimeEUShow", WarCalendar.Clock(east.End)),
                ("startTimeNAShow", WarCalendar.Clock(west.Combat)), ("endTimeNAShow", WarCalendar.Clock(west.End))),
        });
    }
}
