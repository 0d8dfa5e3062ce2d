/*
 * Runs the page that brings the skills of a piece and the stones of the bag together. Init
 * connects the parts; Show fills them for a piece. Another type or order goes through Renew
 * instead, where the list changes only when the flash has ended. While mDragedItem is set, the
 * list is not updated and the fan of types takes no input. OnInActive puts a carried stone back
 * and closes the tips.
 */
namespace Highmarch.Client;

/// <summary>Stones are dragged from the bag into the skills of a piece, from one to another, and back.</summary>
public sealed partial class GearSkillEnhancement : ForgeTab
{
    private const float TipSeconds = 5;

    public MountPanel mount = null!;
    public ArcSelectControl arcSelectControl = null!;
    public ScrollList stonesView = null!;
    public StoneItem stoneItem = null!;
    public Button sequenceButton = null!;
    public Label scrollBackground = null!;
    public FlashLabel flash = null!, tipHelp = null!;
    public ArmSkillTip tip = null!;
    public InfoTipsBar cannotEquipTips = null!;

    private readonly GearStoneSelect stoneSelect = new();
    private readonly StoneSort stoneSort = new();
    private readonly OcupiedTouchable ocupied = new();

    public GearStoneSelect StoneSelect => stoneSelect;

    protected override UIObject? Leaf => mount;
    /// <summary>
    /// LetGo works on the Current piece, so that must stay the same from taking a stone to its
    /// landing.
    /// </summary>
    protected override bool MayTurn => mDragedItem == null;

    public override void Init()
    {
        base.Init();
        scrollBackground.setBackground("tool bar_bottom", TextureType.BACKGROUND);
        (stoneSort.sequenceButton, stoneSort.OnSortChanged) = (sequenceButton, Renew);
        stoneSort.Init();
        stonesView.Init(stoneItem);
        stonesView.SetZOrder(1);
        (stoneSelect.arcSelectControl, stoneSelect.stonesView, stoneSelect.OnSelect) = (arcSelectControl, stonesView, _ => Renew());
        stoneSelect.Init();
        // Does not itself call OnSelect, so the page does not begin with a flash.
        stoneSelect.SetStoneType(0);
        mount.Init();
        foreach (var panel in mount.panels) Touch(panel);
        Touch(stonesView);
        Touch(arcSelectControl);
        // Reaches from the top of the page to the upper edge of the list's background. A slide
        // that begins here goes to Slide, one on the list scrolls it.
        Touch(ocupied).rect = new(0, 0, rect.Width, scrollBackground.rect.Y);
        tip.Init();
        tip.OnPressed = () => HideTips();
        cannotEquipTips.Init();
        cannotEquipTips.StopTime = TipSeconds;
        tipHelp.Init();
        tipHelp.txt = Datas.getArString("Gear.EmbedTip");
        (tipHelp.alpha, tipHelp.Accelerate) = (0, MathF.PI / 16);
        flash.Init();
        flash.setBackground("kuang", TextureType.DECORATION);
        flash.mystyle.Border = new(8, 8, 8, 8);
        flash.rect = scrollBackground.rect;
        flash.SetVisible(false);
        // Only now does the list take the new type or order. Reset and sortFunction must be set
        // before UpdateCurrent, which reads both: it starts at the top and sorts the rows.
        flash.Screenplay!.OnFinish = () =>
        {
            flash.SetVisible(false);
            (stoneSelect.Reset, stoneSelect.sortFunction) = (true, stoneSort.SortFunction);
            stoneSelect.UpdateCurrent();
        };
        (mDragedItem, source, explained, isSliding) = (null, null, null, false);
    }

    /// <summary>The list flashes, then it shows another choice, or another order.</summary>
    private void Renew()
    {
        HideTips();
        flash.SetVisible(true);
        flash.Begin(0.2f, 0.8f, 1);
    }

    public override void OnSelect()
    {
        tipHelp.Begin(0, 1, 1);
        // Without a sortFunction UpdateCurrent leaves the stones unsorted, and the flash, which
        // also sets it, may not have run yet.
        stoneSelect.sortFunction = stoneSort.SortFunction;
        stoneSelect.SetStoneType(stoneSelect.CurrentType);
        base.OnSelect();
    }

    protected override void Show(Arm arm)
    {
        // An open tip tells of a skill of the piece shown before.
        HideTips();
        mount.SetUIData(arm);
        stoneSelect.UpdateCurrent();
    }

    public override void OnInActive()
    {
        // Not LetGo: leaving the page must change neither skills nor bag, so just the copy is
        // dropped.
        PutBack();
        HideTips();
        arcSelectControl.Stop();
    }

    public override void OnPop() => OnInActive();
    /// <summary>
    /// The first press closes an open tip and stops there; with none open, the base decides.
    /// </summary>
    public override bool OnBackButton() => HideTips() || base.OnBackButton();

    public override void Update()
    {
        base.Update();
        arcSelectControl.Update();
        if (mDragedItem == null) stonesView.Update();
        foreach (var part in (ReadOnlySpan<UIObject>)[mount, flash, cannotEquipTips, tipHelp, sequenceButton]) part.Update();
    }

    protected override void DrawPage()
    {
        scrollBackground.Draw();
        mount.Draw();
        stoneSort.Draw();
        stonesView.Draw();
        ocupied.Draw();
    }

    protected override void DrawAbove()
    {
        tipHelp.Draw();
        // Set before Draw, which hands it to the fan. Another type chosen now would start the
        // flash, and OnGesture would then ignore the release of the stone.
        stoneSelect.DisableInput = mDragedItem != null;
        stoneSelect.Draw();
        // Drawn after the fan, so the stone passes over it; the flash and the tips lie above the
        // stone.
        mDragedItem?.dragedItem.Draw();
        flash.Draw();
        tip.Draw();
        cannotEquipTips.Draw();
    }

    public override void OnPopOver()
    {
        // Comes before the list is cleared, because putting a stone back fills the list again.
        OnInActive();
        tip.OnPopOver();
        arcSelectControl.OnPopOver();
        stonesView.Clear();
        base.OnPopOver();
    }
}
