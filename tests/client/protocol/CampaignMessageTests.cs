/*
 * Checks how a march from the screens becomes a request, how its message is shortened, and how
 * troops are written to text and read back. TakeMarch copies a loose table of text and numbers
 * into typed fields, while TroopText turns server messages into pairs joined by underscores.
 * Everything runs on objects made in the test.
 */
using System.Collections;

namespace Highmarch.Client.Tests;

public class CampaignMessageTests
{
    [Fact]
    public void AMarchOfTheMarchScreens()
    {
        var request = new PBMsgReqPve();
        // Key u2 fills units[1], as the list starts at kind 1. The list grows to 35 for u35, with
        // zeros in the gaps. A hero marked "0" stays out, and the comma at the end of buffItems
        // adds no id.
        request.TakeMarch(new Hashtable
        {
            ["kid"] = "5", ["cid"] = "345", ["mid"] = 2, ["u2"] = "10", ["u35"] = "7", ["h9000000001"] = "1", ["h8"] = "0", ["buffItems"] = "301,302,", ["use"] = "1",
        });
        Assert.Equal((5, 345, 2), (request.knightId, request.cityId, request.marchId));
        Assert.Equal(35, request.units.Count);
        Assert.Equal((0, 10, 7, 17), (request.units[0], request.units[1], request.units[34], request.units.Sum()));
        Assert.Equal([9000000001], request.heroId);
        Assert.Equal([301, 302], request.buffItemId);
    }

    [Fact]
    public void AMarchWithoutTroopsStillTellsThirtyKinds()
    {
        var request = new PBMsgReqPve();
        request.TakeMarch(new HashObject());
        Assert.Equal(new int[30], request.units);
        Assert.Empty(request.buffItemId);
    }

    /// <summary>
    /// Length counts UTF-16 units, of which the emoji takes two. After 59 letters it would straddle
    /// the limit of 60 and is dropped whole; after 58 it fits and the "!" goes.
    /// </summary>
    [Theory]
    [InlineData(60, "", 60)]
    [InlineData(61, "", 60)]
    [InlineData(59, "😀", 59)]   // half a letter is none
    [InlineData(58, "😀!", 60)]
    public void WordsAreCutAtTheirEnd(int letters, string end, int length) =>
        Assert.Equal(length, PBMsgReqPve.CutMessage(new string('a', letters) + end).Length);

    [Fact]
    public void TroopsAsText()
    {
        Assert.Equal("", TroopText.Of(new PBMsgWorldMapUserStatus()));
        Assert.Equal("3_10_3_5", TroopText.Of(new PBMsgWorldMapUserStatus { data = { new() { unitId = 3, num = 10 }, new() { unitId = 3, num = 5 } } }));
        // Kind 3 comes back to two cities and is summed: 2147483647 + 10 no longer fits an int, so
        // the counts must be long.
        var back = TroopText.Of(new PBMsgWorldMapReturnTroop
        {
            cityInfo =
            {
                new() { cityId = 1, troop = { new() { unitId = 3, num = int.MaxValue }, new() { unitId = 2, num = 1 } } },
                new() { cityId = 2, troop = { new() { unitId = 3, num = 10 } } },
            },
        });
        Assert.Equal([(3, 2147483657L), (2, 1L)], TroopText.Read(back));
        // An id without its count makes the whole text unusable; the good pair before it is not
        // kept.
        Assert.Empty(TroopText.Read("3_10_2"));
        Assert.Empty(TroopText.Read(""));
        Assert.Empty(TroopText.Read(null));
    }
}
