/*
 * Orders by which the ruler in front deals with the other ruler or with an alliance. Whatever
 * needs an army goes through MarchOrders.Send, with the extras of a rally or a transport set by
 * its last argument; the rest calls the client's managers directly. Some conditions are read from
 * the realm with Ask and some from the client, and Band checks that both name the same alliance.
 */
using Highmarch.Client;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>What rulers do to each other, and for each other.</summary>
internal static class PeopleOrders
{
    /// <summary>
    /// Attack and help share the other ruler as target and exclude each other: Allied decides which
    /// of them can be given.
    /// </summary>
    [Order("march.php")]
    private static bool AttackTheOther(ChanceGame game) => game.Other is { } other && Allied(game) is false && MarchTo(game, other, MarchType.ATTACK);

    [Order("march.php")]
    private static bool HelpTheOther(ChanceGame game) => game.Other is { } other && Allied(game) is true && MarchTo(game, other, MarchType.REINFORCE);

    /// <summary>
    /// The band must be above 0, or two rulers with band 0 would count as allied: 7 and 7 are, 0
    /// and 0 are not. Without another ruler the answer is false, so true also means that game.Other
    /// is there.
    /// </summary>
    private static bool Allied(ChanceGame game) =>
        game.Other is { } other && game.Ask(turn => Bands.Of(turn, game.Ruler.Id).Band is > 0 and var band && band == Bands.Of(turn, other.Id).Band);

    private static bool MarchTo(ChanceGame game, Player other, int type) =>
        MarchOrders.Send(game, type, MarchOrders.Place(other.City(game.One(other.Cities)).Entry));

    /// <summary>
    /// Needs an alliance and a camp without a ruler nearby. The rally's type and time are set just
    /// before the march is sent, on the data that Send has prepared.
    /// </summary>
    [Order("march.php")]
    private static bool CallRally(ChanceGame game) =>
        Alliance.Instance.MyAllianceId() > 0 && game.Near(spot => spot is { Kind: 51, Ruler: 0 }) is { } camp
        && MarchOrders.Send(game, MarchType.RALLY_ATTACK, (camp.X, camp.Y), march => march.item_type_data = new() { type = MarchType.RALLY_ATTACK, rallyTime = 60 });

    [Order("rally.php")]
    private static bool CallRallyOff(ChanceGame game)
    {
        // Only a rally that still waits and that this ruler has called; JoinRally takes those
        // called by others.
        if (game.Ask(turn => Rally.Of(turn, Bands.Of(turn, game.Ruler.Id).Band).FirstOrDefault(rally => rally.Status == Rally.Waiting && rally.Starter == game.Ruler.Id)) is not { } rally) return false;
        // Half the time the clock first moves to just before the rally's end, so that calling it
        // off is also tried at the last moment.
        if (game.Number(2) == 0) game.UntilJustBefore(rally.End);
        VeskNet.rallyCancel(rally.Id, null, null);
        return true;
    }

    [Order("scouting.php")]
    private static bool SpyOnTheOther(ChanceGame game)
    {
        // The same limit as for any scouting: a scout still under way must finish first.
        if (game.Other is not { } other || Scout.Instance.getScout() is { timeRemaining: > 0 }) return false;
        var (x, y) = MarchOrders.Place(other.City(game.One(other.Cities)).Entry);
        Scout.Instance.scout(Text(x), Text(y), false, null);
        return true;
    }

    [Order("sendeEmail.php")]
    private static bool Write(ChanceGame game)
    {
        if (game.Other is not { } other) return false;
        Message.SendMessage(other.Name, "Hello", "Who is there?", null);
        return true;
    }

    [Order("allianceLeave.php")]
    private static bool Leave(ChanceGame game)
    {
        // Three calls in four stop here, so alliances break up less often and the orders that need
        // one keep their chance.
        if (game.Number(4) > 0 || Alliance.Instance.MyAllianceId() == 0) return false;
        Alliance.Instance.reqLeaveAlliance(null);
        return true;
    }

    [Order("allianceJoinRequest.php")]
    private static bool Join(ChanceGame game)
    {
        if (Alliance.Instance.MyAllianceId() != 0) return false;
        // Gathers the bands of those who rule land around, and the other ruler's. Distinct gives
        // each band the same chance, however much land it holds, and ToList finishes the reading
        // within the turn.
        var bands = game.Ask(turn => Land.Around(400, 400, 30).Select(at => Land.At(turn, at.X, at.Y).Ruler).Append(game.Other?.Id ?? 0)
            .Select(ruler => Bands.Of(turn, ruler).Band).Distinct().ToList());
        VeskNet.reqJoinAlliance("", game.One(bands.Where(band => band > 0)), "", null);
        return true;
    }

