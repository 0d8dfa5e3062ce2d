/*
 * Makes one TargetLabel for each kind of troops that a skill reaches. Setting Skill goes through
 * OnChanged to CreateTargets, which replaces the earlier labels by copies of the template. The row
 * owns these copies and pops them over in DestroyResource.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A row that names all whom a skill helps.</summary>
public class InformationItem : ListItem
{
    private const int Left = 150, Top = 20, Step = 32;

    public Label line = null!;
    public TargetLabel target = null!;

    private readonly List<TargetLabel> targetlabels = [];
    private ArmSkill? skill;

    [Live]
    public ArmSkill? Skill
    {
        get => skill;
        set => OnChanged(skill = value);
    }

    public override void Init()
    {
        base.Init();
        line.rect = new(0, rect.Height - 5, rect.Width, 5);
        DestroyResource();
    }

    public void OnChanged(ArmSkill? skill) => CreateTargets(skill);

    public void CreateTargets(ArmSkill? skill)
    {
        if (GearManager.Instance.GetTargets(skill) is not { Length: > 0 } troops) return;
        DestroyResource();
        for (var at = 0; at < troops.Length; at++)
        {
            var label = Copies.Of(target);
            targetlabels.Add(label);
            // The rectangle comes before Init, which sizes the label's background from it, and
            // DrawName before ID, which writes the name into the label that DrawName makes. The
            // third label stands at 20 + 32 * 2 = 84.
            label.rect = new(Left, Top + Step * at, 115, 38);
            label.Init();
            label.DrawName = true;
            label.ID = troops[at];
        }
    }

    public override void Update() => line.Update();
    public override void Draw() => line.Draw();

    public void DestroyResource()
    {
        foreach (var label in targetlabels) label.OnPopOver();
        targetlabels.Clear();
    }

    public override void OnPopOver()
    {
        DestroyResource();
        base.OnPopOver();
    }
}
