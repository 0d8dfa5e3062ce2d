/*
 * Checks that pictures are painted whole, and that PaintedPictures looks them up, frees their
 * pixels and stores them on disk correctly. The first test draws the whole painting book on
 * several threads and counts pixels by their alpha. The others go through Get and Image, as a user
 * of the pictures would, and compare objects or bytes between calls.
 */
using System.Collections.Concurrent;

namespace Highmarch.Client.Tests;

public class PaintedPicturesTests
{
    [Fact]
    public void EveryPictureIsPaintedWholeAndSpritesKeepClearOfTheirEdges()
    {
        // Filled from several threads at once, which a plain list would not bear.
        var wrong = new ConcurrentBag<string>();
        Threads.OnAllCores(PaintingBook.All().Paintings, p =>
        {
            // Shrinks the longer side to 160 pixels at most and never enlarges: a side of 640
            // gives 0.25, one of 100 gives 1.
            float density = MathF.Min(1, 160 / MathF.Max(p.Wide, p.High));
            using var image = p.Draw(density);
            // The small deduction keeps a rounding error from adding a pixel: 160.001 still counts
            // as 160.
            if (image.Width != (int)MathF.Ceiling(p.Wide * density - 0.01f)) wrong.Add($"{p.Name}: {image.Width} pixels wide");
            using var pixels = image.PeekPixels();
            var alpha = pixels.GetPixelSpan();
            int w = image.Width, h = image.Height, drawn = 0, cut = 0;
            for (int y = 0; y < h; y++)
            for (int x = 0; x < w; x++)
            {
                // Alpha is the last of a pixel's four bytes. Rows are stepped by RowBytes, as they
                // may be longer than the width needs.
                byte a = alpha[y * pixels.RowBytes + x * 4 + 3];
                if (a > 8) drawn++;
                // The limit is higher than the one for drawn pixels, so a faint rim at the edge is
                // tolerated.
                if (p.Sprite && a > 40 && (x == 0 || y == 0 || x == w - 1 || y == h - 1)) cut++;
            }
            if (drawn < 12 && p.Name != "a_0_square") wrong.Add($"{p.Name}: empty");   // that one is only there to be touched
            if (cut > 0) wrong.Add($"{p.Name}: cut off at its edge");
        });
        Assert.True(wrong.IsEmpty, string.Join("\n", wrong.Order()));
    }

    [Fact]
    public void AnUnknownNameShowsASignAndIsToldOnce()
    {
        var told = new List<string>();
        using var pictures = new PaintedPictures(log: told.Add);
        Assert.Null(pictures.Find("nobody_paints_this"));
        Assert.Same(pictures.Get("nobody_paints_this"), pictures.Get("nobody_paints_this"));
        Assert.Equal(["No picture \"nobody_paints_this\""], told);
    }

    [Fact]
    public void PixelsThatMadeRoomArePaintedAgainAndNeverTouchedByWhoStillKnowsThem()
    {
        using var pictures = new PaintedPictures();
        var picture = (PaintedTexture)pictures.Get("c1_0_3_1");
        var first = picture.Image(0.5f);
        // A copy from before the trimming, so that the last Trim works with an outdated list and
        // must leave the newer image alone.
        var known = picture.Rasters.ToList();
        Raster.Trim(known, 0);                       // in use
        Assert.Same(first, picture.Image(0.5f));
        Raster.Trim(known, 0, unused: 0);
        var second = picture.Image(0.5f);
        Raster.Trim(known, 0, unused: 0);            // as another thread that looked around before
        Assert.Same(second, picture.Image(0.5f));
        Assert.Equal((true, true), (first.Handle == 0, second.Width > 0));
    }

    [Fact]
    public void TheNextStartReadsWhatThisOnePaintedAndADamagedFileIsPaintedAgain()
    {
        string folder = Directory.CreateTempSubdirectory("looks").FullName;
        try
        {
            // Makes a new PaintedPictures each time, so nothing in memory is left over and just
            // the folder connects the calls. The pixels are copied before their owner is disposed.
            byte[] Pixels()
            {
                using var pictures = new PaintedPictures(folder);
                using var pixels = pictures.Get("c1_0_3_1").Image(0.5f).PeekPixels();
                return pixels.GetPixelSpan().ToArray();
            }
            var first = Pixels();
            string file = Assert.Single(Directory.GetFiles(folder, "*", SearchOption.AllDirectories));
            Assert.Equal(first, Pixels());
            // First damage: the file is much too short. It has to be painted again, which also
            // leaves a whole file for the next step.
            File.WriteAllBytes(file, File.ReadAllBytes(file)[..40]);
            Assert.Equal(first, Pixels());
            byte[] changed = File.ReadAllBytes(file);
            // Second damage: one flipped bit with the length unchanged, which a look at the size
            // could not find.
            changed[^40] ^= 0x40;
            File.WriteAllBytes(file, changed);
            Assert.Equal(first, Pixels());
        }
        finally { Directory.Delete(folder, true); }
    }
}
