namespace Highmarch.Client;

// The pages that slide in over a list, and how the whole is drawn.
public sealed partial class EmailMenu
{
    public void clickInbox(object? param) => PushSubMenu(inboxMenu, param);
    public void clickReport(object? param) => PushSubMenu(reportMenu, param);
    public override void clickCompose(object? param)
    {
        if (Form is not { } form)
        {
            PushSubMenu(composeMenu, param);
            return;
        }
        form.KeepWords();       // something led him from one letter to another
        form.setData(param as LetterDraft ?? new());
    }

    public void handleCompose() => clickCompose(new LetterDraft());

    public override void PushSubMenu(SubMenu menu, object? param)
    {
        base.PushSubMenu(menu, param);
        ShowHead();
    }

    public override void PopSubMenu()
    {
        base.PopSubMenu();
        ShowHead();
    }

    private void ShowHead()
    {
        titleTab!.SetVisible(!isInSubMenu);
        menuHead?.setBackBtnDisabled(isInSubMenu);
    }

    /// <summary>A report that somebody shared: it lies over everything, and the mailbox closes with it.</summary>
    public override void ClickShareReport(object? param)
    {
        subMenuStack.Add(reportMenu);
        reportMenu.OnPush(param);
        reportMenu.rect.X = 0;
        reportMenu.SetVisible(true);
    }

    public void PopShareReport()
    {
        subMenuStack.Remove(reportMenu);
        reportMenu.OnPop();
        MenuMgr.Instance.PopMenu(menuName);
    }

    /// <summary>Whether anything of the list is seen: not while a page stands over it.</summary>
    private bool ShowsList => !isInSubMenu || curState != State.Normal;

    public override void DrawBackground()
    {
        if (g_isCompose)
        {
            if (IsPaint()) titleBack?.Draw();
            bgStartY = 86;
            if (IsPaint()) DrawMiddleBg(rect.Width);       // the mailbox's picture would be seen below the form
            frameTop?.rect = frameTop.rect with { X = 0, Y = 69 };
            frameTop?.Draw();
        }
        else if (ShowsList) base.DrawBackground();
    }

    public override void DrawTitle()
    {
        if (!g_isCompose && ShowsList) base.DrawTitle();
    }

    public override void DrawItem()
    {
        if (g_isCompose)
        {
            composeObject.Draw();
            btnHome.Draw();
            return;
        }
        if (g_hasEmail) base.DrawItem();
        else NoMailAlert.Draw();
        bgBottom.Draw();
        btnEdit.Draw();
        userSettingBtn.Draw();
        if (g_isEdit)
        {
            btnSelectAll.Draw();
            btnDelete.Draw();
            if (Tab.MarkRead != null) btnMarkAsRead.Draw();
            return;
        }
        btnCompose.Draw();
        tipForMessages.Draw();
        tipForNewMessages.Draw();
        if (Tab.Count.All > 0) btnEmpty.Draw();
    }
}
