/*
 * Shows the plain values of a piece and, in brackets beside them, what one chosen star adds.
 * OnPush stores the star before it calls Show, because ShowSkills reads that field for its rows.
 * Skills the piece already has come first, then those that only the star brings.
 */
namespace Highmarch.Client;

/// <summary>What one star adds to a piece.</summary>
public sealed class GearArmUpgradeStarInformationTip : StarMenu
{
    /// <param name="Star">Which star is told of; the first is 1.</param>
    public sealed record Argument(Arm Arm, int Star);

    private int star;

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        if (param is not Argument { Arm: { } arm } argument) return;
        star = argument.Star;
        Show(arm);
        var (plain, more) = (StarPreview.Plain(arm), StarPreview.Of(arm, star));
        attack.Show(ItemPropertyKind.Attack, GearManager.Plain(plain.Attack), Added(more.Attack, more.Attack > 0));
        hp.Show(ItemPropertyKind.Life, GearManager.Plain(plain.Life), Added(more.Life, more.Life > 0));
        // Troops count from 1 on, so a bonus of 0.6 shows nothing, while attack and life show any
        // gain above 0.
        militaryStrength.Show(ItemPropertyKind.TroopsLimit, _Global.GetString(plain.Troop), Added(more.Troop, more.Troop >= 1));

        static string? Added(double value, bool counts) => counts ? $"+({GearManager.Plain(value)})" : null;
    }

    protected override void ShowSkills(Arm arm)
    {
        foreach (var skill in StarPreview.Distinct(arm))
        {
            var (badge, text) = Row<Label>();
            (badge.ArmData, badge.Data) = (arm, skill);
            badge.SetPropLabelLight(true);
            badge.valLabel?.txt = Gear.GetMergeIdenticalArmSkillData(arm, skill, arm.Skills);
            // A star that adds nothing to this skill leaves the text empty.
            text.txt = Gear.GetStarSkillPercentage(arm, star, skill) > 0 ? $"+({Gear.GetStarSkillData(arm, skill, star)})" : "";
        }
        foreach (var (type, skill) in StarPreview.More(arm, star))
        {
            var (badge, text) = Row<Label>();
            badge.ArmData = arm;
            badge.SetItemStarAddPropData(skill, true, type, arm.Star);
            // The piece has no value of its own for these, so the gain stands beside a zero.
            badge.valLabel?.txt = "0.0%";
            text.txt = $"+({Gear.GetStarSkillData(arm, star, type)})";
        }
    }
}
