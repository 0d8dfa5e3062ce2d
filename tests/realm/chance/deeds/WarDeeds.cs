using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>The war of the alliances: who is sent there, and what he does on the field.</summary>
internal static class WarDeeds
{
    private const int Field = 80;

    [Deed]
    private static bool SendToTheOutpost(Wanderer game)
    {
        MarchDeeds.GoWhereTroopsAre(game);
        game.Open("AvAEventMenu");
        if (!game.Press("To the outpost")) return false;
        game.Tap("Deploy Troops");
        return game.Press("Send troops") && MarchDeeds.Lead(game, "Choose troops");
    }

    [Deed]
    private static bool FightOnTheField(Wanderer game)
    {
        game.GoHome();
        game.Open("AvAEventMenu");
        if (!game.Press("To the field") || !game.Comes(() => MenuMgr.Instance.GetCurMenuName() == "AvaMainChrome", 60)) return false;
        game.Wait(3);
        var (x, y) = (Near(game, GameMain.Ava.Seed.MyOutPostTileX), Near(game, GameMain.Ava.Seed.MyOutPostTileY));
        if (!game.TapFieldTile(x, y) || !game.Comes(() => game.Shows("Attack"))) return false;
        if (game.Number(4) == 0) return game.Press("Scout") && game.Order("Scout");
        return game.Press("Attack") && MarchDeeds.Lead(game, isFromCity: false);
    }

    private static int Near(Wanderer game, int place) => Math.Clamp(place + game.Number(9) - 4, 1, Field);
}
