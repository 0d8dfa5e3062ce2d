/*
 * Lets the player set how many items to use for more room, and shows the troops against the room
 * as he does so. OnPush reads the argument and sets the bounds of the counter,
 * priv_useNumberChanged writes the sum, and OnUse sends the number to ChooseTroops, which turns it
 * into room.
 */
namespace Highmarch.Client;

/// <summary>How many items make room for more troops in a move to another city.</summary>
public sealed class AddMrachMaxMenu : SellItemPopupMenu
{
    /// <summary>Room without items, room that items make already, the troops that are chosen, and their marches as a text.</summary>
    internal sealed record Argument(long Room, long Extra, long Troops, string Marches);

    public Label tp_l_troop0 = null!, tp_l_troop = null!;

    private Argument asked = new(0, 0, 0, "");

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Reassign.Text1");
        btnSell.txt = Datas.getArString("Common.Use_button");
        btnSell.OnClick = OnUse;
        goldWillGet.SetVisible(false);
        goldIcon.SetVisible(false);
    }

    public override void OnPush(object? param)
    {
        // Without a fitting argument the one from the last opening stays, or the zeros from the
        // start.
        asked = param as Argument ?? asked;
        base.OnPush(MarchItems.Everybody);
        var needed = Math.Max(0, (asked.Troops - asked.Room) / MarchDataManager.RoomOfItem);
        min.txt = _Global.GetString(needed);
        tp_l_troop0.txt = asked.Marches;
        // The lower bound can't pass Most: if 5 are needed and Most is 3, it is 3, while the label
        // above still tells 5.
        count.Min = Math.Min(needed, Most);
        // The counter begins at the items already counted in Extra, so opening the screen again
        // shows the earlier choice.
        count.Show(Most, asked.Extra / MarchDataManager.RoomOfItem);
        priv_useNumberChanged(count.Value);
        if (ownItemCount > 0) btnSell.changeToBlueNew();
        else btnSell.changeToGreyNew();
    }

    /// <summary>
    /// At 0 the green part with the added room is left out.
    /// </summary>
    protected override void priv_useNumberChanged(long number) => tp_l_troop.txt = $"{_Global.NumSimlify(asked.Troops)}/{_Global.NumSimlify(asked.Room)}"
        + (number == 0 ? "" : $"+<color=#00ff00>{_Global.NumSimlify(number * MarchDataManager.RoomOfItem)}</color>");

    private void OnUse()
    {
        // Writing must end before count.Value is read below.
        count.EndWriting();
        MenuMgr.Instance.PopMenu(menuName);
        // The notice carries a number of items, not of troops.
        MenuMgr.Instance.sendNotification(Constant.Notice.OnMarchAddItemUse, count.Value);
    }

    public override void DrawItem()
    {
        base.DrawItem();
        tp_l_troop0.Draw();
        tp_l_troop.Draw();
    }
}
