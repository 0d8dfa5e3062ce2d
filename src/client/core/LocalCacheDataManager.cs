/*
 * Keeps typed values by key in a dictionary, inside one Cache object that the stage holds.
 * Creating the Cache starts reading the file on another thread, and the first use of the entries
 * waits until that is done. Getters and setters touch only the dictionary. Save writes it as JSON
 * such as {"a":{"v":1,"t":0}}, enciphers that and replaces the file; reading takes the same steps
 * backwards.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Keeps larger texts and numbers over runs, in one enciphered file. Changes reach the file with <see cref="Save"/>.</summary>
public static class LocalCacheDataManager
{
    private const string CACHEFILENAME = "LocalCache";
    /// <summary>
    /// These numbers are stored in the file as "t", so a changed one makes older files read
    /// wrongly.
    /// </summary>
    private const int TYPE_INT = 0, TYPE_FLOAT = 1, TYPE_STRING = 2;

    public static void SetInt(string key, int value) => Entries[key] = new(value, TYPE_INT);
    public static int GetInt(string key, int none) => Get(key, TYPE_INT) is { } value ? _Global.INT32(value) : none;

    /// <summary>
    /// Boxed as a double, because Save picks the decimal form by that type and reading yields
    /// doubles as well.
    /// </summary>
    public static void SetFloat(string key, float value) => Entries[key] = new((double)value, TYPE_FLOAT);
    public static float GetFloat(string key, float none) => Get(key, TYPE_FLOAT) is { } value ? _Global.FLOAT(value) : none;

    public static void SetString(string key, string value) => Entries[key] = new(value, TYPE_STRING);
    public static string GetString(string key, string none) => Get(key, TYPE_STRING) as string ?? none;

    public static bool HasKey(string key) => Entries.ContainsKey(key);
    public static void DeleteKey(string key) => Entries.Remove(key);
    public static void DeleteAll() => Entries.Clear();

    /// <summary>Begins to read the file beside the frames: who asks later finds it ready.</summary>
    public static void Prepare() => _ = Stage.Current.One<Cache>();

    /// <summary>Writes the file; a failure is the caller's, and the old file stays.</summary>
    public static void Save() => Stage.Current.One<Cache>().Save();

    private static Dictionary<string, KEYVALUE> Entries => Stage.Current.One<Cache>().Entries;

    /// <summary>
    /// The stored type must match the one asked for: a key written by SetInt gives GetFloat its
    /// "none", though HasKey says true.
    /// </summary>
    private static object? Get(string key, int type) => Entries.TryGetValue(key, out var entry) && entry.t == type ? entry.v : null;

    private sealed record KEYVALUE(object v, int t);

    private sealed class Cache
    {
        private readonly string path = Path.Combine(_Global.ApplicationPersistentDataPath, CACHEFILENAME);
        private readonly Task<Dictionary<string, KEYVALUE>> reading;

        /// <summary>
        /// Blocks until the reading has ended and returns at once after that. An exception which
        /// Read doesn't catch comes out here, at each access.
        /// </summary>
        public Dictionary<string, KEYVALUE> Entries => reading.GetAwaiter().GetResult();

        /// <summary>
        /// The field initializer has set the path before this body runs, so the task can use it.
        /// </summary>
        public Cache() => reading = Task.Run(Read);

        /// <summary>What can't be read is set aside, and the cache begins empty.</summary>
        private Dictionary<string, KEYVALUE> Read()
        {
            try
            {
                // A missing file and an empty one both mean an empty cache, and neither is set
                // aside.
                if (SafeFile.Read(path) is not { Length: > 0 } text) return [];
                // Text that fails to decipher is no JSON either, so the inner Read returns null
                // for it and the file is set aside below.
                if (Read(DESHelper.DESDeCode_AES(text, CACHEFILENAME)) is { } entries) return entries;
                SafeFile.SetAside(path);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // A file that can't be opened is not taken for a damaged one: the cache begins
                // empty and only a warning is logged.
                _GlobalLog.LogWarning("The local cache can't be read: " + e.Message);
            }
            return [];
        }

        public void Save()
        {
            var text = new StringBuilder("{");
            foreach (var (key, entry) in Entries)
            {
                // Before the first entry the text holds just the opening brace, so a length above
                // 1 means that a comma is due.
                if (text.Length > 1) text.Append(',');
                Quote(text, key).Append(":{\"v\":");
                // Texts are quoted; a double keeps a decimal point, so 2 is written as 2.0, while
                // an int is written as 2.
                if (entry.v is string value) Quote(text, value);
                else text.Append(entry.v is double number ? Decimal(number) : _Global.GetString(entry.v));
                text.Append(CultureInfo.InvariantCulture, $",\"t\":{entry.t}}}");
            }
            SafeFile.Write(path, DESHelper.DESEnCode_AES(text.Append('}').ToString()));
        }

        private static Dictionary<string, KEYVALUE>? Read(string text)
        {
            var entries = new Dictionary<string, KEYVALUE>();
            try
            {
                foreach (var (key, entry) in JsonNode.Parse(text)!.AsObject())
                {
                    var type = (int)entry!["t"]!;
                    var value = entry["v"]!;
                    // The text arm leaves the switch without a common type, so each value is boxed
                    // as its own. With the two number arms alone an int would become a double, and
                    // Save would write it as one. A type number other than 0 and 1 is read as
                    // text.
                    entries[key] = new(type switch { TYPE_INT => (int)value, TYPE_FLOAT => (double)value, _ => (string)value! }, type);
                }
                return entries;
            }
            catch (Exception e) when (e is JsonException or InvalidOperationException or FormatException or NullReferenceException)
            {
                // One bad entry gives up the whole text; a missing "t" or "v" ends here too, as a
                // NullReferenceException.
                return null;
            }
        }

        /// <summary>The text as JSON in pure ASCII: the cipher knows no other letters.</summary>
        private static StringBuilder Quote(StringBuilder to, string text)
        {
            to.Append('"');
            foreach (var letter in text)
            {
                if ("\"\\\n\r\t\f\b".IndexOf(letter) is >= 0 and var special) to.Append('\\').Append("\"\\nrtfb"[special]);
                else if (letter is < ' ' or > '~') to.Append(CultureInfo.InvariantCulture, $"\\u{(int)letter:x4}");
                else to.Append(letter);
            }
            return to.Append('"');
        }

        /// <summary>Writes a number with a decimal point, also when it is whole.</summary>
        private static string Decimal(double number) =>
            number.ToString("R", CultureInfo.InvariantCulture) is var text && text.AsSpan().IndexOfAny('.', 'E') < 0 ? text + ".0" : text;
    }
}
