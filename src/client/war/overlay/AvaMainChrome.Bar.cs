/*
 * Fills the overlay's bar with both alliances' names, emblems, scores, rates and wonder counts,
 * and with the time left. InitBar prepares the labels once, while InitMarchStats resets and
 * refills everything and runs again when the war's seed arrives. ReorderLayout calls ShowNames
 * again, because the room for the names depends on the layout. The clock is driven by painting:
 * Draw calls UpdateMarchRemainingTime, which hands the time left to UpdateBlinkFrame.
 */
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

// How the war stands, and how long it goes on.
public sealed partial class AvaMainChrome
{
    /// <summary>
    /// In seconds, like the unix times that the time left is reckoned from: the frame blinks for
    /// the last five minutes.
    /// </summary>
    private const int BLINKTIME = 300;

    public SimpleLabel? yourEmblemBg, enemyEmblemBg, blinkFrame;
    public AllianceEmblem? yourEmblem, enemyEmblem;
    public Label? yourAllianceName, yourScore, ownSpeed, enemyAllianceName, enemyScore, enemySpeed, remainingTime;
    public Label? bigWonderIcon, ownBigWonderNum, smallWonderIcon, ownSmallWonderNum, enemyBigWonderIcon, enemyBigWonderNum, enemySmallWonderIcon, enemySmallWonderNum;

    private bool blinking;
    private float elapsedTime;
    /// <summary>
    /// The time left that the label shows now. No time that gets written is negative, so -1 makes
    /// sure that the next one is.
    /// </summary>
    private long shownTime = -1;

    private void InitBar()
    {
        foreach (var label in (Label?[])[
            yourAllianceName, yourScore, ownSpeed, enemyAllianceName, enemyScore, enemySpeed,
            remainingTime, bigWonderIcon, ownBigWonderNum, smallWonderIcon, ownSmallWonderNum,
            enemyBigWonderIcon, enemyBigWonderNum, enemySmallWonderIcon, enemySmallWonderNum]) label?.Init();
        foreach (var name in (Label?[])[yourAllianceName, enemyAllianceName]) name?.mystyle.RichText = false;       // players chose them
    }

    /// <summary>
    /// Can run repeatedly. The enemy's emblem is hidden first and only comes back if the seed has
    /// one.
    /// </summary>
    private void InitMarchStats()
    {
        (blinking, shownTime) = (false, -1);
        blinkFrame?.SetVisible(false);
        remainingTime?.SetNormalTxtColor(FontColor.Light_Yellow);
        enemyEmblemBg?.SetVisible(false);
        enemyEmblem?.SetVisible(false);
        // Has to follow the reset above: with 300 seconds or less to go it starts the blinking
        // again at once.
        UpdateMarchRemainingTime();
        yourEmblem?.Data = AllianceEmblemMgr.instance.playerAllianceEmblem;
        yourEmblem?.SetVisible(AllianceEmblemMgr.instance.playerAllianceEmblem != null);
        yourEmblemBg?.SetColor(FontMgr.GetColorFromTextColorEnum(FontColor.Blue));
        UIElementMgr.Measured(ShowNames);
        // An empty name is asked for, and the names are written again when the answer is there.
        if (Alliance.Instance.MyAllianceName() == "") Alliance.Instance.reqAllianceInfo(() => UIElementMgr.Measured(ShowNames));
        // Stands before the return, so rates and wonder counts are shown even without an outpost.
        wonderNumShow();
        if (War.Seed.MyOutPostTileId == 0) return;
        if (War.Seed.EnemyEmblemData is { } emblem)
        {
            enemyEmblem?.Data = emblem;
            enemyEmblem?.SetVisible(true);
            enemyEmblemBg?.SetColor(FontMgr.GetColorFromTextColorEnum(FontColor.Red));
            enemyEmblemBg?.SetVisible(true);
        }
        UpdateMarchScoreStats();
    }

