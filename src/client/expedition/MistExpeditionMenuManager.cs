/*
 * Puts the questions, error messages and some screens of an expedition before the player through
 * MenuMgr and ErrorMgr. The shorter overloads take text keys, look them up and end in the one long
 * PopupConfirmDialog, which takes finished texts. Error messages with a code pass through Told,
 * which picks the text to show. The class keeps no state: which question or screen is open is
 * known to MenuMgr alone.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The questions and messages of an expedition, all in one form.</summary>
public static class MistExpeditionMenuManager
{
    /// <summary>
    /// Expects finished texts, not keys. The dialog is opened with StaysOpen, so an answer that is
    /// to end the question calls CloseDialog itself, as those in AskForRevival do. cancelAble
    /// decides whether it is a choice between two answers, while the two canClick flags only set
    /// how each button is enabled.
    /// </summary>
    public static ConfirmDialog PopupConfirmDialog(string titleStr, string tipsInfoStr, string okBtnStr, string cancelBtnStr, bool okBtnCanClick,
        bool cancelBtnCanClick, Align msgAlignment, Action<object?>? okFunc, Action<object?>? cancelFunc, bool cancelAble)
    {
        var dialog = MenuMgr.Instance.Ask(new(tipsInfoStr, Taking(okFunc), Taking(cancelFunc))
        {
            Title = titleStr, Alignment = msgAlignment, IsChoice = cancelAble, StaysOpen = true, Shape = QuestionShape.High,
        });
        dialog.setButtonText(okBtnStr, cancelBtnStr);
        // Either button may be missing from the dialog, hence the null checks. Wrapping lets a
        // long label run over several lines.
        foreach (var (button, canClick) in new[] { (dialog.btnConfirm, okBtnCanClick), (dialog.btnCancel, cancelBtnCanClick) })
        {
            button?.EnableBlueButton(canClick);
            button?.mystyle.WordWrap = true;
        }
        return dialog;

        // Fits an action with an argument to the dialog's plain one and hands it null. A missing
        // action stays null, so Ask can tell that there is none.
        static Action? Taking(Action<object?>? action) => action == null ? null : () => action(null);
    }

    public static void PopupConfirmDialog(string titleStrKey, string tipsInfoStrKey, Action<object?>? okFunc, Action<object?>? cancelFunc) =>
        PopupConfirmDialog(titleStrKey, tipsInfoStrKey, Align.UpperCenter, okFunc, cancelFunc);

    /// <summary>
    /// Both strings are keys here. A text with numbers filled in has to go to the long overload, as
    /// in AskForRevival.
    /// </summary>
    public static void PopupConfirmDialog(string titleStrKey, string tipsInfoStrKey, Align msgAlignment, Action<object?>? okFunc, Action<object?>? cancelFunc) =>
        PopupConfirmDialog(Datas.getArString(titleStrKey), Datas.getArString(tipsInfoStrKey),
            Datas.getArString("Common.Yes"), Datas.getArString("Common.No"), true, true, msgAlignment, okFunc, cancelFunc,
            true);

    public static void PopupConfirmDialogSingleBtn(string titleStrKey, string tipsInfoStrKey, Action<object?>? okFunc) =>
        PopupConfirmDialogSingleBtn(titleStrKey, tipsInfoStrKey, Align.UpperCenter, okFunc);

    /// <summary>
    /// One button comes from three arguments together: an empty cancel label, a cancel button that
    /// can't be clicked, and cancelAble false, which makes IsChoice false.
    /// </summary>
    public static void PopupConfirmDialogSingleBtn(string titleStrKey, string tipsInfoStrKey, Align msgAlignment, Action<object?>? okFunc) =>
        PopupConfirmDialog(Datas.getArString(titleStrKey), Datas.getArString(tipsInfoStrKey), Datas.getArString("Common.Yes"), "", true, false, msgAlignment, okFunc, null, false);

    /// <summary>Nobody is left on his feet: the bag may help, twice in an expedition.</summary>
    public static void AskForRevival(int eventPointId, Align msgAlignment)
    {
        var expedition = MistExpeditionManager.GetInstance();
        var bag = Datas.getArStringWithParams("Expedition.PotionUse_Button1", expedition.GetRevivalCount(), expedition.GetRevivalLimit());
        // The button for the bag carries both counts and can be clicked only while CanRevive
        // holds; the other always can. Agreeing closes the question first and then opens the bag,
        // which receives the event point's id.
        PopupConfirmDialog("", Datas.getArString("Expedition.Scene_Tips4"), bag, Datas.getArString("Expedition.PotionUse_Button2"), expedition.CanRevive, true, msgAlignment, _ =>
        {
            CloseDialog();
            MenuMgr.Instance.PushMenu(Constant.MistExpeditionConst.SceneMenu_Bag, eventPointId, "trans_zoomComp");
        }, _ => CloseDialog(), true);
    }

    /// <summary>Closes the open question, if there is one.</summary>
    public static void CloseDialog() => MenuMgr.Instance.PopQuestion();

    /// <summary>Opens a screen of the expedition, unless it is open already.</summary>
    public static void Open(string menu, string transition = "trans_zoomComp")
    {
        // The check keeps a second tap from stacking the same screen on itself. The screen gets no
        // parameter, so one that needs a point must be pushed directly.
        if (!MenuMgr.Instance.hasMenuByName(menu)) MenuMgr.Instance.PushMenu(menu, null, transition);
    }

    /// <summary>What the expedition that has just been settled has brought: a victory only over the dragon.</summary>
    public static void ShowSettlement() =>
        MenuMgr.Instance.PushMenu(Constant.MistExpeditionConst.SceneMenu_BattleEventResult, MistExpeditionManager.GetInstance().IsBossBeaten ? "0_1_1" : "0_1_0", "trans_zoomComp");

    /// <summary>A page of the game's help with one text.</summary>
    public static void Help(string titleKey, string textKey) =>
        MenuMgr.Instance.PushMenu("InGameHelp",
            new InGameHelpSetting { type = "one_context", name = Datas.getArString(titleKey), key = Datas.getArString(textKey) },
            "trans_horiz");

    public static void PopUpErrorMsg(string errorMsg) => ErrorMgr.Instance.PushError("", errorMsg, true, Datas.getArString("Common.OK"), null);
    public static void PopUpErrorMsg(string errorMsg, string errorCode) => PopUpErrorMsg(Told(errorMsg, errorCode));

    /// <summary>
    /// Offers a retry in place of the plain OK; closeFunc is handed on for the case that the player
    /// closes the message instead.
    /// </summary>
    public static void PopUpErrorMsg(string errorMsg, string errorCode, bool isCanClosed, Action retryFunc, Action? closeFunc) =>
        ErrorMgr.Instance.PushError("", Told(errorMsg, errorCode), isCanClosed, Datas.getArString("FTE.Retry"), retryFunc, closeFunc);

    /// <summary>The server answered, and did not do what was asked.</summary>
    internal static void Refused(HashObject reply) => PopUpErrorMsg(_Global.GetString(reply["msg"]), _Global.GetString(reply["error_code"]));

    /// <summary>
    /// A network error has its own fixed text, whatever errorMsg says. Other codes go to
    /// localError, and where that gives null the message is shown as it came.
    /// </summary>
    private static string Told(string errorMsg, string errorCode) =>
        errorCode == VeskNet.NET_ERROR ? Datas.getArString("Error.Network_error") : VeskNet.localError(errorCode, errorMsg, null) ?? errorMsg;
}
