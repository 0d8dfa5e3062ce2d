namespace Highmarch.Client.Tests;

/// <summary>On a slow line a question for news uncovers the screen while an order still waits for its answer, and the player presses again.</summary>
public sealed class AgainTests : NetTest
{
    private const string Order = "buyItemBatch.php", Question = "allianceGetInfo.php";

    private static readonly Dictionary<string, Action<int, string, Action<string>>> roads = new()
    {
        ["form"] = (item, page, hear) => VeskNet.shortRequest(Order, new() { { "iid", item } }, _ => hear(page), why => hear(page + why[1])),
        ["lost"] = (item, page, hear) => VeskNet.shortRequest(Order, new() { { "iid", item } }, _ => hear(page), null),
        ["lost message"] = (item, page, hear) => VeskNet.RequestForGPB(Order, new PBMsgReqPve { knightId = item }, _ => hear(page)),
        ["question"] = (_, page, hear) => VeskNet.shortRequest(Question, null, _ => hear(page), null),
        ["message"] = (item, page, hear) => VeskNet.RequestForGPB(Order, new PBMsgReqPve { knightId = item }, _ => hear(page), why => hear(page + why[1])),
    };

    private readonly TaskCompletionSource line = new();
    private readonly List<string> heard = [];

    [Theory]
    [InlineData("form", true, 1, 1, 1, "second ")]
    [InlineData("message", true, 1, 1, 1, "second ")]
    [InlineData("form", true, 1, 2, 2, "first second ")]         // something else
    [InlineData("message", true, 1, 2, 2, "first second ")]
    [InlineData("question", true, 1, 1, 2, "first second ")]     // from two pages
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
        Assert.Equal((sent, told, false), (Sent, Pages, MenuMgr.Instance.netBlock));
        Give(road, item, "third ");         // once it is answered, it is a new one
        Settle();
        Assert.Equal((sent + 1, told + "third "), (Sent, Pages));
    }

    /// <summary>The button of the page is another way to try again.</summary>
    [Theory]
    [InlineData("lost")]
    [InlineData("lost message")]
    public void WhatIsTriedOnceMoreIsTheSameOrder(string road)
    {
        Server.Answer = endpoint => endpoint == Order ? FakeServer.Fails : "";
        Give(road, 1, "");
        Settle();
        Assert.Equal((1, true), (Sent, ErrorMgr.Instance.IsShowError()));
        (Server.Line, Server.Answer) = (line.Task, _ => """{"ok":true}""");
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.OnClick!();
        VeskNet.shortRequest("updateSeed.php", null, null, null);
        Give(road, 1, "once");
        line.SetResult();
        Settle();
        Assert.Equal((2, "once"), (Sent, Pages));
    }

    /// <summary>In a fixed order: of two answers that come at once either can be the first.</summary>
    private string Pages => string.Concat(heard.Order(StringComparer.Ordinal));

    private int Sent => Server.Asked.Count(request => request.Endpoint is Order or Question);

    private void Give(string road, int item, string page) => roads[road](item, page, heard.Add);
}
