using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>What others see of the player.</summary>
public sealed class WYXPlayer
{
    public static WYXPlayer Instance => Stage.Current.One<WYXPlayer>();

    public void SetSeed(HashObject seed) { }
    public int getTitle() => GameMain.Instance.getPlayerLevel();
}
