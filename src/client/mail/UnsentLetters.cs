using System.Text.Json;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Letters that were begun and not sent: who goes back in the middle of one, or leaves the game, finds it again when he writes to the same reader. So he does
/// with what he writes on his alliance's wall, and of it.
/// </summary>
internal sealed class UnsentLetters
{
    private const int Most = 20;

    private readonly List<(string Kind, LetterDraft Letter)> letters = [];
    /// <summary>Where they outlast the run; null while nobody is known to play.</summary>
    private readonly string? path;
    /// <summary>The file also holds what is still being written.</summary>
    private bool holdsMore;

    public UnsentLetters() { }

    private UnsentLetters(string path)
    {
        this.path = path;
        try
        {
            if (!SafeFile.Exists(path)) return;
            foreach (var (_, told) in SerializationUtils.getInstance.BytesToHashObject(File.ReadAllBytes(path)))
                letters.Add((Text(told, "kind"), new(Text(told, "to"), Text(told, "subject"), Text(told, "body"))));
        }
        catch (JsonException)
        {
            OrLog(() => SafeFile.SetAside(path));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning("The unsent letters can't be read: " + e.Message);
        }

        static string Text(HashObject told, string key) => _Global.GetString(told[key]);
    }

    private static UnsentLetters All => Stage.Current.One<UnsentLetters>();

    /// <summary>To be called when it is known who plays: they are his until the run ends, even if somebody else signs in before.</summary>
    public static void Begin() => Stage.Current.Set(new UnsentLetters(Path.Combine(RulersFolder.Here, "unsent.json")));

    /// <summary>The letter that was begun to that reader about that subject; null without one. Where nothing is given, the last one serves. It isn't kept any longer.</summary>
    /// <param name="kind">Letters to a whole alliance are kept apart from those to rulers, and so are words that are no letters.</param>
    public static LetterDraft? Take(string? reader, string subject = "", string kind = "") =>
        All.Remove(it => it.Kind == kind && (string.IsNullOrEmpty(reader) || it.Letter.To == reader) && (subject == "" || it.Letter.Subject == subject));

    public static void Keep(LetterDraft letter, string kind = "")
    {
        var all = All;
        all.letters.RemoveAll(it => it.Kind == kind && (it.Letter.To, it.Letter.Subject) == (letter.To, letter.Subject));
        all.letters.Add((kind, letter));
        if (all.letters.Count > Most) all.letters.RemoveAt(0);
        all.Save();
    }

    /// <summary>It was sent, and its writer may have left the page before the answer came.</summary>
    public static void Forget(LetterDraft sent) => All.Remove(it => (it.Letter.To, it.Letter.Subject, it.Letter.Body) == (sent.To, sent.Subject, sent.Body));

    /// <summary>Puts what is half written into the file too, for the case that the program is ended. It isn't kept beside what its writer makes of it.</summary>
    /// <param name="keep">Hands all of it to <see cref="Keep"/>.</param>
    public static void Secure(Action keep)
    {
        var all = All;
        var before = all.letters.ToArray();
        keep();
        if (all.letters.SequenceEqual(before)) return;
        all.letters.Clear();
        all.letters.AddRange(before);
        all.holdsMore = true;
    }

    /// <summary>He writes on.</summary>
    public static void GoOn()
    {
        if (All.holdsMore) All.Save();
    }

    private LetterDraft? Remove(Predicate<(string Kind, LetterDraft Letter)> which)
    {
        var at = letters.FindLastIndex(which);
        if (at < 0)
        {
            GoOn();
            return null;
        }
        var found = letters[at].Letter;
        letters.RemoveAt(at);
        Save();
        return found;
    }

    private void Save()
    {
        holdsMore = false;
        if (path == null) return;
        var told = new HashObject();
        foreach (var (kind, letter) in letters)
            told.Add(_Global.ToString(told.Table.Count), new HashObject { { "kind", kind }, { "to", letter.To ?? "" }, { "subject", letter.Subject }, { "body", letter.Body } });
        OrLog(() =>
        {
            if (letters.Count > 0) SafeFile.Write(path, SerializationUtils.getInstance.HashObjectToBytes(told));
            else File.Delete(path);
        });
    }

    private static void OrLog(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning("The unsent letters can't be kept: " + e.Message);
        }
    }
}
