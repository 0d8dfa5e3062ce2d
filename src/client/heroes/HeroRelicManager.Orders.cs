namespace Highmarch.Client;

// What the player does with relics, and what comes of it.
public sealed partial class HeroRelicManager
{
    private const int PutOn = 1, TakeOff = 2;

    /// <summary>
    /// Asks for all relics, in the background. What is known beyond them was eaten, and the answer that told it was lost. A list that an order has crossed is
    /// asked for again: it may not know of that. One that is lost comes with the next whole state, for nobody else asks for it.
    /// </summary>
    public void InitHeroRelicManager()
    {
        var orders = VeskNet.Orders;
        VeskNet.getHeroRelics(reply =>
        {
            if (!IsOk(reply)) return;
            if (orders != VeskNet.Orders)
            {
                InitHeroRelicManager();
                return;
            }
            HeroRelicInfo[] all = [.. Told(reply, "relicList")];
            foreach (var gone in heroRelicList.Values.ExceptBy(all.Select(relic => relic.RelicId), relic => relic.RelicId).ToList()) Forget(gone);
            foreach (var relic in all) Keep(relic);
        }, error => GameMain.isUpdateSeed |= error.ElementAtOrDefault(1) == VeskNet.NET_ERROR, true);
    }

    /// <param name="slot">From 0. What lies there goes back to the store.</param>
    public void EquipAndReplaceHeroRelic(int upRid, long heroId, int slot) =>
        VeskNet.heroRelicUpdate(upRid, heroId, PutOn, slot + 1, reply => Changed(reply, heroId, slot, upRid), null);

    /// <inheritdoc cref="EquipAndReplaceHeroRelic"/>
    public void RemoveHeroRelic(int downRid, long heroId, int slot) => VeskNet.heroRelicUpdate(downRid, heroId, TakeOff, slot + 1, reply => Changed(reply, heroId, slot, 0), null);

    private void Changed(HashObject reply, long heroId, int slot, int relic)
    {
        if (!IsOk(reply) || HeroManager.Instance.GetHeroInfo(heroId) is not { } hero) return;
        TakeStrength(hero, reply["heroBasic"]);
        hero.DestinyFlameCount = _Global.INT32(reply.At("heroBasic", "destinyFlameCount"));
        while (hero.Relic.Count <= slot) hero.Relic.Add(0);
        GetHeroRelicInfo(hero.Relic[slot])?.UserHeroId = 0;
        hero.Relic[slot] = relic;
        GetHeroRelicInfo(relic)?.UserHeroId = (int)heroId;
        Refresh(hero);
        MenuMgr.Instance.sendNotification(Constant.HeroRelic.RelicEquipSuccess, null);
    }

    /// <summary>Lets a relic eat others.</summary>
    /// <param name="type">1: the player has chosen them; 2: one click.</param>
    public void UpgradeHeroRelic(int rid, IReadOnlyCollection<HeroRelicInfo> upgradeList, int type)
    {
        if (upgradeList.Count == 0)
        {
            MenuMgr.Instance.PushMessage(Datas.getArString("HeroRelic.NotSelectRelic"));
            return;
        }
        HeroRelicInfo[] eaten = [.. upgradeList];
        VeskNet.relicUpdate(rid, string.Join(',', eaten.Select(relic => Text(relic.RelicId))), reply =>
        {
            if (!IsOk(reply) || reply["relic"] is not { } told) return;
            foreach (var relic in eaten) Forget(relic);
            var grown = new HeroRelicInfo(told);
            if (GetHeroRelicInfo(grown.RelicId) != null) Keep(grown);
            if (grown.IsWorn && HeroManager.Instance.GetHeroInfo(grown.UserHeroId) is { } hero)
            {
                TakeStrength(hero, reply["hero"]);
                Refresh(hero);
            }
            MenuMgr.Instance.sendNotification(Constant.HeroRelic.RelicUpgradeSuccess, grown);
        }, null, type);
    }

    public void ChangeReliccStatus(HeroRelicInfo info, int status) => VeskNet.changeRelicStatus(info.RelicId, status, reply =>
    {
        if (!IsOk(reply)) return;
        info.Status = status;
        Keep(info);
        MenuMgr.Instance.sendNotification(Constant.HeroRelic.RelicLockAndUnlocckSuccess, info);
    }, null);

    /// <summary>Makes relics of items, as long as there is room, and no more than the server makes at once. The dialog in which they were chosen closes at once.</summary>
    public void addRelic(int itemId, int count)
    {
        count = Math.Min(Math.Min(count, Limits.MostRelicsAtOnce), Most - heroRelicList.Count);
        if (count < 1)
        {
            MenuMgr.Instance.Ask(new(Datas.getArString("Error.err_7209")) { IsChoice = false, CanClose = false, Shape = QuestionShape.Narrow });
            return;
        }
        VeskNet.addRelic(itemId, count, reply =>
        {
            if (!IsOk(reply)) return;
            foreach (var relic in Told(reply, "relics"))
            {
                Keep(relic);
                MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.UseItem"));
            }
            MyItems.Instance.subtractItem(itemId, count);
        }, null);
        MenuMgr.Instance.PopMenu("");
    }

    private static bool IsOk(HashObject reply) => _Global.GetBoolean(reply["ok"]);

    private static IEnumerable<HeroRelicInfo> Told(HashObject reply, string list) => _Global.GetObjectValues(reply[list]).Select(relic => new HeroRelicInfo(relic));

    private static void TakeStrength(HeroInfo hero, HashObject? told)
    {
        (hero.Attack, hero.Health, hero.Load) = (Read("attack"), Read("hp"), Read("load"));
        (hero.Crit, hero.CritDmg) = (Read("crit"), Read("critDMG"));

        int Read(string key) => _Global.INT32(told?[key]);
    }

    private static void Refresh(HeroInfo hero)
    {
        hero.CalculateRelicSet();
        hero.RefreshHeroSkillByHeroRelic();
    }
}
