/*
 * Puts the monster's panel and the rules into fixed states, each named by its ScreenState
 * attribute. Every state first calls Settle for the sample city and the monster table, then pushes
 * its menu with the param that leads to that state.
 */
namespace Highmarch.Client;

/// <summary>The screens of the great hunt, with a beast that rages.</summary>
internal static class WorldBossStates
{
    private const string Zoom = "trans_zoomComp";

    /// <summary>
    /// By default an angry beast, status 2, with 43.21 percent of its health.
    /// </summary>
    internal static PBMsgWorldBossSocket Beast(int status = 2, int blood = 4321) => new() { bossId = 31, eventId = 31, bossTypeId = 1, xCoord = 403, yCoord = 397, blood = blood, direction = 2, status = status };

    private static void Settle()
    {
        SampleCity.Settle();
        // Read before any push, because the panel looks up bossTypeId in this table as it opens.
        SampleCity.Read<GDS_WorldBoss>();
    }

    [ScreenState("WorldBossInfoMenu", "full")]
    private static void Rages()
    {
        Settle();
        MenuScreens.Menus.PushMenu("WorldBossInfoMenu", Beast(), Zoom);
    }

    [ScreenState("WorldBossInfoMenu", "empty")]
    private static void Fallen()
    {
        Settle();
        // Status 0 and no blood: the dead picture, a bar of no width, and no attack button.
        MenuScreens.Menus.PushMenu("WorldBossInfoMenu", Beast(0, 0), Zoom);
    }

    [ScreenState("WorldBossHelpMenu", "full")]
    private static void Rules()
    {
        Settle();
        MenuScreens.Menus.PushMenu("WorldBossHelpMenu", "bossEvent", Zoom);
    }

    [ScreenState("WorldBossHelpMenu", "empty")]
    private static void Hints()
    {
        Settle();
        // "bossInfo" has a single text, while "bossEvent" has five with headings among them.
        MenuScreens.Menus.PushMenu("WorldBossHelpMenu", "bossInfo", Zoom);
    }
}
