/*
 * A row of the outpost's inventory: how many of a thing the player has, how many he may have, and
 * whether he can use it now. Init sets the fixed words and the click, while UpdateData sets what
 * depends on avaItem. Using a thing is passed on to the inventory tab, which is also the source of
 * the rows.
 */
namespace Highmarch.Client;

/// <summary>A thing of the war that the player has.</summary>
public sealed class AvaInventoryItem : AvaItemRow
{
    /// <summary>
    /// Looked up anew on each access, and it throws if the menu or its tab isn't there.
    /// </summary>
    private static OutpostTabInventory Tab => (MenuMgr.Instance.getMenu<OutpostMenu>() ?? throw new InvalidOperationException("OutpostMenu is invalid.")).GetInventoryTab()
        ?? throw new InvalidOperationException("OutpostTabInventory is invalid.");

    protected override IAvaItemRows Rows => Tab;

    public override void Init()
    {
        base.Init();
        require.txt = Datas.getArString("AVA.Outpost_item_noneusedesc");
        btnSelect?.txt = Datas.getArString("Common.Use_button");
        btnSelect?.OnClick = () =>
        {
            // The thing is read at the click and not in Init, so a row that has since been given
            // another thing uses that one.
            if (Payment.IsMeant) Tab.UseItem(avaItem.Type);
        };
    }

    public override void UpdateData()
    {
        var limit = GameMain.Ava.Inventory.GetItemQuantityLimitUpgradeVer(avaItem.QuantityLimitation, avaItem.Type);
        owned.txt = $"{Datas.getArString("Common.Owned")}: {_Global.GetString(avaItem.Quantity)}/{_Global.GetString(limit)}";
        // The button and the note never show together, as one needs CanUse and the other its
        // opposite. A thing that can't be used outside of combat shows neither.
        btnSelect?.SetVisible(avaItem is { ShowUse: true, CanUse: true });
        require.SetVisible(avaItem is { ShowUse: true, CanUse: false } && GameMain.Ava.Event.CurStatus == AvaEvent.AvaStatus.Combat);
    }

    /// <summary>Whether the last one has been used: then the row fades.</summary>
    public override bool isUseOutListItem() => avaItem.Quantity < 1;
}
