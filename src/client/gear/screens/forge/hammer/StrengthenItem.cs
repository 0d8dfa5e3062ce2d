/*
 * Shows one hammer of the list and whether a blow with it is paid from stock or with gems.
 * SetRowData takes a Data, fills the labels and has ShowCost work out the price, which IsCanUse
 * and GetCostGems then report to StrengthenTab when the hammer lands. The price is worked out only
 * there, so a row has to be set again after the player's stock changes. A hammer id of -1 stands
 * for an empty cell throughout.
 */
namespace Highmarch.Client;

/// <summary>A hammer: how many there are, or the gems that a blow costs where something is missing.</summary>
public sealed class StrengthenItem : TouchedItem, IDraggedThing
{
    /// <summary>A hammer, and the next level's material. A master's hammer never fails, up to its level.</summary>
    public sealed record Data(int Hammer, int NeedItem, int NeedCount, int MasterLevel = 0);

    public const string Chosen = "choose";
    internal const int MastersSeal = 5121;

    public Button itemBackgroundBtn = null!;
    public Label itemIcon = null!, itemCnt = null!, itemGems = null!, levelLabel = null!;
    public FlashLabel? hilight;

    /// <summary>
    /// An empty cell until SetRowData is called, so the getters can be read before that.
    /// </summary>
    private Data data = new(-1, -1, -1);
    /// <summary>
    /// Null when the blow cannot be made, otherwise the gems it costs; 0 means that nothing has to
    /// be bought.
    /// </summary>
    private long? gems;

    public int GetHammerId() => data.Hammer;
    int IDraggedThing.ThingId => data.Hammer;
    string IDraggedThing.SourceType => "";
    public int GetNeedItemId() => data.NeedItem;
    public int GetNeedItemCount() => data.NeedCount;
    public long GetCostGems() => gems ?? 0;
    public bool IsMaxLevelUpRate() => data.Hammer != -1 && data.MasterLevel > 0;
    /// <summary>Whether hammers that the player lacks can be bought.</summary>
    public bool IsCanUse() => gems != null;
    public int ItemLevel() => data.MasterLevel;

    public override void Init()
    {
        base.Init();
        itemBackgroundBtn.OnClick = () =>
        {
            // An empty cell swallows the click, so it can never become the chosen hammer.
            if (data.Hammer != -1) handlerDelegate?.handleItemAction(Chosen, this);
        };
        levelLabel.setBackground("Hammer_level", TextureType.DECORATION);
        itemGems.setBackground("resource_icon_gems", TextureType.ICON);
        hilight?.Init();
        hilight?.setBackground("kuang1", TextureType.DECORATION);
        hilight?.mystyle.Border = new(10, 10, 10, 10);
        hilight?.SetVisible(false);
    }

    public override void SetRowData(object? data)
    {
        // Data of another type leaves the row as it was.
        if (data is not Data told) return;
        this.data = told;
        var isEmpty = told.Hammer == -1;
        itemBackgroundBtn.setNorAndActBG("Equipment_bg", isEmpty ? "Equipment_bg" : "Equipment_bg2");
        levelLabel.SetVisible(told.MasterLevel > 0 && !isEmpty);
        levelLabel.txt = _Global.GetString(told.MasterLevel);
        // A master's hammer is shown with the picture of MastersSeal, whatever its own id is.
        if (isEmpty) GearManager.Instance.SetImageNull(itemIcon);
        else GearSysHelpUtils.SetMyItemIcon(itemIcon, IsMaxLevelUpRate() ? MastersSeal : told.Hammer);
        ShowCost();
    }

    private void ShowCost()
    {
        var owned = MyItems.Instance.countForItem(data.Hammer);
        gems = data.Hammer == -1 ? null : Price(data, owned);
        itemCnt.SetVisible(data.Hammer != -1);
        // A comparison with null is false, so a hammer that cannot be used shows its owned count
        // and no gem icon. With a price of 30 the count label tells 30 instead of the number
        // owned.
        itemGems.SetVisible(gems > 0);
        itemCnt.txt = gems > 0 ? _Global.GetString(gems) : _Global.Times(owned);
    }

    /// <summary>
    /// Describes a blow to ForgeRules as two needs, one hammer and the next level's material, each
    /// with the number owned, the number needed and a price. The result is null where the rules
    /// give no price.
    /// </summary>
    private static long? Price(Data of, long owned)
    {
        var shop = Shop.Instance;
        // A hammer that is not in the shop list is passed with price 0. The shop wants the
        // category as well as the id, so that is looked up in the item list.
        var price = shop.IsInShopList(of.Hammer) ? shop.getCurPriceOfItem(_Global.INT32(Item(of.Hammer)?["category"]), of.Hammer) : 0;
        // Where the next level takes no material (NeedItem 0 or -1) the need stays at its default.
        var material = of.NeedItem > 0 ? new ForgeRules.Need(MyItems.Instance.countForItem(of.NeedItem), of.NeedCount, _Global.INT32(Item(of.NeedItem)?["price"])) : default;
        return ForgeRules.Gems(new(owned, 1, price), material, GearSysHelpUtils.UseToolsRate, GearSysHelpUtils.UseItemRate);
    }

    /// <summary>
    /// The item list is keyed by the letter i and the id, so hammer 5121 is found under "i5121".
    /// </summary>
    private static HashObject? Item(int id) => Datas.Instance.itemlist()?["i" + _Global.GetString(id)];

    public void Hilighten()
    {
        hilight?.SetVisible(true);
        hilight?.Begin(1, 1, 0);
    }

    public void Darken() => hilight?.SetVisible(false);

    /// <summary>Hides all but the hammer's picture, which then follows the pointer.</summary>
    public void OnlyShowHammer()
    {
        // Call this after SetRowData, which sets the visibility of the count, the gems and the
        // level again.
        foreach (var part in (ReadOnlySpan<UIObject>)[itemBackgroundBtn, itemCnt, itemGems, levelLabel]) part.SetVisible(false);
    }

    public override void Update()
    {
        base.Update();
        if (hilight is { visible: true }) hilight.Update();
    }

    public override void DrawItem()
    {
        itemBackgroundBtn.Draw();
        hilight?.Draw();
        itemIcon.Draw();
        itemCnt.Draw();
        itemGems.Draw();
        levelLabel.Draw();
    }
}
