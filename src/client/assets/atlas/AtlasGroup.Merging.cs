namespace Highmarch.Client;

// A newer description over the built-in one.
public partial class AtlasGroup
{
    /// <summary>
    /// Takes over the other group's names, with the pages that this one lacks. Names on a page at the same place stay as they
    /// are, unless that page is named as changed.
    /// </summary>
    public void Combine(AtlasGroup ag, string[] chgdTexture)
    {
        if (ag.m_textureInfo is not { Count: > 0 } || ag.m_name2Idx is not { Count: > 0 } names) return;
        var (own, images, index) = (m_textureInfo ??= [], m_imgDatasDic ??= [], m_name2Idx ??= []);
        Dictionary<int, int> moved = [];
        for (var i = 0; i < ag.m_textureInfo.Count; i++)
        {
            var page = ag.m_textureInfo[i];
            var there = own.FindIndex(known => known.name == page.name);
            if (there == i && !chgdTexture.Contains(page.name)) continue;
            if (there < 0)
            {
                there = own.Count;
                own.Add(page.Copy(there));
            }
            moved.Add(i, there);
        }
        foreach (var (name, pairs) in names)
        {
            if (!pairs.Where((_, at) => at % 2 == 0).All(moved.ContainsKey)) continue;
            var taken = new int[pairs.Length];
            for (var at = 0; at < pairs.Length; at += 2)
            {
                var page = moved[pairs[at]];
                if (!images.TryGetValue((uint)page, out var list)) images.Add((uint)page, list = []);
                (taken[at], taken[at + 1]) = (page, list.Count);
                list.Add(ag.ImageAt(pairs, at / 2).Copy((uint)page));
            }
            index[name] = taken;
        }
        Remeasure(page => moved.ContainsKey(page) || moved.ContainsValue(page));
    }

    /// <summary>One page with its images and names, ready to be sent as an update.</summary>
    public sealed record AtlasGroupUpdateInfo(TextureInfo textureInfo, List<Image> imagesList, List<string[]> name2IdxList);

    /// <summary>Sorts a group's content by the names of its pages. A page name that comes twice keeps its first entry.</summary>
    public static Dictionary<string, AtlasGroupUpdateInfo> GetAtlasGroupUpdateInfo(
        IReadOnlyList<TextureInfo> texture, IReadOnlyDictionary<uint, List<Image>> imgData,
        IReadOnlyDictionary<string, int[]> name2Idx)
    {
        Dictionary<string, AtlasGroupUpdateInfo> updates = [];
        for (var i = 0; i < texture.Count; i++)
        {
            var images = imgData.GetValueOrDefault((uint)i, []);
            var names = name2Idx.Where(entry => entry.Value[0] == i).Select(entry => (string[])[entry.Key, .. entry.Value.Select(number => _Global.GetString(number))]).ToList();
            if (!updates.TryAdd(texture[i].name, new(texture[i], images, names)))
                Tell($"该图集已将添加: {texture[i].name} imgData.Count = {images.Count} name2IdxList.Count = {names.Count}");
        }
        return updates;
    }
}
