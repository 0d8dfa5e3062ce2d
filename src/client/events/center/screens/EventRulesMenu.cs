/*
 * A popup that shows an event's rules as one scrolling text. Each push clears the view and puts in
 * a new copy of the template label; popping clears it again. A parameter that is not a string
 * gives an empty text.
 */
namespace Highmarch.Client;

public sealed class EventRulesMenu : PopMenu
{
    public ScrollView scrollView = null!;
    public Label rulesContent = null!;
    public Label? bgLine;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("EventCenter.Rules");
        scrollView.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        Clear();
        SetRuleContent(param as string ?? "");
    }

    public void SetRuleContent(string txt)
    {
        var rules = Copies.Of(rulesContent);
        (rules.txt, rules.rect.Width) = (txt, scrollView.rect.Width);
        // The width must be set first, since the text wraps to it and that decides the height.
        rules.rect.Height = rules.GetTxtHeight();
        scrollView.addUIObject(rules);
        scrollView.AutoLayout();
        scrollView.MoveToTop();
    }

    public override void Update() => scrollView.Update();

    public override void DrawItem()
    {
        scrollView.Draw();
        bgLine?.Draw();
    }

    public override void OnPopOver()
    {
        Clear();
        base.OnPopOver();
    }

    private void Clear() => scrollView.clearUIObject();
}
