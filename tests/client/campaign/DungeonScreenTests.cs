/*
 * Plays through the screens of the alliance's dungeon: browsing the heads, blows and deaths
 * reported by the server, results, rewards and calling a failed head back. The constructor opens
 * the boss menu with recording on, so that tests can read what was drawn. Push hands the
 * controller a message in its sent form, and Ends reports that a clip is over, since the screen
 * waits for that before it goes on. Settle or single frames must follow before the drawn texts are
 * looked at.
 */
namespace Highmarch.Client.Tests;

/// <summary>The den in its second layer, where the second head is fought, while news of the alliance come in. The scene's clips are told by hand.</summary>
public sealed class DungeonScreenTests : MenuTest
{
    /// <summary>
    /// Levels are numbered on through the layers, five heads to each: layer 2, head 2 is First + 5
    /// + 1. The last head of layer 3 is First + 14.
    /// </summary>
    private const int First = 401100001, Fought = First + 6;

    private static AllianceBossController Dungeon => AllianceBossController.Instance;

    public DungeonScreenTests()
    {
        Stage.Gui!.Recording = true;
        ScreenStates.Show("AllianceBossMenu", "full");
        Settle();
        Datas.Instance.setTvuid(1);
    }

    private bool Shows(string text) => Stage.Gui!.Drawn.Any(it => it.Text.Contains(text, StringComparison.Ordinal));
    /// <summary>
    /// Takes the first drawn text that is just one digit from 1 to 5, and throws if there is none.
    /// Another lone digit drawn earlier on the screen would be taken for the head.
    /// </summary>
    private string Head => Stage.Gui!.Drawn.First(it => it.Text is ['1' or '2' or '3' or '4' or '5']).Text;

    /// <summary>A clip of the scene has ended.</summary>
    private void Ends(string clip)
    {
        Menus.sendNotification("allinace_boss_animation_notice", clip);
        Player.Frame();
    }

    /// <summary>
    /// For a death with heads left, level and left belong to the next head, not to the fallen one.
    /// After the last head there is no next, so its own level is sent with 0 left.
    /// </summary>
    private void Push(int layer, int level, bool dies, long left, int attacks = 20)
    {
        Dungeon.OkMsgAllianceBossSocket(new PBMsgAllianceBossSocket
        {
            type = 2, layer = layer, levelId = level, damage = 1200, attackerName = "Bo", totalbuff = 99,
            increbuff = 2, isBossDie = dies ? 1 : 0, curtotalBossHp = 2_000_000, curBossHp = left, curRank = 1,
            leftAttackNum = attacks, item = "", disappearTime = (int)GameMain.unixtime + 900,
        }.ToBytes());
        Player.Frame();
    }

    [Fact]
    public void AMembersBlowBringsTheFoughtHeadBackAndNobodyBrowsesWhileItShakes()
    {
        var menu = (AllianceBossMenu)Menus.getMenu("AllianceBossMenu")!;
        Assert.Equal("2", Head);
        Assert.True(menu.handleClickRight());
        Assert.False(menu.handleClickRight());      // one at a time
        Ends("LeftOut");
        Ends("Over");
        Assert.Equal("3", Head);
        Assert.True(menu.handleClickRight());
        // The blow comes while the screen is leaving head 3. It must show the fought head 2 at
        // once, and browsing is refused until the shaking has been reported as over.
        Push(2, Fought, dies: false, 900_000);      // in the midst of the move
        Assert.True(Shows("Bo") && Head == "2");
        Assert.False(menu.handleClickLeft());
        Ends("ShakeOver");
        Assert.True(menu.handleClickLeft());
    }

    /// <summary>Else he puts an army together first, and hears of it then.</summary>
    [Fact]
    public void WhoHasNoStrengthIsOfferedPotionsAtOnce()
    {
        // One point of energy is less than the 7 that an attack on this head costs, so the attack
        // ends in the refill menu.
        PveController.Instance.SetPveStamina(new() { energy = 1, advancedEnergy = 60, maxEnergy = 60, recoverTime = 120 });
        ((AllianceBossMenu)Menus.getMenu("AllianceBossMenu")!).handleAttack();
        Settle();
        Assert.Equal("RefillStaminaMenu", Menus.GetCurMenuName());
    }

