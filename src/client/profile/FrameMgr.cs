using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Frames of portraits.</summary>
public sealed class FrameMgr
{
    public static FrameMgr Instance => Stage.Current.One<FrameMgr>();

    public void init(HashObject seed) { }
}
