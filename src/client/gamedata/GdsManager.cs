using System.Collections;

namespace Highmarch.Client;

/// <summary>The one registry of the game-data tables. Enumerating it gives class name and table, in registration order.</summary>
public sealed class GdsManager : IEnumerable<KeyValuePair<string, NewGDS>>
{
    readonly Dictionary<string, NewGDS> gdsCollection = [];
    readonly Dictionary<GdsCategory, List<NewGDS>> categorized = [];

    public void Register(NewGDS[] gdsInstances)
    {
        foreach (var gds in gdsInstances) Register(gds);
    }

    /// <summary>Adds a table; a second one of its class is an error.</summary>
    public void Register(NewGDS gds)
    {
        gdsCollection.Add(gds.GetType().FullName!, gds);
        if (!categorized.TryGetValue(gds.Category, out var list)) categorized.Add(gds.Category, list = []);
        list.Add(gds);
    }

    /// <summary>The tables of a category in registration order, null when it has none.</summary>
    public NewGDS[]? GetGdsesOfCategory(GdsCategory category) => categorized.TryGetValue(category, out var list) ? [.. list] : null;

    /// <summary>PERF: asked in every frame, so it makes nothing. False for a category without tables.</summary>
    public bool IsLoaded(GdsCategory category)
    {
        if (!categorized.TryGetValue(category, out var list)) return false;
        foreach (var gds in list)
            if (!gds.Load.IsLoaded) return false;
        return true;
    }

    /// <summary>The table of that class, null when it is not registered.</summary>
    public T? GetGds<T>() where T : NewGDS => (T?)gdsCollection.GetValueOrDefault(typeof(T).FullName!);

    /// <summary>Whether some table has this file name.</summary>
    public bool Knows(string fileName) => gdsCollection.Values.Any(gds => gds.FileName == fileName);

    public IEnumerator<KeyValuePair<string, NewGDS>> GetEnumerator() => gdsCollection.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
