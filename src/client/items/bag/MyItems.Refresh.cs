using Highmarch.Engine;

namespace Highmarch.Client;

// The realm is asked for all counts, and the page that the player looked at last is remembered.
public sealed partial class MyItems
{
    /// <summary>The counts here may be wrong: they are to be fetched before the bag opens.</summary>
    public bool M_bNeedUpdate;
    public bool NeedUpdate { get => M_bNeedUpdate; set => M_bNeedUpdate = value; }

    /// <summary>How often news of items have come, and which news were under way when the counts came.</summary>
    private int newsTaken, newsCrossed;

    /// <summary>Until the counts have come they are still to be fetched, whatever becomes of this request.</summary>
    public void getInventoryData(Action? callback)
    {
        NeedUpdate = true;
        var news = newsTaken;
        VeskNet.GetInventoryList(reply =>
        {
            if (news != newsTaken)
            {
                getInventoryData(callback);     // nobody can tell whether these counts hold what the news have told
                return;
            }
            newsCrossed = UpdateSeed.Instance.IsAsking ? UpdateSeed.Instance.Asked : 0;
            NeedUpdate = false;
            if (reply.At("data", "inventory") is { } counts) Seed["items"] = counts;
            InitItemList();
            callback?.Invoke();
        });
    }

    /// <summary>News tell differences. Counts that came while these were under way may hold them already: then all is counted once more.</summary>
    public void TakeNews(HashObject items)
    {
        foreach (var (id, count) in items) AddItem(_Global.INT32(id), _Global.INT64(count));
        newsTaken++;
        if (newsCrossed == UpdateSeed.Instance.Asked && UpdateSeed.Instance.IsAsking) getInventoryData(null);
    }

    private static ISettings Settings => Stage.Current.Services.Settings;

    public void SetMemoryTabPage(int page) => Settings.Set(Constant.ShopAndMyItemsTabMemory.MyItemsTabMemory, page);
    public int GetMemoryTabPage() => Settings.Get(Constant.ShopAndMyItemsTabMemory.MyItemsTabMemory, 0);
    public void SetMemoryTabPos(float position) => Settings.Set(Constant.ShopAndMyItemsTabMemory.MyItemsTabListPos, position);
    public float GetMemoryTabPos() => Settings.Get(Constant.ShopAndMyItemsTabMemory.MyItemsTabListPos, 0f);
}
