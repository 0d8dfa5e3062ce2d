/*
 * Shows one band of scores or ranks with its points or buff and its items. SetUIData turns either
 * kind of record into a title, a line of text and a list of item entries, and Show lays these out.
 * The height is set there too, so a caller that stacks such blocks must read it after SetUIData.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A band of scores, or of ranks in a season, with what it brings. It is as high as its things need.</summary>
public sealed class AvaRewardsPreviewIndividualReward : UIObject
{
    private const int Row = 520, Edge = 10;

    public Label lbFrame = null!, lbTitle = null!, lbEapBg = null!, lbEap = null!;
    public UIList itemList = null!;
    public AvaRewardsPreviewIndividualRewardItem itemTemplate = null!;

    /// <summary>Room for the picture before the text.</summary>
    private readonly Vector2 eapTextOffset = new(46, 0);

    public override void Init()
    {
        base.Init();
        lbFrame.setBackground("Quest_kuang", TextureType.DECORATION);
        lbTitle.setBackground("Decorative_strips2", TextureType.DECORATION);
        lbEapBg.setBackground("Brown_Gradients", TextureType.DECORATION);
        itemList.Init();
    }

    public override void SetUIData(object? data)
    {
        if (data is ScoreReward score)
        {
            // A maximum of int.MaxValue marks the open top band, which names only its lower bound.
            lbTitle.txt = score.MaxScore == int.MaxValue ? Datas.GetFormattedString("AVA.Reward_Preview_BattleScoreAbove", _Global.NumFormat(score.MinScore))
                : Datas.GetFormattedString("AVA.Reward_Preview_BattleScore", _Global.NumFormat(score.MinScore), _Global.NumFormat(score.MaxScore));
            Show(Datas.GetFormattedString("AVA.Reward_Preview_IM", _Global.GetString(score.EAP)), eapTextOffset, score.Items.Split('|'));
        }
        else if (data is GDS_SeasonLeague.LeagueReward league)
        {
            lbTitle.txt = Datas.GetFormattedString("AVA.LeagueInfo_RankRange",
                Datas.getArString("LeagueName.League_" + _Global.ToString(league.Level)), league.MaxRank,
                league.MinRank);
            // Season items are parted by '_', those of a score band by '|'. The zero offset also
            // tells Show to leave out the picture.
            Show(Datas.GetFormattedString("AVA.LeagueInfo_Buff_Desc", _Global.ToString(league.Buff) + "%"), Vector2.Zero, league.Items.Split('_'));
        }
    }

    /// <summary>Shows a reward of a war about the great wonder.</summary>
    public void SetModeUIData(object? data) => SetUIData(data);

    private void Show(string points, Vector2 offset, string[] items)
    {
        lbEap.txt = points;
        if (offset == Vector2.Zero) lbEap.Background = null;
        else lbEap.setBackground("AP_icon", TextureType.DECORATION);
        lbEap.mystyle.ContentOffset = offset;
        // Centres picture room and text together: with an offset of 46 and text 174 wide, x is
        // (520 - 46 - 174) / 2 = 150, and the text itself begins at 196.
        lbEap.rect.X = (Row - offset.X - _Global.GUICalcWidth(lbEap.mystyle, points)) * 0.5f;
        itemList.Clear(true);
        foreach (var entry in items)
        {
            // Skips entries without a colon, such as the single empty one that Split returns for
            // an empty text.
            if (!entry.Contains(':', StringComparison.Ordinal)) continue;
            var item = Copies.Of(itemTemplate);
            item.SetUIData(entry);
            itemList.AddItem(item);
        }
        // With the frame at 30 and the list ending at 230, the frame is 210 high and the block
        // 240.
        lbFrame.rect.Height = itemList.rect.Bottom + Edge - lbFrame.rect.Y;
        rect.Height = lbFrame.rect.Bottom;
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[lbFrame, lbTitle, lbEapBg, lbEap, itemList]) part.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver() => itemList.Clear(true);
}
