namespace Highmarch.Client;

/// <summary>The lines of a channel: those that wait, and the balloons that are seen.</summary>
internal sealed class ChatList(ScrollView view)
{
    private const int MostWaiting = 40, MostSeen = 31;

    public ScrollView View => view;
    public List<ChatRow> Waiting { get; private set; } = [];
    public IEnumerable<MessageBalloon> Balloons => view.getUIObject().OfType<MessageBalloon>();

    public void Add(ChatRow row) => Keep(Waiting, row, MostWaiting);

    /// <summary>The oldest makes room.</summary>
    public static void Keep(List<ChatRow> rows, ChatRow row, int most)
    {
        if (rows.Count >= most) rows.RemoveAt(0);
        rows.Add(row);
    }

    /// <summary>Puts one waiting line at the end of the list, which follows unless the player has scrolled away. False when none waits.</summary>
    public bool Flow(MessageBalloon template, bool newestFirst = false)
    {
        if (Waiting.Count == 0) return false;
        var at = newestFirst ? Waiting.Count - 1 : 0;
        var row = Waiting[at];
        Waiting.RemoveAt(at);
        Append(view, row, template, MostSeen);
        view.AutoLayout();
        if (!view.IsOutScorllView()) view.MoveToBottom();
        return true;
    }

    public void Clear()
    {
        Waiting = [];
        view.clearUIObject();
        view.AutoLayout();
    }

    public static MessageBalloon Append(ScrollView view, ChatRow row, MessageBalloon template, int most)
    {
        while (view.numUIObject >= most && view.shiftUIObject() is { } oldest) UIObject.TryDestroy(oldest);
        var balloon = Copies.Of(template);
        balloon.Init();
        balloon.SetRowData(row);
        balloon.SetVisible(true);
        view.addUIObject(balloon);
        SetTime(view, balloon);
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
