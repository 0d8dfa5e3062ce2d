using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The academy.</summary>
public sealed class Research : BaseQueueMgr
{
    public static Research Instance => Stage.Current.One<Research>();

    public void init(HashObject seed) { }
    public void resetAfterChangeCity() { }
    public void checkAnimationState() { }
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
    public void updateSeed(HashObject reply) { }
}

/// <summary>The workshop.</summary>
public sealed class WorkShop
{
    public static WorkShop Instance => Stage.Current.One<WorkShop>();

    public void init(HashObject seed) { }
}
