using Highmarch.Engine;

namespace Highmarch.Client;

// The place that a full screen is about, painted on the boards of its lower half, as far as no list lies there.
public partial class WYXMenu
{
    /// <summary>A strip lower than that shows no place. The picture's edge below a list is soft.</summary>
    private const float LeastScenery = 200, SoftEdge = 40, Soft = 5;

    public ITexture? scenery;
    /// <summary>Sinks it by so much, where only a strip below the page is free.</summary>
    public float scenerySinks;

    /// <summary>How far down lists reached when the menu was last painted.</summary>
    private float listsEnd;

    /// <summary>A building by its type, or a place by its name.</summary>
    protected void ShowPlace(object? place) => scenery = place == null ? null : TextureMgr.Instance.FindPicture("mural_" + _Global.GetString(place));

    private void DrawScenery()
    {
        if (scenery == null) return;
        var height = CanvasWidth * scenery.Size.Y / scenery.Size.X;
        var top = CanvasHeight + scenerySinks - height;
        if (listsEnd <= top)
        {
            Gui.Current.Picture(new(0, top, CanvasWidth, height), scenery);
            return;
        }
        if (CanvasHeight - listsEnd < LeastScenery) return;
        var color = Gui.Current.Color;
        for (var y = 0f; y < SoftEdge; y += Soft)
        {
            Gui.Current.Color = color.WithAlpha(color.A * (y + Soft) / (SoftEdge + Soft));
            Part(listsEnd + y, Soft);
        }
        Gui.Current.Color = color;
        Part(listsEnd + SoftEdge, CanvasHeight - listsEnd - SoftEdge);

        void Part(float y, float length) => Gui.Current.Picture(new(0, y, CanvasWidth, length), scenery, new(0, (y - top) / height, 1, length / height));
    }

    /// <summary>A list of rows tells how far down it reaches, in the group in which it lies.</summary>
    internal static void TellListEnd(float y)
    {
        if (!IsPaint()) return;
        var lists = Stage.Current.One<ListsEnd>();
        lists.Y = Math.Max(lists.Y, Gui.Current.ToCanvas(new(0, y)).Y);
    }

    /// <summary>Where the lists end in the menu that is being painted, on the canvas.</summary>
    private sealed class ListsEnd
    {
        public float Y;
    }
}
