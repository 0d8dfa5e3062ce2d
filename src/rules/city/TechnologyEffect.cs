namespace Highmarch.Rules;

/// <summary>What a technology gives: its place in the list of effects of each of its levels.</summary>
public readonly record struct TechnologyEffect(int Skill, int Position)
{
    /// <summary>Troops in one march.</summary>
    public static readonly TechnologyEffect MarchSize = new(1019, 5);
    public static readonly TechnologyEffect TrainingTime = new(1020, 6);
    public static readonly TechnologyEffect TrainingCost = new(1021, 7);
    public static readonly TechnologyEffect MarchSpeed = new(1022, 8);
    /// <summary>More troops out of one training.</summary>
    public static readonly TechnologyEffect TrainedTroops = new(1023, 9);
    /// <summary>Two technologies add marches.</summary>
    public static readonly TechnologyEffect Marches = new(1026, 12), MoreMarches = new(1027, 12);
    public static readonly TechnologyEffect Wood = new(1028, 13), Stone = new(1029, 14), Ore = new(1030, 15), Food = new(1031, 16), Gold = new(1032, 17);
    public static readonly TechnologyEffect Protection = new(1033, 18);
    public static readonly TechnologyEffect BuildingTime = new(1034, 19);
    /// <summary>The academy's studies.</summary>
    public static readonly TechnologyEffect ResearchTime = new(1035, 20);
    /// <summary>The technologies themselves.</summary>
    public static readonly TechnologyEffect TechnologyTime = new(1036, 21);
    public static readonly TechnologyEffect CampaignResources = new(1037, 22);
    public static readonly TechnologyEffect HealingCost = new(1039, 24);
    public static readonly TechnologyEffect HealingTime = new(1040, 25);
    /// <summary>Beds in the hospitals.</summary>
    public static readonly TechnologyEffect Wounded = new(1041, 26);
    /// <summary>How many may be healed at once.</summary>
    public static readonly TechnologyEffect Healing = new(1048, 31);
    public static readonly TechnologyEffect Load = new(1046, 32);

    /// <summary>What makes more of a resource; gold to ore.</summary>
    public static TechnologyEffect? Production(int resource) => resource switch
    {
        Constant.ResourceType.GOLD => Gold,
        Constant.ResourceType.FOOD => Food,
        Constant.ResourceType.LUMBER => Wood,
        Constant.ResourceType.STONE => Stone,
        Constant.ResourceType.IRON => Ore,
        _ => null,
    };
}
