/*
 * Handles a tap on a point, from the touch to the screen that opens. OnClick locks the point and
 * tints it, and after a short delay ClickOverAndOpenMenu checks again and opens a screen by state
 * and event type. An Active point asks the player first; agreeing runs Choose, which tells the
 * server, and Chosen, which fetches the expedition anew, draws the point as selected and opens it.
 * isClicked holds off further taps until ResetToClick.
 */
using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// A tap on a point: what it leads to depends on how far the expedition is.
public sealed partial class MistExpeditionMapSlot
{
    /// <summary>
    /// Feel is the delay between the tap and its effect, Rest the time for which the point takes no
    /// further tap once a screen was opened.
    /// </summary>
    private const float Feel = 0.1f, Rest = 2;
    private const string Zoom = "trans_zoomComp";
    private static readonly Color Touched = new(0.5f, 0.5f, 0.5f, 1), Untouched = Color.White;

    private bool isClicked;

    /// <summary>While it is fought for, nobody can send a second army.</summary>
    public bool IsCanClick() => slotTrans?.Child(BattleAnime) == null && slotEventType != MistExpeditionMapSlotEventType.None
        && slotStateType is MistExpeditionMapSlotStateType.Active or MistExpeditionMapSlotStateType.Select or MistExpeditionMapSlotStateType.Uncomplete;

    public void OnClick()
    {
        // An Inactive point passes here: it answers with tint and sound, and is turned away by
        // IsCanClick after the delay.
        if (isClicked || slotStateType == MistExpeditionMapSlotStateType.Forbid || slotEventType == MistExpeditionMapSlotEventType.None) return;
        isClicked = true;
        slotBaseSpriteRenderer?.Color = Touched;
        SoundMgr.Instance.PlayEffect("on_tap", TextureType.AUDIO);
        Cancel();
        After(Feel, ClickOverAndOpenMenu);
    }

    public void ClickOverAndOpenMenu()
    {
        slotBaseSpriteRenderer?.Color = Untouched;
        // Checked only now because the map may have been redrawn, or a fight begun, since the tap.
        if (!IsCanClick())
        {
            ResetToClick();
            return;
        }
        // When both hold, this tap brings the settlement message in place of the point's screen,
        // and the point is unlocked at once instead of after Rest.
        if (Expedition.IsMistExpeditionSceneMenuUpdateTime() && Expedition.GetMistExpeditionMenuUpdateTime())
        {
            Expedition.SetMistExpeditionSceneMenuUpdateTime(1);
            MistExpeditionMenuManager.PopupConfirmDialogSingleBtn("Expedition.Settlement_Title", "Expedition.Settlement_Text", null);
            ResetToClick();                                            // the next tap goes on
            return;
        }
        // Without a leader the choice of one comes first, and the point has to be tapped again
        // afterwards.
        if (Expedition.IsHaveLeader()) OpenEventMenu();
        else MistExpeditionMenuManager.Open(MistExpeditionConst.SceneMenu_LeaderSelect);
        After(Rest, ResetToClick);
    }

    public void ResetToClick() => isClicked = false;

    public void OpenEventMenu()
    {
        // The case for a selected Random point must stand before the general Select.
        // OpenEventMenu(false) has no page for Random, so the choice is sent again to learn what
        // the point turned into.
        switch (slotStateType)
        {
            case MistExpeditionMapSlotStateType.Uncomplete: OpenEventMenu(true); break;
            // it was chosen, and the answer got lost
            case MistExpeditionMapSlotStateType.Select when slotEventType == MistExpeditionMapSlotEventType.Random: Choose(PointId); break;
            case MistExpeditionMapSlotStateType.Select: OpenEventMenu(false); break;
            case MistExpeditionMapSlotStateType.Active: ShowSelectEventTips(); break;
        }
    }

    private int PointId => Expedition.GetExpeditionCurrentEventPointIdBySlotId(slotID);

