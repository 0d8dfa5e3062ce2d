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

    /// <summary>Takes back all that the guide has lent.</summary>
    public void TrimFteFakeDatas(int fteId)
    {
        if (General.Instance.RemoveFteKnights(fteId)) GearData.Instance.SetKnightSequence();
        TrimGears(arm => arm.belongFteId == fteId);
        foreach (var shelf in Shelves)
            foreach (var row in MyItems.Instance.GetList(shelf).FindAll(row => row.belongFteId == fteId))
            {
                row.belongFteId = -1;
                MyItems.Instance.subtractItem(row.id, row.fteFakeCount);
            }
    }

    /// <summary>A knight may wear one.</summary>
    public void TrimGears(Predicate<Arm> which)
    {
        foreach (var arm in Store.GetArms().FindAll(which))
        {
            GearManager.Instance.RemoveArm(arm, arm.KnightID);
            Store.RemoveArm(arm);
        }
    }
}
