namespace Highmarch.Client.Tests;

/// <summary>The list of the city's land, while somebody else takes from it.</summary>
public sealed class LostLandTests : PlayedScreensTest
{
    /// <summary>An enemy takes the first land in the moment in which its lord presses there: the next one has moved up under his hand.</summary>
    [Fact]
    public void NobodyGivesUpLandThatHasJustMovedUnderHisHand()
    {
        ScreenStates.Show("NewCastleMenu", "tiles");
        Frames();
        var place = Stage.Gui!.Drawn.First(it => it.Text == Text("Common.Abandon")).Area.Center;
        var at = FormattableString.Invariant($"{place.X:0},{place.Y:0}");
        Play($"move {at}");
        MenuMgr.Instance.getMenu<NewCastleMenu>()!.conquerContent.Show([new() { id = 2, type = 40, xCoor = 409, yCoor = 412, level = 7, tileName = "Mountain", tilePicName = "w_40_3_1" }]);
        Play($"click {at}");
        Assert.DoesNotContain(Text("Common.SureAbandon"), Shown);
        Play($"click {at}");
        Assert.Contains(Text("Common.SureAbandon"), Shown);
    }
}
