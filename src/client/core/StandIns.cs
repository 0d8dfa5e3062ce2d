using Highmarch.Engine;

namespace Highmarch.Client;

public sealed partial class GameMain
{
    /// <summary>The whole seed is to be fetched again: a request was lost on its way.</summary>
    public static bool isUpdateSeed { get => Instance.updateSeedAsked; set => Instance.updateSeedAsked = value; }
    private bool updateSeedAsked;

    /// <summary>The map's replies bear the session's own cipher.</summary>
    public bool encrypt;

    public int getCurCityId() => 0;
    public int getUserId() => _Global.INT32(seed.At("player", "userId"));
    public string GetPvpLevelRestrict() => "11111";
    public TileInfoPopUp? GetTileInfoPopup() => null;
    public TileInfoPopUp? GetTileInfoPopup2() => null;
    public void hideTileInfoPopup() { }
    public void hideTileInfoPopup2() { }

    /// <summary>Buttons and scenes ignore clicks.</summary>
    public bool TouchForbidden { get; set; }
    /// <summary>Buttons don't even notice them.</summary>
    public bool ForceTouchForbidden { get; set; }

    /// <summary>A button was clicked within the last second: taps on the scene below are ignored.</summary>
    public bool IsOnClick { get => Stage.Current.Clock.Now < clickedUntil; set => clickedUntil = value ? Stage.Current.Clock.Now + 1 : 0; }
    private double clickedUntil;

    /// <summary>A loading animation covers the menus.</summary>
    public bool NotDrawMenu { get; set; }
    public void restartGame() { }
    public void loadLevel(int level) { }
    public void OpenHero() { }
    public bool IsServerMergeOpened() => _Global.INT32(seed.At("serverMerge", "isOpened")) != 0;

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
    public bool getMaintanceFlag() => false;
    public void update() { }

    /// <summary>Looks for such messages in a reply; true when one took over.</summary>
    public bool checkPointOfSeed(string url, HashObject reply) => false;
}

/// <summary>Music and effects.</summary>
public sealed class SoundMgr
{
    public static SoundMgr Instance => Stage.Current.One<SoundMgr>();

    /// <summary>What was asked for.</summary>
    internal List<string> Played { get; } = [];

    public void PlayEffect(string fileName, string audioType) => Played.Add(audioType + fileName);
}