    [Order("allianceCreate.php")]
    private static bool Found(ChanceGame game)
    {
        if (Alliance.Instance.MyAllianceId() != 0) return false;
        Alliance.Instance.reqCreateAlliance("Band " + Text(game.Number(10_000)), "Friends", ChanceGame.CityId, null);
        return true;
    }

    [Order("alliancePendingAction.php")]
    private static bool LetIn(ChanceGame game)
    {
        // Only a leader can answer, and only for someone not yet in his band. Whether the other
        // has asked to join is not checked, so the realm may have nothing to answer.
        if (game.Other is not { } other || Post(game) != Bands.Leader || Allied(game)) return false;
        Alliance.Instance.reqPendingAction([other.Id], game.Number(5) == 0 ? "reject" : "approve", null);
        return true;
    }

    [Order("allianceRemoveMember.php")]
    private static bool SendAway(ChanceGame game)
    {
        // One call in three goes on. The draw comes first and spares the questions to the realm;
        // Allied being true makes the use of game.Other! sound.
        if (game.Number(3) > 0 || Post(game) != Bands.Leader || !Allied(game)) return false;
        Alliance.Instance.reqAllianceRemoveMember(game.Other!.Id, Bands.Member, 0, null);
        return true;
    }

    [Order("allianceNewChancellor.php")]
    private static bool HandOver(ChanceGame game)
    {
        if (game.Number(3) > 0 || Post(game) != Bands.Leader || !Allied(game)) return false;
        Alliance.Instance.reqAllianceNewChancellor(game.Other!.Id, game.Other.Name, Bands.Member, null);
        return true;
    }

    /// <summary>
    /// Asks the realm and not the client, so the orders of a leader follow the post he really
    /// holds.
    /// </summary>
    private static int Post(ChanceGame game) => game.Ask(turn => Bands.Of(turn, game.Ruler.Id).Post);

    /// <summary>Goods for a friend, or for the ruler's other city.</summary>
    [Order("march.php")]
    private static bool Trade(ChanceGame game)
    {
        // An ally gets the goods if there is one; otherwise they go to the ruler's other city, so
        // this order needs no friend.
        var to = game.Other is { } other && Allied(game)
            ? other.City(game.One(other.Cities))
            : game.Ruler.City(ChanceGame.CityId == ChanceGame.Home ? ChanceGame.Away : ChanceGame.Home);
        return MarchOrders.Send(game, MarchType.TRANSPORT, MarchOrders.Place(to.Entry), march =>
        {
            var goods = game.One(march.resourceList)!;
            // From 0 up to what is owned, at most 9000: the + 1 is there because Number excludes
            // its bound. With 20000 owned up to 9000 go, with nothing owned 0. The limit is
            // applied before the cast, so a large store can't overflow int.
            goods.selectNum = game.Number((int)Math.Min(9000, goods.owned) + 1);
        });
    }

    /// <summary>
    /// The army goes to the place the rally starts from, and the rally's number is added before it
    /// leaves to tell which one it joins.
    /// </summary>
    [Order("march.php")]
    private static bool JoinRally(ChanceGame game) =>
        game.Ask(turn => Rally.Of(turn, Bands.Of(turn, game.Ruler.Id).Band).FirstOrDefault(rally => rally.Status == Rally.Waiting && rally.Starter != game.Ruler.Id)) is { } rally
        && MarchOrders.Send(game, MarchType.JION_RALLY_ATTACK, rally.From, march => march.rallyId = rally.Id);

    [Order("allianceHelp.php")]
    private static bool AskForHelp(ChanceGame game)
    {
        // Help is asked for the study in the present city's queue; without one there is nothing to
        // ask for.
        if (Research.Instance.getItemAtQueue(0, ChanceGame.CityId) is not { } study) return false;
        Alliance.Instance.reqAllianceHelp(study, null);
        return true;
    }

    [Both]
    private static (string, string) Band(RuledGame game) => (Text(Alliance.Instance.MyAllianceId()), Text(game.Ask(turn => Bands.Of(turn, game.Ruler.Id).Band)));
}
