/*
 * Checks which entries a RasterCache drops once its budget is exceeded.
 */
using SkiaSharp;

namespace Highmarch.Engine.Tests;

public sealed class RasterCacheTests
{
    [Fact]
    public void BeyondTheBudgetOnlyWhatWasDrawnLongestAgoMakesRoom()
    {
        using var picture = new DrawnPicture(8, 8, canvas => canvas.Clear(SKColors.Red));
        // At four bytes a pixel this is 83200: heights 102 and 103 need 82000 together, while all
        // three need 122400, so 101 must go.
        using var cache = new RasterCache(2 * 4 * 100 * 104);
        RasterJob Sized(int height) => new(picture.Image(1), SKRect.Create(8, 8), default, default, new(100, height), SKColors.White);
        foreach (var height in (ReadOnlySpan<int>)[101, 102, 103])
        {
            Assert.NotNull(cache.Find(Sized(height), true));
            cache.NextFrame();
        }
        cache.NextFrame();
        Assert.Equal((false, true, true), (cache.Find(Sized(101)) != null, cache.Find(Sized(102)) != null, cache.Find(Sized(103)) != null));
    }
}
