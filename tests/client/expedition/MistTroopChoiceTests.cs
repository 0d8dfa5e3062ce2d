namespace Highmarch.Client.Tests;

/// <summary>How many troops of each kind fight in the mist.</summary>
public sealed class MistTroopChoiceTests : MenuTest
{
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

        void Drag(int from, int to)
        {
            for (var value = from; value != to; value += Math.Sign(to - from)) row.slider.valueChangedFunc!(value);
        }
        Drag(900, 1100);
        Drag(1100, 900);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Drag(900, 1100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(("1099", "1.09k"), (row.numInputText.txt, menu.totalLabel.txt.Split('/')[0]));
    }
}
