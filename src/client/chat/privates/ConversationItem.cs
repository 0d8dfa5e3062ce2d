/*
 * Fills one row of the private list from a SingleConvData and passes its taps to the
 * PrivateChatSheet it belongs to. Init must come first, for Tap and DrawItem read sheet;
 * SetRowData may then be called again with other data. Both ask IsEditing each time, so the row
 * changes between picking and opening without being filled anew.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A conversation in the list: with whom, and what was said last. The name shines while that is unread.</summary>
public sealed class ConversationItem : ListItem
{
    public Label bgBorder = null!, avatar = null!, userName = null!, message = null!, msgDateTime = null!, news = null!;
    public Button btnBackground = null!, gotoDetailChatBtn = null!;
    public ToggleButton opSelectCheckBox = null!;

    private static readonly Color colorUserName = Constant.ColorValue.ToRGBA(69, 44, 3), colorUserNameFlash = Constant.ColorValue.ToRGBA(212, 104, 0);

    private PrivateChatSheet sheet = null!;
    private FlashAnimation? flashAni;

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
        userName.SetTextClip(talk.targetName);
        // A shared report that can be read shows its Line; one that can't falls back to the raw
        // text. Breaks become spaces to keep the preview on one line.
        message.SetTextClip(
            last == null ? ""
            : !string.IsNullOrEmpty(last.shareReport) && SharedReport.Read(last.msgContent) is { } report ? report.Line
            : last.msgContent.Replace('\n', ' '));
        msgDateTime.txt = last?.msgDateTime ?? "";
        // Only the last line counts, and a conversation without lines isn't unread. The else below
        // ends a flash left from the row's former data.
        var unread = last?.chatState == ChatItemData.ChatStateUnread;
        news.SetVisible(unread);
        if (unread) (flashAni ??= new()).StartFlash(userName, colorUserName, colorUserNameFlash, 2, -1);
        else flashAni?.StopFlash(userName);
    }

    private void Tap()
    {
        if (sheet.IsEditing) opSelectCheckBox.SetSelected(!opSelectCheckBox.selected);
        else if (Data != null) sheet.Open(Data);
    }

    public override void DrawItem()
    {
        // Only a paint call moves the flash on, so its speed doesn't depend on how often DrawItem
        // runs otherwise.
        if (IsPaint()) flashAni?.Update();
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