    /// <summary>Writes as much of both alliances' names as there is room for.</summary>
    private void ShowNames()
    {
        Write(yourAllianceName, Alliance.Instance.MyAllianceName());
        if (War.Seed.MyOutPostTileId != 0) Write(enemyAllianceName, War.Seed.EnemyAllianceName is { Length: > 0 } name ? name : Datas.getArString("Chrome.match_noAlliance"));

        // A label without a width has not been laid out yet and takes the whole name. ShowNames
        // cuts it when the layout calls again.
        static void Write(Label? label, string name) => label?.txt = label.rect.Width > 0 ? _Global.GUIClipToWidth(label.mystyle, name, label.rect.Width, "...", "") : name;
    }

    public void UpdateMarchScoreStats()
    {
        yourScore?.txt = Score(War.AvaScoreStats.UserScore);
        enemyScore?.txt = Score(War.AvaScoreStats.EnemyScore);
        wonderNumShow();
    }

    private void wonderNumShow()
    {
        var now = War.AvaScoreStats;
        ownSpeed?.txt = $"+{Amount(now.MyIncreaseRate)}/s";
        enemySpeed?.txt = $"+{Amount(now.EnemyIncreaseRate)}/s";
        ownBigWonderNum?.txt = Amount(now.ownBigWonderNum);
        ownSmallWonderNum?.txt = Amount(now.ownSmallWonderNum);
        enemyBigWonderNum?.txt = Amount(now.enemyBigWonderNum);
        enemySmallWonderNum?.txt = Amount(now.enemySmallWonderNum);
    }

    /// <summary>
    /// A negative score is shown as dashes, while 0 is a real score and is written as a number.
    /// </summary>
    private static string Score(long score) => score < 0 ? "---" : _Global.NumFormat(score);
    /// <summary>
    /// The invariant culture keeps the decimal point on any device: 2.5 gives "2.5", not "2,5".
    /// </summary>
    private static string Amount(float number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// With the battle starting at 1000 and the clock at 940, Frozen gives 60, and from 1000 on it
    /// stays at 0. A status without a countdown gives -1, which leaves text and frame as they were.
    /// </summary>
    private void UpdateMarchRemainingTime()
    {
        var now = GameMain.unixtime;
        var (left, color) = War.Event.CurStatus switch
        {
            AvaEvent.AvaStatus.Frozen => (Math.Max(0, War.Event.BattleStartTime - now), FontColor.TabDown),
            AvaEvent.AvaStatus.Combat => (War.Event.GetCombatLeftTime(), FontColor.Red),
            AvaEvent.AvaStatus.EndFrozen => (Math.Max(0, War.Event.EndFrozenEndTime - now), FontColor.Red),
            _ => (-1L, FontColor.Red),
        };
        if (left < 0) return;
        // Painting happens far more often than the seconds change, so the text is only formatted
        // anew for another value.
        if (left != shownTime) remainingTime?.txt = _Global.timeFormatStr(shownTime = left);
        UpdateBlinkFrame(left, color);
    }

    /// <summary>Lets the frame blink in the last minutes.</summary>
    private void UpdateBlinkFrame(long left, FontColor color)
    {
        // Compares what should be with what is, so the block runs only at a change: 301 leaves a
        // still frame alone, 300 starts it. The colour is set only here, too. When Frozen runs out
        // and a long combat begins, the frame stops, and it starts again later in the colour of
        // the combat.
        if (left <= BLINKTIME != blinking)
        {
            (blinking, elapsedTime) = (!blinking, 0);
            blinkFrame?.SetVisible(blinking);
            blinkFrame?.SetColor(FontMgr.GetColorFromTextColorEnum(color));
            // Dark ground swallows the frame's red.
            remainingTime?.SetNormalTxtColor(!blinking ? FontColor.Light_Yellow : color == FontColor.Red ? FontColor._RedOrange2_ : color);
        }
        if (!blinking || blinkFrame == null) return;
        elapsedTime += Stage.Current.Clock.Delta;
        // Swings the alpha between 1 and 0: an elapsed time of 0 gives 1, 0.5 gives 0.5, 1 gives 0
        // and 2 gives 1 again. Since elapsedTime restarts at 0, blinking begins with the frame
        // fully visible.
        blinkFrame.SetColor(blinkFrame.GetColor().WithAlpha((MathF.Cos(elapsedTime * MathF.PI) + 1) * 0.5f));
    }
}
