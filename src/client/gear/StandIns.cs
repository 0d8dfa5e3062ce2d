using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A gear piece.</summary>
public class Arm : IParser
{
    public int GDSID { get; set; }
    public int PlayerID { get; set; }
}

/// <summary>A knight and what he wears.</summary>
public sealed class Knight : IParser
{
    public static void SetStarStartLevel(int level) { }
    public int KnightID { get; set; }
    public Arm?[] Arms { get; } = new Arm?[6];
}

/// <summary>A skill slot of a gear piece.</summary>
public class ArmSkill : IParser
{
    public int ID { get; private set; }
    public int Position { get; private set; }
    public int Stone { get; private set; }
    public Arm? TheArm { get; set; }

    public void SetData(int skillId, int position, int stone) => (ID, Position, Stone) = (skillId, position, stone);
}

/// <summary>The requests of gear.</summary>
public sealed class GearNet
{
    public void knightGearList() { }
    public static GearNet Instance => Stage.Current.One<GearNet>();

    public void Update() { }
}

/// <summary>Which parts of the gear system are open.</summary>
public static class GearSysController
{
    public static void UpdateFromSettingSeed(HashObject? settings) { }
    public static bool IsOpenGearSys() => false;
    /// <summary>Runs one of the two at once; the second is told what is still to be done.</summary>
    public static bool CheckIsGearSysUnlocked(Action? yesFunc, Action<HashObject[]>? noFunc)
    {
        yesFunc?.Invoke();
        return true;
    }
    public static bool IsOpenSwallow() => false;
    public static bool IsOpenStrengthen() => false;
    public static bool IsOpenMount() => false;
    public static bool IsGearSysUnlocked() => false;
    public static bool IsSwallowUnlocked() => false;
    public static bool IsStrengthenUnlocked() => false;
    public static bool IsMountUnlocked() => false;
}

/// <summary>The player's gear.</summary>
public sealed class GearManager
{
    public static GearManager Instance => Stage.Current.One<GearManager>();

    public Knights GearKnights { get; } = new();
    public Weaponry GearWeaponry { get; } = new();
    public void UpdateBySeed(HashObject seed) { }
    /// <summary>How many more follow him for his gear.</summary>
    public int GetKnightTroop(Knight knight) => 0;
}

/// <summary>The knights who bear gear.</summary>
public sealed class Knights : IParser
{
    public void Clear() { }
}

/// <summary>Gear that nobody bears.</summary>
public sealed class Weaponry : IParser
{
    public void Clear() { }
}

public static class GearData
{
    public static int GachaLevelUpMaxTier { get; set; }
}

public static class GearLevelUpItem
{
    public static int GlobalMaxLevel { get; set; } = -1;
}

/// <summary>How an item's picture shows gear.</summary>
public sealed class MyGearItemLayout : MyItemLayout;
