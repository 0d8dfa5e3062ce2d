/*
 * Checks the models of castle and march skins: which skins are owned and worn, how long they last,
 * how they are ordered and what their buffs give. The constructor fixes the clock and fills small
 * tables, against which the tests feed in states shaped like the server's answers. Some states go
 * straight into the managers through State; the last test sends requests and lets a fake server
 * answer. The managers are shared instances, so a later state replaces what an earlier one left.
 */
namespace Highmarch.Client.Tests;

/// <summary>Which looks castle and marches have, and what the model makes of the server's answers.</summary>
public sealed class SkinModelTests : NetTest
{
    private static CitySkinDataManager Cities => CitySkinDataManager.Instance;
    private static MarchSkinDataManager Marches => MarchSkinDataManager.Instance;

    public SkinModelTests()
    {
        GameMain.unixtime = Second("2026-01-02 00:00:00");
        // Skin 2 names item 5 twice and has an empty place between two underscores, and skin 3
        // names a buff 9 that has no row, so that odd lists are tried too.
        Read<GDS_CitySkin>("ID\tTYPE\tSKIN_NAME\tITEM_IDS\tBUFF_IDS", "number\tnumber\ttext\ttext\ttext",
            "0\t1\tPlain\t\t", "2\t1\tTwo\t5__6_5\t3_4", "3\t1\tThree\t\t3__9", "5\t1\tFive\t\t", "7\t1\tSeven\t\t", "9\t1\tNine\t\t");
        Read<GDS_CitySkinBuff>("ID\tTYPE\tSUB_TYPE\tSCENE\tTARGET\tSUB_TARGET\tVALUE\tISPERCENT", "number\tnumber\tnumber\ttext\tnumber\ttext\ttext\ttext",
            "3\t1\t0\t1\t3\t1_0\t2\t0", "4\t1\t0\t1\t3\t1_0\t7\t1");
        Read<GDS_SkinItem>("ID\tSKINID\tITEMID\tBGITEM\tVALIDITYTERM", "number\tnumber\tnumber\ttext\tnumber", "1\t2\t5\tgold\t30", "2\t2\t8\tgold\t30");
        Read<GDS_MarchSkin>("ID\tTYPE\tSKIN_NAME\tITEM_IDS\tBUFF_IDS", "text\ttext\ttext\ttext\ttext", "0\t1\tPlain\t\t", "1\t1\tOne\t\t", "2\t1\tTwo\t\t");
    }

    /// <summary>
    /// Puts an empty third line between the two heading lines and the rows, and ends the text with
    /// a line break.
    /// </summary>
    private static void Read<T>(params string[] lines) where T : NewGDS => GameMain.GdsManager.GetGds<T>()!.Read(string.Join('\n', [lines[0], lines[1], "", .. lines[2..], ""]));

    private static long Second(string time) => CitySkinDataManager.Instance.GetSkinTimeStamp(time);

    private static HashObject State(string used, params (int Id, string End)[] own)
    {
        var state = new HashObject { { "inuse", used }, { "skins", [] } };
        foreach (var (id, end) in own)
            state["skins"]!["s" + id] = new() { { "skinid", id }, { "begintime", "2026-01-01 00:00:00" }, { "endtime", end } };
        return state;
    }

    private static string Ids(IEnumerable<SkinData> skins) => string.Join(' ', skins.Select(skin => skin.skinid));

    [Fact]
    public void BeforeAnyNewsThePlainLookIsWorn()
    {
        // The plain look is worn but does not count as owned, so the list of own skins is empty,
        // and the one of skins not owned leaves it out.
        Assert.Equal(("0", true, true, "", "2 3 5 7 9", true, 0),
            (Cities.GetCurrentUseCitySkinID(), Cities.GetCurrentUseCitySkinData().isdefault, Cities.GetDefaultCitySkinData().isuse, Ids(Cities.GetOwnCitySkinList()),
                Ids(Cities.GetNotOwnCitySkinList()), Cities.IsNeedReqCitySkinDataFromServer(), Cities.CurrentCitySkinIncreaseWorldBossMarchLimit()));
        Assert.Same(Cities.GetDefaultCitySkinData(), Cities.GetCitySkinDataByID("0"));
    }

    [Fact]
    public void ASkinListsItsItemsAndBuffs()
    {
        Cities.RefreshPlayerCitySkinItemDatas(JSONParse.ParseStatic("""{"5":{"count":4},"8":{"count":1}}""")!);
        // An empty place becomes an item with id 0, and item 6, which has no row of its own, keeps
        // empty values. Only the first of the two entries for item 5 gets the count and the
        // table's data. Item 8 is not in the skin's list and does not appear.
        Assert.Equal("5:4:gold:30 0:0::0 6:0::0 5:0::0",
            string.Join(' ', Cities.GetCitySkinItemDataListBySkinID("2").Select(item => $"{item.id}:{item.count}:{item.bgItem}:{item.validityTerm}")));
        // Buffs keep their places as well: the empty one and the unknown 9 come out with the value
        // 0.
        Assert.Equal("3:2:False :0:False 9:0:False", string.Join(' ', Cities.GetSkinBuffGDSDataListBySkinID("3").Select(buff => $"{buff.id}:{buff.val}:{buff.isPercent}")));
    }

