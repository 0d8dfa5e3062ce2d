namespace Highmarch.Realm;

/// <summary>Rulers in whose cities everything can be tried find a battle that has just begun, their troops at the outpost, and a tile that they hold.</summary>
internal sealed class WarDemo : IArea
{
    private const int Since = 30, Sent = 4000, Kinds = 4, Hero = 203, HeroLevel = 18, Home = 3, Holding = 1500, SkilledIn = 6, Earned = 6200;

    private static readonly (int Item, int Count)[] gifts =
    [
        (WarItems.Road, 1), (WarItems.Path, 5), (WarItems.Horn, 10), (WarItems.SilverHorn, 5), (WarItems.GoldenHorn, 3),
        (WarItems.Drum, 2), (WarItems.GreatDrum, 2), (WarItems.Salve, 2), (WarItems.HealersChest, 1),
    ];

    public void Open(Endpoints at) => at.AddStart("war", (turn, player) =>
    {
        var band = War.BandOf(turn, player);
        if (band == 0) return;
        Bands.BelongsForAlways(turn, player.Id);        // else he would have come after the draw
        var rounds = WarCalendar.Of(turn, WarCalendar.East, 0);
        WarCalendar.Choose(turn, band, WarCalendar.East, 0);
        WarCalendar.Begin(turn, rounds.Combat - rounds.Prepare + Since);
        // In the last season he was good enough for its prize.
        RulerScores.Earn(player, band, War.Times(turn, player.Id).ActId / WarStandings.WarsInSeason * WarStandings.WarsInSeason - 1, Earned);
        SeasonLeagues.Pay(turn, player);
        player.Seed.Set(SkilledIn, "player", WarSkills.Kept, "1");
        var city = new City(player, player.Cities.First());
        Deploy(turn, city, [Befriend(turn, city)]);
        Deploy(turn, city, []);
        foreach (var (item, count) in gifts) player.GiveItem(item, count);
        if (Field.Of(turn, band) is { } field)
        {
            field.Join(player.Id, band);
            Hold(field, player);
        }
        turn.Plan(WarLife.Event, band, turn.Now + 1);
        WarLife.Expect(turn, player.Id);
    }, demo: true, last: true);

    /// <summary>The player holds the nearest tile that makes his side stronger.</summary>
    private static void Hold(Field field, Player player)
    {
        var (outpost, troops) = (field.OutpostOf(player.Id), Deployed.Troops(player).Take(1).ToDictionary(kind => kind.Key, _ => (long)Holding));
        if (outpost == 0 || troops.Count == 0) return;
        var (x, y) = WarLand.Place(outpost);
        var tile = WarLand.Specials(field.Number).Where(tile => field.Holder(tile) == 0 && WarLand.IsBanner(field.Kind(tile)))
            .OrderBy(tile => Math.Abs(WarLand.Place(tile).X - x) + Math.Abs(WarLand.Place(tile).Y - y)).FirstOrDefault();
        if (tile == 0) return;
        field.Take(tile, player.Id);
        var march = WarMarch.New(field.FreeNumber(player.Id), Constant.AvaMarchType.ATTACK, outpost, tile, troops, 0, [], field.Turn.Now - 2 * Since, Since);
        march.Set(Constant.AvaMarchStatus.DEFENDING, "status");
        field.Send(march);
    }

    /// <summary>Gives a grown ruler a hero for the war, who lives in the city's last place.</summary>
    private static long Befriend(Turn turn, City city)
    {
        var hero = Heroes.Add(turn.Realm.Tables, city.Player, Hero);
        hero.Grow(hero.RenownOf(HeroLevel - 1));
        hero.Move(city.Id, Home);
        return hero.Id;
    }

    /// <summary>Troops go to the outpost, in addition to those at home.</summary>
    private static void Deploy(Turn turn, City city, List<long> heroes)
    {
        var (x, y) = (city.Entry.Int("a2"), city.Entry.Int("a3"));
        // The last place and the last knight: whoever plays begins with the first.
        var place = city.Player.Seed.Children("outgoing_marches", Outgoing.Key(city.Id)).Select(place => place.Value)
            .Where(place => place.Int("marchStatus") == 0).Select(place => place.Int("marchId")).DefaultIfEmpty().Max();
        var knight = city.Player.Seed
            .Children("knights", city.Key)
            .Select(knight => knight.Value)
            .LastOrDefault(knight => KnightPosts.IsFree(city.Player.Seed, city.Key, knight))?.Int("knightId") ?? 0;
        if (place == 0) return;
        var troops = turn.Realm.Tables
            .Get<GDS_Troop>()
            .OfKind("u")
            .Where(kind => kind is { TRAINABLE: 1, TIER: <= 3 })
            .TakeLast(Kinds)
            .ToDictionary(kind => kind.ID, _ => (long)Sent);
        var home = new Army(turn.Realm.Tables, city);
        foreach (var (kind, count) in troops)
        {
            home.Add(kind, count);
            home.Send(kind, count);
        }
        if (knight > 0) Departure.TakeKnight(city, knight);
        var army = new Party(city.Player.Id, city.Id, x, y, troops, knight, MarchHeroes.Take(turn.Now, city, place, heroes), place);
        Departure.Begin(turn, city, Deployed.Type, army, new(x, y, Constant.TileType.CITY, city.CastleLevel, city.Player.Id, city.Id, 0), [], 0);
        Marches.Arrive(turn, place);
    }
}
