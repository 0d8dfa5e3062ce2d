/*
 * Shows one alliance with its leader, number of members and standing. OwnerOf also serves
 * Dip_SetItem, so both rows name the leader by the same rule.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A friend or an enemy.</summary>
public sealed class Dip_ViewItem : ListItem
{
    public Label line_bg = null!, l_owner = null!, l_nums = null!, l_status = null!, btn_name = null!;

    public override void Init()
    {
        base.Init();
        line_bg.setBackground("between line_list_small", TextureType.DECORATION);
        // Names are shown letter for letter; markup in them has no effect.
        btn_name.mystyle.RichText = l_owner.mystyle.RichText = false;
    }

    /// <summary>The alliance's leader; where he isn't told, its founder.</summary>
    internal static string OwnerOf(DipAllianceVO other) => string.IsNullOrEmpty(other.host) ? other.founderName ?? "" : other.host;

    public override void SetRowData(object? data)
    {
        // Data of another type leaves the former texts and colour in place.
        if (data is not DipAllianceVO other) return;
        (btn_name.txt, l_owner.txt, l_nums.txt, l_status.txt) = (other.name ?? "", OwnerOf(other), _Global.GetString(other.membersCount), other.statusStr ?? "");
        // The colour follows status while the words come from statusStr; a status that is neither
        // friendly nor hostile is grey.
        l_status.SetNormalTxtColor(other.status switch { DipAllianceVO.Friendly => FontColor.Green, DipAllianceVO.Hostile => FontColor.Red, _ => FontColor.Grey });
    }

    public override void DrawItem()
    {
        line_bg.Draw();
        btn_name.Draw();
        l_owner.Draw();
        l_nums.Draw();
        l_status.Draw();
    }
}
