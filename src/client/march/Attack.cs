using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>Whether one more march may leave the city, and what the player does with land that he has taken.</summary>
public sealed partial class Attack
{
    private const int MostByRallySpot = 10;

    private HashObject seed = new();
    private int maxMarchCount, curMarchCount;

    public static Attack Instance => Stage.Current.One<Attack>();

    public void init(HashObject sd) => seed = sd;

    private static bool IsOut(MarchVO march) => march.marchStatus is not (MarchStatus.INACTIVE or MarchStatus.DELETED);
    private static bool IsOutFromHere(MarchVO march) => IsOut(march) && march.cityId == GameMain.Instance.getCurCityId();

    /// <summary>True when another march may leave. The counts are kept for the screens.</summary>
    public bool checkOverMarch()
    {
        (maxMarchCount, curMarchCount) = (Building.Instance.getMaxMarchCount(), March.Instance.Count(IsOutFromHere));
        return curMarchCount < maxMarchCount;
    }

    public bool checkWorldBossOverMarch() =>
        March.Instance.Count(march => march.worldBossId != 0 && IsOutFromHere(march)) < GameMain.Instance.GetWorldBossCount();

    public int GetAllCitiesOutMarchCount() => March.Instance.Count(IsOut);
    public int GetVisibleMarchCount() => maxMarchCount - curMarchCount;
    public int GetMaxMarchCount() => maxMarchCount;

    /// <summary>Why no march can leave: nobody gathers them, or all are out. There may still be higher rally spots and technologies, or not.</summary>
    public static void TellOfOverMarch()
    {
        var most = Building.Instance.getMaxMarchCount();
        if (most == 0) Building.Instance.AskFor(Constant.Building.RALLY_SPOT, "March.NeedRallyPoint");
        else ErrorMgr.Instance.PushError("", Datas.getArString(
            most == Technology.Instance.getTechAddMaxMarchCount() + MostByRallySpot ? "ModalAttack.MaxMarchLimit" : "ModalAttack.OverMarch"));
    }

    public int getIncomingAttackCount() => seed["queue_atkinc"]?.Count(attack => _Global.INT32(attack.Value["marchType"]) == MarchType.ATTACK) ?? 0;

    public bool wildernessBuildCityCheck(HashObject? x, HashObject? y) =>
        seed["outgoing_marches"] is { } marches && MarchRules.CanFound(marches, _Global.INT32(x), _Global.INT32(y));
}
