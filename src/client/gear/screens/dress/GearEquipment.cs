/*
 * Sets up the dressing page and keeps its list, knight panel and tips in step with the chosen
 * knight. Init ties the parts together and registers the page with the gesture, network and gear
 * data managers; OnPopOver undoes this. An arrow or a slide starts the transition, OnFinish then
 * moves GearData to the neighbour, and OnCurrentKnightChanged brings panel, title, arrows and list
 * up to date. A new category or sort order first makes the frame flash, and OnFlashFinish then
 * rebuilds the list.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Dresses knights: pieces go from the store onto the knight and back, dragged or with a double click.</summary>
public sealed partial class GearEquipment : TabContentUIObject, GestureReceiver, ITouchable, IKnightListener
{
    public enum CantEquipCondition { KNIGHT_OUTSIDE, KNIGHT_LV_NOT_MET, CANNOT_MOUNT }

    private const float Faint = 0.2f, ShareSeconds = 1, TipSeconds = 5;

    public KnightPanel panel = null!;
    public Label photoFrame = null!, flowerLeftBottom = null!, flowerRightTop = null!, scrollBackground = null!;
    public Label? logoImg;
    public InfoTipsBar cannotEquipTips = null!;
    public GearInformationTip tip = null!;
    public ArcSelectControl arcSelectControl = null!;
    public ScrollList weaponsView = null!;
    public GearScrollViewItem gearItem = null!;
    public Button sequenceButton = null!, forwardButton = null!, backwardButton = null!, skillButton = null!;
    public Button? shareButton;
    public FlashLabel flash = null!, tipHelp = null!;

    private readonly GearArmSelect armSelect = new();
    private readonly GearArmSort armSort = new();
    private readonly GearArmTip gearTip = new();
    private readonly KnightTransition transition = new();
    private readonly OcupiedTouchable ocupied = new();
    /// <summary>
    /// Both are set when a tip opens, but HideTip clears only showItem; tipItem stays and may point
    /// to a cell that is no longer alive.
    /// </summary>
    private GearScrollViewItem? tipItem, showItem;
    private Action<GestureReceiver>? receiverActivated;
    private Action<ITouchable>? mActivated;
    /// <summary>
    /// Seconds since a share began. It starts above ShareSeconds, so the page doesn't open in the
    /// look of a share.
    /// </summary>
    private float timmer = 2;

    public static Knight? CurrentKnight => GearData.Instance.CurrentKnight;

    public override void Init()
    {
        base.Init();
        scrollBackground.setBackground("tool bar_bottom", TextureType.BACKGROUND);
        armSort.sequenceButton = sequenceButton;
        armSort.OnSortChanged = OnSortChanged;
        armSort.Init();
        // The sort button goes through IfNotTaught, so a click is dropped while IsDoingFte holds.
        sequenceButton.OnClick = () => IfNotTaught(armSort.OnSequenceClick);
        InitArrow(forwardButton, "gear_button_flip_right", "forwardButton", ForwardClick);
        InitArrow(backwardButton, "gear_button_flip_left", "backwardButton", BackwardClick);
        weaponsView.Init(gearItem);
        weaponsView.SetZOrder(1);
        (armSelect.arcSelectControl, armSelect.weaponsView, armSelect.OnSelect, armSelect.ShowRedRect) = (arcSelectControl, weaponsView, _ => Hilighten(), true);
        armSelect.Init();
        armSelect.SetArmType(0);
        panel.Init();
        gearTip.tip = tip;
        gearTip.Init();
        cannotEquipTips.Init();
        cannotEquipTips.SetVisible(false);
        InitLooks();
        transition.Init();
        transition.OnTransitionFinish = OnFinish;
        // This assignment takes the place of any handler set before, and OnPopOver sets it back to
        // null.
        GearNet.Instance.OnAfterKnightError = OnAfterKnightError;
        GearData.Instance.AddKnightListener(this);
        // Covers the page from its top down to the height of the list's background. A page 900
        // high with a background of 300 leaves the upper 600 for turning knights.
        ocupied.rect = new(0, 0, rect.Width, rect.Height - scrollBackground.rect.Height);
        ocupied.SetZOrder(1);
        // OnGesture looks for this exact name when it decides whether only the page is touched.
        ocupied.SetName("ocupied");
        // OnPopOver removes the same seven touchables; one added here must be added there too.
        foreach (var it in (ITouchable[])[arcSelectControl, this, weaponsView, ocupied, skillButton, forwardButton, backwardButton]) GestureManager.Instance.RegistTouchable(it);
        GestureManager.Instance.RegistReceiver(this);
        (isAnimated, mDragedItem, canItem) = (false, null, true);
    }

    /// <summary>
    /// Both pictures come from one stem: "gear_button_flip_left" gives
    /// "gear_button_flip_left_normal" and "gear_button_flip_left_down". The name must match the one
    /// OnGesture tests. The full alpha set here lasts until OnCurrentKnightChanged looks for a
    /// neighbour.
    /// </summary>
    private static void InitArrow(Button arrow, string picture, string name, Action click)
    {
        arrow.Init();
        arrow.setNorAndActBG(picture + "_normal", picture + "_down");
        arrow.SetZOrder(10);
        arrow.SetName(name);
        arrow.InitTouchable();
        (arrow.alphaEnable, arrow.alpha) = (true, 1);
        (arrow.OnClick, arrow.isStep) = (click, true);
    }

    /// <summary>
    /// The click is dropped while IsDoingFte holds; it isn't kept for later.
    /// </summary>
    private static void IfNotTaught(Action click)
    {
        if (!NewFteMgr.Instance.IsDoingFte) click();
    }

    private void InitLooks()
    {
        photoFrame.setBackground("double_deck", TextureType.DECORATION);
        flowerLeftBottom.setBackground("corner_pattern", TextureType.DECORATION);
        flowerRightTop.setBackground("corner_pattern", TextureType.DECORATION);
        // One corner picture serves both corners, turned half round for the opposite one.
        flowerRightTop.rotateAngle = 180;
        skillButton.Init();
        skillButton.SetZOrder(1000);
        // OnGesture matches this spelling, all in small letters.
        skillButton.SetName("skillbutton");
        skillButton.InitTouchable();
        skillButton.OnClick = () => IfNotTaught(OnSkillButtonClick);
        shareButton?.SetVisible(false);     // nobody takes pictures on a desktop
        flash.Init();
        flash.setBackground("kuang", TextureType.DECORATION);
        flash.mystyle.Border = new(8, 8, 8, 8);
        flash.rect = scrollBackground.rect;
        flash.SetVisible(false);
        // The list is rebuilt from this callback, so without it a new category or sort order would
        // flash but never show.
        flash.Screenplay!.OnFinish = OnFlashFinish;
        tipHelp.Init();
        tipHelp.txt = Datas.getArString("Gear.HelpEquip");
        (tipHelp.alpha, tipHelp.Accelerate) = (0, MathF.PI / 16);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        OnSelect();
    }

    /// <summary>
    /// Runs both when the page is pushed and when its tab is chosen. The sort function and Reset
    /// are set before UpdateCurrent, so that the list is built with them.
    /// </summary>
    public override void OnSelect()
    {
        tipHelp.Begin(0, 1, 1);
        armSelect.sortFunction = armSort.SortFunction;
        armSelect.Reset = true;
        armSelect.SetArmType(armSelect.CurrentType);
        armSelect.UpdateCurrent();
        // The same knight is passed as old and new: nothing has changed, but panel, title and
        // arrows have to be filled.
        OnCurrentKnightChanged(CurrentKnight, CurrentKnight);
        tip.CompareRequire = true;
        HideTip();
        (MenuMgr.Instance.getMenu("GearMenu") as GearMenu)?.InitGearEquipmentBackground();
    }

    /// <summary>
    /// Only the tip and the arm list are stopped. The registrations made in Init stay until
    /// OnPopOver.
    /// </summary>
    public override void OnInActive()
    {
        HideTip();
        armSelect.Stop();
    }

    /// <summary>
    /// With no knight the panel, title and list keep what they show, and only the arrows are
    /// renewed. Their alpha is a look and blocks nothing; Turn tests for the neighbour itself.
    /// </summary>
    public void OnCurrentKnightChanged(Knight? old, Knight? now)
    {
        if (now != null) panel.TheKnight = now;
        if (now != null) OnSetTitle?.Invoke(General.Instance.getKnightShowName(now.Name, GameMain.Instance.getCityOrderWithCityId(now.CityID)));
        forwardButton.alpha = GearData.Instance.NextKnight != null ? 1 : Faint;
        backwardButton.alpha = GearData.Instance.PreviousKnight != null ? 1 : Faint;
        if (now != null) armSelect.UpdateCurrent();
    }

    // The two arrows turn to the next knight, or to the one before.
    public void ForwardClick() => Turn(1);
    public void BackwardClick() => Turn(-1);

    /// <summary>
    /// Side is 1 for the next knight and -1 for the one before. Hurry comes first because Begin
    /// refuses while a transition is under way. Without a neighbour on that side, or with a piece
    /// in hand, the click does no more than that.
    /// </summary>
    private void Turn(int side)
    {
        transition.Hurry();
        if ((side < 0 ? GearData.Instance.PreviousKnight : GearData.Instance.NextKnight) == null || mDragedItem != null) return;
        Begin();
        transition.Finish(side);
    }

    public void Begin()
    {
        if (NewFteMgr.Instance.IsForbidMenuEvent || gearTip.IsShowTip() || mDragedItem != null || transition.IsTransiting) return;
        // The order is previous, current, next, and either neighbour may be null at the ends of
        // the row.
        transition.Begin(panel, [GearData.Instance.PreviousKnight, CurrentKnight, GearData.Instance.NextKnight]);
    }

    /// <summary>
    /// Only exactly 1 or -1 changes the knight. With any other value, such as 0, the panel is shown
    /// again with the same knight.
    /// </summary>
    private void OnFinish(float side)
    {
        panel.SetVisible(true);
        if (side == 1) GearData.Instance.ShiftNextKnight();
        else if (side == -1) GearData.Instance.ShiftPreviousKnight();
    }

    public void ShowTip(GearScrollViewItem cell)
    {
        // A cell without an arm has nothing to tell, so it gets no tip and isn't lit.
        if (NewFteMgr.Instance.IsDoingFte || cell.TheArm is not { } arm) return;
        gearTip.SetIsShowCompare(true);
        gearTip.ShowTip(arm);
        gearTip.SetOffsetY(0);
        tipItem = showItem = cell;
        cell.Hilighten();
    }

    /// <summary>Closes the tip of a piece. True when there was something to close.</summary>
    public bool HideTip()
    {
        // Closes one thing at a time, the tip of a piece before the notice. When both are open, a
        // second call is needed for the notice.
        if (gearTip.IsShowTip())
        {
            gearTip.CloseTip();
            // The cell may have gone since the tip was opened, so it is darkened only while it is
            // alive.
            if (tipItem is { Alive: true }) tipItem.Darken();
            showItem = null;
            return true;
        }
        if (!cannotEquipTips.IsShow()) return false;
        cannotEquipTips.Hide();
        return true;
    }

    public void ShowCantEquipTips(CantEquipCondition condition)
    {
        cannotEquipTips.SetTipBarStopTime(TipSeconds);
        cannotEquipTips.setInfoContent(Datas.getArString(condition == CantEquipCondition.KNIGHT_LV_NOT_MET ? "Gear.KnightsLvNotMet" : "Gear.KnightsOutside"));
        cannotEquipTips.Show();
    }

    public void Refresh() => armSelect.UpdateCurrent();

    /// <summary>The frame of the list flashes, and then shows another choice.</summary>
    public void Hilighten()
    {
        // As long as the flash is visible OnGesture turns gestures away, until OnFlashFinish hides
        // it.
        flash.SetVisible(true);
        flash.Begin(0.2f, 0.8f, 1);
    }

    /// <summary>
    /// Reset must be set before UpdateCurrent. The flash is hidden last, so gestures count again
    /// only when the list already shows the new choice.
    /// </summary>
    private void OnFlashFinish()
    {
        armSelect.Reset = true;
        armSelect.UpdateCurrent();
        flash.SetVisible(false);
    }

    private void OnSortChanged()
    {
        // The order is handed over at once, but this method leaves the rebuilding of the list to
        // the end of the flash.
        armSelect.sortFunction = armSort.SortFunction;
        Hilighten();
    }

    /// <summary>The store has new objects for the same pieces: what is under the pointer is none of them.</summary>
    private void OnAfterKnightError()
    {
        Forget();
        panel.DestroyItem();
        armSelect.UpdateCurrent();
    }

    /// <summary>For a moment nothing but the knight is seen, so that a picture can be taken.</summary>
    public void startShare() => timmer = 0;
    /// <summary>
    /// Any value from ShareSeconds up ends the share at once; otherwise Update ends it after a
    /// second.
    /// </summary>
    public void endShare() => timmer = 2;

    public void OnSkillButtonClick() => MenuMgr.Instance.PushMenu("SkillInformationMenu", 0, "trans_horiz");

    /// <summary>
    /// The managers outlive the page and would go on calling it if its registrations stayed. A
    /// piece still on its way has its landing run before DropDragged, so closing the page doesn't
    /// undo the move.
    /// </summary>
    public override void OnPopOver()
    {
        if (isAnimated) landing?.Invoke();      // what was let go is worn, seen or not
        DropDragged();
        foreach (var it in (ITouchable[])[arcSelectControl, this, weaponsView, ocupied, skillButton, forwardButton, backwardButton]) GestureManager.Instance.RemoveTouchable(it);
        GestureManager.Instance.RemoveReceiver(this);
        GearData.Instance.RemoveKnightListener(this);
        GearNet.Instance.OnAfterKnightError = null;
        armSelect.OnPopOver();
        armSort.OnPopOver();
        transition.OnPopOver();
        gearTip.OnPopOver();
        panel.DestroyItem();
        weaponsView.Clear();
    }
}
