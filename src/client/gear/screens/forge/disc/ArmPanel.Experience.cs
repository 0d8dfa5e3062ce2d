using Highmarch.Engine;

namespace Highmarch.Client;

// What a piece has to learn for each of its skills, and how far the ring has come.
public sealed partial class ArmPanel
{
    /// <summary>The part of the ring that is filled where each place opens.</summary>
    private static readonly double[] levels = [0, 0.165, 0.297, 0.492, 0.765];

    /// <summary>What it has learned where each place opens, after nothing at first.</summary>
    public int[] LevelExperence { get; private set; } = [];

    /// <summary>Reads what each place takes, and how many places can open: the first one without a skill ends the way.</summary>
    private void ReadThresholds(Arm of)
    {
        LevelExperence = [.. Enumerable.Range(0, Places + 1).Select(level => GearManager.Instance.GetArmExperence(of.GDSID, level))];
        maxSkillNumber = Enumerable.Range(0, Places).TakeWhile(place => of.Skills.GetValueOrDefault(place) is { ID: not ArmSkill.None }).Count();
    }

    /// <summary>How much the ring shows, never more than opens the last place. Setting it opens no places: see <see cref="OnExperenceChanged"/>.</summary>
    [Live]
    public int Experence
    {
        get => experence;
        set
        {
            experence = maxSkillNumber < LevelExperence.Length ? Math.Min(value, LevelExperence[maxSkillNumber]) : value;
            ShowTexts();
            m_ringPercent.Percent = (float)Filled(experence);
        }
    }

    public void OnExperenceChanged(int learned)
    {
        Experence = learned;
        ShowPlaces(learned);
    }

    /// <summary>Whether feeding the piece could still open a place.</summary>
    public bool CanEat() => maxSkillNumber < LevelExperence.Length && experence < LevelExperence[maxSkillNumber];

    /// <summary>The places that open on the way from one amount to another.</summary>
    public List<int> GetLevelUpIndex(int from, int to) =>
        [.. ForgeRules.Waking(LevelExperence, from, to, star => SkillAt(star - 1) is { ID: not ArmSkill.None }).Select(star => star - 1)];

    private double Filled(int learned)
    {
        var level = Array.FindIndex(LevelExperence, needed => learned < needed) - 1;
        if (LevelExperence.Length == 0 || learned < LevelExperence[0]) return 0;
        if (level < 0) return levels[^1];
        return (learned - LevelExperence[level]) / (double)(LevelExperence[level + 1] - LevelExperence[level]) * (levels[level + 1] - levels[level]) + levels[level];
    }
}
