namespace Highmarch.Client;

/// <summary>The files that tell what guides there are, and their steps.</summary>
internal static class GuideFiles
{
    private const string FtesPath = "Data/Ftes/";

    /// <summary>What a file lists, in its order; nothing where there is no such file. One that can't be read fails.</summary>
    public static HashObject[] Read(string name)
    {
        if (TextureMgr.Instance.LoadText(name, FtesPath) is not { } file) return [];
        var root = JSONParse.ParseStatic(file.text) ?? throw new InvalidDataException("Cann't parse the file from " + name);
        return _Global.GetObjectValues(root["Datas"]);
    }
}
