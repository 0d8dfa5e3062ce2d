/*
 * Fills and paints two kinds of list row, one for what a level opens and one for what it gives.
 * SetRowData takes the row's data, checks its type and writes it into the labels. Draw then paints
 * them in a group placed at the row's rectangle, so the labels' positions count from the row's
 * corner.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Something that a level has opened.</summary>
public sealed class UnlockItem : ListItem
{
    public Label? backLabel;

    public override void SetRowData(object? data)
    {
        // Data of another type leaves the row as it was, with whatever it showed before.
        if (data is not LevelUp.UnlockItem item) return;
        icon?.useTile = true;
        icon?.tile = TextureMgr.Instance.IconSpt.GetTile(item.texturePath);
        title?.SetFont(FontSize.Font_20, FontType.TREBUC);
        title?.txt = item.name;
        description?.txt = item.description;
        // Only items whose picture is of type ICON_ELSE get the button, which opens the same help
        // on conquests whichever item it is.
        btnSelect?.SetVisible(item.type == TextureType.ICON_ELSE);
        btnSelect?.OnClick = TellOfConquests;
    }

    private static void TellOfConquests() =>
        MenuMgr.Instance.PushMenu("InGameHelp",
            new InGameHelpSetting { type = "building", key = ConquerContent.CONQUESTHELP, name = Datas.getArString("Common.Conquests") }, "trans_horiz");

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        backLabel?.Draw();
        prot_drawSelfWithoutGroup();
        Gui.Current.EndGroup();
    }
}

/// <summary>Something that a level gives.</summary>
public sealed class RewardItem : ListItem
{
    /// <summary>The row's background, and the frame that only chests have.</summary>
    public Label? backLabel, frame;

    public override void SetRowData(object? data)
    {
        if (data is not LevelUp.Reward reward) return;
        icon?.useTile = true;
        icon?.tile = TextureMgr.Instance.IconSpt.GetTile(reward.texturePath);
        title?.SetFont(FontSize.Font_20, FontType.TREBUC);
        title?.txt = reward.name;
        description?.txt = _Global.NumFormat(reward.quant);
        frame?.SetVisible(LevelUp.IsChest(reward.id));
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        backLabel?.Draw();
        title?.Draw();
        icon?.Draw();
        frame?.Draw();
        description?.Draw();
        Gui.Current.EndGroup();
    }

    /// <summary>
    /// Lets go of the tile and turns tile drawing off; SetRowData sets both again when the row is
    /// next filled.
    /// </summary>
    public override void OnPopOver()
    {
        icon?.tile = null;
        icon?.useTile = false;
    }
}
