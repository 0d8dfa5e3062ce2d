using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An open conversation. Its lines come in a few at a time: the stored ones from the newest upwards, new ones at the end.</summary>
public sealed class PrivateChatDetail : SubMenu
{
    private const float AddInterval = 0.1f;
    private const int AtOnce = 3, MostSeen = 100;

    public MessageBalloon tempItem = null!;
    public Button gotoConvListBtn = null!, chatingTargetBtn = null!;
    public Label bgBorder = null!, badge = null!, target = null!;
    public ScrollView one2oneMsgsScrollView = null!;

    private float sinceLast;
    /// <summary>What was said before the page opened and is not shown yet, the newest on top; and all that is or will be shown.</summary>
    private readonly Stack<ChatItemData> before = [];
    private readonly HashSet<ChatItemData> known = [];

    public SingleConvData? Talk { get; private set; }

    public void Init(Action leave)
    {
        Init();
        one2oneMsgsScrollView.Init();
        target.mystyle.RichText = false;
        gotoConvListBtn.OnClick = leave;
        chatingTargetBtn.OnClick = ShowTarget;
        SetVisible(false);
    }

    public override void OnPush(object? param)
    {
        Talk = param as SingleConvData;
        one2oneMsgsScrollView.clearUIObject();
        before.Clear();
        known.Clear();
        foreach (var line in Talk?.chatDatas ?? [])
        {
            before.Push(line);
            known.Add(line);
        }
        target.txt = Talk?.targetName ?? "";
        badge.SetVisible(Talk?.targetBadge is { Length: > 0 });
        if (badge.visible) badge.mystyle.Normal.Background = TextureMgr.Instance.FindPicture(Talk!.targetBadge);
    }

    public override void OnPop() => Talk = null;

    private void ShowTarget()
    {
        if (Talk is { targetId: >= 0 } talk) MenuMgr.Instance.PushMenu("PlayerProfile", new UserDetailInfo
        {
            userId = _Global.ToString(talk.targetId), userName = talk.targetName,
            allianceId = _Global.ToString(talk.targetAllianceId),
            viewFrom = UserDetailInfo.ViewFromOne2OneChat,
        }, "trans_zoomComp");
    }

    public void Place(float top, float room)
    {
        foreach (var part in (UIObject[])[bgBorder, target, chatingTargetBtn]) part.rect.Y = top;
        (gotoConvListBtn.rect.Y, badge.rect.Y) = (top + 6, top + 10);
        var head = bgBorder.rect.Height + 6;
        one2oneMsgsScrollView.rect = one2oneMsgsScrollView.rect with { Y = top + head, Height = room - head };
        one2oneMsgsScrollView.AutoLayout();
        one2oneMsgsScrollView.MoveToBottom();
    }

    /// <summary>Asks for what the other one has said since.</summary>
    public Action Ask { get; set; } = static () => { };

    public override void Update()
    {
        one2oneMsgsScrollView.Update();
        if ((sinceLast += Stage.Current.Clock.Delta) < AddInterval || Talk is not { chatDatas: var lines }) return;
        sinceLast = 0;
        var most = AtOnce;
        // Older lines than those that stand here have come, as when both write at the same time: all are shown anew, and none is missing for a moment.
        if (lines.FindIndex(line => !known.Contains(line)) is >= 0 and var late && lines.FindLastIndex(known.Contains) > late)
        {
            OnPush(Talk);
            most = MostSeen;
        }
        var added = 0;
        while (added < most && before.TryPop(out var line))
        {
            ChatList.UnshiftAddListItem(one2oneMsgsScrollView, MostSeen, Row(line), tempItem);
            added++;
        }
        foreach (var line in lines)
        {
            if (added >= 2 * AtOnce) break;
            if (!known.Add(line)) continue;
            ChatList.AddListItem(one2oneMsgsScrollView, MostSeen, Row(line), tempItem);
            added++;
        }
        if (added == 0) return;
        one2oneMsgsScrollView.AutoLayout();
        one2oneMsgsScrollView.MoveToBottom();
    }

    /// <summary>A line keeps what the player's clock showed when it was said; a row tells the moment.</summary>
    private static ChatRow Row(ChatItemData line)
    {
        var row = line.ToMessageItem();
        if (row.time >= 0) row.time = _Global.MomentOf(new(line.msgDateTimeHash));
        return row;
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        bgBorder.Draw();
        target.Draw();
        badge.Draw();
        chatingTargetBtn.Draw();
        gotoConvListBtn.Draw();
        one2oneMsgsScrollView.Draw();
        Gui.Current.EndGroup();
    }
}
