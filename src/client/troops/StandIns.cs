using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Training troops.</summary>
public sealed class Barracks
{
    public static Barracks Instance => Stage.Current.One<Barracks>();

    public void init(HashObject seed) { }
    public void Update() { }
    public void InitAfterChangeCity() { }
    public void checkSlotForAnimation() { }
    public void addUnitsToSeed(int troopType, long delta) { }
    public void UpadateAllTroop() { }
    public QueueClass Queue { get; } = new();

    public sealed class QueueClass : ITrainingQueue
    {
        public QueueItem[] GetTraiQueue() => [];
        public void SpeedUp(int slotId, long reduceTime, int cityId) { }
    }
}

/// <summary>The walls and their defences.</summary>
public sealed class Walls
{
    public sealed record TroopInfo(int typeId, long owned, int might);
    public TroopInfo[] GetTroopListInCurCity() => [];
    public static Walls Instance => Stage.Current.One<Walls>();

    public void init(HashObject seed) { }
    public void UpadateTroopList(int typeId) { }
    public QueueClass queue { get; } = new();

    public sealed class QueueClass : ITrainingQueue
    {
        public QueueItem[] GetTraiQueue() => [];
        public void SpeedUp(int slotId, long reduceTime, int cityId) { }
    }
    public void Update() { }
    public void InitAfterChangeCity() { }
}

/// <summary>What troops and defences take.</summary>
public sealed class TroopMgr
{
    public static TroopMgr Instance => Stage.Current.One<TroopMgr>();

    public Requirement[] GetTrainAllReqs(string kind, int id) => [];
}

/// <summary>Troops that defend the castle.</summary>
public sealed class SelectiveDefenseQueueMgr : BaseQueueMgr
{
    public static SelectiveDefenseQueueMgr Instance => Stage.Current.One<SelectiveDefenseQueueMgr>();
    public List<QueueItem> GetQueueByCityId(int cityId) => [];

    public void init(HashObject seed) { }
}
