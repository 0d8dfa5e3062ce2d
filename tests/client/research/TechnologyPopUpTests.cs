/*
 * Opens the TechnologyUpgrate menu over a prepared state and checks which buttons, times and
 * prices it offers. OpenSkill settles the state first and opens the menu second, because the page
 * is built from what the state holds at that moment. Ways then boils the page down to one string
 * that the tests compare. Tests that change something while the page is open move
 * GameMain.unixtime on and run frames, since the page looks again when the second changes.
 */
namespace Highmarch.Client.Tests;

/// <summary>The pop-up of a technology: what it tells, and the ways to the next level.</summary>
public sealed class TechnologyPopUpTests : PlayedScreensTest
{
    private const int Drill = 1020, Roads = 1022;
    /// <summary>
    /// Free empties the research queue, and Poor empties the four stores of city 0. Without Free
    /// the sample state has Roads under way.
    /// </summary>
    private const string Free = """{"queue_technology": {}}""",
        Poor = """{"resources": {"city0": {"rec1": [0, 0, 0, 0], "rec2": [0, 0, 0, 0], "rec3": [0, 0, 0, 0], "rec4": [0, 0, 0, 0]}}}""";

    private static TechnologyUpgrate PopUp => (TechnologyUpgrate)MenuMgr.Instance.getMenu("TechnologyUpgrate")!;

    /// <summary>
    /// Lists the visible parts in a fixed order, with "-" before a disabled one, and appends the
    /// text of notMet without a space. A page that shows nothing but the message gives just that
    /// message.
    /// </summary>
    private static string Ways => string.Join(' ', new (string Name, UIObject Part)[]
    {
        ("raise", PopUp.btnResearch), ("buy", PopUp.btnInstant), ("hurry", PopUp.btnSpeedUp),
        ("time", PopUp.cmTime), ("left", PopUp.upTime), ("saved", PopUp.oldTime), ("price", PopUp.price),
    }.Where(it => it.Part.visible).Select(it => (it.Part.disabled ? "-" : "") + it.Name)) + (PopUp.notMet.visible ? PopUp.notMet.txt : "");

    private void OpenSkill(int skill, params string[] changes)
    {
        TechnologyStates.Settle(changes);
        Open("TechnologyUpgrate", Technology.Instance.GetTechnologySkillById(skill));
    }

    /// <summary>
    /// The rows without Free show the busy queue: Drill loses "buy" but keeps "raise", and Roads,
    /// which is the running job, offers "hurry" and the time left. With tech1036 at level 4 "saved"
    /// takes the place of "time". With empty stores "raise" and "time" go, while gems can still buy
    /// the level.
    /// </summary>
    [Theory]
    [InlineData(Drill, "raise buy time price", Free)]
    [InlineData(Drill, "raise buy saved price", Free, """{"technology": {"tech1020": 4, "tech1036": 4}}""")]
    [InlineData(Drill, "buy price", Free, Poor)]
    [InlineData(Drill, "Something is still missing: look at the list.", Free, Poor, AcademyStates.NewRuler)]
    [InlineData(Drill, "raise time")]
    [InlineData(Drill, "-raise time", """{"directbuyType": 0}""")]
    [InlineData(Roads, "hurry left")]
    [InlineData(1048, "Locked: all of this is needed first.", Free)]
    [InlineData(Drill, "The highest level is reached.", Free, """{"technology": {"tech1020": 20}}""")]
    public void ATechnologyShowsTheWaysThatAreOpen(int skill, string ways, params string[] changes)
    {
        OpenSkill(skill, changes);
        Assert.Equal(ways, Ways);
    }

    [Fact]
    public void ThePageFollowsTheTimeWhileItIsOpen()
    {
        OpenSkill(Drill, Free);
        Assert.Equal("raise buy time price", Ways);
        // The state is replaced under the open page, so the new words must come from a refresh and
        // not from opening it again.
        TechnologyStates.Settle(Free, """{"technology": {"tech1020": 4, "tech1036": 4}}""");
        GameMain.unixtime++;
        Frames();
        Assert.Equal("raise buy saved price", Ways);
    }

