using System.Globalization;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

// Days that end while he looks on.
internal sealed partial class Wanderer
{
    /// <summary>Now and then midnight comes while the screen in front is open, a moment ago or long enough for the news.</summary>
    /// <returns>False when something else lies over it then.</returns>
    public bool MaySitUntilMidnight()
    {
        var menu = MenuMgr.Instance.GetCurMenuName();
        if (Number(8) > 0 || !Comes(IsAnswered, 20)) return true;
        story.Add("midnight comes");
        (promised, game.Prompt!.Delay) = (null, 0);         // on a slow line he would ask for what ends just then
        Sleep(Day - Time % Day - 1);
        Wait(Number(2) == 0 ? 1.5 : 5);
        Rest();
        return IsAt(menu) && Comes(IsAnswered, 20);
    }

    /// <summary>The screen waits for nothing: on a slow line that takes a while.</summary>
    public bool IsAnswered() => game.Prompt!.IsQuiet && game.Stage.One<NetState>().UnderWay == 0;

    public static string Name(int item) => Datas.getArString("itemName.i" + item.ToString(CultureInfo.InvariantCulture));

    /// <summary>The rows of a list that open something.</summary>
    public IEnumerable<GuiDrawn> Rows() => Drawn.Where(it => it is { Widget: SimpleButton, Area: { Height: > 90, Width: > 400 } });

    /// <summary>A gift for what he has done so often: above the button stands how many there are, and of what.</summary>
    public bool ClaimAMilestone()
    {
        if (One(Whole("Claim")) is not { Widget: not null } button) return false;
        var texts = Drawn.TakeWhile(it => it.Area != button.Area).Where(it => it.Text != "").Select(it => it.Text).TakeLast(3).ToList();
        return Order(() => Drawn.LastOrDefault(it => it.Area == button.Area && it.Text == "Claim"), (texts[0], Amount(texts[2][(texts[2].IndexOf(':', StringComparison.Ordinal) + 1)..])));
    }
}
