/*
 * Gives orders from the castle's menu: the tax, the gate, and the conquered tiles. Each deed goes
 * through Open, which picks a city, opens the palace and turns to a page. The deeds then work on
 * that page's own widgets.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What a ruler orders from his castle: taxes, the gate, and his land outside.</summary>
internal static class CastleDeeds
{
    /// <summary>
    /// Null when the building, the page or the answer to its request does not come, so that callers
    /// can stop there. The content is filled by that answer, hence the wait.
    /// </summary>
    private static NewCastleMenu? Open(Wanderer game, string page)
    {
        MarchDeeds.GoWhereTroopsAre(game);
        return game.OpenBuilding(Constant.Building.PALACE) && game.Tap(page) && game.Comes(game.IsAnswered, 20) ? Wanderer.At<NewCastleMenu>() : null;
    }

    [Deed]
    private static bool ChangeTheTax(Wanderer game)
    {
        if (Open(game, "Common.Overview") is not { overviewContent: { } page }) return false;
        // Any whole rate from 0 to 100.
        game.Write(page.inputTaxNum, game.Number(101).ToString(CultureInfo.InvariantCulture));
        return game.Order(page.btnChangeTax);
    }

    [Deed]
    private static bool OpenOrCloseTheGate(Wanderer game)
    {
        // A switch that cannot be clicked just now ends the deed.
        if (Open(game, "SelectiveDefense.DefenseTab") is not { defenseContent: { HideTroopsSwitch.canNotClick: false } page }) return false;
        return game.Act(() =>
        {
            game.Click(page.HideTroopsSwitch);
            game.Rest();
            // The result is not looked at, because the question comes in one direction only.
            game.Press("Common.OK_Button");         // he is asked before all his troops come out
            return true;
        });
    }

    [Deed]
    private static bool GiveLandUp(Wanderer game) =>
        game.Number(3) == 0 && Open(game, "Common.Conquests") != null && game.Press(game.OneOf<ConquertItem>(row => row.btnAbandon)) && game.Order("Common.OK_Button");

    /// <summary>
    /// The tile has to rest before the page is opened, or its row would have no button to speed it
    /// up.
    /// </summary>
    [Deed]
    private static bool HelpLandToRecover(Wanderer game) =>
        HasJustBeenSearched(game) && Open(game, "Common.Conquests") != null && game.Press(game.LookFor(() => game.OneOf<ConquertItem>(row => row.btnSpeed))) && WorkDeeds.Hurry(game);

    /// <summary>One of the tiles of this city rests from now on.</summary>
    private static bool HasJustBeenSearched(Wanderer game)
    {
        MarchDeeds.GoWhereTroopsAre(game);
        if (game.One(game.Ruler.Seed.Children("wilderness", "city" + Wanderer.CityId.ToString(CultureInfo.InvariantCulture))).Value is not { } tile || !WildernessMgr.Instance.canTileSurvey(tile.Int("tileType"))) return false;
        game.Ask(turn => { Surveys.Rest(turn, turn.Player(game.Ruler.Id)!, tile.Int("xCoord"), tile.Int("yCoord")); return 0; });
        // The rest was written straight into the realm, so the client must be made to read its
        // state again.
        GameMain.isUpdateSeed = true;           // no news tell of it
        game.News();
        return true;
    }
}
