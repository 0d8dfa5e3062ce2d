/*
 * Fills and draws one row of an alliance list. SetRowData copies the alliance into the labels,
 * with the last column following the current ranking type, and a click on the row passes the
 * alliance to handlerDelegate under the action Next.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An alliance in a list, with the sign whether the player could join it.</summary>
public sealed class AllianceInfoItem : FullClickItem
{
    public const string Next = "alliance_item_next";

    public Label l_index = null!, l_aname = null!, l_owner = null!, l_num = null!, l_might = null!, l_canJoin = null!;
    public AllianceEmblem l_emblem = new();
    public int clipWidth = 200;

    private AllianceVO? avo;

    /// <summary>Whether the player is as strong as the alliance demands.</summary>
    public static bool MeetsTerms(AllianceVO avo) => GameMain.Instance.getPlayerLevel() >= avo.minLevelCanJoin && GameMain.Instance.getPlayerMight() >= avo.minMightCanJoin;

    public override void Init()
    {
        base.Init();
        // Rulers choose these names, so markup in them is shown as plain text and does not style
        // the row.
        l_aname.mystyle.RichText = l_owner.mystyle.RichText = false;
    }

    public override void SetRowData(object? data)
    {
        btnDefault.OnClick = onClick;
        btnSelect?.OnClick = onClick;
        avo = data as AllianceVO;
        if (avo == null) return;
        l_aname.txt = Clipped(l_aname, avo.name);
        l_owner.txt = Clipped(l_owner, avo.leaderName);
        l_num.txt = _Global.GetString(avo.membersCount);
        l_index.txt = _Global.GetString(avo.topIndex);
        // The column shows what the list is ranked by: level, league name, or else the shortened
        // might.
        l_might.txt = Alliance.Instance.RankType switch
        {
            Constant.AllianceRankType.LEVEL => _Global.GetString(avo.level),
            Constant.AllianceRankType.LEAGUE => Datas.getArString("LeagueName.League_" + _Global.GetString(avo.league)),
            _ => _Global.NumSimlify(avo.might, 3, false),
        };
        // Both limits count: enough might with too low a level still gives the unsatisfied icon.
        l_canJoin.setBackground(MeetsTerms(avo) ? "icon_satisfactory" : "icon_unsatisfactory", TextureType.ICON);
        l_emblem.visible = avo.emblem != null;
        l_emblem.Data = avo.emblem;
    }

    private string Clipped(Label label, string? text)
    {
        // The font is set first, because the clipping measures the text with this style.
        label.SetFont();
        return _Global.GUIClipToWidth(label.mystyle, text ?? "", clipWidth, "...", null);
    }

    private void onClick() => handlerDelegate?.handleItemAction(Next, avo);

    public override void DrawItem()
    {
        base.DrawItem();
        line.Draw();
        l_index.Draw();
        l_emblem.Draw();
        l_aname.Draw();
        l_owner.Draw();
        l_num.Draw();
        l_might.Draw();
        l_canJoin.Draw();
    }
}
