/*
 * Shows one long text in a scroll view, which OnPush fills and OnPopOver empties again, so that a
 * later push doesn't add a second copy. The label rulesContent serves as a template and is itself
 * not drawn.
 */
namespace Highmarch.Client;

/// <summary>The rules of the gift card.</summary>
public sealed class MonthlyCardHelpMenu : PopMenu
{
    public ScrollView scrollView = null!;
    public Label rulesContent = null!, bgLine = null!;

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        title?.txt = Datas.getArString("MonthlyCard.Introduction");
        scrollView.Init();
        var rules = Copies.Of(rulesContent);
        rules.txt = Datas.getArString("MonthlyCard.IntroductionDetail");
        rules.rect.Width = scrollView.rect.Width;
        // The height is measured once text and width are set, and before AutoLayout places the
        // row.
        rules.rect.Height = rules.GetTxtHeight();
        scrollView.addUIObject(rules);
        scrollView.AutoLayout();
        scrollView.MoveToTop();
    }

    public override void Update() => scrollView.Update();

    public override void OnPopOver()
    {
        base.OnPopOver();
        scrollView.clearUIObject();
    }

    public override void DrawItem()
    {
        scrollView.Draw();
        bgLine.Draw();
    }
}
