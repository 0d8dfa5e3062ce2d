namespace Highmarch.Client;

/// <summary>Something that members get for their points.</summary>
public sealed class AvaItem(DataTable.AllianceShopItem row)
{
    private readonly int[] skill = row.REQ_SKILL_LEVEL.Split('_') is [var id, var level, ..] ? [_Global.INT32(id), _Global.INT32(level)] : [-1, -1];

    public int Type => row.ITEMTYPE;
    public int Quantity => (int)MyItems.Instance.countForItem(Type);
    /// <summary>How many a player may hold, before the alliance's level raises it.</summary>
    public int QuantityLimitation => row.QUANTITY_LIMITAION;
    public bool ShowInBasicShop => row.ISSHOW != 0;
    /// <summary>1 for an item that is used as soon as it is bought.</summary>
    public int BuyTime => row.BUY_TIME;
    /// <summary>The alliance's skill that it takes, and its level; -1 for none.</summary>
    public int RequireSkill => skill[0];
    public int RequireSkillLevel => skill[1];
    public int BuffId => row.BUFF_ID;
    public int Duration => row.DURATION;
    public int Price => row.BASIC_SHOP_PRICE;
    public int AllianceLevelLimitation => row.REQ_ALLIANCE_LEVEL;
    public string Name => Datas.getArString("itemName.i" + _Global.GetString(Type));
    public string Description => Datas.getArString("itemDesc.i" + _Global.GetString(Type));

    /// <summary>Whether screens have a button to use it.</summary>
    public bool ShowUse => GameMain.Ava.Inventory.GetUseItemRule(Type)?.ShowUse(this) ?? false;
    public bool CanUse => Quantity >= 1 && (GameMain.Ava.Inventory.GetUseItemRule(Type)?.CanUse(this) ?? false);
}
