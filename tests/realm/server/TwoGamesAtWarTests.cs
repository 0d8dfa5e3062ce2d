/*
 * Leads two clients and their realm through a war, from the preparation to the prizes, once as
 * enemies and once as allies. PassTo carries both games and the realm from phase to phase, and the
 * phases must be taken in their order, because troops have to be at the outpost before the field
 * is entered. The client's singletons answer for the game that is being asked, so the static
 * helpers here are read through Sees, Do or Until of one or two. What the clients show is compared
 * with each other and with the realm.
 */
using Highmarch.Client;
using AvaMarchStatus = Highmarch.Rules.Constant.AvaMarchStatus;
using AvaMarchType = Highmarch.Rules.Constant.AvaMarchType;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;
using TileType = Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm.Tests;

/// <summary>Two rulers whose alliances meet on the field: all that one does there, the other sees.</summary>
public sealed class TwoGamesAtWarTests : TwoGames
{
    /// <summary>
    /// Read anew at each use, since the times belong to the current war and change when the next
    /// one begins.
    /// </summary>
    private WarTimes Times => realm.Realm.Do(turn => War.Times(turn, 1));

    /// <summary>Nobody plays until then.</summary>
    private void PassTo(long second, AvaEvent.AvaStatus phase)
    {
        // Goes two seconds beyond the wanted moment. With the realm at 900 and the moment at 1000,
        // all clocks move by 102.
        var seconds = second + 2 - realm.Realm.Now;
        // The games' clocks and the realm's move by the same amount; otherwise the clients would
        // reckon arrivals and phases wrongly.
        foreach (var game in Both) game.Stage.Clock.Real += seconds;
        realm.Clock.Pass(seconds);
        // The beat lets the realm do what has fallen due, before the clients ask for the phase.
        realm.Realm.Beat();
        foreach (var game in Both)
        {
            game.Do(() => GameMain.Ava.Event.RequestAvaEvent());
            game.Until($"the phase {phase}", () => GameMain.Ava.Event.CurStatus == phase, 90);
        }
    }

    /// <summary>A whole war for the great wonder: both alliances sign up, both rulers send an army, and a tile is won, and lost to the other.</summary>
    [Fact]
    public void TwoAlliancesFightFromTheSignUpToThePrizes()
    {
        Meet();
        realm.Realm.Do(turn =>
        {
            // Each joins his own alliance again as its leader, as both sign up their alliances
            // below.
            foreach (var ruler in new[] { 1, 2 }) Bands.Join(turn, ruler, Bands.Of(turn, ruler).Band, Bands.Leader);
        });
        // The battle with which such worlds begin has ended, and no prize of it is left.
        var (region, great) = (Times.Region, Enumerable.Range(Times.ActId + 1, 3).First(WarTimes.IsForGreatWonder));
        PassTo(realm.Realm.Do(turn => WarCalendar.Of(turn, region, great)).Prepare, AvaEvent.AvaStatus.Prepare);
        foreach (var game in Both)
        {
            game.Do(() => VeskNet.AvaApply(Alliance.Instance.MyAllianceId(), _ => GameMain.Ava.Event.RequestAvaEvent(), null));
            game.Until("the sign-up", () => GameMain.Ava.Event.CurGWWonderState() == AvaEvent.GWWonderState.OpenAndJoin);
            SendToOutpost(game);
        }
        PassTo(Times.Match, AvaEvent.AvaStatus.Match);
        Assert.Equal((Name(2), Name(1)), (one.Sees(Enemy), two.Sees(Enemy)));
        PassTo(Times.Frozen, AvaEvent.AvaStatus.Frozen);
        foreach (var game in Both) Enter(game);
        PassTo(Times.Combat, AvaEvent.AvaStatus.Combat);

        // The first takes a tile, and the second takes it from him.
        var (tile, (x, y)) = Between();
        foreach (var (game, ruler) in new[] { (one, 1), (two, 2) })
        {
            // A tile may be shielded for a time, as after a change of hands, so the attack waits
            // until the shield has run out.
            if (game.Sees(() => MapMemCache.instance.War.getTileInfoData(x, y).Long("protectTime")) is var shielded && shielded > realm.Realm.Now)
                PassTo(shielded, AvaEvent.AvaStatus.Combat);
            // The first sends 500 and the second 1000, so that the second is the stronger when he
            // attacks.
            MarchTo(game, tile, AvaMarchType.ATTACK, 500 * ruler);
            BothSee(ruler, (x, y));
        }
        one.Until("no army on the tile that is lost", () => MarchAt(tile)?.Status != AvaMarchStatus.DEFENDING);

        PassTo(Times.End, AvaEvent.AvaStatus.EndFrozen);
        AwaitResults();
        // Scores gives the default when the result is not open. Without this check, two missing
        // results would count as equal.
        Assert.NotEqual(default, one.Sees(Scores));
        // What is ours to one is theirs to the other, so the pair is turned round for the
        // comparison.
        Assert.Equal(one.Sees(Scores), two.Sees(() => (Scores().Theirs, Scores().Ours)));
        BothTakeTheirPrizes();

        string? Name(int ruler) => realm.Realm.Do(turn => Bands.Find(turn, Bands.Of(turn, ruler).Band)?.Name);
        static string? Enemy() => GameMain.Ava.Event.MatchResult?.enemyAllianceName;
    }

