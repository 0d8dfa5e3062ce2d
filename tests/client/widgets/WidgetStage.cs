using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>A stage that draws one widget as its owner would, with a painter that writes down what is painted. Every picture exists, 100 by 50.</summary>
public sealed class WidgetStage : IDisposable
{
    private readonly TestStage test = new();

    public WidgetStage()
    {
        Stage = test.Stage;
        Stage.Gui = new(Painter);
        Stage.Pictures = name =>
        {
            Loaded.Add(name);
            return name.StartsWith("no", StringComparison.Ordinal) ? null : new NamedPicture(name, 100, 50);
        };
        Pointer = new(Stage);
        new SceneObject("owner").Add<Owner>().Draw = () => Draw();
    }

    public Stage Stage { get; }
    public Gui Gui => Stage.Gui!;
    public RecordingPainter Painter { get; } = new();
    public Pointer Pointer { get; }
    public List<string> Loaded { get; } = [];
    public Action Draw { get; set; } = () => { };
    public List<string> Sounds => test.Sound.Played;

    /// <summary>A widget on an object of its own, as files make them.</summary>
    public T Make<T>(RectF rect = default, string text = "") where T : UIObject, new()
    {
        var made = new SceneObject(typeof(T).Name).Add<T>();
        if (rect != default) made.rect = rect;
        if (made is SimpleUIObj simple) (simple.txt, simple.mystyle.Normal.Background) = (text, new NamedPicture("face", 100, 50));
        return made;
    }

    /// <summary>What one repaint paints, without clips: "picture 0,0,100,50 face".</summary>
    public string[] Paint(Action draw) => [.. Calls(draw).Where(c => c.Kind != "clip").Select(c => c.ToString())];

    public List<Painted> Calls(Action draw)
    {
        Painter.Calls.Clear();
        Gui.Repaint(Vector2.Zero, draw);
        Assert.Equal(0, Painter.OpenClips);
        return Painter.Calls;
    }

    /// <summary>Frames of that length.</summary>
    public void Frames(int count, float seconds, Action? each = null)
    {
        for (var i = 0; i < count; i++)
        {
            Stage.Input.Next();
            Stage.Step(seconds);
            each?.Invoke();
        }
    }

    public void Dispose() => test.Dispose();

    private sealed class Owner : Component
    {
        public Action? Draw;
        protected override void OnGui() => Draw!();
    }
}
