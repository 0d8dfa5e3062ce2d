using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using System.Runtime.Intrinsics.X86;
using SkiaSharp;

namespace Highmarch.Engine;

/// <summary>
/// The pixels of a ground whose picture repeats for ever, seen at a slant. PERF: on the processor Skia takes ten times as long for them, which was
/// half of each frame of a map that is dragged over a large window. While the camera rests nothing is reckoned at all.
/// </summary>
sealed unsafe partial class GroundPixels : IDisposable
{
    /// <summary>How many points each sheet goes on beyond its right and lower edge, with its left and upper one: eight points lie side by side without a check.</summary>
    const int Beyond = 64;
    /// <summary>Pixels between two exact places of a line; between them the picture runs evenly.</summary>
    const int Exact = 64;
    const int Lanes = 8, Bands = 32;

    static readonly Vector256<float> Steps = Vector256.Create(0f, 1, 2, 3, 4, 5, 6, 7);

    /// <summary>The picture in each size, tinted, from its full one on in halves.</summary>
    SKBitmap[] sheets = [];
    Plain[] plain = [];
    /// <summary>PERF: they take two frames, so a scene has them made while it is still covered.</summary>
    Task<SKBitmap[]>? making;
    readonly Action<int> band;
    SKBitmap? seen;
    /// <summary>The pixels of what the device shows, and their number in a line.</summary>
    uint* to;
    int wide;
    SKImage? shown;
    SKMatrix matrix;
    SKRectI area;
    int across;
    Border border;
    double a, b, c, d, e, f, g, h, i;       // from pixels of the device to the ground

    /// <summary>PERF: a bitmap's own answers take longer than the points of a part, most of all when all cores ask.</summary>
    readonly struct Plain(SKBitmap from)
    {
        public readonly uint* Pixels = (uint*)from.GetPixels();
        public readonly int Wide = from.Width - Beyond, High = from.Height - Beyond, Stride = from.RowBytes / 4;
    }

    public GroundPixels() => band = Band;

