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
        if (!game.MaySitUntilMidnight()) return false;
        var rolls = game.Drawn.Where(it => it is { Widget: Button { disabled: false }, Enabled: true } && (it.Text is "Turn once" or "Nine times" || IsDear(it))).OrderBy(it => it.Area.X).ToList();
        var at = game.Number(2);
        return rolls.Count == 2
            && game.Order(() => game.Drawn.LastOrDefault(it => it.Area == rolls[at].Area && it.Text == rolls[at].Text), Price(game, rolls[at], at == 0 ? 1 : 9))
            && Watch(game);
    }

    private static bool IsDear(GuiDrawn roll) => roll.Text.StartsWith("Buy ", StringComparison.Ordinal);

    /// <summary>Tokens, or the gems on the button; nine rolls take what tokens there are first.</summary>
    private static (string What, long Change)[] Price(Wanderer game, GuiDrawn roll, int times)
    {
        var token = Wanderer.Name(Token);
        if (!IsDear(roll)) return [(token, -TokensOfRoll * times)];
        var price = game.Drawn.Last(it => it.Text != "" && it.Text.All(letter => char.IsDigit(letter) || letter == ',') && roll.Area.Contains(it.Area.Center));
        return [("Gems", -Wanderer.Amount(price.Text)), (token, times == 1 ? 0 : -game.Ruler.Items(Token))];
    }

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
        if (!Enter(game) || !game.Press("Campaign.ReportSubTitle")) return false;
        if (!game.MaySitUntilMidnight()) return false;
        return game.ClaimAMilestone();
    }

    private static bool Enter(Wanderer game)
    {
        if (MenuMgr.Instance.mainChrom?.btnWheelGame is not { visible: true, clickParam: int wheel } || MenuMgr.Instance.mainChrom.WheelGameLeftTotalSecond < 2) return false;
        game.Open(Wheel, wheel);
        return true;
    }
}
