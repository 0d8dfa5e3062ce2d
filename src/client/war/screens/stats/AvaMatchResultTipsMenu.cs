/*
 * Announces the result of matchmaking in a tip bar that closes itself. OnPush fills the labels
 * from the result and shows the tip; Update then moves it, copies its rectangle so that the labels
 * travel along, and pops the menu once the tip or the time limit has run out. If no enemy was
 * found, the same labels tell of an automatic victory instead of comparing two alliances.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Tells for a moment whom the alliance meets.</summary>
public sealed class AvaMatchResultTipsMenu : PopMenu, INotice
{
    public NormalTipsBar tip = null!;
    public Label tipTitle = null!, VS = null!, avaScore = null!, avaRank = null!, myAllianceName = null!,
        myAllianceScore = null!, myAllianceRank = null!, enemyAllianceName = null!, enemyAllianceScore = null!,
        enemyAllianceRank = null!;
    /// <summary>
    /// Upper limit in seconds for the stay on screen; the tip can end it sooner.
    /// </summary>
    public float DEADTIME = 8;

    private float deadTime;
    /// <summary>
    /// Set once the menu has asked to be popped. Updates may still come after that, and without it
    /// each would call PopMenu again.
    /// </summary>
    private bool leaves;

    /// <summary>
    /// Built from the labels, so it holds the names as clipped for display and is meaningful only
    /// after OnPush.
    /// </summary>
    public string Notice => _Global.Plain(myAllianceName.txt) + " " + VS.txt + " " + _Global.Plain(enemyAllianceName.txt);

    public override void Init()
    {
        tip.Init();
        (deadTime, leaves) = (0, false);
        foreach (var name in (Label[])[myAllianceName, enemyAllianceName]) name.mystyle.RichText = false;       // players chose them
    }

    public override void OnPush(object? param)
    {
        if (param is not PBMsgAvaMatchMakingResult result) return;
        // An empty or missing enemy name means there is no opponent. The player's score and rank
        // cells then carry explanations, and the enemy's cells stay blank.
        var alone = string.IsNullOrEmpty(result.enemyAllianceName);
        (myAllianceName.txt, enemyAllianceName.txt) = (Short(myAllianceName, result.myAllianceName),
            alone ? Datas.getArString("Chrome.match_noAlliance") : Short(enemyAllianceName, result.enemyAllianceName));
        myAllianceScore.txt = alone ? Datas.getArString("Chrome.match_basedOnScore") : _Global.NumFormat(result.myAllianceScore);
        myAllianceRank.txt = alone ? Datas.getArString("Chrome.match_automaticVictory") : _Global.GetString(result.myAllianceRank);
        enemyAllianceScore.txt = alone ? "" : _Global.NumFormat(result.enemyAllianceScore);
        enemyAllianceRank.txt = alone ? "" : _Global.GetString(result.enemyAllianceRank);
        (tipTitle.txt, VS.txt) = (Datas.getArString("AVA.matchmakingresult_AVAeventstartstitle"), Datas.getArString("AVA.matchmakingresult_VS"));
        (avaScore.txt, avaRank.txt) = (Datas.getArString("AVA.matchmakingresult_AVAScore"), Datas.getArString("AVA.matchmakingresult_AVARank"));
        // Runs after the texts are set, and is told whether the row holds a comparison or a lone
        // explanation.
        Comparison.Arrange(alone, myAllianceScore, avaScore, enemyAllianceScore);
        Comparison.Arrange(alone, myAllianceRank, avaRank, enemyAllianceRank);
        tip.Show();
        rect = tip.rect;        // it is drawn before its first Update
    }

    /// <summary>
    /// Measures with the label's own style and width, so a name too wide for its place ends in
    /// "...".
    /// </summary>
    private static string Short(Label label, string? name) => _Global.GUIClipToWidth(label.mystyle, name, label.rect.Width, "...", "");

    public override void Update()
    {
        tip.Update();
        rect = tip.rect;
        deadTime += Stage.Current.Clock.Delta;
        // Stays only while the tip is showing, has stop time left and the limit is not reached.
        // With steps of 0.5 seconds, the sixteenth Update brings deadTime to 8 and closes the menu
        // even if the tip would go on.
        if (leaves || tip.IsShow() && tip.StopTime > 0 && deadTime < DEADTIME) return;
        leaves = true;
        MenuMgr.Instance.PopMenu(menuName);
    }

    public override void Draw()
    {
        if (!visible) return;
        tip.Draw();
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<Label>)[
            tipTitle, myAllianceName, myAllianceScore, myAllianceRank, VS, avaScore,
            avaRank, enemyAllianceName, enemyAllianceScore, enemyAllianceRank])
            part.Draw();
        Gui.Current.EndGroup();
    }
}
