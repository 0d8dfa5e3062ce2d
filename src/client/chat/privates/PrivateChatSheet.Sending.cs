namespace Highmarch.Client;

// What is said in the open conversation.
public sealed partial class PrivateChatSheet
{
    /// <summary>Says a line there. False when its reader has no number yet: he can only be whispered to, by his name.</summary>
    /// <param name="notSent">Called when it has not got there.</param>
    public bool SendChat(string text, SharedReport? share, Action notSent)
    {
        if (chatDetailMenu.Talk is not { } talk) return true;
        if (talk.targetId < 0) return false;
        var line = ChatItemData.GetChatItemData(share?.Text ?? text);
        (line.chatState, line.shareReport) = (ChatItemData.ChatStateReaded, share == null ? null : "shareReport");
        talk.Add(line);
        Shorten(talk);
        VeskNet.reqSendOne2OneChat(new() { ["type"] = "send", ["recipient"] = talk.targetId, ["comment"] = text }, reply =>
        {
            line.chatId = _Global.INT32(reply["chatId"]);
            SaveConvDatas();
        }, error =>
        {
            MenuMgr.Instance.PushMessage(WhyNotSent(error));
            notSent();
        });
        return true;
    }

    /// <summary>Who has moved away won't hear a second try either, nor does an alliance that one has left.</summary>
    internal static string WhyNotSent(string[] error) =>
        VeskNet.RefusalOf(error[1]) is Constant.ErrorCode.LivesElsewhere or Constant.ErrorCode.NoMember or Constant.ErrorCode.NoOffice ? VeskNet.Why(error) : T("Chat.NotSent");

    /// <summary>The name of the ruler in the open conversation; "" while none is open.</summary>
    public string OpenName => chatDetailMenu.Talk?.targetName ?? "";

    private void AskDetail()
    {
        pollTimer = 0;
        if (chatDetailMenu.Talk is { targetId: >= 0 } talk)
            VeskNet.reqGetOne2OneChat(new() { ["type"] = "detail", ["userId"] = talk.targetId, ["lastChatId"] = talk.lastestReadedChatId }, GetOne2OneChatOk, _ => { });
    }

    private static void Shorten(SingleConvData talk)
    {
        var most = talk.chatDatas.Count - SingleConvData.ChatingMsgCacheTopLimit;
        if (most > 0) talk.chatDatas.RemoveRange(0, most);
    }
}