    /// <summary>Shows what waits at the point.</summary>
    /// <param name="isEventUncomleted">It is won, and the reward waits.</param>
    public void OpenEventMenu(bool isEventUncomleted)
    {
        if (!IsCanClick()) return;
        // The order of the cases matters. A won fight leads to its reward even when no troop is
        // left, because those cases come before the one that asks for a revival. Merchant,
        // SupplyStation and Chest open the same page whether won or not, and Random and None open
        // nothing.
        switch (slotEventType)
        {
            case MistExpeditionMapSlotEventType.Battle_Boss when isEventUncomleted: Open(MistExpeditionConst.SceneMenu_BattleEventRewardBossChest, null); break;
            case MistExpeditionMapSlotEventType.Battle_Normal or MistExpeditionMapSlotEventType.Battle_Elite when isEventUncomleted: Open(
                MistExpeditionConst.SceneMenu_BattleEventReward, PointId); break;
            case MistExpeditionMapSlotEventType.Battle_Normal or MistExpeditionMapSlotEventType.Battle_Elite
                or MistExpeditionMapSlotEventType.Battle_Boss when !Expedition.IsHaveTroop(): ShowNoTroopInfoTips(); break;
            case MistExpeditionMapSlotEventType.Battle_Normal or MistExpeditionMapSlotEventType.Battle_Elite or MistExpeditionMapSlotEventType.Battle_Boss:
                // For a Battle_Elite on floor 4 the record holds layer 4 and battleType 2.
                Open(MistExpeditionConst.SceneMenu_BattleEvent,
                    MistExpeditionManager.Record(("eventPointId", PointId), ("layer", Place.Floor), ("battleType", (int)slotEventType)));
                break;
            case MistExpeditionMapSlotEventType.Merchant: Open(MistExpeditionConst.SceneMenu_MerchantEvent, PointId); break;
            case MistExpeditionMapSlotEventType.SupplyStation: Open(MistExpeditionConst.SceneMenu_SupplyStationEvent, PointId); break;
            case MistExpeditionMapSlotEventType.Chest: Open(MistExpeditionConst.SceneMenu_ChestEvent, slotID); break;
        }
    }

    private static void Open(string menu, object? param) => MenuMgr.Instance.PushMenu(menu, param, Zoom);

    public void ShowSelectEventTips()
    {
        // This holds for each kind of point, a Merchant too: without a troop the expedition can't
        // move on.
        if (!Expedition.IsHaveTroop())
        {
            ShowNoTroopInfoTips();
            return;
        }
        // The number of the event type completes the keys, so those for a Merchant end in 3.
        var type = ((int)slotEventType).ToString(System.Globalization.CultureInfo.InvariantCulture);
        MistExpeditionMenuManager.PopupConfirmDialog(LangKey_EventTipsInfoTitle + type, LangKey_EventTipsInfoDesc + type, Align.UpperLeft, _ => Choose(PointId), null);
    }

    /// <summary>
    /// A Random point takes two requests: the first chooses it, the second has the server settle
    /// what it is. Chosen runs after the last reply, so the map it fetches already has the result.
    /// </summary>
    private void Choose(int point) => VeskNet.reqMistExpeditionMapSelectEventPoint(point, _ =>
    {
        if (slotEventType != MistExpeditionMapSlotEventType.Random) Chosen();
        else VeskNet.reqMistExpeditionEventGetRandomEvent(point, Place.Floor, (int)slotEventType, Expedition.GetCurrentMapID(), _ => Chosen(), null);
    }, null);

    /// <summary>Draws the point as it is now, a random one as what it turned into, and opens it.</summary>
    private void Chosen()
    {
        MistExpeditionMenuManager.CloseDialog();
        Expedition.RequestMistExpeditionMapInfo(_ =>
        {
            // This also runs when the fetch failed, and then works with the expedition as known
            // before. The controller hears the event only while the land is in front, so the point
            // sets its own picture and state afterwards; OpenEventMenu relies on both.
            Game.Event?.Fire(this, new MistExpeditionEventArgs());
            CreateSlot(Expedition.TypeOf(Place));
            SelectSlot();
            // He may have left meanwhile, and would find the guards in his city.
            if (GameMain.Instance is { ForceTouchForbidden: false } game && game.curSceneLev() == GameMain.MISTEXPEDITION_LEVEL) OpenEventMenu(false);
        });
    }

    /// <summary>
    /// Passes the expedition's current point, which for an Active point is not the one tapped.
    /// </summary>
    public void ShowNoTroopInfoTips() => MistExpeditionMenuManager.AskForRevival(Expedition.GetExpeditionCurrentEventPointId(), Align.MiddleCenter);
}
