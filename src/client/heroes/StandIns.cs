using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The heroes.</summary>
public sealed class HeroManager
{
    public static HeroManager Instance => Stage.Current.One<HeroManager>();
    public void RequestHeroHouseList(int cityId) { }
    public static void Free() => Stage.Current.Set<HeroManager>(null);

    public bool Ready => true;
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
