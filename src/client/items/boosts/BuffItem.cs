/*
 * Holds what a boost's page shows of one item or skin. parseBuffItem first fills in the item's own
 * picture and texts, then by kind adds a shop price or replaces them with those of a skin. How
 * many the player owns is not stored but asked from the bag at each reading.
 */
namespace Highmarch.Client;

/// <summary>An item that starts or lengthens a boost, or a look with its boosts.</summary>
public sealed class BuffItem
{
    public int id, type, sub_price, sub_salePrice, isShow;
    public string sub_icon = "", sub_des = "", sub_name = "";
    /// <summary>Of a cut price; a look's own time, -1 for a look that never ends.</summary>
    public long startTime, endTime;

    public int sub_owned => MyItems.Instance.GetItemCount(id);

    public static BuffItem parseBuffItem(int kind, int id, int shopCategory)
    {
        var item = new BuffItem
        {
            id = id, type = kind, sub_icon = "i" + Text(id), sub_des = MyItems.Instance.generateItemDesc(id),
            sub_name = Datas.getArString("itemName.i" + Text(id)),
        };
        // The carmot boost gets no price, so its price fields stay 0. Skins are looked up by id in
        // their own models. shopCategory matters only for the remaining kinds, which take their
        // price from that shelf.
        switch (kind)
        {
            case Constant.BuffType.BUFF_TYPE_ROZIRICOLLECT: break;
            case Constant.BuffType.BUFF_TYPE_MARCHSKIN: item.Wear("marchSkin_", ((ISkinModel)MarchSkinDataManager.Instance).Find(Text(id))); break;
            case Constant.BuffType.BUFF_TYPE_CITYSKIN: item.Wear("i_skinres_", ((ISkinModel)CitySkinDataManager.Instance).Find(Text(id))); break;
            default: item.TakePrice(Shop.Instance.getItem(shopCategory, id)); break;
        }
        return item;
    }

    private void Wear(string picture, SkinData? skin)
    {
        // For a skin that isn't found, the item's picture and texts from parseBuffItem stay and
        // the times stay 0.
        if (skin == null) return;
        (sub_icon, sub_name, startTime, endTime) = (picture + skin.skinid, Datas.getArString(skin.resname), skin.begintime, skin.endtime);
        // One line for each boost of the skin, with "%" after the value where it is a percentage.
        sub_des = string.Join('\n', skin.buffLst.Select(boost => Datas.getArStringWithParams("CastleSkin.Buff" + boost.id, Text(boost.val) + (boost.isPercent ? "%" : ""))));
    }

    private void TakePrice(HashObject offer) =>
        (sub_price, sub_salePrice, startTime, endTime, isShow) = (_Global.INT32(offer["price"]),
            _Global.INT32(offer["salePrice"]), _Global.INT64(offer["startTime"]), _Global.INT64(offer["endTime"]),
            _Global.INT32(offer["isShow"]));
}
