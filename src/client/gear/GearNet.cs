using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The requests of gear.</summary>
public sealed class GearNet
{
    public void knightGearList() { }
    public static GearNet Instance => Stage.Current.One<GearNet>();

    public void Update() { }
}
