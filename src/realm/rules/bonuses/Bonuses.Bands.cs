/*
 * Asks the tables and band boosts anew at each use, by the player and not the city, so that all
 * his cities get the same ratios.
 */
namespace Highmarch.Realm;

/// <summary>What the ruler's alliance adds, as ratios.</summary>
internal readonly partial struct Bonuses
{
    private const string AllBuildings = "2_0", Storehouse = "2_9", AllTroops = "1_0";

    /// <summary>
    /// A level without a row hands null to Percent.
    /// </summary>
    private float LeagueTraining => Percent(tables.Get<GDS_SeasonLeague>().GetItemById(seed.Int("leagueLevel"))?.TRAINING_BUFF);
    private float AllianceBuilding => BandBoosts.Ratio(tables, city.Player, now, BuffTarget.CreateSpeed, AllBuildings);
    private float AllianceStorehouse => BandBoosts.Ratio(tables, city.Player, now, BuffTarget.Storage, Storehouse);
    private float AllianceTroops(BuffTarget target) => BandBoosts.Ratio(tables, city.Player, now, target, AllTroops);
}
