using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Troops that defend the castle.</summary>
public sealed class SelectiveDefenseQueueMgr : BaseQueueMgr
{
    public static SelectiveDefenseQueueMgr Instance => Stage.Current.One<SelectiveDefenseQueueMgr>();
    public List<QueueItem> GetQueueByCityId(int cityId) => [];

    public void init(HashObject seed) { }
}

/// <summary>A running training.</summary>
public sealed class TrainItem : ListItem
{
    public Label? leftTime, owned, seperateLine;
    public Button? btnCancel;
    public ProgressBar progress = null!;

    public void SetTrainInfo(Barracks.TrainInfo info) { }
}
