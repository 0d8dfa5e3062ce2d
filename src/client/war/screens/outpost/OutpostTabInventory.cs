/*
 * Lists the items the player owns for the war and leads to the shop for more. OnPush registers for
 * three events and loads the list; after that a use, a purchase or a new war status refreshes the
 * rows. The page also keeps, for its rows, the set of item types that are unfolded, which they
 * read and change through IsSelected, Select and Unselect. OnPopOver ends the listening and
 * forgets the selection.
 */
namespace Highmarch.Client;

/// <summary>What the player has for the war, and the way to more.</summary>
public sealed class OutpostTabInventory : TabContentUIObject, IAvaItemRows
{
    public OutpostStatusLabel lbTime = null!;
    public Label lbFrame = null!, lbDesc = null!, empty = null!;
    public ScrollList scrollList = null!;
    public AvaInventoryItem listItem = null!;
    public Button btnInventory = null!;

    /// <summary>The items whose rows show what they are good for.</summary>
    private readonly HashSet<int> selectedInventoryItem = [];
    /// <summary>
    /// Handed to scrollList by ShowAll, thinned out by OnAvaUseItem, and counted by Draw to decide
    /// whether the empty text appears.
    /// </summary>
    private List<AvaItem> inventoryItems = [];

    private static AvaInventory Goods => GameMain.Ava.Inventory;

    public override void Init()
    {
        base.Init();
        lbTime.Init();
        lbFrame.setBackground("square_blackorg", TextureType.DECORATION);
        (lbDesc.txt, empty.txt, btnInventory.txt) = (Datas.getArString("AVA.Outpost_item_allianceshopdesc"),
            Datas.getArString("Common.NoItem"), Datas.getArString("Allianceshop.allianceshoptitle"));
        btnInventory.EnableBlueButton(true);
        btnInventory.OnClick = () => MenuMgr.Instance.PushMenu("AvaShopMenu", null, "trans_horiz");
        scrollList.Init(listItem);
        selectedInventoryItem.Clear();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Off and then on again, so a repeated push doesn't register the handlers twice.
        Listen(false);
        Listen(true);
        ShowAll();
    }

    private void Listen(bool on)
    {
        // OnDestroy comes through here as well, when the Game may be gone already; then there is
        // nothing to sign off from.
        if (Engine.Stage.Current.Has<Game>() is not { Alive: true }) return;
        if (on)
        {
            Game.Event.RegisterHandler((int)EventId.AvaUseItem, OnAvaUseItem);
            Game.Event.RegisterHandler((int)EventId.AvaBuyItem, OnAvaBuyItem);
            Game.Event.RegisterHandler((int)EventId.AvaStatus, OnAvaStatusChanged);
        }
        else
        {
            Game.Event.UnregisterHandler((int)EventId.AvaUseItem, OnAvaUseItem);
            Game.Event.UnregisterHandler((int)EventId.AvaBuyItem, OnAvaBuyItem);
            Game.Event.UnregisterHandler((int)EventId.AvaStatus, OnAvaStatusChanged);
        }
    }

    private void ShowAll()
    {
        scrollList.SetData(inventoryItems = Goods.GetInventoryItems());
        scrollList.MoveToTop();
    }

    /// <summary>
    /// The selection goes by item type and not by row, so it survives a reload of the list;
    /// selecting a type twice changes nothing.
    /// </summary>
    public bool IsSelected(int itemType) => selectedInventoryItem.Contains(itemType);
    public void Select(int itemType) => selectedInventoryItem.Add(itemType);
    public void Unselect(int itemType) => selectedInventoryItem.Remove(itemType);

    public void UseItem(int itemType) => Goods.UseItem(itemType);

    private void OnAvaUseItem(object? sender, GameEventArgs args)
    {
        // Stops at an event of another kind or an item the inventory doesn't know. An item going
        // from 3 to 2 keeps its row, one going from 1 to 0 loses it, and the list isn't moved to
        // the top, so the player keeps his place.
        if (args is not AvaUseItemEventArgs used || Goods.GetItem(used.ItemId) is not { } item) return;
        if (item.Quantity < 1) inventoryItems.Remove(item);
        scrollList.UpdateData();
    }

    /// <summary>
    /// A purchase may bring an item that has no row yet, so the list is fetched anew, which also
    /// scrolls to the top.
    /// </summary>
    private void OnAvaBuyItem(object? sender, GameEventArgs args) => ShowAll();

    /// <summary>Shows the rows anew, for some things can be used in the battle only.</summary>
    private void OnAvaStatusChanged(object? sender, GameEventArgs args) => scrollList.UpdateData();

    public override void Update()
    {
        base.Update();
        lbTime.Update();
        scrollList.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        lbTime.Draw();
        lbFrame.Draw();
        lbDesc.Draw();
        btnInventory.Draw();
        scrollList.Draw();
        if (inventoryItems.Count == 0) empty.Draw();
    }

    public override void OnPopOver()
    {
        Listen(false);
        scrollList.Clear();
        selectedInventoryItem.Clear();
    }

    /// <summary>Signs off from events here, too: a restart takes the page away without closing it.</summary>
    protected override void OnDestroy()
    {
        Listen(false);
        base.OnDestroy();
    }
}
