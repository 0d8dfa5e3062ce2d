/*
 * Adds a waiting phase before the course of AvaFight: while RALLYING it watches for the time of
 * leaving, and after that the base class takes over.
 */
using static Highmarch.Rules.Constant.AvaMarchStatus;

namespace Highmarch.Client;

/// <summary>An attack that waits for others first.</summary>
public sealed class AvaRallyAttack(PBMsgAVAMarchList.MarchInfo march) : AvaFight(march, MAX_COMBATANIMATIONTIME)
{
    public const float MAX_COMBATANIMATIONTIME = 3;

    /// <summary>
    /// The sum over all members' units; 0 when the march carries no rally info.
    /// </summary>
    public long TroopCount => MarchData.rallyAttackInfo?.rallyPlayerList.Sum(CalcPlayerTroopCount) ?? 0;

    public static long CalcPlayerTroopCount(PBMsgAVAMarchList.RallyPlayerInfo? player) => player == null ? 0 : Sum(player.unitlist);

    /// <summary>The player has called it, or his troops are with it.</summary>
    public bool HasJoin
    {
        // AvaMarch.IsMine relies on this, so it decides whether the rally counts among the
        // player's armies. A member whose arrivalTime still lies ahead has not joined yet.
        get
        {
            var player = GameMain.Ava.Seed.UserId;
            return MarchData.fromPlayerId == player
                || (MarchData.rallyAttackInfo?.rallyPlayerList.Exists(member => member.playerId == player && member.arrivalTime <= GameMain.unixtime) ?? false);
        }
    }

    public override void Update()
    {
        // AvaFight has no case for RALLYING. When leaveTime is reached the server is asked, and
        // its answer replaces MarchData and with it the status.
        if (Status != RALLYING) base.Update();
        else if (LeftTime == 0) RequestUpdateMarch();
    }

    public override string GetTypeString() => Datas.getArString("AVA.RallyAttack");

    public override string GetStatusString(bool withCoords) => Status switch
    {
        OUTBOUND => Told(withCoords, "AVA.RallyAttack", "AvaMarch.RallyAttack"),
        DEFENDING => Defending(withCoords),
        RETURNING => Returning(withCoords),
        RALLYING => Datas.getArString("AVA.rallying"),
        WAITING_FOR_REPORT => Waiting(withCoords),
        _ => "",
    };
}
