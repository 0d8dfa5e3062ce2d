/*
 * Runs the whole game against a test realm and plays it by clicks: the hero house is opened, Edda
 * gets a room, and she is given flowers. Menus need time to open, so steps are parted by Play or
 * wait with Until for an answer of the realm. In the end client and realm must count the same
 * flowers.
 */
using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>A young ruler's first way through the hero house, with a mouse.</summary>
public sealed class HeroHouseTests
{
    [Fact]
    public void EddaGetsARoomAndFlowers()
    {
        using var realm = new TestRealm();
        using var game = new RunningGame(realm);
        game.UntilCity();
        // Enough experience for the hero house. It is given on the realm only, so the game has to
        // restart to learn of it.
        realm.Player.GiveExperience(400);
        game.Restart();
        game.Until("the heroes", () => HeroManager.Instance.Ready);
        game.Play(5);
        GameMain.Instance.OpenHero();
        game.Until("the house", () => MenuMgr.Instance.GetCurMenuName() == "HeroMenu");
        game.Play(2);
        Press(T("HeroHouse.AssignButton"));
        Assert.Equal("HeroAssign", MenuMgr.Instance.GetCurMenuName());
        Press(T("HeroHouse.AssignButton"));
        var edda = HeroManager.Instance.GetHeroInfoByType(101)!;
        game.Until("Edda's room", () => edda.Status == HeroStatus.Assigned && MenuMgr.Instance.GetCurMenuName() == "HeroMenu");
        // Must be on before the next frames are drawn: the gift button is then found by its name
        // among the widgets recorded.
        game.Stage.Gui!.Recording = true;
        game.Play(4);
        new Pointer(game.Stage, 1 / 30f).Click(game.Stage.Gui.Drawn.First(it => it.Widget is Button { Object.Name: "gift" }).Area.Center);
        game.Play(1);
        Assert.Equal("HeroGift", MenuMgr.Instance.GetCurMenuName());
        Press(T("BatchPurchase.Usebutton"));
        Press(T("Common.Use_button"));
        game.Until("her thanks", () => edda.CurTotalRenown >= 50);
        Assert.Equal(realm.Player.Items(31000), MyItems.Instance.countForItem(31000));
        Assert.Empty(game.Faults);

        // Clicks on a text that is on the screen, then plays on for a while so that the menu it
        // opens can be used by the next step.
        void Press(string text)
        {
            new Pointer(game.Stage, 1 / 30f).ClickOn(text);
            game.Play(1.5);
        }
    }
}
