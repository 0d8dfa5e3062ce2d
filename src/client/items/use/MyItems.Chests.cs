using System.Globalization;

namespace Highmarch.Client;

// Chests are opened by the realm, which tells what was in them.
public sealed partial class MyItems
{
    private void UseItemChest(ItemUse use)
    {
        if (HasEnoughGearStorage(use.Id)) VeskNet.UseItemChest(use.Id, use.Count, Opened(use, use.Count));
    }

    /// <summary>Opens a chest for players of a level: one at a time, and only for those who have come far enough.</summary>
    private void UseItemLevelChest(ItemUse use)
    {
        var level = MystryChest.Instance.GetLevelOfChest(use.Id);
        if (!HasEnoughGearStorage(use.Id)) return;
        if (_Global.INT32(Seed.At("player", "title")) >= level) VeskNet.UseItemChest(use.Id, Opened(use with { Tell = true }, 1));
        else ErrorMgr.Instance.PushError("", Datas.getArStringWithParams("MessagesModal.LevelUpChests", level));
    }

    private OkFunc Opened(ItemUse use, int count) => reply =>
    {
        subtractItem(use.Id, count);
        useChestGain(reply["items"], use.Id, use.Tell, isListed: HasPage(use.Id));
        Quests.Instance.checkForElse();
        priv_addGearItem(reply["gearDrop"]);
        ShowContents(use, reply);
        MenuMgr.Instance?.sendNotification(Constant.Notice.ITEM_USE_CHEST, use.Id);
    };

    /// <summary>Whether a chest can be opened now: one with gear needs room for it. If not, the player has been told why.</summary>
    public bool HasEnoughGearStorage(int itemId) => HasEnoughGearStorage(GetList(Category.Chest).Find(row => row.id == itemId) is { mayDropGear: true });

    public static bool HasEnoughGearStorage(bool mayDropGear)
    {
        if (!mayDropGear || GearManager.Instance.HasEnoughGearStorage()) return true;
        GearSysController.CheckIsGearSysUnlocked(AskForRoom,
            conditions => GearSysHelpUtils.PopupDefaultDialog("", SystemCfgCondition.Describe("Gear.GearNotUnlock", conditions), false));
        return false;
    }

    /// <summary>The blacksmith can keep more when he is higher, or when he eats some.</summary>
    private static void AskForRoom() => MenuMgr.Instance.Ask(new(Datas.getArString("Gear.StorageFull"), () =>
    {
        if (Building.Instance.getPositionForType(Constant.Building.BLACKSMITH) is > 0 and var slot) Building.Instance.openStandardBuilding(Constant.Building.BLACKSMITH, slot);
        else Building.Instance.AskFor(Constant.Building.BLACKSMITH, "DailyQuest.NoBlacksmithTips");
    })
    {
        Confirm = "Gear.StorageFullButton", Shape = QuestionShape.High,
    });

    /// <summary>Pieces that came out of a chest.</summary>
    public static void priv_addGearItem(HashObject? armsSeed)
    {
        foreach (var (_, told) in armsSeed ?? [])
        {
            var arm = new Arm();
            if (told.HasChildren) arm.Parse(told);
            if (arm.IsParseValid()) GearManager.Instance.GearWeaponry.AddArm(arm);
        }
    }

    /// <summary>Whether a page shows what was in the chest.</summary>
    private static bool HasPage(int chestId) => MystryChest.Instance.IsMystryChest(chestId) || MystryChest.Instance.IsLevelChest(chestId);

    private static void ShowContents(ItemUse use, HashObject reply)
    {
        if (!HasPage(use.Id)) return;
        var isMystery = MystryChest.Instance.IsMystryChest(use.Id);
        var shown = new ChestContents(use.Id, (int)(isMystery ? Category.MystryChest : Category.LevelChest)) { SubItems = reply["items"] };
        if (isMystery) shown = shown with { ItemCount = use.Count, GearDrop = reply["gearDrop"] };
        MenuMgr.Instance?.PushMenu("ChestDetail", shown, "trans_zoomComp");
    }

    public void useChestGain(HashObject? items, int chestId) => useChestGain(items, chestId, true);

    /// <param name="isListed">A page shows what it was: a long message would hide that, and say the same.</param>
    public void useChestGain(HashObject? items, int chestId, bool floatMsg, bool isListed = false)
    {
        var found = (items ?? []).Select(entry => (Id: int.Parse(entry.Key.AsSpan(1), CultureInfo.InvariantCulture), Count: _Global.INT32(entry.Value))).ToList();
        foreach (var (item, count) in found) AddItem(item, count);
        if (!floatMsg) return;
        if (chestId is >= 64000 and <= 64999 || found.Count == 0) Toast("ToastMsg.UseGearChest");
        else
        {
            var isShort = isListed && found.Count > 2;
            var names = isShort
                ? Datas.getArStringWithParams("Bag.Things", _Global.NumFormat(found.Sum(one => (long)one.Count)))
                : string.Join(", ", found.Select(one => Named(one.Id, one.Count)));
            MenuMgr.Instance?.PushMessage(Datas.getArStringWithParams("ToastMsg.UseChest", names), isShort ? 2 : 2 + found.Count / 2f, true);
        }
    }

    /// <summary>"Hourglass x3".</summary>
    public static string Named(int item, int count) => Datas.getArString("itemName.i" + Text(item)) + (count > 1 ? " x" + _Global.NumFormat(count) : "");

    /// <summary>Takes over what the player has chosen out of his chests.</summary>
    public void CustomChestUse(int chestId, int count, HashObject? gains)
    {
        subtractItem(chestId, count);
        useChestGain(gains, chestId);
    }

    /// <summary>The coins are for the well, which counts them by itself.</summary>
    private void UnpackFountainPack()
    {
        const int Coin = 941, InPurse = 5;
        Seed.Make("items", Key(Coin)).Value = countForItem(Coin) + InPurse;
    }
}
