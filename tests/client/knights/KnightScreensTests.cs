/*
 * Plays the knights' screens with clicks and typed text against scripted replies. A test settles a
 * sample city, opens the hall or the leader choice, presses what is drawn, and then checks the
 * request sent, the menu on top, the texts shown and the seed. Scripted replies must be set before
 * the press that sends the request. The seed is read anew for each check, because replies write
 * into it.
 */
namespace Highmarch.Client.Tests;

/// <summary>The knights' hall as the player uses it.</summary>
public sealed class KnightScreensTests : PlayedScreensTest
{
    /// <summary>
    /// Ids of the sample city's knights, named for the state each is in. The seed keys are "knt"
    /// followed by the id.
    /// </summary>
    private const int Ranked = 1, Ready = 2, Marching = 3, Renamed = 4, Locked = 5, Novice = 6;

    private static GeneralMenu Hall => (GeneralMenu)MenuMgr.Instance.getMenu(nameof(GeneralMenu))!;

    /// <summary>
    /// The tab must be set before the menu is opened, since the hall starts on the last one used.
    /// The changes are laid over the sample city as JSON.
    /// </summary>
    private void OpenHall(int tab, string changes = "{}")
    {
        KnightStates.Settle(changes);
        General.Instance.LastTab = tab;
        Open(nameof(GeneralMenu), Building.Instance.buildingInfo(4, Constant.Building.GENERALS_QUARTERS));
    }

    private static string Of(int kid, string key) => _Global.GetString(GameMain.Instance.getSeed().At("knights", "city0", "knt" + kid, key));

    /// <summary>Of several alike, the one in that row from the top.</summary>
    private void Press(string key, int row)
    {
        // The same text may be drawn on several rows, so the match is chosen by height instead of
        // drawing order. ElementAt throws when there are fewer rows, which fails the test.
        var place = Stage.Gui!.Drawn.Where(it => it.Text == Text(key)).Select(it => it.Area.Center).OrderBy(at => at.Y).ElementAt(row);
        Play($"click {place.X:0},{place.Y:0}");
    }

    [Fact]
    public void APostIsGivenAndTakenBack()
    {
        OpenHall(2);
        Assert.Contains(Shown, text => text.Contains($"3,200 {Text("Generals.Ghr")}", StringComparison.Ordinal));
        Press("Common.Assign", 0);
        // Edmund is locked and Cedric is marching. Both are in the filter so that their absence is
        // checked too.
        Assert.Equal(["Aldous", "Berwin", "Faramond"], Shown.Where(text => text is "Berwin" or "Faramond" or "Aldous" or "Edmund" or "Cedric").Distinct());   // Aldous holds a post
        // The last button drawn belongs to the last knight listed, Faramond, which is why the
        // request below must carry the Novice's id.
        var last = Stage.Gui!.Drawn.Last(it => it.Text == Text("Common.Assign")).Area.Center;
        Play($"click {last.X:0},{last.Y:0}");
        Assert.Equal($"cid=0 kid={Novice} pos={General.POS_PRAETORIAN}", Server.Own("assignknight.php"));
        Assert.Equal(nameof(GeneralMenu), Top);
        Assert.Contains("Faramond", Shown);

        // Row 1 is the second filled post from the top, the one just given.
        Press("Common.Unassign", 1);
        Assert.Equal($"kid={Novice} cid=0", Server.Own("unassignKnight.php"));
        Assert.DoesNotContain("Faramond", Shown);
    }

    /// <summary>Whoever waits for the first one sees him come: in the hall, and where a leader for a march is chosen.</summary>
    [Theory]
    [InlineData(nameof(GeneralMenu))]
    [InlineData(nameof(SelectKnight))]
    public void ANewKnightEntersAnOpenPage(string page)
    {
        // Both pages start with an empty city, so the notice that there is no knight must be up
        // before one arrives.
        if (page == nameof(GeneralMenu)) OpenHall(1, """{"knights": {"city0": {}}}""");
        else
        {
            KnightStates.Settle("""{"knights": {"city0": {}}}""");
            Open(page, null);
        }
        Assert.Contains(Text("Generals.NoGeneral"), Shown);
        // The knight is added while the page stays open. Only frames pass afterwards, so the page
        // has to notice him by itself. Name 1 in the first city is Aldous.
        UpdateSeed.Instance.addKnights(JSONParse.ParseStatic("""{"city0": {"knt9": {"knightId": 9, "knightName": "1", "knightLevel": 1, "knightStatus": 1}}}""")!);
        Frames();
        Assert.DoesNotContain(Text("Generals.NoGeneral"), Shown);
        Assert.Contains("Aldous", Shown);
    }

