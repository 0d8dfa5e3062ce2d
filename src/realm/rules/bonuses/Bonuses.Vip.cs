using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>What the ruler's rank adds.</summary>
internal readonly partial struct Bonuses
{
    /// <summary>The benefits of the ruler's rank, or of a higher one that he has for a time.</summary>
    public DataTable.Vip? Vip => tables.Get<GDS_Vip>()
        .GetItemById(Math.Max(seed.Int("vip", "vipLevel"), now < seed.Long("vip", "vipBuffExpireTime") ? seed.Int("vip", "vipBuff") : 0));

    /// <summary>While ranks are closed, most of their benefits rest.</summary>
    private DataTable.Vip? OpenVip => SharedSeed.VipOpened != 0 ? Vip : null;

    /// <summary>How often heroes look for more on an exploration than they could without.</summary>
    public int ExploreTries => OpenVip?.HERO_EXPLORE_TIMES ?? 0;

    /// <summary>How many battles of the campaign cost nobody, each day.</summary>
    public int Revivals => OpenVip?.PVE_TROOP_RETURN ?? 0;

    private int VipProduction(int resource) =>
        resource switch { City.Gold => OpenVip?.GOLD, City.Food => OpenVip?.FOOD, City.Wood => OpenVip?.WOOD, City.Stone => OpenVip?.STONE, City.Ore => OpenVip?.ORE, _ => 0 } ?? 0;
}
