/*
 * Sets up the page that feeds stored pieces to the one on the disc, and runs its frames. Init
 * wires the panel, list, sorting, tips and the two answers of GearNet, which OnPopOver takes off
 * again. A new choice or order goes through Renew: the frame flashes first, and its OnFinish fills
 * the list. Show puts another piece on the disc. OnInActive drops what is carried and ends the
 * ring's run, so the page can be left at any moment.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Feeds pieces of the store to the one on the disc. It learns from them, and places for its skills open.</summary>
public sealed partial class GearArmLevelUpgrade : ForgeTab
{
    private const float Dim = 0.5f, Bright = 0.8f, MessageSeconds = 1;
    /// <summary>
    /// A bright green for text that tells of a gain, shared by the lights and the rising labels.
    /// </summary>
    private static readonly Color gain = new(0.05490196f, 0.8901961f, 0.0627451f);

    public ArmPanel armPanel = null!;
    public ArcSelectControl arcSelectControl = null!;
    public ScrollList weaponsView = null!;
    /// <summary>What the rows of the list are copied from.</summary>
    public GearScrollViewItem gearItem = null!;
    public Button sequenceButton = null!, skillButton = null!;
    public GearInformationTip tip = null!;
    public InfoTipsBar singleTip = null!;
    public Label scrollBackground = null!;
    /// <summary>The template of the lights on disc and places; the frame around the list; the light on the medal.</summary>
    public FlashLabel flash = null!, flashhilight = null!, bonus = null!;
    public FlashLabel tipHelp = null!;
    public Label tipHelp2 = null!;
    public FloatingLabel floating = null!, floatingSmall = null!;

    private readonly GearArmSelect armSelect = new();
    private readonly GearArmSort armSort = new();
    private readonly GearArmTip gearTip = new();
    /// <summary>
    /// Has no content of its own; it marks the area above the list, where a slide goes to Slide
    /// instead of moving the list.
    /// </summary>
    private readonly OcupiedTouchable upper = new();

    public GearArmSelect ArmSelect => armSelect;

    protected override UIObject? Leaf => armPanel.centerArm;
    /// <summary>
    /// A piece in flight still counts as carried, so the page doesn't turn before it has landed.
    /// </summary>
    protected override bool MayTurn => carried == null && !IsLearning;

    /// <summary>
    /// One press does one thing: the first part that answers true ends the chain, and the base
    /// hears of the key only when no tip was open.
    /// </summary>
    public override bool OnBackButton() => gearTip.TakesBackKey() || HideTips() || base.OnBackButton();

    public override void Init()
    {
        base.Init();
        // Handed over before gearTip.Init.
        gearTip.tip = tip;
        gearTip.Init();
        tip.CompareRequire = false;
        singleTip.Init();
        singleTip.StopTime = MessageSeconds;
        armPanel.Init();
        armPanel.tip.OnPressed = () => HideTips();
        foreach (var place in armPanel.skills)
        {
            Touch(place);
            // Each pass of the loop has its own variable, so every button opens the tip of its own
            // place.
            place.OnClick = () => ShowSkill(place);
        }
        InitList();
        // Comes after armPanel.Init and reads the rects of the panel's parts; a later change of
        // those rects would not move the lights.
        InitLights();
        // Reaches from the top of the page down to where the list's background begins.
        Touch(upper).rect = new(0, 0, rect.Width, scrollBackground.rect.Y);
        skillButton.Init();
        skillButton.setNorAndActBG("icon_i", "icon_i");
        skillButton.OnClick = () => MenuMgr.Instance.PushMenu("SkillInformationMenu", 1, "trans_horiz");
        tipHelp.Init();
        tipHelp.txt = Datas.getArString("Gear.HelpStrengthen");
        (tipHelp.alpha, tipHelp.Accelerate) = (0, MathF.PI / 16);
        tipHelp2.txt = Datas.getArString("Gear.StrenthenTip");
        (GearNet.Instance.OnUnLockOK, GearNet.Instance.OnUnLockNotOK) = (OnUnLockOK, OnUnLockNotOK);
        (carried, isSliding, waits) = (null, false, false);
    }

    /// <summary>
    /// Connects the list with its two controls: the arc chooses the kind and the button the order.
    /// Both end in Renew, so neither fills the list directly.
    /// </summary>
    private void InitList()
    {
        scrollBackground.setBackground("tool bar_bottom", TextureType.BACKGROUND);
        (armSort.sequenceButton, armSort.OnSortChanged) = (sequenceButton, Renew);
        armSort.Init();
        sequenceButton.OnClick = armSort.OnSequenceClick;
        weaponsView.Init(gearItem);
        weaponsView.SetZOrder(1);
        (armSelect.arcSelectControl, armSelect.weaponsView, armSelect.OnSelect) = (arcSelectControl, weaponsView, _ => Renew());
        armSelect.Init();
        (armSelect.ArmsType, armSelect.ShowRedRect) = (GearArmSelect.ArmsState.UnlockedNotArmedNotCurrentArms, false);
        armSelect.SetArmType(0);
        Touch(weaponsView);
        Touch(arcSelectControl);
        flashhilight.Init();
        flashhilight.setBackground("kuang", TextureType.DECORATION);
        flashhilight.mystyle.Border = new(8, 8, 8, 8);
        // Set once from the background, so the frame surrounds the list and not a single row.
        flashhilight.rect = scrollBackground.rect;
        flashhilight.SetVisible(false);
        // Here the list really changes. Reset and the sort function are set before UpdateCurrent,
        // so that the refresh finds both.
        flashhilight.Screenplay!.OnFinish = () =>
        {
            flashhilight.SetVisible(false);
            (armSelect.Reset, armSelect.sortFunction) = (true, armSort.SortFunction);
            armSelect.UpdateCurrent();
        };
    }

    /// <summary>The list flashes, then it shows another choice, or another order. Meanwhile nothing is done to it.</summary>
    private void Renew()
    {
        // The row that a tip belongs to may not be in the new list.
        HideTips();
        // Being visible is also what makes OnGesture ignore touches until OnFinish hides the frame
        // again.
        flashhilight.SetVisible(true);
        flashhilight.Begin(0.2f, Bright, 1);
    }

    /// <summary>
    /// Fills the list at once, without the flash of Renew, keeping the kind and order chosen
    /// before.
    /// </summary>
    public override void OnSelect()
    {
        tipHelp.Begin(0, 1, 1);
        armSelect.Reset = true;
        armSelect.sortFunction = armSort.SortFunction;
        armSelect.SetArmType(armSelect.CurrentType);
        base.OnSelect();
    }

    protected override void Show(Arm arm)
    {
        // Must come before the new piece is set. StopLearning writes the learned amount into the
        // panel if its piece is the current one, so afterwards the old piece's amount could land
        // on the new one.
        StopLearning();
        armPanel.TheArm = arm;
        armSelect.UpdateCurrent();
    }

    /// <summary>
    /// The ring jumps to its final amount instead of running on. A pending request is not
    /// forgotten: waits stays set until the answer comes or UpdateLearning gives up after
    /// LongestWait.
    /// </summary>
    public override void OnInActive()
    {
        PutBack();
        StopLearning();
        HideTips();
        armSelect.Stop();
    }

    public override void OnPop() => OnInActive();

    public override void Update()
    {
        base.Update();
        armSelect.Update();
        // The list stands still under a carried piece, also during its flight.
        if (carried == null) weaponsView.Update();
        armPanel.Update();
        // Runs before UpdateLearning, so a light opened in this frame makes its first move in the
        // next one.
        UpdateLights();
        UpdateLearning();
        // The lights and bonus are missing here because UpdateLights already moves them; a second
        // call would make them run twice as fast.
        foreach (var part in (ReadOnlySpan<UIObject>)[floating, floatingSmall, flashhilight, skillButton, singleTip, tipHelp]) part.Update();
    }

    protected override void DrawPage()
    {
        scrollBackground.Draw();
        tipHelp2.Draw();
        armPanel.Draw();
        weaponsView.Draw();
        armSort.Draw();
        skillButton.Draw();
        upper.Draw();
    }

    /// <summary>
    /// Later calls cover earlier ones: the carried piece lies over the list and the lights, and the
    /// tips lie over the piece.
    /// </summary>
    protected override void DrawAbove()
    {
        // Set again in each frame, so the choice can't change the list while a piece is carried
        // and is free again once carried is null.
        armSelect.DisableInput = carried != null;
        armSelect.Draw();
        DrawLights();
        flashhilight.Draw();
        tipHelp.Draw();
        carried?.dragedItem.Draw();
        floating.Draw();
        floatingSmall.Draw();
        armPanel.tip.Draw();
        gearTip.Draw();
        singleTip.Draw();
    }

    public override void OnPopOver()
    {
        // Goes first, because it still needs the lights and the panel that are torn down below.
        OnInActive();
        base.OnPopOver();
        (GearNet.Instance.OnUnLockOK, GearNet.Instance.OnUnLockNotOK) = (null, null);
        armPanel.OnPopOver();
        foreach (var light in lights) light.OnPopOver();
        lights.Clear();
        armSelect.OnPopOver();
        armSort.OnPopOver();
        gearTip.OnPopOver();
        weaponsView.Clear();
    }
}