    [Fact]
    public void TheNextHeadComesWhenOneHasFallen()
    {
        // The message already names the next head, but the screen stays with 2 and tells of the
        // kill until the dying clip ends.
        Push(2, Fought + 1, dies: true, 2_000_000);
        Assert.Equal(("2", true), (Head, Shows(Datas.GetFormattedString("Dungeon.Kill", "Bo"))));
        Ends("DieOver");
        Assert.Equal("3", Head);
    }

    [Fact]
    public void ANewLayerIsToldFirstAndTheEndOfTheDungeonIsTheEnd()
    {
        Push(3, First + 10, dies: true, 2_000_000);
        Settle();
        Assert.True(Shows(Datas.GetFormattedString("Dungeon.NextLevel_Desc", 3)));
        // The notice of the new layer closes by itself; at most 300 frames are allowed for that.
        // Only then may the end of the clip bring up head 1.
        for (var i = 0; i < 300 && Menus.GetCurMenuName() != "AllianceBossMenu"; i++) Player.Frame();
        Ends("DieOver");
        Assert.Equal("1", Head);
        Push(3, First + 14, dies: true, 0);
        Settle();
        Assert.True(Shows(Datas.getArString("Dungeon.Clearance_Title")));
    }

    /// <summary>After the last head there is none: the goods are his, not those of the one before.</summary>
    [Fact]
    public void TheLastHeadsGoodsAreTold()
    {
        Push(3, First + 14, dies: true, 0);
        Menus.PushMenu("PveResultMenu", "alliance_boss", "trans_immediate");
        Settle();
        // The gold is told twofold; the 2L makes the product a long, so a large amount cannot
        // overflow.
        Assert.True(Shows(_Global.NumSimlify(PveController.Instance.GetPveLevelInfo(First + 14)!.gold * 2L)));
    }

    [Fact]
    public void WhatAnAttackCostsIsShownAndAWoundedHeadIsAsWeakAsHeIs()
    {
        Push(2, Fought, dies: false, 500_000);
        for (var i = 0; i < 100; i++) Player.Frame();
        var menu = (AllianceBossMenu)Menus.getMenu("AllianceBossMenu")!;
        Assert.Equal(("-7", true), (menu.staminaCost!.txt, menu.staminaCost.visible));
        // The factor is in percent, and a quarter of the life leaves a quarter of the strength. A
        // might of 8000 with factor 150 is 12000 whole and 3000 wounded.
        var (factor, level) = (Dungeon.GetLayerData(1)!.factor, Fought);
        Menus.PushMenu("BossMenu", new LevelVisit(level) { Dungeon = new(factor, true, 0.25f) }, "trans_immediate");
        Settle();
        var sheet = (BossMenu)Menus.getMenu("BossMenu")!;
        Assert.Equal(_Global.NumSimlify((long)Math.Round(TroopMgr.Instance.GetLevelMight(level) * factor / 100 * 0.25)), sheet.mightNumber!.txt);
        sheet.SelectTab(1);
        Player.Frame();
        // The troop count is asked for with the factor, so only the quarter is applied to it here:
        // 1000 become 250.
        var whole = PveController.Instance.GetBossTroopInfo(level, factor)[0].troopAmount;
        Assert.Equal(_Global.NumFormat((long)Math.Round(whole * 0.25)), ((BossTroopItem)sheet.troopList!.GetItemLists()[0]).amount!.txt);
    }

    [Fact]
    public void WhatARankEarnsIsShown()
    {
        // The reward is for rank 1 alone. It is seen only after the button of the notice has been
        // pressed.
        Dungeon.OkMsgAllianceBossReward(new PBMsgPveAllianceBossEvent { rewards = { new() { min = 1, max = 1, itemId = 10005, num = 3 } } }.ToBytes());
        Settle();
        Press(Datas.getArString("Common.View"));
        Settle();
        Assert.True(Shows(MyItems.GetItemName(10005)));
    }

