/*
 * Registers what a player can do in a war besides reading the map: sharing tiles, giving them up,
 * hurrying armies and heroes, using boosts, moving the outpost and signing up. Handlers that touch
 * the field first get the player's place from WarRealm.Need, or from WarRealm.InBattle where a
 * battle must be running, and both refuse when there is none. The side's shared list lives in
 * Field and is replaced whole through Field.Share, so its order is the order clients see. Refusals
 * are thrown as exceptions, and handlers with nothing to tell return null.
 */
using System.Globalization;
using static Highmarch.Rules.Constant;
using static Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm;

/// <summary>Shared tiles, who defends the outpost, horns, and the things that are used in a battle.</summary>
internal sealed class WarMoreRealm : IArea
{
    /// <summary>
    /// MostOnAPage also limits the page number in Page, so that (page - 1) * size stays within an
    /// int: 42,949,672 * 50 = 2,147,483,600. Search is squared in Free, which gives 400 tries.
    /// </summary>
    private const int MostOnAPage = 50, Search = 20;

    public void Open(Endpoints at)
    {
        at.AddWar<PBMessage>(7, 1, (call, request) =>
        {
            var (war, tile) = (WarRealm.Need(call), WarRealm.Tile(request.share?.tileId));
            // Only entries he put on the list himself count against the limit, not those of others
            // on his side.
            if (war.Field.Shared(war.Side).Count(entry => entry.By == call.Player.Id) >= Measure.MostTiles)
                throw new Refusal(Constant.ErrorCode.SharedEnough, "He shares enough tiles.");
            // A new tile goes to the front. One that the side shares already keeps its place and
            // its first sharer.
            if (!war.Field.IsShared(tile, war.Side)) war.Field.Share(war.Side, war.Field.Shared(war.Side).Prepend((tile, call.Player.Id)));
            return null;
        });
        at.AddWar(7, 2, (call, request) => Page(call, request, own: true));
        at.AddWar(7, 3, (call, request) => Page(call, request, own: false));
        // Both message numbers do the same. A request without tiles deletes nothing and gets an
        // empty reply.
        foreach (var delete in (int[])[4, 6]) at.AddWar(7, delete, (call, request) => Delete(call, request.shareDelete?.tileId ?? []));
        foreach (var order in (int[])[5, 7]) at.AddWar<PBMessage>(7, order, (call, request) =>
        {
            var (war, chosen) = (WarRealm.Need(call), request.shareSetTop?.tileId.ToHashSet() ?? []);
            CheckLeader(call);
            // False sorts before true and OrderBy is stable, so chosen tiles move up and both
            // groups keep their order: 5, 8, 9 with 9 chosen becomes 9, 5, 8. Chosen tiles that
            // aren't shared have no effect.
            war.Field.Share(war.Side, war.Field.Shared(war.Side).OrderBy(entry => !chosen.Contains(entry.Tile)));
            return null;
        });
        // Giving up a tile that he doesn't hold, or an outpost, changes nothing and is no error.
        at.AddWar<PBMessage>(7, 8, (call, request) =>
        {
            var (war, tile) = (WarRealm.Need(call), WarRealm.Tile(request.giveUp?.tileId));
            // Who has called his army back has given the tile up already.
            if (war.Field.Holder(tile) == call.Player.Id && war.Field.Kind(tile) != TILE_TYPE_AVA_PLAYER) war.Field.Abandon(tile);
            return null;
        });
        at.AddWar(9, 1, Hurry);
        at.AddMessage<PBMsgReqAVAItemUse, PBMsgReqAVAItemUse>("avaBuffItemUse.php", UseBoost);
        at.AddMessage<PBMsgReqAVARelocate, PBMsgAVARelocate>("avaRelocate.php", Relocate);
        at.Add("avaApply.php", call =>
        {
            var (band, times) = (War.BandOf(call.Turn, call.Player), War.Times(call.Turn, call.Player.Id));
            CheckLeader(call);
            // Sign-up is closed from the pairing until the reward. With ActId 12 he signs up for
            // war 12 before Match, and for war 13 from Reward on, which is why the next line needs
            // to compare with Match only.
            if (call.Now >= times.Match && call.Now < times.Reward) throw new Refusal(Constant.ErrorCode.NoSignUpNow, "Your alliance can't sign up now.");
            War.Apply(call.Turn, band, call.Now < times.Match ? times.ActId : times.ActId + 1);
            return null;
        });
    }

    /// <summary>
    /// Lets through whoever War.IsOfficer accepts, not the leader alone. It must run before the
    /// change it guards.
    /// </summary>
    private static void CheckLeader(Call call)
    {
        var own = Membership.Of(call);
        if (!War.IsOfficer(own.Turn, call.Player.Id)) throw new Refusal(Constant.ErrorCode.NoOffice, "Only the chancellor and his deputies do that.");
    }

