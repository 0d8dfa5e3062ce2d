/*
 * Lets the region of an alliance be picked and shows when two wars of the cycle begin and end
 * there. Both toggles lead to Choose, which stores the region in selectGroup, switches the other
 * toggle off and has SetDatas write the times. OnPush starts with the region that the alliance
 * already has and enables the button only if a change is allowed. Confirm tests the status again
 * and sends the choice; a positive answer requests the event anew and closes the popup.
 */
using static Highmarch.Client.AvaEvent;

namespace Highmarch.Client;

/// <summary>When the alliances of each region fight. The leader chooses to which of them his own belongs, in times of peace.</summary>
public sealed class OutpostSelectTimePopMenu : PopMenu
{
    public Label lineLabel = null!, bg = null!, msg = null!, EUButtonLabel = null!, NAButtonLabel = null!;
    public Label CurTitle = null!, CurStartTime = null!, CurEndTime = null!, NextTitle = null!, NextStartTime = null!, NextEndTime = null!;
    public ToggleButton EUToggleButton = null!, NAToggleButton = null!;
    public Button btnConfirm = null!;

    /// <summary>Null until a region is chosen.</summary>
    private string? selectGroup;

    private static AvaEvent War => GameMain.Ava.Event;

    /// <summary>
    /// One row for each war, built at first use and then kept. The order title, start, end must
    /// match the texts in SetDatas, because the two are paired by position.
    /// </summary>
    private Label[][] Times => field ??= [[CurTitle, CurStartTime, CurEndTime], [NextTitle, NextStartTime, NextEndTime]];

    public override void Init()
    {
        base.Init();
        btnClose?.OnClick = close;
        (string Key, SimpleUIObj? Widget)[] texts =
        [
            ("AVA.Outpost_CompetitionRegion", title), ("AVA.Outpost_Msg", msg),
            ("AVA.Outpost_EUToggleButton", EUButtonLabel), ("AVA.Outpost_NAToggleButoon", NAButtonLabel),
            ("Common.OK_Button", btnConfirm),
        ];
        foreach (var (key, widget) in texts) widget?.txt = Datas.getArString(key);
        foreach (var toggle in (ToggleButton[])[EUToggleButton, NAToggleButton])
        {
            toggle.Init();
            toggle.SetSelected(false);
        }
        EUToggleButton.valueChangedFunc = EUValueChangedFunc;
        NAToggleButton.valueChangedFunc = NAValueChangedFunc;
        btnConfirm.OnClick = Confirm;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        selectGroup = null;
        // All of this must hold: a status of Idle or EndIdle, no wonder that is open for joining,
        // an alliance id above 0, and a player who is its chairman. If myAlliance is null the
        // comparison with true fails, and the button stays off.
        btnConfirm.EnableBlueButton(War.CurStatus is AvaStatus.Idle or AvaStatus.EndIdle
            && !(War.CurAvaType == AvaType.GW_WONDER && War.CurGWWonderState() == GWWonderState.OpenAndJoin)
            && Alliance.Instance.MyAllianceId() > 0 && Alliance.Instance.myAlliance?.isChairman() == true);
        // Hidden until SetDatas writes them, so that no times from an earlier visit show when the
        // cycle has no data for a war.
        foreach (var label in Times.SelectMany(war => war)) label.SetVisible(false);
        // Takes the same path as a touch, which fills selectGroup, toggles and times together. If
        // the alliance has neither region, selectGroup stays null and Confirm sends nothing.
        if (War.AllianceRegion() == West) NAValueChangedFunc(true);
        else if (War.AllianceRegion() == East) EUValueChangedFunc(true);
    }

    private void EUValueChangedFunc(bool value) => Choose(East, EUToggleButton, NAToggleButton, value);
    private void NAValueChangedFunc(bool value) => Choose(West, NAToggleButton, EUToggleButton, value);

