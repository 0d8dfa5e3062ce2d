using System.Collections;

namespace Highmarch.Client;

// What taps on a line do.
public sealed partial class MessageBalloon
{
    private const int Outbound = 1;
    private static readonly int[] Returning = [7, 8, 9];

    public void playerProfile()
    {
        if (isMe || row.userid < 1 || row.ava) return;
        MainChrom.Open("PlayerProfile", new UserDetailInfo
        {
            userId = _Global.ToString(row.userid), userName = row.username, allianceId = _Global.ToString(row.allianceID),
            viewFrom = row.type == Constant.ChatType.CHAT_PRIVATE_ONE2ONE ? UserDetailInfo.ViewFromOne2OneChat : UserDetailInfo.ViewFromChat,
        }, "trans_zoomComp");
    }

    /// <summary>Opens the report that is shared, or stands on the map at the place that is told.</summary>
    public void MoveMarch()
    {
        if (report != null && row.AVAshareReport) VeskNet.getAvaReportData(row.userid, report.Id, report.Server, report.Event, ShowReport, null);
        else if (report != null) VeskNet.getReportData(row.userid, report.Id, ShowReport, null);
        else if (isMatch) GoTo(march_x, march_y);
        else _GlobalLog.Log("Click Message");
    }

    private void ShowReport(HashObject reply)
    {
        if (!_Global.GetBoolean(reply["ok"])) return;
        MenuMgr.Instance.PushMenu("EmailMenu", new Hashtable(), "trans_immediate");
        MenuMgr.Instance.getMenuAndCall("EmailMenu", menu => (menu as ComposedMenu)?.ClickShareReport(new MailPage(Message.REPORT_TYPE, Shared: reply, Sender: row.userid)));
    }

    private void GoTo(int x, int y)
    {
        var menus = MenuMgr.Instance;
        menus.PopMenu("");
        switch (GameMain.Instance.getScenceLevel())
        {
            case GameMain.CAMPAIGNMAP_SCENE_LEVEL or GameMain.CHAPTERMAP_SCENE_LEVEL:
                menus.PopMenu("PveMainChromMenu");
                GameMain.Instance.gotoMap(x, y);
                break;
            case GameMain.ALLIANCE_BOSS_LEVEL:
                menus.PopMenu("AllianceBossListMenu");
                menus.PopMenu("PveMainChromMenu");
                menus.After(1, () => GameMain.Instance.gotoMap(x, y));
                break;
            default:
                menus.PopMenu("MonsterMenu");
                GameMain.Instance.gotoMap(x, y);
                break;
        }
    }

    /// <summary>A march to who has asked for troops or goods.</summary>
    private void SendHelp()
    {
        if (row.request is not { } request) return;
        var isGoods = request.Type == Constant.AllianceRequestType.RESOURCE;
        var target = new HashObject
        {
            { "x", request.city?.x ?? 0 }, { "y", request.city?.y ?? 0 }, { "type", isGoods ? Constant.MarchType.TRANSPORT : Constant.MarchType.REINFORCE },
            { "requestUser", row.username }, { "requestId", request.Id },
        };
        if (isGoods)
        {
            target.Add("res", request.Sum());
            target.Add("resArr", request.ResValues());
        }
        MarchDataManager.Instance.SetData(target);
    }

    /// <summary>Helps with a building or a study.</summary>
    private void helpAccelerate()
    {
        if (row.help is not { } help) return;
        VeskNet.reqGiveHelp([help.InviterId, help.CityId, help.Type, help.DataId, help.DataLv, help.DataType], reply =>
        {
            if (_Global.GetBoolean(reply["ok"])) Helped(help);
        }, error =>
        {
            var (text, code) = (error.ElementAtOrDefault(0) ?? "", error.ElementAtOrDefault(1) ?? "");
            if (code == "1901") enableButton(false);
            if (text != "") ErrorMgr.Instance.PushError("", VeskNet.localError(code, text, null) ?? text);
        });
    }

    private void Helped(HelpCall help)
    {
        enableButton(false);
        ChatMenu.giveHelpSuccess(help);
    }

    /// <summary>Helps a march along: its call names the march, how far it is, and when it began.</summary>
    private void helpMarchAccelerate()
    {
        if (row.help is not { } help) return;
        var parts = help.DataId.Split('_');
        var march = Part(0);
        if (help.CityId == 0 || march == 0)
        {
            MenuMgr.Instance.PushMessage(T("Alliance.Request_March_Toaster"));
            return;
        }
        TournamentManager.getInstance().setAllianceHelpCityMarch(help.CityId, (int)march);
        VeskNet.reqFetchMarch([march], reply =>
        {
            var (told, status) = (reply["march"], _Global.INT32(reply.At("march", "marchStatus")));
            var end = _Global.INT64(status == Outbound ? told?["destinationUnixTime"] : Returning.Contains(status) ? told?["returnUnixTime"] : null);
            if (GameMain.unixtime >= end) MenuMgr.Instance.PushMessage(T("Alliance.Request_March_Toaster"));
            else MenuMgr.Instance.PushMenu("SpeedUpMenu4MarchHelp", new HashObject
            {
                { "cityID", help.CityId }, { "marchID", march }, { "curValue", Part(1) }, { "maxValue", Part(2) }, { "marchStartTime", Part(4) }, { "marchEndTime", end },
                { "canGiveHelp", (Action<HashObject>)(_ => Helped(help)) }, { "cannotGiveHelp", (Action<HashObject>)(_ => enableButton(false)) },
            }, "trans_zoomComp");
        }, null);

        long Part(int at) => long.TryParse(parts.ElementAtOrDefault(at), System.Globalization.CultureInfo.InvariantCulture, out var number) ? number : 0;
    }

    private static void JoinRally()
    {
        MenuMgr.Instance.PopMenu("AvaChatMenu");
        MainChrom.Open("AvaCoopMenu", new Hashtable { ["gotoRallyAttack"] = 1 });
    }
}
