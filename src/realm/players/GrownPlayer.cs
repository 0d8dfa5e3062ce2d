using static Highmarch.Rules.Constant.BuildingEffectType;

namespace Highmarch.Realm;

/// <summary>A ruler who has reigned for long: everything stands, and there is plenty of everything, so that all can be tried.</summary>
internal static class GrownPlayer
{
    public const int Title = 60;
    private const int Level = MarchRules.CastleForCarmot, Officer = 3, Gems = 100_000, OfEachItem = 50;
    private const int FirstPlace = 2, LastPlace = 32, FirstField = 100, Fields = 4;

    private const int Plain = Constant.TileType.PLAIN, Reach = 40;

    /// <summary>Buildings of which a city has several fill what is left: cottages, barracks, hospitals.</summary>
    private static readonly int[] Many = [5, 13, 22];

    public static void Grow(Turn turn, Player player)
    {
        var realm = turn.Realm;
        Bands.Join(turn, player.Id, Bands.At(new City(player, player.Cities.First())), Officer);
        foreach (var id in player.Cities)
        {
            GrowCity(realm, new City(player, id));
            Conquer(turn, new City(player, id));
        }
        var unused = WarItems.Horns.Keys.Select(horn => "i" + Text(horn + WarItems.Twins));         // no page offers them, and the next start takes them
        foreach (var item in realm.Tables.Data.Children("itemlist").Select(item => item.Key).Except(unused)) player.Seed.Set(OfEachItem, "items", item);
        // Room for more of what the alliance's shop sells only to who has few.
        foreach (var ware in realm.Tables.Get<GDS_AllianceShopItem>().GetItems().Cast<DataTable.AllianceShopItem>().Where(ware => ware.QUANTITY_LIMITAION > 0))
            player.Seed.Set(Math.Clamp(ware.QUANTITY_LIMITAION / 2, 1, OfEachItem), "items", "i" + Text(ware.ITEMTYPE));
        player.Seed.Set(1, "items", "i" + Text(Constant.ItemId.PackedChest));        // a quest wants the last one opened
        GrownArmy.Learn(realm, player, realm.Now);
        player.GiveGems(Gems);
        player.GiveExperience(Enumerable.Range(player.Level(), Title - player.Level()).Sum(level => 50L * level * (level + 1)));
    }

    /// <summary>Plains for four more cities, and land that feeds the fields: the nearest that nobody holds.</summary>
    private static void Conquer(Turn turn, City city)
    {
        var wanted = new List<int> { Plain, Plain, Plain, Plain, Terrain.Lake, Terrain.Woods, Terrain.Hills };
        foreach (var (x, y) in Land.Around(city.Entry.Int("a2"), city.Entry.Int("a3"), Reach))
            if (Land.At(turn, x, y) is { Ruler: 0, Left: 0 } spot && wanted.Remove(spot.Kind)) Land.Take(turn, spot, city.Player.Id, city.Id);
    }

    private static void GrowCity(Realm realm, City city)
    {
        var table = realm.Tables.Get<GDS_Building>();
        var construction = new Construction(realm, city);
        void Build(int slot, int type)
        {
            if (table.GetItemById(type, Level) == null) return;
            var id = city.Building(slot) is { } there ? there.Text("a3") : BuildingIds.New(city.Player);
            construction.Finish(slot, type, Level, id);
        }

        Build(0, Construction.Castle);
        Build(1, Construction.Wall);
        Build(TechnologyRules.Slot, Construction.Technology);
        var single = Enumerable.Range(6, 19).Except([.. Many, Construction.Wall, Construction.Technology]).Where(type => city.Level(type) == 0);
        var wanted = new Queue<int>(single);
        for (var slot = FirstPlace; slot <= LastPlace; slot++)
            Build(slot, city.Building(slot)?.Int("a0") ?? (wanted.TryDequeue(out var type) ? type : Many[slot % Many.Length]));
        for (var i = 0; i < table.getBuildingEffect(Construction.Castle, Level, EFFECT_TYPE_UNLOCK_FIELD_COUNT); i++) Build(FirstField + i, 1 + i % Fields);

        var stats = city.Stats.Make("pop");
        stats.Set(stats.Long("a1"), "a0");
        city.Give(City.Gold, 50_000_000);
        foreach (var resource in new[] { City.Food, City.Wood, City.Stone, City.Ore, City.Carmot }) city.Give(resource, 20_000_000);
        GrownArmy.Muster(realm, city, realm.Now);
    }
}
