namespace Highmarch.Client;

/// <summary>Endpoints that are treated in a way of their own. An address is in a list when it ends with one of its names.</summary>
internal static class Endpoints
{
    /// <summary>Endpoints whose forms and replies travel in clear.</summary>
    public static readonly string[] Plain =
    [
        "maintenanceChat.php", "ota.php", "otaResourceList.php", "otaZip.php", "ajaxOutPutHeader.php", "getGameTip.php",
        "trackingInstall.php", "payments.php",
    ];

    /// <summary>Forms that are posted as they are: not signed, not wrapped.</summary>
    public static readonly string[] Unsigned = ["gds.php"];

    /// <summary>Replies that bear this session's own cipher.</summary>
    public static readonly string[] Rc4PHP = ["fetchMapTiles.php"];

    /// <summary>Endpoints that are posted under another name.</summary>
    public static readonly (string From, string To)[] UrlTransfers = [("sendeEmail.php", "getEmail.php"), ("blockUser.php", "getEmail.php")];

    /// <summary>Endpoints that never cover the screen while they wait.</summary>
    public static readonly string[] noConnectMenuPHP =
    [
        "getGameTip.php", "getServerTime.php", "warmStartTracking.php", "signup.php", "getSeed.php", "sendChat.php",
        "successLoginTracking.php", "datameerTracking.php", "getChat.php", "maintenanceChat.php", "privatechat.php", "avaChat.php",
        "updateSeed.php", "clientErrLogs.php", "paymentError.php", "tracking.php", "preLoading.php", "upgrade.php", "broadcast.php",
        "payments.php", "getUserIgnore.php", "pushNotification.php", "getMysteryChestList.php", "fetchMapTiles.php", "getReport.php",
        "getEmail.php", "gds.php", "gdsVersion.php", "knightGearMount.php", "knightGearSave.php", "knightGears.php", "ava.php",
        "getGCLeaderboard.php", "knightGearFte.php", "ota.php", "otaResourceList.php", "getRoziriInfo.php", "getResourceInfo.php",
        "getMonsterPool.php", "showSkill.php", "heroSkin.php",
    ];

    /// <summary>Endpoints that never cover the screen, and are orders all the same: when their answer is lost, it is made good.</summary>
    public static readonly string[] Silent = ["heroSkin.php", "knightGearMount.php", "knightGearSave.php"];

    /// <summary>Endpoints that cover the screen and change nothing: when their answer is lost there is nothing to make good.</summary>
    public static readonly string[] Reading =
    [
        "myServers.php", "worlds.php", "migrateServers.php", "migrateConditions.php", "migrateRoleInfo.php", "migrateAercenaryLimit.php",
        "getAllianceInfo.php", "getAllianceAvaTroops.php", "allianceGetInfo.php", "allianceGetOtherInfo.php", "allianceGetSearchResults.php",
        "allianceGetMembersInfo.php", "allianceGetMemberNames.php", "getUserGeneralInfo.php", "getUserInformation.php",
        "getBaseMapInfo.php", "getPictCampResource.php", "getTileInfoByCoord.php", "getDesTileInfo.php",
        "viewTile.php", "getCityWilds.php", "fetchMarch.php", "getMarchesInfo.php", "getDefaultMarches.php", "getWorldRallyList.php",
        "getWorldBossList.php", "getWorldBossInfo.php", "getSeasonInfo.php", "getRoundEventTab.php", "getRoundTowerEvents.php",
        "getSeasonTaskDetail.php", "wheelGameInfo.php", "getWheelGameRanking.php", "getWheelGameCumulative.php", "getKnightDes.php",
        "getKnightsStaus.php", "heroRelics.php", "getHeroDestinyFlame.php", "heroDestinyFlameEffect.php", "getMagicalBox.php", "showShop.php",
        "showExpeditionShop.php", "getExpeditionLeaderboard.php", "getExpeditionEvents.php", "getReportLog.php", "getShareReport.php",
        "getDailyLoginRewardConfigs.php", "leagueSeason.php",
    ];

    /// <summary>Endpoints whose answers are the player's state, or news of it.</summary>
    public static readonly string[] State = ["getSeed.php", "updateSeed.php"];

    /// <summary>Endpoints whose failures open no dialog.</summary>
    public static readonly string[] noNetErrorMenuPHP =
    [
        "warmStartTracking.php", "successLoginTracking.php", "datameerTracking.php", "getChat.php", "maintenanceChat.php",
        "privatechat.php", "avaChat.php", "updateSeed.php", "listReports.php", "clientErrLogs.php", "paymentError.php", "tracking.php",
        "preLoading.php", "fte.php", "broadcast.php", "pushNotification.php", "getUserIgnore.php", "getReport.php", "getEmail.php",
        "getGCLeaderboard.php",
    ];

    /// <summary>Go to the server even while the first tutorial answers all others itself.</summary>
    public static readonly string[] noFTELocalServerPHP =
    [
        "getGameTip.php", "signup.php", "getSeed.php", "migrateCancel.php", "getChat.php", "maintenanceChat.php", "privatechat.php",
        "avaChat.php", "alliancewall.php", "eventcenter.php", "getServerTime.php", "warmStartTracking.php", "successLoginTracking.php",
        "datameerTracking.php", "tavikId.php", "tracking.php", "preLoading.php", "fte.php", "clientErrLogs.php", "paymentError.php",
        "upgrade.php", "getMysteryChestList.php", "broadcast.php", "gds.php", "gdsVersion.php", "knightGearMount.php",
        "knightGearSave.php", "knightGears.php", "knightGearFte.php", "otaResourceList.php", "ota.php", "getBaseMapInfo.php",
    ];

    /// <summary>A caller's own failure over their replies costs that reply, not the game.</summary>
    public static readonly string[] Forgiving =
        ["getChat.php", "sendChat.php", "maintenanceChat.php", "avaChat.php", "alliancewall.php", "eventcenter.php"];

    /// <summary>Lost accounts are their business, so they hear of them.</summary>
    public static readonly string[] Accounts = ["tavikId.php", "migrateExcute.php", "migrateConfirm.php"];
}
