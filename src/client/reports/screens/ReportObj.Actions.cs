/*
 * Answers the clicks on the page's buttons by opening a further menu over it, or by pushing a
 * message when there is nothing to show. Most handlers pass on the body and header that the page
 * holds at that moment; the log handler has to ask the server first and opens its menu from the
 * reply. InitSummaries and the refreshes of the full summary connect these handlers to the
 * buttons.
 */
namespace Highmarch.Client;

// Where the page's buttons lead.
public sealed partial class ReportObj
{
    private const string OverThePage = "trans_zoomComp";

    private DetailObj.Report Report => new(g_data, g_header);

    private void handleDetail() => Open("SubEmailDetail", Report);

    private void handleGear()
    {
        if (canShowKnight()) Open("GearReportPopMenu", Report);
        else MenuMgr.Instance.PushMessage(T("Gear.BattleReportCheckGeneralFailed"));
    }

    private static bool canShowKnight() => GearReport.Instance is { Self: { } self, Enemy: { } enemy } && self.IsIDValid() && enemy.IsIDValid();

    private void handleHero()
    {
        if (!HeroManager.Instance.GetHeroEnable) return;
        var others = g_data.At("newHeroInfo", "newOtherHeroInfo");
        if (new[] { g_data["s0Hero"], g_data["s1Hero"], others?["s1"], others?["s0"] }.Any(heroes => heroes is { HasChildren: true })) Open("HeroReport", g_data);
        else MenuMgr.Instance.PushMessage(T("Common.HeroInfo_Text1"));
    }

    /// <summary>The server keeps the log. One that comes after the page has closed opens nothing.</summary>
    private void handleLog()
    {
        // Both are captured before the request, because setData can put another report on the page
        // while the reply is under way. The header then differs and the reply is dropped.
        var (asked, body) = (g_header, g_data);
        VeskNet.getReportLog(_Global.Bool2INT(IsWar), Header("rid"), reply =>
        {
            // Draw notes its frame in drawnAt, so a page not drawn for more than two frames counts
            // as closed: last drawn in frame 100, a reply in frame 102 still opens the log, one in
            // frame 103 does not.
            if (!Alive || g_header != asked || Engine.Stage.Current.Clock.Frame > drawnAt + 2 || !_Global.GetBoolean(reply["ok"]) || reply["log"] is not { } log) return;
            Open("ReportLogMenu", new ReportLogAndLineData(log, CurveOf(body["rnds"]), IsTooWeak));
        }, errors => ErrorMgr.Instance.PushError("", VeskNet.Why(errors)));
    }

    /// <summary>The player's troops after each round, or somebody's.</summary>
    private static HashObject? CurveOf(HashObject? rounds) =>
        rounds?[_Global.GetString(Datas.Instance.tvuid())] ?? rounds?.Where(entry => _Global.INT32(entry.Key) != 0).Select(entry => entry.Value).LastOrDefault();

    private void OnExpeditionBlessing() => Open("SubEmailExpeditionBlessing", g_data);

    private static void Open(string menu, object? param) => MenuMgr.Instance.PushMenu(menu, param, OverThePage);
}
