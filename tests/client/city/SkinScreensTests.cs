/*
 * Plays the castle's skin tab from opening it to the requests it sends. The constructor builds the
 * menus, settles a sample city, reads the real skin tables, fixes the clock and opens the tab,
 * which sends the first request. The fake server answers skin requests with the field skins, so a
 * test sets that field before the step that makes the screen ask. Asked then tells which requests
 * went out, and Shown which texts were drawn.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The castle's last tab: skins are put on, run out, and are made longer with items.</summary>
public sealed class SkinScreensTests : NetTest
{
    private readonly Pointer player;
    private string skins = State("3", 5);

    public SkinScreensTests()
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        new SceneObject("Errors").Add<ErrorsInFront>();
        player = new(Stage, 0.02f);
        Stage.Gui!.Recording = true;
        SampleCity.Settle();
        foreach (var table in (NewGDS[])[Table<GDS_CitySkin>(), Table<GDS_SkinItem>(), Table<GDS_CitySkinBuff>()])
            table.Read(File.ReadAllText(Path.Combine(Folders.Content, "tables", table.FileName + ".tsv")));
        GameMain.unixtime = CitySkinDataManager.Instance.GetSkinTimeStamp("2026-01-01 12:00:00");
        // The function reads skins anew for each request, so a test can change the next answer
        // without replacing the function.
        Server.Answer = endpoint => endpoint == "cityReplaceSkin.php" ? skins : """{"ok":true}""";
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
        Frames(5);
        MenuMgr.Instance.PushMenu("NewCastleMenu", Building.Instance.buildingInfo(0, 0), "trans_immediate");
        Frames();
        Castle.toolBar.selectedIndex = 4;
        Frames();
    }

    private static T Table<T>() where T : NewGDS => GameMain.GdsManager.GetGds<T>()!;
    private static NewCastleMenu Castle => (NewCastleMenu)MenuMgr.Instance.getMenu("NewCastleMenu")!;
    private static CitySkinView List => Castle.skinContent.citySkinView;
    /// <summary>
    /// Keeps the request type and the skin or item id: "1" fetches the skins, "2 2" puts on skin 2,
    /// "2 0" takes the skin off and "3 46011" uses an item.
    /// </summary>
    private string Asked => string.Join(", ", Server.Asked.Where(request => request.Endpoint == "cityReplaceSkin.php")
        .Select(request => string.Join(' ', request.Fields.Where(told => told.Key is "type" or "skinId" or "iid").Select(told => told.Value))));
    private string[] Shown => [.. Stage.Gui!.Drawn.Select(it => it.Text)];

    /// <summary>The player has the skins 2 and 3, the second for some minutes.</summary>
    private static string State(string used, int minutes) => $$$"""
        {"ok":true,"result":{"inuse":"{{{used}}}","items":{"46011":{"count":1},"46031":{"count":1}},"skins":{
        "a":{"skinid":"2","begintime":"2026-01-01 00:00:00","endtime":"2026-02-01 00:00:00"},
        "b":{"skinid":"3","begintime":"2026-01-01 00:00:00","endtime":"2026-01-01 12:{{{minutes:00}}}:00"} } } }
        """;

    private void Frames(int count = 60)
    {
        for (; count > 0; count--) player.Frame();
    }

    private void Click(Button button)
    {
        // Calls the button itself, without the pointer, so its place on the screen does not
        // matter.
        button.Click();
        Frames();
    }

    [Fact]
    public void AnotherSkinIsPutOn()
    {
        // Skin 3 has five minutes left and skin 2 until February, so 3 stands before 2; skin 4 is
        // not owned and comes last.
        Assert.Equal(("1", "3", "0 3 2 4"), (Asked, List.currentCitySkinId, string.Join(' ', Enumerable.Range(0, 4).Select(List.GetItemCitySkinIDByIndex))));
        Click(List.CitySkinViewItemByID("3")!.selectBtn);
        // Skin 3 is already worn, so choosing it again must send nothing.
        Assert.Equal("1", Asked);
        skins = State("2", 5);
        Click(List.CitySkinViewItemByID("2")!.selectBtn);
        Assert.Equal(("1, 2 2", "2"), (Asked, List.currentCitySkinId));
        Assert.True(List.CitySkinViewItemByID("4")!.selectBtn.disabled);
    }

    /// <summary>Nobody tells this page what came out of a chest.</summary>
    [Fact]
    public void ASkinThatWasJustWonIsCounted()
    {
        MyItems.Instance.AddItem(46031, 3);
        List.SetListData();
        // The server told of one such item. The count shown is the 3 from MyItems, neither 1 nor
        // the sum of both.
        Assert.Equal(3, CitySkinDataManager.Instance.GetCitySkinDataByID("4")!.itemLst.Find(item => item.id == 46031)!.count);
    }

    [Fact]
    public void AWornSkinRunsOutOnce()
    {
        // The request to take the skin off will fail. The row must go inactive all the same, and
        // the 60 frames that follow must not send the request again.
        skins = """{"ok":false,"error_code":7}""";
        GameMain.unixtime += 300;
        Frames();
        var row = List.CitySkinViewItemByID("3")!;
        Assert.Equal(("1, 2 0", true, Datas.getArString("CastleSkin.Inactive")), (Asked, row.selectBtn.disabled, row.itemDescription.txt));
    }

    [Fact]
    public void AWornSkinThatHadRunOutIsTakenOff()
    {
        // The clock jumps to 12:05, the very second in which skin 3 ends, and the list is rebuilt
        // before a frame can notice it. The rebuild itself has to lead to the request, once.
        GameMain.unixtime += 300;
        List.ItemsUpdateAndOrder(null);
        Frames();
        Assert.Equal("1, 2 0", Asked);
    }

    /// <summary>
    /// Skin 2 lasts until February, so using an item on it asks first and sends nothing before
    /// "Yes". Skin 4 is not owned, so its item goes at once.
    /// </summary>
    [Theory]
    [InlineData("2", 46011, true)]
    [InlineData("4", 46031, false)]
    public void AnItemIsUsedAtOnceUnlessThereIsTimeLeft(string skin, int item, bool asks)
    {
        Click(List.CitySkinViewItemByID(skin)!.btnGoto);
        player.Click(Stage.Gui!.Drawn.First(it => it.Text == Datas.getArString("Common.Use_button")).Area.Center);
        Frames();
        Assert.Equal(asks, Shown.Contains(Datas.getArString("CastleSkin.Tips3")));
        if (asks)
        {
            Assert.Equal("1", Asked);
            player.ClickOn(Datas.getArString("Common.Yes"));
            Frames();
        }
        Assert.Equal("1, 3 " + item, Asked);
        player.Key(GuiKey.Escape);          // leaves the items, not the castle
        Frames();
        Assert.Contains(Datas.getArString("CastleSkin.Text1"), Shown);
    }

    /// <summary>The item was used, and only the answer was lost. "Retry" finds the look there, and asks before another item goes.</summary>
    [Fact]
    public void AnItemIsNotUsedTwiceForALostAnswer()
    {
        Click(List.CitySkinViewItemByID("4")!.btnGoto);
        // From here on skin requests fail, so the use of the item is sent but its answer never
        // arrives.
        skins = FakeServer.Fails;
        player.Click(Stage.Gui!.Drawn.First(it => it.Text == Datas.getArString("Common.Use_button")).Area.Center);
        Frames();
        Assert.True(ErrorMgr.Instance.IsShow());
        // The next answer has skin 4 in place of skin 2, with time left until February, and two
        // items in stock, so that another could be used.
        skins = State("3", 5).Replace("\"2\",", "\"4\",").Replace("\"46031\":{\"count\":1}", "\"46031\":{\"count\":2}");
        ErrorMgr.Instance.m_errorDialog.btnConfirm!.Click();
        Frames();
        // The retry fetches the skins (type 1) and does not send type 3 again. As skin 4 now has
        // time left, the question comes up before a second item is spent.
        Assert.Equal("1, 3 46031, 1", Asked);
        Assert.Contains(Datas.getArString("CastleSkin.Tips3"), Shown);
    }

    /// <summary>Who closes the message is not asked again and again.</summary>
    [Fact]
    public void AListThatCannotBeHadStaysEmpty()
    {
        skins = """{"ok":false,"error_code":7}""";
        // Forty days put both skins past their ends, so the list has to ask the server again, and
        // gets a refusal.
        GameMain.unixtime += 40 * Day;
        List.SetListData();
        Frames();
        // Taken before the message is closed, so that a request sent because of the closing would
        // show as a difference.
        var asked = Asked;
        Assert.True(ErrorMgr.Instance.IsShow());
        ErrorMgr.Instance.m_errorDialog.btnClose!.Click();
        Frames();
        Assert.Equal((asked, false, false), (Asked, ErrorMgr.Instance.IsShow(), List.IsCitySkinUpdated));
    }
}
