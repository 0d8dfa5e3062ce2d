/*
 * Carries a hammer from the list to the stove and settles the blow with the server. PickUp makes a
 * copy to drag, LetGo flies it to the piece or back, Strike checks the cost and sends the request,
 * and Swing runs until UpdateBlow calls FinishBlow. While carried or swinging is set, no other
 * hammer can be taken and MayTurn is false. The answer and the end of the swing may come in either
 * order, and whichever is second calls Book or Tell.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

// A hammer is dragged onto the stove, or clicked twice. It swings until the server has answered.
public sealed partial class StrengthenTab
{
    /// <summary>
    /// Seconds that a swing lasts at least, even when the answer is quick, and at most, even when
    /// there is none.
    /// </summary>
    private const double hammerMiniTime = 1.5, hammerMaxiTime = 5.5;

    /// <summary>Each answer is booked once, for its own piece and hammer.</summary>
    private sealed record Blow(Arm Arm, int Hammer)
    {
        public double Time;
        /// <summary>
        /// Reply and Refusal are both null until the server answers; the answer sets one of them.
        /// </summary>
        public HashObject? Reply;
        /// <summary>The server's refusal: message, code and feedback; null when the blow was allowed.</summary>
        public string[]? Refusal;
    }

    private DragDropedObject? carried, fuel;
    /// <summary>
    /// The blow whose hammer is seen swinging. It is null again once the swing ends, even if the
    /// answer is still to come, and by this the callbacks in Strike know whether FinishBlow will
    /// still deal with it.
    /// </summary>
    private Blow? swinging;

    public void handleItemAction(string action, object? param)
    {
        // Clicks are ignored while a hammer is in hand or swinging, so the rate on show stays that
        // of the running blow.
        if (swinging == null && carried == null) Choose(param as StrengthenItem);
    }

    protected override void OnGesture(GestureEventType type, List<ITouchable> touchables)
    {
        var cell = touchables.OfType<StrengthenItem>().FirstOrDefault();
        switch (type)
        {
            case GestureEventType.LongPress: PickUp(cell); break;
            case GestureEventType.LongMove: carried?.Follow(); break;
            case GestureEventType.LongRelease: LetGo(); break;
            // Two clicks do the whole drag at once. If PickUp refuses, the gesture goes on to the
            // base class.
            case GestureEventType.DoubleClicked when PickUp(cell): LetGo(true); break;
            // A slide that begins on the hammer list is kept from the base class.
            case GestureEventType.SlidePress when touchables.Contains(strengthenItemsView): break;
            default: base.OnGesture(type, touchables); break;
        }
    }

    private bool PickUp(StrengthenItem? cell)
    {
        if (cell == null || cell.GetHammerId() == -1 || carried != null || swinging != null || IsTurning || !NewFteMgr.Instance.MayDrag(cell)) return false;
        Choose(cell);
        var copy = Copies.Of(cell);
        copy.Init();
        // The copy needs a row of its own, because Strike later reads id, need and price from it
        // and not from the cell. This comes before OnlyShowHammer, which hides the labels that it
        // may show.
        copy.SetRowData(new StrengthenItem.Data(cell.GetHammerId(), cell.GetNeedItemId(), cell.GetNeedItemCount(), cell.ItemLevel()));
        copy.OnlyShowHammer();
        // The copy is drawn by DrawAbove and not inside the list, so it needs the cell's place on
        // the whole page.
        copy.rect = cell.GetAbsoluteRect();
        // Otherwise the copy could itself be found under the pointer.
        GestureManager.Instance.RemoveTouchable(copy);
        carried = new(copy, copy.rect);
        NewFteMgr.Instance.OnTraceDragDropBegin("dragedItem", carried);
        return true;
    }

    protected override void GoBack()
    {
        // The hammer counts as carried until it has arrived, so no other can be picked up during
        // the flight. One that is already flying is left alone.
        if (carried is { IsFlying: false }) carried.FlyBack(() => carried = null);
    }

    /// <summary>Over the stove it strikes, or from anywhere after two clicks.</summary>
    private void LetGo(bool strikes = false)
    {
        if (carried is not { IsFlying: false, dragedItem: StrengthenItem hammer } drag || Current is not { } arm) return;
        // The stove spans the full width, from the top of the piece at 339 down to the top of the
        // hammer list.
        var stove = new RectF(0, armPlace.Y, 640, strengthenItemsBG.rect.Y - armPlace.Y);
        strikes |= stove.Contains(_Global.TransCoordFromScrren(Stage.Current.Input.Pointer));
        // A piece at its highest level sends the hammer back even after two clicks.
        if (arm.IsMaxLevel) ShowToastText(Datas.getArString("Gear.MaxLvNoUpgrade"));
        if (!strikes || arm.IsMaxLevel)
        {
            GoBack();
            return;
        }
        Burn();
        drag.FlyTo(armPlace, () =>
        {
            // Cleared on landing, before Strike, so a blow that is refused or not confirmed leaves
            // no hammer in hand.
            carried = null;
            Strike(arm, hammer);
        });
    }

    /// <summary>The material flies into the fire with the hammer.</summary>
    private void Burn()
    {
        fuel?.Drop();
        fuel = null;
        // The icon is visible only when the next level needs a material, as UpdateItemData sets
        // it.
        if (!needItemIcon.visible) return;
        var copy = Copies.Of(needItemIcon);
        fuel = new(copy, copy.rect);
        fuel.FlyTo(armPlace, () => fuel = null);
    }

    private void Strike(Arm arm, StrengthenItem hammer)
    {
        NewFteMgr.Instance.OnTraceDragDropDone(hammer, "Done");
        if (!hammer.IsCanUse()) ShowToastText(Datas.getArString("Gear.TipsOfNoHammer"));
        else if (Payment.Instance.CheckGems(hammer.GetCostGems())) GemSpending.Confirm(hammer.GetCostGems(), () =>
        {
            var (item, need) = (hammer.GetNeedItemId(), hammer.GetNeedItemCount());
            var blow = new Blow(arm, hammer.GetHammerId());
            // Has to come before the request: the callbacks compare swinging with this blow, and
            // an answer that came first would be booked and then swung for.
            Swing(blow, hammer.IsMaxLevelUpRate());
            // The counts sent are limited to what the player owns. With 3 of 5 materials and no
            // hammer, costItemCnt is 3 and costHammerCnt is 0, and the price in gems goes along.
            VeskNet.ReqGearStrengthen(new Hashtable
            {
                ["uniqId"] = arm.PlayerID, ["hammerItemId"] = blow.Hammer, ["costHammerCnt"] = MyItems.Instance.countForItem(blow.Hammer) > 0 ? 1 : 0,
                ["costItemId"] = item, ["costItemCnt"] = Math.Max(0, Math.Min(need, MyItems.Instance.countForItem(item))), ["gems"] = hammer.GetCostGems(),
            }, reply =>
            {
                DailyQuestHelper.CheckForgeGearProgress(reply);
                blow.Reply = reply;
                Pay(blow);
                // The swing has already ended without an answer, so nobody else will book this
                // one.
                if (swinging != blow) Book(blow);
            }, error =>
            {
                _GlobalLog.Log($"ReqStrengthenError.errorCode:{error.ElementAtOrDefault(1)} and errorMsg:{error.FirstOrDefault()}");
                blow.Refusal = error;
                if (swinging != blow) Tell(error);
            });
        });
    }

    private void Swing(Blow blow, bool isMasters)
    {
        swinging = blow;
        GearSysHelpUtils.SetMyItemIcon(hammerAnimLabel, isMasters ? StrengthenItem.MastersSeal : blow.Hammer);
        hammerAnimLabel.SetVisible(true);
        SoundMgr.Instance.PlayRelativeToGear("WYX_6_Anvil_v02");
        HammerProceduralAnim.StartAnim(hammerAnimLabel, true, null);
    }

    private void UpdateBlow()
    {
        if (swinging is not { } blow) return;
        blow.Time += Stage.Current.Clock.Delta;
        // The && binds first: an answered blow ends after 1.5 seconds, any blow after 5.5. A reply
        // at 0.4 ends the swing at 1.5 and one at 3 ends it at 3; one at 7 finds the swing over
        // and is booked by its callback.
        if ((blow.Reply != null || blow.Refusal != null) && blow.Time >= hammerMiniTime || blow.Time >= hammerMaxiTime) FinishBlow();
    }

    /// <summary>An answer that comes later is booked when it comes.</summary>
    private void FinishBlow()
    {
        // Also called when the page is left or covered, where often nothing swings.
        if (swinging is not { } blow) return;
        swinging = null;
        HammerProceduralAnim.StopAnim(hammerAnimLabel, true);
        hammerAnimLabel.SetVisible(false);
        // With no answer yet the hammer stays chosen, and Book later shows its rate for the new
        // level.
        if (blow.Reply == null && blow.Refusal == null) return;
        Choose(null);
        if (blow.Reply != null) Book(blow);
        else Tell(blow.Refusal!);
    }

    private static void Tell(string[] refusal) => ErrorMgr.Instance.PushError("", VeskNet.Why(refusal));

    private void Book(Blow blow)
    {
        // The level is written to the piece that Newest gives for the one struck, and that same
        // one is compared with Current below.
        var (arm, reply) = (Gear.GearWeaponry.Newest(blow.Arm), blow.Reply!);
        // Read before the level is overwritten; an unchanged level is how a miss is told from a
        // hit.
        var old = arm.SkillLevel;
        arm.SkillLevel = _Global.INT32(reply["currentLevel"]);
        arm.SynSeed();
        GameMain.Instance.seedUpdate(false);
        // The level is booked in any case; only the display is left out when the page is hidden or
        // shows another piece.
        if (!visible || arm != Current) return;
        ShowLevel(arm);
        UpdateItemData();
        ShowRate(selected);
        // Below another menu the numbers are brought up to date, but the result is not announced.
        if (!IsOnTop) return;
        if (arm.SkillLevel != old)
        {
            succFailDialog.SetMight(Table?.GetStrengthenMight(arm.GDSID, arm.SkillLevel, true) ?? 0);
            succFailDialog.SetSuccessOrFail(true);
            return;
        }
        // A miss gives might as well. It is looked up under the level that was tried, old + 1,
        // while a hit uses the level reached.
        ShowToastText(
            $"{Datas.getArString("Gear.LvUpFailPopTitle")} {Datas.getArString("Common.Might")} +{_Global.NumFormat(Table?.GetStrengthenMight(arm.GDSID, old + 1, false) ?? 0)}");
        SoundMgr.Instance.PlayRelativeToGear("WYX_5_GearUp_Fail_v01");
    }

    /// <summary>At once, while the hammer still swings: news that come meanwhile know of the price already.</summary>
    private static void Pay(Blow blow)
    {
        var reply = blow.Reply!;
        if (_Global.INT64(reply["costGems"]) is > 0 and var gems) Payment.Instance.SubtractGems(gems, !_Global.GetBoolean(reply["isWorldGem"]));
        Take(blow.Hammer, reply["costHammerCnt"]);
        Take(_Global.INT32(reply["costItemId"]), reply["costItemCnt"]);

        static void Take(int item, HashObject? count)
        {
            // An amount that is missing or 0 takes nothing away.
            if (_Global.INT32(count) is > 0 and var taken) MyItems.Instance.subtractItem(item, taken);
        }
    }

    private void ShowToastText(string text)
    {
        toastText.txt = text;
        toastText.rect = new(0, 420, 640, 70);
        // The rect is set anew above for each text, so the extra height for a text taller than 35
        // does not carry over to the next one.
        if (toastText.GetTxtHeight() > 35) toastText.rect.Height = 80;
        toastText.SetVisible(true);
        StrengthenSuccFail.Unfold(toastText);
    }
}
