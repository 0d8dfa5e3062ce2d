/*
 * Turns the state of a ruler into numbers that can be compared before and after a change. Of runs
 * the same sums on the realm's sources and on the client's; Kept adds what is read from the realm
 * alone, Shown what is read from the client's own managers. GrownRuler joins Of with one of the
 * two in a single dictionary, so a key found in both would throw. It also looks up each earlier
 * key in the later result, so a figure must be entered even when it is 0.
 */
using Highmarch.Client;
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm.Tests;

/// <summary>The figures of a ruler, each so that twice the number is twice as good.</summary>
internal static class Figures
{
    /// <summary>
    /// Large, so that results in whole numbers still show small changes: a tenth of a percent of it
    /// is 1,000.
    /// </summary>
    private const int Much = 1_000_000;

    /// <summary>
    /// The names are the Troops part of the figures' keys, so they have to be the words that
    /// promises use for a class.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, int> Classes = new Dictionary<string, int>
    {
        ["wagons"] = TroopActType.Supply, ["riders"] = TroopActType.Hourse, ["foot"] = TroopActType.Ground, ["archers"] = TroopActType.Artillery,
    };

    /// <summary>
    /// One troop stands for its whole class: the first in the table that is no defence. A kind
    /// without one throws.
    /// </summary>
    private static DataTable.Troop TroopOf(GDS_Troop table, int kind) =>
        table.GetItems().Cast<DataTable.Troop>().First(row => row.Type == kind && !TroopRules.IsDefence(row.ID));

    /// <summary>What the sums of a city tell, on either side.</summary>
    /// <param name="leaders">The heroes who lead its marches.</param>
    public static Dictionary<Figure, double> Of(ICitySources city, IReadOnlyCollection<long> leaders)
    {
        var (seed, key, troops) = (city.Seed, "city" + Text(city.CityId), city.Table<GDS_Troop>()!);
        // A made-up study that carries the large number, so that its time does not hang on a real
        // study's small one.
        var (study, march) = (Tree.Of(("c", Tree.Of(("a10", Much)))), city.OfMarches(MarchType.ATTACK, leaders));
        double Grown(int resource) =>
            seed.At("resources", key, "rec" + Text(resource)).AsStore.Yield * ProductionRules.Factor(seed, key, resource, city.Now, city.OfProduction(resource));
        // Times are inverted, so that shorter is better: 1,000,000 cut to 800,000 makes the figure
        // 1.25 times as large. Bonuses that are shares get 1 added, so that none at all is 1 and
        // 5% more is 1.05.
        var figures = new Dictionary<Figure, double>
        {
            [new("gold")] = ProductionRules.Gold(seed, key, city.Now, city.OfProduction(ResourceType.GOLD)),
            [new("food")] = Grown(ResourceType.FOOD), [new("wood")] = Grown(ResourceType.LUMBER),
            [new("stone")] = Grown(ResourceType.STONE), [new("ore")] = Grown(ResourceType.IRON),
            [new("building")] = 1.0 / BuildRules.Time(Much, city.OfBuilding), [new("defences")] = TroopRules.DefenceSpeed(seed, city.CityId),
            [new("studies")] = 1.0 / ResearchRules.Time(study, Constant.Research.STEEL, 1, city.OfStudies),
            [new("technologies")] = 1 + TechnologyRules.Ratio(city.TechnologySpeed),
            [new("cheap troops")] = 1 + city.TrainingSaved, [new("more troops")] = 1 + TechnologyRules.Ratio(city.TrainedMore),
            [new("storehouse")] = city.Safe, [new("beds")] = city.Beds, [new("healed at once")] = city.HealedAtOnce,
            [new("healing")] = 1 + city.HealingSpeed, [new("cheap healing")] = 1 + city.HealingSaved,
            [new("room")] = city.MarchRoom, [new("marches")] = city.Marches,
            [new("load")] = MarchRules.Load([(TroopOf(troops, TroopActType.Ground).ID, Much)], march, troops),
            [new("campaign goods")] = city.CampaignGoods, [new("stealth")] = ResearchRules.Level(seed, Constant.Research.STEALTH),
            [new("attack")] = 1 + city.Attack, [new("life")] = 1 + city.Life, [new("foes' attack")] = 1 + city.FoesAttack, [new("foes' life")] = 1 + city.FoesLife,
        };
        foreach (var (name, kind) in Classes)
        {
            var troop = TroopOf(troops, kind).ID;
            figures[new("training", name)] = 1.0 / TroopRules.Time(troops, seed, city.CityId, troop, Much, city.OfTraining(kind));
            figures[new("speed", name)] = MarchRules.Speed([(troop, 1)], march, troops);
        }
        return figures;
    }

