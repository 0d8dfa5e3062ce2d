/*
 * Shows one rally with a countdown and a scrolling row for each member. SetUIData and RefreshUI
 * both go through Show, which keeps the record, rebuilds the rows and calls OnSecond for the parts
 * that depend on time. HandleNotification carries news into the kept record or asks for a newer
 * one. Buttons read the record when pressed, so they act on the latest. Placed and GoTo also serve
 * the member rows.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A rally: its target, its time, and all who are in it. Others can join while it waits and has room.</summary>
public sealed class AvaRallyAttackDetail : UIObject
{
    public Button btnBack = null!, btnTarget = null!;
    public SimpleButton btnJoin = null!;
    public Label lbFrame = null!, lbCount = null!, lbLeaveTime = null!, lbTime = null!, lbSeparator = null!;
    public ProgressBar progressBar = null!;
    public ScrollView scrollView = null!;
    public AvaRallyAttackListItem listItem = null!;

    [Live] public Action? OnGoBack { get; set; }

    private AvaRallyDetailInfo? cachedData;

    public override void Init()
    {
        base.Init();
        btnBack.setNorAndActBG("button_back2_normal", "button_back2_down");
        btnBack.OnClick = () => OnGoBack?.Invoke();
        btnTarget.OnClick = () => GoTo(cachedData?.TargetCoordX ?? 0, cachedData?.TargetCoordY ?? 0);
        (btnJoin.txt, btnJoin.OnClick) = (Datas.getArString("Common.HeroJoinButton"), OnJoinButton);
        lbFrame.setBackground("square_black", TextureType.DECORATION);
        lbLeaveTime.txt = Datas.getArString("AVA.coop_ralllyinfo_marchsetouttime");
        progressBar.setBackground("progress_bar_bottom", TextureType.DECORATION);
        progressBar.thumb.setBackground("payment_Progressbar_Orange", TextureType.DECORATION);
        // The bar runs from 0 to 1, so OnSecond gives it fractions.
        progressBar.Init(null, 0, 1);
        lbSeparator.setBackground("between line", TextureType.DECORATION);
        scrollView.Init();
    }

    /// <summary>Shows an <see cref="AvaRallyDetailInfo"/> from its first member on.</summary>
    public override void SetUIData(object? data)
    {
        if (data is not AvaRallyDetailInfo rally) return;
        Show(rally);
        scrollView.MoveToTop();
    }

    /// <summary>What the alliance's rallies tell now, wherever the list is scrolled to.</summary>
    public void RefreshUI()
    {
        // Unlike SetUIData this doesn't scroll to the top, so a refresh leaves the reader's place
        // alone.
        if (GameMain.Ava.RallyShare.CurrentDetail is { } rally) Show(rally);
    }

    private void Show(AvaRallyDetailInfo rally)
    {
        cachedData = rally;
        btnTarget.txt = Placed(Datas.GetFormattedString("AVA.coop_ralllyinfo_rallyattackbufftitlecoodinate", rally.TargetTileTypeName), rally.TargetCoordX, rally.TargetCoordY);
        lbCount.txt = $"{Datas.getArString("AVA.coop_ralllyinfo_marchslots")} ({_Global.GetString(rally.CurMarchSlotCnt)}/{_Global.GetString(rally.MaxMarchSlotCnt)})";
        // The leader never sees the join button. For others OnSecond decides whether it can be
        // pressed.
        btnJoin.SetVisible(!rally.IsStartedByMe);
        // Old rows go first, otherwise each refresh would add the members once more.
        scrollView.clearUIObject();
        foreach (var member in rally.Players)
        {
            var row = Copies.Of(listItem);
            row.Init();
            row.SetRowData(member);
            scrollView.addUIObject(row);
        }
        scrollView.AutoLayout();
        // Fills in the countdown and the button at once, instead of leaving old values until the
        // next second.
        OnSecond();
    }

    /// <summary>A text with the place behind it, in the colour of what leads there.</summary>
    internal static string Placed(string text, int x, int y) =>
        $"{text} <color={_Global.FontColorEnumToString(FontColor.Blue)}>({_Global.GetString(x)},{_Global.GetString(y)})</color>";

    /// <summary>Back to the field, with that tile marked in its middle.</summary>
    internal static void GoTo(int x, int y)
    {
        // Closes the menus above the field's main one, but only if that one is open at all.
        if (MenuMgr.Instance.hasMenuByName("AvaMainChrome")) MenuMgr.Instance.pop2Menu("AvaMainChrome");
        GameMain.Instance.setSearchedTileToHighlight2(x, y);
        GameMain.Instance.gotoMap2(x, y);
    }

    private void OnJoinButton()
    {
        if (cachedData is not { } rally || !GameMain.Ava.Event.CheckCombat()) return;
        // The march goes to the leader's place, not to the target, and the rally's id ties it to
        // this rally.
        GameMain.Instance.SetMarchData(new((rally.StarterCoordX, rally.StarterCoordY), Constant.AvaMarchType.RALLYREINFORCE)
        {
            IsAtWar = true, RallyAttackId = rally.Id,
        });
    }

    public void HandleNotification(string? type, object? body)
    {
        switch (type)
        {
            case Constant.Notice.AvaUseSpeedUpItemOk when body is AvaSpeedUp.AvaSpeedUpData { type: Constant.AvaSpeedUpType.AvaMarchSpeedUp } march:
                // Only the member's record is changed. The row holds the same object and notices
                // the new arrival time when it is next drawn. If no member has that march, nothing
                // happens.
                cachedData?.Players.Find(member => member.MarchId == march.id)?.ArrivalTime = march.endTime;
                break;
            // Asks for the rally's details again; the screen is redone only when the notice below
            // comes in.
            case Constant.Notice.AvaGetMarchListOK when cachedData != null: GameMain.Ava.RallyShare.RefreshRallyDetailInfo(cachedData.Id); break;
            case Constant.Notice.AvaCoopRallyDetailRefreshed: RefreshUI(); break;
        }
    }

    protected override void OnSecond()
    {
        if (cachedData is not { } rally) return;
        // Joining needs a rally that hasn't left, no support sent by the player so far, and a free
        // slot: 3 of 5 allows it, 5 of 5 doesn't.
        btnJoin.EnableBlueButton(!rally.HasLeft && !rally.IsSupportedByMe && rally.CurMarchSlotCnt < rally.MaxMarchSlotCnt);
        var left = rally.LeavingTime - GameMain.unixtime;
        var waits = left >= 0;
        // Once the leaving time has passed, the count runs to the battle instead and stops at 0.
        // The second of leaving itself still counts as waiting.
        if (!waits) left = Math.Max(0, rally.BattleTime - GameMain.unixtime);
        var whole = waits ? rally.WaitingDuration : rally.OrigMarchDuration;
        lbLeaveTime.txt = Datas.getArString(waits ? "AVA.coop_ralllyinfo_marchsetouttime" : "AVA.Coop_MarchArriveIn");
        // The bar shows the share of time gone by: 60 of 240 seconds left gives 1 - 60 / 240 =
        // 0.75. The cast keeps the division from being cut to whole numbers, and a duration of 0
        // shows a full bar instead of dividing by it.
        progressBar.SetCurValue(whole == 0 ? 1 : 1 - (float)left / whole);
        lbTime.txt = _Global.timeFormatStr(left);
    }

    public override void Update()
    {
        base.Update();
        scrollView.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        KeepUp();
        Gui.Current.BeginGroup(rect);
        lbFrame.Draw();
        btnBack.Draw();
        btnTarget.Draw();
        lbCount.Draw();
        btnJoin.Draw();
        lbLeaveTime.Draw();
        progressBar.Draw();
        lbTime.Draw();
        lbSeparator.Draw();
        scrollView.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scrollView.clearUIObject();
    }
}
