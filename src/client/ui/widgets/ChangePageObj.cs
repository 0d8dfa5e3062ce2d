/*
 * Keeps a page number and a page count, and moves through them by four buttons. The click handlers
 * give GoTo a target and whether the move is possible; GoTo stores the page and passes it, with
 * the count, to the function from setFunction. Draw derives the label and the disabled buttons
 * from the two numbers, so setData and GoTo touch neither.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Turns pages; buttons that lead nowhere are disabled.</summary>
public class ChangePageObj : UIObject
{
    public Button btnNext = null!, btnPre = null!, btnLast = null!, btnFirst = null!;
    public Label labelOF = null!, pageBg = null!;
    public int g_curPage, g_totalPage, g_type;

    private Action<int, int>? g_setListFunc;
    /// <summary>
    /// The page and count that the label was last written for; Draw composes the text again only
    /// when they differ or the label is empty.
    /// </summary>
    private (int, int) told;

    public override void Init()
    {
        Prepare(btnNext, handleBtnNext);
        Prepare(btnPre, handleBtnPre);
        Prepare(btnLast, handleBtnLast);
        Prepare(btnFirst, handleBtnFirst);
        pageBg.Init();
        labelOF.Init();
        setData(1, 1);
    }

    private static void Prepare(Button button, Action click)
    {
        button.Init();
        (button.OnClick, button.isStep) = (click, true);
    }

    /// <summary>Sets what shows a page. It is told the page, and how many there are.</summary>
    public void setFunction(Action<int, int> setListFunc) => g_setListFunc = setListFunc;

    public void setData(int curPage, int totalPage) => (g_curPage, g_totalPage) = (curPage, totalPage);

    public void handleBtnNext() => GoTo(g_curPage + 1, g_curPage < g_totalPage);
    public void handleBtnPre() => GoTo(g_curPage - 1, g_curPage > 1);
    public void handleBtnLast() => GoTo(g_totalPage, g_curPage != g_totalPage);
    public void handleBtnFirst() => GoTo(1, g_curPage != 1);

    /// <summary>
    /// On the last page this pushes a message, where a click on the button itself does nothing.
    /// </summary>
    public void GoToNextPage()
    {
        if (g_curPage < g_totalPage) handleBtnNext();
        else MenuMgr.Instance.PushMessage(Datas.getArString("Mail.Content_text1"));
    }

    private void GoTo(int page, bool possible)
    {
        if (!possible) return;
        g_curPage = page;
        g_setListFunc?.Invoke(page, g_totalPage);
    }

    public override void Draw()
    {
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        btnNext.Draw();
        btnPre.Draw();
        btnLast.Draw();
        btnFirst.Draw();
        // Set after the buttons were drawn, so a change shows at the next Draw. A page beyond the
        // count, such as 1 of 0, leaves these two as they were.
        if (g_curPage <= g_totalPage) btnNext.disabled = btnLast.disabled = g_curPage == g_totalPage;
        btnPre.disabled = btnFirst.disabled = g_curPage == 1;
        pageBg.Draw();
        labelOF.Draw();
        gui.EndGroup();
        if (told == (g_curPage, g_totalPage) && labelOF.txt.Length > 0) return;
        told = (g_curPage, g_totalPage);
        labelOF.txt = Datas.getArStringWithParams("Common.PagesOf2", g_curPage, g_totalPage);
    }
}