    /// <summary>Nobody who has no more attacks is shown a way to attack, and whoever has a seal can call the head back.</summary>
    [Fact]
    public void AFailedHeadIsCalledBackFromTheHall()
    {
        // With no attacks left and the head still alive, the fight is lost, and the result menu
        // opens without any press.
        Push(2, Fought, dies: false, 900_000, attacks: 0);
        Settle();
        Assert.Equal("PveResultMenu", Menus.GetCurMenuName());
        Menus.PopMenu("AllianceBossMenu");
        Settle();
        Menus.PushMenu("AllianceBossListMenu", null, "trans_immediate");
        Settle();
        Assert.True(Shows(Datas.getArString("Dungeon.CurrentLevel")));
        Player.Click(new(98, 404));     // its sign
        // The reset menu does not open with the click itself, so up to 50 frames are allowed
        // before Settle.
        for (var i = 0; i < 50 && Menus.GetCurMenuName() != "AllianceBossResetMenu"; i++) Player.Frame();
        Settle();
        Assert.True(Shows(Datas.getArString("Dungeon.Retry_Notice")));
        // Type 3 reports the head as called back, with full life and new attacks. The reset menu
        // must then close unasked, and the sign must go from the hall.
        Dungeon.OkMsgAllianceBossSocket(new PBMsgAllianceBossSocket {
            type = 3, layer = 2, levelId = Fought, attackerName = "Bo", curBossHp = 5, curtotalBossHp = 5,
            leftAttackNum = 40, disappearTime = (int)GameMain.unixtime + 900 }.ToBytes());
        Settle();
        Assert.Equal("AllianceBossListMenu", Menus.GetCurMenuName());
        Assert.False(Shows(Datas.getArString("Dungeon.CurrentLevel")));
    }

    [Fact]
    public void ALayerOpensThoughAMemberAttacksDuringThePress()
    {
        Menus.PopMenu("AllianceBossMenu");
        Settle();
        Menus.PushMenu("AllianceBossListMenu", null, "trans_immediate");
        for (var i = 0; i < 90; i++) Player.Frame();
        Player.Down(Stage.Gui!.Drawn.First(it => it.Text == Datas.GetFormattedString("Dungeon.Level", 1)).Area.Center);
        // The news arrives between press and release. If the hall built its list anew then, the
        // release would meet another button and the click would be lost.
        Menus.sendNotification(Constant.Notice.ALLIANCE_BOSS_OTHER_ATTACK, null);
        Player.Frame();
        Player.Up(Player.At);
        for (var i = 0; i < 50; i++) Player.Frame();
        Assert.Equal("AllianceBossMenu", Menus.GetCurMenuName());
    }

    /// <summary>He looks at the hall in that moment: a sign that no seal helps with any more is gone.</summary>
    [Fact]
    public void NoHeadIsCalledBackFromAClosedDungeon()
    {
        Push(2, Fought, dies: false, 900_000, attacks: 0);
        Settle();
        Menus.PopMenu("AllianceBossMenu");
        Settle();
        Menus.PushMenu("AllianceBossListMenu", null, "trans_immediate");
        Dungeon.Update();
        Settle();
        Assert.True(Shows(Datas.getArString("Dungeon.CurrentLevel")));
        // Puts the clock just past the end of the event. The next Update must notice it and take
        // the sign away while the hall stays open.
        GameMain.unixtime = Dungeon.eventEndTime + 1;
        Dungeon.Update();
        Settle();
        Assert.False(Shows(Datas.getArString("Dungeon.CurrentLevel")));
    }

    [Fact]
    public void WordsAreTypedInTheBalloonAndShownAsTheyStand()
    {
        var balloon = ((AllianceBossMenu)Menus.getMenu("AllianceBossMenu")!).chatBalloon!;
        // The angle brackets must appear on the screen; taken for markup, the words would vanish.
        Assert.True(Shows("<everything>"));
        string? told = null;
        balloon.setOnInputFunction(text => told = text);
        // The second press begins the typing afresh, and what is typed after it must still arrive
        // whole.
        balloon.OnDetailBtnClick();
        balloon.OnDetailBtnClick();     // once more: begin anew
        Player.Type("Beware");
        Player.Key(Highmarch.Engine.GuiKey.Enter);
        Player.Frame();
        Assert.Equal("Beware", told);
        // The typed words go to the listener only; the balloon itself still shows its former text.
        Assert.True(Shows("<everything>"));
    }
}
