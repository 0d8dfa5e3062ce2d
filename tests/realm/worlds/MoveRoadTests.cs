/*
 * Plays the move between worlds through the game's own menus: a client runs against a test realm,
 * and the tests click on the texts that it draws. Choose leads from the player's page to the
 * conditions, Send from there to the finished order, and Order does both. Until lets the game run
 * until something holds, so each step waits for what the one before has brought about. Where the
 * menus are not what is tested, Realm.Do changes the realm directly.
 */
using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>A player takes his whole household to another world, with the mouse.</summary>
public sealed class MoveRoadTests : IDisposable
{
    private const string Address = "ada@example.org", Password = "a long word";

    private readonly TestRealm test = new();
    private readonly RunningGame game;

    public MoveRoadTests()
    {
        game = new(test);
        game.UntilCity();
        // Gives him what the conditions of the move ask for. It is written into the realm while
        // the client runs, so the restart below lets the client load it.
        test.Realm.Do(turn =>
        {
            var player = turn.Player(1)!;
            player.GiveItem(Moves.Passport, 11);
            player.Seed.Set(5, "player", "title");
            player.Seed.Set(5, "buildings", "city101", "pos0", "a1");
        });
        game.Restart();
        game.Stage.Services.Settings.Set("1migrateGuid", 1);
    }

    public void Dispose()
    {
        // The game goes first, since it still talks to the realm.
        game.Dispose();
        test.Dispose();
    }

    [Fact]
    public void AHouseholdGoesTurnsBackAndGoesAgain()
    {
        Register();
        test.Realm.Do(turn => RelicStore.Of(turn, turn.Player(1)!).Give(turn.Realm.Tables.Get<GDS_Relic>().relic_Diction.Values.First()));

        Order();
        GameMain.Instance.restartGame();
        Until("MigrateDialog");                     // it stands in the way of the start
        Press("Migrate.Complete_ButtonCancel");
        Press("Common.No");
        // No leads back to the dialog, so the move can be refused once more; only Yes gives it up.
        Press("Migrate.Complete_ButtonCancel");
        Press("Common.Yes");
        game.UntilCity();
        // An order takes 5 passports and giving it up returns 4: 11 - 5 + 4 = 10.
        Assert.Equal(10, test.Player.Items(Moves.Passport));
        game.Until("his relic", HeroRelicManager.Instance.CanOpenHeroRelic, 5);

        Order();
        test.Clock.Pass(400);
        game.Until("the other world", () => Datas.Instance.worldid() == 2, 70);        // nobody has to restart the game
        game.UntilCity();
        Until("MigrateDialog");
        game.Until("the good news", () => game.Stage.Gui!.Drawn.Any(it => it.Text == Datas.getArString("Migrate.EnterGame_SuccessTitle")), 2);
        Press("Common.OK_Button");
        // The second order took 5 of the 10, and the other 5 came along.
        Assert.Equal((2, 5L), (Datas.Instance.worldid(), MyItems.Instance.countForItem(Moves.Passport)));
        Assert.Empty(game.Faults);
    }

    private void Register()
    {
        var isBound = false;
        VeskNet.Register(Address, Password, reply =>
        {
            SignedIn.Bind(reply, Address);
            isBound = true;
        });
        // The reply comes while the game runs, so it has to go on until the callback has set the
        // flag.
        game.Until("an account", () => isBound);
    }

    /// <summary>He has left the page open.</summary>
    [Fact]
    public void WhatWasMissingIsSeenToBeThere()
    {
        Register();
        test.Realm.Do(turn => Bands.Join(turn, 1, 1));
        Choose();
        Until("MigrateMenu");
        var page = MenuMgr.Instance.getMenu<MigrateMenu>()!.condition;
        game.Until("the conditions", () => page.nextButton.disabled);
        // Band 0 is none. Nothing is clicked here, so the page has to notice the change by itself
        // before the limit of 15 is over.
        test.Realm.Do(turn => Bands.Join(turn, 1, 0));
        game.Until("the way on", () => !page.nextButton.disabled, 15);
    }

    /// <summary>He reads it before he gives anything up, makes an account from there, and goes on where he was.</summary>
    [Fact]
    public void WhoHasNoAccountMakesOneOnTheWay()
    {
        Choose();
        Press("Settings.CreatId");
        Until("PlayerSetting");
        MenuMgr.Instance.PopMenu("");           // he thinks better of it, and again
        Until("MigrateMenu");
        Press("Settings.CreatId");
        var settings = MenuMgr.Instance.getMenu<PlayerSetting>()!;
        settings.PushSubMenu(settings.creatTavikIdMenu, null);
        game.Play(1);
        settings.creatTavikIdMenu.emailTextField.txt = Address;
        settings.creatTavikIdMenu.passwordTextField.txt = settings.creatTavikIdMenu.password2TextField.txt = Password;
        settings.creatTavikIdMenu.btnCreat.OnClick!();
        Until("MigrateMenu");
        Send();
        Assert.Empty(game.Faults);
    }

    private void Order()
    {
        Choose();
        Send();
    }

    private void Choose()
    {
        MenuMgr.Instance.PushMenu("PlayerInfo", null, "trans_immediate");
        Press("PlayerInfo.ButtonMigrate");
        Press("Migrate.ChooseServer_ButtonChoose");
    }

    /// <summary>
    /// Needs the page of the conditions open with its button enabled, and an account with this
    /// address and password. It ends at the dialog of the waiting move.
    /// </summary>
    private void Send()
    {
        Press("Migrate.Condition_ButtonNext");
        Press("Migrate.Role_Button");
        var way = MenuMgr.Instance.getMenu<MigrateMenu>()!;
        Until("MigrateMenu");
        game.Play(1);
        way.account.emaileInut.txt = Address;
        way.account.passwordInput.txt = Password;
        Press("Migrate.Confirm_Button");
        Press("Common.Agree");
        Until("MigrateDialog");
        game.Play(1);
    }

    /// <summary>
    /// The manager may be null while the game restarts; that counts as not there yet.
    /// </summary>
    private void Until(string menu) => game.Until(menu, () => MenuMgr.Instance?.GetCurMenuName() == menu);

    private void Press(string key)
    {
        var text = Datas.getArString(key);
        // Must be on before the wait, which searches the recorded texts.
        game.Stage.Gui!.Recording = true;
        game.Until(text, () => game.Stage.Gui.Drawn.Any(it => it.Text == text));
        game.Play(1);
        new Pointer(game.Stage, 1 / 30f).ClickOn(text);
        game.Play(1);
    }
}
