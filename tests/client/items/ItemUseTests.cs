/*
 * Checks how an item id leads to an action, which request MyItems then sends, and what the answer
 * changes in the seed. Most tests grow a seed, set Server.Answer, use an item and call Settle
 * before they look at the requests, the items left and the changed values. Where nothing may be
 * sent, the list of requests is expected to be empty. Server.Answer has to be set before the item
 * is used, because the reply is made from it.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>What is asked of the realm when an item is used, and what its answer changes.</summary>
public sealed class ItemUseTests : NewsTest
{
    private sealed class Kinds : IItemKinds
    {
        /// <summary>
        /// Several ids here are claimed by more than one rule, to test which comes first. 2101 is
        /// called a shadow gem but counts as Gems, 351 is called a knight's item but is a Plan, and
        /// 45001 is both relic and knight's item and goes to Relic. 800, 801 and 802 get no action
        /// although a kind claims them.
        /// </summary>
        public bool IsMystryChest(int id) => id is 800 or 20500 or 60001;
        public bool IsLevelChest(int id) => id == 60002;
        public bool IsShadowGem(int id) => id is 2101 or 6100;
        public bool IsRelic(int id) => id is 801 or 45001;
        public bool IsKnight(int id) => id is 802 or 351 or 45001;
    }

    /// <summary>Where ranges and lists overlap, the first that takes an item has it.</summary>
    [Theory]
    [InlineData("None", 511, 701, 800, 801, 802, 899, 21100, 7, 1203, 3101, 902)]
    [InlineData("Chest", 10000, 19999, 20500, 60001)]
    [InlineData("LevelChest", 30001, 30100, 60002)]
    [InlineData("Troops", 50000, 60003)]
    [InlineData("ResourceBoost", 101, 143)]
    [InlineData("GatherBoost", 144, 149)]
    [InlineData("CombatBoost", 261, 311)]
    [InlineData("Gems", 2101)]
    [InlineData("ShadowGems", 6100)]
    [InlineData("Relic", 45001)]
    [InlineData("Plan", 351, 48203)]
    [InlineData("Feast", 352)]
    public void EachItemHasOneAction(string action, params int[] items) =>
        Assert.All(items, item => Assert.Equal((item, action), (item, ItemActions.Of(item, new Kinds()).ToString())));

    /// <summary>
    /// The seed for most uses: nine of nearly each item, so that what is left shows how many were
    /// taken. The bonus entries start at 0 or at a small count, which makes a change visible at the
    /// path that a row names.
    /// </summary>
    private const string State = """
        {"player":{"userId":7,"gems":5,"title":3},"cities":{"a0":{"a0":"0","a6":1}},"resources":{"city0":{"rec1":[0,0,0,0]}},"citystats":{"city0":{"gold":[10,0]}},"units":{"city0":{"unt1":4}},
        "bonus":{"bC1000":{"bT1001":0},"bC2600":{"bT2603":"2"},"bC410":{"a0":0,"a1":0},"bC3400":{"bT3402":0},"bC3500":{"bT3501":0},"bC3501":{"bT3511":{"times":0,"itemId":0}},"bC3502":{"bT3501":{"time":0,"itemId":0}}},
        "items":{"i101":9,"i291":9,"i411":9,"i3401":9,"i3500":9,"i3502":9,"i2102":9,"i1001":9,"i50011":9,"i501":9,"i10005":9,"i30005":9,"i4201":3,"i901":9,"i942":9,"i941":1,"i351":9}}
        """;

    /// <summary>What the order was, how many are left, what the callback heard before and after the answer, and the changed place.</summary>
    [Theory]
    [InlineData(101, 1, """ "expire":99 """, "boostProduction.php: iid=101 cid=0", 8, "1", "bonus.bC1000.bT1001=99")]
    [InlineData(291, 1, """ "expire":99 """, "boostCombat.php: iid=291 cid=0", 8, "1", "bonus.bC2600.bT2603=3")]
    [InlineData(411, 1, """ "expire":99,"size":20 """, "boostMarchSize.php: iid=411", 8, "1", "bonus.bC410.a0=20")]
    [InlineData(3401, 1, """ "info":{"cityOrder":2,"expireTime":77} """, "useItem.php: itemId=3401 itemQty=1 cityId=0", 8, "1", "bonus.bC3400.bT3402=77")]
    [InlineData(3502, 1, """ "info":{"type":2,"luckType":1,"value":6} """, "useItem.php: itemId=3502 luckType=1 itemQty=1", 8, "1", "bonus.bC3501.bT3511.times=6")]
    [InlineData(3502, 1, """ "info":{"type":1,"luckType":1,"value":6} """, "useItem.php: itemId=3502 luckType=1 itemQty=1", 8, "1", "bonus.bC3500.bT3501=6")]
    [InlineData(3500, 1, """ "info":{"type":1,"luckType":1,"value":6} """, "useItem.php: itemId=3500 luckType=1 itemQty=1", 8, "1", "bonus.bC3502.bT3501.time=6")]
    [InlineData(2102, 4, """ "gems":200 """, "depositGems.php: iid=2102 cid=0 count=4", 5, "1", "player.gems=205")]
    [InlineData(1001, 4, """ "rtype":0,"amt":4000 """, "resourceCrate.php: iid=1001 cid=0 cnt=4 userid=7", 5, "4", "citystats.city0.gold.a0=4010")]
    [InlineData(50011, 3, """ "troopType":1,"amount":304 """, "addTroopsBatchItem.php: iid=50011 cid=0 itemcount=3", 6, "3", "units.city0.unt1=304")]
    [InlineData(50011, 1, """ "troopType":1,"amount":104 """, "addTroops.php: iid=50011 cid=0", 8, "1", "units.city0.unt1=104")]
    [InlineData(501, 5, """ "medals":{"i3":1} """, "medals.php: iid=501 cid=0 requestType=DRAW_ITEM", 8, "1", "items.i3=1")]
    [InlineData(10005, 5, """ "items":{"i3":15} """, "itemChest.php: iid=10005 boxnum=5 userid=7", 4, "1", "items.i3=15")]
    [InlineData(30005, 5, """ "items":{"i3":2} """, "itemChest.php: iid=30005 userid=7", 8, "1", "items.i3=2")]
    [InlineData(942, 1, """ "items":{"i941":5} """, "itemChest.php: iid=942 userid=7", 8, "1", "items.i941=6")]
    [InlineData(901, 1, """ "truceExpireUnixTime":88 """, "doveOut.php: iid=901", 8, "1", "player.truceExpireUnixTime=88")]
    [InlineData(351, 1, """ "n":1 """, "fertilizePeople.php: itemid=351 cid=0", 8, "1", "player.gems=5")]
    public void UsingAnItem(int item, int count, string answer, string order, int left, string heard, string changed)
    {
        // The item data is loaded after the seed has grown and before the item is used.
        Grow(State);
        Datas.Instance.loadDataFromLocal();
        TestStage.GiveSeed();
        // Only the endpoint that the row expects gets the row's answer; other requests get a bare
        // ok. An item sent to the wrong endpoint therefore changes nothing and the row fails.
        Server.Answer = endpoint => order.StartsWith(endpoint, StringComparison.Ordinal) ? """{"ok":true,""" + answer + "}" : """{"ok":true}""";
        var done = "";
        // What the callback hears is strung together, so a second call would show: "1" would
        // become "11". The number is not always the count used: four of 2102 leave five, yet the
        // callback hears 1.
        MyItems.Instance.Use(item, count, used => done += used);
        Settle();
        var endpoint = order[..order.IndexOf(':')];
        var (path, value) = (changed[..changed.IndexOf('=')], changed[(changed.IndexOf('=') + 1)..]);
        // Amounts in an answer are not treated alike. Gems are added (5 + 200 = 205), and so are
        // gold (10 + 4000 = 4010) and items (1 + 5 = 6), but the amount of troops is the new
        // total: 4 becomes 304 and not 308. Items without a batch order, such as 501 and 30005,
        // lose one though five were asked for.
        Assert.Equal((order, left, heard, value), ($"{endpoint}: {Server.Own(endpoint)}", MyItems.Instance.GetItemCount(item), done, _Global.GetString(Seed.At(path.Split('.')))));
    }

    /// <summary>A page lists what was in a trunk: the message below it is short.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyWhatNoPageShowsIsNamed(bool isListed)
    {
        Grow(State);
        Datas.Instance.loadDataFromLocal();
        MyItems.Instance.useChestGain(JSONParse.ParseStatic("""{"i1": 2, "i3": 6, "i941": 1}"""), 60001, true, isListed);
        // Item 3, of which six were gained, is named in the message only if no page lists it.
        Assert.Equal(!isListed, MenuMgr.Instance.floatMessage!.txt.Contains(MyItems.Named(3, 6), StringComparison.Ordinal));
    }

    [Fact]
    public void ARefusedItemIsKept()
    {
        // One item is used with a callback and one without, so a refusal must neither report
        // success nor stumble over a missing callback. Both counts stay at nine.
        Grow(State);
        Server.Answer = _ => """{"ok":false,"error_code":"3","msg":"no"}""";
        MyItems.Instance.Use(1001, 2, _ => Assert.Fail());
        MyItems.Instance.Use(10005, 2, null);
        Settle();
        Assert.Equal((9, 9), (Has(1001), Has(10005)));
    }

    /// <summary>The name that the player bears already costs nothing.</summary>
    [Theory]
    [InlineData("Ada", "")]
    [InlineData("Al", "")]
    [InlineData("Bea", "buyItemBatch.php changename.php")]
    public void ANameIsBoughtOnlyWhenItIsAnother(string name, string asked)
    {
        SpeedUp.SetSpeedUpIsOpenHint(true);
        // The seed holds no item for a new name, so one must be bought first. "Ada" is the name
        // already borne and "Al" is not allowed; for both, nothing is asked and no gems are spent.
        Grow("""{"player":{"userId":7,"gems":5000,"name":"Ada"},"players":{"u0":{"n":"Ada"}},"cities":{"a0":{"a0":"0","a6":1}}}""");
        MyItems.Instance.changeNameBuyAndDo(name);
        Settle();
        // The endpoints are joined in the order of asking, so the purchase must come before the
        // change of name.
        Assert.Equal(asked, string.Join(' ', Server.Asked.Select(request => request.Endpoint)));
    }

    [Theory]
    [InlineData("Sir Bob", "Error.err_51")]
    [InlineData("Al", "Error.NameNotAllowed")]
    public void WhoBuysANameReadsWhatIsWrongWithIt(string name, string told)
    {
        new SceneObject("Errors").Add<ErrorsInFront>();
        Grow("""{"player":{"userId":7,"gems":5000,"name":"Ada"}}""");
        MyItems.Instance.changeNameBuyAndDo(name);
        // The dialog is read without Settle, as the name is judged before anything is asked of the
        // server. The text is looked up by its key, which keeps the test free of the wording.
        Assert.Equal(Datas.getArString(told), ErrorMgr.Instance.m_errorDialog.errorMsg!.txt);
    }

    [Fact]
    public void AnotherNameOfACityStandsOnTheMapToo()
    {
        // The city with id 5 lies at 3,1, and the map's memory is given a tile for that same place
        // under the old name. Without that tile there would be nothing on the map to rename.
        Grow("""{"player":{"userId":7},"cities":{"a0":{"a0":"5","a1":"Oldham","a2":3,"a3":1,"a6":1}},"items":{"i923":1}}""");
        var map = MapMemCache.instance;
        var tiles = new HashObject();
        tiles.Make(MapMemCache.TileName(3, 1), "cityName").Value = "Oldham";
        map.updateBlock("bl_0_bt_0", tiles);
        MyItems.Instance.setNewCityName("Newham", 5);
        Settle();
        // The new name must have reached the tile, and the one item 923 must be spent.
        Assert.Equal(("Newham", 0), (_Global.GetString(map.getTileInfoData(3, 1)?["cityName"]), Has(923)));
    }

    /// <summary>With the fifth level of his castle a new ruler loses his protection: whatever raises it asks first.</summary>
    [Theory]
    [InlineData(48030, 4, "")]
    [InlineData(48202, 4, "")]
    [InlineData(48030, 3, "upgradeBuilding.php")]
    [InlineData(48020, 4, "upgradeBuilding.php")]
    [InlineData(48201, 4, "useItem.php")]
    public void APlanForTheCastleAsksBeforeItEndsTheProtection(int plan, int castle, string sent)
    {
        // The castle stands at pos0 with its level in a1, and the protection still has 99 seconds
        // to run. A plan that would lift level 4 to 5 must stop at the question.
        Grow($$"""
            {"player": {"userId": 7, "beginnerProtectionExpireUnixTime": {{Now + 99}} }, "cities": {"a0": {"a0": "0", "a6": 1} },
             "buildings": {"city0": {"pos0": {"a0": "0", "a1": {{castle}} } } }, "items": {"i{{plan}}": 1} }
            """);
        MyItems.Instance.Use(plan);
        Settle();
        // An empty text means that Use sent nothing and is waiting for the ruler's word. The other
        // rows show that a castle at level 3, or a plan for something else, goes straight to the
        // server.
        Assert.Equal(sent, string.Join(' ', Server.Asked.Select(request => request.Endpoint)));
    }

    /// <summary>Whoever moves again is told where he lives.</summary>
    [Fact]
    public void ACityThatMovesToAPlaceIsInItsProvince()
    {
        // The city starts in province 5 and the answer names 12, so the province must be taken
        // from the answer along with the place.
        Grow("""{"player":{"userId":7},"cities":{"a0":{"a0":"0","a1":"Oldham","a2":3,"a3":1,"a4":5,"a6":1}},"items":{"i912":1}}""");
        Server.Answer = _ => """{"ok":true,"x":700,"y":20,"province":12}""";
        MyItems.Instance.useTeleportDo(912, 700, 20);
        Settle();
        Assert.Equal((700, "12"), (_Global.INT32(Seed.At("cities", "a0", "a2")), _Global.GetString(Seed.At("cities", "a0", "a4"))));
    }

    [Fact]
    public void SpearsGoWithoutAskingAndNeverBelowNone()
    {
        // Three are held and five are used: the count stops at 0 instead of falling to -2. The
        // callback still hears 1, and no request is made.
        Grow(State);
        var done = "";
        MyItems.Instance.Use(4201, 5, used => done += used);
        Assert.Equal((0, "1", 0), (Has(4201), done, Server.Asked.Count));
    }

    /// <summary>A chest with gear stays closed while the blacksmith has no room for it.</summary>
    [Fact]
    public void GearNeedsRoom()
    {
        // Chest 10005 is marked as one that holds gear by putting gearItems before the items of
        // the common seed. The data is loaded afterwards, as in the other uses.
        Grow(State.Replace("\"items\":", "\"gearItems\":{\"i10005\":1},\"items\":", StringComparison.Ordinal));
        Datas.Instance.loadDataFromLocal();
        TestStage.GiveSeed();
        Server.Answer = _ => """{"ok":true,"items":{"i3":1},"gearDrop":{"g5009":{"uid":5009,"gid":1000001,"t":1,"s":{}}}}""";
        // Both chests would get the same answer, so only the mark tells them apart. 10005 must
        // stay at nine without a request, while 10006 is opened.
        MyItems.Instance.Use(10005);
        MyItems.Instance.Use(10006);
        Settle();
        Assert.Equal(("", "iid=10006 boxnum=1 userid=7"), (MyItems.Instance.GetItemCount(10005) == 9 ? "" : "opened", Server.Own("itemChest.php")));
        // The gear that drops from the unmarked chest still reaches the blacksmith, under its uid.
        Assert.NotNull(GearManager.Instance.GearWeaponry.GetArm(5009));
    }
}
