using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The alliance's wall: a notice, and below it what members have written, the newest first.</summary>
public sealed class AllianceWallCon : BaseAllianceTab, IEventHandler
{
    private const int numLoadWallPF = 2, g_MessageMaxNum = 50;
    private const float Pause = 0.5f;
    private const string Unsent = "wall", Changed = "notice";

    public ScrollView wall_Scrollview = null!;
    public AllianceWallItem wallItem = null!;
    public Label g_bgBottom = null!, inputImply = null!;
    public Button g_buttonSend = null!;
    public InputText g_messageTxt = null!;

    private List<Hashtable> wallMessageList = [];
    private AllianceWallItem? noticeObject;
    private float timeDelay;
    private bool bNeedAddNotice, writing;
    private string begun = "";

    /// <summary>The notice while it is being changed: until it is sent, or nothing is left of the text. Then the message that was begun before is there again.</summary>
    private AllianceWallItem? editItem
    {
        get;
        set
        {
            if (field == null) begun = g_messageTxt.txt;
            else if (value == null && g_messageTxt.txt.Length == 0) Write(begun);
            field = value;
            g_buttonSend.txt = Datas.getArString(value == null ? "Common.Send_button" : "Common.Edit");
        }
    }

    private AllianceWallItem? Top => wall_Scrollview.getUIObjectAt(0) as AllianceWallItem;

    public override void Init()
    {
        wallItem.Init();
        wall_Scrollview.Init();
        (wallMessageList, noticeObject, editItem, bNeedAddNotice) = ([], null, null, false);
        FormFields.Init(g_buttonSend, g_messageTxt);
        g_messageTxt.maxChar = Constant.AllianceWallMaxLength;
        g_messageTxt.filterInputFunc = static (_, text) => RichText.Cut(text, Constant.AllianceWallMaxLength, false);
        g_messageTxt.txt = UnsentLetters.Take(Words("").To, kind: Unsent)?.Body ?? "";
    }

    /// <summary>As what is written here is kept while nobody has sent it.</summary>
    private static LetterDraft Words(string text) => new(_Global.GetString(Alliance.Instance.MyAllianceId()), "", text);

    public void getWallContext()
    {
        Alliance.Instance.reqGetWallText(getWallContextResult);
        JustShown();
    }

    /// <summary>News tell that somebody has written, or taken a message away, and which office the player has: that decides whose messages he may take away.</summary>
    protected override object?[] Now => [_Global.GetString(GameMain.Instance.getSeed()["allianceWall"]), Alliance.Instance.MyOfficerType()];

    protected override void ShowNow() => Alliance.Instance.reqGetWallText(TakeChanges, quiet: true);

    private void TakeChanges(HashObject reply)
    {
        if (wallMessageList.Count > 0 || bNeedAddNotice)
        {
            getWallContextResult(reply);        // the first answer isn't all shown yet
            return;
        }
        var rows = wall_Scrollview.getUIObject().OfType<AllianceWallItem>().ToList();
        var told = (reply["messages"] ?? []).Select(entry => AllianceWallItem.Fields(entry.Value)).OrderBy(IdOf).ToList();
        foreach (var row in rows.Where(row => !told.Exists(message => IdOf(message) == row.messageId))) TakeAway(row);
        foreach (var message in told)
            if (rows.Find(row => row.messageId == IdOf(message)) is { } row) row.SetRowData(message);
            else Add(message);
        wall_Scrollview.AutoLayout();
    }

    private static int IdOf(Hashtable message) => _Global.INT32(message["messageId"]);

    internal void getWallContextResult(HashObject reply)
    {
        wall_Scrollview.clearUIObject();
        (wallMessageList, bNeedAddNotice, editItem) = ([], false, null);
        TryDestroy(noticeObject);
        noticeObject = null;
        foreach (var (_, entry) in reply["messages"] ?? [])
        {
            var message = AllianceWallItem.Fields(entry);
            if (_Global.INT32(message["type"]) == Constant.AllianceWallType.NOTICE)
            {
                TryDestroy(noticeObject);
                (noticeObject, bNeedAddNotice) = (Row(message), true);
                continue;
            }
            if (wallMessageList.Count >= g_MessageMaxNum - 1) wallMessageList.RemoveAt(0);
            wallMessageList.Add(message);
        }
        wallMessageList.Sort((one, two) => IdOf(one).CompareTo(IdOf(two)));
        timeDelay = Pause;
        Settle();
    }

    private AllianceWallItem Row(Hashtable message)
    {
        var row = Copies.Of(wallItem);
        row.Init();
        row.handlerDelegate = this;
        row.SetRowData(message);
        return row;
    }

    private void Settle()
    {
        wall_Scrollview.AutoLayout();
        wall_Scrollview.MoveToTop();
    }

    private void AddRows()
    {
        timeDelay += Stage.Current.Clock.Delta;
        if (timeDelay < Pause) return;
        timeDelay = 0;
        if (wallMessageList.Count == 0 && !bNeedAddNotice) return;
        for (var i = 0; i < numLoadWallPF && wallMessageList.Count > 0; i++)
        {
            wall_Scrollview.UnshiftUIObject(Row(wallMessageList[0]));
            wallMessageList.RemoveAt(0);
        }
        if (wallMessageList.Count == 0 && bNeedAddNotice && noticeObject != null)
        {
            bNeedAddNotice = false;
            wall_Scrollview.UnshiftUIObject(noticeObject);
        }
        Settle();
    }

