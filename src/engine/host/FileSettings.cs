/*
 * Keeps settings in a dictionary and saves them as text. The constructor reads the first file,
 * then lets the second correct it if there are precious keys. Set and Delete change the dictionary
 * and call Changed, which starts a timer; this calls Flush, which writes all values at once. The
 * lock "gate" guards the values and "waiting", while "writing" lets one Flush at a time reach the
 * disk. Where both are needed, "writing" is taken first.
 */
using System.Globalization;
using System.Text;

namespace Highmarch.Engine;

/// <summary>
/// Settings in a text file, one "key kind value" a line. Changes are written together after a moment, and at
/// <see cref="Flush"/>. Lines that cannot be read are kept in a copy beside the file. Where keys must not get lost, whose beginnings are
/// given, all stand in a second file too: as long as it is whole, it counts for those keys, and for whatever the first one has lost.
/// </summary>
public sealed class FileSettings : ISettings, IDisposable
{
    static readonly TimeSpan Delay = TimeSpan.FromSeconds(0.5);

    readonly string path, second;
    readonly string[] precious;
    readonly ILog log;
    readonly Dictionary<string, object> values = new(StringComparer.Ordinal);
    readonly Lock gate = new(), writing = new();
    readonly Timer timer;
    string safe = "";   // what the second file holds
    /// <summary>
    /// In turn: changes are still to be written; the last write failed and has been reported; the
    /// first file was missing, empty or had bad lines.
    /// </summary>
    bool waiting, failed, damaged;

    public FileSettings(string path, ILog log, params string[] precious)
    {
        (this.path, this.log, this.precious) = (path, log, precious);
        second = Path.ChangeExtension(path, ".kept.txt");
        // Must exist before Read, which may call Changed.
        timer = new(_ => Flush());
        Read();
        if (precious.Length > 0) ReadSecond();
    }

    public int Get(string key, int none) => Find<int>(key) ?? none;
    public float Get(string key, float none) => Find<float>(key) ?? none;

    public string Get(string key, string none)
    {
        lock (gate) return values.TryGetValue(key, out var it) && it is string text ? text : none;
    }

    public void Set(string key, int value) => Put(key, value);
    public void Set(string key, float value) => Put(key, value);
    public void Set(string key, string value) => Put(key, value ?? "");

    public bool Has(string key)
    {
        lock (gate) return values.ContainsKey(key);
    }

    public void Delete(string key)
    {
        lock (gate)
            if (values.Remove(key)) Changed();
    }

    /// <summary>
    /// A value of another kind counts as absent: after Set("a", 1), Get("a", 2f) gives 2, though
    /// Has("a") is true.
    /// </summary>
    T? Find<T>(string key) where T : struct
    {
        lock (gate) return values.TryGetValue(key, out var it) && it is T value ? value : null;
    }

    void Put(string key, object value)
    {
        lock (gate)
        {
            if (values.TryGetValue(key, out var old) && old.Equals(value)) return;
            values[key] = value;
            Changed();
        }
    }

    /// <summary>
    /// The first change starts the delay and later ones do not push it back, so steady changes
    /// still get saved. Outside the constructor the caller holds the gate.
    /// </summary>
    void Changed()
    {
        if (waiting) return;
        waiting = true;
        timer.Change(Delay, Timeout.InfiniteTimeSpan);
    }

    public void Flush()
    {
        lock (writing)
        {
            string text;
            // The gate is held only while the text is made, so nobody who gets or sets waits for
            // the disk. A change during the write sets "waiting" anew and is saved next time.
            lock (gate)
            {
                if (!waiting) return;
                waiting = false;
                text = Lines();
            }
            try
            {
                // The second file goes first, and "safe" moves on only once it is written. If just
                // the first file fails, the next try need not write the second again.
                if (precious.Length > 0 && text != safe) SealedFile.Write(second, Encoding.UTF8.GetBytes(text));
                safe = text;
                SafeFile.Write(path, text);
                failed = false;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                if (!failed) log.Write(LogKind.Warning, $"Settings cannot be saved to {path}: {e.Message} Free some space or allow writing there.");
                failed = true;
                lock (gate) Changed();   // later it may go again
            }
        }
    }

