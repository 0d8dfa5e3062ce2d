namespace Highmarch.Client;

public sealed partial class GameMain
{
    readonly GdsManager gdsManager = RegisterTables();

    /// <summary>The game-data tables.</summary>
    public static GdsManager GdsManager => Instance.gdsManager;

    /// <summary>The game's data file must be fetched instead of being read locally.</summary>
    public bool NeedDownloadData { get; set; }

    static GdsManager RegisterTables()
    {
        var tables = new GdsManager();
        GdsManagerHelper.RegisterAll(tables);
        return tables;
    }
}
