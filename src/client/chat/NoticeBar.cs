using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The realm's notice above a chat; a tap turns all of them.</summary>
public sealed class NoticeBar : UIObject
{
    public Label row = null!, icon = null!, title = null!;
    public Button button = null!;

    private Notice? current;

    public override void Init()
    {
        base.Init();
        button.Init();
        button.OnClick = Open;
        SetVisible(current != null);
    }

    /// <summary>Shows the notice of the moment. True when the bar has come or gone: the list below gets another place.</summary>
    public bool Follow()
    {
        var notice = ChatNotices.Instance.GetCurrentNotice();
        if (notice == current) return false;
        var isOther = notice == null != (current == null);
        current = notice;
        SetVisible(notice != null);
        if (notice == null) return isOther;
        title.txt = notice.Title;
        icon.mystyle.Normal.Background = TextureMgr.Instance.FindPicture(notice.Image);
        return isOther;
    }

    private void Open()
    {
        VeskNet.SendNoticeBI(1);
        if (current != null && ChatNotices.Instance.GetNoticesList()?.Count > 0) MenuMgr.Instance.PushMenu("ChatRotator", current, "trans_zoomComp");
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        row.Draw();
        button.Draw();
        icon.Draw();
        title.Draw();
        Gui.Current.EndGroup();
    }
}
