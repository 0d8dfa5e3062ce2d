namespace Highmarch.Client;

/// <summary>A conversation in the list: with whom, and what was said last. The name shines while that is unread.</summary>
public sealed class ConversationItem : ListItem
{
    public Label bgBorder = null!, avatar = null!, userName = null!, message = null!, msgDateTime = null!, news = null!;
    public Button btnBackground = null!, gotoDetailChatBtn = null!;
    public ToggleButton opSelectCheckBox = null!;

    private PrivateChatSheet sheet = null!;

    public SingleConvData? Data { get; private set; }

    public void Init(PrivateChatSheet parent)
    {
        Init();
        SetVisible(true);
        sheet = parent;
        (userName.mystyle.RichText, message.mystyle.RichText) = (false, false);       // others write into them
        btnBackground.OnClick = gotoDetailChatBtn.OnClick = Tap;
    }

    public void SetRowData(SingleConvData talk)
    {
        Data = talk;
        var last = talk.chatDatas.LastOrDefault();
        avatar.mystyle.Normal.Background = TextureMgr.Instance.FindPicture(AvatarMgr.Instance.GetAvatarTextureName(talk.targetAvatar));
        userName.txt = talk.targetName;
        message.txt = last == null ? "" : !string.IsNullOrEmpty(last.shareReport) && SharedReport.Read(last.msgContent) is { } report ? report.Line : last.msgContent.Replace('\n', ' ');
        msgDateTime.txt = last?.msgDateTime ?? "";
        news.SetVisible(last?.chatState == ChatItemData.ChatStateUnread);
    }

    private void Tap()
    {
        if (sheet.IsEditing) opSelectCheckBox.SetSelected(!opSelectCheckBox.selected);
        else if (Data != null) sheet.Open(Data);
    }

    public override void DrawItem()
    {
        bgBorder.Draw();
        btnBackground.Draw();
        avatar.Draw();
        userName.Draw();
        message.Draw();
        msgDateTime.Draw();
        news.Draw();
        if (sheet.IsEditing) opSelectCheckBox.Draw();
        else gotoDetailChatBtn.Draw();
    }
}