    /// <summary>What the client shows of a march and of who leads it.</summary>
    public static Dictionary<Figure, double> Shown(int knight, IReadOnlyList<long> leaders)
    {
        // These settings stay in the client's march manager, and Bonus reads them from there.
        // Type, heroes and knight must therefore all be set before it is called below.
        var (march, troops) = (MarchDataManager.Instance, GameMain.GdsManager.GetGds<GDS_Troop>()!);
        (march.march_type, march.marchHeroId) = (MarchType.COLLECT_RESOURCE, [.. leaders]);
        march.item_general_data = General.Instance.getMarchAbleKinghtList().Find(general => general.knightId == knight);
        var (bonus, hero, city) = (march.Bonus(), leaders.Count == 0 ? null : HeroManager.Instance.GetHeroInfo(leaders[0]), GameMain.Instance.getCurCityId());
        // Without a leader the hero's figures are 0 rather than missing. Critical values are kept
        // in ten-thousandths, so 2,500 becomes 0.25.
        var figures = new Dictionary<Figure, double>
        {
            [new("load", Place: "march")] = 1 + bonus.Load,
            [new("room", Place: "march")] = March.Instance.getTroopMax(city, GearManager.Instance.GearKnights.GetKnight(knight), false)
                + HeroManager.Instance.GetMarchHeroList(GameMain.Instance.getCurCityOrder() - 1).Sum(HeroManager.Instance.GetHeroAwakedDestinyFlameBuffTroopLimitBoost),
            [new("attack", Place: "hero")] = hero?.Attack ?? 0, [new("life", Place: "hero")] = hero?.Health ?? 0, [new("load", Place: "hero")] = hero?.Load ?? 0,
            [new("critical chance", Place: "hero")] = hero?.Crit / 10_000.0 ?? 0, [new("critical damage", Place: "hero")] = hero?.CritDmg / 10_000.0 ?? 0,
        };
        foreach (var (name, kind) in Classes) figures[new("speed", name, "march")] = MarchRules.Speed([(TroopOf(troops, kind).ID, 1)], bonus, troops);
        return figures;
    }

