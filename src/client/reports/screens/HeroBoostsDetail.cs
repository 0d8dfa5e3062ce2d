/*
 * Shows what the heroes of one side added, as captions with values: refresh turns the report's raw
 * numbers into text, and Draw only paints the labels that refresh has filled.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What one side's heroes gave their army.</summary>
public sealed class HeroBoostsDetail : UIObject
{
    public Label sheet = null!, title = null!;
    /// <summary>Attack, health, speed, load, and both critical values.</summary>
    public Label[] captions = [], values = [];

    /// <summary>
    /// Gathered once, at the first Draw that gets past the checks, so a label put in place of
    /// another after that is not drawn.
    /// </summary>
    private UIObject[]? parts;

    public void refresh(HashObject heroBoosts)
    {
        title.txt = Datas.getArString("BattleReport.HeroInfo_Title1");
        string[] names = ["BattleReport.Boost_Attack", "BattleReport.Boost_Lif", "BattleReport.Boost_Speed", "BattleReport.Boost_Load", "Common.CRIT", "Common.CRITDMG"];
        // Must keep the order of names, since one index reads both. Captions must be at least as
        // long as values, which can hold six at most.
        string[] texts = [Boost("attack", true), Boost("life", true), Boost("speed", true), Boost("load", false), Crit("crit"), Crit("critdmg")];
        for (var i = 0; i < values.Length; i++) (captions[i].txt, values[i].txt) = (Datas.getArString(names[i]), texts[i]);

        string Boost(string key, bool isPercentage) => BoostsDetail.TextOf(_Global.INT64(heroBoosts[key]), isPercentage);
        string Crit(string key) => HeroDestinyFlameTool.HeroDestinyFlameBuffValPercentage(_Global.INT32(heroBoosts[key]), "P0");
    }

    public override void Draw()
    {
        if (!visible || !IsPaint()) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in parts ??= [sheet, title, .. captions, .. values]) part.Draw();
        Gui.Current.EndGroup();
    }
}
