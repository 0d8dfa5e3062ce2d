/*
 * Exercises the castle's requests and its readings of the state. A test puts a state into the
 * shared seed through Begin, calls Castle.Instance, then lets Settle carry the exchange through
 * before it looks at what was asked and what came back. The picture names are worked out by a
 * static method and need neither state nor server.
 */
namespace Highmarch.Client.Tests;

/// <summary>What the castle asks of the server, and what it makes of the answers.</summary>
public sealed class CastleTests : NetTest
{
    private static HashObject seed => GameMain.Instance.getSeed();

    /// <summary>
    /// The table is exchanged inside the shared seed, and only then does init read it, so the order
    /// matters.
    /// </summary>
    private void Begin(string state)
    {
        seed.Table = JSONParse.ParseStatic(state)!.Table;
        Castle.Instance.init(seed);
    }

    [Fact]
    public void AGateIsMovedOnlyWhenItStandsElsewhere()
    {
        Begin("""{"citystats":{"city101":{"gate":"1"}},"gateCoolTime":[{"cityId":0,"tkGateTime":900}]}""");
        Castle.Instance.sanctuaryChange(101, "1", Ok);
        Settle();
        Assert.DoesNotContain(Server.Asked, request => request.Endpoint == "gate.php");
        // The gate stands at "1", so only "0" is worth a request. The 900 comes from the entry of
        // city 0, the current city here.
        Castle.Instance.sanctuaryChange(101, "0", Ok);
        Settle();
        Assert.Equal(("cid=101 state=0", "ok ", 900L), (Server.Own("gate.php"), Heard, Castle.Instance.GetCurCityTKGateCoolTime()));
    }

    [Fact]
    public void ATaxIsNeverNegative()
    {
        Castle.Instance.changeTaxModal(-1, Ok);
        Settle();
        Assert.Empty(Server.Asked);
        Castle.Instance.changeTaxModal(25, Ok);
        Settle();
        Assert.Equal("cid=0 rate=25", Server.Own("changeTax.php"));
    }

    [Fact]
    public void WildLandIsKeptWholeAndListedWithoutWhatIsHeldForAWhile()
    {
        Begin("""{"wilderness":{"city0":{"t1":{"tileId":1}}}}""");
        // The answer's own keys, x and y, are dropped: tiles are stored as "t" plus tileId.
        Server.Answer = _ => """
            {"ok":true,"surveyCount":1,"surveyLimit":"3","wilderness":{
            "x":{"tileId":7,"tileType":40,"tileLevel":4,"xCoord":5,"yCoord":6,"inSurvey":1,"freezeEndTime":99,"other":1},
            "y":{"tileId":8,"tileType":202,"tileLevel":1}}}
            """;
        Castle.ConquerItem[]? listed = null;
        Castle.Instance.getCityWilds(items => listed = items);
        Settle();
        var hill = Assert.Single(listed!);
        Assert.Equal((7, 5, 6, true, 99L, "Mountain", "w_40_2_1"), (hill.id, hill.xCoor, hill.yCoor, hill.isSurveying, hill.coldDownTime, hill.tileName, hill.tilePicName));
        // The old t1 is gone and the unknown field "other" is not kept, while tile 8 is stored
        // though unlisted.
        Assert.Equal(("t7 t8", false, 1, 3), (string.Join(' ', seed.At("wilderness", "city0")!.Keys), seed.At("wilderness", "city0", "t7", "other") != null,
            Castle.Instance.SurveyCount, Castle.Instance.SurveyLimit));
    }

    [Theory]
    [InlineData(0, 9, "w_0_1_1")]
    [InlineData(10, 3, "w_10_1_1")]
    [InlineData(10, 6, "w_10_2_1")]
    [InlineData(51, 7, "Barbarian_3_1")]
    public void PicturesGrowWithTheLevel(int type, int level, string picture) => Assert.Equal(picture, Castle.ConquerItem.getTilePicName(type, level));

    [Theory]
    [InlineData("{}", false)]
    [InlineData("""{"selective_defense":{"c101":{"u1":0,"x":5}}}""", false)]
    [InlineData("""{"selective_defense":{"c101":{"u1":0,"u2":3}}}""", true)]
    public void SomeTroopsMayDefend(string state, bool some)
    {
        Begin(state);
        Assert.Equal(some, Castle.Instance.HasSelectiveDefenseByCityId(101));
    }
}
