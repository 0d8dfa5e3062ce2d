using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The heroes' relics.</summary>
public sealed class HeroRelicManager
{
    public static HeroRelicManager Instance => Stage.Current.One<HeroRelicManager>();

    /// <summary>The player's relics by their ids.</summary>
    internal Dictionary<int, HeroRelicInfo> Relics { get; } = [];

    public HeroRelicInfo? GetHeroRelicInfo(int relicId) => Relics.GetValueOrDefault(relicId);
    public bool IsShopProp(int itemId) => false;
    public int GetHeroRelicCount() => Relics.Count;
    public string? GetRelicImageName(int itemId) => null;
    public void addRelic(int itemId, int count) { }
    public void InitHeroRelicManager() { }
    public bool CanOpenHeroRelic() => false;
}
