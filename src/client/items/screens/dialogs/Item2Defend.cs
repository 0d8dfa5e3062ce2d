/*
 * Shows an item's picture, its name with the number owned, a description and a help button. The
 * owner has to set descKey before Init, which reads it once, and then gives the id to SetItemId.
 * OnSecond reads the owned number again.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An item that helps to defend the city, in the castle's screens.</summary>
public sealed class Item2Defend : UIObject
{
    public ItemPic itemView = null!;
    public Label nameView = null!, descView = null!, dividingLine = null!;
    public Button helpButton = null!;
    /// <summary>The text that tells what the item is for.</summary>
    public string descKey = "";

    private int item;

    public Action? OnHelpButtonDelegate { get; set; }

    public override void Init()
    {
        base.Init();
        itemView.Init();
        descView.txt = Datas.getArString(descKey);
        dividingLine.setBackground("between line_list_small", TextureType.DECORATION);
        helpButton.setNorAndActBG("icon_i", "icon_i");
        // The delegate is looked up on the tap, so it may be set after Init; without one the tap
        // does nothing.
        helpButton.OnClick = () => OnHelpButtonDelegate?.Invoke();
    }

    public void SetItemId(int itemId)
    {
        itemView.SetId(item = itemId);
        // Fills in the name at once instead of leaving the former item's until the next OnSecond.
        OnSecond();
    }

    protected override void OnSecond() =>
        nameView.txt = $"{MyItems.GetItemName(item)} ({Datas.getArString("Common.Owned")}: {_Global.ToString(MyItems.Instance.countForItem(item))})";

    public override void Draw()
    {
        if (!visible) return;
        KeepUp();
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        if (IsPaint())
        {
            itemView.Draw();
            nameView.Draw();
            descView.Draw();
            dividingLine.Draw();
        }
        // Stands outside the paint check, so the button also gets the passes that don't paint.
        helpButton.Draw();
        gui.EndGroup();
    }
}
