using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Who plays: addresses with their passwords, and the ruler of each. Rulers know only the account's number and a digest of its token.</summary>
internal static class People
{
    private const string Kept = "people", Machines = "machines", Awaited = "awaited";
    private const int MostMachines = 10, TimeToSignIn = 600;

    /// <summary>The account with that address; null when nobody has it.</summary>
    public static HashObject? Find(Turn turn, string address) => turn.File(Kept).At("accounts", Key(address));

    /// <summary>The digests of all accounts' addresses.</summary>
    public static IEnumerable<string> Addresses(Realm realm) => realm.Files[Kept].Tree.Children("accounts").Select(entry => entry.Key);

    public static HashObject? Owner(Turn turn, long account) =>
        turn.File(Kept).Children("accounts").Select(entry => entry.Value).FirstOrDefault(entry => entry.Long("id") == account);

    public static bool HasAccount(Turn turn, int ruler) => turn.File(Kept).Children("accounts").Any(entry => entry.Value.Int("ruler") == ruler);

    /// <summary>Whether he has signed in on that machine before, or is about to.</summary>
    public static bool IsAtHome(HashObject account, Identity who, long now) =>
        who.MobileId.Length > 0 && Player.Digest(who.MobileId) is var machine && (account.At(Machines, machine) != null || now < account.Long(Awaited, machine));

    /// <summary>He has just chosen a password by a letter's link, and will sign in now, on the machine that asked for the letter.</summary>
    /// <param name="machine">Its digest.</param>
    public static void Await(HashObject account, long now, string machine) => account[Awaited] = Tree.Of((machine, now + TimeToSignIn));

    /// <summary>The last few machines on which he has signed in.</summary>
    public static void Remember(HashObject account, Identity who)
    {
        if (who.MobileId.Length == 0) return;
        var (machines, machine) = (account.Make(Machines), Player.Digest(who.MobileId));
        if (machines.Contains(machine)) return;
        machines.Set(1, machine);
        while (machines.Table.Count > MostMachines) machines.Remove(machines.Keys.First());
    }

    /// <summary>Addresses may hold what keys of a file may not.</summary>
    public static string Key(string address) => Player.Digest(address);

    public static long Add(Turn turn, string address, HashObject password, int ruler)
    {
        var file = turn.File(Kept);
        var id = Math.Max(1000, file.Long("last")) + 1;
        file.Set(id, "last");
        file.Set(Tree.Of(("id", id), ("address", address), ("password", password), ("ruler", ruler)), "accounts", Key(address));
        return id;
    }

    /// <summary>The address in a form, in small letters. Whether somebody reads mail there is his own affair.</summary>
    public static string Address(Form form, string field = "email")
    {
        var address = form.Text(field, 3, 100).Trim().ToLower(CultureInfo.InvariantCulture);
        return address.IndexOf('@') > 0 && address[^1] != '@' && !address.Any(char.IsWhiteSpace)
            ? address
            : throw new Refusal(Constant.ErrorCode.NoAddress, "This is no e-mail address.");
    }

    /// <summary>A new token ends the one before: who signs in elsewhere signs the first machine out.</summary>
    public static HashObject Bind(Player player, long account, params ReadOnlySpan<(string, object?)> more)
    {
        var token = Passwords.Token();
        player.Bind(account, token);
        player.Own.Remove("ended");
        return Tree.Of([("naid", account.ToString(CultureInfo.InvariantCulture)), ("tavik_id", account), ("access_token", token), .. more]);
    }
}
