namespace Highmarch.Client;

/// <summary>What one star adds to a piece.</summary>
public sealed class GearArmUpgradeStarInformationTip : PopMenu
{
    /// <param name="Star">From 1.</param>
    public sealed record Argument(Arm Arm, int Star);

    public Label arm_Icon_Label = null!, armname_Label = null!;
    public StarLevel starLevel = null!;
    public StarValue attack = null!, hp = null!, militaryStrength = null!;
    public SimpleLabel back = null!;
    public ScrollView scrollView = null!;
    public ComposedUIObj skillPropsUIObj = null!;

    public override void Init()
    {
        base.Init();
        btnClose?.OnClick = close;
        scrollView.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        if (param is not Argument { Arm: { } arm, Star: var star }) return;
        var gear = GearManager.Instance;
        GearSysHelpUtils.SetEquipItemIcon(arm_Icon_Label, arm);
        armname_Label.ShowName(gear.GetArmName(arm) ?? "");
        starLevel.Level = arm.StarLevel;
        var (plain, more) = (StarPreview.Plain(arm), StarPreview.Of(arm, star));
        attack.Show(ItemPropertyKind.Attack, GearManager.Plain(plain.Attack), Added(more.Attack, more.Attack > 0));
        hp.Show(ItemPropertyKind.Life, GearManager.Plain(plain.Life), Added(more.Life, more.Life > 0));
        militaryStrength.Show(ItemPropertyKind.TroopsLimit, _Global.GetString(plain.Troop), Added(more.Troop, more.Troop >= 1));
        scrollView.clearUIObject();
        foreach (var skill in StarPreview.Distinct(arm))
        {
            var (badge, text) = Row();
            (badge.ArmData, badge.Data) = (arm, skill);
            badge.SetPropLabelLight(true);
            badge.valLabel?.txt = gear.GetMergeIdenticalArmSkillData(arm, skill, arm.Skills);
            text.txt = $"+({gear.GetStarSkillData(arm, skill, star)})";
        }
        foreach (var (type, skill) in StarPreview.More(arm, star))
        {
            var (badge, text) = Row();
            badge.ArmData = arm;
            badge.SetItemStarAddPropData(skill, true, type, arm.Star);
            badge.valLabel?.txt = "0.0%";
            text.txt = $"+({gear.GetStarSkillData(arm, star, type)})";
        }
        scrollView.AutoLayout();
        scrollView.MoveToTop();

        static string? Added(double value, bool counts) => counts ? $"+({GearManager.Plain(value)})" : null;
    }

    private (ItemSkillProperty Badge, Label Text) Row()
    {
        var row = Copies.Of(skillPropsUIObj);
        row.Init();
        scrollView.addUIObject(row);
        return ((ItemSkillProperty)row.component[0], (Label)row.component[1]);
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