    /// <summary>
    /// Tabs part the fields and line breaks the lines, so both are escaped in keys and texts. The
    /// cast holds because only int, float and string get into the values.
    /// </summary>
    string Lines()
    {
        var text = new StringBuilder();
        foreach (var (key, value) in values)
            text.Append(Escape(key)).Append(value switch
            {
                int i => "\tint\t" + i.ToString(CultureInfo.InvariantCulture),
                float f => "\tfloat\t" + f.ToString("R", CultureInfo.InvariantCulture),
                var other => "\ttext\t" + Escape((string)other),
            }).Append('\n');
        return text.ToString();
    }

    void Read()
    {
        var text = SafeFile.Read(path);
        var bad = Take(text ?? "", values);
        damaged = string.IsNullOrEmpty(text) || bad > 0;
        if (bad == 0) return;
        // The next write leaves the bad lines out, so the file is set aside before that write is
        // asked for.
        SafeFile.SetAside(path);
        Changed();
        log.Write(LogKind.Warning, $"{bad} damaged lines in {path} are left out; the file as it was is kept beside it.");
    }

    void ReadSecond()
    {
        if (SealedFile.Read(second) is not { } whole)
        {
            // Without a whole second file the first one counts, and saving soon makes a new second
            // from it.
            if (values.Keys.Any(IsPrecious)) Changed();
            return;
        }
        var kept = new Dictionary<string, object>(StringComparer.Ordinal);
        Take(safe = Encoding.UTF8.GetString(whole), kept);
        // Precious keys that only the first file has are dropped too. With "id" precious, id.a=1
        // and id.b=2 in the first and id.a=3 in the second leave just id.a=3. Removing while the
        // keys are enumerated is allowed; adding would throw.
        foreach (var key in values.Keys.Where(IsPrecious)) values.Remove(key);
        // TryAdd lets other keys keep their value from the first file and fills in only what is
        // missing there.
        foreach (var (key, value) in kept)
            if (damaged || IsPrecious(key)) values.TryAdd(key, value);
    }

    bool IsPrecious(string key) => Array.Exists(precious, start => key.StartsWith(start, StringComparison.Ordinal));

    /// <summary>Takes over all lines but the damaged ones, and tells how many these are.</summary>
    static int Take(string text, Dictionary<string, object> values)
    {
        var bad = 0;
        foreach (var line in text.Split('\n'))
        {
            // The line break at the end leaves an empty piece, which is no damage.
            if (line == "") continue;
            var part = line.Split('\t');
            object? value = part.Length != 3 ? null : part[1] switch
            {
                "int" => int.TryParse(part[2], NumberStyles.Integer, CultureInfo.InvariantCulture, out var i) ? i : null,
                "float" => float.TryParse(part[2], NumberStyles.Float, CultureInfo.InvariantCulture, out var f) ? f : null,
                "text" => Unescape(part[2]),
                _ => null,
            };
            if (value == null) bad++;
            else values[Unescape(part[0])] = value;
        }
        return bad;
    }

    /// <summary>
    /// The backslash goes first, else it would double those that the other replacements put in.
    /// </summary>
    static string Escape(string text) => text.Replace("\\", "\\\\").Replace("\t", "\\t").Replace("\n", "\\n").Replace("\r", "\\r");

    static string Unescape(string text)
    {
        if (!text.Contains('\\')) return text;
        var plain = new StringBuilder(text.Length);
        // One pass from left to right, so an escaped backslash before a "t" does not turn into a
        // tab. A lone backslash at the end stays.
        for (var i = 0; i < text.Length; i++)
            if (text[i] != '\\' || i + 1 == text.Length) plain.Append(text[i]);
            else plain.Append(text[++i] switch { 't' => '\t', 'n' => '\n', 'r' => '\r', var c => c });
        return plain.ToString();
    }

    public void Dispose()
    {
        // Comes before the timer goes, so changes still waiting for it are written.
        Flush();
        timer.Dispose();
    }
}
