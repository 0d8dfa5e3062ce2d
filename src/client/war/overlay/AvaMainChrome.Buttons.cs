/*
 * Handles what the player can press on the overlay: the scrolling row of menu buttons, the search
 * by coordinates, the march lines and the warning of attacks. InitButtons prepares the fixed
 * controls once, whereas MakeButtons copies the row's buttons from a template and can run again
 * after Clear has emptied the row. The copies are kept in chromeButtons under their names, by
 * which badges and disabling find them. Update calls UpdateChromeButtons to keep the badges
 * current. Handlers either push a menu or move the map, and several check IsUIDisabled themselves.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

// Where the player goes from here.
public sealed partial class AvaMainChrome
{
    /// <summary>
    /// CountAgain is the least time between two counts of the rallies, and SmallHeight the height
    /// of a row button unless the resolution is large.
    /// </summary>
    private const float CountAgain = 0.5f, SmallHeight = 94;
    private const int MostAttacksShown = 99, MapSize = Constant.Map.AVA_MINIMAP_WIDTH;
    private const string Outpost = "Outpost", Coop = "Coop", Email = "Email", Stats = "Stats", Help = "Help";

    public ScrollView? buttonScrollView;
    public ChromeButtonObj? chromeButtonObjTemplate;
    public InputText? textInputX, textInputY;
    public Label? goBg, xLabel, yLabel;
    public Button? btnSearch, btnMyOutpost, btnMarchLine, btnHome;
    public Label? incomingAttackIcon, incomingAttackNum;
    public Button? incomingAttackBtn;

    /// <summary>
    /// Has to be emptied together with the scroll view, as Clear does: OnPush makes the buttons
    /// anew only if this is empty.
    /// </summary>
    private readonly Dictionary<string, ChromeButtonObj> chromeButtons = [];
    private NumberBox? x, y;
    private int lastEmailCount;
    /// <summary>
    /// 0 means that the rallies have not been counted yet.
    /// </summary>
    private double lastCoopUpdateTime;

    /// <summary>
    /// Counts as 0 while there are no statistics.
    /// </summary>
    private static int UnreadMails => Message.Instance.MessageStatistics?.UnreadAvaCount ?? 0;
    private static MapController? Map => GameMain.Instance.getMapController2();

    private void InitButtons()
    {
        foreach (var label in (Label?[])[goBg, xLabel, yLabel, topBg, bottomBg, incomingAttackIcon, incomingAttackNum]) label?.Init();
        xLabel?.txt = Datas.getArString("Common.X");
        yLabel?.txt = Datas.getArString("Common.Y");
        // The form needs both inputs, whereas each number box below needs only its own.
        if (textInputX != null && textInputY != null) FormFields.Init(btnSearch, textInputX, textInputY);
        if (textInputX != null) x = new(textInputX, MapSize);
        if (textInputY != null) y = new(textInputY, MapSize);
        // Pairs each button with its handler. The layout may lack a button, and its pair is then
        // skipped.
        foreach (var (button, click) in new (Button?, Action)[]
        {
            (btnSearch, OnSearchButton), (btnMyOutpost, OnMyOutpostButton), (btnMarchLine, OnMarchLineButton), (btnHome, OnHomeButton), (incomingAttackBtn, OnIncomingAttackBtn),
        })
        {
            button?.Init();
            button?.OnClick = click;
        }
        incomingAttackIcon?.useTile = true;
        incomingAttackIcon?.tile = TextureMgr.Instance.ElseIconSpt.GetTile("buff_attack");
        buttonScrollView?.Init();
        chromeButtonObjTemplate?.Init();
    }

    /// <summary>The pictures that only this overlay shows.</summary>
    internal static void PaintAhead()
    {
        // Needs no overlay to exist. Names without a picture are passed over, and the others are
        // asked for at the stage's present density.
        foreach (var name in (ReadOnlySpan<string>)["button_icon_outpost", "button_icon_co_op", "button_icon_stats", "button_icon_help", "icon_great_wonder",
            "icon_wonder", "emblem_plate", "map_go", "map_levels", "map_go_home", "queue_track", "button_task_list_down", "Flag_Shadow2"])
            TextureMgr.Instance.FindPicture(name)?.Ask(Stage.Current.Density);
    }

    private void MakeButtons()
    {
        AddChromeButton(Outpost, "button_icon_outpost", "AVA.Outpost_title", OnOutpostButton);
        AddChromeButton(Coop, "button_icon_co_op", "AVA.coop_title", OnCoopButton);
        AddChromeButton(Email, "button_icon_Mail", "MainChrome.MessagesTab_Title", OnEmailButton);
        AddChromeButton(Stats, "button_icon_stats", "AVA.stats_statstitle", OnStatsButton);
        AddChromeButton(Help, "button_icon_help", "Common.Help", OnHelpButton);
        // Mails that are unread already count as known, so they make no sound at the next update.
        lastEmailCount = UnreadMails;
    }

    /// <summary>
    /// Without a template or a scroll view nothing is added. GetChromeButton then returns null for
    /// the name, which its callers here allow for.
    /// </summary>
    private void AddChromeButton(string name, string icon, string text, Action click)
    {
        if (chromeButtonObjTemplate == null || buttonScrollView == null) return;
        // The template itself never enters the row. Each button is a copy with its own handler and
        // data.
        var button = Copies.Of(chromeButtonObjTemplate);
        button.Init();
        button.OnClick = click;
        button.setData(new Hashtable { ["icon"] = icon, ["txt"] = Datas.getArString(text), ["num"] = "0" });
        chromeButtons[name] = button;
        buttonScrollView.addUIObject(button);
        buttonScrollView.AutoLayout();
        buttonScrollView.MoveToTop();
    }

    public ChromeButtonObj? GetChromeButton(string name) => chromeButtons.GetValueOrDefault(name);

    /// <summary>
    /// Draw calls this once the layout has been reordered, because the sizes come from the scroll
    /// view's rectangle. At a large resolution a height of 120 gives buttons of 109, otherwise they
    /// are 94 high.
    /// </summary>
    private void ResizeMainChromeButtonScrollView()
    {
        if (buttonScrollView is not { } scroll || chromeButtons.Count == 0) return;
        var large = _Global.IsLargeResolution();
        foreach (var button in chromeButtons.Values)
            button.Resize(large ? scroll.rect.Height - 11 : SmallHeight, large ? FontSize.Font_40 : FontSize.Font_20, large ? FontSize.Font_32 : FontSize.Font_BEGIN);
        if (_Global.IsMiniResolution()) scroll.ResetActRect();
        else scroll.ActRect = scroll.rect;
        // The width of the first button stands for all of them, as they were just resized alike.
        // If Spacing finds no gap, the scroll view arranges them itself.
        if (MainChrom.Spacing(scroll.rect.Width, chromeButtons.Values.First().rect.Width, chromeButtons.Count) is { } gap) scroll.IntervalSize = gap;
        else scroll.AutoLayout();
    }

    /// <summary>The badges of mails and rallies.</summary>
    public void UpdateChromeButtons()
    {
        var mails = UnreadMails;
        GetChromeButton(Email)?.SetCnt(mails);
        // Only a rising number makes a sound: from 3 to 5 it plays, from 5 to 2 it does not. The
        // lower number is remembered as well, so 3 after 2 plays again.
        if (mails > lastEmailCount) SoundMgr.Instance.PlayEffect("new_message", TextureType.AUDIO);
        lastEmailCount = mails;
        var now = Stage.Current.Clock.Real;
        // After a count at 10.0 a call at 10.3 ends here, and one at 10.5 counts again. Whatever
        // has to happen at each update must stand above this line.
        if (now - lastCoopUpdateTime < CountAgain && lastCoopUpdateTime > 0) return;
        lastCoopUpdateTime = now;
        GetChromeButton(Coop)?.SetCnt(War.March.GetRallyAttackList().Count);
    }

    /// <summary>
    /// Stats, Help and the way home are not listed, so they stay usable when the battle is over.
    /// The warning of attacks is switched by SetIncomingAttackData instead.
    /// </summary>
    private void EnableControls(bool on)
    {
        foreach (var name in (string[])[Outpost, Coop, Email]) GetChromeButton(name)?.SetDisabled(!on);
        foreach (var part in (UIObject?[])[textInputX, textInputY, btnSearch, btnMyOutpost, btnMarchLine]) part?.SetDisabled(!on);
    }

    private void UpdateCoordinateBar()
    {
        // Without an outpost there is nothing to fill in, and the boxes keep what they hold.
        if (War.Seed.MyOutPostTileId == 0) return;
        x?.Value = War.Seed.MyOutPostTileX;
        y?.Value = War.Seed.MyOutPostTileY;
    }

    private void SetIncomingAttackData(int count)
    {
        // 120 attacks are shown as 99. With none, icon, number and button all disappear.
        incomingAttackNum?.txt = Text(Math.Min(count, MostAttacksShown));
        foreach (var part in (UIObject?[])[incomingAttackIcon, incomingAttackNum, incomingAttackBtn]) part?.SetVisible(count > 0);
        incomingAttackBtn?.SetDisabled(count < 1);
    }

    /// <summary>
    /// Also closes the map's tile information, which the menus pushed directly, such as chat and
    /// help, leave open.
    /// </summary>
    private static void Open(string menu, object? param = null)
    {
        MenuMgr.Instance.PushMenu(menu, param, "default_transition");
        Map?.dismissTileInfoPopUp();
    }

    public void OnOutpostButton() => Open("OutpostMenu");
    public void OnCoopButton() => Open("AvaCoopMenu");
    public void OnEmailButton() => Open("EmailMenu", new MailboxVisit(BackButton: MenuHead.BACK_BUTTON_MOTIF_OUTPOST));
    public void OnStatsButton() => Open("AvaStatsMenu");
    public void OnChatButton() => MenuMgr.Instance.PushMenu("AvaChatMenu", null);
    public void OnHomeButton() => GameMain.Instance.loadLevel(GameMain.CITY_SCENCE_LEVEL);

    public void OnHelpButton() => MenuMgr.Instance.PushMenu("InGameHelp", new InGameHelpSetting
    {
        type = "one_context", key = Datas.getArString("AVA.Chrome_warstarts"),
        name = Datas.getArString("AVA.chat_battlefieldtab"),
        menuHeadBtnType = MenuHead.BACK_BUTTON_MOTIF_OUTPOST,
    }, "trans_up");

    public void OnMyOutpostButton()
    {
        if (!IsUIDisabled && War.Seed.MyOutPostTileId != 0) Go(War.Seed.MyOutPostTileX, War.Seed.MyOutPostTileY);
    }

    public void OnSearchButton()
    {
        InputText.closeActiveInput();
        // A missing box counts as 1.
        if (!IsUIDisabled) Go(x?.Value ?? 1, y?.Value ?? 1);
    }

    private static void Go(int x, int y)
    {
        // The tile information belongs to the place that the map is about to leave.
        GameMain.Instance.hideTileInfoPopup2();
        GameMain.Instance.searchWorldMap2(x, y);
    }

    public void OnMarchLineButton()
    {
        // While the tip is open further clicks do nothing, so each switch of the lines has its own
        // tip.
        if (IsUIDisabled || MenuMgr.Instance.hasMenuByName("NormalTipsMenu")) return;
        // The text has to be chosen before the switch below: lines that are still shown here are
        // about to go off.
        MenuMgr.Instance.PushMenu("NormalTipsMenu", Datas.getArString(GameMain.Instance.GetIsShowAVAMarch() ? "AVA.MarchLineOff" : "AVA.MarchLineOn"), "trans_immediate");
        GameMain.Instance.toggleShowAVAMarchLineInfo();
    }

    public void OnIncomingAttackBtn()
    {
        if (!IsUIDisabled) MenuMgr.Instance.PushMenu("AvaIncomingAttackMenu", null, "trans_zoomComp");
    }
}
