using Highmarch.Engine;

namespace Highmarch.Client;

// The realm is asked for all counts, and the page that the player looked at last is remembered.
public sealed partial class MyItems
{
    /// <summary>The counts here may be wrong: they are to be fetched before the bag opens.</summary>
    public bool M_bNeedUpdate;
    public bool NeedUpdate { get => M_bNeedUpdate; set => M_bNeedUpdate = value; }

    /// <summary>Until the counts have come they are still to be fetched, whatever becomes of this request.</summary>
    public void getInventoryData(Action? callback)
    {
        NeedUpdate = true;
        VeskNet.GetInventoryList(reply =>
        {
            NeedUpdate = false;
            if (reply.At("data", "inventory") is { } counts) Seed["items"] = counts;
            InitItemList();
            callback?.Invoke();
        });
    }

    private static ISettings Settings => Stage.Current.Services.Settings;

    public void SetMemoryTabPage(int page) => Settings.Set(Constant.ShopAndMyItemsTabMemory.MyItemsTabMemory, page);
    public int GetMemoryTabPage() => Settings.Get(Constant.ShopAndMyItemsTabMemory.MyItemsTabMemory, 0);
    public void SetMemoryTabPos(float position) => Settings.Set(Constant.ShopAndMyItemsTabMemory.MyItemsTabListPos, position);
    public float GetMemoryTabPos() => Settings.Get(Constant.ShopAndMyItemsTabMemory.MyItemsTabListPos, 0f);
}
