using Highmarch.Client;

public static class MessageBench
{
    /// <summary>A full answer to the world map's question for marches: each march is a message of its own.</summary>
    public static Action MarchList()
    {
        var list = new PBMsgMarchList();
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
}
