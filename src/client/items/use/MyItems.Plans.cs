/*
 * Spends plans, contracts and knight letters through the server and carries the answer into the
 * local seed. UsePlan may ask the player first, SendPlan picks one of three requests by the item's
 * id, and the reply goes to Welcome, RaiseOne or RaiseMany inside Used, which then takes one item
 * away. A raised building is handled by its job in the building queue if there is one for its
 * slot, and is otherwise written straight into the seed by Put.
 */
namespace Highmarch.Client;

// Plans and contracts that raise buildings at once, and letters that bring knights.
public sealed partial class MyItems
{
    /// <summary>
    /// The castle level from which the next raise ends the protection. RaiseMany ends it at level
    /// 5, so the two numbers must change together.
    /// </summary>
    private const int LastProtected = 4;

    /// <summary>A building as the realm tells it after it was raised.</summary>
    private readonly record struct Raised(int Id, int Slot, int Type, int Level, int City)
    {
        public static Raised Of(HashObject told) => new(_Global.INT32(told["buildingId"]), _Global.INT32(told["buildingPosition"]),
            _Global.INT32(told["buildingType"]), _Global.INT32(told["buildingLevel"]), _Global.INT32(told["cityId"]));

        public string SlotKey => "pos" + Text(Slot);
    }

    /// <summary>Uses a plan. Players who would lose the protection of beginners, because it raises their castle, are asked first.</summary>
    private void UsePlan(ItemUse use)
    {
        // An id outside Contracts yields the default entry, whose Castle is false, so it only
        // counts when it is the castle plan itself.
        var raisesCastle = use.Id == PlanItems.OfCastle || PlanItems.Contracts.GetValueOrDefault(use.Id).Castle;
        if (!raisesCastle || !IsLastProtected(use.City)) SendPlan(use);
        else MenuMgr.Instance.Ask(new(Datas.getArString("ModalBuild.CastleUpgrade"), () => SendPlan(use)) { Shape = QuestionShape.Low });
    }

    /// <summary>
    /// Both must hold: a castle at exactly level 4 and an expiry time still ahead. At level 3 or 5,
    /// or once the time has passed, the plan goes out unasked.
    /// </summary>
    private static bool IsLastProtected(int city) =>
        _Global.INT32(Seed.At("buildings", "city" + Text(city), "pos0", "a1")) == LastProtected
            && GameMain.unixtime < _Global.INT64(Seed.At("player", "beginnerProtectionExpireUnixTime"));

    /// <summary>
    /// Knight items are tested first, then ids without a contract; contracts are what remains. Used
    /// gets no text because the handlers show their own messages.
    /// </summary>
    private void SendPlan(ItemUse use)
    {
        var form = new Form { { "cityId", use.City }, { "itemId", use.Id } };
        if (General.Instance.IsShopProp(use.Id)) VeskNet.DoRequest("hireknight.php", form, Used(use, text: null, take: reply => Welcome(use.City, reply["info"])), null);
        else if (!PlanItems.Contracts.ContainsKey(use.Id)) VeskNet.DoRequest("upgradeBuilding.php", form, Used(use, text: null, take: RaiseOne), null);
        else
        {
            form.Add("itemQty", 1);
            form.Add("task", "building_upgrade");
            VeskNet.DoRequest("useItem.php", form, Used(use, text: null, take: RaiseMany), null);
        }
    }

    private static void RaiseOne(HashObject reply)
    {
        // Without "info" no building changes, but Used still takes the item away afterwards.
        if (reply["info"] is not { } told) return;
        var raised = Raised.Of(told);
        MenuMgr.Instance?.PushMessage(Datas.GetFormattedString("ToasterPrompt.DivineUpgradeUsed", Datas.getArString("buildingName.b" + Text(raised.Type))));
        // A job for the same slot is ended by setting its time to 0 and updating the queue; the
        // seed is written here only when there is no such job.
        if (BuildingQueueMgr.instance.first(raised.City) is { } job && job.slotId == raised.Slot)
        {
            (job.endTime, job.level) = (0, raised.Level);
            BuildingQueueMgr.instance.update();
        }
        else if (Seed.At("buildings", "city" + Text(raised.City), raised.SlotKey) is { } slot) Stand(slot, raised);
        DailyQuestManager.Instance.Ask(DailyQuestType.Building);
    }

    private static void Stand(HashObject slot, in Raised raised)
    {
        Put(slot, raised);
        GameMain.Instance.onBuildingFinish(raised.Slot, raised.Type, raised.Level, -1);
    }

    /// <summary>
    /// Stored as text: type 7 at level 5 in slot 3 with id 90 becomes "7", "5", "3", "90".
    /// IsLastProtected reads the level from a1.
    /// </summary>
    private static void Put(HashObject slot, in Raised raised) =>
        (slot["a0"], slot["a1"], slot["a2"], slot["a3"]) = (new(Text(raised.Type)), new(Text(raised.Level)), new(Text(raised.Slot)), new(Text(raised.Id)));

    private static void RaiseMany(HashObject reply)
    {
        SoundMgr.Instance.PlayEffect("toast", TextureType.AUDIO);
        Toast("ToastMsg.UpgradeSucceed");
        if (Seed["buildings"] is not { } buildings) return;
        // Collected first and announced in a second loop, so that onBuildingFinish runs when the
        // whole answer is already in the seed.
        var standing = new List<Raised>();
        foreach (var told in _Global.GetObjectValues(reply["info"]))
        {
            var raised = Raised.Of(told);
            if (BuildingQueueMgr.instance.finish(raised.City, raised.Slot)) continue;
            standing.Add(raised);
            Put(buildings.Make("city" + Text(raised.City), raised.SlotKey), raised);
            if (raised is { Slot: 0, Level: 5 }) BuffAndAlert.Instance.EndProtection();
            BuildingDecMgr.getInstance().checkIsConditionReach(raised.Type);
        }
        // Buildings of other cities are only stored, since this call names a slot but no city.
        foreach (var raised in standing)
            if (raised.City == GameMain.Instance.getCurCityId()) GameMain.Instance.onBuildingFinish(raised.Slot, raised.Type, raised.Level, -1);
        BuildingQueueMgr.instance.update();
        DailyQuestManager.Instance.Ask(DailyQuestType.Building);
    }

    private static void Welcome(int city, HashObject? knight)
    {
        if (knight?["knightId"] is { } id)
        {
            // Must come before the message: getKnightShowName looks the knight up among the city's
            // knights and gives "" when he isn't there.
            UpdateSeed.Instance.addKnights(new() { ["city" + Text(city)] = new() { ["knt" + _Global.GetString(id)] = knight } });
            MenuMgr.Instance?.PushMessage(Datas.GetFormattedString("ToasterPrompt.PumpkinKnightUsed",
                _Global.Plain(General.Instance.getKnightShowName(_Global.GetString(knight["knightName"]), GameMain.Instance.getCurCityOrder()))));
        }
    }
}
