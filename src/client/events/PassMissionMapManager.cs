using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The map of the season.</summary>
public sealed class PassMissionMapManager
{
    public static PassMissionMapManager Instance => Stage.Current.One<PassMissionMapManager>();

    public void InitPassMissionMap(HashObject seed) { }
    /// <summary>A season runs.</summary>
    public bool CanSeeOpenBtn() => false;
    public bool GetUnlockPass() => false;
    public int GetBoxRewardState() => 0;
    public void claimBoxReward() { }
    public string SeasonPassTimer() => "";
    public void InitMapData(HashObject seed) { }
}
