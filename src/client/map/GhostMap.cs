using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>What the map remembers of its tiles from run to run.</summary>
public sealed class GhostMap
{
    public static GhostMap getInstance() => Stage.Current.One<GhostMap>();

    public void switchDataSet(bool worldMap) { }
    public bool ReadFromFile() => true;
    public void ClearData() { }
    public void WriteToFile() { }
}
