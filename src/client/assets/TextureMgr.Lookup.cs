using Highmarch.Engine;

namespace Highmarch.Client;

// Where an asset of a name and a folder is looked for.
public sealed partial class TextureMgr
{
    /// <summary>PERF: bundles stay open until the frame ends, for a screen takes many things from one.</summary>
    private readonly HashSet<string> m_opened = [];

    /// <summary>The folder in which the present theme keeps its own variant of another one.</summary>
    private static string ThemeFolder(string folder) =>
        (Datas.Instance.getGameTheme() == 1 ? "" : "Reskin/") + (_Global.IsLowEndProduct() ? "low/" : "") + folder;

    /// <summary>The first asset of that name and kind that can be read. What is damaged is told in the log and passed over.</summary>
    private T? Load<T>(string name, string folder, AssetKind kind, Func<Asset, T?> read, bool bundles = true) where T : class
    {
        if (bundles && FromBundle(name, kind, read) is { } newer) return newer;
        foreach (var path in new[] { ThemeFolder(folder) + name, folder + name }.Distinct())
            if (BuiltIn(path, kind) is { } asset && Try(path, () => read(asset)) is { } found) return found;
        return null;
    }

    private T? FromBundle<T>(string name, AssetKind kind, Func<Asset, T?> read) where T : class
    {
        var manager = AssetBundleManager.Instance;
        if (!manager.IsResExist(name) || manager.GetAssetBundle(name) is not { } bundle) return null;
        var found = Try(name, () => bundle.Load(name, kind) is { } bytes ? read(new(name, () => bytes)) : null);
        if (kind != AssetKind.Sound) m_opened.Add(name);
        return found;
    }

    private static Asset? BuiltIn(string path, AssetKind kind) =>
        Stage.Current.Services?.Files.Content(path) is { } file && kind.Fits(file) ? new(path, () => File.ReadAllBytes(file)) : null;

    private static T? Try<T>(string name, Func<T?> read) where T : class
    {
        try
        {
            return read();
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning($"{name} cannot be read: {e.Message}");
            return null;
        }
    }

    private void CloseBundles()
    {
        foreach (var name in m_opened) AssetBundleManager.Instance.UnLoadAssetBundles(name);
        m_opened.Clear();
    }
}
