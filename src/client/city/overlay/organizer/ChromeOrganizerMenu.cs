/*
 * Lists the features that share one button on the main overlay. Each possible entry pairs a
 * condition with a function that makes its row data; OnPush sets up these pairs, and priv_initData
 * makes rows of those whose condition holds. RecheckItems compares the conditions with what was
 * last listed, then either rebuilds the list or lets the rows refresh themselves. The switches
 * behind the static properties belong to the current stage, not to a menu, so they can be set
 * while no organizer is open.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Gathers what has no button of its own on the main overlay. An entry is listed while its time lasts.</summary>
public sealed class ChromeOrganizerMenu : PopMenu
{
    public SimpleLabel? m_topSplice;
    public ScrollList? m_slItems;
    public ChromeOrganizerListItem? m_ltItemTemplate;

    /// <summary>
    /// The possible entries, listed or not; rows holds the data of those that are listed now.
    /// </summary>
    private readonly List<InvokeData> m_invokeDatas = [];
    private readonly List<ChromeOrganizerListItem.Data> rows = [];

    /// <summary>Whether the museum has events, and with them an entry.</summary>
    public static bool IsShowRoundTowerButton { get => Shared.RoundTower; set => Shared.RoundTower = value; }
    public static bool ShowUniversalOffer { get => Shared.UniversalOffer; set => Shared.UniversalOffer = value; }

    private static Switches Shared => Stage.Current.One<Switches>();

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("IconOrganize.PageTitle");
        // Without a template there is nothing to make rows from, so the list is left
        // uninitialised.
        if (m_ltItemTemplate == null) return;
        m_ltItemTemplate.Init();
        m_slItems?.Init(m_ltItemTemplate);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Opening the menu is what ends the call for attention: ShouldAnimate stays false for this
        // controller from here on.
        StatePopupEntranceController.Instance?.UIOpen();
        m_topSplice?.setBackground("between line", TextureType.DECORATION);
        // The menu can be pushed repeatedly, and without this each push would add the same entries
        // again.
        m_invokeDatas.Clear();
        // The order here is the order of the rows. The daily quests have no condition, so the list
        // is not empty.
        m_invokeDatas.AddRange([new(static () => true, DailyQuests), new(static () => IsShowRoundTowerButton, RoundTower), new(IsBlueLight, BlueLight)]);
        priv_initData();
    }

    private void priv_initData()
    {
        rows.Clear();
        // The single = below is meant: it keeps the answer for RecheckItems and tests it at once.
        // Data is made only for entries that are shown, so textures of the others are not loaded
        // here.
        foreach (var entry in m_invokeDatas)
            if (entry.isAlreadyShow = entry.isNeedShow()) rows.Add(entry.initItem());
        m_slItems?.SetData(rows);
    }

    /// <summary>Lists the entries anew when one has come or gone; else their rows look at their data again.</summary>
    public void RecheckItems()
    {
        // If the round tower was listed and its switch is now off, the answers differ and the list
        // is rebuilt. If only a quest reward was claimed, they agree, and the quest row just
        // updates its dot.
        if (m_invokeDatas.Exists(entry => entry.isNeedShow() != entry.isAlreadyShow))
        {
            m_slItems?.Clear();
            priv_initData();
        }
        else m_slItems?.UpdateData();
    }

    // The overlay below hears of everything by itself.
    public override void handleNotification(string? type, object? body)
    {
        // The news is about quests, but RecheckItems asks all conditions, so a change in another
        // entry is caught here too.
        if (type is "DailyQuestDataUpdated" or "DailyQuestProgressIncreased" or "DailyQuestRewardClaimed") RecheckItems();
    }

    /// <summary>Keeps the overlay below running, too.</summary>
    public override void Update()
    {
        m_slItems?.Update();
        MenuMgr.Instance.GetMainChromeMenu()?.Update();
    }

    public override void DrawItem()
    {
        m_topSplice?.Draw();
        m_slItems?.Draw();
    }

    /// <summary>
    /// Lets go of the picture and the rows; OnPush sets both again.
    /// </summary>
    public override void OnPopOver()
    {
        m_topSplice?.mystyle.Normal.Background = null;
        title?.txt = "";
        m_slItems?.Clear();
        base.OnPopOver();
    }

    /// <summary>
    /// Whether a reward can be claimed is asked when the row is made and again at each refresh, so
    /// the dot can go without the list being rebuilt.
    /// </summary>
    private static ChromeOrganizerListItem.Data DailyQuests() => new()
    {
        iconText = TextureMgr.Instance.LoadTexture("DailyQuestEntrance", TextureType.BUTTON),
        title = Datas.getArString("DailyQuest.TabName"),
        desc = Datas.getArString("IconOrganize.DailyQuest_Desc"),
        isNeedShowDot = DailyQuestManager.Instance.CanClaimAny,
        updateCallback = static row => row.DotVisible = DailyQuestManager.Instance.CanClaimAny,
        clickButtonPosition = static () => MenuAccessor.OpenMissionMenu("daily"),
    };

    /// <summary>
    /// Has no update callback, dot or end time, so a refresh leaves this row as it is.
    /// </summary>
    private static ChromeOrganizerListItem.Data RoundTower() => new()
    {
        iconText = TextureMgr.Instance.LoadTexture("RoundTower_icon", TextureType.ICON),
        title = Datas.getArString("IconOrganize.RoundTower_Title"),
        desc = Datas.getArString("IconOrganize.RoundTower_Desc"),
        clickButtonPosition = MenuAccessor.OpenEventDialog,
    };

    /// <summary>
    /// Both must hold: a player whose status is not HasPaid does not get the entry, even if the
    /// data asks for the icon.
    /// </summary>
    private static bool IsBlueLight() =>
        PaymentOfferManager.Instance.PayingStatus == PaymentOfferManager.PayingStatusType.HasPaid && Payment.Instance.blueLightData.showIcon;

    private static ChromeOrganizerListItem.Data BlueLight() => new()
    {
        iconText = TextureMgr.Instance.LoadTexture("gems_progress_bar_icon", TextureType.DECORATION),
        title = Datas.getArString("IconOrganize.BlueLight_Title"),
        desc = Datas.getArString("IconOrganize.BlueLight_Desc"),
        clickButtonPosition = static () =>
        {
            Payment.Instance.blueLightData.hide_flag = true;
            Payment.Instance.blueLightData.openWithMainChrome();
            MenuMgr.Instance.PushMenu("BlueLight", null, "trans_zoomComp");
        },
    };

    /// <summary>An entry that may be listed.</summary>
    private sealed class InvokeData(Func<bool> isNeedShow, Func<ChromeOrganizerListItem.Data> initItem)
    {
        /// <summary>
        /// Asked at each build and each recheck, so it should be quick and change nothing.
        /// </summary>
        public readonly Func<bool> isNeedShow = isNeedShow;
        public readonly Func<ChromeOrganizerListItem.Data> initItem = initItem;
        public bool isAlreadyShow;
    }

    private sealed class Switches
    {
        /// <summary>
        /// Both start as false, so the round tower is not listed until its switch is set.
        /// </summary>
        public bool RoundTower, UniversalOffer;
    }
}
