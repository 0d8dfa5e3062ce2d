using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Clouds over the scenes.</summary>
public sealed class CloudMgr : Component
{
    public static CloudMgr? Instance => Stage.Current.Has<CloudMgr>();
    public bool isEnabled() => false;
    public void setRange(RectF area) { }
    public void init() { }
    public void UpdateAni() { }
    public void reset() { }
    public void setEnable(bool on) { }
}
