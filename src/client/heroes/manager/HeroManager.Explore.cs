/*
 * Keeps the state of one exploration at a time: its id, the strength left, the price of new
 * strength and the items that lie hidden. The init answer fills all of this, and each process
 * answer then updates strength and price and may open one item. Screens read the state through the
 * getters and learn of changes by notifications. An answer for another exploration id is refused.
 */
namespace Highmarch.Client;

// The exploration that a hero is on: what can be found, and how often he can still look.
public sealed partial class HeroManager
{
    /// <summary>
    /// In the order of the server's answer, so the index is the place. Items are marked as opened
    /// and stay in the list until the next exploration begins.
    /// </summary>
    private readonly List<HeroExploreItem> m_HeroExploreItemList = [];
    private long m_CurrentExploreId;
    private int m_CurrentExploreStrength, m_CurrentCostItemId, m_CurrentCostItemCount, m_CurrentCostGems;
    /// <summary>
    /// Set by the request and read by its answer, to know whether an item has to leave the bag.
    /// </summary>
    private bool usesItem;

    public long GetCurrentExploreId() => m_CurrentExploreId;
    public int GetCurrentExploreStrength() => m_CurrentExploreStrength;
    /// <summary>The item that gives new strength; 0 for none.</summary>
    public int GetCurrentCostItemId() => m_CurrentCostItemId;
    public int GetCurrentCostItemCount() => m_CurrentCostItemCount;
    /// <summary>The gems that an explorer's new strength costs.</summary>
    public int GetCurrentCostGems() => m_CurrentCostGems;
    /// <summary>
    /// An index outside the list gives null instead of throwing.
    /// </summary>
    public HeroExploreItem? GetHeroExploreItem(int index) => m_HeroExploreItemList.ElementAtOrDefault(index);
    public List<HeroExploreItem> GetHeroExploreItemList() => m_HeroExploreItemList;

    /// <summary>
    /// TrueForAll is true for an empty list, so without the count an exploration that has not begun
    /// would pass as finished.
    /// </summary>
    public bool HasFoundAll => m_HeroExploreItemList.Count > 0 && m_HeroExploreItemList.TrueForAll(item => item.Opened);

    /// <summary>
    /// Type and count need not be unique. With two closed places of item 7, count 5, the first call
    /// finds the earlier one, and once that is opened the next call finds the later one.
    /// </summary>
    public HeroExploreItem? GetHeroExploreClosedItemByTypeWithCount(int type, int count) =>
        m_HeroExploreItemList.Find(item => !item.Opened && item.Type == type && item.Count == count);

    public void RequestInitHeroExplore(long heroId, long cityId, int speed) =>
        VeskNet.RequestForGPB("heroExploreInit.php", new PBMsgReqInitHeroExplore { hid = heroId, cid = cityId, speed = speed }, OnInitHeroExploreOK, OnExploreError);

    /// <summary>Asks to look at a place. Without an item and gems that takes some of the hero's strength.</summary>
    public void RequestProcessHeroExplore(long heroId, long exploreId, int costItemId, int costGems)
    {
        // Gems take precedence: item 7 with 0 gems uses the item, item 7 with 5 gems does not, and
        // neither does item 0.
        usesItem = costItemId > 0 && costGems == 0;
        VeskNet.RequestForGPB("heroExploreProcess.php", new PBMsgReqProcessHeroExplore { hid = heroId, eid = exploreId, itemId = costItemId, gems = costGems },
            OnProcessHeroExploreOK, OnExploreError);
    }

    /// <summary>Whatever has gone wrong, the exploration is over: its screens hear so, also when only the connection is lost.</summary>
    private void OnExploreError(string[] errors)
    {
        if (Code(errors) == VeskNet.NET_ERROR) MenuMgr.Instance?.SendNotification(Constant.Hero.HeroErrorMessage, Datas.getArString("Error.Network_error"));
        OnError(errors);
    }

    /// <summary>
    /// An unknown hero ends this before anything is changed. The menus are told last, when the list
    /// and the prices are those of the new exploration.
    /// </summary>
    public void OnInitHeroExploreOK(byte[]? data)
    {
        var reply = _Global.DeserializePBMsgFromBytes<PBMsgInitHeroExplore>(data!);
        if (GetHeroInfo(reply.userHeroId) is not { } hero)
        {
            Oops("InitHeroExplore: Can not found hero by id '{0}'.", reply.userHeroId);
            return;
        }
        (m_CurrentExploreId, m_CurrentExploreStrength) = (reply.exploreId, reply.strength);
        hero.Explored++;
        PassTime();
        hero.SleepTotal = hero.SleepTime = reply.sleepTime;
        hero.Status = reply.HeroStatus;
        // Emptied before the counts are compared, so an answer whose lists do not match leaves no
        // items of the previous exploration behind.
        m_HeroExploreItemList.Clear();
        if (reply.itemId.Count != reply.itemCount.Count)
        {
            Oops("InitHeroExplore: ItemId.Count = {0}, but ItemCount.Count = {1}.", reply.itemId.Count, reply.itemCount.Count);
            return;
        }
        // The two lists belong together by position: ids 5, 7 and counts 1, 3 give place 0 one of
        // item 5 and place 1 three of item 7.
        m_HeroExploreItemList.AddRange(reply.itemId.Select((item, i) => new HeroExploreItem(i) { Type = item, Count = reply.itemCount[i] }));
        (m_CurrentCostItemId, m_CurrentCostItemCount, m_CurrentCostGems) = (reply.strengthItemId, reply.strengthItemCount, reply.gemsN);
        DailyQuestManager.Instance.CheckQuestProgress(DailyQuestType.Exploration, null);
        MenuMgr.Instance?.SendNotification(Constant.Hero.HeroInitExplore, null);
        MenuMgr.Instance?.SendNotification(Constant.Hero.HeroStatusUpdated, null);
    }

    public void OnProcessHeroExploreOK(byte[]? data)
    {
        var reply = _Global.DeserializePBMsgFromBytes<PBMsgProcessHeroExplore>(data!);
        if (reply.exploreId != m_CurrentExploreId)
        {
            Oops("ProcessHeroExplore: Current explore id '{0}' is not equal with server explore id '{1}'.", m_CurrentExploreId, reply.exploreId);
            return;
        }
        m_CurrentExploreStrength = reply.strength;
        if (reply.gemsSpecified) MenuMgr.Instance?.SendNotification(Constant.Hero.HeroExploreCostGems, reply.gems);
        // This must come before the prices are replaced below: the item used is the one asked for
        // until now, and the answer may name another for the next time.
        if (usesItem) SubtractItem(m_CurrentCostItemId);
        usesItem = false;
        // Without both values nothing was found, and only strength and prices change.
        if (reply.itemIdSpecified && reply.itemCountSpecified)
        {
            if (GetHeroExploreClosedItemByTypeWithCount(reply.itemId, reply.itemCount) is not { } found)
            {
                Oops("ProcessHeroExplore: Can not find explore item by id '{0}' with count '{1}'.", reply.itemId, reply.itemCount);
                return;
            }
            found.Opened = true;
            MenuMgr.Instance?.SendNotification(Constant.Hero.HeroProcessExplore, found);
        }
        (m_CurrentCostItemId, m_CurrentCostItemCount, m_CurrentCostGems) = (reply.strengthItemId, reply.strengthItemCount, reply.gemsN);
    }
}
