/*
 * Builds the scrolling row of feature buttons, decides which of them show, and spaces them.
 * priv_initChromeButtonScrolls fills the row from one table and remembers its buttons in the
 * features field; UpdateChromeButtonScrolls then shows or hides the gear and lays the row out.
 * priv_recalcChromScrollIntervalSize is called from priv_resetLayout, once the scroll view has its
 * final size, and resizes the remembered buttons before it asks Spacing for a gap. Until the row
 * has been built, features is empty and there is nothing to resize.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

// The row of features at the lower edge.
public sealed partial class MainChrom
{
    /// <summary>
    /// Settings key that links two places: OpenGear writes it when the gear is opened, and
    /// GearPicture tests whether it exists. Its stored value is not read here, only its presence.
    /// </summary>
    private const string GearSeen = "mainChromeHadShowGear";
    private const float FeatureHeight = 94;

    public ScrollView? chromBtnsScroll;
    public ChromeButtonObj? chromBtnShop, chromBtnQuest, chromBtnAlliance, chromBtnMail, chromBtnGamble, chromBtnCampaign, chromBtnHeroRelic;
    public ChromeButtonObj? chromBtnTrain, chromBtnResearch, chromBtnLeaderBoard, chromBtnSetting, chromBtnShare, chromBtnOpenGear;
    /// <summary>Empty room behind the last button of the row.</summary>
    public ChromeButtonObj? chromBtnLast;

    /// <summary>The colour of a feature that is not open to the player yet.</summary>
    internal static readonly Color Asleep = new(0.6f, 0.56f, 0.52f);

    /// <summary>
    /// The buttons that were put into the row, in order, kept for resizing. The last entry is
    /// chromBtnLast and may be null.
    /// </summary>
    private ChromeButtonObj?[] features = [];

    /// <summary>The picture of the gear: new until it was opened once.</summary>
    internal static string GearPicture => Stage.Current.Services.Settings.Has(GearSeen) ? "GearChromeIconNormal" : "GearChromeIconNew";

    private void priv_initChromeButtonScrolls()
    {
        if (chromBtnsScroll == null) return;
        (ChromeButtonObj? Button, string Picture, string Name, Action Open)[] row =
        [
            (chromBtnShop, "button_icon_shop", "Common.Inventory", OpenShop),
            (chromBtnQuest, "button_icon_quests", "MainChrome.QuestsTab_Title", OpenMission),
            (chromBtnAlliance, "button_icon_Allise", "MainChrome.AllianceTab_Title", () => openAlliance(null)),
            (chromBtnMail, "button_icon_Mail", "MainChrome.MessagesTab_Title", OpenEmail),
            (chromBtnGamble, "button_icon_item", "Common.Gamble", OpenGamble),
            (GameMain.Instance.IsPveOpened() ? chromBtnCampaign : null, "button_icon_campaign", "Common.Campaign", GotoCampaignScene),
            (chromBtnHeroRelic, "button_icon_heroRelic", "HeroRelic.Warehouse", OpenHeroRelic),
            (chromBtnTrain, "button_icon_train", "Common.Train", OpenBarrack),
            (chromBtnResearch, "button_icon_research", "Common.Research", OpenAcademy),
            (chromBtnLeaderBoard, "button_icon_leaderboard", "Common.Rank", OpenLeaderBoard),
            (chromBtnSetting, "button_icon_setting", "Common.Settings_Title", OpenSetting),
            (chromBtnShare, "button_icon_share", "Common.Share", OpenShare),
            (chromBtnOpenGear, GearPicture, "Gear.ChromeEntrance", OpenGear),
        ];
        chromBtnsScroll.Init();
        // The row is emptied first, so building it again does not add the buttons a second time.
        chromBtnsScroll.clearUIObject();
        foreach (var (button, picture, name, open) in row)
        {
            // Skips buttons that are not there. The campaign button is passed as null in the table
            // while the campaign is closed, so it is neither set up nor added to the row.
            if (button == null) continue;
            button.Init();
            button.OnClick = open;
            button.setData(new Hashtable { ["icon"] = picture, ["txt"] = Datas.getArString(name), ["num"] = 0 });
            chromBtnsScroll.addUIObject(button);
        }
        chromBtnLast?.Init();
        chromBtnLast?.setPicture("");
        if (chromBtnLast != null) chromBtnsScroll.addUIObject(chromBtnLast);
        // The filter covers the table's buttons but not chromBtnLast, which is appended as it is.
        // Loops over features must therefore allow for null.
        features = [.. row.Select(one => one.Button).Where(button => button != null), chromBtnLast];
        UpdateChromeButtonScrolls();
        chromBtnsScroll.MoveToTop();
        UpdateGambleInfo(_Global.INT32(GameMain.Instance.getSeed()["hasFreePlay"]));
        // Hidden first because ShowCampaignLight can switch the light on but has no branch that
        // switches it off.
        chromBtnCampaign?.animationLabel?.SetVisible(false);
        ShowCampaignLight();
    }

    /// <summary>The server may have opened or closed the gear. The row goes back to its start only then: this is called with all news.</summary>
    public void UpdateChromeButtonScrolls()
    {
        // Remembered before the check so that the comparison below can tell whether the gear came
        // or went. Without it, each call would throw the player's scrolling back to the start.
        var before = chromBtnOpenGear?.visible;
        // Passing the check is not enough to show the gear: IsOpenGearSys must agree. The other
        // callback hides it, whatever argument it is given.
        GearSysController.CheckIsGearSysUnlocked(() => ShowGear(GearSysController.IsOpenGearSys()), _ => ShowGear(false));
        chromBtnsScroll?.AutoLayout();
        if (chromBtnOpenGear?.visible != before) chromBtnsScroll?.MoveToTop();
    }

    private void ShowGear(bool open)
    {
        chromBtnOpenGear?.SetVisible(open);
        // The picture is read anew when the gear is shown, since it changes after the first
        // opening.
        if (open) chromBtnOpenGear?.setPicture(GearPicture);
    }

    /// <summary>The campaign's button moves once the player may ride there.</summary>
    private void ShowCampaignLight()
    {
        var game = GameMain.Instance;
        if (game.IsPveOpened() && game.getPlayerLevel() >= PveController.Instance.GetPveMinLevel()) chromBtnCampaign?.animationLabel?.SetVisible(true);
    }

    public void SetShopPicture(ITexture? picture) => chromBtnShop?.lblIcon.Background = picture;

    /// <summary>Spaces the buttons so that half of one shows at the edge: there is more to see.</summary>
    private void priv_recalcChromScrollIntervalSize()
    {
        // The quest button's width stands for the width of all buttons in the calculation, so
        // without it no spacing is worked out.
        if (chromBtnsScroll is not { } scroll || chromBtnQuest == null) return;
        var large = _Global.IsLargeResolution();
        foreach (var button in features)
        {
            // On large screens the height follows the scroll view, less 11; otherwise it is the
            // fixed FeatureHeight. This comes before Spacing because the button's width is read
            // from its rect afterwards.
            button?.Resize(large ? scroll.rect.Height - 11 : FeatureHeight, large ? FontSize.Font_40 : FontSize.Font_20, large ? FontSize.Font_32 : FontSize.Font_BEGIN);
            button?.btn.font = large ? FontSize.Font_25 : FontSize.Font_20;
        }
        if (Spacing(scroll.rect.Width, chromBtnQuest.rect.Width, scroll.numUIObject) is { } gap) scroll.IntervalSize = gap;
        else scroll.AutoLayout();
    }

    /// <summary>The gap between buttons; none where the present one serves.</summary>
    internal static int? Spacing(float width, float button, int count)
    {
        // With width 480 and button 100, fits is 4.8, so seen is 4 and part about 0.8. For a count
        // of 10 the gap is (480 - 4.5 * 100) / 3 = 10. With width 500, part is 0, seen drops to 3
        // + 1 = 4, and the gap is 50 / 3, cut to 16. With width 450, part is 0.5 and the result is
        // null, as half a button shows already.
        var fits = width / button;
        var (seen, part) = ((int)fits, fits - (int)fits);
        if (part < 0.4f) seen--;
        else if (part <= 0.6f && count >= seen) return null;
        // With one button or none in view there is no gap to divide by, so null is returned. The
        // extra half button is only reckoned in when the row holds more buttons than are seen.
        return seen <= 1 ? null : (int)((width - (count > seen ? seen + 0.5f : seen) * button) / (seen - 1));
    }
}
