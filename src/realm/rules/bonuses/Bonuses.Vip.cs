namespace Highmarch.Realm;

/// <summary>What the ruler's rank adds.</summary>
internal sealed partial class Bonuses
{
    private const int UsualSearches = 10;

    /// <summary>How often the map may be searched each day.</summary>
    public int Searches => this.Vip?.MAP_SEARCH_TIMES ?? UsualSearches;

    /// <summary>How many games with the witch are free each day.</summary>
    public int FreeGames => 1 + (this.OpenVip?.WIZARDS_CHANCE ?? 0);

    /// <summary>How many armies each city keeps ready to be sent again.</summary>
    public int Presets => Math.Max(1, this.Vip?.MARCH_PRESET ?? 0);

    /// <summary>Strength for the campaign that the first visit of a day brings.</summary>
    public int VisitStrength => this.OpenVip?.PVE_LOGIN_ENERGY ?? 0;

    /// <summary>How long a hero sleeps who needs so many seconds without his ruler's rank.</summary>
    public long Sleep(long seconds) => seconds * (100 - (this.OpenVip?.HERO_SLEEP ?? 0)) / 100;

    /// <summary>How much oftener each hero may explore in a day.</summary>
    public int Explorations => this.OpenVip?.HERO_EXPLORE_DAY ?? 0;

    /// <summary>How often heroes look for more on an exploration than they could without.</summary>
    public int ExploreTries => this.OpenVip?.HERO_EXPLORE_TIMES ?? 0;

    /// <summary>How many battles of the campaign cost nobody, each day.</summary>
    public int Revivals => this.OpenVip?.PVE_TROOP_RETURN ?? 0;
}
