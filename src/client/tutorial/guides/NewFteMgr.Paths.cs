namespace Highmarch.Client;

// How guide files name what they point at.
public sealed partial class NewFteMgr
{
    private const string Row = ".arrayItem";

    /// <summary>A widget of a loaded menu by its <see cref="ScreenPath"/>, and the lists on the way. None for a row without data.</summary>
    public static UIObject? GetMenuMemberObject(string path, ICollection<UIObject>? lists = null)
    {
        for (var at = path.IndexOf(Row, StringComparison.Ordinal); at >= 0; at = path.IndexOf(Row, at + 1, StringComparison.Ordinal))
        {
            var holder = ScreenPath.Find(path[..at]);
            if (holder is ScrollList list && UtilityTools.GetNumberInt(path[(at + 1)..].Split('.')[0]) >= list.GetDataLength()) return null;
            if (holder is ScrollList or ScrollView) lists?.Add((UIObject)holder);
        }
        return ScreenPath.Find(path) as UIObject is { Alive: true } found ? found : null;
    }
}
