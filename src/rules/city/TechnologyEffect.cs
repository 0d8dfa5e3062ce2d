namespace Highmarch.Rules;

/// <summary>What a technology gives: its place in the list of effects of each of its levels.</summary>
public readonly record struct TechnologyEffect(int Skill, int Position)
{
    /// <summary>More troops can go in one march.</summary>
    public static readonly TechnologyEffect MarchSize = new(1019, 5);
    public static readonly TechnologyEffect TrainingTime = new(1020, 6);
    public static readonly TechnologyEffect TrainingCost = new(1021, 7);
    public static readonly TechnologyEffect MarchSpeed = new(1022, 8);
    /// <summary>More troops come out of one training.</summary>
    public static readonly TechnologyEffect TrainedTroops = new(1023, 9);
    /// <summary>More marches can be out at a time; two technologies do that.</summary>
    public static readonly TechnologyEffect Marches = new(1026, 12), MoreMarches = new(1027, 12);
    public static readonly TechnologyEffect Wood = new(1028, 13), Stone = new(1029, 14), Ore = new(1030, 15), Food = new(1031, 16), Gold = new(1032, 17);
    public static readonly TechnologyEffect Protection = new(1033, 18);
    public static readonly TechnologyEffect BuildingTime = new(1034, 19);
    /// <summary>Studies of the academy take less time.</summary>
    public static readonly TechnologyEffect ResearchTime = new(1035, 20);
    /// <summary>Technologies themselves take less time.</summary>
    public static readonly TechnologyEffect TechnologyTime = new(1036, 21);
    public static readonly TechnologyEffect CampaignResources = new(1037, 22);
    public static readonly TechnologyEffect HealingCost = new(1039, 24);
    public static readonly TechnologyEffect HealingTime = new(1040, 25);
    /// <summary>The hospitals have more beds for the wounded.</summary>
    public static readonly TechnologyEffect Wounded = new(1041, 26);
    /// <summary>More wounded can be healed at the same time.</summary>
    public static readonly TechnologyEffect Healing = new(1048, 31);
    public static readonly TechnologyEffect Load = new(1046, 32);

    /// <summary>The effect that makes more of a resource; null for one that no technology helps.</summary>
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
