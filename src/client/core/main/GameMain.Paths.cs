using Highmarch.Engine;

namespace Highmarch.Client;

// Where the game keeps its files.
public sealed partial class GameMain
{
    /// <summary>Where downloaded and cached files lie.</summary>
    public static string GetApplicationDataSavePath() => Stage.Home!.Services.Files.Data;

    public static string GetPrivacyDataSavaPath() => GetApplicationDataSavePath() + "/Privacy";
}
