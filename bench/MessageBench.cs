/*
 * Measures how fast the client reads large answers. Each method fills a message with made-up
 * values and serializes it once, then returns an action that only turns the same bytes back into
 * objects, so that building them costs the measured rounds nothing. MarchList reads in two levels,
 * and WarFieldKinds also parses the text that its message carries. The methods share no state and
 * can run in any order.
 */
using Highmarch.Client;

/// <summary>
/// The runner takes each public static method here that returns an Action and calls it without
/// arguments. A helper of that kind must therefore stay private, or it would be run as a hot path
/// too, and one with parameters would make the call throw.
/// </summary>
public static class MessageBench
{
    /// <summary>A full answer to the world map's question for marches: each march is a message of its own.</summary>
    public static Action MarchList()
    {
        var list = new PBMsgMarchList();
        // The list holds each march as bytes already serialized, so one round reads 501 messages:
        // the list itself and then its 500 entries.
        for (var id = 1; id <= 500; id++)
            list.marchList.Add(_Global.SerializePBMsg2Bytes(new PBMsgMarchInfo
            {
                marchId = 700_000 + id, fromPlayerId = 9_000_000 + id, fromX = id, fromY = 800 - id, toX = 400, toY = 401,
                marchType = 4, marchStatus = 1, startTimeStamp = 1_760_000_000, endTimeStamp = 1_760_000_900, oneWayTime = 900,
                isWin = 3, fromAllianceId = 12, toAllianceId = 0, fromPlayerSkinId = 1,
            }));
        var bytes = _Global.SerializePBMsg2Bytes(list);
        return () =>
        {
            foreach (var march in _Global.DeserializePBMsgFromBytes<PBMsgMarchList>(bytes).marchList)
                _Global.DeserializePBMsgFromBytes<PBMsgMarchInfo>(march);
        };
    }

    /// <summary>All heroes of a player who has many.</summary>
    public static Action HeroList()
    {
        var list = new PBMsgHeroHouseList { heroHouseSlots = 5, opennedSlot = 5 };
        // Each hero carries three skills and two fates, so a round makes 750 of these small
        // objects besides the 150 heroes. Neighbours overlap: hero 1 has the ids 1 to 5, hero 2
        // has 2 to 6.
        for (var id = 1; id <= 150; id++)
            list.hero.Add(new()
            {
                userHeroId = 9_000_000_000 + id, status = PBMsgHeroHouseList.PBMsgHeroStatus.IN_NO_CITY, heroId = 100 * id, level = 40, renown = 120_000,
                nextRenown = 130_000, attack = 900, hp = 900, load = 900, might = 54_600, elevate = 2, skins = "",
                skill = { Skill(id), Skill(id + 1), Skill(id + 2) }, fate = { Skill(id + 3), Skill(id + 4) },
            });
        var bytes = _Global.SerializePBMsg2Bytes(list);
        return () => _Global.DeserializePBMsgFromBytes<PBMsgHeroHouseList>(bytes);

        static PBMsgHeroHouseList.PBMsgSkillActived Skill(int id) => new() { id = id, actived = true, lv = 3, effectId = 20001, effect = { "10", "0.5" } };
    }

    /// <summary>All tiles of the war's field, as the map asks for them. Aim: 5 ms.</summary>
    public static Action WarField()
    {
        var map = new PBMsgAVAMap { actId = 12 };
        // Tiles count from 1 along rows of 80, and coordinates start at 1 too, hence the
        // subtraction before dividing. Tile 80 is x 80, y 1, and tile 81 is x 1, y 2. Every ninth
        // tile has an owner, 711 in all.
        for (var tile = 1; tile <= 6400; tile++)
            map.tile.Add(new()
            {
                xcoord = (tile - 1) % 80 + 1, ycoord = (tile - 1) / 80 + 1, tileId = tile, blockId = tile / 25, provinceId = 1,
                tileType = 70 + tile % 20, serverId = 1, allianceId = 12, userId = tile % 9 == 0 ? 9_000_000 + tile : 0,
                userName = tile % 9 == 0 ? "Somebody" : "", allianceName = "", protectTime = 0,
            });
        var bytes = map.ToBytes();
        return () => _Global.DeserializePBMsgFromBytes<PBMsgAVAMap>(bytes);
    }

    /// <summary>The kinds of all its tiles, a tree in a text. Aim: 5 ms.</summary>
    public static Action WarFieldKinds()
    {
        // Gives a text such as {"1":71,"2":72} with one entry for each of the 6400 tiles. The
        // kinds run from 70 to 89 by the same formula as in WarField.
        var bytes = new PBMsgAVAMapCache { tile = "{" + string.Join(',', Enumerable.Range(1, 6400).Select(tile => $"\"{tile}\":{70 + tile % 20}")) + "}" }.ToBytes();
        return () => JSONParse.ParseStatic(_Global.DeserializePBMsgFromBytes<PBMsgAVAMapCache>(bytes).tile);
    }

    /// <summary>Two hundred marches of the war, ten of them rallies of twenty. Aim: 2 ms.</summary>
    public static Action WarMarches()
    {
        var list = new PBMsgAVAMarchList();
        for (var id = 1; id <= 200; id++)
        {
            // Ids 1 to 10 get type 17 and the rally details below, the others type 14 and none.
            // The rallies have 200 members with six unit entries each, which makes 1200, as many
            // as the 200 marches hold themselves.
            var march = new PBMsgAVAMarchList.MarchInfo {
                marchId = id, activityid = 12, marchType = id <= 10 ? 17 : 14, marchStatus = 1,
                fromPlayerId = 9_000_000 + id, fromPlayerName = "Somebody", destinationEta = 1_760_000_900 };
            for (var kind = 1; kind <= 6; kind++) march.unitlist.Add(new() { unitId = kind, count = 5000 });
            if (id <= 10)
            {
                march.rallyAttackInfo = new() { rallyNumber = 20, leaveTime = 1_760_000_000 };
                for (var who = 1; who <= 20; who++)
                {
                    var member = new PBMsgAVAMarchList.RallyPlayerInfo { playerName = "Somebody", role = 2, playerId = who, marchId = 1000 + who };
                    for (var kind = 1; kind <= 6; kind++) member.unitlist.Add(new() { unitId = kind, count = 5000 });
                    march.rallyAttackInfo.rallyPlayerList.Add(member);
                }
            }
            list.marchlist.Add(march);
        }
        var bytes = list.ToBytes();
        return () => _Global.DeserializePBMsgFromBytes<PBMsgAVAMarchList>(bytes);
    }
}
