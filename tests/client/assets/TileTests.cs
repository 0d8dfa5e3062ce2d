/*
 * Tests tiles cut from an atlas: what is drawn for known, missing and nameless ones, how a tile
 * changes its picture, and how long a page stays loaded. Most tests share one small atlas and
 * compare the text that the widget stage records for each drawing. The last test packs real icons
 * into an atlas, draws them with the real painter and compares every pixel.
 */
using Highmarch.Engine;
using Highmarch.Pictures;
using SkiaSharp;

namespace Highmarch.Client.Tests;

public sealed class TileTests : IDisposable
{
    private readonly WidgetStage at = new();
    private readonly TileSprite atlas;

    public TileTests()
    {
        TextureMgr.Instance.DefaultIcon = new NamedPicture("default", 1, 1);
        // The second page has no picture behind it, so lost is in the atlas and yet cannot be
        // drawn.
        PackedPage[] pages = [new("first.png", 100, 50, 100, 50), new("none.png", 100, 50, 100, 50)];
        // Places are parts of the page: 0.5 by 1 on a page of 100 by 50 makes flag 50 by 50. The
        // name army stands there three times and becomes one tile of three nodes.
        atlas = TileSprite.CreateSprite(new TextAsset("", AtlasDescription.Write("art", pages,
            [new("flag", 0, new(0, 0, 0.5f, 1)), new("lost", 1,
                new(0, 0, 1, 1)), new("army", 0, new(0.5f, 0, 0.5f, 1)), new("army", 0, new(0, 0, 1, 1)), new("army", 0, new(0, 0, 0.5f, 1))])));
    }

    [Fact]
    public void WhatTheAtlasLacksShowsTheDefaultIconAndWhatHasNoNameShowsNothing()
    {
        var place = new RectF(5, 5, 40, 40);
        string[] missing = ["picture 5,5,40,40 default"], first = ["picture 5,5,40,40 first"];
        Assert.Null(atlas.FindTile("sword"));
        // Unlike FindTile, which gives null, GetTile hands out a valid tile that keeps the unknown
        // name.
        Assert.Equal((true, "sword"), (atlas.GetTile("sword").IsValid, atlas.GetTile("sword").name));
        Assert.Equal(missing, at.Paint(() => atlas.GetTile("sword").Draw(place)));
        Assert.Equal(missing, at.Paint(() => atlas.GetTile("lost").Draw(place)));       // its page cannot be found
        Assert.Equal(missing, at.Paint(() => atlas.Draw("sword", place)));
        Assert.Equal(first, at.Paint(() => atlas.GetTile("flag").Draw(place)));
        // Each of the three nodes is drawn over the full place, one upon the other.
        Assert.Equal([.. first, .. first, .. first], at.Paint(() => atlas.GetTile("army").Draw(place)));
        Assert.Empty(at.Paint(() => atlas.GetTile(null).Draw(place)));
        Assert.Empty(at.Paint(() => new Tile().Draw(place)));
    }

    [Fact]
    public void ATileTakesTheNaturalPlaceOfItsNewPicture()
    {
        var tile = atlas.GetTile("army");
        tile.rect = new(1, 2, 3, 4);
        Assert.All(tile.TileNodes, node => Assert.Equal(new(1, 2, 3, 4), node.rect));
        // A new name replaces the nodes and also the rect set by hand: three nodes become one, and
        // the rect becomes flag's own 50 by 50.
        tile.name = "flag";
        Assert.Equal((1, new RectF(0, 0, 50, 50)), (tile.TileNodes.Count, tile.rect));
        // False says that the picture is unknown, yet the tile has changed and draws the default
        // icon. An empty name counts as success and draws nothing.
        Assert.False(tile.TryChangeImage("sword", true));
        Assert.Equal(["picture 0,0,9,9 default"], at.Paint(() => tile.Draw(new RectF(0, 0, 9, 9))));
        Assert.True(tile.TryChangeImage("", true));
        Assert.Empty(at.Paint(() => tile.Draw(new RectF(0, 0, 9, 9))));
    }

