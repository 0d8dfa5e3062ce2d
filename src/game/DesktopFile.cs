using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Play;

/// <summary>
/// Some desktops on Wayland take no icon from a window: they look for a file with the program's name among those that tell of installed ones. For a game that runs
/// from a checkout nobody else puts one there. It adds nothing to any menu, and when the checkout is gone the desktop passes over it.
/// </summary>
internal static class DesktopFile
{
    const string Program = "TryExec=";

    public static void Write(string name, ITexture icon)
    {
        if (Folders.Checkout is not { } checkout) return;
        var picture = Path.Combine(Folders.Data, "icon.png");
        var file = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "applications", name + ".desktop");
        try
        {
            if (!File.Exists(picture))
            {
                using var png = icon.Image(256 / icon.Size.X).Encode(SKEncodedImageFormat.Png, 100);
                SafeFile.Write(picture, png.AsSpan());
            }
            if (File.Exists(file) && !IsLeftOver(file)) return;
            SafeFile.Write(file, $"""
                [Desktop Entry]
                Type=Application
                Name={name}
                Icon={picture}
                Exec="{checkout}/play"
                {Program}{checkout}/play
                NoDisplay=true

                """);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }       // then there is no icon
    }

    /// <summary>It tells of a checkout that is gone. The player may have written one of his own.</summary>
    static bool IsLeftOver(string file) => File.ReadLines(file).FirstOrDefault(line => line.StartsWith(Program, StringComparison.Ordinal)) is { } line && !File.Exists(line[Program.Length..]);
}
