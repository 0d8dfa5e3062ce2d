namespace Highmarch.Client;

// Chests that surveys bring: those that are still on their way don't show.
public sealed partial class MyItems
{
    public void updateTreasureChest()
    {
        var rows = GetList(Category.TreasureChest);
        rows.Clear();
        foreach (var (key, count) in Seed["items"] ?? [])
        {
            var id = _Global.GetIdFromKey(key);
            if (TableCategory(id) != (int)Category.TreasureChest) continue;
            var here = _Global.INT64(count) - March.Instance.itemCountInSurveyList(id);
            if (here > 0) rows.Add(new() { id = id, category = (int)Category.TreasureChest, quant = here, useInList = true });
        }
        reSort(Category.TreasureChest);
    }

    /// <summary>Gives how many are left. Nothing is taken when there are too few, and then it is 0.</summary>
    public int substractTreasureChest(int itemId, int num)
    {
        var rest = GetItemCount(itemId) - num;
        if (rest < 0) return 0;
        Seed.Make("items", Key(itemId)).Value = (long)rest;
        updateTreasureChest();
        TellMenus();
        return rest;
    }
}