    [Fact]
    public void SkinsAreArrangedByTheTimeLeftThenTheNewestFirst()
    {
        Cities.RefreshCitySkinData(0, State("3", (7, "2026-02-02 00:00:00"), (3, "2026-01-12 00:00:00")));
        // The plain look leads. Skin 3 has 10 days left and skin 7 has 31, so 3 comes first; those
        // not owned follow by falling id, 9 5 2.
        Assert.Equal("0 3 7 9 5 2", Ids(Cities.Arrange()));
        var used = Cities.GetCurrentUseCitySkinData();
        // From 2 to 12 January are 10 days of 86,400 seconds, or 864,000. The march limit of 2
        // comes from buff 3.
        Assert.Equal(("3", true, 864000L, 2, false),
            (used.skinid, used.isuse, Cities.GetCitySkinRemainTimeByID("3"), Cities.CurrentCitySkinIncreaseWorldBossMarchLimit(), Cities.IsNeedReqCitySkinDataFromServer()));
    }

    /// <summary>What is told in percent, of the look that is worn.</summary>
    [Theory]
    [InlineData("2", SkinTarget.Attack, 7)]
    [InlineData("2", SkinTarget.Life, 0)]
    [InlineData("0", SkinTarget.Attack, 0)]
    public void ALookBringsWhatItsBuffsTell(string worn, SkinTarget target, int percent)
    {
        Cities.RefreshCitySkinData(0, State(worn, (2, "2026-02-02 00:00:00")));
        // Skin 2 has buffs 3 and 4 on the same target, but only buff 4 is told in percent: the
        // answer is 7, not 9.
        Assert.Equal(percent, SkinBoosts.Percent(target));
    }

    /// <summary>Not the look of the city that was shown before.</summary>
    [Fact]
    public void ASkinThatIsNotOwnedIsNotWorn()
    {
        Cities.RefreshCitySkinData(0, State("3", (3, "2026-01-12 00:00:00")));
        // The second state names skin 5 as worn but lists no owned skins, so the model falls back
        // to the plain look and does not keep skin 3.
        Cities.RefreshCitySkinData(0, State("5"));
        Assert.Same(Cities.GetDefaultCitySkinData(), Cities.GetCurrentUseCitySkinData());
    }

    /// <summary>
    /// The clock stands at 2026-01-02 00:00:00. A skin that ends in that very second makes the data
    /// old, and so does an end that is no date. A date of zeros means no end: both the longest and
    /// the shortest end time are then told as -1.
    /// </summary>
    [Theory]
    [InlineData("2026-01-12 00:00:00", "2026-02-01 00:00:00", false)]
    [InlineData("2026-01-02 00:00:00", "0000-00-00 00:00:00", true)]
    [InlineData("0000-00-00 00:00:00", "2026-01-01 00:00:00", false)]     // what stands behind it is not looked at
    [InlineData("2026-01-12 00:00:00", "never", true)]
    public void MarchSkinsMayLastForEver(string first, string second, bool old)
    {
        Marches.RefreshPlayerMarchSkinData(State("1", (1, first), (2, second)));
        Assert.Equal(old, Marches.IsNeedReqMarchSkinDataFromServer());
        var ever = (first + second).Contains("0000");
        Assert.Equal((ever, ever), (Marches.GetOwnSkinEndtimeMax() == -1, Marches.GetOwnSkinEndtimeMin() == -1));
    }

    [Fact]
    public void AnAnswerBelongsToTheCityThatWasAskedAbout()
    {
        Server.Answer =
            _ =>
                """{"ok":true,"n":1,"result":{"inuse":"2","skins":{"a":{"skinid":"2","begintime":"2026-01-01 00:00:00","endtime":"2026-01-12 00:00:00"}},"items":{"6":{"count":"3"}}}}""";
        Cities.NetReqCityReplaceSkinChangeNewSkin(2, Ok, Error);
        Settle();
        // The server writes ids and counts as text, and the model reads them as numbers. Item 6 is
        // the third entry of skin 2's list, hence index 2.
        Assert.Equal(("type=2 cityId=0 skinId=2", "ok 1", "2", 3),
            (Server.Own("cityReplaceSkin.php"), Heard, Cities.GetCurrentUseCitySkinID(), Cities.GetCitySkinDataByID("2")!.itemLst[2].count));
        // The shown city is 0, so an answer for city 55 must leave the worn skin alone.
        Cities.UpdateCitySkinData(55, JSONParse.ParseStatic("""{"ok":true,"result":{"inuse":"0","skins":{}}}""")!, null);
        Assert.Equal("2", Cities.GetCurrentUseCitySkinID());
        Server.Answer = _ => """{"ok":false,"error_code":7}""";
        Cities.NetReqCityReplaceSkinData(Ok, Error);
        Settle();
        // Heard goes on growing, so the error stands right behind the first success; the refusal
        // changes nothing in the model.
        Assert.Equal((true, "2"), (Heard.StartsWith("ok 1error", StringComparison.Ordinal), Cities.GetCurrentUseCitySkinID()));
    }
}
