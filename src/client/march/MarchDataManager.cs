using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>What is known of others' marches.</summary>
public sealed class MarchDataManager
{
    public static MarchDataManager Instance => Stage.Current.One<MarchDataManager>();

    /// <summary>A march begins: until marches are built the player hears so.</summary>
    public void SetData(object? data) => MenuMgr.Instance?.PushMessage(Datas.getArString("Common.ComingSoon"));
}
