/*
 * Measures painted pictures and checks what a player has to recognise: growing castles, roof
 * colours, pressed buttons and the side the light comes from. At draws a painting by name at half
 * density and reduces it to a Look, and the tests compare such values rather than exact pixels.
 * The last test renders a plain block itself and reads single pixels.
 */
namespace Highmarch.Client.Tests;

/// <summary>What players read from pictures, whatever their style: these hold when a painter is changed.</summary>
public class PaintingLooksTests
{
    readonly record struct Look(float Light, float Red, float Blue, int Height, int Drawn);

    /// <summary>
    /// Averages the pixels that are nearly opaque, so soft shadows and edges don't count. Without
    /// any such pixel the averages are NaN, and comparisons with NaN are false. Height reaches from
    /// the highest such pixel to the bottom of the picture, not to the lowest pixel.
    /// </summary>
    static Look At(string name)
    {
        var painting = PaintingBook.All().Find(name)!;
        using var image = painting.Draw(0.5f);
        using var pixels = image.PeekPixels();
        var bytes = pixels.GetPixelSpan();
        int top = image.Height, drawn = 0;
        float red = 0, green = 0, blue = 0;
        for (int y = 0; y < image.Height; y++)
        for (int x = 0; x < image.Width; x++)
        {
            int at = y * pixels.RowBytes + x * 4;
            if (bytes[at + 3] < 200) continue;
            top = Math.Min(top, y);
            drawn++;
            // The bytes of a pixel lie in the order blue, green, red, alpha.
            blue += bytes[at];
            green += bytes[at + 1];
            red += bytes[at + 2];
        }
        return new((red + green + blue) / 3 / drawn, red / drawn, blue / drawn, image.Height - top, drawn);
    }

    [Fact]
    public void TheCastleGrowsWithEachTier()
    {
        var sizes = Enumerable.Range(1, 5).Select(tier => At($"c1_0_{tier}_1").Drawn).ToArray();
        // Equal neighbours pass here; the next line demands real growth from the first tier to the
        // fifth.
        Assert.Equal(sizes.Order(), sizes);
        Assert.True(sizes[4] > sizes[0] * 1.5);
    }

    [Fact]
    public void RoofsTellOneCityFromTheOther()
    {
        var (first, second) = (At("c1_0_3_1"), At("c2_0_3_1"));
        Assert.True(first.Blue - first.Red > 10 && second.Red - second.Blue > 10, $"{first} {second}");
    }

    /// <summary>
    /// The difference has to exceed 5 of 255 levels in the average.
    /// </summary>
    [Theory]
    [InlineData("button_60_blue_normalnew", "button_60_blue_downnew")]
    [InlineData("button_60_green_normal", "button_60_green_down")]
    [InlineData("button_flip_left_normal", "button_flip_left_down")]
    public void APressedButtonIsDarker(string normal, string down) => Assert.True(At(normal).Light > At(down).Light + 5);

    [Fact]
    public void LightFallsFromTheUpperLeft()
    {
        var model = new Model();
        // Look alone would mean the record in this class, hence the longer name.
        model.Box(0, 0, 0, 1, 1, 1, Client.Look.Solid(Palette.Stone));
        using var image = Render.Draw(model, new Shot(128, 128, new(64, 100)) { Line = 0 }, 1);
        using var pixels = image.PeekPixels();
        // One channel is enough to compare the brightness of sides of the same colour.
        byte Light(int x, int y) => pixels.GetPixelColor(x, y).Green;
        // The middles of the left side, the right side and the top of a block.
        var (left, right, top) = (Light(42, 76), Light(86, 76), Light(64, 46));
        Assert.True(top > left && left > right, $"top {top}, left {left}, right {right}");
    }
}
