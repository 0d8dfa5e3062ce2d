/*
 * Follows rectangles from RenderRectMaker through its RenderCache to the screen. The maker
 * collects pieces with a texture number, and the cache looks the number up in its SourceImages and
 * draws neighbours of the same texture in one call. One test reads the recorded calls, another
 * paints real pixels and names their colours. The last one is about MaterialMgr, which lets
 * renderers of one picture share a material.
 */
using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client.Tests;

/// <summary>Pieces of pictures drawn together.</summary>
public sealed class BatchTests : IDisposable
{
    private readonly WidgetStage at = new();
    private readonly NamedPicture wood = new("wood", 10, 10), gold = new("gold", 10, 10);

    [Fact]
    public void PiecesOfOneTextureThatFollowEachOtherAreDrawnTogether()
    {
        var maker = new RenderRectMaker();
        var cache = maker.Cache;
        Assert.Empty(at.Paint(cache.Draw));
        cache.SourceImages = [wood, gold];
        // A rectangle makes two triangles, so the first two pieces give four in one call. The
        // third wood piece stays apart, since joining it to the first two would change what lies
        // on top of what. Number 7 has no picture and is not drawn.
        foreach (var texture in (uint[])[0, 0, 1, 0, 7]) maker.Add(new RectF(0, 0, 5, 5), new RectF(0, 0, 1, 1), texture);
        cache.MulColor = Color.Red;
        Assert.Equal(["triangles 0,0,4,0 wood", "triangles 0,0,2,0 gold", "triangles 0,0,2,0 wood"], at.Paint(cache.Draw));
        RenderRectMaker.DrawWithMatrices([maker], default, Matrix3x2.Identity);
        Assert.Equal(Color.Red, at.Calls(cache.Draw)[0].Color);
        cache.Clear();
        Assert.Empty(at.Paint(cache.Draw));
    }

    [Fact]
    public void AnAtlasAndSingleTexturesTakeEachOthersPlace()
    {
        // The initialiser assigns in the written order, so the group comes second and must empty
        // the list of pictures.
        var cache = new RenderCache { SourceImages = [wood], SourceGroup = TextureMgr.Instance.IconSpt };
        Assert.Empty(cache.SourceImages);
        cache.SourceImages = [gold];
        Assert.Null(cache.SourceGroup);
    }

    /// <summary>A picture of four colours, one in each quarter, drawn as pieces: what lands where?</summary>
    [Theory]
    [InlineData("plain", "red green blue white")]
    [InlineData("turned", "blue red white green")]
    [InlineData("upper half", "red green red green")]
    [InlineData("nine", "red green blue white")]
    [InlineData("dark", "maroon green navy lightgreen")]
    public void PiecesLandWhereTheyAreAddedTheRightWayUp(string how, string seen)
    {
        var picture = new DrawnPicture(20, 20, canvas =>
        {
            using var paint = new SKPaint();
            foreach (var (x, y, color) in ((int, int, SKColor)[])[(0, 0, SKColors.Red), (10, 0, SKColors.Green), (0, 10, SKColors.Blue), (10, 10, SKColors.White)])
            {
                paint.Color = color;
                canvas.DrawRect(x, y, 10, 10, paint);
            }
        });
        // The translation puts the 40 by 40 place at 10,20 to 50,60 on the canvas.
        var maker = new RenderRectMaker { Cache = { SourceImages = [picture], VSMatrix = Matrix3x2.CreateTranslation(10, 20) } };
        RectF place = new(0, 0, 40, 40), whole = new(0, 0, 1, 1);
        if (how == "plain") maker.Add(place, whole);
        // A quarter turn runs clockwise on the screen: blue from the lower left comes to the upper
        // left.
        if (how == "turned") maker.Add(place, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 2), whole);
        // Texture coordinates count from the bottom, so y from 0.5 to 1 is the upper half, with
        // red and green stretched over the full height.
        if (how == "upper half") maker.Add(place, new RectF(0, 0.5f, 1, 0.5f));
        if (how == "nine") maker.Add(place, whole, new RectOffset(5, 5, 5, 5));
        // 0.502 of 255 is 128, which turns red into maroon and blue into navy. Green keeps its
        // factor of 1, and white becomes 128,255,128, nearest to light green.
        if (how == "dark") maker.Add(place, whole, new Color(0.502f, 1, 0.502f));
        using var painter = new SkiaPainter();
        using var shown = new SKBitmap(new SKImageInfo(80, 80, SKColorType.Bgra8888, SKAlphaType.Premul));
        using var on = new SKCanvas(shown);
        on.Clear();
        painter.Begin(on);
        (Gui.Current = new(painter)).Repaint(default, maker.Cache.Draw);
        painter.End();
        // The points lie 4 pixels inside the corners of the place, as in 10 + 4 and 50 - 4. The
        // one checked after them, at 55, is outside and must have stayed transparent.
        SKPointI[] corners = [new(14, 24), new(46, 24), new(14, 56), new(46, 56)];
        Assert.Equal(seen, string.Join(' ', corners.Select(p => Name(shown.GetPixel(p.X, p.Y)))));
        Assert.Equal(default, shown.GetPixel(55, 30));

        // Takes the named colour with the smallest sum of differences in red, green and blue, so
        // small rounding in the drawing does not matter.
        static string Name(SKColor color) => typeof(SKColors).GetFields().Select(f => (f.Name, Color: f.GetValue(null))).Where(c => c.Color is SKColor)
            .OrderBy(c => Math.Abs(((SKColor)c.Color!).Red - color.Red)
                + Math.Abs(((SKColor)c.Color).Green - color.Green)
                + Math.Abs(((SKColor)c.Color).Blue - color.Blue)).First().Name.ToLowerInvariant();
    }

    [Fact]
    public void RenderersOfOnePictureShareAMaterial()
    {
        var manager = new SceneObject("materials").Add<MaterialMgr>();
        Assert.Same(manager, MaterialMgr.instance);
        Sprite first = new SceneObject("a").Add<Sprite>(), second = new SceneObject("b").Add<Sprite>();
        manager.SetTextureWithSameMaterial(first, "hill", TextureType.MAP17D3A_TILE, MaterialLook.Glow);
        // The second renderer names neither a type nor a look, and must still get the material
        // that was made for the first.
        manager.SetTextureWithSameMaterial(second, "hill", "");
        Assert.Same(first.Material, second.Material);
        Assert.Equal(("hill", MaterialLook.Glow), (((NamedPicture)first.Shown!).Name, first.Material!.Look));
        // The instance is static, and switching its object off must give it up.
        manager.Object.Active = false;
        Assert.Null(MaterialMgr.instance);
    }

    public void Dispose() => at.Dispose();
}
