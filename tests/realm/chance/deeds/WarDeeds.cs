using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>The war of the alliances: who is sent there, and what he does on the field.</summary>
internal static class WarDeeds
{
    private const int Side = 80, AskedEach = 62;      // seconds after which the client has asked for the war's times

    [Deed]
    private static bool SendToTheOutpost(Wanderer game)
    {
        MarchDeeds.GoWhereTroopsAre(game);
        WaitFor(game, "AVA.detailst_intooutpostbtn", times => times.Prepare);
        return Send(game);
    }

    private static bool Send(Wanderer game)
    {
        if (!game.Press("AVA.detailst_intooutpostbtn")) return false;
        game.Tap("AVA.Outpost_deploytroopstitle");
        return game.Press("AVA.Outpost_deploytroopsbtn") && MarchDeeds.Lead(game, "ModalTitle.Choose_Troops");
    }

    [Deed]
    private static bool FightOnTheField(Wanderer game) => Enter(game) && Act(game, Near(game, GameMain.Ava.Seed.MyOutPostTileX), Near(game, GameMain.Ava.Seed.MyOutPostTileY));

    /// <summary>Both send troops to a war in which their alliances meet, or fight side by side; then he attacks the other's outpost, or helps to hold it.</summary>
    [Deed(ForTwo = true)]
    private static bool MeetTheOtherOnTheField(Wanderer game)
    {
        if (game.Other is not { } other || !BandDeeds.IsMember(game)) return false;
        game.Ask(turn => Pair(turn, Bands.Of(turn, game.Ruler.Id).Band, Bands.Of(turn, other.Id).Band));
        if (!game.Meanwhile(nameof(SendToTheOutpost))) return false;
        MarchDeeds.GoWhereTroopsAre(game);
        game.Open("AvAEventMenu");
        game.Comes(() => game.Shows("AVA.detailst_intooutpostbtn"), AskedEach);
        if (!Send(game) || !Enter(game)) return false;
        var outpost = game.Ask(turn => Field.Of(turn, Bands.Of(turn, game.Ruler.Id).Band)?.OutpostOf(other.Id) ?? 0);
        return outpost > 0 && WarLand.Place(outpost) is var (x, y) && Act(game, x, y);
    }

    /// <summary>From the next war on: who fights already goes on with it.</summary>
    private static bool Pair(Turn turn, int one, int other)
    {
        if (one == 0 || other == 0 || one == other || new[] { one, other }.Any(band => Field.Of(turn, band) is { } field && turn.Now < field.Times.Closes)) return false;
        foreach (var band in new[] { one, other }) WarCalendar.Choose(turn, band, WarCalendar.East, 0);
        foreach (var (band, enemy) in new[] { (one, other), (other, one) }) turn.File(War.File).Set(enemy, "forced", band.ToString(System.Globalization.CultureInfo.InvariantCulture));
        return true;
    }

    private static bool Enter(Wanderer game)
    {
        game.GoHome();
        WaitFor(game, "AVA.battle_intobattlebtn", times => times.Combat);
        if (!game.Press("AVA.battle_intobattlebtn") || !game.Comes(() => MenuMgr.Instance.GetCurMenuName() == "AvaMainChrome", 60)) return false;
        game.Wait(3);
        return true;
    }

    private static bool Act(Wanderer game, int x, int y)
    {
        if (!game.TapFieldTile(x, y) || !game.Comes(() => game.Shows("Common.Attack") || game.Shows("Common.Reinforce"))) return false;
        if (!game.Shows("Common.Attack")) return game.Press("Common.Reinforce") && MarchDeeds.Lead(game, isFromCity: false);
        if (game.Number(4) == 0) return game.Press("Common.Scout") && game.Order("Common.Scout");
        return game.Press("Common.Attack") && MarchDeeds.Lead(game, isFromCity: false);
    }

    /// <summary>He looks in again when that phase of the next war has begun.</summary>
    private static void WaitFor(Wanderer game, string button, Func<WarTimes, long> phase)
    {
        game.Open("AvAEventMenu");
        if (game.Shows(button) && button == "AVA.battle_intobattlebtn") return;
        var (times, region) = game.Ask(turn => (War.Times(turn, game.Ruler.Id), WarCalendar.Region(turn, War.BandOf(turn, game.Ruler))));
        var begins = phase(times) > game.Now ? phase(times) : phase(game.Ask(turn => WarCalendar.Of(turn, region, times.ActId + 1)));
        game.Sleep(begins - game.Now + 5);
        game.Wait(AskedEach);
        game.GoHome();          // who is told of the new phase reads that first
        game.Open("AvAEventMenu");
    }

    private static int Near(Wanderer game, int place) => Math.Clamp(place + game.Number(9) - 4, 1, Side);
}
