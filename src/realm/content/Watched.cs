namespace Highmarch.Realm;

/// <summary>
/// Something made of files, made again when one of them changes: whoever edits the game's texts or tables sees it in the
/// running game. Its version is the time of the latest change, so it rises.
/// </summary>
/// <param name="sources">Files, and folders whose files may come and go.</param>
internal sealed class Watched<T>(Func<IEnumerable<string>> sources, Func<int, T> make)
{
    private readonly Lock gate = new();
    private (int Version, T Value)? last;

    public T Value
    {
        get
        {
            var version = sources().Select(Changed).DefaultIfEmpty(1).Max();
            lock (gate)
            {
                if (last is { } known && known.Version == version) return known.Value;
                last = (version, make(version));
                return last.Value.Value;
            }
        }
    }

    private static int Changed(string path) =>
        Path.Exists(path) ? (int)new DateTimeOffset(File.GetLastWriteTimeUtc(path)).ToUnixTimeSeconds() : 1;
}
