/*
 * Fills a tip bar with the two sides of a match and counts down to the battle. SetUIData writes
 * names, scores and ranks from a matchmaking result, while Show fetches the fixed texts, the
 * title's format and the start time. While the bar is visible, Update rewrites the title from
 * these and hides the bar once the start has passed.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Who meets whom, shown until the battle begins.</summary>
public sealed class AvaMainChromeFrozenTipBar : NormalTipsBar
{
    public Label? tipTitle, myAllianceName, myAllianceScore, myAllianceRank, VS, enemyAllianceName, enemyAllianceScore, enemyAllianceRank, avaScore, avaRank;

    private long battleBeginTime;
    private string titleFormat = "";

    /// <summary>
    /// Built at first use and kept, so the labels must be assigned before the first Draw; one that
    /// is replaced later would not be drawn.
    /// </summary>
    private Label?[] Parts =>
        parts ??= [tipTitle, myAllianceName, myAllianceScore, myAllianceRank, VS, avaScore, avaRank, enemyAllianceName, enemyAllianceScore, enemyAllianceRank];
    private Label?[]? parts;

    public override void SetUIData(object? data)
    {
        if (data is not PBMsgAVASeed.MatchMakingResult result) return;
        foreach (var name in (Label?[])[myAllianceName, enemyAllianceName]) name?.mystyle.RichText = false;       // players chose them
        // Without an enemy name there is no opponent: the player's own score and rank places then
        // carry messages, and the enemy's stay empty.
        var alone = string.IsNullOrEmpty(result.enemyAllianceName);
        myAllianceName?.txt = Short(myAllianceName, result.myAllianceName);
        myAllianceScore?.txt = alone ? Datas.getArString("Chrome.match_basedOnScore") : _Global.NumFormat(result.myAllianceScore);
        myAllianceRank?.txt = alone ? Datas.getArString("Chrome.match_automaticVictory") : Text(result.myAllianceRank);
        enemyAllianceName?.txt = alone ? Datas.getArString("Chrome.match_noAlliance") : Short(enemyAllianceName, result.enemyAllianceName);
        enemyAllianceScore?.txt = alone ? "" : _Global.NumFormat(result.enemyAllianceScore);
        enemyAllianceRank?.txt = alone ? "" : Text(result.enemyAllianceRank);
        Comparison.Arrange(alone, myAllianceScore, avaScore, enemyAllianceScore);
        Comparison.Arrange(alone, myAllianceRank, avaRank, enemyAllianceRank);
    }

    /// <summary>
    /// The label can't be null here, since the callers' ?. evaluates this call only when the label
    /// exists.
    /// </summary>
    private static string Short(Label label, string? name) => _Global.GUIClipToWidth(label.mystyle, name, label.rect.Width, "...", "");

    public override void Show()
    {
        SetTipBarStopTime(float.PositiveInfinity);
        titleFormat = Datas.getArString("Event.AVA_frozentime");
        VS?.txt = Datas.getArString("AVA.matchmakingresult_VS");
        avaScore?.txt = Datas.getArString("AVA.matchmakingresult_AVAScore");
        avaRank?.txt = Datas.getArString("AVA.matchmakingresult_AVARank");
        battleBeginTime = GameMain.Ava.Event.BattleStartTime;
        base.Show();
    }

    public override void Update()
    {
        if (!visible) return;
        var left = battleBeginTime - GameMain.unixtime;
        // Begins at 1000: at 1000 the title still shows zero, at 1001 left is -1 and the bar
        // closes.
        if (left < 0 && StopTime > 0)
        {
            SetTipBarStopTime(0);
            Hide();
        }
        tipTitle?.txt = string.Format(System.Globalization.CultureInfo.InvariantCulture, titleFormat, _Global.timeFormatStr(Math.Max(0, left)));
        base.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        base.Draw();
        Gui.Current.BeginGroup(rect);
        foreach (var part in Parts) part?.Draw();
        Gui.Current.EndGroup();
    }
}
