using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

// Texts, layouts, fonts and sounds.
public sealed partial class TextureMgr
{
    private readonly Dictionary<string, Clip> clips = [];

    public TextAsset? LoadText(string name, string type) => Load(name, type, AssetKind.Text, static asset => new TextAsset(asset.Name, asset.Read()));

    public SKTypeface? LoadFont(string name, string type) => Load(name, type, AssetKind.Font, static asset =>
    {
        using var data = SKData.CreateCopy(asset.Read());
        return SKTypeface.FromData(data);
    });

    /// <summary>A decoded sound, kept until <see cref="UnloadAudio"/>; without a file one that code plays.</summary>
    public Clip? LoadAudio(string name, string type)
    {
        if (clips.TryGetValue(type + name, out var known)) return known;
        var found = Load(name, type, AssetKind.Sound, asset => SoundFile.Read(name, asset.Read()));
        if (found != null) clips.Add(type + name, found);
        return found ?? (Stage.Current.Services.Sound.IsHeard ? Stage.Current.One<PlayedSounds>().Find(name) : PlayedSounds.Silent(name));
    }

    public void UnloadAudio(Clip? clip)
    {
        if (clips.FirstOrDefault(entry => entry.Value == clip).Key is { } known) clips.Remove(known);
    }

    public TextAsset? LoadUILayout(string name) => LoadText(name, TextureType.UILAYOUT);

    /// <summary>The frames of a layout, in its variant for large or for small screens. None where there is no such file, or, with a line in the log, where it is wrong.</summary>
    public UIFrame? LoadUILayout(string fileName, IReadOnlyDictionary<string, object>? initPropList)
    {
        if (LoadUILayout(fileName + (_Global.IsLargeResolution() ? ".high" : ".low")) is not { } file) return null;
        try
        {
            return XAMLResReader.ReadFile(new MemoryStream(file.bytes), initPropList) as UIFrame;
        }
        catch (Exception e)
        {
            Stage.Current.Report(new InvalidDataException($"The layout {file.name} is wrong in line {XAMLResReader.LineOf(e)}: {e.Message}", e));
            return null;
        }
    }
}
