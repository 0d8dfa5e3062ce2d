using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client.Tests;

public static partial class ScreenCheck
{
    /// <summary>A text in canvas units: what its letters take, the room that it has, and where its group begins.</summary>
    private sealed record Written(string Text, RectF Taken, RectF Room, bool IsCut, Vector2 Group);

    /// <summary>The texts of one more frame that are longer than their room, where it is seen: they are cut, leave the screen, or lie over another text.</summary>
    private static List<string> TextsWithoutRoom(Stage stage, PassingPainter painter)
    {
        var texts = new List<Written>();
        painter.Paints = false;
        painter.Writes = (room, text, style, color) =>
        {
            if (color.A < 0.3f || text.Trim().Length == 0 || style.Clip && room.Width <= 0) return;
            var size = painter.Measure(text, style, room.Width);
            var corner = room.Position + (room.Size - size) * new Vector2((int)style.Alignment % 3 / 2f, (int)style.Alignment / 3 / 2f);
            texts.Add(new(text, new(corner.X, corner.Y, size.X, size.Y), room, style.Clip, stage.Gui!.ToPixels(Vector2.Zero)));
        };
        using var nothing = new SKBitmap(1, 1);
        using var canvas = new SKCanvas(nothing);
        stage.Step(1 / 60f, canvas);
        return [.. texts.Where(it => it.Taken.Width > it.Room.Width + 6 || it.Taken.Height > it.Room.Height + 10).Select(Fault).OfType<string>()];

        string? Fault(Written it)
        {
            if (it.IsCut) return $"\"{it.Text}\" is cut: it takes {it.Taken.Size:0}, and has {it.Room.Size:0}.";
            if (it.Taken.X < 0 || it.Taken.Right > Fit.Width) return $"\"{it.Text}\" leaves the screen.";
            // Another group may be scrolled away, or hidden.
            var under = texts.Find(other => other != it && other.Group == it.Group && other.Taken.Cut(it.Taken) is { Width: > 4, Height: > 8 });
            return under == null ? null : $"\"{it.Text}\" lies over \"{under.Text}\".";
        }
    }
}
