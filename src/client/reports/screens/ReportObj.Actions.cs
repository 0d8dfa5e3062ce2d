using System.Collections;

namespace Highmarch.Client;

// Where the page's buttons lead.
public sealed partial class ReportObj
{
    private const string OverThePage = "trans_zoomComp";

    private Hashtable Report => new() { ["data"] = g_data, ["header"] = g_header };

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

    private void handleLog() => Open("ReportLogMenu", Report);

    private void OnExpeditionBlessing() => Open("SubEmailExpeditionBlessing", g_data);

    private static void Open(string menu, object? param)
    {
        if (MainChrom.Has(menu)) MenuMgr.Instance.PushMenu(menu, param, OverThePage);
    }
}
