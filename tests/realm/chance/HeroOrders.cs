/*
 * Drives the client's hero and relic managers at the will of chance, and checks that client and
 * realm describe the same heroes. Own, AtHome and the manager are read anew at each use, so an
 * order sees the client's present state. An order filters for what the client holds to be
 * possible, picks with game.One, and returns false without a request if nothing is left. AllHeroes
 * turns both sides into lines of one form through Told, and Difference keeps the lines that the
 * other side lacks; KnightOrders uses Difference too.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Heroes move, explore, get gifts and relics, learn and are elevated.</summary>
internal static class HeroOrders
{
    private static HeroManager Manager => HeroManager.Instance;
    /// <summary>
    /// Before the manager is ready there are no heroes at all, so that orders built on this find
    /// nothing and return false. Heroes without a positive id are passed over.
    /// </summary>
    private static IEnumerable<HeroInfo> Own => Manager.Ready ? Manager.GetCollectedHeroList().Where(hero => hero.Id > 0) : [];
    private static IEnumerable<HeroInfo> AtHome => Own.Where(hero => hero.Status == HeroStatus.Assigned);

    [Order("boostHero.php")]
    private static bool GiveGift(ChanceGame game)
    {
        // The gift is chosen after the hero, because which items are usable depends on him.
        if (game.One(Own) is not { } hero || game.One(Manager.GetHeroItemList(hero).Where(item => IsUsable(hero, item))) is not { } gift) return false;
        if (hero.isAwake) Manager.RequestAwakeBoost(hero.Id, gift.id, 1);
        else Manager.RequestBoost(hero.Id, gift.id, 1);
        return true;
    }

    /// <summary>
    /// The condition covers both parts of the "or": for items below the level-up range, and for any
    /// item once the hero is awake, it is enough that he can still gain a level. For the remaining
    /// items the manager judges hero and item together.
    /// </summary>
    private static bool IsUsable(HeroInfo hero, InventoryInfo item) =>
        item.id < Constant.Hero.HeroLevelUpItemFrom || hero.isAwake ? hero.CanLevelup : HeroManager.HeroCanUseLevelUpItem(hero, item);

    [Order("assignHero.php")]
    private static bool MoveIn(ChanceGame game)
    {
        // City orders count from 1, the manager's city index from 0, so city 2 asks for the slots
        // of index 1. A missing slot list counts as empty.
        var free = (Manager.GetHeroSlotList(game.City.Order - 1) ?? []).Where(slot => slot.Status == HeroSlotStatus.Unassigned);
        if (game.One(free) is not { } place || game.One(Own.Where(hero => hero.Status == HeroStatus.Unassigned)) is not { } hero) return false;
        Manager.RequestAssign(hero.Id, ChanceGame.CityId, place.Index);
        return true;
    }

    [Order("unassignHero.php")]
    private static bool MoveOut(ChanceGame game)
    {
        // A hero is moved out of the city the game is in, so his zero-based city index must equal
        // its order less one; heroes housed in other cities stay.
        if (game.One(AtHome.Where(hero => Manager.GetHeroCityIndex(hero.Id) == game.City.Order - 1)) is not { } hero) return false;
        Manager.RequestUnassign(hero.Id, ChanceGame.CityId);
        return true;
    }

    [Order("heroExploreInit.php")]
    private static bool Explore(ChanceGame game)
    {
        if (game.One(AtHome.Where(hero => hero.Explored < hero.MaxExplore)) is not { } hero) return false;
        // The hero may live in any city of the ruler. His city index picks the id from the ruler's
        // list, so the request names his own city and not the game's.
        Manager.RequestInitHeroExplore(hero.Id, game.Ruler.Cities.ElementAt(Manager.GetHeroCityIndex(hero.Id)), 1 + game.Number(3));
        return true;
    }

    [Order("heroElevate.php")]
    private static bool Elevate(ChanceGame game)
    {
        // TrueForAll is true for an empty list, hence the demand for at least one requirement; a
        // hero whose list is missing or empty is not elevated.
        var ready = Own.Where(hero => hero.CanElevate && hero.GetElevateReqList() is { Count: > 0 } needed && needed.TrueForAll(item => item.CurNum >= item.ReqNum));
        if (game.One(ready) is not { } hero) return false;
        Manager.RequestHeroElevate(hero.Id, "");
        return true;
    }

    [Order("heroSkillLevelUp.php")]
    private static bool Teach(ChanceGame game)
    {
        // Skills and fates are taken together from heroes who are not marching. A skill is ready
        // when it is active, below the limit set by the hero's elevation, and has a non-empty list
        // of needs that are all met.
        var ready = Own.Where(hero => hero.Status != HeroStatus.Marching)
            .SelectMany(hero => hero.Skill.Concat(hero.Fate).Where(skill => skill.Level < hero.MaxSkillLevelOfElevate(hero.Elevate)))
            .Where(skill => skill.Actived && skill.GetlevelUpReqList() is { Count: > 0 } needed && needed.TrueForAll(need => need.bEnough));
        if (game.One(ready) is not { } learnt) return false;
        Manager.RequestHeroSkillLevelUp(learnt.Type);
        return true;
    }

    [Order("heroRelicUpdate.php")]
    private static bool WearRelic(ChanceGame game)
    {
        // Places count from 0 in the request but from 1 when fitting relics are looked up: place 0
        // asks for GetEquipRelics(1).
        var place = game.Number(Hero.RelicPlaces);
        if (game.One(AtHome) is not { } hero || game.One(HeroRelicManager.Instance.GetEquipRelics(place + 1)) is not { } relic) return false;
        HeroRelicManager.Instance.EquipAndReplaceHeroRelic(relic.RelicId, hero.Id, place);
        return true;
    }

    [Order("heroRelicUpdate.php")]
    private static bool TakeRelicOff(ChanceGame game)
    {
        if (game.One(AtHome.Where(hero => hero.Relic.Exists(relic => relic > 0))) is not { } hero) return false;
        // The filter has made sure that a relic is worn, so FindIndex cannot give -1 here. It
        // finds the first filled place, and the request names both the relic and that place.
        var place = hero.Relic.FindIndex(relic => relic > 0);
        HeroRelicManager.Instance.RemoveHeroRelic(hero.Relic[place], hero.Id, place);
        return true;
    }

    [Order("relicUpgrade.php")]
    private static bool FeedRelic(ChanceGame game)
    {
        var relics = HeroRelicManager.Instance;
        // The food is looked up for the relic already chosen, so the order falls through if there
        // is none to eat.
        if (game.One(relics.GetAllRelics().Where(relic => relic.CanBeWorn)) is not { } relic
            || game.One(relics.GetUpgradeRelicsNoSelf(relic.RelicId)) is not { } food) return false;
        relics.UpgradeHeroRelic(relic.RelicId, [food], 1);
        return true;
    }

    [Order("changeRelicStatus.php")]
    private static bool LockRelic(ChanceGame game)
    {
        if (game.One(HeroRelicManager.Instance.GetAllRelics()) is not { } relic) return false;
        // The new state is the opposite of the present one, so relics go back and forth between
        // locked and free.
        HeroRelicManager.Instance.ChangeReliccStatus(relic, relic.IsLocked ? HeroRelicManager.Free : HeroRelicManager.Locked);
        return true;
    }

    /// <summary>
    /// The client's city index is raised by one to match the realm's CityOrder, and empty relic
    /// places are left out on both sides. Until the manager is ready there is nothing to compare,
    /// and two empty strings are returned.
    /// </summary>
    [Both]
    private static (string, string) AllHeroes(RuledGame game) => !Manager.Ready ? ("", "") : Difference(
        Own.Select(hero => Told(hero.Id, hero.Status, hero.Level, hero.CurTotalRenown, hero.Elevate, hero.Strength, hero.Might, hero.Explored,
            Manager.GetHeroCityIndex(hero.Id) + 1, hero.Relic.Where(relic => relic > 0), hero.Skill.Concat(hero.Fate).Select(skill => (skill.Type, skill.Level, skill.Actived)))),
        Heroes.All(game.Tables, game.Ruler).Select(hero => Told(hero.Id, hero.Status(game.Now), hero.Level, hero.Renown, hero.Elevate, hero.Strength, hero.Might,
            hero.Explored(game.Now), hero.CityOrder, Enumerable.Range(1, Hero.RelicPlaces).Select(hero.RelicAt).Where(relic => relic > 0), hero.Skills.Concat(hero.Fates).Select(skill => (skill.Id, skill.Level, skill.IsActive)))));

    /// <summary>
    /// Inactive skills are left out and the rest are sorted by id, so neither can make two equal
    /// heroes differ. Relics keep the order of their places, so the same relics worn in another
    /// order do show.
    /// </summary>
    private static string Told(
        long id, HeroStatus status, int level, int renown, int elevate, HeroStrength strength, int might, int explored, int city,
        IEnumerable<int> relics, IEnumerable<(int Skill, int Level, bool Works)> skills) =>
        string.Create(CultureInfo.InvariantCulture,
            $"{id}: {status} level {level} renown {renown} elevate {elevate} {strength} might {might}")
        + string.Create(CultureInfo.InvariantCulture, $" explored {explored} city {city}") + $" relics {string.Join(',', relics)} skills "
        + string.Join(',', skills.Where(skill => skill.Works).OrderBy(skill => skill.Skill).Select(skill => Text(skill.Skill) + "." + Text(skill.Level)));

    /// <summary>Only what differs.</summary>
    internal static (string, string) Difference(IEnumerable<string> client, IEnumerable<string> realm)
    {
        // Both sequences are gone through twice, so they are read into lists once. Except works on
        // sets: order and repeated lines do not matter. If the client has a and b and the realm b
        // and c, the result is "a" and "c".
        var (mine, theirs) = (client.ToList(), realm.ToList());
        return (string.Join("; ", mine.Except(theirs)), string.Join("; ", theirs.Except(mine)));
    }
}
