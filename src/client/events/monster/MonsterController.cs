using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The monsters at the gate: when they are there, and the spears that are thrown at them.</summary>
public sealed partial class MonsterController
{
    /// <summary>How many prizes are remembered.</summary>
    public const int MostRewards = 11;
    /// <summary>A spear has hit: all menus hear of it, with <see cref="data"/>.</summary>
    public const string Hit = "attack";
    private const int Look = 0;
    private const string Menu = "MonsterMenu";

    public static MonsterController Instance => Stage.Current.One<MonsterController>();

    public MonsterEventData data { get; } = new();
    /// <summary>From which level on a ruler can throw.</summary>
    public int lvLimit { get; private set; }
    /// <summary>What others have won, to be told one by one.</summary>
    public Queue<MonsterPoolEventData> monsterEventList { get; } = new();
    /// <summary>The newest prizes, the last one at the end.</summary>
    public List<(int Item, int Count)> monsterRewardList { get; } = [];
    /// <summary>Bags of spears, as the table of items has them.</summary>
    public List<HashObject> rtArr { get; private set; } = [];

    public void UpdateSeed(HashObject monsters)
    {
        UpdateTimes(monsters);
        lvLimit = _Global.INT32(monsters["LvLimit"]);
    }

    public bool IsMonsterOpen() => data.startUnixTime <= GameMain.unixtime && GameMain.unixtime <= data.endUnixTime;
    public string GetLeftTime() => _Global.timeFormatStrAbout(IsMonsterOpen() ? data.endUnixTime - GameMain.unixtime : 0);

    /// <summary>0 opens the gate, 1 throws a spear at the common monster (1) or the elite one (2).</summary>
    /// <param name="missed">No spear was thrown.</param>
    public void AttackMonster(int requestType, int bossType, Action? missed = null)
    {
        var cost = requestType == Look ? 0 : data.GetCurCost(bossType);
        VeskNet.shortRequest("monsterEvent.php", new() { { "requestType", requestType }, { "eventType", bossType } }, reply =>
        {
            if (cost > 0) MyItems.Instance.subtractItem(Constant.ItemId.Spear, cost);
            data.ClearAttackData();
            if (reply["playerInfo"] is { } player) UpdatePlayerInfo(player);
            if (reply["playerInfo"] == null || !IsMonsterOpen()) Tell(NoMonster);
            else if (requestType == Look) MenuMgr.Instance.PushMenu(Menu, data);
            if (reply["attackResult"] is not { } result)
            {
                missed?.Invoke();
                return;
            }
            UpdateAttackResult(result, bossType);
            Take();
            MenuMgr.Instance.SendNotification(Hit, data);
        }, errors =>
        {
            var code = errors.ElementAtOrDefault(1) ?? "";
            Tell(code);
            if (VeskNet.RefusalOf(code) == Constant.ErrorCode.NoMonster && MenuMgr.Instance.GetCurMenuName() == Menu) MenuMgr.Instance.PopMenu("");
            missed?.Invoke();
        });
    }

    /// <summary>Puts what was won into the bag at once, whether anybody looks or not.</summary>
    private void Take()
    {
        foreach (var (item, count) in data.Rewards)
        {
            if (item == Constant.ItemId.MonsterGems) Payment.Instance.AddShadowGems(count);
            else MyItems.Instance.AddItem(item, count);
        }
        monsterRewardList.AddRange(data.Rewards.Reverse());
        if (data.dropGems > 0) Payment.Instance.AddShadowGems(data.dropGems);
        monsterRewardList.RemoveRange(0, Math.Max(0, monsterRewardList.Count - MostRewards));
    }

    private static string NoMonster => _Global.ToString(Constant.ErrorCode.NoMonster);

    private void Tell(string code) =>
        ErrorMgr.Instance.PushError("",
            VeskNet.RefusalOf(code) == Constant.ErrorCode.TooYoungForMonsters ? Datas.getArStringWithParams("Error.err_9104", lvLimit) : VeskNet.Why(["", code]),
            true, Datas.getArString("Common.OK_Button"), null);

    /// <summary>The pools grow, and others win from them.</summary>
    public void GetMonsterPool() => VeskNet.shortRequest("getMonsterPool.php", new() { { "eventId", data.eventId } }, reply =>
    {
        (data.curCommonPool, data.curElitePool) = (_Global.INT32(reply["curCommonPool"]), _Global.INT32(reply["curElitePool"]));
        MenuMgr.Instance.SendNotification(Constant.Notice.MonsterPools, data);
        foreach (var won in EventCenterUtils.Elements(reply["rewardList"]).Reverse()) monsterEventList.Enqueue(new(won));
    }, errors =>
    {
        // Who chats or buys spears over their page reads it when he comes back: the page asks again and again.
        if (VeskNet.RefusalOf(errors.ElementAtOrDefault(1)) != Constant.ErrorCode.NoMonster || MenuMgr.Instance.GetCurMenuName() != Menu) return;
        Tell(NoMonster);
        MenuMgr.Instance.PopMenu(Menu);
    }, forceNoConnectMenu: true);

    /// <summary>Bags of spears, the smallest first.</summary>
    public List<HashObject> GetShopList()
    {
        SetShopItemList();
        return rtArr;
    }

    private void SetShopItemList()
    {
        rtArr = [];
        for (var id = Constant.ItemId.FirstSpearBag; id <= Constant.ItemId.LastSpearBag; id++)
        {
            var text = Text(id);
            if (Datas.Instance.itemlist()?["i" + text] is not { HasChildren: true } entry) continue;
            entry["id"] = new(text);
            rtArr.Add(entry);
        }
    }
}
