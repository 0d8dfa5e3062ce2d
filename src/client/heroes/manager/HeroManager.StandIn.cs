namespace Highmarch.Client;

// A stand-in for what is missing of this class: whoever builds it replaces the file.
/// <summary>When heroes are to be had, and what they do for the rest of the game.</summary>
public sealed partial class HeroManager
{
    public bool Check(bool tryAddBuilding) => false;
    public void SetHeroEnable(bool enable) { }
    public void SetHeroSleepStatus(long heroId, int sleepExpireTime, int totalSleepTime) { }
    public void SetHeroAvaDeployableStatus(long heroId) { }
    public void Update() { }
    public QueueItem? GetLastHeroSpeedUpData() => null;
    public void SubtractHeroSleepTime(long heroId, long subtractTime) { }
    public float GetHeroSkillAffectedRatio(int cityIndex, HeroSkillAffectedProperty property) => 0;
}
