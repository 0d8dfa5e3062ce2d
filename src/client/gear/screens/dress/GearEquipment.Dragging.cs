/*
 * Carries a piece of gear under the pointer, and dresses or undresses the knight when it is let
 * go. OnLongPress makes a floating cell and takes a worn piece off at once, OnLongMove moves the
 * cell, and the three release handlers choose PutOn, TakeOff or DropDragged. The first two start a
 * flight with Fly, and its landing changes the gear and queues the knight for saving. mDragedItem
 * is the piece in hand, and isAnimated keeps press, move and release out during a flight; Forget
 * clears both at the end.
 */
using Highmarch.Engine;
using static Highmarch.Client.GearScrollViewItem.ItemType;

namespace Highmarch.Client;

// A piece under the pointer, and what becomes of it.
public sealed partial class GearEquipment
{
    private const string Sound = "WYX_1_EquipGear_v01";
    private const float Speed = 1.8f, Slowing = -1.45f;
    /// <summary>
    /// Both a piece taken off and one that was replaced fly here before their cell is destroyed.
    /// </summary>
    private static readonly RectF OffTheScreen = new(300, 1000, 10, 10);

    private GearScrollViewItem? mDragedItem;
    private LineGUIAnimation? flight;
    private Action? landing;
    private bool isAnimated;

    private static GearManager Gear => GearManager.Instance;
    private static bool IsAtHome(Knight knight) => General.Instance.getGeneralStatus(knight.CityID, knight.KnightID) == Constant.GeneralStatus.IDLE;

    /// <summary>Whether the knight is here, and the first piece makes him stronger.</summary>
    public bool HasLesson => CurrentKnight is { } knight && IsAtHome(knight) && armSelect.HelpsWithFirst(knight);

    /// <summary>Tells why this piece can't change now.</summary>
    private bool MayMove(Arm arm, Knight knight)
    {
        if (!IsAtHome(knight)) ShowCantEquipTips(CantEquipCondition.KNIGHT_OUTSIDE);
        else if (!Gear.CanPutArm(arm, knight)) ShowCantEquipTips(CantEquipCondition.KNIGHT_LV_NOT_MET);
        else return true;
        return false;
    }

    public void OnLongPress(GearScrollViewItem? cell)
    {
        // HideTip is asked first, and when it returns true the press ends there.
        if (HideTip() || !canItem || cell?.TheArm is not { } arm || cell.tagItem.type == Blank || isAnimated
            || transition.IsTransiting || mDragedItem != null || !NewFteMgr.Instance.MayDrag(cell)) return;
        // Asked after the silent conditions, because MayMove shows the player a message when it
        // refuses.
        if (CurrentKnight is not { } knight || !MayMove(arm, knight)) return;
        arm = Gear.GearWeaponry.Newest(arm);
        // Noted now, because the list may be filled anew below and give this cell another piece.
        var (from, size) = (cell.tagItem.type, cell.rect);
        if (GearItems.Instance?.CreateMoveArmItem(arm) is not { } floating) return;
        // Done only once the floating cell exists, so that without an open menu the knight keeps
        // his piece. DropDragged can give it back.
        if (from == GearScrollViewItem.ItemType.Knight) Gear.RemoveArm(arm, knight);
        else armSelect.UpdateCurrent();
        mDragedItem = floating;
        floating.WithinRect(size);
        floating.tagItem.sourceType = from;
        OnLongMove();
        NewFteMgr.Instance.OnTraceDragDropBegin(nameof(mDragedItem), this);
    }

    /// <summary>Moves the dragged piece with the pointer, which stays at its lower edge.</summary>
    public void OnLongMove()
    {
        if (mDragedItem is not { } it || isAnimated) return;
        var at = _Global.TransCoordFromScrren(Stage.Current.Input.Pointer);
        // A cell of 100 by 100 with the pointer at (200, 300) goes to (150, 200).
        it.rect = it.rect with { X = at.X - it.rect.Width / 2, Y = at.Y - it.rect.Height };
    }

    /// <summary>Onto another piece: of the knight's, or of the store.</summary>
    private void OnLongRelease(GearScrollViewItem cell)
    {
        if (mDragedItem is not { } it || isAnimated || cell.TheArm == it.TheArm) return;
        // A worn piece comes off even over another place of the knight. One from the store is put
        // on, unless it was let go over a piece of the list.
        if (it.tagItem.sourceType == GearScrollViewItem.ItemType.Knight) TakeOff();
        else if (cell.tagItem.type == Scroll) DropDragged();
        else PutOn();
    }

    /// <summary>A dragged piece was let go over the store, or beside the page.</summary>
    private void OnScrollRelease()
    {
        if (mDragedItem is not { } it || isAnimated) return;
        if (it.tagItem.sourceType == GearScrollViewItem.ItemType.Knight) TakeOff();
        else DropDragged();
    }

    /// <summary>Anywhere else: the piece goes where it was not.</summary>
    private void OnOnlyWindowRelease()
    {
        if (mDragedItem is not { } it || isAnimated) return;
        if (it.tagItem.sourceType == GearScrollViewItem.ItemType.Knight) TakeOff();
        else PutOn();
    }

