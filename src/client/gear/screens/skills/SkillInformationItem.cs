/*
 * Shows one skill as a row: its label, the troops it works on and the effect on them. A list hands
 * the id to SetRowData, which sets Skill, and the setter has OnSkillChanged fill the labels. Draw
 * then paints what was made visible there.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A skill with the troops that it helps, and what it raises for them.</summary>
public sealed class SkillInformationItem : ListItem
{
    public ArmSkillLabel skillLabel = null!;
    /// <summary>
    /// Their number sets how many targets a row can show; targets beyond it are left out.
    /// </summary>
    public TargetLabel[] targetLabels = [];
    /// <summary>The pictures of the troops that the skill helps.</summary>
    public Label[] labels = [];
    /// <summary>Stands in place of the pictures when the skill helps all troops.</summary>
    public Label? everybody;
    public Label line = null!;

    private int skill;

    [Live]
    public int Skill
    {
        set
        {
            // Called before the field changes, and also when the id is the same, so setting a
            // skill again refreshes the row.
            OnSkillChanged(skill, value);
            skill = value;
        }
    }

    public override void Init()
    {
        base.Init();
        line.setBackground("between line_list_small", TextureType.DECORATION);
        foreach (var target in targetLabels) target.Init();
    }

    public override void SetRowData(object? data)
    {
        // Data that gives no positive number is ignored, and the row keeps the skill it had.
        if (_Global.INT32(data) is > 0 and var id) Skill = id;
    }

    public void OnSkillChanged(int old, int now)
    {
        if (now < 1) return;
        var gear = GearManager.Instance;
        skillLabel.Init();
        skillLabel.SkillID = now;
        var (targets, effect) = (gear.GetTargets(now), Datas.getArString(ArmSkillTip.EffectKey(gear.GetIconSkill(now))));
        // True for a single target equal to GearSums.All, and just where the row has an everybody
        // label; without one, that target goes to the first target label.
        var helpsAll = everybody != null && targets is [GearSums.All];
        everybody?.txt = helpsAll ? Datas.getArString("Gear.EffectAllTroops") : "";
        for (var at = 0; at < targetLabels.Length; at++)
        {
            var isThere = at < targets.Length;
            targetLabels[at].SetVisible(isThere && !helpsAll);
            if (isThere) targetLabels[at].Tell(targets[at]);
            if (at >= labels.Length) continue;
            // The effect stays visible beside the everybody text, though the target label is
            // hidden. With two targets and four places, the first two places show and the rest are
            // hidden.
            labels[at].SetVisible(isThere);
            labels[at].txt = effect;
        }
    }

    public override void Draw()
    {
        // Leaving before BeginGroup keeps it paired with EndGroup.
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        skillLabel.Draw();
        foreach (var target in targetLabels) target.Draw();
        foreach (var label in labels) label.Draw();
        everybody?.Draw();
        line.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        skillLabel.OnPopOver();
        foreach (var target in targetLabels) target.OnPopOver();
        foreach (var label in labels) label.OnPopOver();
        TryDestroy(this);
    }
}
