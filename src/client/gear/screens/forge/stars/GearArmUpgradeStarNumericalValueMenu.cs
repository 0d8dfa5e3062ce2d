/*
 * Sets a piece as it is beside the same piece with one more star, and calls the given action when
 * the button is pressed. OnPush works out attack, life and troops for both sides, and ShowSkills
 * fills a pair of places for each skill, first for the skills the piece has and then for those
 * that come from stars.
 */
namespace Highmarch.Client;

/// <summary>A piece before and after its next star, and the button that gives it.</summary>
public sealed class GearArmUpgradeStarNumericalValueMenu : StarMenu
{
    public sealed record Argument(Arm Arm, Action? Confirmed);

    public Button strengthen_Button = null!;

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
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Without a piece the values and the action are left as they are.
        if (param is not Argument { Arm: { } arm } argument) return;
        action = argument.Confirmed;
        Show(arm);
        var (plain, now, then) = (StarPreview.Plain(arm), StarPreview.Of(arm, arm.Star), StarPreview.Of(arm, arm.Star + 1));
        // Both bonuses are added to the plain value, not to each other: plain 100 with bonuses of
        // 10 now and 25 next shows 110 and 125. A next bonus of 0 leaves the right side null.
        attack.Show(ItemPropertyKind.Attack, plain.Attack + now.Attack, then.Attack > 0 ? plain.Attack + then.Attack : null);
        hp.Show(ItemPropertyKind.Life, plain.Life + now.Life, then.Life > 0 ? plain.Life + then.Life : null);
        militaryStrength.Show(ItemPropertyKind.TroopsLimit, plain.Troop + now.Troop, then.Troop >= 1 ? plain.Troop + then.Troop : null);
    }

    protected override void ShowSkills(Arm arm)
    {
        foreach (var skill in StarPreview.Distinct(arm))
        {
            var (before, after) = Row<ItemSkillProperty>();
            var value = Gear.GetMergeIdenticalArmSkill(arm, skill, arm.Skills);
            Fill(before, skill, value);
            Fill(after, skill, value + Gear.GetStarSkillPercentage(arm, arm.Star + 1, skill));
        }
        foreach (var (type, badge) in StarPreview.More(arm, arm.Star + 1))
        {
            var (before, after) = Row<ItemSkillProperty>();
            (before.ArmData, after.ArmData) = (arm, arm);
            // A skill that begins only with the next star has nothing to show on the left, so that
            // place is hidden and not filled.
            before.SetVisible(Gear.GetStarSkillPercentage(arm, arm.Star, type) > 0);
            if (before.visible) before.SetItemStarAddPropData(badge, true, type, arm.Star);
            after.SetItemStarAddPropData(badge, true, type, arm.Star + 1);
        }

        // Fills one side of a row; called once for the value before and once for the value after.
        void Fill(ItemSkillProperty place, ArmSkill skill, double value)
        {
            (place.ArmData, place.Data) = (arm, skill);
            place.SetPropLabelLight(true);
            // Values that aren't percentages are rounded down: 12.9 shows as 12.
            place.valLabel?.txt = Gear.IsPercent(skill.ID) ? Gear.GetArmSkillPercentage(value) : GearManager.Plain(Math.Floor(value));
        }
    }

    public override void DrawItem()
    {
        base.DrawItem();
        strengthen_Button.Draw();
    }

    public override void OnPopOver()
    {
        action = null;
        base.OnPopOver();
    }
}
