using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Lends the player what a guide needs, and takes it back. All of it bears the guide's number and exists on this machine only, so a fresh
/// state of the player's sweeps it away, too.
/// </summary>
public sealed class NewFteFakeDatasMgr
{
    private static readonly MyItems.Category[] Shelves =
        [MyItems.Category.General, MyItems.Category.Chest, MyItems.Category.TreasureChest, MyItems.Category.TreasureItem, MyItems.Category.EquipStrengthen];

    /// <summary>What lay on the forge before a lent piece did.</summary>
    private (Arm[]? Arms, int At) before;

    private static Weaponry Store => GearManager.Instance.GearWeaponry;

    public static NewFteFakeDatasMgr Instance => Stage.Current.One<NewFteFakeDatasMgr>();

    /// <summary>Anew each time: what was lent before is taken back first.</summary>
    public void Lend(int fteId, NewFteRewards things)
    {
        TrimFteFakeDatas(fteId);
        foreach (var knight in things.knightDatas)
        {
            var node = NewFteRewards.FakeKnight(knight);
            node.Add("belongFteId", (object)fteId);
            General.Instance.InsertFteKnight(node);
        }
        foreach (var gear in things.gearDatas)
            for (var n = 0; n < gear.gearCount; n++) LendGear(fteId, gear);
        foreach (var item in things.itemDatas) LendItem(fteId, item);
    }

    public Arm LendGear(int fteId, NewFteRewards.GearData gear)
    {
        var arm = NewFteRewards.FakeGearArm(gear);
        arm.belongFteId = fteId;
        Store.AddArm(arm);
        return arm;
    }

    public void LendItem(int fteId, NewFteRewards.ItemData item) => MyItems.Instance.AddFteFakeItem(item.itemId, item.itemCount, fteId);

    /// <summary>The forge works on it until it is taken back.</summary>
    public void LayOnForge(Arm arm)
    {
        if (GearData.Instance is { CurrentArm: not { belongFteId: > 0 } } forge) before = (forge.GetArmArray(), forge.CurrentArmIndex);
        Work([arm], 0);
    }

    private static void Work(Arm[]? arms, int at)
    {
        GearData.Instance.Arms = arms;
        GearData.Instance.CurrentArmIndex = at;
    }

    /// <summary>Takes back all that the guide has lent.</summary>
    public void TrimFteFakeDatas(int fteId)
    {
        if (General.Instance.RemoveFteKnights(fteId)) GearData.Instance.SetKnightSequence();
        Remove(arm => arm.belongFteId == fteId);
        foreach (var shelf in Shelves)
            foreach (var row in MyItems.Instance.GetList(shelf).FindAll(row => row.belongFteId == fteId))
            {
                row.belongFteId = -1;
                MyItems.Instance.subtractItem(row.id, row.fteFakeCount);
            }
        ClearForge();
    }

    /// <summary>Takes back the gear of all guides.</summary>
    public void TrimGears()
    {
        Remove(arm => arm.belongFteId > 0);
        ClearForge();
    }

    /// <summary>A knight may wear one, and stones may sit in it.</summary>
    private static void Remove(Predicate<Arm> which)
    {
        foreach (var arm in Store.GetArms().FindAll(which))
        {
            foreach (var stones in arm.Skills.Values.Select(skill => skill.Stone).Where(GearManager.Instance.IsStoneIDLegal).CountBy(stone => stone))
                PutBack(stones.Key, stones.Value, arm.belongFteId);
            GearManager.Instance.RemoveArm(arm, arm.KnightID);
            Store.RemoveArm(arm);
        }
    }

    /// <summary>Gives back an item that was lent and used. With the last one its row has gone from the bag, and the row's mark with it.</summary>
    private static void PutBack(int item, int count, int fteId)
    {
        if (Array.Exists(Shelves, shelf => MyItems.Instance.GetInventoryInfo(item, shelf)?.belongFteId == fteId)) MyItems.Instance.AddItem(item, count);
        else MyItems.Instance.AddFteFakeItem(item, count, fteId);
    }

    /// <summary>The player's own piece comes back to the forge, which counts hammers and stones anew then.</summary>
    private void ClearForge()
    {
        if (GearData.Instance.CurrentArm is { belongFteId: > 0 } worked && Store.GetArm(worked.PlayerID) == null) Work(before.Arms, before.At);
    }
}
