/*
 * Plays relic scenes through a running client and holds them against the realm behind it. Each
 * test builds its own TestRealm and RunningGame and goes on from the city. Orders are answered
 * only while the game plays, so the tests wait with Until for a state before they go on. The
 * client is read through its static managers, the realm through its tables.
 */
using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>A young ruler's first relic, with a mouse: made of a thing from the bag, put on, fed, and taken off again.</summary>
public sealed class RelicHouseTests
{
    private const int Edda = 101, Key = 45004, Place = 4, Shard = 45100;

    /// <summary>The answer is lost and nobody asks again: what was eaten is gone from the client, too.</summary>
    [Fact]
    public void EatenRelicsGoWhenTheAnswerIsLost()
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        using var game = new RunningGame(realm);
        game.UntilCity();
        var relics = HeroRelicManager.Instance;
        game.Until("the relics", relics.CanOpenHeroRelic);
        var relic = relics.GetAllRelics().First(relic => relic is { CanBeWorn: true, IsWorn: false });
        var food = relics.GetUpgradeRelicsNoSelf(relic.RelicId)[0];
        // The trouble must be laid before the order, or the answer to this upgrade could arrive
        // whole.
        realm.Realm.Troubles.Make("relicUpgrade.php", Trouble.CutShort);
        relics.UpgradeHeroRelic(relic.RelicId, [food], 1);
        game.Until("the dialog", ErrorMgr.Instance.IsShowError);
        // He closes the dialog and doesn't confirm, so the client has to find out by itself that
        // the food is eaten.
        ErrorMgr.Instance.m_errorDialog.btnClose!.Click();
        game.Until("the true relics", () => relics.GetHeroRelicInfo(food.RelicId) == null, 90);
    }

    [Fact]
    public void EddaWearsAKey()
    {
        using var realm = new TestRealm();
        using var game = new RunningGame(realm);
        game.UntilCity();
        realm.Player.GiveExperience(400);
        // The experience was given on the realm's side; the restart makes the client load the
        // ruler anew.
        game.Restart();
        game.Until("the heroes", () => HeroManager.Instance.Ready);
        game.Play(5);
        foreach (var item in (int[])[Key, Shard])
        {
            MenuMgr.Instance.PushMenu(nameof(BatchUseAndBuyDialog), new BatchUseAndBuyDialog.BatchBuyAndUseParam { itemId = item }, "trans_zoomComp");
            game.Play(1);
            Press("Common.Use_button");
        }
        // Both relics must be there and the dialog gone, or the next press would meet the wrong
        // screen.
        game.Until("the relics", () => HeroRelicManager.Instance.GetHeroRelicCount() == "2" && MenuMgr.Instance.GetCurMenuName() != nameof(BatchUseAndBuyDialog));
        var (edda, key) = (HeroManager.Instance.GetHeroInfoByType(Edda)!, HeroRelicManager.Instance.GetEquipRelics(Place)[0]);
        HeroDetail.Open(edda, HeroDetail.From.Main);
        game.Play(2);
        Press("HeroHouse.RelicButton");
        Assert.Equal("HeroRelic", MenuMgr.Instance.GetCurMenuName());
        Press("HeroRelic.Empty");     // the last place of the four
        PressText("Lv.1");
        Press("HeroRelic.Change");
        // Places count from 1 and the list from 0: place 4 is Relic[3].
        game.Until("the key on her", () => edda.Relic[Place - 1] == key.RelicId);
        Assert.Equal(key.RelicId, Heroes.Find(realm.Realm.Tables, realm.Player, edda.Id)!.RelicAt(Place));
        game.Restart();
        game.Until("the heroes", () => HeroManager.Instance.Ready && HeroRelicManager.Instance.CanOpenHeroRelic());
        // Taken from the manager again, for the old object was loaded before the restart.
        edda = HeroManager.Instance.GetHeroInfoByType(Edda)!;
        Assert.Equal((key.RelicId, edda.Id), (edda.Relic[Place - 1], HeroRelicManager.Instance.GetHeroRelicInfo(key.RelicId)!.UserHeroId));
        Assert.Empty(game.Faults);

        void Press(string text) => PressText(Datas.getArString(text));

        void PressText(string text)
        {
            new Pointer(game.Stage, 1 / 30f).ClickOn(text);
            game.Play(1.5);
        }
    }
}
