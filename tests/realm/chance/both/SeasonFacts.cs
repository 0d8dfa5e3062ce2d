/*
 * Compares the client's season tasks, map places and alliance with the realm's, as pairs with the
 * client's side first. The realm's side is read through Ask.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>The season, and the ruler's alliance.</summary>
internal static class SeasonFacts
{
    /// <summary>
    /// Without a pass the realm's side is empty, so the client must list no quests either. The
    /// realm's tasks are read by the client's own quest class, which gives both sides the same
    /// fields.
    /// </summary>
    [Both]
    private static (string, string) Tasks(Wanderer game) => Wanderer.Difference(
        Quests.GetFixedQuests().Concat(Quests.GetRandomQuests()).Select(quest => $"{quest.Id}: {quest.DoneCount} {quest.RewardClaimed}"),
        game.Ask(turn => Season.Of(turn, turn.Player(game.Ruler.Id)!) is { HasPass: true } season ? season.Tasks : [])
            .Select(task => PassMissionQuestDataAbstract.Of(task.Value)).Select(quest => $"{quest.Id}: {quest.DoneCount} {quest.RewardClaimed}"));

    /// <summary>
    /// The client's state is cast to its number to match the status the realm stores.
    /// </summary>
    [Both]
    private static (string, string) Places(Wanderer game) => Wanderer.Difference(
        PassMissionMapManager.Instance.maps.Values.Select(place => $"{place.mapId} {(int)place.unlockedState}"),
        game.Ask(turn => Season.Of(turn, turn.Player(game.Ruler.Id)!).Map.Select(place => $"{place.Value.Int("locationId")} {place.Value.Int("status")}").ToList()));

    private static PassMissionQuestManager Quests => PassMissionQuestManager.Instance;

    [Both]
    private static (string, string) Band(Wanderer game) => (Text(Alliance.Instance.MyAllianceId()), Text(game.Ask(turn => Bands.Of(turn, game.Ruler.Id).Band)));
}
