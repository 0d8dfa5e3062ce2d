/*
 * Handles the parts of a reply for which storing a value is not enough. The step lists run these
 * handlers one after another, and many of them share the player's state in seed. Most store first
 * and then announce the change or refresh a boost, since neither call is handed the new data.
 * Handlers that must detect a change read the old state before they overwrite it.
 */
namespace Highmarch.Client;

// Parts of the news that need more than to be stored.
public sealed partial class UpdateSeed
{
    /// <summary>
    /// Only builds the action, so a step list can hold it as a follow-up; a caller that wants the
    /// refresh now must invoke the result, hence the second pair of brackets.
    /// </summary>
    private static Action Boost(int type, int itemId = -1) => () => BuffAndAlert.Instance.updateBuff(type, itemId);

    /// <summary>
    /// A node at 5 that is told 3 becomes 8, so taking the same news twice counts twice.
    /// </summary>
    private static void Add(HashObject to, int amount) => to.Value = _Global.INT64(to) + amount;

    private void TakeProtection(HashObject until)
    {
        // Both OwnParts and Switches list this step, so one reply may run it twice; it replaces
        // the value rather than adding, so the stored time stays the same.
        seed.Make("player")["beginnerProtectionExpireUnixTime"] = until;
        Boost(Constant.BuffType.BUFF_TYPE_FRESHMAN)();
    }

    /// <summary>Takes changes of the inventory: the numbers are differences, not new counts.</summary>
    public static void update_inventory(HashObject items)
    {
        foreach (var (id, count) in items) MyItems.Instance.AddItem(_Global.INT32(id), _Global.INT64(count));
    }

    private static void CountWalls()
    {
        foreach (var id in Constant.FortificationTypesIDS) Walls.Instance.UpadateTroopList(id);
        Notify(Constant.Notice.WALL_UNITS_CNT_UP);
    }

    /// <summary>After a battle the hospital shows at once that wounded wait.</summary>
    private static void TakeWounded()
    {
        BuildingDecMgr.getInstance().checkForHospitalHaveWounded();
        Notify(Constant.Notice.HOSPITAL_DATA_CHANGED);
    }

    /// <summary>New reports, mails of the system and of players, sent mails: one kind at a time, the next one after the next news.</summary>
    private void FetchMail()
    {
        var mails = Message.Instance;
        // The flags come from the state, so one told earlier still counts when this reply is
        // silent. A set report flag holds back the inbox and the sent mails.
        if (_Global.GetBoolean(seed["hasNewReport"])) mails.DownLoadReports(TellDownload, "");
        else if (_Global.GetBoolean(seed["hasNewReceiveMail"])) mails.DownLoadInboxs(true, () => mails.DownLoadInboxs(false, TellDownload));
        else if (_Global.GetBoolean(seed["hasNewSentMail"])) mails.DownLoadOutboxs(null);

        static void TellDownload() => _GlobalLog.Log("download message success.......");
    }

    private void TakeVip(HashObject vip)
    {
        GameMain.Instance.CheckVipLevelUp(vip);   // compares it with what was known
        seed["vip"] = vip;
    }

    /// <summary>Takes a part, and tells the menus when a switch in it has changed.</summary>
    private Action<HashObject> CopySwitch(string key, string name, string notice) => With(key, told =>
    {
        // Must be read before the store below, or both sides would be equal and no notice would go
        // out.
        var changed = _Global.INT32(seed.At(key, name)) != _Global.INT32(told[name]);
        seed[key] = told;
        if (changed) Notify(notice);
    });

    private static void TakeRater(HashObject rater)
    {
        if (_Global.GetString(rater["open"]) == "1") GameMain.Instance.isRaterOpen = true;
        if (_Global.GetString(rater["push"]) == "1") GameMain.Instance.CheckAndOpenRaterAlert(true, "update");
    }

    private void TakeWarSettings(HashObject told)
    {
        var settings = seed.Make("serverSetting_ava");
        // Settings that are not told keep their values.
        foreach (var name in (string[])["deployMarchCount", "minAllianceMight", "minIndividualMight", "minProtectPower"])
            if (told[name] is { } value) settings.Make(name).Value = value.Value;
        Notify(Constant.Notice.AvaPowerUpdated);
    }

    private static void TakeIdleHeroes(HashObject ids)
    {
        foreach (var (_, id) in ids) HeroManager.Instance.SetHeroAvaDeployableStatus(_Global.INT64(id));
        Notify(Constant.Hero.HeroStatusUpdated);
    }

    private void TakeMonthlyCard(HashObject card)
    {
        var known = seed["monthlyCard"];
        // A card with content where none was known before counts as a purchase; later news of the
        // same card only refresh it.
        if (card.HasChildren && known is not { HasChildren: true })
        {
            Payment.Instance.buyMonthlyCardOk = true;
            _GlobalLog.Log("MonthCard   buyMonthlyCardOk = true" + (known == null ? "" : "  seed[monthlyCard].toString()==null"));
        }
        seed["monthlyCard"] = card;
        GameMain.Instance.RefreshMonthlyCard();
        Notify("UpdateMonthlyCard");
    }

    private void TakeSearchTimes(HashObject times)
    {
        seed["mapSearchTimes"] = new(times.Value);
        Notify("UdpateMapSearchTimes");
    }

    /// <summary>Boosts of attack and defence that have just begun.</summary>
    private void TakeCombatBoosts(HashObject told)
    {
        const int Combat = Constant.BuffType.BUFF_TYPE_COMBAT;
        if (told["bC3500"] is { } both)
        {
            foreach (var name in (string[])["bT3501", "bT3502"])
                if (both[name] is { } until) seed.Make("bonus", "bC3500")[name] = until;
            Boost(Combat, BuffSlot.LuckOnLand)();
        }
        if (told.At("bC3502", "bT3501") is { } item)
        {
            var id = _Global.INT32(item["itemId"]);
            var known = seed.Make("bonus", "bC3502", "bT3501");
            known["time"] = item["time"];
            known.Make("itemId").Value = id;
            // All crystals share one slot; any other item's own id serves as its slot.
            Boost(Combat, BoostItems.IsCrystal(id) ? BuffSlot.LuckOfCrystals : id)();   // one item in three sizes
        }
        if (told.At("bC3501", "bT3511") is { } attack)
        {
            seed.Make("bonus", "bC3501")["bT3511"] = attack;
            Boost(Combat, BuffSlot.LuckByUses)();
        }
    }

    private void TellGamble(HashObject reply)
    {
        // The number comes from the state, so a reply that tells only of the event still shows the
        // last known one.
        if (reply.Contains("magicalBoxHasEvent") || reply.Contains("hasFreePlay"))
            MenuMgr.Instance?.mainChrom?.UpdateGambleInfo(_Global.INT32(seed["hasFreePlay"]));
    }
}
