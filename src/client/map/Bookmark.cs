using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Marked tiles.</summary>
public sealed class Bookmark
{
    public static Bookmark Instance => Stage.Current.One<Bookmark>();

    public void init(HashObject seed) { }
    public void moveCityTo(int x, int y) { }
}
