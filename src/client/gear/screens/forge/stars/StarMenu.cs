namespace Highmarch.Client;

/// <summary>Tells what a star does to a piece: its numbers, and below them its skills, a row each.</summary>
public class StarMenu : PopMenu
{
    public Label arm_Icon_Label = null!, armname_Label = null!;
    public StarLevel starLevel = null!;
    /// <summary>Attack, life and troops: picture, value now, what the star makes of it.</summary>
    public StarValue attack = null!, hp = null!, militaryStrength = null!;
    public SimpleLabel back = null!;
    public ScrollView scrollView = null!;
    public ComposedUIObj skillPropsUIObj = null!;

    protected static GearManager Gear => GearManager.Instance;

    public override void Init()
    {
        base.Init();
        btnClose?.OnClick = close;
        scrollView.Init();
    }

    protected void Show(Arm arm)
    {
        GearSysHelpUtils.SetEquipItemIcon(arm_Icon_Label, arm);
        armname_Label.ShowName(Gear.GetArmName(arm) ?? "");
        starLevel.Level = arm.StarLevel;
        scrollView.clearUIObject();
        ShowSkills(arm);
        scrollView.AutoLayout();
        scrollView.MoveToTop();
    }

    protected virtual void ShowSkills(Arm arm) { }

    /// <summary>A row for a skill: its badge, and what stands at the end.</summary>
    protected (ItemSkillProperty Badge, T Then) Row<T>() where T : UIObject
    {
        var row = Copies.Of(skillPropsUIObj);
        row.Init();
        scrollView.addUIObject(row);
        return ((ItemSkillProperty)row.component[0], (T)row.component[^1]);
    }

    public override void Update()
    {
        base.Update();
        scrollView.Update();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        arm_Icon_Label.Draw();
        starLevel.Draw();
        armname_Label.Draw();
        attack.Draw();
        hp.Draw();
        militaryStrength.Draw();
        back.Draw();
        scrollView.Draw();
    }

    public override void OnPopOver()
    {
        scrollView.clearUIObject();
        base.OnPopOver();
    }
}