    private void handleBtnSend()
    {
        var (text, edited) = (g_messageTxt.txt.Trim(), editItem);
        InputText.closeActiveInput();
        if (text.Length == 0)
        {
            if (edited == null) Empty();
            InputBoxKeyboard_OnOut();       // a message that was begun before the notice comes back
        }
        else if (edited != null) Alliance.Instance.reqEditAllianceNotice(edited.messageId, text, newItem =>
        {
            Sent();
            Top?.SetRowData(newItem);
            Settle();
        });
        else Alliance.Instance.reqSendWallText(text, newItem =>
        {
            Sent();
            sendWallTextResult(newItem);
        });

        // What is refused, or never gets there, stays in the field.
        void Sent()
        {
            UnsentLetters.Forget(Words(text));      // he may have left the page before the answer came
            if (g_messageTxt.txt.Trim() == text) Empty();
            if (editItem == edited) editItem = null;
        }
    }

    private void sendWallTextResult(Hashtable newItem)
    {
        Add(newItem);
        Settle();
    }

    /// <summary>A new message stands below the notice, and above those that are older. Others may have written while the player did.</summary>
    private void Add(Hashtable newItem)
    {
        if (wall_Scrollview.newComponent is not { Count: > 0 } rows) return;
        var older = rows.FindIndex(1, row => row is AllianceWallItem item && item.messageId < IdOf(newItem));
        rows.Insert(older < 0 ? rows.Count : older, Row(newItem));
        Moved();
    }

    /// <summary>The messages lie elsewhere now: a second click on a cross was not meant for the one that has come below it.</summary>
    private void Moved()
    {
        foreach (var row in wall_Scrollview.getUIObject().OfType<AllianceWallItem>()) row.btnDelete.ComesUnderTheHand();
    }

    private void TakeAway(AllianceWallItem row)
    {
        wall_Scrollview.removeUIObject(row);
        TryDestroy(row);
        Moved();
    }

    public void handleItemAction(string action, object? param)
    {
        if (param is not AllianceWallItem row || writing) return;
        if (action == AllianceWallItem.Edit)
        {
            KeepChange();
            editItem = row;
            g_messageTxt.txt = UnsentLetters.Take(Words("").To, kind: Changed)?.Body ?? row.message.txt;
            g_messageTxt.openKeyboard(true);
            wall_Scrollview.MoveToTop();
        }
        else if (action == AllianceWallItem.Delete) VeskNet.reqDelAllianceWallText(["delete", _Global.GetString(row.messageId)], reply =>
        {
            if (!_Global.GetBoolean(reply["ok"])) return;
            TakeAway(row);
            wallMessageList.RemoveAll(message => IdOf(message) == row.messageId);
            Settle();
        }, null);
    }

    /// <summary>Nobody writes any more. A changed notice that was not sent is no message: it waits until the notice is changed again.</summary>
    public void InputBoxKeyboard_OnOut()
    {
        KeepChange();
        if (editItem != null) Empty();
        editItem = null;
        InputText.closeActiveInput();
    }

    private void Empty() => Write("");

    private void Write(string text)
    {
        g_messageTxt.setKeyboardTxt(text);      // else what was written last would come back
        g_messageTxt.txt = g_messageTxt.LastStr = text;
    }

    // On the desktop no keyboard covers the wall, so its bar stays where it is.
    public void Return() => InputBoxKeyboard_OnOut();
    public void Hide() => InputBoxKeyboard_OnOut();
    public void setMoveSpeed(float keyboardHeight) { }

    public override void Update()
    {
        AddRows();
        wall_Scrollview.Update();
        writing = InputText.GetActiveTarget() == g_messageTxt;
        if (editItem != null && !writing && g_messageTxt.txt.Length == 0) editItem = null;
        var limit = _Global.INT32(GameMain.Instance.getSeed()["chatLimitLevel"]);
        var allowed = GameMain.Instance.getPlayerLevel() >= limit;
        if (g_buttonSend.OnClick == null || allowed == g_buttonSend.disabled)
        {
            if (allowed) g_buttonSend.changeToBlueNew(); else g_buttonSend.changeToGreyNew();
            g_buttonSend.disabled = !allowed;
            g_buttonSend.OnClick = handleBtnSend;
            inputImply.txt = allowed ? Datas.getArString("Common.MaxCharacters") : Datas.getArStringWithParams("Error.err_1202", limit);
        }
        inputImply.SetVisible(!writing && g_messageTxt.txt.Length == 0);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        wall_Scrollview.Draw();
        g_bgBottom.Draw();
        g_messageTxt.Draw();
        inputImply.Draw();
        g_buttonSend.Draw();
        Gui.Current.EndGroup();
    }

    private void KeepChange()
    {
        if (editItem is { } notice && g_messageTxt.txt.Trim() is { Length: > 0 } text && text != notice.message.txt.Trim()) UnsentLetters.Keep(Words(text), Changed);
    }

    public void KeepWords()
    {
        KeepChange();
        if ((editItem == null ? g_messageTxt.txt : begun).Trim() is { Length: > 0 } unsent) UnsentLetters.Keep(Words(unsent), Unsent);
    }

    public void Clear()
    {
        KeepWords();
        wall_Scrollview.clearUIObject();
        TryDestroy(noticeObject);
        (noticeObject, editItem) = (null, null);
    }
}
