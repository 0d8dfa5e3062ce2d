using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Shows the frames of the last second and the memory, in builds for ourselves.</summary>
public static class ShowFps
{
    public static bool isNeedShowProfileInfo { get => State.Shown; set => State.Shown = value; }

    public static void Update()
    {
        var state = State;
        if (!state.Shown) return;
        state.TimeLeft -= Stage.Current.Clock.Delta;
        state.Frames++;
        if (state.TimeLeft > 0) return;
        state.Text = FormattableString.Invariant($"FPS:{state.Frames}\nMemoryUsage:{NativeCaller.GetMemoryUsage():f2}MB");
        state.TimeLeft = 1;
        state.Frames = 0;
    }

    /// <summary>To be called in the main object's GUI pass, after its matrix is set.</summary>
    public static void Draw()
    {
        Gui.Current.Depth = 0;
        if (State.Shown) Gui.Current.Label(new(50, 50, Stage.Current.Screen.X / 2, 100), new(State.Text), State.Style);
    }

    private static Overlay State => Stage.Current.One<Overlay>();

    private sealed class Overlay
    {
        public readonly GuiStyle Style = new() { FontSize = 25, Normal = { TextColor = new(1, 0, 1) } };
        public bool Shown;
        public int Frames;
        public float TimeLeft = 1;
        public string Text = "";
    }
}
