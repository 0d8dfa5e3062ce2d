namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The heroes' flame.</summary>
public static class HeroDestinyFlameManager
{
    public static void Free() { }

    /// <summary>What the table tells of a place, from 1 to 6; nothing for any other.</summary>
    public static HeroDestinyFlamePositionGDSData GetHeroFlamePositionGDSDataByPositionIndex(int positionIndex) =>
        new(GameMain.GdsManager.GetGds<GDS_HeroDestinyFlame>()?.GetItemById(positionIndex)?.AWAKELEVEL ?? 0);
}

public sealed record HeroDestinyFlamePositionGDSData(int awaleLevel);
