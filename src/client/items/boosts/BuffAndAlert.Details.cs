/*
 * Builds the page for one boost from its slot, its record and the items that bring it.
 * getSubMenuInfor sends the two kinds of skins to Skins, and for the rest finds the slot and lets
 * Items choose by type, with ForFights choosing by slot id for combat. Those choices end in
 * Always, which lists items whether the player has them or not, or in Owned, which first drops
 * what the bag lacks. The end time and the remaining uses come from the records in g_allBuffItems,
 * so these must be up to date before a page is asked for.
 */
namespace Highmarch.Client;

// What a boost's own page shows: the items that start or lengthen it.
public sealed partial class BuffAndAlert
{
    private const int ForTroops = Shop.ATTACK, ForGoods = Shop.PRODUCT, HidePrice = 5;

    /// <summary>What the page of a boost shows; null for protections that no item brings.</summary>
    public BuffPageData? getSubMenuInfor(int type, int id)
    {
        // Skins are answered before the slot lookup, because their page is made from the skin
        // models and not from a record.
        if (type == Constant.BuffType.BUFF_TYPE_CITYSKIN) return Skins(type, CitySkinDataManager.Instance);
        if (type == Constant.BuffType.BUFF_TYPE_MARCHSKIN) return Skins(type, MarchSkinDataManager.Instance);
        if (BuffSlot.Named(type, id) is not { } slot || Items(slot) is not { } items) return null;
        // Records stand at the same index as their slots in BuffSlot.All, so the slot's place
        // there finds its record.
        var record = g_allBuffItems[Array.IndexOf(BuffSlot.All, slot)];
        return new(type, id, slot.Picture, Describe(slot), record.endTime, slot.Id == BuffSlot.FoeLife ? 0 : record.remainCount, items);
    }

    /// <summary>
    /// Leaves out default skins and those the player doesn't own, so the list is empty when he has
    /// no other. The 0 is the count of uses, which skins don't have.
    /// </summary>
    private static BuffPageData Skins(int type, ISkinModel skins) => new(type, 0, "buff_icon_cityskin", Datas.getArString("BuffDescription.Skin"), skins.GetOwnSkinEndtimeMin(), 0,
        [.. skins
            .Arrange()
            .Where(skin => skin is { isown: true, isdefault: false })
            .Select(skin => BuffItem.parseBuffItem(type, _Global.INT32(skin.skinid), Shop.CITY_SKIN_PROP))]);

    /// <summary>
    /// The arm for Ration must stay before the general one for resources, which would otherwise
    /// catch it and offer slot.Id and slot.Id + 1 even when the player has neither.
    /// </summary>
    private static List<BuffItem>? Items(BuffSlot slot) => slot.Type switch
    {
        Constant.BuffType.BUFF_TYPE_PEASE => Always(slot, ForTroops, Constant.ItemId.Doves),
        Constant.BuffType.BUFF_TYPE_ANTI_SCOUT =>
        [
            new()
            {
                // This entry is no item from the bag: its id stays 0, and its texts and price are
                // set here instead of by parseBuffItem.
                type = slot.Type, sub_icon = slot.Picture, sub_des = Datas.getArString("WatchTower.AntiScoutDesc"), sub_name = Datas.getArString("WatchTower.AntiScouting"),
                sub_price = HidePrice, sub_salePrice = HidePrice,
            },
        ],
        Constant.BuffType.BUFF_TYPE_COMBAT => ForFights(slot),
        Constant.BuffType.BUFF_TYPE_RESOURCE when slot.Id == BuffSlot.Ration => Owned(slot, ForGoods, BoostItems.AllOf(slot.Id)),
        Constant.BuffType.BUFF_TYPE_RESOURCE => Always(slot, ForGoods, slot.Id, slot.Id + 1),
        Constant.BuffType.BUFF_TYPE_ROZIRICOLLECT => Owned(slot, ForTroops, BoostItems.ForCarmot),
        Constant.BuffType.BUFF_TYPE_RESOURCECOLLECT => Owned(slot, ForTroops, BoostItems.ForOtherGoods),
        _ => null,
    };

    /// <summary>
    /// Some slot ids are item ids too: FoeAttack and FoeLife list their own id, and MarchSize takes
    /// three in a row, slot.Id to slot.Id + 2. A combat slot without an arm here offers the item
    /// with its own id.
    /// </summary>
    private static List<BuffItem> ForFights(BuffSlot slot) => slot.Id switch
    {
        BuffSlot.Attack =>
        [
            .. Always(slot, ForTroops, BoostItems.Whetstone, BoostItems.Grindstone),
            .. Owned(slot, ForTroops, [BoostItems.MasterSmithsSteel, BoostItems.BlessedBlade, BoostItems.TemperedSteel, BoostItems.StarSteelBlades]),
        ],
        BuffSlot.Defence =>
        [
            .. Always(slot, ForTroops, BoostItems.OakShield, BoostItems.IronShield),
            .. Owned(slot, ForTroops, [BoostItems.TowerShield, BoostItems.BlessedShield, BoostItems.SteelShield, BoostItems.StarSteelShield]),
        ],
        BuffSlot.FoeAttack or BuffSlot.FoeLife => Owned(slot, ForTroops, [slot.Id]),
        BuffSlot.MarchSize => Owned(slot, ForTroops, Enumerable.Range(slot.Id, 3)),
        BuffSlot.HealSize => Owned(slot, ForTroops, BoostItems.AllOf(slot.Id)),
        BuffSlot.LuckOnLand => Owned(slot, ForTroops, BoostItems.AllOf(slot.Id)),
        BuffSlot.LuckByUses => [.. Always(slot, ForTroops, [.. BoostItems.AllOf(slot.Id).Where(BoostItems.IsGrimoire)]).Select(item => Told(item, "itemDesc.Grimoire"))],
        BuffSlot.LuckOfCrystals => [.. Always(slot, ForTroops, [.. BoostItems.AllOf(slot.Id).Where(BoostItems.IsCrystal)]).Select(item => Told(item, "itemDesc.BlessingCrystal"))],
        _ => Always(slot, ForTroops, slot.Id),
    };

    private static BuffItem Told(BuffItem item, string text)
    {
        // Puts the item's VALUE from the buff table into a text shared by its kind, in place of
        // the description from parseBuffItem. Without the table or the item's row the text shows
        // 0.
        item.sub_des = Datas.getArStringWithParams(text, GameMain.GdsManager.GetGds<GDS_BuffItem>()?.GetItemById(item.id)?.VALUE ?? 0);
        return item;
    }

    private static List<BuffItem> Always(BuffSlot slot, int shelf, params int[] items) => [.. items.Select(item => BuffItem.parseBuffItem(slot.Type, item, shelf))];
    private static List<BuffItem> Owned(BuffSlot slot, int shelf, IEnumerable<int> items) => Always(slot, shelf, [.. items.Where(item => MyItems.Instance.countForItem(item) > 0)]);
}
