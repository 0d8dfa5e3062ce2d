using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A help topic in a scroll view: up to ten sections with a title each, and the way to more.</summary>
public sealed class HelpText : UIObject
{
    private const int Most = 10, Air = 20, LinkWide = 220, LinkHigh = 68;

    // Which topic tells of a building.
    private static readonly Dictionary<string, string> nameTable = new()
    {
        ["b0"] = "Castle", ["b1"] = "Storehouse", ["b2"] = "Storehouse", ["b3"] = "Storehouse", ["b4"] = "Storehouse", ["b9"] = "Storehouse",
        ["b5"] = "Cottage", ["b7"] = "KnightsHall", ["b8"] = "Embassy", ["b11"] = "AlchemyLab", ["b12"] = "RallyPoint", ["b13"] = "Barracks",
        ["b14"] = "WatchTower", ["b18"] = "Reliefstation", ["b19"] = "Wall", ["b20"] = "RoundTower", ["b22"] = "Hospital", ["b23"] = "TechnologyTree", ["b24"] = "WarHall",
        ["b99"] = "Hero", ["bConquests"] = "Conquests", ["otherrank"] = "Leaderboard",
    };

    public Label? subTitle, backLayer;
    public ScrollView scroll = null!;
    public Label clone_subTitle = null!, clone_text = null!;
    public LinkButton helpLink = null!;

    public override void Init()
    {
        base.Init();
        helpLink.setInnerLinker(Datas.getArString("IngameHelp.HelpLink"), Constant.LinkerType.HELP);
        helpLink.rect = new((scroll.rect.Width - LinkWide) / 2, helpLink.rect.Y, LinkWide, LinkHigh);
    }

    /// <summary>Whether the help has something to say about buildings of that type.</summary>
    public static bool Knows(int building) => nameTable.ContainsKey("b" + _Global.GetString(building));

    public void Show(InGameHelpSetting asked)
    {
        subTitle?.txt = asked.name;
        scroll.Init();
        foreach (var (heading, text) in Sections(asked))
        {
            if (heading != null) Add(clone_subTitle, heading);
            Add(clone_text, text);
        }
        scroll.addUIObject(helpLink);
        scroll.AutoLayout();
        scroll.MoveToTop();
    }

    /// <summary>The titles and texts that an opening record asks for; a text alone has no title.</summary>
    internal static IEnumerable<(string? Heading, string Text)> Sections(InGameHelpSetting asked)
    {
        if (asked.type == "one_context") return [(null, asked.key)];
        var topic = asked.type switch
        {
            "building" => nameTable.GetValueOrDefault("b" + asked.key, ""),
            "other" => nameTable.GetValueOrDefault("other" + asked.key, ""),
            _ => asked.key,
        };
        return Enumerable.Range(1, Most).Select(n => _Global.GetString(n))
            .TakeWhile(n => Datas.IsExistString($"IngameHelp.{topic}_Subtitle{n}"))
            .Select(n => ((string?)Datas.getArString($"IngameHelp.{topic}_Subtitle{n}"), Datas.getArString($"IngameHelp.{topic}_Text{n}")));
    }

    private void Add(Label like, string text)
    {
        var label = Copies.Of(like);
        label.txt = text;
        label.rect.Height = label.GetTxtHeight() + Air;
        scroll.addUIObject(label);
    }

    public override void Update() => scroll.Update();

    public override void Draw()
    {
        backLayer?.Draw();
        subTitle?.Draw();
        scroll.Draw();
    }

    public void Clear() => scroll.clearUIObject();
}
