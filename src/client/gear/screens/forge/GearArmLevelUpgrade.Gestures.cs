/*
 * Turns gestures on the page into picking up, feeding and explaining pieces. A long press calls
 * PickUp, which puts a copy of the row into carried; moves let it follow the pointer, and the
 * release ends in Feed or GoBack. While carried is set, no other piece is picked up, and it stays
 * set during a flight until the callback clears it. Clicks open tips; shown and explained remember
 * what is lit, so that HideTips can darken it.
 */
namespace Highmarch.Client;

// A piece is picked up in the list and let go over the disc, or clicked twice. Clicks show tips.
public sealed partial class GearArmLevelUpgrade
{
    private DragDropedObject? carried;
    /// <summary>The list slides under the pointer: nothing is picked up.</summary>
    private bool isSliding;
    private GearScrollViewItem? shown;
    private ArmSkillButton? explained;

    protected override void OnGesture(GestureEventType type, List<ITouchable> touchables)
    {
        // While the frame flashes, the list is about to be filled anew, so gestures over the old
        // rows are dropped.
        if (flashhilight.isVisible()) return;
        var cell = touchables.OfType<GearScrollViewItem>().FirstOrDefault(it => it.TheArm != null);
        switch (type)
        {
            case GestureEventType.LongPress: PickUp(cell); break;
            case GestureEventType.LongMove: carried?.Follow(); break;
            case GestureEventType.LongRelease: LetGo(cell, touchables.Contains(weaponsView)); break;
            // Must stand before the case for clicks, which takes double clicks too. Feed does
            // nothing if PickUp left carried null.
            case GestureEventType.DoubleClicked when cell?.tagItem.type == GearScrollViewItem.ItemType.Scroll:
                PickUp(cell);
                Feed();
                break;
            // A click on a skill's place is left to the button's own OnClick, unless the tip of a
            // piece is open: then any click goes to Explain, which closes it.
            case GestureEventType.Clicked or GestureEventType.DoubleClicked when gearTip.IsShowTip() || !touchables.Exists(it => it is ArmSkillButton): Explain(cell); break;
            case GestureEventType.SlidePress when touchables.Contains(weaponsView): isSliding = true; break;
            case GestureEventType.SlidePress when touchables.Contains(upper): Slide(type); break;
            case GestureEventType.SlideMove: Slide(type); break;
            case GestureEventType.SlideOver:
                isSliding = false;
                Slide(type);
                break;
        }
    }

    private void PickUp(GearScrollViewItem? cell)
    {
        HideTips();
        // The tests run in order and the copy is made last, so a refused pick-up leaves no copy
        // behind.
        if (isSliding
            || carried != null
            || cell?.tagItem.type != GearScrollViewItem.ItemType.Scroll
            || !NewFteMgr.Instance.MayDrag(cell)
            || GearItems.Instance?.CreateMoveArmItem(cell.TheArm) is not { } copy)
            return;
        var place = cell.GetAbsoluteRect();
        copy.WithinRect(place);
        carried = new(copy, place);
        carried.Follow();
        // Lights promise a gain only if the ring can still reach a place.
        if (armPanel.CanEat()) Promise(copy.TheArm!);
        NewFteMgr.Instance.OnTraceDragDropBegin(nameof(carried), this);
    }

    /// <summary>Over the disc it is fed; anywhere else it goes back.</summary>
    private void LetGo(GearScrollViewItem? cell, bool isOverList)
    {
        // Also ends here when nothing is carried, because null doesn't match the pattern.
        if (carried is not { IsFlying: false }) return;
        // The list wins over the disc. A cell of type Knight counts as the disc.
        if (!isOverList && (cell?.tagItem.type == GearScrollViewItem.ItemType.Knight || IsOverDisc())) Feed();
        else GoBack();
    }

    private bool IsOverDisc()
    {
        // The disc's rect is relative to the panel, so it is moved by the panel's position before
        // the pointer is tested.
        var (disc, at) = (armPanel.centerBack.rect, _Global.TransCoordFromScrren(Highmarch.Engine.Stage.Current.Input.Pointer));
        return disc.Moved(armPanel.rect.Position).Contains(at);
    }

    protected override void GoBack()
    {
        if (carried is { IsFlying: false }) carried.FlyBack(() => carried = null);
    }

    /// <summary>Puts the carried piece back without a flight, because the page is left.</summary>
    private void PutBack()
    {
        carried?.Drop();
        carried = null;
    }

    /// <summary>The first click closes what is open, the next one tells all about a piece.</summary>
    private void Explain(GearScrollViewItem? cell)
    {
        if (HideTips() || cell?.tagItem.type != GearScrollViewItem.ItemType.Scroll || cell.TheArm is not { PlayerID: > 0 } arm || NewFteMgr.Instance.IsDoingFte) return;
        gearTip.SetIsShowCompare(false);
        gearTip.ShowTip(arm);
        cell.Hilighten();
        shown = cell;
    }

    private void ShowSkill(ArmSkillButton place)
    {
        // Read before HideTips, which clears explained. A second click on the same place just
        // closes its tip; a click on another place closes the old tip and goes on to open the new
        // one.
        var isOpen = explained == place;
        if (HideTips() && isOpen || place.Skill is not { ID: not ArmSkill.None } skill || NewFteMgr.Instance.IsDoingFte) return;
        (armPanel.tip.TheArm, armPanel.tip.Skill) = (Current, skill);
        place.Hilighten();
        explained = place;
        armPanel.tip.Show();
    }

    /// <summary>Closes all tips of the page. True when there was something to close.</summary>
    private bool HideTips()
    {
        // Taken before anything is closed, since the answer would be false afterwards.
        var wasOpen = gearTip.IsShowTip() || explained != null || singleTip.IsShow();
        if (gearTip.IsShowTip()) gearTip.CloseTip();
        // The row may be gone by now, because the list is filled anew while shown still points to
        // it.
        if (shown is { Alive: true }) shown.Darken();
        explained?.Darken();
        if (explained != null) armPanel.tip.Hide();
        if (singleTip.IsShow()) singleTip.Hide();
        (shown, explained) = (null, null);
        return wasOpen;
    }
}
