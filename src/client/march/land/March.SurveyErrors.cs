/*
 * Turns a failed survey reply into a dialog. surveyError picks the text by error_code: plain
 * refusals go through Tell, those that end at a known time through TellTime, and both meet in
 * Show, which adds the layout and the labels. Codes outside the four named cases go to ErrorMgr
 * instead.
 */
namespace Highmarch.Client;

// Why land can't be searched.
public sealed partial class March
{
    public static void surveyError(HashObject result)
    {
        var code = _Global.INT32(result["error_code"]);
        switch (code)
        {
            case Constant.ErrorCode.SurveyedEnough: Tell("MessagesModal.SurveyDailyLimit"); break;
            case Constant.ErrorCode.NothingToSurvey: Tell("MessagesModal.CannotSurvey"); break;
            case Constant.ErrorCode.TileRests:
                // The time comes from the reply, but the tile to speed up comes from the client's
                // own queues and is null when it isn't there.
                TellTime(Datas.getArString("MessagesModal.TileRecovering"), _Global.INT64(result["endTime"]),
                    WildernessMgr.Instance.getWilderness(_Global.INT32(result["tileid"])));
                break;
            case Constant.ErrorCode.KnightIsBusy: TellBusy(result["marchInfo"]); break;
            default:
                // Nothing is shown when localError gives no text.
                if (VeskNet.localError(_Global.GetString(code), _Global.GetString(result["msg"]), null) is { } text) ErrorMgr.Instance.PushError("", text);
                break;
        }
    }

    /// <summary>Tells which march searches the tile already; it may have ended meanwhile.</summary>
    private static void TellBusy(HashObject? info)
    {
        var city = _Global.INT32(info?["cityId"]);
        // Without the march there is no end time to count down to, so the plain refusal is told.
        if (Instance.getMarchWithCityId(_Global.INT32(info?["marchId"]), city) is not { } march)
        {
            Tell("MessagesModal.CannotSurvey");
            return;
        }
        TellTime($"{_Global.Plain(march.knightShowName)}, {_Global.Plain(GameMain.Instance.getCityNameById(city))}: {Datas.getArString("MessagesModal.IsSurveying")}", march.endTime, march);
    }

    private static void Tell(string key) =>
        Show(new(Datas.getArString(key)) { BtnTxt = Datas.getArString("Common.OK_Button"), BtnHandler = CloseDialog });

    private static void TellTime(string message, long until, QueueItem? job) => Show(new(message)
    {
        TimeRemaining = until, BtnTxt = Datas.getArString("Common.Speedup"),
        BtnHandler = () =>
        {
            CloseDialog();
            // Without a job the button only closes the dialog.
            if (job != null) MenuMgr.Instance.PushMenu("SpeedUpMenu", job, "trans_zoomComp");
        },
    });

    private static void CloseDialog() => MenuMgr.Instance.PopMenu("EventDoneDialog");

    private static readonly DoneShape Refused = new(560, 420, new(60, 130, 450, 90))
    {
        Line1 = new(29, 76, 487, 17), ExtraLabels = [new(0, 30, 560, 50), new(60, 232, 230, 40)], TimeRemaining = new(290, 232, 220, 40),
    };

    /// <summary>
    /// The two ExtraLabels match the two rectangles of Refused by position: the error title, then
    /// the caption of the countdown. The caption is null when the notice has no time, as from Tell.
    /// </summary>
    private static void Show(DoneNotice notice) => MenuMgr.Instance.PushEventDoneDialog(notice with
    {
        Shape = Refused, IsShowCloseButton = true, IsLine1Show = true,
        ExtraLabels = [Datas.getArString("Common.Error"), notice.TimeRemaining == null ? null : Datas.getArString("Common.TimeRemining")],
    });
}