    [Theory]
    [InlineData("Hal", "Hal")]
    [InlineData("", "Dunstan")]     // his own again
    public void AKnightGetsAnotherName(string told, string shown)
    {
        OpenHall(1);
        // The name shown afterwards comes from this reply, which repeats what was typed. An empty
        // one takes the given name away.
        Server.Answer = _ => $$"""{"ok":true,"newKnightRemark":"{{told}}","knightId":{{Renamed}}}""";
        MenuMgr.Instance.PushMenu(nameof(RenameKnightMenu), Renamed, "trans_immediate");
        Frames();
        // The markup in the old name is shown as plain characters.
        Assert.Contains("Ada the <b>Bold", Shown);
        Write("");                  // a click empties the field
        InputText.getKeyBoard()!.Text = told;
        // The field takes up the keyboard's text in the following frames, so submitting must wait
        // for them.
        Frames(3);
        Press(Text("Common.Submit"));
        Assert.Equal($"knightRemark={told} kid={Renamed}", Server.Own("changeKnightRemark.php"));
        Assert.Equal(nameof(GeneralMenu), Top);
        Assert.Contains(shown, Shown);
        Assert.Equal(told != "", General.Instance.isRenamedKnithtName(Renamed));
    }

    /// <summary>He learns as much as his rank allows, is told so, and rises.</summary>
    [Fact]
    public void AKnightLearnsAndRises()
    {
        OpenHall(1, """{"items": {"i361": 1, "i6051": 12}}""");
        // The two requests go to different endpoints and need different replies: the first lifts
        // him to level 100, the second records the promotion there.
        Server.Answer = endpoint => endpoint == "experienceKnight.php" ? """{"ok":true,"experience":99000,"newlevel":100}""" : """{"ok":true,"promotionTier":100}""";
        MenuMgr.Instance.PushMenu("GenExpBoostMenu", Novice, "trans_immediate");
        Frames();
        Press(Text("Common.Use_button"));
        Assert.Equal($"iid=361 cid=0 kid={Novice} g=0", Server.Own("experienceKnight.php"));
        // Reaching level 100 brings up the notice about the highest level by itself. It must be
        // closed before the promotion menu is pushed.
        Assert.Equal((nameof(KnightLevelMax), 0L), (Top, MyItems.Instance.countForItem(361)));
        Press(Text("Common.OK_Button"));
        MenuMgr.Instance.PushMenu("KnightPromoteMenu", Novice, "trans_immediate");
        Frames();
        Press(Stage.Gui!.Drawn.Last(it => it.Text == Text("Knight.Promote_Button")).Text);
        // The promotion at 100 takes five of item 6051, so 12 become 7.
        Assert.Equal((nameof(GeneralMenu), "100", 7L), (Top, Of(Novice, "promotionTier"), MyItems.Instance.countForItem(6051)));
        // The tier is read from the gear manager's own knight, to see that the promotion reached
        // him as well as the seed.
        Assert.Equal(1, GearManager.Instance.GearKnights.GetKnight(Novice)!.GetKnightTier());
    }

