using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// Marches in the war of the alliances: from the player's outpost, with those who were sent there.
public sealed partial class MarchDataManager
{
    private void PrepareAvaData()
    {
        var (war, seed) = (GameMain.Ava.Units, GameMain.Ava.Seed);
        max_troop = GameMain.Ava.March.GetMaxTroops(null);
        (select_troops, select_resources) = (0, 0);
        (fx, fy) = (seed.MyOutPostTileX, seed.MyOutPostTileY);
        foreach (var troop in war.TroopList) troop.selectNum = 0;
        ReadAvaTroops();
        generalList = war.GetMarchGeneralList();
        resourceList = [];
    }

    /// <summary>Takes over the troops that are at the outpost now. Who was chosen and has fallen there does not march.</summary>
    public void ReadAvaTroops()
    {
        var war = GameMain.Ava.Units;
        // The kind decides between equals: whoever is choosing finds each row where it was.
        war.TroopList.Sort(static (one, other) =>
            BarracksBase.TroopInfo.CompareByLevelAndType(other, one) is not 0 and var order ? order : one.typeId.CompareTo(other.typeId));
        troopList = everybody = [.. war.TroopList];
        foreach (var troop in troopList) troop.selectNum = Math.Min(troop.selectNum, troop.owned);
        heroList = war.GetMarchHeroList();
    }

    /// <summary>The first thing that is missing; "" when the march can go.</summary>
    public string check2NextForAva() =>
        march_type < 0 ? Datas.getArString("Error.March_NeedType")
        : tx == 0 || ty == 0 ? Datas.getArString("Error.March_NeedXY")
        : item_general_data == null ? Datas.getArString("Error.March_NeedGeneral")
        : select_troops < 1 ? Datas.getArString("Error.March_NeedTroops")
        : GetTroopLimitTotalCountWithoutVisibleMarchCount() < select_troops ? Datas.getArString("ModalAttack.OverMarch") : "";

    /// <summary>Asks about an army that would still be on its way when the battle ends. A horn can hurry it.</summary>
    private string? WhatIsLate =>
        march_time + (march_type == AvaMarchType.RALLYATTACK ? cachedData?.RallyTime ?? 0 : 0) > GameMain.Ava.Event.GetCombatLeftTime() ? "AVA.ComesTooLate" : null;

    private void startAvaMarch()
    {
        var seed = GameMain.Ava.Seed;
        var march = new PBMsgReqAVA.ReqMarchInfo
        {
            marchType = march_type, fromXCoord = seed.MyOutPostTileX, fromYCoord = seed.MyOutPostTileY, fromTileId = seed.MyOutPostTileId, toXCoord = tx, toYCoord = ty,
        };
        if (Seen is { } ruler) march.holder = ruler;
        if (item_general_data is { } knight) march.knightid = knight.knightId;
        march.herolist.AddRange(marchHeroId.Select(hero => (int)hero));
        march.unitlist.AddRange(Chosen(troopList).Select(troop => new PBMsgReqAVA.unit { unitId = troop.Kind, count = (int)troop.Count }));
        if (march_type == AvaMarchType.RALLYATTACK) march.rallyTime = cachedData?.RallyTime ?? 0;
        if (march_type == AvaMarchType.RALLYREINFORCE) march.joinRallyAttackMarchId = cachedData?.RallyAttackId ?? 0;
        GameMain.Ava.March.RequestMarch(march);
        MenuMgr.Instance.sendNotification(Constant.Notice.SEND_MARCH, null);
    }
}
