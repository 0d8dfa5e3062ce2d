using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Marches that leave.</summary>
public sealed class RallyPoint
{
    public void recall(int marchId, int marchType, int cityId) { }
    public static RallyPoint Instance => Stage.Current.One<RallyPoint>();

    public void init(HashObject seed) { }
}
