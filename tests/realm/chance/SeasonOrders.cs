/*
 * Gives random orders through the client's own managers, each method under an attribute that names
 * its endpoint. An order method returns false when the client's data offers nothing to ask for,
 * and true once the manager was called, whatever the realm answers. The two methods marked Both
 * give no order: they put what the client holds beside what the realm works out, as lines of text
 * for HeroOrders.Difference.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Tasks and places of the season, the museum's exchange, technologies, and whatever else the bag holds.</summary>
internal static class SeasonOrders
{
    private static PassMissionQuestManager Quests => PassMissionQuestManager.Instance;

    [Order("claimPassPoint.php")]
    private static bool ClaimTask(ChanceGame game)
    {
        if (game.One(Quests.GetFixedQuests().Concat(Quests.GetRandomQuests()).Where(quest => quest.CanClaim)) is not { } quest) return false;
        Quests.ClaimQuestReward(quest.Id);
        return true;
    }

    [Order("refreshSeasonTask.php")]
    private static bool ChangeTask(ChanceGame game)
    {
        if (game.One(Quests.GetRandomQuests()) is not { } quest) return false;
        Quests.RefreshRandomQuest(quest.Id);
        return true;
    }

    [Order("unlockMapReward.php")]
    private static bool OpenPlace(ChanceGame game)
    {
        var map = PassMissionMapManager.Instance;
        // A place must be unlockable and within his means; a cost equal to his points still
        // passes, so 30 points open a place for 30 but not for 31.
        if (game.One(map.maps.Values.Where(place => place.unlockedState == UnlockedState.Unlockable && place.costAp <= map.GetMyApCount())) is not { } place) return false;
        map.unlockMapReward(place);
        return true;
    }

    [Order("claimEventReward.php")]
    private static bool Exchange(ChanceGame game)
    {
        // The offers arrive in the callback, so the claim is sent from there, and the true below
        // does not tell whether one was found.
        Museum.Instance.GetEvents(events =>
        {
            if (events.Find(offer => offer.canClaim) is not { } offer) return;
            // With "or" logic one sufficient piece pays, so the first such piece is named;
            // otherwise the id sent is 0.
            Museum.Instance.ClaimEvent(offer.id, offer.IsOrLogic ? offer.pieces.Find(piece => piece.IsEnough)!.id : 0, 1, null);
        });
        return true;
    }

    [Order("technology.php")]
    private static bool Raise(ChanceGame game)
    {
        var technology = Technology.Instance;
        technology.InitTechnologyList();
        // A stored level of 3 makes a candidate for level 4. An empty or missing list of
        // requirements rules the technology out, as does a single one that is not met.
        var ready = GameMain.Instance.getSeed().Children("technology")
            .Select(entry => (Id: int.Parse(entry.Key[4..], System.Globalization.CultureInfo.InvariantCulture), Level: entry.Value.Int() + 1))
            .Where(next => technology.GetUpdateReqs(next.Id, next.Level) is { Count: > 0 } needed && needed.TrueForAll(need => need.ok));
        // The pair is a value type and cannot be null, so an Id of 0 stands for no choice.
        if (technology.isTechnologyQueueFull || game.One(ready) is not { Id: > 0 } chosen) return false;
        technology.upgradeTechnology(chosen.Id, chosen.Level);
        return true;
    }

    /// <summary>
    /// Kinds of items that UseAnything passes over; a bag with nothing else gives it nothing to do.
    /// </summary>
    private static readonly ItemAction[] dialogs =
    [
        ItemAction.None, ItemAction.Cities, ItemAction.Wizard, ItemAction.Province, ItemAction.Teleport, ItemAction.RulerName, ItemAction.CityName, ItemAction.Portrait,
        ItemAction.Spear,
    ];

    [Order("useItem.php")]
    private static bool UseAnything(ChanceGame game)
    {
        var things = GameMain.Instance.getSeed().Children("items").Where(item => item.Value.Long() > 0)
            .Select(item => int.Parse(item.Key[1..], System.Globalization.CultureInfo.InvariantCulture));
        // Chance picks a kind first and an item of it afterwards, so a kind with forty different
        // items does not crowd out a kind with one.
        if (game.One(things.GroupBy(item => ItemActions.Of(item, MyItems.Instance)).Where(kind => !dialogs.Contains(kind.Key))) is not { } kind) return false;
        MyItems.Instance.Use(game.One(kind), false);
        return true;
    }

    [Both]
    private static (string, string) Tasks(RuledGame game) => HeroOrders.Difference(
        Quests.GetFixedQuests().Concat(Quests.GetRandomQuests()).Select(quest => $"{quest.Id}: {quest.DoneCount} {quest.RewardClaimed}"),
        game.Ask(turn => Season.Of(turn, turn.Player(game.Ruler.Id)!).Tasks.Select(task => PassMissionQuestDataAbstract.Of(task.Value))
            .Select(quest => $"{quest.Id}: {quest.DoneCount} {quest.RewardClaimed}").ToList()));

    /// <summary>
    /// The client's state is cast to a number because the realm's status is one; the enum's name
    /// would never match it.
    /// </summary>
    [Both]
    private static (string, string) Places(RuledGame game) => HeroOrders.Difference(
        PassMissionMapManager.Instance.maps.Values.Select(place => $"{place.mapId} {(int)place.unlockedState}"),
        game.Ask(turn => Season.Of(turn, turn.Player(game.Ruler.Id)!).Map.Select(place => $"{place.Value.Int("locationId")} {place.Value.Int("status")}").ToList()));
}