    /// <summary>The region that was touched last counts, also when that touch has switched it off.</summary>
    private void Choose(string region, ToggleButton touched, ToggleButton other, bool value)
    {
        selectGroup = region;
        other.SetSelected(false);
        touched.SetSelected(value);
        SetDatas();
    }

    /// <summary>The first two wars of the cycle.</summary>
    private void SetDatas()
    {
        // The place becomes part of the key names: West reads startDayNA and startTimeNAShow, and
        // East reads startDayEU and startTimeEUShow. Choose has set selectGroup before this runs,
        // so whatever isn't West is East.
        var (cycle, place) = (GameMain.Instance.GetAvaWeeklyCycle(), selectGroup == West ? "NA" : "EU");
        for (var i = 0; i < Times.Length; i++)
        {
            // The wars stand under a0 and a1. A missing one is passed over and its row left
            // untouched, which also holds for both when there is no cycle.
            if (cycle?["a" + _Global.ToString(i)] is not { } war) continue;
            string[] texts = [GetTitleTxt(_Global.INT32(war["startDay" + place])),
                $"{Datas.getArString("AVA.Outpost_StartTime")} {_Global.GetString(war[$"startTime{place}Show"])}",
                $"{Datas.getArString("AVA.Outpost_EndTime")} {_Global.GetString(war[$"endTime{place}Show"])}"];
            foreach (var (label, text) in Times[i].Zip(texts))
            {
                label.txt = text;
                label.SetNormalTxtColor(FontColor.New_Level_Yellow);
                label.SetVisible(true);
            }
        }
    }

    /// <summary>
    /// Days 1 to 6 run from Monday to Saturday; every other number, 0 and 7 among them, gives
    /// Sunday.
    /// </summary>
    private static string GetTitleTxt(int day) => Datas.getArString(day switch
    {
        1 => "AVA.Outpost_MondayCompetitionTime",
        2 => "AVA.Outpost_TuesdayCompetitionTime",
        3 => "AVA.Outpost_WednesdayCompetitionTime",
        4 => "AVA.Outpost_ThursdayCompetitionTime",
        5 => "AVA.Outpost_FridayCompetitionTime",
        6 => "AVA.Outpost_SaturdayCompetitionTime",
        _ => "AVA.Outpost_SundayCompetitionTime",
    });

    private void Confirm()
    {
        // The war may have come near since OnPush enabled the button, so the status is tested
        // again before anything is sent. The range depends on the order in which AvaStatus
        // declares its values: a new status between Prepare and Rewward would be blocked too.
        if (War.CurStatus is >= AvaStatus.Prepare and <= AvaStatus.Rewward)
        {
            ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_" + _Global.ToString(Constant.ErrorCode.WarIsNear)));
            btnConfirm.EnableBlueButton(false);
        }
        else if (selectGroup != null)
            VeskNet.GetSelectAvaAllianceRegion(Alliance.Instance.MyAllianceId(), selectGroup, getSelectAvaAllianceRegionOk, getSelectAvaAllianceRegionError);
    }

    private void getSelectAvaAllianceRegionOk(HashObject reply)
    {
        // Without a confirmed ok the popup stays open and the event isn't requested.
        if (!_Global.GetBoolean(reply["ok"])) return;
        War.RequestAvaEvent();
        close();
    }

    /// <summary>
    /// Shows the reason and leaves the popup open, so the choice can be sent again.
    /// </summary>
    private static void getSelectAvaAllianceRegionError(string[] errors) => ErrorMgr.Instance.PushError("", VeskNet.Why(errors));

    public override void DrawItem()
    {
        base.DrawItem();
        foreach (var part in (ReadOnlySpan<UIObject>)
            [
                bg, lineLabel, EUToggleButton, NAToggleButton, EUButtonLabel, NAButtonLabel, CurTitle,
                CurStartTime, CurEndTime, NextTitle, NextStartTime, NextEndTime, msg, btnConfirm])
                part.Draw();
    }
}
