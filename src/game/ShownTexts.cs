using System.Globalization;
using System.Text;
using Highmarch.Engine;

namespace Highmarch.Play;

/// <summary>
/// Writes down which texts the screen shows: "x y width height on" or "off", then the text. So whoever plays from outside finds what to press, and the file's
/// time tells him whether a frame has come since he looked.
/// </summary>
internal sealed class ShownTexts(string file, Gui gui)
{
    const double Pause = 0.1;

    double next;

    public void Write(double now)
    {
        gui.Recording = true;
        if (now < next) return;
        next = now + Pause;
        var lines = new StringBuilder();
        foreach (var (_, area, text, enabled) in gui.Drawn)
            if (text != "")
                lines.Append(CultureInfo.InvariantCulture, $"{area.X:0} {area.Y:0} {area.Width:0} {area.Height:0} {(enabled ? "on" : "off")} {text.ReplaceLineEndings(" ")}\n");
        File.WriteAllText(file + ".new", lines.ToString());
        File.Move(file + ".new", file, true);       // nobody reads half of it
    }
}
