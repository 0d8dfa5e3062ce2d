namespace Highmarch.Client.Tests;

/// <summary>What lies over the maps of the campaign.</summary>
public sealed class RoadOverlayTests : MenuTest
{
    /// <summary>The result of a battle that has waited covers it before its first frame.</summary>
    [Fact]
    public void ItsChatHasItsPlaceUnderWhateverCoversIt()
    {
        ScreenStates.Show("PveMainChromMenu", "empty");
        Settle();
        Menus.PopMenu("PveMainChromMenu");
        Settle();
        Stage.Gui!.Recording = true;
        Menus.PushMenu("PveMainChromMenu", null, "trans_immediate");
        Menus.PushMenu("PveRuleSmallMenu", null, "trans_immediate");
        Player.Frame();
        Assert.InRange(Stage.Gui.Drawn.First(it => it.Text == Datas.getArString("Common.Chat")).Area.Height, 1, 80);
    }
}
