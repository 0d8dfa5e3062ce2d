using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The talk of those who wait until the server is back.</summary>
public sealed class MaintenanceChat
{
    public static MaintenanceChat getInstance() => Stage.Current.One<MaintenanceChat>();

    public void setWorldId(int worldId) { }
}
