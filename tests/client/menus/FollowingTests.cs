/*
 * Opens a page, changes the game under it and compares what it then draws with what a fresh
 * opening draws. The page table gives, for each name, the state to settle, the way to the page and
 * the change; the theory runs them in that order, moves GameMain.unixtime on by a second and takes
 * the same way in again. Said turns the drawn widgets into lines of text, which the comparisons
 * rest on. The other tests let bag and troop counts rise and fall under a screen, empty a resource
 * under the war hall, and replace the queue of running work while its page is open.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>What a page tells changes while it is open: a second later it tells what it would if it were opened now.</summary>
public sealed partial class FollowingTests : PlayedScreensTest
{
    /// <param name="Settle">The game before.</param>
    /// <param name="Open">The player's way to the page.</param>
    /// <param name="Change">What happens while he reads it.</param>
    private sealed record Page(Action Settle, Action<FollowingTests> Open, Action<FollowingTests> Change);

    /// <summary>
    /// The entries hold delegates, so nothing touches the game until a test picks a key. Settle has
    /// to run first, because the ways in read shared state such as the seed and Building.Instance.
    /// </summary>
    private static readonly Dictionary<string, Page> pages = new()
    {
        ["recipes"] = new(() => WorkShopStates.Settle(), static test => test.OpenRecipes(), _ => MyItems.Instance.subtractItem(Ruby, 4)),
        ["recipe"] = new(() => WorkShopStates.Settle(), static test =>
        {
            test.OpenRecipes();
            test.Press("Ruby 2");
        }, _ => MyItems.Instance.subtractItem(Ruby, 4)),
        ["wounded"] = new(() => HospitalStates.Settle(HospitalStates.Wounded), static test =>
        {
            // Static state that is written before the menu opens. The way in runs twice in a test,
            // so the index is set again for the second opening.
            HospitalMenu.gm_startPageIndex = 1;
            test.Open("HospitalMenu", Building.Instance.buildingInfo(6, Constant.Building.HOSPITAL));
        }, _ =>
        {
            // The result is worked out from the present seed by HealRules and handed straight to
            // the menu's static handler, without a request. The notice is sent by hand afterwards.
            HospitalMenu.DoneHealOK(0, HealRules.Wounded(GameMain.Instance.getSeed(), 0));
            MenuMgr.Instance.sendNotification(Constant.Notice.HOSPITAL_DATA_CHANGED, null);
        }),
        ["castle's defence"] = new(() => DefenceStates.Settle("{}"), static test =>
        {
            test.Open("NewCastleMenu", Building.Instance.buildingInfo(0, Constant.Building.PALACE));
            test.Press(Text("SelectiveDefense.DefenseTab"));
        }, _ => News("""{"selective_defense_capacity": {"c0": 9000}}""")),
        ["productions"] = new(() => SampleCity.Settle(), static test =>
        {
            test.Open("NewCastleMenu", Building.Instance.buildingInfo(0, Constant.Building.PALACE));
            test.Press(Text("Common.Overview"));
            // The production page lies one press behind the overview, so the order of the two
            // presses matters.
            test.Press(Text("Common.Production"));
        }, _ => GameMain.Instance.getSeed().Make("tech", "tch1").Value = 9),
        ["taxes"] = new(() => SampleCity.Settle(), static test =>
        {
            test.Open("NewCastleMenu", Building.Instance.buildingInfo(0, Constant.Building.PALACE));
            // The change below writes a time 900 seconds ahead; it still lies 899 seconds ahead
            // when the page is read after the test's one second.
            test.Press(Text("Common.Overview"));
        }, static _ => GameMain.Instance.getSeed().Make("bonus", "bC1000", "bT1001").Value = GameMain.unixtime + 900),
        ["the time of a building"] = new(() => SampleCity.Settle(), static test => test.Open("StandardBuilding", Building.Instance.buildingInfo(2, 5)),
            _ => GameMain.Instance.getSeed().Make("tech", $"tch{Constant.Research.CRANES}").Value = 1),
        ["quests"] = new(static () =>
        {
            QuestStates.SomeAreDone();
            // Both openings begin at the main screen: the test itself goes back there before it
            // opens the page again.
            MenuMgr.Instance.pop2Menu("MainChrom");
        }, static test => test.Open("Mission", ""), _ => TrainMilitia()),
        ["the quest that comes first"] = new(static () =>
        {
            QuestStates.SomeAreDone();
            GameMain.Instance.getSeed()["questrecommendationorder"] = JSONParse.ParseStatic("[1092]");
            // Comes after the order is written to the seed, so that the quests are set up with
            // 1092 recommended.
            Quests.Instance.initQuestData();
            MenuMgr.Instance.pop2Menu("MainChrom");
        }, static test => test.Open("Mission", "recommand"), _ => TrainMilitia()),
        ["the rank"] = new(static () =>
        {
            StoreStates.Settle(true);
            SampleCity.Read<GDS_Vip>();
            // Three days in succession to begin with; the change makes them 4 and leaves the level
            // and the points alone.
            GameMain.Instance.getSeed()["vip"] = JSONParse.ParseStatic("""{"vipLevel": 4, "vipPoint": 3950, "nextLoginPoint": 50, "successionalDays": 3}""");
        }, static test => test.Open("VIPMenu", GameMain.Instance.GetVipData()), static _ => GameMain.Instance.getSeed().Make("vip", "successionalDays").Value = 4),
        ["offers"] = new(() => StoreStates.Settle(true), static test => test.Open("OfferMenu", 1), static test => test.OfferOthers()),
    };

    /// <summary>
    /// Id of the item of which both recipe entries take 4 away.
    /// </summary>
    private const int Ruby = 42000;

    /// <summary>
    /// Only the names reach the test runner, and the test looks the delegates up by name. A new
    /// entry in the table thereby becomes a case by itself.
    /// </summary>
    public static TheoryData<string> Pages => [.. pages.Keys];

    private static void TrainMilitia()
    {
        var militia = GameMain.Instance.getSeed().Make("units", $"city{GameMain.Instance.getCurCityId()}", "unt5");
        // Picks a number that differs from the present one, so that there is something to follow:
        // 5 becomes 20, while 20 or 300 becomes 0.
        militia.Value = _Global.INT64(militia) < 20 ? 20 : 0;
        // The seed was changed directly, so the quests have to be told to look at it again.
        Quests.Instance.updateQuestData();
    }

    /// <summary>
    /// Plays an answer of the server into the game. The text must be an object with at least one
    /// member, since a member and a comma are put in right behind its opening brace.
    /// </summary>
    private static void News(string told)
    {
        // Hands over the seed the game holds now, which a Settle before may have changed.
        UpdateSeed.Instance.init(GameMain.Instance.getSeed());
        // For example {"a": 1} is read as {"ok": true, "a": 1}.
        UpdateSeed.Instance.autoUpdateResult(JSONParse.ParseStatic(told.Insert(1, "\"ok\": true, "))!);
    }

    /// <summary>Another day begins in the store: what stood on the first page is gone, and the page with it.</summary>
    private void OfferOthers()
    {
        // Taken before the update, while the old offer is still on display; its priority is the
        // key by which the offer and its page are found below.
        var gone = PaymentOfferManager.Instance.GetDisplayDataByDisplayPosition()!.offerPriority;
        var wares = JSONParse.ParseStatic(File.ReadAllText(Stage.Services.Files.Content("Data/store")!))!;
        // Puts each end 50000 seconds ahead of the test's clock, so that no offer drops out for
        // its age and only the removal below counts.
        foreach (var (_, offer) in wares["offers"]!) offer["endTime"] = new(GameMain.unixtime + 50000);
        // Offers and pages with the priority that is gone are both removed. The keys are gathered
        // in a list first, so that nothing is removed while they are still being walked.
        foreach (var part in (string[])["offers", "pages"])
            foreach (var key in wares[part]!.Keys.Where(key => _Global.INT32(wares[part]![key]!["priority"]) == gone).ToList()) wares[part]!.Remove(key);
        // The data file calls them pages, while the manager is given them as offerCategory.
        PaymentOfferManager.Instance.UpdateDataWithHashObject(new() { ["offers"] = wares["offers"]!, ["offerCategory"] = wares["pages"]! });
    }

    private void OpenRecipes()
    {
        Open("WorkShopMenu", Building.Instance.buildingInfo(6, Constant.Building.WORKSHOP));
        Press(Text("Common.Crafting"));
    }

    [Theory]
    [MemberData(nameof(Pages))]
    public void AnOpenPageTellsWhatItWouldIfItWereOpenedNow(string name)
    {
        var page = pages[name];
        page.Settle();
        page.Open(this);
        // Said also plays frames, so the page has been drawn in its old state before the change
        // comes.
        var before = Said();
        page.Change(this);
        GameMain.unixtime++;
        // The top menu is noted before Said plays its frames; it is compared later with the one
        // the second opening leads to.
        var (screen, followed) = (Top, Said());
        // Closes the followed page, so that the next reading comes from a new opening and not from
        // the page that was left open.
        MenuMgr.Instance.pop2Menu("MainChrom");
        Frames();
        page.Open(this);
        // A change that threw the reader onto another screen would show here.
        Assert.Equal(Top, screen);
        Assert.Equal(Said(), followed);
        // Keeps the case honest: a change that the page doesn't show at all would make the two
        // readings above equal as well.
        Assert.NotEqual(before, followed);
    }

    /// <summary>Gifts, prizes and what others bought come into the bag, and troops come home.</summary>
    [Theory]
    [InlineData("AllianceBossResetMenu", "empty")]
    [InlineData("AvatarSelector", "full")]
    [InlineData("AvaSpeedUpMenu", "full")]
    [InlineData("BatchUseAndBuyDialog", "buy")]
    [InlineData("BatchUseAndBuyDialog", "full")]
    [InlineData("BoostResource", "empty")]
    [InlineData("BuffMenu", "attack")]
    [InlineData("ChooseDefenseTroopsPopMenu", "full")]
    [InlineData("GambleMenu", "full")]
    [InlineData("HeroGift", "full")]
    [InlineData("HeroSkillLevelUpMenu", "empty")]
    [InlineData("KnightPromoteMenu", "empty")]
    [InlineData("MarchMenu", "troops")]
    [InlineData("MistExpeditionSceneMenuBag", "full")]
    [InlineData("MoveCityMenu", "full")]
    [InlineData("MuseumBuilding", "artifacts")]
    [InlineData("NewCastleMenu", "strongbox")]
    [InlineData("PassMissionMenu", "full")]
    [InlineData("PassMissionUnlock", "full")]
    [InlineData("PropUseDialog", "full")]
    [InlineData("RallyPointBuilding", "troops")]
    [InlineData("SellItemPopupMenu", "full")]
    [InlineData("SpeedUpMenu", "full")]
    [InlineData("SpeedUpMenu4MarchHelp", "full")]
    [InlineData("StoreHouseMenu", "treasures")]
    public void AnOpenPageCountsWhatComesAndGoes(string screen, string state)
    {
        // Lets the counts rise once, at the first push, even if more menus are pushed on the way.
        // By then the rise gives Come(-1) something to take away: a count of 0 goes to 3, back to
        // 0 and to 3 again.
        var has = false;
        MenuMgr.Instance.RegisterMenuOnPushPrev(_ =>
        {
            if (!has) Come(1);
            has = true;
        });
        ScreenStates.Show(screen, state);
        var opened = Texts();
        Come(-1);
        // Gives the open screen its second to follow, as in the test of the pages.
        GameMain.unixtime++;
        Assert.NotEqual(opened, Texts());
        Come(1);
        // The clock goes back too, so that texts which depend on the time can match the first
        // reading.
        GameMain.unixtime--;
        Assert.Equal(opened, Texts());

        // Pictures move, and times pass.
        string[] Texts() => [.. Said().Split('\n').Where(text => text != "" && !text.StartsWith('[') && !Duration().IsMatch(text))];

        // Adds 3 of each item and 7 of each kind of troop in each city, or takes them away with
        // -1. A seed without items or units is passed over.
        static void Come(int sign)
        {
            var seed = GameMain.Instance.getSeed();
            foreach (var (_, count) in seed["items"] ?? []) count.Value = _Global.INT64(count) + 3 * sign;
            MyItems.Instance.UpdateAllItemList(seed);
            foreach (var (_, city) in seed["units"] ?? [])
                foreach (var (_, count) in city) count.Value = _Global.INT64(count) + 7 * sign;
            // Like the item list above, the barracks are brought up to date by hand, because only
            // the seed was changed.
            Barracks.Instance.UpadateAllTroop();
        }
    }

    [Fact]
    public void TheWarHallOfWhoHasNoneStaysSo()
    {
        ScreenStates.Show("WarHallBuilding", "not built");
        Frames();
        // Sets a0 to zero for each resource of each city; a resource that has no a0 is skipped.
        foreach (var (_, city) in GameMain.Instance.getSeed()["resources"]!)
            foreach (var (_, kind) in city) kind["a0"]?.Value = 0L;
        // Must follow the loop, which changes the seed alone.
        Resource.Instance.UpdateRecInfo();
        GameMain.unixtime++;
        Frames();
        Assert.Contains(Text("WarHall.None"), Shown);
    }

    /// <summary>
    /// Finds a digit directly followed by a final s: "4m 30s" counts as a duration, "3 stars" and
    /// "1st" don't.
    /// </summary>
    [GeneratedRegex(@"\ds\b")]
    private static partial Regex Duration();

    /// <summary>Texts, and the names of pictures and marks; buttons that can't be pressed in brackets.</summary>
    private string Said()
    {
        MenuMgr.Instance.mainChrom!.SetVisible(false);      // its counters are seen round a pop-up
        // Played after the main screen is hidden, so that the drawn list no longer holds it.
        Frames();
        // The first case that fits wins: a living object without text gives its name in square
        // brackets even if it is a disabled button, so round brackets stand only round a text.
        return string.Join('\n', Stage.Gui!.Drawn.Select(it => (it.Text, it.Widget) switch
        {
            ("", UIObject { Alive: true } mark) => $"[{mark.Object.Name}]",
            (_, Button { disabled: true }) => $"({it.Text})",
            _ => it.Text,
        }));
    }

    /// <summary>A request was lost, and the whole state is told anew while something is built, studied or raised.</summary>
    [Theory]
    [InlineData("building")]
    [InlineData("study")]
    [InlineData("technology")]
    public void RunningWorkStaysOpenWhenTheStateComesAnew(string kind)
    {
        // The job is a format: {0} becomes the start and {1} the end of the work, and 5000 is its
        // length in seconds.
        var (queue, job) = kind switch
        {
            "building" => ("queue_con", "[5,5,9003,{0},{1},0,5000,2,10,2,4]"),
            "study" => ("queue_tch", "[1,6,{0},{1},0,5000,0,0,0]"),
            _ => ("queue_technology", "[1020,1,{0},{1},0,5000,0,0,0]"),
        };
        // Tells the queue as if the work had begun that many seconds ago. With 100 it began at now
        // - 100 and ends at now + 4900.
        string Told(int earlier) => $$"""{"{{queue}}": {"city0": [{{string.Format(CultureInfo.InvariantCulture, job, GameMain.unixtime - earlier, GameMain.unixtime - earlier + 5000)}}]} }""";
        if (kind == "building") SampleCity.Settle(Told(0));
        else if (kind == "technology") TechnologyStates.Settle(Told(0));
        else AcademyStates.Settle(AcademyStates.Learned, Told(0));
        switch (kind)
        {
            case "building": Open("StandardBuilding", Building.Instance.buildingInfo(2, 5)); break;
            case "study":
                // Set before the building opens, as the start page is static state.
                AcademyBuilding.gm_startPageIndex = 1;
                Open("AcademyBuilding", Building.Instance.buildingInfo(5, Constant.Building.ACADEMY));
                ((AcademyBuilding)MenuMgr.Instance.getMenu("AcademyBuilding")!).showTechnologyContent(1);
                Frames();
                break;
            default:
                Open("TechnologyTreeBuilding", Building.Instance.buildingInfo(37, 23));
                // The page under test is the dialog over the tree, so it is pushed once the tree
                // is open.
                MenuMgr.Instance.PushMenu("TechnologyUpgrate", Technology.Instance.GetTechnologySkillById(1020), "trans_zoomComp");
                Frames();
                break;
        }
        var page = Top;
        ComeAnew(100);
        Assert.Equal(page, Top);
        // 5000 - 100 = 4900 seconds are left. Only the end of the text is compared, so words may
        // stand before the time.
        Assert.Contains(Shown, text => text.EndsWith(_Global.timeFormatStr(4900), StringComparison.Ordinal));

        // The same once more with the speed-up menu on top: it has to stay, and to show 5000 - 300
        // = 4700 seconds.
        Press(Text("Common.Speedup"));
        Assert.Equal("SpeedUpMenu", Top);
        ComeAnew(300);
        Assert.Equal("SpeedUpMenu", Top);
        Assert.Contains(_Global.timeFormatStr(4700), Shown);

        void ComeAnew(int earlier)
        {
            // Only this queue is replaced in the seed. The new entry is another object than the
            // one the page was opened with.
            GameMain.Instance.getSeed()[queue] = JSONParse.ParseStatic(Told(earlier))![queue];
            // All three are refilled whatever the kind, so the helper needs no case of its own.
            BuildingQueueMgr.instance.Refill();
            Research.Instance.Refill();
            Technology.Instance.Refill();
            Frames();
        }
    }
}
