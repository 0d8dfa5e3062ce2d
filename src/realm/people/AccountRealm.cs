namespace Highmarch.Realm;

/// <summary>Binds a ruler to an address, so that he can be played on any machine.</summary>
internal sealed class AccountRealm : IArea
{
    private const int Gems = 100, Chest = Constant.ItemId.TravellersChest + 1;
    /// <summary>In a person's own things: the gift for his account waits for his ruler in another world.</summary>
    internal const string Owed = "accountGift";

    public void Open(Endpoints at)
    {
        at.AddOpen("tavikId.php", Prepare, Answer);
        at.AddSignUp((call, _) =>
        {
            if (call.Realm.Number == Worlds.First && call.Letter.Sender.AccountId is > 0 and var id && People.Owner(call.Turn, id) is { } account)
                People.Remember(account, call.Letter.Sender);
        });
    }

    /// <summary>Does what takes long before the realm is locked.</summary>
    private static object? Prepare(Realm realm, Letter letter)
    {
        var form = letter.Form;
        switch (form.Word("act"))
        {
            case "signup":
                var wanted = Passwords.Checked(form.Secret("password"));
                realm.Of<Guesses>().Begin("new " + letter.Sender.MobileId, realm.Now);
                return Passwords.Keep(wanted);
            case "login":
                return Guesses.Check(realm, People.Address(form), form.Secret("password"), letter);
            default: return null;
        }
    }

    private static HashObject? Answer(Call call, object? prepared) => call.Form.Word("act") switch
    {
        "signup" => Register(call, (HashObject)prepared!),
        "login" => SignIn(call, (HashObject)prepared!),
        "resetpwd" => PasswordLetters.Write(call, People.Address(call.Form)),
        var act => throw new Refusal(Refusal.BadRequest, $"An account can't {act}."),
    };

    private static HashObject Register(Call call, HashObject password)
    {
        var address = People.Address(call.Form);
        if (call.Realm.Players.Find(call.Letter.Sender) is not { } known) throw new Refusal(Refusal.Reload, "Nobody signed up with this device.");
        var player = call.Turn.Player(known.Id)!;
        if (player.Own.Long("account") is > 0 and var bound)
        {
            // The answer was lost, and the same machine asks again. Who holds the token has had it, and changes his password by the letter alone.
            if (call.Letter.Sender.AccountId > 0 || People.Owner(call.Turn, bound) is not { } own || own.Text("address") != address)
                throw new Refusal(Refusal.NotNow, "This ruler has an account.");
            own["password"] = password;
            var line = player.PushToken;
            var reply = People.Bind(player, bound);
            player.PushToken = line;        // he plays on, and the token that ends here has never reached anybody
            return reply;
        }
        if (People.Find(call.Turn, address) != null) throw new Refusal(Constant.ErrorCode.AddressTaken, "This address is taken.");
        if (player.Own.Int("world") > Worlds.First) player.Own.Set(1, Owed);
        else Welcome(player);
        var account = People.Add(call.Turn, address, password, player.Id);
        People.Remember(People.Find(call.Turn, address)!, call.Letter.Sender);
        return People.Bind(player, account,
            ("rewards", Tree.Of(("gems", Gems), ("items", new HashObject()), ("chests", Tree.Of((_Global.GetString(Chest), 1))))));
    }

    internal static void Welcome(Player player)
    {
        player.GiveGems(Gems);
        player.GiveItem(Chest, 1);
    }

    private static HashObject SignIn(Call call, HashObject password)
    {
        // The password may have changed while its digest was reckoned.
        if (People.Find(call.Turn, People.Address(call.Form)) is not { } account
            || account.Text("password", "digest") != password.Text("digest")
            || call.Turn.Player(account.Int("ruler")) is not { } player)
            throw new Refusal(Constant.ErrorCode.WrongLogin, "The address or the password is wrong.");
        People.Remember(account, call.Letter.Sender);
        return People.Bind(player, account.Long("id"),
            ("tvuid", player.Id), ("lastServerId", Math.Max(Worlds.First, player.Own.Int("world"))), ("clientData", Tree.Of(("gcuid", ""), ("gcunick", ""))));
    }
}
