/*
 * Shows the private conversations as a list of rows, with one open conversation that slides in
 * over it. Init loads the kept conversations and wires the buttons, then ShowConversations matches
 * the rows to conversationDatas. Open and Leave switch between the two pages, and ShowsDetail
 * decides which of them is updated, drawn and polled. Update drives the transition and asks for
 * news at intervals, but not while rows are being ticked for deletion.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The private page of the chat: all conversations, and the open one that slides in over them.</summary>
public sealed partial class PrivateChatSheet : UIObject
{
    private const float FixedReqInterval = 30;

    public ConversationItem itemTemplate = null!;
    public PrivateChatDetail chatDetailMenu = null!;
    public Label blankConvListPrompt = null!, msgCountLabel = null!, newMsgCountLabel = null!, bottomBGLabel = null!;
    public ScrollView conversationScrollView = null!;
    public ToggleButton selectAllConvs = null!;
    public Button editBtn = null!, cancelBtn = null!, emptyBtn = null!, deleteBtn = null!;

    private readonly SingleObjTransition objTrans = new();
    private bool isInEdit;
    private float pollTimer;

    /// <summary>A conversation is open, and can be written in.</summary>
    public bool ShowsDetail { get; private set; }
    /// <summary>Called when a conversation was opened or left.</summary>
    public Action? PageChanged { get; set; }

    internal bool IsEditing => isInEdit;

    private IEnumerable<ConversationItem> Rows => conversationScrollView.getUIObject().OfType<ConversationItem>();

    public override void Init()
    {
        base.Init();
        conversationScrollView.Init();
        chatDetailMenu.Init(Leave);
        (editBtn.txt, cancelBtn.txt, emptyBtn.txt, deleteBtn.txt) = (T("Common.Edit"), T("Common.Cancel"), T("Common.Empty"), T("Common.Delete"));
        blankConvListPrompt.txt = T("Chat.BlankConversationList");
        (editBtn.OnClick, cancelBtn.OnClick, emptyBtn.OnClick, deleteBtn.OnClick) = (() => SetEditing(true), () => SetEditing(false), Empty, Delete);
        selectAllConvs.valueChangedFunc = on =>
        {
            foreach (var row in Rows) row.opSelectCheckBox.SetSelected(on);
        };
        chatDetailMenu.Ask = AskDetail;
        conversationDatas = ChatMsgDB.ReadData();
        SetEditing(false);
        ShowConversations();
    }

    /// <summary>Lays the sheet out from that height on: the notice above the chat comes and goes.</summary>
    public void Place(float top)
    {
        var room = bottomBGLabel.rect.Y - top;
        conversationScrollView.rect = conversationScrollView.rect with { Y = top, Height = room };
        blankConvListPrompt.rect.Y = top + 100;
        chatDetailMenu.Place(top, room);
        conversationScrollView.AutoLayout();
    }

    /// <summary>The tab was chosen: the list is asked for anew.</summary>
    public void Enter()
    {
        if (ShowsDetail) chatDetailMenu.Ask();
        else RequestGetConvDatas();
    }

    /// <summary>Somebody has written: his words come with the next answer.</summary>
    public void LookSoon() => pollTimer = FixedReqInterval;

    public override void Update()
    {
        objTrans.Update();
        // The time is added before isInEdit is tested, so it runs on during editing. With 45
        // gathered there, the first Update after the editing asks at once, and the timer starts
        // again from 0.
        if ((pollTimer += Stage.Current.Clock.Delta) >= FixedReqInterval && !isInEdit)
        {
            if (ShowsDetail) chatDetailMenu.Ask();
            else RequestGetConvDatas();
            pollTimer = 0;
        }
        if (ShowsDetail) chatDetailMenu.Update();
        else conversationScrollView.Update();
    }

    /// <summary>A row for each conversation, in their order. A tick moves with its conversation.</summary>
    private void ShowConversations()
    {
        var rows = Rows.ToList();
        // Ticks are remembered by conversation object, because the loop below gives rows new data
        // by position. With B ticked in the order A, B, an answer that brings B, A moves the tick
        // from the second row to the first.
        var ticked = rows.Where(row => row.opSelectCheckBox.selected).Select(row => row.Data).ToHashSet();
        // Surplus rows go from the end, whichever conversation they showed, since the remaining
        // ones are filled anew: 5 rows for 3 conversations lose the last two.
        while (rows.Count > conversationDatas.Count)
        {
            conversationScrollView.removeUIObject(rows[^1]);
            TryDestroy(rows[^1]);
            rows.RemoveAt(rows.Count - 1);
        }
        for (var i = 0; i < conversationDatas.Count; i++)
        {
            if (i == rows.Count)
            {
                rows.Add(Copies.Of(itemTemplate));
                rows[i].Init(this);
                conversationScrollView.addUIObject(rows[i]);
            }
            rows[i].SetRowData(conversationDatas[i]);
            rows[i].opSelectCheckBox.SetSelected(ticked.Contains(conversationDatas[i]));
        }
        conversationScrollView.AutoLayout();
        blankConvListPrompt.SetVisible(conversationDatas.Count == 0);
        msgCountLabel.txt = Datas.getArStringWithParams("Chat.ConversationNumber", conversationDatas.Count, ConvListToplimit);
        msgCountLabel.SetNormalTxtColor(conversationDatas.Count < ConvListToplimit ? FontColor.Button_White : FontColor.Red);
        newMsgCountLabel.txt = $"{_Global.ToString(UnreadCount)} {T("Common.New")}";
    }

    private int UnreadCount => conversationDatas.Count(one => one.HasUnreadMsg);

    internal void Open(SingleConvData talk)
    {
        // A row may still hold a conversation that has left conversationDatas. Then nothing opens,
        // and the rows are brought up to date instead.
        if (!conversationDatas.Contains(talk))
        {
            ShowConversations();
            return;
        }
        ShowsDetail = true;
        objTrans.BeginPush(chatDetailMenu, talk, null);
        chatDetailMenu.Ask();       // for all that he hasn't read: the file keeps a few lines only
        talk.MarkReaded();
        PageChanged?.Invoke();
    }

    /// <summary>
    /// ShowsDetail stays true until the slide has ended, so the detail page is still updated and
    /// drawn on its way out. The list is laid anew after that, as reading has changed the unread
    /// count.
    /// </summary>
    private void Leave() => objTrans.BeginPop(chatDetailMenu, () =>
    {
        ShowsDetail = false;
        chatDetailMenu.SetVisible(false);
        ShowConversations();
        RequestGetConvDatas();
        PageChanged?.Invoke();
    });

    /// <summary>
    /// Clears the ticks in both directions, so no choice outlives an editing session.
    /// </summary>
    private void SetEditing(bool on)
    {
        isInEdit = on;
        selectAllConvs.SetSelected(false);
        foreach (var row in Rows) row.opSelectCheckBox.SetSelected(false);
        foreach (var part in (UIObject[])[cancelBtn, deleteBtn, selectAllConvs]) part.SetVisible(on);
        foreach (var part in (UIObject[])[editBtn, emptyBtn, msgCountLabel, newMsgCountLabel]) part.SetVisible(!on);
    }

    private void Delete()
    {
        // The ticked conversations are gathered into a list first, because SetEditing clears the
        // ticks.
        Forget([.. Rows.Where(row => row.opSelectCheckBox.selected).Select(row => row.Data!)]);
        SetEditing(false);
    }

    private void Empty()
    {
        if (conversationDatas.Count == 0) return;
        // Who writes while the question lies open isn't thrown away unread.
        var asked = conversationDatas.Select(talk => (talk, talk.newestChatId)).ToHashSet();
        // The filter runs when the player confirms. A conversation with newestChatId 41 at the
        // question and 42 at the answer isn't in the set and stays, as does one that began
        // meanwhile. The player's own lines don't raise newestChatId and so spare nothing.
        MenuMgr.Instance.Ask(new(T("Chat.DeleteAllConversation"), () => Forget([.. conversationDatas.Where(talk => asked.Contains((talk, talk.newestChatId)))]))
        {
            Shape = QuestionShape.High,
        });
    }

    public override void Draw()
    {
        if (!visible) return;
        // At X 0 the detail page covers the list, which then needn't be drawn; during the slide
        // both are.
        if (!ShowsDetail || chatDetailMenu.rect.X != 0)
        {
            conversationScrollView.Draw();
            blankConvListPrompt.Draw();
            bottomBGLabel.Draw();
            foreach (var part in Bar) part.Draw();
        }
        if (ShowsDetail) chatDetailMenu.Draw();
    }

    private UIObject[] Bar => bar ??= [msgCountLabel, newMsgCountLabel, selectAllConvs, editBtn, cancelBtn, emptyBtn, deleteBtn];
    private UIObject[]? bar;
}
