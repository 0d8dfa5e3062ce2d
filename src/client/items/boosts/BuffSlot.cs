namespace Highmarch.Client;

/// <summary>A kind of boost or protection, of which one runs at a time.</summary>
/// <param name="Id">The first of its items; -1 where there are none.</param>
/// <param name="Takes">Whether an item starts it.</param>
/// <param name="Picture">On lists; the screens of its items have the same.</param>
public sealed record BuffSlot(int Type, int Id, string Picture, Func<int, bool> Takes)
{
    private const int Combat = Constant.BuffType.BUFF_TYPE_COMBAT, Goods = Constant.BuffType.BUFF_TYPE_RESOURCE;

    public const int Attack = BoostItems.Attack, Defence = BoostItems.Defence, FoeAttack = BoostItems.FoesAttack, FoeLife = BoostItems.FoesLife,
        MarchSize = BoostItems.MarchSize, HealSize = BoostItems.Healing, Ration = BoostItems.Rations, Luck = BoostItems.Luck,
        LuckByUses = BoostItems.Grimoire, LuckOfCrystals = BoostItems.Crystal, LuckOnLand = BoostItems.LuckOnLand;
    public const int Carmot = 3000, Gathering = 3001, Peace = Constant.ItemId.Dove;

    private static bool Nothing(int id) => false;
    private static BuffSlot Harvest(int resource, string picture) => new(Goods, BoostItems.Harvest(resource), picture, id => BoostItems.IsHarvest(resource, id));

    /// <summary>In the order of the lists. An item that no slot of its type takes belongs to the first one.</summary>
    public static readonly BuffSlot[] All =
    [
        new(Constant.BuffType.BUFF_TYPE_FRESHMAN, -1, "buff_0_icon", Nothing),
        new(Constant.BuffType.BUFF_TYPE_PEASE, Peace, "i901", Nothing),
        new(Constant.BuffType.BUFF_TYPE_ANTI_SCOUT, -1, "buff_2_icon", Nothing),
        new(Combat, Attack, "buff_icon_attack", BoostItems.IsAttack),
        new(Combat, Defence, "buff_icon_defend", BoostItems.IsDefence),
        new(Combat, MarchSize, "buff_icon_marchsize", BoostItems.IsMarchSize),
        new(Combat, Luck, "buff_icon_luck_PVE", id => id == Luck),
        new(Combat, LuckOnLand, "buff_icon_luck_world", BoostItems.IsLuckOnLand),
        new(Combat, FoeAttack, "buff_icon_foeattack", id => id == FoeAttack),
        new(Combat, FoeLife, "buff_icon_foedefend", id => id == FoeLife),
        new(Combat, LuckByUses, "buff_icon_luck_PVE2", id => id == LuckByUses),
        new(Combat, LuckOfCrystals, "buff_icon_luck_PVE3", id => id == LuckOfCrystals),
        Harvest(Constant.ResourceType.GOLD, "icon_rec0"),
        Harvest(Constant.ResourceType.FOOD, "icon_rec1"),
        Harvest(Constant.ResourceType.LUMBER, "icon_rec2"),
        Harvest(Constant.ResourceType.STONE, "icon_rec3"),
        Harvest(Constant.ResourceType.IRON, "icon_rec4"),
        new(Goods, Ration, "buff_icon_ration", BoostItems.IsRations),
        new(Constant.BuffType.BUFF_TYPE_TRAINTROOP, -1, "timg_5", Nothing),
        new(Constant.BuffType.BUFF_TYPE_ROZIRICOLLECT, Carmot, "icon_rec7", Nothing),
        new(Constant.BuffType.BUFF_TYPE_RESOURCECOLLECT, Gathering, "icon_rec_Collect", Nothing),
        new(Combat, HealSize, "buff_icon_heal", BoostItems.IsHealing),
    ];

    public static BuffSlot? Of(int type, int itemId) => Array.Find(All, slot => slot.Type == type && slot.Takes(itemId)) ?? Array.Find(All, slot => slot.Type == type);
    public static BuffSlot? Named(int type, int id) => Array.Find(All, slot => slot.Type == type && slot.Id == id) ?? Array.Find(All, slot => slot.Type == type);

    /// <summary>Gathering shows like the other goods on the main overlay.</summary>
    public int IconKind => Type is Constant.BuffType.BUFF_TYPE_ROZIRICOLLECT or Constant.BuffType.BUFF_TYPE_RESOURCECOLLECT ? Goods : Type;
}
