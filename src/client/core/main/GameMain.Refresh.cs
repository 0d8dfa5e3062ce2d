using Highmarch.Engine;

namespace Highmarch.Client;

// When the player's state is asked for again.
public sealed partial class GameMain
{
    /// <summary>A request was lost on its way: the whole state is to be fetched again.</summary>
    public static bool isUpdateSeed { get => GameRun.Current.isUpdateSeed; set => GameRun.Current.isUpdateSeed = value; }

    /// <summary>Asks for news in so many seconds, in place of any earlier plan. Each answer plans the next question.</summary>
    public void invokeUpdateSeedInTime(int seconds)
    {
        CancelUpdateSeed();
        if (Alive) After(seconds, seedUpdate);
    }

    public void CancelUpdateSeed() => Cancel(seedUpdate);

    /// <summary>Who has read that an answer was lost need not wait for the next news to see what came of his order.</summary>
    internal void SeeWhatCame()
    {
        if (isUpdateSeed && Pending(seedUpdate)) invokeUpdateSeedInTime(1);
    }

    private void seedUpdate() => seedUpdate(false);

    public void seedUpdate(bool marchForceUpdateFlag) => UpdateSeed.Instance.update_seed_ajax(marchForceUpdateFlag ? 1 : 0, null);

    /// <summary>Something has ended here. In test worlds the server tells that by itself.</summary>
    public void seedUpdateAfterQueue(bool marchForceUpdateFlag)
    {
        if (SocketAdapter.Ready()) return;
        _GlobalLog.Log("Update start by Local");
        seedUpdate(marchForceUpdateFlag);
    }

    public void seedUpdateSocket(bool marchForceUpdateFlag)
    {
        _GlobalLog.Log("Update start by Socket server");
        seedUpdate(marchForceUpdateFlag);
    }

    public void dealyCallUpdateSeed(int seconds)
    {
        if (Alive) After(seconds, _dellayupdateseed);
    }

    private void _dellayupdateseed() => seedUpdateAfterQueue(true);

    /// <summary>Asks for the heroes that are on their way home: the answer's figures tell of them.</summary>
    public void seedUpdatePlayer(bool marchForceUpdateFlag)
    {
        VeskNet.updatePlayer(marchForceUpdateFlag ? 1 : 0, _ => GoOn(), _ => GoOn());

        static void GoOn() => PveController.Instance.IsTheFightOver = true;        // however it ends, levels can be tapped again
    }

    /// <summary>Until when an answer with the whole state may still come; 0 while none is waited for.</summary>
    private double wholeUntil;

    /// <summary>The whole state is on its way: what news tell meanwhile might be older, or be lost with the present one.</summary>
    internal bool IsFetchingState => Stage.Current.Clock.Now < wholeUntil;

    /// <summary>Fetches the whole state again when a request was lost or a part of the news failed; who holds a part of it reads that anew.</summary>
    public void updateSeed()
    {
        if (!isUpdateSeed || FTEMgr.Instance is { isFinished: false }) return;      // the server doesn't know yet what the tutorial has made
        if (UpdateSeed.Instance.IsAsking) return;
        (isUpdateSeed, wholeUntil) = (false, Stage.Current.Clock.Now + VeskNet.TIME_OUT_DURATION);
        var orders = VeskNet.Orders;
        VeskNet.getSeed(getUserId(), reply =>
        {
            wholeUntil = 0;
            if (reply["seed"] is not { } told) return;
            if (VeskNet.Orders != orders)
            {
                isUpdateSeed = true;   // orders have crossed it: what they have done would be missing, or counted twice
                return;
            }
            MenuMgr.Instance?.sendNotification(Constant.Notice.STATE_COMES, null);
            var opensAtHome = (mapInitCenterX, mapInitCenterY) == Home;      // else the map is just being opened at another place
            TakeSeed(told);
            foreach (var step in (Action[])
            [
                RefreshMonthlyCard, BuildingQueueMgr.instance.Refill, Research.Instance.Refill, Technology.Instance.Refill, Barracks.Instance.Refill,
                Walls.Instance.Refill, March.Instance.Refill, Scout.Instance.Refill,
                WildernessMgr.Instance.Refill, HeroManager.Instance.Renew, HeroRelicManager.Instance.InitHeroRelicManager,
                () => HealQueue.Instance.init(seed), () => SelectiveDefenseQueueMgr.Instance.init(seed),
                Resource.Instance.UpdateRecInfo, CityQueue.instance.SyncWithSeed, () => GearManager.Instance.GearKnights.Renew(seed), HandOutSkins, CountItems, CountCamps,
                GearNet.Instance.Renew, RenewTasks, RenewSigns, Quests.Instance.initQuestData, Quests.Instance.createDisplayInfor,
                Alliance.Instance.Renew, Ava.Renew, () => UserSetting.Instance.Renew(seed),
                () => AvatarMgr.Instance.UpdatePlayerAvatar(_Global.GetString(seed.At("player", "portraitname"))), () => FrameMgr.Instance.init(seed),
                () => Castle.Instance.init(seed), () => MyCitiesController.Init(seed), Bookmark.Instance.Renew,
                PveController.Instance.Renew, MistExpeditionManager.GetInstance().Renew,
                Shop.Instance.Renew,       // the server takes it that who has the whole state has been told of a new day's prices
            ]) Guarded(step);
            if (opensAtHome) MapBeginsAtHome();
        }, _ => (isUpdateSeed, wholeUntil) = (true, 0));

        // A reward whose claim was answered in vain is not offered again.
        void RenewTasks()
        {
            DailyQuestManager.Instance.InitDataWithHashObject(seed["dailyQuests"]);
            PassMissionQuestManager.Instance.InitPassMissionQuests(seed["passMission"]);
            PassMissionMapManager.Instance.Renew(seed);
            DailyLoginRewardMgr.Instance.Renew(seed);
            MenuMgr.Instance?.mainChrom?.UpdateDailyLoginBtnVisibility();       // another day's gift may wait
            MenuMgr.Instance?.sendNotification(Constant.Notice.DailyQuestDataUpdated, null);
        }

        // News light them, and tell nothing that has come with the whole state.
        void RenewSigns()
        {
            Watchtower.Instance.SynDataWithSeed();
            BuffAndAlert.Instance.resetBuffAndAlert();
            BuildingDecMgr.getInstance().checkForHospitalHaveWounded();
            MenuMgr.Instance?.mainChrom?.UpdateGambleInfo(_Global.INT32(seed["hasFreePlay"]));
        }

        void CountItems()
        {
            MyItems.Instance.checkItemCount();
            MyItems.Instance.UpdateAllItemList(seed);
            MyItems.Instance.IsShowItemChangeMsg = true;
            MyItems.Instance.saveItemCoutDic();
        }
    }
}
