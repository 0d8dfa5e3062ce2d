/*
 * Opens the expedition's troop and bag screens with sample data and checks their rows, limits and
 * memory use. ScreenStates.Show brings a screen up. Where SampleExpedition.Settle then replaces
 * the troops, OnPush is called again so that the rows come from the new ones. Tests that choose
 * troops first set selectNum to 0, so that no earlier choice is counted.
 */
namespace Highmarch.Client.Tests;

/// <summary>How many troops of each kind fight in the mist.</summary>
public sealed class MistTroopChoiceTests : MenuTest
{
    /// <summary>Whoever has lost his strongest kinds need not look for the others.</summary>
    [Theory]
    [InlineData(Constant.MistExpeditionConst.SceneMenu_BattleEventMarchChooseTroop)]
    [InlineData("MistExpeditionSceneMenuTroopInfo")]
    public void ThoseOnTheirFeetStandFirst(string screen)
    {
        ScreenStates.Show(screen, "full");
        Settle();
        // Kinds 5 to 8 and 10 are all lost; 9 and 11, whose troops still stand, have to move to
        // the top.
        SampleExpedition.Settle(6, """{"5":0,"6":0,"7":0,"8":0,"9":30,"10":0,"11":20}""");
        var menu = Menus.getMenu(screen)!;
        menu.OnPush(null);
        var rows = menu is MistExpeditionSceneMenuTroopInfo info ? info.scroll : ((MistExpeditionSceneMenuBattleEventMarchChooseTroop)menu).scrollList;
        Settle();
        // Either order of the two will do, so both sides are sorted. The screens build different
        // rows, hence the two ways to the name.
        Assert.Equal(
            new[] { 9, 11 }.Select(kind => Datas.getArString($"unitName.u{kind}")).Order(),
            rows.GetItemLists().Take(2).Select(row => row is MistExpeditionSceneMenuTroopItem kind ? kind.nameLabel.txt : row.title!.txt).Order());
    }

    /// <summary>A row may come into sight when others have taken all the room.</summary>
    [Fact]
    public void NoMoreAreChosenThanMayFight()
    {
        const string Screen = Constant.MistExpeditionConst.SceneMenu_BattleEventMarchChooseTroop;
        ScreenStates.Show(Screen, "full");
        Settle();
        SampleExpedition.Settle(6, "{" + string.Join(',', Enumerable.Range(5, 18).Select(kind => $"\"{kind}\":9000000")) + "}");
        var (expedition, menu) = (MistExpeditionManager.GetInstance(), (MistExpeditionSceneMenuBattleEventMarchChooseTroop)Menus.getMenu(Screen)!);
        foreach (var troop in expedition.GetTroopInfoList()) troop.selectNum = 0;
        menu.OnPush(null);
        // One row is given each troop in turn, and Max is pressed every time. Once the room is
        // used up, further presses must add nothing, so the sum ends exactly at the total.
        var row = (MistExpeditionSceneMenuBattleEventMarchChooseTroopItem)menu.scrollList.GetItemLists()[0];
        foreach (var troop in expedition.GetTroopInfoList())
        {
            row.SetRowData(troop);
            row.OnMaxBtnClick();
        }
        Assert.Equal(expedition.GetTroopTotalCount(), expedition.GetChooseTroopCount());
    }

    /// <summary>It would have to be kept.</summary>
    [Fact]
    public void NoFeatherIsSoldWhileTroopsStand()
    {
        // Recording has to be on before the click, since the refusal is looked for among the drawn
        // texts.
        Stage.Gui!.Recording = true;
        ScreenStates.Show("MistExpeditionSceneMenuBag", "full");
        Settle();
        var row = (MistExpeditionSceneMenuBagItem)((MistExpeditionSceneMenuBag)Menus.getMenu("MistExpeditionSceneMenuBag")!).scrollList.GetItemLists()[0];
        row.OnBuyItemBtnClick();
        Settle();
        Assert.Contains(Stage.Gui.Drawn, it => it.Text == Datas.getArString("Expedition.Scene_Tips6"));
    }

    [Fact]
    public void DraggingASliderBackAndForthAllocatesNothing()
    {
        const string Screen = Constant.MistExpeditionConst.SceneMenu_BattleEventMarchChooseTroop;
        ScreenStates.Show(Screen, "full");
        Settle();
        SampleExpedition.Settle(6, "{" + string.Join(',', Enumerable.Range(5, 18).Select(kind => $"\"{kind}\":100000")) + "}");
        foreach (var troop in MistExpeditionManager.GetInstance().GetTroopInfoList()) troop.selectNum = 0;
        var menu = (MistExpeditionSceneMenuBattleEventMarchChooseTroop)Menus.getMenu(Screen)!;
        menu.OnPush(null);
        var row = (MistExpeditionSceneMenuBattleEventMarchChooseTroopItem)menu.scrollList.GetItemLists()[0];

        // Moves one step at a time and stops before the end value, so Drag(900, 1100) ends at
        // 1099.
        void Drag(int from, int to)
        {
            for (var value = from; value != to; value += Math.Sign(to - from)) row.slider.valueChangedFunc!(value);
        }
        // These passes go over the same values, across 1000 and both ways, and may still allocate.
        // They let texts and compiled code come into being before anything is measured.
        Drag(900, 1100);
        Drag(1100, 900);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Drag(900, 1100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // The total is cut, not rounded: 1099 shows as 1.09k.
        Assert.Equal(("1099", "1.09k"), (row.numInputText.txt, menu.totalLabel.txt.Split('/')[0]));
    }
}
