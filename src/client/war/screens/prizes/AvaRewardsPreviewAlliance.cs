/*
 * Shows the alliance's share of the prizes in one of two forms. A plain war shows three fixed
 * rewards with icons, a season shows one special item between lines. SetUIData picks the form by
 * the type of its data and switches the two groups of parts, and Draw goes through both groups and
 * relies on that switch.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What the whole alliance gets. In a season the best league has a prize of its own.</summary>
public sealed class AvaRewardsPreviewAlliance : UIObject
{
    public Label lbTitleBg = null!, lbTitle = null!, lbDesc = null!;
    public Label lbReward1Bg = null!, lbReward1 = null!, lbReward2Bg = null!, lbReward2 = null!,
        lbReward3Bg = null!, lbReward3 = null!, lbIcon1 = null!, lbIcon2 = null!, lbIcon3 = null!;
    public AvaRewardsPreviewIndividualRewardItem rewardItem = null!;
    public Label line1 = null!, line2 = null!;

    /// <summary>
    /// Built at first use and kept from then on, so the labels must be assigned before that and not
    /// be replaced later.
    /// </summary>
    private UIObject[] Fixed => field ??= [lbReward1Bg, lbReward1, lbReward2Bg, lbReward2, lbReward3Bg, lbReward3, lbIcon1, lbIcon2, lbIcon3];
    private UIObject[] Special => field ??= [rewardItem, line1, line2];

    public override void Init()
    {
        base.Init();
        lbTitleBg.setBackground("Decorative_frame", TextureType.DECORATION);
        foreach (var label in (Label[])[lbReward1Bg, lbReward2Bg, lbReward3Bg]) label.setBackground("Orange_Gradients", TextureType.DECORATION);
        foreach (var line in (Label[])[line1, line2]) line.setBackground("between line_list_small", TextureType.DECORATION);
        lbIcon1.setBackground("button_icon_Allise", TextureType.BUTTON);
        lbIcon2.setBackground("HP_icon", TextureType.DECORATION);
        lbIcon3.setBackground("thing_star", TextureType.DECORATION);
        (lbReward1.txt, lbReward2.txt, lbReward3.txt) = (Datas.getArString("AVA.Reward_Preview_Glory"),
            Datas.getArString("AVA.Reward_Preview_EXP"), Datas.getArString("AVA.Reward_Preview_AM"));
        rewardItem.Init();
    }

    public override void SetUIData(object? data)
    {
        var league = data is AvaRewardsPreview.League;
        // The pattern also matches a league whose Special is null, and the item then gets null.
        // Without a league the item keeps its old content, but is hidden below.
        if (data is AvaRewardsPreview.League { Special: var special }) rewardItem.SetUIData(special);
        lbTitle.txt = Datas.getArString(league ? "AVA.LeagueInfo_SpecialRewards_Title" : "AVA.Reward_Preview_Alliance");
        lbDesc.txt = Datas.getArString(league ? "AVA.LeagueInfo_SpecialRewards_Desc" : "AVA.Reward_Preview_Alliance_Description");
        // The two groups get opposite values, so exactly one form shows. A new part has to join
        // one of them, or it is neither switched nor drawn.
        foreach (var part in Fixed) part.SetVisible(!league);
        foreach (var part in Special) part.SetVisible(league);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[lbTitleBg, lbTitle, lbDesc]) part.Draw();
        foreach (var part in Fixed) part.Draw();
        foreach (var part in Special) part.Draw();
        Gui.Current.EndGroup();
    }
}