    [Fact]
    public void ATextureIsATileOfItsOwn()
    {
        var tile = TileSprite.CreateTile(new NamedPicture("wall", 64, 32), "any");
        Assert.Equal(new(0, 0, 64, 32), tile.rect);
        Assert.Equal(["picture 0,0,64,32 wall", "picture 3,0,10,90 wall"], at.Paint(() =>
        {
            tile.Draw();
            tile.Draw(new RectF(3, 0, 10, 90));
        }));
    }

    /// <summary>
    /// Two updates without drawing leave the page loaded, and the next drawing starts the count
    /// anew; the third update in a row lets it go. The five rounds therefore load it once, and
    /// drawing after the release loads it a second time.
    /// </summary>
    [Fact]
    public void APageStaysWhileItIsDrawnAndComesBackAfterwards()
    {
        var tile = atlas.GetTile("flag");
        void Draw() => at.Paint(() => tile.Draw(new RectF(0, 0, 9, 9)));
        for (var frame = 0; frame < 5; frame++)
        {
            Draw();
            atlas.Update();
            atlas.Update();
        }
        Assert.Single(at.Loaded, "first");
        atlas.Update();
        Assert.Null(tile.SourceImage);
        Draw();
        Assert.Equal(2, at.Loaded.Count(name => name == "first"));
        Assert.NotNull(tile.SourceImage);
    }

    /// <summary>A folder of icons becomes an atlas; what it draws is the icon, to the pixel.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void PackedIconsAreDrawnAsTheyWere(int detail)
    {
        using var test = new TestStage();
        var folder = Directory.CreateTempSubdirectory("icons").FullName;
        try
        {
            var random = new Random(3);
            Dictionary<string, SKBitmap> icons = [];
            for (var n = 0; n < 30; n++)
            {
                // Sizes are multiples of detail, so each icon measures a whole number of logical
                // units: 40 pixels at detail 2 are 20 units.
                var (wide, high) = (random.Next(8, 60) * detail, random.Next(8, 60) * detail);
                // Has the same pixel format as the bitmap drawn to below, so that equal colours
                // also compare as equal.
                var icon = icons["icon" + n] = new(new SKImageInfo(wide, high, SKColorType.Bgra8888, SKAlphaType.Premul));
                // The canvas is closed before the icon is encoded, so that the drawing is finished
                // by then.
                using (var canvas = new SKCanvas(icon))
                {
                    canvas.Clear();
                    using var paint = new SKPaint { Color = new((uint)random.Next() | 0xff000000) };
                    canvas.DrawOval(wide / 2f, high / 2f, random.Next(3, wide / 2 + 1), random.Next(3, high / 2 + 1), paint);
                }
                using var file = File.Create(Path.Combine(folder, $"icon{n}.png"));
                icon.Encode(file, SKEncodedImageFormat.Png, 100);
            }
            // The packed files go where the manager looks for its atlases, so the icons come back
            // through IconSpt as in the game.
            foreach (var file in AtlasPacker.Pack(folder, folder + "/atlas", "Icons", detail))
                test.Files.Put("Textures/UI/Atlas/" + Path.GetFileName(file), File.ReadAllBytes(file));
            using var painter = new SkiaPainter();
            // Icons are at most 59 units wide or high, so 64 hold each of them.
            using var shown = new SKBitmap(new SKImageInfo(64 * detail, 64 * detail, SKColorType.Bgra8888, SKAlphaType.Premul));
            using var on = new SKCanvas(shown);
            // Tiles are drawn in logical units, and the scale brings them back to the icon's own
            // pixels, one to one.
            on.Scale(detail);
            var gui = test.Stage.Gui = new(painter);
            foreach (var (name, icon) in icons)
            {
                var tile = TextureMgr.Instance.IconSpt.GetTile(name);
                var size = tile.prop!.LogicRect.Size;
                Assert.Equal((icon.Width, icon.Height), ((int)(size.X * detail), (int)(size.Y * detail)));
                on.Clear();
                painter.Begin(on);
                gui.Repaint(default, () => tile.Draw(new RectF(0, 0, size.X, size.Y)));
                painter.End();
                for (var y = 0; y < icon.Height; y++)
                    for (var x = 0; x < icon.Width; x++)
                        Assert.True(icon.GetPixel(x, y) == shown.GetPixel(x, y), $"{name} differs at {x},{y}");
            }
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }

    public void Dispose() => at.Dispose();
}
