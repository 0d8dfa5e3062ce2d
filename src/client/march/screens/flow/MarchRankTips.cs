/*
 * Shows two tips about the player's rank, and only for marches of type PVE or ALLIANCEBOSS. Show
 * decides on visibility, texts and colours, and Draw merely paints what it left, so Show has to
 * run again when the type or the level changes.
 */
using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>What a high rank does for battles of the campaign, or from which rank on it would.</summary>
public sealed class MarchRankTips : UIObject
{
    /// <summary>
    /// The level from which each tip holds. At level 4 the first tip is light and tells what is
    /// gained, while the second is still red and tells what is missing.
    /// </summary>
    private const int vipLevel1 = 3, vipLevel2 = 5;

    public Label tipsVipPve1 = null!, tipsVipPve2 = null!, vipIcon = null!, line = null!;

    public override void Init()
    {
        base.Init();
        vipIcon.setBackground("VIP", TextureType.DECORATION);
        line.setBackground("between line_list_small", TextureType.DECORATION);
    }

    public void Show(int marchType)
    {
        var game = GameMain.Instance;
        // The "or" belongs to the pattern, so IsVipOpened is required for both types.
        SetVisible(game.IsVipOpened() && marchType is MarchType.PVE or MarchType.ALLIANCEBOSS);
        if (!isVisible()) return;
        var level = game.GetVipOrBuffLevel();
        // A missing table or row gives 0. The value is used only from vipLevel2 on.
        var saved = GameMain.GdsManager.GetGds<GDS_Vip>()?.GetItemById(level)?.PVE_TROOP_RETURN ?? 0;
        Tell(tipsVipPve1, level >= vipLevel1, Datas.getArString(level < vipLevel1 ? "VIP.March_Tip1" : "VIP.March_UnlockTip1"));
        Tell(tipsVipPve2, level >= vipLevel2, level < vipLevel2
            ? Datas.getArString("VIP.March_Tip2")
            : Datas.GetFormattedString("VIP.March_UnlockTip2", game.GetVipReturnTroopLeftTime(), saved));
    }

    private static void Tell(Label tip, bool helps, string text)
    {
        tip.txt = text;
        tip.SetNormalTxtColor(helps ? FontColor.Description_Light : FontColor.Red);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[vipIcon, tipsVipPve1, tipsVipPve2, line]) part.Draw();
        Gui.Current.EndGroup();
    }
}
