/*
 * Orders a move of the outpost from the server and applies the answer. AvaInventory registers this
 * rule for the item types in its enum and calls Use, which sends the request through Move or, for
 * a fixed place without coordinates, opens a screen instead. The item is taken off only when a
 * reply has come.
 */
namespace Highmarch.Client;

/// <summary>Moves the outpost: to a chosen place, or where chance will have it.</summary>
public sealed class AvaRelocateItemRule : AvaUseItemRule
{
    public enum RelocateItemType
    {
        FixedPosition = WarItems.Road, RandomPosition = WarItems.Path, FixedPositionOnce = FixedPosition + WarItems.Twins, RandomPositionOnce = RandomPosition + WarItems.Twins,
    }

    private const string Screen = "AvaTeleport";
    public const string Busy = "relocate";

    public override int[] GetIdoneousItemTypes() => [.. Enum.GetValues<RelocateItemType>().Cast<int>()];
    public override bool ShowUse(AvaItem item) => true;
    public override bool CanUse(AvaItem item) => IsCombat;

    public override void Use(AvaItem item, params object[] args)
    {
        switch ((RelocateItemType)item.Type)
        {
            case RelocateItemType.FixedPosition or RelocateItemType.FixedPositionOnce:
                // Two or more arguments count as x and y. With fewer nothing is sent, and the
                // screen gets the item's type.
                if (args is [var x, var y, ..]) Move(new() { itemId = item.Type, xCoord = _Global.INT32(x), yCoord = _Global.INT32(y) });
                else MenuMgr.Instance.PushMenu(Screen, item.Type, "trans_zoomComp");
                break;
            case RelocateItemType.RandomPosition or RelocateItemType.RandomPositionOnce: Move(new() { itemId = item.Type }); break;
            default: throw new NotSupportedException($"{item.Type} moves no outpost.");
        }
    }

    /// <summary>
    /// The item types share one name, so while one move is under way a second is dropped silently.
    /// A null reply changes nothing here.
    /// </summary>
    private void Move(PBMsgReqAVARelocate request) => WarRequests.Post<PBMsgAVARelocate>("avaRelocate.php", request, moved =>
    {
        if (moved == null) return;
        MenuMgr.Instance?.OnceIsEnough();     // the second click of two leads nobody on
        MyItems.Instance.subtractItem(moved.itemId, 1);
        MenuMgr.Instance?.PopMenu(Screen);
        Game.Event?.Fire(this, new AvaMoveTileEventArgs(moved.oldxCoord, moved.oldyCoord, moved.xCoord, moved.yCoord));
        Used(moved.itemId);
    }, once: Busy);
}
