/*
 * Carries a stone by gestures: PickUp checks whether it may be taken and makes a copy for the
 * pointer, LetGo decides where it lands, and Move changes the skills and the bag and queues the
 * piece. PickUp sets mDragedItem and source, and PutBack clears both, whether the stone has moved
 * or not. ShowCarried brings the skills and the list in line with them after either step. A click
 * on a skill opens its tip instead, which PickUp closes again.
 */
namespace Highmarch.Client;

// A stone under the pointer still lies where it was taken from: only its landing changes something, so none is ever lost or doubled.
public sealed partial class GearSkillEnhancement
{
    private DragDropedObject? mDragedItem;
    /// <summary>The skill that the carried stone sits in; none for one of the bag.</summary>
    private StonePanel? source, explained;
    /// <summary>
    /// True while the list itself is being slid; PickUp then refuses, so that scrolling does not
    /// carry a stone away.
    /// </summary>
    private bool isSliding;

    private int Carried => mDragedItem?.dragedItem is StoneItem stone ? stone.Id : StoneItem.InValidStoneID;

    protected override void OnGesture(GestureEventType type, List<ITouchable> touchables)
    {
        // The list gets other rows when the flash ends, so no gesture counts until then.
        if (flash.isVisible()) return;
        var (panel, cell) = (touchables.OfType<StonePanel>().FirstOrDefault(it => it.HasSkill), touchables.OfType<StoneItem>().FirstOrDefault());
        switch (type)
        {
            case GestureEventType.LongPress: PickUp(panel, cell); break;
            case GestureEventType.LongMove: mDragedItem?.Follow(); break;
            case GestureEventType.LongRelease: LetGo(panel); break;
            // Takes the stone out in one go, as if it were dropped beside the skills. If PickUp
            // refuses, nothing is carried and LetGo returns at once. A double click on a skill
            // without a stone falls to the next case.
            case GestureEventType.DoubleClicked when panel?.Skill is { Stone: > 0 }:
                PickUp(panel, null);
                LetGo(null);
                break;
            case GestureEventType.Clicked or GestureEventType.DoubleClicked: Explain(panel); break;
            case GestureEventType.SlidePress when touchables.Contains(stonesView): isSliding = true; break;
            case GestureEventType.SlidePress when touchables.Contains(ocupied): Slide(type); break;
            case GestureEventType.SlideMove: Slide(type); break;
            case GestureEventType.SlideOver:
                isSliding = false;
                Slide(type);
                break;
        }
    }

    private void PickUp(StonePanel? panel, StoneItem? cell)
    {
        HideTips();
        // A stone in a skill goes before a cell of the list; with neither, the id is
        // InValidStoneID.
        var id = panel?.Skill is { Stone: > 0 } skill ? skill.Stone : cell?.Id ?? StoneItem.InValidStoneID;
        if (isSliding || IsTurning || mDragedItem != null || !Gear.IsStoneIDLegal(id) || Current is not { } arm || !NewFteMgr.Instance.MayDrag(cell)) return;
        // The knight who wears the piece must be idle. When no knight is found for it, this check
        // falls away.
        if (Gear.GetKnight(arm.KnightID) is { } knight && General.Instance.getGeneralStatus(knight.CityID, knight.KnightID) != Constant.GeneralStatus.IDLE)
        {
            Refuse("Gear.KnightsOutside");
            return;
        }
        // Null means that the stone comes from the bag; LetGo and Move tell the two ways apart by
        // this.
        source = panel?.Skill?.Stone > 0 ? panel : null;
        var copy = Copies.Of(stoneItem);
        copy.Init();
        copy.SetID(id, 1);
        copy.OnlyShowStone();
        var from = (source?.GetAbsoluteRect() ?? cell!.GetAbsoluteRect()).Center;
        copy.rect = _Global.CalculateLeftTopFromCenter(from.X, from.Y, stoneItem.rect.Width, stoneItem.rect.Height);
        mDragedItem = new(copy, copy.rect);
        NewFteMgr.Instance.OnTraceDragDropBegin(nameof(mDragedItem), this);
        ShowCarried();
    }

