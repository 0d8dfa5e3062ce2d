using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The academy.</summary>
public sealed class Research : BaseQueueMgr
{
    public static Research Instance => Stage.Current.One<Research>();

    public void init(HashObject seed) { }
    public void resetAfterChangeCity() { }
    public void checkAnimationState() { }
    public int getMaxLevelForType(int line) => _Global.INT32(GameMain.Instance.getSeed().At("tech", "tch" + line));
    /// <summary>What a study adds, as a ratio.</summary>
    public float bonusForType(int line) => ResearchRules.Bonus(line, getMaxLevelForType(line));
    public int getTechIdByResource(int resourceId) => resourceId is >= 5 and <= 8 ? 9 : resourceId;
}

/// <summary>The technology building.</summary>
public sealed class Technology
{
    public static Technology Instance => Stage.Current.One<Technology>();

    public void init(HashObject seed) { }
    public void Update() { }
    public void updateQueue() { }
    public void checkAnimationState() { }
    public void ShowTechWizardMenu() { }
    public QueueItem? getFirstQueue() => null;
    public bool isHaveTechBuildingData() => GameMain.Instance.getSeed().At("buildings", "city" + GameMain.Instance.getCurCityId(), "pos37") is { HasChildren: true };
    public void updateSeed(HashObject reply) { }
    public void InitTechnologyList() { }
    public int getIncreaseMarchNum() => 0;
    public float BonusForType(int resourceType) => 0;
    public float getGoldProductionIncrease() => 0;
    public float getIncreaseStorehouseProtection() => 0;
    public float getReducedTimeToBuild() => 0;
}

/// <summary>A light that points at a place of the screen.</summary>
public sealed class TechnologyHint : Component
{
    public void SetLightPos(float x, float y) { }
}

/// <summary>The workshop.</summary>
public sealed class WorkShop
{
    public static WorkShop Instance => Stage.Current.One<WorkShop>();

    public void init(HashObject seed) { }
}
