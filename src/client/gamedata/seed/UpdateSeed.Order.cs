namespace Highmarch.Client;

// All that news may hold. The order counts: some parts are compared with what was known before they replace it, others are
// read from the state by a later step.
public sealed partial class UpdateSeed
{
    /// <summary>The player, his cities, his marches, his mail.</summary>
    private Action<HashObject>[] OwnParts() =>
    [
        With("resmicrotime", now => GameMain.adjustUnixtime(_Global.INT64(now))),
        CopyChildren("players"),
        CopyChild("player", "allianceId"),
        CopyChildren("allianceNames"),
        Copy("badge", badge => AvatarMgr.Instance.PlayerBadge = _Global.GetString(badge)),
        Copy("hasAvAReward", "hasLeagueSeasonReward", "leagueLevel", "leagueRank", "selfSeasonRewardBar", "allianceSeasonRewardBar"),
        CopyChild("bonus", "bC3100", Boost(Constant.BuffType.BUFF_TYPE_TRAINTROOP)),
        With("updateMarch", update_march),
        With("beginnerProtectionExpireUnixTime", TakeProtection),
        With("private_update", told => { if (_Global.GetBoolean(told["needUpdateLB"])) GameCenterHelper.SyncGameCenterLeaderBoard(); }),
        With("queue_atkinc", update_atkinc),
        With("updateInventory", update_inventory),
        Copy("fortifications", _ => CountWalls()),
        With("fortifications", _ => Quests.Instance.checkForTroop()),
        With("updateSeed", told => update_seed(told)),
        With("additionalNewTradeReportCnt", count => Add(seed.Make("newTradeReports"), _Global.INT32(count))),
        Copy("activity", _ => updateOfferParams()),
        With("openSurvePlayerLevel", level => LevelUp.Instance.updateHelpLevel("surveyhelp", _Global.INT32(level))),
        Copy("openSurvey", "buyUpgradRateBuilding", "directbuyType", "buyUpgradeRateTech"),
        Store("upgradeRate"),
        With("cityWilderness", update_wilderness),
        Copy("cityReleaseTime", _ => updateCityComingTime()),
        With("cityReleaseTime", _ => CityQueue.instance.updateQueue()),
        CopyNumber("gemBalance", "player", "gems"),
        CopyNumber("shadowGemBalance", "player", "shadowGems"),
        Copy("hasNewReceiveMail", "hasNewSentMail", "hasNewReport"),
        _ => FetchMail(),
        WhenOn("haveNewAVAReport", () => Message.Instance.DownloadAvaReports()),
        With("outgoing_marches", updateMarchId),
        With("rtEvent", events => Museum.Instance.updateEvent(events)),
        With("magicalBoxHasEvent", told => Gamble.Instance.updateActivity(told)),
        With("updateHelpConstruct", update_help_construct),
        With("updateHelpResearch", update_help_research),
        Copy("allianceDiplomacies"),
        CopyNumber("updateMight", "player", "might"),
        With("serverSetting", update_serverSetting),
        With("updateCityUnits", update_cityUnits),
        With("updateCityUnits", _ => Barracks.Instance.UpadateAllTroop()),
        With("city_unit_count", update_cityUnits),
        With("city_unit_count", _ => Barracks.Instance.UpadateAllTroop()),
        With("city_unit_count", _ => Quests.Instance.checkForTroop()),
        With("city_defense_count", UpdateSelectiveDefenseUnits),
        Copy("cityDependency", _ => CityQueue.instance.UpdateCityDependency(seed)),
        With("training_queue", update_trainslots),
        With("training_bad_queue", delete_trainslots),
        With("fortify_queue", update_wallTrainSlots),
        With("knights", addKnights),
        With("updateKnight", update_knights),
    ];

