using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The player's level.</summary>
public sealed class LevelUp
{
    public static LevelUp Instance => Stage.Current.One<LevelUp>();

    public void init(HashObject seed) { }
    public void check() { }
    public void updateHelpLevel(string helpname, int newLevel) { }
}
