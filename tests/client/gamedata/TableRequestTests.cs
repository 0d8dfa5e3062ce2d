namespace Highmarch.Client.Tests;

/// <summary>What tables tell the server.</summary>
public sealed class TableRequestTests : NetTest
{
    /// <summary>The start asks for all tables at once.</summary>
    [Fact]
    public void OnlyAFewEndlessTablesFillTheMemoryAtATime()
    {
        Server.Answer = endpoint => endpoint == "gds.php" ? FakeServer.Hangs : "";
        for (var i = 0; i < 9; i++) VeskNet.RequestForGPB("gds.php", new PBMsgReqGds(), _ => { });
        for (var i = 0; i < 20; i++, Thread.Sleep(1)) Stage.Step(0.01f);
        Assert.Equal(4, Server.Asked.Count);
        VeskNet.free();
    }

    [Fact]
    public void AnEndlessTableIsGivenUp()
    {
        var (body, lost, given) = (new EndlessBody(), "", 0L);
        Server.Body = body;
        VeskNet.RequestForGPB("gds.php", new PBMsgReqGds(), _ => { }, error => (lost, given) = (error[0], body.Given));
        for (var until = DateTime.UtcNow.AddSeconds(20); lost == "" && DateTime.UtcNow < until; Thread.Sleep(1)) Stage.Step(0.001f);
        Assert.Equal("The answer is too long.", lost);
        Assert.InRange(given, 1 << 20, 17 << 20);
    }

    /// <summary>Screens ask for such a cell with every frame.</summary>
    [Fact]
    public void ACellThatIsNoNumberIsReportedOnce()
    {
        var table = TableText.Load<GDS_Gear, DataTable.Gear>("gearid=7 tierColor=1::3", "gearid=8 tierColor=x");
        for (var frame = 0; frame < 5; frame++) Assert.Equal(0, table.GetColorIndex(7, 2));
        Settle();
        Assert.Equal(1, Told());
        table.GetColorIndex(8, 1);
        Settle();
        Assert.Equal(2, Told());

        int Told() => Server.Asked.Count(request => request.Endpoint == "clientErrLogs.php");
    }
}
