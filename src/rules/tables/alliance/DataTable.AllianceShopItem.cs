namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class AllianceShopItem : DataRow<AllianceShopItem>
    {
        public int ITEMTYPE;                  // item id; key
        public int ISSHOW;                    // non-zero: the item is shown in the basic shop
        public int BASIC_SHOP_PRICE;          // price in expendable points
        public int QUANTITY_LIMITAION;        // how many a player may hold, unless the alliance level's Inventory_limit names another limit
        public int REQ_ALLIANCE_LEVEL;        // alliance level needed to buy it
        public int BUFF_ID;                   // the Buff row that using the item grants
        public int DURATION;                  // duration of that buff
        public int ONLY_CURRENT_AVA;
        public string REQ_SKILL_LEVEL = "";   // "skill_level" that the alliance needs; without "_" none
        public int BUY_TIME;                  // 1: used at once when bought, 0: goes into the inventory
    }
}
