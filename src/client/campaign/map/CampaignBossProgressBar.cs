/*
 * Draws a monster's health as the width of a strip and his remaining time as text on a board.
 * CampaignBoss calls Init, and SetProgress when the health changes; the time needs no caller,
 * since OnFrame reads the clock through Show, and SetTime rewrites the text about once a second.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>How much life a monster has, and how long he stays. The board behind the time is as wide as the text.</summary>
public sealed class CampaignBossProgressBar : Component
{
    public SceneObject? progressBG, progressColor, leftTimeObj;

    private SceneObject? timeBackgroundXform, timeIconTrans, timeoutWarningXform;
    private long endTime;
    private double lastSeconds;
    private int bossType;

    protected override void OnCreate()
    {
        timeBackgroundXform = Object.Child("LeftTimeObj/TimeBg");
        timeIconTrans = Object.Child("LeftTimeObj/Timeicon");
        timeoutWarningXform = Object.Child("LeftTimeObj/tishi_boss");
    }

    /// <summary>
    /// The -9 puts the last writing far enough back for SetTime to pass its one-second limit at
    /// once, even with the clock at 0.
    /// </summary>
    public void Init(long endTime, long leftHP, long totalHP, int bossType)
    {
        (this.endTime, this.bossType, lastSeconds) = (endTime, bossType, -9);
        SetProgress(leftHP, totalHP);
        Show();
    }

    public void SetProgress(float left, float total)
    {
        // A total of 0 leaves the strip as it was; 30 of 120 scales it to 0.25.
        if (total != 0) progressColor?.LocalScale = new(left / total, 1, 1);
    }

    protected override void OnFrame() => Show();

    private void Show()
    {
        var left = endTime - GameMain.unixtime;
        if (progressBG is { } board && board.Active != left > 0) board.Active = left > 0;
        if (left > 0) SetTime(left);
    }

    public void SetTime(double left)
    {
        if (leftTimeObj?.Get<Caption>() is not { } caption || Stage.Current.Clock.Now - lastSeconds <= 1) return;
        lastSeconds = Stage.Current.Clock.Now;
        caption.Text = _Global.timeFormatShortStrEx((long)left, false);
        if (timeBackgroundXform == null) return;
        // Nine characters give 1.1 + 0.07 = 1.17; the icon then sits 0.6 * 1.17 + 0.13 = 0.832
        // below the board's X.
        var wide = caption.Text.Length / 9f * 1.1f + 0.07f;
        timeBackgroundXform.LocalScale = timeBackgroundXform.LocalScale with { X = wide };
        timeoutWarningXform?.LocalScale = timeBackgroundXform.LocalScale;
        if (timeIconTrans != null) timeIconTrans.LocalPosition = timeIconTrans.LocalPosition with { X = timeBackgroundXform.LocalPosition.X - 0.6f * wide - 0.13f };
    }
}
