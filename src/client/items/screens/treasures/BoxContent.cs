/*
 * Shows what was found in an opened chest, as a panel within the treasure popup. SetRowData fills
 * in the first prize or hides the prize parts if there is none, and Draw paints the panel as one
 * group. The button closes the whole TreasurePopmenu and not just this panel.
 */
namespace Highmarch.Client;

/// <summary>What lay in the chest.</summary>
public sealed class BoxContent : UIObject
{
    public Button btnOK = null!;
    public Label bg = null!, nameLabel = null!, countLabel = null!, splashLabel = null!;
    public ItemPic icon = null!;

    public override void Init()
    {
        base.Init();
        icon.Init();
        bg.setBackground("square_black2", TextureType.DECORATION);
        btnOK.BeOnlyAnswer();
        btnOK.OnClick = () => MenuMgr.Instance.PopMenu(nameof(TreasurePopmenu));
    }

    /// <summary>Shows the first find, the only one for which there is room.</summary>
    public void SetRowData(HashObject[] prizes)
    {
        var find = prizes.FirstOrDefault();
        // Visibility is set both ways on each call, so a find shows again after an empty result.
        // With no prize, the background and the button remain and the player can still close the
        // popup.
        foreach (var label in (Label[])[nameLabel, countLabel, splashLabel]) label.SetVisible(find != null);
        icon.visible = find != null;
        if (find == null) return;
        icon.SetId(_Global.INT32(find["itemId"]));
        // The amount is part of the name line: 4 of item 4 gives its name followed by " ( x 4 )".
        // That is why countLabel is emptied below.
        nameLabel.txt = $"{Datas.getArString("itemName.i" + _Global.GetString(find["itemId"]))} ( x {_Global.NumFormat(_Global.INT64(find["count"]))} )";
        countLabel.txt = "";
    }

    public override void Draw()
    {
        // Leaves before the group is begun, so that BeginGroup and EndGroup stay paired.
        if (!visible) return;
        Engine.Gui.Current.BeginGroup(rect);
        bg.Draw();
        splashLabel.Draw();
        if (icon.visible) icon.Draw();
        nameLabel.Draw();
        countLabel.Draw();
        btnOK.Draw();
        Engine.Gui.Current.EndGroup();
    }
}
