using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What lies over the field of the alliance war: both sides' scores, the time, the own marches, and the ways to the war's screens.</summary>
public sealed partial class AvaMainChrome : WYXMenu, IOverlay
{
    /// <summary>The wheel that turns while the field is asked for its marches.</summary>
    public LoadingLabel? waitingLabel;
    public Label? topBg, bottomBg;
    public AvaMainChromeFrozenTipBar? frozenTipBar;
    public NormalTipsBar? endFrozenTipBar, marchLineTipBar;
    public AvaMainChromeProgressView? progressView;

    private const float NoticeSeconds = 3;
    /// <summary>From the window's lower edge to the chat's upper one, less the gap that is left there.</summary>
    private const int Foot = 162;

    private Grid? uiRoot;
    private UIElementMgr? elementMgr;
    /// <summary>Where the window's edge was when its places were told.</summary>
    private float edge;

    private static AvaManager War => GameMain.Ava;

    /// <summary>Outside of the battle and the time before it nothing can be ordered.</summary>
    public static bool IsUIDisabled => War.Event.CurStatus is not (AvaEvent.AvaStatus.Frozen or AvaEvent.AvaStatus.Combat);

    /// <summary>What the head and the foot cover, in the layout's units.</summary>
    public (float Head, float Foot) Covers => (goBg?.rect.Bottom ?? 0, bottomBg == null ? 0 : _Global.ScreenHeight - bottomBg.rect.Y);

    /// <summary>Where the player's marches begin, from the top.</summary>
    public float MarchesTop => progressView?.btnMarch?.rect.Y ?? _Global.ScreenHeight;

    public override void Init()
    {
        base.Init();
        InitBar();
        InitButtons();
        InitChat();
        progressView?.Init();
        progressView?.OnReorderLayout = ReorderLayout;
        uiRoot = TextureMgr.Instance.LoadUILayout("AvaMainChrome", new Dictionary<string, object> { [UIMenu.ThisMenu] = this })?.FindItem("AvaMainChrome") as Grid;
        progressView?.SetContainRef(uiRoot);
        Clear();
        MakeButtons();
        InitMarchStats();
        SetIncomingAttackData(War.March.IncomingAttackList.Count);
        foreach (var bar in (TipBar?[])[frozenTipBar, endFrozenTipBar, marchLineTipBar])
        {
            bar?.Init();
            bar?.SetVisible(false);
        }
        waitingLabel?.Init();
        waitingLabel?.rect = _Global.IsLargeResolution() ? new(192, 352, 256, 256) : new(256, 416, 128, 128);
        waitingLabel?.SetVisible(false);
    }

    private void Clear()
    {
        progressView?.Clear(true);
        chromeButtons.Clear();
        buttonScrollView?.clearUIObject();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        if (chromeButtons.Count == 0) MakeButtons();
        MenuMgr.Instance.mainChrom?.SetVisible(false);
        UpdateCoordinateBar();
        RememberChat();
        EnableControls(!IsUIDisabled);
        Game.Event.RegisterHandler((int)EventId.AvaStatus, OnAvaStatusChanged);
        Game.Event.RegisterHandler((int)EventId.AvaStatus, OnAvaStatusChangedStatic);
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        Game.Event.UnregisterHandler((int)EventId.AvaStatus, OnAvaStatusChanged);
        MenuMgr.Instance.mainChrom?.SetVisible(true);
        Clear();
        elementMgr = null;
    }

    /// <summary>Signs off from events here, too: a restart takes the menu away without closing it.</summary>
    protected override void OnDestroy()
    {
        if (Stage.Current.Has<Game>() is { Alive: true }) Game.Event.UnregisterHandler((int)EventId.AvaStatus, OnAvaStatusChanged);
        base.OnDestroy();
    }

    private void OnAvaStatusChanged(object? sender, GameEventArgs args)
    {
        if (args is AvaStatusEventArgs { Status: AvaEvent.AvaStatus.EndFrozen }) EnableControls(false);
    }

