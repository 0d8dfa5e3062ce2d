/*
 * Shows the notices one page at a time, while the detail text and the view button keep to the page
 * where the list stands. OnPush fills the list and forgets the last page. Update then finds the
 * current page, writes its detail and decides whether the button shows, and Shown gives the
 * button's handler its notice.
 */
namespace Highmarch.Client;

/// <summary>The realm's notices as pages to turn, with all that each has to say, and the way to where it leads.</summary>
public sealed class ChatRotator : PopMenu
{
    public ScrollList scrollList = null!;
    public RotatorItem noticeTemplate = null!;
    public Label lbImageBg = null!, lbDetail = null!, frame = null!;
    public Button btnView = null!;

    private List<Notice> list = [];
    private int lastPage = -1;

    private Notice? Shown => list.ElementAtOrDefault(lastPage);

    public override void Init()
    {
        base.Init();
        scrollList.Init(noticeTemplate);
        (title!.txt, btnView.txt) = (Datas.getArString("Common.Notice"), Datas.getArString("Common.View"));
        btnView.OnClick = () =>
        {
            // Taken before close, because OnPopOver empties the list and Shown would then be null.
            var notice = Shown;
            close();
            notice?.Follow();
        };
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        list = ChatNotices.Instance.GetNoticesList() ?? [];
        lbDetail.txt = "";
        scrollList.SetData(list);
        scrollList.MoveToTop();
        // A missing notice gives -1 and the first gives 0, where MoveToTop already stands, so
        // neither needs a jump.
        if (param is Notice asked && list.FindIndex(notice => notice.SaleId == asked.SaleId) is > 0 and var page) scrollList.SetToPage(page);
        // With -1 here, the next Update counts even page 0 as new and writes its detail.
        lastPage = -1;
    }

    public override void Update()
    {
        base.Update();
        scrollList.Update();
        if (scrollList.CurrentPage() is var page && page != lastPage && page < list.Count)
        {
            lastPage = page;
            lbDetail.txt = Shown?.Detail ?? "";
        }
        btnView.SetVisible(scrollList.IsIdle() && Shown?.Destination is { Length: > 0 });
    }

    public override void OnPopOver()
    {
        scrollList.Clear();
        list = [];
        base.OnPopOver();
    }

    public override void DrawItem()
    {
        lbImageBg.Draw();
        scrollList.Draw();
        lbDetail.Draw();
        btnView.Draw();
        frame.Draw();
    }
}
