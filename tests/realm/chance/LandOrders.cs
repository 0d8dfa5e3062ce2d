/*
 * Gives up and searches conquered land, moves the gate, and asks for gold or a feast in the
 * current city. The first three look at the client's state and return false if no tile, no march
 * or no waiting time allows them; the last two make their call unconditionally and return true.
 */
using Highmarch.Client;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Conquered land is searched and given up, the gate opens and closes, taxes rise and fall.</summary>
internal static class LandOrders
{
    [Order("abandonWilderness.php")]
    private static bool GiveUp(ChanceGame game)
    {
        // The pattern asks for a Value because the entry is a key and value pair: an empty choice
        // gives a pair without a value, not null.
        if (game.One(GameMain.Instance.getSeed().Children("wilderness", game.City.Key)) is not { Value: { } tile }) return false;
        Attack.Instance.wildernessAbandon(tile.Int("tileId"), tile.Int("xCoord"), tile.Int("yCoord"), null);
        return true;
    }

    [Order("survey.php")]
    private static bool Search(ChanceGame game)
    {
        // A march qualifies when it stands defending on a tile that the client counts among its
        // wildernesses.
        var there = MarchOrders.Out(MarchStatus.DEFENDING).Where(march => WildernessMgr.Instance.getWilderness(march.toTileId) != null);
        if (game.One(there) is not { } march) return false;
        March.Instance.startSurvey(march, march.marchId, march.marchType, march.cityId, March.surveyError);
        return true;
    }

    [Order("gate_proto.php")]
    private static bool MoveGate(ChanceGame game)
    {
        if (Castle.Instance.GetCurCityTKGateCoolTime() > GameMain.unixtime) return false;
        // The wish is the opposite of the present state. It is kept in a local so that the reply
        // is handled with the same city and wish as were sent, even if the state has changed
        // since.
        var (city, hides) = (ChanceGame.CityId, !CityDefence.IsHiding(ChanceGame.CityId));
        CityDefence.MoveGate(city, hides, reply => CityDefence.GateMoved(city, hides, reply));
        return true;
    }

    [Order("levyGold.php")]
    private static bool Levy(ChanceGame game)
    {
        Castle.Instance.raiseGoldModal();
        return true;
    }

    [Order("coliseumEvent.php")]
    private static bool Feast(ChanceGame game)
    {
        Castle.Instance.increaseHappinessModal();
        return true;
    }
}
