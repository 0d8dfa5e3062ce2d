namespace Highmarch.Client;

// What happens when the player taps on a line of the chat.
public sealed partial class MessageBalloon
{
    public void playerProfile()
    {
        if (!isMe) row.OpenProfile();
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
        MenuMgr.Instance.PushMenu("EmailMenu", null, "trans_immediate");
        MenuMgr.Instance.getMenuAndCall("EmailMenu", menu => (menu as ComposedMenu)?.ClickShareReport(new MailPage(Message.REPORT_TYPE, Shared: reply, Sender: row.userid)));
    }

    private void GoTo(int x, int y)
    {
        var menus = MenuMgr.Instance;
        menus.PopMenu("");
        menus.PopMenu("MonsterMenu");
        if (!GameMain.Instance.HasOwnOverlay) menus.SwitchMenu("MainChrom", null);        // he may have come to the chat from his mail
        GameMain.Instance.gotoMap(x, y);
    }

    private static void JoinRally()
    {
        MenuMgr.Instance.PopMenu("AvaChatMenu");
        MenuMgr.Instance.PushMenu("AvaCoopMenu", true);
    }
}
