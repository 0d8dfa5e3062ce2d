/*
 * Puts the alliance page into a scroll view and connects its buttons to one handler. Init must run
 * first; showAllianceInfo then passes each record on and lays out again if the page's height has
 * changed. Update and Draw go through the scroll view.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The player's alliance, on a page that scrolls.</summary>
public sealed class Info2_Main_View : UIObject
{
    public Info2_Main info2_main = null!;
    public ScrollView scrollView = null!;

    public void Init(Action<object?> buttonHandler)
    {
        info2_main.Init();
        foreach (var (button, action) in ((Button, string)[])[(info2_main.btn_leave, AllianceInfo2.Leave), (info2_main.btn_message, AllianceInfo2.Message)])
            (button.OnClickWithParam, button.clickParam) = (buttonHandler, action);
        // Comes after info2_main.Init, which creates the entries. Each hands its action name to
        // the shared handler, which tells the taps apart by it.
        foreach (var (entry, action) in info2_main.Entries) (entry.nextHandler, entry.clickParam) = (buttonHandler, action);
        scrollView.clearUIObject(false, false);
        scrollView.Init();
        scrollView.addUIObject(info2_main);
        Settle();
    }

    private void Settle()
    {
        scrollView.AutoLayout();
        scrollView.MoveToTop();
    }

    public void showAllianceInfo(AllianceVO avo)
    {
        var height = info2_main.rect.Height;
        info2_main.showAllianceInfo(avo);
        // Settle also scrolls to the top, so it is skipped at equal height; otherwise each refresh
        // would throw the reader back to the start.
        if (height != info2_main.rect.Height) Settle();
    }

    /// <summary>
    /// Points may have changed in the menu just left, for instance by a donation, so the bar and
    /// level are read again.
    /// </summary>
    public void OnBack(string preMenuName) => info2_main.UpdateAllianceLevelInfo();

    public override void Update()
    {
        scrollView.Update();
        info2_main.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        scrollView.Draw();
        Gui.Current.EndGroup();
    }

    public void Clear()
    {
        info2_main.Clear();
        scrollView.clearUIObject(false, false);
    }
}
