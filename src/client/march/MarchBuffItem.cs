namespace Highmarch.Client;

/// <summary>A boost for a march: one that goes with it is ticked, one for the whole day is used at once.</summary>
public sealed class MarchBuffItem : ListItem
{
    public const string Ticked = "march_boost";
    private const int CombatGoods = 3;

    /// <summary>What the row shows. Only one that the player owns can be ticked.</summary>
    public sealed class Choice(int item)
    {
        public int Item => item;
        public bool Selected { get; set; }
        /// <summary>Whether the item helps all troops for a day, and not one march.</summary>
        public bool ForAll => item is BoostItems.Attack or BoostItems.Defence;
    }

    public Label lbFrame = null!, lbIcon = null!, lbDesc = null!, lbOwned = null!, l_Line = null!, l_status = null!, l_time = null!;
    public ToggleButton toggle = null!;

    /// <summary>The item's price, shown while the player has none.</summary>
    public SaleComponent saleComponent = null!;

    private Choice data = new(0);
    /// <summary>When the boost of the last such item ends.</summary>
    private long expireTime;

    public override void Init()
    {
        base.Init();
        lbFrame.setBackground("ui_hero_frame", TextureType.DECORATION);
        l_Line.setBackground("between line_list_small", TextureType.DECORATION);
        lbIcon.useTile = true;
        toggle.valueChangedFunc = on =>
        {
            data.Selected = on;
            handlerDelegate?.handleItemAction(Ticked, data);
        };
        btnSelect?.OnClick = Use;
        saleComponent.Init();
        l_status.txt = Datas.getArString("Common.InUse");
    }

    public override void SetRowData(object? row)
    {
        data = row as Choice ?? data;
        var count = MyItems.Instance.countForItem(data.Item);
        lbIcon.tile = GetBuffTileByItemId(data.Item) ?? TextureMgr.Instance.LoadTileOfItem(data.Item);
        title?.txt = Datas.getArString("itemName.i" + data.Item);
        lbDesc.txt = Datas.getArString("itemDesc.i" + data.Item);
        lbOwned.txt = _Global.Owned(count);
        toggle.SetVisible(!data.ForAll);
        toggle.SetDisabled(count < 1);
        if (data.ForAll) ShowForAll(count);
        else foreach (var part in (UIObject?[])[btnSelect, l_status, l_time, saleComponent]) part?.SetVisible(false);
    }

    protected override object?[] Now => [MyItems.Instance.countForItem(data.Item)];

    public override void UpdateData() => SetRowData(data);

    private void ShowForAll(long count)
    {
        expireTime = Prop.Instance.getBoostCombatProp(data.Item).expire;
        var inUse = GameMain.unixtime < expireTime;
        l_status.SetVisible(inUse);
        l_time.SetVisible(inUse);
        btnSelect?.SetVisible(!inUse);
        btnSelect?.txt = Datas.getArString(count > 0 ? "Common.Use_button" : "Common.BuyAndUse_button");
        if (count > 0) btnSelect?.changeToBlueNew();
        else btnSelect?.changeToGreenNew();
        if (Shop.Instance.getItem(CombatGoods, data.Item) is { } goods) saleComponent.ShowPrice(goods);
        saleComponent.SetVisible(!inUse && count < 1);
    }

    public override void Update()
    {
        base.Update();
        saleComponent.Update();
    }

    protected override void OnSecond()
    {
        if (!l_time.isVisible()) return;
        if (GameMain.unixtime >= expireTime) SetRowData(data);
        else l_time.txt = _Global.timeFormatStr(expireTime - GameMain.unixtime);
    }

    private void Use()
    {
        var item = data.Item;       // the row may show another one by the time it is bought
        if (MyItems.Instance.countForItem(item) > 0) UseOwned(item);
        else if (btnSelect?.Uses != true) Shop.Instance.swiftBuy(item, () => UseOwned(item));
    }

    private void UseOwned(int item)
    {
        SetRowData(data);
        MyItems.Instance.UseBoostCombat(item, _ => SetRowData(data));
    }

    public override void DrawItem()
    {
        toggle.SetSelected(data.Selected);      // its partner may have taken its place
        lbFrame.Draw();
        lbIcon.Draw();
        lbDesc.Draw();
        lbOwned.Draw();
        toggle.Draw();
        l_status.Draw();
        l_time.Draw();
        saleComponent.Draw();
        l_Line.Draw();
    }

    /// <summary>The picture of a boost that serves for one march; none for other things.</summary>
    public static Tile? GetBuffTileByItemId(int itemId)
    {
        var name = itemId switch
        {
            MarchItems.WarHorn => "buff_icon_once_attack",
            MarchItems.Bucklers => "buff_icon_once_life",
            MarchItems.MarchingSong => "buff_icon_once_speed",
            MarchItems.CallToArms => "buff_icon_once_marchsize1",
            MarchItems.GreatCall => "buff_icon_once_marchsize2",
            MarchItems.WarDogs => "buff_icon_once_attack2",
            MarchItems.Surgeon => "buff_icon_once_life2",
            MarchItems.BoarSpears => "buff_icon_once_attack3",
            MarchItems.StrongAxles => "buff_icon_collectResource",
            _ => null,
        };
        return name == null ? null : TextureMgr.Instance.IconSpt.GetTile(name);
    }
}
