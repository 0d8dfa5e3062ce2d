/*
 * Tries single widgets on a WidgetStage: the row with its picture and cover, the icon with its
 * stars, the pair of rows, and the slider with its text box. The tests make the parts by hand, set
 * a value or call a method, and read back rectangles, material values, texts or draw calls.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>What lists of troops are made of.</summary>
public sealed class TroopWidgetTests : IDisposable
{
    private readonly WidgetStage at = new();

    public void Dispose() => at.Dispose();

    /// <summary>The list is seen from 100 to 200; the picture is 40 high and lies 10 below the top of its row.</summary>
    [Theory]
    [InlineData(100, "picture 10,110,40,40 cover")]
    [InlineData(70, "picture 10,100,40,20 cover")]       // the lower half
    [InlineData(170, "picture 10,180,40,20 cover")]      // the upper half
    [InlineData(40, null)]
    [InlineData(210, null)]
    public void ACoverIsSeenWhereTheListIs(int top, string? seen)
    {
        var row = at.Make<TroopListItem>(new(0, top, 300, 60));
        row.icon = at.Make<Label>(new(10, 10, 40, 40));
        (row.CoverTexture, row.CoverIsVisible, row.ClipScreenRect) = (new NamedPicture("cover", 64, 64), true, new(0, 100, 300, 100));
        Assert.Equal(seen, at.Paint(row.Draw).SingleOrDefault(call => call.EndsWith("cover", StringComparison.Ordinal)));
        // An empty clip rectangle stands for no visible area, so nothing of the cover may be
        // drawn, wherever the row lies.
        row.ClipScreenRect = default;
        Assert.DoesNotContain(at.Paint(row.Draw), call => call.EndsWith("cover", StringComparison.Ordinal));
    }

    /// <summary>
    /// The angle is what remains of a full turn: with a quarter done, 0.75 times 2 pi is 4.712389.
    /// </summary>
    [Theory]
    [InlineData(0, 6.283185f)]
    [InlineData(0.25f, 4.712389f)]
    [InlineData(1, 0)]
    public void TheCoverGoesRoundWithTheJob(float progress, float angle)
    {
        var row = at.Make<TroopListItem>();
        row.CoverMaterial = new() { Look = MaterialLook.Pie };
        row.Progress = progress;
        Assert.Equal(angle, row.coverMaterial!.Amount, 1e-5f);
    }

    /// <summary>
    /// Three stars of 14 are 42 wide, and (70 - 42) / 2 puts them at 14; five of 15 are wider than
    /// the 70 and begin at -2. With the large picture the 7 stays as it was.
    /// </summary>
    [Theory]
    [InlineData(3, 14, false, 14)]
    [InlineData(5, 15, false, -2)]
    [InlineData(3, 14, true, 7)]
    public void StarsStandInTheMiddleOfSmallPictures(int tier, int width, bool large, int x)
    {
        var icon = at.Make<UnitIcon>();
        (icon.m_useHighResolution, icon.level) = (large, at.Make<StarRating>(new(7, 0, 70, 20)));
        icon.level.starWidth = width;
        icon.UnitLevel = tier;
        Assert.Equal((tier, x), (icon.level.Rate, icon.level.rect.X));
    }

    [Fact]
    public void AKindWithoutAPartnerStandsAlone()
    {
        var pair = at.Make<TroopListItemPair>();
        (pair.left, pair.right) = (at.Make<TroopListItem>(new(0, 0, 100, 60)), at.Make<TroopListItem>(new(110, 0, 100, 60)));
        pair.Init();
        pair.SetData(new(1, 5), null);
        // The pair spans both places, up to 110 + 100, though the right one is hidden.
        Assert.Equal((new RectF(0, 0, 210, 60), true, false), (pair.rect, pair.Left.visible, pair.Right.visible));
    }

    [Theory]
    [InlineData("12a5", false, 125, "125")]
    [InlineData("999999999999999999999", false, 500, "500")]
    [InlineData("x", false, 0, "0")]
    [InlineData("0", true, 0, "")]
    [InlineData("007", true, 7, "7")]
    public void SliderAndBoxShowOneNumber(string typed, bool hidesZero, int count, string shown)
    {
        var (slider, box, told) = (at.Make<Slider>(new(0, 0, 200, 20)), at.Make<InputText>(new(0, 40, 100, 30)), -1L);
        var field = new CountField(slider, box, hidesZero) { Changed = value => told = value };
        field.Show(500, 30);
        // Show sets slider and box but tells no listener, so told is still -1.
        Assert.Equal((30, "30", -1), (slider.GetCurValue(), box.txt, told));
        // Typing keeps only the digits and cuts the number at the greatest, then passes it to the
        // slider and to Changed. A box left empty counts as 0, and the end of the input turns it
        // into "0".
        Assert.Equal(shown, box.filterInputFunc!("", typed));
        Assert.Equal((count, count, count), (field.Value, slider.GetCurValue(), told));
        Assert.Equal(Math.Max(0, count).ToString(System.Globalization.CultureInfo.InvariantCulture), box.inputDoneFunc!(shown));
        field.Show(0, 30);
        field.Choose(field.Max);
        Assert.Equal((0, "0"), (field.Value, box.txt));
    }
}
