/*
 * Runs a game client against a test realm and checks that an open page takes up what happens
 * elsewhere. The constructor brings ruler 1 into his city and signs in ruler 2 as a friend, who
 * speaks to the realm through her own client. A test arranges things in realm turns, often
 * restarts the game so that it loads them, opens a page and waits until its text is drawn. Then
 * the friend or a realm turn changes something, and Until waits, within a limit, for the screen or
 * the client's data to follow.
 */
using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>Pages that are open while another ruler does something that belongs on them.</summary>
[Collection("more clients in real time")]
public sealed class OpenPagesTests : IDisposable
{
    private readonly TestRealm realm = new();
    private readonly RunningGame game;
    private readonly TestClient friend;

    public OpenPagesTests()
    {
        game = new(realm);
        game.Stage.Gui!.Recording = true;
        game.UntilCity();
        // A constructor can't await, so Result blocks until the second ruler has signed in; the
        // loop below needs ruler 2 to exist.
        friend = realm.Ruler("device-two").Result;
        realm.Realm.Do(turn =>
        {
            // The ids 1 and 2 give city101 and city201. The game has reached its city before this,
            // so it must load again, or get news, to know of the building at position 20.
            for (var id = 1; id < 3; id++) turn.Player(id)!.Seed.Set(new object[] { 8, 1, 20, "id20" }, "buildings", $"city{id}01", "pos20");
        });
    }

    public void Dispose()
    {
        game.Dispose();
        realm.Dispose();
    }

    private static AllianceMenu Menu => MenuMgr.Instance.getMenu<AllianceMenu>()!;

    /// <summary>
    /// Compares whole texts: a longer line that merely contains the words doesn't count.
    /// </summary>
    private bool Shows(string text) => game.Stage.Gui!.Drawn.Any(it => it.Text == text);

    /// <summary>
    /// Founds Hearth and seats its leader in one turn, so no other turn finds it without one. Tests
    /// wait for the name on the screen as the sign that the page has loaded.
    /// </summary>
    private int Found(int leader) => realm.Realm.Do(turn =>
    {
        var band = Charters.Found(turn, "Hearth", "", 0);
        Bands.Join(turn, leader, band, Bands.Leader);
        return band;
    });

    /// <summary>The game stays on the test's own thread.</summary>
    private void AskToJoin(int band) => friend.Ask("allianceJoinRequest.php", ("message", ""), ("requestToAllianceId", band), ("subject", "")).Wait();

    private void AskWall(string type, (string, object) field) => friend.Ask("alliancewall.php", ("type", type), field).Wait();

    private void OfferFriendship(int band) => friend.Ask("allianceSetDiplomacies.php", ("allianceSelected", band), ("diplomacyStatus", 1)).Wait();

    private void Describe(int band, string text) =>
        friend.Ask("changeAllianceDescription.php", ("allianceId", band), ("description", text), ("strtype", 0), ("seen", "")).Wait();

    /// <summary>
    /// Goes through the friend's own order and not through a realm turn, so she needs the right to
    /// it: the callers let ruler 2 lead the alliance first.
    /// </summary>
    private void SendAway(int ruler) => friend.Ask("allianceRemoveMember.php", ("memberId", ruler), ("memberOfficerType", 2), ("newOfficerType", 0)).Wait();

    /// <summary>Both write at the same time: the second one reads what the first has written before he replaces it.</summary>
    [Fact]
    public void NoOfficerReplacesWordsThatHeHasNotSeen()
    {
        var band = Found(1);
        realm.Realm.Do(turn => Bands.Join(turn, 2, band, Bands.Leader + 1));
        game.Restart();
        MenuMgr.Instance.PushMenu("AllianceMenu", 1);
        game.Until("the alliance", () => Shows("Hearth"));
        MenuMgr.Instance.PushMenu("AllianceDesPopup", Alliance.Instance.myAlliance, "trans_immediate");
        game.Play(1);
        var page = MenuMgr.Instance.getMenu<AllianceDesPopup>()!;
        // The same button opens the field and sends it. This first click begins the writing; the
        // second, after her words have been kept, is refused, and the page shows hers and an
        // error. The third opens the field again, still with his own text, and the fourth replaces
        // hers, which he has now seen.
        page.btnDone.Click();
        page.input_des.txt = "Mine";
        Describe(band, "Hers");
        page.btnDone.Click();
        game.Play(1);
        Assert.Equal(("Hers", "Hers", true), (Kept(), page.lblDes.txt, ErrorMgr.Instance.IsShowError()));
        page.btnDone.Click();
        Assert.Equal("Mine", page.input_des.txt);
        page.btnDone.Click();
        game.Play(1);
        Assert.Equal("Mine", Kept());

        string Kept() => realm.Realm.Do(turn => BandForms.Description(turn, band));
    }