    /// <summary>The stores were full when he opened it.</summary>
    [Fact]
    public void ThePageFollowsThePriceWhileItIsOpen()
    {
        OpenSkill(Drill, Free);
        var cheap = PopUp.price.txt;
        // Takes all that city 0 has of goods 1 to 4. The gems must now stand for the missing goods
        // too, so the price changes and "raise" goes.
        Studies.Take(0, Enumerable.Range(1, 4).Select(good => (good, (long)Resource.Instance.getCountForType(good, 0))));
        GameMain.unixtime++;
        Frames();
        Assert.Equal("buy price", Ways);
        Assert.NotEqual(cheap, PopUp.price.txt);
    }

    /// <summary>
    /// The position decides how the number is read. At 6 and 31 it counts hundredths of a percent,
    /// so 1500 is 15% and 150 is 1.5%; at 12 it is a plain count; at 3 it is a whole percent,
    /// unless an underscore is there, when the part after it is in hundredths: 2_350 gives 3.5%.
    /// Text that is no number gives an empty string.
    /// </summary>
    [Theory]
    [InlineData(6, "1500", "+15%")]
    [InlineData(6, "150", "+1.5%")]
    [InlineData(12, "2", "+2")]
    [InlineData(31, "400", "+4%")]
    [InlineData(3, "7", "+7%")]
    [InlineData(3, "2_350", "+3.5%")]
    [InlineData(3, "x", "")]
    [InlineData(26, "", "")]
    public void AGainIsToldInWords(int position, string value, string text) => Assert.Equal(text, TechnologyGain.Text(position, value));

    [Fact]
    public void StoresAreLookedAtAnewEachTimeItIsOpened()
    {
        TechnologyStates.Settle(Free, Poor);
        Open("TechnologyTreeBuilding", Building.Instance.buildingInfo(37, 23));
        Press(Text("DivinationLab.Title_Text2"));
        var trees = ((TechnologyTreeBuilding)MenuMgr.Instance.getMenu("TechnologyTreeBuilding")!).technologySkillPanel;
        // The same cell is tapped both times, so a tree that kept its first look at the stores
        // would answer "buy price" again.
        var drill = trees.GetSkillPanel()!.regions.SelectMany(row => row.skillPanels).First(cell => cell.skillID == Drill);
        Assert.Equal("buy price", Tapped());
        // UpdateRecInfo has to follow addToSeed, so that the counts shown are worked out from the
        // changed state.
        for (var resource = 1; resource <= 4; resource++) Resource.Instance.addToSeed(resource, 200_000, 0);
        Resource.Instance.UpdateRecInfo();
        MenuMgr.Instance.PopMenu("TechnologyUpgrate");
        Frames();
        Assert.Equal("raise buy time price", Tapped());

        string Tapped()
        {
            drill.skillBack.OnClick!();
            Frames();
            return Ways;
        }
    }

    [Fact]
    public void AnotherTechnologyIsPaidForAndThisOneFollows()
    {
        OpenSkill(Drill);
        Server.Answer = endpoint => endpoint == "technology.php" ? """{"ok":true,"timeNeeded":60}""" : """{"ok":true}""";
        Press(Text("Common.Research"));
        // The same words may be drawn more than once, and the last one drawn is taken.
        Press(Stage.Gui!.Drawn.Last(it => it.Text.Contains(Text("SpeedUp.BuyInstantFinish"))).Text);
        Assert.Contains("act=18", Server.Own("speedupUseGems.php"));
        // A job ends in the first second after its end time, not in that second itself, hence two
        // steps.
        for (var i = 0; i < 2; i++)
        {
            GameMain.unixtime++;
            Technology.Instance.updateQueue();
        }
        Frames();
        // The order for Drill goes out without another press once the queue is free, and asks for
        // level 5, the one after its present level.
        Assert.Equal("cid=0 lv=5 tid=1020", Server.Own("technology.php"));
        Assert.Equal(Drill, Technology.Instance.getFirstQueue()?.id);
    }
}
