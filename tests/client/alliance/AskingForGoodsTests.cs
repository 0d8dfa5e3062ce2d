using System.Globalization;

namespace Highmarch.Client.Tests;

/// <summary>The alliance is asked for goods.</summary>
public sealed class AskingForGoodsTests : PlayedScreensTest
{
    /// <summary>A click on the next amount begins to write there at once.</summary>
    [Fact]
    public void AmountsAreTypedOneAfterTheOther()
    {
        ScreenStates.Show("AllianceRequestPopup", "empty");
        Frames();
        var popup = MenuMgr.Instance.getMenu<AllianceRequestPopup>()!;
        ResRequestItem[] rows = [popup.barGold, popup.barFood, popup.barWood];
        foreach (var row in rows)
        {
            var field = Stage.Gui!.Drawn.First(it => it.Widget == row.txt).Area.Center;
            Play(string.Create(CultureInfo.InvariantCulture, $"click {field.X},{field.Y} frames 60 type 55"));
        }
        Assert.Equal(["55", "55", "55"], rows.Select(row => row.txt.txt));
    }
}