    private static PBMsgAVAShare Page(Call call, PBMsgReqAVA request, bool own)
    {
        var (war, page) = (WarRealm.Need(call), request.shareList ?? new());
        var size = (int)Given.Count(page.pageSize, MostOnAPage, "The page");
        // His own page holds what he shared and also what he holds himself, even if somebody else
        // shared it.
        var all = war.Field.Shared(war.Side).Where(entry => !own || entry.By == call.Player.Id || war.Field.Holder(entry.Tile) == call.Player.Id).ToList();
        // The total is taken before the page is cut, while myTileCount covers the whole side.
        var reply = new PBMsgAVAShare { isLeader = War.IsOfficer(call.Turn, call.Player.Id), total = all.Count, myTileCount = war.Field.Held(war.Side).Count() };
        // Page 3 with a size of 20 skips 40 entries. A page past the end comes back without items.
        foreach (var (tile, _) in all.Skip((int)(Given.Count(page.page, int.MaxValue / MostOnAPage, "The page") - 1) * size).Take(size))
        {
            var ((x, y), holder) = (WarLand.Place(tile), war.Field.Holder(tile));
            var ruler = holder > 0 ? Rulers.Find(call.Turn, holder) : null;
            // The status is tested in order: 3 for a tile nobody holds, 4 for the caller's, 5 for
            // others of his side, 1 for the rest. His own tile would also pass the test for 5, so
            // 4 has to come first. The order number is read before the item is added and starts at
            // 0 on each page.
            reply.items.Add(new()
            {
                xcoord = x, ycoord = y, tileId = tile, tileType = war.Field.Kind(tile), serverId = call.Realm.Number, order = reply.items.Count,
                userId = holder, userName = ruler?.Name ?? "", might = war.Field.MightOn(tile),
                allianceId = holder > 0 ? war.Field.SideOf(holder) : 0, allianceName = holder > 0 ? war.Field.NameOf(war.Field.SideOf(holder)) : "",
                status = holder == 0 ? 3 : holder == call.Player.Id ? 4 : war.Field.SideOf(holder) == war.Side ? 5 : 1,
            });
        }
        return reply;
    }

    /// <summary>Takes tiles off the shared list. Only officers can do that with tiles of others.</summary>
    private static PBMsgAvaDeletedSharedTile Delete(Call call, List<int> tiles)
    {
        var (war, leads, reply) = (WarRealm.Need(call), War.IsOfficer(call.Turn, call.Player.Id), new PBMsgAvaDeletedSharedTile());
        var all = war.Field.Shared(war.Side);
        // Tiles he may not delete are left out without a refusal, so the client learns from the
        // reply which ones are gone.
        reply.deletedTileIds.AddRange(all
            .Where(entry => tiles.Contains(entry.Tile) && (entry.By == call.Player.Id || leads && !Elders.Include(call.Turn, entry.By, call.Player.Id)))
            .Select(entry => entry.Tile));
        // This reads the reply's list, so it must be filled before.
        war.Field.Share(war.Side, all.Where(entry => !reply.deletedTileIds.Contains(entry.Tile)));
        return reply;
    }

    private static PBMsgAvaSpeedUp Hurry(Call call, PBMsgReqAVA request)
    {
        var (war, wanted) = (WarRealm.InBattle(call), request.speedUpData ?? throw new Refusal(Refusal.BadRequest, "What shall be hurried?"));
        // A horn is known by its own id or by that id plus WarItems.Twins; either way the same
        // table gives the seconds.
        if (!WarItems.Horns.TryGetValue(wanted.itemId, out var seconds) && !WarItems.Horns.TryGetValue(wanted.itemId - WarItems.Twins, out seconds))
            throw new Refusal(Refusal.BadRequest, "This is no horn.");
        var reply = new PBMsgAvaSpeedUp { type = wanted.type, itemId = wanted.itemId, itemCount = 1 };
        if (wanted.type == AvaSpeedUpType.AvaMarchSpeedUp)
        {
            // Whoever is in a rally can hurry it.
            var march = war.Field.Armies.FirstOrDefault(march => march.Id == wanted.id && march.Has(call.Player.Id));
            // A march that isn't found fails the pattern too, so an unknown id, somebody else's
            // march and one that has arrived get the same refusal.
            if (march is not { Status: AvaMarchStatus.OUTBOUND or AvaMarchStatus.RETURNING } || march.Due <= call.Now) throw new Refusal(Refusal.Over, "It is there already.");
            // Gets the arrival time before it is changed, to hold it against the one the client
            // sent; it has to stay ahead of Field.Hurry.
            Hourglass.CheckSeen(march.Due, wanted.until, call.Now, seconds);
            war.Field.Hurry(march, seconds);
            reply.marchInfo = new() { marchId = march.Id, endTime = (int)march.Due };
        }
        else
        {
            if (!Deployed.Heroes(call.Player).Contains(wanted.id) || war.Field.Wakes(wanted.id) is not (> 0 and var wakes)) throw new Refusal(Refusal.Over, "He is awake.");
            // Never earlier than now: a horn of 600 seconds wakes a hero with 250 left at once,
            // and leaves 300 to one with 900.
            wakes = Math.Max(call.Now, wakes - seconds);
            war.Field.Wake(wanted.id, wakes);
            var hero = Heroes.Find(call.Realm.Tables, call.Player, wanted.id);
            reply.heroInfo = new() { userHeroId = wanted.id, heroId = hero?.Type ?? 0, sleepEndTime = (int)wakes };
        }
        call.Player.SpendItem(wanted.itemId);
        return reply;
    }

