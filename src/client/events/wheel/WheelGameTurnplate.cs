/*
 * Holds the life of the screen and the step that drives it. OnPush calls Show, which clears the
 * last wheel's state and asks the server; priv_onRecvWheelGameInfo then fills in the data and
 * picks the first step from isCanStart. From then on Update runs whatever m_pfnUpdate holds, and
 * each step sets its successor. The step also serves as the state: priv_checkForClickWheel means
 * rest, and only then may ShowNow and OnSecond renew the buttons or change the wheel. Once
 * OnPopOver has set m_menuHead to null, late replies leave the screen alone.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The wheel of fortune: eight prizes, one of them a key. Five keys open the box with the grand prize. A roll is paid first, then the
/// wheel is turned, by hand or by itself, until the server has told what it brings.
/// </summary>
public sealed partial class WheelGameTurnplate : WYXMenu
{
    public const string Name = "WheelGameTurnplate";
    private const string Zoom = "trans_zoomComp";
    /// <summary>
    /// Used for the count of missing keys as long as no lock states are known.
    /// </summary>
    private const int NoLocks = 5;

    /// <summary>
    /// The pattern for m_menuHead: OnPush copies it, OnPopOver destroys the copy.
    /// </summary>
    public MenuHead clone_menuHead = null!;
    public Label timeLeftToSpin = null!, topPointer = null!, tabTheChest = null!, lbLessKeys = null!,
        youOwnTokens = null!, lbWheelPanel = null!, m_keyArea = null!, m_spinTxt = null!, m_costTxt = null!, girl = null!;
    public Label m_haveKeyCount = null!, m_buyOneCostGems = null!, m_buyNineCostGems = null!;
    public Button oneBtn = null!, nineBtn = null!, btnSpin = null!, infoBtn = null!, toggleButton = null!;
    public SimpleLabel leftLionEyes = new(), rightLionEyes = new();

    /// <summary>
    /// Keys of nine rolls that still wait for their lock. Filled when the prize menu calls back,
    /// and emptied one at a time by priv_resetStage.
    /// </summary>
    private readonly Queue<WheelGamePrize> wheelGameNineKeys = new();
    /// <summary>
    /// Null once the screen has been popped; callbacks that may come late test it before they touch
    /// the screen.
    /// </summary>
    private MenuHead? m_menuHead;
    /// <summary>
    /// Replaced as a whole by Show, so a purchase keeps the object it began with in a local
    /// variable.
    /// </summary>
    private WheelGameData m_wheelGameData = new();
    private bool m_IsGems, m_IsTokens, m_cumulative, m_ranking, isLoaded;
    private int m_TokenId;
    /// <summary>What the wheel does now, once a frame.</summary>
    private Action? m_pfnUpdate;

    /// <summary>Takes the colour of the event that the overlay knows of.</summary>
    public static void SetBackgroundColor(Color value) => WheelSettings.Instance.Background = value with { A = 1 };

    private static bool Skips => WheelSettings.Instance.SkipsAnimation;
    private static long TimeLeft => MenuMgr.Instance.mainChrom?.WheelGameLeftTotalSecond ?? 0;
    /// <summary>The wheel that turns now: another one may have come while the player looks.</summary>
    private static int Present => MenuMgr.Instance.mainChrom?.btnWheelGame?.clickParam is int wheel ? wheel : 0;
    /// <summary>
    /// A lock at 0 is empty: [1,0,1,0,0] gives 3 missing keys, and an empty array gives 5.
    /// </summary>
    private int MissingKeys => m_wheelGameData.keySlot is { Length: > 0 } locks ? locks.Count(lockState => lockState == 0) : NoLocks;
    private long Tokens => MyItems.Instance.countForItem(m_TokenId);

    public override void Init()
    {
        base.Init();
        // priv_updateButtonState puts true into clickParam when gems pay; anything else, null too,
        // counts as tokens.
        btnSpin.OnClickWithParam = gems => priv_tryStartRoll(gems is true);
        oneBtn.OnClickWithParam = gems => priv_oneRewardGameStart(gems is true);
        // Needs no parameter: the method itself works out how tokens and gems share the price.
        nineBtn.OnClick = priv_nineRewardGameStart;
        infoBtn.OnClick = () => MenuMgr.Instance.PushMenu("WheelGameMenu", new WheelPages(m_wheelGameData.wheelGameId, m_cumulative, m_ranking));
        toggleButton.OnClick = () =>
        {
            WheelSettings.Instance.SkipsAnimation = !Skips;
            ShowSkip();
        };
        m_spinTxt.txt = Datas.getArString("WheelGame.ButtonSpin");
        infoBtn.txt = Datas.getArString("Campaign.ReportSubTitle");
        (m_costTxt.useTile, m_costTxt.tile) = (false, TextureMgr.Instance.IconSpt.GetTile(null));
        ShowSkip();
    }

    private void ShowSkip()
    {
        toggleButton.txt = Datas.getArString("Common.Skip");
        if (Skips) toggleButton.changeToBlue();
        else toggleButton.changeToGreen();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        frameTop?.rect = frameTop.rect with { X = 0, Y = 69 };
        m_menuHead ??= Copies.Of(clone_menuHead);
        m_menuHead.Init();
        m_menuHead.SetVisible(true);
        m_menuHead.setTitle(Datas.getArString("WheelGame.PageTitle"));
        m_menuHead.btn_back?.OnClick = close;
        Show(_Global.INT32(param));
    }

    /// <summary>
    /// Starts afresh with a wheel: when the screen opens, when a paid roll's answer was lost, and
    /// when another wheel has taken over.
    /// </summary>
    private void Show(int wheel)
    {
        wheelGameNineKeys.Clear();
        (wheelGameNineDatas, m_wheelGamePrize, m_moveKey, m_pfnUpdate, isOneRoll, m_IsSpin, isLoaded) = (null, null, null, null, false, false, false);
        m_wheelGameData = new() { wheelGameId = wheel };
        m_doorDistance = 0;
        InitWheel();
        priv_loadCtrl();
        ShowLabels();
        // The buttons stay locked until the reply is read and priv_updateButtonState frees them.
        SetBusy(true);
        m_menuHead?.wheelGameRollEnd();     // nothing keeps him here before anything is paid
        VeskNet.WheelGamesGetDetailInfo(m_wheelGameData.wheelGameId, reply => MystryChest.Instance.AddLoadMystryChestCallback(() =>
        {
            // Only the first reply after Show counts; a second one would set the step anew in the
            // middle of a roll.
            if (m_menuHead != null && !isLoaded) priv_onRecvWheelGameInfo(reply);
        }));
    }

    internal void priv_onRecvWheelGameInfo(HashObject reply)
    {
        isLoaded = true;
        // The five settings are taken together or not at all; if one is missing, the earlier
        // values stay.
        if (Array.TrueForAll(["usegems", "usetokens", "tokensItem", "cumulative", "ranking"], reply.Contains))
        {
            (m_IsGems, m_IsTokens, m_TokenId) = (_Global.INT32(reply["usegems"]) == 1, _Global.INT32(reply["usetokens"]) == 1, _Global.INT32(reply["tokensItem"]));
            (m_cumulative, m_ranking) = (_Global.INT32(reply["cumulative"]) == 1, _Global.INT32(reply["ranking"]) == 1);
        }
        m_wheelGameData.Read(reply);
        var isWhole = priv_loadPanelItem();
        priv_loadCtrl();
        ShowLabels();
        // Show has left m_pfnUpdate null and the buttons locked, so an incomplete wheel can't be
        // played; the message only leads out.
        if (!isWhole)
        {
            var leave = () => MenuMgr.Instance.PopMenu(menuName);
            ErrorMgr.Instance.PushError("", Datas.getArString("Wheel.FailToGetChest"), true, Datas.getArString("Common.OK_Button"), leave, leave);
            return;
        }
        switch (m_wheelGameData.isCanStart)
        {
            case 1:         // paid before, and not played: he turns the wheel
                // Makes priv_turnRound ask for the prize, once the wheel is thrown hard enough.
                isOneRoll = true;
                priv_updateButtonState();
                // Must follow priv_updateButtonState, which sets the prices but also unlocks the
                // buttons.
                SetBusy(true);
                AwaitHand();
                break;
            // Nine rolls are paid: their prizes are asked for at once, and the wheel starts by
            // itself after delayTurnTime. The request clears isOneRoll, so the turning wheel
            // doesn't ask again.
            case 2:
                priv_updateButtonState();
                SetBusy(true);
                priv_wheelGameReward(WheelRules.Batch);
                priv_readyOneTurnRoundValid();
                break;
            default:
                // Once the time is up this locks the buttons again, but the prizes can still be
                // pressed and read about.
                priv_updateButtonState();
                m_pfnUpdate = priv_checkForClickWheel;
                break;
        }
    }

    /// <summary>Keys, tokens and the time that is left.</summary>
    private void ShowLabels()
    {
        m_haveKeyCount.txt = "x " + _Global.NumFormat(wheelGameNineKeys.Count);
        m_haveKeyCount.SetVisible(wheelGameNineKeys.Count > 0);
        lbLessKeys.txt = Datas.GetFormattedString("WheelGame.LabelCollectKeys", $"<color=#FFFFFF>{MissingKeys}</color>");
        youOwnTokens.SetVisible(Tokens > 0);
        youOwnTokens.txt = Datas.GetFormattedString("WheelGame.LabelTokenAmount", _Global.NumFormat(Tokens));
    }

    /// <summary>Seconds until that wheel goes; 0 when it has gone, also when another one turns by now.</summary>
    internal static long TimeLeftOf(int wheel) => Present == wheel ? TimeLeft : 0;

    /// <summary>The time left of a wheel, red on its last day.</summary>
    internal static string TimeLine(int wheel)
    {
        var left = TimeLeftOf(wheel);
        // Also the answer for a wheel that is no longer the present one, since its time counts as
        // 0.
        if (left < 1) return Datas.getArString("Event.End_Title");
        var time = _Global.timeFormatStr(left);
        return $"{Datas.getArString("WheelGame.LabelTimeLeft")} {(left < Day ? $"<color=#ff8a70>{time}</color>" : time)}";
    }

    public override void Update()
    {
        m_menuHead?.Update();
        // A step that sets another one is followed by it in the next frame, not in this one.
        m_pfnUpdate?.Invoke();
    }

    protected override object?[] Now => [Tokens];

    protected override void ShowNow()
    {
        ShowLabels();
        // Delegates compare by target and method, so this finds the resting step. During a roll
        // priv_updateButtonState would unlock the buttons, and a second roll could be paid.
        if (m_pfnUpdate == priv_checkForClickWheel && !OnBackButton()) priv_updateButtonState();
    }

    protected override void OnSecond()
    {
        timeLeftToSpin.txt = TimeLine(m_wheelGameData.wheelGameId);
        // Show would throw away a paid roll or a key in flight, so a change of wheel waits for
        // rest.
        if (disabled || !isLoaded || m_pfnUpdate != priv_checkForClickWheel || OnBackButton()) return;
        // Locks the buttons when time has run out; with time left, a different present wheel is
        // loaded instead.
        if (TimeLeft < 1) priv_updateButtonState();
        else if (Present is > 0 and var next && next != m_wheelGameData.wheelGameId) Show(next);
    }

    /// <summary>Locks the back key between payment and prize.</summary>
    public override bool OnBackButton() => m_menuHead?.btn_back is { disabled: true };

    public override void OnPopOver()
    {
        Cancel();
        m_pfnUpdate = null;
        TryDestroy(m_menuHead);
        // Replies still on their way put prizes into the bag, but see this null and open no prize
        // menu.
        m_menuHead = null;
        base.OnPopOver();
    }
}
