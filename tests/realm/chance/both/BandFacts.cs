/*
 * Compares the alliance's number and its stance in the client with those in the realm, whose
 * stance is looked up as the client's own wording.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>To which alliance he belongs, and how it stands to the other one's.</summary>
internal static class BandFacts
{
    [Both]
    private static (string, string) Alliance(Wanderer game)
    {
        var (own, other) = game.Ask(turn => (Bands.Of(turn, game.Ruler.Id).Band, game.Other is { } met ? Bands.Of(turn, met.Id).Band : 0));
        return ($"{GameMain.Instance.getSeed().Int("allianceDiplomacies", "allianceId")} {AllianceVO.getAllianceDiplomacy(0, other)}", $"{own} {Datas.getArString("Alliance." + game.Ask(turn => Stance(turn, own, other)))}");
    }

    /// <summary>
    /// The order decides: without two alliances there is no stance, a settled one goes before an
    /// offer, and an offer counts in either direction.
    /// </summary>
    private static string Stance(Turn turn, int own, int other) =>
        own == 0 || other == 0 ? "relationNeutral"
        : own == other || Bands.Stance(turn, own, other) == Bands.Friendly ? "relationFriendly"
        : Bands.Stance(turn, own, other) == Bands.Hostile ? "relationHostile"
        : Friendships.OfferedBy(turn, own).Concat(Friendships.OfferedTo(turn, own)).Contains(other) ? "statusPending" : "relationNeutral";
}
