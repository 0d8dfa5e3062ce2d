/*
 * Plays part of a mist expedition: it gets in by the cheapest way open, touches a few points on
 * the map and answers the screens that come up. The loop in WalkIntoTheMist alternates between the
 * map, where a point is chosen, and event screens, which Step handles one at a time. When the
 * troops on top are used up, Step hands over to GiveUp, which leaves the expedition and so ends
 * the loop.
 */
using Highmarch.Client;
using Highmarch.Engine;
using static Highmarch.Rules.Constant.MistExpeditionConst;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>The expedition into the mist, from point to point.</summary>
internal static class MistDeeds
{
    [Deed]
    private static bool WalkIntoTheMist(Wanderer game)
    {
        game.GoHome();
        game.Open("MistExpeditionMenu");
        // The ways in are tried from the cheapest on: an expedition already begun, a free start, a
        // horn he owns, and last a horn bought with gems.
        if (!game.Press("Expedition.Menu_Continue") && !game.Order("Expedition.Menu_BeginFree"))
        {
            if (game.Ruler.Items(MistRules.Horn) > 0 ? !game.Order("Expedition.Menu_Begin", ("itemName.i4700", -1)) : !BuyAHorn(game)) return false;
        }
        if (!game.Comes(() => GameMain.Instance.curSceneLev() == GameMain.MISTEXPEDITION_LEVEL, 15)) return false;
        game.Wait(2);
        var done = 0;
        // One to three points are visited. The limit of 40 screens keeps the walk from going on
        // for ever when a screen cannot be got rid of.
        for (var points = 1 + game.Number(3); done < 40 && GameMain.Instance.curSceneLev() == GameMain.MISTEXPEDITION_LEVEL; game.Rest())
        {
            game.Comes(() => Stage.Current.One<NetState>().UnderWay == 0, 10);      // an answer to something else has lifted the block too early
            game.Rest();
            if (MenuMgr.Instance.GetCurMenuName() != SceneMenu_MainMenu)
            {
                // Where several things are offered, one is chosen first.
                if (!Step(game)) game.Click(game.One(game.Drawn.Where(it => it.Text != "" && it.Area is { Y: > 150, Bottom: < 780 })));
                done++;
                continue;
            }
            // The count falls only on the map, not on event screens: with points at 2, two points
            // are touched, and the third return to the map ends the walk.
            if (points-- == 0) break;
            var map = (MistExpeditionMapController)GameMain.Instance.GetMistExpeditionMapController()!;
            if (game.One(MistPlan.Places.Select(place => map.Slot(place.ToString())).Where(slot => slot?.IsCanClick() == true)) is not { } point) break;
            game.Touch(map.sceneCamera!.ToScreen(point.slotTrans!.Position));
        }
        // Only event screens count, so touching a point that leads to nothing is not enough: at
        // least two must have been handled.
        return done > 1;
    }

    /// <summary>What the screen in front asks for; false when nothing of it can be pressed.</summary>
    private static bool Step(Wanderer game)
    {
        // Any stops at the first button that can be pressed, so the order of the names is their
        // priority. Without troops Edit is pressed in place of March.
        if (MenuMgr.Instance.GetCurMenuName() != "MistExpeditionSceneMenuBattleEventMarchChooseTroop")
            return new[] { "Common.Yes", "Common.OK", game.Shows("Expedition.March_NoTroops") ? "Common.Edit" : "Common.March", "Common.Attack", "Expedition.Station_Rest", "QuestsModal.GetReward", "Common.Select", "Expedition.Menu_Continue" }.Any(game.Press);
        // The buttons without text at the right edge are gathered before the first click, since
        // clicking changes what is drawn.
        foreach (var all in game.Drawn.Where(it => it is { Widget: Button, Text: "", Area: { X: > 500, Width: < 60, Height: > 40, Y: > 130 } }).ToList()) game.Click(all);
        game.Rest();
        // Nobody of those on top is left on his feet.
        return game.Drawn.Any(it => it.Text.StartsWith("0/", StringComparison.Ordinal)) ? GiveUp(game) : game.Press("Common.Next_Button");
    }

    /// <summary>The expedition goes home with its coins.</summary>
    private static bool GiveUp(Wanderer game)
    {
        // Menus are popped one by one until the main menu is in front, because the leave button
        // belongs to the scene beneath them. The loop also ends when the main menu itself is gone.
        while (MenuMgr.Instance.GetCurMenuName() is var over && over != SceneMenu_MainMenu && MenuMgr.Instance.getMenu(SceneMenu_MainMenu) != null)
        {
            MenuMgr.Instance.PopMenu(over);
            game.Rest();
        }
        return game.Press("Expedition.Scene_Leave") && game.Order("Common.Yes");
    }

    private static bool BuyAHorn(Wanderer game)
    {
        if (!game.Press("Expedition.Menu_Begin") || !game.Comes(() => game.Shows("Common.BuyAndUse_button"))) return false;
        // The price is taken from the last drawn text made up of digits alone, and it must be read
        // before the order, which is checked against it.
        var price = game.Drawn.Last(it => it.Text != "" && it.Text.All(char.IsDigit));
        return game.Order("Common.BuyAndUse_button", ("Common.Gems", -Wanderer.Amount(price.Text)));
    }
}
