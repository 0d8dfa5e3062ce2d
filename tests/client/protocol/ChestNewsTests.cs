/*
 * Follows the chest list from request to sale: MystryChest sends the version it holds, ChestLoad
 * merges the answer with the cache file on a worker, and the merged list is then offered.
 * Depending on DataType the list comes as a packed message or as a tree of text, and LoadType
 * tells whether the start waits for it. The singleton, the cache file and the stored version carry
 * over between loads, and Restart drops the first of these to imitate a new run. The last tests
 * cover selling things for gold.
 */
using Highmarch.Engine;
using Chests = Highmarch.Rules.PBData.PBMsgResMystryChest;

namespace Highmarch.Client.Tests;

/// <summary>The list of chests on its way from the server, with the file that keeps it; and things that are sold.</summary>
public sealed class ChestNewsTests : NewsTest
{
    private const string Endpoint = "getMysteryChestList_proto.php";

    private string CacheFile => Path.Combine(Files.Data, "pbuff", "mystrychest.pb");

    /// <summary>
    /// World 0, the default, puts the chest on sale everywhere.
    /// </summary>
    private static Chests.ChestData Chest(int id, int world = 0, int exchange = 0) =>
        new() { id = id, icon = "c" + id, forSale = true, serverId = { world }, isExchange = exchange, gearDrop = { 5 } };

    private static string OnSale => string.Join(' ', MystryChest.Instance.ChestList.Select(row => MystryChest.Instance.GetChestImage(_Global.INT32(row["ID"]))));

    /// <summary>
    /// Runs one load to its end. The answer must be in place before the request goes out. Settle
    /// does not wait for the worker, so the loop polls for up to 20 seconds; without an answer
    /// there is nothing to wait for and it is skipped.
    /// </summary>
    private void Load(bool wait, PBMessage? answer)
    {
        Server.Messages[Endpoint] = answer;
        var chests = MystryChest.Instance;
        chests.LoadType = wait ? 1 : 0;
        if (wait) chests.InitWithSync();
        else chests.InitWithAsync();
        Settle();
        for (var i = 0; i < 2000 && answer != null && !MystryChest.Instance.IsLoadFinish; i++) Thread.Sleep(10);
    }

    /// <summary>Another run of the game, with the same files.</summary>
    private void Restart() => Stage.Set<MystryChest>(null);

