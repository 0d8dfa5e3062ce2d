using Highmarch.Engine;
using static Highmarch.Rules.Constant.BuildingEffectType;

namespace Highmarch.Client;

/// <summary>The player's gear: the store, the knights who wear it, and all that is reckoned from both.</summary>
public sealed partial class GearManager
{
    private Weaponry? mWeaponry;

    public static GearManager Instance => Stage.Current.One<GearManager>();

    private static GDS_Gear Kinds => GameMain.GdsManager.GetGds<GDS_Gear>()!;
    private static GDS_GearSkill SkillTable => GameMain.GdsManager.GetGds<GDS_GearSkill>()!;
    private static GDS_GearAdvance Advances => GameMain.GdsManager.GetGds<GDS_GearAdvance>()!;

    public Knights GearKnights { get; } = new();

    public Weaponry GearWeaponry => mWeaponry ??= new() { OnParsePutArm = OnParsePutArm, OnParseRemoveArm = OnParseRemoveArm, Capacity = GetStorageCount() };

    public Knight? GetKnight(int knightID) => GearKnights.GetKnight(knightID);
    public int GetKnightLevel(Knight knight) => knight.Level;

    /// <summary>The smithies of all cities have room for so many pieces, worn ones too.</summary>
    public int GetStorageCount()
    {
        var table = GameMain.GdsManager.GetGds<GDS_Building>();
        return table == null ? 0 : CityQueue.instance.Cities.Sum(city =>
            MenuAccessor.GetBuildingMaxLevelForType(Constant.Building.BLACKSMITH, city.cityId) is > 0 and var level
                ? table.getBuildingEffect(Constant.Building.BLACKSMITH, level, EFFECT_TYPE_BLACK_SMITH_SLOT_COUNT)
                : 0);
    }

    public bool HasEnoughGearStorage() => GearWeaponry.Count < GetStorageCount();

    /// <summary>Whether the knight's level is high enough for the piece.</summary>
    public bool CanPutArm(Arm? arm, Knight? knight) =>
        arm != null && knight != null && (Kinds.GetReq(arm.GDSID) == "" || Arm.LevelIn(Kinds.GetReq(arm.GDSID)) is { } level && knight.Level >= level);

    public bool PutArm(Arm? arm, Knight? knight)
    {
        if (arm == null || knight == null) return false;
        knight.PutArm(arm);
        arm.PutArm(knight.KnightID);
        return true;
    }

    public bool PutArm(Arm? arm, int knightID) => PutArm(arm, GetKnight(knightID));

    public void RemoveArm(Arm? arm, Knight? knight)
    {
        if (arm == null || knight == null) return;
        knight.RemoveArm(arm);
        arm.RemoveArm(knight.KnightID);
    }

    public void RemoveArm(Arm? arm, int knightID) => RemoveArm(arm, GetKnight(knightID));

    /// <summary>Takes over from the server's list which knight wears a piece.</summary>
    public void OnParsePutArm(Arm? arm, int knightID) => GetKnight(knightID)?.PutArm(arm);

    /// <summary>Takes a piece off a knight, unless he wears another in its place by now.</summary>
    public void OnParseRemoveArm(Arm? arm, int knightID)
    {
        if (arm != null && GetKnight(knightID) is { } knight && knight.GetArm(arm.Category)?.PlayerID == arm.PlayerID) knight.RemoveArm(arm);
    }
}