    /// <summary>
    /// What the device shows of the ground in an area, under the matrix that leads from tiles to pixels; the border's width is one in pixels.
    /// It belongs to this and is to be drawn at once.
    /// </summary>
    public SKImage Draw(in SKMatrix tiles, SKRectI where, int tilesAcross, in Border between)
    {
        if (shown != null && matrix == tiles && area == where && border == between) return shown;
        Crew.End();     // somebody may still reckon what was seen before
        (matrix, area, across, border) = (tiles, where, tilesAcross, between);
        Invert(tiles);
        Lay(between.Width);
        wide = (where.Width + Lanes - 1) / Lanes * Lanes;
        shown?.Dispose();
        shown = null;   // should a line fail, the next frame reckons anew
        if (seen == null || seen.Width != wide || seen.Height != where.Height)
        {
            seen?.Dispose();
            seen = new(new SKImageInfo(wide, where.Height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        }
        to = (uint*)seen.GetPixels();
        // PERF: on a busy machine the threads that all tasks share come late, and this one did half of the work alone.
        // Nobody needs them before the strips, so meanwhile the rest of the frame is recorded.
        Crew.Begin(Bands, band);
        if (!Strips.IsRecording) Crew.End();
        using var pixels = seen.PeekPixels();
        return shown = SKImage.FromPixels(pixels);
    }

    public bool IsReady => sheets.Length > 0;

    /// <summary>Whether the sheets of a picture are there; otherwise another thread makes them.</summary>
    public bool Ask(SKImage picture, Color tint)
    {
        if (IsReady) return true;
        making ??= Task.Run(() => Sheets(picture, tint));
        if (!making.IsCompleted) return false;
        Make(picture, tint);
        return true;
    }

    /// <summary>Makes the sheets at once, or waits for the thread that makes them already.</summary>
    public void Make(SKImage picture, Color tint)
    {
        sheets = making?.GetAwaiter().GetResult() ?? Sheets(picture, tint);
        making = null;
        plain = [.. sheets.Select(static one => new Plain(one))];
    }

    static SKBitmap[] Sheets(SKImage picture, Color tint)
    {
        using var filter = tint == Color.White ? null : Ground.Filter(tint);
        using var paint = new SKPaint { ColorFilter = filter };
        var sheets = new SKBitmap[Ground.Halvings + 1];
        sheets[0] = Sheet(picture, paint);
        var image = picture;
        for (var n = 1; n < sheets.Length; n++)
        {
            var half = Ground.Half(image);
            if (image != picture) image.Dispose();
            sheets[n] = Sheet(image = half, paint);
        }
        image.Dispose();
        Compile();
        return sheets;
    }

    /// <summary>PERF: what reckons pixels is compiled here, at once and fully: else the first dozen frames of a drag take 20 to 80 ms.</summary>
    static void Compile()
    {
        foreach (var method in typeof(GroundPixels).GetMethods(BindingFlags.Instance | BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            if ((method.MethodImplementationFlags & MethodImplAttributes.AggressiveOptimization) != 0) RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }

    static SKBitmap Sheet(SKImage image, SKPaint tint)
    {
        var sheet = new SKBitmap(new SKImageInfo(image.Width + Beyond, image.Height + Beyond, SKColorType.Bgra8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(sheet);
        for (var y = 0; y < sheet.Height; y += image.Height)
            for (var x = 0; x < sheet.Width; x += image.Width) canvas.DrawImage(image, x, y, SKSamplingOptions.Default, tint);
        return sheet;
    }

    void Invert(in SKMatrix m)
    {
        double sx = m.ScaleX, kx = m.SkewX, tx = m.TransX, ky = m.SkewY, sy = m.ScaleY, ty = m.TransY, p = m.Persp0, q = m.Persp1, r = m.Persp2;
        (a, b, c) = (sy * r - ty * q, tx * q - kx * r, kx * ty - tx * sy);
        (d, e, f) = (ty * p - ky * r, sx * r - tx * p, tx * ky - sx * ty);
        (g, h, i) = (ky * q - sy * p, kx * p - sx * q, sx * sy - kx * ky);
    }

    /// <summary>The place on the ground under a point of the device, in tiles.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    (double X, double Y) Place(double x, double y)
    {
        var w = 1 / (g * x + h * y + i);
        return ((a * x + b * y + c) * w, (d * x + e * y + f) * w);
    }

    /// <summary>PERF: part by part and not line by line, for neighbouring lines need the same points of the picture, which are still near then.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Band(int number)
    {
        int first = area.Height * number / Bands, end = area.Height * (number + 1) / Bands;
        Span<int> sizes = stackalloc int[end - first];
        for (var row = first; row < end; row++) sizes[row - first] = Size(area.MidX, area.Top + row + 0.5);
        for (var x = 0; x < wide; x += Exact)
            for (var row = first; row < end; row++) Part(row, x, plain[sizes[row - first]]);
        if (ways.Count > 0)
            for (var row = first; row < end; row++) Borders(row, border.Color);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Part(int row, int x, in Plain sheet)
    {
        var count = Math.Min(Exact, wide - x);
        double unitX = sheet.Wide / (double)across, unitY = sheet.High / (double)across, y = area.Top + row + 0.5;
        var (u, v) = Place(area.Left + x + 0.5, y);
        var (nextU, nextV) = Place(area.Left + x + count + 0.5, y);
        double stepU = (nextU - u) * unitX / count, stepV = (nextV - v) * unitY / count;
        Run(sheet, u * unitX - 0.5, v * unitY - 0.5, stepU, stepV, to + row * wide + x, count);
    }

    /// <summary>The sheet that has about as many points as the device shows at that place.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    int Size(double x, double y)
    {
        var (u, v) = Place(x, y);
        var pixels = across * Math.Max(Length(matrix, u, v, 1, 0), Length(matrix, u, v, 0, 1));
        return (int)Math.Clamp(Math.Round(Math.Log2(plain[0].Wide / pixels)), 0, plain.Length - 1);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static double Length(in SKMatrix m, double u, double v, int right, int down)
    {
        var (from, to) = (m.MapPoint((float)u, (float)v), m.MapPoint((float)u + right, (float)v + down));
        return SKPoint.Distance(from, to);
    }

    /// <summary>PERF: code with wide vectors can't be compiled ahead, and would be ten times slower for its first hundred frames.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Run(in Plain sheet, double u, double v, double stepU, double stepV, uint* to, int count)
    {
        var pixels = sheet.Pixels;
        var (wide, high, stride) = (sheet.Wide, sheet.High, sheet.Stride);
        var (alongU, alongV) = (Steps * (float)stepU, Steps * (float)stepV);
        double perWide = 1.0 / wide, perHigh = 1.0 / high;
        double lowU = Math.Min(0, stepU * (Lanes - 1)), lowV = Math.Min(0, stepV * (Lanes - 1));
        // Far away a step may be longer than the sheet goes on: such points are cut off, for nobody sees them apart.
        Vector256<float> lastU = Vector256.Create(wide + Beyond - 2f), lastV = Vector256.Create(high + Beyond - 2f);
        for (var x = 0; x < count; x += Lanes, u += stepU * Lanes, v += stepV * Lanes)
        {
            var atU = Vector256.Create((float)(u - Math.Floor((u + lowU) * perWide) * wide)) + alongU;
            var atV = Vector256.Create((float)(v - Math.Floor((v + lowV) * perHigh) * high)) + alongV;
            (atU, atV) = (Vector256.ClampNative(atU, default, lastU), Vector256.ClampNative(atV, default, lastV));
            Vector256<int> left = Vector256.ConvertToInt32Native(atU), top = Vector256.ConvertToInt32Native(atV);
            var right = Part(atU, left);
            var first = top * stride + left;
            var (above, aboveRight) = Pairs(pixels, first);
            var (below, belowRight) = Pairs(pixels + stride, first);
            (above, below) = (Mix(above, aboveRight, right), Mix(below, belowRight, right));
            Mix(above, below, Part(atV, top)).Store(to + x);
        }
    }

    /// <summary>How far a place lies beyond a whole point, of 256, twice side by side.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<ushort> Part(Vector256<float> place, Vector256<int> whole)
    {
        var part = Vector256.ConvertToInt32Native((place - Vector256.ConvertToSingle(whole)) * 256) & Vector256.Create(255);
        return (part | part << 16).AsUInt16();
    }

    /// <summary>
    /// The points at eight places, and those to their right. PERF: two neighbours are fetched at once, for fetching is what takes the time;
    /// one after another, for the processor's own way to fetch several takes a quarter longer.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static (Vector256<uint> Left, Vector256<uint> Right) Pairs(uint* pixels, Vector256<int> index)
    {
        if (!Avx.IsSupported) return (At(pixels, index), At(pixels + 1, index));
        // The halves of two vectors are woven together: so the first takes places 0, 1, 4 and 5.
        var places = index.AsInt64();
        var (one, other) = (Four(pixels, places[0], places[2]), Four(pixels, places[1], places[3]));
        return (Avx.Shuffle(one, other, 0b10_00_10_00).AsUInt32(), Avx.Shuffle(one, other, 0b11_01_11_01).AsUInt32());
    }

    /// <summary>The pairs at four places, two of which lie in each number.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<float> Four(uint* pixels, long first, long second) =>
        Vector256.Create(*(long*)(pixels + (int)first), *(long*)(pixels + (first >> 32)), *(long*)(pixels + (int)second), *(long*)(pixels + (second >> 32))).AsSingle();

    static Vector256<uint> At(uint* pixels, Vector256<int> index) =>
        Vector256.Create(pixels[index[0]], pixels[index[1]], pixels[index[2]], pixels[index[3]], pixels[index[4]], pixels[index[5]], pixels[index[6]], pixels[index[7]]);

    /// <summary>Mixes colours, two of their channels at a time.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<uint> Mix(Vector256<uint> one, Vector256<uint> other, Vector256<ushort> part)
    {
        var every = Vector256.Create(0x00ff00ffu);
        return Channels(one & every, other & every) >>> 8 & every | Channels(one >>> 8 & every, other >>> 8 & every) & ~every;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        Vector256<uint> Channels(Vector256<uint> from, Vector256<uint> to) =>
            ((from << 8).AsUInt16() + (to.AsUInt16() - from.AsUInt16()) * part + Vector256.Create((ushort)128)).AsUInt32();
    }

    /// <summary>Drops the sheets: the picture or its tint is another one.</summary>
    public void Forget()
    {
        Crew.End();
        making?.ContinueWith(static late => Free(late.Result), TaskContinuationOptions.OnlyOnRanToCompletion);
        making = null;
        Free(sheets);
        sheets = [];
        shown?.Dispose();
        shown = null;
    }

    static void Free(SKBitmap[] sheets)
    {
        foreach (var sheet in sheets) sheet.Dispose();
    }

    /// <summary>Gives back what the device showed, as large as the window. The next look reckons it anew.</summary>
    public void Rest()
    {
        Crew.End();
        shown?.Dispose();
        seen?.Dispose();
        (shown, seen) = (null, null);
    }

    public void Dispose()
    {
        Forget();
        Rest();
    }
}