    private void PutOn()
    {
        // The category has to be valid here, as it becomes an index below.
        if (mDragedItem?.TheArm is not { } arm || CurrentKnight is not { } knight || !Arm.IsValidCategory(arm.Category)) return;
        if (!MayMove(arm, knight))      // he has left meanwhile
        {
            DropDragged();
            return;
        }
        // Categories count from 1 and places from 0, so category 3 lies at index 2. The places are
        // relative to the panel, whose corner is added for the flight.
        var place = panel.Destinations[arm.Category - 1];
        Fly(place with { X = place.X + panel.rect.X, Y = place.Y + panel.rect.Y }, OnLinePutFinish);
    }

    private void TakeOff()
    {
        if (CurrentKnight is not { } knight) return;
        // Only the knight's presence counts for taking off; MayMove would also ask whether he can
        // wear the piece.
        if (!IsAtHome(knight))
        {
            ShowCantEquipTips(CantEquipCondition.KNIGHT_OUTSIDE);
            DropDragged();
            return;
        }
        SoundMgr.Instance.PlayRelativeToGear(Sound);
        Fly(OffTheScreen, OnLineRemoveFinish);
    }

    private void Fly(RectF to, Action then)
    {
        (isAnimated, landing) = (true, then);
        // The cell starts from where it was let go, and the landing runs when the flight is over.
        flight = GUIAnimationManager.Instance.CreateLineAnimation(then, mDragedItem!, mDragedItem!.rect, to, 0, Speed, Slowing);
    }

    private void OnLinePutFinish()
    {
        if (mDragedItem is not { TheArm: { } arm } it || CurrentKnight is not { } knight) return;
        // Looked up again, as the store may have got a newer copy of the piece during the drag.
        arm = Gear.GearWeaponry.Newest(arm);
        // The place is read before Forget destroys the cell; the replaced piece starts from it.
        var (old, place) = (knight.GetArm(arm.Category), it.rect);
        // The old piece leaves before the new one takes the same category, and the knight is
        // queued once, after both changes.
        Gear.RemoveArm(old, knight);
        Gear.PutArm(arm, knight);
        GearNet.Instance.EnKnightQueue(knight);
        // Has to come before Forget, as it hands over mDragedItem.
        TellGuides(GearScrollViewItem.ItemType.Knight);
        Forget();
        armSelect.UpdateCurrent();
        SoundMgr.Instance.PlayRelativeToGear(Sound);
        if (old == null || GearItems.Instance?.CreateMoveArmItem(old) is not { } leaving) return;
        mDragedItem = leaving;
        leaving.WithinRect(place);
        // The replaced piece gets a flight of its own, which blocks new drags until Forget. Its
        // gear is already changed, so nothing more is saved at the end.
        Fly(OffTheScreen, Forget);
    }

    private void OnLineRemoveFinish()
    {
        if (mDragedItem is not { TheArm: { } arm } || CurrentKnight is not { } knight) return;
        // OnLongPress has already taken the piece off; this repeats it on the newest copy, so that
        // the save goes out without it.
        Gear.RemoveArm(Gear.GearWeaponry.Newest(arm), knight);
        GearNet.Instance.EnKnightQueue(knight);
        TellGuides(Scroll);
        Forget();
        // A list of all types, with CurrentType 0, doesn't match either and turns to the category
        // of the piece.
        if (arm.Category == armSelect.CurrentType) armSelect.UpdateCurrent();
        else
        {
            armSelect.SetArmType(arm.Category);
            Hilighten();
        }
    }

    private void TellGuides(GearScrollViewItem.ItemType where) => NewFteMgr.Instance.OnTraceDragDropDone(mDragedItem, where.ToString());

    private void Forget()
    {
        // Switched off before the cell is destroyed, so that the flight no longer moves it. With
        // nothing in hand the whole method does no harm.
        flight?.Enable = false;
        mDragedItem?.OnPopOver();
        (mDragedItem, flight, isAnimated) = (null, null, false);
    }

    /// <summary>Ends a drag that came to nothing. A piece taken off the knight goes back to him; he is saved anew, as an older save may have left without it.</summary>
    private void DropDragged()
    {
        if (mDragedItem is not { } it) return;
        // The piece goes back only if its newest copy is still unworn and the knight's place for
        // it is still empty; otherwise it stays where the data has it.
        if (it.tagItem.sourceType == GearScrollViewItem.ItemType.Knight && it.TheArm is { } held && Gear.GearWeaponry.Newest(held) is { IsArmed: false } arm
            && CurrentKnight is { } knight && !knight.IsArmed(arm.Category))
        {
            Gear.PutArm(arm, knight);
            GearNet.Instance.EnKnightQueue(knight);
        }
        // Blank stands for a drag that changed nothing, where the landings name Knight or Scroll.
        TellGuides(Blank);
        Forget();
        // Filled after the piece was put back, so that the list goes by what the knight wears now.
        armSelect.UpdateCurrent();
    }
}
