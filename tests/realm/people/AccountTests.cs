/*
 * Tests registration, login, the limit on guesses and the letters that replace a forgotten
 * password, by asking a running realm as its clients do. Most tests start with Registered, which
 * makes ruler 1 and binds him to an address; further machines then come in under device names of
 * their own. Login only returns the reply, and a client becomes somebody else only when Sign
 * copies account and token from it. Time is the realm's own clock, which the tests push on by
 * seconds, so limits and the age of links are met exactly.
 */
using System.Text.RegularExpressions;
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Who may play a ruler: only his machine, and later only who knows address and password.</summary>
public sealed class AccountTests : IDisposable
{
    private const string Address = "rowan@example.org", Password = "long enough";
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    /// <summary>
    /// The client's later requests go out under these two values. Where a test leaves this call
    /// out, the client goes on as whoever it was before.
    /// </summary>
    private static void Sign(TestClient client, HashObject reply) => (client.AccountId, client.AccessToken) = (reply.Text("tavik_id"), reply.Text("access_token"));

    /// <summary>
    /// The reply is not signed in by itself, so a test can try many passwords from one client
    /// without changing whom it plays.
    /// </summary>
    private static Task<HashObject> Login(TestClient client, string password, string address = Address) =>
        client.Ask("tavikId.php", ("act", "login"), ("email", address), ("password", password));

    /// <summary>
    /// He signs up with capitals in his address while Login sends it in small letters, so each good
    /// login by Address shows as well that case does not count. The check of the seed makes sure
    /// that he is still ruler 1 and was not given a new realm by registering.
    /// </summary>
    private async Task<TestClient> Registered()
    {
        var ruler = await test.Ruler();
        Sign(ruler, await ruler.Ask("tavikId.php", ("act", "signup"), ("email", "Rowan@Example.org"), ("password", Password)));
        Assert.Equal(1, (await ruler.Ask("getSeed.php"))["seed"].Int("player", "userId"));
        return ruler;
    }

    [Fact]
    public async Task ARulerGoesWithHisAddressToAnotherMachine()
    {
        var first = await Registered();
        // A ruler without an account has 500 gems, as NotEveryRegistrationIsGood shows for the
        // second one; registering adds 100.
        Assert.Equal(600, test.Player.Gems());
        var second = await test.Ruler("device-two");
        Assert.Equal(1603, (await Login(second, "wrong password")).Int("error_code"));
        // An unknown address gets the same code as a wrong password. Different codes would tell
        // anybody which addresses have an account.
        Assert.Equal(1603, (await Login(second, Password, "nobody@example.org")).Int("error_code"));
        var reply = await Login(second, Password);
        Assert.Equal((1, 1), (reply.Int("tvuid"), reply.Int("lastServerId")));
        Sign(second, reply);
        Assert.Equal(1, (await second.Ask("getSeed.php"))["seed"].Int("player", "userId"));
        // The first machine is signed out, and its own id opens nothing any more.
        Assert.Equal(1600, (await first.Ask("getSeed.php")).Int("error_code"));
        (first.AccountId, first.AccessToken) = (null, "");
        // Without account and token the client has only its device name to show. That opened ruler
        // 1 until the login elsewhere; now the realm must not find him by it.
        Assert.Equal(Refusal.Reload, (await first.Ask("getSeed.php")).Int("error_code"));
        // Everything the realm has written as JSON, and its log, in one text. Neither the password
        // nor the token in use may stand there in plain letters.
        var kept = string.Concat(Directory
            .EnumerateFiles(test.Folder, "*", SearchOption.AllDirectories)
            .Where(file => file.EndsWith(".json", StringComparison.Ordinal))
            .Select(File.ReadAllText)
            .Concat(test.Log));
        Assert.DoesNotContain(Password, kept);
        Assert.DoesNotContain(second.AccessToken, kept);
    }

