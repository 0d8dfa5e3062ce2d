using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What was fixed when the build was made; read once from the file "Data/BuildSetting".</summary>
public static class BuildSetting
{
    /// <summary>Not 0: a build for ourselves, with server picker, test accounts and log window.</summary>
    public static int InternalVersion => Values.InternalVersion;
    /// <summary>Lines are logged unless it is 0.</summary>
    public static int DebugMode => Values.DebugMode;
    public static string ClientVersion => Values.ClientVersion;
    public static string AndroidCompression => Values.AndroidCompression;
    public static string DebugMessage => Values.DebugMessage;

    /// <summary>Types of marches that are put together on one screen, not on several.</summary>
    public static IReadOnlyCollection<int> MarchMenu => Values.MarchMenu;

    private static BuildValues Values => Stage.Home!.One<BuildValues>();

    /// <summary>The values of one build file. A silent file means an internal debug build.</summary>
    internal sealed class BuildValues
    {
        public int InternalVersion = 1, DebugMode = 1;
        public int[] MarchMenu = [];
        public string ClientVersion = "0.0.0", AndroidCompression = "--", DebugMessage = "";

        public BuildValues() : this(_Global.BuiltInText("Data/BuildSetting") ?? throw new FileNotFoundException("The build has no \"Data/BuildSetting\".")) { }

        public BuildValues(string text)
        {
            var seen = new HashSet<string>();
            foreach (var line in text.Split('\n'))
                if (line.Split('=') is [{ Length: > 0 } key, var value, ..] && seen.Add(key)) Set(key, value.Trim());
        }

        private void Set(string key, string value)
        {
            if (key.Contains("INTERNAL_VERSION")) InternalVersion = Whole(value);
            else if (key.Contains("DEBUG_MODE")) DebugMode = Whole(value);
            else if (key.Contains("CLIENT_VERSION")) ClientVersion = value;
            else if (key.Contains("ANDROID_COMPRESSION")) AndroidCompression = value;
            else if (key.Contains("DEBUG_MESSAGE")) DebugMessage = value;
            else if (key.Contains("MARCH_MENU")) MarchMenu = [.. value.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Whole)];
        }

        private static int Whole(string value) => int.TryParse(value, CultureInfo.InvariantCulture, out var read) ? read : 0;
    }
}
