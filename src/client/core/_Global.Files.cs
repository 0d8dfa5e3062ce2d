using Highmarch.Engine;

namespace Highmarch.Client;

public static partial class _GlobalClient
{
    extension(_Global)
    {
        /// <summary>The text of a built-in file such as "Data/d", null when the build has none. For any thread.</summary>
        public static string? BuiltInText(string name) => Stage.Home?.Services.Files.Content(name) is { } path ? File.ReadAllText(path) : null;
    }
}
