/*
 * Describes heroes, their sleep and their relics once from the client's managers and once from the
 * realm, and leaves it to Wanderer.Difference to set the two rows against each other. Both sides
 * fill the same text, so each value must first be brought to the same form. While the client's
 * heroes are not ready, the hero checks return two empty texts, which agree.
 */
using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Heroes, and the relics that they wear.</summary>
internal static class HeroFacts
{
    private static HeroManager Manager => HeroManager.Instance;
    /// <summary>
    /// Empty until the manager is ready; entries without a positive id are left out.
    /// </summary>
    private static IEnumerable<HeroInfo> Own => Manager.Ready ? Manager.GetCollectedHeroList().Where(hero => hero.Id > 0) : [];

    /// <summary>
    /// The client's city index is one lower than the realm's city order, hence the 1 that is added.
    /// Empty relic places are dropped on both sides.
    /// </summary>
    [Both]
    private static (string, string) AllHeroes(Wanderer game) => !Manager.Ready ? ("", "") : Wanderer.Difference(
        Own.Select(hero => Told(hero.Id, hero.Status, hero.Level, hero.CurTotalRenown, hero.Elevate, hero.Strength, hero.Might, hero.Explored,
            Manager.GetHeroCityIndex(hero.Id) + 1, hero.Relic.Where(relic => relic > 0), hero.Skill.Concat(hero.Fate).Select(skill => (skill.Type, skill.Level, skill.Actived)))),
        Heroes.All(game.Tables, game.Ruler).Select(hero => Told(hero.Id, hero.Status(game.Now), hero.Level, hero.Renown, hero.Elevate, hero.Strength, hero.Might,
            hero.Explored(game.Now), hero.CityOrder, Enumerable.Range(1, Hero.RelicPlaces).Select(hero.RelicAt).Where(relic => relic > 0), hero.Skills.Concat(hero.Fates).Select(skill => (skill.Id, skill.Level, skill.IsActive)))));

    /// <summary>
    /// Skills are sorted and only working ones told, so neither order nor a sleeping skill makes a
    /// difference. Relics keep their order: 12,7 and 7,12 differ.
    /// </summary>
    private static string Told(
        long id, HeroStatus status, int level, int renown, int elevate, HeroStrength strength, int might, int explored, int city,
        IEnumerable<int> relics, IEnumerable<(int Skill, int Level, bool Works)> skills) =>
        string.Create(CultureInfo.InvariantCulture,
            $"{id}: {status} level {level} renown {renown} elevate {elevate} {strength} might {might}")
        + string.Create(CultureInfo.InvariantCulture, $" explored {explored} city {city}") + $" relics {string.Join(',', relics)} skills "
        + string.Join(',', skills.Where(skill => skill.Works).OrderBy(skill => skill.Skill).Select(skill => Text(skill.Skill) + "." + Text(skill.Level)));

    /// <summary>
    /// The time left is added to each side's own clock, which gives the moment of waking: 50 s left
    /// at 1000 and 48 s left at 1002 are both 1050.
    /// </summary>
    [Both]
    private static (string, string) WhenHeroesWake(Wanderer game) => !HeroManager.Instance.Ready ? ("", "") : Wanderer.Difference(
        HeroManager.Instance.GetCollectedHeroList().Where(hero => hero.Status == HeroStatus.Sleeping).Select(hero => $"{hero.Id} at {GameMain.unixtime + hero.SleepTime}"),
        Highmarch.Realm.Heroes.All(game.Tables, game.Ruler).Where(hero => hero.Status(game.Now) == HeroStatus.Sleeping).Select(hero => $"{hero.Id} at {game.Now + hero.SleepLeft(game.Now)}"));

    /// <summary>Only what differs.</summary>
    [Both]
    private static (string, string) AllRelics(Wanderer game) => Wanderer.Difference(
        HeroRelicManager.Instance.GetAllRelics().Select(relic => $"{relic.RelicId} level {relic.Level} status {relic.Status} on {relic.UserHeroId}"),
        game.Ask(turn => RelicStore.Of(turn, game.Ruler).All.Select(relic => $"{relic.Int("relicId")} level {relic.Int("level")} status {relic.Int("status")} on {relic.Int("userHeroId")}").ToList()));
}
