/*
 * Opens the technology building over a six-technology table and reads its trees back from the
 * cells and line pieces. Open loads the tables and levels, has Technology read them again and only
 * then pushes the menu, which draws from that list. Tree is null while the first tab is shown, so
 * a test presses the second tab before it looks at rows. Lines turns one row into text that can be
 * compared.
 */
using Row = Highmarch.Rules.DataTable.Technology;

namespace Highmarch.Client.Tests;

/// <summary>The technology building's screen: its tabs, and the lines of its trees.</summary>
public sealed class TechnologyTreeTests : MenuTest
{
    private const string Screen = "TechnologyTreeBuilding";

    private static TechnologyTreeBuilding Building23 => (TechnologyTreeBuilding)Menus.getMenu(Screen)!;
    private static TechnologyTreeSkillPanel? Tree => Building23.technologySkillPanel.GetSkillPanel();

    /// <summary>1 above 2 and 3; 4 needs 2 and 3, 5 needs 3; 6 stands alone in the other tree.</summary>
    private void Open(string levels)
    {
        SampleCity.Settle("""{"buildings":{"city0":{"pos37":["23","6","37","9007"]}}}""");
        TableText.Load<GDS_Technology, Row>(GameMain.GdsManager.GetGds<GDS_Technology>()!,
            "id=1 LEVEL=1 sort=1 UNLOCKREQTECH=0 ICON=tech_1019",
            "id=2 LEVEL=1 sort=1 UNLOCKREQTECH=14_1_1 ICON=tech_1019",
            "id=3 LEVEL=1 sort=1 UNLOCKREQTECH=14_1_1 ICON=tech_1019",
            "id=4 LEVEL=1 sort=1 UNLOCKREQTECH=14_2_1;14_3_1 ICON=tech_1019",
            "id=5 LEVEL=1 sort=1 UNLOCKREQTECH=14_3_1 ICON=tech_1019",
            "id=6 LEVEL=1 sort=2 UNLOCKREQTECH=0 ICON=tech_1019");
        // Places the six in columns: 1 in the third, 2 and 3 in the first and third below it, 4
        // and 5 in the first and fourth below those. 6 has the second column of the other tree.
        TableText.Load<GDS_TechnologyShow, DataTable.TechnologyShow>(GameMain.GdsManager.GetGds<GDS_TechnologyShow>()!,
            "ID=1 SORT=1 NUM3=1", "ID=2 SORT=1 NUM1=2 NUM3=3", "ID=3 SORT=1 NUM1=4 NUM4=5", "ID=4 SORT=2 NUM2=6");
        var seed = GameMain.Instance.getSeed();
        seed["technology"] = JSONParse.ParseStatic(levels);
        // The levels were put into the state after the city was settled, so Technology has to read
        // them again before the menu opens.
        Technology.Instance.init(seed);
        Menus.PushMenu(Screen, Building.Instance.buildingInfo(37, 23), "trans_immediate");
        Settle();
    }

    /// <summary>"+" for a lit piece, "-" for a grey one, "." for none: the band's lines and points, then the lines down.</summary>
    private static string Lines(TechnologyTreeRowItem row) => string.Join(' ', new[] { row.skillUpLine, row.skillUpPoint, row.skillPanels.Select(cell => cell.skillDownLine) }
        .Select(lines => string.Concat(lines.Select(line => !line.visible ? '.' : line.lit ? '+' : '-'))));

    /// <summary>
    /// Each row has four pieces between its five columns, five points and five lines down. In the
    /// first case 5 is dark, so the piece from column three to four is grey, while those from 3 to
    /// 4's column are lit. In the second case 2 and 4 are dark but 3 and 5 are lit, so the two left
    /// pieces are grey and the third is lit. 3 stands right below 1 and needs no piece across.
    /// </summary>
    [Theory]
    [InlineData("""{"tech1":1,"tech2":1,"tech3":1,"tech4":1,"tech5":0}""", ".... ..+.. ..+..", "++.. +.+.. +.+..", "++-. +.+-. .....")]
    [InlineData("""{"tech1":1,"tech2":0,"tech3":1,"tech4":0,"tech5":1}""", ".... ..+.. ..+..", "--.. -.+.. -.+..", "--+. -.++. .....")]
    [InlineData("""{"tech1":0,"tech2":0,"tech3":0,"tech4":0,"tech5":0}""", ".... ..-.. ..-..", "--.. -.-.. -.-..", "---. -.--. .....")]
    public void ALineIsLitBetweenLitTechnologies(string levels, params string[] rows)
    {
        Open(levels);
        Press(Datas.getArString("DivinationLab.Title_Text2"));
        Assert.Equal(rows, Tree!.regions.Select(Lines));
    }

    [Fact]
    public void TheTreeFollowsTabsAndJobs()
    {
        Open("""{"tech1":1,"tech2":0,"tech3":0,"tech4":0,"tech5":0,"tech6":0}""");
        Assert.Null(Tree);
        Press(Datas.getArString("DivinationLab.Title_Text2"));
        Assert.Equal(3, Tree!.regions.Count);
        Press(Datas.getArString("DivinationLab.Mode_Text2"));
        // Empty columns are cells too, with skillID 0, so the place in the list is the column.
        Assert.Equal([0, 6, 0, 0, 0], Tree!.regions.Single().skillPanels.Select(cell => cell.skillID));
        GameMain.Instance.getSeed().Make("technology", "tech6").Value = 1;
        // The list is rebuilt before the news is sent, because the cells take their light from it.
        // The open tree must change at once, without being opened again.
        Technology.Instance.InitTechnologyList();
        Menus.sendNotification(Constant.Action.TECHNOLOGY_COMPLETE, null);
        Assert.True(Tree!.regions[0].skillPanels[1].isLight);
        Press(Datas.getArString("DivinationLab.Title_Text1"));
        Assert.Null(Tree);
        // A started job closes the screen; nothing lies below it here, so the menu's name is
        // empty.
        Menus.sendNotification(Constant.Action.TECHNOLOGY_START, null);
        Settle();
        Assert.Equal("", Menus.GetCurMenuName());
    }
}
