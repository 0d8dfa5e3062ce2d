using Highmarch.Engine;

namespace Highmarch.Client;

public sealed partial class GameMain
{
    /// <summary>The whole seed is to be fetched again: a request was lost on its way.</summary>
    public static bool isUpdateSeed { get => Instance.updateSeedAsked; set => Instance.updateSeedAsked = value; }
    private bool updateSeedAsked;

    /// <summary>The map's replies bear the session's own cipher.</summary>
    public bool encrypt;

    public string GetPvpLevelRestrict() => "11111";
    public void hideTileInfoPopup() { }
    public void restartGame() { }

    /// <summary>When the scene was loaded, in seconds since the program's start.</summary>
    internal double levelLoadedAt;

    /// <summary>Asks the server for the data file.</summary>
    public void checkData() { }
}

/// <summary>The messages of the server that nobody may miss: bans, maintenance, updates.</summary>
public sealed class PopupMgr
{
    public static PopupMgr Instance => Stage.Current.One<PopupMgr>();

    /// <summary>Nothing is sent any more.</summary>
    public bool isLockScreen => false;

    /// <summary>Looks for such messages in a reply; true when one took over.</summary>
    public bool checkPointOfSeed(string url, HashObject reply) => false;
}
