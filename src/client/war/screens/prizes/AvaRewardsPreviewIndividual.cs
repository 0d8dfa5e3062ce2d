/*
 * Draws a title and description above the members' rewards, with the texts for a season or a war
 * chosen in SetUIData.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The heading over what single rulers get.</summary>
public sealed class AvaRewardsPreviewIndividual : UIObject
{
    public Label lbTitleBg = null!, lbTitle = null!, lbDesc = null!;

    public override void Init()
    {
        base.Init();
        lbTitleBg.setBackground("Decorative_frame", TextureType.DECORATION);
    }

    public override void SetUIData(object? data)
    {
        // Only the type counts: null or anything that isn't a League gives the texts of a war, and
        // the league's content isn't read.
        var league = data is AvaRewardsPreview.League;
        lbTitle.txt = Datas.getArString(league ? "AVA.LeagueInfo_RankRewardsTitle" : "AVA.Reward_Preview_Individual");
        lbDesc.txt = Datas.getArString(league ? "AVA.LeagueInfo_RankRewardsDesc" : "AVA.Reward_Preview_Individual_Description");
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<Label>)[lbTitleBg, lbTitle, lbDesc]) part.Draw();
        Gui.Current.EndGroup();
    }
}
