using System.Collections.Concurrent;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Pictures made by code: the last source of pictures, after downloads and files. Any thread may ask.
/// With a folder it keeps what took long to paint there, for the next start.
/// </summary>
public sealed class PaintedPictures : IDisposable
{
    readonly PaintingBook book = PaintingBook.All();
    readonly ConcurrentDictionary<string, PaintedTexture> textures = new(StringComparer.Ordinal);
    readonly PaintingCache? cache;
    readonly Action<string>? log;
    readonly long budget;

    /// <summary>Rasters beyond the budget (in bytes) are freed when they have not been asked for lately.</summary>
    public PaintedPictures(string? folder = null, Action<string>? log = null, long budget = 64 << 20)
    {
        this.log = log;
        this.budget = budget;
        if (folder != null) cache = new(folder);
    }

    /// <summary>All names with a picture of their own; rules know many more.</summary>
    public IEnumerable<string> Names => book.Names;

    /// <summary>The picture of that name, or none.</summary>
    public ITexture? Find(string name)
    {
        if (textures.TryGetValue(name, out var known)) return known;
        return book.Find(name) is { } painting ? textures.GetOrAdd(painting.Name, _ => new(painting, cache, Trim)) : null;
    }

    /// <summary>The picture of that name; for a name that nobody paints a plain sign with the name on it, told once in the log.</summary>
    public ITexture Get(string name)
    {
        if (Find(name) is { } found) return found;
        bool made = false;
        var sign = textures.GetOrAdd(name, _ => { made = true; return new(Missing.Sign(name), null, Trim); });
        if (made) log?.Invoke($"No picture \"{name}\"");
        return sign;
    }

    /// <summary>The edges of a picture that keep their size when it is stretched; zero where it stretches as a whole.</summary>
    public RectOffset Border(string name) => book.Find(name)?.Border ?? default;

    /// <summary>Paints pictures ahead of their first use, on all cores.</summary>
    public void Prepare(IEnumerable<string> names, float density, CancellationToken cancel = default)
        => Parallel.ForEach(names, new ParallelOptions { CancellationToken = cancel }, name => Find(name)?.Image(density));

    /// <summary>Frees rasters beyond the budget. Called whenever one has been made.</summary>
    void Trim() => Raster.Trim(textures.Values.SelectMany(t => t.Rasters), budget);

    public void Dispose()
    {
        foreach (var t in textures.Values)
            foreach (var raster in t.Rasters) raster.Free();
        textures.Clear();
    }
}
