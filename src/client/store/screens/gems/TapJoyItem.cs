using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The last row of the gems, where a phone's partner gives some for a task.</summary>
public sealed class TapJoyItem : UIObject
{
    public Label CenterContent = null!;
    public Button DefaultButton = null!;

    public override void Init()
    {
        CenterContent.txt = Datas.getArString("Temple_BuyGoldModal.EarnGold_Button");
        DefaultButton.OnClick = NativeCaller.ShowTapJoyOffers;
        base.Init();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        DefaultButton.Draw();
        CenterContent.Draw();
        Gui.Current.EndGroup();
    }
}
