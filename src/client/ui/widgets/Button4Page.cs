/*
 * Keeps a current page and a page count, draws four buttons with an optional label, and changes
 * the page on clicks. Init gives the buttons one shared handler and a parameter each;
 * buttonHandler turns that parameter into a page, holds it within range, tells pageChangedHandler
 * and writes the label through setPages. Code that calls setPages itself gets no range check and
 * no call of the handler.
 */
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Turns pages: to the first, the previous, the next, the last.</summary>
public class Button4Page : UIObject
{
    /// <summary>"3 of 12" in the game's language, or "3/12".</summary>
    public enum DELIMITER_TYPE { OF, BACKSLASH }

    public const string L1 = "L1", L2 = "L2", R1 = "R1", R2 = "R2";

    public DELIMITER_TYPE delimiterType;
    /// <summary>The buttons to the previous, the first, the next and the last page.</summary>
    public Button btn_l1 = null!, btn_l2 = null!, btn_r1 = null!, btn_r2 = null!;
    public Label? l_label;
    /// <summary>The page that is shown, counted from 1.</summary>
    public int curPage;
    public int totalPage;
    public int step1 = 1, step2 = 10;
    /// <summary>Told when a button changed the page.</summary>
    public Action<int>? pageChangedHandler;

    /// <summary>
    /// The order has to match the list of ways in Init, which pairs the two by position.
    /// </summary>
    private Button[] Buttons => [btn_l1, btn_l2, btn_r1, btn_r2];

    public override void Init()
    {
        foreach (var (button, way) in Buttons.Zip([L1, L2, R1, R2])) (button.OnClickWithParam, button.clickParam, button.isStep) = (buttonHandler, way, true);
        setPages(1, 1);
        l_label?.SetFont(FontSize.Font_20);
        l_label?.SetNormalTxtColor(FontColor.Button_White);
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        btn_l1.Draw();
        btn_l2.Draw();
        btn_r1.Draw();
        btn_r2.Draw();
        l_label?.Draw();
        gui.EndGroup();
    }

    public virtual void setPages(int curPage, int totalPage)
    {
        (this.curPage, this.totalPage) = (curPage, totalPage);
        if (l_label == null) return;
        if (delimiterType == DELIMITER_TYPE.BACKSLASH) l_label.txt = string.Create(CultureInfo.InvariantCulture, $"{curPage}/{totalPage}");
        else if (delimiterType == DELIMITER_TYPE.OF) l_label.txt = Datas.GetFormattedString("Common.PagesOf", curPage, totalPage);
    }

    public void buttonHandler(object? clickParam)
    {
        var before = curPage;
        var wanted = (clickParam as string) switch
        {
            L1 => curPage - step1,
            L2 => 1,
            R1 => curPage + step1,
            R2 => totalPage,
            _ => curPage,
        };
        // The lower bound is applied last, so a count of 0 still gives page 1. On page 12 of 12,
        // R1 wants 13 and gets 12, and the handler is not called.
        curPage = Math.Max(1, Math.Min(wanted, totalPage));
        if (curPage != before) pageChangedHandler?.Invoke(curPage);
        // Reads both fields after the handler has run, so a page or count that it set is what the
        // label shows.
        setPages(curPage, totalPage);
    }

    public int getCurPage() => curPage;
    public int getTotalPage() => totalPage;

    public void setAllButtonVisible(bool visible)
    {
        foreach (var button in Buttons) button.SetVisible(visible);
    }
}
