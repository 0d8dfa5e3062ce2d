namespace Highmarch.Client.Tests;

/// <summary>What tables tell the server.</summary>
public sealed class TableRequestTests : NetTest
{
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
