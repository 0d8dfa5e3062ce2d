using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// One report on a page that scrolls: what happened where, what it brought or cost, and below that what this kind of report has to tell.
/// <see cref="ReportKind"/> says which renderer fills the page.
/// </summary>
public sealed partial class ReportObj : UIObject
{
    private const float Top = 95.26f, SharedHeight = 860, StoredHeight = 758.9f;

    public ScrollView scrollDisplay = null!;
    public ComposedUIObj header = null!, lootSection = null!;
    public Label thickDivider = null!, thinDivider = null!;
    /// <summary>Texts that stand on the page by themselves.</summary>
    public Label contentLabel = null!, description = null!, scoutHeading = null!, tooWeakNotice = null!;

    private HashObject? g_header;
    private HashObject g_data = new();
    private int g_marchType;
    private bool g_isDraw;
    private string texturePath = "";
    private string g_attackResult = "", g_attackScene = "", g_attackDescription = "", resultTitle = "";

    private static bool IsWar => Message.Instance.ReportViewingType == ReportViewingType.Ava;
    private int Header(string key) => _Global.INT32(g_header?[key]);
    private string HeaderText(string key) => _Global.GetString(g_header?[key]);

    public override void Init()
    {
        base.Init();
        scrollDisplay.Init();
        header.component = [picture, banner, result, title, titleLocationBtn, titleMark, titleLocationBtn2, date, number, speed];
        header.Init();
        lootSection.component = [.. lootPics, .. lootNumbers, singlePic, singleNumber];
        lootSection.Init();
        ShowResources();
        InitSummaries();
        tooWeakNotice.txt = T("Report.UnrevealTips");
        title.mystyle.RichText = true;   // only texts of our own stand there
        g_isDraw = false;
    }

    /// <summary>Shows a report by its header. One from a chat brings its body, the others lie in the store.</summary>
    public void setData(object? data)
    {
        g_header = data as HashObject;
        if (g_header == null || !g_header.Contains("marchtype") || !g_header.Contains("rid") || !g_header.Contains("side")) return;
        g_marchType = Header("marchtype");
        g_isDraw = false;
        var isShared = g_header.Contains("isShareReport");
        scrollDisplay.rect = new(0, Top, 640, isShared ? SharedHeight : StoredHeight);
        Parse(g_header);
        if (isShared) successFunc(g_header["boxContent"]);
        else Message.Instance.viewMarchReport(Header("rid"), Header("side"), successFunc);
    }

    public void successFunc(HashObject? body)
    {
        g_data = body ?? new();
        g_isDraw = true;
        initDisplayData();
        scrollDisplay.MoveToTop();
    }

    /// <summary>The knights of both sides. A report without knights forgets those of the last one.</summary>
    public static void Parse(HashObject? header)
    {
        if (header?["boxContent"] is not { } body || header["side"] == null) return;
        var side = _Global.INT32(header["side"]);
        GearReport.Instance.ParseSelf(body, side);
        GearReport.Instance.ParseEnemy(body, 1 - side);
    }

    private void initDisplayData()
    {
        Reset();
        Add(header);
        Add(thickDivider);
        Add(lootSection);
        ReportKind.Of(g_marchType, IsWar, g_data)?.Fill(this);
        picture.SetVisible(texturePath != "");
        picture.setBackground(texturePath, TextureType.REPORT);
        result.txt = resultTitle.ToUpperInvariant();
        banner.SetVisible(result.txt != "");
        scrollDisplay.AutoLayout();
    }

    /// <summary>Takes all away that the last report has shown.</summary>
    private void Reset()
    {
        scrollDisplay.clearUIObject();
        (texturePath, resultTitle, g_attackResult, g_attackScene, g_attackDescription) = ("", "", "", "", "");
        lootSection.SetVisible(false);
        title.txt = titleMark.txt = "";
        foreach (var part in (UIObject[])[titleLocationBtn, titleLocationBtn2, titleMark, speed]) part.SetVisible(false);
        header.rect.Height = HeaderHeight;
        ShowDateAndNumber();
    }

    private void Add(UIObject part) => scrollDisplay.addUIObject(part);

    private void AddText(Label label, string text)
    {
        if (text == "") return;
        label.txt = text;
        label.rect.Height = label.GetTxtHeight() + 16;
        Add(label);
    }

    /// <summary>The colour of all plain texts, as the page's host wants them.</summary>
    public void setObjColor(float r, float g, float b, float a)
    {
        textColor = new(r, g, b, a);
        foreach (var label in (Label[])[title, titleMark, date, number, speed, description, contentLabel, scoutHeading, .. battle.Texts, .. rally.Texts])
            label.mystyle.Normal.TextColor = textColor.Value;
    }

    private Color? textColor;

    public override void Update() => scrollDisplay.Update();

    private long drawnAt;

    public override void Draw()
    {
        drawnAt = Stage.Current.Clock.Frame;
        if (g_isDraw && visible) scrollDisplay.Draw();
    }
}
