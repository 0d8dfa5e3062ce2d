namespace Highmarch.Client.Tests;

public sealed class NamingTests : PlayedScreensTest
{
    /// <summary>The field of another page lets the keyboard go at the first click.</summary>
    [Fact]
    public void ACityIsNamedRightAfterItsRuler()
    {
        SampleCity.Settle("""{"items": {"i922": 1, "i923": 1}}""");
        Open("PlayerInfo", null);
        Write("type Edda");
        Press(Text("Common.Cities"));
        Write("type Oak");
        Assert.Equal("Oak", InputText.GetActiveTarget()?.txt);
    }
}
