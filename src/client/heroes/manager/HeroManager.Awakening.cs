/*
 * Sends the requests for boosting an awakened hero and for awakening one, and writes the answers
 * into the HeroInfo. These answers are HashObject trees, not protobuf messages, and both handlers
 * go through Read, which passes on the "data" node and logs what is thrown on the way. The number
 * of items used is remembered at the request and taken from the bag when the answer comes.
 */
namespace Highmarch.Client;

// Heroes are awakened, and rise further with gifts of their own.
public sealed partial class HeroManager
{
    public void RequestAwakeBoost(long heroId, int itemType, int times)
    {
        // The answer is settled with this number, so it has to be stored before the request goes
        // out. Ordinary boosts use the same field.
        SetLastCountOfUsedBoostItems(times);
        VeskNet.reqHeroAwakeBoost(heroId, itemType, times, OnAwakeBoostHeroOK, OnError);
    }

    /// <summary>The menus hear the given name when it is done, and then the callback runs.</summary>
    public void RequestHeroAwake(long heroId, string fromMenu, Action? callback) => VeskNet.reqHeroAwake(heroId, reply =>
    {
        // Read catches what goes wrong inside, so the callback also runs after an answer that
        // could not be read.
        OnHeroAwakeOK(reply, fromMenu);
        callback?.Invoke();
    }, null);

    public void OnAwakeBoostHeroOK(HashObject reply) => Read(reply, "hero awake boost ERROR! net data is error.\n", data =>
    {
        SubtractItem(Int(data, "itemId"), m_lastCountOfUsedBoostItems);
        // Set to 0 once taken, so that a second answer without a new request would subtract none.
        m_lastCountOfUsedBoostItems = 0;
        if (GetHeroInfo(_Global.INT64(data["userHeroId"])) is not { } hero) return;
        hero.Become(new(Int(data, "level"), Int(data, "attack"), Int(data, "hp"), Int(data, "load")));      // his fates are not told
        (hero.CurrentTotalAwakeRenown, hero.Might) = (Int(data, "awakeRenown"), Int(data, "might"));
        if (data["skill"] is not { } skills) return;
        foreach (var (id, told) in skills)
            if (told.HasChildren) TakeEffect(hero, _Global.INT32(id), told);
        Tell(Constant.Hero.HeroBoosted);
    });

    public void OnHeroAwakeOK(HashObject reply, string fromMenu) => Read(reply, "hero awake ERROR! net data is error.", data =>
    {
        if (GetHeroInfo(_Global.INT64(data["userHeroId"])) is not { } hero) return;
        hero.TakeBasics(data["heroBasicInfo"] ?? []);
        (hero.DestinyFlameBuffTroopLimitBoostCount, hero.FlameSpeed, hero.FlameLoad) = (0, 0, 0);
        Celebrate(fromMenu);
    });

    /// <summary>
    /// Skill id and effect id must both match. The old values are cleared first, so the new ones
    /// replace them in the order told, and a missing "effect" node leaves the list empty.
    /// </summary>
    private static void TakeEffect(HeroInfo hero, int skillId, HashObject told)
    {
        var effect = _Global.INT64(told["effectId"]);
        foreach (var skill in hero.Skill)
        {
            if (skill.SkillId != skillId || skill.EffectId != effect) continue;
            skill.EffectParam.Clear();
            foreach (var (_, value) in told["effect"] ?? []) skill.EffectParam.Add(_Global.FLOAT(value));
        }
    }

    /// <summary>Wrong news are logged, and what has been taken until then stays.</summary>
    private static void Read(HashObject reply, string complaint, Action<HashObject> take)
    {
        try
        {
            // An answer without "data" changes nothing and is not logged.
            if (reply["data"] is { } data) take(data);
        }
        catch (Exception e)
        {
            _GlobalLog.LogError(complaint + e.Message);
        }
    }

    private static int Int(HashObject node, string key) => _Global.INT32(node[key]);
}
