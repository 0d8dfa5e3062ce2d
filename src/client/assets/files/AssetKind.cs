namespace Highmarch.Client;

/// <summary>What an asset can be asked to be. Files tell it by their extension.</summary>
internal enum AssetKind { Text, Picture, Sound, Font, Template }

internal static class AssetKinds
{
    public static bool Fits(this AssetKind kind, string file) => Path.GetExtension(file).ToLowerInvariant() switch
    {
        ".png" or ".jpg" or ".jpeg" => kind == AssetKind.Picture,
        ".ogg" or ".wav" => kind == AssetKind.Sound,
        ".ttf" or ".otf" => kind == AssetKind.Font,
        ".xml" => kind is AssetKind.Template or AssetKind.Text,
        _ => kind == AssetKind.Text,
    };
}
