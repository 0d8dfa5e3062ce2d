namespace Highmarch.Engine;

/// <summary>Where this program's content lies and where the user's data go.</summary>
public static class Folders
{
    /// <summary>The checkout that the program was built in, null when it was installed.</summary>
    public static string? Checkout { get; } = Above("Highmarch.slnx");

    /// <summary>The built-in files: beside the program, or in the checkout.</summary>
    public static string Content => Path.Combine(AppContext.BaseDirectory, "content") is var beside && Directory.Exists(beside) ? beside
        : Checkout is { } top ? Path.Combine(top, "content")
        : throw new PlainError($"The game's files are missing: there should be a folder {beside}. Install the game again.");

    public static string Data => Checkout is { } top ? Path.Combine(top, ".data") : Of(Environment.SpecialFolder.LocalApplicationData);

    public static string Cache => Checkout != null || !OperatingSystem.IsLinux() ? Path.Combine(Data, "cache")
        : Path.Combine(Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } set ? set
            : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache"), "highmarch");

    static string Of(Environment.SpecialFolder folder)
        => Path.Combine(Environment.GetFolderPath(folder, Environment.SpecialFolderOption.DoNotVerify), "highmarch");

    static string? Above(string file)
    {
        var at = new DirectoryInfo(AppContext.BaseDirectory);
        while (at != null && !File.Exists(Path.Combine(at.FullName, file))) at = at.Parent;
        return at?.FullName;
    }
}
