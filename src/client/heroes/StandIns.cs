using Highmarch.Engine;

namespace Highmarch.Client;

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

/// <summary>The heroes' relics.</summary>
public sealed class HeroRelicManager
{
    public static HeroRelicManager Instance => Stage.Current.One<HeroRelicManager>();

    public bool IsShopProp(int itemId) => false;
    public string? GetRelicImageName(int itemId) => null;
    public void InitHeroRelicManager() { }
    public bool CanOpenHeroRelic() => false;
}

/// <summary>The heroes' flame.</summary>
public static class HeroDestinyFlameManager
{
    public static void Free() { }
}
