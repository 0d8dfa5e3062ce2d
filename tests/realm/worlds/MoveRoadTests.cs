using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>A player takes his whole household to another world, with the mouse.</summary>
public sealed class MoveRoadTests
{
    [Fact]
    public void AHouseholdGoesTurnsBackAndGoesAgain()
    {
        using var test = new TestRealm();
        using var game = new RunningGame(test);
        game.UntilCity();
        var isBound = false;
        VeskNet.Register("ada@example.org", "a long word", reply =>
        {
            SignedIn.Bind(reply, "ada@example.org");
            isBound = true;
        });
        game.Until("an account", () => isBound);
        test.Realm.Do(turn =>
        {
            var player = turn.Player(1)!;
            player.GiveItem(Moves.Passport, 11);
            player.Seed.Set(5, "player", "title");
            player.Seed.Set(5, "buildings", "city101", "pos0", "a1");
        });
        game.Restart();
        game.Stage.Services.Settings.Set("1migrateGuid", 1);

        Order();
        GameMain.Instance.restartGame();
        Until("MigrateDialog");                     // it stands in the way of the start
        Press("Migrate.Complete_ButtonCancel");
        Press("Common.No");
        Press("Migrate.Complete_ButtonCancel");
        Press("Common.Yes");
        game.UntilCity();
        Assert.Equal(10, test.Player.Items(Moves.Passport));

        Order();
        test.Clock.Pass(400);
        GameMain.Instance.restartGame();
        game.Play(0.1);
        game.UntilCity();
        Until("MigrateDialog");
        Assert.Contains(game.Stage.Gui!.Drawn, it => it.Text == Datas.getArString("Migrate.EnterGame_SuccessTitle"));
        Press("Common.OK_Button");
        Assert.Equal((2, 5L), (Datas.Instance.worldid(), MyItems.Instance.countForItem(Moves.Passport)));
        Assert.Empty(game.Faults);

        void Order()
        {
            MenuMgr.Instance.PushMenu("PlayerInfo", null, "trans_immediate");
            Press("PlayerInfo.ButtonMigrate");
            Press("Migrate.ChooseServer_ButtonChoose");
            Press("Migrate.Condition_ButtonNext");
            Press("Migrate.Role_Button");
            var way = MenuMgr.Instance.getMenu("MigrateMenu")!;
            Until("MigrateMenu");
            game.Play(1);
            ((MigrateMenu)way).account.emaileInut.txt = "ada@example.org";
            ((MigrateMenu)way).account.passwordInput.txt = "a long word";
            Press("Migrate.Confirm_Button");
            Press("Common.Agree");
            Until("MigrateDialog");
            game.Play(1);
        }

        void Until(string menu) => game.Until(menu, () => MenuMgr.Instance?.GetCurMenuName() == menu);

        void Press(string key)
        {
            var text = Datas.getArString(key);
            game.Stage.Gui!.Recording = true;
            game.Until(text, () => game.Stage.Gui.Drawn.Any(it => it.Text == text));
            game.Play(1);
            new Pointer(game.Stage, 1 / 30f).ClickOn(text);
            game.Play(1);
        }
    }
}
