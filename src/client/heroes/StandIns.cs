using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The relics that heroes wear.</summary>
public sealed class HeroRelicManager
{
    public static HeroRelicManager Instance => Stage.Current.One<HeroRelicManager>();

    public bool IsShopProp(int itemId) => false;
    public string? GetRelicImageName(int itemId) => null;
}
