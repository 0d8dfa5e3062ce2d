namespace Highmarch.Client;

// The lists that screens show. Each order ends with the ids, so that rows never jump.
public sealed partial class Weaponry
{
    private const int FirstGeneral = 1999900, Generals = 5, Material = 7, Weapon = 1;

    public List<Arm> GetArms() => ByLevel(mArms.Values);
    public List<Arm> GetStoredArms() => ByLevel(mArms.Values.Where(arm => !arm.IsArmed));
    public List<Arm> GetArmedArms() => [.. mArms.Values.Where(arm => arm.IsArmed)];
    /// <summary>The pieces of a category, 0 for all, the highest level first.</summary>
    public List<Arm> GetArmsByType(int type) => ByLevel(OfType(type));

    /// <summary>The pieces of a category, 0 for all, as the blacksmith lists them: the best first.</summary>
    public List<Arm> GetSortArmsByType(int type) =>
    [
        .. OfType(type).Where(IsWearable).OrderByDescending(arm => arm.Star).ThenByDescending(arm => arm.StarLevel)
            .ThenByDescending(GearManager.Instance.GetTotalArmRare).ThenByDescending(arm => arm.GDSID).ThenBy(arm => arm.PlayerID),
    ];

    public List<Arm> GetNotArmedArmsByType(int type) => [.. OfType(type).Where(arm => !arm.IsArmed && IsWearable(arm))];

    /// <summary>The pieces that can be fed to the given one.</summary>
    public List<Arm> GetUnlockedNotArmedNotCurrentArms(int type, Arm? arm) =>
        [.. OfType(type).Where(it => it is { IsArmed: false, Locked: false } && it != arm && !IsMaterial(it) && (type != Weapon || !IsGeneral(it)))];

    /// <summary>All other pieces of the same kind, worn and locked ones too.</summary>
    public List<Arm> GetGearUpgradeStarItemLst(int id, int armId) =>
    [
        .. mArms.Values
            .Where(arm => arm.GDSID == id && arm.PlayerID != armId)
            .OrderByDescending(arm => arm.Star)
            .ThenByDescending(arm => arm.StarLevel)
            .ThenBy(arm => arm.PlayerID),
    ];

    private IEnumerable<Arm> OfType(int type) => type == 0 ? mArms.Values : mArms.Values.Where(arm => arm.Category == type);
    /// <summary>Sorts pieces by their level, the highest first; those that a lesson has lent stand before all others.</summary>
    private static List<Arm> ByLevel(IEnumerable<Arm> arms) =>
        [.. arms.OrderByDescending(arm => arm.belongFteId > 0).ThenByDescending(arm => arm.StarLevel).ThenBy(arm => arm.PlayerID)];

    /// <summary>Whether a knight can wear the piece. Some pieces only serve to raise others.</summary>
    private static bool IsWearable(Arm arm) => !IsGeneral(arm) && !IsMaterial(arm);
    private static bool IsGeneral(Arm arm) => arm.GDSID is >= FirstGeneral and < FirstGeneral + Generals;
    private static bool IsMaterial(Arm arm) => GameMain.GdsManager.GetGds<GDS_Gear>()?.GetType(arm.GDSID) == Material;
}
