using System.Globalization;

namespace Highmarch.Realm;

/// <summary>
/// Who has forgotten his password gets a letter with a link, good for an hour or until one is used: another letter, for which anybody can ask, ends none.
/// It lies in the folder "letters", where a mail server would take it up, and only the folder's owner can read it. He is told of it.
/// </summary>
internal static class PasswordLetters
{
    private const int Pause = 60;
    /// <summary>In an account: the digest of each link, when its letter was written, and the digest of the machine that asked for it.</summary>
    private const string Links = "letter", Written = "written", Machine = "machine";
    public const string Path = "/password/";

    /// <summary>The answer is the same whether the address is known or not.</summary>
    public static HashObject? Write(Call call, string address)
    {
        if (People.Find(call.Turn, address) is not { } account || account.Children(Links).Any(link => call.Now - link.Value.Long(Written) < Pause)) return null;
        foreach (var (old, _) in account.Children(Links).Where(link => !IsGood(call.Turn, link.Value)).ToList()) account[Links]!.Remove(old);
        var token = Passwords.Token();
        account.Set(Tree.Of((Written, call.Now), (Machine, Player.Digest(call.Letter.Sender.MobileId))), Links, Player.Digest(token));
        var folder = Directory.CreateDirectory(System.IO.Path.Combine(call.Realm.Folder, "letters")).FullName;
        var number = call.Realm.NowMs;
        string file;
        while (File.Exists(file = System.IO.Path.Combine(folder, number.ToString(CultureInfo.InvariantCulture) + ".txt"))) number++;      // two may ask in the same moment
        if (!OperatingSystem.IsWindows())
        {
            File.SetUnixFileMode(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
            using (new FileStream(file, new FileStreamOptions
            {
                Mode = FileMode.CreateNew, Access = FileAccess.Write, UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite
            })) { }
        }
        File.WriteAllText(file, $"""
            To: {address}
            Subject: A new password for your realm

            Somebody, most likely you, wants a new password for the ruler of this address.
            Open this page within an hour and choose one:

            {new Uri(call.Realm.Address, Path + token)}

            If it was not you, do nothing: your password stays as it is.

            """);
        call.Turn.Tell(_ => call.Realm.TellHost($"A letter for a new password lies in {folder}: send it to the address that it names."));
        return null;
    }

    /// <summary>The account that this link belongs to, while it is good.</summary>
    public static HashObject? Account(Turn turn, string token)
    {
        var link = Player.Digest(token);
        return turn.File("people").Children("accounts").Select(entry => entry.Value).FirstOrDefault(account => account.At(Links, link) is { } letter && IsGood(turn, letter));
    }

    /// <summary>Of a letter from before the last update only the second is known.</summary>
    private static bool IsGood(Turn turn, HashObject letter) => turn.Now - Math.Max(letter.Long(Written), letter.Long()) < Hour;

    /// <summary>Takes the new password. Whoever plays with the old one must sign in again.</summary>
    public static bool Change(Realm realm, string token, HashObject password)
    {
        var person = 0;
        realm.Do(turn =>
        {
            if (Account(turn, token) is not { } account) return;
            account["password"] = password;
            People.Await(account, turn.Now, account.Text(Links, Player.Digest(token), Machine));
            account.Remove(Links);
            person = account.Int("ruler");
            if (turn.Player(person) is { } player)
            {
                player.Own.Set(player.Own.Text("token"), "ended");
                player.Own.Set("", "token");
            }
        });
        if (person > 0) realm.Worlds.EndLines(person);
        return person > 0;
    }
}
