/*
 * Writes a waiting move straight into the realm, restarts the client, refuses the move through its
 * two dialogs and counts the relics again. No order is given, so both halves of the state are set
 * by hand: the destination in Own and the status in the seed.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Whoever begins the game while his things are packed for another world, and thinks better of it.</summary>
public sealed class TurnBackTests
{
    [Fact]
    public void HeFindsAllThatIsHis()
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        using var game = new RunningGame(realm);
        game.UntilCity();
        var relics = realm.Realm.Do(turn => RelicStore.Of(turn, turn.Player(1)!).All.Count);
        realm.Change(player =>
        {
            player.Own.Set(2, "moves");
            // An hour ahead, so that the move does not fall due during the test.
            player.Seed[Moves.Status] = Tree.Of(("status", Moves.Waiting), ("migrateTime", realm.Realm.Now + 3600));
        });
        GameMain.Instance.restartGame();
        game.Play(0.1);
        game.Until("the question", () => MenuMgr.Instance?.GetCurMenuName() == "MigrateDialog");
        game.Play(2);
        MenuMgr.Instance.getMenu<MigrateDialog>()!.btnCancle.Click();
        game.Until("the price", () => MenuMgr.Instance.GetCurMenuName() != "MigrateDialog");
        game.Play(1);
        ((ConfirmDialog)((PopMenuComponent)MenuMgr.Instance.Top()!).GetPopMenu()!).btnConfirm!.Click();
        game.UntilCity();
        game.Play(3);
        // The second half keeps two empty collections from passing as equal.
        Assert.Equal((relics, true), (HeroRelicManager.Instance.GetAllRelics().Count, relics > 0));
    }
}
