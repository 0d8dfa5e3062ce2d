using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Turns marks that the server puts on any reply into messages that nobody can miss: a ban, maintenance, an update, news.
/// It outlives a restart, as a forced update must.
/// </summary>
public sealed partial class PopupMgr : IKept
{
    public const string BAN_USER = "banuser", MAINTENCE = "maintenance", NORMAL_UPDATE = "normalupdate", HARD_UPDATE = "hardupdate", MESSAGE = "1";
    public const int PRIORITY_1 = 1, PRIORITY_2 = 2;
    public const int UPDATE_STATE_IGNORE = 0, UPDATE_STATE_MAY = 1, UPDATE_STATE_FORCE = 2;

    private const string REQUEST_MESSAGE_ID = "requestMessageId";

    private readonly Queue<PopupInfor> popupStack = new();
    private readonly Dictionary<string, BaseTemplate> windowHash = new()
    {
        [BAN_USER] = new BanUser(), [MAINTENCE] = new Maintenance(), [HARD_UPDATE] = new HardUpdate(), [NORMAL_UPDATE] = new NormalUpdate(), [MESSAGE] = new PopupMessage(),
    };

    private PopupInfor? curWindowInfor;
    private bool m_bCanOpen = true, m_bMaintanceFlag, hasShowNormalUpdateMenu;
    private int localMessageID = loadMesId();

    public static PopupMgr Instance => Stage.Current.One<PopupMgr>();

    /// <summary>Whether nothing is sent any more, because the player is banned, or this version is too old.</summary>
    public bool isLockScreen { get; private set; }

    public void setMaintanceFlag(bool on) => m_bMaintanceFlag = on;
    public bool getMaintanceFlag() => m_bMaintanceFlag;

    /// <summary>Opens the next message when none is shown. Once a frame.</summary>
    public void update()
    {
        if (curWindowInfor == null && popupStack.TryDequeue(out var next)) openNow(next);
    }

    private void openNow(PopupInfor infor)
    {
        curWindowInfor = infor;
        openWindow(infor);
    }

    public void openWindow(PopupInfor infor)
    {
        if (m_bCanOpen && windowHash.TryGetValue(infor.type, out var window)) window.openWindow(infor);
    }

    /// <summary>A message that could not be shown now waits again, and lets others pass.</summary>
    internal void Postpone(PopupInfor infor)
    {
        curWindowInfor = null;
        popupStack.Enqueue(infor);
    }

    public void forceCloseCurWindow()
    {
        if (curWindowInfor is not { } shown) return;
        curWindowInfor = null;
        windowHash.GetValueOrDefault(shown.type)?.closeWindow();
    }

    /// <summary>The dialogs were emptied under it: what was shown comes again.</summary>
    public void ShowAgain()
    {
        if (curWindowInfor is { } shown) popupStack.Enqueue(shown);
        curWindowInfor = null;
        m_bCanOpen = true;
    }

    /// <summary>For a restart. What locks the game comes again in the next run, for nothing else tells why nothing goes on.</summary>
    public void clearCurPopInfor()
    {
        if (isLockScreen && curWindowInfor is { } locking) popupStack.Enqueue(locking);
        curWindowInfor = null;
        m_bCanOpen = true;
        hasShowNormalUpdateMenu = asksForMessage = false;       // the question, if one was under way, gets no answer any more
    }

    /// <summary>The ban or the maintenance may be over: the game begins anew, and asks.</summary>
    internal void TryAgain()
    {
        isLockScreen = m_bMaintanceFlag = false;
        curWindowInfor = null;
        GameMain.Instance.restartGame();
    }

    public static int loadMesId() => int.TryParse(Stage.Current.Services.Settings.Get(REQUEST_MESSAGE_ID, ""), CultureInfo.InvariantCulture, out var id) ? id : 0;
    public static void saveMesId(int id) => Stage.Current.Services.Settings.Set(REQUEST_MESSAGE_ID, id.ToString(CultureInfo.InvariantCulture));
}
