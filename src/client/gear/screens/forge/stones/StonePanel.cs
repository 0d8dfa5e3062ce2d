/*
 * Shows one skill with its stone, numbers and targets, and is a place that gestures can hit. Show
 * sets what depends on the skill alone and ends in ShowStone, which sets what a carried stone
 * changes; while stones are carried ShowStone is called by itself. Draw also notes where the panel
 * stands on the canvas, so GetAbsoluteRect needs a Draw before it.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A skill of the piece with the stone in it.</summary>
public sealed class StonePanel : UIObject, ITouchable
{
    private const int Order = 20, WordWide = 90, SignWide = 40, Kind = 11;
    private const float Inset = 0.16f;

    public SimpleLabel back = null!;
    public ArmSkillButton skillButton = null!;
    public ArmSkillLabel skillback = null!;
    public Label percentage = null!, addition = null!, benifit = null!, circle = null!, stone = null!;
    /// <summary>Whom the skill helps: a sign for each kind of troops, whatever their tiers.</summary>
    public TargetLabel[] targetlabels = [];
    public FlashLabel? hilight;

    private Arm? arm;
    private Vector2 corner;
    private Action<ITouchable>? mActivated;

    public ArmSkill? Skill { get; private set; }
    /// <summary>
    /// False in two cases that Draw treats differently: with a null Skill nothing is drawn, with
    /// the ID None just the button.
    /// </summary>
    public bool HasSkill => Skill is { ID: not ArmSkill.None };

    public override void Init()
    {
        base.Init();
        skillButton.Init();
        skillback.Init();
        benifit.txt = Datas.getArString("Gear.EquipmentBenefitDesc");
        GearManager.Instance.SetImage(circle, "Round_CheckBox");
        foreach (var target in targetlabels) target.Init();
        hilight?.Init();
        hilight?.setBackground("kuang", TextureType.DECORATION);
        hilight?.mystyle.Border = new(0, 0, 8, 8);
        Darken();
        (arm, Skill) = (null, null);
    }

    public void Show(Arm arm, ArmSkill? skill)
    {
        (this.arm, Skill) = (arm, skill);
        skillButton.IsDefault = !HasSkill;
        // The labels keep the values of the former skill, but Draw leaves them out as long as
        // there is no skill.
        if (!HasSkill) return;
        skillback.Skill = skill;
        // Must be set before ShowStone, which reads Active to choose its text.
        skillback.Active = GearManager.Instance.IsReadyForMount(arm, skill);
        var troops = GameMain.GdsManager.GetGds<GDS_Troop>();
        // Targets with the same value of the attribute become one: of five, three of which share
        // it, three are left.
        var targets = (GearManager.Instance.GetTargets(skill) ?? []).DistinctBy(troop => troops?.GetAttributeFromAttrType("u", troop, Kind)).ToArray();
        for (var at = 0; at < targetlabels.Length; at++)
        {
            // The labels serve one skill after another, so spare ones are hidden. Targets beyond
            // the last label are not shown.
            targetlabels[at].SetVisible(at < targets.Length);
            if (at >= targets.Length) continue;
            // "All troops" is a word alone.
            var isAll = targets[at] == GearSums.All;
            targetlabels[at].rect.Width = isAll ? WordWide : SignWide;
            targetlabels[at].backLabel.SetVisible(!isAll);
            targetlabels[at].ID = targets[at];
        }
        ShowStone(StoneItem.InValidStoneID);
    }

    /// <summary>What this stone would change here, while it is carried; for none, what the skill gives.</summary>
    public void ShowStone(int carried, bool isTakenOut = false)
    {
        if (!HasSkill || arm == null) return;
        var gear = GearManager.Instance;
        var fits = carried != StoneItem.InValidStoneID && gear.CanMount(arm, Skill, carried);
        // 0 stands for no stone: the place is empty, or its stone is being carried away. The
        // percentage below is worked out with this id, so it falls to that of the skill without a
        // stone.
        var shown = isTakenOut || !gear.IsStoneIDLegal(Skill!.Stone) ? 0 : Skill.Stone;
        stone.SetVisible(shown != 0);
        GearSysHelpUtils.SetMyItemIcon(stone, shown);
        // Leaves the same share free on all sides: in a button at 20 that is 100 wide, the stone
        // begins at 36 and is 68 wide.
        stone.rect = new(skillButton.rect.X + Inset * skillButton.rect.Width,
            skillButton.rect.Y + Inset * skillButton.rect.Height, (1 - 2 * Inset) * skillButton.rect.Width,
            (1 - 2 * Inset) * skillButton.rect.Height);
        percentage.txt = gear.GetSkillData(arm, Skill!, shown);
        circle.SetVisible(fits);
        // A stone that fits shows its comparison here; otherwise the text says whether the skill
        // is active, also when a carried stone does not fit.
        addition.txt = fits ? gear.GetCompareSkillData(arm, Skill!, carried) : Datas.getArString(skillback.Active ? "Gear.EquipmentActiveDesc" : "Gear.EquipmentInactiveDesc");
        addition.SetNormalTxtColor(fits ? FontColor.New_GearGem_Green : FontColor.Milk_White);
        back.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(gear.GetSkillColorImageName(Skill, fits), TextureType.GEAR);
    }

    public void Hilighten()
    {
        hilight?.SetVisible(true);
        hilight?.Begin(1, 1, 0);
    }

    public void Darken() => hilight?.SetVisible(false);

    public override void Update()
    {
        if (hilight is { visible: true }) hilight.Update();
    }

    public override void Draw()
    {
        if (!visible || Skill == null) return;
        var gui = Gui.Current;
        // Taken before BeginGroup, because rect counts from the group around the panel; inside its
        // own group the position would be added twice. It also comes before the callback, which
        // can then ask for the new place.
        corner = gui.ToCanvas(rect.Position);
        mActivated?.Invoke(this);
        gui.BeginGroup(rect);
        if (HasSkill) back.Draw();
        skillButton.Draw();
        if (HasSkill)
        {
            foreach (var part in (ReadOnlySpan<UIObject>)[stone, circle, skillback, percentage, addition, benifit]) part.Draw();
            foreach (var target in targetlabels) target.Draw();
        }
        hilight?.Draw();
        gui.EndGroup();
    }

    /// <summary>
    /// The corner is that of the last Draw, the size is the present one.
    /// </summary>
    public RectF GetAbsoluteRect() => new(corner.X, corner.Y, rect.Width, rect.Height);
    public int GetZOrder() => Order;
    public string GetName() => "";
    public bool IsVisible() => visible;
    public void SetTouchableActiveFunction(Action<ITouchable>? callback) => mActivated = callback;
    /// <summary>
    /// Empty because MountPanel draws the panel through the public Draw.
    /// </summary>
    void ITouchable.Draw() { }
}
