/*
 * Gives random orders beyond the city through the game client's own managers, such as Road and
 * Mist, and lets the realm carry them out. Each method marked with Order takes the ChanceGame,
 * checks in the client or through game.Ask in the realm whether the order makes sense now, sends
 * it, and reports with a bool. Methods that change the scene end with game.GoHome, so that the
 * next order starts from the city. SeesRoad is the shared way to the campaign map, for the road as
 * well as for the dungeon.
 */
using Highmarch.Client;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Beyond the city's land: the old road, the dungeon below it, the mist, the tournament, and another place for the whole city.</summary>
internal static class FarOrders
{
    private static PveController Road => PveController.Instance;
    private static MistExpeditionManager Mist => MistExpeditionManager.GetInstance();

    /// <summary>
    /// Fights on one open level of chapters 101 and 102, or against a hidden boss who still lives.
    /// The result is true in any case, also when the map didn't come or an army was already on its
    /// way.
    /// </summary>
    [Order("pve.php")]
    private static bool FightOnTheRoad(ChanceGame game)
    {
        if (!SeesRoad(game)) return true;
        var levels = GameMain.GdsManager.GetGds<GDS_PveLevel>()!;
        var open = levels.OfChapter(101).Concat(levels.OfChapter(102)).Select(level => level.ID).Where(Road.IsLevelUnlock)
            .Concat(Road.GetHidenBossInfo().Where(boss => boss.curHP > 0 && !Road.IsHidenBossOver(boss.chapterID)).Select(boss => boss.curLevelID));
        // Only one army is on the road at a time: a levelID of 1 or more means that it is still
        // out, and then no level is drawn at all.
        if (Road.GetPveMarchInfo().levelID < 1 && game.One(open) is > 0 and var level)
        {
            // The target (-1, -1) names no place, so the level has to be set here before the army
            // is sent.
            Road.curSelecteLevelID = level;
            MarchOrders.Send(game, MarchType.PVE, (-1, -1));
        }
        game.Wait(game.Number(30));
        // What came of it is told only to human beings.
        if (Road is { isVerifing: true, VerifyStatus: { } puzzle }) Road.ReqVerify((int)Highmarch.Rules.Constant.PVE_VERIFY_REQ_Type.VERIFY, puzzle.x);
        game.Wait(2);
        game.GoHome();
        return true;
    }

    /// <summary>
    /// On true the campaign map is open, and the caller has to go home himself. On false this has
    /// already been done.
    /// </summary>
    private static bool SeesRoad(ChanceGame game)
    {
        // The level tables are asked for before the wait, which ends only when both the scene and
        // its controller are there.
        GameMain.Instance.CheckPveGds();
        if (game.Comes(() => GameMain.Instance.curSceneLev() == GameMain.CAMPAIGNMAP_SCENE_LEVEL && GameMain.Instance.getCampaignMapController() != null)) return true;
        game.GoHome();
        return false;
    }

    [Order("pveAllianceBoss.php")]
    private static bool FightInTheDungeon(ChanceGame game)
    {
        var dungeon = AllianceBossController.Instance;
        // SeesRoad stands last because it changes the scene: without an alliance or a running
        // dungeon, the ruler stays where he is.
        if (Alliance.Instance.MyAllianceId() == 0 || !dungeon.IsInProgress() || !SeesRoad(game)) return false;
        dungeon.ReqAllianceBossInfo();
        if (game.Comes(() => GameMain.Instance.curSceneLev() == GameMain.ALLIANCE_BOSS_LEVEL))
        {
            // A lost dungeon is only reset this time. An army can go in with a later order.
            if (dungeon.IsFail()) dungeon.ReqAllianceBossReset();
            else if (Road.GetPveMarchInfo().levelID < 1) MarchOrders.Send(game, MarchType.ALLIANCEBOSS, (-1, -1));
            game.Wait(game.Number(30));
            dungeon.SendSocketUnRegister();
        }
        game.GoHome();
        return true;
    }

