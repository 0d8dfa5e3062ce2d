namespace Highmarch.Client;

/// <summary>How the holder of a tile stands to the player.</summary>
public enum Standing { None, Own, Ally, Enemy }

/// <summary>How the player's alliance stands to others. An alliance's id is 0 for who has none.</summary>
public static class Diplomacy
{
    /// <summary>The friends and enemies of the player's alliance; null without one.</summary>
    public static HashObject? Node => GameMain.Instance.getSeed()["allianceDiplomacies"];

    /// <summary>The player's own alliance, 0 for none.</summary>
    public static int Own => _Global.INT32(Node?["allianceId"]);

    public static bool IsSame(int alliance) => alliance != 0 && alliance == Own;
    public static bool IsFriendly(int alliance) => Lists("friendly", alliance);
    public static bool IsHostile(int alliance) => Lists("hostile", alliance);

    private static bool Lists(string side, int alliance)
    {
        if (alliance != 0 && Node?[side] is { HasChildren: true } those)
            foreach (var (_, one) in those)
                if (_Global.INT32(one["allianceId"]) == alliance) return true;
        return false;
    }
}