    /// <summary>Who has a rank needs further items, and a bought one is not bought twice.</summary>
    [Fact]
    public void AKnightOfRankTakesTwoKindsOfItems()
    {
        // Item 361 is not held at first, so the button offers to buy it, and the gems are there to
        // pay for it.
        OpenHall(1, """{"items": {"i6052": 70}, "player": {"gems": 500}}""");
        Server.Answer = endpoint => endpoint == "experienceKnightLevel.php" ? """{"ok":true,"experience":420000,"newlevel":161}""" : """{"ok":true}""";
        MenuMgr.Instance.PushMenu("GenExpBoostMenu", Ranked, "trans_immediate");
        Frames();
        Press("Common.BuyAndUse_button", 0);
        Assert.Equal(nameof(KnightMulitItemExpBoostMenu), Top);
        // The second menu is left without using anything. The bought item stays in the bag, so the
        // button below must now read "use" and not "buy".
        MenuMgr.Instance.PopMenu("");
        Frames();
        Press(Text("Common.Use_button"));
        Press(Text("Knight.Levelup_Button"));
        Assert.Equal($"iid=361 iidextra=6052 cid=0 kid={Ranked}", Server.Own("experienceKnightLevel.php"));
        // Going up to level 161 costs one of item 361 and two of 6052, hence 68 of 70.
        Assert.Equal((nameof(GeneralMenu), "161", 0L, 68L), (Top, Of(Ranked, "knightLevel"), MyItems.Instance.countForItem(361), MyItems.Instance.countForItem(6052)));
    }

    /// <summary>
    /// On success the item is used up and the lock is gone. With error 236 the message is the id of
    /// the item, whose name is then shown, while lock and item stay as they were.
    /// </summary>
    [Theory]
    [InlineData("""{"ok":true,"costItem":6053}""", false, 0)]
    [InlineData("""{"ok":false,"error_code":236,"msg":"6053"}""", true, 1)]
    public void ALockedKnightIsFreedByAnItem(string reply, bool isLocked, int left)
    {
        OpenHall(1, """{"items": {"i6053": 1}}""");
        Server.Answer = _ => reply;
        // The locked knight stands further down, and his button can only be pressed once the list
        // is scrolled to him and drawn again.
        Hall.generalTab.generalList.SetOffSet(-500);
        Frames();
        Press(Text("Knights.Unlock"));
        Assert.Equal($"knightId={Locked}", Server.Own("unlockKnights.php"));
        Assert.Equal((isLocked ? "1" : "0", (long)left), (Of(Locked, "knightLocked"), MyItems.Instance.countForItem(6053)));
        Assert.Contains(Shown, text => text.Contains(isLocked ? Text("itemName.i6053") : "Edmund", StringComparison.Ordinal));
    }

    /// <summary>Whom the player has chosen leads, while he is at home. Nobody is chosen when all are away.</summary>
    [Theory]
    [InlineData("""{"knightId":1,"knightStatus":1}""", Novice)]
    [InlineData("""{"knightId":6,"knightStatus":10}""", Ready)]
    [InlineData("""{"knightId":6,"knightStatus":10},{"knightId":2,"knightStatus":10}""", 0)]
    public void TheChosenKnightStaysChosen(string told, int chosen)
    {
        KnightStates.Settle();
        // Status 10 means away. In the second case the chosen knight himself is away, so Ready
        // takes his place; in the third both are away and nobody is left to lead.
        Server.Answer = _ => $$"""{"ok":true,"data":[{{told}}]}""";
        var march = MarchDataManager.Instance;
        march.generalList = General.Instance.getMarchAbleKinghtList();
        // The choice is made before the page opens, so that the refresh on opening has something
        // to keep or replace.
        march.item_general_data = march.generalList.Find(knight => knight.knightId == Novice);
        Open(nameof(SelectKnight), null);
        Assert.Equal(chosen, march.item_general_data?.knightId ?? 0);
        Assert.Equal(chosen == 0, Shown.Contains(Text("Generals.NoGeneral")));
        // The marching knight is not named in the replies, so his status in the seed must keep him
        // out.
        Assert.DoesNotContain(march.generalList, knight => knight.knightId == Marching);
    }

    /// <summary>As at home, the first of those at the outpost leads until the player says otherwise.</summary>
    [Fact]
    public void InTheWarSomebodyLeadsFromTheBeginning()
    {
        KnightStates.Settle();
        var march = MarchDataManager.Instance;
        (march.cachedData, march.generalList, march.item_general_data) = (new() { IsAtWar = true }, General.Instance.getMarchAbleKinghtList(), null);
        Open(nameof(SelectKnight), null);
        // The same object is required, not just an equal id.
        Assert.Same(march.generalList[0], march.item_general_data);
    }
}
