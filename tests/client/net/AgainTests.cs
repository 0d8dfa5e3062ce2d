namespace Highmarch.Client.Tests;

/// <summary>On a slow line a question for news uncovers the screen while an order still waits for its answer, and the player presses again.</summary>
public sealed class AgainTests : NetTest
{
    private const string Order = "buyItemBatch.php";

    private static readonly Dictionary<string, Action<int, string, Action<string>>> roads = new()
    {
        ["form"] = (item, page, hear) => VeskNet.shortRequest(Order, new() { { "iid", item } }, _ => hear(page), why => hear(page + why[1])),
        ["message"] = (item, page, hear) => VeskNet.RequestForGPB(Order, new PBMsgReqPve { knightId = item }, _ => hear(page), why => hear(page + why[1])),
    };

    private readonly TaskCompletionSource line = new();
    private string heard = "";

    [Theory]
    [InlineData("form", true, 1, 1, 1, "second ")]
    [InlineData("message", true, 1, 1, 1, "second ")]
    [InlineData("form", true, 1, 2, 2, "first second ")]         // something else
    [InlineData("message", true, 1, 2, 2, "first second ")]
    [InlineData("form", false, 1, 1, 2, "first second ")]        // nobody can press below the cover: the game itself asks twice
    public void TheSameOrderIsSentOnceWhileItWaits(string road, bool isUncovered, int item, int next, int sent, string told)
    {
        Server.Line = line.Task;
        Give(road, item, "first ");
        Stage.Step(1);
        if (isUncovered) VeskNet.shortRequest("updateSeed.php", null, null, null);
        Assert.Equal(!isUncovered, MenuMgr.Instance.netBlock);
        Give(road, next, "second ");
        Assert.True(MenuMgr.Instance.netBlock);
        line.SetResult();
        Settle();
        Assert.Equal((sent, told, false), (Sent, heard, MenuMgr.Instance.netBlock));
        Give(road, item, "third ");         // once it is answered, it is a new one
        Settle();
        Assert.Equal((sent + 1, told + "third "), (Sent, heard));
    }

    private int Sent => Server.Asked.Count(request => request.Endpoint == Order);

    private void Give(string road, int item, string page) => roads[road](item, page, text => heard += text);
}
