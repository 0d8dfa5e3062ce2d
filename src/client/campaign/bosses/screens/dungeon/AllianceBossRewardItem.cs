/*
 * Draws one row of the prize list: a rank picture, the span of ranks and a button. SetRowData
 * keeps the Hashtable it is given, so that handleClick can later show its "bonus".
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Ranks that are paid alike.</summary>
public sealed class AllianceBossRewardItem : ListItem
{
    /// <summary>The first ones have pictures that say which they are.</summary>
    private const int FirstNumbered = 5;

    public Label? rankIcon, rankName, line;
    public Button? viewBtn;

    private Hashtable? dataReward;

    public override void Init()
    {
        base.Init();
        DungeonFrame.Default(line, "between line_list_small");
        viewBtn?.changeToBlueNew();
        viewBtn?.txt = Datas.getArString("Common.View");
        viewBtn?.OnClick = handleClick;
    }

    public override void SetRowData(object? data)
    {
        // Anything but a Hashtable leaves the old texts standing and makes the button do nothing.
        if ((dataReward = data as Hashtable) == null) return;
        var index = _Global.INT32(dataReward["nIndex"]);
        rankIcon?.setBackground("Rank_" + Text(index), TextureType.DECORATION);
        // Index 4 shows the picture Rank_4 without text; index 5 writes "5" over Rank_5.
        rankIcon?.txt = index < FirstNumbered ? "" : Text(index);
        rankName?.txt = Datas.GetFormattedString("PVP.Event_Detail_Rank", _Global.INT32(dataReward["min"]), _Global.INT32(dataReward["max"]));
    }

    public void handleClick()
    {
        if (dataReward == null) return;
        ChestDetail4IndividualProps.Show(dataReward["bonus"] as HashObject);
    }

    public override void Draw()
    {
        // Leaves before the group is opened, so BeginGroup and EndGroup stay paired.
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        rankIcon?.Draw();
        rankName?.Draw();
        line?.Draw();
        viewBtn?.Draw();
        Gui.Current.EndGroup();
    }
}
