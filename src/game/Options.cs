using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Play;

/// <summary>What the command line asks for.</summary>
public sealed class Options
{
    public bool Help { get; private set; }
    public string? Server { get; private set; }
    public string? Data { get; private set; }
    /// <summary>The window's size, if the player doesn't choose it at the window itself.</summary>
    public (int Width, int Height)? Size { get => field ?? (IsPlayed ? null : (Fit.Width, Fit.Height)); private set; }
    public bool RealmOnly { get; private set; }
    public int Port { get; private set; }
    public bool Demo { get; private set; }
    /// <summary>The way through the first tutorial on which new rulers are led; none leaves out that and the later guides.</summary>
    public int? Tutorial { get; private set; } = 0;
    public string? Screen { get; private set; }
    public string State { get; private set; } = "";
    public string? Draft { get; private set; }
    /// <summary>One screen without a game: no realm, and no settings of the player.</summary>
    public bool Alone => Screen != null || Draft != null;
    /// <summary>Else it shows a screen, takes a picture or counts frames: that looks the same everywhere, and changes nothing for the player.</summary>
    public bool IsPlayed => !Alone && Shot == null && Frames == 0;
    public string? Shot { get; private set; }
    /// <summary>When a picture is taken: without a word on it, when there is something to see.</summary>
    public double After { get => field > 0 || Shot == null || Frames > 0 ? field : Screen != null ? 1 : 5; private set; }
    public long Frames { get; private set; }
    /// <summary>Where the texts on the screen are written down, for whoever plays from outside.</summary>
    public string? Drawn { get; private set; }

    /// <summary>The log tells of slow frames.</summary>
    public bool SlowFrames { get; private set; }

    sealed record Option(string Name, string Value, string Help, Action<Options, string> Take);

    static readonly Option[] All =
    [
        new("--server", "ADDRESS", "play on another realm, http://host:port, or as a connection file tells", (o, v) => o.Server = Address(v)),
        new("--data", "FOLDER", "keep settings, caches and the realm's players there", (o, v) => o.Data = Path.GetFullPath(v)),
        new("--size", "WxH", "the window's size, 640x960 for instance; without it as you left the window", (o, v) => o.Size = Pair(v)),
        new("--demo", "", "a realm of its own with a grown city, in which everything can be tried", (o, _) => o.Demo = true),
        new("--tutorial", "WAY",
            "lead new rulers through the first tutorial by its way 0, 1 or 2; none leaves out all that teaches",
            (o, v) => (o.HasWay, o.Tutorial) = (true, v == "none" ? null : Way(v))),
        new("--realm-only", "", "run only the realm, without a window, until Ctrl+C", (o, _) => o.RealmOnly = true),
        new("--port", "NUMBER", "the realm's port; without it a free one", (o, v) => o.Port = (int)Number(v, 65535)),
        new("--screen", "NAME", "show one screen alone, without a realm", (o, v) => o.Screen = v),
        new("--state", "NAME", "in which state --screen shows it", (o, v) => o.State = v),
        new("--draft", "NAME", "write the first file of a new screen from its class, then leave", (o, v) => o.Draft = v),
        new("--shot", "FILE", "save a picture as PNG, then leave", (o, v) => o.Shot = Path.GetFullPath(v)),
        new("--after", "SECONDS", "when --shot takes its picture; without it after 5 s, of a screen as soon as it stands still", (o, v) => o.After = Seconds(v)),
        new("--frames", "NUMBER", "leave after that many frames", (o, v) => o.Frames = Number(v, long.MaxValue)),
        new("--drawn", "FILE", "keep there which texts the screen shows, and where: for tests", (o, v) => o.Drawn = Path.GetFullPath(v)),
        new("--slow-frames", "", "tell in the log what each frame did that took longer than 33 ms", (o, _) => o.SlowFrames = true),
        new("--help", "", "tell all this", (o, _) => o.Help = true),
    ];

    public static string HelpText { get; } = "Highmarch, a game of cities, marches and alliances.\n\nOptions:\n"
        + string.Concat(All.Select(o => $"  {o.Name + " " + o.Value,-18} {o.Help}\n"));

    /// <summary>Fails with a <see cref="PlainError"/> that names the word that is wrong.</summary>
    public static Options Read(string[] words)
    {
        var options = new Options();
        for (var i = 0; i < words.Length; i++)
        {
            var (name, value) = words[i].Split('=', 2) is [var n, var v] ? (n, v) : (words[i], null);
            var option = Array.Find(All, o => o.Name == name)
                ?? throw new PlainError($"There is no option {name}{Near(name)}. --help tells all options.");
            if (option.Value == "" && value != null) throw new PlainError($"{name} takes no value.");
            if (option.Value != "")
                value ??= i + 1 < words.Length && !words[i + 1].StartsWith("--", StringComparison.Ordinal) ? words[++i]
                    : throw new PlainError($"{name} needs a value: {name} {option.Value}.");
            try
            {
                option.Take(options, value ?? "");
            }
            catch (Exception e) when (e is FormatException or ArgumentException or NotSupportedException)
            {
                throw new PlainError($"'{value}' does not fit {name} {option.Value}: {option.Help}.", e);
            }
        }
        return options;
    }

    /// <summary>Whether the command line names a way for new rulers. Only a realm of one's own heeds it.</summary>
    public bool HasWay { get; private set; }

    static string Near(string name)
    {
        var near = All.MinBy(o => Distance(o.Name, name))!.Name;
        return Distance(near, name) <= 2 ? $" (did you mean {near}?)" : "";
    }

    static int Distance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            var corner = row[0]++;
            for (var j = 1; j <= b.Length; j++)
                (corner, row[j]) = (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, corner + (a[i - 1] == b[j - 1] ? 0 : 1)));
        }
        return row[^1];
    }

    static string Address(string text)
        => File.Exists(text) ? Path.GetFullPath(text)
            : Uri.TryCreate(text, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https" ? text : throw new FormatException();

    static (int, int) Pair(string text)
        => text.Split('x') is [var w, var h] && Number(w, 16384) is >= 64 and var width && Number(h, 16384) is >= 64 and var height
            ? ((int)width, (int)height) : throw new FormatException();

    static long Number(string text, long most)
        => long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var n) && n > 0 && n <= most ? n : throw new FormatException();

    static int Way(string text) => text is "0" or "1" or "2" ? text[0] - '0' : throw new FormatException();

    static double Seconds(string text)
        => double.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var s) && double.IsFinite(s) ? s : throw new FormatException();
}
