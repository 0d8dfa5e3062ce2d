namespace Highmarch.Rules;

/// <summary>The flame of an awakened hero: six places that are lit one after another, and three for skills.</summary>
public sealed record HeroDestinyFlameStateData(
    int lightedCount, int buffRefreshedCount, int buffRefreshLimitCount,
    IReadOnlyList<HeroDestinyFlamePositionStateData> flamePositionStateDataLst, IReadOnlyList<HeroDestinyFlameEquipedSkillStateData> equipedSkillStateDataLst)
{
    /// <summary>The flame of a hero who has lit nothing yet: the places for skills are locked.</summary>
    public static HeroDestinyFlameStateData Dark { get; } = FlameRules.Read(new());

    /// <summary>The buffs of all lit places.</summary>
    public IEnumerable<HeroDestinyFlamePositionBuff> Buffs => flamePositionStateDataLst.SelectMany(place => place.buffLst);
}

/// <summary>A place of the flame, from 1 to 6.</summary>
public sealed record HeroDestinyFlamePositionStateData(int positionIndex, IReadOnlyList<HeroDestinyFlamePositionBuff> buffLst, bool isLighted)
{
    public HeroDestinyFlamePositionStateData() : this(0, [], false) { }
}

/// <summary>What a place gives. A locked one stays when the others are drawn anew.</summary>
public readonly record struct HeroDestinyFlamePositionBuff(int buffID, bool isLock);

/// <summary>A place for a skill, from 1 to 3.</summary>
public sealed record HeroDestinyFlameEquipedSkillStateData(int skillIndex, bool isLock = true, int skillID = 0)
{
    public bool isEquiped => skillID != 0;
}