    /// <summary>What only the realm reckons: fights, and what a rank brings.</summary>
    /// <param name="knight">He leads the march, and <paramref name="leaders"/> do.</param>
    /// <param name="item">The march has it with it; 0 for none.</param>
    public static Dictionary<Figure, double> Kept(Turn turn, City city, int knight, IReadOnlyList<long> leaders, int item)
    {
        // The goal lies 20 fields from the city on the same row, so that the speeds below are all
        // measured over one way.
        var (tables, bonuses, far) = (turn.Realm.Tables, new Bonuses(turn.Realm.Tables, city, turn.Now), new Spot(city.Entry.Int("a2") + 20, city.Entry.Int("a3"), TileType.PLAIN, 1, 0, 0, 0));
        // The party has no troops; the loop below puts in a single one of each class where speed
        // is asked.
        var party = new Party(city.Player.Id, city.Id, city.Entry.Int("a2"), city.Entry.Int("a3"), new Dictionary<int, long>(), knight, leaders, Departure.FreePlace(city));
        var march = Departure.Begin(turn, city, MarchType.PVE, party, far, [], 60);
        // Written before the strengths and the march's items are read, since both are taken from
        // this march. Without an item it holds "0".
        march.Record.Set(Text(item), "buffItems");
        var luck = Tree.Copy(city.Player.Seed.Make("bonus", "bC3501", "bT3511"));
        var uses = luck.Long("times");
        Luck.Join(march);
        // Looking must not use anything up, so the count is set back to what it was before the
        // march joined. GrownRuler saves the state only after its first look, and would otherwise
        // keep a changed count.
        city.Player.Seed.Make("bonus", "bC3501", "bT3511", "times").Value = uses;
        // The same march is reckoned twice, against ordinary foes and against bosses. The garrison
        // is the first one at the city's own place.
        var (field, bosses, home) = (MarchParty.Strong(turn, march, false), MarchParty.Strong(turn, march, true), Garrison.Of(turn, Land.At(turn, party.X, party.Y))[0]);
        var (store, leader, items) = (GearStore.Of(turn, city.Player), city.Player.Seed.At("knights", city.Key, "knt" + Text(knight))!, march.Items.ToList());
        var hero = leaders.Count == 0 ? null : Heroes.Find(tables, city.Player, leaders[0])!;
        // What is either had or not is 2 or 1, so having it counts as twice as good. Sleep is
        // turned round: 750,000 left of 1,000,000 gives 1.25. For bosses only the surplus counts:
        // 0.5 against 0.2 in the field gives 1.3.
        var figures = new Dictionary<Figure, double>
        {
            [new("wounded")] = 1 + field.Healing, [new("bosses", Place: "march")] = 1 + bosses.Attack - field.Attack,
            [new("room", Place: "march")] = bonuses.MarchRoom + store.Followers(leader) + items.Sum(it => it.Room) + MarchHeroes.Room(tables, city, turn.Now),
            [new("load", Place: "march")] = 1 + store.Equip(bonuses.OfMarches(MarchType.COLLECT_RESOURCE, leaders), leader, gathers: true).Load,
            [new("gathering", Place: "march")] = 1 + items.Sum(it => it.Gathering),
            [new("carmot")] = 1 + bonuses.Gathering(carmot: true).Bonus, [new("goods")] = 1 + bonuses.Gathering(carmot: false).Bonus,
            [new("beasts")] = WorldBossHost.Marches + Skins.Number(tables, city, SkinTarget.BossMarches), [new("finds")] = Luck.Finds(city.Player, turn.Now), [new("searches' finds")] = Luck.Found(city.Player, turn.Now),
            [new("free food")] = city.Resource(City.Food).Int("a3") == 0 ? 2 : 1,
            [new("gifts")] = HeroRules.GiftWorth(HeroRealm.Common(tables), 31003, bonuses.Vip), [new("rest")] = 2 - bonuses.Sleep(Much) / (double)Much,
            [new("tries")] = bonuses.ExploreTries, [new("explorations")] = bonuses.Explorations, [new("revivals")] = bonuses.Revivals,
            [new("campaign way")] = bonuses.CampaignWay(Much) == 1 ? 2 : 1,
            [new("strength of a visit")] = bonuses.VisitStrength, [new("strength")] = bonuses.CampaignStrength,
            [new("free games")] = bonuses.FreeGames, [new("presets")] = bonuses.Presets, [new("searches")] = bonuses.Searches,
            [new("attack", Place: "hero")] = hero?.Strength.Attack ?? 0, [new("life", Place: "hero")] = hero?.Strength.Health ?? 0,
            [new("load", Place: "hero")] = hero?.Strength.Load ?? 0, [new("rescue", Place: "hero")] = field.Rescuers.Sum(rescuer => rescuer.Saves[0]),
            [new("critical chance", Place: "hero")] = hero?.Crit / 10_000.0 ?? 0, [new("critical damage", Place: "hero")] = hero?.CritDamage / 10_000.0 ?? 0,
        };
        foreach (var (name, kind) in Classes)
        {
            var troop = TroopOf(tables.Get<GDS_Troop>(), kind);
            // The copy of the party has one troop of this class, so no other class can affect the
            // speed.
            figures[new("speed", name, "march")] = Departure.Speed(turn, city, MarchType.ATTACK, party with { Troops = new Dictionary<int, long> { [troop.ID] = 1 } }, items, far);
            (figures[new("attack", name, "march")], figures[new("life", name, "march")]) = (1 + field.AttackOf(troop), 1 + field.LifeOf(troop));
            (figures[new("foes' attack", name, "march")], figures[new("foes' life", name, "march")]) = (1 + field.FoesAttackOf(troop.ID), 1 + field.FoesLifeOf(troop.ID));
            (figures[new("attack", name, "home")], figures[new("life", name, "home")]) = (1 + home.AttackOf(troop), 1 + home.LifeOf(troop));
        }
        // The march was begun only to be measured. Outgoing marches are not among the parts that
        // GrownRuler puts back, so its entry is replaced here, after the last figure that needs
        // it.
        city.Player.Seed.Set(Outgoing.Free(march.Id), "outgoing_marches", Outgoing.Key(city.Id), "m" + Text(march.Id));
        return figures;
    }
}
