/*
 * Draws a skill as three labels laid over one another in fractions of rect, each with one picture
 * name for lit and one for unlit. Setting Skill or SkillID fetches the six names from GearManager
 * and then assigns Active, whose setter puts the matching pictures on the labels. Init has to run
 * once rect is known, because the places are worked out from its size, and before a skill is set,
 * because it empties the names.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The picture of a skill: what it raises in a ring that tells its rank, and for whom. It is lit while its place is open.</summary>
public sealed class ArmSkillLabel : UIObject
{
    private const string Unknown = "Mysterious_property";

    public Label? back, level, target;

    private string backActiveName = "", backUnActiveName = "", levelActiveName = "", levelUnActiveName = "", targetActiveName = "", targetUnActiveName = "";
    private bool isActive;

    public override void Init()
    {
        base.Init();
        // In a rect of 115 by 115, level starts at 5 and is 105 wide, back starts at 22.5 and is
        // 70 wide, and target starts at 80 and is 38 wide.
        Place(level, 0.04348f, 0.04348f, 0.913043f);
        Place(back, 0.19565f, 0.19565f, 0.6087f);
        Place(target, 0.69565f, 0.6087f, 0.33043f);
        (backActiveName, backUnActiveName, levelActiveName, levelUnActiveName, targetActiveName, targetUnActiveName) = ("", "", "", "", "", "");
        Alpha = 1;
        // The names are empty here, so this clears the pictures and leaves the label lit until
        // told otherwise.
        Active = true;
    }

    private void Place(Label? part, float x, float y, float size) => part?.rect = new(x * rect.Width, y * rect.Height, size * rect.Width, size * rect.Height);

    /// <summary>The skill to be shown. An empty place has a ring of its own.</summary>
    [Live]
    public ArmSkill? Skill
    {
        set
        {
            if (value == null) return;
            var isEmpty = value.ID == ArmSkill.None;
            Read(value.ID);
            // Has to follow Read, which would overwrite the names. Both states get the same
            // picture, so switching Active changes nothing on an empty place.
            if (isEmpty) levelActiveName = levelUnActiveName = Unknown;
            back?.SetVisible(!isEmpty);
            target?.SetVisible(!isEmpty);
            // Assigning the unchanged state reruns the setter, which is what puts the new names on
            // the labels.
            Active = isActive;
        }
    }

    [Live]
    public int SkillID
    {
        set
        {
            // Changes the names only; back and target stay as visible as Skill last made them.
            Read(value);
            Active = isActive;
        }
    }

    private void Read(int skill)
    {
        var gear = GearManager.Instance;
        (backActiveName, backUnActiveName) = (gear.GetSkillImageName(skill, true), gear.GetSkillImageName(skill, false));
        (levelActiveName, levelUnActiveName) = (gear.GetSkillLevelImage(skill, true), gear.GetSkillLevelImage(skill, false));
        (targetActiveName, targetUnActiveName) = (gear.GetSkillTargetImage(skill, true), gear.GetSkillTargetImage(skill, false));
    }

    [Live]
    public bool Active
    {
        get => isActive;
        set
        {
            isActive = value;
            Put(back, value ? backActiveName : backUnActiveName);
            Put(level, value ? levelActiveName : levelUnActiveName);
            Put(target, value ? targetActiveName : targetUnActiveName);
        }
    }

    private static void Put(Label? part, string name)
    {
        if (name == "") GearManager.Instance.SetImageNull(part);
        else GearManager.Instance.SetImage(part, name);
    }

    [Live]
    public float Alpha
    {
        set
        {
            foreach (var part in (ReadOnlySpan<Label?>)[back, level, target])
                if (part != null) (part.alpha, part.alphaEnable) = (value, value != 1);
        }
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        if (background != null) gui.Picture(rect, background);
        gui.BeginGroup(rect);
        level?.Draw();
        target?.Draw();
        back?.Draw();
        gui.EndGroup();
    }

    public override void OnPopOver()
    {
        foreach (var part in (ReadOnlySpan<Label?>)[back, level, target]) part?.OnPopOver();
        TryDestroy(this);
    }
}
