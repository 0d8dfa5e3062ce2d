/*
 * Draws a box that holds a skill, an empty place or a lit frame, and takes touches. The owner sets
 * Skill, IsDefault, IsShowSkill and Active; the setters pass the skill and its state on to the
 * label in back or change the box's picture. Draw then decides from the stored flags what lies on
 * the box.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A place for a skill as a box that can be touched.</summary>
public sealed class ArmSkillButton : Button
{
    private const int Order = 5;
    /// <summary>The part of the box that the skill fills.</summary>
    private const float Inside = 80 / 135f;

    /// <summary>
    /// Both parts are optional, and each use skips a missing one.
    /// </summary>
    public ArmSkillLabel? back;
    public FlashLabel? hilight;

    private ArmSkill? skill;
    private bool isActive, isDefault, isShowSkill;

    public override void Init()
    {
        base.Init();
        Face("Properties_box");
        // Centred in the box's own coordinates, since Draw opens a group for it: a box 135 wide
        // gets a skill 80 wide.
        back?.rect = _Global.CalculateLeftTopFromCenter(rect.Width / 2, rect.Height / 2, rect.Width * Inside, rect.Height * Inside);
        back?.Init();
        hilight?.Init();
        hilight?.setBackground("Round_CheckBox", TextureType.BUTTON);
        hilight?.mystyle.Border = new(0, 0, 8, 8);
        hilight?.rect = new(0, 0, rect.Width, rect.Height);
        hilight?.SetVisible(false);
        (skill, isActive, isDefault, isShowSkill) = (null, false, false, false);
        SetZOrder(Order);
        InitTouchable();
    }

    /// <summary>
    /// Hover and pressed pictures are cleared, so none from an earlier face can stay.
    /// </summary>
    private void Face(string picture) =>
        (mystyle.Normal.Background, mystyle.Hover.Background, mystyle.Active.Background) = (TextureMgr.Instance.LoadTexture(picture, TextureType.BUTTON), null, null);

    [Live]
    public ArmSkill? Skill
    {
        get => skill;
        set
        {
            skill = value;
            back?.Skill = value;
        }
    }

    /// <summary>
    /// Changes just the label inside; the box keeps its face.
    /// </summary>
    [Live]
    public bool Active
    {
        get => isActive;
        set
        {
            isActive = value;
            back?.Active = value;
        }
    }

    /// <summary>Whether the box stays empty because there is no skill.</summary>
    [Live]
    public bool IsDefault
    {
        get => isDefault;
        set
        {
            isDefault = value;
            Face(value ? "Properties_box_default" : "Properties_box");
        }
    }

    /// <summary>
    /// Changes the picture alone. Unlike IsDefault it stores nothing, so Draw still paints the
    /// skill; whichever of the two is set last decides the face.
    /// </summary>
    [Live] public bool IsNull { set => Face(value ? "skillbg_default" : "Properties_box"); }
    [Live] public bool IsShowSkill { set => isShowSkill = value; }

    public void Darken() => hilight?.SetVisible(false);

    /// <summary>Lights the frame up steadily, without a pulse.</summary>
    public void Hilighten()
    {
        hilight?.SetVisible(true);
        hilight?.Begin(1, 1, 0);
    }

    public override void Update()
    {
        base.Update();
        if (hilight is { visible: true }) hilight.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        base.Draw();
        // An empty place ends here with its bare box, so even a lit frame isn't drawn on it.
        if (isDefault) return;
        Gui.Current.BeginGroup(rect);
        if (isShowSkill) back?.Draw();
        hilight?.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        back?.OnPopOver();
        base.OnPopOver();
    }
}
