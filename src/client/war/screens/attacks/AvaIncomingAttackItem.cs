/*
 * Shows an attack as a clickable row with target, arrival and a mark for rallies. SetRowData just
 * stores the record; OnSecond builds the text from it, so the countdown moves on. A click sends
 * the march id as a notification.
 */
using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An attack in the list: what it is against, and how soon it is there.</summary>
public sealed class AvaIncomingAttackItem : FullClickItem
{
    public Label lblDisplayText = null!, lblArrow = null!;

    private PBMsgAvaIncommingAttackList.MarchInfo? march;

    public override void Init()
    {
        base.Init();
        lblArrow.setBackground("button_moreinfo_small2_normal", TextureType.BUTTON);
        (btnDefault.rect, btnDefault.alpha) = (new(0, 0, rect.Width, rect.Height), 0.3f);
        // Reads march at the click and not now, so the id is that of the record the row holds
        // then, or null without one.
        btnDefault.OnClick = () => MenuMgr.Instance.SendNotification(Constant.Notice.AvaInspectIncomingAttackDetail, march?.marchId);
    }

    public override void SetRowData(object? data) => march = data as PBMsgAvaIncommingAttackList.MarchInfo;

    protected override void OnSecond()
    {
        // Without a record the text is left as it was.
        if (march is not { } attack) return;
        var text = Stage.Current.One<StringBuilder>().Clear();
        text.Append(Datas.getArString("Common.Target")).Append(": ").Append(Datas.getArString(AvaUtility.GetTileNameKey(attack.toTileType)));
        // Both coordinates must differ from 0, the same rule as in AvaIncomingAttackDetail.
        if (attack.toXCoord != 0 && attack.toYCoord != 0)
            text.Append(" (").Append(_Global.GetString(attack.toXCoord)).Append(',').Append(_Global.GetString(attack.toYCoord)).Append(')');
        text.Append('\n');
        // With no arrival told, the second line stays empty and a rally's mark still comes third.
        if (attack.destinationEtaSpecified)
            text.Append(Datas.getArString("Common.Arrival")).Append(": ").Append(_Global.timeFormatStr(Math.Max(0, attack.destinationEta - GameMain.unixtime)));
        if (attack.marchType == Constant.AvaMarchType.RALLYATTACK) text.Append('\n').Append(Datas.getArString("AVA.chrome_rallyattackbtn"));
        lblDisplayText.txt = text.ToString();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        line.Draw();
        lblDisplayText.Draw();
        lblArrow.Draw();
    }
}
