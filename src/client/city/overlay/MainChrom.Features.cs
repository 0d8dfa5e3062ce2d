using System.Collections;

namespace Highmarch.Client;

// The row of features at the lower edge.
public sealed partial class MainChrom
{
    private const float FeatureHeight = 94;

    private readonly Dictionary<string, ChromeButtonObj> features = [];

    private (string Name, string Icon, string Text, Action Open)[] FeatureRow =>
    [
        ("shop", "button_icon_shop", "Common.Inventory", OpenShop),
        ("quest", "button_icon_quests", "MainChrome.QuestsTab_Title", OpenMission),
        ("alliance", "button_icon_Allise", "MainChrome.AllianceTab_Title", () => openAlliance(null)),
        ("mail", "button_icon_Mail", "MainChrome.MessagesTab_Title", OpenEmail),
        ("gamble", "button_icon_item", "Common.Gamble", OpenGamble),
        ("campaign", "button_icon_campaign", "Common.Campaign", GotoCampaignScene),
        ("relic", "button_icon_heroRelic", "HeroRelic.Warehouse", OpenHeroRelic),
        ("train", "button_icon_train", "Common.Train", OpenBarrack),
        ("research", "button_icon_research", "Common.Research", OpenAcademy),
        ("rank", "button_icon_leaderboard", "Common.Rank", OpenLeaderBoard),
        ("setting", "button_icon_setting", "Common.Settings_Title", OpenSetting),
        ("share", "button_icon_share", "Common.Share", OpenShare),
    ];

    private void priv_initChromeButtonScrolls()
    {
        if (chromBtnsScroll == null || featureButton == null) return;
        chromBtnsScroll.Init();
        chromBtnsScroll.clearUIObject(true, true);
        features.Clear();
        foreach (var (name, icon, text, open) in FeatureRow)
        {
            if (name == "campaign" && !GameMain.Instance.IsPveOpened()) continue;
            var button = Copies.Of(featureButton);
            button.Init();
            button.OnClick = open;
            button.setData(new Hashtable { ["icon"] = icon, ["txt"] = Datas.getArString(text), ["num"] = 0 });
            button.Resize(FeatureHeight, FontSize.Font_20, FontSize.Font_BEGIN);
            features[name] = button;
            chromBtnsScroll.addUIObject(button);
        }
        chromBtnsScroll.AutoLayout();
        chromBtnsScroll.MoveToTop();
    }

    /// <summary>Spaces the buttons so that half of one shows at the edge: there is more to see.</summary>
    private void priv_recalcChromScrollIntervalSize()
    {
        if (chromBtnsScroll is not { } scroll || features.Count == 0) return;
        var (width, button) = (scroll.rect.Width, features.Values.First().rect.Width);
        var fits = width / button;
        var (n, part) = ((int)fits, fits - (int)fits);
        if (part is >= 0.4f and <= 0.6f)
        {
            if (scroll.numUIObject >= n)
            {
                scroll.AutoLayout();
                return;
            }
        }
        else if (part < 0.4f) n--;
        if (n <= 1) return;
        scroll.IntervalSize = (int)((width - (scroll.numUIObject > n ? n + 0.5f : n) * button) / (n - 1));
        scroll.AutoLayout();
    }

    /// <summary>The server has switched features on or off.</summary>
    public void UpdateChromeButtonScrolls()
    {
        priv_initChromeButtonScrolls();
        m_needResort = true;
    }

    public void UpdateGambleInfo(int freeCnt)
    {
        if (!features.TryGetValue("gamble", out var gamble)) return;
        gamble.SetCnt(freeCnt);
        gamble.setPicture(freeCnt < 1 ? "button_icon_item" : "button_icon_item2");
        if (freeCnt != 0) gamble.PlayNoticeAnimation();
        else gamble.StopNoticeAnimation();
    }
}
