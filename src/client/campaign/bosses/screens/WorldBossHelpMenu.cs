/*
 * Shows one of two sets of rules in a scroll view, chosen by the string the menu is pushed with.
 * OnPush passes it to SetRuleContent, which picks the text keys and lets Add make a label for each
 * from one of two templates. The labels belong to the scroll view and are cleared before each
 * filling and on leaving.
 */
namespace Highmarch.Client;

/// <summary>The rules of the hunt: of the monster itself ("bossInfo"), or of the whole event ("bossEvent").</summary>
public sealed class WorldBossHelpMenu : PopMenu
{
    public ScrollView scrollView = null!;
    /// <summary>Templates of the texts and of the small headings.</summary>
    public Label rulesContent = null!, rulesSmallTitle = null!;
    public Label? bgLine;

    public override void Init()
    {
        base.Init();
        scrollView.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        checkIphoneXAdapter();
        SetRuleContent(param as string ?? "");
    }

    public void SetRuleContent(string kind)
    {
        // Clears first, so that a second call does not put its texts below those of the first.
        scrollView.clearUIObject();
        var (head, texts) = kind switch
        {
            "bossEvent" => ("WorldBoss.Rule_Text1", ["WorldBoss.Rule_Text2", "WorldBoss.Rule_Text3", "WorldBoss.Rule_Text4", "WorldBoss.Rule_Text5", "WorldBoss.Rule_Text6"]),
            "bossInfo" => ("WorldBoss.AttackBoss_Text3", ["WorldBoss.AttackBoss_Text4"]),
            _ => ("", Array.Empty<string>()),
        };
        title?.txt = head == "" ? "" : Datas.getArString(head);
        // Headings and what stands below them take turns.
        for (var i = 0; i < texts.Length; i++) Add(i % 2 == 0 ? rulesContent : rulesSmallTitle, texts[i]);
        // An unknown kind ends here with an empty title and an empty list, and the sheet is not
        // fitted.
        if (texts.Length == 0) return;
        scrollView.AutoLayout();
        scrollView.MoveToTop();
        EndSheetBelow(scrollView);
    }

    private void Add(Label template, string key)
    {
        var text = Copies.Of(template);
        (text.txt, text.rect.Width) = (Datas.getArString(key), scrollView.rect.Width);
        // Measured last, because the height depends on the text and the width it has to fit in.
        text.rect.Height = text.GetTxtHeight();
        scrollView.addUIObject(text);
    }

    public override void Update() => scrollView.Update();

    public override void DrawItem()
    {
        scrollView.Draw();
        bgLine?.Draw();
    }

    public override void OnPopOver()
    {
        scrollView.clearUIObject();
        base.OnPopOver();
    }
}
