/*
 * Clicks through purchases that are followed at once by use, and checks that gems go only when the
 * thing also works. The constructor brings one game to the city, and all tests of the class work
 * with it. BuyAndUse does both steps and Told reads the refusal; Use and Answer deal with the
 * question that comes up when a stronger boost would end a weaker one. Stocks and rank are set on
 * the realm, after which the client is restarted to see them.
 */
using Highmarch.Client;
using ErrorCode = Highmarch.Rules.Constant.ErrorCode;

namespace Highmarch.Realm.Tests;

/// <summary>Many screens sell an item and use it with the same click. Nobody pays for what the realm would refuse to use.</summary>
public sealed class BuyAndUseTests : IDisposable
{
    private const int Sieve = 144, Furnace = 146, Basket = 148, Lesson = 361, Spur = 6052;

    private readonly TestRealm realm = new(options => options with { Demo = true });
    private readonly RunningGame game;

    public BuyAndUseTests()
    {
        game = new(realm);
        game.UntilCity();
        SpeedUp.SetSpeedUpIsOpenHint(true);
    }

    /// <summary>
    /// The game goes first, as it still plays on the realm.
    /// </summary>
    public void Dispose()
    {
        game.Dispose();
        realm.Dispose();
    }

    /// <summary>Buys one, to be used at once. Gives what was told instead, and fails when gems went for it all the same.</summary>
    private string BuyAndUse(int item)
    {
        // Bought and used at once, a thing leaves the count as it was; refused, it does so as
        // well. Only the gems tell the two apart, and they must have gone exactly when no error
        // was told. The item stands in the comparison to name the case that fails.
        var (gems, left) = (realm.Player.Gems(), realm.Player.Items(item));
        Shop.Instance.swiftBuy(item, () => MyItems.Instance.Use(item));
        var told = Told();
        Assert.Equal((item, left, told == ""), (item, realm.Player.Items(item), realm.Player.Gems() < gems));
        return told;
    }

    /// <summary>What the player reads after his click; he closes it then.</summary>
    private string Told()
    {
        // The answer needs time to come; without it a late error would be taken for success.
        game.Play(2);
        if (!ErrorMgr.Instance.IsShowError()) return "";
        var told = ErrorMgr.Instance.m_errorDialog.errorMsg!.txt;
        ErrorMgr.Instance.PopError();
        game.Until("the end of it", () => !ErrorMgr.Instance.IsShowError());
        return told;
    }

