namespace Highmarch.Client;

/// <summary>A piece before and after its next star, and the button that gives it.</summary>
public sealed class GearArmUpgradeStarNumericalValueMenu : PopMenu
{
    public sealed record Argument(Arm Arm, Action? Confirmed);

    public Label arm_Icon_Label = null!, armname_Label = null!;
    public StarLevel starLevel = null!;
    /// <summary>Attack, life and troops: picture, value now, value then.</summary>
    public StarValue attack = null!, hp = null!, militaryStrength = null!;
    public Button strengthen_Button = null!;
    public SimpleLabel back = null!;
    public ScrollView scrollView = null!;
    public ComposedUIObj skillPropsUIObj = null!;

    private Action? action;

    public override void Init()
    {
        base.Init();
        strengthen_Button.txt = Datas.getArString("Geartips.button1");
        strengthen_Button.OnClick = () =>
        {
            close();
            action?.Invoke();
        };
        btnClose?.OnClick = close;
        scrollView.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        if (param is not Argument { Arm: { } arm } argument) return;
        action = argument.Confirmed;
        var gear = GearManager.Instance;
        GearSysHelpUtils.SetEquipItemIcon(arm_Icon_Label, arm);
        armname_Label.ShowName(gear.GetArmName(arm) ?? "");
        starLevel.Level = arm.StarLevel;
        var (plain, now, then) = (StarPreview.Plain(arm), StarPreview.Of(arm, arm.Star), StarPreview.Of(arm, arm.Star + 1));
        attack.Show(ItemPropertyKind.Attack, plain.Attack + now.Attack, then.Attack > 0 ? plain.Attack + then.Attack : null);
        hp.Show(ItemPropertyKind.Life, plain.Life + now.Life, then.Life > 0 ? plain.Life + then.Life : null);
        militaryStrength.Show(ItemPropertyKind.TroopsLimit, plain.Troop + now.Troop, then.Troop >= 1 ? plain.Troop + then.Troop : null);
        ShowSkills(arm);
    }

    private void ShowSkills(Arm arm)
    {
        var gear = GearManager.Instance;
        scrollView.clearUIObject();
        foreach (var skill in StarPreview.Distinct(arm))
        {
            var (before, after) = Row();
            var value = gear.GetMergeIdenticalArmSkill(arm, skill, arm.Skills);
            Fill(before, skill, value);
            Fill(after, skill, value + gear.GetStarSkillPercentage(arm, arm.Star + 1, skill));
        }
        foreach (var (type, badge) in StarPreview.More(arm, arm.Star + 1))
        {
            var (before, after) = Row();
            (before.ArmData, after.ArmData) = (arm, arm);
            before.SetVisible(gear.GetStarSkillPercentage(arm, arm.Star, type) > 0);
            if (before.visible) before.SetItemStarAddPropData(badge, true, type, arm.Star);
            after.SetItemStarAddPropData(badge, true, type, arm.Star + 1);
        }
        scrollView.AutoLayout();
        scrollView.MoveToTop();

        void Fill(ItemSkillProperty place, ArmSkill skill, double value)
        {
            (place.ArmData, place.Data) = (arm, skill);
            place.SetPropLabelLight(true);
            place.valLabel?.txt = gear.IsPercent(skill.ID) ? gear.GetArmSkillPercentage(value) : GearManager.Plain(Math.Floor(value));
        }
    }

    private (ItemSkillProperty Before, ItemSkillProperty After) Row()
    {
        var row = Copies.Of(skillPropsUIObj);
        row.Init();
        scrollView.addUIObject(row);
        return ((ItemSkillProperty)row.component[0], (ItemSkillProperty)row.component[2]);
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
        strengthen_Button.Draw();
    }

    public override void OnPopOver()
    {
        scrollView.clearUIObject();
        action = null;
        base.OnPopOver();
    }
}
