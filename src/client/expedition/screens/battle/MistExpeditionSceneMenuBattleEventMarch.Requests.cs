/*
 * Sends a march to its fight and brings the result on screen. ReqSendBattleMarchInfo gets a
 * marchID, ReqBattleMarchResult asks for the result, and GoOn reloads the map's data before the
 * result menu opens. Fighting tells listeners whether the fight at this point is on; the end of
 * GoOn and Rest both turn it off and reset NetConnectMenu.
 */
using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// The march, its result, and the expedition as it is then. One that was interrupted goes on where it stood.
public sealed partial class MistExpeditionSceneMenuBattleEventMarch
{
    private const string Plain = "0_0_0";

    public void ReqSendBattleMarchInfo()
    {
        marchID = Expedition.GetCurrentMarchID();
        // A march already under way is not sent again; only its result is asked for.
        if (marchID != 0)
        {
            ReqBattleMarchResult();
            return;
        }
        NetConnectMenu.ShowPure();
        Fighting(true);
        VeskNet.reqMistExpeditionEventBattleMarch(GameMain.Instance.getCurCityId(), Expedition.GetLeaderID(),
            eventPointId, layer, battleEventTypeVal, JsonHelper.ToJson(selectedTroopUnitsData), reply =>
        {
            if (_Global.GetBoolean(reply.At("result", "status")))
            {
                marchID = _Global.INT32(reply.At("result", "data", "marchId"));
                ReqBattleMarchResult();
            }
            else
            {
                MistExpeditionMenuManager.Refused(reply);
                // Without this the fight would stay switched on after a refusal.
                Rest();
            }
        }, OnNetErrorMsg);
    }

    private void ReqBattleMarchResult()
    {
        MenuMgr.Instance.netBlock = true;
        NetConnectMenu.ShowPure();
        Fighting(true);
        VeskNet.reqMistExpeditionEventBattleMarchResult(GameMain.Instance.getCurCityId(), marchID, eventPointId, reply =>
        {
            var result = reply["result"];
            // After a direct victory GoOn waits for the player's confirmation, and no reports are
            // downloaded.
            if (_Global.GetBoolean(result?["direct_victory"])) PopupConfirmDialog(() => GoOn(result), null);
            else
            {
                GoOn(result);
                Message.Instance.DownLoadReports(() => _GlobalLog.Log("The expedition's reports are here."), "1");
            }
        }, OnNetErrorMsg);
    }

    private void GoOn(HashObject? result)
    {
        NetConnectMenu.ShowPure();
        Fighting(true);
        Expedition.RequestMistExpeditionMapInfo(_ =>
        {
            Fighting(false);
            if (_Global.INT32(result?["win"]) != 0) Game.Event?.Fire(this, new MistExpeditionEventArgs());
            // The result goes to Expedition first, because the menu pushed next is given only
            // Plain.
            Expedition.SetBattleResultData(eventPointId, result);
            MenuMgr.Instance.PushMenu(MistExpeditionConst.SceneMenu_BattleEventResult, Plain, "trans_zoomComp");
            NetConnectMenu.ResetState();
        });
    }

    /// <summary>The guards have run away. There is one way on, for button and back key alike.</summary>
    public void PopupConfirmDialog(System.Action okFunc, System.Action? cancelFunc)
    {
        var dialog = MenuMgr.Instance.Ask(new(Datas.getArString("Expedition.Scene_WinOutright_Text"), Confirm, cancelFunc)
        {
            Title = Datas.getArString("Expedition.Scene_WinOutright_Title"), Confirm = "Common.Yes", Cancel = "Common.No", Alignment = Align.UpperLeft,
            IsChoice = false, CanClose = false, StaysOpen = true, Shape = QuestionShape.High,
        });
        // The back key runs Confirm too, so the dialog cannot be left that way without okFunc
        // being called.
        dialog.backFunc = Confirm;

        void Confirm()
        {
            // StaysOpen is set, so the dialog is popped here, before okFunc goes on to other
            // menus.
            MenuMgr.Instance.PopMenu("");
            okFunc();
        }
    }

    private void OnNetErrorMsg(object?[] errors)
    {
        MistExpeditionMenuManager.PopUpErrorMsg(_Global.GetString(errors.ElementAtOrDefault(0)), _Global.GetString(errors.ElementAtOrDefault(1)));
        Rest();
        // Needs at least two entries, the second being NET_ERROR; other errors end with Rest.
        if (errors is [_, VeskNet.NET_ERROR, ..]) Expedition.MoveOn(null);       // the fight may be over, and only its news were lost
    }

    private void Rest()
    {
        Fighting(false);
        NetConnectMenu.ResetState();
    }

    private void Fighting(bool on) => Game.Event?.Fire(this, new MistExpeditionBattleAnimeEventArgs(eventPointId, on));
}
