namespace Highmarch.Client;

/// <summary>Where the player tells of a fault, or looks whether it is known.</summary>
public sealed class BugsAndIssues : PopMenu
{
    public Button btnBug = null!, btnKnowledge = null!;
    public Label? divideLine1, divideLine2, description;

    public static BugsAndIssues? getInstance() => MenuMgr.Instance.getMenu<BugsAndIssues>();

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("BugsAndIssues.Title");
        description?.txt = Datas.getArString("BugsAndIssues.Description");
        btnBug.txt = Datas.getArString("BugsAndIssues.ButtonReportBugs");
        btnKnowledge.txt = Datas.getArString("BugsAndIssues.ButtonKnowledgeBase");
        btnBug.OnClick = handleBtnBug;
        btnKnowledge.OnClick = handleBtnKnowledge;
        divideLine1?.setBackground("between line", TextureType.DECORATION);
        divideLine2?.setBackground("between line", TextureType.DECORATION);
    }

    public void handleBtnBug() => HelpAddress.Open(HelpAddress.Contact);
    public void handleBtnKnowledge() => HelpAddress.Open(HelpAddress.Questions);

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject?>)[btnBug, btnKnowledge, divideLine1, divideLine2, description]) part?.Draw();
    }
}
