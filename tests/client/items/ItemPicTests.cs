/*
 * Checks which tiles an ItemPic shows for an item id, and where. The picture gets its labels and
 * size, then Init, then an id; the visible labels are written out as text and compared.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>How an item's picture shows it.</summary>
public sealed class ItemPicTests : NetTest
{
    /// <summary>
    /// The number above 42000 or 42300 gives both tiles: 13 is tile 13 / 10 + 1 = 2 of the kind and
    /// gearstone 13 % 10 + 1 = 4.
    /// </summary>
    [Theory]
    [InlineData(41999, "icon_default 0,0,100,50")]
    [InlineData(42005, "g42000_1 -10,-5,120,60 gearstone_6 29,19.5,40,11")]
    [InlineData(42013, "g42000_2 -5,-2.5,110,55 gearstone_4 29,19.5,40,11")]
    [InlineData(42320, "g42300_3 0,0,100,50 gearstone_1 29,19.5,40,11")]
    [InlineData(42399, "g42300_10 0,0,100,50 gearstone_10 29,19.5,40,11")]
    [InlineData(42400, "icon_default 0,0,100,50")]
    public void AGemShowsItsKindAndLevel(int id, string shown)
    {
        var picture = new SceneObject("Picture").Add<ItemPic>();
        // The last place is empty on purpose; the pattern in Shown passes over null.
        picture.elements = [Label(), Label(), Label(), null];
        picture.SetSize(7, 8, 100, 50);
        picture.Init();
        picture.SetItemInventoryInfo(new() { id = 1, category = 14 });        // a row that has shown a piece of gear before
        picture.SetId(id);
        string Shown() =>
            string.Join(' ', picture.elements.Where(label => label is { visible: true, tileName.Length: > 0 }).Select(label => $"{label!.tileName} {Rect(label.rect)}"));
        Assert.Equal(shown, Shown());
        picture.SetVisible(false);
        Assert.Equal("", Shown());
        picture.SetVisible(true);
        Assert.Equal(shown, Shown());
    }

    private static Label Label() => new SceneObject("Part").Add<Label>();
    private static string Rect(RectF r) =>
        string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{MathF.Round(r.X, 2)},{MathF.Round(r.Y, 2)},{MathF.Round(r.Width, 2)},{MathF.Round(r.Height, 2)}");
}
