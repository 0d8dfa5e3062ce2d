using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>The wheel of fortune, and what its rolls bring beside the prizes.</summary>
internal static class WheelDeeds
{
    private const string Wheel = "WheelGameTurnplate";
    private const int Token = 2402, TokensOfRoll = 6, Patience = 60;

    [Deed]
    private static bool TurnTheWheel(Wanderer game)
    {
        if (!Enter(game)) return false;
        if (game.Number(2) == 0) game.Tap("Common.Skip");
        if (!game.MaySitThere() || Wanderer.At<WheelGameTurnplate>() is not { } page) return false;
        return (game.Number(2) == 0
            ? game.Order(page.oneBtn, Price(game, page.m_buyOneCostGems, 1))
            : game.Order(page.nineBtn, Price(game, page.m_buyNineCostGems, 9))) && Watch(game);
    }

    /// <summary>Tokens, or the gems that stand on the button; nine rolls take what tokens there are first.</summary>
    private static (string What, long Change)[] Price(Wanderer game, Label gems, int times) =>
        gems.visible ? [("Common.Gems", -Wanderer.Amount(gems.txt)), (Wanderer.Name(Token), times == 1 ? 0 : -game.Ruler.Items(Token))]
            : [(Wanderer.Name(Token), -TokensOfRoll * times)];

    /// <summary>Until the wheel rests again, and he has seen all that it has brought.</summary>
    private static bool Watch(Wanderer game)
    {
        while (game.Comes(() => MenuMgr.Instance.GetCurMenuName() != Wheel || game.Buttons("Campaign.ReportSubTitle").Any(), Patience))
        {
            if (MenuMgr.Instance.GetCurMenuName() == Wheel || !game.Press("Common.OK_Button")) return true;
        }
        game.Find("The wheel never rests.");
        return true;
    }

    [Deed]
    private static bool ClaimAGiftOfTheWheel(Wanderer game)
    {
        if (game.Number(3) == 0 && TurnTheWheel(game)) game.GoHome();
        if (!Enter(game) || !game.Press("Campaign.ReportSubTitle")) return false;
        if (!game.MaySitThere()) return false;
        return game.ClaimAMilestone();
    }

    private static bool Enter(Wanderer game)
    {
        if (MenuMgr.Instance.mainChrom?.btnWheelGame is not { visible: true, clickParam: int wheel } || MenuMgr.Instance.mainChrom.WheelGameLeftTotalSecond < 2) return false;
        game.Open(Wheel, wheel);
        return game.Comes(game.IsAnswered, 20);     // until then it tells no price
    }
}
