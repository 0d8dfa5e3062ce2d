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
    /// <summary>How many of the oldest lines are not shown yet, and how many have been looked at in all.</summary>
    private int before, next;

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
        (before, next) = (Talk?.chatDatas.Count ?? 0, Talk?.chatDatas.Count ?? 0);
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

    /// <summary>The conversation has lost so many of its oldest lines.</summary>
    public void Lose(int count) => (before, next) = (Math.Max(0, before - count), Math.Max(0, next - count));

    public override void Update()
    {
        one2oneMsgsScrollView.Update();
        if ((sinceLast += Stage.Current.Clock.Delta) < AddInterval || Talk is not { chatDatas: var lines }) return;
        sinceLast = 0;
        if (before == 0 && next >= lines.Count) return;
        for (var i = 0; i < AtOnce && before > 0; i++) ChatList.UnshiftAddListItem(one2oneMsgsScrollView, MostSeen, lines[--before].ToMessageItem(), tempItem);
        for (var i = 0; i < AtOnce && next < lines.Count; i++) ChatList.AddListItem(one2oneMsgsScrollView, MostSeen, lines[next++].ToMessageItem(), tempItem);
        one2oneMsgsScrollView.AutoLayout();
        one2oneMsgsScrollView.MoveToBottom();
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
