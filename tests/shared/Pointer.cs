using System.Globalization;
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Tests;

/// <summary>
/// Plays input on a stage, or on a GUI alone, one event a frame. <see cref="Play"/> takes a track such as
/// "down 10,10 drag 60,10 up 60,10 click 5,5 wheel 1 key Enter type abc frames 5". Points have y downwards.
/// What stands between [ and ] comes within one frame, as from a quick hand or in a slow frame.
/// </summary>
public sealed class Pointer
{
    readonly Gui gui;
    readonly Action<IReadOnlyList<GuiEvent>> frame;
    List<GuiEvent>? together;
    bool held;

    public Pointer(Gui gui, Action draw) => (this.gui, frame) = (gui, events =>
    {
        foreach (var e in events) gui.Pass(e, draw);
        gui.Repaint(At, draw);
    });

    /// <summary>Each event is a frame of the stage, which sees the same input as from a window.</summary>
    public Pointer(Stage stage, float seconds = 1 / 60f) : this(stage, () => stage.Step(seconds)) { }

    /// <summary>The same on a stage that somebody else moves on.</summary>
    public Pointer(Stage stage, Action step) => (gui, frame) = (stage.Gui!, events =>
    {
        stage.Input.Next();
        foreach (var e in events) Tell(stage, e);
        step();
    });

    public Vector2 At { get; private set; }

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
                case "right": RightClick(Point(words[++i])); break;
                case "wheel": Wheel(float.Parse(words[++i], CultureInfo.InvariantCulture)); break;
                case "key": Key(Enum.Parse<GuiKey>(words[++i])); break;
                case "held": Key(Enum.Parse<GuiKey>(words[++i]), true); break;
                case "type": Type(words[++i]); break;
                case "[": together = []; break;
                case "]":
                    frame(together!);
                    together = null;
                    break;
                case "frame": Frame(); break;
                case "frames": for (var n = int.Parse(words[++i], CultureInfo.InvariantCulture); n > 0; n--) Frame(); break;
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

    /// <summary>With the other button; what is held stays held.</summary>
    public void RightClick(Vector2 at)
    {
        Pass(new(GuiEventKind.Down, At = at, 1));
        Pass(new(GuiEventKind.Up, at, 1));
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

    public void Wheel(float down) => Pass(new(GuiEventKind.Wheel, At) { Wheel = new(0, down) });

    /// <summary>Presses a key, or tells that it is still held.</summary>
    public void Key(GuiKey key, bool again = false) => Pass(new(GuiEventKind.Key, At) { Key = key, Again = again });

    public void Type(string text)
    {
        foreach (var letter in text.EnumerateRunes()) Pass(new(GuiEventKind.Key, At) { Key = GuiKey.Letter, Letter = letter.ToString() });
    }

    public void Frame() => frame([]);

    void Send(GuiEventKind kind, Vector2 at, bool down)
    {
        At = at;
        held = down;
        Pass(new(kind, at));
    }

    void Pass(GuiEvent e)
    {
        if (together != null) together.Add(e);
        else frame([e]);
    }

    static void Tell(Stage stage, GuiEvent e)
    {
        var input = stage.Input;
        input.Pointer = new(e.Point.X, stage.Screen.Y - e.Point.Y);
        var button = 1 << e.Button;
        if (e.Kind == GuiEventKind.Down) (input.DownBits, input.HeldBits) = (button, input.HeldBits | button);
        if (e.Kind == GuiEventKind.Up) (input.UpBits, input.HeldBits) = (button, input.HeldBits & ~button);
        if (e.Kind == GuiEventKind.Wheel) input.Wheel = -e.Wheel.Y;
        if (e is { Kind: GuiEventKind.Key, Again: false }) input.KeysDown.Add(e.Key);
        input.Events.Add(e);
    }

    static Vector2 Point(string text)
    {
        var parts = text.Split(',');
        return new(float.Parse(parts[0], CultureInfo.InvariantCulture), float.Parse(parts[1], CultureInfo.InvariantCulture));
    }
}
