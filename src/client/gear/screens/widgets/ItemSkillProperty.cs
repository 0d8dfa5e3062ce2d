/*
 * Chooses the three pictures of a badge by skill ID and writes a value that depends on the piece.
 * Data and SetItemStarAddPropData are the two ways in; both go through Show for the pictures and
 * read armData for the text. Layout is put off until Draw, which calls Place when the rect or the
 * text has changed.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A skill of gear as a badge: what it raises, for whom, how rare it is, and how much it gives.</summary>
public sealed class ItemSkillProperty : UIObject
{
    private const int Critical = 8, CriticalDamage = 9;
    private static readonly RectF BaseRect = new(0, 0, 105, 105), PropBaseRect = new(18.59f, 18.27f, 70, 70), JobBaseRect = new(70.63f, 56.78f, 38, 38);
    private const float ValueY = 125;

    public Label? apertureStarLabel, propLabel, jobLabel, valLabel;

    /// <summary>
    /// The rect and text of the last layout. Draw compares them with the present ones, so the text
    /// is not measured again in each frame.
    /// </summary>
    private RectF lastRect = BaseRect;
    private string lastValText = "";
    private Arm? armData;
    private ArmSkill? armSkillData;

    protected override void OnCreate()
    {
        base.OnCreate();
        valLabel?.mystyle.Normal.TextColor = new(209 / 255f, 192 / 255f, 165 / 255f);
    }

    /// <summary>Whose value is shown; to be set before <see cref="Data"/>.</summary>
    [Live] public Arm? ArmData { set => armData = value; }

    /// <summary>The skill to be shown; null shows nothing.</summary>
    [Live]
    public ArmSkill? Data
    {
        set
        {
            armSkillData = value;
            // A skill whose ID is None counts as empty just like null: the pictures are hidden and
            // the text is cleared.
            var isEmpty = value == null || value.ID == ArmSkill.None;
            foreach (var label in (Label?[])[apertureStarLabel, propLabel, jobLabel]) label?.SetVisible(!isEmpty);
            if (isEmpty) valLabel?.txt = "";
            else SetItemPropData(value!);
        }
    }

    public void SetItemPropData(ArmSkill skill)
    {
        Show(skill.ID, false);
        valLabel?.txt = armData == null ? "" : GearManager.Instance.GetSkillData(armData, skill);
    }

    public void SetItemStarPropData() => SetPropLabelLight(false);

    public void SetPropLabelLight(bool lit)
    {
        // Draws the skill last set through Data. SetItemStarAddPropData does not store its id, so
        // calling this after it brings back the pictures of the stored skill.
        if (armSkillData != null) Show(armSkillData.ID, lit);
    }

    /// <summary>What an advance star gives to skills of a type.</summary>
    public void SetItemStarAddPropData(int id, bool lit, int type, int star)
    {
        // The labels may still be hidden from an empty Data, so they are turned on first.
        foreach (var label in (Label?[])[apertureStarLabel, propLabel, jobLabel]) label?.SetVisible(true);
        Show(id, lit);
        // Must follow Show, which has just put the skill's own picture on propLabel; these two
        // types replace it.
        if (type is Critical or CriticalDamage) GearSysHelpUtils.ChangeLabelToTile(propLabel, type == Critical ? "ui_hero_crit" : "ui_hero_crit_dmg");
        valLabel?.txt = armData == null ? "" : GearManager.Instance.GetStarSkillData(armData, star, type);
    }

    private void Show(int skill, bool lit)
    {
        var gear = GearManager.Instance;
        GearSysHelpUtils.ChangeLabelToTile(jobLabel, gear.GetSkillTargetImage(skill, lit));
        GearSysHelpUtils.ChangeLabelToTile(propLabel, gear.GetSkillImageName(skill, lit));
        GearSysHelpUtils.ChangeLabelToTile(apertureStarLabel, gear.GetSkillLevelImage(skill, lit));
    }

    public void ShowValLabel(bool show) => valLabel?.SetVisible(show);

    public override void Draw()
    {
        if (!visible) return;
        if (rect != lastRect || valLabel?.txt != lastValText) Place();
        Gui.Current.BeginGroup(rect);
        apertureStarLabel?.Draw();
        propLabel?.Draw();
        jobLabel?.Draw();
        Gui.Current.EndGroup();
        // Drawn after the group has ended, because Place puts the value in the coordinates of the
        // parent, below the badge.
        valLabel?.Draw();
    }

    /// <summary>The value hangs below the badge and ends at its middle.</summary>
    private void Place()
    {
        (lastRect, lastValText) = (rect, valLabel?.txt ?? "");
        // The base rectangles are made for a badge of 105 by 105. One of 210 by 105 gives sx 2 and
        // sy 1, which doubles places and widths but leaves heights alone.
        var (sx, sy) = (rect.Width / BaseRect.Width, rect.Height / BaseRect.Height);
        RectF Scaled(RectF from) => new(from.X * sx, from.Y * sy, from.Width * sx, from.Height * sy);
        apertureStarLabel?.rect = Scaled(BaseRect);
        propLabel?.rect = Scaled(PropBaseRect);
        jobLabel?.rect = Scaled(JobBaseRect);
        if (valLabel == null) return;
        valLabel.mystyle.Alignment = Align.UpperLeft;
        var (wide, high) = (valLabel.GetWidth(), valLabel.GetTxtHeight());
        // At scale 1, a badge at X 100 and a text 40 wide give 152.5 - 40 = 112.5, so the text
        // ends in the middle. For a text 20 high the offset from the badge's top is 125 at scale
        // 1, 62.5 - 10 = 52.5 at a half and 250 + 40 = 290 at double. The label grows to the text
        // plus 4 and never gets narrower.
        valLabel.rect = new(rect.X + rect.Width / 2 - sx * wide,
            rect.Y + ValueY * sy + (sy < 1 ? -sy * high : sy > 1 ? sy * high : 0),
            Math.Max(wide + 4, valLabel.rect.Width), valLabel.rect.Height);
    }
}
