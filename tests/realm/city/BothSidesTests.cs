/*
 * Runs a client against a realm of its own and checks that both reckon the same figures for one
 * city, once with a plain ruler and once with one who has been given many sources of bonuses. Kept
 * works the figures out from the realm's rules, Promised asks the client's own classes for them,
 * and Told turns each into a name and a rounded text. The two lists are compared place by place,
 * so both methods must yield the same figures in the same order, with the same filters and
 * amounts. A figure added to one needs its counterpart at the same place in the other.
 */
using System.Globalization;
using Highmarch.Client;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm.Tests;

/// <summary>What strengthens a city counts on both sides: the client promises no figure that the realm does not keep.</summary>
public sealed class BothSidesTests
{
    /// <summary>
    /// Added to turn.Now, so it counts in seconds: 30 days are 2,592,000, which still fits the int
    /// that BandBoosts.Prolong is given.
    /// </summary>
    private const long Month = 30 * Day;
    private const int Rooms = 3;
    private static readonly int[] marches = [MarchType.TRANSPORT, MarchType.ATTACK, MarchType.COLLECT_RESOURCE, MarchType.COLLECT];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ClientAndRealmReckonAlike(bool grown)
    {
        using var realm = new TestRealm(options => options with { Demo = grown });
        using var game = new RunningGame(realm);
        game.UntilCity();
        if (grown)
        {
            // This writes straight into the realm's state, so the client is restarted afterwards
            // and its heroes are awaited before it is asked for anything.
            realm.Realm.Do(turn => Strengthen(turn, turn.Player(1)!));
            game.Restart();
            game.Until("the heroes", () => HeroManager.Instance.Ready);
        }
        game.Play(5);
        var leaders = realm.Realm.Do(turn => Heroes.In(turn.Realm.Tables, turn.Player(1)!, GameMain.Instance.getCurCityId()).Select(hero => hero.Id).ToList());
        // A grown ruler without leaders would compare his marches without any hero's share, and
        // the test would prove less than it seems to.
        Assert.Equal(grown, leaders.Count > 0);
        // Kept is an iterator and does its work only when it is enumerated, so ToList has to stand
        // inside the turn.
        var kept = realm.Realm.Do(turn => Kept(turn, new City(turn.Player(1)!, GameMain.Instance.getCurCityId()), leaders).ToList());
        var promised = Promised(leaders).ToList();
        // Names are compared along with figures, so a shifted order shows up too. Zip stops at the
        // end of the shorter list; the count below catches what is left over.
        Assert.Empty(kept.Zip(promised).Where(pair => pair.First != pair.Second).Select(pair => $"kept {pair.First}, promised {pair.Second}"));
        Assert.Equal(kept.Count, promised.Count);
    }

    /// <summary>Each source gives something, and each something else.</summary>
    private static void Strengthen(Turn turn, Player player)
    {
        var (tables, city) = (turn.Realm.Tables, new City(player, player.Cities.First()));
        // Levels run from 1 to 9 and then again, so the tenth line gets 1. Neighbouring lines
        // differ, and a mix-up of two of them changes a figure.
        foreach (var (line, level) in ResearchRules.Lines.Zip(Enumerable.Range(1, 9).Concat(Enumerable.Range(1, 9)))) player.Seed.Set(level, "tech", "tch" + Text(line));
        foreach (var skill in tables.Get<GDS_Technology>().GetItems().Cast<DataTable.Technology>().Select(row => row.id).Distinct())
            player.Seed.Set(2, "technology", "tech" + Text(skill));
        // The second argument is a count: items 100 to 319 are tried, and those without a place
        // are passed over. A counted boost holds a number, here 7, any other the moment at which
        // it ends.
        foreach (var item in Enumerable.Range(100, 220))
            if (BoostRules.Place(item) is { } place) player.Seed.Set(BoostRules.IsCounted(item) ? 7 : turn.Now + Month, "bonus", place.Group, place.Entry);
        foreach (var group in (string[])["bC410", "bC3300"]) player.Seed.Set(Tree.Of(("a0", 20), ("a1", turn.Now + Month)), "bonus", group);
        foreach (var boost in tables.Get<GDS_Buff>().GetItems().Where(row => row.SCENE == (int)BuffScene.Home)) BandBoosts.Prolong(turn, player, boost.ID, (int)Month);
        player.Seed.Set(5, "vip", "vipLevel");
        foreach (var look in (HashObject[])[player.Seed.Make("citySkins", Text(city.Id)), player.Seed.Make("marchSkins")])
        {
            look.Set("1", "inuse");
            look.Set(Tree.Of(("skinid", "1"), ("begintime", "2026-12-01 00:00:00"), ("endtime", "2027-12-01 00:00:00")), "skins", "s1");
        }
        // Only empty rooms are filled, each with the first hero of his own who is in no city.
        // First throws when none is left, so the test can't go on with fewer leaders.
        for (var room = 1; room <= Rooms; room++)
            if (!Heroes.In(tables, player, city.Id).Any(hero => hero.Place == room))
                Heroes.All(tables, player).First(hero => hero is { IsStranger: false, City: 0 }).Move(city.Id, room);
        // The key is "knt" and the knight's number: "knt12" gives "12". The same knight takes all
        // four posts.
        var knight = player.Seed.Children("knights", city.Key).First().Key["knt".Length..];
        foreach (var post in (string[])["politicsKnightId", "intelligenceKnightId", "combatKnightId", "resourcefulnessKnightId"])
            player.Seed.Set(knight, "leaders", city.Key, post);
    }

