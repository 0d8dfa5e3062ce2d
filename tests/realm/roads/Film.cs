using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Realm.Tests;

/// <summary>
/// Keeps each frame of a small, wide window, and finds what nobody should see there while one screen gives way to another: a part that is something else
/// for a moment, one that is black, and a page whose head is there twice.
/// </summary>
public sealed class Film : IDisposable
{
    private const int Width = 480, Height = 270, Side = 15, Across = Width / Side, Down = Height / Side;
    /// <summary>Frames within which nothing may come and go again.</summary>
    private const int Moment = 10;
    /// <summary>The part of the window that a fault must cover. A page that slides in changes more in a frame than any black bar covers.</summary>
    private const float Blinking = 0.25f, Blackened = 0.015f;
    /// <summary>Light, of 255.</summary>
    private const float Black = 4, Still = 2, Other = 12;
    /// <summary>The part of the window that moves while a screen stands there.</summary>
    private const float Restless = 0.05f;

    private static readonly Fit Fit = Fit.Into(Width, Height);
    private readonly List<SKBitmap> frames = [];

    /// <summary>Lets a frame pass, and keeps what it shows.</summary>
    public void Take(Stage stage, float seconds)
    {
        (stage.Density, stage.Window) = (Fit.Scale, Fit.Window);
        var frame = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(frame);
        Fit.Draw(canvas, on => stage.Step(seconds, on));
        frames.Add(frame);
    }

    /// <summary>What is wrong, frame by frame; nothing where all is whole.</summary>
    /// <param name="isStraight">One screen follows the other: nothing else may stand there between them.</param>
    /// <param name="isPageOnPage">Both have a head while one slides over the other.</param>
    public IEnumerable<string> Faults(bool isStraight = false, bool isPageOnPage = false)
    {
        var squares = frames.ConvertAll(Squares);
        for (var i = 1; isStraight && i < frames.Count - 1; i++)
            if (Share(square => Most(squares[i][square] - squares[i + 1][square]) > Still) < Restless && Share(square => IsForeign(i, square)) is > Blinking and var foreign)
                yield return $"frame {i}: {foreign:P0} of the window shows neither what was there nor what comes";
        for (var i = 1; i < frames.Count - 1; i++)
        {
            if (Share(square => Blinks(squares, i, square)) is > Blinking and var blinks) yield return $"frame {i}: {blinks:P0} of the window blinks";
            if (Share(square => IsBlack(i, square) && !IsBlack(0, square) && !IsBlack(frames.Count - 1, square)) is > Blackened and var black)
                yield return $"frame {i}: {black:P0} of the window is black";
        }
        if (isPageOnPage) yield break;
        var light = frames.ConvertAll(Light);
        foreach (var rest in (byte[][])[light[0], light[^1]])
            for (var i = 0; i < frames.Count && Heads(rest, rest) == 1; i++)
                if (Heads(rest, light[i]) > 1) yield return $"frame {i}: a head is there twice";

        bool IsForeign(int frame, int square) => Most(squares[frame][square] - squares[0][square]) > Other && Most(squares[frame][square] - squares[^1][square]) > Other;
        bool IsBlack(int frame, int square) => Most(squares[frame][square]) < Black;
    }

    private static float Share(Func<int, bool> holds) => Enumerable.Range(0, Across * Down).Count(holds) / (float)(Across * Down);

    /// <summary>Whether the square was another one a moment before, and is again a moment later.</summary>
    private static bool Blinks(List<Vector3[]> squares, int at, int square)
    {
        for (var before = Math.Max(0, at - Moment); before < at; before++)
            for (var after = at + 1; after <= Math.Min(squares.Count - 1, before + Moment); after++)
            {
                var (was, now, then) = (squares[before][square], squares[at][square], squares[after][square]);
                // What is dark already has less to lose.
                var other = 6 + Most(was) * 0.2f;
                // While something slides, what comes after a moment may be anything; after one frame it lies on the way.
                // Where one land stands before and another one after, nothing slides.
                var isBack = Most(was - then) < other / 3 || after - before == 2 && (Vector3.Dot(now - was, now - then) > 0 || Stands(before - 1) && Stands(after));
                if (isBack && Most(now - was) > other && Most(now - then) > other) return true;
            }
        return false;

        bool Stands(int frame) => frame >= 0 && frame + 1 < squares.Count && Most(squares[frame][square] - squares[frame + 1][square]) < Still;
    }

    private static float Most(Vector3 colour) => Math.Max(Math.Abs(colour.X), Math.Max(Math.Abs(colour.Y), Math.Abs(colour.Z)));

    /// <summary>The mean colour of each square.</summary>
    private static Vector3[] Squares(SKBitmap frame)
    {
        var (colours, squares) = (frame.Pixels, new Vector3[Across * Down]);
        for (var i = 0; i < colours.Length; i++)
            squares[i / Width / Side * Across + i % Width / Side] += new Vector3(colours[i].Red, colours[i].Green, colours[i].Blue) / (Side * Side);
        return squares;
    }

    private static byte[] Light(SKBitmap frame)
    {
        var (colours, light) = (frame.Pixels, new byte[Width * Height]);
        for (var i = 0; i < light.Length; i++) light[i] = (byte)((colours[i].Red + colours[i].Green + colours[i].Blue) / 3);
        return light;
    }

    /// <summary>How often the upper edge of the game picture, as it is at rest, is found in a frame, at any height.</summary>
    private static int Heads(byte[] rest, byte[] frame)
    {
        const int high = 14;
        var (left, right, found) = ((int)Fit.Left + 4, Width - (int)Fit.Left - 4, 0);
        for (var top = 0; top <= Height - high; top++)
        {
            var differs = 0;
            for (var y = 0; y < high; y++)
                for (var x = left; x < right; x++) differs += Math.Abs(rest[y * Width + x] - frame[(top + y) * Width + x]);
            if (differs > 15 * high * (right - left)) continue;
            found++;
            top += high - 1;
        }
        return found;
    }

    /// <summary>Writes the frames side by side into a picture.</summary>
    public void Save(string path, int from = 0, int count = int.MaxValue)
    {
        const int across = 6;
        count = Math.Min(count, frames.Count - from);
        using var sheet = new SKBitmap(Width * across, Height * ((count + across - 1) / across));
        using (var canvas = new SKCanvas(sheet))
            for (var i = 0; i < count; i++) canvas.DrawBitmap(frames[from + i], new SKPoint(i % across * Width, i / across * Height), SKSamplingOptions.Default);
        using var file = File.Create(path);
        sheet.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    public void Dispose() => frames.ForEach(frame => frame.Dispose());
}
