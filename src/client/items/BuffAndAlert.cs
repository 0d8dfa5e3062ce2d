using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The boosts that run, and the alarm.</summary>
public sealed class BuffAndAlert
{
    public static BuffAndAlert Instance => Stage.Current.One<BuffAndAlert>();

    public void resetBuffAndAlert() { }
    public void updateBuff(int type, int itemId) { }
    /// <summary>Those that run come first.</summary>
    public List<HashObject> getArrayForScrollList() => [];
}
