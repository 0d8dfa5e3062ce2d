using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Which skills the player keeps while he lets others be chosen anew. It lasts as long as the forge is open.</summary>
public static class GearGachaResetLockDataCache
{
    private sealed class Locks { public readonly Dictionary<string, bool> By = []; }

    private static Dictionary<string, bool> Cache => Stage.Current.One<Locks>().By;

    /// <summary>The name under which a lock is kept; null for a piece that is not the player's, an empty place, or a skill that the piece doesn't have.</summary>
    public static string? Key(Arm? arm, int skillId) =>
        arm is { PlayerID: > 0 } && skillId > 0 && skillId != ArmSkill.None && arm.Skills.Values.Any(skill => skill.ID == skillId)
            ? $"{_Global.GetString(arm.PlayerID)}#{_Global.GetString(skillId)}"
            : null;

    public static bool SetLock(Arm? arm, int skillId, bool locked) => Key(arm, skillId) is { } key && (Cache[key] = locked);
    public static bool IsLocked(Arm? arm, int skillId) => Key(arm, skillId) is { } key && Cache.GetValueOrDefault(key);
    public static void Clear() => Cache.Clear();
}
