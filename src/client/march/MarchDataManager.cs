using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>What is known of others' marches.</summary>
public sealed class MarchDataManager
{
    public static MarchDataManager Instance => Stage.Current.One<MarchDataManager>();

    public void SetData(object? data) { }
}