    /// <summary>Asks for no answer: back to the city there is a button.</summary>
    public override bool OnBackButton()
    {
        MenuMgr.Instance.PushQuitGameConfirmDailog();
        return true;
    }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        switch (type)
        {
            case Constant.Notice.AvaIncomingAttackListRefreshed: SetIncomingAttackData(War.March.IncomingAttackList.Count); break;
            case Constant.Notice.AvaGetSeedOK:
                UpdateCoordinateBar();
                InitMarchStats();
                break;
            case Constant.Notice.AvaMarchOK when body is AvaBaseMarch march: progressView?.AddMarch(march, true); break;
            case Constant.Notice.AvaGetMarchListOK: progressView?.ReloadMarchList(); break;
        }
    }

    public override void Update()
    {
        base.Update();
        waitingLabel?.Update();
        buttonScrollView?.Update();
        progressView?.Update();
        UpdateChromeButtons();
        UpdateChatMessages();
        UpdateTipBars();
    }

    private void UpdateTipBars()
    {
        var status = War.Event.CurStatus;
        if (status == AvaEvent.AvaStatus.Frozen && frozenTipBar is { visible: false } && War.Event.BattleStartTime > GameMain.unixtime)
        {
            frozenTipBar.SetUIData(War.Seed.MatchMakingResult);
            frozenTipBar.Show();
        }
        if (status == AvaEvent.AvaStatus.EndFrozen && endFrozenTipBar is { visible: false } && War.Event.EndFrozenEndTime > GameMain.unixtime)
        {
            endFrozenTipBar.SetTipBarStopTime(War.Event.EndFrozenEndTime - GameMain.unixtime);
            endFrozenTipBar.setInfoContent($"<color=white>{Datas.getArString("Event.AVA_mapclosetimedesc")}</color>");
            endFrozenTipBar.Show();
        }
        foreach (var bar in (ReadOnlySpan<TipBar?>)[frozenTipBar, endFrozenTipBar, marchLineTipBar])
            if (bar is { visible: true }) bar.Update();
    }

    /// <summary>Tells for a moment what the player has just touched.</summary>
    public void ShowMarchLineTipBar(string text)
    {
        marchLineTipBar?.SetTipBarStopTime(NoticeSeconds);
        marchLineTipBar?.setInfoContent(text);
        marchLineTipBar?.Show();
    }

    public override void Draw()
    {
        if (!visible || disabled && !IsPaint() || uiRoot == null) return;
        if (elementMgr == null)
        {
            elementMgr = new();
            elementMgr.CatchElement(uiRoot);
            ReorderLayout();
            ResizeMainChromeButtonScrollView();
            progressView?.SetFixedRect();
            progressView?.ReloadMarchList();
        }
        if (IsPaint()) UpdateMarchRemainingTime();      // time goes on below a pop-up, too
        if (edge != WindowEdge.Away) ReorderLayout();
        using (Gui.Current.Beside()) elementMgr.Draw();
        frozenTipBar?.Draw();
        endFrozenTipBar?.Draw();
        marchLineTipBar?.Draw();
        waitingLabel?.Draw();
    }

    private void ReorderLayout()
    {
        if (uiRoot == null) return;
        edge = WindowEdge.Away;
        WindowEdge.Lower(uiRoot.FindItem("Marches") as Grid, progressView?.progressList?.rect.Width ?? 0, Foot);
        UIElementMgr.Reorder(uiRoot);
        GameMain.Instance.setViewPort();
        UIElementMgr.Measured(ShowNames);
        // The war's chat cuts its lines with the city's, which has to know the room that they have here.
        if (chatText1 != null && MenuMgr.Instance.getAvaChatMenu() is { } chat)
            (chat.MainChromChatTextWidth, chat.MainChromChatTextGUIStyle) = (chatText1.rect.Width, chatText1.mystyle);
    }

    /// <summary>Whether a touch (y upwards) belongs to the overlay.</summary>
    public bool isHitUI(Vector2 pos) => visible && elementMgr?.IsHitUI(pos) == true;
}
