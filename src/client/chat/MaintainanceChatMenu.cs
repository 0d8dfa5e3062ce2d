/*
 * Polls the maintenance chat and lets its lines run into a list one by one. Ask sends the
 * question, SuccessGetChat queues the rows of the answer in waiting and may offer the restart, and
 * Update empties that queue and asks again when the interval is over. OnPush puts the first
 * question, so Init, which clears list and queue, has to come before it. A line that the player
 * sends is not put into the list here but only handed to MaintenanceChat.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The chat while the server rests. The only way out is the game's new beginning, once the server is back.</summary>
public sealed class MaintainanceChatMenu : WYXMenu
{
    /// <summary>Seconds between two questions for news, as the server wants it. It outlives the screen.</summary>
    private sealed class Pace : IKept { public int Interval = 10; }

    private const int g_MessageMaxNum = 30, InputId = 3;
    private const float LineInterval = 0.2f;

    public MenuHead? clone_headMenu;
    [Live] public MenuHead? g_headMenu { get; private set; }
    public Label notice = null!, inputImply = null!, g_bgBottom = null!;
    public ScrollView chatList = null!;
    public MessageBalloon tempItem = null!;
    public InputBox g_messageTxt = null!;
    public Button g_buttonSend = null!;

    private readonly Queue<ChatRow> waiting = new();
    private float sinceRow, sincePoll;
    private bool hasOffered;

    private static Pace Clock => Stage.Current.One<Pace>();

    public override void Init()
    {
        base.Init();
        if (clone_headMenu != null && g_headMenu is not { Alive: true }) g_headMenu = Copies.Of(clone_headMenu);
        g_headMenu?.Init();
        chatList.Init();
        chatList.clearUIObject();
        g_messageTxt.Init();
        (g_messageTxt.Guid, g_messageTxt.Sender) = (InputId, g_buttonSend);
        g_messageTxt.ActiveClick = () => g_messageTxt.SetInputBoxMaxChars(Constant.ChatMaxLength);
        (notice.txt, g_buttonSend.txt) = (T("MaintenanceChat.ChatBanner"), T("Common.Send_button"));
        // Rows left over from an earlier opening are not to flow into the new list.
        waiting.Clear();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        bgMiddleBodyPic = BackgroundTile("ui_paper_bottomSystem");
        bgStartY = 85;
        if (g_headMenu != null)
        {
            g_headMenu.setTitle(T("MantenanceChat.ChatTitle"));
            g_headMenu.setPaymentContentsVisible(false);
            g_headMenu.btn_back?.SetVisible(false);
        }
        // Each opening may offer the restart once; this is reset before Ask, whose answer may set
        // it.
        hasOffered = false;
        Ask();
    }

    private void Ask()
    {
        // Counted from the question and not from the answer, so that an answer that never comes
        // does not stop the asking.
        sincePoll = 0;
        MaintenanceChat.getInstance().reqGetMaintenanceChat(SuccessGetChat);
    }

    internal void SuccessGetChat(HashObject reply)
    {
        if (_Global.GetString(reply["maintenanceOver"]) != "0") OfferRestart();
        // Zero or less keeps the interval that was set last, at first 10 seconds.
        if (_Global.INT32(reply["interval"]) is > 0 and var interval) Clock.Interval = interval;
        foreach (var (_, told) in reply["entry"] ?? []) waiting.Enqueue(ConvertToNewChatItem(told));
    }

    private static ChatRow ConvertToNewChatItem(HashObject told)
    {
        // A row is the player's own when its author equals that of MaintenanceChat. An empty
        // portrait name gives PlainAvatar.
        return new()
        {
            type = Constant.ChatType.CHAT_GLOBLE, chatId = _Global.INT32(told["chatId"]), username = Text("author"),
            message = Text("content"), badge = Text("badge"), time = _Global.INT64(told["time"]),
            face = new(Text("portraitname") is { Length: > 0 } avatar ? avatar : MaintenanceChat.PlainAvatar, ChatFace.NoFrame, ChatFace.NoFrame),
            isMe = Text("author") == MaintenanceChat.getInstance().Author,
        };

        string Text(string key) => _Global.GetString(told[key]);
    }

    private void OfferRestart()
    {
        if (hasOffered) return;
        hasOffered = true;
        ErrorMgr.Instance.PushError("", T("MaintenanceChat.GameRestartPrompt"), false, T("FTE.Restart"), PopupMgr.Instance.TryAgain);
    }

    public override void Update()
    {
        g_headMenu?.Update();
        sinceRow += Stage.Current.Clock.Delta;
        sincePoll += Stage.Current.Clock.Delta;
        // At most one row in 0.2 seconds: an answer with ten rows takes about two seconds to run
        // in.
        if (sinceRow >= LineInterval)
        {
            sinceRow = 0;
            FlowIn();
        }
        // The interval is read anew in each frame, so a changed one holds for the wait that is
        // under way.
        if (sincePoll >= Clock.Interval) Ask();
        chatList.Update();
        CheckLimit();
        inputImply.SetVisible(!g_messageTxt.OnFocus && g_messageTxt.GetText() == "");
    }

    private void FlowIn()
    {
        // With nothing waiting the list is left where the player has moved it; a new row takes it
        // to the end.
        if (!waiting.TryDequeue(out var row)) return;
        ChatList.AddListItem(chatList, g_MessageMaxNum, row, tempItem);
        chatList.AutoLayout();
        chatList.MoveToBottom();
    }

    /// <summary>Lets beginners read only.</summary>
    private void CheckLimit()
    {
        var needed = _Global.INT32(GameMain.Instance.getSeed()["chatLimitLevel"]);
        var may = GameMain.Instance.getPlayerLevel() >= needed;
        // Called in each frame, this goes on only when the right to write has changed. The hint is
        // checked too, since a beginner's button without a handler fits at once, and he would not
        // be told the level.
        if (g_buttonSend.OnClick != null == may && inputImply.txt != "") return;
        g_buttonSend.EnableBlueButton(may);
        g_buttonSend.OnClick = may ? SendChat : null;
        inputImply.txt = may ? T("Common.MaxCharacters") : Datas.getArStringWithParams("Error.err_1202", needed);
    }

    /// <summary>Sends a line. It is shown when it comes back with the next news; one that never got there need not be written anew.</summary>
    private void SendChat()
    {
        var text = g_messageTxt.GetText().Trim();
        g_messageTxt.SetText("");
        if (text != "") MaintenanceChat.getInstance().reqSendMaintenanceChat(text, null, () =>
        {
            // The screen may be gone by then. The line returns only if the field holds a beginning
            // of it: after "Hello" fails, "He" is replaced and "Wait" stays.
            if (Alive && text.StartsWith(g_messageTxt.GetText(), StringComparison.Ordinal)) g_messageTxt.SetText(text);
        });
    }

    public void Return() => g_messageTxt.Done();
    public void Hide() => g_messageTxt.Done();
    /// <summary>Does nothing: no keyboard covers the input here.</summary>
    public void setMoveSpeed(float keyboardHeight) { }

    public override bool OnBackButton() => true;

    public override void DrawBackground()
    {
        if (IsPaint()) DrawMiddleBg();
    }

    public override void DrawTitle() => g_headMenu?.Draw();

    public override void DrawItem()
    {
        notice.Draw();
        chatList.Draw();
        g_bgBottom.Draw();
        g_messageTxt.Draw();
        inputImply.Draw();
        g_buttonSend.Draw();
    }

    public override void OnPopOver()
    {
        chatList.clearUIObject();
        TryDestroy(g_headMenu);
        // Without a header the next Init makes a new copy.
        g_headMenu = null;
        base.OnPopOver();
    }
}
