/*
 * Lists the notices as rows that show detail and picture, and lets a tap on a row lead on to the
 * notice's destination. NoticePopup takes the list from ChatNotices on each push and clears the
 * rows when it is popped. NoticeItem keeps the notice it was last given, so that Follow knows
 * where to go.
 */
namespace Highmarch.Client;

/// <summary>All notices of the realm in a list. Each leads where it says.</summary>
public sealed class NoticePopup : PopMenu
{
    private const int ListClosed = 2, LineFromEnd = 45;

    public ScrollList chatNotices = null!;
    public NoticeItem itemTemplate = null!;
    public Label lineup = null!, linedown = null!;

    public override void Init()
    {
        base.Init();
        chatNotices.Init(itemTemplate);
        title?.txt = Datas.getArString("Common.Notice");
        lineup.setBackground("between line", TextureType.DECORATION);
        linedown.setBackground("between line", TextureType.DECORATION);
        btnClose?.OnClick = () =>
        {
            VeskNet.SendNoticeBI(ListClosed);
            close();
        };
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        chatNotices.SetData(ChatNotices.Instance.GetNoticesList());
        chatNotices.ResetPos();
        EndSheetBelow(chatNotices, chatNotices.GetDataLength());
        // Measured from the sheet's height as it is now, so a later change of height would leave
        // the line behind. At a height of 800 it lies at 755.
        linedown.rect.Y = rect.Height - LineFromEnd;
    }

    public override void Update()
    {
        base.Update();
        chatNotices.Update();
    }

    public override void DrawItem()
    {
        title?.Draw();
        lineup.Draw();
        chatNotices.Draw();
        linedown.Draw();
    }

    public override void OnPopOver()
    {
        chatNotices.Clear();
        base.OnPopOver();
    }
}

/// <summary>A notice with all that it has to say. A tap follows it.</summary>
public sealed class NoticeItem : FullClickItem
{
    private Notice? notice;

    public override void Init()
    {
        base.Init();
        line.rect = new(25, 121, 500, 4);
        btnDefault.OnClick = Follow;
    }

    private void Follow()
    {
        // The popup goes first. If it were popped after Follow, a screen that the notice had just
        // opened could be the one to go.
        MenuMgr.Instance.PopMenu("");
        notice?.Follow();
    }

    public override void SetRowData(object? data)
    {
        // Data of another kind leaves the row as it was, with its earlier notice still behind the
        // tap.
        if (data is not Notice told) return;
        notice = told;
        description?.txt = told.Detail;
        icon?.mystyle.Normal.Background = TextureMgr.Instance.FindPicture(told.Image);
    }

    public override void DrawItem()
    {
        base.DrawItem();
        line.Draw();
    }
}
