namespace Highmarch.Rules;

/// <summary>What a bonus of a skin raises; the server reckons it. Productions are told by their resource in the sub-target.</summary>
public enum SkinTarget { MarchSpeed = 1, Life, Attack, BuildSpeed, Load, Production = 21, BossMarches }
