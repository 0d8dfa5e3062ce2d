/*
 * Fetches the player's whole state at the start and deals it out. AskSeed sends the request,
 * getSeedOk checks the answer, and a list of steps then runs in a fixed order, from TakeState,
 * which fills the shared seed, to BeginSession, which marks the session as begun. The later steps
 * read seed and the current city, so they depend on the earlier ones. Some of the methods, such as
 * CountCamps and HandOutSkins, also run when the state is fetched again during play.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// The player's state arrives and goes to all who keep a part of it.
public sealed partial class GameMain
{
    private const int NoLimit = -1, MigrationPending = 1;

    /// <summary>
    /// Show sets these four together from one city record. The map centre may later point elsewhere
    /// for one opening of the map, while the id and order stay with the chosen city.
    /// </summary>
    private int curCityId, curCityOrder, mapInitCenterX, mapInitCenterY;
    private BirdMgr? birdMgr;
    /// <summary>
    /// Keeps its former value when a state says nothing of migration; the same holds for
    /// migrateSwitch.
    /// </summary>
    private int playerMigrateStatus;
    private bool migrateSwitch;
    /// <summary>The managers are still taking what belongs to them; the start goes on when they have it.</summary>
    private bool isHandingOut;
    /// <summary>Seconds since the program's start when the state came, when the first scene stood, or when the game last went to the background.</summary>
    private double deltaTime;

    private void AskSeed() => VeskNet.getSeed(Datas.Instance.tvuid(), getSeedOk, getSeedError);

    private void getSeedError(string[] errors) => retryDlg(errors, AskSeed);

    /// <summary>The root stays: who holds it sees the new state.</summary>
    private void TakeSeed(HashObject told) => seed.Table = told.Table;

    private void getSeedOk(HashObject reply)
    {
        // ChooseCity falls back on a0 without a test, so a state lacking it is refused here and
        // asked for again.
        if (reply.At("seed", "cities", "a0") == null)
        {
            _GlobalLog.LogWarning("The server tells of no city.");
            retryDlg("", VeskNet.NET_ERROR, AskSeed);
            return;
        }
        // Only the last step, BeginSession, clears this, so it stays set while the steps are under
        // way.
        isHandingOut = true;
        // TakeState comes first because the rest read seed. A new step belongs behind whatever it
        // reads and before BeginSession, which ends the handing out.
        Action[] steps = [() => TakeState(reply), HandOutTasks, HandOutGear, ChooseCity, GiveRights, CheckMigrate, TellAboutPlayer, AskForMap, SendBirds, BeginSession];
        Run(OrRetry(InFrames(steps, Take), AskSeed));
    }

    private void TakeState(HashObject reply)
    {
        loading?.setLoadPercent(80);
        TellUserStep(10001004);
        TakeTime(reply);
        Datas.Instance.setLoginTime(DateTime.Now.Ticks);
        deltaTime = Stage.Current.Clock.Real;
        // The reply is known to hold a seed, since getSeedOk has found a city inside it.
        TakeSeed(reply["seed"]!);
        isUpdateSeed = false;       // whatever was lost before, in this run or the last one
        RefreshMonthlyCard();
        // Adds the entry with 0 when the server leaves it out, so that later code finds a node to
        // read or change.
        if (seed["player"] is { } player && !player.Contains("shadowGems")) player.Add("shadowGems", 0);
    }

    private void GiveRights()
    {
        if (seed["alliancePermission"] is { } rights) AllianceRights.UpdateBySeed(rights);
        allianceEmblemMgr.UpdateBySeed(seed);
        GearSysController.UpdateFromSettingSeed(seed["serverSetting"]);
        GearManager.Instance.UpdateBySeed(seed);
        GearManager.Instance.GearWeaponry.Clear();
    }

    private void TellAboutPlayer()
    {
        SyncPlayerData();
        MyCitiesController.Init(seed);
        Message.Instance.UpdateEventCenterTabel(seed);
        if (seed["heroOpened"] is { } heroes) HeroManager.Instance.SetHeroEnable(HeroManager.IsOpen(heroes));
        // A level of 0 or less leaves the knights' start level untouched.
        if (_Global.INT32(seed.At("serverSetting", "KnightDefaultStartLevel")) is > 0 and var level) Knight.SetStarStartLevel(level);
        if (seed["monsterEvent"] is { } monsters) MonsterController.Instance.UpdateSeed(monsters);
    }

    private void AskForMap()
    {
        // The setting's name contains the world's id, so each world has its own mark. The base
        // tiles are asked for only when that mark differs from the one in the seed.
        if (Stage.Current.Services.Settings.Get("mapMD5" + Datas.Instance.worldid(), "") != GetMapMD5()) VeskNet.getBaseMapInfo(GetBaseTileDataOk, null);
        WorldBossController.instance?.Init();
        RallyController.instance.Init();
    }

    private void SendBirds()
    {
        // The object is made once and reused when the state is handed out again; only init is
        // repeated.
        birdMgr ??= Stage.Current.Objects.Make("BirdMgr")?.Get<BirdMgr>();
        birdMgr?.init();
    }

    private void BeginSession()
    {
        AnalyticsManager.Instance.StartTimeTrackEvent("logout");
        // Sends the flag as it stood before the next line sets it. In the opposite order the event
        // would report true at each login.
        AnalyticsManager.Instance.TrackEvent("login", new() { ["is_from_background"] = GameRun.Current.isGameEnter });
        GameRun.Current.isGameEnter = true;
        // Takes back the 1 that restartGame wrote.
        Stage.Current.Services.Settings.Set("isRestart", 0);
        isHandingOut = false;
    }

    private void CountCamps()
    {
        Datas.Instance.setPicCampRemainTimes(_Global.INT32(seed["restAttackNpcNum"]));
        Datas.Instance.SetPicCampAttackTimes(_Global.INT32(seed["totalAttackPictNum"]));
    }

    /// <summary>Parts that only one manager needs leave the seed with it.</summary>
    private void HandOutTasks()
    {
        CountCamps();
        UpdateGearMaxLevel(seed);
        UpdateShouldShowChartboostInterstitial(seed);
        Quests.Instance.UpdateMainRecommendLevel(seed);
        DailyLoginRewardMgr.Instance.UpdateBySeed(seed);
        DailyLoginRewardMgr.Instance.InitDataFromGetSeed(seed);
        PaymentOfferManager.Instance.UpdateDataWithHashObject(Taken("activity"));
        DailyQuestManager.Instance.InitDataWithHashObject(Taken("dailyQuests"));
        PassMissionQuestManager.Instance.InitPassMissionQuests(Taken("passMission"));

        // Returns the part and removes it from the root, or gives null when there is none.
        // Afterwards seed["dailyQuests"], for one, stays empty until a new state is taken or
        // something adds it again.
        HashObject? Taken(string name)
        {
            var part = seed[name];
            seed.Remove(name);
            return part;
        }
    }

    private void HandOutGear()
    {
        GetRater(seed["rater"]);
        MenuMgr.Instance.mainChrom?.SetWheelGameInfo(seed["wheelgame"]);
        // Emptied before Parse fills the knights from the seed.
        GearManager.Instance.GearKnights.Clear();
        GearNet.Instance.Clear();
        GearManager.Instance.GearKnights.Parse(seed);
        MyItems.Instance.SetBatchConfig(seed);
        if (seed["serverSetting"] is { } settings) TakeSettings(settings);
        fix_hackSeed();
    }

    private static void TakeSettings(HashObject settings)
    {
        if (settings["tavikGamesLink"] is { } link) Datas.Instance.SetTavikGamesLink(_Global.GetString(link));
        if (settings["gearMaxTier"] is { } tier) GearData.Instance.GachaLevelUpMaxTier = _Global.INT32(tier);
        // Unlike the two settings above, this one is written whenever a scheme exists: anything
        // but 1 switches it off.
        if (MaterialColorScheme.instance is { } colors) colors.useScheme = _Global.INT32(settings["halloweenColorScheme"]) == 1;
    }

    /// <summary>
    /// Without the entry the limit becomes -1, whereas GetGearMaxLevelFromServer has no such marker
    /// for a missing limit.
    /// </summary>
    public static void UpdateGearMaxLevel(HashObject seed) =>
        GearLevelUpData.GearLevelUpItem.GlobalMaxLevel = seed.At("serverSetting", "gearMaxLevel") is { } level ? _Global.INT32(level) : NoLimit;

    private void fix_hackSeed() => Payment.Instance.blueLightData.init(seed);

    /// <summary>The city that was just founded, or was shown last; the first one when that is gone.</summary>
    internal void ChooseCity()
    {
        // The founded city's order is read and then zeroed, so it decides a single choice and
        // later calls go by the stored id.
        var (stored, founded) = (Datas.Instance.getCityId(), GameRun.Current.foundedCity);
        GameRun.Current.foundedCity = 0;
        // With founded 3 and stored id 77, the city of order 3 wins and its id is saved below.
        // With founded 0 the first search matches nothing and city 77 is looked for, then a0.
        var record = Cities().FirstOrDefault(city => founded != 0 && city.AsCity.Order == founded)
            ?? Cities().FirstOrDefault(city => city.AsCity.Id == stored) ?? seed["cities"]!["a0"]!;
        if (record.AsCity.Id is var id && id != stored) Datas.Instance.saveCityId(id);
        Show(record);
    }

    private void Show(HashObject city)
    {
        (curCityOrder, curCityId) = (city.AsCity.Order, city.AsCity.Id);
        (mapInitCenterX, mapInitCenterY) = (city.AsCity.X, city.AsCity.Y);
    }

    /// <summary>The records of the player's cities: a0, a1 and so on, up to the first gap.</summary>
    private IEnumerable<HashObject> Cities()
    {
        // Given a0, a1 and a3, it yields two records. The seed is read while the caller
        // enumerates, not beforehand.
        for (var i = 0; seed["cities"]?[_Global.ap + i] is { } city; i++) yield return city;
    }

    /// <summary>Tells the managers of looks what the player has, and how many of the items that give one. Needs the tables that name these items.</summary>
    private void HandOutSkins()
    {
        // Without an items part there is nothing to count from, so the managers keep the counts
        // they have.
        if (seed.Contains("items"))
        {
            if (GdsManager.GetGds<GDS_SkinItem>() is { } table) CitySkinDataManager.Instance.RefreshPlayerCitySkinItemDatas(Counts(table.GetAllCitySkinItemIDList()));
            if (GdsManager.GetGds<GDS_MarchSkinItem>() is { } marches) MarchSkinDataManager.Instance.RefreshPlayerMarchSkinItemDatas(Counts(marches.GetAllMarchSkinItemIDList()));
        }
        // Keys are grouped by their number because ToDictionary throws on duplicates; of keys that
        // convert to the same number, the last one's value counts.
        if (seed["citySkins"] is { } skins)
            CitySkinDataManager.Instance.RefreshPlayerCitySkinData(skins.GroupBy(skin => _Global.INT32(skin.Key)).ToDictionary(same => same.Key, same => same.Last().Value));
        if (seed["marchSkins"] is { } marchSkins) MarchSkinDataManager.Instance.RefreshPlayerMarchSkinData(marchSkins);
    }

    /// <summary>
    /// Builds one entry for each id: for 5012, with 3 under i5012 in the seed's items, the key is
    /// 5012, itemType is 5012 and count is 3. The ids must be distinct to keep an entry each.
    /// </summary>
    private HashObject Counts(IEnumerable<int> itemIds)
    {
        var counts = new HashObject();
        foreach (var id in itemIds)
            counts[_Global.GetString(id)] = new() { { "itemType", id }, { "count", _Global.INT32(seed.At("items", "i" + id)) } };
        return counts;
    }

    /// <summary>A player who is moving to another world waits in a dialog; all others go on.</summary>
    private void CheckMigrate()
    {
        if (seed["playerMigrateStatus"] is { } migration) playerMigrateStatus = _Global.INT32(migration["status"]);
        // The dialog takes the place of fte_checkFTE, so the start does not go on from here while
        // migration is pending.
        if (playerMigrateStatus == MigrationPending)
            MenuMgr.Instance.PushMenu("MigrateDialog",
                new MoveNews(MoveNews.Waiting) { Until = Long("playerMigrateStatus", "migrateTime"), IsFromLoading = true }, "trans_zoomComp");
        else fte_checkFTE();
        if (seed["migrateSwitch"] is { } open) migrateSwitch = _Global.INT32(open) == 1;
    }

    /// <summary>Lets the start of the game go on.</summary>
    public void fte_checkFTE()
    {
        // With no tutorial manager there is nothing to initialise, and the start goes straight on
        // to OnFTEInited.
        if (fteMgr != null) fteMgr.Init();
        else OnFTEInited();
    }

    public void SyncPlayerData()
    {
        WYXPlayer.Instance.SetSeed(seed);
        Datas.Instance.SetPlayerCurrentLevel(getPlayerLevel());
    }

    private static void GetBaseTileDataOk(HashObject reply)
    {
        // A reply that is not ok leaves the cached tiles unchanged.
        if (_Global.GetBoolean(reply["ok"])) MapMemCache.instance.SetBaseTileDatas(reply);
    }

    public bool isSkipFTE() => _Global.INT32(seed["isNewplayer"]) == 1;
}
