/*
 * Decodes a battle packet and routes its inner message by type number: some messages go on still
 * encoded, while marches, map changes and resource tiles are decoded here first. Whatever the
 * type, even an unknown one, the packet's owned part is then given to Owned, unless a branch
 * throws. Map changes are merged with the cached tile and ruler records before these are replaced,
 * so the order of reading and storing matters there.
 */
namespace Highmarch.Client;

/// <summary>News of wars, marches and the map. Each kind goes to the feature that it is about.</summary>
public sealed class BattleInfoHandler : IPacketHandler
{
    public const int BATTLE_TYPE_WORLD_MAP = 0, BATTLE_TYPE_PVE = 1, BATTLE_TYPE_AVA = 2, BATTLE_TYPE_RALLY = 3, BATTLE_TYPE_BOSS = 4,
        BATTLE_TYPE_MARCH = 5, BATTLE_TYPE_MAP = 6, MSG_TYPE_RESOURCE_TILE = 7;

    /// <summary>
    /// Gathering is compared with marchStatus, NewsSoon is passed to the delayed seed update; that
    /// both are 1 means nothing.
    /// </summary>
    private const int Gathering = 1, NewsSoon = 1;

    public int Opcode => Rules.Opcode.Battle;

    public void Handle(byte[] bytes)
    {
        var news = NewSocketNet.GetPacket<battleInfo>(bytes);
        switch (news.type)
        {
            case BATTLE_TYPE_WORLD_MAP: TournamentManager.getInstance().receiveTournamentSocketPacket(news.msg); break;
            case BATTLE_TYPE_PVE: AllianceBossController.Instance.OkMsgAllianceBossSocket(news.msg); break;
            case BATTLE_TYPE_AVA: GameMain.Ava.ReceiveSocketMsg(news.msg); break;
            case BATTLE_TYPE_RALLY: RallyController.instance.OnRallySocketMsgReceive(news.msg); break;
            case BATTLE_TYPE_BOSS: WorldBossController.instance?.OnBossSocketMsgReceive(news.msg); break;
            case BATTLE_TYPE_MARCH: MrachHandle(news.msg); break;
            case BATTLE_TYPE_MAP: updateMap(news.msg); break;
            case MSG_TYPE_RESOURCE_TILE: ResourceTileHandle(news.msg); break;
            default: _GlobalLog.Log("Packet battleInfo use an invalid type!"); break;
        }
        Owned.Instance.Take(news.owned);
    }

    /// <summary>One march has set out, turned or arrived. Of the player's own only the rallies are news.</summary>
    private static void MrachHandle(byte[]? msg)
    {
        if (Missing(msg, "march")) return;
        var march = _Global.DeserializePBMsgFromBytes<PBMsgMarchInfo>(msg!);
        // Id 0 names no single march, so the seed is asked for again and the other fields go
        // unread.
        if (march.marchId == 0)
        {
            GameMain.Instance.dealyCallUpdateSeed(NewsSoon);      // an enemy comes, or comes sooner: the news tell who
            return;
        }
        var rally = march.IsRally;
        // The last else belongs to this test: another player's march with status 1 is passed on if
        // it is no rally and dropped if it is one.
        if (MarchListHandler.IsMyMarch(march.fromPlayerId))
        {
            if (rally) RallyController.instance.changeRallyMarchItem(march);
        }
        else if (!rally || march.marchStatus != Gathering) RallyBossMarchController.instance.OnMarchReceive(march);
    }

    /// <summary>A tile has changed: seen at once when it is on the screen.</summary>
    private static void updateMap(byte[]? msg)
    {
        if (Missing(msg, "march")) return;
        var change = _Global.DeserializePBMsgFromBytes<PBMsgMapChange>(msg!);
        var tiles = MapMemCache.instance.World;
        if (GameMain.Instance.getMapController() is not { } map || !map.IsInView(change.xCoord, change.yCoord)) return;
        // Without a cached tile there is nothing to fill the gaps from, so the change is dropped,
        // rulers included.
        if (tiles.getTileInfoData(change.xCoord, change.yCoord) is not { } before) return;
        if (GameMain.GetTileInfoFromSocket(change) is { } tile)
        {
            Keep(tile, before, "tileKind");
            // The look belongs to the city: with id 12 before and 12 now it is kept, with 12
            // before and 15 now it would dress the wrong city.
            if (_Global.INT32(before["tileCityId"]) == _Global.INT32(tile["tileCityId"])) Keep(tile, before, "skinRes", "gateStatus");
            tiles.setTileInfoData(change.xCoord, change.yCoord, tile);
        }
        var rulers = GameMain.GetTileUserInfoFromSocket(change);
        // Has to run before updateAdditionInfo gets the rulers, while the cache still holds the
        // earlier "af".
        foreach (var (name, ruler) in rulers ?? []) Keep(ruler, tiles.getUserInfoData(name), "af");
        if (change.status == 1)
            tiles.updateAdditionInfo(GameMain.GetTileAllianceNamesInfoFromSocket(change), GameMain.GetTileAllianceMightInfoFromSocket(change),
                GameMain.GetTileAllianceLeagueInfoFromSocket(change), rulers, null, null);
        map.setTexturePublic(change.xCoord, change.yCoord);
    }

    /// <summary>What such news don't tell of: what lies there, how a city is dressed, a ruler's frame.</summary>
    private static void Keep(HashObject record, HashObject? before, params ReadOnlySpan<string> fields)
    {
        // A known earlier value overwrites the record's own; a missing one leaves it alone.
        foreach (var field in fields)
            if (before?[field] is { } known) record[field] = known;
    }

    private static void ResourceTileHandle(byte[]? msg)
    {
        if (Missing(msg, "ResourceTileHandle")) return;
        // Only null stops the method; an empty message is logged and still decoded, since zero
        // bytes are a valid protobuf message.
        if (msg!.Length == 0) _GlobalLog.LogError("BattleInfoHandler.ResourceTileHandle  result.Length == 0 !!!!");
        GameMain.Instance.getMapController()?.GetOneResourceTileInfo(_Global.DeserializePBMsgFromBytes<PBMsgResourceTileInfo>(msg));
    }

    private static bool Missing(byte[]? msg, string what)
    {
        if (msg == null) _GlobalLog.LogWarning($"{what} recive a empty packet!");
        return msg == null;
    }
}