    /// <summary>A ruler buys the second thing while the first one works.</summary>
    [Fact]
    public void NobodyPaysForWhatHeCannotUse()
    {
        (int Running, int Item, int Why)[] cases =
        [
            (412, 411, ErrorCode.StrongerBoostRuns), (0, 412, 0),
            (3502, 3501, ErrorCode.StrongerBoostRuns), (0, 3502, 0),
            (3513, 3511, ErrorCode.StrongerBoostRuns), (0, Constant.ItemId.Clover, ErrorCode.OtherBoostRuns), (0, 3513, 0),
            (0, Sieve, 0), (0, Furnace, ErrorCode.OtherBoostRuns), (0, Basket, 0),
            (0, Constant.ItemId.Dove, ErrorCode.IsNewAndSafe),
        ];
        // The cases build on each other, because what one of them starts still runs in the next.
        // With 412 at work 411 is refused, and then another 412 is bought. Changing their order
        // changes what is expected.
        foreach (var (running, item, why) in cases)
        {
            // Zero means that nothing is started first.
            if (running > 0) MyItems.Instance.Use(running);
            game.Play(1);
            Assert.Equal((item, why == 0 ? "" : Datas.getArString("Error.err_" + Text(why))), (item, BuyAndUse(item)));
        }
        // Until now the protection of a new ruler kept the dove out. With it gone the same
        // purchase goes through.
        realm.Change(player => player.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime"));
        game.Restart();
        Assert.Equal("", BuyAndUse(Constant.ItemId.Dove));
        Assert.Empty(game.Faults);
    }

    /// <summary>Whatever is left of a weaker boost ends with the stronger one. Who is asked when he buys it isn't asked again when it is used.</summary>
    [Theory]
    [InlineData(410, 412)]
    [InlineData(3501, 3504)]
    [InlineData(3511, 3513)]
    [InlineData(21506, 21507)]
    public void WhatStillWorksEndsOnlyWhenThePlayerAgrees(int weaker, int stronger)
    {
        realm.Change(player =>
        {
            player.Seed.Set(0, "vip", "vipLevel");
            // Adds what is missing to three, or takes away what is above: with five in the bag it
            // gives -2.
            foreach (var item in new[] { weaker, stronger }) player.GiveItem(item, 3 - player.Items(item));
        });
        game.Restart();
        // Two of the three weaker ones are used without a question, since the same boost may
        // follow itself. One is left.
        foreach (var _ in new[] { 1, 2 }) Use(weaker, null);
        // He says no, so all three stronger ones are still there in the check below.
        Use(stronger, false);
        Assert.Equal((1, 3), (realm.Player.Items(weaker), realm.Player.Items(stronger)));
        Use(stronger, true);
        // The stronger one runs already, so nothing weaker can end and nothing is asked. Three
        // less two leaves one.
        Use(stronger, null);
        Assert.Equal(1, realm.Player.Items(stronger));
        Assert.Empty(game.Faults);
    }

    [Fact]
    public void WhoBuysAStrongerBoostIsAskedBeforeHePays()
    {
        realm.Change(player => player.GiveItem(410, 1 - player.Items(410)));
        game.Restart();
        Use(410, null);
        // No comes before yes: once he agrees the weaker boost is over, and there would be nothing
        // left to ask about.
        foreach (var agrees in new[] { false, true })
        {
            var (gems, left) = (realm.Player.Gems(), realm.Player.Items(412));
            Shop.Instance.swiftBuy(412, () => MyItems.Instance.Use(412));
            Answer(agrees);
            // The count stays the same in both cases, as what he buys is used at once. Only his
            // yes costs gems.
            Assert.Equal((agrees, left, 0), (realm.Player.Gems() < gems, realm.Player.Items(412), ConfirmDialog.g_mTotalDialogCount));
            // After a no the 10,000 of the weaker boost still stand; after a yes the 25,000 of the
            // stronger one have replaced them.
            Assert.Equal(agrees ? 25_000 : 10_000, realm.Player.Seed.Int("bonus", "bC410", "a0"));
        }
    }

    /// <param name="answer">None where nothing is asked.</param>
    private void Use(int item, bool? answer)
    {
        MyItems.Instance.Use(item);
        if (answer is { } yes) Answer(yes);
        game.Play(2);
        // An open dialog here means that a question came up where none was expected.
        Assert.Equal((item, 0), (item, ConfirmDialog.g_mTotalDialogCount));
    }

    private void Answer(bool yes)
    {
        // Waits for this very question, so that no other dialog is answered by mistake.
        game.Until("the question", () => RunningGame.Question?.m_msg?.txt == Datas.getArString("Common.EndsWeaker"));
        game.Answer(yes);
        game.Play(2);
    }

    [Fact]
    public async Task WhoAttacksBuysNoPeace()
    {
        await realm.Ruler("device-two");
        game.Play(0.1);     // this thread may be another one now
        var home = realm.Realm.Do(turn =>
        {
            // Both rulers lose their protection: the one who attacks and the one who is attacked.
            foreach (var id in new[] { 1, 2 }) turn.Player(id)!.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime");
            return turn.Player(2)!.City(201).Entry;
        });
        game.Restart();
        GameMain.Instance.SetMarchData(new((home.Int("a2"), home.Int("a3")), Constant.MarchType.ATTACK));
        game.Play(1);
        var march = MarchDataManager.Instance;
        march.troopList.First(troop => troop.typeId == 5).selectNum = 2000;
        march.SetTroopData(march.troopList);
        march.SendMarch();
        // The army must be on its way before he buys, for that is the ground of the refusal.
        game.Until("the march", () => March.Instance.getMarchListByFilter(march => march.marchStatus == Constant.MarchStatus.OUTBOUND).Length > 0);
        Assert.Equal(Datas.getArString("Error.err_" + Text(ErrorCode.ArmiesAttack)), BuyAndUse(Constant.ItemId.Dove));
    }

    /// <summary>The first knight of the grown city waits for his promotion.</summary>
    [Fact]
    public void NobodyPaysForALessonThatAKnightCannotLearn()
    {
        // A negative gift empties his stock, so the row offers to buy the lesson and not just to
        // use it.
        realm.Change(player => player.GiveItem(Lesson, -player.Items(Lesson)));
        game.Restart();
        GenExpBoostMenu.Open(10101);
        game.Play(2);
        var (gems, rows) = (realm.Player.Gems(), MenuMgr.Instance.getMenu<GenExpBoostMenu>()!.listView.GetItemLists());
        rows.OfType<GenExpBoostItem>().First(row => row.btnSelect!.txt == Datas.getArString("Common.BuyAndUse_button")).btnSelect!.Click();
        // Told comes first in the pair, and it lets the game play; the gems are counted after
        // that, when a purchase would have been booked.
        Assert.Equal((Datas.getArString("Error.err_" + Text(ErrorCode.NeedsRank)), gems), (Told(), realm.Player.Gems()));
    }

    /// <summary>The second one has a rank, and learns with spurs only.</summary>
    [Fact]
    public void NobodyPaysForALessonWithoutTheSpursThatItTakes()
    {
        realm.Change(player =>
        {
            foreach (var item in (int[])[Lesson, Spur]) player.GiveItem(item, -player.Items(item));
        });
        game.Restart();
        GenExpBoostMenu.Open(10102);
        game.Play(2);
        var gems = realm.Player.Gems();
        MenuMgr.Instance.getMenu<GenExpBoostMenu>()!.listView.GetItemLists().OfType<GenExpBoostItem>()
            .First(row => row.btnSelect!.txt == Datas.getArString("Common.BuyAndUse_button")).btnSelect!.Click();
        game.Play(2);
        // No error is told this time. The click leads to the menu for several lessons, which has
        // its button locked, and nothing is paid.
        Assert.Equal((nameof(KnightMulitItemExpBoostMenu), gems), (MenuMgr.Instance.GetCurMenuName(), realm.Player.Gems()));
        Assert.True(MenuMgr.Instance.getMenu<KnightMulitItemExpBoostMenu>()!.boostExpBtn.disabled);
    }
}
