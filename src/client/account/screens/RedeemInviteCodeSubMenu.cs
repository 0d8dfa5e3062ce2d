/*
 * Sends a typed code to the server and books the goods it brings. ReqRedeem cleans the text and
 * turns an empty one away without a request; OnRedeemSuccess reads the status from the reply and
 * picks the message. The hint is kept as the field's own text, so startInput and endInput have to
 * take it out and put it back.
 */
using System.Globalization;

namespace Highmarch.Client;

/// <summary>Turns a code into goods.</summary>
public sealed class RedeemInviteCodeSubMenu : SubMenu
{
    /// <summary>
    /// The reply's number is cast straight to this type, so the order is part of the protocol: 0 is
    /// Succeed, 3 is Overdue. A new status belongs at the end.
    /// </summary>
    public enum DataStatus { Succeed, Error, USED, Overdue, MismatchCondition }

    public Label inviteCodeDescLabel = null!;
    public Label? inviteCodeBg;
    public InputText inviteCodeInput = null!;
    public Button redeemButton = null!;
    public string giftCodeTitleKey = "", giftCodeDescKey = "", giftCodeInPutKey = "", giftCodeSucceedKey = "", giftCodeOverdueKey = "", giftCodeUSEDKey = "", giftCodeErrorKey = "";

    /// <summary>
    /// Holds the status of the last reply that was ok, and Error before the first.
    /// </summary>
    public DataStatus dataStatus { get; private set; } = DataStatus.Error;

    public override void Init(ComposedMenu parent)
    {
        base.Init(parent);
        FormFields.Init(redeemButton, inviteCodeInput);
        title?.txt = Datas.getArString(giftCodeTitleKey);
        inviteCodeDescLabel.txt = Datas.getArString(giftCodeDescKey);
        redeemButton.txt = Datas.getArString("Common.Submit");
        redeemButton.changeToBlue();
        redeemButton.OnClick = ReqRedeem;
        inviteCodeInput.startInput = () =>
        {
            // The hint is known only by comparing texts; anything else in the field is taken for
            // the player's own input and kept.
            if (inviteCodeInput.txt == Datas.getArString(giftCodeInPutKey)) inviteCodeInput.txt = "";       // a code that was refused is mended, not written anew
        };
        inviteCodeInput.endInput = text => { if (text.Trim() == "") ShowHint(); };
    }

    private void ShowHint() => inviteCodeInput.txt = Datas.getArString(giftCodeInPutKey);

    public override void OnPush(object? param)
    {
        MenuMgr.HideKeyboard();
        ShowHint();
    }

    private void ReqRedeem()
    {
        MenuMgr.HideKeyboard();
        // Codes go out trimmed and in capitals whatever the device's language: " ab1c " is sent as
        // "AB1C".
        var code = inviteCodeInput.txt.Trim().ToUpper(CultureInfo.InvariantCulture);
        if (code == "") Tell(giftCodeErrorKey);
        else VeskNet.reqExchangeCode(code, OnRedeemSuccess);
    }

    private static void Tell(string key) => ErrorMgr.Instance.PushError("", Datas.getArString(key), true, "", null);

    private void OnRedeemSuccess(HashObject reply)
    {
        // A reply without a result, or with one that is not ok, changes neither the status nor the
        // goods.
        if (reply["result"] is not { } result || !_Global.GetBoolean(result["ok"])) return;
        dataStatus = (DataStatus)_Global.INT32(result["status"]);
        switch (dataStatus)
        {
            case DataStatus.Succeed:
                foreach (var (key, count) in result["items"] ?? [])
                    if (int.TryParse(key.Replace("i", ""), CultureInfo.InvariantCulture, out var item)) MyItems.Instance.AddItem(item, _Global.INT32(count));
                Tell(giftCodeSucceedKey);
                MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.BuySuccess"));
                // The answer may come after the page is gone; the goods are booked all the same,
                // and only the field is left alone.
                if (Alive) ShowHint();
                break;
            case DataStatus.Error: Tell(giftCodeErrorKey); break;
            case DataStatus.USED: Tell(giftCodeUSEDKey); break;
            case DataStatus.Overdue: Tell(giftCodeOverdueKey); break;
        }
    }

    public override void DrawBackground() { }

    public override void DrawItem()
    {
        btnBack?.Draw();
        inviteCodeBg?.Draw();
        inviteCodeDescLabel.Draw();
        inviteCodeInput.Draw();
        redeemButton.Draw();
    }
}
