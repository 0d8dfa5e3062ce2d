using System.Globalization;
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Tests;

/// <summary>
/// Plays input on a GUI, each event followed by a repaint, as frames do. <see cref="Play"/> takes a track such as
/// "down 10,10 drag 60,10 up 60,10 click 5,5 key Enter type abc".
/// </summary>
public sealed class Pointer(Gui gui, Action draw)
{
    public Vector2 At { get; private set; }
    bool held;

    public void Play(string track)
    {
        var words = track.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < words.Length; i++)
            switch (words[i])
            {
                case "down": Down(Point(words[++i])); break;
                case "drag" or "move": Move(Point(words[++i])); break;
                case "up": Up(Point(words[++i])); break;
                case "click": Click(Point(words[++i])); break;
                case "key": Key(Enum.Parse<GuiKey>(words[++i])); break;
                case "type": Type(words[++i]); break;
                case "frame": Frame(); break;
                default: throw new FormatException($"What is '{words[i]}' in the track '{track}'?");
            }
    }

    public void Down(Vector2 at) => Send(GuiEventKind.Down, at, true);
    public void Move(Vector2 at) => Send(held ? GuiEventKind.Drag : GuiEventKind.Move, at, held);
    public void Up(Vector2 at) => Send(GuiEventKind.Up, at, false);

    public void Click(Vector2 at)
    {
        Down(at);
        Up(at);
    }

    /// <summary>Clicks the middle of what shows that text; the front-most where several do.</summary>
    public void ClickOn(string text)
    {
        if (!gui.Recording)
        {
            gui.Recording = true;
            Frame();
        }
        var found = gui.Drawn.LastOrDefault(d => d.Text == text);
        if (found.Text == null) throw new InvalidOperationException($"Nothing shows '{text}'. There are: {string.Join(", ", gui.Drawn.Select(d => d.Text).Where(t => t != ""))}");
        Click(found.Area.Center);
    }

    public void Key(GuiKey key) => Pass(new(GuiEventKind.Key, At) { Key = key });

    public void Type(string text)
    {
        foreach (var letter in text.EnumerateRunes()) Pass(new(GuiEventKind.Key, At) { Key = GuiKey.Letter, Letter = letter.ToString() });
    }

    public void Frame() => gui.Pass(new(GuiEventKind.Repaint, At), draw);

    void Send(GuiEventKind kind, Vector2 at, bool down)
    {
        At = at;
        held = down;
        Pass(new(kind, at));
    }

    void Pass(GuiEvent e)
    {
        gui.Pass(e, draw);
        Frame();
    }

    static Vector2 Point(string text)
    {
        var parts = text.Split(',');
        return new(float.Parse(parts[0], CultureInfo.InvariantCulture), float.Parse(parts[1], CultureInfo.InvariantCulture));
    }
}
