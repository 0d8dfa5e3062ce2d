using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Portraits.</summary>
public sealed class AvatarMgr
{
    public static AvatarMgr Instance => Stage.Current.One<AvatarMgr>();

    public void init(HashObject seed) { }
    public void UpdateBySeed(HashObject seed) { }
    public string GetAvatarTextureName(string avatar) => avatar;
}
