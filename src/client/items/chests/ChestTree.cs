using Chests = Highmarch.Rules.PBData.PBMsgResMystryChest;

namespace Highmarch.Client;

/// <summary>
/// The list of chests as a tree, of which the client keeps the one that its world told last. Only <see cref="Read"/> may run on a worker.
/// </summary>
internal sealed class ChestTree
{
    private static readonly string[] parts = ["data", "ldata", "order"];

    private readonly string world = Text(Datas.Instance.worldid());
    private readonly string version;
    private readonly string[]? known;
    private (string Version, string[] Texts)? news;

    public ChestTree()
    {
        version = LocalCacheDataManager.GetString(Key("version"), "0");
        if (LocalCacheDataManager.HasKey(Key("data"))) known = [.. parts.Select(part => LocalCacheDataManager.GetString(Key(part), "{}"))];
    }

    /// <summary>The kept list when the answer has the same version, otherwise the answer's.</summary>
    public Chests Read(HashObject reply)
    {
        var told = _Global.GetString(reply["version"]);
        if (known == null || told == "" || told != version) news = (told, [.. parts.Select(part => reply[part]?.ToString() ?? "{}")]);
        else
            for (var i = 0; i < parts.Length; i++) reply[parts[i]] = JSONParse.ParseStatic(known[i]);
        return Chests.Of(reply);
    }

    /// <summary>Keeps what <see cref="Read"/> has found to be new.</summary>
    public void Keep()
    {
        if (news is not { } it) return;
        for (var i = 0; i < parts.Length; i++) LocalCacheDataManager.SetString(Key(parts[i]), it.Texts[i]);
        LocalCacheDataManager.SetString(Key("version"), it.Version);
    }

    private string Key(string part) => $"MystryChestData_{part}_{world}";
}