    /// <summary>He gives no orders in the first world, which knows who is who.</summary>
    [Fact]
    public async Task AMachineOpensNoRulerOfAnotherWorldAfterHeHasSignedInElsewhere()
    {
        // The first machine asks for world 2 by number; the second names none and must still be
        // led there, because the account it has signed in with is at home in that world.
        // Afterwards the first machine's own id has to be worthless in world 2 as well, not only
        // in the world where accounts are kept.
        var (first, second) = (await test.Ruler(), await test.Ruler("device-two"));
        await Enter(first, ("worldid", 2));
        await first.Ask("tavikId.php", ("act", "signup"), ("email", Address), ("password", Password));
        Assert.Equal(1, (await first.Ask("getSeed.php"))["seed"].Int("player", "userId"));
        Sign(second, await Login(second, Password));
        await Enter(second);
        Assert.Equal(1, (await second.Ask("getSeed.php"))["seed"].Int("player", "userId"));
        Assert.Equal(Refusal.Reload, (await first.Ask("getSeed.php")).Int("error_code"));

        static async Task Enter(TestClient client, params (string, object)[] world)
        {
            // With no world set the request goes to the realm as from somebody who has not entered
            // yet; the reply to the signup then says which world he belongs to.
            client.World = "";
            await client.Ask("getServerTime.php");
            client.World = _Global.GetString((await client.Ask("signup.php", world)).At("worldid", "a0"));
            Assert.Equal("2", client.World);
        }
    }

    /// <summary>
    /// Passwords have 8 to 64 letters: the first here has 5, the second 66, and both give 1601. An
    /// address that is taken gives 1602 in whatever case it is written, and a text that is no
    /// address gives 1605.
    /// </summary>
    [Theory]
    [InlineData("short", "other@example.org", 1601)]
    [InlineData("sixty-four letters are enough for everybody, and this has one more", "other@example.org", 1601)]
    [InlineData(Password, Address, 1602)]
    [InlineData(Password, "ROWAN@example.ORG", 1602)]
    [InlineData(Password, "Bob", 1605)]
    [InlineData(Password, "no address", 1605)]
    public async Task NotEveryRegistrationIsGood(string password, string address, int code)
    {
        await Registered();
        var second = await test.Ruler("device-two");
        Assert.Equal(code, (await second.Ask("tavikId.php", ("act", "signup"), ("email", address), ("password", password))).Int("error_code"));
        // The refused registration must not pay out the 100 gems: he keeps the 500 he began with.
        Assert.Equal(500, test.Realm.Players.Find(2)!.Gems());
    }

    /// <summary>
    /// The reply to the first signup is thrown away, as if the connection had broken. The machine
    /// must go on opening its ruler without a token, and the same signup with the same password
    /// must then succeed and hand the token over. The gift is paid once: 600 gems, not 700.
    /// </summary>
    [Fact]
    public async Task ALostAnswerCostsNobodyHisRuler()
    {
        var ruler = await test.Ruler();
        await ruler.Ask("tavikId.php", ("act", "signup"), ("email", Address), ("password", Password));
        var line = test.Player.PushToken;
        Assert.Equal(1, (await ruler.Ask("getSeed.php"))["seed"].Int("player", "userId"));       // the token never came
        Sign(ruler, await ruler.Ask("tavikId.php", ("act", "signup"), ("email", Address), ("password", Password)));
        Assert.Equal((1, 600L), ((await ruler.Ask("getSeed.php"))["seed"].Int("player", "userId"), test.Player.Gems()));
        Assert.True(test.Player.HasPushToken(line));        // the game goes on, and hears its private news after a reconnect
    }

    /// <summary>
    /// A second registration with a new password has to fail both for his own address and for
    /// another one. Otherwise whoever sits at a signed-in machine could change the password without
    /// knowing the old one.
    /// </summary>
    [Theory]
    [InlineData(Address)]
    [InlineData("other@example.org")]
    public async Task ARulerRegistersOnce(string address)
    {
        var ruler = await Registered();
        // Only the refusal itself is checked, since the two addresses need not fail for the same
        // reason.
        Assert.NotEqual(0, (await ruler.Ask("tavikId.php", ("act", "signup"), ("email", address), ("password", "a new password"))).Int("error_code"));
        Assert.Equal(600, test.Player.Gems());
        var second = await test.Ruler("device-two");
        // The refused password must have left no trace: it opens nothing under either address, and
        // the old one still works.
        Assert.Equal(1603, (await Login(second, "a new password", address)).Int("error_code"));
        Assert.Equal(1, (await Login(second, Password)).Int("tvuid"));
    }

