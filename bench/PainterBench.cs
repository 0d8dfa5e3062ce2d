using Highmarch.Client;

namespace Highmarch.Bench;

/// <summary>Painting: what a first start has to do, and what the next one finds in its cache.</summary>
public static class PainterBench
{
    /// <summary>All pictures of a full city of one order, with its castle, wall, ground and marks, on all cores.</summary>
    public static Action ColdCity()
    {
        using var all = new PaintedPictures();
        var names = City(all);
        return () =>
        {
            using var pictures = new PaintedPictures();
            pictures.Prepare(names, 0.5f);
        };
    }

    /// <summary>The same from the disk.</summary>
    public static Action KeptCity()
    {
        string folder = Path.Combine(Path.GetTempPath(), "highmarch-bench-pictures");
        using var all = new PaintedPictures(folder);
        var names = City(all);
        all.Prepare(names, 0.5f);
        return () =>
        {
            using var pictures = new PaintedPictures(folder);
            pictures.Prepare(names, 0.5f);
        };
    }

    /// <summary>300 icons as a page of items shows them.</summary>
    public static Action ColdIcons()
    {
        using var all = new PaintedPictures();
        var names = all.Names.Where(n => n.StartsWith('i') || n.StartsWith("ui_") || n.StartsWith("button_icon")).Take(300).ToArray();
        return () =>
        {
            using var pictures = new PaintedPictures();
            pictures.Prepare(names, 1);
        };
    }

    /// <summary>60 icons that a screen shows for the first time, from the disk, one after the other as the GUI asks. The aim is one frame: 16 ms.</summary>
    public static Action KeptIcons60() => KeptIcons(1);

    /// <summary>The same in a window of twice the size.</summary>
    public static Action KeptIcons60Fine() => KeptIcons(2);

    private static Action KeptIcons(float density)
    {
        var pictures = new PaintedPictures(Path.Combine(Path.GetTempPath(), "highmarch-bench-pictures"));
        var names = pictures.Names.Where(n => n.StartsWith('i')).Take(60).ToArray();
        return () =>
        {
            foreach (var name in names) pictures.Get(name).Image(density);
            pictures.Dispose();     // forgets them; the files stay
        };
    }

    private static string[] City(PaintedPictures all)
        => [.. all.Names.Where(n => n.StartsWith("c1_") || n.StartsWith("f1_") || n.StartsWith("w1_c") || n.StartsWith("g1_c") || n.StartsWith("lv") || n.StartsWith("b_ani"))];
}
