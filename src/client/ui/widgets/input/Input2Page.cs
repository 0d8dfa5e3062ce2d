/*
 * Couples a pager's buttons with a number field: setPages writes the current page into it, and the
 * go button reads it back, limits it and reports a change.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Turns pages, and goes to the one whose number is written.</summary>
public class Input2Page : Button4Page
{
    public InputText it_page = null!;
    public Button b_go = null!;

    public override void Init()
    {
        FormFields.Init(b_go, it_page);
        base.Init();
        (it_page.type, it_page.hidInput) = (Keyboard.NumberPad, false);
        // Limits the number while it is typed: with 12 pages, 50 becomes 12 and 0 becomes 1. A
        // text without digits stays empty, so the player can delete and start again.
        it_page.filterInputFunc = (_, text) => _Global.FilterStringToNumberStr(text) is { Length: > 0 } digits ? Clamp(digits) : "";
        it_page.inputDoneFunc = Clamp;
        b_go.OnClickWithParam = _ => Go();
    }

    public void reSet() => it_page.txt = "";

    public override void setPages(int curPage, int totalPage)
    {
        base.setPages(curPage, totalPage);
        setShowPage(curPage);
    }

    public void setShowPage(int value) => it_page.txt = _Global.ToString(value);

    public void setAllComponentVisible(bool b)
    {
        it_page.SetVisible(b);
        b_go.SetVisible(b);
        setAllButtonVisible(b);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        btn_l1.Draw();
        btn_l2.Draw();
        btn_r1.Draw();
        btn_r2.Draw();
        it_page.Draw();
        b_go.Draw();
        Gui.Current.EndGroup();
    }

    /// <summary>
    /// Math.Clamp throws when the upper bound is below the lower one, so with 0 pages the bound is
    /// 1.
    /// </summary>
    private string Clamp(string text) => _Global.ToString(Math.Clamp(_Global.INT64(text), 1, Math.Max(1, totalPage)));

    private void Go()
    {
        var old = curPage;
        curPage = _Global.INT32(Clamp(it_page.txt));   // the field may be empty
        // Only a real change is reported, but setPages runs either way and writes the limited
        // number back.
        if (curPage != old) pageChangedHandler?.Invoke(curPage);
        setPages(curPage, totalPage);
    }
}