    /// <summary>Gifts leave from an embassy: the page must know before it sends one.</summary>
    [Fact]
    public void WhoHasNoEmbassyIsToldWhatHisGiftNeeds()
    {
        Assert.True(GameMain.Ava.Player.DonateCondition.Buildings is [(Constant.Building.EMBASSY, 1)]);
        // The client loaded its city before the constructor placed a building there, and this test
        // lets no time pass in the game, so the condition is still unmet.
        Assert.False(GameMain.Ava.Player.BuildingLevelStatisfiedDonation(out _, out _));
    }

    [Fact]
    public void WhoAsksStandsInTheOpenList()
    {
        var band = Found(1);
        game.Restart();
        MenuMgr.Instance.PushMenu("AllianceMenu", 1);
        game.Until("the alliance", () => Shows("Hearth"));
        game.Play(1);
        Menu.info2.getmyNacigator()!.push(Menu.info2.info2_pend);
        Menu.info2.info2_pend.showMemberList();
        // The list is shown once without the applicant, so his name can come later only if the
        // open page refreshes itself.
        game.Play(2);
        realm.Realm.Do(turn => turn.Player(2)!.Seed.Set("Wilmot", "player", "name"));
        AskToJoin(band);
        game.Until("his name", () => Shows("Wilmot"), 70);
    }

    [Fact]
    public void AnOfferOfFriendshipStandsInTheOpenList()
    {
        var band = Found(1);
        // The offer goes from alliance to alliance, so ruler 2 needs one of her own; its name is
        // what the list must show.
        realm.Realm.Do(turn => Bands.Join(turn, 2, Charters.Found(turn, "Harbour", "", 0), Bands.Leader));
        game.Restart();
        MenuMgr.Instance.PushMenu("AllianceMenu", 1);
        game.Until("the alliance", () => Shows("Hearth"));
        game.Play(1);
        Menu.info2.getmyNacigator()!.push(Menu.info2.info2_dipView);
        Menu.info2.info2_dipView.showDipList();
        game.Play(2);
        OfferFriendship(band);
        game.Until("the offer", () => Shows("Harbour"), 70);
    }

    [Fact]
    public void WhoIsLetInSeesHisAllianceWhereHeWantedToFoundOne()
    {
        var band = Found(2);
        MenuMgr.Instance.PushMenu("AllianceMenu", new AllianceVisit(1, "createAlli"));
        // The button for founding proves that he stands on that page before he is taken in;
        // otherwise the page of a member could have opened at once.
        game.Until("the page", () => Shows(Datas.getArString("Alliance.CreateAlliance_button")));
        realm.Realm.Do(turn => Recruits.TakeIn(turn, band, 1));
        game.Until("his alliance", () => Shows("Hearth") && Shows(Datas.getArString("Common.AllianceWall")), 70);
    }