    /// <summary>What the server opens and closes, and offers.</summary>
    private Action<HashObject>[] Switches() =>
    [
        With("vip", TakeVip),
        Copy("pveOpened", "vipOpened", "worldmapOpened"),
        Copy("pveBossOpened", open => { if (_Global.INT32(open) == 0) GameMain.Instance.OnPveBossSwitchClosed(); }),
        Copy("hasFreePlay"),
        CopyChild("player", "truceExpireUnixTime", Boost(Constant.BuffType.BUFF_TYPE_PEASE)),
        Copy("geEvent", "leaders", "heroElevateOpened", "heroSkillLVUpOpened"),
        CopySwitch("serverMerge", "isOpened", Constant.Notice.ServerMergeSwitchChanged),
        CopySwitch("worldmap", "available", Constant.Notice.WorldMapActivityChanged),
        Copy("gdsVer", versions => GameMain.Instance.checkGDSReload(versions)),
        Copy("prestige", "trianRefundTroopRate", "gdsAdjustment", "reskin", "combatswitch"),
        With("pop_payment", product => Payment.Instance.DirectPurchaseItem(product)),
        WhenOn("shopUpgraded", Shop.Instance.Renew),
        WhenOn("inventoryUpgraded", () => MyItems.Instance.NeedUpdate = true),
        Copy("config"),
        With("alliancePermission", rights => AllianceRights.UpdateBySeed(rights)),
        reply => MenuMgr.Instance?.mainChrom?.SetWheelGameInfo(reply["wheelgame"]),
        _ => seed.Remove("wheelgame"),
        With("rater", TakeRater),
        Copy("hospital_data", _ => TakeWounded()),
        Copy("hospital_queue", _ => HealQueue.Instance.init(seed)),
        Copy("selective_defense_queue", _ => SelectiveDefenseQueueMgr.Instance.init(seed)),
        Copy("heroOpened", open => HeroManager.Instance.SetHeroEnable(HeroManager.IsOpen(open))),
        Copy("pveFte", "worldmap"),
        Copy("extendBeginnerProtection", _ => GameMain.Instance.OpenBuyPeacePopMenuIfNeeded()),
        With("beginnerProtectionExpireUnixTime", TakeProtection),
        reply => { if (reply.Contains("allianceEmblems")) GameMain.Instance.allianceEmblemMgr.UpdateBySeed(reply); },
        CopyValue("avaChatSwitch"),
        Copy("marchSkin", update_marchSkin),
        Copy("citySkins", TakeSkins),
        CopyValue("EXPEDITION_SWITCH", "XSOLLA_PAYMENT", "XSOLLA_PAYMENT_URL", "NEW_RECALL_EVENT_SWITCH", "recall_offer_claimed", "RECALL_FLAG",
            "recall_unclaimed", "CANCEL_ACCOUNT_URL_SWITCH", "CANCEL_ACCOUNT_URL", "PVP_ADMIT_LEVEL", "GIFT_CODE_SWITCH", "userAvAPower"),
        With("migrateSwitch", open => GameMain.Instance.SetMigrateSwitch(_Global.INT32(open) == 1)),
        CopyValue("allianceAvAPower", "allianceMight"),
        Copy("modeAva"),
        With("serverSetting_ava", TakeWarSettings),
        With("updateIdealHero", TakeIdleHeroes),
        With("monsterEvent", told => MonsterController.Instance.UpdateSeed(told)),
        Copy("worldBossEvent", "hideTroopQueue", "selective_defense_capacity"),
        CopyValue("baseTileInfoMd5"),
        With("monthlyCard", TakeMonthlyCard),
        With("mapSearchTimes", TakeSearchTimes),
        With("santaKnightToaster", told => { if (_Global.INT32(told) == 1) MenuMgr.Instance?.PushMessage(Datas.getArString("ToasterPrompt.VikingLostPower")); }),
        Copy("allianceLevel", level => GameMain.Ava.Alliance.Level = _Global.INT32(level)),
        With("alliancePoints", points => GameMain.Ava.Alliance.Take(points)),
        Copy("allianceWall"),
    ];

    /// <summary>The steps that merge running boosts, the tasks of the season and its map.</summary>
    private Action<HashObject>[] Boosts() =>
    [
        With("bonus", TakeCombatBoosts),
        With("passMission", quests => PassMissionQuestManager.Instance.InitPassMissionQuests(quests)),
        Copy("seasonPassEvent", _ => PassMissionMapManager.Instance.InitPassMissionMap(seed)),
        reply => GameMain.PlayerBuffs.InitHomeBuffs(reply),
        _ => Boost(Constant.BuffType.BUFF_TYPE_COMBAT, BuffSlot.Attack)(),
        _ => Boost(Constant.BuffType.BUFF_TYPE_COMBAT, BuffSlot.Defence)(),
    ];

    /// <summary>Managers that look at every answer: what it does not hold is over for them.</summary>
    private Action<HashObject>[] Managers() =>
    [
        _ => AllianceBossController.Instance.UpdateSeed(seed["pveAllianceBoss"]),   // as it was told the last time
        Store("pveAllianceBoss"),
        _ => GearManager.Instance.UpdateBySeed(seed),
        checkDataUpgrade,
        reply => update_chatNotice(reply["chatSales"]),
        reply => update_salesNotice(reply["chatSalesChrome"]),
        _ => ChatNotices.Instance.InitChatNotices(),
        reply => Technology.Instance.updateSeed(reply),
        _ => GameMain.Instance.SyncPlayerData(),
        reply => Alliance.Instance.updateSeed(reply),
        reply => DailyLoginRewardMgr.Instance.UpdateBySeed(reply),
        _ => AvatarMgr.Instance.UpdateBySeed(seed),
        _ => Message.Instance.UpdateEventCenterTabel(seed),
        TellGamble,
    ];
}