    /// <summary>
    /// The realm's clock stands still between the two requests, so names made from the time alone
    /// would collide and one letter would overwrite the other. Both requests come from the first
    /// machine, though the second address is not its own.
    /// </summary>
    [Fact]
    public async Task TwoWhoForgetAtTheSameMomentGetALetterEach()
    {
        var first = await Registered();
        var second = await test.Ruler("device-two");
        Sign(second, await second.Ask("tavikId.php", ("act", "signup"), ("email", "other@example.org"), ("password", Password)));
        foreach (var address in (string[])[Address, "other@example.org"])
            Assert.Equal(0, (await first.Ask("tavikId.php", ("act", "resetpwd"), ("email", address))).Int("error_code"));
        var letters = Directory.GetFiles(Path.Combine(test.Folder, "letters"));
        Assert.Equal(2, letters.Length);
        Assert.All(letters, letter => Assert.Matches("^[0-9]+\\.txt$", Path.GetFileName(letter)));
        // Windows has no such file modes, and asking for them throws there. Elsewhere only the
        // owner of the file may read it, because the link inside is enough to set a new password.
        if (OperatingSystem.IsWindows()) return;
        foreach (var letter in letters) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(letter));
    }

    /// <summary>
    /// Five wrong guesses are answered with 1603; the sixth try gets 1604 even with the right
    /// password, so it is not a sixth guess. After 60 seconds passwords are looked at again. An
    /// address without an account is slowed down in the same way, or the limit would give away
    /// which ones exist.
    /// </summary>
    [Theory]
    [InlineData(Address)]
    [InlineData("nobody@example.org")]
    public async Task GuessesAreSlowedDown(string address)
    {
        await Registered();
        var second = await test.Ruler("device-two");
        for (var n = 0; n < 5; n++) Assert.Equal(1603, (await Login(second, $"guess number {n}", address)).Int("error_code"));
        Assert.Equal(1604, (await Login(second, Password, address)).Int("error_code"));
        test.Clock.Pass(60);
        Assert.Equal(address == Address ? 0 : 1603, (await Login(second, Password, address)).Int("error_code"));
    }

    /// <summary>
    /// The owner's machine is counted apart from strangers: their six guesses use up their own
    /// limit and leave his untouched.
    /// </summary>
    [Fact]
    public async Task GuessesOfStrangersDontKeepTheOwnerOut()
    {
        var own = await Registered();
        await own.Ask("signup.php");
        var stranger = await test.Ruler("device-two");
        for (var n = 0; n < 6; n++) await Login(stranger, $"guess number {n}");
        Assert.Equal(1604, (await Login(stranger, Password)).Int("error_code"));
        for (var n = 0; n < 4; n++) Assert.Equal(1603, (await Login(own, $"typing error {n}")).Int("error_code"));
        // The right password clears his count, which is why five more errors still get 1603 below.
        // Were the 4 typing errors kept, the second of those five would already be the sixth wrong
        // try and get 1604.
        Assert.Equal(0, (await Login(own, Password)).Int("error_code"));
        for (var n = 0; n < 5; n++) Assert.Equal(1603, (await Login(own, $"guess number {n}")).Int("error_code"));
        Assert.Equal(1604, (await Login(own, Password)).Int("error_code"));       // he has a limit, too
    }

    /// <summary>
    /// Else a stranger who knows the address keeps him from every new machine for as long as he likes: he guesses on, from the same network address,
    /// and asks for letters, too.
    /// </summary>
    [Fact]
    public async Task WhoHasJustChosenAPasswordSignsInOnTheMachineThatAskedForItsLetter()
    {
        await Registered();
        var (stranger, own) = (await test.Ruler("device-two"), await test.Ruler("device-three"));
        await AskForLetter(stranger);
        for (var n = 0; n < 6; n++) await Login(stranger, $"guess number {n}");
        // A new machine of the owner's is still a stranger to the realm, so at first it shares the
        // limit that the other one has used up. Asking for a letter and using its link is what
        // sets it apart.
        Assert.Equal(1604, (await Login(own, Password)).Int("error_code"));
        test.Clock.Pass(60);
        await AskForLetter(own);
        // His letter has to be picked out here, while it is the newest; the requests that follow
        // may write others.
        var letter = Directory.GetFiles(Path.Combine(test.Folder, "letters")).Order().Last();
        // Twelve more machines ask after him. They must not push his own out of what the realm
        // remembers about who asked for the letter.
        for (var n = 0; n < 12; n++) await AskForLetter(await test.Ruler($"device-of-his-{n}"));
        using var web = new HttpClient();
        var link = Regex.Match(await File.ReadAllTextAsync(letter), "http\\S+").Value;
        await web.PostAsync(new Uri(link), new FormUrlEncodedContent([new("one", "another one"), new("two", "another one")]));
        for (var n = 0; n < 5; n++) Assert.Equal(1603, (await Login(stranger, $"guess number {n}")).Int("error_code"));
        // The new password is right, but the stranger has spent his five guesses. A changed
        // password must not reset his limit.
        Assert.Equal(1604, (await Login(stranger, "another one")).Int("error_code"));
        for (var n = 0; n < 4; n++) Assert.Equal(1603, (await Login(own, $"typing error {n}")).Int("error_code"));
        Assert.Equal(0, (await Login(own, "another one")).Int("error_code"));

        static Task<HashObject> AskForLetter(TestClient who) => who.Ask("tavikId.php", ("act", "resetpwd"), ("email", Address));
    }

    /// <summary>From 100,000 on numbers belong to rulers whom nobody plays.</summary>
    [Fact]
    public async Task ThereIsAnEndToNewRulers()
    {
        // The file is written while the realm is down, so it meets it at the start. Even a damaged
        // file keeps its number taken: the next ruler becomes 99,999, the last number below
        // 100,000, and nobody after him finds room.
        test.Restart(() => File.WriteAllText(test.PlayerFile(99_998), "damaged"));
        await test.Ruler();
        Assert.NotNull(test.Realm.Players.Find(99_999));
        Assert.Equal(Constant.ErrorCode.WorldIsFull, (await test.Client("device-two").Ask("signup.php")).Int("error_code"));
        Assert.Null(test.Realm.Players.Find(Rulers.FirstOther));
    }

    /// <summary>
    /// Moving asks for address and password at another endpoint, which would be a way round the
    /// limit if it did not count. It keeps the same rules: five wrong ones, then 1604, and a count
    /// of his own for the owner's machine.
    /// </summary>
    [Fact]
    public async Task GuessesOfStrangersDontKeepTheOwnerFromMoving()
    {
        var own = await Registered();
        await own.Ask("signup.php");
        Task<HashObject> Confirm(TestClient who, string password) => who.Ask("migrateConfirm.php", ("account", Address), ("password", password));
        var stranger = await test.Ruler("device-two");
        for (var n = 0; n < 5; n++) Assert.Equal(1603, (await Confirm(stranger, $"guess number {n}")).Int("error_code"));
        Assert.Equal(1604, (await Confirm(stranger, Password)).Int("error_code"));
        for (var n = 0; n < 4; n++) Assert.Equal(1603, (await Confirm(own, $"typing error {n}")).Int("error_code"));
        Assert.Equal(0, (await Confirm(own, Password)).Int("error_code"));
    }

    [Fact]
    public async Task ManyWhoTryPasswordsAtOnceKeepNobodyOut()
    {
        await Registered();
        // ToList sends off all twelve before the owner asks; without it Select would wait until
        // they are counted up at the end, and nothing would happen at once. Each guesses one time
        // for an address of its own, so none of them meets the limit of five.
        var strangers = Enumerable.Range(0, 12).Select(n => Login(test.Client($"stranger-{n}"), "any password", $"nobody{n}@example.org")).ToList();
        var own = await Login(test.Client("device-two"), Password);
        Assert.Equal(1, own.Int("tvuid"));
        Assert.All(await Task.WhenAll(strangers), reply => Assert.Equal(1603, reply.Int("error_code")));
    }

    [Fact]
    public async Task AForgottenPasswordIsReplacedByTheLettersLink()
    {
        var ruler = await Registered();
        var letters = Path.Combine(test.Folder, "letters");
        // The reply is the same 0 as for a known address, and only the missing folder shows that
        // no letter was written.
        Assert.Equal(0, (await ruler.Ask("tavikId.php", ("act", "resetpwd"), ("email", "nobody@example.org"))).Int("error_code"));
        Assert.False(Directory.Exists(letters));
        // Two requests at the same moment make one letter: the second is answered but writes
        // nothing.
        foreach (var _ in (int[])[1, 2]) await ruler.Ask("tavikId.php", ("act", "resetpwd"), ("email", Address));
        var letter = await File.ReadAllTextAsync(Assert.Single(Directory.GetFiles(letters)));
        Assert.Single(test.Log, line => line.Contains(letters, StringComparison.Ordinal));      // where there is no mail, the host sends it
        var link = Regex.Match(letter, "http\\S+").Value;
        Assert.DoesNotContain(Password, letter);

        using var web = new HttpClient();
        async Task<string> Type(string one, string two) =>
            await (await web.PostAsync(new Uri(link), new FormUrlEncodedContent([new("one", one), new("two", two)]))).Content.ReadAsStringAsync();
        // A form that is refused does not use up the link, and until a password is accepted his
        // old token stays good. Only the accepted one ends both.
        Assert.Contains("two different", await Type("another one", "and another"));
        Assert.Contains("8 to 64", await Type("short", "short"));
        Assert.Equal(0, (await ruler.Ask("updateSeed.php")).Int("error_code"));
        Assert.Contains("Done", await Type("another one", "another one"));
        Assert.Contains("used or too old", await Type("a third one", "a third one"));

        // Whoever held the old token is out, since a forgotten password may also be a stolen one.
        // The order within a running game and the fresh entry are refused with codes of their own.
        Assert.Equal(1618, (await ruler.Ask("updateSeed.php")).Int("error_code"));
        Assert.Equal(1600, (await ruler.Ask("signup.php")).Int("error_code"));
        Assert.Equal(1603, (await Login(ruler, Password)).Int("error_code"));
        Sign(ruler, await Login(ruler, "another one"));
        Assert.Equal(0, (await ruler.Ask("updateSeed.php")).Int("error_code"));
    }

    /// <summary>Also one that was written before the realm was updated.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task ALinkGrowsOld(bool isOfEarlierVersion)
    {
        var ruler = await Registered();
        await ruler.Ask("tavikId.php", ("act", "resetpwd"), ("email", Address));
        var link = Regex.Match(await File.ReadAllTextAsync(Directory.GetFiles(Path.Combine(test.Folder, "letters"))[0]), "http\\S+").Value;
        if (isOfEarlierVersion)
            test.Realm.Do(turn =>
            {
                // The only link of the only account gets the bare time as its value, in place of
                // what the realm has written there now. Single throws if there should ever be more
                // than one.
                var links = turn.File("people").Children("accounts").Single().Value["letter"]!;
                links.Set(turn.Now, links.Keys.Single());
            });
        using var web = new HttpClient();
        // A link is good for less than 3600 seconds: at 3599 the page still opens, and one second
        // later it is too old. Opening the page alone does not use it up.
        test.Clock.Pass(3599);
        Assert.DoesNotContain("used or too old", await web.GetStringAsync(new Uri(link)));
        test.Clock.Pass(1);
        Assert.Contains("used or too old", await web.GetStringAsync(new Uri(link)));
    }

    /// <summary>A stranger asks for letters as often as he can: the owner's link stays good.</summary>
    [Fact]
    public async Task AnotherLetterEndsNoLink()
    {
        var (ruler, stranger) = (await Registered(), await test.Ruler("device-two"));
        await ruler.Ask("tavikId.php", ("act", "resetpwd"), ("email", Address));
        // 58 rounds of 60 seconds are 3480, just short of the 3600 after which the first link
        // would be too old anyway. Each round is far enough from the last to get its letter, so
        // there are 59 with the owner's.
        for (var n = 0; n < 58; n++)
        {
            test.Clock.Pass(60);
            await stranger.Ask("tavikId.php", ("act", "resetpwd"), ("email", Address));
        }
        var letters = Directory.GetFiles(Path.Combine(test.Folder, "letters")).Order(StringComparer.Ordinal).ToList();
        Assert.Equal(59, letters.Count);
        using var web = new HttpClient();
        async Task<string> Type(string letter) => await (await web.PostAsync(
            new Uri(Regex.Match(await File.ReadAllTextAsync(letter), "http\\S+").Value),
            new FormUrlEncodedContent([new("one", "another one"), new("two", "another one")]))).Content.ReadAsStringAsync();
        Assert.Contains("Done", await Type(letters[0]));
        Assert.Contains("used or too old", await Type(letters[^1]));        // using one ends all
    }
}