    /// <summary>What the realm reckons with.</summary>
    private static IEnumerable<(string, string)> Kept(Turn turn, City city, IReadOnlyList<long> leaders)
    {
        var (tables, bonuses) = (turn.Realm.Tables, new Bonuses(turn.Realm.Tables, city, turn.Now));
        for (var resource = 1; resource <= 4; resource++) yield return Told("production", resource, Economy.Factor(tables, city, resource, turn.Now));
        yield return Told("taxes", 0, ProductionRules.Gold(city.Player.Seed, city.Key, turn.Now, bonuses.OfProduction(0)));
        // Level and id both go into the name, so level 3 of building 7 is told as "building 3 7".
        foreach (var row in tables.Get<GDS_Building>().GetItems().Cast<DataTable.Building>())
            yield return Told("building " + Text(row.LEVEL), row.ID, new Construction(turn.Realm, city).Time(row));
        foreach (var line in ResearchRules.Lines)
            yield return Told("study", line, ResearchRules.Time(tables.Data.At("researchData", "t" + Text(line)), line, 7, bonuses.OfStudies));
        // The filter and the 1000 troops must be the same as in Promised, or the lists drift apart
        // from here on.
        foreach (var troop in tables.Get<GDS_Troop>().GetItems().Cast<DataTable.Troop>().Where(row => row.TRAINABLE == 1 && !TroopRules.IsDefence(row.ID)))
            yield return Told("training", troop.ID, TroopRules.Time(tables.Get<GDS_Troop>(), city.Player.Seed, city.Id, troop.ID, 1000, bonuses.OfTraining(troop.Type)));
        yield return Told("storehouse", 0, bonuses.Safe);
        yield return Told("room", 0, bonuses.MarchRoom);
        yield return Told("marches", 0, bonuses.Marches);
        yield return Told("healing", 0, HealRules.WorkSlots(
            tables.Get<GDS_Building>(), city.Player.Seed, city.Id, 1 + bonuses.Technology(TechnologyEffect.Healing) + BoostRules.MoreHealed(city.Player.Seed, turn.Now)));
        yield return Told("troops' price", 0, bonuses.TrainingSaved);
        yield return Told("more troops", 0, bonuses.TrainedMore);
        yield return Told("wounded's price", 0, bonuses.HealingSaved);
        yield return Told("wounded's time", 0, bonuses.HealingSpeed);
        yield return Told("technologies", 0, bonuses.TechnologySpeed);
        yield return Told("campaign", 0, bonuses.CampaignGoods);
        foreach (var type in marches)
            foreach (var told in Told(type, bonuses.OfMarches(type, leaders))) yield return told;
    }

    /// <summary>What the client shows.</summary>
    private static IEnumerable<(string, string)> Promised(List<long> leaders)
    {
        var city = GameMain.Instance.getCurCityId();
        for (var resource = 1; resource <= 4; resource++) yield return Told("production", resource, Resource.Instance.getTotalBonus(resource, true, city));
        yield return Told("taxes", 0, Resource.Instance.TaxRevenue(city));
        // These rows come from the client's tables, not the realm's, so a difference between the
        // tables is found as well.
        foreach (var row in GameMain.GdsManager.GetGds<GDS_Building>()!.GetItems().Cast<DataTable.Building>())
            yield return Told("building " + Text(row.LEVEL), row.ID, Building.Instance.getBuildTimeForLevel(row.ID, row.LEVEL));
        foreach (var line in ResearchRules.Lines) yield return Told("study", line, Research.getResearchAloneTime(line, 7));
        foreach (var troop in GameMain.GdsManager.GetGds<GDS_Troop>()!.GetItems().Cast<DataTable.Troop>().Where(row => row.TRAINABLE == 1 && !TroopRules.IsDefence(row.ID)))
            yield return Told("training", troop.ID, Barracks.Instance.trainTime(troop.ID, 1000));
        yield return Told("storehouse", 0, Resource.Instance.GetProtCnt(city));
        yield return Told("room", 0, March.Instance.getTroopMax(city, null, false));
        yield return Told("marches", 0, Building.Instance.getMaxMarchCount());
        yield return Told("healing", 0, HospitalMenu.GetAllWorkSlotCountForHeal(city));
        yield return Told("troops' price", 0, OwnSources.Here.TrainingSaved);
        yield return Told("more troops", 0, Barracks.Instance.GetTechGetIncreaseNumOfBarracks());
        yield return Told("wounded's price", 0, OwnSources.Here.HealingSaved);
        yield return Told("wounded's time", 0, OwnSources.Here.HealingSpeed);
        yield return Told("technologies", 0, OwnSources.Here.TechnologySpeed);
        yield return Told("campaign", 0, OwnSources.Here.CampaignGoods);
        var march = MarchDataManager.Instance;
        // The march manager is one shared object that reckons for whatever is set on it, so type
        // and leaders are set anew before each call of Bonus. The leaders are those the realm
        // named.
        foreach (var type in marches)
        {
            (march.march_type, march.marchHeroId) = (type, leaders);
            foreach (var told in Told(type, march.Bonus())) yield return told;
        }
    }

    /// <summary>
    /// Sorted by class, because the two sides need not list their classes in the same order; keys
    /// of 0 or less are left out.
    /// </summary>
    private static IEnumerable<(string, string)> Told(int type, MarchBonus bonus) =>
        bonus.ByClass.Where(pace => pace.Key > 0).OrderBy(pace => pace.Key).Select(pace => Told($"pace {Text(type)}", pace.Key, pace.Value.Ratio))
            .Append(Told("speed", type, bonus.Speed)).Append(Told("load", type, bonus.Load));

    /// <summary>
    /// At most four decimals are kept, so that tiny differences in floating-point reckoning don't
    /// count: 1.25 stays "1.25", and 1.00004 becomes "1".
    /// </summary>
    private static (string, string) Told(string what, int which, double figure) => ($"{what} {Text(which)}", figure.ToString("0.####", CultureInfo.InvariantCulture));
}
