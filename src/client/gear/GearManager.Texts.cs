/*
 * Turns the values of skills and ratios into text for the player. The skill methods fetch a value,
 * apply the knight's ratio or a given rate where they use one, and let IsPercent choose between a
 * percentage and a plain number. Percentages from table values pass through ToPercentString, which
 * divides by Whole; FormatString and GearFormatString expect a finished ratio.
 */
using System.Globalization;

namespace Highmarch.Client;

// Values as the player reads them.
public sealed partial class GearManager
{
    private static readonly CultureInfo Fixed = CultureInfo.InvariantCulture;

    public string ToPercentString(double v) => FormatString(v / Whole);
    /// <summary>
    /// Whole is a double, so this reaches the double form of FormatString and keeps the fraction.
    /// </summary>
    public string ToPercentString(int v) => FormatString(v / Whole);
    public string FormatString(int v) => _Global.Percent(v, "P1");
    public string FormatString(double v) => _Global.Percent(v, "P1");
    public string GetArmSkillPercentage(double d) => ToPercentString(d);
    public string GetLitreStarArmSkillData(double d1, double d2) => ToPercentString(d1 + d2);

    /// <summary>A ratio with one decimal, from 1000 % on without.</summary>
    public string GearFormatString(double v)
    {
        if (v >= 10) return MathF.Round((float)(v * 100)).ToString(Fixed) + "%";
        var tenths = (long)Math.Round(v * 1000);
        // The sign is written apart because whole division loses it: -0.005 gives -5 tenths, -5 /
        // 10 is 0, and the text is still -0.5%.
        return string.Create(Fixed, $"{(tenths < 0 ? "-" : "")}{Math.Abs(tenths / 10)}.{Math.Abs(tenths % 10)}%");
    }

    /// <summary>Writes a number with at most 15 digits, which hides the rounding errors of the last ones.</summary>
    public static string Plain(double v) => v.ToString("G15", Fixed);

    public string GetSkillData(Arm arm, ArmSkill skill) => GetSkillData(arm, skill, skill.Stone);

    public string GetSkillData(Arm arm, ArmSkill skill, int stone)
    {
        var (ratio, value) = (GetTKnightRatio(arm), GetSkillPercentage(arm, skill, stone));
        // Plain numbers are cut, not rounded: a ratio of 1.5 on 5 gives 7.
        return IsPercent(skill.ID) ? ToPercentString((double)ratio * value) : ((int)(ratio * value)).ToString(Fixed);
    }

    /// <summary>
    /// The type of the third argument decides: a float is a rate, which replaces the knight's
    /// ratio, while an int would be taken as a stone.
    /// </summary>
    public string GetSkillData(Arm arm, ArmSkill skill, float rate) => GetSkillData(arm, skill, skill.Stone, rate);

    /// <summary>A skill's value with that stone, and with what the piece's advance star adds.</summary>
    public string GetSkillData(Arm arm, ArmSkill skill, int stone, float rate)
    {
        var (value, star) = (GetSkillPercentage(arm, skill, stone), GetStarSkillPercentage(arm, arm.Star, skill));
        // For plain numbers the star's part is rounded before the rate applies, and the product is
        // cut: (100 + 3) * 1.1 gives 113.
        return IsPercent(skill.ID) ? ToPercentString((star + value) * rate) : ((int)((value + (int)Math.Round(star / Whole)) * rate)).ToString(Fixed);
    }

    /// <summary>By how much another stone would change the skill's value, with its sign.</summary>
    public string GetCompareSkillData(Arm arm, ArmSkill skill, int stone)
    {
        var more = GetSkillPercentage(arm, skill, stone) - GetSkillPercentage(arm, skill, skill.Stone);
        // Only the plus is added here, also for no change; a minus comes with the number itself.
        return (more >= 0 ? "+" : "") + ValueOf(skill.ID, more);
    }

    public string GetStarSkillData(Arm arm, ArmSkill skill, int star) => ValueOf(skill.ID, GetStarSkillPercentage(arm, star, skill));

    /// <summary>
    /// The type alone picks the form here, since no skill is at hand to ask IsPercent.
    /// </summary>
    public string GetStarSkillData(Arm arm, int star, int type) =>
        GetStarSkillPercentage(arm, star, type) is var value && (GearBonus)type == GearBonus.TroopLimit ? Plain(value) : ToPercentString(value);

    public string GetMergeIdenticalArmSkillData(Arm arm, ArmSkill skill, Dictionary<int, ArmSkill> map) => ValueOf(skill.ID, GetMergeIdenticalArmSkill(arm, skill, map));

    private string ValueOf(int skill, double value) => IsPercent(skill) ? ToPercentString(value) : Plain(value);
}