    /// <summary>Both fight for one alliance: one takes a tile, the other comes to hold it with him, and goes again.</summary>
    [Fact]
    public void AlliesShareAFieldAndItsResult()
    {
        var band = realm.Realm.Do(turn =>
        {
            // Ruler 2 goes by way of band 0 before he enters the band of ruler 1.
            Bands.Join(turn, 2, 0);
            Bands.Join(turn, 2, Bands.Of(turn, 1).Band);
            return Bands.Of(turn, 1).Band;
        });
        two.Until("his new alliance", () => Alliance.Instance.MyAllianceId() == band, 60);
        // This war is not for the great wonder, and the test goes through it without the sign-up.
        var (region, next) = (Times.Region, Enumerable.Range(Times.ActId + 1, 3).First(war => !WarTimes.IsForGreatWonder(war)));
        PassTo(realm.Realm.Do(turn => WarCalendar.Of(turn, region, next)).Prepare, AvaEvent.AvaStatus.Prepare);
        foreach (var game in Both) SendToOutpost(game);
        PassTo(Times.Match, AvaEvent.AvaStatus.Match);
        PassTo(Times.Frozen, AvaEvent.AvaStatus.Frozen);
        foreach (var game in Both) Enter(game);
        PassTo(Times.Combat, AvaEvent.AvaStatus.Combat);

        var (tile, place) = Between();
        MarchTo(one, tile, AvaMarchType.ATTACK, 500);
        BothSee(1, place);
        MarchTo(two, tile, AvaMarchType.REINFORCE, 700);
        two.Do(() => GameMain.Ava.March.RequestMarchRecall(MarchAt(tile)!.MarchId));
        // The army counts as gone when it is on its way back or no longer listed.
        two.Until("the way home", () => MarchAt(tile) is null or { Status: AvaMarchStatus.RETURNING });
        BothSee(1, place);
        // Calling back the ally must leave the first ruler's own army on the tile.
        Assert.Equal(AvaMarchStatus.DEFENDING, one.Sees(() => MarchAt(tile)?.Status));

        PassTo(Times.End, AvaEvent.AvaStatus.EndFrozen);
        AwaitResults();
        Assert.NotEqual(default, one.Sees(Scores));
        // Both were on one side, so here the scores agree as they stand.
        Assert.Equal(one.Sees(Scores), two.Sees(Scores));
        BothTakeTheirPrizes();
    }

    private static void SendToOutpost(RunningGame game)
    {
        // The march is aimed at the ruler's own city. Its 3000 troops are more than the later
        // marches on the field need.
        Compose(game, new(game.Sees(Home), MarchType.AVA_SENDTROOP), march => Lead(march, 3000));
        game.Until("troops at the outpost", () => Out(MarchType.AVA_SENDTROOP) is { marchStatus: MarchStatus.DEFENDING });

        static (int, int) Home() => GameMain.Instance.GetCityInfo(GameMain.Instance.getCurCityId()) is { } city ? (city.Int("a2"), city.Int("a3")) : default;
    }

    private static AvaBaseMarch? MarchAt(int tile) => GameMain.Ava.March.GetMyMarchList().Find(march => march.TileId == tile);

