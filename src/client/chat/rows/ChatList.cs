namespace Highmarch.Client;

/// <summary>
/// The lines of a channel: those that wait, and the balloons that are seen. Answers may tell the newest first, and the members' requests after all that they
/// have said: the lines wait in the order in which they were said.
/// </summary>
internal sealed class ChatList(ScrollView view)
{
    private const int MostWaiting = 40, MostSeen = 31;

    public ScrollView View => view;
    public List<ChatRow> Waiting { get; private set; } = [];
    /// <summary>Nobody has said anything.</summary>
    public bool IsEmpty => view.numUIObject == 0 && Waiting.Count == 0;
    public IEnumerable<MessageBalloon> Balloons => view.getUIObject().OfType<MessageBalloon>();

    public void Add(ChatRow row)
    {
        Waiting.Insert(Waiting.FindLastIndex(known => !IsBefore(row, known)) + 1, row);
        if (Waiting.Count > MostWaiting) Waiting.RemoveAt(0);
    }

    /// <summary>Within a second the server's numbers tell; what has none yet comes last.</summary>
    private static bool IsBefore(ChatRow one, ChatRow other) =>
        one.time < other.time || one.time == other.time && one.chatId > 0 && (other.chatId == 0 || one.chatId < other.chatId);

    /// <summary>Adds a row; when the list is full, the oldest one makes room.</summary>
    public static void Keep(List<ChatRow> rows, ChatRow row, int most)
    {
        if (rows.Count >= most) rows.RemoveAt(0);
        rows.Add(row);
    }

    /// <summary>Puts one waiting line at the end of the list, which follows unless the player has scrolled away. False when none waits.</summary>
    public bool Flow(MessageBalloon template)
    {
        if (Waiting.Count == 0) return false;
        var row = Waiting[0];
        Waiting.RemoveAt(0);
        var follows = !view.More.Behind;
        AddListItem(view, MostSeen, row, template);
        view.AutoLayout();
        if (follows) view.MoveToBottom();
        return true;
    }

    /// <inheritdoc cref="ChatRow.Renew"/>
    public void Renew(AllianceRequest told)
    {
        foreach (var row in Waiting) row.Renew(told);
        foreach (var balloon in Balloons) balloon.Renew(told);
    }

    public void Clear()
    {
        Waiting = [];
        view.clearUIObject();
        view.AutoLayout();
    }

    /// <summary>Takes all lines away that this ruler has said.</summary>
    public void Drop(int userId)
    {
        Waiting.RemoveAll(row => row.userid == userId);
        foreach (var balloon in Balloons.Where(balloon => balloon.uid == userId).ToList())
        {
            view.removeUIObject(balloon);
            UIObject.TryDestroy(balloon);
        }
        if (view.getUIObjectAt(0) is MessageBalloon first) first.SetTimeSeparatorVisible(true);
        view.AutoLayout();
    }

    public static MessageBalloon AddListItem(ScrollView view, int most, ChatRow row, MessageBalloon template)
    {
        while (view.numUIObject >= most && view.shiftUIObject() is { } oldest) UIObject.TryDestroy(oldest);
        var balloon = Make(view, row, template);
        view.addUIObject(balloon);
        SetTime(view, balloon);
        return balloon;
    }

    /// <summary>Puts an older line above all others, unless the list is full.</summary>
    public static void UnshiftAddListItem(ScrollView view, int most, ChatRow row, MessageBalloon template)
    {
        if (view.numUIObject >= most) return;
        var old = view.getUIObjectAt(0) as MessageBalloon;
        var balloon = Make(view, row, template);
        view.UnshiftUIObject(balloon);
        balloon.SetTimeSeparatorVisible(true);
        if (old != null && old.timestamp - balloon.timestamp <= ChatMenu.TimeSeparatorIntervals.Pause) old.SetTimeSeparatorVisible(false);
    }

    private static MessageBalloon Make(ScrollView view, ChatRow row, MessageBalloon template)
    {
        var balloon = Copies.Of(template);
        balloon.Init();
        balloon.Resized = view.DragOnce;
        balloon.SetRowData(row);
        balloon.SetVisible(true);
        return balloon;
    }

    /// <summary>The time stands above the first line, after a pause, and at least every few minutes.</summary>
    private static void SetTime(ScrollView view, MessageBalloon added)
    {
        if (view.getUIObjectAt(0) is MessageBalloon first) first.SetTimeSeparatorVisible(true);
        if (view.numUIObject < 2 || added.timestamp < 0 || view.getUIObjectAt(view.numUIObject - 2) is not MessageBalloon { timestamp: >= 0 and var before }) return;
        var (pause, most) = ChatMenu.TimeSeparatorIntervals;
        var told = view.getUIObject().OfType<MessageBalloon>().SkipLast(1).Last(balloon => balloon.isTimeSeparatorVisible);
        if (added.timestamp - before > pause || added.timestamp - told.timestamp > most) added.SetTimeSeparatorVisible(true);
    }
}
