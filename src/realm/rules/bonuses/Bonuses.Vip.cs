namespace Highmarch.Realm;

/// <summary>What the ruler's rank adds.</summary>
internal readonly partial struct Bonuses
{
    private const int UsualSearches = 10;

    /// <summary>For what is the same in all cities.</summary>
    public static Bonuses Of(Tables tables, Player player, long now) => new(tables, new City(player, player.Cities.First()), now);

    /// <summary>The benefits of the ruler's rank, or of a higher one that he has for a time.</summary>
    public DataTable.Vip? Vip => tables.Get<GDS_Vip>()
        .GetItemById(Math.Max(seed.Int("vip", "vipLevel"), now < seed.Long("vip", "vipBuffExpireTime") ? seed.Int("vip", "vipBuff") : 0));

    /// <summary>While ranks are closed, most of their benefits rest.</summary>
    private DataTable.Vip? OpenVip => SharedSeed.VipOpened != 0 ? Vip : null;

    /// <summary>How often the map may be searched each day.</summary>
    public int Searches => Vip?.MAP_SEARCH_TIMES ?? UsualSearches;

    /// <summary>How many games with the wizard are free each day.</summary>
    public int FreeGames => 1 + (OpenVip?.WIZARDS_CHANCE ?? 0);

    /// <summary>How many armies each city keeps ready to be sent again.</summary>
    public int Presets => Math.Max(1, Vip?.MARCH_PRESET ?? 0);

    /// <summary>Strength for the campaign that the first visit of a day brings.</summary>
    public int VisitStrength => OpenVip?.PVE_LOGIN_ENERGY ?? 0;

    /// <summary>How long a hero sleeps who needs so many seconds without his ruler's rank.</summary>
    public long Sleep(long seconds) => seconds * (100 - (OpenVip?.HERO_SLEEP ?? 0)) / 100;

    /// <summary>How much oftener each hero may explore in a day.</summary>
    public int Explorations => OpenVip?.HERO_EXPLORE_DAY ?? 0;

    /// <summary>How often heroes look for more on an exploration than they could without.</summary>
    public int ExploreTries => OpenVip?.HERO_EXPLORE_TIMES ?? 0;

    /// <summary>How many battles of the campaign cost nobody, each day.</summary>
    public int Revivals => OpenVip?.PVE_TROOP_RETURN ?? 0;

    private int VipProduction(int resource) =>
        resource switch { City.Gold => OpenVip?.GOLD, City.Food => OpenVip?.FOOD, City.Wood => OpenVip?.WOOD, City.Stone => OpenVip?.STONE, City.Ore => OpenVip?.ORE, _ => 0 } ?? 0;
}