    /// <summary>Until he knows, he says to the new one what is meant for the old one.</summary>
    [Fact]
    public void WhoAcceptsAnInvitationKnowsHisNewAllianceAtOnce()
    {
        var (old, band) = (190, Found(2));
        realm.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, old);
            Friendships.Expect(turn, band, 1);
        });
        game.Until("the old one", () => Alliance.Instance.MyAllianceId() == old, 70);
        game.Play(2);
        game.Do(() => Alliance.Instance.DoAccept(2, band, null));
        // The limit of 5 is much shorter than the 70 allowed for news from the realm, so the new
        // alliance has to come from his own acceptance.
        game.Until("the new one", () => Alliance.Instance.MyAllianceId() == band, 5);
    }

    /// <summary>Nobody has asked him, and he may never have opened the page of his alliance.</summary>
    [Fact]
    public void WhoIsPutOutKeepsNothingOfHisAlliance()
    {
        var band = Found(2);
        realm.Realm.Do(turn => Recruits.TakeIn(turn, band, 1));
        game.Until("his alliance", () => Embassy.Instance.isInAlliance(), 70);
        // Both values are planted in the client and differ from zero; otherwise the last assertion
        // would hold even if nothing were cleared.
        GameMain.Ava.Alliance.Skills[0].Level = 3;
        GameMain.Ava.Player.ExpendablePoint = 500;

        // Alliance 0 stands for none.
        realm.Realm.Do(turn => Bands.Join(turn, 1, 0));
        game.Until("the end", () => Alliance.Instance.MyAllianceId() == 0, 70);
        Assert.Equal((false, 0, 0L), (Embassy.Instance.isInAlliance(), GameMain.Ava.Alliance.Skills[0].Level, GameMain.Ava.Player.ExpendablePoint));
    }

    /// <summary>Each order there would be refused from now on.</summary>
    [Theory]
    [InlineData("AvaShopMenu")]
    [InlineData("AllianceRequestPopup")]
    public void APageForMembersClosesWhenHeIsPutOut(string page)
    {
        var band = Found(2);
        realm.Realm.Do(turn => Bands.Join(turn, 1, band));
        game.Restart();
        MenuMgr.Instance.PushMenu(page, null);
        game.Until("the page", () => MenuMgr.Instance.GetCurMenuName() == page);
        // He is still a member here, and the page has to stay. Without this, a page that closes by
        // itself would pass the test as well.
        game.Play(40);
        Assert.Equal(page, MenuMgr.Instance.GetCurMenuName());
        SendAway(1);
        game.Until("the city", () => MenuMgr.Instance.GetCurMenuName() == "MainChrom", 70);
    }

    /// <summary>A higher alliance is no higher level of the one that he was in.</summary>
    [Fact]
    public void WhoIsTakenInElsewhereKnowsTheNewLevel()
    {
        var byLevel = realm.Realm.Do(turn => Enumerable.Range(1, Bands.Count).OrderBy(band => Level(turn, band)).ToList());
        var (low, high) = (byLevel[0], byLevel[^1]);
        realm.Realm.Do(turn => Bands.Join(turn, 1, low));
        game.Until("the low one", () => GameMain.Ava.Alliance.Level > 0 && Alliance.Instance.MyAllianceId() == low, 70);
        realm.Realm.Do(turn => Bands.Join(turn, 1, high));
        game.Until("the high one", () => Alliance.Instance.MyAllianceId() == high, 70);
        // The level is reckoned again after he has joined, because it depends on the number of
        // members and he is now one of them. AllianceLevelUpMenu must not have opened, although
        // the level comes from another alliance.
        Assert.Equal((realm.Realm.Do(turn => Level(turn, high)), false), (GameMain.Ava.Alliance.Level, MenuMgr.Instance.hasMenuByName("AllianceLevelUpMenu")));

        static int Level(Turn turn, int band) => Treasury.Level(turn, band, Bands.Members(turn, band).Count);
    }

    [Fact]
    public void WhoGetsAnOfficeSeesItInTheOpenListAndNothingFailsWhenHeIsPutOut()
    {
        var band = Found(2);
        realm.Realm.Do(turn => Bands.Join(turn, 1, band));
        game.Restart();
        MenuMgr.Instance.PushMenu("AllianceMenu", 1);
        game.Until("the alliance", () => Shows("Hearth"));
        Menu.toolBar.SelectTab(1);
        Menu.toolBar.indexChangedFunc!(1);
        var office = Datas.getArString("allianceTitle.title" + Constant.Alliance.ViceChancellor);
        game.Until("the members", () => Shows("Ruler2"));
        // He is in this alliance already, so joining it again only gives him the office.
        realm.Realm.Do(turn => Bands.Join(turn, 1, band, Constant.Alliance.ViceChancellor));
        game.Until("his office", () => Shows(office), 70);

        // The leader's card lies over the alliance page while ruler 1 is put out. Taking the card
        // away then brings back a page whose alliance is gone, and the steps of play let it draw;
        // a failure there would stand in the game's reports.
        Menu.tab_member.handleItemAction(MemberItem.Name, Alliance.Instance.Members!.First(member => member.userId == 2));
        game.Until("the leader's card", () => MenuMgr.Instance.getMenu<AllianceUserProfile>() != null);
        SendAway(1);
        game.Until("the way into an alliance", () => Alliance.Instance.MyAllianceId() == 0 && Alliance.Instance.myAlliance == null, 70);
        MenuMgr.Instance.PopMenu("AllianceUserProfile");
        game.Play(2);
        Assert.Empty(game.Reports);
    }

    [Fact]
    public void WhatAFriendGivesAndWritesIsSeenAtOnce()
    {
        var band = Found(2);
        realm.Realm.Do(turn => Bands.Join(turn, 1, band));
        game.Restart();
        MenuMgr.Instance.PushMenu("AllianceMenu", 1);
        game.Until("the alliance", () => Shows("Hearth"));
        var points = GameMain.Ava.Alliance.CumulatePoint;
        realm.Realm.Do(turn => Treasury.Earn(turn, band, 30));
        game.Until("his points", () => GameMain.Ava.Alliance.CumulatePoint == points + 30, 70);

        Menu.toolBar.SelectTab(3);
        Menu.toolBar.indexChangedFunc!(3);
        game.Until("the wall", () => Shows("Help one another, and greet who is new."));
        Write("Who has wood?");
        game.Until("his words", () => Shows("Who has wood?"), 70);
        Write("I have found some.");
        game.Until("what he wrote next", () => Shows("Who has wood?") && Shows("I have found some."), 70);
        // Message 1 is her first post: it must go, while the second stays.
        AskWall("delete", ("messageId", 1));
        game.Until("what is left", () => !Shows("Who has wood?") && Shows("I have found some."), 70);

        void Write(string text) => AskWall("post", ("message", text));
    }

    [Fact]
    public void LandThatIsLostLeavesTheOpenList()
    {
        var (x, y) = (0, 0);
        realm.Realm.Do(turn =>
        {
            (x, y) = Land.Around(400, 400, 6).First(place => Land.At(turn, place.X, place.Y) is { Kind: Constant.TileType.PLAIN, Ruler: 0 });
            Land.Take(turn, Land.At(turn, x, y), 1, 101);
        });
        game.Restart();
        MenuMgr.Instance.PushMenu("NewCastleMenu", new BuildingPage(Building.Instance.buildingInfo(0, 0), 2));
        game.Until("the land", () => Shows($"({x},{y})"));
        // Ruler 2 takes the same land for her city 201. It was the only one in the list, so the
        // text for an empty list has to appear as well.
        realm.Realm.Do(turn => Land.Take(turn, Land.At(turn, x, y), 2, 201));
        game.Until("no land", () => !Shows($"({x},{y})") && Shows(Datas.getArString("ShowMyWilderness.ConquestDes")), 70);
    }

    [Fact]
    public void GuestsWhoArriveStandInTheOpenEmbassy()
    {
        Found(1);
        game.Restart();
        MenuMgr.Instance.PushMenu("EmbassyMenu", Building.Instance.buildingInfo(20, Constant.Building.EMBASSY));
        game.Until("the embassy", () => MenuMgr.Instance.getMenu<EmbassyMenu>() != null);
        MenuMgr.Instance.getMenu<EmbassyMenu>()!.toolBar.SelectTab(1);
        game.Until("an empty hall", () => Shows(Datas.getArString("Embassy.NoAlliesCamp")));
        var seed = GameMain.Instance.getSeed();
        // The guest is written straight into the client's seed, as if the realm had sent him:
        // fromPlayerId 2 leads to the name under u2, and toCityId 101 is the city of ruler 1. The
        // page needs no answer from the realm, so a limit of 5 is enough.
        seed.Set("Wilmot", "players", "u2", "n");
        seed["queue_atkinc"] =
            JSONParse.ParseStatic(
                """{"m20101": {"marchType": 2, "marchStatus": 2, "toCityId": 101, "fromPlayerId": 2, "fromXCoord": 410, "fromYCoord": 400, "unit4Count": 500} }""");
        game.Until("the guest", () => Shows("Wilmot"), 5);
    }
}
