using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The part of the world map that is seen.</summary>
public sealed class MapView
{
    public static MapView instance => Stage.Current.One<MapView>();

    /// <summary>The next repaint draws every tile anew.</summary>
    public bool AllForceUpdate { get; set; }
    public void getMoreSlots(List<string> blockNames, Action? okFunc, ErrorFunc? errorFunc) => okFunc?.Invoke();
}
