/*
 * Fills the table registry in a field initializer, so the tables are registered before the body of
 * GameMain's constructor runs.
 */
namespace Highmarch.Client;

public sealed partial class GameMain
{
    readonly GdsManager gdsManager = RegisterTables();

    /// <summary>The game-data tables.</summary>
    public static GdsManager GdsManager => Instance.gdsManager;

    static GdsManager RegisterTables()
    {
        var tables = new GdsManager();
        GdsManagerHelper.RegisterAll(tables);
        return tables;
    }
}