    private void ShowCarried()
    {
        // The skill it came from looks empty meanwhile. The list counts one less only for a stone
        // of the bag: of three it shows two. A stone from a skill was never in that count.
        foreach (var place in mount.panels) place.ShowStone(Carried, place == source);
        stoneSelect.UpdateCurrent(source == null ? Carried : StoneItem.InValidStoneID);
    }

    /// <summary>Onto a skill that takes it; anywhere else it goes into the bag.</summary>
    private void LetGo(StonePanel? panel)
    {
        if (mDragedItem is not { IsFlying: false } || Current is not { } arm) return;
        var id = Carried;
        // The server may have told meanwhile that it lies elsewhere.
        if (source != null ? source.Skill?.Stone != id : Gear.GetStoneNum(id) < 1)
        {
            PutBack();
            return;
        }
        var fits = panel != null && Gear.CanMount(arm, panel.Skill, id);
        // Letting go over the skill it came from is no mistake and gets no message. Elsewhere the
        // message tells a wrong stone from a skill that is not ready.
        if (panel != null && panel != source && !fits) Refuse(Gear.IsReadyForMount(arm, panel.Skill) ? "Gear.StoneColorDesc" : "Gear.EquipmentInactiveDesc");
        NewFteMgr.Instance.OnTraceDragDropDone(mDragedItem.dragedItem, fits ? "Mount" : "Scroll");
        // Back on its own skill nothing moves. From one skill to another that takes it, it changes
        // places; from a skill to anywhere else, it goes into the bag. From the bag to nowhere
        // both ends are null, and Move does nothing.
        if (source == null || panel != source) Move(arm, id, source?.Skill, fits ? panel!.Skill : null);
        PutBack();
    }

    /// <summary>From a skill or the bag into another skill or the bag. A stone that sat there goes into the bag.</summary>
    private static void Move(Arm arm, int id, ArmSkill? from, ArmSkill? to)
    {
        if (from == null && to == null) return;
        // The old place gives the stone up before the new one gets it. If stone 203 goes from the
        // bag onto a skill with 101, the bag has one 203 less and one 101 more, and the skill
        // holds 203.
        if (from != null) from.Stone = 0;
        else Gear.SubstractItem(id);
        if (to == null) Gear.AddItem(id);
        else
        {
            // Has to come before the next line, which overwrites the id of the stone that sat
            // there.
            if (Gear.IsStoneIDLegal(to.Stone)) Gear.AddItem(to.Stone);
            to.Stone = id;
            SoundMgr.Instance.PlayRelativeToGear("WYX_7_GemDrop_v01");
        }
        GearNet.Instance.EnMountQueue(arm);
    }

    protected override void GoBack() => PutBack();

    private void PutBack()
    {
        if (mDragedItem == null) return;
        mDragedItem.Drop();
        (mDragedItem, source) = (null, null);
        // Runs after both fields are cleared, so the skills and the list are shown as they are
        // with nothing carried.
        ShowCarried();
    }

    private void Refuse(string text)
    {
        cannotEquipTips.setInfoContent(Datas.getArString(text));
        cannotEquipTips.Show();
    }

    private void Explain(StonePanel? panel)
    {
        // A click while a tip is open only closes it; the next one can open another.
        if (HideTips() || panel?.Skill is not { } skill || NewFteMgr.Instance.IsDoingFte) return;
        (tip.TheArm, tip.Skill) = (Current, skill);
        explained = panel;
        panel.Hilighten();
        tip.Show();
    }

    /// <summary>Closes all tips of the page. True when there was something to close.</summary>
    private bool HideTips()
    {
        // Read before anything is closed, since the lines below clear what it is read from.
        var wasOpen = explained != null || cannotEquipTips.IsShow();
        explained?.Darken();
        if (explained != null) tip.Hide();
        explained = null;
        if (cannotEquipTips.IsShow()) cannotEquipTips.Hide();
        return wasOpen;
    }
}
