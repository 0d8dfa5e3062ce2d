using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The player's record.</summary>
public sealed class Player
{
    public static Player Instance => Stage.Current.One<Player>();

    public void init(HashObject seed) { }
    public void syncPlayerVO() { }
    /// <summary>New players wait for their first works.</summary>
    public bool CanBuyInstantBuildOrResearch => GameMain.Instance.getPlayerLevel() > 1;
}
