using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>The war of the alliances: who is sent there, and what he does on the field.</summary>
internal static class WarDeeds
{
    private const int Field = 80, AskedEach = 62;      // seconds after which the client has asked for the war's times

    [Deed]
    private static bool SendToTheOutpost(Wanderer game)
    {
        MarchDeeds.GoWhereTroopsAre(game);
        WaitFor(game, "AVA.detailst_intooutpostbtn", times => times.Prepare);
        if (!game.Press("AVA.detailst_intooutpostbtn")) return false;
        game.Tap("AVA.Outpost_deploytroopstitle");
        return game.Press("AVA.Outpost_deploytroopsbtn") && MarchDeeds.Lead(game, "ModalTitle.Choose_Troops");
    }

    [Deed]
    private static bool FightOnTheField(Wanderer game)
    {
        game.GoHome();
        WaitFor(game, "AVA.battle_intobattlebtn", times => times.Combat);
        if (!game.Press("AVA.battle_intobattlebtn") || !game.Comes(() => MenuMgr.Instance.GetCurMenuName() == "AvaMainChrome", 60)) return false;
        game.Wait(3);
        var (x, y) = (Near(game, GameMain.Ava.Seed.MyOutPostTileX), Near(game, GameMain.Ava.Seed.MyOutPostTileY));
        if (!game.TapFieldTile(x, y) || !game.Comes(() => game.Shows("Common.Attack"))) return false;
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

    private static int Near(Wanderer game, int place) => Math.Clamp(place + game.Number(9) - 4, 1, Field);
}