    /// <summary>A start that waits for the list must not wait for ever.</summary>
    [Theory]
    [InlineData(FakeServer.Fails)]
    [InlineData("no message")]
    public void ALostListIsAskedForAgain(string answer)
    {
        // The list can be lost in two ways: the request itself fails, or a well-formed, encrypted
        // reply arrives that is a refusal instead of a list.
        if (answer == FakeServer.Fails) Server.Answer = _ => answer;
        else Server.Bytes = System.Text.Encoding.ASCII.GetBytes(DESHelper.DESEnCodeBytes_AES(new PBMsgResponse { ok = false, error_code = 999 }.ToBytes()));
        Load(true, null);
        // The flag stays down until a list has come, which keeps the start waiting. Pressing OK in
        // the dialog sends the request again, so the good answer is put in place first.
        Assert.Equal((Datas.getArString("Error.Network_error"), false), (Dialog, Flags.Instance.MYSTRY_CHEST_CONFIG));
        (Server.Answer, Server.Bytes) = (_ => """{"ok":true}""", null);
        Server.Messages[Endpoint] = new Chests { version = 5, data = { Chest(1) } };
        ErrorMgr.Instance.m_errorDialog.OnOkClick();
        Settle();
        Assert.Equal((true, "c1"), (Flags.Instance.MYSTRY_CHEST_CONFIG, OnSale));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyWhatHasChangedIsFetched(bool wait)
    {
        // Before a list is there, the id alone decides: 60000 counts as a chest and 59999 does
        // not.
        Assert.Equal((true, false, false), (MystryChest.Instance.IsMystryChest(60000), MystryChest.Instance.IsMystryChest(59999), MystryChest.Instance.IsLoadFinish));
        var heard = "";
        MystryChest.Instance.AddLoadMystryChestCallback(() => heard += "loaded");
        // Chest 2 is sold in world 77 alone, so it is known but not on sale. Chest 3 is on sale,
        // yet counts as an exchange chest and not as a mystery chest.
        Load(wait, new Chests { version = 5, data = { Chest(1), Chest(2, 77), Chest(3, 0, 1) }, ldata = { new() { id = 9, icon = "l", level = 12 } }, order = { 3, 1 } });
        Assert.Equal(("loaded", "c1 c3", 12), (heard, OnSale, MystryChest.Instance.GetLevelOfChest(9)));
        Assert.Equal((true, false, true), (MystryChest.Instance.IsMystryChest(2), MystryChest.Instance.IsMystryChest(3), MystryChest.Instance.IsExchangeChest(3)));
        Assert.Equal("5", Settings.Get("MystryChestVersion", ""));

        Restart();
        // After the restart the version can come only from what was stored. The answer holds just
        // chest 4, so the other chests and the order must come from the file.
        Load(wait, new Chests { version = 6, data = { Chest(4) } });
        Assert.Equal(5, Server.Message<PBData.PBMsgReqMystryChest>(Endpoint).version);
        Assert.Equal(("c1 c3 c4", "6"), (OnSale, Settings.Get("MystryChestVersion", "")));
        Assert.Equal([3, 1], MystryChest.Instance.ChestOrder);

        Restart();
        // An unchanged write time shows that an answer with nothing new leaves the file alone.
        var kept = File.GetLastWriteTimeUtc(CacheFile);
        Load(wait, new Chests { version = -1 });
        Assert.Equal(("c1 c3 c4", kept), (OnSale, File.GetLastWriteTimeUtc(CacheFile)));

        Restart();
        File.WriteAllText(CacheFile, "rubbish");      // then everything is asked for
        // An unreadable file counts as version 0, although the setting still says 6. Otherwise the
        // server could answer that nothing is new and the shop would stay empty.
        Load(wait, new Chests { version = 6, data = { Chest(1) } });
        Assert.Equal((0, "c1"), (Server.Message<PBData.PBMsgReqMystryChest>(Endpoint).version, OnSale));
    }

    [Fact]
    public void AnswersWithoutDataLoadNothing()
    {
        Load(true, null);
        Assert.False(MystryChest.Instance.IsLoadFinish);
    }

    [Fact]
    public void AWorkerThatWasGivenUpWritesNothing()
    {
        // Giving up and finishing exclude each other. Given up first, Run leaves no file; once Run
        // is done, GiveUp returns false and the result stands.
        var answer = In(new Chests { version = 7, data = { Chest(1) } });
        var late = new ChestLoad(answer, null, CacheFile);
        Assert.True(late.GiveUp());
        late.Run();
        Assert.False(File.Exists(CacheFile));
        var done = new ChestLoad(answer, null, CacheFile);
        done.Run();
        Assert.Equal((false, 7L, true), (done.GiveUp(), done.SavedVersion, File.Exists(CacheFile)));
    }

    [Fact]
    public void TheListMayComeAsATree()
    {
        MystryChest.Instance.DataType = 1;
        // World 0 among the worlds puts this chest on sale, and the keys of dropGear become the
        // gearDrop list.
        Server.Answer =
            _ =>
                """{"ok":true,"version":"3","data":{"61000":{"icon":"x","forSale":1,"serverId":[3,0],"dropGear":{"44":1}}},"ldata":{"8":{"level":4,"icon":"y"}},"order":[61000]}""";
        // The empty list is not the answer here, as the tree comes from another endpoint. It is
        // passed because Load polls for the worker only when its answer is not null.
        Load(true, new Chests());
        Assert.Equal(("x", 4, 44), (OnSale, MystryChest.Instance.GetLevelOfChest(8), MystryChest.Instance.GetChestItemRawData(61000)!.gearDrop[0]));

        Restart();
        MystryChest.Instance.DataType = 1;
        // A reply without data keeps the stored tree, with its levels and order. The request must
        // have named version 3 for the server to answer this way.
        Server.Answer = _ => """{"ok":true,"version":"3"}""";      // nothing new
        Load(true, new Chests());
        Assert.EndsWith("version=3", Server.Own("getMysteryChestList.php"));
        Assert.Equal(("x", 4, 61000), (OnSale, MystryChest.Instance.GetLevelOfChest(8), MystryChest.Instance.ChestOrder[0]));
    }

    /// <summary>
    /// With no version to compare, the second reply must replace the first although a stored list
    /// exists.
    /// </summary>
    [Fact]
    public void ATreeWithoutAVersionIsAlwaysNews()
    {
        foreach (var icon in (string[])["x", "y"])
        {
            Restart();
            MystryChest.Instance.DataType = 1;
            Server.Answer = _ => """{"ok":true,"data":{"61000":{"icon":"?","forSale":1,"serverId":[0]}}}""".Replace("?", icon, StringComparison.Ordinal);
            Load(true, new Chests());
            Assert.Equal(icon, OnSale);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATreeTellsWhatThePlayerMayChoose(bool wait)
    {
        var chests = MystryChest.Instance;
        (chests.DataType, chests.LoadType) = (1, wait ? 1 : 0);
        // For a tree the id range is not enough: 61000 is no chest until the list has come.
        Assert.False(chests.IsMystryChest(61000));
        // The key i7 is read as id 7. In rewardList the part that is no pair and the empty end are
        // skipped, which leaves two rewards.
        const string reply =
            """{"ok":true,"version":"3","data":{"i7":{"icon":"s","forSale":1,"serverId":[0],"price":50,"discountStarttime":5},"61000":{"icon":"x","forSale":1,"serverId":[0],"price":90,"discountPrice":60,"discountStarttime":5,"discountFinishtime":9,"rewardList":"1001_2;nothing;3_1;","selectLimit":2}}}""";
        Server.Answer = _ => reply;
        if (wait) chests.InitWithSync();
        else chests.InitWithAsync();
        Settle();
        for (var i = 0; i < 2000 && !MystryChest.Instance.IsLoadFinish; i++) Thread.Sleep(10);
        // Chest 61000 lets the player choose, as it has a reward list and a limit; chest 7 has
        // neither.
        Assert.Equal(("x s", true, false), (OnSale, chests.priv_IsChest(61000), chests.priv_IsChest(7)));
        // Chest 61000 sells at its discount of 60 and keeps 90 as its price. Chest 7 names a start
        // of 5 but no discount price or finish, so its start reads 0.
        Assert.Equal("60 90 5 0",
            string.Join(' ', new[] {
                chests.GetChestItemData(61000)!["salePrice"], chests.GetChestItemData(61000)!["price"],
                chests.GetChestItemData(61000)!["discountStartTime"],
                chests.GetChestItemData(7)!["discountStartTime"] }.Select(_Global.GetString)));
        var row = chests.priv_ChestItem(61000)!;
        Assert.Equal("1001x2 3x1 of 2",
            string.Join(' ',
                row["RewardArray"]!.Select(reward => $"{_Global.INT32(reward.Value["ItemId"])}x{_Global.INT32(reward.Value["ItemCount"])}")) + " of " + _Global.INT32(
                    row["SelectLimit"]));
    }

    [Fact]
    public void ASaleBringsGoldToTheCityThatIsNamed()
    {
        // Three of item 5 are owned but the answer sells five, and the count must stop at 0. The
        // 70 gold goes to city 8, which the answer names, while city 0 keeps its 10.
        Grow("""{"items":{"i5":3},"resources":{"city0":{"rec1":[0,0,0,0]},"city8":{"rec1":[0,0,0,0]}},"citystats":{"city0":{"gold":[10,0]},"city8":{"gold":[1,0]}}}""");
        Resource.Instance.init(Seed);
        Server.Messages["sellItem.php"] = new PBMsgSellItem { itemId = 5, itemNum = 5, totalGold = 70, cityId = 8 };
        SellItemMgr.instance.RequestSell(5, 5);
        Settle();
        Assert.Equal(("SellItemOK", 0), (string.Join(' ', Told.Split(' ').Where(name => name.StartsWith("Sell", StringComparison.Ordinal))), Has(5)));
        Assert.Equal((10, 71), (_Global.INT32(Seed.At("citystats", "city0", "gold", "a0")), _Global.INT32(Seed.At("citystats", "city8", "gold", "a0"))));
        // Nothing is asserted here: an empty answer passes if it does not throw.
        SellItemMgr.instance.OnSellOk(null);
    }

    [Fact]
    public void SomeThingsCannotBeSold()
    {
        // Both ends of a range belong to it, and a range may be a single id, such as 20.
        Load<GDS_UnSellItem, DataTable.UnSellitem>("STARTITEMID=10 ENDITEMID=12", "STARTITEMID=20 ENDITEMID=20");
        Assert.Equal([true, false, false, true, false, true], new[] { 9, 10, 12, 13, 20, 21 }.Select(SellItemMgr.instance.CanSell));
    }
}