    /// <summary>A tile of the tournament that can be taken, or held with others.</summary>
    [Order("march.php")]
    private static bool FightInTheTournament(ChanceGame game) => Alliance.Instance.MyAllianceId() > 0
        && game.Near(TournamentHost.IsKey) is { } target
        && game.Ask(turn => Errands.IsFriend(turn, game.Ruler.Id, target.Ruler)) is var isFriend
        && MarchOrders.Send(game, isFriend ? MarchType.REINFORCE : MarchType.ATTACK, (target.X, target.Y));

    /// <summary>
    /// The realm, not the client, tells which tiles he holds. Without a number above 0 nothing is
    /// sent.
    /// </summary>
    [Order("worldmap.php")]
    private static bool GiveUpTile(ChanceGame game)
    {
        if (game.One(game.Ask(turn => Tournament.Of(turn).Of(game.Ruler.Id).Select(hold => hold.Arena.Number).ToList())) is not (> 0 and var tile)) return false;
        TournamentManager.getInstance().requestTileGiveUp(tile);
        return true;
    }

    [Order("worldmap.php")]
    private static bool EndTournament(ChanceGame game)
    {
        if (!game.Ask(turn => Tournament.Of(turn) is { Pays: true } over && over.Find(game.Ruler.Id) != null)) return false;
        // One order sends just one of the three requests, so it takes several orders to get all of
        // them, and the same one may be drawn again.
        game.One<Action>([TournamentManager.getInstance().requestTroopRestoreAcquirement, TournamentManager.getInstance().requestTournamentBonusAcquirementForAlliance,
            TournamentManager.getInstance().requestTournamentBonusAcquirementForPlayer])!();
        return true;
    }

    [Order("relocate.php")]
    private static bool MoveCity(ChanceGame game)
    {
        // A city with an army outbound, returning or defending stays where it is.
        if (MarchOrders.Out(MarchStatus.OUTBOUND, MarchStatus.RETURNING, MarchStatus.DEFENDING).Any(march => march.cityId == ChanceGame.CityId)) return false;
        var item = game.One([Constant.ItemId.WanderingStar, Constant.ItemId.GuidingStar, Constant.ItemId.FadingStar]);
        if (MyItems.Instance.GetItemCount(item) == 0) return false;
        // The first star names only a province. The others need exact coordinates, which the realm
        // looks up; if it finds none, no request goes out, but the way home is taken all the same.
        if (item == Constant.ItemId.WanderingStar) MyItems.Instance.useTeleportProvinceDo(item, 1 + game.Number(5));
        else if (game.Ask(turn => Land.Free(turn, 390 + game.Number(40), 390 + game.Number(40), 60)) is var (x, y)) MyItems.Instance.useTeleportDo(item, x, y);
        game.Wait(2);
        game.GoHome();      // the map has shown the new place
        return true;
    }

    [Order("pveTowerMarch.php")]
    private static bool WalkIntoTheMist(ChanceGame game)
    {
        // Takes up to six steps, each chosen by the realm from the state that the last one left.
        // If there is no step at all, the order counts as not given; if the end comes later, it
        // counts.
        for (var step = 0; step < 6; step++)
        {
            var (endpoint, form) = game.Ask(turn => MistSteps.Next(new(turn, turn.Player(game.Ruler.Id)!), ChanceGame.CityId, game.Number));
            if (endpoint == MistSteps.End) return step > 0;
            // Sent directly with all values as text, and without callbacks. The pauses give the
            // answer time to arrive before the client moves on, and again before the realm is
            // asked for the next step.
            VeskNet.shortRequestByHashtable(endpoint, new(form.ToDictionary(field => field.Name, field => (object)$"{field.Value}")), null, null);
            game.Wait(1);
            Mist.MoveOn(null);
            game.Wait(1);
        }
        return true;
    }

    [Order("settlement.php")]
    private static bool ComeOutOfTheMist(ChanceGame game)
    {
        if (game.Ask(turn => new Expedition(turn, turn.Player(game.Ruler.Id)!).Run) == null) return false;
        // Settling waits in the callback of MoveOn, so it starts only once the client has moved
        // on.
        Mist.MoveOn(null, () => Mist.Settle(MistExpeditionMenuManager.ShowSettlement));
        game.Wait(2);
        game.GoHome();
        return true;
    }
}
