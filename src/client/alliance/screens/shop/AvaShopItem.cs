using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A thing of the alliance's shop. A tap turns its row over, where it says what it is good for.</summary>
public sealed class AvaShopItem : ListItem
{
    private const float TurnSeconds = 0.25f, TimeSeconds = 0.5f;
    private const string Red = "<color=#ff8573>{0}</color>";

    public Label lockIcon = null!, informationIcon = null!, owned = null!, price = null!, require = null!, mask = null!, line = null!;
    public Button btnDetail = null!;

    private AvaItem avaItem = null!;
    private double lastUpdateTime;
    private float turned;

    private static AvaShopMenu Menu => MenuMgr.Instance.getMenu<AvaShopMenu>() ?? throw new InvalidOperationException("AvaShopMenu is invalid.");

    /// <summary>What it brings is used at once, and lasts for a time.</summary>
    private bool IsBuff => avaItem.BuyTime != 0;

    public override void Init()
    {
        base.Init();
        useGroupDraw = false;
        icon?.useTile = true;
        lockIcon.setBackground("icon_lock", TextureType.ICON);
        informationIcon.setBackground("infor_icon", TextureType.DECORATION);
        price.setBackground("HP_icon", TextureType.DECORATION);
        line.setBackground("between line_list_small", TextureType.DECORATION);
        btnSelect?.OnClick = OnBuyClick;
        btnDetail.OnClick = OnDetailClick;
    }

    public override void SetRowData(object? data)
    {
        avaItem = data as AvaItem ?? throw new ArgumentException("A row of the shop needs a thing to sell.", nameof(data));
        UpdateData();
        icon?.tile = TextureMgr.Instance.LoadTileOfItem(avaItem.Type);
        title?.txt = avaItem.Name;
        price.txt = _Global.NumFormat(avaItem.Price);
        description?.txt = avaItem.Description;
        turned = Menu.IsSelected(avaItem.Type) ? 1 : 0;
    }

    public override void UpdateData()
    {
        var limit = GameMain.Ava.Inventory.GetItemQuantityLimitUpgradeVer(avaItem.QuantityLimitation, avaItem.Type);
        var full = !IsBuff && avaItem.Quantity >= limit;
        if (IsBuff) UpdateBuffTime();
        else
        {
            var count = $"{_Global.GetString(avaItem.Quantity)}/{_Global.GetString(limit)}";
            owned.txt = $"{Datas.getArString("Common.Owned")}: {(full ? Red.Replace("{0}", count, StringComparison.Ordinal) : count)}";
        }
        var isYoung = GameMain.Ava.Alliance.Level < avaItem.AllianceLevelLimitation;
        var isWar = !isYoung && !IsBuff && (GameMain.Ava.Event.CanEnterAvaMiniMap() || GameMain.Ava.Event.CurStatus == AvaEvent.AvaStatus.Match);
        lockIcon.SetVisible(isYoung);
        require.SetVisible(isYoung || isWar);
        require.txt = isYoung ? Datas.GetFormattedString("Allianceshop.basicshop_unlockrequirement", avaItem.AllianceLevelLimitation) : Datas.getArString("Allianceshop.basicshop_BuyingPohibitedDuringTheBattle");
        if (btnSelect == null) return;
        btnSelect.SetVisible(!isYoung && !isWar);
        btnSelect.txt = Datas.getArString(IsBuff ? "Common.BuyAndUse_button" : "Common.Buy");
        btnSelect.SetFont(IsBuff ? FontSize.Font_20 : FontSize.Font_22);
        btnSelect.EnableGreenButton(!full && GameMain.Ava.Player.ExpendablePoint >= avaItem.Price);
    }

    private long BuffEnd() => GameMain.PlayerBuffs.HomeRunningBuffs.GetRunningBuffEndTimeBy(avaItem.BuffId, BuffSource.Item);

    private void UpdateBuffTime() => owned.txt = Datas.GetFormattedString("AllianceShop.item_active",
        BuffEnd() - GameMain.unixtime is > 0 and var left ? _Global.timeFormatShortStrEx((int)left, false) : "0s");

    public override void Update()
    {
        base.Update();
        var clock = Stage.Current.Clock;
        turned = Math.Clamp(turned + (Menu.IsSelected(avaItem.Type) ? 1 : -1) * clock.Delta / TurnSeconds, 0, 1);
        if (!IsBuff || clock.Real - lastUpdateTime < TimeSeconds) return;
        lastUpdateTime = clock.Real;
        UpdateBuffTime();
    }

    private void OnDetailClick()
    {
        if (Menu.IsSelected(avaItem.Type)) Menu.Unselect(avaItem.Type);
        else Menu.Select(avaItem.Type);
    }

    private void OnBuyClick()
    {
        if (IsBuff && BuffEnd() > GameMain.unixtime) AllianceDialogs.Push(Datas.getArString("Buff.Bufflist_Confirm"), 320, 100, 90, "", "Common.Confirm", Buy);
        else Buy();

        void Buy() => Menu.BuyItem(avaItem.Type, 1);
    }

    public override void DrawItem()
    {
        icon?.Draw();
        lockIcon.Draw();
        btnDetail.Draw();
        var gui = Gui.Current;
        var color = gui.Color;
        // One side fades out before the other comes.
        gui.Color = color.WithAlpha(color.A * Math.Max(0, 1 - 2 * turned));
        if (turned < 0.5f) foreach (var part in (ReadOnlySpan<UIObject>)[informationIcon, title!, owned, price]) part.Draw();
        gui.Color = color.WithAlpha(color.A * Math.Max(0, 2 * turned - 1));
        if (turned > 0.5f)
        {
            mask.Draw();
            description?.Draw();
        }
        gui.Color = color;
        require.Draw();
        btnSelect?.Draw();
        line.Draw();
    }
}
