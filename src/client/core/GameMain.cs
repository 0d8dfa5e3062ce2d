using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The main object of the running game.</summary>
public sealed partial class GameMain
{
    private readonly HashObject seed = new();
    private long gameTime;
    private string timeKind = "";

    public static GameMain Instance => Stage.Current.One<GameMain>();

    /// <summary>The server's clock: seconds since 1970.</summary>
    public static long unixtime { get => Instance.gameTime; set => Instance.gameTime = value; }

    /// <summary>"local": dates show the device's time; anything else: UTC.</summary>
    public static string getTimeKind() => Instance.timeKind;

    /// <summary>Where downloaded and cached files lie.</summary>
    public static string GetApplicationDataSavePath() => Stage.Home!.Services.Files.Data;

    public static string GetPrivacyDataSavaPath() => GetApplicationDataSavePath() + "/Privacy";

    /// <summary>What the server told of the player. Its root stays the same for the whole run.</summary>
    public HashObject getSeed() => seed;

    public static int GetOpenpassMissionItemId() => Instance.seed["SEASON_PASS_ITEM"] is { } item ? _Global.INT32(item) : 4600;
}
