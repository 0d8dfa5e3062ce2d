using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The heroes' relics.</summary>
public sealed class HeroRelicManager
{
    public static HeroRelicManager Instance => Stage.Current.One<HeroRelicManager>();

    public bool IsShopProp(int itemId) => false;
    public string? GetRelicImageName(int itemId) => null;
    public void InitHeroRelicManager() { }
    public bool CanOpenHeroRelic() => false;
}