    private static PBMsgReqAVAItemUse UseBoost(Call call, PBMsgReqAVAItemUse wanted)
    {
        var war = WarRealm.InBattle(call);
        var row = call.Realm.Tables.Get<GDS_AllianceShopItem>().GetItemById(wanted.itemId.ToString(CultureInfo.InvariantCulture)) as DataTable.AllianceShopItem;
        // The item must be in the alliance shop's table, carry a buff, and that buff must be one
        // for the war scene.
        if (row is not { BUFF_ID: > 0 } || call.Realm.Tables.Get<GDS_Buff>().GetItemById(row.BUFF_ID) is not { SCENE: (int)BuffScene.Ava })
            throw new Refusal(Refusal.BadRequest, "This helps nobody here.");
        // Refused before the item is spent, since more time would bring nothing in this battle.
        if (WarBoosts.End(call.Player, row.BUFF_ID) >= war.Field.Times.End) throw new Refusal(Refusal.NotNow, "It lasts to the end of the battle already.");
        call.Player.SpendItem(wanted.itemId);
        WarBoosts.Prolong(call.Turn, call.Player, row.BUFF_ID, row.DURATION);
        return wanted;
    }

    private static PBMsgAVARelocate Relocate(Call call, PBMsgReqAVARelocate wanted)
    {
        var war = WarRealm.InBattle(call);
        // The old place is read before the move because the reply tells both.
        var (field, old) = (war.Field, war.Field.OutpostOf(call.Player.Id));
        if (!WarItems.WithTwins(WarItems.Road, WarItems.Path).Contains(wanted.itemId)) throw new Refusal(Refusal.BadRequest, "This moves no outpost.");
        if (field.MarchesOf(call.Player.Id).Any()) throw new Refusal(Constant.ErrorCode.OutpostArmiesAreOut, "Your armies must be at home for that.");
        // Path and its twin draw a tile and ignore the coordinates sent; Road and its twin go
        // where the player points.
        var isDrawn = wanted.itemId is WarItems.Path or WarItems.Path + WarItems.Twins;
        if (!isDrawn && !WarLand.Has(wanted.xCoord, wanted.yCoord)) throw new Refusal(Refusal.BadRequest, "There is no such tile.");
        var to = isDrawn ? Free(call, field) : WarLand.Number(wanted.xCoord, wanted.yCoord);
        // Checked for both ways, though a drawn tile has passed the same test in Free.
        if (field.Kind(to) != TILE_TYPE_AVA_PLAIN || field.Holder(to) != 0) throw new Refusal(Constant.ErrorCode.WrongTarget, "An outpost needs a free plain.");
        call.Player.SpendItem(wanted.itemId);
        field.Move(call.Player.Id, to);
        var ((x, y), (oldX, oldY)) = (WarLand.Place(to), WarLand.Place(old));
        return new() { itemId = wanted.itemId, xCoord = x, yCoord = y, oldxCoord = oldX, oldyCoord = oldY };
    }

    /// <summary>
    /// Tries up to 400 drawn tiles and takes the first free plain. The attempt stays below 1000, so
    /// the seeds of one second never overlap with those of the next.
    /// </summary>
    private static int Free(Call call, Field field) => Enumerable.Range(0, Search * Search)
        .Select(attempt => 1 + Chance.Below(WarLand.Tiles, call.Now * 1000 + attempt, 156))
        .First(tile => field.Kind(tile) == TILE_TYPE_AVA_PLAIN && field.Holder(tile) == 0);
}
