/*
 * Follows accounts across machines with the staged game on a realm inside the test. Registered
 * makes a ruler with an account on another device, while the game is worked by the texts it shows.
 * Rulers are numbered in the order in which they arrive, so the tests tell by the number whose
 * city is on the screen. Counting the realm's players at the end shows that signing in has created
 * nobody new.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Roads;

/// <summary>Whose ruler is played on which machine, by what a player reads and presses.</summary>
public sealed class AccountTests : Road
{
    private const string Address = "rowan@example.org", Password = "long enough";
    private readonly TestRealm realm = new();

    private async Task<TestClient> Registered(string device)
    {
        var ruler = await realm.Ruler(device);
        Assert.Equal(0, (await ruler.Ask("tavikId.php", ("act", "signup"), ("email", Address), ("password", Password))).Int("error_code"));
        return ruler;
    }

    [Fact]
    public async Task WhoHasAnAccountSignsInOnANewMachineWhileNoNewcomersAreLetIn()
    {
        await Registered("his own");
        // Starts at 1 because the registered ruler already counts. Together they fill the hour, so
        // the game itself is turned away and has to offer the log-in.
        for (var at = 1; at < Newcomers.MostAnHour; at++) await realm.Client($"device-{at}").Ask("signup.php");
        using var game = new StagedGame(data, realm);
        game.WaitFor(() => game.Texts.Any(shown => shown.Text.Contains("The next one is let in at", StringComparison.Ordinal)), "word of when newcomers are let in");
        game.Press("Log in", () => game.Shows("Password"));
        SignIn(game);
        game.WaitFor(game.ShowsHome, "city");
        Assert.Equal(Newcomers.MostAnHour, realm.Realm.Players.All.Count());
    }

    [Fact]
    public async Task AGuestComesBackAfterSomebodyElseHasSignedInOnHisMachine()
    {
        using var game = new StagedGame(data, realm);
        game.WaitFor(game.ShowsHome, "city");
        // Not awaited at once: the game has to go on running while the other ruler registers. The
        // await after the wait brings out any failure. The guest came first and is ruler 1, this
        // one is ruler 2.
        var joining = Registered("another");
        game.WaitFor(() => joining.IsCompleted, "other ruler");
        await joining;
        OpenAccount(game);
        game.Press("I have one", () => game.Shows("Password"));
        SignIn(game);
        game.Press("OK");
        UntilRuler(game, 2);
        OpenAccount(game);
        game.Press("Play as a guest", () => game.Shows("OK"));
        game.Press("OK");
        UntilRuler(game, 1);
        Assert.Equal(2, realm.Realm.Players.All.Count());
        Assert.Equal(0, game.Close());
    }

    /// <summary>Nobody plays as a guest on this machine, and no newcomer is let in: he signs in again.</summary>
    [Fact]
    public async Task WhoLeavesHisAccountWhileNoNewcomersAreLetInComesBack()
    {
        // Leaves one place free, which the game's own ruler takes. He is therefore the last one
        // let in, and his number equals MostAnHour.
        for (var at = 1; at < Newcomers.MostAnHour; at++) await realm.Client($"device-{at}").Ask("signup.php");
        using var game = new StagedGame(data, realm);
        game.WaitFor(game.ShowsHome, "city");
        VeskNet.Register(Address, Password, reply => SignedIn.Bind(reply, Address));
        game.WaitFor(() => Datas.Instance.getTavikId() > 0, "account");
        GameMain.Instance.restartGame();
        UntilRuler(game, Newcomers.MostAnHour);
        // His ruler belongs to the account now, so the machine has no guest to go back to and a
        // new one would be refused. What remains is to log in.
        VeskNet.PlayAsGuest();
        game.Press("Log in", () => game.Shows("Password"));
        SignIn(game);
        UntilRuler(game, Newcomers.MostAnHour);
        Assert.Equal(Newcomers.MostAnHour, realm.Realm.Players.All.Count());
    }

    private static void OpenAccount(StagedGame game)
    {
        MenuMgr.Instance.PushMenu("PlayerSetting", null, "trans_immediate");
        game.Press("Account", () => game.Shows("Your account"));
    }

    /// <summary>
    /// Both conditions are needed: the city of the ruler before may still be on the screen while
    /// the change is under way.
    /// </summary>
    private static void UntilRuler(StagedGame game, int id) => game.WaitFor(() => game.ShowsHome() && GameMain.Instance.getUserId() == id, $"city of ruler {id}");

    private static void SignIn(StagedGame game)
    {
        Fill(game, "Your e-mail address", Address);
        Fill(game, "Password", Password);
        game.Press("Log in");
    }

    /// <summary>The field lies below its name.</summary>
    private static void Fill(StagedGame game, string field, string text)
    {
        // Waits until nothing moves, so that the place read for the label still holds when the
        // click comes. The picture it returns is not needed.
        game.WaitForStill().Dispose();
        var (x, y) = game.Texts.Last(shown => shown.Text == field).Middle;
        game.Click(x, y + 45);
        game.Type(text);
    }
}
