/*
 * Shows the two time tables of the coming great-wonder war, one for each region, with a button to
 * sign the alliance up. Init sets the fixed texts and gathers the eight time labels in times;
 * OnPush writes the region notice and lets SetDatas fill those labels from the weekly cycle. Init
 * has to run first, since SetDatas and DrawItem both go through times. MaySignUp decides how the
 * button looks, while OnSignUp checks only the event's status again before it sends the
 * application.
 */
using System.Globalization;
using static Highmarch.Client.AvaEvent;
using static Highmarch.Client.Datas;

namespace Highmarch.Client;

/// <summary>The next war for the great wonder, and the way to take part in it.</summary>
public sealed class OutpostGWWonderPopMenu : PopMenu
{
    private const string redColor = "<color=#FF0000>{0}</color>";

    public Label msg = null!, Notice = null!, SmallNotice = null!, bg = null!, lineLabel = null!;
    public Label CurTitle = null!, CurDeployTime = null!, CurStartTime = null!, CurEndTime = null!,
        NextTitle = null!, NextDeployTime = null!, NextStartTime = null!, NextEndTime = null!;
    public Button btnSignUp = null!;

    private Label[] times = [];

    private static AvaEvent War => GameMain.Ava.Event;
    private static bool CanSignUp => War.CurStatus is AvaStatus.Idle or AvaStatus.Prepare or AvaStatus.EndIdle;

    public override void Init()
    {
        base.Init();
        btnClose?.OnClick = Close;
        times = [CurTitle, CurDeployTime, CurStartTime, CurEndTime, NextTitle, NextDeployTime, NextStartTime, NextEndTime];
        title?.txt = getArString("GWWonder.Detail_Title");
        (msg.txt, Notice.txt, btnSignUp.txt) = (getArString("GWWonder.Desc_Text1"), getArString("GWWonder.Desc_Text2"), getArString("GWWonder.DescEventTime_SignUp"));
        btnSignUp.OnClick = OnSignUp;
    }

    /// <summary>
    /// The status is tested first and the rights last; without an alliance the pattern fails, so
    /// nobody's rights are asked. A plain member in the Prepare phase gets false, the chairman or a
    /// VC gets true if state and type fit as well.
    /// </summary>
    private static bool MaySignUp => CanSignUp
        && War.CurGWWonderState() == GWWonderState.OpenAndNotJoin
        && War.CurAvaType == AvaType.GW_WONDER
        && Alliance.Instance.myAlliance is { } own
        && (own.isChairman() || own.isVC());

    /// <summary>
    /// Holds the same value that ShowNow reads, so a new condition for the button belongs in
    /// MaySignUp, where both see it.
    /// </summary>
    protected override object?[] Now => [MaySignUp];
    protected override void ShowNow() => btnSignUp.EnableBlueButton(MaySignUp);

    private static void Close() => MenuMgr.Instance.PopMenu(nameof(OutpostGWWonderPopMenu));

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        ShowNow();
        SmallNotice.txt = War.AllianceRegion() switch
        {
            East => In("AVA.Outpost_EUToggleButton"),
            West => In("AVA.Outpost_NAToggleButoon"),
            _ => getArString("AVA.OutpostNoneAlliance"),
        };
        SetDatas();
    }

    private static string In(string region) => GetFormattedString("GWWonder.DescEventTime_Text", string.Format(CultureInfo.InvariantCulture, redColor, getArString(region)));

    /// <summary>The war of which the preparation begins first.</summary>
    private void SetDatas()
    {
        // Hidden before the cycle is read, so the early return below leaves no times of an earlier
        // push on the screen.
        foreach (var label in times) label.SetVisible(false);
        var cycle = GameMain.Instance.GetGWWonderWeeklyCycle();
        if (cycle?["a0"] is not { } next) return;
        // With a0 at 2000 and a1 at 1000 the second is taken; on a tie a1 wins, too, because of
        // the >=.
        if (cycle["a1"] is { } second && _Global.INT64(next["prepareTimeUnix"]) >= _Global.INT64(second["prepareTimeUnix"])) next = second;
        // Both blocks tell of the same war, whatever the label names suggest: only the keys for
        // start and end differ, and the deploy line reads prepareTimeShow in both.
        Tell([CurTitle, CurDeployTime, CurStartTime, CurEndTime], "AVA.Outpost_EUToggleButton", "startTimeEUShow", "endTimeEUShow");
        Tell([NextTitle, NextDeployTime, NextStartTime, NextEndTime], "AVA.Outpost_NAToggleButoon", "startTimeNAShow", "endTimeNAShow");

        void Tell(Label[] lines, string region, string start, string end)
        {
            lines[0].txt = getArString(region) + ":";
            lines[1].txt = Line("GWWonder.DescEventTime_Deploy", "prepareTimeShow");
            lines[2].txt = Line("AVA.Outpost_StartTime", start);
            lines[3].txt = Line("AVA.Outpost_EndTime", end);
            foreach (var line in lines) line.SetVisible(true);
        }

        string Line(string caption, string time) => $"{getArString(caption)} {_Global.GetString(next[time])}";
    }

    private void OnSignUp()
    {
        // The status may have changed since the button was last drawn, so it is asked once more at
        // the click.
        if (!CanSignUp)
        {
            ErrorMgr.Instance.PushError("", getArString("Error.err_4431"));
            btnSignUp.EnableBlueButton(false);
            return;
        }
        VeskNet.AvaApply(Alliance.Instance.MyAllianceId(), reply =>
        {
            // A reply without ok leaves the menu open; only a success asks for the event anew and
            // closes.
            if (!_Global.GetBoolean(reply["ok"])) return;
            War.RequestAvaEvent();
            Close();
        }, told => KnightViews.ShowRefusal(told));
    }

    public override void DrawItem()
    {
        bg.Draw();
        lineLabel.Draw();
        foreach (var label in times) label.Draw();
        msg.Draw();
        Notice.Draw();
        SmallNotice.Draw();
        btnSignUp.Draw();
    }
}
