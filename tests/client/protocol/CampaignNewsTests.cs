/*
 * Drives PveController through the life of a march: strength is spent, troops leave, a result pays
 * out, and levels, bosses and refills follow. Messages reach it either through the fake server,
 * where a request is queued and Settle lets the answer arrive, or by calling an OkMsg handler
 * directly with a packed message. The controller, the seed and the clock are shared state that the
 * constructor fills before each test. Assertions then read the controller, the seed, the dialog,
 * the told event names or the requests that were sent.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The campaign as the server tells it: levels, strength, the march and its battle.</summary>
public sealed class CampaignNewsTests : NewsTest
{
    /// <summary>
    /// The first three digits are the chapter: Lair belongs to chapter 201, which is the key its
    /// boss is looked up by.
    /// </summary>
    private const int Level = 101_100_001, Second = 101_100_002, Lair = 201_100_001, Next = 201_100_002;

    private static PveController Campaign => PveController.Instance;
    private static PveTotalData Total => Campaign.GetPveTotalInfo();

    public CampaignNewsTests()
    {
        // The tables and the seed must be in place before PveGDSOnReady and the stamina are set.
        // Chapter 102 needs 3 stars, and chapter 201 keeps a monster for 600 seconds; later tests
        // count on both numbers.
        Load<GDS_PveChapter, DataTable.PveChapter>("ID=101 TYPE=1", "ID=102 TYPE=1 PARENT_CHAPTER_ID=101 UNLOCK_STAR=3", "ID=201 TYPE=2 ACTIVE_DURATION=600", "ID=301 TYPE=5");
        Load<GDS_PveLevel, DataTable.PveLevel>($"ID={Level} ENERGY=3 REWARD_GOLD=50",
            $"ID={Second} PARENT_LEVEL_ID={Level} ENERGY=4 FAIL_STORY_ID=7", $"ID={Lair}",
            $"ID={Next} PARENT_LEVEL_ID={Lair} BOSS_ID=9");
        Grow("""{"items":{"i5":1,"i961":2,"i31":1},"player":{"gems":100},"units":{"city0":{"unt2":50}},"vip":{"returnTroopLeft":1}}""");
        Campaign.PveGDSOnReady();
        Campaign.SetPveStamina(new() { energy = 10, maxEnergy = 10, recoverTime = 120, itemID = 5, gem = 20, advancedEnergy = 2 });
        // Reading Told empties it, so the events of this setup do not show up in a test's own
        // assertions.
        _ = Told;
    }

    /// <summary>
    /// marchTime is the moment at which the march ends, not its length.
    /// </summary>
    private static PBMsgPveMarchInfo Started(int level = Level, int seconds = 60) =>
        new() { marchID = 3, levelID = level, curTime = Now, marchBeginTime = Now, marchTime = Now + seconds };

    private static Hashtable Troops => new() { ["kid"] = "4", ["cid"] = "0", ["mid"] = "3", ["u2"] = "20", ["buffItems"] = "31" };

    /// <summary>
    /// Sends a march and waits for its answer. The selected level has to be set before ReqMarch,
    /// which takes only the troops.
    /// </summary>
    private void March(int level = Level)
    {
        var started = Started(level);
        // The player owns one of item 31, yet the answer names it twice with a 0 between. The
        // count must end at 0.
        started.buffItemId.AddRange([31, 0, 31]);
        Server.Messages["pve.php"] = started;
        Campaign.curSelecteLevelID = level;
        Campaign.ReqMarch(Troops);
        Settle();
    }

    [Fact]
    public void AMarchCostsStrengthTroopsAndWhatItUses()
    {
        March();
        var march = Campaign.GetPveMarchInfo();
        // Strength falls from 10 to 7 by the ENERGY of 3, and its refill clock starts now because
        // it was full before.
        Assert.Equal((3, Level, Now + 60, 7, Now, false), (march.marchID, march.levelID, march.marchEndTime, Total.samina, Total.saminaTime, Campaign.IsTheFightOver));
        // Of 50 troops 20 leave, so 30 stay, and the one return that was left is used up.
        Assert.Equal((0, 30, 0), (Has(31), _Global.INT32(Seed.At("units", "city0", "unt2")), _Global.INT32(Seed.At("vip", "returnTroopLeft"))));
        Assert.Equal((3, Now + 60), (Highmarch.Client.March.Instance.getPveQueItem()?.id, Highmarch.Client.March.Instance.getPveQueItem()?.endTime));     // it can be made faster
        Assert.Equal(Level, Settings.Get($"march_level_id{Datas.Instance.tvuid()}{Datas.Instance.worldid()}", 0));
        // Repeats and unrelated events are filtered out first, so the test fixes the order in
        // which the march events first appear and nothing else.
        Assert.Equal("update_pve_dtamina pve_march_begin onMarchOK pve_update_march_data",
            string.Join(' ',
                Told.Split(' ').Distinct().Where(name => name.Contains("march", StringComparison.Ordinal)
                    || name.Contains("March", StringComparison.Ordinal)
                    || name.Contains("pve", StringComparison.Ordinal))));
    }

    /// <summary>On a slow line he may be in another city when the answer comes.</summary>
    [Fact]
    public void TroopsLeaveTheCityFromWhichTheyWereSent()
    {
        Grow("""{"cities":[[7,"Away",4,4,1,0,2]],"units":{"city0":{"unt2":50}}}""");
        // The line stays open until SetResult, which puts the change of city between the request
        // and its answer. The troops must still come off city 0.
        var line = new TaskCompletionSource();
        (Server.Line, Server.Messages["pve.php"], Campaign.curSelecteLevelID) = (line.Task, Started(), Level);
        Campaign.ReqMarch(Troops);
        GameMain.Instance.changeCity(7);
        line.SetResult();
        Settle();
        Assert.Equal((30, 0), (_Global.INT32(Seed.At("units", "city0", "unt2")), _Global.INT32(Seed.At("units", "city7", "unt2"))));
        Assert.Equal((Level, true), (Campaign.GetPveMarchInfo().levelID, Seed.At("outgoing_marches", "c7") == null));
    }

    [Fact]
    public void WithoutStrengthOrMonsterNothingIsSent()
    {
        // Strength 2 is below the 3 that Level costs. The second march has strength enough but
        // aims at a monster that is not active.
        Total.samina = 2;
        March();
        Total.samina = 10;
        March(Lair);        // has never been brought out
        Assert.DoesNotContain(Server.Asked, request => request.Endpoint == "pve.php");
        Assert.Contains("sendMarch", Told);
    }

    [Fact]
    public void AnAnswerWithoutDataBeginsNoMarch()
    {
        // An empty alliance boss answer raises its event without a dialog, while an empty campaign
        // answer shows the default error. Neither may spend strength or start a march.
        Campaign.OkMsgAllianceBossMarchInfo(null);
        Assert.Equal("", Dialog);
        Campaign.OkMsgPveMarchInfo(null);
        Assert.Equal(Datas.getArString("Error.err_default"), Dialog);
        Assert.Equal((-1, true, 10), (Campaign.GetPveMarchInfo().marchID, Campaign.IsTheFightOver, Total.samina));
        Assert.Equal("alliance_boss_error", Told);
    }

    [Fact]
    public void AMarchMayBringOutAMonster()
    {
        // The answer to an ordinary march carries a monster along. Its end time is not in the
        // message: it is now plus the 600 seconds of chapter 201.
        var started = Started();
        (started.hidenBossLevelID, started.bossCurHP, started.bossTotalHP) = (Lair, 80, 100);
        Campaign.OkMsgPveMarchInfo(In(started));
        var boss = Campaign.GetHidenBossItemData(201)!;
        Assert.Equal((Lair, Now + 600, 80, 1, false), (boss.curLevelID, boss.endTime, boss.curHP, Campaign.GetActiveBossCount(), Campaign.IsHidenBossOver(201)));
        // With no health left the monster moves on to the next level and is no longer active. Its
        // fight adds no stars to the campaign total.
        Campaign.OkMsgPveResultInfo(In(new PBMsgPveResultInfo { levelID = Lair, bossCurHP = 0, bossTotalHP = 100, nextLevelID = Next }));
        Assert.Equal((Next, 0, 0), (boss.curLevelID, Campaign.GetActiveBossCount(), Total.totalStar));
    }

    /// <summary>The player may be in a chapter when his army beats a monster: the map shows the next one when he is back.</summary>
    [Fact]
    public void ABeatenMonsterStandsWholeAtHisNextLevel()
    {
        // The full health of the next level comes from the tables: 50 times a MIGHT of 4 is 200.
        Load<GDS_PveBoss, DataTable.PveBoss>("ID=9 UINT=0*50");
        Load<GDS_Troop, DataTable.Troop>("ID=2 MIGHT=4");
        Campaign.OkMsgPveResultInfo(In(new PBMsgPveResultInfo { levelID = Lair, bossCurHP = 0, bossTotalHP = 100, nextLevelID = Next }));
        var boss = Campaign.GetHidenBossItemData(201)!;
        Assert.Equal((Next, 200, 200), (boss.curLevelID, boss.curHP, boss.totalHP));
    }

    [Fact]
    public void ThingsAreWonOnlyOnTheLevelOfTheMarch()
    {
        // The march uses up the only item 31, so the one found afterwards ends at 1, while item 5
        // goes from 1 to 3. Winning also ends the march, which is why its id is -1.
        March();
        var won = new PBMsgPveResultInfo { levelID = Level, star = 2, score = 90, isFirstWin = true, item = { 5, 5, 31 }, heroInfo = [] };
        Campaign.OkMsgPveResultInfo(In(won));
        Assert.Equal((3, 1, 2, 90, -1), (Has(5), Has(31), Total.totalStar, Total.totalScore, Campaign.GetPveMarchInfo().marchID));
        Assert.Contains("hero_info_list_updated", Told);
        // The gold is the REWARD_GOLD of the level table; the message does not carry it.
        Assert.Equal((50, true), (Campaign.GetResultInfo().gold, Campaign.LevelFlagAnimation));
        // The second level opens because its parent is beaten. Chapter 102 stays shut, as 2 stars
        // are fewer than its 3.
        Campaign.CheckUnlockNext();
        Assert.Equal((Second, 0), (Campaign.nextLevelID, Campaign.nextChapterID));

        (won.star, won.score, won.isFirstWin) = (1, 95, false);     // better in one thing, and not fought just now
        // No march is running now, so the items are not paid again. Each best value is kept by
        // itself: stars stay at 2 while the score rises to 95, and lastStar takes the newest
        // value.
        Campaign.OkMsgPveResultInfo(In(won));
        var level = Campaign.FindLeveData(Level)!;
        Assert.Equal((3, 2, 95, 1, false), (Has(5), level.highestStar, Total.totalScore, level.lastStar, Campaign.LevelFlagAnimation));
    }

    /// <summary>No answer came for ten seconds, so it was asked for again. Then both came.</summary>
    [Fact]
    public void AResultThatIsToldTwiceLeavesTheNextMarchAlone()
    {
        March();
        // The held line carries the second copy of the result. The first is handed over directly
        // and ends the march, then a new one starts before the line is released.
        var (line, result) = (new TaskCompletionSource(), new PBMsgPveResultInfo { levelID = Level, star = 1, score = 9 });
        (Server.Line, Server.Messages["pve.php"]) = (line.Task, result);
        Campaign.ReqMarchResul();
        Campaign.OkMsgPveResultInfo(In(result));
        // The new march has the same id and level as the old one and differs just in its times, so
        // neither id nor level can tell a late result apart.
        Campaign.SetMarchInfo(new() { marchID = 3, levelID = Level, curTime = Now, marchBeginTime = Now + 20, marchTime = Now + 80 });
        line.SetResult();
        Settle();
        Assert.Equal((3, Now + 80), (Campaign.GetPveMarchInfo().marchID, Campaign.GetPveMarchInfo().marchEndTime));
    }

    [Fact]
    public void TheStateOfTheCampaignReplacesWhatWasKnown()
    {
        March();
        // The totals of 999 are ignored and built anew from the levels. Level is told twice: the
        // best score stays 10, while lastScore comes from the later entry. The 3 stars of Lair do
        // not count.
        Campaign.OkMsgPveInfo(In(new PBMsgPveInfo
        {
            totalScore = 999, totalStars = 999,
            levelInfo = { new() { levelID = Level, highestScore = 10, highestStar = 3 },
                new() { levelID = Level, highestScore = 7, lastScore = 7 },
                new() { levelID = Lair, highestStar = 3 } },
            hidenBossInfo = { new() { levelID = Lair, activeTime = Now + 5, curHP = 4, totalHP = 9 }, new() { levelID = Level, curHP = 4 } },
            sourceBossinfo = { new() { levelID = 301_100_001, activeTime = Now + 5, curHP = 4, totalHP = 9 } },
        }));
        // A state without a march clears the running one, but a state without strength leaves the
        // 7 that the march had left.
        Assert.Equal((10, 3, -1, 7, true), (Total.totalScore, Total.totalStar, Campaign.GetPveMarchInfo().marchID, Total.samina, Campaign.IsTheFightOver));
        // The active ones are Lair and the source boss. The hidden entry for Level is not counted,
        // as its chapter 101 is of another type.
        Assert.Equal((2, 1), (Campaign.GetActiveBossCount(), Campaign.GetActivHidenBossNum()));
        Assert.Equal((10, 7), (Campaign.FindLeveData(Level)!.highestScore, Campaign.FindLeveData(Level)!.lastScore));

        // March, strength and result travel as packed messages inside this one. When a result
        // comes along with a march, the result wins and no march remains.
        var told = new PBMsgPveInfo { marchInfo = In(Started()), staminaInfo = In(new PBMsgPveStaminaInfo { energy = 5, maxEnergy = 10 }) };
        Campaign.OkMsgPveInfo(In(told));
        Assert.Equal((3, 5), (Campaign.GetPveMarchInfo().marchID, Total.samina));
        told.resultInfo = In(new PBMsgPveResultInfo { levelID = Level });
        Campaign.OkMsgPveInfo(In(told));
        Assert.Equal(-1, Campaign.GetPveMarchInfo().marchID);
    }

    /// <summary>
    /// Lists the types of the campaign requests in the order they were sent, after decrypting the
    /// data field of each.
    /// </summary>
    private string Asked => string.Join(' ', Server.Asked.Where(request => request.Endpoint == "pve.php").Select(request =>
        PBMessage.FromBytes<PBMsgReqPve>(Convert.FromBase64String(DESHelper.DESDeCode_AES(request.Fields["data"], ""))).type));

    /// <summary>
    /// Moves the clock, gives the controller a single update and lets the answers come in. Whether
    /// a refill is due is decided in that update.
    /// </summary>
    private void Seconds(long now)
    {
        GameMain.unixtime = now;
        Campaign.Update();
        Settle();
    }

    /// <summary>
    /// A refill is due once 120 seconds have passed since its strength began to recover; 119 are
    /// too few. Type 2 asks for the first kind of strength and type 10 for the second. When both
    /// are due, the second waits while the first is unanswered.
    /// </summary>
    [Theory]
    [InlineData(9, 0, 119, "")]
    [InlineData(9, 0, 120, "2")]
    [InlineData(10, 0, 500, "")]      // full
    [InlineData(10, 9, 120, "10")]
    [InlineData(9, 9, 120, "2")]      // one after the other
    public void RefillsAreAskedForInTime(int first, int second, int seconds, string asked)
    {
        Campaign.SetPveStamina(new() {
            energy = first, time = first < 10 ? Now : 0, maxEnergy = 10, recoverTime = 120,
            advancedEnergy = second, advancedTime = second > 0 ? (int)Now : 0 });
        // The request is left hanging, so the second update shows that a refill under way is not
        // asked for again. The stage is stepped a fixed number of times.
        Server.Answer = endpoint => endpoint == "pve.php" ? FakeServer.Hangs : """{"ok":true}""";
        GameMain.unixtime = Now + seconds;
        Campaign.Update();
        Campaign.Update();
        for (var i = 0; i < 5; i++) Stage.Step(0.02f);
        Assert.Equal(asked, Asked);
    }

    [Fact]
    public void ALostRefillIsAskedForAgainAfterAPeriod()
    {
        Campaign.SetPveStamina(new() { energy = 1, time = Now, maxEnergy = 10, recoverTime = 120 });
        // The failed request at 120 sets back the next try by a whole recoverTime: nothing goes
        // out at 239, and the second request leaves at 240.
        Server.Answer = _ => """{"ok":false,"error_code":7}""";
        Seconds(Now + 120);
        Seconds(Now + 239);
        Assert.Equal("2", Asked);
        Seconds(Now + 240);
        Assert.Equal("2 2", Asked);
    }

    /// <summary>
    /// Choices 2 and 3 both send type 3 but are paid differently: 2 uses the one item 5, while 3
    /// costs 20 of the 100 gems. For the second strength, choice 8 sends type 9 and uses one of the
    /// two items 961.
    /// </summary>
    [Theory]
    [InlineData(false, 2, 3, 0, 100)]
    [InlineData(false, 3, 3, 1, 80)]
    [InlineData(true, 8, 9, 1, 100)]
    public void APaidRefillTakesWhatTheScreenHasChosen(bool second, int kind, int type, int items, int gems)
    {
        // Decides which of the two strengths GetSimina reads, so it must be set before the
        // request.
        Campaign.SetPveTotalIsNew(second);
        Server.Messages["pve.php"] = new PBMsgPveStaminaInfo { energy = 8, advancedEnergy = 9, maxEnergy = 10 };
        Campaign.ReqRecoverStamina(kind);
        Settle();
        Assert.Equal((type, items, gems, second ? 9 : 8), (Server.Message<PBMsgReqPve>("pve.php").type, Has(5), (int)Payment.Instance.DisplayGems, Campaign.GetSimina()));
        Assert.Equal(second ? 1 : 2, Has(961));
    }

    [Fact]
    public void TheServerMayAskWhetherThePlayerIsOne()
    {
        Campaign.IsTheFightOver = false;
        // Status 2 leaves the check open. After the first request, of type 1, this shows no error,
        // as the puzzle has only been fetched; after an answer, of type 2, it is reported as
        // wrong.
        Server.Messages["verify.php"] = new PBMsgVerifyPlayerStatus { status = 2, x = 40, y = 50 };
        Campaign.ReqVerify(1, 0);
        Settle();
        Assert.Equal((true, ""), (Campaign.isVerifing, Dialog));
        Campaign.ReqVerify(2, -130);
        Settle();
        Assert.Equal((true, Datas.getArString("Error.err_2103"), -130), (Campaign.isVerifing, Dialog, Server.Message<PBMsgReqVerify>("verify.php").x));
        // Status 1 closes the check, and the controller then asks for the march result by itself
        // with type 5.
        Server.Messages["verify.php"] = new PBMsgVerifyPlayerStatus { status = 1 };
        Campaign.ReqVerify(2, 9);
        Settle();
        Assert.Equal((false, "5"), (Campaign.isVerifing, Asked));       // the result that was held back
    }
}
