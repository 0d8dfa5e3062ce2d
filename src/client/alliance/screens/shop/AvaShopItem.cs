/*
 * One row of the alliance's shop, which adds a price, a lock and buying to the row that turns
 * over. UpdateData works out from the inventory, the alliance's level and the state of the war
 * whether the thing can be bought, and sets texts and button to match. For things that last for a
 * time, OnSecond keeps the time left current. A purchase goes through AvaShopMenu, which also
 * remembers which rows are turned.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A thing of the alliance's shop.</summary>
public sealed class AvaShopItem : AvaItemRow
{
    private const string Red = "<color=#ff8573>{0}</color>";

    public Label lockIcon = null!, price = null!;

    private static AvaShopMenu Menu => MenuMgr.Instance.getMenu<AvaShopMenu>() ?? throw new InvalidOperationException("AvaShopMenu is invalid.");
    protected override IAvaItemRows Rows => Menu;

    /// <summary>What it brings is used at once, and lasts for a time.</summary>
    private bool IsBuff => avaItem.BuyTime != 0;

    public override void Init()
    {
        base.Init();
        lockIcon.setBackground("icon_lock", TextureType.ICON);
        price.setBackground("HP_icon", TextureType.DECORATION);
        btnSelect?.OnClick = OnBuyClick;
    }

    public override void UpdateData()
    {
        price.txt = _Global.NumFormat(avaItem.Price);
        var limit = GameMain.Ava.Inventory.GetItemQuantityLimitUpgradeVer(avaItem.QuantityLimitation, avaItem.Type);
        // Only things that are kept can be full. With 5 owned and a limit of 5, the count turns
        // red and the button is disabled.
        var full = !IsBuff && avaItem.Quantity >= limit;
        if (IsBuff) UpdateBuffTime();
        else
        {
            var count = $"{_Global.GetString(avaItem.Quantity)}/{_Global.GetString(limit)}";
            owned.txt = $"{Datas.getArString("Common.Owned")}: {(full ? Red.Replace("{0}", count, StringComparison.Ordinal) : count)}";
        }
        var isYoung = GameMain.Ava.Alliance.Level < avaItem.AllianceLevelLimitation;
        // War counts only when the level suffices, so the row gives one reason at a time. What is
        // used at once stays on sale during a war.
        var isWar = !isYoung && !IsBuff && (GameMain.Ava.Event.CanEnterAvaMiniMap() || GameMain.Ava.Event.CurStatus == AvaEvent.AvaStatus.Match);
        lockIcon.SetVisible(isYoung);
        require.SetVisible(isYoung || isWar);
        require.txt = isYoung
            ? Datas.GetFormattedString("Allianceshop.basicshop_unlockrequirement", avaItem.AllianceLevelLimitation)
            : Datas.getArString("Allianceshop.basicshop_BuyingPohibitedDuringTheBattle");
        if (btnSelect == null) return;
        btnSelect.SetVisible(!isYoung && !isWar);
        btnSelect.txt = Datas.getArString(IsBuff ? "Common.BuyAndUse_button" : "Common.Buy");
        btnSelect.SetFont(IsBuff ? FontSize.Font_20 : FontSize.Font_22);
        btnSelect.EnableGreenButton(!full && GameMain.Ava.Player.ExpendablePoint >= avaItem.Price);
    }

    private long BuffEnd() => GameMain.PlayerBuffs.HomeRunningBuffs.GetRunningBuffEndTimeBy(avaItem.BuffId, BuffSource.Item);

    /// <summary>
    /// An end that has passed, or a buff that does not run, gives a difference of zero or less and
    /// shows as 0s.
    /// </summary>
    private void UpdateBuffTime() => owned.txt = Datas.GetFormattedString("AllianceShop.item_active",
        BuffEnd() - GameMain.unixtime is > 0 and var left ? _Global.timeFormatShortStrEx((int)left, false) : "0s");

    protected override void OnSecond()
    {
        if (IsBuff) UpdateBuffTime();
    }

    private void OnBuyClick()
    {
        // The type is kept before the question is asked, because SetRowData may give this row
        // another thing before the answer comes.
        var wanted = avaItem.Type;
        if (IsBuff && BuffEnd() > GameMain.unixtime)
            MenuMgr.Instance.Ask(new(Datas.getArString("Buff.Bufflist_Confirm"), Buy) { Confirm = "Common.Confirm", Shape = QuestionShape.OfOffice });
        else Buy();

        // Nothing asks before points go: a second click at once was meant for the first one.
        void Buy()
        {
            MenuMgr.Instance.OnceIsEnough();
            Menu.BuyItem(wanted, 1);
        }
    }

    protected override void DrawFront() => price.Draw();
    protected override void DrawMark() => lockIcon.Draw();
}