    private void MarchTo(RunningGame game, int tile, int type, int troops)
    {
        Compose(game, new(WarLand.Place(tile), type) { IsAtWar = true }, march => Lead(march, troops));
        game.Until("the march", () => MarchAt(tile)?.Status == AvaMarchStatus.OUTBOUND);
        // Time is moved on to the arrival. The combat phase must still last then, or PassTo waits
        // in vain.
        PassTo(game.Sees(() => MarchAt(tile)!.MarchData.destinationEta), AvaEvent.AvaStatus.Combat);
        game.Until("the tile", () => MarchAt(tile)?.Status == AvaMarchStatus.DEFENDING);
    }

    private void BothSee(int ruler, (int X, int Y) at)
    {
        foreach (var game in Both)
        {
            // The map around the tile is asked for first, because the flag is read from the
            // client's map cache.
            game.Do(() => GameMain.Instance.searchWorldMap2(at.X, at.Y));
            game.Until($"the flag of ruler {ruler}", () => MapMemCache.instance.War.getTileInfoData(at.X, at.Y).Int("tileUserId") == ruler);
        }
    }

    private void AwaitResults()
    {
        foreach (var game in Both) game.Until("the result", () => MenuMgr.Instance.getMenu("AvaResultMenu") != null, 120);
    }

    private static (string Ours, string Theirs) Scores() =>
        MenuMgr.Instance.getMenu("AvaResultMenu") is AvaResultMenu menu ? (menu.yourAllianceScore.txt, menu.enemyAllianceScore.txt) : default;

    /// <summary>Each closes his result, and has then what the realm has given him.</summary>
    private void BothTakeTheirPrizes()
    {
        foreach (var (game, ruler) in new[] { (one, 1), (two, 2) })
        {
            // Must be read before the result is closed, since closing it is what brings the prize.
            var before = game.Sees(Items);
            game.Do(() => MenuMgr.Instance.getMenu("AvaResultMenu")!.OnBackButton());
            // Waits for both sides: the client shows no open reward, and the realm holds none
            // back.
            game.Until("the prize", () => !GameMain.Instance.HasAvAReward && !realm.Realm.Do(turn => WarResults.Waits(turn, ruler)));
            game.Play(35);
            Assert.NotEqual(before, game.Sees(Items));
            Assert.Equal(ItemsOf(realm.Realm.Players.Find(ruler)!.Seed), game.Sees(Items));
        }
        Assert.Empty(one.Faults.Concat(two.Faults));

        static string Items() => ItemsOf(GameMain.Instance.getSeed());
        // Items with a count of zero are dropped and the rest sorted, so that neither used-up
        // entries nor a different order make equal stocks look unequal.
        static string ItemsOf(HashObject seed) => string.Join(' ', seed.Children("items").Where(item => item.Value.Long() > 0)
            .Select(item => $"{item.Key}={item.Value.Long()}").Order(StringComparer.Ordinal));
    }

    /// <summary>A free tile on the way from one outpost to the other.</summary>
    private (int Number, (int X, int Y) Place) Between() => realm.Realm.Do(turn =>
    {
        var field = Field.Of(turn, Bands.Of(turn, 1).Band)!;
        var ((x, y), (toX, toY)) = (WarLand.Place(field.OutpostOf(1)), WarLand.Place(field.OutpostOf(2)));
        // Picks the free plain tile nearest to the middle between the outposts. The coordinates
        // are doubled to avoid halves: with outposts at x 10 and 15, a tile at x 12 is |24 - 10 -
        // 15| = 1 away.
        var tile = Enumerable.Range(1, WarLand.Tiles).Where(tile => field.Kind(tile) == TileType.TILE_TYPE_AVA_PLAIN && field.Holder(tile) == 0)
            .MinBy(tile => Math.Abs(2 * WarLand.Place(tile).X - x - toX) + Math.Abs(2 * WarLand.Place(tile).Y - y - toY));
        return (tile, WarLand.Place(tile));
    });

    /// <summary>The first knight leads so many of the fastest.</summary>
    private static void Lead(MarchDataManager march, int troops)
    {
        march.item_general_data = march.generalList[0];
        // One kind of troop must supply the whole number. If none has enough, MaxBy gives null and
        // the test fails here.
        march.troopList.Where(troop => troop.owned >= troops).MaxBy(troop => troop.speed)!.selectNum = troops;
    }
}
