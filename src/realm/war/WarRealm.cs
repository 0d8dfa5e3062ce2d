using System.Globalization;

namespace Highmarch.Realm;

/// <summary>The schedule, and the field as it is.</summary>
internal sealed class WarRealm : IArea
{
    private const int MostBlocks = 60;

    public void Open(Endpoints at)
    {
        at.AddWar(1, 1, (call, _) => Schedule(call));
        at.AddWar(1, 3, (call, _) =>
        {
            if (Of(call) is not { } war) return new PBMsgAVASeed { userId = call.Player.Id, allianceId = War.BandOf(call.Turn, call.Player) };
            WarLife.Watch(call.Turn, war.Field);
            var seed = war.Told.Seed();
            if (Pairing(call) is { } pairing) seed.matchMakingResult = PBMessage.FromBytes<PBMsgAVASeed.MatchMakingResult>(pairing.ToBytes());
            return seed;
        });
        at.AddWar(1, 5, (call, _) => Pairing(call));
        at.AddWar(2, 1, (call, request) =>
        {
            var map = new PBMsgAVAMap();
            if (Of(call) is not { } war) return map;        // a client that slept on the field asks before it knows that it has closed
            map.actId = war.Field.Number;
            foreach (var block in (request.map?.blocks ?? []).Distinct().Take(MostBlocks))
                if (block is >= 1 and <= WarLand.Blocks) map.tile.AddRange(WarLand.OfBlock(block).Select(war.Told.Tile));
            return map;
        });
        at.AddWar(2, 2, (call, request) => Need(call).Told.Info(Tile(request.tileInfo?.tileId)));
        at.AddWar(2, 3, (call, request) => Need(call).Told.Troops(Tile(request.tileTroops?.tileId)));
        at.AddWar(2, 4, (call, _) =>
        {
            var war = Need(call).Field.Number;
            // The client keeps it for the whole war, so outposts, which move, are no part of it.
            var kinds = Enumerable.Range(1, WarLand.Tiles).Select(tile => string.Create(CultureInfo.InvariantCulture, $"\"{tile}\":{WarLand.Kind(war, tile)}"));
            return new PBMsgAVAMapCache { tile = "{" + string.Join(',', kinds) + "}" };
        });
    }

    /// <summary>The player's field with what he may know of it.</summary>
    internal sealed record Place(Field Field, FieldTold Told, int Side);

    /// <summary>Null while his alliance has no war, or he came too late for it, be it from its enemy.</summary>
    internal static Place? Of(Call call)
    {
        var band = War.BandOf(call.Turn, call.Player);
        return Field.Of(call.Turn, band) is { } field && call.Now < field.Times.Closes && field.SideOf(call.Player.Id) == band
            ? new(field, new(call.Turn, field, call.Player), band) : null;
    }

    internal static Place Need(Call call) => Of(call) ?? throw new Refusal(Refusal.Over, "Your alliance has no outpost on the field now.");

    internal static Place InBattle(Call call)
    {
        var war = Need(call);
        return war.Field.IsCombat ? war : throw new Refusal(call.Now < war.Field.Times.End ? Refusal.NotNow : Refusal.Over, "There is no battle now.");
    }

    internal static int Tile(int? tile) => tile is >= 1 and <= WarLand.Tiles ? tile.Value : throw new Refusal(Refusal.BadRequest, "There is no such tile.");

    /// <summary>
    /// Between two wars the next one's times are told under the last one's number: its log and reports stay until the next begins, and
    /// the client counts down to the right second.
    /// </summary>
    private static PBMsgAVAEvent Schedule(Call call)
    {
        var band = War.BandOf(call.Turn, call.Player);
        var region = WarCalendar.Region(call.Turn, band);
        var (own, times) = (War.Times(call.Turn, call.Player.Id), War.Awaited(call.Turn, call.Player));        // by these his client has his troops home
        var number = times.ActId;
        if (call.Now >= (WarResults.Waits(call.Turn, call.Player.Id) ? times.Over : times.Reward))
        {
            if (band > 0) region = WarCalendar.Region(call.Turn, band, number + 1);        // its leader may have chosen another
            own = times = WarCalendar.Of(call.Turn, region, number + 1);
        }
        var (east, west) = (WarCalendar.Of(call.Turn, WarCalendar.East, times.ActId), WarCalendar.Of(call.Turn, WarCalendar.West, times.ActId));
        return new()
        {
            actId = number, prepareTime = times.Prepare, matchTime = times.Match, startTime = times.Frozen,
            frozenTime = times.Combat, endTime = times.End, rewardTime = times.Reward, superWonderProtectTime = times.GreatProtection,
            startTimeEUUnix = east.Combat, endTimeEUUnix = east.End, startTimeNAUnix = west.Combat, endTimeNAUnix = west.End,
            isFinished = WarResults.Waits(call.Turn, call.Player.Id) ? 0 : 1, allianceRegion = region,
            mode = times.IsGreat ? "1" : "0", isApply = band > 0 && War.TakesPart(call.Turn, band, own) ? "1" : "0",
            staysOut = band > 0 && (!War.CameInTime(call.Turn, call.Player.Id, own) || War.Rests(call.Turn, band, own)),
        };
    }

    /// <summary>Tells whom the alliance fights; null before the alliances are paired, and when it takes no part.</summary>
    private static PBMsgAvaMatchMakingResult? Pairing(Call call)
    {
        var (band, times) = (War.BandOf(call.Turn, call.Player), War.Times(call.Turn, call.Player.Id));
        if (band == 0 || call.Now < times.Match || War.Rests(call.Turn, band, times)) return null;
        var (enemy, standings) = (Field.Of(call.Turn, band)?.Enemy(band) ?? 0, WarStandings.Of(call.Turn));
        var (own, theirs) = (standings.Find(band), standings.Find(enemy));
        return new()
        {
            myAllianceName = Bands.Name(call.Turn, band), myAllianceScore = own?.Points ?? 0, myAllianceRank = own?.Place ?? 0,
            enemyAllianceName = Bands.Name(call.Turn, enemy), enemyAllianceScore = theirs?.Points ?? 0, enemyAllianceRank = theirs?.Place ?? 0,
        };
    }
}
